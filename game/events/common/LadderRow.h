#pragma once

#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/events/common/RewardTask.h"
#include "game/ui/widgets/DelayButton.h"

// One stage in the list of a ladder: its number, what it brings, and whether it is done. Its layout has the looks
// "done", "now" and "later", and "first", "middle" and "last" for what joins it to its neighbours. An event's row
// derives from it to have its name, or to show more than one thing.
class LadderRow : public Component {
public:
    enum class Place { First, Middle, Last };
    virtual void Show(const RewardTask& stage, int index, int current, Place place);
    virtual size_t Room() const { return 1; }                // what brings more than so many things brings a chest
    bool HoldsBack() const { return lockImage->IsActive(); } // others come first
    void Refuse();
    DelayButton& Button() const { return *button; }

protected:
    static void ShowReward(Image& image, Text& text, const ItemData& reward);

    Ref<Image> rewardImage;
    Ref<Text> rewardText;

private:
    Ref<DelayButton> button;
    Ref<Text> indexText;
    Ref<SceneObject> lockImage;

    FIELDS(LadderRow, Component, button, indexText, rewardImage, rewardText, lockImage)
};
