/*
 * Declares a popup that opens with the badge below the current league and then changes it to the
 * current one.
 */
#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "game/events/competitions/league/PersonRankLevel.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// One league up: the old badge turns into the new one.
class PersonRankFinishedCongratulationPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    // Draws the old badge as well as the new one.
    void ShowLeague(PersonRankLevel league);
    Routine Change();

    Ref<Image> IconImage;
    Ref<LocalizedText> Text;
    Ref<SceneObject> EffectParent;
    // Hidden, like UIShiny, until the badge changes.
    Ref<SceneObject> ChangeEffect;
    Ref<SceneObject> UIShiny;
    Ref<DelayButton> OkBtn;

    FIELDS(PersonRankFinishedCongratulationPanel, PopupMenuForm, IconImage, Text, EffectParent, ChangeEffect, UIShiny,
           OkBtn)
};
