/*
 * Decides whether the photo of a scene can be chosen, and what a tap on it does when it cannot.
 * Init copies the table row of the scene; the lock, the price and the answer to a tap are worked
 * out from that copy and from the player's data. A tap on a locked photo ends in a hint. A tap on
 * an unpaid one opens the purchase form, whose callback comes back here to choose the scene.
 */
#include "game/meta/looks/BGImageCell.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/meta/looks/BuyBGPanel.h"
#include "game/meta/looks/ChangeImagePanel.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(BGImageCell)

void BGImageCell::Init(int bgID, Action onBought)
{
    refreshAction = std::move(onBought);
    const BGItemData* row = DTBGID::Get().GetData(bgID);
    // An ID without a row gets a default row, so the other methods can read data without a check.
    data = row ? *row : BGItemData();
    Show(bgID);
}

bool BGImageCell::IsReached() const
{
    return GameManager::PlayerData().NowLevel() >= data.BGUnlockLevel && DateTime::Now() >= data.StartSellTimeDT();
}

// What was won may be used before its level.
bool BGImageCell::IsUnlocked() const
{
    return IsReached() || GameManager::PlayerData().IsOwnBGID(data.ID);
}

bool BGImageCell::IsForSale() const
{
    return !data.IsFree() && !GameManager::PlayerData().IsOwnBGID(data.ID);
}

void BGImageCell::ShowState()
{
    NeedCoin->SetActive(IsReached() && IsForSale());
    NeedCoin_Num->SetNumber(data.BGPrice);
}

bool BGImageCell::IsCanToggle()
{
    if (IsInUse())
        return true;
    // The lock is asked before the price, so a scene that is both locked and unpaid gives the hint
    // and not the offer.
    if (!IsUnlocked())
        TellWhenItOpens();
    else if (IsForSale())
        Offer();
    else
        return true;
    return false;
}

void BGImageCell::TellWhenItOpens() const
{
    const auto* album = GetAbove<ChangeImagePanel>();
    if (data.UnlockTips.empty())
        album->TellAboveTabs("Theme.Unlock at Level {0}", {std::to_string(data.BGUnlockLevel)});
    else
        album->TellAboveTabs(data.UnlockTips);
}

// One that has just been fetched leaves the offer alone that is being looked at.
void BGImageCell::Offer()
{
    if (GameManager::UI().IsHasFormInGroup("PopupUI"))
        return;
    // The ID is captured by value because the cell may be gone, or show another scene, when the
    // purchase succeeds.
    GameManager::UI().ShowUIForm<BuyBGPanel>(
        {.bgIndex = data.ID, .coinNum = data.BGPrice, .buySuccessAction = [photo = Ref(this), id = data.ID] {
             Analytics::Record("Theme_Background_Purchase", {{"BgId", id}});
             if (!photo || photo->BgId() != id) // the album was left before the offer came
                 return GameManager::PlayerData().SetBGImageIndex(id);
             photo->Refresh();
             photo->Choose();
             AnviloUtility::InvokeSafely(photo->refreshAction);
         }});
}
