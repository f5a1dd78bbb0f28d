/*
 * Turns layouts into objects of the scene. Making one takes three steps: the library reads the
 * layout into a tree of nodes, a builder makes objects from it off the scene, and the result is
 * hung below the parent or the scene's root. Complaints from reading and building are logged on
 * the way; checking a layout goes through the first two steps alone and gathers them as text
 * instead.
 */
#include "engine/scene/Layout.h"

#include "engine/core/Log.h"
#include "engine/scene/LayoutBuilder.h"
#include "engine/scene/LayoutLibrary.h"
#include "engine/scene/Scene.h"

SceneObject& Instantiate(std::string_view layout, const Placed* parent)
{
    const LayoutLibrary::Entry& entry = LayoutLibrary::Get().Read(layout);
    for (const std::string& complaint : entry.complaints)
        LogOnce(LogLevel::Error, complaint);
    LayoutBuilder builder;
    std::unique_ptr<SceneObject> made = builder.Build(entry.root);
    for (const std::string& complaint : builder.complaints)
        LogOnce(LogLevel::Error, complaint);
    // Ownership passes to the parent here, after both the reading and the building have succeeded.
    return (parent ? parent->ThisObject() : Scene::Get().Root()).Take(std::move(made));
}

void DiscardWithout(std::string_view component, SceneObject& made)
{
    made.Destroy();
    throw std::runtime_error("The layout " + made.Name() + " has no " + std::string(component));
}

std::string CheckLayout(std::string_view name)
{
    std::vector<std::string> complaints;
    try {
        const LayoutLibrary::Entry& entry = LayoutLibrary::Get().Read(name);
        // Copied before building starts, so that they are still reported when the builder throws.
        complaints = entry.complaints;
        LayoutBuilder builder;
        builder.Build(entry.root);
        complaints.insert(complaints.end(), builder.complaints.begin(), builder.complaints.end());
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
    LayoutLibrary::Get().Forget();
}

void SetLayoutSource(LayoutSource source, std::function<std::vector<std::string>()> allNames)
{
    LayoutLibrary::Get().SetSource(std::move(source), std::move(allNames));
}
