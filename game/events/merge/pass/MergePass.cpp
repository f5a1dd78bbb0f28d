/*
 * Decides which prizes of a merge event's pass can be taken, hands them out, and sells the golden
 * side. CanTake is the one rule for this: Take, WaitingCount and LeftBehind all go through it. The
 * class itself holds only its tables; what was bought or taken is kept in VIP, FreeTaken and
 * GoldenTaken, and a find is looked up in FoundProps. BuyGolden sends the period and the theme
 * along with the purchase as text, and the extra registered here reads them back once it is paid
 * for. A golden pass can also come from the cloud, as the number of the period it was bought in.
 */
#include "game/events/merge/pass/MergePass.h"

#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/period/MergePay.h"
#include "game/framework/events/EventComponent.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"

#include <sstream>

namespace {

constexpr PeriodNumber VIP{"MergePassVIP"};
// Both sets of marks are keyed by the prop a row asks for, not by the row's Id, so two rows with
// the same prop would share a mark.
constexpr PeriodMarks FreeTaken{"MergePassRewardIsGet_"};
constexpr PeriodMarks GoldenTaken{"MergePassRewardIsGet_VIP_"};
constexpr MergePassSide Sides[] = {MergePassSide::Free, MergePassSide::Golden};

const PeriodMarks& TakenOn(MergePassSide side)
{
    return side == MergePassSide::Golden ? GoldenTaken : FreeTaken;
}

// Also until its farewell.
bool IsThere(int period)
{
    // The period is compared too, since a payment may be answered when another event is already
    // running.
    return MergeManager::CheckMergeHasStarted() && MergeModel::Instance().Data.period == period;
}

// After its time an event goes on for who still plays with the last boxes.
bool IsOn()
{
    return !MergeManager::IsFarewellDue() || MergeManager::IsAtBoard();
}

// It was paid for. When the event is over by the time the store says so, all golden prizes come at once: nobody knows
// any more how far the player would have come with them.
REGISTER(PurchaseParts::Extras, 0, MergePass, [](const std::string& details) {
    // These are the two numbers BuyGolden wrote, in that order: "12 3" is period 12 and theme 3.
    std::istringstream words(details);
    int period = 0, theme = 0;
    words >> period >> theme;
    const bool isThere = IsThere(period);
    // Only the event that was paid for turns golden, not one that has followed it.
    if (isThere)
        VIP.Set(1);
    // From here on the player takes the golden prizes one by one through Take.
    if (isThere && IsOn())
        return;
    // The rows come from the theme in the details, as the event that runs now may have another.
    // Whether a row was reached is not asked.
    for (const DRMergePassData& row : MergePass(MergeTables::Of(static_cast<MergeTheme>(theme))).Rows()) {
        MergeOffers::GiveBought(MergePass::PrizesOf(row, MergePassSide::Golden));
        // VIP is set by now, so without this mark a reached row would pass CanTake and its golden
        // prize could be given a second time.
        if (isThere) // the last boxes may still lead to it
            GoldenTaken.Note(row.TaskTarget);
    }
})

// The event stays on this phone. On the next one it begins anew, and its golden pass holds.
class GoldenPassInCloud : public IServiceModel {
public:
    CloudMap GetNeedSaveToServiceDictAllModelVersion() override
    {
        const MergeData& data = MergeModel::Instance().Data;
        // A phone without the pass writes back the period it knows from elsewhere, so that saving
        // does not wipe it out.
        return {{Key, MergePass::IsGolden() ? data.period : data.goldenElsewhere}};
    }
    Action ReadServiceData(const CloudMap& document) override
    {
        const auto found = document.find(Key);
        // The document is read at once and the number copied into the action, which changes the
        // model only when it is run. A missing entry counts as 0.
        return [period = found == document.end() ? 0 : CloudToInt(found->second)] {
            MergeModel& model = MergeModel::Instance();
            // The later period wins: with 7 here and 5 in the document it stays 7.
            model.Set(model.Data.goldenElsewhere, std::max(model.Data.goldenElsewhere, period));
        };
    }

private:
    static constexpr const char* Key = "MergePass.GoldenPeriod";
};
PerGame<GoldenPassInCloud> passInCloud;

REGISTER(FirebaseServiceUtil::ModelsOfEvents, 0, MergePass, []() -> IServiceModel& { return *passInCloud; })
REGISTER(FirebaseServiceUtil::PaidFor, 0, MergePass,
         [](const CloudMap& givesWay) { passInCloud->SaveServiceDataToLocalAllModelVersion(givesWay); })

} // namespace

bool MergePass::IsGolden()
{
    const MergeData& data = MergeModel::Instance().Data;
    // Golden by a purchase here, or by one for the same period elsewhere. Since a missing cloud
    // entry is read as 0, a period of 0 must not count as a match.
    return VIP.Get() > 0 || (data.period > 0 && data.period == data.goldenElsewhere);
}

bool MergePass::IsReached(const DRMergePassData& row)
{
    return FoundProps.Has(row.TaskTarget);
}

bool MergePass::IsTaken(const DRMergePassData& row, MergePassSide side)
{
    return TakenOn(side).Has(row.TaskTarget);
}

bool MergePass::CanTake(const DRMergePassData& row, MergePassSide side)
{
    // Both sides wait for the same find; the golden one needs the pass as well.
    return IsReached(row) && !IsTaken(row, side) && (side == MergePassSide::Free || IsGolden());
}

bool MergePass::CanTakeAny(const DRMergePassData& row)
{
    return std::ranges::any_of(Sides, [&row](MergePassSide side) { return CanTake(row, side); });
}

std::vector<ItemData> MergePass::PrizesOf(const DRMergePassData& row, MergePassSide side)
{
    return side == MergePassSide::Golden ? Cells::Rewards(Cells::Items(row.VIPRewardsId), row.VIPRewardsNum)
                                         : Cells::Rewards(Cells::Items(row.RewardsId), row.RewardsNum);
}

bool MergePass::Take(const DRMergePassData& row, MergePassSide side)
{
    // Asked again here, so a second tap on the same prize gives nothing.
    if (!CanTake(row, side))
        return false;
    const bool isGolden = side == MergePassSide::Golden;
    // Counted before the prize is given, because the difference afterwards is what it brought: 12
    // boxes before and 15 after add 3 to BoughtBoxes.
    const int boxes = MergeModel::AllBoxes();
    TakenOn(side).Note(row.TaskTarget);
    ReceivedItemsModel::Instance().CountPaid([&] { MergePay::Give(PrizesOf(row, side)); }, isGolden);
    if (isGolden)
        MergeOffers::BoughtBoxes.Add(MergeModel::AllBoxes() - boxes);
    // Fired last, when the mark and the counts of boxes are up to date for whoever listens.
    GameManager::Event().Fire(nullptr, RefreshMergeEnergyBoxEventArgs::Create());
    return true;
}

int MergePass::WaitingCount() const
{
    // Sides are counted, not rows: a reached row with nothing taken counts 2 with the golden pass
    // and 1 without.
    int count = 0;
    for (MergePassSide side : Sides)
        count += static_cast<int>(
            std::ranges::count_if(Rows(), [side](const DRMergePassData& row) { return CanTake(row, side); }));
    return count;
}

// Only lists the prizes and marks none as taken, so asking twice gives the same answer.
std::vector<ItemData> MergePass::LeftBehind() const
{
    std::vector<ItemData> prizes;
    for (const DRMergePassData& row : Rows())
        for (MergePassSide side : Sides)
            for (const ItemData& item : CanTake(row, side) ? PrizesOf(row, side) : std::vector<ItemData>())
                if (item.type != TotalItemData::MergeEnergyBox || side == MergePassSide::Golden)
                    AddTo(prizes, item);
    return prizes;
}

// --- The golden pass

std::string MergePass::Price()
{
    const std::string price = GameManager::Purchase().GetPrice(ProductNameType::merge_pass_package);
    return price.empty() ? "Shop.Buy" : price;
}

void MergePass::BuyGolden(Action bought, Action notBought)
{
    // Written down at the time of buying, since the event may be over or replaced when the payment
    // is answered.
    const std::string details = std::to_string(MergeModel::Instance().Data.period) + " " +
                                std::to_string(static_cast<int>(MergeManager::Theme()));
    // The reason of a failure is dropped; the caller learns only that nothing was bought. The name
    // beside the details is that of the extra registered above.
    GameManager::Purchase().BuyProduct(ProductNameType::merge_pass_package, std::move(bought),
                                       [notBought = std::move(notBought)](PurchaseFailureReason) { notBought(); },
                                       {"MergePass", details});
}
