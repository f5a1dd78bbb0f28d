/*
 * Sells a weekend pack whose size grows with each purchase. The entrance works out the window; the
 * menu reads the index of the size on offer and gives the buy button the next index as text. The
 * registered extra stores that index, so binding the layout anew after the rewards shows the next
 * size.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/packs/GiftPackEntranceBase.h"
#include "game/meta/shop/packs/GiftPackMenuBase.h"
#include "game/meta/shop/packs/PackGoods.h"

#include <algorithm>

// There from Friday afternoon until Monday begins.
class WeekendPicnicGiftEntrance : public GiftPackEntranceBase {
protected:
    Window FindWindow(DateTime now) const override;

    FIELDS(WeekendPicnicGiftEntrance, GiftPackEntranceBase)
};

// One pack in three sizes: with each that is bought the next one is larger, up to the third.
class WeekendPicnicGiftMenu : public GiftPackMenuBase {
protected:
    void BindLayout() override;
    void OnBuySuccess() override;

private:
    static int Index(); // of the size on offer

    std::vector<ProductNameType> ProductNameTypes;
    std::vector<std::string> OffTextList;
    Ref<::CommonBuyButton> BuyButtons;
    Ref<PackGoods> Goods;
    Ref<Text> OffText;

    FIELDS(WeekendPicnicGiftMenu, GiftPackMenuBase, ProductNameTypes, OffTextList, BuyButtons, Goods, OffText)
};
FORM(WeekendPicnicGiftEntrance)
FORM(WeekendPicnicGiftMenu)

namespace {

// Serves both as the prefs key and as the name passed to the buy button, where it must match the
// registered WeekendPicnic.
const std::string Key = "WeekendPicnic";

REGISTER(PurchaseParts::Extras, 0, WeekendPicnic,
         [](const std::string& next) { PlayerPrefsPro::SetInt(Key, std::stoi(next)); })

} // namespace

GiftPackEntranceBase::Window WeekendPicnicGiftEntrance::FindWindow(DateTime now) const
{
    constexpr int Monday = 1, FridayAfternoon = 15;
    const DateTime monday = ActivityScheduleHelper::NextWeekday(now, Monday);
    // Three days before Monday is Friday, and 15 hours on is three in the afternoon.
    return {monday.AddDays(-3).AddHours(FridayAfternoon), monday};
}

int WeekendPicnicGiftMenu::Index()
{
    // Someone who never bought sees the smallest size; with nothing stored yet, a buyer starts at
    // the second.
    return GameManager::PlayerData().IsZeroBuyRank() ? 0 : PlayerPrefsPro::GetInt(Key, 1);
}

void WeekendPicnicGiftMenu::BindLayout()
{
    if (ProductNameTypes.empty())
        throw IncompletePack();
    const int last = static_cast<int>(ProductNameTypes.size()) - 1;
    // A stored index beyond the list is held to the last size. With three products, buying index 0
    // stores 1, and buying index 2 stores min(3, 2), so 2 again. OffTextList needs an entry for
    // each product, for at() throws on a shorter one.
    const int index = std::clamp(Index(), 0, last);
    const auto size = static_cast<size_t>(index);
    Goods->Show(ProductNameTypes.at(size));
    OffText->SetText(OffTextList.at(size));
    BuyButtons->Init(ProductNameTypes.at(size), WhenBought(), nullptr,
                     {Key, std::to_string(std::min(index + 1, last))});
}

void WeekendPicnicGiftMenu::OnBuySuccess()
{
    ShowRewardsThenReshow([this] { BindLayout(); });
}
