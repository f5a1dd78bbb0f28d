/*
 * Fills one slot for each service with a component found below the manager, and drives the modules
 * every frame. Service and HasService read these slots by their place in the service list. Apart
 * from the slots, components enter themselves in gameManagerComponents when they are created and
 * leave it when they are destroyed; that list is searched by class name and refuses a second
 * component of a class it already has. EachFrame passes the time on to GameFrameworkEntry, and the
 * manager's end shuts the modules down.
 */
#include "game/framework/GameManager.h"

#include "engine/core/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Pointer.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "game/framework/saves/ClockKeeper.h"

#include <array>

COMPONENT(GameManager)

namespace {

struct ServiceNames {
    std::string_view service;
    std::string_view component;
};
// ServiceOrder is made from the same list, so its values are the indices of this array and of the
// slots. SERVICE(UI, GameUIComponent) becomes {"UI", "GameUIComponent"}.
#define SERVICE(Name, Class) {#Name, #Class},
constexpr ServiceNames Services[] = {GAME_SERVICES(SERVICE)};
#undef SERVICE

PerGame<std::array<Ref<Component>, std::size(Services)>> services;
PerGame<std::vector<Ref<GameFrameworkComponent>>> gameManagerComponents;

std::string_view ClassName(const Component& component)
{
    return component.Type().info().name;
}

} // namespace

Component& GameManager::Service(ServiceOrder service)
{
    const auto index = static_cast<size_t>(service);
    Component* component = (*services)[index].Get();
    if (!component)
        throw std::runtime_error(Format("The service {0} is missing.", Services[index].service));
    return *component;
}

bool GameManager::HasService(ServiceOrder service)
{
    return static_cast<bool>((*services)[static_cast<size_t>(service)]);
}

Registration GameManager::Replace(GameFrameworkComponent& component)
{
    // Goes from the component's own class up through its bases, so a class derived from
    // SoundComponent takes the Sound slot although its own name is not in the list.
    for (const ClassInfo* info = &component.Type().info(); info; info = info->base())
        for (size_t i = 0; i < services->size(); ++i)
            if (Services[i].component == info->name)
                return Registration(
                    [i, before = std::exchange((*services)[i], &component)] { (*services)[i] = before; });
    throw std::invalid_argument(std::string(ClassName(component)) + " is no service");
}

void GameManager::WhenCreated()
{
    SceneObject& lasting = ::Scene::Get().Lasting(); // services survive what comes and goes
    if (!IsBelow(lasting))
        SetParent(&lasting);
    Log::SetLogHelper(std::make_unique<DefaultLogHelper>());
    // Searches the objects and not gameManagerComponents, so it does not matter which components
    // have registered by now.
    std::vector<GameFrameworkComponent*> collected = GetAllBelow<GameFrameworkComponent>();
    for (size_t i = 0; i < services->size(); ++i) {
        // Only the exact class name counts here, unlike in Replace, and the first match wins. A
        // service without a match gets an empty slot, which Service reports when it is asked for.
        auto found = std::find_if(collected.begin(), collected.end(), [i](const GameFrameworkComponent* component) {
            return ClassName(*component) == Services[i].component;
        });
        (*services)[i] = found == collected.end() ? nullptr : *found;
    }
}

void GameManager::EachFrame()
{
    // Stands before the test for a pause, so it runs in paused frames as well.
    ClockKeeper::Look();
    if (IsPause)
        return;
    const float seconds = Clock::Get().Delta(), realSeconds = Clock::Get().UnscaledDelta();
    // In a slice a module's turn may come some frames later, too late for this press or release,
    // so such a frame gives them all a turn regardless of the budget.
    const bool isTap = Pointer::Exists() && (Pointer::Get().WentDown() || Pointer::Get().WentUp());
    if (isTap) // which can be seen in this frame only
        GameFrameworkEntry::Update(seconds, realSeconds);
    else
        GameFrameworkEntry::UpdateSlice(seconds, realSeconds, FrameBudget);
}

void GameManager::WhenDestroyed()
{
    GameFrameworkEntry::Shutdown();
}

void GameManager::RegisterComponent(GameFrameworkComponent* component)
{
    if (!component) {
        Log::Error("GameManagerComponent is invaild");
        return;
    }
    // A refused component is only logged and lives on outside the list.
    if (GetGameComponent(ClassName(*component))) {
        Log::Error("GameManagerComponent type '{0}' is already exist.", ClassName(*component));
        return;
    }
    gameManagerComponents->push_back(component);
    Log::Info("Register {0} success", ClassName(*component));
}

void GameManager::UnregisterComponent(GameFrameworkComponent& component)
{
    std::string_view name = ClassName(component);
    // Finds by class name, not by address, so a caller must first make sure that the registered
    // one is meant, as WhenDestroyed does. Empty references are skipped.
    auto found = std::find_if(gameManagerComponents->begin(), gameManagerComponents->end(),
                              [name](const auto& registered) { return registered && ClassName(*registered) == name; });
    if (found == gameManagerComponents->end()) {
        Log::Warning("{0} not register", name);
        return;
    }
    gameManagerComponents->erase(found);
    Log::Info("Unregister {0} success", name);
}

GameFrameworkComponent* GameManager::GetGameComponent(std::string_view className)
{
    for (const Ref<GameFrameworkComponent>& component : *gameManagerComponents)
        if (component && ClassName(*component) == className)
            return component.Get();
    return nullptr;
}

void GameFrameworkComponent::WhenCreated()
{
    GameManager::RegisterComponent(this);
}

void GameFrameworkComponent::WhenDestroyed()
{
    // A component that was refused as a second of its class must not take the first one out of the
    // list when it goes.
    if (GameManager::GetGameComponent(ClassName(*this)) == this)
        GameManager::UnregisterComponent(*this);
}
