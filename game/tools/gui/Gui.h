#pragma once

#include "engine/core/Geometry.h"

#include <functional>
#include <string>
#include <vector>

// How a widget of the tools looks. Lengths are points.
struct GuiLook {
    static constexpr float AllThereIs = -1;

    float fontSize = 24;
    float width = 0; // 0: as its words need
    float height = 0;
    bool isBold = false;
    bool isCentred = false;
    Color color;
};

// The widgets of the tools: what they show is said anew each frame, and they answer at once. Words may carry the tags
// <b> and <color=#RRGGBB>.
//
//     if (Gui::Button("Level Win", {.width = GuiLook::AllThereIs}))
//         Win();
//
// Each stands below the one before it, or beside it after Beside().
struct Gui {
    static void Label(const std::string& words, const GuiLook& look = {});
    static bool Button(const std::string& words, const GuiLook& look = {});              // true: it was pressed
    static bool WordButton(const std::string& words, const GuiLook& look = {});          // looks like a label
    static bool Toggle(const std::string& words, bool isOn, const GuiLook& look = {});   // whether it is on now
    static bool Line(const std::string& words, bool isChosen, const GuiLook& look = {}); // of a list; true: pressed
    static void TextField(std::string& text, const GuiLook& look = {});
    static int Toolbar(const std::vector<std::string>& items, int chosen); // the one that is chosen now

    static void Beside();                          // the next one
    static void Space(float points);               // below the last one, or beside it
    static void BesideAtEnd(float widthOfTheRest); // the next ones stand at the right end of the row

    using Content = std::function<void()>;
    static void Box(const Content& content); // round them, as wide as there is room
    static void Column(float width, const Content& content);
    // As high as there is room when no height is given. Keeps the place where it was scrolled to.
    static void Scroll(const char* name, Vec2& position, float height, const Content& content);
    // Can be moved by its title. One without a size is as large as its content.
    static void Window(const char* name, const std::string& title, Rect& place, const Content& content);
};
