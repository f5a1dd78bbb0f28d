/*
 * Draws a column of tabs and, beside it, the cheats of the chosen one. The tabs come first, so a
 * tap on one changes the cheats in the same draw. A cheat is a plain label, a button, or a button
 * with a number picker, depending on what it carries. Picked numbers are kept by cheat name and
 * outlast a change of tab; within one, the number and its text must agree, which Set sees to.
 */
#include "game/tools/debugger/windows/OperationsWindow.h"

#include "engine/core/Format.h"
#include "engine/core/ToNumber.h"
#include "game/tools/gui/Gui.h"

#include <algorithm>

namespace {

// Indexed by the value of OperationsTab, so a new tab needs its label at the same place.
constexpr const char* TabLabels[] = {"关卡", "广告", "资源", "活动", "大转盘", "卡牌", "合成", "装修", "系统"};
constexpr float TabColumnWidth = 130;
constexpr float ButtonHeight = 50;
constexpr float FontSize = 26;
constexpr Color Yellow{1, 0.92156863f, 0.015686275f, 1};

} // namespace

void OperationsWindow::Picked::Set(int newNumber)
{
    number = newNumber;
    text = std::to_string(number);
}

void OperationsWindow::Picked::SetWithin(int newNumber, const CheatNumber& bounds)
{
    // The lowest must not exceed the highest, or std::clamp is undefined. With 1 to 50, 51 becomes
    // 50, in the text as well.
    Set(std::clamp(newNumber, bounds.lowest, bounds.highest));
}

void OperationsWindow::OnDrawScrollableWindow()
{
    Gui::Label("<b>Operations</b>");
    Gui::Column(TabColumnWidth, [this] { DrawTabColumn(); });
    Gui::Beside();
    Gui::Scroll("Cheats", contentScrollPosition, 0, [this] {
        // A cheat without isShown is always listed; one that has it is asked at each draw, so it
        // can come and go.
        for (const Cheat* cheat : Cheats::Of(selectedTab))
            if (!cheat->isShown || cheat->isShown())
                DrawCheat(*cheat);
    });
}

void OperationsWindow::DrawTabColumn()
{
    for (OperationsTab tab : AllOf<OperationsTab>()) {
        const bool isSelected = tab == selectedTab;
        if (!Gui::Button(TabLabels[static_cast<size_t>(tab)], {.fontSize = FontSize,
                                                               .width = TabColumnWidth,
                                                               .height = ButtonHeight,
                                                               .isBold = isSelected,
                                                               .color = isSelected ? Yellow : Color()}))
            continue;
        selectedTab = tab;
        // The new tab starts at its top, not at the place where the last one was left.
        contentScrollPosition = {};
    }
}

void OperationsWindow::DrawCheat(const Cheat& cheat)
{
    const GuiLook look{.fontSize = FontSize, .width = GuiLook::AllThereIs, .height = cheat.height, .isCentred = true};
    if (cheat.spaceAbove > 0)
        Gui::Space(cheat.spaceAbove);
    if (cheat.TakesNumber()) {
        // Makes an entry with number 0 at first sight, which DrawPicker then fills with the usual
        // one. The picker runs before the button, so both the label and the press get the
        // corrected number.
        Picked& picked = numbers[cheat.name];
        DrawPicker(cheat.number, picked);
        if (Gui::Button(Format(cheat.label(), picked.number), look))
            Guarded(cheat.name, [&] { cheat.pressWith(picked.number); });
    } else if (!cheat.press) {
        Gui::Label(cheat.label(), look);
    } else if (Gui::Button(cheat.label(), look)) {
        Guarded(cheat.name, cheat.press);
    }
}

void OperationsWindow::DrawPicker(const CheatNumber& bounds, Picked& picked)
{
    // 0 means not picked yet, so a number of 0 turns into the usual one at the next draw even
    // where the bounds allow it.
    if (picked.number == 0)
        picked.Set(bounds.usual());
    const GuiLook arrow{.fontSize = FontSize, .width = 100, .height = 60};
    if (Gui::Button("<<", arrow))
        picked.SetWithin(picked.number - 1, bounds);
    Gui::Beside();
    Gui::TextField(picked.text, {.width = 140, .height = 60});
    // The text is the source from here on, which is why the left arrow had to change it first.
    // Unreadable or empty text counts as 0. Where the bounds are 1 to 50, a typed 80 is put back
    // to 50 and an emptied field to 1.
    picked.number = ToNumber<int>(picked.text).value_or(0);
    if (!bounds.Allows(picked.number))
        picked.SetWithin(picked.number, bounds);
    Gui::Beside();
    if (Gui::Button(">>", arrow))
        picked.SetWithin(picked.number + 1, bounds);
}
