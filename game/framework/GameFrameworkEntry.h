#pragma once

#include "engine/core/Fields.h"
#include "game/framework/GameFrameworkModule.h"

#include <memory>
#include <typeinfo>

// Makes the framework's modules when they are first asked for, and gives them their frames within a budget of real
// time: what does not fit into one frame goes on in the next, with the time that has passed since the pass began.
class GameFrameworkEntry {
public:
    // By the class a module was registered for: itself, or an interface where its users must not know it.
    template <class T> static T& GetModule()
    {
        return *static_cast<T*>(GetModule(&TagOf<T>, typeid(T), std::is_abstract_v<T>));
    }

    static void UpdateSlice(float elapseSeconds, float realElapseSeconds, float maxFrameTime);
    static void Update(float elapseSeconds, float realElapseSeconds); // every module once, however long it takes
    static void Shutdown();

    struct Factory {
        std::unique_ptr<GameFrameworkModule> (*make)();
        void* (*cast)(GameFrameworkModule&);
    };
    static void Register(const void* tag, Factory factory);

private:
    static void* GetModule(const void* tag, const std::type_info& type, bool isInterface);
};

// MODULE(EventManager), or MODULE_BEHIND(IResourceManager, ResourceManager), in the module's .cpp.
#define MODULE_BEHIND(Interface, Class)                                                                                \
    [[maybe_unused]] static const bool is##Class##Known =                                                              \
        (GameFrameworkEntry::Register(                                                                                 \
             &TagOf<Interface>, {[]() -> std::unique_ptr<GameFrameworkModule> { return std::make_unique<Class>(); },   \
                                 [](GameFrameworkModule& module) -> void* {                                            \
                                     return static_cast<Interface*>(static_cast<Class*>(&module));                     \
                                 }}),                                                                                  \
         true);
#define MODULE(Class) MODULE_BEHIND(Class, Class)
