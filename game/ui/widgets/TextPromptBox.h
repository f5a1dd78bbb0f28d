#pragma once

#include "engine/text/Text.h"
#include "game/ui/widgets/PromptBox.h"

// A prompt box with a text, as large as the text needs.
class TextPromptBox : public PromptBox {
public:
    void SetText(const std::string& content); // a term
    void Refresh() override;

private:
    Ref<Text> promptText;
    float textMaxWidth = 600;
    float textMaxHeight = 1000;

    FIELDS(TextPromptBox, PromptBox, promptText, textMaxWidth, textMaxHeight)
};
