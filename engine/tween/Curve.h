#pragma once

#include <string>
#include <string_view>
#include <vector>

// A curve drawn by hand: keys with slopes, smooth between them.
class Curve {
public:
    struct Key {
        float time = 0;
        float value = 0;
        float slopeIn = 0;
        float slopeOut = 0;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys) : keys(std::move(keys)) {}
    float At(float time) const;
    float Length() const { return keys.empty() ? 0 : keys.back().time; }
    bool IsEmpty() const { return keys.empty(); }

    std::string ToText() const;          // "0:0 0.4:1.2 1:1", slopes after a comma: "0.4:1.2,0,2"
    bool SetText(std::string_view text); // slopes that are not given are smooth

private:
    std::vector<Key> keys;
};
