/*
 * Opens packs and keeps the record of which cards the player has and which are still unseen.
 * OpenCardPack draws one card per star value, and each draw enters the album at once, so later
 * draws in the same pack already see it. Only then is the finished pack corrected: first a new
 * card is ensured for the best level, then sets beyond the first completed one are avoided. Spare
 * stars are counted after both steps, because either can turn an old card into a new one or the
 * reverse.
 */
#include "game/progression/cards/CardUtil.h"

#include "engine/core/ChooseByWeight.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/Rows.h"
#include "game/framework/Analytics.h"
#include "game/framework/Dice.h"
#include "game/framework/Log.h"
#include "game/progression/cards/CardModel.h"

#include <algorithm>

namespace {

using Cards = std::vector<CardInfo>;

CardModel& Album()
{
    return CardModel::Instance();
}

bool Holds(const std::map<int, std::set<int>>& cards, const CardInfo& card)
{
    const auto found = cards.find(card.CardSetID);
    return found != cards.end() && found->second.contains(card.CardID);
}

bool IsAmong(const Cards& cards, const CardInfo& card)
{
    return FindRow(cards, &CardInfo::CardID, card.CardID);
}

// A set that is on its way comes more often, one that is complete hardly ever.
float CardRealWeight(const CardInfo& card)
{
    // With a base weight of 10, an increase of 5 and a reduction of 9, a card weighs 10 while its
    // set has 0 to 2 cards, 15 from 3 to 8, and 1 at 9. A card drawn earlier in the same pack
    // already counts.
    constexpr int OnItsWay = 3;
    const int found = Album().CardSetCollectNum(card.CardSetID);
    return found >= CardModel::CardSetSize ? card.CardWeight - card.CardWeightReduce
           : found >= OnItsWay             ? card.CardWeight + card.CardWeightIncrease
                                           : card.CardWeight;
}

void Collect(CardInfo& card)
{
    CardData& album = Album().Data;
    // The insert succeeds only for a card the player lacked, and that decides isNewCollect. A card
    // found again is not marked unseen a second time. Nothing is saved here; that is left to the
    // caller.
    card.isNewCollect = album.CardCollectDict[card.CardSetID].insert(card.CardID).second;
    if (card.isNewCollect)
        album.CardNewDict[card.CardSetID].insert(card.CardID);
}

void TakeBack(CardInfo& card)
{
    // Only for a card this pack has just added. Used on an older one, it would take away a card
    // the player already owned.
    CardData& album = Album().Data;
    album.CardCollectDict[card.CardSetID].erase(card.CardID);
    album.CardNewDict[card.CardSetID].erase(card.CardID);
    card.isNewCollect = false;
}

// One that the pack does not hold yet. When there is no other, one comes again that the player has already.
CardInfo Draw(int star, const Cards& drawn)
{
    const Cards& all = Album().CardsOfStar(star);
    Cards choice = SelectRows(all, [&drawn](const CardInfo& card) { return !IsAmong(drawn, card); });
    if (choice.empty()) {
        Log::Debug("{0}星卡里没有不重复的卡", star);
        // These are old cards, so the draw comes out as a duplicate and pays stars.
        choice = SelectRows(all, CardUtil::IsCollected);
    }
    const CardInfo* found = ChooseByWeight(Dice(), choice, CardRealWeight);
    // If the weights yield no pick, the first card of that star is used; at() needs the list not
    // to be empty, which OpenCardPack checks before drawing.
    CardInfo card = found ? *found : all.at(0);
    Log::Debug("抽{0}星卡，抽到{1}", star, card.CardID);
    Collect(card);
    return card;
}

bool ReplaceByMissing(CardInfo& card, int star)
{
    // Cards of the current pack are collected already, so the replacement cannot repeat one of
    // them.
    Cards missing =
        SelectRows(Album().CardsOfStar(star), [](const CardInfo& each) { return !CardUtil::IsCollected(each); });
    if (missing.empty())
        return false;
    const int before = std::exchange(card, Dice().Choose(missing)).CardID;
    Log::Debug("把旧卡{0}换成新卡{1}", before, card.CardID);
    Collect(card);
    return true;
}

// A new card takes the place of one with as many stars, or, if all of those are found, of any.
void EnsureNewCard(Cards& cards)
{
    constexpr int MostStars = 5;
    Log::Debug("保证五级卡包必开出至少一张新卡");
    if (std::ranges::any_of(cards, &CardInfo::isNewCollect))
        return Log::Debug("已有新卡");
    if (Album().IsAlbumFull())
        return Log::Debug("本期已集齐");
    std::vector<CardInfo*> order;
    for (CardInfo& card : cards)
        order.push_back(&card);
    // The order is shuffled so that the replaced card is not always the first in the pack. No card
    // here is new, so the one that goes needs no TakeBack: the player had it before.
    Dice().Shuffle(order);
    for (CardInfo* card : order)
        if (ReplaceByMissing(*card, card->CardStar))
            return;
    // The star of the card no longer matters here, so one slot is enough; the search goes from 1
    // star upwards and takes the first star that has a missing card.
    for (int star = 1; star <= MostStars; ++star)
        if (!order.empty() && ReplaceByMissing(*order.front(), star))
            return;
    Log::Warning("无法找到新卡替换");
}

bool CompletesItsSet(const CardInfo& card)
{
    // A full set alone is not enough: a duplicate from a set finished long ago would pass as well.
    return card.isNewCollect && Album().IsSetFull(card.CardSetID);
}

// Cards that would complete another set are drawn anew. Where all of them would, the last one stays.
int KeepToOneSet(Cards& cards)
{
    constexpr int MostDraws = 99;
    Log::Debug("保证单次开卡仅能集齐一个卡组");
    int completed = 0;
    // Rejected cards stay in this list along with the pack, so a redraw does not bring them back
    // while other cards of that star remain.
    Cards drawn = cards;
    for (CardInfo& card : cards) {
        // The first completing card fixes the set and is never redrawn, which also keeps the new
        // card promised by the best pack. If a set goes from 7 to 9 through two cards, both belong
        // to it and both stay.
        if (completed == 0 && CompletesItsSet(card)) {
            completed = card.CardSetID;
            Log::Debug("1.开到新卡{0}能集齐卡组{1}", card.CardID, completed);
        }
        // TakeBack leaves the other set one short again, so a second card of that set in this pack
        // may then stay. The loop also ends when the redraw is a duplicate, since that completes
        // nothing.
        for (int draws = 0; draws < MostDraws && card.CardSetID != completed && CompletesItsSet(card); ++draws) {
            Log::Debug("2.开到新卡{0}能集齐卡组{1}", card.CardID, card.CardSetID);
            TakeBack(card);
            Log::Debug("换掉重选");
            const int before = std::exchange(card, Draw(card.CardStar, drawn)).CardID;
            Log::Debug("为保证单次开卡仅能集齐一个卡组，把{0}换成{1}", before, card.CardID);
            drawn.push_back(card);
        }
    }
    return completed;
}

void Report(int level, int completedCardSet)
{
    Analytics::Record("Card_Package_Open", {{"CardPackageID", level}});
    if (completedCardSet == 0)
        return;
    Analytics::Record("Card_Set_Collect", {{"CardSetID", completedCardSet}});
    // Asked only when this pack completed a set, so later packs opened with a full album do not
    // report it again.
    if (Album().IsAlbumFull())
        Analytics::Record("Card_Set_Collect_Finished");
}

} // namespace

CardUtil::Opening CardUtil::OpenCardPack(int level)
{
    constexpr int Best = 5;
    Log::Debug("开{0}级卡包", level);
    Opening opening;
    for (const int star : DTCardPackData::Get().RandomGetCardStarListByPackageID(level))
        if (Album().CardsOfStar(star).empty())
            Log::Error("没有{0}星卡", star);
        else
            opening.cards.push_back(Draw(star, opening.cards));
    if (level == Best)
        EnsureNewCard(opening.cards);
    opening.completedCardSet = KeepToOneSet(opening.cards);

    // Each duplicate pays as many stars as it shows: a 4 and a 2 found again add 6.
    for (const CardInfo& card : opening.cards)
        if (!card.isNewCollect)
            Album().Data.CardExtraStarNum += card.CardStar;
    Album().SaveToLocal();
    // Relies on the pack types being consecutive in the enum: level 3 is CardPack1 + 2.
    const int pack = static_cast<int>(TotalItemType::CardPack1) + level - 1;
    GameManager::PlayerData().UseItem(TotalItemData::FromInt(pack), 1);
    Report(level, opening.completedCardSet);
    return opening;
}

bool CardUtil::IsCollected(const CardInfo& card)
{
    return Holds(Album().Data.CardCollectDict, card);
}

bool CardUtil::IsNew(const CardInfo& card)
{
    return Holds(Album().Data.CardNewDict, card);
}

void CardUtil::RemoveNew(const CardInfo& card)
{
    // IsNew goes first so that operator[] does not create an empty entry for a set, and nothing is
    // saved when nothing changes.
    if (IsNew(card) && Album().Data.CardNewDict[card.CardSetID].erase(card.CardID) > 0)
        Album().SaveToLocal();
}

void CardUtil::RemoveNew(int cardSetId)
{
    if (Album().Data.CardNewDict.erase(cardSetId) > 0)
        Album().SaveToLocal();
}

// A game that is closed on a complete page never leaves it: whoever has taken its prize has seen its cards.
bool CardUtil::HasNew(int cardSetId)
{
    const CardData& album = Album().Data;
    const auto found = album.CardNewDict.find(cardSetId);
    // Removing cards one by one can leave an empty entry behind, so finding the set is not proof
    // of an unseen card.
    return found != album.CardNewDict.end() && !found->second.empty() && !album.CardCompletedSets.contains(cardSetId);
}

bool CardUtil::CanBuyStarChest()
{
    // Takes the chest with ID 1 to be the cheapest; the table has to keep it so. Without that row
    // nothing can be bought.
    const CardStarReward* cheapest = DTCardStarRewardData::Get().GetRewardByID(1);
    return cheapest && Album().Data.CardExtraStarNum >= cheapest->StarNum;
}

void CardUtil::CompleteCardSet(int cardSetId)
{
    for (CardInfo& card : DTCardInfoData::Get().GetCardInfosByCardSetID(cardSetId))
        Collect(card);
    Album().SaveToLocal();
}
