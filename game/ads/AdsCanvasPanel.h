#pragma once

#include "game/ui/UIForm.h"

// Lies over the game from shortly before an ad until it has gone: nothing can be tapped meanwhile.
class AdsCanvasPanel : public UIForm {
public:
    void OnInit(const Value& userData) override;

private:
    void CommonEvent(Object* sender, GameEventArgs& e);

    FIELDS(AdsCanvasPanel, UIForm)
};
