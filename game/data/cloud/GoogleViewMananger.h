#pragma once

#include "services/review/StoreReview.h"

#include <functional>
#include <optional>
#include <vector>

// Asks the store for its own review sheet, once a run; where that fails, whoever asked opens the store's page.
class GoogleViewMananger {
public:
    using Done = std::function<void(bool isWell)>;

    static GoogleViewMananger& Mananger();
    void RequestReview(Done action);
    void LaunchReview(Done action);
    bool IsCanLaunch() const { return requested == ReviewErrorCode::NoError; }
    static void OpenStorePage();

private:
    bool isRequesting = false;
    std::optional<ReviewErrorCode> requested;
    std::vector<Done> waiting;
};
