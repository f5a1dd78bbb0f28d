#pragma once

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
