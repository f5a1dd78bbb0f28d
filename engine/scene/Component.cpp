#include "engine/scene/Component.h"

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"

#include <map>

namespace {

// Made on first use: classes register before main starts.
std::map<std::string, const ComponentClass*, std::less<>>& Classes()
{
    static std::map<std::string, const ComponentClass*, std::less<>> classes;
    return classes;
}

} // namespace

const ComponentClass* ComponentClass::Find(std::string_view name)
{
    auto found = Classes().find(name);
    return found == Classes().end() ? nullptr : found->second;
}

void ComponentClass::Register(const ComponentClass& type)
{
    Classes()[type.info().name] = &type;
}

std::vector<std::string> ComponentClass::Names()
{
    std::vector<std::string> names;
    for (const auto& [name, type] : Classes())
        names.push_back(name);
    return names;
}

void Component::SetEnabled(bool enabled)
{
    if (isEnabled == enabled)
        return;
    isEnabled = enabled;
    Scene::NoteTreeChange();
    enabled ? Wake() : Sleep();
}

bool Component::IsRunning() const
{
    return isEnabled && object && object->isActiveInTree;
}

void Component::Wake()
{
    if (!object->isActiveInTree)
        return;
    if (!isCreated) {
        isCreated = true;
        Guarded(Path(), [this] { WhenCreated(); });
    }
    if (!IsRunning() || isHeard)
        return;
    isHeard = true;
    Guarded(Path(), [this] { WhenEnabled(); });
    if (isHeard) // it may have thought better of it
        Scene::Get().Begin(*this);
}

void Component::Sleep()
{
    if (!isHeard)
        return;
    isHeard = false;
    Scene::Get().End(*this);
    if (std::exchange(isSeen, false))
        Guarded(Path(), [this] { WhenSeen(false); });
    Guarded(Path(), [this] { WhenDisabled(); });
}

RunningRoutine Component::Start(Routine routine)
{
    if (!IsRunning()) {
        LogError(Path() + ": a routine was started on a component that is switched off");
        return {};
    }
    return RunningRoutine(Scene::Get().routines.Start(std::move(routine), *this));
}

void Component::StopRoutines()
{
    Scene::Get().routines.StopAll(*this);
}
