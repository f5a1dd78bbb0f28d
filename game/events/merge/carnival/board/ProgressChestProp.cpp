#include "game/events/merge/carnival/board/ProgressChestProp.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/carnival/board/CarnivalStage.h"
#include "game/events/merge/data/MergeTables.h"

PROP_KIND(ProgressChestProp)

PropBag ProgressChestProp::InitializeCanGenerateProps() const
{
    constexpr int Count = 5;
    constexpr float FirstRank = 0.6f, SecondRank = 0.9f;
    if (!GetSquare()) // only its worth is asked
        return {};
    Random& random = Board().Chance();
    const std::vector<int> lines = CarnivalStage::Current(Tables()).Supplies();
    PropBag bag;
    for (int i = 0; i < Count && !lines.empty(); ++i) {
        const int line = random.Choose(lines);
        const float chance = random.Unit();
        bag.PropIds.push_back(CarnivalStage::PropOf(line, chance < FirstRank ? 1 : chance < SecondRank ? 2 : 3));
    }
    return bag;
}

void ProgressChestProp::OnCanGeneratePropsEmpty()
{
    Board().ReleaseProp(*this, PropExit::Emptied);
}
