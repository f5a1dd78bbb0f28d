/*
 * Hands a bound object from parent to parent while a timeline plays. Each Show gives a clip its
 * frame when the time lies within it and its pause otherwise. The playables are built from the
 * clips on the first Show, and anew after SetClips has emptied them.
 */
#include "game/framework/motion/ParentTrack.h"

#include "engine/scene/SceneObject.h"

COMPONENT(ParentTrack)

void ParentTrack::SetClips(std::vector<SetParentClip> newClips)
{
    clips = std::move(newClips);
    playables.clear();
}

// Names are looked up once, before anything has moved away.
void ParentTrack::Create()
{
    const Timeline* timeline = GetAbove<Timeline>();
    const Placed& owner = timeline ? *static_cast<const Placed*>(timeline) : *this;
    boundObject = owner.FindBelow(bound);
    for (const SetParentClip& clip : clips)
        playables.push_back(clip.CreatePlayable(owner));
}

void ParentTrack::Show(float time)
{
    if (playables.size() != clips.size())
        Create();
    // The end is exclusive: with clips 0.5 to 1.5 and 1.5 to 9, the time 1.5 belongs to the second
    // alone. Pausing a clip arms it to move the object again.
    for (size_t i = 0; i < clips.size(); ++i)
        if (time >= clips[i].start && time < clips[i].end)
            playables[i].ProcessFrame(boundObject.Get());
        else
            playables[i].OnBehaviourPause();
}

void ParentTrack::Pause()
{
    for (SetParentBehaviour& playable : playables)
        playable.OnBehaviourPause();
}
