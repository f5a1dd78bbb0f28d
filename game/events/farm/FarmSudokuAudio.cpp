/*
 * Plays the sounds of the farm through SoundExtension, each with a volume that balances it against
 * the rest. Animals are looked up in a table by id, and one with several entries gets one of them
 * by chance.
 */
#include "game/events/farm/FarmSudokuAudio.h"

#include "game/framework/Dice.h"
#include "game/framework/sound/SoundExtension.h"

#include <algorithm>
#include <iterator>
#include <vector>

namespace {

struct Voice {
    const char* animalId;
    const char* sound;
    float volume;
};

// One row for each sound, not for each animal: the cat has two, at 0.59 and 1.18, so that each
// recording keeps its own volume.
constexpr Voice Voices[] = {
    {"chicken", "SE_Chicken", 1}, {"mouse", "SE_Rat", 1.08f},   {"cat", "SE_Cat_1", 0.59f},
    {"cat", "SE_Cat_2", 1.18f},   {"dog", "SE_Dog", 0.63f},     {"rabbit", "SE_Rabbit", 0.34f},
    {"pig", "SE_Pig", 1.44f},     {"sheep", "SE_Sheep", 1.13f}, {"cow", "SE_Cow", 0.99f},
};

} // namespace

void FarmSudokuAudio::PlayAnimalHappy(const std::string& animalId)
{
    std::vector<Voice> own;
    // One side is a std::string, so this compares the letters and not the pointers.
    std::ranges::copy_if(Voices, std::back_inserter(own),
                         [&animalId](const Voice& voice) { return voice.animalId == animalId; });
    // An id without a row stays silent, and Choose is not asked to pick from an empty list.
    if (own.empty())
        return;
    const Voice voice = Dice().Choose(own);
    SoundExtension::PlayAudio(voice.sound, {.volumeInSoundGroup = voice.volume});
}

void FarmSudokuAudio::PlayRedX()
{
    SoundExtension::PlayAudio("SFX_Viravova_RedX");
}

void FarmSudokuAudio::PlayPraise()
{
    constexpr float Softly = 0.5f; // it comes often
    SoundExtension::PlayAudio("SFX_Level_Praise", {.volumeInSoundGroup = Softly});
}
