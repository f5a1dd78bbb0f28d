#pragma once

#include "engine/core/Registration.h"

#include <list>
#include <memory>
#include <string>
#include <tuple>

// What features add to a list, each in its own .cpp: managers, steps on the return to the map, tabs of a window. The
// lower order comes first, then the name, so that it never depends on how the program was linked.
//
//     static inline Registry<Maker<TaskManagerBase>> Managers;             below: for (const auto& entry : Managers) …
//     REGISTER_CLASS(TaskComponent::Managers, 30, PinataTaskManager)       above, in the feature's .cpp
template <class T> class Registry {
public:
    struct Entry {
        int order;
        std::string name;
        T what;
    };

    Registration Add(int order, std::string name, T what)
    {
        auto place = entries.begin();
        while (place != entries.end() && std::tie(place->order, place->name) <= std::tie(order, name))
            ++place;
        place = entries.insert(place, {order, std::move(name), std::move(what)});
        return Registration([this, place] { entries.erase(place); });
    }

    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    bool IsEmpty() const { return entries.empty(); }

private:
    std::list<Entry> entries;
};

// For registries of things that are made when they are needed.
template <class Kind> using Maker = std::function<std::unique_ptr<Kind>()>;

// Registers what the last argument says under the name of the class.
#define REGISTER(registry, order, Class, ...)                                                                          \
    [[maybe_unused]] static const ::Registration JOINED(is##Class##Registered, __LINE__) =                             \
        (registry).Add(order, #Class, __VA_ARGS__);
// Registers a class that is made anew each time.
#define REGISTER_CLASS(registry, order, Class)                                                                         \
    REGISTER(registry, order, Class, [] { return std::make_unique<Class>(); })
