#pragma once

#include "game/meta/looks/SceneCell.h"

// The photo of a place that the player restores: who has finished its chapter may play in front of it. Until then it is
// grey.
class BGStoryCell : public SceneCell {
public:
    void Init(int chapter);

protected:
    bool IsUnlocked() const override;
    bool IsCanToggle() override;
    void ShowState() override;

private:
    int storyId = 0; // the chapter

    FIELDS(BGStoryCell, SceneCell)
};
