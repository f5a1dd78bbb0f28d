/*
 * Offers cheats that give or take boosters, coins, stars and piggy bank money, and one that marks
 * the player as never having paid. Item counts are changed through PlayerData. For coins and stars
 * an event is fired after the change, so that whoever listens finds the new count already in
 * place.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/framework/Cheats.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/level/model/boosters/PropPrices.h"

namespace {

void Add(TotalItemType type, int num)
{
    GameManager::PlayerData().AddItemNum(type, num);
}

// Uses up the whole count in one call. A count of zero is skipped, so UseItem is never asked to
// take nothing.
void ClearCheatItem(TotalItemType type)
{
    if (const int count = GameManager::PlayerData().GetItemNum(type); count > 0)
        GameManager::PlayerData().UseItem(type, count, false);
}

void AddBoosters()
{
    for (TotalItemType type : PlinketUtil::Boosters)
        Add(type, 100);
}

void ClearBoosters()
{
    for (TotalItemType type : PlinketUtil::Boosters)
        ClearCheatItem(type);
    Log::Info("已清除关卡道具数量");
}

// Whatever shows the number looks again.
void TellCoins(int change)
{
    GameManager::Event().Fire(&GameManager::PlayerData(), CoinNumChangeEventArgs::Create(change, nullptr));
}

void ClearCoins()
{
    // The count must be read before clearing, since afterwards the amount lost is no longer known:
    // with 350 coins the event carries -350.
    const int before = GameManager::PlayerData().CoinNum();
    ClearCheatItem(TotalItemType::Coin);
    TellCoins(-before);
    Log::Info("已清除金币数量");
}

void AddCoins()
{
    // One constant feeds both the item count and the event, so the two cannot drift apart.
    constexpr int Many = 100000;
    Add(TotalItemType::Coin, Many);
    TellCoins(Many);
}

void AddStars()
{
    Add(TotalItemType::Star, 50);
    GameManager::Event().Fire(&GameManager::PlayerData(), StarNumRefreshEventArgs::Create());
}

void MarkAsNeverPaid()
{
    GameManager::PlayerData().SetIsZeroBuyRank(true);
    Log::Debug("已设置为零氪玩家");
}

} // namespace

CHEATS(Resource,
       {{10, "Boosters", "道具增加100", AddBoosters},
        {20, "NoBoosters", "清除道具", ClearBoosters},
        {30, "Coins", "添加金币 100000", AddCoins},
        {40, "NoCoins", "清除金币", ClearCoins},
        {50, "Stars", "添加星星 50", AddStars},
        {60, "PiggyBank", "添加储存罐1000金币", [] { PiggyBankModel::Instance().AddCoinPigTotalCoinsByNum(1000); }},
        {70, "PiggyBankLittle", "添加储存罐100金币", [] { PiggyBankModel::Instance().AddCoinPigTotalCoinsByNum(100); }},
        {150, "NeverPaid", "设置为零氪玩家", MarkAsNeverPaid}})
