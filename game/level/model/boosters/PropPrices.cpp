#include "game/level/model/boosters/PropPrices.h"

#include "game/data/cloud/FirebaseComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"

#include <array>
#include <charconv>
#include <sstream>
#include <vector>

namespace {

constexpr TotalItemType Order[] = {TotalItemType::Prop_AddOneStep, TotalItemType::Prop_Back, TotalItemType::Prop_Grab,
                                   TotalItemType::Prop_Absorb, TotalItemType::Prop_ChangePos};
constexpr int OtherPrice = 500;

// A list that is not one whole number for each booster is none.
std::vector<int> ReadPrices(const std::string& text)
{
    std::vector<int> prices;
    std::istringstream parts(text);
    for (std::string part; std::getline(parts, part, ',');) {
        const char* end = part.data() + part.size();
        auto [stop, error] = std::from_chars(part.data(), end, prices.emplace_back());
        if (error != std::errc() || stop != end)
            return {};
    }
    return prices;
}

// As the makers had set them when the game first asked.
const std::vector<int>& Prices()
{
    static PerGame<std::vector<int>> prices;
    if (prices->empty()) {
        const std::string text = GameManager::Firebase().GetString("PropPrices", "300,200,500,500,500");
        Log::Info("道具价格：{0}", text);
        *prices = ReadPrices(text);
        if (prices->size() != std::size(Order))
            *prices = {900, 600, 1200, 900, 1200};
    }
    return *prices;
}

} // namespace

int PlinketUtil::GetPropPriceCoinNum(const TotalItemData& type)
{
    for (size_t i = 0; i < std::size(Order); ++i)
        if (type.Type() == Order[i])
            return Prices()[i];
    return OtherPrice;
}
