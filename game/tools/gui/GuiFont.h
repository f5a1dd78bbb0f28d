#pragma once

#include "engine/render/Texture.h"

#include <memory>
#include <set>

struct ImFont;
struct ImFontAtlas;

// The letters of the tools, on one page. Labels may hold any of some thousand Chinese characters and messages whatever
// they like, so only those that were asked for are on it, and the page is made anew when others are.
class GuiFont {
public:
    explicit GuiFont(ImFontAtlas& atlas);

    static constexpr float Size = 26; // points of an em
    float Em() const { return size; } // in pixels, as the letters are drawn

    ImFont& Letters() const;
    const Texture* Page() const { return page.get(); }
    void Want(char32_t character);
    bool Prepare(float pixels); // with all that is wanted, so large; true: there is a new page

private:
    void Draw(float pixels);

    ImFontAtlas& atlas;
    std::shared_ptr<Texture> page;
    std::set<char32_t> characters;
    float size = 0; // pixels
    bool isComplete = false;
};
