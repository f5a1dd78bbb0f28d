/*
 * Chooses one look that the player can afford and buys it through the album, one small step per
 * call of Act. Nothing is remembered but the choice and the number of scrolls: each call works out
 * the wish anew from what is on sale, and a wish that differs from the choice ends the visit.
 * Scenes and tile skins share one kind of ID, told apart by its sign. Steps that only scroll or
 * switch the tab return nothing, so the caller counts them as waiting.
 */
#include "game/tools/people/LookShopper.h"

#include "engine/core/Format.h"
#include "engine/platform/Window.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTBGID.h"
#include "game/data/tables/DTTileID.h"
#include "game/meta/looks/BGImageCell.h"
#include "game/meta/looks/ChangeImagePanel.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

std::vector<LookShopper::Look> LookShopper::OnSale()
{
    constexpr int FirstPrize = 1000; // from this ID on skins are not for coins
    const PlayerDataComponent& player = GameManager::PlayerData();
    std::vector<Look> scenes, skins;
    for (const BGItemData& scene : DTBGID::Get().BGItemDatas)
        if (scene.BGPrice > 0 && player.NowLevel() >= scene.BGUnlockLevel &&
            scene.StartSellTimeDT() <= DateTime::Now() && !player.IsOwnBGID(scene.ID))
            scenes.push_back({scene.ID, scene.BGPrice});
    // Put in with its sign turned, 7 as -7, so that Act can tell it from a scene with the same
    // number.
    for (const TileData& skin : DTTileID::Get().TileDatas)
        if (skin.ID < FirstPrize && skin.TilePrice > 0 && !player.IsOwnTileID(skin.ID))
            skins.push_back({-skin.ID, skin.TilePrice});
    // Stable, so that looks of the same price keep the order of their table.
    std::ranges::stable_sort(scenes, {}, &Look::price);
    std::ranges::stable_sort(skins, {}, &Look::price);
    scenes.insert(scenes.end(), skins.begin(), skins.end());
    return scenes;
}

int LookShopper::Wish()
{
    constexpr int Kept = 2000;
    // Takes the first that leaves 2000 coins, so an affordable scene wins over a cheaper skin.
    // With 3000 coins, a scene for 1200 would need 3200 and is passed over, while a skin for 900
    // needs 2900 and is taken.
    for (const Look& look : OnSale())
        if (look.price + Kept <= GameManager::PlayerData().CoinNum())
            return look.id;
    return 0;
}

float LookShopper::Saved()
{
    const std::vector<Look> looks = OnSale();
    // Searches the whole list, since its first entry is only the cheapest scene. The price is
    // above 0 for all that OnSale lets through, so the division holds: 600 coins towards 800 give
    // 0.75.
    const auto cheapest = std::ranges::min_element(looks, {}, &Look::price);
    return cheapest == looks.end() ? -1
                                   : std::min(1.0f, static_cast<float>(GameManager::PlayerData().CoinNum()) /
                                                        static_cast<float>(cheapest->price));
}

std::string LookShopper::Act()
{
    const int wish = Wish();
    if (choice == 0)
        choice = wish;
    // What is owned drops out of OnSale, so the wish changes after the purchase. It also changes
    // when the coins no longer suffice, and then the album is closed as well.
    if (wish != choice) // it is theirs
        return Finger::Press("ChangeImagePanel/Close_Btn") ? "Close_Btn" : "";
    return wish > 0 ? BuyScene(wish) : BuySkin(-wish);
}

std::string LookShopper::BuyScene(int id)
{
    const BGImageCell* photo = nullptr;
    for (const BGImageCell* each : GameManager::UI().GetUIForm<ChangeImagePanel>()->GetAllBelow<BGImageCell>())
        if (each->Name() == std::to_string(id))
            photo = each;
    // A photo may not exist yet or may lie out of reach. Null makes ScrollTowards search page by
    // page.
    if (!photo || !Finger::Reaches(*photo)) {
        ScrollTowards(photo);
        return "";
    }
    Finger::Tap(*photo); // fetches its picture when that is not there yet
    return "a scene";
}

std::string LookShopper::BuySkin(int id)
{
    if (const std::string button = Format("{0}/Buy_Btn", id); Finger::Press(button))
        return "a tile skin";
    const SceneObject* skins = GameManager::UI().GetUIForm<ChangeImagePanel>()->FindBelow("TileImage_LoopScrollViews");
    // The list has to be showing before it can be scrolled; until then the tab is pressed.
    if (skins && skins->IsActiveInTree())
        ScrollTowards(nullptr);
    else
        Finger::Press("AllToggles/Tiles");
    return "";
}

// As far as it is away, but no more than half a page. What is nowhere yet lies further down, or else above.
void LookShopper::ScrollTowards(const Placed* wanted)
{
    constexpr int WholeWay = 12, UntilItRests = 12; // or the list would run on, past what is wanted
    const Window& window = Window::Get();
    const auto width = static_cast<float>(window.Width()), height = static_cast<float>(window.Height());
    // For a height of 1000 the finger stays between 120 and 380, and a page is 260. Something at
    // 400 is 150 from the middle at 250, so the drag goes from 380 to 230; something at 900 is cut
    // to a full page, from 380 to 120.
    const float low = height * 0.12f, high = height * 0.38f, page = high - low;
    // Scrolls 0 to 11 go one way, 12 to 23 the other, and so on. Those towards a known place count
    // as well.
    const bool isFurtherDown = scrolls++ / WholeWay % 2 == 0;
    const float way = wanted          ? std::clamp((low + high) / 2 - Finger::MiddleOf(*wanted).y, -page, page)
                      : isFurtherDown ? page
                                      : -page;
    const float from = way > 0 ? low : high;
    Finger::Drag({width / 2, from}, {width / 2, from + way}, UntilItRests);
}
