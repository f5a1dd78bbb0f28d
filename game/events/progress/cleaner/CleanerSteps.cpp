/*
 * Connects the robot's model with the rest of the game. Won and lost levels are passed on to it,
 * and the loss screens and booster ads ask whether he is awake. Two arrival steps speak for him on
 * the map: one when his event begins or he has just woken, the other when it is over. The flag
 * isStart links them: Start sets it and SayGoodNight clears it.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/progress/cleaner/VacuumCleanerEntrance.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Cheats.h"
#include "game/framework/Constant.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/boosters/BoosterAds.h"
#include "game/level/lost/BaseGameFailPanel.h"
#include "game/level/lost/ContinueOffer.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/won/WinBooking.h"
#include "game/meta/map/ButtonGuide.h"

// Where the robot takes part in everything else: wins and losses, and when he speaks up by himself.
namespace {

VacuumCleanerModel& Robot()
{
    return VacuumCleanerModel::Now();
}

REGISTER(WinBooking::Witnesses, 30, VacuumCleaner, [](const PlinketPanelData&) { Robot().CountWin(); })
REGISTER(LevelLoss::Witnesses, 70, VacuumCleaner, [] { Robot().GameLose(); })
ANSWER(ContinueOffer::IsRobotAwake, [] { return Robot().IsActive(); })
ANSWER(BoosterAds::IsCleanerBotActive,
       [] { return !ProcedureUtil::IsPlayingCalendarChallenge() && Robot().IsActive(); })

LOSE_REWARD(10, VacuumGameFailPanel, []() -> std::optional<LoseReward> {
    // While he sleeps a loss costs nothing here, so no card is offered. Awake, he stands at full
    // progress, which is why both halves of the text are the same number.
    if (!Robot().IsActive())
        return std::nullopt;
    const std::string full = std::to_string(VacuumCleanerModel::Full);
    return LoseReward{full + "/" + full, "Vacuum", "", "LoseReward.{0}Cleaner Bot{1}"};
})

// --- The weekend begins, and ten wins later he wakes, which nobody misses

bool HasJustWoken()
{
    return Robot().HasJustWoken();
}

void Wake()
{
    // Marked as seen before the form opens, not when it is closed.
    Robot().Set(Robot().Data.isWakingSeen, true);
    Analytics::Record("Win10_Start");
    SoundExtension::PlayAudio("SFX_Ten_Times_Success_Robot_On");
    GameManager::Process().ShowUIForm(ProcessType::ShowCleanerBotStart, "VacuumCleanerUnlock");
}

void Start()
{
    // Waking goes first and leaves isStart alone. If the beginning has not been told yet, it stays
    // due for a later arrival.
    if (HasJustWoken())
        return Wake();
    Robot().Set(Robot().Data.isStart, true);
    auto* entrance = MapEntrance::Find<VacuumCleanerEntrance>();
    // Just the player who stands exactly at the unlocking level is led to the button by the guide.
    // Those further on, or without an entrance on the map, get the menu at once.
    const bool isNew = GameManager::PlayerData().NowLevel() == Constant::GameConfig::UnlockVacuumCleanerLevel;
    const char* words = Robot().IsActive() ? "CleanerBot.Unlock" : "CleanerBot.Guide1"; // there he snores
    if (isNew && entrance)
        ShowWayInto("VacuumCleanerMenu", entrance->EntranceButton(), words, ProcessType::ShowCleanerBotStart, nullptr,
                    "NPCGuideMenu");
    else
        GameManager::Process().ShowUIForm(ProcessType::ShowCleanerBotStart, "VacuumCleanerMenu");
}

// Both pieces of news share this step, and Start picks between them. As owed counts just the
// waking, not the beginning of the event.
ARRIVAL_STEP(
    ShowCleanerBotStart, .play = Start,
    .isDue =
        [](ProcedureSkipType) {
            const bool isHere = GameManager::PlayerData().NowLevel() >= Constant::GameConfig::UnlockVacuumCleanerLevel;
            // Without isStart in this condition the beginning would be told at each arrival while
            // the event is on.
            const bool isNews = isHere && VacuumCleanerModel::IsUnlocked() && Robot().IsOn() && !Robot().Data.isStart;
            return isNews || HasJustWoken();
        },
    .isOwed = HasJustWoken, .rank = 7, .group = "CleanerBot", .turn = 19,
    .introducedAt = Constant::GameConfig::UnlockVacuumCleanerLevel)

// --- And ends: whoever comes back on the same evening is told.

void SayGoodNight()
{
    // Clearing the flag makes the beginning news again when the robot's event is next on.
    Robot().Set(Robot().Data.isStart, false);
    GameManager::Process().ShowUIForm(ProcessType::ShowCleanerBotEnd, "VacuumCleanerEndMenu");
}

ARRIVAL_STEP(
    ShowCleanerBotEnd, .play = SayGoodNight, .isDue = [](ProcedureSkipType) { return Robot().IsOver(); },
    .afterLevel = 19)

CHEATS(Level, {{160, "Cleaner", [] { return Robot().IsActive() ? "清空吸尘器进度" : "关内启用吸尘器"; },
                [] {
                    // The cheat switches between the two ends: an awake robot loses his progress
                    // just as after a lost level, a sleeping one is filled up.
                    if (Robot().IsActive())
                        Robot().GameLose();
                    else
                        Robot().SetCurProgress(VacuumCleanerModel::Full);
                    // The entrance need not exist at this moment. If it does, it is redrawn by
                    // hand to show the new progress.
                    if (auto* entrance = MapEntrance::Find<VacuumCleanerEntrance>())
                        entrance->Refresh();
                }}})

} // namespace

// Whoever gives up a level sends him back to sleep.
class VacuumGameFailPanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::VacuumGameFailPanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override { return FailPanelSimplifyPriorityType::Vacuum; }

    FIELDS(VacuumGameFailPanel, BaseGameFailPanel)
};
// The same condition as for the loss card above, so that the panel and the card agree on whether
// there is something to lose.
FAIL_PANEL(VacuumGameFailPanel, [] { return VacuumCleanerModel::Now().IsActive(); })
