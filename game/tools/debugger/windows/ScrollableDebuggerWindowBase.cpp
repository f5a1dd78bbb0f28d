/*
 * Puts the content of a derived window into a scroll area whose place is kept between draws, and
 * gives such windows their common rows and size texts.
 */
#include "game/tools/debugger/windows/ScrollableDebuggerWindowBase.h"

#include "engine/core/Format.h"
#include "game/tools/debugger/DebuggerComponent.h"
#include "game/tools/gui/Gui.h"

void ScrollableDebuggerWindowBase::OnDraw()
{
    Gui::Scroll("Window", scrollPosition, 0, [this] { OnDrawScrollableWindow(); });
}

void ScrollableDebuggerWindowBase::DrawItem(const std::string& title, const std::string& content)
{
    Gui::Label(title, {.width = TitleWidth, .color = {0.7f, 0.85f, 0.95f}});
    Gui::Beside();
    if (Gui::WordButton(content))
        DebuggerComponent::CopyToClipboard(content);
}

std::string ScrollableDebuggerWindowBase::GetByteLengthString(int64_t byteLength)
{
    if (byteLength < 1024)
        return Format("{0} Bytes", byteLength);
    auto length = static_cast<float>(byteLength);
    const char* unit = "";
    // The first unit is always taken, then one more for as long as 1024 or more is left: 1536
    // gives 1.50 KB. One byte short of a megabyte stays in KB and rounds to 1024.00. An int64_t
    // never gets past EB.
    for (const char* next : {"KB", "MB", "GB", "TB", "PB", "EB"}) {
        if (*unit && length < 1024)
            break;
        length /= 1024;
        unit = next;
    }
    return Format("{0:F2} {1}", length, unit);
}
