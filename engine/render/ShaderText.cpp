/*
 * Keeps the registered shaders by name. Static ShaderRegistration objects fill the map, and Find
 * and Names read it.
 */
#include "engine/render/ShaderText.h"

#include <map>

namespace {

// Made on first use: shaders register before main starts.
std::map<std::string_view, ShaderText>& Shaders()
{
    static std::map<std::string_view, ShaderText> shaders;
    return shaders;
}

} // namespace

ShaderRegistration::ShaderRegistration(const char* name, const char* text, ShaderText::Values values)
{
    // A name registered twice keeps the later text. The key is only a view, so the name's
    // characters must outlive the map.
    Shaders()[name] = {text, std::move(values)};
}

const ShaderText* ShaderText::Find(std::string_view name)
{
    auto found = Shaders().find(name);
    return found == Shaders().end() ? nullptr : &found->second;
}

std::vector<std::string_view> ShaderText::Names()
{
    std::vector<std::string_view> names;
    for (const auto& [name, shader] : Shaders())
        names.push_back(name);
    return names;
}
