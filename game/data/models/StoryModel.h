#pragma once

#include "game/data/models/BaseModel.h"

#include <vector>

struct StoryModelData {
    std::vector<std::string> RecordShowStoryIDs;

    FIELDS(StoryModelData, void, RecordShowStoryIDs)
};

// The scenes of the story that the player has seen, by chapter and step.
class StoryModel : public BaseModelService<StoryModel, StoryModelData> {
public:
    bool IsHaveShowStory(int chapterId, int buildSchedule) const;
    void RecordShowStoryData(int chapterId, int buildSchedule);

protected:
    CloudFields FieldsInCloud(StoryModelData& record) override { return {CLOUD(record, RecordShowStoryIDs)}; }

    FIELDS(StoryModel, void)
};
