#include "game/level/screen/ElementDescribeMenu.h"

#include "game/data/tables/DTLevelColorUnlock.h"

FORM(ElementDescribeMenu)

void ElementDescribeMenu::OnShow()
{
    std::vector<int> levels;
    for (const TileColorUnlockData& kind : DTLevelColorUnlock::Get().TileColorUnlockData)
        levels.push_back(kind.UnlockLevel);
    Start(ElementDescribeArea::Describe(describeObjects, std::move(levels)));
}
