#include "engine/audio/AudioClip.h"

#include "engine/audio/AudioDevice.h"
#include "engine/audio/OggReader.h"
#include "engine/core/Log.h"

#include <AL/al.h>
#include <stdexcept>

std::shared_ptr<const AudioClip> AudioClip::Load(std::shared_ptr<const std::string> ogg)
{
    if (!ogg)
        return nullptr;
    std::shared_ptr<AudioClip> clip(new AudioClip);
    bool isFine = Guarded("sound", [&] {
        OggReader reader(ogg);
        clip->length = reader.Length();
        clip->channels = reader.Channels();
        clip->rate = reader.Rate();
        if (clip->length <= LongestDecoded)
            reader.Read(clip->samples, static_cast<size_t>(clip->length * static_cast<float>(clip->rate) + 1) *
                                           static_cast<size_t>(clip->channels));
        clip->ogg = std::move(ogg);
    });
    return isFine ? clip : nullptr;
}

AudioClip::~AudioClip()
{
    if (buffer && AudioDevice::Exists())
        alDeleteBuffers(1, &buffer);
}

unsigned AudioClip::Buffer() const
{
    if (!buffer && !samples.empty()) {
        alGenBuffers(1, &buffer);
        alBufferData(buffer, channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                     static_cast<ALsizei>(samples.size() * 2), rate);
    }
    return buffer;
}
