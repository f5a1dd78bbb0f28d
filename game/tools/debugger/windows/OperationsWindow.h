#pragma once

#include "game/framework/Cheats.h"
#include "game/tools/debugger/windows/ScrollableDebuggerWindowBase.h"

#include <map>

// The cheats, a tab for each field of the game.
class OperationsWindow : public ScrollableDebuggerWindowBase {
private:
    // The number that stands beside the arrows of a cheat.
    struct Picked {
        int number = 0; // 0: the usual one
        std::string text;

        void Set(int newNumber);
        void SetWithin(int newNumber, const CheatNumber& bounds);
    };

    void OnDrawScrollableWindow() override;
    void DrawTabColumn();
    void DrawCheat(const Cheat& cheat);
    void DrawPicker(const CheatNumber& bounds, Picked& picked);

    OperationsTab selectedTab = OperationsTab::Level;
    Vec2 contentScrollPosition;
    std::map<std::string, Picked> numbers; // by the names of their cheats
};
