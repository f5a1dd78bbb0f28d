#pragma once

#include "engine/scene/Component.h"

// Makes its object as large as the text on it: a label in a row beside its icon, a tooltip that grows with its words.
class TextFit : public Component {
public:
    void Fit();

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
