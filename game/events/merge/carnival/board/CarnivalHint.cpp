/*
 * Picks one next step by trying the kinds of move in a fixed order: a merge, the full chest, a tap
 * on something that pays, a purchase, and last the bag. The helpers read the fair's orders and
 * props and move nothing, though choosing a stall uses up a roll of the board's random numbers.
 * Missing wishes steer merges and purchases, while fulfilled ones hold back the props that they
 * count on.
 */
#include "game/events/merge/carnival/board/CarnivalHint.h"

#include "game/events/merge/data/MergeModel.h"

#include <algorithm>
#include <limits>

namespace {

using Pair = std::pair<Prop*, Prop*>;

// What is still missing.
std::vector<int> NeededIds(const CarnivalChessboard& board)
{
    std::vector<int> needed;
    for (const CarnivalOrderData& order : board.Orders())
        for (size_t i = 0; i < order.RequiredPropIds.size(); ++i)
            if (!order.Fulfilled[i])
                needed.push_back(order.RequiredPropIds[i]);
    return needed;
}

// True if some order already counts a prop of this id as there, so that merging the last one would
// undo that wish.
bool IsReserved(const CarnivalChessboard& board, int propId)
{
    return std::ranges::any_of(board.Orders(), [propId](const CarnivalOrderData& order) {
        for (size_t i = 0; i < order.RequiredPropIds.size(); ++i)
            if (order.RequiredPropIds[i] == propId && order.Fulfilled[i])
                return true;
        return false;
    });
}

// Two of a kind of which a guest does not need the last one.
Pair GetSafeMergePair(const CarnivalChessboard& board, int propId)
{
    const std::vector<Prop*> alike = board.GetProps(propId, false);
    const auto deliverable =
        std::ranges::count_if(alike, [](const Prop* prop) { return CarnivalChessboard::IsDeliverable(*prop); });
    const bool isReserved = IsReserved(board, propId);
    if (isReserved && deliverable < 2)
        return {};
    for (size_t i = 0; i < alike.size(); ++i)
        for (size_t k = i + 1; k < alike.size(); ++k) {
            Prop &first = *alike[i], &second = *alike[k];
            const bool areBothFree =
                CarnivalChessboard::IsDeliverable(first) && CarnivalChessboard::IsDeliverable(second);
            // A prop that cannot move has to be the target, so the check is turned round when the
            // first is the fixed one; two fixed ones do not pair. The result keeps the order of
            // the list, not the direction of the merge.
            const bool isPossible = first.IsImmovable() ? !second.IsImmovable() && board.CanMerge(second, first)
                                                        : board.CanMerge(first, second);
            // With two deliverable props of a reserved id, one may still merge with an
            // undeliverable one, since the other stays for the guest; with three, two may merge.
            if (isPossible && !(isReserved && deliverable == 2 && areBothFree))
                return {&first, &second};
        }
    return {};
}

// The closest to something that is needed; else the best that nobody needs.
Pair GetPreferredMergePair(const CarnivalChessboard& board)
{
    const std::vector<int> needed = NeededIds(board);
    Pair best, fallback;
    int bestGap = std::numeric_limits<int>::max(), bestRank = 0;
    std::set<int> known;
    for (const Prop* prop : board.GetProps()) {
        const int propId = prop->PropId(), rank = prop->Rank();
        if (!known.insert(propId).second)
            continue;
        const Pair pair = GetSafeMergePair(board, propId);
        if (!pair.first)
            continue;
        bool isOnTheWay = false;
        for (int wanted : needed)
            if (CarnivalStage::LineOf(wanted) == CarnivalStage::LineOf(propId)) {
                isOnTheWay = true;
                // A wish for 30104 gives a pair of rank 3 a gap of 1 and a pair of rank 1 a gap of
                // 3, so rank 3 wins. A gap of zero or less is skipped, as merging would lead past
                // the wish.
                if (const int gap = CarnivalStage::RankOf(wanted) - rank; 0 < gap && gap < bestGap) {
                    best = pair;
                    bestGap = gap;
                }
            }
        // A line with a missing wish gives no fallback, even from ranks at or above that wish.
        if (!isOnTheWay && rank > bestRank) {
            fallback = pair;
            bestRank = rank;
        }
    }
    return best.first ? best : fallback;
}

// Something that pays. As long as there is room, only the best of a line is worth taking.
Prop* GetPreferredSpecialProp(const CarnivalChessboard& board, bool hasRoom)
{
    constexpr int Coins = 5, Stars = 6;
    const auto value = [](const Prop& prop) { return std::pair(prop.IsMaxRank(), prop.Rank()); };
    Prop* best = nullptr;
    for (Prop* prop : board.GetProps()) {
        const int line = CarnivalStage::LineOf(prop->PropId());
        const bool isDust = prop->Rank() == 1 && (line == Coins || line == Stars);
        const bool lacksRoom = prop->IsMaxRank() && !prop->WaitsForTap(); // a lucky box on a full board
        if (!CarnivalStage::IsWare(prop->PropId()) && prop->IsAvailable() && !isDust && !lacksRoom &&
            (!best || value(*prop) > value(*best)))
            best = prop;
    }
    return best && hasRoom && !best->IsMaxRank() ? nullptr : best;
}

int NeededLine(CarnivalChessboard& board)
{
    std::vector<int> lines = board.Stage().Supplies();
    const std::vector<int> needed = NeededIds(board);
    std::erase_if(
        lines, [&needed](int line) { return std::ranges::find(needed, line, &CarnivalStage::LineOf) == needed.end(); });
    return lines.empty() ? 0 : board.Chance().Choose(lines);
}

} // namespace

CarnivalHint CarnivalHint::For(CarnivalChessboard& board)
{
    if (const auto [first, second] = GetPreferredMergePair(board); first)
        return {.What = Kind::Merge, .First = first, .Second = second};
    const bool hasRoom = board.GetEmptySquare();
    if (hasRoom && CarnivalChessboard::CumulativeTimes() >= CarnivalChessboard::TimesForChest)
        return {.What = Kind::ClaimChest};
    if (Prop* special = GetPreferredSpecialProp(board, hasRoom))
        return {.What = Kind::Tap, .First = special};
    // Buying and taking out of the bag are only hinted at with an empty square, so a full board
    // ends the search here.
    if (!hasRoom)
        return {};
    if (const int line = MergeModel::EnergyBoxes() > 0 ? NeededLine(board) : 0)
        return {.What = Kind::Buy, .Line = line};
    return {.What = MergeModel::Instance().StoredProps().empty() ? Kind::Nothing : Kind::Withdraw};
}
