/*
 * Builds the tools' font page from just the characters that were asked for. Want collects them and
 * marks the page as incomplete, and Prepare has it drawn anew when it is incomplete or the size
 * differs. Draw empties the whole atlas first, so a font obtained from Letters() must not be kept
 * across Prepare.
 */
#include "game/tools/gui/GuiFont.h"

#include "engine/assets/Assets.h"
#include "game/tools/gui/GuiLibrary.h"

namespace {

// The later ones bring what those before lack. A line of theirs is so many ems high.
constexpr std::pair<const char*, float> Fonts[] = {{"Baloo2-Bold", 1.6f}, {"NotoSansSC-Black", 1.448f}};
constexpr char32_t LastKnown = 0xffff; // the library knows no others

Picture PageOf(ImFontAtlas& atlas)
{
    unsigned char* coverage = nullptr;
    Picture picture;
    atlas.GetTexDataAsAlpha8(&coverage, &picture.width, &picture.height);
    const size_t count = static_cast<size_t>(picture.width) * static_cast<size_t>(picture.height);
    picture.pixels.reserve(count * 4);
    // The coverage goes into all four channels, which makes white with premultiplied alpha: 128
    // becomes 128, 128, 128, 128.
    for (size_t i = 0; i < count; ++i)
        picture.pixels.insert(picture.pixels.end(), 4, coverage[i]);
    return picture;
}

} // namespace

GuiFont::GuiFont(ImFontAtlas& atlas) : atlas(atlas)
{
    for (char32_t character = ' '; character <= '~'; ++character)
        characters.insert(character);
}

ImFont& GuiFont::Letters() const
{
    return *atlas.Fonts[0];
}

void GuiFont::Want(char32_t character)
{
    if (character >= ' ' && character <= LastKnown && characters.insert(character).second)
        isComplete = false;
}

bool GuiFont::Prepare(float pixels)
{
    if (isComplete && size == pixels)
        return false;
    Draw(pixels);
    size = pixels;
    isComplete = true;
    return true;
}

void GuiFont::Draw(float pixels)
{
    ImVector<ImWchar> ranges;
    // The library reads pairs of first and last character up to a 0, so a single one is entered
    // twice.
    for (char32_t character : characters)
        for (int end = 0; end < 2; ++end)
            ranges.push_back(static_cast<ImWchar>(character));
    ranges.push_back(0);

    atlas.Clear();
    std::vector<std::shared_ptr<const std::string>> files; // until they are drawn
    for (const auto& [name, lineHeight] : Fonts) {
        ImFontConfig config;
        config.FontDataOwnedByAtlas = false;
        config.MergeMode = !files.empty();
        // The library is told the height of a line, not of an em: 26 pixels become 41.6 for the
        // first font.
        files.push_back(Assets::Get().LoadData(AssetKind::Font, name));
        atlas.AddFontFromMemoryTTF(const_cast<char*>(files.back()->data()), static_cast<int>(files.back()->size()),
                                   pixels * lineHeight, &config, ranges.Data);
    }
    atlas.Build();
    page = std::make_shared<Texture>(PageOf(atlas));
    page->source = [this] { return PageOf(atlas); };
}
