#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"

#include <vector>

// Progress in steps, up to as many as stand in the layout. Whatever is used of them stands at the right end.
class DecorationOperationSlider : public Component {
public:
    void SetSliderValue(int finishNum, int totalNum);
    SceneObject& GetShinningFlyDestinationPosition() const; // the next step

private:
    std::vector<Ref<SceneObject>> backGroundGOs;   // from left to right
    std::vector<Ref<SceneObject>> foreGroundMarks; // from right to left
    std::vector<Ref<Text>> numText;                // from left to right
    Ref<SceneObject> fillAreaRectTrans;
    Ref<SceneObject> FillAreaStartPositionRefFor11; // where the fill would begin if all steps were used
    int nodeWidth = 69;

    FIELDS(DecorationOperationSlider, Component, backGroundGOs, foreGroundMarks, numText, fillAreaRectTrans,
           FillAreaStartPositionRefFor11, nodeWidth)
};
COMPONENT(DecorationOperationSlider)

void DecorationOperationSlider::SetSliderValue(int finishNum, int totalNum)
{
    constexpr float HalfStep = 54, LastStep = 216;
    const int steps = static_cast<int>(backGroundGOs.size());
    for (int i = 0; i < steps; ++i)
        backGroundGOs[static_cast<size_t>(i)]->SetActive(i == 0 || i == steps - 1 || i < totalNum - 1);

    for (int i = 0; i < static_cast<int>(foreGroundMarks.size()); ++i)
        foreGroundMarks[static_cast<size_t>(i)]->SetActive(i >= totalNum - finishNum && i < totalNum);

    const int unused = static_cast<int>(numText.size()) - totalNum;
    for (int i = 0; i < static_cast<int>(numText.size()); ++i) {
        Text& label = *numText[static_cast<size_t>(i)];
        label.SetText(std::to_string(i - unused + 1));
        label.SetActive(i >= unused + finishNum);
    }

    const auto width = static_cast<float>(nodeWidth);
    Vec3 start = FillAreaStartPositionRefFor11->LocalPosition();
    start.x += static_cast<float>(steps - totalNum) * width;
    fillAreaRectTrans->SetLocalPosition(start);
    fillAreaRectTrans->SetSize(
        {width * static_cast<float>(finishNum - 1) + (finishNum == totalNum ? LastStep : HalfStep),
         fillAreaRectTrans->Size().y});
}

SceneObject& DecorationOperationSlider::GetShinningFlyDestinationPosition() const
{
    for (const Ref<Text>& label : numText)
        if (label->IsActive())
            return label->ThisObject();
    return ThisObject();
}
