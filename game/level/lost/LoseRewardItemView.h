#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct LoseReward;

// One thing that a loss takes back: its picture, and how much there is of it.
class LoseRewardItemView : public Component {
public:
    void Bind(const LoseReward& reward);

private:
    Ref<::Image> Image;
    Ref<Text> NumText;

    FIELDS(LoseRewardItemView, Component, Image, NumText)
};
