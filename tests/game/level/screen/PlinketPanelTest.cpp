/*
 * Plays levels on the panel itself, from the first tap to win or loss, and checks taps, covering
 * screens and the size of the board. A bot chooses tiles from the panel's Run, and the taps go in
 * through panel.Tap or, where touch matters, through the finger. The Run takes a tap into account
 * at once, while views and flags such as isOver follow with time, hence the waits. Fixed seeds for
 * the dice and the bot make a game repeatable.
 */
#include "engine/platform/Window.h"
#include "engine/render/Camera.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/framework/Dice.h"
#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/model/rules/search/Player.h"
#include "game/level/praise/ClearBurst.h"
#include "game/level/screen/RackMotion.h"
#include "game/level/tiles/TileDelayButton.h"
#include "game/level/tiles/TileItemView.h"
#include "game/resources/ResourceManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

class PlinketPanelTest : public GameUnderTest {
protected:
    PlinketPanel& Open(int level = 2)
    {
        GameManager::PlayerData().SetNowLevel(level);
        // Set before the panel is shown, because the deal is drawn while it opens.
        Dice() = Random(7); // deals that the bot wins
        GameManager::UI().ShowUIForm("PlinketPanel");
        EXPECT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
        return *PlinketPanel::Current();
    }
};

// From the first tap to the win panel, as fast as somebody can tap.
TEST_F(PlinketPanelTest, IsWonByTapping)
{
    PlinketPanel& panel = Open();
    Random random(7);
    Player bot(panel.Run(), {.knowsAll = true}, random);
    // Once the level is won or lost the condition gives a null pointer, so the bot is not asked
    // about a finished board.
    while (TileItem* tile = panel.Run().CheckIsWin() || panel.Run().CheckIsLose() ? nullptr : bot.ChooseTap()) {
        panel.Tap(*tile);
        Wait(0.1f);
    }
    EXPECT_TRUE(WaitUntil([&] { return panel.isWin; }));
    EXPECT_EQ(GameManager::PlayerData().NowLevel(), 3);
}

// Those that still make room for others are waited for.
TEST_F(PlinketPanelTest, TheLastThreeCelebrateTogether)
{
    PlinketPanel& panel = Open();
    Random random(7);
    Player bot(panel.Run(), {.knowsAll = true}, random);
    const auto tap = [&](TileItem* tile, float pause) {
        panel.Tap(*tile);
        Wait(pause);
    };
    while (panel.Run().SurplusNum() > 6)
        tap(bot.ChooseTap(), 0.6f);
    std::map<int, TileList> left; // by their kinds
    for (TileItem& tile : panel.Run().Board())
        left[tile.Data.TileID].push_back(&tile);
    // Holds back one tile of each kind and takes the others slowly. With two kinds of three left,
    // that is four slow taps, and then two quick ones that each complete a three while the other
    // is still moving.
    for (const auto& [kind, tiles] : left)
        for (size_t i = 1; i < tiles.size(); ++i)
            tap(tiles[i], 0.6f);
    for (const auto& [kind, tiles] : left)
        tap(tiles.front(), 0.1f);
    ASSERT_TRUE(WaitUntil([&panel] { return panel.isOver; }));
    // The end may be declared only after the tiles in the rack have come to rest.
    EXPECT_FALSE(panel.GetPart<RackMotion>().IsMoving());
}

// The ribbon for an empty rack comes a moment later.
TEST_F(PlinketPanelTest, MayBeCoveredJustWhenTheRackIsCleared)
{
    PlinketPanel& panel = Open();
    Random random(7);
    Player bot(panel.Run(), {.knowsAll = true}, random);
    // Late resources leave time to cover the panel before the ribbon arrives. The value is static,
    // so it is set back below, or it would slow down whatever loads next.
    ResourceManager::Lateness = 0.5f;
    const ClearBurst& burst = panel.GetPart<ClearBurst>();
    while (!burst.IsShown()) {
        // Ends the test if the level is decided before the rack was ever empty, as there would be
        // no tile left to choose.
        ASSERT_FALSE(panel.Run().CheckIsWin() || panel.Run().CheckIsLose());
        panel.Tap(*bot.ChooseTap());
        Wait(0.6f);
    }
    ResourceManager::Lateness = 0;
    GameManager::UI().ShowUIForm("ObjectivePanel");
    Wait(1);
    EXPECT_FALSE(panel.IsActiveInTree());
}

// Else mystery tiles keep their lids, and threes stay, until the player pauses.
TEST_F(PlinketPanelTest, LetsATileArriveInTimeHoweverFastOthersFollow)
{
    PlinketPanel& panel = Open(12);
    Random random(7);
    Player bot(panel.Run(), {.knowsAll = true}, random);
    TileItem& first = *bot.ChooseTap();
    panel.Tap(first);
    for (int i = 0; i < 3; ++i) {
        Wait(0.15f);
        panel.Tap(*bot.ChooseTap());
    }
    // By now 3 * 0.15 + 0.05 = 0.5 seconds have passed since the first tap. That tile must have
    // its place in the rack although three others set out after it.
    Wait(0.05f);
    EXPECT_GE(first.ChooseIndex, 0);
}

TEST_F(PlinketPanelTest, IsLostWhenTheRackIsFull)
{
    PlinketPanel& panel = Open(12);
    std::set<int> kinds;
    // Takes one tile of each kind to fill the rack with different ones. The insertion stands last,
    // so a kind is marked as used only when one of its tiles can really be taken. The loop runs
    // over Tiles() because a tap takes tiles off the board.
    for (TileItem& tile : panel.Run().Tiles())
        if (panel.Run().Board().Holds(tile) && panel.Run().CanTake(tile) && kinds.insert(tile.Data.TileID).second)
            panel.Tap(tile);
    while (!panel.Run().CheckIsLose()) {
        TileItem* next = nullptr;
        // Looks for a tile that completes no three: with two of its kind in the rack, 2 % 3 is 2
        // and it is passed over. The tap waits until after the loop, since it changes the board
        // that is being walked through.
        for (TileItem& tile : panel.Run().Board())
            if (panel.Run().CanTake(tile) && panel.Run().Rack().CountOf(tile.Data.TileID) % 3 != 2)
                next = &tile;
        ASSERT_TRUE(next);
        panel.Tap(*next);
    }
    Wait(1);
    EXPECT_EQ(panel.openShopBuyItemPanelCount, 1);
}

TEST_F(PlinketPanelTest, PlaysATapThatCameTooEarly)
{
    GameManager::PlayerData().SetNowLevel(2);
    GameManager::UI().ShowUIForm("PlinketPanel");
    // Gives null until the panel exists and one of its tiles has a view that listens and can be
    // reached by a finger.
    const auto findTile = []() -> TileItem* { // that lies there already
        if (const PlinketPanel* panel = PlinketPanel::Current())
            for (TileItem& tile : panel->Run().Board())
                if (tile.View && tile.View->Get<TileDelayButton>()->IsInteractable() && Finger::Reaches(*tile.View))
                    return &tile;
        return nullptr;
    };
    ASSERT_TRUE(WaitUntil(findTile));
    PlinketPanel& panel = *PlinketPanel::Current();
    // If the level could be played already, the tap below would not be early and the test would
    // show nothing.
    ASSERT_FALSE(panel.IsPlaying());
    const TileItem& tile = *findTile();
    Finger::Tap(*tile.View);
    EXPECT_FALSE(Finger::Reaches(*panel.Setting_Btn)) << "nothing else listens yet";
    ASSERT_TRUE(WaitUntil([&panel] { return panel.IsPlaying(); }));
    // The early tap was kept and carried out once play began.
    EXPECT_TRUE(panel.Run().Rack().Contains(tile));
}

TEST_F(PlinketPanelTest, AnswersATapInTheNextFrame)
{
    PlinketPanel& panel = Open();
    Wait(1);
    Random random(7);
    TileItemView& tile = *Player(panel.Run(), {}, random).ChooseTap()->View;
    const Vec3 place = tile.WorldPosition();
    // Taken before the press, because the tile shrinks under the finger and moves away after the
    // release.
    const Vec2 finger = Camera::Main().WorldToScreen(tile.WorldBounds().Center());
    engine.pointer.Press(finger);
    Wait(2 * FrameLength);
    EXPECT_LT(tile.Find("Body")->Scale().x, 1) << "it gives way";
    engine.pointer.Release(finger);
    Wait(2 * FrameLength);
    EXPECT_NE(tile.WorldPosition().y, place.y) << "it is on its way";
}

// Some close everything like that, and would take a tile or open the shop again.
TEST_F(PlinketPanelTest, IsNotMeantByTheSecondOfTwoTapsThatCloseAScreen)
{
    LegacyRegistrar::SparesPopups = true; // no event explains itself
    const PlinketPanel& panel = Open(60);
    Vec2 place;
    // Each pair names a button that opens a screen and the one that closes it. Two taps, 0.2
    // seconds apart, hit the same spot, so the second meets whatever lies behind the closed
    // screen.
    for (const auto& [opens, closes] : {std::pair("addButton", "ShopMenuManager/closeButton"),
                                        std::pair("Setting_Btn", "GameSettingPanel/Continue_Btn")}) {
        Play(std::string("tap PlinketPanel/") + opens + "; until " + closes + "; wait 1");
        // Remembered as a point, since the button is gone after the first tap.
        place = Finger::MiddleOf(*Finger::FindButton(closes));
        for (int taps = 0; taps < 2; ++taps) {
            Finger::Tap(place);
            Wait(0.2f);
        }
        Wait(1);
        EXPECT_FALSE(GameManager::UI().IsHasFormInGroup("PopupUI")) << closes;
    }
    EXPECT_EQ(panel.Run().ClickTileCount(), 0);
    // The same spot, tapped once more after a second, does take a tile. So the zero above was not
    // due to an empty place.
    Finger::Tap(place);
    Wait(0.2f);
    EXPECT_EQ(panel.Run().ClickTileCount(), 1) << "one lies there";
}

TEST_F(PlinketPanelTest, KeepsATileItsSizeWhenAScreenComesUnderTheFinger)
{
    PlinketPanel& panel = Open();
    Wait(1);
    Random random(7);
    const TileItemView& tile = *Player(panel.Run(), {}, random).ChooseTap()->View;
    engine.pointer.Press(Finger::MiddleOf(tile));
    Wait(2 * FrameLength);
    // The panel disappears between press and release, so the release cannot reach the tile. Its
    // body must still be back at full size when the panel returns.
    panel.SetActive(false);
    engine.pointer.Release(Finger::MiddleOf(tile));
    Wait(0.2f);
    panel.SetActive(true);
    Wait(0.2f);
    EXPECT_FLOAT_EQ(tile.Find("Body")->Scale().x, 1);
}

// A high board has more room on a folded phone, and would now reach under rack and boosters.
TEST_F(PlinketPanelTest, FitsItsBoardToAPhoneThatIsUnfolded)
{
    // The folded window is about 2.37 times as high as wide, the unfolded one about 1.78. The
    // board starts out enlarged and has to drop to the normal scale while the panel stays open.
    Window::Get().Resize(270, 640);
    const PlinketPanel& panel = Open(73);
    EXPECT_GT(panel.PlinketParent->Scale().x, 1);
    Window::Get().Resize(270, 480);
    Wait(0.1f);
    EXPECT_EQ(panel.PlinketParent->Scale().x, PlinketUtil::ChangeScale);
}

// In a low window the banner takes a fifth, and the phone's own bars as much.
TEST_F(PlinketPanelTest, LeavesNoTileBelowRackOrBoosters)
{
    const PlinketPanel& panel = Open(73);
    for (const float bars : {0.0f, 50.0f}) {
        engine.device.facts.safeArea = {.top = bars, .bottom = bars};
        // Raises the boosters so that less height is left for the board, first without and then
        // with bars of the device.
        panel.SkillRoot->SetPosition({0, 400});
        Wait(0.1f);
        const float rack = panel.BlackBottomBG->WorldBounds().Bottom();
        const float boosters = panel.SkillItemParent->Child(0).WorldBounds().Top();
        for (const TileItemView* tile : panel.PlinketParent->GetAllBelow<TileItemView>()) {
            // With y growing upwards, a tile has to end below the rack's lower edge and begin
            // above the top of the boosters.
            EXPECT_LE(tile->WorldBounds().Top(), rack);
            EXPECT_GE(tile->WorldBounds().Bottom(), boosters);
        }
    }
}

// A win keeps the banner away until the next level is being dealt.
TEST_F(PlinketPanelTest, HasItsSizeBeforeItCanBePlayed)
{
    GameManager::PlayerData().SetNowLevel(73);
    GameManager::UI().ShowUIForm("PlinketPanel");
    // Waits just until the panel exists. Dealing is still going on, and that is when the space
    // gets smaller.
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current(); }));
    const PlinketPanel& panel = *PlinketPanel::Current();
    panel.SkillRoot->SetPosition({0, 400});
    Wait(0.1f);
    const float size = panel.PlinketParent->Scale().x;
    EXPECT_LT(size, PlinketUtil::ChangeScale);
    ASSERT_TRUE(WaitUntil([&panel] { return panel.IsPlaying(); }));
    // Compared exactly: the board may not change its size between the deal and the first possible
    // tap.
    EXPECT_EQ(panel.PlinketParent->Scale().x, size);
}
