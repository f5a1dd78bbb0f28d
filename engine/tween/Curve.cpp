/*
 * Works out the value of a curve at a given time and turns its keys into text and back. At relies
 * on keys in order of time; SetText refuses text that breaks this order, and fills in the slopes
 * that the text leaves out once all keys are known.
 */
#include "engine/tween/Curve.h"

#include "engine/core/Format.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace {

// Takes the number at the start of the text away from it.
std::optional<float> TakeNumber(std::string_view& text)
{
    float number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc())
        return std::nullopt;
    text.remove_prefix(static_cast<size_t>(end - text.data()));
    return number;
}

bool TakeSign(std::string_view& text, char sign)
{
    if (text.empty() || text.front() != sign)
        return false;
    text.remove_prefix(1);
    return true;
}

float SlopeBetween(const Curve::Key& a, const Curve::Key& b)
{
    return b.time > a.time ? (b.value - a.value) / (b.time - a.time) : 0;
}

// The slope that leads from the key before to the one after, so that nothing jerks.
float SmoothSlope(const std::vector<Curve::Key>& keys, size_t index)
{
    // The first and the last key stand in for the neighbour they lack. In "0:0 0.4:1.2 1:1" the
    // middle slope is (1 - 0) / (1 - 0) = 1, the first 1.2 / 0.4 = 3.
    const Curve::Key& before = keys[index > 0 ? index - 1 : 0];
    const Curve::Key& after = keys[std::min(index + 1, keys.size() - 1)];
    return SlopeBetween(before, after);
}

} // namespace

float Curve::At(float time) const
{
    if (keys.empty())
        return 0;
    if (time <= keys.front().time)
        return keys.front().value;
    if (time >= keys.back().time)
        return keys.back().value;
    // The checks above leave a time between the ends, so after is neither the first key nor the
    // end, and a.time <= time < b.time keeps length above 0.
    auto after = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& key) { return t < key.time; });
    const Key& a = *(after - 1);
    const Key& b = *after;
    float length = b.time - a.time;
    float t = (time - a.time) / length;
    float u = 1 - t;
    // Slopes are per unit of time, hence the factor length. With flat slopes the middle lies
    // halfway: from 0 to 1 it is 0.5.
    return u * u * (1 + 2 * t) * a.value + t * t * (1 + 2 * u) * b.value + //
           t * u * length * (u * a.slopeOut - t * b.slopeIn);
}

std::string Curve::ToText() const
{
    std::string text;
    for (const Key& key : keys)
        text += Format("{0}{1}:{2},{3},{4}", text.empty() ? "" : " ", key.time, key.value, key.slopeIn, key.slopeOut);
    return text;
}

bool Curve::SetText(std::string_view text)
{
    std::vector<Key> read;
    std::vector<bool> isSmooth;
    while (TakeSign(text, ' ') || !text.empty()) {
        if (text.empty() || text.front() == ' ')
            continue;
        Key key;
        std::optional<float> time = TakeNumber(text);
        std::optional<float> value = time && TakeSign(text, ':') ? TakeNumber(text) : std::nullopt;
        if (!value || (!read.empty() && *time <= read.back().time))
            return false;
        key.time = *time;
        key.value = *value;
        isSmooth.push_back(!TakeSign(text, ','));
        if (!isSmooth.back()) {
            std::optional<float> in = TakeNumber(text);
            // A single slope serves both sides: ",3" gives 3 and 3.
            std::optional<float> out = in && TakeSign(text, ',') ? TakeNumber(text) : in;
            if (!out)
                return false;
            key.slopeIn = *in;
            key.slopeOut = *out;
        }
        if (!text.empty() && text.front() != ' ')
            return false;
        read.push_back(key);
    }
    for (size_t i = 0; i < read.size(); ++i)
        if (isSmooth[i])
            read[i].slopeIn = read[i].slopeOut = SmoothSlope(read, i);
    // Only now, so that text that fails leaves the curve as it was.
    keys = std::move(read);
    return true;
}
