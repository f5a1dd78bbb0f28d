/*
 * Plays the step from one league to the next. The model must already hold the new league: OnInit
 * draws the one below it, and Change, started by OnShow, swaps in the current one. Both go through
 * ShowLeague, so that picture, name and particles change together. Closing leads on to the welcome
 * menu.
 */
#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "game/events/competitions/league/PersonRankLevel.h"
#include "game/events/competitions/league/PersonRankLook.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/PopupMenuForm.h"

#include <algorithm>

// One league up: the old badge turns into the new one.
class PersonRankFinishedCongratulationPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    void ShowLeague(PersonRankLevel league);
    Routine Change();

    Ref<Image> IconImage;
    Ref<LocalizedText> Text;
    Ref<SceneObject> EffectParent;
    Ref<SceneObject> ChangeEffect;
    Ref<SceneObject> UIShiny;
    Ref<DelayButton> OkBtn;

    FIELDS(PersonRankFinishedCongratulationPanel, PopupMenuForm, IconImage, Text, EffectParent, ChangeEffect, UIShiny,
           OkBtn)
};
FORM(PersonRankFinishedCongratulationPanel)

void PersonRankFinishedCongratulationPanel::OnInit(const Value&)
{
    const int now = static_cast<int>(PersonRankModel::Now().Data.RankLevel);
    // With league 2 in the model, the old badge is that of 1. League 0 has none below it and stays
    // 0 instead of becoming -1.
    ShowLeague(static_cast<PersonRankLevel>(std::max(0, now - 1)));
    // Puts back what Change alters, so the popup starts from the old badge.
    IconImage->SetScale(1);
    ChangeEffect->SetActive(false);
    UIShiny->SetActive(false);
    OkBtn->OnInit([this] { OnClose(); });
}

void PersonRankFinishedCongratulationPanel::ShowLeague(PersonRankLevel league)
{
    IconImage->SetSprite(PersonRankLook::Picture("PersonRankIcon_{0}", league));
    PersonRankLook::ShowName(*Text, league, true);
    EffectParent->GetBelow<Particles>(true)->SetEffect(
        PersonRankLook::Picture("tlie_effect_ui_ badge_particle_{0}", league));
}

void PersonRankFinishedCongratulationPanel::OnShow()
{
    Start(Change());
}

Routine PersonRankFinishedCongratulationPanel::Change()
{
    // The badge waits, swells and shrinks to 0.9; the swap comes at that smallest point, 1.6
    // seconds in, together with the effect that goes with it. Then it overshoots to 1.07 and
    // settles at 1.
    co_await Seconds(0.7f);
    co_await IconImage->ScaleTo(1.24f, 0.6f).Ease(Ease::OutCubic);
    co_await IconImage->ScaleTo(0.9f, 0.3f).Ease(Ease::InCubic);
    ChangeEffect->SetActive(true);
    ShowLeague(PersonRankModel::Now().Data.RankLevel);
    SoundExtension::PlayAudio("SFX_Champion_Level_Up");
    UIShiny->SetActive(true);
    co_await IconImage->ScaleTo(1.07f, 0.2f);
    co_await IconImage->ScaleTo(1, 0.1f);
}

void PersonRankFinishedCongratulationPanel::OnClose()
{
    GoOnTo("PersonRankWelcomeMenu");
}
