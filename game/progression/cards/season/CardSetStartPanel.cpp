/*
 * Plays two steps of the arrival on the map with one form: the preview before the season and the
 * start once it has begun. HasBegun decides which half is visible. Closing the panel after the
 * start calls CardSeason::Begin, shows the rewards it returns and then points at the album's
 * entrance. The start step goes on through all of that, until EndStart ends its process.
 */
#include "game/flow/ArrivalStep.h"
#include "game/flow/Introductions.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Constant.h"
#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/cards/season/CardSetEntrance.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// Announces a new album. Before its season it says how long to wait; then it brings the first pack.
class CardSetStartPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<DelayButton> greenButton;
    Ref<LocalizedText> buttonText;
    Ref<SceneObject> preview;
    Ref<SceneObject> start;
    Ref<ClockBar> clockBar;

    FIELDS(CardSetStartPanel, PopupMenuForm, greenButton, buttonText, preview, start, clockBar)
};
FORM(CardSetStartPanel)

namespace {

bool HasBegun()
{
    return DateTime::Now() >= CardModel::Instance().CardStartTime();
}

void EndStart()
{
    GameManager::Process().EndProcess(ProcessType::ShowCardSetStartPanel);
}

// From now on its button stands on the map.
void MakeKnown(UIForm&)
{
    CardModel& album = CardModel::Instance();
    album.Set(album.Data.IsShowedPreviewPanel, true);
}

void ShowPreview()
{
    GameManager::Process().ShowUIForm(ProcessType::ShowCardSetPreviewPanel, CardLook::Form("CardSetStartPanel"), {},
                                      MakeKnown);
}

void ShowStart()
{
    // Opened directly and not through the process component, as the preview is, since this step
    // has to outlast its panel: rewards and guide follow before EndStart.
    GameManager::UI().ShowUIForm(CardLook::Form("CardSetStartPanel"), MakeKnown, EndStart);
}

void ShowTheWay()
{
    // The guide may find no entrance to point at; the process must end all the same, or the
    // arrival would stay at this step.
    if (auto* entrance = MapEntrance::Find<CardSetEntrance>())
        entrance->ShowGuide(EndStart);
    else
        EndStart();
}

// Who knows albums waits for the next one. The first takes its turn among all that is new.
bool IsNextDue()
{
    return CardSeason::IsStartDue() && !Introductions::Instance().IsNew(ProcessType::ShowCardSetStartPanel);
}

ARRIVAL_STEP(
    ShowCardSetPreviewPanel, .play = ShowPreview, .isDue = [](ProcedureSkipType) { return CardSeason::IsPreviewDue(); },
    .rank = 8, .group = "CardSet", .turn = 21)
ARRIVAL_STEP(
    ShowCardSetStartPanel, .play = ShowStart, .isDue = [](ProcedureSkipType) { return CardSeason::IsStartDue(); },
    .isOwed = IsNextDue, .rank = 8, .group = "CardSet", .turn = 21,
    .introducedAt = Constant::GameConfig::UnlockCardSetLevel)

} // namespace

void CardSetStartPanel::OnInit(const Value& userData)
{
    const bool hasBegun = HasBegun();
    preview->SetActive(!hasBegun);
    start->SetActive(hasBegun);
    buttonText->SetTerm(hasBegun ? "Card.Ready" : "Common.OK");
    greenButton->OnInit([this] { OnClose(); });
    clockBar->OnReset();
    if (hasBegun)
        return;
    clockBar->StartCountdown(CardModel::Instance().CardStartTime());
    // Calls the base class on purpose. When the countdown runs out HasBegun is already true, so
    // this class's own OnClose would hand out the first pack from the preview. That is left to the
    // start step.
    clockBar->AddCountdownOver([this](CountdownTimer&) { PopupMenuForm::OnClose(); });
}

void CardSetStartPanel::OnClose()
{
    PopupMenuForm::OnClose();
    // The time is asked anew at closing, and Begin runs only if the season is on. Its rewards
    // count as given, so the reward panel gets isGiven.
    if (HasBegun())
        RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::StartCardPackRewardPanel, CardSeason::Begin(),
                                                     {.isGiven = true, .onGetRewardComplete = ShowTheWay});
}
