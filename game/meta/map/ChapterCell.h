#pragma once

#include "game/ui/widgets/LoopScrollView.h"
#include "game/ui/widgets/UICommonController.h"

// The levels of a chapter on their path: those that are won, the next one, and those to come. The list is told whose
// chapter stands in the middle of its window.
class ChapterCell : public LoopCell {
public:
    void Initialize() override;
    void UpdateContent(int item) override;
    void UpdatePosition(float position) override;

private:
    static void ShowLevel(UICommonController& controller, int level);

    std::vector<Ref<UICommonController>> AllLevelControllers;

    FIELDS(ChapterCell, LoopCell, AllLevelControllers)
};
