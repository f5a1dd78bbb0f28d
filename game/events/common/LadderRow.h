#pragma once

#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/events/common/RewardTask.h"
#include "game/ui/widgets/DelayButton.h"

// One stage in the list of a ladder: its number, what it brings, and whether it is done. Its layout has the looks
// "done", "now" and "later", and "first", "middle" and "last" for what joins it to its neighbours. An event's row
// derives from it to have its name.
class LadderRow : public Component {
public:
    enum class Place { First, Middle, Last };
    void Show(const RewardTask& stage, int index, int current, Place place);
    bool HoldsBack() const { return lockImage->IsActive(); } // others come first
    void Refuse();
    DelayButton& Button() const { return *button; }

private:
    Ref<DelayButton> button;
    Ref<Text> indexText;
    Ref<Image> rewardImage;
    Ref<Text> rewardText;
    Ref<SceneObject> lockImage;

    FIELDS(LadderRow, Component, button, indexText, rewardImage, rewardText, lockImage)
};
