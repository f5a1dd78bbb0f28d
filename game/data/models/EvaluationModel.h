#pragma once

#include "game/data/models/BaseModel.h"

struct EvaluationModelData {
    bool IsHaveOpenStoreReviewByIOS = false;

    FIELDS(EvaluationModelData, void, IsHaveOpenStoreReviewByIOS)
};

// Whether the store was asked for a review.
class EvaluationModel : public BaseModel<EvaluationModel, EvaluationModelData> {
    FIELDS(EvaluationModel, void)
};
