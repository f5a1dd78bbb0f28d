/*
 * Checks the tables from two sides: how they are loaded and looked up, and whether the rows the
 * game uses agree with each other. Tests of a rule mostly fill a table object by hand and ask it
 * directly. The others go through Get(), which for DTLevelID hands out the very object that the
 * DataTableComponent holds. A test that wants other levels must therefore destroy that table
 * first, so that the next Get() reads anew.
 */
#include "game/data/models/LevelModel.h"
#include "game/data/tables/DTBGID.h"
#include "game/data/tables/DTEndlessTreasureData.h"
#include "game/data/tables/DTLevelColorUnlock.h"
#include "game/data/tables/DTLevelID.h"
#include "game/data/tables/DTLevelReward.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/data/tables/DTProductID.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/data/tables/DTWelcomeBackReward.h"
#include "game/data/tables/DataTableComponent.h"
#include "game/events/competitions/league/DTPersonRankTaskData.h"
#include "game/framework/RemoteConfig.h"
#include "game/level/model/rules/level/Plinket_LevelData.h"
#include "tests/GameUnderTest.h"

namespace {

class TablesTest : public GameUnderTest {};

TEST_F(TablesTest, are_read_later_and_once_of_each_class)
{
    DataTableComponent& tables = GameManager::DataTable();
    EXPECT_EQ(tables.GetDataTable<DTLevelID>(), nullptr);
    IDataTable<DTLevelID>& table = tables.CreateDataTable<DTLevelID>();
    EXPECT_THROW(tables.CreateDataTable<DTLevelID>(), std::exception);
    std::string told;
    // Writes down each message as text: names as they are, a table as "+", a null one as "-". A
    // table that was read gives "DTLevelID+", one that is missing just its name.
    auto tell = [&](GameEventMessage* message) {
        for (const Value& value : message->Items())
            told += value.Is<std::string>() ? value.As<std::string>() : value.As<DTLevelID*>() ? "+" : "-";
        // The message belongs to the pool and goes back once its items are read, so nothing may
        // keep a pointer to it.
        ReferencePool::Release(message);
    };
    // Asked for first and yet heard of last, which the order in the expected text proves.
    table.ReadData("NoTable", nullptr, tell);
    table.ReadData("DTLevelID", tell);
    EXPECT_TRUE(table.IsLoading());
    EXPECT_EQ(table.Data(), nullptr);
    ASSERT_TRUE(WaitUntil([&] { return table.Data(); }));
    // The failure comes later than the success, so it needs a moment more before the text is
    // compared.
    Wait(0.2f);
    EXPECT_EQ(told, "DTLevelID+NoTable"); // what is there comes at once
    EXPECT_EQ(&DTLevelID::Get(), table.Data());
    EXPECT_TRUE(tables.DestroyDataTable<DTLevelID>());
    EXPECT_FALSE(tables.DestroyDataTable<DTLevelID>());
    log.Said();
}

TEST_F(TablesTest, levels_beyond_the_last_one_are_played_again)
{
    DTLevelID& table = DTLevelID::Get();
    const int last = table.LastLevel();
    // The types repeat by the last hundred levels: last + 1 is like last - 99, and so is last +
    // 101, one round later.
    EXPECT_EQ(table.GetLevelModelType(last + 1), table.GetLevelModelType(last - 99));
    EXPECT_EQ(table.GetLevelModelType(last + 101), table.GetLevelModelType(last - 99));
    // A loop over the last 20 of 3000 levels begins at 3000 - 20 + 1 = 2981.
    EXPECT_EQ(DTLevelUtil::GetLevelNumByLoop(3001, 3000, 20), 2981);
    for (int level : {last + 1, last + 77, 12345}) {
        // The choice of a real level must be stable: asked again it is the same, and how hard the
        // level is said to be must fit what is played.
        const int real = LevelModel::Instance().RealLevel(level);
        EXPECT_EQ(LevelModel::Instance().RealLevel(level), real);
        EXPECT_EQ(DTLevelUtil::GetLevelHard(real), DTLevelUtil::GetLevelHard(level)) << level;
        EXPECT_LE(real, last);
    }
    std::map<int, int> played; // when last
    for (int level = 201; level <= last + 300; ++level) {
        // A real level not met so far comes as 0 from the map, which stands for "not played yet".
        // The reference lets the same entry be updated after the check.
        int& before = played[LevelModel::Instance().RealLevel(level)];
        // A level seen at 205 may come back at 251 but not yet at 250, as the gap has to be more
        // than 45.
        EXPECT_TRUE(before == 0 || level - before > 45) << level << " looks like " << before;
        before = level;
    }
    std::set<int> farBeyond;
    for (int level = 3001; level <= 3100; ++level)
        farBeyond.insert(LevelModel::Instance().RealLevel(level));
    EXPECT_GT(farBeyond.size(), 90u) << "a few go in a circle";
}

TEST_F(TablesTest, another_table_of_levels_can_be_tried)
{
    auto firstLevel = [] {
        GameManager::DataTable().DestroyDataTable<DTLevelID>();
        return DTLevelID::Get().LevelItemDatas.front().LevelID;
    };
    // The answer holds as long as this Registration is kept. Assigning an empty one further down
    // withdraws it.
    Registration tries = RemoteConfig::PersistedBool.Answer([](const std::string&, bool) { return true; });
    // With the switch on but no second table in the content, the usual one is read instead.
    EXPECT_EQ(firstLevel(), 1) << "there is none";
    AddContent("data/DTLevelIDBTest.json", R"({"LevelItemDatas": [{"LevelID": 77}]})");
    EXPECT_EQ(firstLevel(), 77);
    tries = Registration();
    EXPECT_EQ(firstLevel(), 1);
}

TEST_F(TablesTest, free_backgrounds_lead_from_one_to_the_next)
{
    DTBGID table;
    table.BGItemDatas = {{.ID = 1, .BGUnlockLevel = 1},
                         {.ID = 2, .BGUnlockLevel = 20},
                         {.ID = 3, .BGUnlockLevel = 30, .BGPrice = 5},
                         {.ID = 4, .BGUnlockLevel = 40}};
    // Packs the answer into a vector, so that having no answer can be compared too, as an empty
    // one.
    auto way = [&](int level) {
        const auto data = table.GetLevelBGData(level);
        return data ? std::vector{data->lastUnLockLevel, data->nextUnLockLevel, data->unlockBGID} : std::vector<int>();
    };
    EXPECT_EQ(way(5), (std::vector{1, 20, 2}));
    // A level that unlocks a background counts as past it, so at 20 the way already leads on. It
    // goes to 40, since the background at 30 has a price.
    EXPECT_EQ(way(20), (std::vector{20, 40, 4}));
    EXPECT_EQ(way(40), std::vector<int>());
    EXPECT_FALSE(table.HasBGUnlockAtLevel(30));
}

TEST_F(TablesTest, prices_of_other_currencies)
{
    ProductIDData product;
    product.Price = 4.99;
    // The first of two prices in one currency wins and the second is logged. The part without a
    // colon is passed over, and a currency not in the list gets Price.
    product.SpecialPriceContent = "RUB:399|KZT:2290|RUB:350|x";
    EXPECT_EQ(product.GetPriceByCode("RUB"), 399);
    EXPECT_EQ(product.GetPriceByCode("KZT"), 2290);
    EXPECT_EQ(product.GetPriceByCode("EUR"), 4.99);
    EXPECT_NE(log.Said().find("GetPriceByCode Key Have Owner:RUB"), std::string::npos);
}

TEST_F(TablesTest, free_chests_are_summed_up_to_the_next_paid_one)
{
    const DTEndlessTreasureData& table = DTEndlessTreasureData::Get();
    const int count = static_cast<int>(table.EndlessTreasureDatas.size());
    // Ids beyond the table go round its last 24 rows: count + 24 is the last row again, and count
    // + 25 begins the next round like count + 1.
    EXPECT_EQ(&table.GetEndlessTreasureDatasById(count + 24), &table.EndlessTreasureDatas.back());
    EXPECT_EQ(&table.GetEndlessTreasureDatasById(count + 25), &table.GetEndlessTreasureDatasById(count + 1));

    DTEndlessTreasureData small;
    for (int product : {0, 0, -1, 0, 7})
        small.EndlessTreasureDatas.push_back({.ProductID = product, .Reward = "1", .RewardNum = "100"});
    // Three rows of 100 coins become one item of 300, not three items. Asked from the paid row
    // itself, the sum is empty.
    EXPECT_EQ(small.GetFreeRewardChest(1), (std::vector<ItemData>{{TotalItemData::Coin, 300}}));
    EXPECT_TRUE(small.GetFreeRewardChest(5).empty());
    small.EndlessTreasureDatas.pop_back();
    EXPECT_FALSE(small.GetFreeRewardChest(1).empty()) << "a table without a paid one has an end too";
}

TEST_F(TablesTest, groups_of_ranks_and_of_days_away)
{
    // One digit for each rank: 1, 2 and 3 have groups of their own, 4 to 10 share the next, 11 to
    // 25 the one after. Rank 0 falls into the last group, together with 26.
    std::string groups;
    for (int rank : {1, 2, 3, 4, 10, 11, 25, 26, 0})
        groups += std::to_string(DTPersonRankTaskData::RewardLevelOf(rank));
    EXPECT_EQ(groups, "012334455");
    DTWelcomeBackReward back;
    back.WelcomeBackRewardData = {{.Day = 3}, {.Day = 7}, {.Day = 14}};
    // A row counts only once its Day is exceeded: after 7 days it is still the row of 3. For the
    // same reason 3 days are not yet an absence.
    for (auto [days, row] : {std::pair(5, 3), {7, 3}, {30, 14}})
        EXPECT_EQ(back.GetRewardDataByDay(days)->Day, row);
    EXPECT_FALSE(back.CheckIsBack(3));
}

// Whoever edits a table hears here what does not fit together.
TEST_F(TablesTest, name_only_what_there_is)
{
    for (const ShopPackageData& package : DTShopPackageData::Get().ShopPackageDatas) {
        EXPECT_NE(DTProductID::Get().GetData(package.Type), nullptr) << package.ID;
        EXPECT_FALSE(package.GetItemDatas().empty()) << package.ID;
    }
    for (const LevelRewardData& row : DTLevelReward::Get().LevelRewardDatas) {
        EXPECT_FALSE(row.GetRewardDatas().empty()) << row.ID;
        // A level may give a reward or a free background, but not both.
        EXPECT_FALSE(DTBGID::Get().HasBGUnlockAtLevel(row.RewardGetLevel)) << row.ID;
    }
    // Ids have to run 1, 2, 3 without gaps, in the order of the rows.
    int lastLevel = 0;
    for (const LevelItemData& row : DTLevelID::Get().LevelItemDatas)
        EXPECT_EQ(row.LevelID, ++lastLevel);
    // Holds the first level in which each kind of tile occurs: levels are walked upwards, and
    // emplace leaves an entry alone that is already there.
    std::map<int, int> firstLevels;
    for (int level = 1; level <= lastLevel; ++level)
        for (int kind : Plinket_LevelData::GetPlinketLevelTypeData(level).TileItemArray)
            firstLevels.emplace(kind, level);
    for (const TileColorUnlockData& row : DTLevelColorUnlock::Get().TileColorUnlockData)
        EXPECT_EQ(row.UnlockLevel, firstLevels[row.ColorID]) << "kind " << row.ColorID;
}

} // namespace
