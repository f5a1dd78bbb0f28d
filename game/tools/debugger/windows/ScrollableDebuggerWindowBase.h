#pragma once

#include "engine/core/Geometry.h"
#include "game/tools/debugger/IDebuggerWindow.h"

#include <cstdint>
#include <string>

// A window of the debugger whose content may be longer than it.
class ScrollableDebuggerWindowBase : public IDebuggerWindow {
public:
    void OnDraw() final;

    static void DrawItem(const std::string& title, const std::string& content); // a tap copies the content
    static std::string GetByteLengthString(int64_t byteLength);                 // "1.50 KB"

protected:
    virtual void OnDrawScrollableWindow() = 0;

private:
    static constexpr float TitleWidth = 240;
    Vec2 scrollPosition;
};
