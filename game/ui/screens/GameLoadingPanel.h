#pragma once

#include "game/ui/UIForm.h"

// Fills the whole screen between two parts of the game.
class GameLoadingPanel : public UIForm {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnShow(UIFormAction showSuccessAction, const Value& userData) override;
    void OnHide(Action hideSuccessAction, const Value& userData) override;
    void OnClose() override;

    FIELDS(GameLoadingPanel, UIForm)
};
