/*
 * Keeps a table of factories by tag and the modules made from them, with a second list that orders
 * the modules by priority. The first GetModule for a tag makes and inserts the module; later calls
 * return the stored pointer. UpdateSlice moves a cursor through the list over several frames, and
 * Insert corrects that cursor when the list grows in front of it. Update walks the whole list and
 * leaves a pass under way as it is. Shutdown empties everything but the factories.
 */
#include "game/framework/GameFrameworkEntry.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "game/framework/PerGame.h"
#include "game/framework/TypeName.h"
#include "game/framework/pools/ReferencePool.h"

#include <map>
#include <stdexcept>
#include <vector>

namespace {

struct Module {
    std::unique_ptr<GameFrameworkModule> module;
    // Kept beside the module because a cast to an interface can give another address than the
    // module's own.
    void* asRequested = nullptr;
};

std::map<const void*, GameFrameworkEntry::Factory>& Factories()
{
    // Made on the first call, since the MODULE macros register while statics are initialised, in
    // no fixed order between .cpp files.
    static std::map<const void*, GameFrameworkEntry::Factory> factories; // of the process
    return factories;
}

PerGame<std::map<const void*, Module>> modules;
PerGame<std::vector<GameFrameworkModule*>> ordered; // highest priority first, then the one made first

// One turn of all modules, which may take several frames.
struct Pass {
    bool isUnderWay = false;
    size_t next = 0; // whose turn it is
    float seconds = 0;
    float realSeconds = 0;
};
PerGame<Pass> pass;

void Insert(GameFrameworkModule& module)
{
    size_t at = 0;
    // Equal priorities are passed too: into 5, 3, 3, 1 a new 3 goes at index 3.
    while (at < ordered->size() && (*ordered)[at]->Priority() >= module.Priority())
        ++at;
    ordered->insert(ordered->begin() + static_cast<long>(at), &module);
    // Keeps the cursor on the same module. With next at 2, an insert at 1 or 2 makes it 3;
    // otherwise the module now at work would get a second turn.
    if (pass->isUnderWay && at <= pass->next)
        ++pass->next;
}

// One that throws must not hold up the others.
void Update(GameFrameworkModule& module, float elapseSeconds, float realElapseSeconds)
{
    try {
        module.Update(elapseSeconds, realElapseSeconds);
    } catch (...) {
        LogException(TypeName(typeid(module)));
    }
}

} // namespace

void GameFrameworkEntry::Register(const void* tag, Factory factory)
{
    Factories()[tag] = factory;
}

void* GameFrameworkEntry::GetModule(const void* tag, const std::type_info& type, bool isInterface)
{
    auto found = modules->find(tag);
    if (found != modules->end())
        return found->second.asRequested;
    auto factory = Factories().find(tag);
    if (factory == Factories().end())
        throw std::invalid_argument(isInterface
                                        ? "Can not find Game Framework module type '" + TypeName(type) + "'."
                                        : "You must get module by interface, but '" + TypeName(type) + "' is not.");
    // The constructor runs before the module is stored, so it must not ask for its own tag.
    std::unique_ptr<GameFrameworkModule> module = factory->second.make();
    void* asRequested = factory->second.cast(*module);
    Insert(*module);
    (*modules)[tag] = {std::move(module), asRequested};
    return asRequested;
}

void GameFrameworkEntry::UpdateSlice(float elapseSeconds, float realElapseSeconds, float maxFrameTime)
{
    if (!pass->isUnderWay)
        pass = Pass{true};
    const double start = Clock::Get().RealTime();
    pass->seconds += elapseSeconds;
    pass->realSeconds += realElapseSeconds;
    while (pass->next < ordered->size()) {
        ::Update(*(*ordered)[pass->next], pass->seconds, pass->realSeconds);
        ++pass->next;
        // Looked at after a turn, so even a slow module cannot keep the pass from moving on. With
        // a budget of 0.01, turns of 0.006 each stop after the second.
        if (Clock::Get().RealTime() - start >= maxFrameTime)
            break;
    }
    pass->isUnderWay = pass->next < ordered->size();
}

void GameFrameworkEntry::Update(float elapseSeconds, float realElapseSeconds)
{
    for (size_t i = 0; i < ordered->size(); ++i)
        ::Update(*(*ordered)[i], elapseSeconds, realElapseSeconds);
}

void GameFrameworkEntry::Shutdown()
{
    // Backwards, lowest priority first. All modules still exist during this loop; they are
    // destroyed only when the map is cleared below.
    for (size_t i = ordered->size(); i-- > 0;)
        Guarded("module", [&] { (*ordered)[i]->Shutdown(); });
    ordered->clear();
    modules->clear();
    pass = Pass();
    ReferencePool::ClearAll();
}
