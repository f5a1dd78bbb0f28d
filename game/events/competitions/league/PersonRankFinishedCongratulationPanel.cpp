#include "game/events/competitions/league/PersonRankFinishedCongratulationPanel.h"

#include "game/events/competitions/league/PersonRankLook.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/framework/sound/SoundExtension.h"

#include <algorithm>

FORM(PersonRankFinishedCongratulationPanel)

void PersonRankFinishedCongratulationPanel::OnInit(const Value&)
{
    const int now = static_cast<int>(PersonRankModel::Now().Data.RankLevel);
    ShowLeague(static_cast<PersonRankLevel>(std::max(0, now - 1)));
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
