/*
 * Drives the game's saved models through their singletons and checks what they keep, what they
 * write and what they accept from the cloud. Tests set the engine clock by hand, change a model
 * and then read its Data, the stored preference text or the CloudMap it exports. In the cloud
 * tests a map comes from GetNeedSaveToServiceDictAllModelVersion, the model is reset or changed,
 * and the map goes back in through SaveServiceDataToLocalAllModelVersion. Because the models are
 * singletons, a step inside a test builds on what the steps before it left.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/framework/Analytics.h"
#include "game/progression/ObjectiveStore.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/pass/TilePassModel.h"
#include "tests/GameUnderTest.h"

namespace {

class ModelsTest : public GameUnderTest {
protected:
    ModelsTest() { engine.clock.SetZone(TimeSpan::Hours(2)); }

    void SetDate(DateTime local) { engine.clock.RunByHand(local); }
    void SaveNow() { Device::Get().Paused(true); }
    static std::string Saved(const char* key) { return PlayerPrefsPro::GetString(key); }
};

TEST_F(ModelsTest, all_models_load_and_each_has_a_record_of_its_own)
{
    int count = 0;
    std::string names;
    for (const auto& model : ModelRegistry::AllModels) {
        EXPECT_TRUE(ModelRegistry::InitModel(model.name));
        names += model.name + " ";
        ++count;
    }
    EXPECT_GE(count, 25);
    // BalloonRiseModel must come before BGModel, an order that a plain byte comparison would turn
    // round because capital G sorts before small a.
    EXPECT_TRUE(names.starts_with("ActivityModel AdsModel BalloonRiseModel BGModel ")) << names;
    EXPECT_FALSE(ModelRegistry::InitModel("NoModel"));
}

TEST_F(ModelsTest, many_changes_are_written_once_as_they_are_in_the_end)
{
    CommonModel& settings = CommonModel::Instance();
    for (int i = 2; i < 12; ++i)
        settings.SetMusicIndex(i);
    settings.Data.HeadPortrait = 7;
    // Eleven changes have been made by now, one of them straight into Data without a setter, and
    // none is in the preferences yet.
    EXPECT_EQ(Saved("Player.CommonModelData"), "");
    SaveNow();
    EXPECT_NE(Saved("Player.CommonModelData").find("\"Music\":11,\"HeadPortrait\":7"), std::string::npos);
}

TEST_F(ModelsTest, an_older_save_gets_what_it_lacks)
{
    // The text has to be in place before the model reads it. Star is missing and comes out as 2,
    // Coin keeps its 50, and the unknown name Forgotten must not spoil the load.
    PlayerPrefsPro::SetString("Player.ItemModelData", R"({"ItemDict":{"Coin":50},"Forgotten":1})");
    EXPECT_EQ(ItemModel::Instance().GetItem(TotalItemType::Coin), 50);
    EXPECT_EQ(ItemModel::Instance().GetItem(TotalItemType::Star), 2);
}

TEST_F(ModelsTest, a_document_of_the_cloud_is_taken_over_whole_or_not_at_all)
{
    LevelModel& level = LevelModel::Instance();
    AdsModel::Instance().SetRemoveAds(true);
    CloudMap document = level.GetNeedSaveToServiceDictAllModelVersion();
    document["LevelModel.Level"] = "12";
    document["AdsModel.IsRemoveAds"] = false;
    document["CommonModel.HeadPortrait"] = 4.0;
    // This text cannot be read as a bool, so CommonModel must refuse its whole part, including the
    // HeadPortrait of 4.0 that could be read.
    document["CommonModel.IsZeroBuyRank"] = "perhaps";
    // Reading and applying are two steps: ReadServiceData converts the values, such as the text
    // "12" to a number, and may throw; only the returned action changes the record. Level
    // therefore stays 1 until apply() runs.
    Action apply = level.ReadServiceData(document);
    EXPECT_EQ(level.Data.Level, 1);
    apply();
    EXPECT_EQ(level.Data.Level, 12);
    AdsModel::Instance().SaveServiceDataToLocalAllModelVersion(document);
    EXPECT_TRUE(AdsModel::Instance().Data.IsRemoveAds) << "what was paid for stays";
    EXPECT_THROW(CommonModel::Instance().ReadServiceData(document), std::exception);
    EXPECT_EQ(CommonModel::Instance().Data.HeadPortrait, 0);

    TilePassModel& pass = TilePassModel::Instance();
    pass.SetEndTime(DateTime(2026, 4, 13, 15));
    pass.AddRewardGetStatus(TilePassModel::FreeRewardKey(2));
    const CloudMap passInCloud = pass.GetNeedSaveToServiceDictAllModelVersion();
    pass.ResetData();
    pass.SaveServiceDataToLocalAllModelVersion(passInCloud);
    EXPECT_EQ(pass.EndTime(), DateTime(2026, 4, 13, 15));
    // Spells out the key that FreeRewardKey(2) gave above, so a changed key format fails here
    // instead of losing claimed rewards in existing saves.
    EXPECT_TRUE(pass.CheckRewardGetStatus("TilePassFreeRewardGet2"));
}

TEST_F(ModelsTest, items_that_wait_count_and_travel)
{
    ItemModel& items = ItemModel::Instance();
    items.AddAdditionalItem(TotalItemType::Prop_Back, 2, true);
    // The two waiting items are counted apart from the own number, which goes from 0 to -1 here.
    // The total is -1 + 2 = 1, so a further use of 2 is refused, and the cloud gets the total and
    // not the -1.
    EXPECT_TRUE(items.UseItem(TotalItemType::Prop_Back, 1));
    EXPECT_FALSE(items.UseItem(TotalItemType::Prop_Back, 2));
    EXPECT_EQ(items.GetItem(TotalItemType::Prop_Back), -1);
    const CloudMap document = items.GetNeedSaveToServiceDictAllModelVersion();
    EXPECT_EQ(document.at("ItemModel.Prop_Back").As<int>(), 1);
    EXPECT_EQ(items.GetItemTotalNum(TotalItemType::Prop_Back), 1);
}

TEST_F(ModelsTest, nobody_is_too_rich)
{
    constexpr int Most = std::numeric_limits<int>::max();
    ItemModel& items = ItemModel::Instance();
    // A new player already has 1000 coins, so this sum would pass the int limit by 500 and has to
    // stop at Most. The 500 waiting coins then meet a full purse, and neither the total nor
    // SyncAllItemData may wrap round to a negative number.
    items.AddItem(TotalItemType::Coin, Most - 500, true);
    items.AddAdditionalItem(TotalItemType::Coin, 500, true);
    EXPECT_EQ(items.GetItemTotalNum(TotalItemType::Coin), Most);
    items.SyncAllItemData();
    EXPECT_EQ(items.GetItem(TotalItemType::Coin), Most);
    EXPECT_TRUE(items.UseItem(TotalItemType::Coin, 500));
}

TEST_F(ModelsTest, what_is_too_dear_is_told_once)
{
    std::string told;
    Registration analytics = Analytics::Recorder.Answer(
        [&](const std::string& event, const Analytics::Parameters&) { told += event + " "; });
    PlayerDataComponent& player = GameManager::PlayerData();
    EXPECT_FALSE(player.UseItem(TotalItemData::Star, 3));
    EXPECT_FALSE(player.UseItem(TotalItemData::Coin, 1001));
    EXPECT_EQ(told, "Coin_Not_Enough_FirstTime ");
    EXPECT_TRUE(player.UseItem(TotalItemData::Coin, 1000));
    EXPECT_EQ(player.CoinNum(), 0);
}

TEST_F(ModelsTest, a_game_that_stays_alive_for_days_keeps_a_copy_of_its_saves_each_day)
{
    const std::filesystem::path copy = saves.path + "/preferences.db.copy";
    SaveNow();
    // Twenty-five hours put the copy more than a day back, in the file system's own clock and not
    // in the engine clock that other tests set.
    const auto yesterday = std::filesystem::file_time_type::clock::now() - std::chrono::hours(25);
    std::filesystem::last_write_time(copy, yesterday);
    SaveNow();
    EXPECT_GT(std::filesystem::last_write_time(copy), yesterday);
}

TEST_F(ModelsTest, a_day_begins_once_and_not_again_when_the_clock_goes_back)
{
    DateModel& date = DateModel::Instance();
    int days = 0;
    bool fails = true;
    // Throws until fails is cleared. A day whose action threw must not count as begun, so a minute
    // later the same day is offered again.
    const Action newDay = [&] {
        if (fails)
            throw std::runtime_error("not ready");
        ++days;
    };
    // Returns the running total of days begun, so an unchanged number means that no day began at
    // this look.
    auto look = [&](DateTime now) {
        SetDate(now);
        for (int i = 0; i < 361; ++i) // it looks now and then
            engine.clock.BeginFrame(0);
        date.RefreshDate(newDay);
        return days;
    };
    GameManager::PlayerData().SetNowLevel(30);
    EXPECT_EQ(look(DateTime(2026, 5, 4, 22)), 0) << "what fails is tried again";
    EXPECT_NE(log.Said().find("not ready"), std::string::npos);
    fails = false;
    EXPECT_EQ(look(DateTime(2026, 5, 4, 22, 1)), 1);
    EXPECT_EQ(look(DateTime(2026, 5, 4, 23, 59)), 1);
    EXPECT_EQ(look(DateTime(2026, 5, 5, 0, 0, 1)), 2);
    EXPECT_EQ(ObjectiveStore::GetProgress(ObjectiveType::Continuous_Login, true), 2) << "a goal, too";
    // 1970 must not be remembered as the last day: otherwise the return to May 5 would look like a
    // new day and give 3.
    EXPECT_EQ(look(DateTime(1970, 1, 1, 0, 5)), 2);
    EXPECT_EQ(look(DateTime(2026, 5, 5, 9)), 2) << "a phone had lost its time";
    EXPECT_EQ(date.Data.ContinuousLoginDay, 1);
    // A plausible step back starts no day but is remembered. From May 3 to May 6 the days 4 and 5
    // are missing, so the streak falls to 0; counted from May 5 it would have gone on.
    EXPECT_EQ(look(DateTime(2026, 5, 3, 12)), 2);
    EXPECT_EQ(look(DateTime(2026, 5, 3, 13)), 2);
    EXPECT_EQ(look(DateTime(2026, 5, 6, 13)), 3);
    EXPECT_EQ(date.Data.ContinuousLoginDay, 0) << "two days were missed";
    log.Said();
}

TEST_F(ModelsTest, the_wheel_is_free_each_day_also_for_who_plays_from_early_morning_on_in_the_east)
{
    engine.clock.SetZone(TimeSpan::Hours(9));
    bool& isFree = PlayerBehaviorModel::Instance().Data.TurntableData.IsFirstFreeByDaliy;
    for (const DateTime now : {DateTime(2026, 5, 4, 12), {2026, 5, 5, 8}, {2026, 5, 5, 12}}) {
        SetDate(now);
        // Cleared before each look, so the last check is about the third one alone. With nine
        // hours of offset, 8:00 and 12:00 on May 5 are one local day but 23:00 of May 4 and 3:00
        // of May 5 in UTC, and the free turn must be back at the later one.
        isFree = false;
        for (int i = 0; i < 361; ++i)
            engine.clock.BeginFrame(0);
        DateModel::Instance().RefreshDate(GameManager::PlayerData().UpdateDayEvent());
    }
    EXPECT_TRUE(isFree);
}

TEST_F(ModelsTest, what_a_clock_ahead_has_dated_does_not_wait_for_that_day)
{
    const DateTime today(2026, 5, 4, 9);
    // Dates set a year ahead would keep the bank closed for more than a year if they stayed after
    // the clock is put right.
    SetDate(today.AddYears(1));
    DateModel& date = DateModel::Instance();
    date.RefreshDate(nullptr);
    date.SetLastLoginDate_WelcomeBack(DateTime::Now());
    EXPECT_FALSE(AdsModel::Instance().IsCanShowPiggyBank());
    SetDate(today);
    date.RefreshDate(nullptr);
    EXPECT_EQ(date.Data.FirstLoginDate, DateTime::Now());
    EXPECT_EQ(date.LastLoginDate_WelcomeBack(), DateTime::Now());
    EXPECT_FALSE(AdsModel::Instance().IsCanShowPiggyBank());
    SetDate(today.AddDays(3));
    EXPECT_TRUE(AdsModel::Instance().IsCanShowPiggyBank());
    log.Said();
}

TEST_F(ModelsTest, events_hear_of_a_new_day_even_when_one_of_them_fails)
{
    int days = 0;
    const Registration events[] = {
        PlayerDataComponent::NewDays.Add(0, "Broken", [] { throw std::runtime_error("no table"); }),
        PlayerDataComponent::NewDays.Add(1, "Sound", [&days] { ++days; })};
    GameManager::PlayerData().NewDayEvent();
    EXPECT_EQ(days, 1);
    EXPECT_NE(log.Said().find("New day of Broken"), std::string::npos);
}

TEST_F(ModelsTest, streaks_begin_and_end_on_the_way_back_to_the_map)
{
    LevelModel& level = LevelModel::Instance();
    // Plays one level in two steps: the result is recorded first, and the count is read after the
    // way back to the map.
    auto play = [&](bool isNormal, bool isWin) {
        level.RecordContinueWinOrFail(isNormal, isWin);
        level.RecordContinuousWinByGameToMap();
        return level.Data.ContinuousWinCount;
    };
    EXPECT_EQ(play(true, true), 1);
    EXPECT_TRUE(level.IsShowContinuousWinAppearAnim());
    EXPECT_EQ(play(true, true), 2);
    // A lost level that is not a normal one leaves the streak at 2; a lost normal one ends it, and
    // the 2 is kept in LastContinuousWinCount.
    EXPECT_EQ(play(false, false), 2);
    EXPECT_EQ(play(true, false), 0);
    EXPECT_TRUE(level.IsShowContinuousWinDisappearAnim());
    EXPECT_EQ(level.Data.LastContinuousWinCount, 2);
    // 110 is no coin level although 100 and 120 are, so a plain test for multiples of ten would
    // not do.
    for (auto [number, isCoinLevel] : {std::pair(10, true), {100, true}, {110, false}, {120, true}, {7, false}})
        EXPECT_EQ(level.IsCoinPatternLevelByLevel(number), isCoinLevel) << number;
}

TEST_F(ModelsTest, the_bank_fills_to_its_brim_and_no_further)
{
    SetDate(DateTime(2026, 5, 4, 12));
    PiggyBankModel& bank = PiggyBankModel::Instance();
    AdsModel::Instance().SetRemoveAds(true);
    LevelModel::Instance().SetLevelNum(12);
    // Only 50 coins fit below the brim of 3000, so whatever the level gives beyond that must be
    // cut off.
    bank.Data.PigTotalCoins = 2950;
    bank.RecordCoinByLevelWin(12);
    EXPECT_TRUE(bank.Data.IsMapShowPigPanel);
    EXPECT_EQ(bank.GetBankStatus(), 2);
    bank.RecordAddCoinToTotalCoin();
    EXPECT_EQ(bank.Data.PigTotalCoins, 3000);
    EXPECT_TRUE(bank.IsShowAutoOpenPanelByGameToMap());
    bank.UpgradePigLevelByBuySuccess();
    bank.UpgradePigLevelByBuySuccess();
    EXPECT_EQ(bank.Data.PigLevel, 2);
    EXPECT_EQ(bank.PiggyBankProductNameType(), ProductNameType::Coffer_Bank_2);
}

TEST_F(ModelsTest, coins_that_nobody_saw_fly_into_the_bank_are_not_lost)
{
    PiggyBankModel& bank = PiggyBankModel::Instance();
    AdsModel::Instance().SetRemoveAds(true);
    LevelModel::Instance().SetLevelNum(12);
    bank.RecordCoinByLevelWin(12);
    const int coins = bank.Data.AddCoinByCurLevel;
    bank.RecordCoinByLevelWin(12); // the player went straight into the next level
    // The sum is compared because the coins of the first win may lie in either number by now.
    EXPECT_EQ(bank.Data.PigTotalCoins + bank.Data.AddCoinByCurLevel, 2 * coins);
}

TEST_F(ModelsTest, a_race_has_four_robots_and_one_window_a_day)
{
    const DateTime evening(2026, 5, 4, 23, 50);
    SetDate(evening);
    LevelModel::Instance().SetLevelNum(30);
    BalloonRiseModel& race = BalloonRiseModel::Instance();
    EXPECT_FALSE(race.CheckIsOpen());
    EXPECT_TRUE(race.TryOpenFromActivityTrigger(evening));
    EXPECT_FALSE(race.TryOpenFromActivityTrigger(evening.AddMinutes(1)));
    EXPECT_TRUE(race.CheckIsOpen());
    race.InitStage();
    // Opened at 23:50, the stage ends at midnight, ten minutes later: it runs to the end of the
    // day and not for a fixed time.
    EXPECT_EQ(race.Data.stageEndTime, DateTime(2026, 5, 5));
    race.SetScore(1);
    const BalloonRiseModel::Players players = race.BalloonRisePlayerDatas();
    ASSERT_EQ(players.size(), 5u);
    EXPECT_TRUE(players.front()->IsSelf());
    EXPECT_EQ(race.Data.rank, 1);
    SetDate(DateTime(2026, 5, 5, 1));
    EXPECT_FALSE(BalloonRiseModel::Now().CheckIsOpen());
}

TEST_F(ModelsTest, an_album_belongs_to_its_season)
{
    SetDate(DateTime(2026, 4, 1));
    CardModel& cards = CardModel::Instance();
    EXPECT_EQ(cards.CardActivityID(), 200001);
    cards.Set(cards.Data.CardCollectDict, {{1, {101, 102}}, {2, {201}}});
    EXPECT_EQ(cards.TotalCollectNum(), 3);
    const CloudMap album = cards.GetNeedSaveToServiceDictAllModelVersion();
    cards.ResetData();
    cards.SaveServiceDataToLocalAllModelVersion(album);
    EXPECT_EQ(cards.CardSetCollectNum(1), 2) << "also where none was begun yet";
    SetDate(DateTime(2026, 7, 1));
    cards.ResetData();
    cards.SaveServiceDataToLocalAllModelVersion(album);
    EXPECT_EQ(cards.TotalCollectNum(), 0);

    const auto albumOf = [](int season, int found) {
        CardData data{.CardActivityID = season, .IsShowedStartPanel = true};
        for (int card = 0; card < found; ++card)
            data.CardCollectDict[1].insert(card);
        return data;
    };
    // Pairs what this phone holds with what comes from the cloud, and the count that must remain.
    // The newer season wins whichever side it is on, and an untouched record takes even the older
    // album.
    const struct {
        CardData here, elsewhere;
        int found;
    } phones[]{{albumOf(200001, 3), albumOf(200002, 7), 7}, // put away before its season was settled
               {albumOf(200002, 3), albumOf(200001, 7), 3},
               {{}, albumOf(200001, 7), 7}}; // and has its end here
    for (const auto& [here, elsewhere, found] : phones) {
        // One singleton plays both phones: it exports the other phone's record first and then gets
        // its own back before reading.
        cards.Data = elsewhere;
        const CloudMap uploaded = cards.GetNeedSaveToServiceDictAllModelVersion();
        cards.Data = here;
        cards.SaveServiceDataToLocalAllModelVersion(uploaded);
        EXPECT_EQ(cards.TotalCollectNum(), found);
    }
}

TEST_F(ModelsTest, a_new_player_has_the_newer_tiles)
{
    // Asking for the tile is enough to have the record stored, with no SaveNow() in between.
    EXPECT_EQ(BGModel::Instance().GetTileId(), 10001);
    EXPECT_NE(Saved("Player.BGModelData"), "");
}

} // namespace
