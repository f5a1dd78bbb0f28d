#include "game/flow/Introductions.h"

#include "game/flow/ArrivalStep.h"
#include "game/framework/Log.h"

#include <algorithm>
#include <array>

MODEL(35, Introductions)

namespace {

using enum ProcessType;

// As the levels open them. The balloon race is none of them: it is there until midnight because somebody has won, and
// cannot wait.
constexpr std::array All{ShowMergeStartProcess,
                         PersonRankStart,
                         ShowCardSetStartPanel,
                         ChristmasSmallTown,
                         ShowTilePassStartMenu,
                         CheckClimbBeanstalk,
                         ShowPkGame,
                         ShowPinataStartPanel,
                         LavaDungeon,
                         ShowGoldCollectionStartPanel,
                         ShowWorldCupStartPanel,
                         ShowFarmSudokuStartPanel,
                         ShowCalendarChallengeGuide,
                         ShowCleanerBotStart};

bool IsDue(ProcessType event)
{
    const ArrivalStep* step = ArrivalStep::Find(event);
    bool isDue = false;
    Guarded("Introduction", [&] { isDue = step && (!step->isDue || step->isDue(ProcedureSkipType::GameToMap)); });
    return isDue;
}

} // namespace

// Whoever is suddenly much further has come from another phone, and knows them all.
void Introductions::Arrive(int level)
{
    constexpr int MostAtOnce = 10;
    if (level > Data.Level + MostAtOnce)
        Data.Met.assign(All.begin(), All.end());
    if (level != Data.Level)
        SaveToLocal();
    Data.Level = level;
}

bool Introductions::IsNew(ProcessType event) const
{
    const auto isIn = [event](const auto& list) { return std::ranges::find(list, event) != list.end(); };
    return Data.Level > 0 && isIn(All) && !isIn(Data.Met);
}

bool Introductions::IsTurnOf(ProcessType event) const
{
    if (!IsNew(event))
        return true;
    const auto first = std::ranges::find_if(All, [this](ProcessType each) { return IsNew(each) && IsDue(each); });
    return Data.LastDay != DateTime::Today() && first != All.end() && *first == event;
}

void Introductions::Meet(ProcessType event)
{
    if (!IsNew(event))
        return;
    Data.Met.push_back(event);
    Data.LastDay = DateTime::Today();
    SaveToLocal();
}
