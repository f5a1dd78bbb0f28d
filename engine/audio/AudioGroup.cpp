/*
 * Passes volume and mute on to the group's sources; on destruction each SetGroup(nullptr) shortens
 * the list until it is empty.
 */
#include "engine/audio/AudioGroup.h"

#include "engine/audio/AudioSource.h"

AudioGroup::~AudioGroup()
{
    while (!sources.empty())
        sources.back()->SetGroup(nullptr);
}

void AudioGroup::SetVolume(float newVolume)
{
    volume = newVolume;
    Apply();
}

void AudioGroup::SetMute(bool muted)
{
    isMuted = muted;
    Apply();
}

void AudioGroup::Apply()
{
    for (AudioSource* source : sources)
        source->ApplyVolume();
}
