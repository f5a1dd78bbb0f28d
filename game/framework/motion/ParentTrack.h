#pragma once

#include "engine/motion/Timeline.h"
#include "game/framework/motion/SetParentClip.h"

// Lets an object change hands while a timeline plays. Stands beside the timeline, and names the object it moves:
//
//     <Timeline … /> <ParentTrack bound="Key" clips="0.5 1.5 Hand, 1.5 9 Chest"/>
class ParentTrack : public TimelineTrack {
public:
    void Show(float time) override;
    void Pause() override;
    void SetClips(std::vector<SetParentClip> newClips);

    std::string bound;

private:
    void Create();

    std::vector<SetParentClip> clips;
    std::vector<SetParentBehaviour> playables; // one for each clip
    Ref<SceneObject> boundObject;

    FIELDS(ParentTrack, TimelineTrack, bound, clips)
};
