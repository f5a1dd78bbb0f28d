#pragma once

#include "engine/core/Current.h"
#include "engine/core/Enums.h"

#include <functional>

ENUM(ReviewErrorCode, NoError = 0, ErrorRequestingFlow, ErrorLaunchingFlow, PlayStoreNotFound)

// The store's own sheet for a review. Where there is no store, it says so.
class StoreReview : public Current<StoreReview> {
public:
    using Done = std::function<void(ReviewErrorCode error)>;

    virtual ~StoreReview() = default;
    virtual void RequestFlow(Done done);
    virtual void LaunchFlow(Done done);
};
