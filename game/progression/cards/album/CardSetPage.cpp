/*
 * Fills one page of the album with a set's cover, cards and prize, and plays what happens to it.
 * UpdateContent can be called again with another set, so nothing may be kept from the one before.
 * Open and Leave frame the time a page is looked at, and Complete follows when its prize is taken.
 */
#include "game/progression/cards/album/CardSetPage.h"

#include "engine/assets/Assets.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardUtil.h"
#include "game/progression/cards/album/CardItem.h"
#include "game/progression/cards/prizes/CardSetRewardSlot.h"
#include "game/ui/FillList.h"

COMPONENT(CardSetPage)

void CardSetPage::UpdateContent(int cardSetId)
{
    // First of all, because ShowReward and AppearWithPictures read it.
    cardSet = cardSetId;
    bg->SetSprite(CardLook::Page(cardSet));
    cover->SetSprite(CardLook::Card(cardSet));
    banner->SetSprite(CardLook::SetBanner(cardSet));
    setName->SetTerm(CardLook::Card(cardSet));
    setName->SetMaterialPreset(CardLook::Letters(cardSet));
    FillList(*cardArea, DTCardInfoData::Get().GetCardInfosByCardSetID(cardSet),
             [](CardItem& item, const CardInfo& card) { item.Init(card); });
    ShowReward();
    AppearWithPictures();
}

void CardSetPage::ShowReward()
{
    CardModel& album = CardModel::Instance();
    const bool isTaken = album.Data.CardCompletedSets.contains(cardSet);
    completeArea->SetActive(isTaken);
    incompleteArea->SetActive(!isTaken);
    effect->SetActive(false);
    // The set must be in the dictionary: at throws for an unknown one.
    FillList(*rewardArea, album.CardSetDict().at(cardSet).Rewards(),
             [](CardSetRewardSlot& slot, const ItemData& reward) { slot.OnInit(reward.type, reward.num); });
}

// All cards of a set lie on one texture, and its cover on another, which the album has shown before.
void CardSetPage::AppearWithPictures()
{
    const std::string picture = CardLook::Card(DTCardInfoData::Get().GetCardInfosByCardSetID(cardSet).front().CardID);
    // A fade begun for the set shown before would otherwise change the alpha that is set next.
    canvas->KillTweens();
    canvas->SetAlpha(Assets::Get().IsReady(picture) ? 1 : 0);
    // With the picture at hand the page is there at once; if not, it stays invisible until the
    // picture has come, and then fades in.
    if (canvas->Alpha() < 1)
        Assets::Get().Prepare(picture, WhileAlive(this, [this, asked = cardSet] {
                                  if (asked == cardSet) // it may show another one by now
                                      canvas->FadeTo(1, 0.2f);
                              }));
}

void CardSetPage::Open()
{
    for (CardItem* card : GetAllBelow<CardItem>())
        card->Glow();
}

void CardSetPage::Leave()
{
    // This clears the marks in the album's data, and Settle those on the cards in view.
    CardUtil::RemoveNew(cardSet);
    for (CardItem* card : GetAllBelow<CardItem>())
        card->Settle();
}

void CardSetPage::Complete()
{
    // Before the effect is started, because ShowReward turns it off.
    ShowReward();
    effect->SetActive(true);
    effect->SetClip("active");
    SoundExtension::PlayAudio("Card_Collection_Set_Completed_Shrink_Tips");
}
