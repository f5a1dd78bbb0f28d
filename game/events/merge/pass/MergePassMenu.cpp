/*
 * Shows the rows of the running event's pass in a scrolling list and sells the golden pass. OnInit
 * starts the list at the row that NextRow picks. A prize taken in an entry comes back through
 * ShowTaken, which shows the rewards and then scrolls on if no waiting prize is in view. Buying
 * runs from Buy to ShowGolden, and a payment that comes late gets there through OnPaidLater.
 */
#include "engine/scene/BroughtLayouts.h"
#include "game/events/merge/pass/MergePassEntry.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/rewards/slots/RewardTip.h"
#include "game/ui/FillList.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ScrollArea.h"

// The pass of a merge event, at the first prize that waits, and the way to the golden one.
class MergePassMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    int NextRow() const; // with a prize that waits, else the next to be found
    bool IsPrizeInSight() const;
    void GoToNextRow();
    void ShowTaken(const MergePassPrize& prize, const std::vector<ItemData>& items);
    void Buy();
    void OnPaidLater(const PaidLaterEventArgs& e);
    void ShowGolden();

    Ref<ScrollArea> scrollArea;
    Ref<DelayButton> buyVIPBtn;
    Ref<LocalizedText> buyVIPPriceText;
    Ref<ClockBar> clockBar;

    FIELDS(MergePassMenu, PopupMenuForm, scrollArea, buyVIPBtn, buyVIPPriceText, clockBar)
};
FORM(MergePassMenu)

namespace {

constexpr int ToMiddle = 1; // rows, from the one at the upper edge

const Registration boxes = BringsPictures<MergePassMenu>(
    "MergePassMenu", [] { return std::vector{AnviloUtility::GetItemSpriteKey(TotalItemType::MergeEnergyBox)}; });

} // namespace

void MergePassMenu::OnInit(const Value&)
{
    SubscribeEvent(&MergePassMenu::OnPaidLater);
    clockBar->ShowTimeUntil(MergeManager::EndTime());
    buyVIPBtn->SetActive(!MergePass::IsGolden());
    buyVIPBtn->SetInteractable(true);
    buyVIPBtn->OnInit([this] { Buy(); });
    buyVIPPriceText->SetTerm(MergePass::Price());
    // NextRow uses the running event without asking whether there is one, so this check has to
    // stay ahead of it.
    const MergeActivityBase* event = MergeManager::CurActivity();
    if (!event)
        return;
    // With row 4 next, the index is 5.
    scrollArea->currentIndex = NextRow() + ToMiddle;
    // The list's callback shares ownership of the event, which therefore stays alive for as long
    // as rows may be filled from it.
    FillList(*scrollArea, MergePass(event->Tables()).Rows(),
             [this, event = event->shared_from_this()](MergePassEntry& entry, const DRMergePassData& row) {
                 entry.Show(row, event->PictureOf(row.TaskTarget),
                            [this](const MergePassPrize& prize, const std::vector<ItemData>& items) {
                                ShowTaken(prize, items);
                            });
             });
}

int MergePassMenu::NextRow() const
{
    // The reference outlives the temporary MergePass, because the rows belong to the event's
    // tables.
    const auto& rows = MergePass(MergeManager::CurActivity()->Tables()).Rows();
    // The first row with a prize to take wins, then the first one not reached, then row 0. A
    // reached row whose golden prize is still locked is passed over by both searches.
    auto next = std::ranges::find_if(rows, MergePass::CanTakeAny);
    if (next == rows.end())
        next = std::ranges::find_if_not(rows, MergePass::IsReached);
    return next == rows.end() ? 0 : static_cast<int>(next - rows.begin());
}

void MergePassMenu::ShowTaken(const MergePassPrize& prize, const std::vector<ItemData>& items)
{
    constexpr float Apart = 0.08f, UntilRisen = 0.7f;
    SoundExtension::PlayAudio(SoundType::SFX_DecorationObjectFinished);
    // Several prizes start one after the other: three of them get 0, 0.08 and 0.16.
    for (size_t i = 0; i < items.size(); ++i)
        RewardTip::Show(*this, "MergeRewardGetTip", items[i], prize.WorldPosition(), 1, Apart * static_cast<float>(i));
    After(UntilRisen, [this] {
        // The event may have ended during the wait, and GoToNextRow needs it. While another prize
        // is in view the list stays put, so it does not move away under the player's finger.
        if (MergeManager::CurActivity() && !IsPrizeInSight())
            GoToNextRow();
    });
}

bool MergePassMenu::IsPrizeInSight() const
{
    const Rect window = scrollArea->Viewport().WorldBounds();
    // The center of an entry decides: one cut off at the edge still counts while its middle is
    // inside.
    return std::ranges::any_of(scrollArea->GetAllBelow<MergePassEntry>(), [&window](const MergePassEntry* entry) {
        return entry->HasPrize() && window.Contains(entry->WorldBounds().Center());
    });
}

void MergePassMenu::GoToNextRow()
{
    constexpr float Time = 0.35f;
    scrollArea->CenterTheTargetColumn(static_cast<float>(NextRow() + ToMiddle), Time);
}

// --- The golden pass

void MergePassMenu::Buy()
{
    // Off until the store answers, so that a second tap does not start another purchase. A failure
    // turns it on again.
    buyVIPBtn->SetInteractable(false);
    MergePass::BuyGolden(WhileAlive(this, [this] { ShowGolden(); }),
                         WhileAlive(this, [this] { buyVIPBtn->SetInteractable(true); }));
}

// It may be paid for long after the player was told to wait, and must not be paid for again.
void MergePassMenu::OnPaidLater(const PaidLaterEventArgs&)
{
    // An active button means that ShowGolden has not hidden it yet, which keeps the unlocking from
    // playing twice. The event can also be about another purchase, hence the question whether the
    // pass is golden.
    if (buyVIPBtn->IsActive() && MergePass::IsGolden())
        ShowGolden();
}

void MergePassMenu::ShowGolden()
{
    // Asked rather than assumed, because a payment for an event that is over does not make the
    // running one golden.
    buyVIPBtn->SetActive(!MergePass::IsGolden());
    SoundExtension::PlayAudio(SoundType::SFX_goldenpass_presentlocked);
    // Entries filled later need no call, as their Show asks for the golden pass itself.
    for (MergePassEntry* entry : scrollArea->GetAllBelow<MergePassEntry>())
        entry->PlayUnlock();
}
