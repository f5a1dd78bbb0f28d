/*
 * One form serves two arrival steps: without data it counts down to the end of the album, with a
 * settled result it tells what was found. Closing the result runs whenRead, which shows the
 * unclaimed rewards and hands EndStep on to them.
 */
#include "game/progression/cards/season/CardSetEndPanel.h"

#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/cards/season/CardSetLastRewardPanel.h"
#include "game/ui/GameUIComponent.h"

FORM(CardSetEndPanel)

namespace {

void ShowCountdown()
{
    GameManager::Process().ShowUIForm(ProcessType::ShowCardSetCountDownPanel, CardLook::Form("CardSetEndPanel"), {},
                                      [](UIForm&) {
                                          // Marked as shown in the callback that receives the
                                          // form, not when the step merely asks for it.
                                          CardModel& album = CardModel::Instance();
                                          album.Set(album.Data.IsShowedCountdownPanel, true);
                                      });
}

void EndStep()
{
    GameManager::Process().EndProcess(ProcessType::ShowCardSetEndPanel);
}

ARRIVAL_STEP(
    ShowCardSetCountDownPanel, .play = ShowCountdown,
    .isDue = [](ProcedureSkipType) { return CardSeason::IsCountdownDue(); }, .rank = 8, .group = "CardSet", .turn = 22)
ARRIVAL_STEP(
    ShowCardSetEndPanel, .play = CardSetEndPanel::ShowResult,
    .isDue = [](ProcedureSkipType) { return CardSeason::IsEndDue(); }, .isOwed = CardSeason::IsEndDue, .afterStart = 33,
    .isNewsOfDays = true, .rank = 8, .group = "CardSet", .turn = 20)

} // namespace

void CardSetEndPanel::ShowResult()
{
    const std::string form = CardLook::Form("CardSetEndPanel");
    // Settled before the form is asked for, because the result is its data, and having data is
    // what makes OnInit choose the end page.
    const CardSeason::Result result = CardSeason::Settle();
    GameManager::UI().ShowUIForm(form, nullptr, EndStep, result);
}

void CardSetEndPanel::OnInit(const Value& userData)
{
    countdown->SetActive(!userData);
    end->SetActive(static_cast<bool>(userData));
    buttonText->SetTerm(userData ? "Card.Close" : "Merge.Go");
    greenButton->OnInit([this] { OnClose(); });
    // Countdown and whenRead are cleared before the two cases part, so that nothing from an
    // earlier showing can act on this one.
    countdownTimer->OnReset();
    whenRead = nullptr;
    if (!userData) {
        countdownTimer->StartCountdown(CardModel::Instance().CardEndTime());
        countdownTimer->AddCountdownOver([this](CountdownTimer&) { OnClose(); });
        return;
    }
    const auto& result = userData.As<CardSeason::Result>();
    ShowFound(*cardText, result.cards, CardModel::TotalCardNum);
    ShowFound(*cardSetText, result.sets, result.allSets);
    // The unclaimed rewards are copied into the action, because it runs at closing, long after
    // this reference to the data.
    whenRead = [unclaimed = result.unclaimed] { CardSetLastRewardPanel::Show(unclaimed, EndStep); };
}

void CardSetEndPanel::ShowFound(LocalizedText& label, int found, int all)
{
    label.SetParameterValue("0", std::to_string(found), false);
    label.SetParameterValue("1", std::to_string(all));
}

void CardSetEndPanel::OnUpdate(float, float)
{
    // Held at zero, so that a countdown already over does not show negative numbers.
    const TimeSpan left = std::max(countdownTimer->LeftTime(), TimeSpan());
    // Total hours, as there is no field for days: 2 days and 3 hours show as 51.
    hour->SetFormat("{0:D2}", static_cast<int>(left.TotalHours()));
    minute->SetFormat("{0:D2}", left.Minutes());
    second->SetFormat("{0:D2}", left.Seconds());
}

void CardSetEndPanel::OnClose()
{
    PopupMenuForm::OnClose();
    // Emptied before it is called, so that closing a second time does not show the rewards again.
    AnviloUtility::InvokeSafely(std::exchange(whenRead, nullptr));
}
