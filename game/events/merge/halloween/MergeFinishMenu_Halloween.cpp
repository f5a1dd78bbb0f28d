#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/popups/MergeFinishMenu.h"
#include "game/ui/GameUIComponent.h"

// All three are dressed, and the event is over.
class MergeFinishMenu_Halloween : public MergeFinishMenu {
public:
    void OnClose() override { GameManager::UI().HideUIForm(this, MergeEnding::Settle); }

    FIELDS(MergeFinishMenu_Halloween, MergeFinishMenu)
};

FORM(MergeFinishMenu_Halloween)
