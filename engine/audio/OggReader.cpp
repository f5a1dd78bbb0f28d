/*
 * Lets libvorbisfile decode from a string in memory and hands out 16-bit samples. Stream holds the
 * bytes, the place in them and the decoder, and the callbacks get its address, so it lives behind
 * a pointer and does not move. Seek() and Read() share that one decoder: each Read() goes on where
 * the last call left it.
 */
#include "engine/audio/OggReader.h"

#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <vorbis/vorbisfile.h>

struct OggReader::Stream {
    std::shared_ptr<const std::string> bytes;
    size_t at = 0;
    OggVorbis_File file{};

    static size_t ReadBytes(void* to, size_t size, size_t count, void* source)
    {
        auto& stream = *static_cast<Stream*>(source);
        // SeekBytes() keeps the place within the bytes, so the subtraction cannot wrap. At the end
        // this gives 0, as fread would.
        size_t read = std::min(size * count, stream.bytes->size() - stream.at);
        std::memcpy(to, stream.bytes->data() + stream.at, read);
        stream.at += read;
        return size ? read / size : 0;
    }

    static int SeekBytes(void* source, ogg_int64_t offset, int whence)
    {
        auto& stream = *static_cast<Stream*>(source);
        ogg_int64_t from = whence == SEEK_SET   ? 0
                           : whence == SEEK_CUR ? static_cast<ogg_int64_t>(stream.at)
                                                : static_cast<ogg_int64_t>(stream.bytes->size());
        ogg_int64_t to = from + offset;
        // The very end is a valid place, since the library seeks there to learn the size. A
        // refused seek leaves the place unchanged.
        if (to < 0 || to > static_cast<ogg_int64_t>(stream.bytes->size()))
            return -1;
        stream.at = static_cast<size_t>(to);
        return 0;
    }

    static long TellBytes(void* source) { return static_cast<long>(static_cast<Stream*>(source)->at); }
};

OggReader::OggReader(std::shared_ptr<const std::string> ogg) : stream(std::make_unique<Stream>())
{
    stream->bytes = std::move(ogg);
    // There is nothing to close: the shared pointer owns the bytes.
    ov_callbacks callbacks{Stream::ReadBytes, Stream::SeekBytes, nullptr, Stream::TellBytes};
    if (ov_open_callbacks(stream.get(), &stream->file, nullptr, 0, callbacks) != 0)
        throw std::runtime_error("this is no OGG");
}

OggReader::~OggReader()
{
    ov_clear(&stream->file);
}

int OggReader::Channels() const
{
    return ov_info(&stream->file, -1)->channels;
}

int OggReader::Rate() const
{
    return static_cast<int>(ov_info(&stream->file, -1)->rate);
}

int64_t OggReader::Total() const
{
    return ov_pcm_total(&stream->file, -1);
}

void OggReader::Seek(int64_t position)
{
    ov_pcm_seek(&stream->file, position);
}

bool OggReader::Read(std::vector<int16_t>& samples, int64_t count)
{
    samples.resize(static_cast<size_t>(count * Channels()));
    size_t read = 0;
    // ov_read usually returns less than it was asked for, so it is called until the vector is
    // full.
    while (read < samples.size()) {
        int section = 0;
        long bytes =
            ov_read(&stream->file, reinterpret_cast<char*>(samples.data() + read),
                    static_cast<int>((samples.size() - read) * sizeof(int16_t)), 0, sizeof(int16_t), 1, &section);
        if (bytes == OV_HOLE)
            continue; // a gap is skipped
        // 0 is the end and other negative values are errors; either way, the samples read so far
        // are kept.
        if (bytes <= 0)
            break;
        read += static_cast<size_t>(bytes) / sizeof(int16_t);
    }
    samples.resize(read);
    return read > 0;
}
