#include "levels/design/Faces.h"

#include <algorithm>
#include <map>
#include <string_view>

namespace {

// The main colour of each kind from 2 on: red, blue, yellow, green, purple, pink, orange, white, brown.
constexpr std::string_view Colours = "RBYGPYKOGRYKPRG"
                                     "BKRGNRNYPGNRBWKYOKGRPROYG";
constexpr int Always = 16; // kinds up to here are there from the start
constexpr int Latest = 41;
constexpr int IsNewFor = 3; // levels

int UnlockLevel(int kind)
{
    return kind <= Always ? 1 : 14 + 8 * (kind - Always - 1);
}

} // namespace

std::vector<int> ChooseFaces(int count, int level, Random& random)
{
    std::vector<int> choice, faces;
    for (int kind = 2; kind <= Latest && UnlockLevel(kind) <= level; ++kind)
        if (kind > Always && level - UnlockLevel(kind) < IsNewFor)
            faces.push_back(kind);
        else
            choice.push_back(kind);
    random.Shuffle(choice);
    std::map<char, int> used;
    for (int kind : faces)
        ++used[Colours[kind - 2]];
    while (int(faces.size()) < count) {
        const auto best = std::min_element(choice.begin(), choice.end(),
                                           [&](int a, int b) { return used[Colours[a - 2]] < used[Colours[b - 2]]; });
        ++used[Colours[*best - 2]];
        faces.push_back(*best);
        choice.erase(best);
    }
    std::sort(faces.begin(), faces.end());
    return faces;
}
