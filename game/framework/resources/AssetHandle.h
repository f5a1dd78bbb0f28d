#pragma once

#include "engine/core/Enums.h"

#include <functional>
#include <string>
#include <string_view>

class SceneObject;
class Value;

// What became of a request for an asset.
ENUM(LoadResourceStatus, Success = 0, NotExist, NotReady, DependencyError, TypeError, AssetError, AssetRelease)

// Names one load or one instance; whoever holds it gives it back with it. Two requests for one name get two handles.
struct AssetHandle {
    int id = 0; // 0: none
    std::string name;

    bool IsValid() const { return id != 0 && !name.empty(); }
    bool operator==(const AssetHandle& other) const { return id == other.id; }
};

using LoadAssetFailureCallback = std::function<void(LoadResourceStatus status, const std::string& message)>;
using InstantiateAssetSuccessCallback = std::function<void(SceneObject& instance)>;
