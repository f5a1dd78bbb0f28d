/*
 * Runs one day of the fair: boxes bought at the stalls become props, props are merged and handed
 * to guests, and their points fill the day. Begin() loads the board before the orders, which
 * depend on it. SyncOrders() keeps the orders' ticks in step with board and store, and
 * SubmitOrder() takes the props out and brings a new guest or ends the day. The stage is chosen at
 * construction and stays, so the next day needs a new chessboard.
 */
#include "game/events/merge/carnival/board/CarnivalChessboard.h"

#include "game/events/merge/carnival/board/CarnivalOrderGenerator.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/events/merge/period/MergePay.h"
#include "game/framework/Analytics.h"

#include <algorithm>

namespace {

// The FairChest cheat writes the same key by name, so the two must change together.
constexpr PeriodNumber MergedTimes{"CarnivalCumulativeTimes"};
constexpr size_t Guests = 3;
constexpr int Sweets = 3, ProgressChest = 90101;

} // namespace

CarnivalChessboard::CarnivalChessboard(const MergeActivityBase& activity, Random random)
    : Chessboard(activity, activity.BoardRow(), activity.BoardCol(), random),
      stage(CarnivalStage::Current(activity.Tables())), listening(Listen(*this))
{
}

void CarnivalChessboard::Begin()
{
    // NewOrder() and SyncOrders() look at the props on the board, so these have to be there first.
    Load();
    LoadOrders();
}

// --- Stalls

Prop* CarnivalChessboard::Buy(int line, std::optional<Vec3> place)
{
    constexpr int Usual = 2; // what is better is a stroke of luck
    // Without a box nothing is told to the witnesses, unlike with a full board.
    if (MergeModel::EnergyBoxes() < 1)
        return nullptr;
    Square* beside = GuideSquare(line);
    Square* square = beside ? beside : GetEmptySquare();
    if (!square) {
        Tell(&ChessboardWitness::OnBoardIsFull);
        return nullptr;
    }
    // OpenBox() is passed no prop id, so the choice must stand in this field before the call. A
    // guided purchase is always rank 1 and never rolled.
    next = beside ? CarnivalStage::PropOf(line, 1) : RollWare(line);
    Prop* prop = OpenBox(*square, place);
    if (prop && prop->Rank() > Usual)
        Tell(&ChessboardWitness::OnLuckyFind, *prop);
    return prop;
}

bool CarnivalChessboard::IsLearning() const
{
    // Lasts on the first day until a sweet of rank 2 has been found, which is after the first
    // merge of two sweets.
    return stage.Number() == 1 && !FoundProps.Has(CarnivalStage::PropOf(Sweets, 2));
}

// The first sweets fall beside their like.
Square* CarnivalChessboard::GuideSquare(int line)
{
    constexpr int Row = 2, Col = 2;
    Square* beside = GetSquare(Row, Col);
    // Null sends Buy() to any empty square and to a roll.
    return IsLearning() && line == Sweets && beside->IsFree() ? beside : nullptr;
}

int CarnivalChessboard::RollWare(int line)
{
    const DRGeneratePropWeights* odds = stage.Wares();
    float chance = Chance().Unit();
    // Each weight is taken off the chance until it reaches 0. With weights 0.6, 0.3 and 0.1 and a
    // chance of 0.75, 0.15 is left after the first and less than 0 after the second, so rank 2
    // comes out. Missing odds, or weights that add up to less than the chance, end in rank 1.
    for (size_t i = 0; odds && i < odds->GenerateWeights.size(); ++i)
        if ((chance -= odds->GenerateWeights[i]) <= 0)
            return CarnivalStage::PropOf(line, static_cast<int>(i) + 1);
    return CarnivalStage::PropOf(line, 1);
}

// --- Orders

bool CarnivalChessboard::IsDeliverable(const Prop& prop)
{
    // Ticking an order and taking its props from the board both use this test, so what counted as
    // there can also be handed over.
    return prop.IsAvailable() && prop.AttachmentId() == 0;
}

void CarnivalChessboard::LoadOrders()
{
    orders = CarnivalOrderData::Saved();
    if (orders.size() > Guests)
        orders.resize(Guests);
    // Orders are added one by one, because NewOrder() reads those already in the list to avoid
    // their wishes.
    while (orders.size() < Guests)
        orders.push_back(NewOrder());
    SyncOrders();
    // SyncOrders() saves only when a tick has changed, so new orders need a save of their own.
    CarnivalOrderData::Save(orders);
}

// The first guest of all wants what the player learns to make; the others leave alone what it is made of.
CarnivalOrderData CarnivalChessboard::NewOrder(const std::vector<int>& delivered)
{
    if (stage.Number() == 1 && orders.empty())
        return CarnivalOrderData::For({CarnivalStage::PropOf(Sweets, 3)});
    // SubmitOrder() has emptied the guest's place by now, so the wishes just served are no longer
    // in the list and come in through this parameter. The next guest will not ask for them again
    // at once.
    std::set<int> taken(delivered.begin(), delivered.end());
    for (const CarnivalOrderData& order : orders)
        taken.insert(order.RequiredPropIds.begin(), order.RequiredPropIds.end());
    if (IsLearning())
        taken.insert({CarnivalStage::PropOf(Sweets, 1), CarnivalStage::PropOf(Sweets, 2)});
    std::vector<int> owned;
    for (const Prop* prop : GetProps())
        owned.push_back(prop->PropId());
    const std::vector<int> stored = MergeModel::Instance().StoredProps();
    owned.insert(owned.end(), stored.begin(), stored.end());
    return CarnivalOrderGenerator(stage, Chance()).GenerateNewOrderData(taken, owned);
}

void CarnivalChessboard::SyncOrders()
{
    // Once the day is over, a save from here would bring back the orders that EndDay() has
    // cleared.
    if (IsOver())
        return;
    const std::vector<int> stored = MergeModel::Instance().StoredProps();
    std::set<int> available(stored.begin(), stored.end());
    for (const Prop* prop : GetProps(IsDeliverable))
        available.insert(prop->PropId());
    bool hasChanged = false;
    for (CarnivalOrderData& order : orders)
        for (size_t i = 0; i < order.RequiredPropIds.size(); ++i)
            if (const bool isThere = available.contains(order.RequiredPropIds[i]); order.Fulfilled[i] != isThere) {
                order.Fulfilled[i] = isThere;
                hasChanged = true;
            }
    if (hasChanged)
        CarnivalOrderData::Save(orders);
}

OrderRequirementState CarnivalChessboard::GetPropRequirementState(int propId) const
{
    // The first order that wants the prop decides, even if a later one wants it too.
    for (const CarnivalOrderData& order : orders)
        if (order.Wants(propId))
            return order.IsComplete() ? OrderRequirementState::Complete : OrderRequirementState::Half;
    return OrderRequirementState::None;
}

std::optional<CarnivalDelivery> CarnivalChessboard::SubmitOrder(size_t index)
{
    // The ticks may be out of date, and TakeOut() relies on them being right.
    SyncOrders();
    if (IsOver() || !orders.at(index).IsComplete())
        return std::nullopt;
    const Change change(*this);
    // Emptied before the props leave, so the old wishes do not linger in the list; the copy still
    // gives the props and points needed below.
    const CarnivalOrderData order = std::exchange(orders[index], {});
    CarnivalDelivery delivery;
    for (int propId : order.RequiredPropIds)
        delivery.Items.push_back(TakeOut(propId));
    // Added before the test for a full day, so that this order can be the one that ends it.
    CarnivalStageProgress.Add(order.PointReward);
    if (IsDayFull()) {
        EndDay(delivery);
    } else {
        // The props are already gone, so the generator does not count them as owned.
        orders[index] = NewOrder(order.RequiredPropIds);
        CarnivalOrderData::Save(orders);
    }
    return delivery;
}

// Who comes back to the bonus days may have done more than the first of them asks for.
std::optional<CarnivalDelivery> CarnivalChessboard::EndFullDay()
{
    if (IsOver() || !IsDayFull())
        return std::nullopt;
    const Change change(*this);
    CarnivalDelivery delivery;
    EndDay(delivery);
    return delivery;
}

// From the board, else what was stored last.
CarnivalDelivery::Item CarnivalChessboard::TakeOut(int propId)
{
    for (Prop* prop : GetProps(IsDeliverable))
        if (prop->PropId() == propId) {
            // Read before the release, after which the prop must not be used.
            const Square* from = prop->GetSquare();
            ReleaseProp(*prop);
            return {propId, from};
        }
    MergeModel& model = MergeModel::Instance();
    std::vector<int> stored = model.StoredProps();
    // Searched from the back to find the one stored last. A reverse iterator's base lies one place
    // further on, hence the step: in {5, 7, 5} a search for 5 stops at index 2, its base is 3, and
    // the base of the next one is 2 again.
    if (const auto newest = std::find(stored.rbegin(), stored.rend(), propId); newest != stored.rend())
        stored.erase(std::next(newest).base());
    model.SetStoredProps(stored);
    // A null square tells the caller that the prop came from the store.
    return {propId, nullptr};
}

// --- The end of a day

// All at once: the prize, what is kept, and the next day. Whoever leaves now finds its board.
void CarnivalChessboard::EndDay(CarnivalDelivery& delivery)
{
    delivery.Finished = &stage.Task();
    const auto give = stage.Number() == CarnivalStage::Last ? MergePay::GiveForShow : MergePay::Give;
    give(delivery.Finished->Rewards());
    Analytics::Record("Carnival_Merge_Stage_Task_Complete", {{"stage", stage.Number()}});
    // Reads the props still on the board, and needs the list of finished squares in the same
    // delivery.
    KeepForTomorrow(delivery);
    // Set before the saved orders are emptied, so that no later sync writes them back.
    isDayOver = true;
    CarnivalBoardStage.Set(stage.Number() + 1);
    CarnivalStageProgress.Set(0);
    CarnivalOrderData::Save({});
    MergeModel& model = MergeModel::Instance();
    model.Set(model.Data.savedPropDistributedMap, std::string());
}

// Coins, stars and chests; not what is in a bubble.
void CarnivalChessboard::KeepForTomorrow(CarnivalDelivery& delivery)
{
    MergeModel& model = MergeModel::Instance();
    // Starts from the store without its wares, then adds what the board holds. Only props from the
    // board have a square to report.
    std::vector<int> kept = model.StoredProps();
    std::erase_if(kept, [](int propId) { return !CarnivalStage::IsKept(propId); });
    for (const Prop* prop : GetProps())
        if (CarnivalStage::IsKept(prop->PropId()) && !prop->IsSilenced()) {
            kept.push_back(prop->PropId());
            delivery.Kept.push_back(prop->GetSquare());
        }
    model.SetStoredProps(kept);
}

// --- The chest

int CarnivalChessboard::CumulativeTimes()
{
    return MergedTimes.Get();
}

void CarnivalChessboard::OnPropsMerged(Prop&, Prop&, Prop& made)
{
    // Stops at the target, so merges made while a chest waits do not count towards the next one.
    if (CarnivalStage::IsWare(made.PropId()) && MergedTimes.Get() < TimesForChest)
        MergedTimes.Add(1);
}

Prop* CarnivalChessboard::ClaimProgressChest(std::optional<Vec3> place)
{
    if (MergedTimes.Get() < TimesForChest)
        return nullptr;
    Square* square = GetEmptySquare();
    // Checked before the counter is reset, so a full board does not cost the player the chest.
    if (!square) {
        Tell(&ChessboardWitness::OnBoardIsFull);
        return nullptr;
    }
    const Change change(*this);
    MergedTimes.Set(0);
    Analytics::Record("Carnival_Merge_Claim_Progress_Chest");
    return GenerateProp(ProgressChest, *square, {.How = PropMovementState::Bouncing, .Place = place});
}
