#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// Decodes an OGG from memory, a piece at a time. Positions count samples of each channel.
class OggReader {
public:
    explicit OggReader(std::shared_ptr<const std::string> ogg); // throws when it is damaged
    ~OggReader();

    int Channels() const;
    int Rate() const;
    int64_t Total() const;
    void Seek(int64_t position);
    bool Read(std::vector<int16_t>& samples, int64_t count); // fewer at the end; false when there are none

private:
    struct Stream;
    std::unique_ptr<Stream> stream;
};
