/*
 * Registers cheats that give a pack, complete a set, replace the collection with random cards, add
 * stars or shake the camera. Those that touch the album share TakePart, which saves it and fires
 * the change event. A cheat that edits the album itself must therefore do so before that call.
 */
#include "engine/render/Camera.h"
#include "game/framework/Cheats.h"
#include "game/framework/Dice.h"
#include "game/framework/events/EventComponent.h"
#include "game/progression/cards/CardChangeEventArgs.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardUtil.h"
#include "game/progression/cards/pack/ScreenShake.h"
#include "game/rewards/RewardManager.h"

namespace {

// Whoever asks for cards wants to see them, also who has not begun to collect.
void TakePart()
{
    CardModel& album = CardModel::Instance();
    // The start flag also makes CardModel treat the season as begun, so it no longer gives way by
    // itself when it is over.
    album.Data.IsShowedPreviewPanel = album.Data.IsShowedStartPanel = album.Data.IsShowedGuide = true;
    album.SaveToLocal();
    GameManager::Event().Fire(nullptr, CardChangeEventArgs::Create());
}

void GivePack(int level)
{
    TakePart();
    // Counts on the pack types following each other in the enum: level 3 is CardPack1 + 2. The
    // range 1 to 5 given at registration keeps it within them.
    const int pack = static_cast<int>(TotalItemType::CardPack1) + level - 1;
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::CardTransparentRewardPanel,
                                                 {{TotalItemData::FromInt(pack), 1}},
                                                 {.autoGetReward = true, .autoGetRewardDelayTime = 0});
}

void CompleteSet(int cardSetId)
{
    CardUtil::CompleteCardSet(cardSetId);
    TakePart();
}

void FindCards(int count)
{
    CardModel& album = CardModel::Instance();
    // A copy, because each draw takes a card out of it. So no card comes twice, and a count above
    // the table's size ends when the copy is empty.
    std::vector<CardInfo> cards = DTCardInfoData::Get().CardInfos;
    // What was collected before is dropped: the player ends up with the drawn cards only, and a
    // count of 0 empties the album.
    album.Data.CardCollectDict.clear();
    album.Data.CardNewDict.clear();
    for (int i = 0; i < count && !cards.empty(); ++i) {
        const CardInfo card = Dice().Take(cards);
        album.Data.CardCollectDict[card.CardSetID].insert(card.CardID);
    }
    TakePart();
}

void GiveStars(int count)
{
    CardModel::Instance().Data.CardExtraStarNum += count;
    TakePart();
}

CheatNumber From(int lowest, int highest, int usual)
{
    // Captures the number by value, since the function is called long after From has returned.
    return {.usual = [usual] { return usual; }, .lowest = lowest, .highest = highest};
}

} // namespace

CHEATS(Card, {{.order = 10, .name = "CardPack", .label = "发{0}星卡包", .pressWith = GivePack, .number = From(1, 5, 5)},
              {.order = 20,
               .name = "CardSet",
               .label = "Complete CardSet{0}",
               .pressWith = CompleteSet,
               .number = {.usual = [] { return 1; }, .lowest = 1, .highest = 15, .mayTypeBeyond = true}},
              {.order = 30,
               .name = "Cards",
               .label = "随机获得 {0} 张卡",
               .pressWith = FindCards,
               .number = From(0, CardModel::TotalCardNum, CardModel::TotalCardNum / 2)},
              {.order = 40,
               .name = "CardStars",
               .label = "添加卡牌星星 {0}",
               .pressWith = GiveStars,
               .number = From(0, CheatNumber::Any, 100)},
              {.order = 50, .name = "ShakeByKey", .label = "按Q键震动镜头", .press = [] {
                   // Pressing again finds the component already there and adds no second one.
                   Camera::Main().GetOrAdd<ScreenShake>();
               }}})
