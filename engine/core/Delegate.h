#pragma once

#include "engine/core/Log.h"
#include "engine/core/Object.h"

#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

using Action = std::function<void()>;
template <class... Arguments> using ActionOf = std::function<void(Arguments...)>;

template <class Signature> class Delegate;

// A callable that can be compared, so that what was subscribed can be unsubscribed: the same method of the same object
// is the same delegate. One made from an Object's method falls silent when that object is destroyed.
//
//     Delegate<void(int)> handler(this, &Panel::OnCoins);
template <class Result, class... Arguments> class Delegate<Result(Arguments...)> {
public:
    Delegate() = default;
    Delegate(std::nullptr_t) {}

    template <class T, class Class>
    Delegate(T* object, Result (Class::*method)(Arguments...)) : object(static_cast<Class*>(object))
    {
        static_assert(sizeof(method) <= sizeof(this->method));
        std::memcpy(this->method, &method, sizeof(method));
        if constexpr (std::is_base_of_v<Object, T>)
            owner = object->Handle();
        call = [](const Delegate& self, Arguments... arguments) -> Result {
            Result (Class::*method)(Arguments...);
            std::memcpy(&method, self.method, sizeof(method));
            return (static_cast<Class*>(self.object)->*method)(std::forward<Arguments>(arguments)...);
        };
    }

    Delegate(Result (*function)(Arguments...)) : object(reinterpret_cast<void*>(function))
    {
        if (function)
            call = [](const Delegate& self, Arguments... arguments) -> Result {
                return reinterpret_cast<Result (*)(Arguments...)>(self.object)(std::forward<Arguments>(arguments)...);
            };
    }

    // Any other callable equals only its own copies.
    template <class F>
    requires(std::is_class_v<F> && !std::is_same_v<F, Delegate> && std::is_invocable_r_v<Result, F, Arguments...>)
        Delegate(F callable)
        : closure(std::make_shared<std::function<Result(Arguments...)>>(std::move(callable)))
    {
        object = closure.get();
        call = [](const Delegate& self, Arguments... arguments) -> Result {
            return (*self.closure)(std::forward<Arguments>(arguments)...);
        };
    }

    explicit operator bool() const { return call && IsOwnerAlive(); }
    bool IsOwnerAlive() const { return owner == ObjectHandle() || Object::Living(owner); }
    const void* Target() const { return object; }

    Result operator()(Arguments... arguments) const
    {
        if (*this)
            return call(*this, std::forward<Arguments>(arguments)...);
        if constexpr (!std::is_void_v<Result>)
            return Result();
    }

    bool operator==(const Delegate& other) const
    {
        return call == other.call && object == other.object && owner == other.owner &&
               std::memcmp(method, other.method, sizeof(method)) == 0;
    }

private:
    void* object = nullptr;
    ObjectHandle owner;
    unsigned char method[2 * sizeof(void*)] = {};
    Result (*call)(const Delegate&, Arguments...) = nullptr;
    std::shared_ptr<std::function<Result(Arguments...)>> closure;
};

template <class... Arguments> class Event;

// A list of listeners that may change while it is being called: who leaves is not called any more, who joins waits for
// the next call. One that throws is logged, and the others are still called.
//
//     Event<int> CoinsChanged;
//     CoinsChanged.Add({this, &Panel::OnCoins});   CoinsChanged(5);
template <class... Arguments> class Event {
public:
    using Listener = Delegate<void(Arguments...)>;

    void Add(Listener listener) { listeners.push_back(std::move(listener)); }
    void Remove(const Listener& listener)
    {
        for (size_t i = listeners.size(); i-- > 0;)
            if (listeners[i] == listener)
                return Drop(i);
    }
    void Clear()
    {
        for (size_t i = listeners.size(); i-- > 0;)
            Drop(i);
    }
    bool IsEmpty() const
    {
        for (const Listener& listener : listeners)
            if (listener)
                return false;
        return true;
    }

    void operator()(Arguments... arguments)
    {
        ++depth;
        for (size_t i = 0, count = listeners.size(); i < count; ++i) {
            Listener listener = listeners[i]; // the list may grow and move meanwhile
            Guarded("event", [&] { listener(arguments...); });
        }
        if (--depth == 0)
            std::erase_if(listeners, [](const Listener& listener) { return !listener; });
    }

private:
    void Drop(size_t index)
    {
        if (depth)
            listeners[index] = nullptr;
        else
            listeners.erase(listeners.begin() + static_cast<long>(index));
    }

    std::vector<Listener> listeners;
    int depth = 0;
};
