/*
 * Runs the map's decoration background inside a whole game and checks what is in its tree, and
 * when. Tests mostly open the map through ShowMap, change progress in the DecorationModel instance
 * that the game shares, then poll with WaitUntil or let a fixed time pass. The model holds two
 * area numbers, and tests that move to another place set both. Layouts a test adds are put in
 * place before the area or thing that uses them is loaded.
 */
#include "engine/scene/Layout.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/area/MapDecorationBGPanel.h"
#include "game/meta/decoration/area/things/DecorationObjectPrefab_24_10.h"
#include "game/resources/DownloadComponent.h"
#include "game/resources/ResourceManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class DecorationAreaTest : public GameUnderTest {
protected:
    // Dereferences the form without a check, so the map has to be open before a test calls this.
    MapDecorationBGPanel& Map() { return *GameManager::UI().GetUIForm<MapDecorationBGPanel>(); }
    bool Shows(const std::string& area)
    {
        // The form is looked up again at each poll because it may not exist yet, and the name is
        // compared only once the form reports its setup complete.
        return WaitUntil([&] {
            auto* map = GameManager::UI().GetUIForm<MapDecorationBGPanel>();
            return map && map->CheckInitComplete() && *MapDecorationBGPanel::DisplayedAreaResourceName == area;
        });
    }
    void ShowMap()
    {
        GameManager::UI().ShowUIForm<MapDecorationBGPanel>();
        ASSERT_TRUE(Shows("DecorationArea_1"));
    }
    bool Has(const std::string& look) // in one piece, or in several that come one after another
    {
        // For example, Area1_1_3 is looked for first, then Area1_1_3_1, the first of several
        // pieces.
        return Map().ThisObject().FindBelow(look) || Map().ThisObject().FindBelow(look + "_1");
    }
    std::string Words()
    {
        auto* bubble = Map().GetBelow<DecorationBGDialogBubble>();
        // Without a bubble this gives an empty string, so the tests can treat silence and no
        // bubble alike.
        return bubble ? bubble->GetBelow<Text>()->GetText() : "";
    }
    // An area on its way out still counts, which is how a leftover from a change of place shows
    // up.
    int AreaCount() { return static_cast<int>(Map().GetAllBelow<IDecorationArea>(true).size()); }

    DecorationModel& model = DecorationModel::Instance();
};

TEST_F(DecorationAreaTest, a_thing_becomes_new_and_whoever_waits_is_told_once)
{
    ShowMap();
    const size_t things = Map().GetAllUnlockBtnPosition().size();
    // The same index addresses a button position here and a thing in the model, so both counts
    // have to agree.
    EXPECT_EQ(static_cast<int>(things), model.GetTargetAreaMaxDecorationCount(1));
    for (int i = 0; i < static_cast<int>(things); ++i) {
        int told = 0;
        // Even indices pass true and odd ones false, so both ways of decorating are run through in
        // one pass.
        Map().FirstTimeDecorate(i, i % 2 == 0, [&] { ++told; });
        EXPECT_TRUE(WaitUntil([&] { return told > 0; })) << i;
        // The long wait also gives a second call of the callback time to arrive, which the count
        // below would reveal.
        Wait(11); // the old look has gone by then
        EXPECT_EQ(told, 1);
        // The middle number is 0 for the old look and 1 for the new one. The last counts from 1,
        // so index 0 is looked up as Area1_1_1.
        EXPECT_TRUE(Has(Format("Area1_1_{0}", i + 1))) << i;
        EXPECT_FALSE(Has(Format("Area1_0_{0}", i + 1))) << i;
    }
}

TEST_F(DecorationAreaTest, the_latest_wish_wins)
{
    ShowMap();
    model.SetDecorationAreaID(5);
    model.SetDecorationOperatingAreaID(5);
    // The pauses are short so that each wish reaches the map while the one before may still be
    // loading.
    Wait(0.02f);
    model.SetDecorationOperatingAreaID(1);
    Wait(0.02f);
    model.SetDecorationOperatingAreaID(5);
    Wait(0.02f);
    ASSERT_TRUE(Shows("DecorationArea_5"));
    Wait(3);
    // Exactly one area may remain: neither area 1 nor one loaded for an overtaken wish is left
    // beside area 5.
    EXPECT_EQ(AreaCount(), 1);
}

// Progress from the cloud is that of another place, which may still have to be fetched.
TEST_F(DecorationAreaTest, nothing_is_restored_in_the_place_before)
{
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide(); // nobody leads the player home
    game.Start();
    Play("until MapTopPanelManager; wait 2; tap Help_Btn; until DecorationOperationPanel; wait 1");
    // The fields are written directly, as data from elsewhere would be, and the map is told only
    // by the event that follows.
    model.Data.DecorationAreaID = model.Data.DecorationOperatingAreaID = 2;
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::RefreshUIBySyncData));
    Wait(0.03f);
    EXPECT_FALSE(GameManager::UI().GetUIForm("MapTopPanelManager")->ThisObject().FindBelow("Help_Btn")->IsActive());
    // No tap and no back key here: the panel has to close by itself when its place is no longer
    // the current one.
    Play("gone DecorationOperationPanel");
    log.Said();
}

TEST_F(DecorationAreaTest, the_home_before_is_seen_until_that_from_the_cloud_is_there)
{
    ShowMap();
    // Loads now take a second longer, so the checks half a second later fall in the middle of the
    // reload.
    ResourceManager::Lateness = 1;
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::RefreshUIBySyncData));
    Wait(0.5f);
    EXPECT_EQ(AreaCount(), 1);
    // False while the reload is pending, even though an area is on view.
    EXPECT_FALSE(MapDecorationBGPanel::IsOperatingAreaShown());
    EXPECT_TRUE(Shows("DecorationArea_1"));
}

TEST_F(DecorationAreaTest, the_home_is_shown_as_soon_as_it_has_been_fetched)
{
    Play("offline");
    model.Data.DecorationAreaID = model.Data.DecorationOperatingAreaID = 2;
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    EXPECT_TRUE(Shows("DecorationArea_1")) << "it stands in";
    Play("open ObjectivePanel; wait 1; online"); // whatever lies over the map meanwhile
    // The download is requested by hand while another panel covers the map. The area has to change
    // underneath it, without waiting for the map to be uncovered.
    GameManager::Download().AddDownload("DecorationArea_2");
    EXPECT_TRUE(Shows("DecorationArea_2"));
    Play("back; wait 1; tap Help_Btn; until DecorationOperationPanel");
}

// The next place is open, and has not been visited yet.
TEST_F(DecorationAreaTest, the_home_comes_to_a_new_phone_though_a_newer_place_is_open)
{
    Play("offline");
    GameManager::PlayerData().SetNowLevel(40);
    // Progress stands at area 3 while the player still works in area 2, and the latter counts as
    // home.
    model.Data.DecorationAreaID = 3;
    model.Data.DecorationOperatingAreaID = 2;
    game.Start();
    Play("until MapTopPanelManager; wait 6; online");
    // No area is named here, so area 2 arrives only if this queue includes the home and not just
    // the newest place.
    GameManager::Download().EnqueueMapBackgroundDownloads();
    EXPECT_TRUE(Shows("DecorationArea_2"));
}

TEST_F(DecorationAreaTest, what_cannot_be_loaded_keeps_nobody_waiting)
{
    // The old look of the third thing, index 2, cannot be built, yet the map has to finish
    // opening.
    AddLayout("Area1_0_3", "<Nonsense/>");
    AddLayout("DecorationArea_5", R"(<DecorationArea areaId="5"/>)"); // without things
    ShowMap();
    model.SetDecorationAreaID(5);
    model.SetDecorationOperatingAreaID(5);
    EXPECT_TRUE(Shows("DecorationArea_5"));
    log.Said();
}

TEST_F(DecorationAreaTest, without_any_area_the_map_opens_all_the_same)
{
    // The layout loads, but has no DecorationArea in it, so the map finds no area to show.
    AddLayout("DecorationArea_1", "<Object/>");
    bool isShown = false;
    GameManager::UI().ShowUIForm<MapDecorationBGPanel>([&](UIForm&) { isShown = true; });
    EXPECT_TRUE(WaitUntil([&] { return isShown; }));
    bool isDone = false;
    Map().FirstTimeDecorate(0, false, [&] { isDone = true; });
    // Checked without waiting: with no area there is nothing to animate, so the callback has to
    // run before FirstTimeDecorate returns.
    EXPECT_TRUE(isDone);
    EXPECT_NE(log.Said().find("skip blocking map"), std::string::npos);
}

TEST_F(DecorationAreaTest, a_new_thing_is_seen_before_words_may_lie_over_it)
{
    ShowMap();
    model.SetDecorationType(1, 2, 1);
    // Index 2 is the thing whose type was just set. The callback is left out, which is allowed.
    Map().FirstTimeDecorate(2, false);
    Wait(2.5f); // the last flowers come up after a second
    EXPECT_EQ(Words(), "");
    Wait(1);
    EXPECT_NE(Words(), "");
}

TEST_F(DecorationAreaTest, people_speak_when_tapped_and_after_a_minute_of_silence)
{
    ShowMap();
    EXPECT_EQ(Words(), "");
    // The limits lie on both sides of a minute: still silent after 58 seconds, speaking by 62.
    Wait(58);
    EXPECT_EQ(Words(), "");
    Wait(4);
    std::string before = Words();
    EXPECT_NE(before, "");
    for (int i = 0; i < 8; ++i) { // never the same twice in a row
        Play("tap posy/clickArea; wait 0.3");
        // Each line is compared only with the one before it, so an earlier one may come back
        // later.
        EXPECT_NE(Words(), before);
        before = Words();
    }
}

TEST_F(DecorationAreaTest, figures_do_something_new_after_each_thing)
{
    // One thing and two animation slots: slot 4 applies before the thing is restored and slot 5
    // after it, as the clip names below show.
    AddLayout("DecorationArea_5", R"(
        <DecorationArea areaId="5">
            <Object name="decorationObjects">
                <DecorationObject><Object name="unlockBtnPos"/><Object name="animParents"><Object/></Object></DecorationObject>
            </Object>
            <Object name="animSlots"><AnimSlot index="4" positions="1"/><AnimSlot index="5" positions="1"/></Object>
        </DecorationArea>)");
    // Old and new look hold the same rig, so a puppet is found on both sides of the change.
    for (const char* look : {"Area5_0_1", "Area5_1_1"})
        AddLayout(look,
                  R"(<DecorationObjectPrefab><Object><Puppet rig="AreaCrew"/></Object></DecorationObjectPrefab>)");
    ShowMap();
    model.SetDecorationAreaID(5);
    model.SetDecorationOperatingAreaID(5);
    ASSERT_TRUE(Shows("DecorationArea_5"));
    // Otherwise the search for a Puppet could still find one that belongs to area 1.
    Wait(3); // the place before has gone
    EXPECT_EQ(Map().GetBelow<Puppet>()->CurrentClip(), "idle4");
    model.SetDecorationType(5, 0, 1);
    Map().FirstTimeDecorate(0, false);
    Wait(0.3f);
    // The clip that plays once comes first, and by 1.8 seconds it has given way to the idle clip
    // of the same slot.
    EXPECT_EQ(Map().GetBelow<Puppet>()->CurrentClip(), "active5");
    Wait(1.5f);
    EXPECT_EQ(Map().GetBelow<Puppet>()->CurrentClip(), "idle5");
}

TEST_F(DecorationAreaTest, an_extinguisher_keeps_its_pace)
{
    // The points lie at 0, 100, 300 and 600, so the legs are 100, 200 and 300 long and take 0.3,
    // 0.6 and 0.9 seconds at one speed. With the fixed second at the end that makes 2.8.
    AddLayout("Fire", R"(
        <DecorationObjectPrefab_24_10><Object name="Look"/><Object name="fireExtinguisher"/>
            <Object name="roadPoints"><Object/><Object at="100 0"/><Object at="300 0"/><Object at="600 0"/></Object>
        </DecorationObjectPrefab_24_10>)");
    auto& fire = *Instantiate("Fire").Get<DecorationObjectPrefab_24_10>();
    EXPECT_NEAR(fire.AnimateNewDecorationObjectPrefab(0), 0.3f + 0.6f + 0.9f + 1, 0.01f);
}

} // namespace
