/*
 * Mixes colours between keys ordered by time, and writes and reads them as words of time and
 * colour.
 */
#include "engine/render/Gradient.h"

#include "engine/core/Format.h"

#include <algorithm>
#include <charconv>

Color Gradient::At(float time) const
{
    if (keys.empty())
        return {};
    // Finds the first key later than the time, so the key before it is not later and the division
    // below is never by zero. Between keys at 0 and 0.5, time 0.125 mixes by 0.25. Where two keys
    // share a time, the colour jumps there.
    auto after = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& key) { return t < key.time; });
    if (after == keys.begin())
        return after->color;
    if (after == keys.end())
        return keys.back().color;
    const Key& before = *(after - 1);
    return Mix(before.color, after->color, (time - before.time) / (after->time - before.time));
}

std::string Gradient::ToText() const
{
    std::string text;
    for (const Key& key : keys)
        text += Format("{0}{1}:{2}", text.empty() ? "" : " ", key.time, key.color.ToText());
    return text;
}

bool Gradient::SetText(std::string_view text)
{
    std::vector<Key> read;
    while (!text.empty()) {
        std::string_view word = text.substr(0, text.find(' '));
        // Takes the space along with the word; the last word has none, hence the limit.
        text.remove_prefix(std::min(word.size() + 1, text.size()));
        if (word.empty())
            continue;
        Key key;
        auto [colon, error] = std::from_chars(word.data(), word.data() + word.size(), key.time);
        auto used = static_cast<size_t>(colon - word.data());
        // The number must end right at a colon with the colour behind it.
        if (error != std::errc() || used >= word.size() || *colon != ':' || !key.color.SetText(word.substr(used + 1)))
            return false;
        read.push_back(key);
    }
    std::stable_sort(read.begin(), read.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
    // Replaced only once every word was read, so a faulty text leaves the gradient as it was. An
    // empty text leaves no keys.
    keys = std::move(read);
    return true;
}
