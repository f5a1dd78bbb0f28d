#include "game/framework/GameFrameworkEntry.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "game/framework/ReferencePool.h"

#include <map>
#include <stdexcept>
#include <vector>

namespace {

struct Module {
    std::unique_ptr<GameFrameworkModule> module;
    void* asRequested = nullptr;
};

std::map<const void*, GameFrameworkEntry::Factory>& Factories()
{
    static std::map<const void*, GameFrameworkEntry::Factory> factories;
    return factories;
}

std::map<const void*, Module> modules;
std::vector<GameFrameworkModule*> ordered; // highest priority first, then the one made first
size_t cursor = 0;                         // whose turn it is; 0: a new pass begins
float passSeconds = 0;
float passRealSeconds = 0;

void Insert(GameFrameworkModule& module)
{
    size_t at = 0;
    while (at < ordered.size() && ordered[at]->Priority() >= module.Priority())
        ++at;
    ordered.insert(ordered.begin() + static_cast<long>(at), &module);
    if (cursor && at < cursor)
        ++cursor; // the pass goes on with the same module
}

} // namespace

void GameFrameworkEntry::Register(const void* tag, Factory factory)
{
    Factories()[tag] = factory;
}

void* GameFrameworkEntry::GetModule(const void* tag, const std::type_info& type)
{
    auto found = modules.find(tag);
    if (found != modules.end())
        return found->second.asRequested;
    auto factory = Factories().find(tag);
    if (factory == Factories().end())
        throw std::invalid_argument("Can not find Game Framework module type '" + TypeName(type) + "'.");
    std::unique_ptr<GameFrameworkModule> module = factory->second.make();
    void* asRequested = factory->second.cast(*module);
    Insert(*module);
    modules[tag] = {std::move(module), asRequested};
    return asRequested;
}

void GameFrameworkEntry::UpdateSlice(float elapseSeconds, float realElapseSeconds, float maxFrameTime)
{
    if (cursor == 0)
        passSeconds = passRealSeconds = 0;
    double start = Clock::Get().RealTime();
    passSeconds += elapseSeconds;
    passRealSeconds += realElapseSeconds;
    while (cursor < ordered.size()) {
        GameFrameworkModule* module = ordered[cursor++]; // first: one that throws must not hold up the others
        Guarded("module", [&] { module->Update(passSeconds, passRealSeconds); });
        if (Clock::Get().RealTime() - start >= maxFrameTime)
            break;
    }
    if (cursor >= ordered.size())
        cursor = 0;
}

void GameFrameworkEntry::Update(float elapseSeconds, float realElapseSeconds)
{
    for (size_t i = 0; i < ordered.size(); ++i)
        ordered[i]->Update(elapseSeconds, realElapseSeconds);
}

void GameFrameworkEntry::Shutdown()
{
    for (size_t i = ordered.size(); i-- > 0;)
        Guarded("module", [&] { ordered[i]->Shutdown(); });
    ordered.clear();
    cursor = 0;
    modules.clear();
    ReferencePool::ClearAll();
}
