#pragma once

#include "engine/text/Text.h"

// Explains one thing of the level: its name, what it does, and from which level on there is one.
class ElementDescribeArea : public Component {
public:
    void SetLockState(bool isLock);
    void SetLevelText(int num);
    void SetTextPosition(); // by how many lines the description takes

private:
    Ref<Text> describeText;
    Ref<Text> titleText;
    Ref<Text> lockText;
    Ref<SceneObject> textObject;

    FIELDS(ElementDescribeArea, Component, describeText, titleText, lockText, textObject)
};
