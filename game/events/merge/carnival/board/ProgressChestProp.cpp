#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/kinds/GeneratorProp.h"
#include "game/events/merge/carnival/board/CarnivalStage.h"
#include "game/events/merge/data/MergeTables.h"

// A chest for good service: five things from the stalls of the day, one with each tap. It is worth nothing by itself.
class ProgressChestProp : public GeneratorProp {
public:
    void AddWorth(PropWorth&) const override {}

protected:
    PropBag InitializeCanGenerateProps() const override;
    bool NeedsRoom() const override { return true; }
    void OnCanGeneratePropsEmpty() override;
};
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
