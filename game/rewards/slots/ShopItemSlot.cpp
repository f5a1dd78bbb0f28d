/*
 * Shows an amount in one of three ways: words for the end to advertisements, grouped digits for
 * coins, and the base's own way for the rest. Words and numbers share one text, so ShowWords
 * switches term, size and alignment together.
 */
#include "game/rewards/slots/ShopItemSlot.h"

COMPONENT(ShopItemSlot)

std::string ShopItemSlot::CoinText(int num)
{
    constexpr size_t Group = 3;
    std::string text = std::to_string(num);
    // Goes from the right, so earlier places stay valid: "1234567" becomes "1234 567", then "1 234
    // 567".
    for (size_t end = text.size(); end > Group; end -= Group)
        text.insert(end - Group, " ");
    return text;
}

void ShopItemSlot::ShowAmount()
{
    const bool areWords = ItemType() == TotalItemData::RemoveAds;
    ShowWords(areWords);
    if (areWords)
        term->SetTerm("Shop.Remove Pop-up Ads");
    else if (ItemType() == TotalItemData::Coin)
        itemNumText->SetText(CoinText(ItemNum()));
    else
        ItemSlot::ShowAmount();
}

void ShopItemSlot::ShowWords(bool areWords)
{
    constexpr float Words = 50, Number = 65;
    term->SetEnabled(areWords);
    itemNumText->SetFontSize(areWords ? Words : Number);
    itemNumText->SetAlign(areWords ? TextAlign::Center : TextAlign::Left);
}

void ShopItemSlot::OnReset()
{
    // The type is asked for before the base resets the slot.
    if (ItemType() == TotalItemData::RemoveAds)
        ShowWords(false);
    ItemSlot::OnReset();
}
