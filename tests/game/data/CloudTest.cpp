/*
 * Checks how the progress on a phone and its copy in the document store are saved, compared and
 * joined, and at the end reports, remote values and reminders. A test signs in, looks at the
 * cloud, changes models, uploads, puts other data in their place as if it were another phone,
 * chooses a side and compares. Looking comes first because an upload is refused while the cloud
 * holds progress nobody has decided on. Answers come in later frames, so the helpers wait after
 * they have asked.
 */
#include "engine/core/Files.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/account/CloudChoice.h"
#include "game/data/cloud/AppleLoginManager.h"
#include "game/data/cloud/AppsFlyerComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/data/cloud/NotificationComponent.h"
#include "game/data/models/AdsModel.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/events/farm/FarmSudokuModel.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/pass/MergePass.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/framework/Analytics.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/packs/GiftPackPaidFreePersist.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/progression/ObjectiveStore.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/cards/CardUtil.h"
#include "game/progression/objectives/ObjectivePrize.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/wheel/Turntable.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/Belongings.h"
#include "game/ui/GameUIComponent.h"
#include "services/Replies.h"
#include "services/accounts/LocalAccounts.h"
#include "services/attribution/Attribution.h"
#include "services/config/RemoteValues.h"
#include "services/documents/DocumentStore.h"
#include "services/notifications/LocalNotifications.h"
#include "tests/GameUnderTest.h"

namespace {

// Answers when it is told to, with what was there when it was asked. Of an upload nobody hears if the game is killed.
class SlowStore : public DocumentStore {
public:
    explicit SlowStore(DocumentStore& store) : store(store) {}
    void Fetch(const std::string& path, Read done) override
    {
        // The wrapped store reads at once, and the fields are copied into answer. Whoever asked
        // hears nothing until the test calls it. A second Fetch replaces an answer that was not
        // called yet.
        store.Fetch(path, [this, done](bool isWell, const Fields& fields) { answer = [=] { done(isWell, fields); }; });
    }
    void Transact(Changes changes, Done done) override
    {
        // Wrapped before upload is built, so that the store gets the callback that only notes the
        // result. The write itself still happens at its usual time.
        if (isAnswerLate)
            done = [this, done](bool isWell) { answer = [=] { done(isWell); }; };
        // Refers to the wrapped store and not to this object, so a held upload can still be run
        // when the SlowStore is gone, as UploadSlowly needs it. A killed game passes no callback,
        // but its write arrives.
        upload = [&store = store, changes, done = isKilled ? nullptr : done] { store.Transact(changes, done); };
        if (!isLate)
            upload();
    }
    std::shared_ptr<void> Listen(const std::string& path, Listener listener) override
    {
        return store.Listen(path, listener);
    }
    Action answer, upload;
    // Three ways to be slow: isKilled writes and tells nobody, isLate holds back the write itself
    // in upload, and isAnswerLate writes but holds back the result in answer.
    bool isKilled = false, isLate = false, isAnswerLate = false;

private:
    DocumentStore& store;
};

class CloudTest : public GameUnderTest {
protected:
    CloudTest()
    {
        GameManager::Firebase().InitFirebaseApp();
        Wait(0.1f);
        log.Said();
    }

    void SignIn(const std::string& name = "Amara", const std::optional<Account>& known = {})
    {
        // Holds only while the accounts in use are the LocalAccounts. ShowChoice takes the place
        // of the player's tap: it picks the known account if there is one, and otherwise creates
        // one with the name. Name and account are captured as copies, since the function stays
        // behind after this call.
        auto& accounts = static_cast<LocalAccounts&>(Accounts::Get());
        accounts.ShowChoice = [&accounts, name, known] { known ? accounts.Choose(*known) : accounts.Create(name); };
        bool isSignedIn = false;
        GameManager::Firebase().SigninWithGoogle([&](bool isWell) { isSignedIn = isWell; });
        Wait(0.1f);
        EXPECT_TRUE(isSignedIn);
    }

    // "" while nobody has answered; each answer is noted.
    std::string Upload()
    {
        // Added to and not assigned, so a callback that came twice would give "savedsaved" and
        // fail the comparison. The answer has to come within the wait below, because the callback
        // writes into this local string.
        std::string answers;
        FirebaseServiceUtil::SaveToServiceInOneDoc([&](bool isWell) { answers += isWell ? "saved" : "refused"; });
        Wait(0.2f);
        log.Said();
        return answers;
    }

    // Cloud takes over what the store holds, Device uploads what is here, and None only looks,
    // which leaves the decision open.
    enum class Side { Cloud, Device, None };
    std::string LookAndChoose(Side side) // the level in the cloud
    {
        // Stays "unread" if no callback comes at all, which tells silence from "failed". The
        // choice is made inside the callback, so the one wait below covers both the reading and
        // what follows from it.
        std::string level = "unread";
        FirebaseServiceUtil::GetDataFromServiceInOneDoc(
            [&](const auto& service, const auto&, auto sync, auto upload) {
                level = service.Level;
                if (side == Side::Cloud)
                    sync(nullptr);
                else if (side == Side::Device)
                    upload(nullptr);
            },
            [&] { level = "failed"; });
        Wait(0.2f);
        log.Said();
        return level;
    }

    std::string LevelInCloud()
    {
        std::string level;
        FirebaseServiceUtil::GetServiceData(
            [&](const CloudMap* document) {
                // A null document means that the account has none yet, which is no failure. A
                // document that is there needs to have the level.
                level = document ? CloudToText(document->at("LevelModel.Level")) : "none";
            },
            [&] { level = "failed"; });
        Wait(0.1f);
        return level;
    }

    // As if another device had played on.
    void SaveElsewhere(int level)
    {
        // Merging leaves the other fields as the last upload wrote them, so coins and items in the
        // cloud stay known to the tests. The stamp, read as Unix seconds, lies in 2033, later than
        // the dates that the tests set.
        DocumentStore::Get().Merge(FirebaseServiceUtil::AllModelDocumentPath(GameManager::PlayerData().UserID()),
                                   {{"LevelModel.Level", level}, {"SaveData.TimeStamp", 2000000000}}, nullptr);
        Wait(0.1f);
    }

    // Everything arrives, and the game is killed before it hears of it.
    void UploadLast()
    {
        SlowStore store(DocumentStore::Get());
        store.isKilled = true;
        EXPECT_EQ(Upload(), "");
    }

    // Answers what is left to happen: all of it, or that the game hears how it went.
    Action UploadSlowly(bool hasItsAnswerOnly = true)
    {
        // A SlowStore takes the place of the store for as long as it lives, though nothing here
        // calls it by name. The wait lets the write or its result reach it, and the action is
        // copied out before it goes.
        SlowStore store(DocumentStore::Get());
        (hasItsAnswerOnly ? store.isAnswerLate : store.isLate) = true;
        FirebaseServiceUtil::SaveToServiceInOneDoc(nullptr);
        Wait(0.1f);
        return hasItsAnswerOnly ? store.answer : store.upload;
    }

    // As each start does.
    void LookForAnotherPhone()
    {
        // Runs the one step of the start that reads the cloud, and leaves out the others, so a
        // test can repeat it without starting the game.
        for (const auto& [order, name, step] : ProcedureResourcesPreload::Steps)
            if (name == "AnotherPhone")
                step.start();
        Wait(0.1f);
    }

    PlayerDataComponent& Player() { return GameManager::PlayerData(); }

    // As those do who have played for a while: only what a phone knows of travels.
    static void OwnSomeOfEach()
    {
        for (TotalItemType type : AllOf<TotalItemType>())
            ItemModel::Instance().AddItem(type, 5, true);
    }

    // A ticket for the season pass has paid all it can. Answers how many coins that were.
    static int EndSeasonWithTicket(DateTime end)
    {
        TilePassModel& pass = TilePassModel::Instance();
        pass.Data = {.isVIP = true, .totalTargetNum = 100'000, .endTime = end};
        int coins = 0;
        // Added up from the track of the period before the season is closed, so the number the
        // callers compare with does not come from the payment that they test.
        for (const ItemData& prize : pass.WholeVIPTrack(pass.GetCurPeriodsIdByEndDateTime()))
            coins += prize.type == TotalItemData::Coin ? prize.num : 0;
        RewardManager::Instance().AddNeedGetReward(pass.CloseSeason());
        return coins;
    }
};

TEST_F(CloudTest, nothing_is_uploaded_before_a_side_was_chosen)
{
    EXPECT_EQ(Upload(), "refused") << "signed out";
    SignIn();
    EXPECT_EQ(Player().PlayerName(), "Amara");
    SaveElsewhere(50);
    EXPECT_EQ(Upload(), "refused");
    // Looking is not choosing: with level 50 in the cloud the upload is refused before and after
    // Side::None. Only when Side::Cloud has brought the 50 here does the next one pass.
    EXPECT_EQ(LookAndChoose(Side::None), "50");
    EXPECT_EQ(Upload(), "refused");
    EXPECT_EQ(LookAndChoose(Side::Cloud), "50");
    EXPECT_EQ(Player().NowLevel(), 50);
    EXPECT_EQ(Upload(), "saved");
}

TEST_F(CloudTest, a_new_account_takes_what_is_here)
{
    SignIn();
    // The account has no document, so there is nothing to ask the player: level 1 is in the cloud
    // without a choice.
    CloudChoice::Offer(nullptr, nullptr);
    Wait(0.2f);
    EXPECT_EQ(LevelInCloud(), "1") << "at once";
    Player().SetNowLevel(7);
    EXPECT_EQ(Upload(), "saved");
    EXPECT_EQ(LevelInCloud(), "7");
    EXPECT_NE(Player().GetLastSaveDataTime(), "");
}

TEST_F(CloudTest, another_phone_knows_pass_calendar_and_goals)
{
    const std::map<std::string, int> solved{{"2026-05-03", 1}, {"2026-05-04", 2}};
    SignIn();
    LookAndChoose(Side::None);
    Player().SetNowLevel(60);
    TilePassModel::Instance().Data.isVIP = true;
    TilePassModel::Instance().Data.rewardGetStatus = {{"Free_0", true}};
    CalendarChallengeModel::Instance().Data.FinishDays = solved;
    ObjectiveStore::SetProgress(ObjectiveType::Pass_Levels, true, 59);
    EXPECT_EQ(Upload(), "saved");

    // Pass, calendar and goal are emptied after the upload, so what the checks find afterwards can
    // only have come out of the document.
    TilePassModel::Instance().Data = {}; // as on a new one
    CalendarChallengeModel::Instance().Data = {};
    ObjectiveStore::SetProgress(ObjectiveType::Pass_Levels, true, 0);
    LookAndChoose(Side::Cloud);
    EXPECT_TRUE(TilePassModel::Instance().Data.isVIP);
    EXPECT_EQ(TilePassModel::Instance().Data.rewardGetStatus.size(), 1u);
    EXPECT_EQ(CalendarChallengeModel::Instance().Data.FinishDays, solved);
    EXPECT_EQ(ObjectiveStore::GetProgress(ObjectiveType::Pass_Levels, true), 59);
}

// One phone has bought a ticket, the other has not; then one of the two counts.
TEST_F(CloudTest, a_ticket_holds_whichever_phone_counts)
{
    SignIn();
    TilePassModel& pass = TilePassModel::Instance();
    // The three end dates stand for a season that has nine days to go, the one 28 days before it,
    // and one that ends today. The phones below combine them with and without a ticket.
    const DateTime season = DateTime::Today().AddDays(9), seasonBefore = season.AddDays(-28), over = DateTime::Today();
    struct Phone {
        DateTime endTime;
        bool hasTicket;
    };
    const Phone buyer{season, true}, same{season, false}, behind{seasonBefore, false};
    const Phone lateBuyer{over, true}, late{over, false}; // its prizes have not been handed out yet
    const auto passOf = [](const Phone& phone) {
        // The progress tells whose pass has survived: 40 belongs to the ticket, 3 to the phone
        // without one.
        return MySelf::Model::TilePassData{
            .isVIP = phone.hasTicket, .totalTargetNum = phone.hasTicket ? 40 : 3, .endTime = phone.endTime};
    };
    for (const auto& [uploaded, here] : {std::pair(buyer, same),
                                         {same, buyer},
                                         {buyer, behind},
                                         {behind, buyer},
                                         {lateBuyer, late},
                                         {late, lateBuyer}})
        for (Side side : {Side::Cloud, Side::Device}) {
            // Six pairs times two sides make twelve rounds. The document of the round before is
            // deleted, as its ticket would otherwise count in this one, and the look after it
            // opens the way for the next upload.
            FirebaseServiceUtil::DeleteServiceDataInOneDoc(nullptr);
            Wait(0.1f);
            LookAndChoose(Side::None);
            Player().SetNowLevel(60);
            pass.Data = passOf(uploaded);
            AdsModel::Instance().Data.IsRemoveAds = uploaded.hasTicket;
            EXPECT_EQ(Upload(), "saved");
            pass.Data = passOf(here);
            AdsModel::Instance().Data.IsRemoveAds = here.hasTicket;
            LookAndChoose(side);
            EXPECT_TRUE(pass.IsVIP());
            EXPECT_EQ(pass.TotalTargetNum(), 40) << "what it has opened can be taken";
            // The later season holds whichever side was chosen. With the buyer in the cloud and
            // the phone that is behind here, Side::Device also ends with the buyer's season and
            // not with the one 28 days earlier.
            EXPECT_EQ(pass.EndTime(), std::max(uploaded.endTime, here.endTime));
            EXPECT_TRUE(AdsModel::Instance().Data.IsRemoveAds);
        }
}

// One phone was offline for weeks. On the one that stays its season is closed, and the next one was paid as well: only
// the other one had the ticket, or both.
TEST_F(CloudTest, a_ticket_is_paid_once_when_its_season_is_closed_already)
{
    engine.clock.RunByHand(DateTime(2026, 5, 20, 9));
    SignIn();
    TilePassModel& pass = TilePassModel::Instance();
    const DateTime season(2026, 4, 13, 15), next(2026, 5, 4, 15);
    for (const bool hadTicketToo : {false, true}) {
        FirebaseServiceUtil::DeleteServiceDataInOneDoc(nullptr);
        Wait(0.1f);
        LookAndChoose(Side::None);
        Player().SetNowLevel(60);
        // This is the phone that stays: it closes the season of 13 April with or without a ticket,
        // then buys one for 4 May and closes that as well. On 20 May both are over, so its record
        // has to tell the two apart.
        pass.Data = {.isVIP = hadTicketToo, .endTime = season};
        pass.CloseSeason();
        pass.SetIsVIP(true);
        pass.SetEndTime(next);
        pass.CloseSeason();
        EXPECT_EQ(Upload(), "saved");
        pass.Data = {.isVIP = true, .endTime = season};
        const Belongings before = Belongings::OfPlayer();
        LookAndChoose(Side::Cloud);
        const Belongings paid = Belongings::OfPlayer();
        // The ticket that was offline belongs to the season of 13 April. It pays if the other
        // phone closed that season without one, and nothing if both had it. The paid ticket of the
        // season after must not be mistaken for it.
        EXPECT_EQ(paid != before, !hadTicketToo);
        LookAndChoose(Side::Cloud); // asked once more before an upload
        EXPECT_EQ(Belongings::OfPlayer(), paid);
    }
}

// Each of three others goes on with its own progress, and the phone with the ticket comes back in between.
TEST_F(CloudTest, a_ticket_of_a_season_that_is_over_goes_from_phone_to_phone)
{
    engine.clock.RunByHand(DateTime(2026, 5, 20, 9));
    SignIn();
    LookAndChoose(Side::None);
    TilePassModel& pass = TilePassModel::Instance();
    const MySelf::Model::TilePassData ticket{.isVIP = true, .endTime = DateTime(2026, 5, 4, 15)};
    const int coins = Player().CoinNum();
    pass.Data = ticket;
    EXPECT_EQ(Upload(), "saved");
    // Plays a phone that never had the ticket: no pass, the coins of the beginning, and its own
    // progress kept. The prizes must come from what the cloud knows of the ticket, so each call
    // ends with the same number of coins.
    const auto keepOwn = [&] {
        pass.Data = {};
        Player().UseItem(TotalItemData::Coin, Player().CoinNum() - coins);
        LookAndChoose(Side::Device);
        return Player().CoinNum();
    };
    const int withPrizes = keepOwn();
    EXPECT_GT(withPrizes, coins);
    // Here the phone with the ticket returns and takes the cloud's progress. The coins in it
    // contain the prizes already, so the ticket must not pay again.
    pass.Data = ticket;
    LookAndChoose(Side::Cloud);
    EXPECT_EQ(Player().CoinNum(), withPrizes);
    EXPECT_EQ(keepOwn(), withPrizes);
    EXPECT_EQ(keepOwn(), withPrizes);
    // Uploads a pass that still stands in the old season, without a ticket. The date alone would
    // let the returning ticket hold again; only the record of its payment speaks against it.
    pass.SetEndTime(ticket.endTime); // it has not closed that season yet
    EXPECT_EQ(Upload(), "saved");
    pass.Data = ticket;
    LookAndChoose(Side::Cloud);
    EXPECT_FALSE(pass.IsVIP()) << "it would pay once more";
}

TEST_F(CloudTest, what_a_ticket_of_another_phone_has_paid_is_seen)
{
    engine.clock.RunByHand(DateTime(2026, 5, 20, 9));
    KeepMapQuiet();
    SignIn();
    LookAndChoose(Side::None);
    TilePassModel& pass = TilePassModel::Instance();
    pass.Data = {.isVIP = true, .endTime = DateTime(2026, 5, 4, 15)};
    EXPECT_EQ(Upload(), "saved");
    pass.Data = {};
    game.Start();
    Play("until MapTopPanelManager; wait 3");
    // The map is open already when the side is chosen, so the prizes of the ticket are added to a
    // game that is running. They have to wait until a stage can show them on the way to the level.
    LookAndChoose(Side::Device);
    Play("tap Level_Btn; until PlinketPanel");
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage));
}

// That one closes each season weeks early, and pays what was reached.
TEST_F(CloudTest, a_ticket_holds_though_the_clock_of_another_phone_is_ahead)
{
    SignIn();
    LookAndChoose(Side::None);
    Player().SetNowLevel(60);
    TilePassModel& pass = TilePassModel::Instance();
    const DateTime season(2026, 5, 25, 15), later(2026, 7, 6, 15);
    for (const bool hadTicketToo : {false, true}) {
        // This clock shows 27 June, so the other phone closes the season of 25 May and goes on to
        // the one that ends on 6 July. It pays the golden side only if it had a ticket too.
        engine.clock.RunByHand(later.AddDays(-9));
        pass.Data = {.isVIP = hadTicketToo, .endTime = season};
        pass.CloseSeason();
        pass.SetEndTime(later);
        EXPECT_EQ(Upload(), "saved");
        // Back on 16 May the season of 25 May still runs. The ticket must hold and the end must
        // return to that date, although the document names the later one.
        engine.clock.RunByHand(season.AddDays(-9));
        pass.Data = {.isVIP = true, .totalTargetNum = 40, .endTime = season};
        pass.AddRewardGetStatus(pass.VipRewardKey(1));
        LookAndChoose(Side::Cloud);
        EXPECT_TRUE(pass.IsVIP()) << hadTicketToo;
        EXPECT_EQ(pass.EndTime(), season);
        // Step 0 was reached without any progress, so it counts as taken if the other phone had a
        // ticket when it closed the season. Step 1 was taken only here, and the progress from the
        // cloud replaces that mark.
        EXPECT_EQ(pass.IsTaken(0, PassTrack::VIP), hadTicketToo) << "the other phone has paid it";
        EXPECT_FALSE(pass.IsTaken(1, PassTrack::VIP)) << "it went with this phone's progress";
    }
}

// That one has kept its own progress, and was given the whole golden side of a season that was over there.
TEST_F(CloudTest, a_ticket_that_a_clock_ahead_has_paid_in_full_is_not_good_for_more)
{
    SignIn();
    LookAndChoose(Side::None);
    Player().SetNowLevel(60);
    TilePassModel& pass = TilePassModel::Instance();
    const DateTime season(2026, 5, 25, 15), later(2026, 7, 6, 15);
    const MySelf::Model::TilePassData ticket{.isVIP = true, .totalTargetNum = 40, .endTime = season};
    engine.clock.RunByHand(later.AddDays(-9));
    pass.Data = ticket;
    EXPECT_EQ(Upload(), "saved");
    pass.Data = {.endTime = season};
    pass.CloseSeason();
    pass.SetEndTime(later);
    const int coins = Player().CoinNum();
    // This phone closed the season without a ticket. As it keeps its progress, the ticket in the
    // cloud is used up at once and its golden side is paid out in coins.
    LookAndChoose(Side::Device);
    EXPECT_GT(Player().CoinNum(), coins);
    engine.clock.RunByHand(season.AddDays(-9));
    pass.Data = ticket;
    LookAndChoose(Side::Cloud);
    EXPECT_FALSE(pass.IsVIP());
    // Going back to the earlier season must not wipe out the record of the payment, or the same
    // ticket would hold a second time.
    pass.BeginSeason(season); // as the other phone does when its clock is right again
    EXPECT_TRUE(pass.IsPaid(ticket));
}

TEST_F(CloudTest, a_ticket_of_the_last_evening_is_paid_once)
{
    engine.clock.RunByHand(DateTime(2026, 5, 4, 20));
    SignIn();
    LookAndChoose(Side::None);
    TilePassModel& pass = TilePassModel::Instance();
    pass.SetEndTime(DateTime(2026, 5, 4, 15));
    const int coins = Player().CoinNum();
    ReceivedItemsModel::Instance().CountPaid([&] {
        // Bought at 20:00, five hours after the season's end at 15:00, so it pays for a period
        // that is over. CountPaid notes the prizes as paid for with money, which lets them travel
        // to the other phone.
        PurchaseParts().GiveBesides("VIP_Pass",
                                    "TilePassLastChance " + std::to_string(pass.GetCurPeriodsIdByEndDateTime()));
    });
    const int withPrizes = Player().CoinNum();
    pass.CloseSeason();
    EXPECT_EQ(Upload(), "saved");
    // Taking the difference away brings the coins back to where they were before the purchase. If
    // the purchase and the ticket of the closed season both paid on this phone, the sum would
    // exceed withPrizes.
    Player().UseItem(TotalItemData::Coin, withPrizes - coins); // the other phone knows nothing of it
    ReceivedItemsModel::Instance().Data = {};
    pass.Data = {};
    LookAndChoose(Side::Device);
    EXPECT_EQ(Player().CoinNum(), withPrizes);
}

// The phone that stays lies further east, or its clock is a day ahead.
TEST_F(CloudTest, a_ticket_of_the_last_day_is_not_good_for_the_next_season)
{
    const DateTime season(2026, 5, 25, 15);
    engine.clock.RunByHand(season.AddHours(-12));
    SignIn();
    LookAndChoose(Side::None);
    Player().SetNowLevel(60);
    TilePassModel& pass = TilePassModel::Instance();
    // It is 3:00 on the season's last day here, but the phone in the cloud already stands one
    // whole period further. The ticket cannot move along with it, so it has to end by paying.
    pass.Data = {.endTime = season.AddDays(ActivityScheduleHelper::TilePassPeriodDays)};
    EXPECT_EQ(Upload(), "saved");
    pass.Data = {.isVIP = true, .totalTargetNum = 40, .endTime = season};
    const int coins = Player().CoinNum();
    LookAndChoose(Side::Cloud);
    EXPECT_FALSE(pass.IsVIP());
    EXPECT_GT(Player().CoinNum(), coins) << "it has paid its golden side";
}

TEST_F(CloudTest, a_ticket_for_the_next_season_leaves_the_prizes_of_the_last_one)
{
    engine.clock.RunByHand(DateTime(2026, 5, 6, 9));
    SignIn();
    LookAndChoose(Side::None);
    TilePassModel& pass = TilePassModel::Instance();
    const DateTime next(2026, 5, 25, 15);
    pass.Data = {.isVIP = true, .isSuperVIP = true, .endTime = next};
    EXPECT_EQ(Upload(), "saved");
    // The season here ended two days ago and was never closed. Its prizes are due without a
    // ticket, while the ticket in the cloud is for the season that ends on 25 May.
    pass.Data = {.totalTargetNum = 100'000, .endTime = DateTime(2026, 5, 4, 15)};
    const int coins = Player().CoinNum();
    LookAndChoose(Side::Device);
    EXPECT_GT(Player().CoinNum(), coins) << "nobody had taken them";
    EXPECT_EQ(pass.EndTime(), next);
    EXPECT_TRUE(pass.IsSuperVIP());
    // The 100,000 of the season before do not carry over; the super ticket lets the new one begin
    // at 100.
    EXPECT_EQ(pass.TotalTargetNum(), 100) << "a head start";
}

TEST_F(CloudTest, chests_of_the_calendar_are_opened_on_one_phone)
{
    engine.clock.RunByHand(DateTime(2026, 5, 20, 9));
    CalendarChallengeModel& calendar = CalendarChallengeModel::Instance();
    SignIn();
    LookAndChoose(Side::None);
    Player().SetNowLevel(68);
    calendar.FinishAllSince(DateTime(2026, 5, 7)); // fourteen days
    // One chest of May is marked as opened, so of those that fourteen days have earned, that one
    // must not pay again. The chest still due is paid when the side is chosen, and the belongings
    // must then stay the same through a repeated choice and an upload.
    calendar.Data.MonthlyChestStatus = {{"2026-05", 1}};
    OwnSomeOfEach();
    EXPECT_EQ(Upload(), "saved");
    const Belongings before = Belongings::OfPlayer();
    LookAndChoose(Side::Cloud);
    const Belongings paid = Belongings::OfPlayer();
    EXPECT_NE(paid, before) << "the second chest";
    LookAndChoose(Side::Cloud); // asked once more before an upload
    EXPECT_EQ(Belongings::OfPlayer(), paid);
    EXPECT_EQ(Upload(), "saved");
    LookAndChoose(Side::Cloud);
    EXPECT_EQ(Belongings::OfPlayer(), paid);
}

TEST_F(CloudTest, progress_of_another_device_is_not_overwritten)
{
    SignIn();
    LookAndChoose(Side::None);
    EXPECT_EQ(Upload(), "saved");
    // The document has changed since our last upload, so the next one must not write over level
    // 80. Keeping this phone's side is a decision of the player, and only that puts level 1 there.
    SaveElsewhere(80);
    EXPECT_EQ(Upload(), "refused");
    EXPECT_EQ(LevelInCloud(), "80");
    EXPECT_TRUE(FirebaseServiceUtil::NeedsChoice());
    LookAndChoose(Side::Device);
    EXPECT_EQ(LevelInCloud(), "1");
}

TEST_F(CloudTest, another_phone_goes_on_from_where_this_one_was_left)
{
    SignIn();
    LookAndChoose(Side::None);
    Player().SetNowLevel(7);
    Play("away; wait 0.2");
    EXPECT_EQ(LevelInCloud(), "7");

    Player().SetNowLevel(8);
    RewardedAd::Ask("Test", nullptr, nullptr);
    // The game goes away while the ad covers it. Level 8 has to be in the cloud all the same,
    // though the ad is closed only later.
    Play("until AdScreen; away; wait 4; tap AdScreen/Close_Btn; wait 0.2");
    EXPECT_EQ(LevelInCloud(), "8") << "many leave when an ad comes";

    // The document changes without this game hearing of it. The next upload must recognise that
    // state as its own, or the player would be asked about another phone that does not exist.
    UploadLast();
    EXPECT_EQ(Upload(), "saved") << "nobody else was here";
}

// An ad between the level and the map saves as well.
TEST_F(CloudTest, coins_that_are_saved_before_they_land_still_land_and_count_once)
{
    SignIn();
    LookAndChoose(Side::None);
    const int landed = Player().CoinNum();
    // LeaveOut keeps these coins out of the count of what was received besides the levels. They
    // belong to the progress and must not be added to the cloud's side later.
    ReceivedItemsModel::Instance().LeaveOut(
        [] { RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, 20); }); // for a level
    Play("away; wait 0.2");
    EXPECT_EQ(Player().GetCurItemNum(TotalItemData::Coin), landed) << "the counter has them before they fly";
    SaveElsewhere(50);
    LookAndChoose(Side::Cloud);
    // The upload on leaving contained the 20 already, although the counter did not show them yet.
    // Taking the cloud must neither lose them nor add the waiting reward once more.
    EXPECT_EQ(Player().CoinNum(), landed + 20);
}

TEST_F(CloudTest, no_prize_is_shown_that_went_with_the_garden_before)
{
    RewardManager& rewards = RewardManager::Instance();
    SignIn();
    LookAndChoose(Side::None);
    OwnSomeOfEach();
    EXPECT_EQ(Upload(), "saved");
    ReceivedItemsModel::Instance().LeaveOut([&] { rewards.AddNeedGetReward(TotalItemData::Coin, 20); }); // for a level
    rewards.AddNeedGetReward(TotalItemData::Prop_Back, 2);                                               // by an event
    LookAndChoose(Side::Cloud);
    // Two rewards were waiting. The coins of the level belong to the progress that gave way and
    // are dropped, while the two boosters were paid outside it and stay to be shown.
    EXPECT_EQ(rewards.NeedGetRewardCount(), 1) << "what the event has paid";
}

TEST_F(CloudTest, a_start_finds_out_that_another_phone_has_gone_on)
{
    SignIn();
    LookAndChoose(Side::None);
    EXPECT_EQ(Upload(), "saved");
    // The quiet case comes first: the document is still the one from our own upload, so the start
    // asks nothing. Then level 50 is written over it and the same step must find that out.
    for (const bool hasGoneOn : {false, true}) {
        if (hasGoneOn)
            SaveElsewhere(50);
        LookForAnotherPhone();
        EXPECT_EQ(FirebaseServiceUtil::NeedsChoice(), hasGoneOn);
    }
    const int coins = Player().CoinNum();
    // Came after the upload, so the cloud does not know of it. SaveElsewhere changed only the
    // level there, which is why the sum is the old coins and these 50.
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, 50); // by an event that has ended here
    LookAndChoose(Side::Cloud);
    EXPECT_EQ(Player().CoinNum(), coins + 50);
}

// The gift itself gives way as well.
TEST_F(CloudTest, whether_the_gift_of_the_day_was_taken_is_up_to_the_side_that_stays)
{
    const auto takenGift = [this](const char* here, const char* there, int daysAgo) {
        engine.clock.RunByHand(DateTime(2026, 5, 4, 9));
        PlayerBehaviorModel& player = PlayerBehaviorModel::Instance();
        player.Data.DaliyGiftData.IsShowDaliyGiftBtn = std::string_view(here) != "taken";
        const auto written = DateTime::Now().AddDays(-daysAgo).ToUtc().UnixSeconds();
        // The document is handed to the model directly, without store or sign-in. Its flag says
        // that the gift is still free, so "taken" is written as false, and its stamp decides
        // whether that was today.
        player.SaveServiceDataToLocalAllModelVersion(
            {{"SaveData.TimeStamp", static_cast<int>(written)},
             {"PlayerBehaviorModel.IsShowDaliyGiftBtn", std::string_view(there) != "taken"}});
        return !player.IsShowDaliyGiftByToday();
    };
    EXPECT_FALSE(takenGift("taken", "free", 0));
    EXPECT_TRUE(takenGift("free", "taken", 0));
    EXPECT_FALSE(takenGift("free", "taken", 1)) << "that was yesterday";
    EXPECT_FALSE(takenGift("free", "free", 0));
}

// Events do not wait for a slow cloud, or for a phone that is offline.
TEST_F(CloudTest, what_events_have_paid_is_added_to_the_progress_of_another_phone)
{
    constexpr int Postcard = 2011;
    const auto pay = [](const TotalItemData& type, int num) {
        RewardManager::Instance().AddNeedGetReward(type, num);
        // Brings the items into the shown counts, so that no reward is left waiting that could be
        // added a second time by being shown.
        GameManager::PlayerData().SyncAllItemData(); // it was shown
    };
    SignIn();
    LookAndChoose(Side::None);
    pay(TotalItemData::Coin, 70);
    EXPECT_EQ(Upload(), "saved");
    SaveElsewhere(50);
    pay(TotalItemData::Coin, 500);
    pay(TotalItemData::Prop_Back, 3);
    pay(TotalItemData::FromInt(Postcard), 1);
    Player().UseItem(TotalItemData::Prop_Back, 2);
    ReceivedItemsModel::Instance().LeaveOut([&] { pay(TotalItemData::Coin, 20); }); // for a level
    EXPECT_EQ(Upload(), "refused");
    for (const char* time : {"first", "asked once more before an upload", "after that"}) {
        EXPECT_EQ(LookAndChoose(Side::Cloud), "50");
        // The 1570 are the 1000 of the start, 70 that were uploaded and 500 from the event after
        // that. The 20 for a level give way with the progress. The result must be the same before
        // and after the upload in the second round, so nothing is added twice.
        EXPECT_EQ(Player().CoinNum(), 1570) << time;
        // Three were received and two used up since the upload, so one is left to bring along.
        // Spending counts as well, or used boosters would come back.
        EXPECT_EQ(Player().GetItemNum(TotalItemData::Prop_Back), 1) << time;
        EXPECT_TRUE(Player().IsOwnBGID(Postcard)) << time;
        if (time == std::string("asked once more before an upload"))
            EXPECT_EQ(Upload(), "saved");
    }
}

// Both phones stand where the same prize can be claimed. Records in the cloud say that it was, so the prize goes with
// the side that gives way: else it would come twice, or be lost.
TEST_F(CloudTest, a_prize_that_both_phones_have_claimed_counts_once)
{
    struct Claim {
        const char* name;
        Action prepare, claim;
    };
    RewardManager& rewards = RewardManager::Instance();
    TilePassModel& pass = TilePassModel::Instance();
    ObjectiveComponent& goals = GameManager::Objective();
    const Claim claims[] = {
        {"pass", [&] { pass.Data = {.totalTargetNum = 100, .endTime = DateTime::Today().AddDays(9)}; },
         [&] { rewards.AddNeedGetReward(pass.TakeAllRewards()); }},
        {"set of cards", [] { CardUtil::CompleteCardSet(1); }, [] { CardSeason::ClaimSet(1); }},
        {"goal", [&] { goals.Initialize(); },
         [&] {
             ObjectivePrize::Take(*goals.GetObjectiveData(goals.CurAllTimeObjectiveIds().front(), true), true, true);
         }},
        {"wheel", [] {}, [] { Turntable::Spin(Turntable::Payment::Coins); }},
    };
    engine.clock.RunByHand(DateTime(2026, 5, 20, 9));
    SignIn();
    LookAndChoose(Side::None);
    Player().SetNowLevel(120);
    OwnSomeOfEach();
    CardModel::Instance().CardActivityID();
    CardModel::Instance().Data.IsShowedStartPanel = true;
    for (const auto& [name, prepare, claim] : claims) {
        SCOPED_TRACE(name);
        prepare();
        EXPECT_EQ(Upload(), "saved");
        const std::string before = Belongings::OfPlayer().ToText();
        claim();
        EXPECT_NE(Belongings::OfPlayer().ToText(), before);
        LookAndChoose(Side::Cloud);
        // The claim is taken back as a whole: the prize goes, and the record that it was claimed
        // is replaced by the one in the cloud. That is why the same claim can be made again below.
        EXPECT_EQ(Belongings::OfPlayer().ToText(), before) << "the other phone has not claimed it";

        CloudMap document;
        // Copies the document from before the second claim. It exists, since it was uploaded
        // above, so the pointer can be followed without a test.
        FirebaseServiceUtil::GetServiceData([&](const CloudMap* found) { document = *found; }, nullptr);
        Wait(0.1f);
        claim();
        const std::string claimed = Belongings::OfPlayer().ToText();
        EXPECT_NE(claimed, before);
        EXPECT_EQ(Upload(), "saved");
        // Puts this phone back to where the prize could still be claimed, while the cloud holds
        // the claim. After claiming here too, taking the cloud must give the prize once and not
        // twice.
        FirebaseServiceUtil::SyncServiceDataToLocal(document); // as on the second phone
        claim();
        LookAndChoose(Side::Cloud);
        EXPECT_EQ(Belongings::OfPlayer().ToText(), claimed);
    }
}

TEST_F(CloudTest, what_a_guest_has_paid_for_stays)
{
    constexpr int Bought = 1500, There = 300;
    engine.clock.RunByHand(DateTime(2026, 5, 20, 9));
    GameManager::Purchase().OnPurchaseSuccess("Coins_1");
    GiftPackPaidFreePersist::Give(ProductNameType::Coins_1);
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, 70);
    // Bought while the player is still a guest, as are the two packs above. They have to wait
    // through the sign-in before there is a cloud they can be added to.
    const int golden = EndSeasonWithTicket(ActivityScheduleHelper::GetTilePassNowActivePeriodEndTime(DateTime::Now()));
    SignIn();
    SaveElsewhere(50);
    // The other phone's coins are 300, and the 9 in its record of paid items are part of them. The
    // name in that record which this game does not know must not keep the rest from being read.
    DocumentStore::Get().Merge(FirebaseServiceUtil::AllModelDocumentPath(Player().UserID()),
                               {{"ItemModel.Coin", There},
                                {"ReceivedItemsModel.Paid", R"({"1": {"Coin": 9, "Known to a newer version": 1}})"}},
                               nullptr);
    Wait(0.1f);
    LookAndChoose(Side::Cloud);
    // That makes 300 + 2 * 1500 = 3300 and the coins of the ticket. The 70 that an event gave the
    // guest are not among them: only what was paid for outlives this choice.
    EXPECT_EQ(Player().CoinNum(), There + 2 * Bought + golden) << "also what came with a pack or a ticket";
}

// The player keeps the progress of the phone on which it was not bought, and which began from a backup of the other.
TEST_F(CloudTest, what_was_bought_on_another_phone_stays)
{
    constexpr int Bought = 1200;
    engine.clock.RunByHand(DateTime(2026, 5, 20, 9));
    SignIn();
    LookAndChoose(Side::None);
    const auto buy = [] { GameManager::Purchase().OnPurchaseSuccess("Summertide_Bundle_Card_Small"); };
    buy();
    EXPECT_EQ(Upload(), "saved");
    // The record from the moment when both phones were the same. It contains the first purchase,
    // so that one is known to both and must not be added again.
    const std::string backup = ToJson(ReceivedItemsModel::Instance().Data);
    const int coins = Player().CoinNum();
    buy(); // on the first one
    const int golden = EndSeasonWithTicket(DateTime(2026, 5, 4, 15));
    Player().UseItem(TotalItemData::CardPack2, Player().GetItemNum(TotalItemData::CardPack2)); // all were opened
    EXPECT_EQ(Upload(), "saved");
    CloudMap first;
    FirebaseServiceUtil::GetServiceData([&](const CloudMap* found) { first = *found; }, nullptr);
    Wait(0.1f);
    Player().UseItem(TotalItemData::Coin, Player().CoinNum() - coins); // the second one knows nothing of it
    ReceivedItemsModel::Instance().Data = {};
    FromJson(ReceivedItemsModel::Instance().Data, backup);
    TilePassModel::Instance().Data = {};
    buy();
    const int packs = Player().GetItemNum(TotalItemData::CardPack2);
    for (const char* time : {"first", "after the first one has kept its own, too"}) {
        LookAndChoose(Side::Device);
        // Puts the first phone's document back, as if it had kept its own progress afterwards. The
        // second round must find that its purchases are here already.
        DocumentStore::Get().Set(FirebaseServiceUtil::AllModelDocumentPath(Player().UserID()), first, nullptr);
        Wait(0.1f);
        // The coins contain the shared purchase. One was made on each phone after that, 2 * 1200 =
        // 2400, and the ticket's coins come from the first phone.
        EXPECT_EQ(Player().CoinNum(), coins + 2 * Bought + golden) << time;
        EXPECT_EQ(Player().GetItemNum(TotalItemData::CardPack2), packs + 1) << "its cards have gone with the album";
    }
}

TEST_F(CloudTest, wheat_that_was_bought_outlives_the_weekend_whichever_phone_it_was)
{
    using Farm = FarmSudokuTaskManager;
    constexpr int First = 20, Bought = 80, Won = 7;
    const auto buy = [] { GameManager::Purchase().OnPurchaseSuccess("viravova_package"); };
    const auto takeNewPhone = [this] {
        // Clears the event and the wheat but leaves the record of received items, as that is what
        // has to carry the purchase across.
        FarmSudokuModel::Instance().Data = {};
        Player().UseItem(TotalItemData::FarmSudoWheat, Farm::Wheat());
    };
    Player().SetNowLevel(60);
    SignIn();
    LookAndChoose(Side::None);
    DateTime saturday(2026, 3, 7, 9);
    for (const bool isBoughtHere : {false, true}) {
        engine.clock.RunByHand(saturday);
        takeNewPhone();
        if (!isBoughtHere)
            buy();
        Farm::AddWheat(Won);
        EXPECT_EQ(Upload(), "saved");
        takeNewPhone();
        if (isBoughtHere)
            buy();
        LookAndChoose(Side::Cloud);
        // Both parts count for this weekend, 80 + 7 = 87, whether the purchase lay in the cloud or
        // on this phone. One of them would be lost if the choice simply replaced the wheat.
        EXPECT_EQ(Farm::Wheat(), Bought + Won);
        Farm::Join();
        // Moves the date on in the variable too, so the second round plays in the week after and
        // starts from a weekend of its own.
        engine.clock.RunByHand(saturday = saturday.AddDays(7));
        EXPECT_EQ(Farm::CurrentPhase(), Farm::Phase::Invitation);
        // The new weekend begins with its 20, and the 80 that were bought come on top. The 7 that
        // were won have ended with the old one.
        EXPECT_EQ(Farm::Wheat(), First + Bought) << isBoughtHere;
    }
}

TEST_F(CloudTest, merge_boxes_that_were_bought_outlive_the_event_whichever_phone_it_was)
{
    constexpr int Bought = 40, Won = 7;
    const auto buy = [] { PurchaseParts().GiveBesides("", "MergeOffer 10001 5 3"); };
    const auto takeNewPhone = [this] {
        MergeManager::EndActivity();
        // Used up after EndActivity, because bought boxes survive the end of an event and would
        // otherwise still be there on the new phone.
        Player().UseItem(TotalItemData::MergeEnergyBox, MergeModel::AllBoxes());
        MergeManager::Start(*MergeSchedule::Startable(DateTime::Now(), 21));
    };
    SignIn();
    LookAndChoose(Side::None);
    for (const bool isBoughtHere : {false, true}) {
        takeNewPhone();
        if (!isBoughtHere)
            buy();
        MergeManager::AddEnergyBoxes(Won);
        EXPECT_EQ(Upload(), "saved");
        takeNewPhone();
        if (isBoughtHere)
            ReceivedItemsModel::Instance().CountPaid(buy);
        LookAndChoose(Side::Cloud);
        EXPECT_GE(MergeModel::AllBoxes(), Bought + Won);
        MergeManager::EndActivity();
        // While the event runs, bought and won boxes are at least 40 + 7 = 47. Its end takes the
        // won ones and must leave exactly the 40, so the two kinds are kept apart across the
        // choice.
        EXPECT_EQ(MergeModel::AllBoxes(), Bought) << isBoughtHere;
    }
}

TEST_F(CloudTest, a_golden_pass_holds_on_another_phone_where_its_event_begins_anew)
{
    const auto start = [] { MergeManager::Start(*MergeSchedule::Startable(DateTime::Now(), 21)); };
    SignIn();
    LookAndChoose(Side::None);
    for (const Side side : {Side::Cloud, Side::Device}) {
        engine.clock.RunByHand(DateTime(2027, 10, 30, 9));
        MergeModel::Instance().Data = {};
        start();
        PurchaseParts().GiveBesides("", "MergePass 23 14");
        EXPECT_EQ(Upload(), "saved");
        // Forgets the pass together with its event. Whichever side is chosen, the event that
        // starts below has to learn from elsewhere that its golden side was bought.
        MergeModel::Instance().Data = {};
        LookAndChoose(side);
        start();
        EXPECT_TRUE(MergePass::IsGolden());
        // The purchase is for one event and not for good: after this one has ended, the start of
        // another a year on must come without the golden side.
        engine.clock.RunByHand(DateTime(2028, 10, 28, 9));
        MergeManager::EndActivity();
        start();
        EXPECT_FALSE(MergePass::IsGolden()) << "a year later";
    }
}

TEST_F(CloudTest, merge_boxes_that_have_outlived_an_event_outlive_the_next_one_on_another_phone)
{
    constexpr int Bought = 40;
    const auto start = [] { MergeManager::Start(*MergeSchedule::Startable(DateTime::Now(), 21)); };
    SignIn();
    LookAndChoose(Side::None);
    start();
    PurchaseParts().GiveBesides("", "MergeOffer 10001 5 3");
    MergeManager::EndActivity();
    EXPECT_EQ(Upload(), "saved");
    Player().UseItem(TotalItemData::MergeEnergyBox, MergeModel::AllBoxes()); // the other phone has none
    start();
    // The 40 boxes in the cloud were left over from an event that had ended, and here a new one
    // runs. They must still count as bought afterwards, or its end would take them as won.
    LookAndChoose(Side::Cloud);
    MergeManager::EndActivity();
    EXPECT_EQ(MergeModel::AllBoxes(), Bought);
}

// And no more of what was won, though the player is asked again.
TEST_F(CloudTest, all_that_was_bought_on_two_phones_outlives_their_events)
{
    using Farm = FarmSudokuTaskManager;
    // With 200 won on top there is enough at hand for a purchase that was counted twice to show:
    // more than 80 boxes or 160 wheat would be left at the end.
    constexpr int Boxes = 40, Wheat = 80, Won = 200;
    const auto buy = [] {
        ReceivedItemsModel::Instance().CountPaid([] { PurchaseParts().GiveBesides("", "MergeOffer 10001 5 3"); });
        GameManager::Purchase().OnPurchaseSuccess("viravova_package");
    };
    const auto takeNewPhone = [this] {
        MergeManager::EndActivity();
        Player().UseItem(TotalItemData::MergeEnergyBox, MergeModel::AllBoxes());
        Player().UseItem(TotalItemData::FarmSudoWheat, Farm::Wheat());
        FarmSudokuModel::Instance().Data = {};
        ReceivedItemsModel::Instance().Data = {};
        MergeManager::Start(*MergeSchedule::Startable(DateTime::Now(), 21));
    };
    engine.clock.RunByHand(DateTime(2026, 3, 7, 9));
    Player().SetNowLevel(60);
    for (const Side side : {Side::Cloud, Side::Device}) {
        // Another name gives the second side an account of its own, so that the purchases of the
        // first round are not in its document.
        SignIn(side == Side::Cloud ? "Amara" : "Kofi");
        LookAndChoose(Side::None);
        takeNewPhone();
        buy();
        EXPECT_EQ(Upload(), "saved");
        takeNewPhone();
        buy();
        MergeManager::AddEnergyBoxes(Won);
        Farm::AddWheat(Won);
        // The second choice comes without an upload in between. It must see that the purchases of
        // the cloud were added already.
        for (int i = 0; i < 2; ++i)
            LookAndChoose(side);
        MergeManager::EndActivity();
        Farm::MarkActivityEnded();
        // Each phone bought 40 boxes and 80 wheat, so 80 and 160 are left when both events are
        // over, and nothing of the 200.
        EXPECT_EQ(MergeModel::AllBoxes(), 2 * Boxes);
        EXPECT_EQ(Farm::Wheat(), 2 * Wheat);
    }
}

TEST_F(CloudTest, what_was_bought_before_an_upload_that_was_lost_stays)
{
    SignIn();
    LookAndChoose(Side::None);
    EXPECT_EQ(Upload(), "saved");
    GameManager::Purchase().OnPurchaseSuccess("Coins_1");
    const int coins = Player().CoinNum();
    ReceivedItemsModel& items = ReceivedItemsModel::Instance();
    // Notes the purchase as uploaded although the document has never received it. That note alone
    // must not settle the matter: the cloud's record lacks the purchase, so it is added to the
    // progress from there.
    items.CountAsUploaded(items.Data.Received); // the phone died before it heard how that went
    SaveElsewhere(50);
    for (const char* time : {"first", "asked once more"}) {
        LookAndChoose(Side::Cloud);
        EXPECT_EQ(Player().CoinNum(), coins) << time;
    }
}

TEST_F(CloudTest, what_was_bought_in_one_account_is_not_given_in_another_as_well)
{
    constexpr int There = 300;
    for (const bool isAnswerLate : {false, true}) { // else the game is killed before it comes
        SignIn();
        LookAndChoose(Side::Device);
        GameManager::Purchase().OnPurchaseSuccess("Coins_1");
        const Action answer = UploadSlowly();
        // Without the answer, reading the document is the only way to learn that the upload has
        // arrived. It must happen while the same player is still signed in.
        if (!isAnswerLate)
            LookForAnotherPhone();
        SignIn("Kofi");
        SaveElsewhere(50);
        // The second account has 300 coins and an empty record of paid items, so a purchase that
        // was wrongly carried over would show as more than 300.
        DocumentStore::Get().Merge(FirebaseServiceUtil::AllModelDocumentPath(Player().UserID()),
                                   {{"ItemModel.Coin", There}, {"ReceivedItemsModel.Paid", "{}"}}, nullptr);
        Wait(0.1f);
        // The result of the first player's upload arrives while the second one is signed in. It
        // has to settle the purchase for the account that made it, and not for the present one.
        if (isAnswerLate)
            answer();
        LookAndChoose(Side::Cloud);
        EXPECT_EQ(Player().CoinNum(), There) << isAnswerLate;
    }
}

// And no upload comes between two choices.
TEST_F(CloudTest, boosters_that_the_other_phone_has_never_had_stay)
{
    GameManager::Purchase().OnPurchaseSuccess("Bundle_1");
    const int bought = Player().GetItemNum(TotalItemData::Prop_Back);
    SignIn();
    SaveElsewhere(50);
    // At first the document has no such field at all, which counts as none. With 2 there the
    // result is 2 and the bought ones: each choice begins from the cloud's number, not from the
    // sum of the round before.
    for (const int there : {0, 2}) {
        if (there > 0)
            DocumentStore::Get().Merge(FirebaseServiceUtil::AllModelDocumentPath(Player().UserID()),
                                       {{"ItemModel.Prop_Back", there}}, nullptr);
        Wait(0.1f);
        LookAndChoose(Side::Cloud);
        EXPECT_EQ(Player().GetItemNum(TotalItemData::Prop_Back), there + bought);
    }
}

TEST_F(CloudTest, what_was_bought_with_coins_of_an_event_stays)
{
    SignIn();
    LookAndChoose(Side::None);
    Player().SetNowLevel(60);
    OwnSomeOfEach();
    Player().UseItem(TotalItemData::Coin, Player().CoinNum());
    EXPECT_EQ(Upload(), "saved");
    const std::string before = Belongings::OfPlayer().ToText();
    // The coins were all used up and uploaded as none, so the spin can only be paid with these.
    // What it brings then counts as received from the event and not as progress of this phone.
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, Turntable::CoinPrice());
    Turntable::Spin(Turntable::Payment::Coins);
    const std::string bought = Belongings::OfPlayer().ToText();
    EXPECT_NE(bought, before);
    LookAndChoose(Side::Cloud);
    EXPECT_EQ(Belongings::OfPlayer().ToText(), bought);
}

TEST_F(CloudTest, what_a_guest_has_bought_with_coins_that_were_paid_for_stays)
{
    GameManager::Purchase().OnPurchaseSuccess("Coins_1");
    Player().SyncAllItemData(); // it was shown
    const auto keepsPrize = [] {
        // The wheel gives a prize either way. What matters is whether it enters the record of
        // received items, since only that is carried to another side.
        const ItemCounts before = ReceivedItemsModel::Instance().Data.Received;
        EXPECT_TRUE(Turntable::Spin(Turntable::Payment::Coins));
        return ReceivedItemsModel::Instance().Data.Received != before;
    };
    EXPECT_FALSE(keepsPrize()) << "there were other coins";
    // Leaves just the price of one spin. As long as there were other coins, those were spent first
    // and the prize stayed out of the record; now the paid ones must be used, and the prize takes
    // their place.
    Player().UseItem(TotalItemData::Coin, Player().CoinNum() - Turntable::CoinPrice());
    EXPECT_TRUE(keepsPrize());
}

TEST_F(CloudTest, an_album_that_stays_keeps_its_prizes)
{
    engine.clock.RunByHand(DateTime(2026, 9, 20, 9));
    SignIn();
    LookAndChoose(Side::None);
    Player().SetNowLevel(120);
    OwnSomeOfEach();
    CardModel& album = CardModel::Instance();
    // Gives the uploaded album the number of the season before. Although the cloud's side is
    // chosen later, its album is the older one, so the album here stays with what it has paid.
    album.Data.CardActivityID = album.CardActivityID() - 1; // it was put away in the season before
    album.Data.IsShowedStartPanel = true;
    const int full = album.CardSetDict().begin()->first;
    CardUtil::CompleteCardSet(full);
    EXPECT_EQ(Upload(), "saved");
    album.Data = {};
    album.CardActivityID();
    album.Data.IsShowedStartPanel = true;
    for (int time = 0; time < 2; ++time) { // what waits in the album that gives way comes as well
        album.Data.CardCompletedSets.clear();
        CardUtil::CompleteCardSet(full);
        CardSeason::ClaimSet(full);
    }
    const std::string claimed = Belongings::OfPlayer().ToText();
    LookAndChoose(Side::Cloud);
    EXPECT_EQ(Belongings::OfPlayer().ToText(), claimed);
}

// Between two seasons the other phone has no album any more.
TEST_F(CloudTest, an_album_that_another_phone_has_settled_pays_nothing_more)
{
    engine.clock.RunByHand(DateTime(2026, 5, 20, 9));
    SignIn();
    LookAndChoose(Side::None);
    Player().SetNowLevel(120);
    OwnSomeOfEach();
    CardModel& album = CardModel::Instance();
    album.CardActivityID();
    album.Data.IsShowedStartPanel = true;
    for (const int cardSet : {1, 2})
        CardUtil::CompleteCardSet(cardSet);
    CardSeason::ClaimSet(1);
    // Set 1 is claimed and set 2 still waits in this copy. It is put back later as the album of a
    // phone that has not noticed the end of the season.
    const CardData asOnBoth = album.Data;
    engine.clock.RunByHand(DateTime(2026, 6, 6, 9));
    CardSeason::Settle();
    EXPECT_EQ(Upload(), "saved");
    const std::string paid = Belongings::OfPlayer().ToText();
    album.Data = asOnBoth;
    LookAndChoose(Side::Cloud);
    // Settles once more after the choice. The waiting set was paid before the upload, so the
    // belongings from the cloud contain it and a second payment would make them differ from paid.
    CardSeason::Settle();
    EXPECT_EQ(Belongings::OfPlayer().ToText(), paid);
}

TEST_F(CloudTest, an_answer_from_before_the_last_upload_asks_nothing)
{
    SignIn();
    LookAndChoose(Side::None);
    EXPECT_EQ(Upload(), "saved");
    SlowStore store(DocumentStore::Get());
    LookForAnotherPhone();
    // The answer held in the store shows the document as it was before this upload. It differs
    // from what this game wrote last, but it is older and not another phone's.
    EXPECT_EQ(Upload(), "saved");
    store.answer();
    EXPECT_FALSE(FirebaseServiceUtil::NeedsChoice());
}

TEST_F(CloudTest, a_late_answer_asks_nothing_in_the_middle_of_something_else)
{
    SignIn();
    SaveElsewhere(50);
    SlowStore store(DocumentStore::Get());
    // Answers once in time and once after CloudChoice has given up waiting. The document is the
    // same both times, so only the delay decides whether the panel may open.
    for (const float late : {0.f, CloudChoice::LongestWait}) {
        int done = 0;
        CloudChoice::Offer(nullptr, [&done] { ++done; });
        Wait(late + 0.2f);
        store.answer();
        Wait(0.2f);
        EXPECT_EQ(GameManager::UI().IsShown("SyncAccountDataPanel"), late == 0);
        GameManager::UI().HideUIForm("SyncAccountDataPanel");
        Wait(0.2f);
        // In the first round closing the panel lets the caller go on, in the second the end of the
        // wait did so. The late answer must not call it a second time.
        EXPECT_EQ(done, 1) << "whoever waits for it goes on";
    }
    EXPECT_TRUE(FirebaseServiceUtil::NeedsChoice());
    log.Said();
}

TEST_F(CloudTest, whoever_keeps_this_garden_is_not_offered_what_the_other_phone_has_bought)
{
    Player().SetNowLevel(12);
    game.Start();
    Play("until MapTopPanelManager; wait 3");
    const Ref<MapEntrance> offer(MapEntrance::Find("RemoveAdsEntrance"));
    ASSERT_TRUE(offer->IsActive());
    SignIn();
    SaveElsewhere(50);
    DocumentStore::Get().Merge(FirebaseServiceUtil::AllModelDocumentPath(Player().UserID()),
                               {{"AdsModel.IsRemoveAds", true}}, nullptr);
    CloudChoice::Offer(nullptr, nullptr);
    // The player keeps this phone's side, but the removal of ads was paid for in the same account
    // and comes along. The map is open, so its offer has to go without a new start.
    Play("until SyncAccountDataPanel; wait 1; tap Device/Btns; gone SyncAccountDataPanel; wait 0.2");
    // The entrance may be gone altogether or only switched off, so the reference is tested before
    // it is used.
    EXPECT_FALSE(offer && offer->IsActive());
}

TEST_F(CloudTest, whoever_taps_the_map_while_it_is_read_is_asked_all_the_same)
{
    SignIn();
    SaveElsewhere(50);
    Player().SetNowLevel(7);
    SlowStore store(DocumentStore::Get());
    game.Start();
    Play("until MapTopPanelManager; wait 1; press MapTopPanelManager; release; wait 2");
    // The read began with the map and is still held back after the tap. An empty function would
    // throw when called, so its presence is required first.
    ASSERT_TRUE(store.answer);
    store.answer();
    Play("until SyncAccountDataPanel");
}

TEST_F(CloudTest, two_uploads_at_once_are_both_our_own)
{
    SignIn();
    LookAndChoose(Side::None);
    // Not waited for, so the next upload starts while this one is under way. The document then
    // changes between them, and the second must accept that change as the game's own.
    FirebaseServiceUtil::SaveToServiceInOneDoc(nullptr);
    Player().SetNowLevel(7);
    EXPECT_EQ(Upload(), "saved");
    EXPECT_EQ(LevelInCloud(), "7");
    EXPECT_FALSE(FirebaseServiceUtil::NeedsChoice());
    for (const int faster : {0, 1}) {
        // Both writes have been made and both results are held. They are delivered in either
        // order, and after each the start's check runs: an older result that comes last must not
        // make the newer document look foreign.
        const Action answers[] = {UploadSlowly(), UploadSlowly()};
        for (const int next : {faster, 1 - faster}) {
            answers[next]();
            LookForAnotherPhone();
            EXPECT_FALSE(FirebaseServiceUtil::NeedsChoice()) << faster;
        }
    }
}

TEST_F(CloudTest, an_upload_that_arrives_when_somebody_else_plays_asks_nothing)
{
    for (const bool hasItsAnswerOnly : {false, true}) {
        SignIn();
        LookAndChoose(Side::Device);
        const Action rest = UploadSlowly(hasItsAnswerOnly);
        SignIn("Kofi");
        LookAndChoose(Side::Device);
        // The first player's write or its result arrives now that the second one has chosen. It
        // may not touch what the game knows of the second player's document.
        rest();
        Wait(0.1f);
        EXPECT_FALSE(FirebaseServiceUtil::NeedsChoice()) << hasItsAnswerOnly;
    }
    log.Said();
}

TEST_F(CloudTest, an_upload_that_arrives_after_its_player_has_signed_in_again_chooses_no_garden)
{
    for (const bool hasItsAnswerOnly : {false, true})
        for (const bool hasChosen : {false, true}) {
            SignIn();
            const std::optional<Account> amara = Accounts::Get().Current();
            Player().SetNowLevel(40);
            LookAndChoose(Side::Device);
            const Action rest = UploadSlowly(hasItsAnswerOnly);
            GameManager::Firebase().SignOut();
            // Changes the progress while nobody is signed in, so the two gardens can be told apart
            // in the cloud: 40 from before, 3 from now.
            Player().SetNowLevel(3); // somebody else's
            SignIn("", amara);
            if (hasChosen)
                LookAndChoose(Side::Device);
            rest();
            Wait(0.1f);
            // An upload from the earlier sign-in is no choice for this one, so the question stays
            // open unless it was answered after signing in.
            EXPECT_EQ(FirebaseServiceUtil::NeedsChoice(), !hasChosen) << hasItsAnswerOnly;
            // If level 3 was chosen, the late write of 40 must not cover it. Otherwise 40 is
            // there, since keeping the device's side had uploaded it before the slow one began.
            EXPECT_EQ(LevelInCloud(), hasChosen ? "3" : "40") << hasItsAnswerOnly;
        }
    log.Said();
}

TEST_F(CloudTest, what_cannot_be_read_changes_nothing)
{
    SignIn();
    SaveElsewhere(50);
    // One field holds text where a list belongs. The level of 50 could be read, but nothing is
    // taken over in part: it stays 1, and with no choice made the next upload is refused.
    DocumentStore::Get().Merge(FirebaseServiceUtil::AllModelDocumentPath(Player().UserID()),
                               {{"StoryModel.RecordShowStoryIDs", "no list"}}, nullptr);
    Wait(0.1f);
    LookAndChoose(Side::Cloud);
    EXPECT_EQ(Player().NowLevel(), 1);
    EXPECT_EQ(Upload(), "refused");

    Replies::Get().SetMood("documents", Replies::Mood::Fails);
    EXPECT_EQ(LookAndChoose(Side::None), "failed");
    // Starts as true, so only a callback that reports the failure can turn it round; silence would
    // fail the check.
    bool isDeleted = true;
    FirebaseServiceUtil::DeleteServiceDataInOneDoc([&](bool isWell) { isDeleted = isWell; });
    Wait(0.1f);
    EXPECT_FALSE(isDeleted);
    log.Said();
}

TEST_F(CloudTest, an_impossible_progress_is_refused_and_can_be_replaced)
{
    SignIn();
    const std::string path = FirebaseServiceUtil::AllModelDocumentPath(Player().UserID());
    // A level of 0 is refused, and so is a good level 9 beside -500 coins. The document counts as
    // a whole.
    for (const DocumentFields& damaged :
         {DocumentFields{{"LevelModel.Level", 0}}, DocumentFields{{"LevelModel.Level", 9}, {"ItemModel.Coin", -500}}}) {
        DocumentStore::Get().Set(path, damaged, nullptr);
        Wait(0.1f);
        LookAndChoose(Side::Cloud);
        EXPECT_EQ(Player().NowLevel(), 1);
    }
    // A stamp that is no number must not lock the player out: this phone's side can still be
    // chosen, and uploads pass again after that.
    DocumentStore::Get().Set(path, {{"LevelModel.Level", 50}, {"SaveData.TimeStamp", "abc"}}, nullptr);
    Wait(0.1f);
    LookAndChoose(Side::Device);
    EXPECT_EQ(Upload(), "saved");
}

TEST_F(CloudTest, documents_tell_their_state_and_then_each_change)
{
    std::string heard;
    auto listening = DocumentStore::Get().Listen("League/1", [&](const DocumentStore::Fields& fields) {
        heard += fields ? std::to_string(fields->at("score").As<int>()) + " " : "none ";
    });
    Wait(0.1f);
    for (int i = 1; i <= 3; ++i)
        DocumentStore::Get().Transact(
            "League/1",
            [](const DocumentStore::Fields& now) {
                // There is no document before the first transaction, so it counts from 0. Each one
                // sees the result of the one before: 5, 10, 15.
                const int score = now ? now->at("score").As<int>() : 0;
                return DocumentFields{{"score", score + 5}, {"who", DocumentFields{{"name", "Kofi"}}}};
            },
            nullptr);
    Wait(0.1f);
    // Letting go of the handle ends the listening. It comes before the deletion, so no second
    // "none " is heard.
    listening.reset();
    DocumentStore::Get().Delete("League/1", nullptr);
    Wait(0.1f);
    EXPECT_EQ(heard, "none 5 10 15 ");

    bool isWritten = true;
    // A list of numbers cannot be written. The callback has to report it, and the log has to name
    // the field.
    DocumentStore::Get().Set("League/2", {{"list", std::vector<int>{1}}}, [&](bool isWell) { isWritten = isWell; });
    Wait(0.1f);
    EXPECT_FALSE(isWritten);
    EXPECT_NE(log.Said().find("field list"), std::string::npos);
}

TEST_F(CloudTest, reports_outlive_a_game_that_is_killed)
{
    Analytics::Record("Level_Win", {{"Level", 12}});
    // Read while the game still runs, so the record must have reached the disk when Record
    // returned.
    std::ifstream file(saves.path + "/events.jsonl");
    const std::string written(std::istreambuf_iterator<char>(file), {});
    EXPECT_NE(written.find(R"("event":"Level_Win","Level":12})"), std::string::npos) << written;
}

TEST_F(CloudTest, where_a_player_came_from_is_reported_at_the_first_launch)
{
    std::ofstream(saves.path + "/attribution.json") << R"({"campaign": "Spring"})";
    const auto reports = [&] { // of two answers in one run, and of the next run
        // A new component stands for a new run, while the file of reports is kept. Both answers
        // have to arrive during the wait, since the callbacks refer to this local.
        AppsFlyerComponent run;
        for (int i = 0; i < 2; ++i)
            Attribution::Get().Start([&run](const std::string& data) { run.onConversionDataSuccess(data); });
        Wait(0.1f);
        log.Said();
        const std::string written = ReadWhole(saves.path + "/events.jsonl");
        // If the report is not there, find gives npos, and the smaller of the two turns that into
        // the end of the text: an empty string comes back instead of an exception.
        return written.substr(std::min(written.size(), written.find("AF_onConversionDataSuccess")));
    };
    EXPECT_TRUE(reports().starts_with(R"(AF_onConversionDataSuccess","campaign":"Spring","campaign_id":"Empty")"));
    const std::string once = reports();
    // The text begins with the one report, so the search starts behind its first letter. Two runs
    // with two answers each have come by now, and no other may follow.
    EXPECT_EQ(once.find("AF_", 1), std::string::npos) << once;
}

TEST_F(CloudTest, a_value_of_the_makers_holds_for_the_whole_run)
{
    FirebaseComponent& firebase = GameManager::Firebase();
    ASSERT_TRUE(firebase.IsFetchRemoteConfig());
    EXPECT_EQ(firebase.GetLong("Task_Unlock_Level", 5), 24);
    EXPECT_EQ(firebase.GetString("PropPrices", ""), "300,200,500,500,500");
    EXPECT_EQ(firebase.GetLong("AdLoadPaidPair_SamplePercent", 5), 5);
    // Asked with 5 and then with 7 as the usual value, the key gives 5 both times: what a later
    // caller passes changes nothing.
    EXPECT_EQ(firebase.GetLong("AdLoadPaidPair_SamplePercent", 7), 5);
    EXPECT_FALSE(firebase.GetBool("Dda_Enabled", true));
    firebase.DebugSetBool("Dda_Enabled", true);
    EXPECT_TRUE(firebase.GetBool("Dda_Enabled", false));
    // The value set by hand changes what GetBool says, but not the persisted one, which stays
    // false although true is passed as the usual value.
    EXPECT_FALSE(firebase.GetPersistedBool("Dda_Enabled", true));
    // The text is a row of prices, so it cannot be read as one number and the caller's 3 is used.
    EXPECT_EQ(firebase.GetLong("PropPrices", 3), 3) << "no number";
    log.Said();
}

TEST_F(CloudTest, our_choices_hold_until_somebody_says_otherwise)
{
    RemoteValues& values = RemoteValues::Get();
    const auto fetched = [&] {
        bool isDone = false;
        values.FetchAndActivate("", [&](const std::string&) { isDone = true; });
        EXPECT_TRUE(WaitUntil([&] { return isDone; }));
        return values.Find("Dda_Enabled").text + " " + values.Find("PropPrices").text;
    };
    const auto say = [&](const char* json) { std::ofstream(saves.path + "/RemoteConfig.json") << json; };
    values.SetChoices(R"({"Dda_Enabled": true, "PropPrices": "2"})");
    Replies::Get().SetMood("config", Replies::Mood::Fails);
    // Nothing could be fetched yet, so both values are our own choices.
    EXPECT_EQ(fetched(), "true 2") << "a first start in a plane";
    Replies::Get().SetMood("config", Replies::Mood::Well);
    say(R"({"PropPrices": "1"})");
    EXPECT_EQ(fetched(), "true 1") << "nobody has said anything of the other one";
    say(R"({"Dda_Enabled": false})");
    // The new answer says nothing of the prices. They return to our own 2 and do not keep the 1
    // that was fetched before.
    EXPECT_EQ(fetched(), "false 2");
}

TEST_F(CloudTest, a_week_of_reminders_is_planned_when_the_player_leaves)
{
    engine.clock.RunByHand(DateTime(2026, 5, 4, 9)); // a Monday
    GameManager::Notification().Init();
    Device::Get().FocusChanged(false);
    const size_t few = LocalNotifications::Get().Scheduled().size();
    EXPECT_GT(few, 0u);
    // A text without a translation would show its key, which begins with "Notification.", so
    // neither title nor body may contain it.
    for (const LocalNotification& notification : LocalNotifications::Get().Scheduled()) {
        EXPECT_EQ(notification.title.find("Notification."), std::string::npos) << notification.title;
        EXPECT_EQ(notification.body.find("Notification."), std::string::npos) << notification.body;
    }
    Player().SetNowLevel(25);
    Device::Get().FocusChanged(false);
    EXPECT_GT(LocalNotifications::Get().Scheduled().size(), few) << "wheel and league have opened";
    // Losing the focus to an ad is not leaving. Although reminders are forbidden in the next line,
    // the plan must stay as it was.
    GameManager::CurState = "RewardedAd";
    Player().SetNotificationForbidden(true);
    Device::Get().FocusChanged(false);
    EXPECT_GT(LocalNotifications::Get().Scheduled().size(), few) << "an advertisement has the screen";
    // With no ad on the screen the same loss of focus counts as leaving, and now the ban empties
    // the plan.
    GameManager::CurState = "";
    Device::Get().FocusChanged(false);
    EXPECT_TRUE(LocalNotifications::Get().Scheduled().empty());
}

TEST_F(CloudTest, reminders_promise_no_free_spin_to_who_has_had_it)
{
    engine.clock.RunByHand(DateTime(2026, 5, 6, 9)); // a Wednesday
    Player().SetNowLevel(25);
    GameManager::Notification().Init();
    const auto promises = [] {
        // Leaving plans anew, and the old plan is replaced, as otherwise the second count would be
        // higher and not lower.
        Device::Get().FocusChanged(false);
        const std::string spin = GameManager::Localization().GetString("Notification.TurnTable_RandomTerm_1_Body");
        return std::ranges::count(LocalNotifications::Get().Scheduled(), spin, &LocalNotification::body);
    };
    EXPECT_EQ(promises(), 2) << "at noon, and on Sunday";
    PlayerBehaviorModel::Instance().Data.TurntableData.IsFirstFreeByDaliy = false;
    // Today's free spin is used, so the reminder at noon is dropped. The one on Sunday stays,
    // because there will be another spin by then.
    EXPECT_EQ(promises(), 1);
}

TEST(Nonces, are_random_and_hashed)
{
    EXPECT_EQ(AppleLoginManager::GenerateRandomString(32).size(), 32u);
    // A length of 0 is refused with an exception and does not give an empty nonce.
    EXPECT_THROW(AppleLoginManager::GenerateRandomString(0), std::exception);
    // The known SHA-256 of "abc", in lower-case hexadecimal digits, so both the hash and its
    // spelling are checked.
    EXPECT_EQ(AppleLoginManager::GenerateSHA256NonceFromRawNonce("abc"),
              "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

} // namespace
