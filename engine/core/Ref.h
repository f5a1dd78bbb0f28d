#pragma once

#include "engine/core/Object.h"

#include <cstddef>
#include <type_traits>
#include <utility>

[[noreturn]] void ThrowDeadReference(const void* reference);

// Points to an object that somebody else owns, and turns false the moment that object is destroyed. T need only be
// declared where a Ref<T> is. Using one that is false throws, and the frame goes on.
template <class T> class Ref {
public:
    using Target = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : handle(object ? static_cast<const Object*>(object)->Handle() : ObjectHandle()) {}
    Ref(T& object) : Ref(&object) {}
    template <class U>
    requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>) Ref(const Ref<U>& other) : handle(other.Handle())
    {
    }

    T* Get() const { return static_cast<T*>(Object::Living(handle)); }
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        T* object = Get();
        if (!object)
            ThrowDeadReference(this);
        return *object;
    }
    explicit operator bool() const { return Object::Living(handle) != nullptr; }
    ObjectHandle Handle() const { return handle; }

    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* object) const { return Get() == object; }

private:
    ObjectHandle handle;
};

// A field that a layout may leave empty. Whoever uses it asks first whether it is there.
template <class T> class OptionalRef : public Ref<T> {
public:
    static constexpr bool MayBeMissing = true;
    using Ref<T>::Ref;
    OptionalRef(const Ref<T>& other) : Ref<T>(other) {}
};

// Wraps a callback that may come after its owner is gone; then it does nothing.
//
//     assets.Load(name, WhileAlive(this, [this](Sprite picture) { Icon->SetSprite(picture); }));
template <class F> auto WhileAlive(const Object* owner, F callback)
{
    return [handle = owner->Handle(), callback = std::move(callback)](auto&&... arguments) mutable {
        if (Object::Living(handle))
            callback(std::forward<decltype(arguments)>(arguments)...);
    };
}
