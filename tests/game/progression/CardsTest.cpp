/*
 * Tests the card album from its tables up to its screens: opening packs, filling sets, claiming
 * prizes and passing from one season to the next. The tests share the single CardModel and the
 * player's data, and move a hand-run clock to enter or leave a season. Rules are checked by
 * calling CardUtil and CardSeason directly and comparing the state before and after. Screens are
 * driven by scripts of taps and waits, often with ResourceManager::Lateness raised so that
 * something can happen between a tap and its result.
 */
#include "engine/assets/Assets.h"
#include "engine/render/Group.h"
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/cards/CardUtil.h"
#include "game/progression/cards/album/CardSetPage.h"
#include "game/progression/cards/pack/CardPlaces.h"
#include "game/progression/cards/season/CardSetEntrance.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/flying/TaskFlyReward.h"
#include "game/tools/Finger.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <algorithm>
#include <numeric>
#include <set>

namespace {

// LastEvening still belongs to the season that starts at Begin, and NextMorning comes after its
// end. The season after it is running by 11 June, seven days after NextMorning.
const DateTime Begin(2026, 3, 12), LastEvening(2026, 6, 3, 21), NextMorning(2026, 6, 4, 8);

class CardsTest : public GameUnderTest {
protected:
    CardsTest()
    {
        // Twenty days after 12 March is 1 April, well inside the season, so a test that sets no
        // date has an album to work with.
        SetDate(Begin.AddDays(20));
        GameManager::PlayerData().SetNowLevel(41);
        Wait(0.1f);
    }

    void SetDate(DateTime local) { engine.clock.RunByHand(local); }
    static int Coins() { return GameManager::PlayerData().CoinNum(); }
    static int Packs(const TotalItemData& type) { return GameManager::PlayerData().GetItemNum(type); }
    static bool IsDue(ProcessType type) { return ArrivalStep::Find(type)->isDue(ProcedureSkipType::GameToMap); }

    // Nothing that lies below the prizes hears of the back key.
    bool GoBackUntil(const std::function<bool()>& isThere)
    {
        // The condition is tested before each press, so no press follows once the goal is reached.
        // A press that got through to the map would bring up TopSureQuitPanel.
        return WaitUntil([&] {
            if (isThere())
                return true;
            BackKeyHandler::HandleBack();
            EXPECT_FALSE(GameManager::UI().IsShown("TopSureQuitPanel"));
            return false;
        });
    }
    // Sets just the flag of the start panel. Unlike CardSeason::Begin it hands out no first pack,
    // so tests can expect exact numbers of packs.
    void Collect() { album.Set(album.Data.IsShowedStartPanel, true); }
    // With 0 every set is completed, since the ids run from 1 to 15.
    static void FindAllBut(int missing)
    {
        for (const auto& [cardSetId, cardSet] : CardModel::Instance().CardSetDict())
            if (cardSetId != missing)
                CardUtil::CompleteCardSet(cardSetId);
    }
    int CompleteSets()
    {
        return static_cast<int>(
            std::ranges::count_if(album.CardSetDict(), [this](const auto& row) { return album.IsSetFull(row.first); }));
    }

    CardModel& album = CardModel::Instance();
};

// A new card counts 0 and a duplicate its own stars: a new card of 4 stars with duplicates of 3
// and 1 gives 4.
int StarsOfDuplicates(const std::vector<CardInfo>& cards)
{
    return std::accumulate(cards.begin(), cards.end(), 0, [](int stars, const CardInfo& card) {
        return stars + (card.isNewCollect ? 0 : card.CardStar);
    });
}

} // namespace

TEST_F(CardsTest, tables_fit_each_other)
{
    std::set<int> ids;
    std::map<int, int> cardsOfSet;
    for (const CardInfo& card : DTCardInfoData::Get().CardInfos) {
        EXPECT_TRUE(ids.insert(card.CardID).second) << card.CardID;
        ++cardsOfSet[card.CardSetID];
        // A weight has to outlast its own reduction, as a weight of 0 would leave the card no
        // chance in a weighted draw.
        EXPECT_GT(card.CardWeight - card.CardWeightReduce, 0) << card.CardID;
        EXPECT_FALSE(album.CardsOfStar(card.CardStar).empty());
    }
    // This count has to come before the loop below, which adds the ids of the sets to the same
    // collection.
    EXPECT_EQ(static_cast<int>(ids.size()), CardModel::TotalCardNum);
    for (const CardSchedule& season : DTCardScheduleData::Get().CardSchedules) {
        const auto sets = DTCardSetData::Get().GetCurrentCardSetsByActivityID(season.ActivityID);
        // The cards were counted without regard to a season, so each season must use the same
        // number of sets.
        EXPECT_EQ(sets.size(), cardsOfSet.size()) << season.ActivityID;
        EXPECT_FALSE(DTCardSetData::Get().GetCurrentFinalRewardByActivityID(season.ActivityID).empty());
        for (const CardSet& cardSet : sets) {
            // A set id without cards is entered here with a count of 0 and so fails the
            // comparison.
            EXPECT_EQ(cardsOfSet[cardSet.CardSetID], CardModel::CardSetSize);
            EXPECT_FALSE(cardSet.Rewards().empty());
            ids.insert(cardSet.CardSetID);
        }
    }
    // By now ids holds cards and sets alike. Both need a sprite and a text under the same key, and
    // a text equal to its key counts as untranslated.
    for (const int id : ids) {
        const std::string key = "Card.200001_" + std::to_string(id);
        EXPECT_TRUE(Assets::Get().Has(AssetKind::Sprite, key)) << key;
        EXPECT_NE(GameManager::Localization().GetString(key), key);
    }
    // The star weights of one pack level are shares of a whole. The comparison allows for rounding
    // in the float sum.
    for (int level = 1; level <= 5; ++level) {
        float weights = 0;
        for (const CardPack& pack : DTCardPackData::Get().CardPacks)
            weights += pack.CardPackageID == level ? pack.CardStarArrayWeight : 0;
        EXPECT_FLOAT_EQ(weights, 1) << level;
    }
}

TEST_F(CardsTest, a_thousand_packs_keep_their_promises)
{
    // Eight rounds of 125 packs make the thousand. Each round starts with an empty album, so packs
    // are opened into bare and into well-filled albums.
    for (int season = 0; season < 8; ++season) {
        album.Data.CardCollectDict.clear();
        for (int i = 0; i < 125; ++i) {
            // Levels go round from 1 to 5: i = 4 gives 5 and i = 5 gives 1 again, which makes 25
            // packs of each level per round.
            const int level = 1 + i % 5;
            // These must be read before the pack is opened, because opening it changes the album
            // and the stars at once.
            const int stars = album.Data.CardExtraStarNum, sets = CompleteSets(), found = album.TotalCollectNum();
            const CardUtil::Opening pack = CardUtil::OpenCardPack(level);
            const auto fresh = std::ranges::count_if(pack.cards, &CardInfo::isNewCollect);
            std::set<int> ids;
            for (const CardInfo& card : pack.cards) {
                EXPECT_TRUE(CardUtil::IsCollected(card));
                ids.insert(card.CardID);
            }
            EXPECT_EQ(ids.size(), pack.cards.size()) << "none of them twice";
            EXPECT_EQ(album.TotalCollectNum(), found + fresh);
            EXPECT_EQ(album.Data.CardExtraStarNum, stars + StarsOfDuplicates(pack.cards));
            // The comparison adds 0 or 1, so a pack may fill one set at most and must report it in
            // completedCardSet when it does.
            EXPECT_EQ(CompleteSets(), sets + (pack.completedCardSet > 0));
            // A pack of level 5 owes at least one new card, unless the album was already full
            // before it was opened.
            EXPECT_TRUE(level < 5 || fresh > 0 || found == CardModel::TotalCardNum);
        }
    }
}

TEST_F(CardsTest, no_pack_completes_two_sets_even_if_nothing_else_is_missing)
{
    for (int i = 0; i < 50; ++i) {
        // Fills the album anew in each round, so that after the erasing below every set lacks
        // exactly one card.
        FindAllBut(0);
        for (auto& [cardSetId, cards] : album.Data.CardCollectDict) // its best card
            cards.erase(std::prev(cards.end()));
        CardUtil::OpenCardPack(5);
        // Level 5 brings at least one new card, and here any new card fills a set. Exactly 1
        // therefore means that the pack kept its promise and still stopped short of a second set.
        EXPECT_EQ(CompleteSets(), 1);
    }
}

TEST_F(CardsTest, what_a_set_brings_is_given_once)
{
    Collect();
    const int coins = Coins();
    // Claiming an unfinished set returns nothing and must not use up the claim, which succeeds
    // once the set is full.
    EXPECT_TRUE(CardSeason::ClaimSet(1).empty());
    CardUtil::CompleteCardSet(1);
    EXPECT_FALSE(CardSeason::ClaimSet(1).empty());
    EXPECT_EQ(Coins(), coins + 44);
    EXPECT_TRUE(CardSeason::ClaimSet(1).empty());
    EXPECT_TRUE(CardSeason::ClaimAlbum().empty());
    // Set 1 is already full and claimed, so the other fourteen are completed and claimed to finish
    // the album.
    FindAllBut(1);
    for (int cardSet = 2; cardSet <= 15; ++cardSet)
        CardSeason::ClaimSet(cardSet);
    EXPECT_FALSE(CardSeason::ClaimAlbum().empty());
    EXPECT_TRUE(CardSeason::ClaimAlbum().empty());
}

TEST_F(CardsTest, a_season_speaks_up_four_times)
{
    using enum ProcessType;
    // Gives one character per panel in the order preview, start, countdown, end. For example,
    // \".!..\" says that the start panel alone is due.
    const auto due = [this](DateTime now) {
        SetDate(now);
        std::string steps;
        for (ProcessType step :
             {ShowCardSetPreviewPanel, ShowCardSetStartPanel, ShowCardSetCountDownPanel, ShowCardSetEndPanel})
            steps += IsDue(step) ? '!' : '.';
        return steps;
    };
    // The preview has to appear between 25 and 23 hours before the season begins.
    EXPECT_EQ(due(Begin.AddHours(-25)), "....");
    EXPECT_EQ(due(Begin.AddHours(-23)), "!...");
    EXPECT_EQ(due(Begin), ".!..");
    EXPECT_FALSE(CardSeason::Begin().empty());
    EXPECT_TRUE(CardSeason::Begin().empty()) << "one first pack";
    EXPECT_EQ(Packs(TotalItemData::CardPack5), 1);
    EXPECT_EQ(due(LastEvening.AddDays(-2)), "....");
    EXPECT_EQ(due(LastEvening), "..!.");
    EXPECT_EQ(due(NextMorning), "...!");
    CardSeason::Settle();
    // Settling takes the end panel off the list although the date has not moved.
    EXPECT_EQ(due(NextMorning), "....");
    EXPECT_EQ(due(DateTime(2026, 6, 11)), ".!..") << "the next one";
    EXPECT_EQ(due(DateTime(2026, 9, 5)), "....") << "who never began has nothing to settle";
}

TEST_F(CardsTest, the_end_of_an_album_and_the_next_one_stand_behind_no_invitation)
{
    using enum ProcessType;
    EXPECT_TRUE(IsDue(ShowCardSetStartPanel));
    CardSeason::Begin();
    SetDate(NextMorning);
    // Being owed is asked apart from being due. It must hold for the end of an album that was
    // begun and, once that is settled, for the start of the next.
    EXPECT_TRUE(ArrivalStep::Find(ShowCardSetEndPanel)->isOwed());
    CardSeason::Settle();
    SetDate({2026, 6, 11});
    EXPECT_TRUE(ArrivalStep::Find(ShowCardSetStartPanel)->isOwed());
}

TEST_F(CardsTest, an_announcement_closed_after_its_season_takes_nothing_from_the_next_one)
{
    SetDate(LastEvening);
    ASSERT_TRUE(IsDue(ProcessType::ShowCardSetStartPanel));
    // The panel came up on the last evening but is closed the next morning, so Begin runs when its
    // season is already over. The invitation on 11 June must still be due.
    SetDate(NextMorning);
    CardSeason::Begin();
    SetDate({2026, 6, 11});
    EXPECT_TRUE(IsDue(ProcessType::ShowCardSetStartPanel));
}

// The parameter says whether the player was away for long: false settles on the first morning,
// true a week later, within the next season.
class LeftAlbum : public CardsTest, public testing::WithParamInterface<bool> {};

TEST_P(LeftAlbum, pays_what_was_never_taken_also_to_who_was_away)
{
    SetDate(Begin.AddDays(20));
    Collect();
    CardUtil::CompleteCardSet(1);
    CardUtil::CompleteCardSet(2);
    CardSeason::ClaimSet(2);
    // Read after set 2 was claimed, so the 44 coins expected below can come from set 1 alone.
    const int coins = Coins();
    SetDate(NextMorning.AddDays(GetParam() ? 7 : 0));
    if (GetParam()) {
        // Goes through the registered steps for a long absence instead of calling
        // CardSeason::Settle, and must end in the same payment and the same empty album.
        for (const auto& [order, name, settle] : LegacyRegistrar::LongAbsence)
            settle();
    } else {
        const CardSeason::Result result = CardSeason::Settle();
        // The result counts both full sets, two times nine cards, though set 2 was claimed before.
        // Its unclaimed list holds the two prizes of set 1.
        EXPECT_EQ(result.sets, 2);
        EXPECT_EQ(result.cards, 18);
        EXPECT_EQ(result.unclaimed.size(), 2u);
    }
    EXPECT_EQ(Coins(), coins + 44);
    EXPECT_EQ(album.TotalCollectNum(), 0);
}

INSTANTIATE_TEST_SUITE_P(ForLong, LeftAlbum, testing::Bool());

TEST_F(CardsTest, an_album_outlives_a_clock_that_was_ahead)
{
    const DateTime now = DateTime::Now();
    Collect();
    FindAllBut(1);
    const int found = album.TotalCollectNum();
    SetDate(album.CardEndTime().AddDays(1));
    // Settling pays out and empties the album, yet its cards must be found again when the clock
    // goes back. The prizes paid here must not be paid a second time.
    CardSeason::Settle();
    SetDate(now);
    EXPECT_GT(album.CardActivityID(), 0);
    EXPECT_EQ(album.TotalCollectNum(), found);
    EXPECT_TRUE(CardSeason::Settle().unclaimed.empty()) << "nothing comes twice";
}

TEST_F(CardsTest, an_album_begun_in_the_wrong_year_goes_on)
{
    const DateTime now = DateTime::Now();
    SetDate(now.AddYears(1));
    Collect();
    FindAllBut(1);
    const int found = album.TotalCollectNum();
    SetDate(now);
    // The album was begun under next year's date. Once the clock is right, it must take its end
    // from the season now running and keep its cards.
    EXPECT_EQ(album.CardEndTime().Date(), LastEvening.Date());
    EXPECT_FALSE(CardSeason::IsEndDue());
    EXPECT_EQ(album.TotalCollectNum(), found);
}

TEST_F(CardsTest, an_album_outlives_a_clock_that_was_behind)
{
    SetDate(NextMorning.AddDays(20));
    const int season = album.CardActivityID();
    Collect();
    FindAllBut(1);
    const int found = album.TotalCollectNum();
    // The clock goes from 24 June back to 14 May, in the season before, and then on to 25 June.
    // Neither move may end the album or change its season or cards.
    SetDate(LastEvening.AddDays(-20));
    EXPECT_FALSE(CardSeason::IsEndDue());
    SetDate(NextMorning.AddDays(21));
    EXPECT_FALSE(CardSeason::IsEndDue());
    EXPECT_EQ(album.CardActivityID(), season);
    EXPECT_EQ(album.TotalCollectNum(), found);
}

TEST_F(CardsTest, packs_open_one_after_the_other_wherever_they_come_from)
{
    Collect();
    bool isOver = false;
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel,
                                                 {{TotalItemData::CardPack1, 2}, {TotalItemData::Coin, 5}},
                                                 {.onGetRewardComplete = [&] { isOver = true; }});
    // The packs belong to the player as soon as the reward is shown, and each opening below takes
    // one away: 1 left, then 0.
    EXPECT_EQ(Packs(TotalItemData::CardPack1), 2);
    Play("wait 3; tap blackBg");
    ASSERT_TRUE(GoBackUntil([] { return GameManager::UI().IsShown("GetCardPackPanel"); }));
    for (int pack = 1; pack <= 2; ++pack) {
        Play("until fastOpenButton; tap fastOpenButton; wait 2");
        EXPECT_EQ(Packs(TotalItemData::CardPack1), 2 - pack);
        Play("tap GetCardPackPanel/blackBg; wait 2");
    }
    ASSERT_TRUE(GoBackUntil([&] { return isOver; }));
    EXPECT_FALSE(GameManager::UI().IsShown("GetCardPackPanel"));

    isOver = false;
    TaskFlyReward::OpenCardPack(3, {}, [&] { isOver = true; });
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("GetCardPackPanel"); }));
    // The panel is closed from outside, without a tap. The callback must have run by the time
    // HideUIForm returns, as nothing waits before the check.
    GameManager::UI().HideUIForm("GetCardPackPanel");
    EXPECT_TRUE(isOver) << "whatever ends it, others go on";
}

TEST_F(CardsTest, a_pack_that_has_gone_with_its_garden_brings_no_cards)
{
    Collect();
    bool isOver = false;
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, {{TotalItemData::CardPack1, 2}},
                                                 {.onGetRewardComplete = [&] { isOver = true; }});
    // One of the two packs is used up before the prizes get to it. The script opens the one that
    // is left, and the reward must still report its end.
    GameManager::PlayerData().UseItem(TotalItemData::CardPack1, 1);
    Play("wait 3; tap blackBg; until fastOpenButton; tap fastOpenButton; wait 2; tap GetCardPackPanel/blackBg");
    EXPECT_TRUE(WaitUntil([&] { return isOver; }));
}

TEST_F(CardsTest, a_pack_that_comes_very_late_can_be_left)
{
    Collect();
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, {{TotalItemData::CardPack1, 1}});
    Play("wait 3");
    // The wait of 11 seconds ends before the pack screen can come, and ClearBg must still be there
    // to catch taps. The next 2 seconds carry the test past the delay.
    ResourceManager::Lateness = 12;
    Play("tap blackBg; wait 11");
    EXPECT_TRUE(RewardManager::Instance().FindBelow("ClearBg")->IsActive()) << "nobody taps past it";
    Play("wait 2; until GetCardPackPanel");
    ResourceManager::Lateness = 0;
    Play("wait 6; tap GetCardPackPanel/blackBg; gone GetCardPackPanel");
}

// Its screen takes a while to open, most of all on a slow phone.
TEST_F(CardsTest, a_pack_is_in_sight_until_it_opens_and_nobody_leaves_it_behind)
{
    Collect();
    KeepMapQuiet();
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    ResourceManager::Lateness = 0.5f;
    Play("prize 21 1; wait 3; tap blackBg");
    const auto isSeen = [] { return RewardManager::Instance().Prizes().FindBelow("rewardImage")->IsActiveInTree(); };
    // The checks inside run at each poll until packRoot is visible: the prize has to stay in
    // sight, and Level_Btn must not be within reach.
    ASSERT_TRUE(WaitUntil([&] {
        const UIForm* panel = GameManager::UI().GetUIForm("GetCardPackPanel");
        if (panel && panel->FindBelow("packRoot")->IsActiveInTree())
            return true;
        EXPECT_TRUE(isSeen());
        EXPECT_FALSE(Finger::FindButton("Level_Btn"));
        // Ends the wait at the first failed check instead of repeating it at every poll.
        return HasFailure();
    }));
    EXPECT_FALSE(isSeen()) << "there is only one";

    RewardManager::Instance().OnRelease(); // as a level does that begins
    GameManager::UI().HideUIForm("GetCardPackPanel");
    // The first pack was cut short while its image was hidden. A new prize must show its image
    // again.
    Play("prize 21 1; wait 3");
    EXPECT_TRUE(isSeen());
}

TEST_F(CardsTest, the_arrow_at_the_way_to_the_album_goes_when_a_late_screen_covers_the_map)
{
    album.Set(album.Data.IsShowedPreviewPanel, true);
    Collect();
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    ASSERT_TRUE(MapEntrance::Find<CardSetEntrance>());
    bool isOver = false;
    MapEntrance::Find<CardSetEntrance>()->ShowGuide([&isOver] { isOver = true; });
    // ObjectivePanel comes up over the guide without a tap on it. The guide has to go and still
    // run its callback, or whoever waits for it would be stuck.
    Play("until CardSetGuideMenu; wait 1; open ObjectivePanel; until ObjectivePanel; gone CardSetGuideMenu");
    EXPECT_TRUE(isOver);
}

TEST_F(CardsTest, a_screen_that_comes_over_a_complete_page_keeps_neither_its_prizes_nor_the_player)
{
    Collect();
    CardUtil::CompleteCardSet(1);
    // Half a second is too early for the prize, so the other screen comes in between. Once that is
    // hidden the prize must still appear, and the back key must lead out of the book.
    Play("open CardSetBookMenu; wait 0.5; open ObjectivePanel; wait 1");
    GameManager::UI().HideUIForm("ObjectivePanel");
    Play("until CardSetRewardPanel");
    ASSERT_TRUE(GoBackUntil([] { return !GameManager::UI().IsShown("CardSetBookMenu"); }));
}

TEST_F(CardsTest, cards_of_a_set_whose_prize_was_taken_are_no_news_though_its_page_was_never_left)
{
    album.Set(album.Data.IsShowedPreviewPanel, true);
    Collect();
    CardUtil::CompleteCardSet(1);
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    ASSERT_TRUE(MapEntrance::Find("CardSetEntrance"));
    // Looks the entrance up at each call, so the answer after BringAll comes from the entrance as
    // it is then.
    const auto isSignSeen = [] { return MapEntrance::Find("CardSetEntrance")->FindBelow("warningSign")->IsActive(); };
    EXPECT_TRUE(isSignSeen());
    CardSeason::ClaimSet(1);
    MapEntrance::BringAll();
    EXPECT_FALSE(isSignSeen());
}

// On a slow phone they take a while to load.
TEST_F(CardsTest, a_page_of_the_album_appears_together_with_its_cards)
{
    Collect();
    album.Set(album.Data.IsShowedGuide, true);
    Play("open CardSetMainMenu; wait 2; tap Set8/button; until CardSetBookMenu; wait 1");
    EXPECT_FALSE(Assets::Get().IsReady("Card.200001_101")) << "it would have to wait for pages at which nobody looks";
    CardSetPage* page = GameManager::UI().GetUIForm("CardSetBookMenu")->GetAllBelow<CardSetPage>().front();
    const auto& canvas = *page->FindBelow("canvas")->Get<Group>();
    page->UpdateContent(3);
    // Turning to another set hides the page at once, so its cards are not seen arriving one by
    // one. It is back at full alpha half a second later.
    EXPECT_EQ(canvas.Alpha(), 0);
    Wait(0.5f);
    EXPECT_EQ(canvas.Alpha(), 1);
}

TEST(CardPlaces, are_rows_of_two_or_three)
{
    EXPECT_EQ(CardPlaces(1).front(), Vec3());
    EXPECT_EQ(CardPlaces(3).back(), Vec3(0, -245));
    // Five cards stand as three and two, so index 3 begins the second row, 177.5 to the left of
    // the middle.
    EXPECT_EQ(CardPlaces(5)[3], Vec3(-177.5f, -245));
    EXPECT_EQ(CardPlaces(7).size(), 7u);
}

TEST_F(CardsTest, the_tab_of_the_stars_comes_in_also_when_it_is_tapped_on_its_way)
{
    Collect();
    album.Set(album.Data.IsShowedGuide, true);
    const auto placeAfter = [this](const char* steps) {
        Play(steps);
        return GameManager::UI().GetUIForm("CardSetMainMenu")->FindBelow("starButton")->Position().x;
    };
    // The place after an undisturbed entry is the measure. The second opening presses the button
    // at once, and it must still come to rest at exactly the same x.
    const float usual = placeAfter("open CardSetMainMenu; wait 2");
    Play("tap CardSetMainMenu/closeButton; gone CardSetMainMenu; wait 1");
    EXPECT_EQ(placeAfter("open CardSetMainMenu; press starButton; wait 0.02; release; wait 1"), usual);
}

TEST_F(CardsTest, the_chest_of_the_album_promises_nothing_once_it_was_opened)
{
    Collect();
    album.Set(album.Data.IsShowedGuide, true);
    FindAllBut(0);
    const auto isClosed = [this] {
        Play("open CardSetMainMenu; wait 1");
        return GameManager::UI().GetUIForm("CardSetMainMenu")->FindBelow("Closed")->IsActive();
    };
    EXPECT_TRUE(isClosed());
    // isClosed opens the menu itself, so it must be hidden before the next call for the chest to
    // be looked at afresh.
    GameManager::UI().HideUIForm("CardSetMainMenu");
    for (int cardSet = 1; cardSet <= 15; ++cardSet)
        CardSeason::ClaimSet(cardSet);
    ASSERT_FALSE(CardSeason::ClaimAlbum().empty());
    EXPECT_FALSE(isClosed());
}

TEST_F(CardsTest, the_golden_pack_costs_thousands_in_every_language)
{
    GameManager::Localization().SetLanguage(Language::German);
    Play("open CardSetStorePanel; wait 0.5");
    // German separates thousands with a point, so this reads three thousand.
    EXPECT_EQ(GameManager::UI().GetUIForm("CardSetStorePanel")->FindBelow("coinText")->Get<Text>()->GetText(), "3.000");
}

TEST_F(CardsTest, a_chest_that_takes_long_to_come_is_paid_for_once)
{
    Collect();
    album.Data.CardExtraStarNum = 900;
    Play("open CardSetStorePanel; wait 1");
    ResourceManager::Lateness = 1;
    Play("tap Chest1/starBtn; wait 0.4; tap Chest1/starBtn; wait 0.4");
    ResourceManager::Lateness = 0;
    // Both taps fall within the one second of loading, and a chest costs 50 stars: 900 becomes
    // 850, where paying twice would leave 800.
    EXPECT_EQ(album.Data.CardExtraStarNum, 850);
}

TEST_F(CardsTest, a_finger_that_hurries_the_prizes_of_a_chest_buys_nothing_more)
{
    Collect();
    album.Data.CardExtraStarNum = 900;
    // At 3000 coins a pack the money suffices, so a stray tap on coinBtn would really buy.
    GameManager::PlayerData().AddItemNum(TotalItemData::Coin, 9000);
    Play("open CardSetStorePanel; wait 1");
    const auto areHome = [] { return !RewardManager::HasStage() && RewardManager::Instance().CheckLoadComplete(); };
    for (const char* price : {"starBtn", "coinBtn"}) {
        // The place is taken before the prizes cover the panel. Tapping a point instead of a named
        // button hits whatever lies on top at that moment.
        const Vec2 place = Finger::MiddleOf(*GameManager::UI().GetUIForm("CardSetStorePanel")->FindBelow(price));
        const int stars = album.Data.CardExtraStarNum;
        Play("tap Chest1/starBtn; until CardStarChestRewardPanel");
        // Each round subtracts 1 if the prizes are all home and 0 if not. The taps thus go on
        // until that was found three times, also covering the moment just after the prizes leave.
        for (int longer = 3; longer > 0; longer -= areHome()) {
            Finger::Tap(place);
            Wait(0.15f);
        }
        EXPECT_EQ(album.Data.CardExtraStarNum, stars - 50);
        EXPECT_TRUE(album.CanUseCoinForPack());
        Wait(0.7f);
    }
    // Proves that the button does work, so the checks above did not pass merely because it was
    // dead.
    Play("tap coinBtn; wait 0.2");
    EXPECT_FALSE(album.CanUseCoinForPack());
}

TEST_F(CardsTest, a_set_that_a_bought_pack_completes_is_offered_at_once)
{
    Collect();
    album.Set(album.Data.IsShowedGuide, true);
    Play("open CardSetMainMenu; wait 2; tap starButton; wait 1");
    // The set is filled while the store panel lies over the menu, so the menu must bring itself up
    // to date when the panel closes.
    CardUtil::CompleteCardSet(1);
    Play("tap CardSetStorePanel/closeButton; wait 2");
    const SceneObject* cardSet = GameManager::UI().GetUIForm("CardSetMainMenu")->FindBelow("Set1");
    // Judged by scale, since a button that exists but is shrunk away offers nothing.
    EXPECT_GT(cardSet->FindBelow("claimButton")->Scale().x, 0.4f);
}

TEST_F(CardsTest, nobody_leaves_a_complete_page_before_its_prize_is_there)
{
    Collect();
    CardUtil::CompleteCardSet(1);
    Play("open CardSetBookMenu; wait 1");
    // Raised after the book has opened, so that the prize is what comes late.
    ResourceManager::Lateness = 1;
    Play("wait 1.5");
    // Asks the book to close while its prize is still loading. It must stay open, and the back key
    // may lead out once the prize has been shown.
    GameManager::UI().GetUIForm("CardSetBookMenu")->OnClose();
    EXPECT_TRUE(GameManager::UI().IsShown("CardSetBookMenu"));
    Play("until CardSetRewardPanel; wait 3");
    ASSERT_TRUE(GoBackUntil([] { return !GameManager::UI().IsShown("CardSetBookMenu"); }));
}
