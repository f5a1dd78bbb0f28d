#include "game/ui/UIForm.h"

// Fills the whole screen between two parts of the game.
class GameLoadingPanel : public UIForm {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }

    FIELDS(GameLoadingPanel, UIForm)
};
FORM(GameLoadingPanel)
