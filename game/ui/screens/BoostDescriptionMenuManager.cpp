#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ElementDescribeArea.h"

// Explains the boosters, and from which level on the player has them.
class BoostDescriptionMenuManager : public PopupMenuForm {
public:
    void OnShow() override { Start(ElementDescribeArea::Describe(describeObjects, levels)); }

private:
    std::vector<Ref<ElementDescribeArea>> describeObjects;
    std::vector<int> levels{7, 7, 11};

    FIELDS(BoostDescriptionMenuManager, PopupMenuForm, describeObjects)
};
FORM(BoostDescriptionMenuManager)
