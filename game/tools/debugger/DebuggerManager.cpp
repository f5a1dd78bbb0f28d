/*
 * Keeps the debugger's windows in a tree addressed by paths with slashes. The manager checks the
 * input and passes calls to the root group; each group handles the first part of a path and hands
 * the rest to the group of that name. Updates, entering and leaving go down the selected branch
 * only. Windows are held by raw pointer and belong to whoever registered them, while groups made
 * along the way belong to their parent.
 */
#include "game/tools/debugger/DebuggerManager.h"

#include "game/framework/GameFrameworkEntry.h"

#include <algorithm>
#include <stdexcept>

MODULE_BEHIND(IDebuggerManager, DebuggerManager)

namespace {

// "Information/System" as the group and what follows. Without a group, and when nothing follows, all of it is a name.
struct WindowPath {
    bool isName;
    std::string group;
    std::string rest;

    // Only the first slash splits, so "A/B/C" gives the group "A" and the rest "B/C", which the
    // next group splits again. For a name, group and rest stay empty and callers use the path
    // itself.
    explicit WindowPath(const std::string& path)
    {
        const size_t slash = path.find('/');
        isName = slash == path.npos || slash + 1 == path.size();
        if (isName)
            return;
        group = path.substr(0, slash);
        rest = path.substr(slash + 1);
    }
};

} // namespace

void DebuggerManager::Update(float elapseSeconds, float realElapseSeconds)
{
    if (activeWindow)
        debuggerWindowRoot.OnUpdate(elapseSeconds, realElapseSeconds);
}

void DebuggerManager::Shutdown()
{
    activeWindow = false;
    debuggerWindowRoot.Shutdown();
}

void DebuggerManager::RegisterDebuggerWindow(const std::string& path, IDebuggerWindow* debuggerWindow,
                                             const std::vector<Value>& args)
{
    if (path.empty())
        throw std::invalid_argument("Path is invalid.");
    if (!debuggerWindow)
        throw std::invalid_argument("Debugger window is invalid.");
    // Joining the tree comes first: it throws on a name already taken, and a window refused that
    // way is never initialized.
    debuggerWindowRoot.RegisterDebuggerWindow(path, debuggerWindow);
    debuggerWindow->Initialize(args);
}

bool DebuggerManager::UnregisterDebuggerWindow(const std::string& path)
{
    return debuggerWindowRoot.UnregisterDebuggerWindow(path);
}

IDebuggerWindow* DebuggerManager::GetDebuggerWindow(const std::string& path) const
{
    return debuggerWindowRoot.GetDebuggerWindow(path);
}

bool DebuggerManager::SelectDebuggerWindow(const std::string& path)
{
    return debuggerWindowRoot.SelectDebuggerWindow(path);
}

// --- A group

void DebuggerManager::DebuggerWindowGroup::Shutdown()
{
    // Inner groups are among these windows, so this reaches the whole tree. It has to happen
    // before groups is cleared, which destroys the very objects that some of the pointers lead to.
    for (IDebuggerWindow* window : debuggerWindows)
        window->Shutdown();
    debuggerWindows.clear();
    debuggerWindowNames.clear();
    groups.clear();
}

void DebuggerManager::DebuggerWindowGroup::OnEnter()
{
    if (IDebuggerWindow* selected = SelectedWindow())
        selected->OnEnter();
}

void DebuggerManager::DebuggerWindowGroup::OnLeave()
{
    if (IDebuggerWindow* selected = SelectedWindow())
        selected->OnLeave();
}

void DebuggerManager::DebuggerWindowGroup::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    if (IDebuggerWindow* selected = SelectedWindow())
        selected->OnUpdate(elapseSeconds, realElapseSeconds);
}

IDebuggerWindow* DebuggerManager::DebuggerWindowGroup::SelectedWindow() const
{
    // A negative index becomes a huge one through the cast, so this single comparison rejects both
    // ends. An empty group has no selected window and yields null.
    const auto index = static_cast<size_t>(selectedIndex);
    return index < debuggerWindows.size() ? debuggerWindows[index] : nullptr;
}

size_t DebuggerManager::DebuggerWindowGroup::Find(const std::string& name) const
{
    const auto found = std::ranges::find(debuggerWindowNames, name);
    return found == debuggerWindowNames.end() ? Nowhere : static_cast<size_t>(found - debuggerWindowNames.begin());
}

DebuggerManager::DebuggerWindowGroup* DebuggerManager::DebuggerWindowGroup::Group(const std::string& name) const
{
    const size_t index = Find(name);
    return index == Nowhere ? nullptr : dynamic_cast<DebuggerWindowGroup*>(debuggerWindows[index]);
}

void DebuggerManager::DebuggerWindowGroup::Add(const std::string& name, IDebuggerWindow& window)
{
    debuggerWindows.push_back(&window);
    debuggerWindowNames.push_back(name);
}

// Null means that some part of the path is unknown or that a part before the last is a plain
// window. A path may also end at a group, which is then returned itself.
IDebuggerWindow* DebuggerManager::DebuggerWindowGroup::GetDebuggerWindow(const std::string& path) const
{
    const WindowPath parts(path);
    if (!parts.isName) {
        const DebuggerWindowGroup* group = Group(parts.group);
        return group ? group->GetDebuggerWindow(parts.rest) : nullptr;
    }
    const size_t index = Find(path);
    return index == Nowhere ? nullptr : debuggerWindows[index];
}

void DebuggerManager::DebuggerWindowGroup::RegisterDebuggerWindow(const std::string& path,
                                                                  IDebuggerWindow* debuggerWindow)
{
    if (path.empty())
        throw std::invalid_argument("Path is invalid.");
    const WindowPath parts(path);
    if (parts.isName) {
        if (Find(path) != Nowhere)
            throw std::invalid_argument("Debugger window has been registered.");
        return Add(path, *debuggerWindow);
    }
    // A missing group is created on the way. If the name exists but is a plain window, nothing is
    // created and the lookup below yields null: after "Console", registering "Console/Errors"
    // throws.
    if (Find(parts.group) == Nowhere) {
        groups.push_back(std::make_unique<DebuggerWindowGroup>());
        Add(parts.group, *groups.back());
    }
    DebuggerWindowGroup* group = Group(parts.group);
    if (!group)
        throw std::invalid_argument("Debugger window has been registered, can not create debugger window group.");
    group->RegisterDebuggerWindow(parts.rest, debuggerWindow);
}

bool DebuggerManager::DebuggerWindowGroup::UnregisterDebuggerWindow(const std::string& path)
{
    const WindowPath parts(path);
    if (!parts.isName) {
        DebuggerWindowGroup* group = Group(parts.group);
        return group && group->UnregisterDebuggerWindow(parts.rest);
    }
    const size_t index = Find(path);
    if (index == Nowhere)
        return false;
    // The pointer is kept because the erasures below remove it from the list. Shutdown must
    // precede the last erase, which destroys the object if it is a group made here; for any other
    // window that erase matches nothing.
    IDebuggerWindow* removed = debuggerWindows[index];
    debuggerWindows.erase(debuggerWindows.begin() + static_cast<ptrdiff_t>(index));
    debuggerWindowNames.erase(debuggerWindowNames.begin() + static_cast<ptrdiff_t>(index));
    removed->Shutdown();
    std::erase_if(groups, [removed](const auto& group) { return group.get() == removed; });
    return true;
}

bool DebuggerManager::DebuggerWindowGroup::SelectDebuggerWindow(const std::string& path)
{
    const WindowPath parts(path);
    const size_t index = Find(parts.isName ? path : parts.group);
    DebuggerWindowGroup* group = parts.isName ? nullptr : Group(parts.group);
    // A longer path needs its first part to be a group, while a bare name may be either. With a
    // group's name alone, the selection inside that group stays as it was.
    if (index == Nowhere || (!parts.isName && !group))
        return false;
    selectedIndex = static_cast<int>(index);
    return !group || group->SelectDebuggerWindow(parts.rest);
}
