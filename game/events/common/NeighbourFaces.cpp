/*
 * Deals the faces from a shuffled deck with one card taken out, which stands in for the player's
 * own.
 */
#include "game/events/common/NeighbourFaces.h"

#include "game/data/PlayerDataComponent.h"

#include <algorithm>
#include <numeric>

std::vector<int> NeighbourFaces::Deal(Random& chance, int people)
{
    std::vector<int> faces(Count);
    std::iota(faces.begin(), faces.end(), 0);
    chance.Shuffle(faces);
    const int last = faces.back();
    faces.pop_back();
    // If the player has 4 and 7 was taken out, 7 goes where 4 was. If 4 itself was taken out,
    // nothing is replaced.
    std::ranges::replace(faces, GameManager::PlayerData().HeadPortrait(), last);
    std::vector<int> dealt(static_cast<size_t>(people));
    for (size_t i = 0; i < dealt.size(); ++i)
        dealt[i] = faces[i % faces.size()];
    return dealt;
}
