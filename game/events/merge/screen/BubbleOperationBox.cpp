/*
 * Offers the ways out of a bubble and carries out the one by advertisement itself; bursting and
 * buying go on to a confirmation form. Show fills the box for one prop and enables only what
 * PriceOf and CanBeFreedByAd allow. WatchAd stops the bubble's clock and closes the box, after
 * which Free or the failure callback finishes the work without it.
 */
#include "game/events/merge/screen/BubbleOperationBox.h"

#include "game/ads/RewardedAd.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/period/ReportOwn.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/Analytics.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/PromptBox.h"

COMPONENT(BubbleOperationBox)

int BubbleOperationBox::PriceOf(const Prop& prop)
{
    const DRMergeGenerateBubble* row = MergeTables::Of(MergeManager::Theme()).BubbleWith(prop.PropId());
    // A prop without a row costs 0, which makes Show hide the coin button.
    return row ? row->BubbleCostCoinNum : 0;
}

bool BubbleOperationBox::CanBeFreedByAd(const Prop& prop)
{
    constexpr int MostPerDay = 5;
    const MergeData& data = MergeModel::Instance().Data;
    const DRMergeGenerateBubble* row = MergeTables::Of(MergeManager::Theme()).BubbleWith(prop.PropId());
    // A count of 4 still passes, 5 does not; the waiting time set by Free must also be over.
    return row && row->CanBreakByAds && data.showAdsGetBubbleTime < MostPerDay &&
           data.bubbleBreakNextAdsReadyTime <= DateTime::Now() && RewardedAd::IsReady();
}

void BubbleOperationBox::Show(MergeMainMenuBase& newMenu, Prop& newProp, Vec3 place)
{
    constexpr float Margin = 20;
    menu = newMenu;
    prop = newProp;
    const int price = PriceOf(newProp);
    m_CoinCostText->SetText(std::to_string(price));
    m_CoinBuyButton->SetActive(price > 0);
    m_AdsBuyButton->SetActive(CanBeFreedByAd(newProp));
    // The form gets true for bursting and false for buying. The menu is looked up at the press,
    // not here.
    const auto confirm = [this](bool bursts) {
        return [this, bursts] {
            GameManager::UI().ShowUIForm(menu->Activity().NameOf("MergeConfirmMenu"), nullptr, nullptr, bursts);
        };
    };
    m_PunctureButton->OnInit(confirm(true));
    m_CoinBuyButton->OnInit(confirm(false));
    m_AdsBuyButton->OnInit([this] { WatchAd(); });
    SetWorldPosition(place);
    SetActive(true);
    m_Body->SetPosition({PromptBox::CalculateTriangleOffsetZorv(*this, m_Box->Size().x, Margin), 0});
    m_Body->Pop();
}

void BubbleOperationBox::Hide()
{
    SetActive(false);
    prop = nullptr;
}

// The bubble waits as long as the advertisement runs. It may be gone all the same when that is over.
void BubbleOperationBox::WatchAd()
{
    // Hide clears prop, so the callbacks need a reference of their own.
    const Ref<Prop> bubble = prop;
    if (!bubble)
        return Hide();
    // BubbleAttachment leaves its label alone while this is set. The failure callback lets the
    // time run on.
    bubble->IsTimePaused = true;
    RewardedAd::Ask(
        "MergeBubble", [bubble, screen = menu] { Free(bubble, screen); },
        [bubble] {
            if (bubble)
                bubble->IsTimePaused = false;
            RewardedAd::SayNotYet();
        });
    Hide();
}

void BubbleOperationBox::Free(const Ref<Prop>& bubble, const Ref<MergeMainMenuBase>& menu)
{
    MergeModel& model = MergeModel::Instance();
    // The wait until the next advertisement starts even if bubble or menu is gone. The count grows
    // by 1 only if both are there, and both values are saved before the early return.
    model.Data.bubbleBreakNextAdsReadyTime = DateTime::Now() + TimeSpan::Minutes(MergeModel::MinutesBetweenAds);
    const bool isThere = bubble && menu;
    model.Data.showAdsGetBubbleTime += isThere;
    model.SaveToLocal();
    if (!isThere)
        return;
    // Attachment 0 means none: the prop stays on its square without its bubble.
    menu->Rules().SetAttachment(*bubble, 0);
    Analytics::Record("Merge_Watch_Pop_Ads");
    ReportOwn("Merge_Watch_Pop_Ads");
}
