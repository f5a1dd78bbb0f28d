/*
 * Puts the standings of the balloon race on a banner that is offered only while a stage runs.
 * WhenCreated fills it once, and the start button fills it again after setting up a stage.
 * ShowRacers takes the racers from the model and hands each to a panel, which keeps nothing of the
 * racer but what it writes into its widgets.
 */
#include "engine/render/Image.h"
#include "engine/scene/LayoutLook.h"
#include "engine/text/Text.h"
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/events/competitions/balloon/BalloonRisePlayer.h"
#include "game/framework/Analytics.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/level/lost/LevelBannerBase.h"
#include "game/level/lost/LevelBannerManager.h"
#include "game/ui/HeadPortraitLoader.h"
#include "game/ui/widgets/DelayButton.h"

#include <vector>

// One of the five on the banner: the better the place, the longer the rope.
class BalloonRiseSmallPlayerPanel : public Component {
public:
    void OnInit(const BalloonRisePlayerBase& racer);

private:
    Ref<Text> otherName;
    Ref<Text> selfName;
    Ref<Image> avatar;
    Ref<Text> rank;
    Ref<Text> score;

    FIELDS(BalloonRiseSmallPlayerPanel, Component, otherName, selfName, avatar, rank, score)
};

// Who thinks of giving up a level sees how the race stands that it belongs to.
class LevelBanner_BalloonRise : public LevelBannerBase {
protected:
    void WhenCreated() override;

private:
    void ShowRacers();
    void OnStartButtonClicked();

    Ref<LocalizedText> title;
    Ref<SceneObject> startPanel;
    Ref<DelayButton> startButton;
    Ref<SceneObject> mainPanel;
    std::vector<Ref<BalloonRiseSmallPlayerPanel>> playerPanels; // the leader is the last one

    FIELDS(LevelBanner_BalloonRise, LevelBannerBase, title, startPanel, startButton, mainPanel, playerPanels)
};
COMPONENT(BalloonRiseSmallPlayerPanel)
COMPONENT(LevelBanner_BalloonRise)

REGISTER(LevelBannerManager::Banners, 2, BalloonRiseBanner, [] { return BalloonRiseModel::Now().IsStageRunning(); })

void BalloonRiseSmallPlayerPanel::OnInit(const BalloonRisePlayerBase& racer)
{
    // The same test picks the look and the name field, so the two have to stay in step; the other
    // field keeps the text it had.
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
    // Panels and racers run in opposite directions: with five of both, panel 0 gets racers[4] and
    // panel 4 gets racers[0]. The smaller count ends the loop, so an empty list of racers leaves
    // the panels as they are.
    for (size_t i = 0; i < std::min(playerPanels.size(), racers.size()); ++i)
        playerPanels[i]->OnInit(*racers[racers.size() - 1 - i]);
}

void LevelBanner_BalloonRise::OnStartButtonClicked()
{
    BalloonRiseModel& race = BalloonRiseModel::Now();
    // InitStage comes before ShowRacers, which reads the stage number, the target and the racers
    // from the model.
    race.InitStage();
    race.Set(race.Data.showedStartGuide, true);
    ShowRacers();
    startPanel->SetActive(false);
    mainPanel->SetActive(true);
    Analytics::Record("Balloon_BannerStart", {{"Activity", ActivityScheduleHelper::IdOfDay(DateTime::Now())}});
}
