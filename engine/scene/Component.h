#pragma once

#include "engine/core/Fields.h"
#include "engine/scene/Placed.h"
#include "engine/scene/Routine.h"

#include <memory>

// The hooks a class overrides, found out at compile time, so that a frame only calls those that do something.
enum class Hook : unsigned { EachFrame = 1, LateInFrame = 2, WhenResized = 4, WhenSeen = 8 };

// What a scene object can do. Derive, override the hooks that are needed, and list the fields that a layout fills or a
// clone copies:
//
//     class Sway : public Component {
//         void EachFrame() override;
//         float angle = 4;
//         FIELDS(Sway, Component, angle)
//     };
//     COMPONENT(Sway)    // in the .cpp: from here on <Sway angle="6"/> works in layouts
//
// A Ref field is filled with the component or object of the same name below. An exception thrown in a hook is logged
// with the object's path, and the frame goes on.
class Component : public Object, public Placed {
public:
    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool enabled);
    const ComponentClass& Type() const { return *type; }
    bool IsRunning() const; // enabled, on an object that is active in the tree

    // Runs a routine that ends with this component's object at the latest: deactivating or destroying it stops the
    // routine, SetEnabled(false) does not. Its first step runs before Start returns.
    RunningRoutine Start(Routine routine);
    void StopRoutines();

protected:
    Component() = default;

    virtual void WhenCreated() {} // once, before whoever made it goes on; fields are filled, children exist
    virtual void WhenEnabled() {}
    virtual void WhenStarted() {} // once, before its first frame
    virtual void EachFrame() {}
    virtual void LateInFrame() {} // after every EachFrame and routine
    virtual void WhenDisabled() {}
    virtual void WhenDestroyed() {}       // once, if it was created; everything below it has heard of it already
    virtual void WhenResized() {}         // its rectangle changed size or pivot; if asleep, it hears when it wakes
    virtual void WhenSeen(bool isSeen) {} // came into or left the camera's picture
    virtual void WhenDressed() {}         // another look of its layout has filled fields of its object anew

private:
    friend class SceneObject;
    friend class Placed;
    friend class Scene;
    friend class Copier;
    friend class DrawList;
    friend class LookTaker;
    friend struct HookFinder;

    void Call(void (Component::*hook)()); // what it throws is logged, with the object's path
    void Create();
    void Wake();  // calls what is due now that it may run
    void Sleep(); // and now that it may not
    void TellResized();
    void TellEnd();

    static constexpr size_t Nowhere = static_cast<size_t>(-1);

    const ComponentClass* type = nullptr;
    size_t placeEachFrame = Nowhere; // in the scene's lists of those to call
    size_t placeLateInFrame = Nowhere;
    bool isEnabled = true;
    bool isCreated = false;
    bool isStarted = false;
    bool isHeard = false;     // WhenEnabled was called and WhenDisabled not yet
    bool isSeen = false;      // as WhenSeen was last told
    bool wasResized = false;  // while it slept
    bool hasRoutines = false; // or had some

    FIELDS(Component, void)
};

struct HookFinder {
    template <class T> static constexpr unsigned Of()
    {
        unsigned hooks = 0;
        if (!std::is_same_v<decltype(&T::EachFrame), void (Component::*)()>)
            hooks |= static_cast<unsigned>(Hook::EachFrame);
        if (!std::is_same_v<decltype(&T::LateInFrame), void (Component::*)()>)
            hooks |= static_cast<unsigned>(Hook::LateInFrame);
        if (!std::is_same_v<decltype(&T::WhenResized), void (Component::*)()>)
            hooks |= static_cast<unsigned>(Hook::WhenResized);
        if (!std::is_same_v<decltype(&T::WhenSeen), void (Component::*)(bool)>)
            hooks |= static_cast<unsigned>(Hook::WhenSeen);
        return hooks;
    }
};

// All that the scene and the layouts need to know to make a component.
struct ComponentClass {
    const ClassInfo& (*info)();
    std::unique_ptr<Component> (*make)();
    unsigned hooks;

    bool Has(Hook hook) const { return hooks & static_cast<unsigned>(hook); }
    static const ComponentClass* Find(std::string_view name); // among those registered; null when unknown
    static void Register(const ComponentClass& type);
    static std::vector<std::string> Names();
};

template <class T> const ComponentClass& ComponentClassOf()
{
    static constexpr ComponentClass type{[]() -> const ClassInfo& {
                                             static_assert(std::is_base_of_v<Component, T>);
                                             return ClassOf<T>();
                                         },
                                         []() -> std::unique_ptr<Component> { return std::make_unique<T>(); },
                                         HookFinder::Of<T>()};
    return type;
}

// Makes a class known by its name, so that layouts can use it.
#define COMPONENT(T)                                                                                                   \
    [[maybe_unused]] static const bool is##T##Registered = (ComponentClass::Register(ComponentClassOf<T>()), true);
