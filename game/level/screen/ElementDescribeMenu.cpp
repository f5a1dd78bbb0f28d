#include "game/data/tables/DTLevelColorUnlock.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ElementDescribeArea.h"

// Who is who on the tiles: the special ones, and the kinds that join on the way, each with its level.
class ElementDescribeMenu : public PopupMenuForm {
public:
    void OnShow() override;

private:
    std::vector<Ref<ElementDescribeArea>> describeObjects;

    FIELDS(ElementDescribeMenu, PopupMenuForm, describeObjects)
};
FORM(ElementDescribeMenu)

void ElementDescribeMenu::OnShow()
{
    std::vector<int> levels;
    for (const TileColorUnlockData& kind : DTLevelColorUnlock::Get().TileColorUnlockData)
        levels.push_back(kind.UnlockLevel);
    Start(ElementDescribeArea::Describe(describeObjects, std::move(levels)));
}
