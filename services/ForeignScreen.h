#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Layout.h"

// Something of the outside world that has the whole screen for a while, such as an ad or a question of the system. As
// on a phone, the game loses the focus meanwhile, and its frames, its time and its sounds stand still.
class ForeignScreen : public Component {
public:
    static bool IsShown() { return shown > 0; }

protected:
    template <class Screen> static Screen& Open(const char* layout)
    {
        LeaveGame();
        return Instantiate<Screen>(layout, &MakeRoom(layout));
    }
    void Close(const Action& then); // the game goes on, and hears of what follows

    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    static void LeaveGame();
    static SceneObject& MakeRoom(const char* name);
    void OnPaused(bool isPaused);

    static inline int shown = 0;
    float speedOfGame = 1;

    FIELDS(ForeignScreen, Component)
};
