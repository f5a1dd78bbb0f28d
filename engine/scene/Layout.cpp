#include "engine/scene/Layout.h"

#include "engine/core/Log.h"
#include "engine/scene/LayoutBuilder.h"
#include "engine/scene/LayoutReader.h"
#include "engine/scene/Scene.h"

#include <map>

namespace {

LayoutSource source;
std::map<std::string, LayoutNode, std::less<>> known;

const LayoutNode& Read(std::string_view name)
{
    auto found = known.find(name);
    if (found == known.end()) {
        if (!source)
            throw std::logic_error("nobody said where layouts come from");
        found = known.emplace(name, LayoutReader(source).Read(std::string(name))).first;
    }
    return found->second;
}

} // namespace

SceneObject& Instantiate(std::string_view layout, const Placed* parent)
{
    std::vector<std::string> complaints;
    SceneObject* made = LayoutBuilder::Build(Read(layout), complaints);
    for (const std::string& complaint : complaints)
        LogOnce(LogLevel::Error, complaint);
    LayoutBuilder::Enter(*made, parent ? parent->ThisObject() : Scene::Get().Root());
    return *made;
}

std::string CheckLayout(std::string_view name)
{
    std::vector<std::string> complaints;
    try {
        std::unique_ptr<SceneObject> made(LayoutBuilder::Build(Read(name), complaints));
    } catch (const std::exception& error) {
        complaints.emplace_back(error.what());
    }
    std::string all;
    for (const std::string& complaint : complaints)
        all += complaint + "\n";
    return all;
}

void ForgetLayouts()
{
    known.clear();
}

void SetLayoutSource(LayoutSource newSource)
{
    source = std::move(newSource);
    ForgetLayouts();
}
