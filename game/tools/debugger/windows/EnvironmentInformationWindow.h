#pragma once

#include "game/tools/debugger/windows/ScrollableDebuggerWindowBase.h"

// Where the game stands: its stage, and what waits to be shown.
class EnvironmentInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableWindow() override;
};
