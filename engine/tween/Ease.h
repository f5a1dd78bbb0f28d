#pragma once

#include "engine/core/Enums.h"

#include <string>
#include <string_view>
#include <vector>

ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
     OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc,
     InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce)

constexpr float UsualOvershoot = 1.70158f; // how far the Back eases go past their ends
float Eased(Ease ease, float t, float overshoot = UsualOvershoot, float period = 0);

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
