#include "game/meta/shop/packs/WeekendPicnicGift.h"

#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/packs/PackGoods.h"

#include <algorithm>

FORM(WeekendPicnicGiftEntrance)
FORM(WeekendPicnicGiftMenu)

namespace {

const std::string Key = "WeekendPicnic";

REGISTER(PurchaseParts::Extras, 0, WeekendPicnic,
         [](const std::string& next) { PlayerPrefsPro::SetInt(Key, std::stoi(next)); })

} // namespace

GiftPackEntranceBase::Window WeekendPicnicGiftEntrance::FindWindow(DateTime now) const
{
    constexpr int Monday = 1, FridayAfternoon = 15;
    const DateTime monday = ActivityScheduleHelper::NextWeekday(now, Monday);
    return {monday.AddDays(-3).AddHours(FridayAfternoon), monday};
}

int WeekendPicnicGiftMenu::Index()
{
    return GameManager::PlayerData().IsZeroBuyRank() ? 0 : PlayerPrefsPro::GetInt(Key, 1);
}

void WeekendPicnicGiftMenu::BindLayout()
{
    if (ProductNameTypes.empty())
        throw IncompletePack();
    const int last = static_cast<int>(ProductNameTypes.size()) - 1;
    const int index = std::clamp(Index(), 0, last);
    const auto size = static_cast<size_t>(index);
    Goods->Show(ProductNameTypes.at(size));
    OffText->SetText(OffTextList.at(size));
    BuyButtons->Init(ProductNameTypes.at(size), WhileAlive(this, [this] { OnBuySuccess(); }), nullptr,
                     {Key, std::to_string(std::min(index + 1, last))});
}

void WeekendPicnicGiftMenu::OnBuySuccess()
{
    ShowRewardsThenReshow([this] { BindLayout(); });
}
