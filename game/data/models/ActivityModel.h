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

private:
    FIELDS(ActivityModel, void)
};
