#pragma once

#include "engine/core/Delegate.h"
#include "game/data/models/CloudMap.h"

// Something that has a part in the player's document in the cloud.
class IServiceModel {
public:
    virtual ~IServiceModel() = default;
    virtual CloudMap GetNeedSaveToServiceDictAllModelVersion() = 0;

    // Reads its part and changes nothing yet: what it returns does. It throws where something cannot be read, so that
    // a document is taken over whole or not at all.
    virtual Action ReadServiceData(const CloudMap& document) = 0;
    void SaveServiceDataToLocalAllModelVersion(const CloudMap& document) { ReadServiceData(document)(); }
};
