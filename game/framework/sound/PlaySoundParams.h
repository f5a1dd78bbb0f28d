#pragma once

// How one sound is to be played.
struct PlaySoundParams {
    float time = 0; // where it begins, in seconds
    bool muteInSoundGroup = false;
    bool loop = false;
    int priority = 0; // the more important keeps its agent
    float volumeInSoundGroup = 1;
    float fadeInSeconds = 0;
    float pitch = 1;
    float panStereo = 0;
};
