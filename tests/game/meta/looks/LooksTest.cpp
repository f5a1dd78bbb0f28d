/*
 * Tries the album of scenes and tile skins, the panels that offer them and the scene behind a
 * level. Open sets the level, starts the game and waits until the album takes taps. From there
 * scripts choose, buy and fetch, while downloads are held up by going offline or by a local
 * BrokenServer, and loads by ResourceManager::Lateness. The results are mostly read from the
 * player's data, which tell what is owned, in use or marked as new.
 */
#include "engine/platform/Window.h"
#include "engine/render/Camera.h"
#include "engine/render/Image.h"
#include "engine/ui/ScrollView.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/level/tiles/TileSkins.h"
#include "game/meta/looks/BuyBGPanel.h"
#include "game/meta/looks/GetBGPanel.h"
#include "game/meta/looks/MapMainBGPanel.h"
#include "game/resources/DownloadComponent.h"
#include "game/resources/ResourceManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"
#include "tests/services/content/BrokenServer.h"

namespace {

class LooksTest : public GameUnderTest {
protected:
    void Open(int level)
    {
        // The level has to be set before the start, because it decides which scenes are open.
        Player().SetNowLevel(level);
        game.Start();
        Play("until MapTopPanelManager; wait 1");
        // Recorded before the album opens, so that its list does not move to the event scenes and
        // the taps find their targets.
        Player().RecordEverFocusedOnEventBGItemInChangeImagePanel(true);
        Play("open ChangeImagePanel; until ChangeImagePanel; wait 2");
    }
    PlayerDataComponent& Player() { return GameManager::PlayerData(); }
};

} // namespace

TEST_F(LooksTest, a_scene_is_used_as_soon_as_it_has_been_fetched)
{
    Play("offline"); // until nothing is fetched ahead any more
    Open(35);
    Play("wait 3; online; drag BGParent/1 0 150; wait 1; tap BGParent/7/Toggle; wait 0.5");
    EXPECT_EQ(Player().BGImageIndex(), 1) << "it opens later";
    Play("tap BGParent/6/Download_Btn");
    // No further tap is made: the scene asked for by its download button is put on when it
    // arrives.
    EXPECT_TRUE(WaitUntil([this] { return Player().BGImageIndex() == 6; }));
    Play("tap BGParent/1/Toggle; wait 0.2");
    EXPECT_EQ(Player().BGImageIndex(), 1);
    // Takes what was logged until now, so that the later check sees only messages from the quick
    // changes.
    log.Said();

    GameManager::UI().ShowUIForm<MapMainBGPanel>();
    Play("until MapMainBGPanel");
    // Four changes without a pause, ending at 1. Loads that have been overtaken have to end
    // silently.
    for (int scene : {6, 1, 6, 1})
        Player().SetBGImageIndex(scene);
    Wait(0.5f);
    EXPECT_EQ(log.Said(), "") << "only the last one counts";
    Play("scene 2; wait 0.5");
    GameManager::UI().HideUIForm<MapMainBGPanel>();
    Wait(0.5f);
    EXPECT_EQ(Player().BGImageIndex(), 2) << "it counts, though the level ended while it came up";
}

TEST_F(LooksTest, the_scene_on_offer_is_the_one_that_is_bought)
{
    Play("offline");
    Player().AddItemNum(TotalItemData::Coin, 3000);
    Open(61);
    Play("wait 3; online; tap BGParent/5/Download_Btn");
    // Scene 10 is on offer while the download of scene 5 is still running.
    GameManager::UI().ShowUIForm<BuyBGPanel>({.bgIndex = 10, .coinNum = 1000});
    Play("until BuyBGPanel");
    // Once scene 5 has arrived it could be offered as well, so the tap on the buy button comes
    // after that moment.
    EXPECT_TRUE(WaitUntil([] { return GameManager::Resource().IsHaveAsset("BG_5"); }));
    Play("wait 1; tap Buy_Btn; wait 0.5");
    EXPECT_TRUE(Player().IsOwnBGID(10)) << "another one that arrives meanwhile takes its place";
}

TEST_F(LooksTest, a_tap_for_another_photo_does_not_buy_the_scene_that_has_just_come)
{
    Play("offline");
    Player().AddItemNum(TotalItemData::Coin, 3000);
    Open(21);
    Play("wait 3; online; tap BGParent/5/Download_Btn; until BuyBGPanel");
    // The tap falls right after the panel has appeared, where the player was still aiming at the
    // album. It has to be ignored.
    Finger::Tap(*GameManager::UI().GetUIForm("BuyBGPanel")->FindBelow("Buy_Btn"));
    Wait(0.2f);
    EXPECT_FALSE(Player().IsOwnBGID(5));
    // About 0.7 seconds after the panel appeared, the same button has to buy.
    Play("wait 0.5; tap Buy_Btn; wait 0.5");
    EXPECT_TRUE(Player().IsOwnBGID(5));
}

// On a slow phone it comes when the album has been left.
TEST_F(LooksTest, a_scene_that_is_bought_is_used_also_when_the_album_was_closed_before)
{
    Player().AddItemNum(TotalItemData::Coin, 3000);
    Play("cheat Quiet");
    Open(61);
    // The delay is meant for the buy panel, which is loaded when the scene has come. It is lifted
    // as soon as that load is seen, so nothing later is slowed down.
    ResourceManager::Lateness = 0.5f;
    Play("tap BGParent/5/Download_Btn");
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsLoadingUIForm("BuyBGPanel"); }));
    ResourceManager::Lateness = 0;
    // The album is closed while the panel is still on its way, so the purchase has to put the
    // scene on without the album.
    Play("tap ChangeImagePanel/Close_Btn; until BuyBGPanel; wait 0.7; tap Buy_Btn; wait 1");
    EXPECT_EQ(Player().BGImageIndex(), 5);
}

TEST_F(LooksTest, a_scene_that_arrives_late_leaves_the_one_chosen_meanwhile)
{
    BrokenServer server{engine.assets.Folder()};
    // Requests hang without failing, so both downloads stay open until the fault is lifted.
    server.fault = BrokenServer::Fault::Stalls;
    Play("offline");
    Open(35);
    ContentDelivery::Get().SetServer(server.Address());
    Play("wait 3; online; drag BGParent/1 0 150; wait 1");
    // This one occupies the line first, which keeps scene 6 waiting while another is chosen.
    GameManager::Download().AddDownload("BG_7"); // it is in the way
    Play("tap BGParent/6/Download_Btn; wait 0.5; tap BGParent/2/Toggle; wait 0.2");
    server.fault = BrokenServer::Fault::None;
    EXPECT_TRUE(WaitUntil([] { return GameManager::Resource().IsHaveAsset("BG_6"); }));
    Wait(0.2f);
    // Scene 6 would have been put on at its arrival, but the later choice of scene 2 takes
    // precedence.
    EXPECT_EQ(Player().BGImageIndex(), 2);
}

TEST_F(LooksTest, the_chosen_scene_comes_along_to_a_new_phone)
{
    Play("offline");
    Open(35);
    // Scene 6 arrives as a saved choice but its picture is not here yet, so the index falls back
    // to 1 without forgetting the 6.
    BGModel::Instance().SaveServiceDataToLocalAllModelVersion({{"BGModel.BGImageID", 6}});
    EXPECT_EQ(Player().BGImageIndex(), 1) << "until it has been fetched";
    Play("online");
    GameManager::Download().EnqueueMapBackgroundDownloads();
    EXPECT_TRUE(WaitUntil([this] { return Player().BGImageIndex() == 6; }));
    Play("drag BGParent/1 0 150; wait 1; tap BGParent/6/Toggle");
    const Image& behind = *GameManager::UI().GetUIForm("ChangeImagePanel")->FindBelow("BG_RawImage")->Get<Image>();
    // The picture behind the album is loaded separately from the index, so it is awaited and not
    // checked at once.
    EXPECT_TRUE(WaitUntil([&] { return behind.GetSprite().ToText() == "BG_6"; })) << behind.GetSprite().ToText();
}

TEST_F(LooksTest, the_scene_of_a_level_settles_and_is_alive)
{
    game.Start();
    Play("until MapTopPanelManager");
    GameManager::UI().ShowUIForm<MapMainBGPanel>();
    Play("until MapMainBGPanel");
    // FireNow handles the event within the call, so the scene has begun to change when the next
    // line runs.
    GameManager::Event().FireNow(nullptr, CommonEventArgs::Create(CommonEventType::ChangBGImageID, {1}));
    UIForm& scene = *GameManager::UI().GetUIForm("MapMainBGPanel");
    // Two waits in this order: the scene first has to be larger than normal, and then come to rest
    // at exactly 1. The second alone would pass before anything moved.
    EXPECT_TRUE(WaitUntil([&] { return scene.Scale().x > 1; }));
    EXPECT_TRUE(WaitUntil([&] { return scene.Scale().x == 1; }));
    Wait(6);
    EXPECT_EQ(scene.FindBelow("Life")->Get<Puppet>()->CurrentClip(), "BG_1");
}

TEST_F(LooksTest, tile_skins_are_sold_once_and_put_on_at_will)
{
    Player().AddItemNum(TotalItemData::Coin, 3000);
    // Read after the 3000 were added. That is the price of skin 2, so buying it has to take
    // exactly this amount.
    const int coins = Player().CoinNum();
    Open(7);
    Play("tap Tiles; wait 0.5; tap 2/Buy_Btn; wait 0.5");
    EXPECT_EQ(Player().CoinNum(), coins - 3000);
    EXPECT_TRUE(Player().IsOwnTileID(2));
    // Buying alone does not put the skin on. That takes the second button.
    EXPECT_NE(Player().TileImageIndex(), 2);
    Play("tap 2/Use_Btn; wait 0.2");
    EXPECT_EQ(Player().TileImageIndex(), 2);
}

TEST_F(LooksTest, nothing_is_bought_by_a_second_tap_for_the_album_while_it_comes_back)
{
    Player().AddItemNum(TotalItemData::Coin, 3000);
    const int coins = Player().CoinNum();
    Open(7);
    Play("tap Tiles; wait 0.5");
    const SceneObject* skin = GameManager::UI().GetUIForm("ChangeImagePanel")->FindBelow("2");
    // Noted while the album is in place, so the later taps hit this spot wherever the button is by
    // then.
    const Vec2 place = Finger::MiddleOf(*skin->FindBelow("Buy_Btn"));
    Play("tap BgClose_DelayBtn; wait 1.2");
    // The first tap calls the album back and the second falls 0.9 seconds later, when the buy
    // button may already lie under the finger. Neither may cost coins.
    Finger::Tap(place);
    Wait(0.9f);
    Finger::Tap(place);
    Wait(0.2f);
    EXPECT_EQ(Player().CoinNum(), coins);
    // A tap on the button itself, after the album has settled, buys as usual.
    Play("tap 2/Buy_Btn; wait 0.2");
    EXPECT_EQ(Player().CoinNum(), coins - 3000);
}

TEST_F(LooksTest, who_leaves_while_the_album_is_away_finds_it_again)
{
    Open(7);
    // At 0.1 seconds the album is still moving away, and at 1.5 it is gone. Leaving at either
    // moment must not carry over to the next opening.
    for (const char* moment : {"0.1", "1.5"}) {
        Play(std::string("tap BgClose_DelayBtn; wait ") + moment);
        Play("back; gone ChangeImagePanel; tap ChangeBG_Btn; until ChangeImagePanel; wait 2; tap Scenes");
    }
}

TEST_F(LooksTest, the_scene_above_the_album_fills_a_phone_that_is_folded_meanwhile)
{
    Open(7);
    Play("tap BgClose_DelayBtn; wait 1.5");
    Window::Get().Resize(270, 640);
    Wait(0.1f);
    const UIForm& panel = *GameManager::UI().GetUIForm("ChangeImagePanel");
    const Rect screen = Camera::Main().View();
    // The picture has to cover the new height, although it was laid out for the earlier window.
    EXPECT_GE(panel.FindBelow("BG_RawImage")->WorldBounds().height, screen.height);
    // The hidden album must follow the resize too, or its upper edge would come into view.
    EXPECT_LT(panel.FindBelow("AllToggles")->WorldBounds().Top(), screen.Bottom()) << "the album is away";
}

TEST_F(LooksTest, a_page_that_is_closed_at_its_lower_end_stays_in_sight)
{
    Open(7);
    const UIForm& panel = *GameManager::UI().GetUIForm("ChangeImagePanel");
    const SceneObject& page = *panel.FindBelow("StoryBgItem");
    auto& list = *panel.FindBelow("BG_Scroll")->Get<ScrollView>();
    list.ShowChild(page, 0);
    Play("tap StoryBgItem/More_Btn; wait 0.5");
    // The opened page is scrolled to its button at the lower end. Closing it from there takes away
    // the height above, which could carry the page out of the view.
    list.ShowChild(*page.FindBelow("More_Btn"), 0);
    Play("wait 0.2; tap StoryBgItem/More_Btn; wait 0.5");
    EXPECT_TRUE(list.WorldBounds().Overlaps(page.WorldBounds())) << "other scenes have come in its place";
}

TEST_F(LooksTest, a_new_scene_that_is_kept_waits_in_the_album)
{
    Player().SetNowLevel(7);
    game.Start();
    Play("until MapTopPanelManager");
    GameManager::UI().ShowUIForm<GetBGPanel>(nullptr, nullptr, 1);
    Play("until GetBGPanel; wait 1; back; gone GetBGPanel");
    // Leaving with the back key keeps the scene without using it, so it is marked as new in the
    // album.
    EXPECT_TRUE(Player().IsShowBGRedPointById(1));
}

TEST_F(LooksTest, a_prize_that_went_into_the_album_is_seen_there)
{
    constexpr int Last = 2014;
    Player().BuyBGID(Last);
    // Bought and marked as new before the album opens, as a prize won elsewhere would be.
    Player().RecordShowBGRedPoint(Last);
    Open(7);
    // The scene is there without a tap on More_Btn, so the page has opened by itself. The tap then
    // closes it, which makes the scene go.
    Play("until EventBgItem/2014; tap EventBgItem/More_Btn; gone EventBgItem/2014");
}

TEST_F(LooksTest, the_way_to_the_album_has_a_sign_only_while_something_there_is_new)
{
    Player().SetNowLevel(7);
    game.Start();
    Play("until MapTopPanelManager; wait 1; tap ChangeBG_Btn; until ChangeImagePanel; wait 1; back; wait 1");
    const SceneObject* album = GameManager::UI().GetUIForm("MapTopPanelManager")->FindBelow("ChangeBG_Btn");
    // Looks at the sign anew at each call, since the answer changes between the two prizes.
    const auto isSignSeen = [album] { return album->FindBelow("WarningSign")->IsActive(); };
    // A prize put on at once leaves nothing new in the album, so no sign appears. The second one
    // is left with the back key and has to bring it up.
    Play("prize 2011 1; wait 2; back; until GetBGOrTileItemPanel; wait 3; tap Use_Btn; gone GetBGOrTileItemPanel");
    EXPECT_FALSE(isSignSeen());
    Play("prize 2012 1; wait 2; back; until GetBGOrTileItemPanel; wait 3; back; gone GetBGOrTileItemPanel");
    EXPECT_TRUE(isSignSeen());
}

TEST_F(LooksTest, a_new_scene_that_is_fetched_ahead_is_left_to_the_player)
{
    Player().SetNowLevel(31);
    Play("offline");
    game.Start();
    Play("until MapTopPanelManager; wait 1");
    GameManager::UI().ShowUIForm<GetBGPanel>(nullptr, nullptr, 6);
    Play("until GetBGPanel; wait 1");
    // The panel did not ask for this download, so its failure offline must not bring up a message.
    GameManager::Download().AddDownload("BG_6");
    Play("wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("DownloadFailPanel"));
    Play("online");
    GameManager::Download().AddDownload("BG_6");
    EXPECT_TRUE(WaitUntil([] { return GameManager::Resource().IsHaveAsset("BG_6"); }));
    Play("wait 3");
    // The scene is there now, but it was fetched ahead. The panel has to stay until the player
    // decides.
    EXPECT_TRUE(GameManager::UI().IsShown("GetBGPanel"));
    Play("tap Use_Btn; gone GetBGPanel");
}

TEST_F(LooksTest, a_second_try_comes_before_what_is_fetched_ahead)
{
    BrokenServer server{engine.assets.Folder()};
    server.fault = BrokenServer::Fault::Stalls;
    Player().SetNowLevel(31);
    Play("offline"); // until nothing is fetched ahead any more
    game.Start();
    Play("until MapTopPanelManager; wait 6; online");
    ContentDelivery::Get().SetServer(server.Address());
    GameManager::UI().ShowUIForm<GetBGPanel>(nullptr, nullptr, 6);
    Play("until GetBGPanel; wait 1; tap Use_Btn; wait 0.5; offline; until DownloadFailPanel; online");
    // Both are queued before the retry, so without precedence for the player's wish scene 6 would
    // come last.
    for (const char* ahead : {"BG_7", "BG_8"})
        GameManager::Download().AddDownload(ahead, "BgFuture", 20);
    Play("tap Retry_Btn; wait 0.5");
    server.fault = BrokenServer::Fault::None;
    EXPECT_TRUE(WaitUntil([] { return GameManager::Resource().IsHaveAsset("BG_6"); }));
    // Only scene 8 is checked, since scene 7 may have been on its way before the retry.
    EXPECT_FALSE(GameManager::Resource().IsHaveAsset("BG_8"));
}

TEST_F(LooksTest, fruit_on_the_board_keep_a_face_when_the_skin_changes_meanwhile)
{
    constexpr int Tools = 2, OnlyFruit = 17;
    // Skin 2 is asked for a tile that it does not have itself. A sprite has to come back all the
    // same, or a tile already on the board would have no picture.
    EXPECT_TRUE(PlinketUtil::GetTileSprite(Tools, OnlyFruit));
}
