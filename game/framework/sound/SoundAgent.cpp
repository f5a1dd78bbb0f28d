/*
 * Drives one AudioSource and the fade laid over its volume. Play, Stop, Pause and Resume all go
 * through FadeTo, which replaces the running fade and what was to follow it. Update moves the fade
 * on, and ShowFade applies it and stops or pauses the source once the target is reached.
 */
#include "game/framework/sound/SoundAgent.h"

#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

void SoundAgent::Play(int newSerialId, std::shared_ptr<const AudioClip> clip, AssetHandle newHandle,
                      const PlaySoundParams& params)
{
    ReleaseSound();
    serialId = newSerialId;
    handle = std::move(newHandle);
    setSoundAssetTime = DateTime::UtcNow();
    priority = params.priority;
    volumeInSoundGroup = params.volumeInSoundGroup;
    source.SetClip(std::move(clip));
    source.SetMute(params.muteInSoundGroup);
    source.SetTime(params.time);
    source.SetLoop(params.loop);
    source.SetPitch(params.pitch);
    source.SetPan(params.panStereo);
    // Set before FadeTo, which reckons its speed from here; an earlier fade-out may have left 0.
    fade = params.fadeInSeconds > 0 ? 0 : 1;
    FadeTo(1, params.fadeInSeconds, After::Nothing);
    source.Play();
}

void SoundAgent::ReleaseSound()
{
    source.SetClip(nullptr);
    if (handle.IsValid() && GameManager::HasResource())
        GameManager::Resource().Release(handle);
    handle = {};
}

void SoundAgent::FadeTo(float target, float seconds, After then)
{
    fadeTarget = target;
    // From 1 to 0 in 2 seconds makes -0.5 a second.
    fadeSpeed = seconds > 0 ? (target - fade) / seconds : 0;
    afterFade = then;
    if (seconds <= 0)
        fade = target;
    ShowFade();
}

void SoundAgent::Stop(float fadeOutSeconds)
{
    // Update skips a source that is not playing, so a fade there would never end.
    FadeTo(0, source.IsPlaying() ? fadeOutSeconds : 0, After::Stop);
}

void SoundAgent::Pause(float fadeOutSeconds)
{
    FadeTo(0, fadeOutSeconds, After::Pause);
}

void SoundAgent::Resume(float fadeInSeconds)
{
    source.Resume();
    FadeTo(1, fadeInSeconds, After::Nothing);
}

void SoundAgent::ShowFade()
{
    source.SetVolume(volumeInSoundGroup * fade);
    if (fade != fadeTarget)
        return;
    After then = std::exchange(afterFade, After::Nothing);
    if (then == After::Stop)
        source.Stop();
    else if (then == After::Pause)
        source.Pause();
}

void SoundAgent::Update(float elapseSeconds)
{
    if (fade == fadeTarget || !source.IsPlaying())
        return;
    fade += fadeSpeed * elapseSeconds;
    // Past the target in either direction: 0.1 at -0.5 for 0.4 seconds gives -0.1, which becomes
    // 0. ShowFade needs the exact value to see the end.
    if ((fadeSpeed > 0) == (fade >= fadeTarget))
        fade = fadeTarget;
    ShowFade();
}
