#pragma once

#include "engine/render/Camera.h"
#include "game/framework/GameFrameworkComponent.h"

#include <functional>
#include <string>

// GameManager::Scene(): the camera that features look through, and the change from one scene to the next.
class SceneComponent : public GameFrameworkComponent {
public:
    Camera& MainCamera() const { return Camera::Main(); }

    // The present scene goes when the next one is there. The action gets its root, or null when it could not be loaded;
    // then everything stays as it is.
    void LoadSceneAsync(const std::string& nextSceneName, std::function<void(SceneObject*)> completeAction);
    float GetPercentComplete() const { return percentComplete; } // 0 to 1, of the load begun last

private:
    float percentComplete = 0;
    FIELDS(SceneComponent, GameFrameworkComponent)
};
