/*
 * Shows the first offers that are left in a few columns and lets the player take the front one,
 * free or paid. Take hands a free offer to MergeOffers at once and a paid one to the shop; both
 * ways end in MoveUp, which closes the form or turns the columns round by one. Columns holds the
 * order on screen and changes with each turn, while places holds the fixed spots, so column i
 * belongs at places[i].
 */
#include "engine/scene/BroughtLayouts.h"
#include "game/events/merge/offers/MergeOfferColumn.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/slots/RewardTip.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/ClockBar.h"

// The chain of offers: the next one, and two that come after it. When one is taken the others move up.
class MergeOfferMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void SlideIn();
    void Refresh();
    void Take(MergeOfferColumn& column);
    void Buy(const MergeOfferColumn& column);
    void OnPaidLater(const PaidLaterEventArgs& e);
    void ShowTaken(const MergeOfferColumn& column);
    void MoveUp();

    Ref<ClockBar> m_ClockBar;
    std::vector<Ref<MergeOfferColumn>> Columns; // in their order
    std::vector<Vec2> places;

    FIELDS(MergeOfferMenu, PopupMenuForm, m_ClockBar, Columns)
};
FORM(MergeOfferMenu)

namespace {

const Registration box = BringsPictures<MergeOfferMenu>(
    "MergeOfferMenu", [] { return std::vector{AnviloUtility::GetItemSpriteKey(TotalItemType::MergeEnergyBox)}; });

} // namespace

void MergeOfferMenu::OnInit(const Value&)
{
    SubscribeEvent(&MergeOfferMenu::OnPaidLater);
    // Just the first time: later the columns may have changed their order, and their positions
    // would no longer be those of the layout.
    if (places.empty())
        for (const Ref<MergeOfferColumn>& column : Columns)
            places.push_back(column->Position());
    if (MergeManager::IsOver())
        m_ClockBar->SetFinishState();
    else
        m_ClockBar->ShowTimeUntil(MergeManager::EndTime());
    // Before SlideIn, since Refresh ends tweens and puts the columns at their final places.
    Refresh();
    SlideIn();
}

// From the side, one after the other.
void MergeOfferMenu::SlideIn()
{
    // Each comes from 1200 to the right, goes 50 too far to the left and settles back. The third
    // one starts 0.1 seconds after the first.
    constexpr float Outside = 1200, TooFar = 50, Apart = 0.05f;
    for (size_t i = 0; i < Columns.size(); ++i) {
        MergeOfferColumn& column = *Columns[i];
        column.SetPosition(places[i] + Vec2{Outside, 0});
        Sequence()
            .Wait(Apart * static_cast<float>(i))
            .Append(column.MoveXTo(places[i].x - TooFar, 0.25f))
            .Append(column.MoveXTo(places[i].x, 0.12f))
            .OwnedBy(&column);
    }
}

void MergeOfferMenu::Refresh()
{
    const auto left = MergeOffers::Left();
    for (size_t i = 0; i < Columns.size(); ++i) {
        MergeOfferColumn& column = *Columns[i];
        // A column may still be shrinking or moving up; a tween left running would overwrite the
        // scale and place set here.
        column.KillTweens();
        column.SetScale(1);
        column.SetPosition(places[i]);
        column.SetActive(i < left.size());
        if (!column.IsActive())
            continue;
        column.Show(left[i], i == 0);
        column.OnTake([this, &column] { Take(column); });
        column.SetInteractable(true);
    }
}

void MergeOfferMenu::Take(MergeOfferColumn& column)
{
    // The front is asked for at the time of the tap, for the same column stands elsewhere after
    // each turn.
    if (&column != Columns.front().Get()) {
        column.PlayShake();
        return UIExtension::ShowWeakHint("Endless.Claim previous offer to unlock", column.WorldPosition());
    }
    for (const Ref<MergeOfferColumn>& each : Columns)
        each->SetInteractable(false); // until the next one has moved up
    if (column.Offer().ProductID != 0)
        return Buy(column);
    if (MergeOffers::TakeFree(column.Offer()))
        ShowTaken(column);
}

// The buttons are still off here. Success leads over the reward panel to MoveUp, whose Refresh
// turns them on again; a failed purchase does so by Refresh directly.
void MergeOfferMenu::Buy(const MergeOfferColumn& column)
{
    const Action moveUp = WhileAlive(this, [this] { MoveUp(); });
    MergeOffers::Buy(
        column.Offer(),
        [moveUp] {
            RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel,
                                                         {.onGetRewardComplete = moveUp});
        },
        WhileAlive(this, [this] { Refresh(); }));
}

// One may be paid for long after the player was told to wait. Then the next one has its turn.
void MergeOfferMenu::OnPaidLater(const PaidLaterEventArgs&)
{
    MergeOffers::Left().empty() ? OnClose() : Refresh();
}

void MergeOfferMenu::ShowTaken(const MergeOfferColumn& column)
{
    constexpr float Apart = 0.08f, UntilRisen = 0.5f;
    SoundExtension::PlayAudio(SoundType::SFX_DecorationObjectFinished);
    // The offer is counted as taken already, but the column keeps its own copy until the next
    // Show, so rewards and places still match.
    const std::vector<ItemData> items = column.Offer().Rewards();
    for (size_t i = 0; i < items.size(); ++i)
        RewardTip::Show(*this, "MergeRewardGetTip", items[i], column.PlaceOf(i), 1, Apart * static_cast<float>(i));
    After(UntilRisen, [this] { MoveUp(); });
}

// The taken one shrinks away, the others follow, and a new one comes in at the end.
void MergeOfferMenu::MoveUp()
{
    constexpr float Time = 0.3f;
    // The offer must have been counted before this, since what is left now decides between closing
    // and moving up.
    if (MergeOffers::Left().empty())
        return OnClose();
    Columns.front()->ScaleTo(0, Time).Ease(Ease::InBack);
    for (size_t i = 1; i < Columns.size(); ++i)
        Columns[i]->MoveTo(places[i - 1], Time).Delay(Time / 2).Ease(Ease::InOutSine);
    // It exists and is in use: if anything is left, this column was showing the offer after the
    // taken one.
    Columns[1]->PlayUnlock();
    After(2 * Time, [this] {
        // The columns A, B, C become B, C, A, so the shrunken one is used again at the end.
        // Refresh goes by index and needs the new order first; it also sets every scale to 1, so
        // the growing from 0 has to come after it.
        std::ranges::rotate(Columns, Columns.begin() + 1);
        Refresh();
        Columns.back()->SetScale(0);
        Columns.back()->ScaleTo(1, Time).Ease(Ease::OutBack);
    });
}
