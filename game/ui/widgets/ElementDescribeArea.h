#pragma once

#include "engine/text/Text.h"

#include <vector>

// Explains one thing of the level: its name, what it does, and from which level on there is one.
class ElementDescribeArea : public Component {
public:
    // Tells the player from which level on there is each of them.
    static Routine Describe(std::vector<Ref<ElementDescribeArea>> areas, std::vector<int> levels);

    void SetLockState(bool isLock);
    void SetLevelText(int num);
    void SetTextPosition(); // by how many lines the description takes

private:
    Ref<Text> describeText;
    Ref<Text> titleText;
    OptionalRef<Text> lockText; // without one it is there from the start
    Ref<SceneObject> textObject;

    FIELDS(ElementDescribeArea, Component, describeText, titleText, lockText, textObject)
};
