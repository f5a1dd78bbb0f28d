#pragma once

#include "engine/core/Registry.h"

#include <string_view>

// All saved models, in the order in which a start loads them.
struct ModelRegistry {
    static inline Registry<void (*)()> AllModels;

    static bool InitModel(std::string_view name); // false: there is none of that name
};

#define MODEL(order, Class) REGISTER(ModelRegistry::AllModels, order, Class, [] { Class::Instance(); })
