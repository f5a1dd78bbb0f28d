#pragma once

#include "engine/core/Registration.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/PerGame.h"

#include <string>
#include <string_view>

// Every service: what it is reached by, and its class.
#define GAME_SERVICES(SERVICE)                                                                                         \
    SERVICE(DataTable, DataTableComponent)                                                                             \
    SERVICE(DataNode, DataNodeComponent)                                                                               \
    SERVICE(Fsm, FsmComponent)                                                                                         \
    SERVICE(Procedure, ProcedureComponent)                                                                             \
    SERVICE(ObjectPool, ObjectPoolComponent)                                                                           \
    SERVICE(PlayerData, PlayerDataComponent)                                                                           \
    SERVICE(Resource, ResourceComponent)                                                                               \
    SERVICE(Download, DownloadComponent)                                                                               \
    SERVICE(Event, EventComponent)                                                                                     \
    SERVICE(Sound, SoundComponent)                                                                                     \
    SERVICE(Scene, SceneComponent)                                                                                     \
    SERVICE(Ads, AdsComponent)                                                                                         \
    SERVICE(Process, ProcessComponent)                                                                                 \
    SERVICE(Localization, LocalizationComponent)                                                                       \
    SERVICE(Firebase, FirebaseComponent)                                                                               \
    SERVICE(Purchase, PurchaseComponent)                                                                               \
    SERVICE(AppsFlyer, AppsFlyerComponent)                                                                             \
    SERVICE(UI, GameUIComponent)                                                                                       \
    SERVICE(Task, TaskComponent)                                                                                       \
    SERVICE(Objective, ObjectiveComponent)                                                                             \
    SERVICE(Notification, NotificationComponent)

// The root of the game: collects the service components below it and is the way to each of them. A service that is
// missing throws, and says which.
//
//     GameManager::UI().ShowUIForm<GameSettingPanel>();
class GameManager : public Component {
public:
// The class is named as a default, so that whoever only passes through need not know it.
#define SERVICE(Name, Class)                                                                                           \
    template <class T = class Class> static T& Name()                                                                  \
    {                                                                                                                  \
        return static_cast<T&>(Service(ServiceOrder::Name));                                                           \
    }                                                                                                                  \
    static bool Has##Name()                                                                                            \
    {                                                                                                                  \
        return HasService(ServiceOrder::Name);                                                                         \
    }
    GAME_SERVICES(SERVICE)
#undef SERVICE

    static inline PerGame<bool> IsPause;         // the modules stand still
    static inline PerGame<std::string> CurState; // the outside activity that has the screen, such as an advertisement
    static void SetMainThreadBlock() {}          // a hook: an advertisement may hold up the game now

    static void RegisterComponent(GameFrameworkComponent* component);
    static void UnregisterComponent(GameFrameworkComponent& component);
    static GameFrameworkComponent* GetGameComponent(std::string_view className);
    template <class T> static T* GetGameComponent()
    {
        return static_cast<T*>(GetGameComponent(std::string_view(ClassOf<T>().name)));
    }

    // Puts a service of a test's own, which may be of a derived class, in the place of the real one for as long as the
    // answer is kept.
    static Registration Replace(GameFrameworkComponent& component);

protected:
    void WhenCreated() override;
    void EachFrame() override;
    void WhenDestroyed() override;

private:
#define SERVICE(Name, Class) Name,
    enum class ServiceOrder { GAME_SERVICES(SERVICE) };
#undef SERVICE
    static Component& Service(ServiceOrder service);
    static bool HasService(ServiceOrder service);

    static constexpr float FrameBudget = 0.01f; // seconds for the modules

    FIELDS(GameManager, Component)
};
