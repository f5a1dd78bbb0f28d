/*
 * Packs values side by side as whole numbers, the first in the lowest bits. Each overload uses 24
 * bits in all, as many as a float's significand holds.
 */
#pragma once

#include <algorithm>
#include <array>

// Packs two, three or four values from 0 to 1 into one number that a float holds exactly.
class Packer {
public:
    static float ToFloat(float x, float y) { return Pack<12>(x, y); }
    static float ToFloat(float x, float y, float z) { return Pack<8>(x, y, z); }
    static float ToFloat(float x, float y, float z, float w) { return Pack<6>(x, y, z, w); }
    static float ToFloat(const std::array<float, 4>& f) { return ToFloat(f[0], f[1], f[2], f[3]); }

private:
    template <int Bits, class... Values> static float Pack(Values... values)
    {
        constexpr int Steps = (1 << Bits) - 1;
        int packed = 0;
        int shift = 0;
        for (float value : {values...}) {
            // Clamping keeps a value out of its neighbour's bits; fractions are cut off.
            // Pack<8>(1, 0.5, 0) gives 255 + (127 << 8) = 32767.
            packed |= static_cast<int>(std::clamp(value, 0.0f, 1.0f) * Steps) << shift;
            shift += Bits;
        }
        return static_cast<float>(packed);
    }
};
