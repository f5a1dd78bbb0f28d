/*
 * Reads the table of named text styles into a map on the first call that finds content, and from
 * then on answers each request with a reference into that map or to a plain style in ink.
 */
#include "engine/text/TextStyle.h"

#include "engine/assets/Assets.h"
#include "engine/core/Log.h"

#include <map>
#include <sstream>

namespace {

using Styles = std::map<std::string, TextStyle, std::less<>>;

Styles ReadStyles()
{
    Styles styles;
    if (!Assets::Exists())
        return styles;
    std::istringstream lines(Assets::Get().LoadText(AssetKind::Data, "TextStyles"));
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        std::string name, top, bottom, outline;
        if (line.starts_with('#') || !(words >> name >> top >> bottom >> outline))
            continue;
        TextStyle style;
        // Reading stops at the first bad colour, so the later ones keep their defaults; the row is
        // stored all the same.
        bool isFine = style.faceTop.SetText(top) && style.faceBottom.SetText(bottom) &&
                      (outline == "none" || style.outline.SetText(outline));
        if (!isFine)
            LogError("TextStyles.tsv: " + name + " has a colour that is none.");
        if (outline == "none")
            style.outlineWidth = style.lip = 0;
        // Of two rows with one name the later wins.
        styles[name] = style;
    }
    return styles;
}

} // namespace

const TextStyle& FindTextStyle(std::string_view preset)
{
    static Styles styles;
    // Only an empty map is ever replaced, so references already given out stay good.
    if (styles.empty()) // the first time, or asked before there was any content
        styles = ReadStyles();
    static const TextStyle plain = [] {
        TextStyle ink;
        ink.faceTop.SetText("ink");
        ink.faceBottom = ink.faceTop;
        ink.outlineWidth = ink.lip = 0;
        return ink;
    }();
    if (preset.empty())
        return plain;
    auto found = styles.find(preset);
    if (found != styles.end())
        return found->second;
    LogOnce(LogLevel::Warning, "There is no text style " + std::string(preset) + ".");
    return plain;
}
