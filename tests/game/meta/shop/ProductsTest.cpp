/*
 * Buys the products of a table in a running game and checks that a purchase is worth as much when
 * it arrives later or somewhere else. One run copies the player's preferences to the folder
 * "ready", then buys with its own folder "first"; later runs start from a copy of "ready" or from
 * an empty folder, with or without the receipts of "first". Comparing what is owned before and
 * after gives the gain to compare. Order has to run before DeliverAgain, because it fills the list
 * of products whose receipts are set back to paid. Two more tests look for double sales and for
 * products that have no row.
 */
#include "engine/device/Database.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTProductID.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/packs/GiftPackPaidFreePersist.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/Belongings.h"
#include "services/store/LocalStore.h"
#include "tests/BakedContent.h"
#include "tests/game/tools/QuietRun.h"

#include <ostream>
#include <set>
#include <sstream>

namespace {

namespace fs = std::filesystem;
using Items = std::map<std::string, int>;

// A place where something is sold. The first of its products is bought there, and the others in the same way.
struct Sale {
    const char* name;
    // Names of ProductNameType with spaces between them. The tap in order has to buy the first
    // one, because its receipt supplies the note with which the others are bought.
    const char* products;
    const char* extra; // what it gives besides: an entry of PurchaseParts::Extras
    DateTime day;
    const char* player; // steps that make somebody to whom it is offered
    // Steps that bring the sale onto the screen without buying. The first test copies the player's
    // preferences right after them.
    const char* way;
    // Has to begin with "tap ", which the second test cuts off to learn what to look for on the
    // screen.
    const char* order;        // a tap on what sells it
    const char* harvest = ""; // takes what a ticket has opened

    // GoogleTest finds this function by the type of its argument and prints the name in its
    // messages instead of the raw bytes of the struct.
    friend void PrintTo(const Sale& sale, std::ostream* to) { *to << sale.name; }
};

// Fixed days make offers that depend on a season or a weekday independent of the day on which the
// tests run. 9 May 2026 is a Saturday, which the farm row uses.
const DateTime May(2026, 5, 4, 9), Saturday(2026, 5, 9, 9), Summer(2026, 7, 1, 9), Winter(2026, 12, 22, 9);
// Steps that several rows share. InSeason waits for the map before it cheats the pass into being;
// SeasonEnds serves as a harvest, to be played after a ticket has been bought.
constexpr const char *Usual = "cheat Level 41; cheat Quiet",
                     *InSeason = "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat PassBegins; cheat "
                                 "OilDrums 11",
                     *SeasonEnds = "cheat PassEnds; open TilePassEndMenu; wait 2";

// Whoever adds a product adds a row, or its name to one.
const Sale Sales[]{
    {"shop",
     "SpecialOffer Coins_1 Coins_2 Coins_3 Coins_4 Coins_5 Bundle_1 Bundle_2 Bundle_3 Remove_ads Remove_ads_discount "
     "Remove_Ads_New Remove_Ads_New_Pro Valentine_Package_Small_Chess Valentine_Package_Small "
     "Valentine_Package_Big_Chess Valentine_Package_Big Christmas_Package_Chess",
     "", May, Usual, "open ShopMenuManager; wait 2", "tap SpecialOffer/buyButton"},
    {"beforeAHardLevel",
     "Hard_Level_Package_1 Hard_Level_Package_2 Hard_Level_Package_3 Hard_Level_Package_4 Hard_Level_Package_5",
     "SupportPack", May, Usual, "open SupportPackMenu; wait 1", "tap buyButton"},
    {"piggyBank", "Coffer_Bank_1 Coffer_Bank_2", "PiggyBank", May, "cheat Level 41; cheat Quiet; cheat PiggyBank",
     "open PiggyBankMenu; wait 2", "tap BuyBtn"},
    {"frog", "Frog_ad", "FrogLeaves", May, Usual, "open FrogJumpMenu; wait 7", "tap Purchase_Btn"},
    {"goldenTicket", "VIP_Pass", "TilePassTicket", May, InSeason, "open TilePassActivateMenu; wait 1", "tap vipButton",
     SeasonEnds},
    {"starTicket", "Super_VIP", "TilePassTicket", May, InSeason, "open TilePassActivateMenu; wait 1",
     "tap superVIPButton", SeasonEnds},
    {"goldenTicketOnTheLastEvening", "VIP_Pass", "TilePassLastChance", May, InSeason,
     "open TilePassLastChanceMenu; wait 1", "tap buyButton"},
    {"starTicketAfterTheGolden", "Super_VIP_Discount", "TilePassTicket", May,
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat PassBegins; cheat OilDrums 11; open "
     "TilePassActivateMenu; wait 1; tap vipButton; wait 3; back; wait 4",
     "open TilePassActivateMenu; wait 1", "tap superVIPButton", SeasonEnds},
    {"mergeOffer", "Merge_Offer_Pure_Tool_Small Merge_Offer_Pure_Tool_Big", "MergeOffer", May,
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 4; open MergeOfferMenu_Lily; wait 1; tap "
     "Offer1/m_BuyButton; wait 2; tap Offer2/m_BuyButton; wait 2; back; wait 1",
     "open MergeOfferMenu_Lily; wait 1", "tap Offer1/m_BuyButton"},
    {"mergePass", "merge_pass_package", "MergePass", May,
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 14; cheat MergeProp 10103; wait 2",
     "open MergePassMenu_Halloween; wait 1", "tap buyVIPBtn"},
    {"picnic", "Weekend_Picnic_1 Weekend_Picnic_2 Weekend_Picnic_3", "WeekendPicnic", May, Usual,
     "open WeekendPicnicGiftMenu; wait 1", "tap BuyBtn"},
    {"stepByStep", "Bundle_1", "CircularThree", May, Usual, "open CommonGiftMenu_CircularThree; wait 1", "tap BuyBtn"},
    {"milestone", "Ceremony_Level_package_1 Ceremony_Level_package_2", "SuperSaver", May, Usual,
     "open SuperSaverPackMenu; wait 1", "tap buyButton"},
    {"withFreeParts",
     "Summertide_Bundle_Small Summertide_Bundle_Big Summertide_Bundle_Card_Small Summertide_Bundle_Card_Big",
     "FreeParts", Summer, Usual, "open SummertidePackMenu; wait 2", "tap PaidBuy/BuyBtn"},
    {"treasureChain", "Endless_Chest_Small_First Endless_Chest_Small Endless_Chest_Big_First Endless_Chest_Big",
     "EndlessTreasure", May,
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; open EndlessChestPanel; wait 2; tap 1_1/RewardBtn; wait "
     "5; tap 2_2/RewardBtn; wait 5; tap 3_3/RewardBtn; wait 5; tap 4_4/RewardBtn; wait 5",
     "open EndlessChestPanel; wait 2", "tap 5_5/RewardBtn"},
    {"farm", "viravova_package", "", Saturday,
     "cheat Level 60; cheat Coins; cheat Quiet; until MapTopPanelManager; cheat FarmBoard 20; wait 1",
     "open FarmSudokuPlayLevelPanel; wait 1", "tap buyButton"},
    {"town", "XmasHammer_Package_Small XmasHammer_Package_Big", "", Winter,
     "cheat Level 121; cheat Coins; cheat Quiet; until MapTopPanelManager; cheat Town; wait 1",
     "open ChristmasSmallTownHammerPackMenu; wait 1", "tap BuyBtn"},
};

// Only printed, and struck out.
bool IsFormerPrice(const std::string& product)
{
    // Goes by the end of the name alone. A product that is really sold must not end like this, or
    // the last test would let it pass without a row.
    return product.ends_with("_Off") || product.ends_with("_line");
}

std::vector<std::string> Words(const char* text)
{
    // Splits at white space of any length: "Coins_1 Coins_2" gives two words, and an empty text
    // gives none.
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
}

class Products : public testing::TestWithParam<Sale> {
protected:
    fs::path Folder(const char* name) const { return fs::path(folder.path) / name; }

    // What the store delivers comes twice.
    static void Start(const fs::path& saves, DateTime date, const std::function<void(Engine&)>& play)
    {
        QuietRun(saves, date, [&](Engine& engine) {
            // Replaces all the manners at once, so those not named here fall back to their
            // defaults. It comes before play, so that the first purchase already meets them.
            dynamic_cast<LocalStore&>(Store::Get()).manners = {.asks = false, .deliveries = 2};
            play(engine);
            // The next run reads this folder from the disk, so what play has changed must be
            // written before this run ends.
            PlayerPrefsPro::SaveImmediate();
        });
    }

    static Items Owned()
    {
        const Belongings all = Belongings::OfPlayer();
        Items owned = all.items;
        // Counts equal tiles together: 3, 3 and 5 become "tiles 3" with 2 and "tiles 5" with 1.
        for (int tiles : all.tiles)
            ++owned["tiles " + std::to_string(tiles)];
        // Stored as 0 or 1, so the end of popup ads shows up in Gain like an item, and does not
        // show up if they had ended before.
        owned["no popup ads"] = GameManager::PlayerData().IsRemoveAds();
        // Free parts that are still to be claimed count as owned. A purchase that leaves them
        // waiting in the menu therefore compares equal to one whose parts were already taken.
        for (ProductNameType free : GiftPackPaidFreePersist("SummertidePackMenu", 1).Unclaimed()) // waits there
            for (const ItemData& item : DTShopPackageData::Get().GetShopPackageData(free)->GetItemDatas())
                owned[ToText(item.type.Type())] += item.num;
        return owned;
    }

    // Starts the game again on existing saves at the given date and counts once the map has been
    // there for a moment, so that deliveries at the start are included. The steps run before the
    // counting.
    static Items OwnedAt(const fs::path& saves, DateTime date, const std::string& steps = "")
    {
        Items owned;
        Start(saves, date, [&](Engine& engine) {
            Script("until MapTopPanelManager; wait 2;" + steps).Play(engine);
            owned = Owned();
        });
        return owned;
    }

    Items OwnedByNewPlayer(const char* name, bool hasPaid) const
    {
        // The folder must exist before DeliverAgain copies the receipts into it. It gets no
        // preferences, which is what makes the player new.
        fs::create_directory(Folder(name));
        if (hasPaid)
            DeliverAgain(name);
        Items owned;
        Start(Folder(name), GetParam().day.AddMinutes(30), [&owned](Engine& engine) {
            Script("cheat Level 41; until MapTopPanelManager; wait 2").Play(engine);
            owned = Owned();
        });
        return owned;
    }

    // The first in its place, and the others as if they were sold there, too.
    void Order(Engine& engine)
    {
        // Only this tap goes through the game's own screen. The loop then finds a receipt for the
        // first product and takes its note; the others have no receipt yet and are bought from the
        // store directly with that same note. For the piggy bank, Coffer_Bank_1 is tapped and
        // Coffer_Bank_2 follows with its note.
        Script(std::string(GetParam().order) + "; wait 1").Play(engine);
        std::string note;
        for (const std::string& name : Words(GetParam().products)) {
            // The reference points into the vector and may dangle after the next emplace_back, so
            // it is used within this round only.
            const std::string& product =
                products.emplace_back(DTProductID::Get().GetProductID(*FromText<ProductNameType>(name)));
            Database receipts(Folder("first") / "receipts.db", std::chrono::seconds(1));
            const auto bought = receipts.Run("SELECT note FROM purchases WHERE product = ?", {product});
            if (bought.empty())
                Store::Get().Buy(product, note);
            else
                note = std::get<std::string>(bought[0][0]);
            Script("wait 0.5").Play(engine);
        }
        // The note is how a purchase remembers what it gives besides, so it must lead back to the
        // extra of this row even when nothing but the receipt is left.
        EXPECT_EQ(PurchaseExtra::FromNote(note).name, GetParam().extra);
    }

    // What a game leaves behind that is killed before it has heard of the purchase.
    fs::path KilledBefore(const char* name) const
    {
        // Copies the preferences from before the purchase and then adds the receipts, so the game
        // knows nothing of a purchase that the store holds as paid.
        fs::copy(Folder("ready"), Folder(name));
        DeliverAgain(name);
        return Folder(name);
    }

    void DeliverAgain(const char* name) const
    {
        // Overwriting is needed because a folder in which a game has already run has receipts of
        // its own. The preferences there stay untouched, so a game that has already given the
        // goods still knows it.
        fs::copy(Folder("first") / "receipts.db", Folder(name), fs::copy_options::overwrite_existing);
        Database receipts(Folder(name) / "receipts.db", std::chrono::seconds(1));
        for (const std::string& product : products)
            receipts.Run("UPDATE purchases SET state = 'paid' WHERE product = ?", {product});
    }

    const PassingFolder folder;
    LogWitness log{LogLevel::Error};
    // Filled by Order and read by DeliverAgain; while it is empty, no receipt is set back to paid.
    std::vector<std::string> products; // as the store calls them
};

// Keeps only what differs. From 1000 coins to 2500 coins and one new hammer it makes 1500 and 1; a
// count that went down comes out negative. A name that is missing from now is not reported at all.
Items Gain(const Items& now, const Items& before)
{
    Items gain;
    for (const auto& [name, count] : now)
        if (const auto had = before.find(name); count != (had == before.end() ? 0 : had->second))
            gain[name] = count - (had == before.end() ? 0 : had->second);
    return gain;
}

} // namespace

TEST_P(Products, are_worth_as_much_whenever_they_arrive)
{
    const Sale& sale = GetParam();
    Items before, gain;
    Start(Folder("first"), sale.day, [&](Engine& engine) {
        Script(std::string(sale.player) + "; until MapTopPanelManager; wait 2;" + sale.way).Play(engine);
        // Written out before the copy below, so that "ready" holds the player exactly as he stands
        // in front of the offer.
        PlayerPrefsPro::SaveImmediate();
        fs::create_directory(Folder("ready"));
        // Takes the preferences and any file whose longer name begins the same way, but not the
        // receipts, which the later runs get from DeliverAgain.
        for (const fs::directory_entry& file : fs::directory_iterator(Folder("first")))
            if (file.path().filename().string().starts_with("preferences.db"))
                fs::copy(file, Folder("ready"));
        before = Owned();
        Order(engine);
        Script(sale.harvest).Play(engine);
        gain = Gain(Owned(), before);
    });
    EXPECT_FALSE(gain.empty());

    // The run before has saved no purchase here, so the whole gain has to come from the receipt
    // alone. Tickets need their harvest again, because they give most of it only then.
    const fs::path next = KilledBefore("next");
    EXPECT_EQ(Gain(OwnedAt(next, sale.day.AddMinutes(30), sale.harvest), before), gain) << "at the next start";
    // Now the preferences know the purchase while the receipt says paid once more. The gain must
    // stay the same: not doubled, and not lost.
    DeliverAgain("next");
    EXPECT_EQ(Gain(OwnedAt(next, sale.day.AddMinutes(40)), before), gain) << "killed before the store was told";

    // A second new player without receipts shows what a fresh start brings by itself, and that is
    // taken off. More than the original gain is allowed, less is not.
    const Items elsewhere = Gain(OwnedByNewPlayer("elsewhere", true), OwnedByNewPlayer("unplayed", false));
    for (const auto& [name, count] : gain)
        EXPECT_GE(elsewhere.contains(name) ? elsewhere.at(name) : 0, count) << name << ", on another phone";

    const DateTime end = sale.day.AddDays(35);
    fs::copy(Folder("ready"), Folder("without"));
    // The same player without the purchase also starts 35 days later, so whatever the time alone
    // brings or takes is not mistaken for a part of the product.
    const Items late = Gain(OwnedAt(KilledBefore("late"), end), OwnedAt(Folder("without"), end));
    EXPECT_GT(late.size(), 1u) << "no more than any product gives";
    for (const auto& [name, count] : gain)
        EXPECT_GE(late.contains(name) ? late.at(name) : 0, count) << name << ", when its event is over";
}

TEST_P(Products, are_not_sold_again_where_the_player_still_stands_when_they_are_paid_for_later)
{
    const Sale& sale = GetParam();
    const fs::path saves = Folder("later");
    Start(saves, sale.day, [&](Engine& engine) {
        Script(std::string(sale.player) + "; until MapTopPanelManager; wait 2;" + sale.way).Play(engine);
        // Changes this one manner and leaves the others as Start has set them, so the store still
        // asks nothing and delivers twice.
        dynamic_cast<LocalStore&>(Store::Get()).manners.paysLater = true;
        Script(std::string(sale.order) + "; wait 1; away; wait 4").Play(engine);
        // Clears the reward screens one after another, since they would lie over the offer that is
        // looked for next.
        while (RewardPanel* stage = RewardManager::Instance().GetRewardPanel()) {
            stage->Advance();
            Script("wait 4").Play(engine);
        }
        // From "tap SpecialOffer/buyButton" this leaves "SpecialOffer"; "tap buyButton" has no
        // slash, so the whole "buyButton" is looked for. If the offer is gone, there is nothing to
        // tap and no second sale.
        const std::string_view offer = std::string_view(sale.order).substr(std::string_view("tap ").size());
        if (engine.scene.Find(offer.substr(0, offer.find('/'))))
            Script(std::string(sale.order) + "; wait 1").Play(engine);
    });
    Database receipts(saves / "receipts.db", std::chrono::seconds(1));
    // The same product with the same note must not have two receipts. The same product sold in
    // another place has another note and would not count.
    EXPECT_TRUE(receipts.Run("SELECT 1 FROM purchases GROUP BY product, note HAVING count(*) > 1", {}).empty());
}

// The names become parts of the test names, so they have to be unique and consist of letters,
// digits and underscores.
INSTANTIATE_TEST_SUITE_P(All, Products, testing::ValuesIn(Sales), [](const auto& sale) { return sale.param.name; });

// Works in both directions of growth: a new product or a new entry of Extras fails here until some
// row of Sales mentions it. Products and extras share one set, because only their presence
// matters.
TEST(ProductsForSale, have_a_row_in_the_table_above)
{
    const BakedContent content;
    std::set<std::string> rows;
    for (const Sale& sale : Sales) {
        rows.insert(sale.extra);
        for (const std::string& product : Words(sale.products))
            rows.insert(product);
    }
    for (const ProductIDData& product : DTProductID::Get().ProductIDDatas)
        EXPECT_TRUE(rows.contains(product.ProductName) || IsFormerPrice(product.ProductName)) << product.ProductName;
    for (const auto& [order, name, give] : PurchaseParts::Extras)
        EXPECT_TRUE(rows.contains(name)) << name;
    GameLife::End();
}
