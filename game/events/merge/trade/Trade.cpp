/*
 * Carries out a trade: a wished prop is given up for three throws that add to the progress of the
 * stage. Deal rolls all throws first, then pays the parts each one completes, stores the progress
 * and ends the stage if its total is reached. Progress and Stage are the lasting state; the
 * TradeDeal collects what happened and goes to the board's witnesses at the end.
 */
#include "game/events/merge/trade/Trade.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/Rows.h"
#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropBag.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/EventComponent.h"

#include <numeric>

namespace {

// Counts how many parts, taken in order, fit wholly into the value. Parts of 20, 20 and 30 with a
// value of 50 leave 30, 10 and -20, so the answer is 2.
int PartsWithin(const DRMerchantInventory& inventory, int value)
{
    int parts = 0;
    for (int part : inventory.UnitValueArray)
        if ((value -= part) >= 0)
            ++parts;
    return parts;
}

Ref<Prop> Bring(int propId, Chessboard& board)
{
    if (Square* square = board.GetEmptySquare())
        return board.GenerateProp(propId, *square, {.How = PropMovementState::Hide});
    // On a full board the prop goes into the storage and the caller gets null, so lists of brought
    // props may hold nulls.
    MergeModel::Instance().StoreProp(propId);
    return nullptr;
}

// What he wanted is of no use any more.
void TakeTheRest(Chessboard& board)
{
    for (int propId : board.Activity().Tables().Get<DRPropMerge>().Find(DRPropMerge::MainLine)->MergeRoute)
        for (Prop* prop : board.GetProps(propId))
            board.ReleaseProp(*prop);
    GameManager::PlayerData().UseItem(TotalItemData::MergeEnergyBox, MergeManager::BoxesToLeave(), false);
    GameManager::Event().Fire(nullptr, RefreshMergeEnergyBoxEventArgs::Create());
}

} // namespace

Trade::Trade(const MergeActivityBase& activity) : activity(activity)
{
    // A theme without a row trades by the defaults of DRTradePartner.
    if (const auto* row = FindRow(MergeTables::Common<DRTradePartner>().Rows, &DRTradePartner::Theme, activity.Theme()))
        partner = *row;
}

const DRMerchantInventory* Trade::Inventory() const
{
    return activity.Tables().Get<DRMerchantInventory>().Find(CurStage());
}

int Trade::Total() const
{
    const DRMerchantInventory* inventory = Inventory();
    return inventory ? std::accumulate(inventory->UnitValueArray.begin(), inventory->UnitValueArray.end(), 0) : 0;
}

float Trade::PartDone() const
{
    return IsOver() ? 1 : static_cast<float>(Progress.Get()) / static_cast<float>(Total());
}

int Trade::GiftToCome() const
{
    // Gift ids rise by one with each stage: a first gift of 500 gives 502 at stage 3.
    return IsOver() ? 0 : partner.FirstGift + CurStage() - 1;
}

void Trade::Deal(Prop& wished, Chessboard& board) const
{
    if (IsOver())
        return;
    // The square is noted here, before the prop is released.
    TradeDeal deal{.Stage = CurStage(), .Before = Progress.Get(), .Total = Total(), .From = wished.GetSquare()};
    deal.Hits = Roll(deal, board.Chance());
    board.ReleaseProp(wished);
    int value = deal.Before;
    for (TradeDeal::Hit& hit : deal.Hits) {
        // Must come before EndStage, as PayParts looks up the rewards of the current stage.
        hit.Brought = PayParts(value, value + hit.Value, board);
        value += hit.Value;
    }
    Progress.Set(value);
    // What goes beyond the total is lost, for the next stage starts at 0.
    if (value >= deal.Total)
        EndStage(deal, board);
    board.Tell(&ChessboardWitness::OnTraded, deal);
}

std::vector<TradeDeal::Hit> Trade::Roll(const TradeDeal& deal, Random& random) const
{
    constexpr int Throws = 3;
    constexpr float NearlyAll = 0.98f;
    const DRMerchantInventory& inventory = *Inventory();
    std::vector<TradeDeal::Hit> hits;
    int value = deal.Before;
    bool wasCritical = false; // once is enough
    for (int i = 0; i < Throws; ++i) {
        TradeDeal::Hit hit{.Value = random.Range(inventory.ReduceRange.front(), inventory.ReduceRange.back())};
        // The chance is in percent. After one critical throw no more dice are cast for it, so at
        // most one throw of a deal is doubled.
        hit.IsCritical = !wasCritical && random.Range(0.0f, 100.0f) < inventory.CriticalHitProbability;
        wasCritical = wasCritical || hit.IsCritical;
        hit.Value *= hit.IsCritical ? 2 : 1;
        const auto reached = static_cast<float>(value + hit.Value);
        // Only the last throw is rounded up. With a total of 200, a throw of 7 from 190 reaches
        // 197, which is over 196, and becomes 10. A throw that goes past the total keeps its
        // value.
        if (partner.RoundsUp && i == Throws - 1 && reached >= NearlyAll * static_cast<float>(deal.Total))
            hit.Value = std::max(hit.Value, deal.Total - value);
        value += hit.Value;
        hits.push_back(std::move(hit));
    }
    return hits;
}

std::vector<Ref<Prop>> Trade::PayParts(int before, int after, Chessboard& board) const
{
    std::vector<Ref<Prop>> brought;
    const DRMerchantInventory& inventory = *Inventory();
    const DRMerchantReward* reward = activity.Tables().Get<DRMerchantReward>().Find(CurStage());
    const PropBag bag = reward ? PropBag::Of(reward->UnitRewardIds, reward->UnitRewardNums) : PropBag();
    const int all = static_cast<int>(inventory.UnitValueArray.size());
    // Otherwise the gift alone stands for the last part.
    const int paid = partner.PaysLastPart ? all : all - 1;
    // Pays just the parts crossed by this throw, each with the whole bag. With parts of 20, 20 and
    // 30, going from 30 to 50 pays the second; going from 50 to 70 pays the third only if
    // PaysLastPart is set.
    for (int part = PartsWithin(inventory, before); part < std::min(PartsWithin(inventory, after), paid); ++part)
        for (int propId : bag.PropIds)
            brought.push_back(Bring(propId, board));
    return brought;
}

void Trade::EndStage(TradeDeal& deal, Chessboard& board) const
{
    // Read before the stage is raised, since it depends on the current stage and is 0 once the
    // trade is over.
    deal.GiftId = GiftToCome();
    Stage.Set(deal.Stage + 1);
    Progress.Set(0);
    // Asked after the stage has been raised, so it tells whether that was the last. Clearing the
    // board comes before the gift, which may then find a free square.
    if (IsOver())
        TakeTheRest(board);
    deal.Gift = Bring(deal.GiftId, board);
    Analytics::Record("Merge_Stage_Task_Complete", {{"stage", deal.Stage - 1}});
    Analytics::Record("Merge_Task_Unlock", {{"stage", deal.Stage - 1}});
}
