/*
 * Checks what the collection book pays: coins for each find, a prize for a full page, a great
 * prize for the whole book, and what is handed over when nobody took it. The fixture starts the
 * event, finds are noted in FoundProps, and the tests claim them by direct calls or by a tap on
 * the screen, then compare coins or item lists. The book object itself is const and holds no
 * progress, which is why one and the same object can pay again in the next event.
 */
#include "game/events/merge/book/CollectionBook.h"

#include "engine/render/Group.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/screen/MergeCoinBar.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/MergeTest.h"

class CollectionBookTest : public MergeTest {
protected:
    // The member book is built before this body runs, so its tables have to be available before
    // the theme row is added and the event starts.
    CollectionBookTest()
    {
        AddContent("data/MergeThemes.tsv", "#\tTheme\tActivity\tBgMusicName\n\tMakeup\t-\t-\n");
        Start(MergeTheme::Makeup);
    }
    static int Coins() { return GameManager::PlayerData().CoinNum(); }
    const CollectionBook book{MergeTables::Of(MergeTheme::Makeup)};
};

TEST_F(CollectionBookTest, finds_pages_and_the_whole_book_pay_once_in_each_event)
{
    const auto claimAll = [this] {
        const int before = Coins();
        for (const CollectionBook::Page* page : book.Pages())
            for (const int propId : page->PropIds) {
                // Asked before each find, also before the last one, so a page that is one prop
                // short must still give nothing.
                EXPECT_TRUE(CollectionBook::TakePrize(*page).empty());
                EXPECT_FALSE(CollectionBook::Claim(*page, propId)); // not found yet
                FoundProps.Note(propId);
                EXPECT_TRUE(CollectionBook::Claim(*page, propId));
                EXPECT_FALSE(CollectionBook::Claim(*page, propId));
            }
        // Five coins a find: 32 finds make 160. The prizes come after this check, so they cannot
        // blur the sum.
        EXPECT_EQ(Coins(), before + 5 * book.Count());
        for (const CollectionBook::Page* page : book.Pages())
            EXPECT_EQ(CollectionBook::TakePrize(*page), page->Rewards());
        EXPECT_EQ(book.TakeGreatPrize(), book.GreatPrize());
        EXPECT_TRUE(book.TakeGreatPrize().empty());
        EXPECT_GT(Coins(), before + 5 * book.Count());
    };
    EXPECT_EQ(book.Count(), 32);
    claimAll();
    MergeManager::EndActivity();
    // Another period number makes it a new event, in which every find and prize has to be
    // claimable again.
    Start(MergeTheme::Makeup, 10002);
    claimAll();
}

TEST_F(CollectionBookTest, what_nobody_took_is_left_behind)
{
    const CollectionBook::Page &full = *book.Pages()[0], &begun = *book.Pages()[1];
    for (const int propId : full.PropIds)
        FoundProps.Note(propId);
    FoundProps.Note(begun.PropIds[0]);
    CollectionBook::Claim(full, full.PropIds[0]);
    std::vector<ItemData> prizes = full.Rewards();
    // For a page of four: three finds not claimed there and one on the begun page, so 4 * 5 = 20
    // coins besides the page's own prize.
    AddTo(prizes, {TotalItemData::Coin, 5 * static_cast<int>(full.PropIds.size())}); // one less, and one more
    EXPECT_EQ(book.LeftBehind(), prizes);
}

TEST_F(CollectionBookTest, a_tap_takes_what_a_find_pays_and_a_full_page_is_shown)
{
    const CollectionBook::Page& page = *book.Pages()[0];
    for (const int propId : page.PropIds)
        FoundProps.Note(propId);
    // Starts at 1, so that exactly one find is left for the tap to pay.
    for (size_t i = 1; i < page.PropIds.size(); ++i)
        CollectionBook::Claim(page, page.PropIds[i]);
    const int before = Coins();
    Play("open MergeInfoMenu_Makeup; wait 1; tap m_InfoViews/m_Button; wait 0.4");
    EXPECT_EQ(Coins(), before + 5 + page.RewardsNum.front());
    ASSERT_TRUE(WaitUntil([] { return RewardManager::HasStage(); }));
    EXPECT_TRUE(CollectionBook::IsPaid(page));
}

TEST_F(CollectionBookTest, coins_fly_to_a_counter_that_can_be_seen)
{
    Play("open MergeInfoMenu_Makeup; wait 1");
    MergeCoinBar& counter = *GameManager::UI().GetUIForm("MergeInfoMenu_Makeup")->GetBelow<MergeCoinBar>(true);
    for (const float sinceTheLastOnes : {0.8f, 1.1f}) { // before it fades away, and meanwhile
        counter.OnCoinFlyEnd();
        Wait(sinceTheLastOnes);
        counter.ShowForCoins();
        Wait(0.8f);
        // A fade begun by OnCoinFlyEnd that outlived ShowForCoins would show here as an alpha
        // below 1.
        EXPECT_EQ(counter.Get<Group>()->Alpha(), 1) << sinceTheLastOnes;
    }
}

TEST_F(CollectionBookTest, does_not_open_in_another_event)
{
    MergeManager::EndActivity();
    AddContent("data/MergeThemes.tsv", "#\tTheme\tActivity\tBgMusicName\n\tOcean\t-\t-\n");
    Start(MergeTheme::Ocean, 10002);
    bool isMissing = false;
    GameManager::UI().ShowUIForm("MergeInfoMenu_Makeup", nullptr, [&] { isMissing = true; });
    EXPECT_TRUE(WaitUntil([&] { return isMissing; }));
    log.Said();
}
