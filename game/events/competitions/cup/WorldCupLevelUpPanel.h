#pragma once

#include "engine/motion/Timeline.h"
#include "game/events/competitions/cup/WorldCupLevelUpPlayer.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/UIForm.h"

// A won round: who is out, and who comes next. A tap leads on.
class WorldCupLevelUpPanel : public UIForm, public ICustomOnEscapeBtnClicked {
public:
    // Tells of a round that was won and not yet told of; the action follows when the player has seen it, or at once.
    static void TryPresentPending(const Action& onClosed = nullptr);

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnEscapeBtnClicked() override { isLeft = true; }

private:
    Routine Play();
    void PlayMark(const std::string& mark); // of a clip: "TargetPlayer.PlayDefeatSequence"

    Ref<Timeline> TimelineStartAnim;
    Ref<Timeline> TimelineEndAnim;
    Ref<LocalizedText> RoundTitleText;
    Ref<WorldCupLevelUpPlayer> SelfPlayer;
    Ref<WorldCupLevelUpPlayer> TargetPlayer;
    Ref<WorldCupLevelUpPlayer> TargetPlayer2;
    Ref<Text> NextName;
    Ref<SceneObject> Tip;
    RunningRoutine playing;
    bool isLeft = false; // by the back key, in place of a tap

    FIELDS(WorldCupLevelUpPanel, UIForm, TimelineStartAnim, TimelineEndAnim, RoundTitleText, SelfPlayer, TargetPlayer,
           TargetPlayer2, NextName, Tip)
};
