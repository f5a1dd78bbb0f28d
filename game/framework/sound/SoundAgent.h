#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/core/DateTime.h"
#include "game/framework/resources/AssetHandle.h"
#include "game/framework/sound/PlaySoundParams.h"

#include <memory>

class AudioGroup;

// Plays one sound of a group at a time. What ended by itself leaves its agent free; what is paused does not.
class SoundAgent {
public:
    explicit SoundAgent(AudioGroup& group) { source.SetGroup(&group); }

    bool IsPlaying() const { return source.IsPlaying() || source.IsPaused(); }
    bool IsFadingAway() const { return source.IsFadingAway(); }
    int SerialId() const { return serialId; } // of the request it plays or played last
    int Priority() const { return priority; }
    DateTime SetSoundAssetTime() const { return setSoundAssetTime; }

    void Play(int newSerialId, std::shared_ptr<const AudioClip> clip, AssetHandle newHandle,
              const PlaySoundParams& params);
    void Stop(float fadeOutSeconds);
    void Pause(float fadeOutSeconds);
    void Resume(float fadeInSeconds);
    void Update(float elapseSeconds);
    void ReleaseSound(); // gives back the clip it held

private:
    enum class After { Nothing, Stop, Pause };
    void FadeTo(float target, float seconds, After then);
    void ShowFade();

    AudioSource source;
    int serialId = 0;
    AssetHandle handle;
    int priority = 0;
    DateTime setSoundAssetTime;
    float volumeInSoundGroup = 1;

    // On top of the volume, so that a fade always leads back to what the sound was.
    float fade = 1;
    float fadeTarget = 1;
    float fadeSpeed = 0;
    After afterFade = After::Nothing;
};
