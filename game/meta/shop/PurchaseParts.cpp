#include "game/meta/shop/PurchaseParts.h"

#include "game/rewards/RewardManager.h"

#include <algorithm>

void PurchaseParts::Give(const std::string& part, const Action& give)
{
    if (std::ranges::find(given, part) != given.end())
        return;
    if (RewardManager::Instance().GiveWhole(part, give))
        given.push_back(part);
    else
        isWhole = false;
}
