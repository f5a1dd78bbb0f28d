/*
 * Finds the layouts that stand as forms: collects the names layouts use for one another, builds
 * each layout nobody named and keeps those that have a UIForm.
 */
#include "app/sheets/FormCensus.h"

#include "engine/assets/Assets.h"
#include "engine/scene/LayoutBuilder.h"
#include "engine/scene/LayoutLibrary.h"
#include "game/ui/UIForm.h"

namespace {

void AddNames(const pugi::xml_node& node, std::set<std::string>& names)
{
    names.insert(node.name());
    for (const pugi::xml_node& child : node)
        AddNames(child, names);
}

std::set<std::string> NamedByOthers(const std::vector<std::string>& layouts)
{
    std::set<std::string> names;
    for (const std::string& layout : layouts) {
        const pugi::xml_node root = LayoutLibrary::Get().File(layout)->Root();
        // The root's own tag is left out: only what it extends and the tags below it name others.
        names.insert(root.attribute("extends").value());
        for (const pugi::xml_node& child : root)
            AddNames(child, names);
    }
    return names;
}

} // namespace

std::set<std::string> AllForms(const Assets& assets)
{
    const std::vector<std::string> layouts = assets.Keys(AssetKind::Layout);
    const std::set<std::string> named = NamedByOthers(layouts);
    std::set<std::string> forms;
    // The name test comes first, so a layout named by another is never built.
    for (const std::string& layout : layouts)
        if (!named.contains(layout) && LayoutBuilder().Build(LayoutLibrary::Get().Read(layout).root)->Get<UIForm>())
            forms.insert(layout);
    return forms;
}
