#include "game/events/merge/period/MergeEnding.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/ShowThen.h"

namespace {

PerGame<DateTime> nextQuestion; // who has said "not yet" is left alone until then
PerGame<DateTime> offered;      // the end of the event whose last boxes were offered

std::string Board()
{
    return MergeManager::GetMergeMenuName("MergeMainMenu");
}

void End()
{
    GameManager::Process().EndProcess(ProcessType::ShowMergeEndProcess);
    MapEntrance::BringAll();
}

// A form on whose way the settlement lies. One that does not exist is left out; one that was asked for twice, or put
// away before it could be seen, is no reason to end an event.
void ShowBeforeEnd(const std::string& form, UIFormAction shown = nullptr)
{
    const std::string name = MergeManager::GetMergeMenuName(form);
    GameManager::UI().ShowUIForm(name, std::move(shown), [name] {
        if (!GameManager::UI().HasUIForm(name) && !GameManager::UI().IsLoadingUIForm(name))
            MergeEnding::Settle();
    });
}

bool AsksToLeave(const std::string& form)
{
    return form == "MergeLastChanceMenu" || form == "MergeGiveUpMenu";
}

// Who has been offered the last boxes knows of them: from then on there is only the question whether to leave.
std::string FormOf(const MergeEndForms& forms)
{
    const std::string next = MergeModel::EnergyBoxes() > 0 ? forms.BoxesLeft : forms.NoneLeft;
    return next == "MergeLastChanceMenu" && offered == MergeManager::EndTime() ? "MergeGiveUpMenu" : next;
}

// Its end leads to the settlement. Without one, that comes at once.
void ShowLast(const std::string& form)
{
    form.empty() ? MergeEnding::Settle() : ShowBeforeEnd(form);
}

void ShowRewards(const std::vector<ItemData>& rewards)
{
    if (rewards.empty())
        return End();
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, rewards,
                                                 {.isGiven = true, .onGetRewardComplete = End});
}

void ShowForms(const std::vector<std::string>& forms, const MergeSettlement& settlement)
{
    if (forms.empty())
        return ShowRewards(settlement.Rewards);
    const Action next = [rest = std::vector(forms.begin() + 1, forms.end()), settlement] {
        ShowForms(rest, settlement);
    };
    ShowThen(NameIn(settlement.Theme, forms.front()), next, settlement);
}

} // namespace

bool MergeEnding::IsDue()
{
    return MergeManager::IsFarewellDue() && MergeManager::CanUseMergeUI() && DateTime::Now() >= nextQuestion;
}

void MergeEnding::Begin()
{
    if (!MergeManager::IsOver())
        return End();
    if (MergeManager::ShouldClearSilently()) {
        MergeManager::Clear();
        return End();
    }
    const MergeEndForms forms = MergeManager::CurActivity()->EndForms();
    if (forms.LastLook.empty() || FormOf(forms) == "MergeGiveUpMenu" || GameManager::UI().IsShown(Board()))
        GoOn();
    else
        ShowLast(forms.LastLook);
}

void MergeEnding::GoOn()
{
    const MergeActivityBase* activity = MergeManager::CurActivity();
    const std::string next = FormOf(activity ? activity->EndForms() : MergeEndForms());
    if (AsksToLeave(next) && GameManager::UI().IsShown(Board()) && DateTime::Now() < nextQuestion)
        return GameManager::UI().HideUIForm(Board(), End); // asked a moment ago: this is the way to the map
    if (next != "MergeLastChanceMenu")
        return ShowLast(next);
    ShowBeforeEnd(next, [](UIForm& offer) { offer.onHideCompleteAction += [] { offered = MergeManager::EndTime(); }; });
}

void MergeEnding::OpenBoard()
{
    MergeManager::CurActivity() ? ShowBeforeEnd("MergeMainMenu") : End();
}

void MergeEnding::AskToLeave()
{
    ShowLast("MergeGiveUpMenu");
}

void MergeEnding::Postpone()
{
    constexpr double Minutes = 30, Days = 2;
    if (DateTime::Now() > MergeManager::EndTime() + TimeSpan::Days(Days))
        return GiveUp(); // the next event waits for this one
    nextQuestion = DateTime::Now() + TimeSpan::Minutes(Minutes);
    if (!GameManager::UI().IsShown(Board()))
        End();
}

void MergeEnding::GiveUp()
{
    const MergeActivityBase* activity = MergeManager::CurActivity();
    ShowLast(activity ? activity->EndForms().GivenUp : "");
}

void MergeEnding::Settle()
{
    const MergeActivityBase* activity = MergeManager::CurActivity();
    if (!activity)
        return End();
    const MergeEndForms forms = activity->EndForms();
    const std::string board = Board();
    MergeSettlement settlement{.Theme = activity->Theme()};
    settlement.Rewards = MergeManager::EndActivity();
    const bool hasWon = !settlement.Rewards.empty() || forms.NothingWon.empty();
    const Action show = [settlement, next = hasWon ? forms.Settled : std::vector{forms.NothingWon}] {
        ShowForms(next, settlement);
    };
    GameManager::UI().HasUIForm(board) ? GameManager::UI().HideUIForm(board, show) : show();
}
