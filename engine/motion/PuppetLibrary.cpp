/*
 * Loads rigs by name from the clip assets and keeps them for later calls. It also lists the
 * pictures a rig may show in a skin, and registers that list with the layout for parts of the kind
 * Puppet.
 */
#include "engine/assets/Assets.h"
#include "engine/core/Kept.h"
#include "engine/motion/PuppetClip.h"
#include "engine/scene/LayoutNode.h"

namespace {

const Registration picturesOfPuppet = LayoutNode::MorePictures.Add(0, "Puppet", [](const LayoutNode::Part& part) {
    const std::string_view rig = part.Value("rig");
    return rig.empty() ? std::vector<std::string>() : PuppetRig::Load(rig)->Pictures(part.Value("skin"));
});

} // namespace

std::shared_ptr<const PuppetRig> PuppetRig::Load(std::string_view name)
{
    static Kept<std::shared_ptr<const PuppetRig>> loaded;
    return *loaded.Get(name, [name] {
        // A missing text throws, and Puppet::SetRig turns that into a log entry.
        if (!Assets::Exists() || !Assets::Get().Has(AssetKind::Clip, name))
            throw std::runtime_error("there is no " + std::string(name) + ".txt in content/clips");
        return std::optional(
            std::make_shared<const PuppetRig>(Parse(Assets::Get().LoadText(AssetKind::Clip, name), name)));
    });
}

std::vector<std::string> PuppetRig::Pictures(std::string_view skin) const
{
    std::map<std::string, std::string> byPart;
    if (const auto chosen = skins.find(std::string(skin)); chosen != skins.end())
        byPart = chosen->second;
    // emplace leaves what the skin has put there, so a part's own sprite counts only where the
    // skin names none.
    for (const PuppetPart& part : parts)
        byPart.emplace(part.name, part.sprite);
    std::vector<std::string> pictures;
    for (const auto& [part, picture] : byPart)
        pictures.push_back(picture);
    for (const PuppetClip& clip : clips)
        for (const PuppetPicture& change : clip.pictures)
            pictures.push_back(change.sprite);
    // Joints have an empty sprite name, which is no picture to load.
    std::erase(pictures, "");
    return pictures;
}
