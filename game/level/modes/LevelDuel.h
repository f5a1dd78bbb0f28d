#pragma once

#include "engine/core/Question.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/level/screen/PlinketPanel.h"

// What a running duel adds to a level: what is at stake before the first tap, both scores whenever they change, and
// what a win brought. The duel itself answers for all that it knows.
class LevelDuel : public LevelPart {
public:
    using LevelPart::LevelPart;

    static inline Question<bool()> IsPlaying{[] { return false; }}; // it ran when the level was entered
    static inline Question<int()> Win{[] { return 0; }};            // counts a won level; the flags that it gives
    static inline Question<int(int flags)> IsShowGameOverGuideText{[](int) { return 0; }}; // the rival's words, or none
    static inline Question<void(SceneObject& bar)> ShowOldScores{[](SceneObject&) {}};
    static inline Question<void(SceneObject& bar)> ShowNewScores{[](SceneObject&) {}};

    void OnInit() override;
    void OnStart() override;
    void OnWin() override;

private:
    bool IsDuel() const { return !Data().IsCalendarChallenge && IsPlaying(); }
    void ShowPkGameWin(int flags);
    void CommonEventCallBack(Object* sender, GameEventArgs& e);
    void ShowSorce();

    Ref<SceneObject> pkSorceGameObject;
    Tween sliding;
};
