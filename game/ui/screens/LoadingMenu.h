#pragma once

#include "engine/ui/Button.h"
#include "game/ui/UIForm.h"

// Lies over everything while something is fetched. It gives up after a time: the user data are its seconds, three at
// least.
class LoadingMenu : public UIForm {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnHide() override;
    void SetTimeOutAction(Action action) { timeOutAction = std::move(action); }

    // Begins the work once this lies over everything. The work hides it when it is done.
    static void ShowDuring(Action work, float seconds = 3);

    // The same for work that answers. What comes after so long a time counts as a failure; then is told once.
    using Answer = std::function<void(bool isWell)>;
    static void ShowUntilAnswer(std::function<void(Answer)> work, Answer then, float longest = 15);

private:
    Routine TimeOut(float seconds);

    Ref<SceneObject> loadingTip;
    Ref<Button> blackBG;
    bool canClose = false;
    float delayTime = 3;
    Action timeOutAction;

    FIELDS(LoadingMenu, UIForm, loadingTip, blackBG)
};
