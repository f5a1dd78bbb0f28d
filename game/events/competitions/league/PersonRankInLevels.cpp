// Where the league meets the levels: each that is won brings medals, and a loss ends the bonus.

#include "game/data/cloud/NotificationComponent.h"
#include "game/data/models/LevelModel.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/events/competitions/league/PersonRankSync.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/RemoteConfig.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/screen/LevelBars.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/won/WinBooking.h"
#include "game/resources/NetworkUtil.h"

namespace {

bool Counts()
{
    const PersonRankModel& league = PersonRankModel::Now();
    return league.IsOpen() && league.TaskState() != PersonRankState::Finished && NetworkUtil::IsNetwork();
}

REGISTER(WinBooking::Witnesses, 50, PersonRank, [](const PlinketPanelData& level) {
    if (level.LevelNum != LevelModel::Instance().Data.Level || !Counts())
        return;
    PersonRankModel::Now().GameWin();
    PersonRankSync::SyncData();
})

REGISTER(LevelLoss::Witnesses, 30, PersonRank, {[] { PersonRankModel::Now().GameLose(); }})

ANSWER(NotificationComponent::IsLeagueRunning,
       [] { return PersonRankModel::Now().TaskState() == PersonRankState::Playing; })

constexpr auto Step = ProcessType::GameWinShowPeronRank;

// The first win of a term has nobody to be compared with yet.
class PersonRankAfterWin : public LevelPart {
public:
    using LevelPart::LevelPart;
    void OnWin() override
    {
        const bool isPlaying = PersonRankModel::Now().TaskState() == PersonRankState::Playing;
        if (Data().IsCalendarChallenge || !isPlaying || !NetworkUtil::IsNetwork() ||
            !RemoteConfig::Bool("PersonRank_WinPanel_Show", true))
            return;
        PlinketPanel::RegisterShowThenEndProcess(this, Step, 3, [this](const Action&) {
            Get<LevelBars>().RunAfterWinExit([] { GameManager::Process().ShowUIForm(Step, "PersonRankWinPanel"); }, 0,
                                             Step);
        });
    }
};
LEVEL_PART(85, PersonRankAfterWin)

} // namespace
