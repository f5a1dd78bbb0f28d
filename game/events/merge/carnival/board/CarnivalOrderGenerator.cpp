/*
 * Puts an order together from two sources: first the wares of the best rank that the player owns
 * and no guest has claimed, then rolls by the day's odds until the wished number is reached. The
 * order may come out shorter, or empty, when the stalls offer no further line.
 */
#include "game/events/merge/carnival/board/CarnivalOrderGenerator.h"

#include <algorithm>

namespace {

constexpr int BestRank = 6;

}

CarnivalOrderData CarnivalOrderGenerator::GenerateNewOrderData(const std::set<int>& taken,
                                                               const std::vector<int>& owned) const
{
    constexpr size_t Most = 2;
    std::vector<int> wanted;
    for (int propId : owned)
        if (CarnivalStage::IsWare(propId) && CarnivalStage::RankOf(propId) == BestRank && !taken.contains(propId) &&
            std::ranges::find(wanted, propId) == wanted.end() && wanted.size() < Most)
            wanted.push_back(propId);
    const DRMergeTaskOrder* odds = stage.Orders();
    // Without odds there is one wish. The owned wares above may already exceed the roll, and then
    // they stay.
    const size_t count = odds ? std::min(static_cast<size_t>(RollIndex(odds->CountWeights)), Most) : 1;
    while (wanted.size() < count) {
        const int next = RollValidPropId(taken, wanted.empty() ? 0 : wanted.front());
        if (next == 0)
            break;
        wanted.push_back(next);
    }
    return CarnivalOrderData::For(std::move(wanted));
}

int CarnivalOrderGenerator::RollValidPropId(const std::set<int>& taken, int otherPropId) const
{
    constexpr int Attempts = 50;
    std::vector<int> lines = stage.Supplies();
    // Zero belongs to no stall's line, so nothing is struck out for the first wish.
    std::erase(lines, CarnivalStage::LineOf(otherPropId));
    const DRMergeTaskOrder* odds = stage.Orders();
    if (lines.empty())
        return 0;
    for (int i = 0; odds && i < Attempts; ++i) {
        const int line = random.Choose(lines);
        if (const int propId = CarnivalStage::PropOf(line, RollIndex(odds->GenerateWeights)); !taken.contains(propId))
            return propId;
    }
    int rank = 3; // or the next that nobody wants
    while (rank < BestRank && taken.contains(CarnivalStage::PropOf(lines.front(), rank)))
        ++rank;
    return CarnivalStage::PropOf(lines.front(), rank);
}

int CarnivalOrderGenerator::RollIndex(const std::vector<float>& weights) const
{
    // Weights of 0.5, 0.3 and 0.2 with a roll of 0.7 leave 0.2, then -0.1, which gives 2. A roll
    // that the weights do not cover falls to 1.
    float chance = random.Unit();
    for (size_t i = 0; i < weights.size(); ++i)
        if ((chance -= weights[i]) <= 0)
            return static_cast<int>(i) + 1;
    return 1;
}
