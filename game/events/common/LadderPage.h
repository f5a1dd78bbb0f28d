#pragma once

#include "game/events/common/LadderBar.h"
#include "game/events/common/LadderRow.h"
#include "game/ui/widgets/ItemPromptBox.h"
#include "game/ui/widgets/ScrollArea.h"
#include "game/ui/widgets/TextPromptBox.h"

// The screen of an event with a ladder, whatever form it is: all stages, the last one on top, and above them a bar with
// the current one, if the layout has it. A tap on a chest tells what is in it, and one on another stage why it brings
// nothing now, where the layout has words for that.
class LadderPage : public Component {
public:
    void Show(const Ladder& ladder, int current, int total);

protected:
    void EachFrame() override;

private:
    static void Say(const OptionalRef<TextPromptBox>& box, const Placed& where);
    void Explain(LadderRow& row, const std::vector<ItemData>& rewards);
    void Tell(const std::vector<ItemData>& rewards, const Placed& where);

    OptionalRef<LadderBar> bar;
    OptionalRef<DelayButton> rewardButton; // on the bar
    Ref<ScrollArea> scrollArea;
    Ref<ItemPromptBox> itemPromptBox;
    OptionalRef<TextPromptBox> textPromptBox; // "not yet"
    OptionalRef<TextPromptBox> takenPromptBox;

    FIELDS(LadderPage, Component, bar, rewardButton, scrollArea, itemPromptBox, textPromptBox, takenPromptBox)
};
