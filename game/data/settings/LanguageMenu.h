#pragma once

#include "engine/ui/ScrollView.h"
#include "game/ui/PopupMenuForm.h"

// The languages that the game speaks. A tap changes all texts at once.
class LanguageMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Refresh(bool correctScroll);

    Ref<SceneObject> LanguageItems;
    Ref<ScrollView> ScrollRect;

    FIELDS(LanguageMenu, PopupMenuForm, LanguageItems, ScrollRect)
};
