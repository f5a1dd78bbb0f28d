/*
 * Turns Ogg data into sound for OpenAL. Load decodes a short clip whole and of a streamed one only
 * the beginning, which TakeBeginning gives away together with its reader. Buffer hands the samples
 * to the device when they are first wanted, and again when the device's serial has changed.
 */
#include "engine/audio/AudioClip.h"

#include "engine/audio/AudioDevice.h"
#include "engine/audio/OggReader.h"
#include "engine/core/Log.h"

#include <AL/al.h>
#include <stdexcept>
#include <utility>

std::shared_ptr<const AudioClip> AudioClip::Load(std::shared_ptr<const std::string> ogg)
{
    if (!ogg)
        return nullptr;
    std::shared_ptr<AudioClip> clip(new AudioClip);
    bool isFine = Guarded("sound", [&] {
        auto reader = std::make_unique<OggReader>(ogg);
        clip->channels = reader->Channels();
        clip->rate = reader->Rate();
        // In seconds: a total of 66150 at a rate of 44100 gives 1.5.
        clip->length = static_cast<float>(reader->Total()) / static_cast<float>(clip->rate);
        if (clip->length <= 0)
            throw std::runtime_error("there is no sound in it");
        clip->ogg = std::move(ogg);
        // Without a device the clip still counts as loaded and knows its length.
        if (!AudioDevice::Exists())
            return;
        if (!clip->IsStreamed())
            return clip->Decode(); // now, while something is loading anyway, and not when it is to be heard
        reader->Read(clip->beginning.samples, clip->rate); // a second: it often begins as a screen opens
        clip->beginning.reader = std::move(reader);
    });
    return isFine ? clip : nullptr;
}

AudioClip::~AudioClip()
{
    // A buffer belongs to the device that made it; on a later one the same number could be another
    // clip's.
    if (buffer && AudioDevice::Exists() && AudioDevice::Get().Serial() == bufferSerial)
        alDeleteBuffers(1, &buffer);
}

void AudioClip::Decode() const
{
    OggReader reader(ogg);
    reader.Read(samples, reader.Total());
}

AudioClip::Beginning AudioClip::TakeBeginning() const
{
    // The first caller gets it, and those after find it empty, so no two share a reader.
    return std::exchange(beginning, {});
}

unsigned AudioClip::Buffer() const
{
    const int serial = AudioDevice::Get().Serial();
    if (bufferSerial != serial) {
        if (samples.empty())
            Decode();
        alGenBuffers(1, &buffer);
        alBufferData(buffer, channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                     static_cast<ALsizei>(samples.size() * sizeof(int16_t)), rate);
        // alBufferData has made its own copy. For a new device the empty samples make Decode run
        // again.
        samples = {};
        bufferSerial = serial;
    }
    return buffer;
}
