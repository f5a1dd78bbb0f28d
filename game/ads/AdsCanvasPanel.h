#pragma once

#include "game/ui/UIForm.h"

// Lies over the game from shortly before an ad until it has gone and its reward is there: nothing can be tapped
// meanwhile, and so nobody leaves the screen that the reward is for.
class AdsCanvasPanel : public UIForm {
public:
    void OnInit(const Value& userData) override;

private:
    void CommonEvent(Object* sender, GameEventArgs& e);

    FIELDS(AdsCanvasPanel, UIForm)
};
