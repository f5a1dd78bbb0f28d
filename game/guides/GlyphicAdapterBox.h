#pragma once

#include "engine/scene/Component.h"
#include "engine/text/Text.h"

#include <string>

// A box that is as large as its text, within limits: what guides say is short in one language and long in another.
class GlyphicAdapterBox : public Component {
public:
    void SetText(const std::string& term); // laid out with the next frame
    void Refresh();                        // now
    void SetBottomPadding(float padding) { boxBottomPadding = padding; }
    Vec2 BoxSize() const;

protected:
    void LateInFrame() override;

private:
    Ref<SceneObject> box;
    Ref<SceneObject> textTransform;
    Ref<Text> text;
    float textMaxWidth = 600;
    float textMaxHeight = 1000;
    float boxMinWidth = 600;
    float boxMinHeight = 190;
    float boxMaxWidth = 600;
    float boxMaxHeight = 1000;
    float boxLeftPadding = 10;
    float boxRightPadding = 10;
    float boxTopPadding = 50;
    float boxBottomPadding = 50;
    bool deferredRefresh = false;

    FIELDS(GlyphicAdapterBox, Component, box, textTransform, text, textMaxWidth, textMaxHeight, boxMinWidth,
           boxMinHeight, boxMaxWidth, boxMaxHeight, boxLeftPadding, boxRightPadding, boxTopPadding, boxBottomPadding)
};
