#pragma once

#include "engine/render/Image.h"

class MergeActivityBase;

// How a thing that was ordered is made: its whole line, with a frame around it. The box stays below the guests; only
// its tip moves.
class OrderPropPromptBox : public Component {
public:
    void Show(const MergeActivityBase& activity, int propId, Vec3 position);
    void Hide();

private:
    Ref<SceneObject> body;
    Ref<SceneObject> tip;
    std::vector<Ref<Image>> curBg; // a frame for each of the line
    std::vector<Ref<Image>> props;

    FIELDS(OrderPropPromptBox, Component, body, tip, curBg, props)
};
