#pragma once

#include "game/framework/PerGame.h"
#include "game/framework/sound/PlaySoundParams.h"
#include "game/framework/sound/SoundType.h"

#include <string>

// Shortcuts for the sounds that features play. Each answers the request's number, or 0 when nothing was played.
class SoundExtension {
public:
    static int PlayMusic(const std::string& name, float volumeInSoundGroup = 1); // in place of the track before
    static void StopMusic(float fadeOutSeconds = 0);
    static bool HasMusic() { return !RecordCurMusicName->empty(); }
    static void PauseMusic(); // it keeps its place
    static void ResumeMusic();
    static void MuteMusic(bool mute);
    static void MuteAudio(bool mute);
    static int PlayAudio(const std::string& name, const PlaySoundParams& params = {});
    static int PlayAudio(SoundType type) { return type == SoundType::None ? 0 : PlayAudio(ToText(type)); }
    static int PlayAudio(const std::string& name, int priority, bool loop = false);
    static int PlayUISound(const std::string& name);
    static int PlayUIOpenSound() { return 0; } // the layouts' own buttons sound already
    static int PlayUICloseSound() { return 0; }

private:
    static int Play(const std::string& name, const char* group, const PlaySoundParams& params);
    static inline PerGame<int> musicSerialId;
    static inline PerGame<std::string> RecordCurMusicName;
};
