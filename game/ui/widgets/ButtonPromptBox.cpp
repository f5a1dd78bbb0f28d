#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/PromptBox.h"

// A prompt box that offers something to do.
class ButtonPromptBox : public PromptBox {
public:
    void Init(Action action) { kickButton->OnClick(std::move(action)); }

private:
    Ref<DelayButton> kickButton;

    FIELDS(ButtonPromptBox, PromptBox, kickButton)
};
COMPONENT(ButtonPromptBox)
