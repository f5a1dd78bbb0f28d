#pragma once

#include "game/events/common/LadderBar.h"
#include "game/events/common/LadderRow.h"
#include "game/ui/widgets/ItemPromptBox.h"
#include "game/ui/widgets/ScrollArea.h"
#include "game/ui/widgets/TextPromptBox.h"

// The screen of an event with a ladder, whatever form it is: all stages, the last one on top, and above them a bar with
// the current one, if the layout has it. A tap on a chest tells what is in it.
class LadderPage : public Component {
public:
    void Show(const Ladder& ladder, int current, int total);

protected:
    void EachFrame() override;

private:
    void Explain(LadderRow& row, const std::vector<ItemData>& rewards);
    void Tell(const std::vector<ItemData>& rewards, const Placed& where);

    OptionalRef<LadderBar> bar;
    OptionalRef<DelayButton> rewardButton; // on the bar
    Ref<ScrollArea> scrollArea;
    Ref<ItemPromptBox> itemPromptBox;
    Ref<TextPromptBox> textPromptBox; // "not yet"

    FIELDS(LadderPage, Component, bar, rewardButton, scrollArea, itemPromptBox, textPromptBox)
};
