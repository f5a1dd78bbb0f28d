/*
 * Creates a model by its registered name, by running the function stored with it.
 */
#include "game/data/models/ModelRegistry.h"

bool ModelRegistry::InitModel(std::string_view name)
{
    for (const auto& model : AllModels)
        if (model.name == name) {
            model.what();
            return true;
        }
    return false;
}
