/*
 * Keeps the register of component classes by name, and decides when a component's hooks run. Wake
 * and Sleep are counterparts: isHeard says which of them has work to do, so calling either twice
 * in a row is harmless to the hooks. Each flag changes before its hook is called, so a hook that
 * enables or disables its own component finds the state already settled.
 */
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
    // A later class of the same name takes the place of the earlier one.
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

void Component::Call(void (Component::*hook)())
{
    try {
        (this->*hook)();
    } catch (...) {
        LogException(Path());
    }
}

void Component::Create()
{
    // The flag is only touched on an active object, so a component made on an inactive one is
    // still due for WhenCreated later. Whether it is enabled does not matter here.
    if (object->isActiveInTree && !std::exchange(isCreated, true))
        Call(&Component::WhenCreated);
}

void Component::Wake()
{
    Create();
    if (!IsRunning() || std::exchange(isHeard, true))
        return;
    Call(&Component::WhenEnabled);
    if (isHeard) // it may have thought better of it
        Scene::Get().Begin(*this);
    if (isHeard && std::exchange(wasResized, false))
        Call(&Component::WhenResized);
}

void Component::Sleep()
{
    if (!std::exchange(isHeard, false))
        return;
    // The scene lets go of it before WhenDisabled runs, the reverse of the order in Wake.
    Scene::Get().End(*this);
    if (std::exchange(isSeen, false))
        Guarded(Path(), [this] { WhenSeen(false); });
    Call(&Component::WhenDisabled);
}

void Component::TellResized()
{
    if (!type->Has(Hook::WhenResized))
        return;
    // One that is asleep is told by Wake instead, provided it had been created when the size
    // changed.
    if (isHeard)
        Call(&Component::WhenResized);
    else
        wasResized = isCreated;
}

void Component::TellEnd()
{
    if (std::exchange(isCreated, false))
        Call(&Component::WhenDestroyed);
}

RunningRoutine Component::Start(Routine routine)
{
    if (!object || !object->isActiveInTree) {
        LogError(Path() + ": a routine was started on an object that is not active");
        return {};
    }
    // Noted before the start, because the first step runs within it and may already call
    // StopRoutines.
    hasRoutines = true;
    return RunningRoutine(Scene::Get().routines.Start(std::move(routine), *this));
}

void Component::StopRoutines()
{
    if (std::exchange(hasRoutines, false))
        Scene::Get().routines.StopAll(*this);
}
