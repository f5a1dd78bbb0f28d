/*
 * Offers the league's start form as a daily arrival step, and fills that form. IsDue decides
 * whether the step runs and Welcome opens the form; OnInit then picks the open or the locked look
 * and, when open, records the day that IsDue asks about next time. Play leaves for the level.
 */
#include "game/events/competitions/league/PersonRankWelcomeMenu.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/events/competitions/league/PersonRankLook.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/meta/map/ButtonGuide.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/GameUIComponent.h"

FORM(PersonRankWelcomeMenu)

namespace {

bool IsDue(ProcedureSkipType)
{
    const PersonRankModel& league = PersonRankModel::Now();
    return PersonRankModel::IsUnlocked() && league.TaskState() == PersonRankState::None && NetworkUtil::IsNetwork() &&
           !PlayerBehaviorModel::Instance().HasShownTodayWelcomeMenu();
}

// Once a day, until the player has won a seat.
void Welcome()
{
    Analytics::Record("PersonRank_Start");
    GameManager::Process().ShowUIForm(ProcessType::PersonRankStart, "PersonRankWelcomeMenu");
}

ARRIVAL_STEP(PersonRankStart, .play = Welcome, .isDue = IsDue, .rank = 3, .group = "PersonRank", .turn = 2,
             .introducedAt = Constant::GameConfig::UnlockPersonRankGameLevel)

} // namespace

// Runs again whenever the countdown ends, so all that is done here must bear repeating.
void PersonRankWelcomeMenu::OnInit(const Value&)
{
    PersonRankModel& league = PersonRankModel::Now();
    const bool isOpen = PersonRankModel::IsUnlocked();
    // The locked form leaves both marks alone, so looking in early does not use up the day's
    // welcome.
    if (isOpen) {
        league.Set(league.Data.HasShownWelcome, true);
        PlayerBehaviorModel::Instance().RecordHasShownTodayWelcomeMenu(true);
    }
    // Of these two pairs of parts just one is active, and a repeated call can swap them.
    for (Placed* part : {&describeText->ThisObject(), &playButton->ThisObject()})
        part->SetActive(isOpen);
    for (Placed* part : {&unlockDescribeText->ThisObject(), &greyButton->ThisObject()})
        part->SetActive(!isOpen);
    const bool isHighest = league.Data.RankLevel == PersonRankLevel::Supreme; // nobody moves up from there
    describeText->SetTerm(isHighest ? "PersonRank.Rule1" : "PersonRank.Welcome");
    buttonText->SetParameterValue("level", std::to_string(Constant::GameConfig::UnlockPersonRankGameLevel));
    cupImage->SetSprite(PersonRankLook::Picture("RankCup{0}", league.Data.RankLevel));
    clock->ShowTimeUntil(league.EndTime());
    // OnInit ignores its argument, so an empty value is enough to fill in the league, its cup and
    // the new end time.
    clock->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnInit({}); })); // the next term has begun
    playButton->OnInit([this] { Play(); });
    if (!IsAvailable()) // it comes by itself, while the finger may mean the next level
        playButton->WaitUntilSeen();
    infoButton->OnInit([] { GameManager::UI().ShowUIForm("PersonRankRules"); });
}

void PersonRankWelcomeMenu::ShowPersonRankGuide()
{
    PersonRankModel& league = PersonRankModel::Now();
    // While the league is locked the mark stays unset, so the guide can still come after
    // unlocking.
    if (!PersonRankModel::IsUnlocked() || league.Data.HasShownPersonRankGuide)
        return;
    // Marked before it is shown, so a guide that is cut short does not come twice.
    league.Set(league.Data.HasShownPersonRankGuide, true);
    ShowButtonGuide(*infoButton, "PersonRank.Ask here");
}

void PersonRankWelcomeMenu::Play()
{
    Analytics::Record("Level_Start", {{"Level", GameManager::PlayerData().NowLevel()}});
    ProcedureUtil::LeaveForLevel(*this);
}
