/*
 * Draws the group on first use and stores it, so that later calls find the same one.
 */
#include "game/framework/saves/UserGroup.h"

#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "game/framework/saves/PlayerPrefsPro.h"

void UserGroup::SetIsAdLoadShow(bool is)
{
    PlayerPrefsPro::SetString(PrefsKey, is ? AdLoadShowGroup : "user100");
}

std::string UserGroup::EnsureInitialized()
{
    if (std::optional<std::string> kept = PlayerPrefsPro::FindString(PrefsKey))
        return *kept;
    int n = Random::FromEntropy().Range(1, 101);
    // A draw of 1 gives adLoadShow, a draw of 7 gives user007.
    std::string group = n == 1 ? AdLoadShowGroup : Format("user{0:D3}", n);
    PlayerPrefsPro::SetString(PrefsKey, group);
    return group;
}
