#pragma once

#include "engine/scene/Component.h"

// Makes its object as large as the text on it: a label in a row beside its icon, a tooltip that grows with its words.
// In a row or column that has no room for it, the text gets what is left and becomes smaller.
class TextFit : public Component {
public:
    void Fit();
    Vec2 WantedSize() const; // none for an empty text, which then takes no place in a row

protected:
    void LateInFrame() override;

private:
    float maxWidth = 0; // from there on the text wraps; 0: never
    bool keepsWidth = false;
    bool keepsHeight = false;
    std::string fitted;
    float fittedSize = 0;

    FIELDS(TextFit, Component, maxWidth, keepsWidth, keepsHeight)
};
