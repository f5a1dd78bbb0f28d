/*
 * Kills the game again and again in the middle of purchases, and checks that paid coins arrive
 * exactly once. A kill is a copy of the save folder, taken at a counted moment while a purchase,
 * its grant or its confirmation is under way. The next game opens that copy, whatever the copied
 * game still does to its own folder. At the end the coins are compared with the receipts. The
 * second test empties the preferences instead and expects the same coins.
 */
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/scene/Layout.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/meta/shop/IPurchaseManager.h"
#include "game/meta/shop/PurchaseParts.h"
#include "services/Replies.h"
#include "services/network/Network.h"
#include "services/store/LocalStore.h"
#include "tests/BakedContent.h"
#include "tests/game/framework/FrameworkTest.h"

#include <filesystem>
#include <fstream>

namespace {

namespace fs = std::filesystem;

constexpr auto Product = ProductNameType::Coins_1;

// What is on the disk at the chosen moment is all that the next game finds.
class Killer {
public:
    // Counts from 0: with newMoment 2, the first two calls of Moment only count down and the third
    // one copies.
    void Aim(int newMoment, fs::path newFrom, fs::path newTo)
    {
        moment = newMoment;
        from = std::move(newFrom);
        to = std::move(newTo);
    }
    void Moment()
    {
        // After the copy the counter stands at -1 and goes on down, so one Aim gives one copy.
        if (moment-- != 0)
            return;
        // fs::copy throws on a file that is already there, so the older game's folder has to go
        // first.
        fs::remove_all(to);
        fs::copy(from, to);
        isDone = true;
    }
    bool TakeDone() { return std::exchange(isDone, false); }

private:
    int moment = -1; // before anybody aims
    bool isDone = false;
    fs::path from, to;
};
Killer killer;

const Registration middleOfGrant =
    PurchaseParts::Grants.Add(0, ToText(Product), [](const PurchaseExtra&) { killer.Moment(); });

class WatchedStore : public LocalStore {
public:
    using LocalStore::LocalStore;
    void Confirm(const std::string& purchase) override
    {
        // One copy can be taken with the purchase still unconfirmed, another just after it.
        killer.Moment();
        LocalStore::Confirm(purchase);
        killer.Moment();
    }
};

// As much of the game as a purchase touches.
class SmallGame {
public:
    explicit SmallGame(const fs::path& folder)
        : preferences(folder / "preferences.db"), store(folder / "receipts.db"), root(&Instantiate("SmallGame")),
          shop(GameFrameworkEntry::GetModule<IPurchaseManager>())
    {
        store.manners.asks = false;
        shop.InitializePurchasing(1);
    }
    ~SmallGame()
    {
        root->Destroy();
        Scene::Get().EndFrame();
        GameLife::End();
    }

    void Buy() { shop.BuyProduct(Product, nullptr, nullptr, ""); }
    void Step() { replies.Update(); }

private:
    // Members are built in this order and destroyed in reverse, after the destructor has taken
    // down the scene, so store and preferences outlive it.
    Preferences preferences;
    Network network;
    Replies replies;
    WatchedStore store;
    Ref<SceneObject> root;
    IPurchaseManager& shop;
};

class KilledPurchase : public FrameworkTest {
protected:
    KilledPurchase() : folder(fs::temp_directory_path() / ("plinket-killed-" + std::to_string(getpid())))
    {
        fs::create_directories(folder / "own/layouts");
        fs::create_directories(folder / "0");
        std::ofstream(folder / "own/layouts/SmallGame.xml") << R"(<GameManager>
            <EventComponent name="Event"/> <TaskComponent name="Task"/> <PlayerDataComponent name="PlayerData"/>
            <AppsFlyerComponent name="AppsFlyer"/> <AdsComponent name="Ads"/> <RewardManager name="Rewards"/>
        </GameManager>)";
        content.assets.MountInFront(folder / "own");
    }
    ~KilledPurchase() override { fs::remove_all(folder); }

    // Two folders in turn: game 13 plays in 1 and is copied to 0, which game 12 has closed by
    // then.
    fs::path Saves(int game) const { return folder / std::to_string(game % 2); }

    fs::path folder;
    BakedContent content;
    Device device;
};

} // namespace

TEST_F(KilledPurchase, is_delivered_exactly_once_whenever_it_happens)
{
    constexpr int Kills = 110, Moments = 11; // each of them many times over
    for (int i = 0; i < Kills; ++i) {
        killer.Aim(i % Moments, Saves(i), Saves(i + 1));
        SmallGame game(Saves(i));
        while (!killer.TakeDone()) {
            killer.Moment();
            game.Step();
            killer.Moment();
            game.Buy();
        }
    }

    killer.Aim(-1, {}, {});
    const int coinsAtFirst = ItemModelData().ItemDict.at(TotalItemType::Coin);
    SmallGame last(Saves(Kills));
    for (int i = 0; i < 5; ++i)
        last.Step();
    Database receipts(Saves(Kills) / "receipts.db", std::chrono::seconds(1));
    const auto count = [&receipts](const char* sql) { return std::get<int64_t>(receipts.Run(sql)[0][0]); };
    EXPECT_EQ(count("SELECT COUNT(*) FROM purchases WHERE state <> 'delivered'"), 0);
    const int64_t bought = count("SELECT COUNT(*) FROM purchases");
    // Without this, a run that bought nothing would pass, as 0 coins match 0 receipts.
    EXPECT_GT(bought, Kills / 2);
    const int coins = DTShopPackageData::Get().GetShopPackageData(Product)->GetItemDatas().front().num;
    EXPECT_EQ(GameManager::PlayerData().CoinNum() - coinsAtFirst, bought * coins);
}

TEST_F(KilledPurchase, is_still_there_when_the_saves_are_damaged)
{
    int coins = 0;
    {
        SmallGame game(Saves(0));
        const int before = GameManager::PlayerData().CoinNum();
        game.Buy();
        game.Step();
        game.Step();
        coins = GameManager::PlayerData().CoinNum();
        EXPECT_GT(coins, before);
    }
    fs::resize_file(Saves(0) / "preferences.db", 0);
    // SQLite could bring the contents back from its write-ahead log. receipts.db stays whole.
    fs::remove(Saves(0) / "preferences.db-wal");
    SmallGame game(Saves(0));
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins);
    log.Said();
}
