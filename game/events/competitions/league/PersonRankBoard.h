#pragma once

#include "game/events/competitions/league/PersonRankPanel.h"
#include "game/ui/widgets/ItemPromptBox.h"
#include "game/ui/widgets/ScrollArea.h"
#include "game/ui/widgets/TextPromptBox.h"

// The list of a group, on whatever screen it is. Rows slide in, the player's own climbs past those it has overtaken,
// and where the layout has a second copy of it, that stays at the edge while the row itself is out of sight. A tap on a
// prize tells what is in it.
class PersonRankBoard : public Component {
public:
    // The player's row stands at that place for now. The list opens there, or at its top.
    void Show(std::vector<PersonRankData> newRows, int place, bool opensThere);
    void Hide();
    void AddMedal();                 // to the player's row
    PersonRankPanel* OwnRow() const; // null while it is out of sight

    Routine SlideIn();
    Routine Climb(int place); // from where it stands

protected:
    void EachFrame() override;

private:
    void ShowRow(PersonRankPanel& row, const PersonRankData& data, int place);
    const ScrollColumn& OwnColumn() const;
    void PinOwnRow();
    std::vector<Ref<PersonRankPanel>> RowsInSight() const;

    float pinnedAtBottom = 128, pinnedAtTop = -118; // the second copy, from the edge
    Ref<ScrollArea> scrollArea;
    Ref<ItemPromptBox> promptBox;
    Ref<TextPromptBox> textPromptBox;
    OptionalRef<PersonRankPanel> myRankPanel;
    std::vector<PersonRankData> rows;
    size_t own = 0;

    FIELDS(PersonRankBoard, Component, pinnedAtBottom, pinnedAtTop, scrollArea, promptBox, textPromptBox, myRankPanel)
};
