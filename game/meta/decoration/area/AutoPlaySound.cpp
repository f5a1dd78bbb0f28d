/*
 * Repeats a sound at a fixed interval and keeps the ID of the last one, so that muting or the next
 * repeat can stop it.
 */
#include "game/meta/decoration/area/AutoPlaySound.h"

#include "engine/core/Clock.h"
#include "game/framework/GameManager.h"
#include "game/framework/sound/SoundComponent.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(AutoPlaySound)

void AutoPlaySound::EachFrame()
{
    // Time runs on while muted, so the first repeat after ResumeSound may come before a full
    // interval has passed.
    accumulatedTime += Clock::Get().Delta();
    if (accumulatedTime <= playSoundInterval)
        return;
    accumulatedTime = 0;
    PlaySound();
}

void AutoPlaySound::PlaySound()
{
    if (isMute || !GameManager::HasSound())
        return;
    Stop();
    audioIDCache = SoundExtension::PlayAudio(soundName, {.volumeInSoundGroup = volumn});
}

void AutoPlaySound::MuteSound()
{
    Stop();
    isMute = true;
}

void AutoPlaySound::ResumeSound()
{
    isMute = false;
    PlaySound();
}

void AutoPlaySound::Stop()
{
    if (audioIDCache >= 0 && GameManager::HasSound())
        GameManager::Sound().StopSound(audioIDCache);
    audioIDCache = -1;
}
