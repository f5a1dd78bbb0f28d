#include "game/events/common/NeighbourFaces.h"

#include "game/data/PlayerDataComponent.h"

#include <algorithm>
#include <numeric>

std::vector<int> NeighbourFaces::Deal(Random& chance, int people)
{
    const int own = GameManager::PlayerData().HeadPortrait();
    std::vector<int> dealt;
    while (std::ssize(dealt) < people) {
        std::vector<int> faces(Count);
        std::iota(faces.begin(), faces.end(), 0);
        chance.Shuffle(faces);
        const int last = faces.back();
        faces.pop_back();
        std::ranges::replace(faces, own, last);
        dealt.insert(dealt.end(), faces.begin(), faces.end());
    }
    dealt.resize(static_cast<size_t>(people));
    return dealt;
}
