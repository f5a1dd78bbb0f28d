#pragma once

#include "game/ui/PopupMenuForm.h"

#include <map>

class UICommonController;

// The pictures that the player may wear. A tap puts one on at once.
class HeadPortraitPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;
    void OnRelease() override { chooseSprites.clear(); }

private:
    void ShowHeadPortraits();
    void ShowHeadPortrait(int index, UICommonController& cell);
    void SetHeadPortrait(Image& image, int index);
    static void Choose(int index, bool isOn);

    Ref<SceneObject> HeadPortrait_Parent;
    int firstHeadIndex = 0; // as it was when this opened
    std::map<int, Sprite> chooseSprites;

    FIELDS(HeadPortraitPanel, PopupMenuForm, HeadPortrait_Parent)
};
