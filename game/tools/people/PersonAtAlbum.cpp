/*
 * Makes at most one press for the card album per call and returns a text that names it, or an
 * empty one. Act tries the steps in a fixed order: full sets, the best chest, the golden pack, and
 * then the button that is pressed when a chest or a pack is wanted. Each step looks at the open
 * screens anew, so a longer errand is spread over several calls.
 */
#include "game/tools/people/PersonAtAlbum.h"

#include "game/data/PlayerDataComponent.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/cards/album/CardSetMainMenu.h"
#include "game/progression/cards/store/CardSetStorePanel.h"
#include "game/tools/Finger.h"
#include "game/tools/people/LookShopper.h"
#include "game/ui/GameUIComponent.h"

namespace {

bool WantsGoldenPack()
{
    constexpr int Price = 3000, Kept = 5000;
    // The pack is bought from 3000 + 5000 = 8000 coins on, so 5000 are left, and only while
    // LookShopper reports no savings under way.
    return CardModel::Instance().CanUseCoinForPack() && LookShopper::Saved() < 0 &&
           GameManager::PlayerData().CoinNum() >= Price + Kept;
}

bool HasStarsForBestChest()
{
    return CardModel::Instance().Data.CardExtraStarNum >= DTCardStarRewardData::Get().CardStarRewards.back().StarNum;
}

bool OpenFullSet()
{
    const auto* album = GameManager::UI().GetUIForm<CardSetMainMenu>();
    if (album && album->IsActiveInTree())
        for (const CardSetItem* set : album->GetAllBelow<CardSetItem>())
            if (CardSeason::IsClaimable(set->CardSetID()) && Finger::Reaches(*set)) {
                Finger::Tap(*set);
                return true;
            }
    return false;
}

bool OpenBestChest()
{
    const auto* market = GameManager::UI().GetUIForm<CardSetStorePanel>();
    if (!market || !market->IsActiveInTree() || !HasStarsForBestChest())
        return false;
    // The last offer has to be the one whose price HasStarsForBestChest compares, which is the
    // last in its table.
    const DelayButton* price = market->GetAllBelow<StarOffer>().back()->GetBelow<DelayButton>();
    if (!price || !price->IsInteractable() || !Finger::Reaches(*price))
        return false;
    Finger::Tap(*price);
    return true;
}

} // namespace

std::string PersonAtAlbum::Act()
{
    if (OpenFullSet())
        return "a full set of cards";
    if (OpenBestChest())
        return "a chest of cards";
    if (WantsGoldenPack() && Finger::Press("CardSetStorePanel/coinBtn"))
        return "the golden pack";
    if ((WantsGoldenPack() || HasStarsForBestChest()) && Finger::Press("CardSetMainMenu/starButton"))
        return "starButton";
    return "";
}
