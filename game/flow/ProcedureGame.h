#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Registry.h"
#include "game/framework/ProcedureBase.h"
#include "game/framework/events/GameEventArgs.h"

#include <functional>
#include <string>

class UIForm;
class CommonEventArgs;

// A form that opens a level, such as that of a duel. The first that is due is shown.
struct LevelIntro {
    std::function<bool()> isDue;
    std::string form;
};

// The player is in a level: prepares its background, shows an intro where there is one, and opens the level's screen,
// which does the rest.
class ProcedureGame : public ProcedureBase {
public:
    static inline Registry<LevelIntro> Intros;
    static inline Registry<std::function<CommonEventArgs*()>> Backgrounds; // the first event that is one decides

    std::string_view ProcedureName() const override { return "ProcedureGame"; }
    void OnEnter(ProcedureFsm& fsm) override;
    void OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override;

private:
    void RecordEntry();
    void ShowBackground();
    static CommonEventArgs* ChooseBackground();
    void ShowIntro();
    void ShowLevel();
    void ShowBoard(int now); // unless the visit is another one by then
    void HideAllButBackground();
    void CommonEvent(Object* sender, GameEventArgs& e);

    Ref<UIForm> background;
    int visit = 0; // what was begun for an earlier one is dropped
    bool isToMap = false;
    bool isGameToGame = false;
};
