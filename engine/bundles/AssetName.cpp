/*
 * Turns a path below content/ into an asset's kind and key. The folder that begins the path
 * decides the kind, and a path in no listed folder gives none.
 */
#include "engine/bundles/AssetName.h"

#include <utility>

namespace {

constexpr std::pair<std::string_view, AssetKind> Folders[] = {
    {"layouts/", AssetKind::Layout}, {"text/", AssetKind::Text},      {"terms/", AssetKind::Terms},
    {"data/", AssetKind::Data},      {"sounds/", AssetKind::Sound},   {"fonts/", AssetKind::Font},
    {"clips/", AssetKind::Clip},     {"effects/", AssetKind::Effect}, {"levels/", AssetKind::Level}};

} // namespace

std::optional<AssetName> AssetName::OfFile(std::string_view path)
{
    for (const auto& [folder, kind] : Folders) {
        if (!path.starts_with(folder))
            continue;
        path.remove_prefix(folder.size());
        const bool keepsFolders = kind == AssetKind::Text || kind == AssetKind::Level;
        const size_t slash = path.rfind('/');
        std::string_view name = slash == std::string_view::npos ? path : path.substr(slash + 1);
        // Only the last ending goes, so "a.b.txt" becomes "a.b"; a name that begins with its only
        // dot stays whole.
        if (const size_t dot = name.rfind('.'); dot != std::string_view::npos && dot > 0)
            name = name.substr(0, dot);
        // Measured from the start of the path: in "pl/shop.txt" the slash is at 2 and the name has
        // 4 letters, so the first 7 give "pl/shop".
        if (keepsFolders && slash != std::string_view::npos)
            name = path.substr(0, slash + 1 + name.size());
        return AssetName{kind, std::string(name)};
    }
    return std::nullopt;
}
