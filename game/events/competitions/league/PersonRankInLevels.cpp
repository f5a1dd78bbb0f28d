// Where the league meets the levels: each that is won brings medals, and a loss ends the bonus.

#include "game/data/cloud/NotificationComponent.h"
#include "game/data/models/LevelModel.h"
#include "game/data/overrides/RemoteConfigDebugForceOn.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/events/competitions/league/PersonRankSync.h"
#include "game/flow/Introductions.h"
#include "game/flow/ProcessComponent.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/screen/LevelBars.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/won/WinBooking.h"
#include "game/resources/NetworkUtil.h"

namespace {

// The league welcomes the player on the map. Whoever is in a hurry goes past it, and takes part from the next win on.
void CountWin()
{
    PersonRankModel& league = PersonRankModel::Now();
    if (!PersonRankModel::IsUnlocked() || league.TaskState() == PersonRankState::Finished || !NetworkUtil::IsNetwork())
        return;
    if (league.IsOpen()) {
        league.GameWin();
        PersonRankSync::SyncData();
    } else if (Introductions::Instance().IsTurnOf(ProcessType::PersonRankStart)) {
        league.Set(league.Data.HasShownWelcome, true);
    }
}

REGISTER(WinBooking::Witnesses, 50, PersonRank, [](const PlinketPanelData& level) {
    if (level.LevelNum == LevelModel::Instance().Data.Level)
        CountWin();
})

REGISTER(LevelLoss::Witnesses, 30, PersonRank, [] { PersonRankModel::Now().GameLose(); })

ANSWER(NotificationComponent::EndOfLeague, []() -> std::optional<DateTime> {
    const PersonRankModel& league = PersonRankModel::Now();
    if (league.TaskState() == PersonRankState::None)
        return {};
    return league.EndTime();
})

constexpr auto Step = ProcessType::GameWinShowPeronRank;

// The first win of a term has nobody to be compared with yet.
class PersonRankAfterWin : public LevelPart {
public:
    using LevelPart::LevelPart;
    void OnWin() override
    {
        const PersonRankModel& league = PersonRankModel::Now();
        const bool isFirst = league.Data.LevelPass == 0; // this win will be counted in a moment
        if (Data().IsCalendarChallenge || isFirst || league.TaskState() != PersonRankState::Playing ||
            !NetworkUtil::IsNetwork() || !RemoteConfigDebugForceOn::GetBool("PersonRank_WinPanel_Show", true))
            return;
        PlinketPanel::RegisterShowThenEndProcess(this, Step, 3, [this](const Action&) {
            Get<LevelBars>().RunAfterWinExit([] { GameManager::Process().ShowUIForm(Step, "PersonRankWinPanel"); }, 0,
                                             Step);
        });
    }
};
LEVEL_PART(85, PersonRankAfterWin)

} // namespace
