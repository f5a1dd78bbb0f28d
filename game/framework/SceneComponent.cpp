/*
 * Loads the next scene as an object and, once it has arrived, destroys the other children of the
 * scene root. Progress has no steps between: 0 from the start of a load, 1 on arrival, and still 0
 * after a failure.
 */
#include "game/framework/SceneComponent.h"

#include "engine/scene/Scene.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

COMPONENT(SceneComponent)

void SceneComponent::LoadSceneAsync(const std::string& nextSceneName, std::function<void(SceneObject*)> completeAction)
{
    percentComplete = 0;
    auto arrived = [this, completeAction](SceneObject& next) {
        std::span<SceneObject* const> present = Scene::Get().Root().Children();
        // Walks a copy, since destroying objects may change the children that the span looks at.
        for (SceneObject* object : std::vector(present.begin(), present.end()))
            if (object != &next)
                object->Destroy();
        percentComplete = 1;
        if (completeAction)
            completeAction(&next);
    };
    auto failed = [completeAction](LoadResourceStatus, const std::string&) {
        if (completeAction)
            completeAction(nullptr);
    };
    // The failure handler does not touch this component, so it goes without WhileAlive.
    GameManager::Resource().InstantiateAsync(nextSceneName, nullptr, WhileAlive(this, arrived), failed);
}
