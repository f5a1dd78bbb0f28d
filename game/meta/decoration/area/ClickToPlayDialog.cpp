/*
 * Lets a person in an area cheer and speak through the map panel, which shows the bubble. Init
 * must come first, as it hands over the panel and makes the person react to taps.
 */
#include "game/meta/decoration/area/ClickToPlayDialog.h"

#include "game/meta/decoration/area/MapDecorationBGPanel.h"

COMPONENT(ClickToPlayDialog)

void ClickToPlayDialog::Init(MapDecorationBGPanel& inputParentPanel)
{
    parentPanel = inputParentPanel;
    clickArea->OnInit([this] {
        Cheer();
        OnButtonClicked(false);
    });
}

// Neighbours do not breathe in step.
void ClickToPlayDialog::WhenStarted()
{
    // The person with index 2 starts 2.6 seconds into the motion.
    if (figure)
        figure->Advance(1.3f * static_cast<float>(characterIndex));
}

void ClickToPlayDialog::Cheer()
{
    if (figure)
        figure->PlayThenLoop("active", "idle");
}

void ClickToPlayDialog::OnButtonClicked(bool skipClickSound)
{
    if (parentPanel)
        parentPanel->PlayDialogBubble(characterIndex, Place(), skipClickSound);
}

void ClickToPlayDialog::Greet(const std::string& term)
{
    Cheer();
    PlayDialogue(characterIndex, term);
}

void ClickToPlayDialog::PlayDialogue(int inputCharacterIndex, const std::string& term)
{
    // The call can go to everybody: those with another index ignore it, and so does everyone when
    // there are no words.
    if (parentPanel && inputCharacterIndex == characterIndex && !term.empty())
        parentPanel->PlayDialogBubble(term, Place(), true);
}
