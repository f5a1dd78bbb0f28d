#pragma once

#include "game/tools/debugger/windows/ScrollableDebuggerWindowBase.h"

// What the game runs on.
class SystemInformationWindow : public ScrollableDebuggerWindowBase {
public:
    static std::string GetBatteryLevelString(float batteryLevel); // 0 to 1; below: nobody knows

private:
    void OnDrawScrollableWindow() override;
};
