#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// Decodes an OGG from memory, a piece at a time.
class OggReader {
public:
    explicit OggReader(std::shared_ptr<const std::string> ogg); // throws when it is damaged
    ~OggReader();

    int Channels() const;
    int Rate() const;
    float Length() const;
    bool Read(std::vector<int16_t>& samples, size_t count); // fewer at the end; false when there are none
    void Seek(float seconds);

private:
    struct Stream;
    std::unique_ptr<Stream> stream;
};
