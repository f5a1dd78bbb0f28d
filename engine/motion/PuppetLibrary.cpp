#include "engine/assets/Assets.h"
#include "engine/motion/PuppetClip.h"

std::shared_ptr<const PuppetRig> PuppetRig::Load(std::string_view name)
{
    static std::map<std::string, std::shared_ptr<const PuppetRig>, std::less<>> loaded;
    if (auto known = loaded.find(name); known != loaded.end())
        return known->second;
    if (!Assets::Exists() || !Assets::Get().Has(AssetKind::Clip, name))
        throw std::runtime_error("there is no " + std::string(name) + ".txt in content/clips");
    std::string text = Assets::Get().LoadText(AssetKind::Clip, name);
    return loaded[std::string(name)] = std::make_shared<const PuppetRig>(Parse(text, name));
}
