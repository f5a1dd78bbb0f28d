#include "game/ui/widgets/TextPromptBox.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/language/LocalizedText.h"

COMPONENT(TextPromptBox)

void TextPromptBox::SetText(const std::string& content)
{
    promptText->Get<LocalizedText>()->SetTerm(content);
}

void TextPromptBox::Refresh()
{
    // A hair more, or rounding would make the text wrap in the room it asked for.
    const float width = std::min(std::ceil(promptText->PreferredSize().x) + 1, textMaxWidth);
    const float height = std::min(std::ceil(promptText->PreferredSize(width).y), textMaxHeight);
    promptText->SetSize({width, height});
    ResizeBox({std::max(std::min(width + boxHorizontalPadding, boxMaxWidth), boxMinWidth),
               std::max(std::min(height + boxVerticalPadding, boxMaxHeight), boxMinHeight)});
    PromptBox::Refresh();
}
