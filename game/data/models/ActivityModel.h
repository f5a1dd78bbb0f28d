#pragma once

#include "game/data/models/BaseModel.h"

#include <vector>

struct ActivityModelData {
    std::vector<int> RecordOverActivityIds;

    FIELDS(ActivityModelData, void, RecordOverActivityIds)
};

// The beanstalk activities that are over for the player.
class ActivityModel : public BaseModel<ActivityModel, ActivityModelData> {
public:
    bool IsContainOverActivityId(int id) const;
    void AddOverActivityId(int id);
    void ForgetAfter(int id); // those of later months: they were over while the clock was ahead

private:
    FIELDS(ActivityModel, void)
};
