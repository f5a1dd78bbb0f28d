#include "game/events/merge/period/MergeEnding.h"

#include "engine/assets/PreparedLayouts.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/ShowThen.h"

namespace {

constexpr const char* MainMenu = "MergeMainMenu";
constexpr const char* LastBoxes = "MergeLastChanceMenu";
constexpr const char* GoingHome = "MergeGiveUpMenu";

PerGame<RunningRoutine> way;
PerGame<MergeAnswer> said;      // to the last question
PerGame<DateTime> nextQuestion; // who has said "not yet" is left alone until then
PerGame<DateTime> offered;      // the end of the event whose last boxes were offered

std::string Board()
{
    return MergeManager::GetMergeMenuName(MainMenu);
}

void End()
{
    GameManager::Process().EndProcess(ProcessType::ShowMergeEndProcess);
    MapEntrance::BringAll();
}

// Of an event that was settled without a farewell.
void EndWithPrizes()
{
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, {.onGetRewardComplete = End});
}

void StopAsking()
{
    constexpr double Minutes = 30;
    nextQuestion = DateTime::Now() + TimeSpan::Minutes(Minutes);
}

void Postpone()
{
    StopAsking();
    if (!MergeManager::IsAtBoard())
        End();
}

// Until it has gone; at once when there is none.
Routine Show(std::string form, Value userData = {})
{
    const Callback closed;
    ShowThen(form, closed, userData);
    co_await closed;
}

// The farewell, the settlement, and what it brought. All of that is the player's before it is shown.
Routine TakeLeave(std::string farewell)
{
    const bool wasOver = MergeManager::IsOver();
    if (!farewell.empty())
        co_await Show(MergeManager::GetMergeMenuName(farewell));
    const MergeActivityBase* event = MergeManager::CurActivity();
    if (!event || (wasOver && !MergeManager::IsOver())) // the clock was set right meanwhile
        co_return End();
    const std::string board = Board();
    const MergeEndForms forms = event->EndForms();
    MergeSettlement settlement{.Theme = event->Theme()};
    settlement.Rewards = MergeManager::EndActivity();

    if (UIForm* screen = GameManager::UI().GetUIForm(board)) {
        screen->SetHideAction(nullptr); // if it had opened by itself, the map goes on when all of this is over
        const Callback hidden;
        GameManager::UI().HideUIForm(board, hidden);
        co_await hidden;
    }
    const bool hasWon = !settlement.Rewards.empty() || forms.NothingWon.empty();
    for (const std::string& form : hasWon ? forms.Settled : std::vector{forms.NothingWon})
        co_await Show(NameIn(settlement.Theme, form), settlement);
    if (!settlement.Rewards.empty())
        co_await ShowPrizes(RewardPanelType::DefaultRewardPanel, settlement.Rewards);
    for (ProcessType opener : {ProcessType::AutoShowMergeProcess, ProcessType::ShowMergeStartProcess})
        GameManager::Process().EndProcess(opener);
    End();
}

// Leaving it leads back to Begin. Without a board, nobody can do more.
void OpenBoard()
{
    if (MergeManager::IsAtBoard()) // shown anew it would count as left, and the map would go on over it
        return;
    GameManager::UI().ShowUIForm(Board(), nullptr, [] {
        if (!GameManager::UI().HasUIForm(Board()) && !GameManager::UI().IsLoadingUIForm(Board()))
            way = GameManager::Task().Start(TakeLeave(""));
    });
}

// A question that does not exist is as good as answered; one that was put away before it could be seen is not.
Routine Ask(std::string form)
{
    const Callback answered;
    const std::string name = MergeManager::GetMergeMenuName(form);
    said = MergeAnswer::NotYet;
    GameManager::UI().ShowUIForm(
        name,
        [answered](UIForm& question) {
            question.onHideCompleteAction += answered;
            PrepareLayouts({Board()}, [] {}); // while it is read: most go on merging
        },
        [answered, name] {
            if (!GameManager::UI().HasUIForm(name) && !GameManager::UI().IsLoadingUIForm(name))
                said = MergeAnswer::Leave;
            answered();
        });
    co_await answered;
}

// The next event waits for this one, but not for ever.
Routine Obey(MergeAnswer answer)
{
    constexpr double Days = 2;
    const MergeActivityBase* event = MergeManager::CurActivity();
    if (answer == MergeAnswer::Merge && !MergeManager::IsFarewellDue())
        StopAsking(); // who has won early comes and goes until the time is up
    if (answer == MergeAnswer::Merge)
        OpenBoard();
    else if (answer == MergeAnswer::NotYet && DateTime::Now() <= MergeManager::EndTime() + TimeSpan::Days(Days))
        Postpone();
    else
        co_await TakeLeave(event ? event->EndForms().GivenUp : "");
}

// Who has been offered the last boxes knows of them: from then on there is only the question whether to leave.
Routine Lead()
{
    const MergeEndForms forms = MergeManager::CurActivity()->EndForms();
    const std::string next = MergeManager::BoxesToOpen() > 0 ? forms.BoxesLeft : forms.NoneLeft;
    const bool isQuestion = next == LastBoxes || next == GoingHome;
    const bool isNews = next != GoingHome && offered != MergeManager::EndTime();
    const bool isAtBoard = MergeManager::IsAtBoard();

    if (isAtBoard && isQuestion && DateTime::Now() < nextQuestion) // asked a moment ago: this is the way to the map
        co_return GameManager::UI().HideUIForm(Board(), End);
    if (!isAtBoard && forms.LastLook == MainMenu) // there is something to see
        co_return OpenBoard();
    if (!isAtBoard && isNews && !forms.LastLook.empty()) {
        co_await Ask(forms.LastLook);
        if (said == MergeAnswer::Merge)
            co_return OpenBoard();
    }
    if (!isQuestion) {
        co_await TakeLeave(next);
        co_return;
    }
    if (isNews) {
        co_await Ask(LastBoxes);
        offered = MergeManager::EndTime();
        if (said == MergeAnswer::Merge)
            co_return OpenBoard();
    }
    co_await Ask(GoingHome);
    if (!MergeManager::IsOver()) // the clock was set right meanwhile
        co_return End();
    co_await Obey(said);
}

} // namespace

bool MergeEnding::IsDue()
{
    return MergeManager::IsFarewellDue() && MergeManager::CanUseMergeUI() && DateTime::Now() >= nextQuestion;
}

void MergeEnding::Begin()
{
    if (way->IsRunning())
        return;
    const std::string board = Board();
    MergeManager::SettleUnseen();
    if (MergeManager::IsOver())
        way = GameManager::Task().Start(Lead());
    else if (!MergeManager::CurActivity() && GameManager::UI().IsShown(board)) // it has nothing to show any more
        GameManager::UI().HideUIForm(board, EndWithPrizes);
    else
        EndWithPrizes();
}

void MergeEnding::Answer(UIForm& question, MergeAnswer answer)
{
    said = answer;
    const bool isAwaited = way->IsRunning();
    GameManager::UI().HideUIForm(&question, [=] {
        if (!isAwaited) // it was opened by itself
            way = GameManager::Task().Start(Obey(answer));
    });
}
