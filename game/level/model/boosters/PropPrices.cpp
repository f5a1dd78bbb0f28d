/*
 * Looks up what boosters and continuing cost, in coins. Each of the two price lists is asked for
 * once per game, checked, and then kept, so a price does not change while the game runs.
 */
#include "game/level/model/boosters/PropPrices.h"

#include "engine/core/ToNumber.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"

#include <algorithm>
#include <sstream>
#include <vector>

namespace {

constexpr int OtherPrice = 500;

// A list with anything but whole numbers is none.
std::vector<int> ReadPrices(const std::string& text)
{
    std::vector<int> prices;
    std::istringstream parts(text);
    for (std::string part; std::getline(parts, part, ',');) {
        const std::optional<int> price = ToNumber<int>(part);
        if (!price)
            return {};
        prices.push_back(*price);
    }
    return prices;
}

// As the makers had set them when the game first asked. A list that is not as long as ours does not count.
const std::vector<int>& Prices(PerGame<std::vector<int>>& known, const char* key, const char* usual,
                               const std::vector<int>& ours)
{
    // An empty list means not asked yet. After this block it is filled, since a list of the wrong
    // length, or an unreadable one that came back empty, is replaced by ours.
    if (known->empty()) {
        const std::string text = GameManager::Firebase().GetString(key, usual);
        Log::Info("道具价格：{0}", text);
        *known = ReadPrices(text);
        if (known->size() != ours.size())
            *known = ours;
    }
    return *known;
}

} // namespace

int PlinketUtil::GetPropPriceCoinNum(const TotalItemData& type)
{
    static PerGame<std::vector<int>> known;
    const std::vector<int>& prices = Prices(known, "PropPrices", "300,200,500,500,500", {900, 600, 1200, 900, 1200});
    // The position in Boosters is the position in the price list, so the two orders must stay the
    // same.
    for (size_t i = 0; i < Boosters.size(); ++i)
        if (type.Type() == Boosters[i])
            return prices[i];
    return OtherPrice;
}

int PlinketUtil::GetContinuePriceCoinNum(int offer)
{
    static PerGame<std::vector<int>> known;
    const std::vector<int>& prices =
        Prices(known, "Need_Coin_Num_By_Continue_Level", "900,900,900,900", {900, 1900, 2900, 3900});
    // Offers count from 1 and the list from 0. Offer 2 takes the second price, and offer 7 is held
    // at 4 and costs as much as the fourth.
    return prices[static_cast<size_t>(std::clamp(offer, 1, 4) - 1)];
}
