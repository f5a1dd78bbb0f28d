#pragma once

#define IMGUI_DEFINE_MATH_OPERATORS
#include <imgui.h>
#include <imgui_internal.h>

// The library that draws the windows of our tools. Debian 12 has its version 1.86, newer systems up to 1.92: what these
// call by other names is here.

inline void TellKey(int key, bool isDown)
{
    ImGuiIO& io = ImGui::GetIO();
#if IMGUI_VERSION_NUM < 18700
    io.KeyMap[key] = key;
    io.KeysDown[key] = isDown;
#else
    io.AddKeyEvent(static_cast<ImGuiKey>(key), isDown);
#endif
}

// Knows each letter's picture and width.
inline auto& LettersOf(ImFont& font)
{
#if IMGUI_VERSION_NUM < 19200
    return font;
#else
    return *font.GetFontBaked(font.LegacySize);
#endif
}

// After a drawing that broke off in the middle.
inline void EndWhatIsOpen()
{
#if IMGUI_VERSION_NUM < 19200
    ImGui::ErrorCheckEndFrameRecover(nullptr);
#else
    ImGuiContext& gui = *ImGui::GetCurrentContext();
    gui.IO.ConfigErrorRecoveryEnableAssert = gui.IO.ConfigErrorRecoveryEnableTooltip = false;
    ImGui::ErrorRecoveryTryToRecoverState(&gui.StackSizesInNewFrame);
#endif
}
