#include "game/events/competitions/balloon/LevelBanner_BalloonRise.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/framework/Analytics.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/level/lost/LevelBannerManager.h"
#include "game/ui/HeadPortraitLoader.h"

COMPONENT(BalloonRiseSmallPlayerPanel)
COMPONENT(LevelBanner_BalloonRise)

REGISTER(LevelBannerManager::Banners, 2, BalloonRiseBanner, [] { return BalloonRiseModel::Now().IsStageRunning(); })

void BalloonRiseSmallPlayerPanel::OnInit(const BalloonRisePlayerBase& racer)
{
    ApplyLook(ThisObject(), "BalloonRiseRacer", racer.IsSelf() ? "own" : "rival");
    (racer.IsSelf() ? selfName : otherName)->SetText(racer.Name);
    HeadPortraitLoader::LoadToImage(*avatar, racer.Avatar);
    rank->SetNumber(racer.Rank);
    score->SetFormat("{0}/{1}", racer.Score(), BalloonRiseModel::Now().Data.stageTarget);
}

void LevelBanner_BalloonRise::WhenCreated()
{
    startButton->OnInit([this] { OnStartButtonClicked(); });
    startPanel->SetActive(false);
    ShowRacers();
}

void LevelBanner_BalloonRise::ShowRacers()
{
    title->SetParameterValue("0", std::to_string(BalloonRiseModel::Now().Data.stage), false);
    const BalloonRiseModel::Players racers = BalloonRiseModel::Now().BalloonRisePlayerDatas();
    for (size_t i = 0; i < std::min(playerPanels.size(), racers.size()); ++i)
        playerPanels[i]->OnInit(*racers[racers.size() - 1 - i]);
}

void LevelBanner_BalloonRise::OnStartButtonClicked()
{
    BalloonRiseModel& race = BalloonRiseModel::Now();
    race.InitStage();
    race.Set(race.Data.showedStartGuide, true);
    ShowRacers();
    startPanel->SetActive(false);
    mainPanel->SetActive(true);
    Analytics::Record("Balloon_BannerStart", {{"Activity", ActivityScheduleHelper::IdOfDay(DateTime::Now())}});
}
