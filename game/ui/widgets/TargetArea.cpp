#include "engine/render/Image.h"
#include "engine/text/Text.h"

// A goal: what is to be collected, how much of it, and how much there is.
class TargetArea : public Component {
public:
    void OnInit() {}
    void OnReset() {}

    Ref<Image> targetImage;
    Ref<Text> goalText;
    Ref<Text> targetText;

    FIELDS(TargetArea, Component, targetImage, goalText, targetText)
};
COMPONENT(TargetArea)
