/*
 * Checks the guides that darken the screen, lift a button out of its place and end when that
 * button is used or lost. Each test starts with a button of its own in the centre group of the
 * running game. Lift moves the button to another parent, which the end of the guide has to undo,
 * while EndWith ties the life of the guide to the button. Showing, ending and moving happen over
 * frames, hence the many waits.
 */
#include "engine/motion/Arrival.h"
#include "engine/scene/Layout.h"
#include "game/guides/CommonGuideMenu.h"
#include "game/guides/CommonGuideMenuUtil.h"
#include "game/guides/FingerGuideMenu.h"
#include "game/guides/GamePlayGuide.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class GuideMenuTest : public GameUnderTest {
protected:
    GuideMenuTest()
    {
        Wait(0.1f);
        row = &Instantiate("Button", GameManager::UI().GetUIGroup(UIFormType::CenterUI)).ThisObject();
        button = row->Get<DelayButton>();
        button->SetPosition({120, 400});
        button->OnInit([this] { ++clicks; });
    }

    template <class Guide> Guide& Open()
    {
        // The form may have to load first, so the text is set in the callback and the form is
        // fetched only once it exists.
        GameManager::UI().ShowUIForm<Guide>([](UIForm& form) { static_cast<Guide&>(form).SetText("Common.OK"); });
        EXPECT_TRUE(WaitUntil([] { return GameManager::UI().GetUIForm<Guide>() != nullptr; }));
        Wait(0.1f);
        return *GameManager::UI().GetUIForm<Guide>();
    }

    Ref<SceneObject> row;
    Ref<DelayButton> button;
    int clicks = 0;
};

} // namespace

TEST_F(GuideMenuTest, the_tap_on_a_taught_button_counts_ends_the_guide_and_leaves_nothing_lifted)
{
    SceneObject* home = button->Parent();
    const Vec2 place = button->Position();
    CommonGuideMenuUtil::ShowSkillGuide(GuideType::Skill_Back, *button);
    ASSERT_TRUE(WaitUntil([&] { return button->Parent() != home; }));
    Wait(1);
    EXPECT_FALSE(GameManager::UI()
                     .GetUIForm("CommonGuideMenuByFinger")
                     ->FindBelow("box")
                     ->WorldBounds()
                     .Contains(button->WorldPosition().XY()));

    button->Click();
    Wait(0.5f);
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(button->Parent(), home);
    EXPECT_EQ(button->Position(), place);
    EXPECT_FALSE(GameManager::UI().IsShown("CommonGuideMenuByFinger"));
    EXPECT_EQ(home->Find(button->Name() + "'s place"), nullptr);

    button->Click(); // as before
    Wait(0.5f);
    EXPECT_EQ(clicks, 2);
}

// As the boosters do, it fills a seat at the lower edge.
TEST_F(GuideMenuTest, stays_beside_a_taught_button_when_the_screen_changes_its_shape)
{
    SceneObject& seat = button->Parent()->AddChild("seat");
    seat.SetAnchors({0.5f, 0}, {0.5f, 0});
    seat.SetSize({200, 200});
    seat.SetPosition({-300, 150});
    button->SetParent(&seat, false);
    // It has no size of its own but fills the seat, so once lifted it must still be 200 x 200
    // though its parent is another.
    button->SetAnchors({0, 0}, {1, 1});
    button->SetOffsets({}, {});
    CommonGuideMenuUtil::ShowSkillGuide(GuideType::Skill_Back, *button);
    ASSERT_TRUE(WaitUntil([&] { return button->Parent() != &seat; }));
    Wait(1);
    const SceneObject& words = *GameManager::UI().GetUIForm("CommonGuideMenuByFinger")->FindBelow("box");
    // The distance is compared and not the places, since both may move when the window becomes
    // taller.
    const auto distance = [&] { return words.WorldPosition().y - button->WorldPosition().y; };
    const float before = distance();
    engine.window.Resize(270, 600);
    Wait(0.5f);
    EXPECT_EQ(button->Size(), Vec2(200, 200));
    EXPECT_NEAR(button->WorldPosition().y, seat.WorldPosition().y, 1e-4f);
    EXPECT_NEAR(distance(), before, 1e-4f);
}

TEST_F(GuideMenuTest, ends_when_the_button_is_gone_that_would_end_it)
{
    Open<CommonGuideMenu>().EndWith(*button);
    Wait(0.5f);
    EXPECT_TRUE(GameManager::UI().IsShown("CommonGuideMenu"));
    button->SetActive(false);
    Wait(0.5f);
    EXPECT_FALSE(GameManager::UI().IsShown("CommonGuideMenu"));
}

TEST_F(GuideMenuTest, ends_when_something_has_covered_the_screen_of_the_button_and_locked_it)
{
    Open<CommonGuideMenu>().EndWith(*button);
    button->SetInteractable(false);
    // The guide gives a locked button some time: it is still up after 0.5 seconds and gone after
    // 1.5.
    Wait(0.5f);
    EXPECT_TRUE(GameManager::UI().IsShown("CommonGuideMenu")) << "it may have been tapped just now";
    Wait(1);
    EXPECT_FALSE(GameManager::UI().IsShown("CommonGuideMenu"));
}

// As when an event ends: its button would act for a screen that may be destroyed by then.
TEST_F(GuideMenuTest, ends_when_the_screen_has_gone_whose_button_it_has_lifted)
{
    SceneObject& screen = button->Parent()->AddChild("screen");
    button->SetParent(&screen);
    auto& guide = Open<CommonGuideMenu>();
    guide.Lift(*button);
    guide.EndWith(*button);
    Wait(0.5f);
    EXPECT_TRUE(GameManager::UI().IsShown("CommonGuideMenu"));
    // The lifted button is no longer below the screen and stays active itself, so the guide has to
    // watch where it came from.
    screen.SetActive(false);
    Wait(0.1f);
    EXPECT_FALSE(GameManager::UI().IsShown("CommonGuideMenu"));
    EXPECT_EQ(button->Parent(), &screen);
}

// A slow phone may still load it by then. It would say what the last one has said.
TEST_F(GuideMenuTest, does_not_come_when_the_screen_has_gone_that_wanted_it)
{
    Open<CommonGuideMenu>().OnClose();
    GameManager::UI().ShowUIForm<CommonGuideMenu>(WhileAlive(&*button, [](UIForm&) {}));
    // The request is still under way when the button goes, and WhileAlive has tied the callback to
    // that button.
    row->Destroy();
    Wait(0.5f);
    EXPECT_FALSE(GameManager::UI().IsShown("CommonGuideMenu"));
}

TEST_F(GuideMenuTest, can_be_looked_at_alone)
{
    game.Show("CommonGuideMenu");
    Wait(0.5f);
    EXPECT_TRUE(GameManager::UI().IsShown("CommonGuideMenu"));
}

TEST_F(GuideMenuTest, a_button_that_still_appears_while_it_is_lifted_is_whole_when_it_is_put_back)
{
    button->SetScale(0.1f);
    // The growth lasts longer than the tenth of a second that Open waits at its end, so Lift can
    // meet a half-grown button; putting it back must not bring that size back.
    button->ScaleTo(1, 0.5f);
    Open<CommonGuideMenu>().Lift(*button);
    Wait(1);
    GameManager::UI().HideUIForm<CommonGuideMenu>();
    Wait(0.5f);
    EXPECT_NEAR(button->Scale().x, 1, 0.01f);
}

TEST_F(GuideMenuTest, a_button_of_a_popup_that_still_pops_in_is_lifted_as_large_as_it_will_be)
{
    // Opened first because Open waits, and the popup might have finished its arrival by then.
    auto& guide = Open<CommonGuideMenu>();
    SceneObject& popup = button->Parent()->AddChild("popup");
    button->SetParent(&popup);
    popup.GetOrAdd<Arrival>();
    Wait(0.1f);
    guide.Lift(*button);
    // Looked at without a wait: Lift itself has to allow for the scale of the popup.
    EXPECT_NEAR(button->Scale().x, 1, 0.01f);
}

TEST_F(GuideMenuTest, what_is_lifted_makes_room_for_a_banner_with_the_others)
{
    SceneObject& bar = button->Parent()->AddChild("bar");
    button->SetParent(&bar);
    Open<CommonGuideMenu>().Lift(*button);
    const float before = button->WorldPosition().y;
    // The bar is no longer the parent, yet the lifted button has to follow it.
    bar.SetPosition({0, 100});
    Wait(0.1f);
    EXPECT_GT(button->WorldPosition().y, before);
}

TEST_F(GuideMenuTest, a_tap_on_the_dark_counts_after_three_seconds_and_once)
{
    int ends = 0;
    auto& guide = Open<FingerGuideMenu>();
    guide.SetAction([&] { ++ends; });
    auto tap = [&] {
        guide.FindBelow("bgButton")->Get<DelayButton>()->Click();
        Wait(0.3f);
    };
    // This tap comes too early and is lost; the two after the wait come in time, but the guide
    // acts on one only.
    tap();
    EXPECT_EQ(ends, 0);
    Wait(3);
    tap();
    tap();
    EXPECT_EQ(ends, 1);
}

TEST_F(GuideMenuTest, taps_reach_what_lies_in_the_hole_and_nothing_beside_it)
{
    auto& guide = Open<CommonGuideMenu>();
    guide.guideImage->OnInit(button->WorldPosition(), 100, 60);
    const Vec2 middle = button->WorldPosition().XY();
    // False means that the picture does not catch the tap, which goes through to the button;
    // raycastAll closes the hole.
    EXPECT_FALSE(guide.guideImage->Contains(middle));
    EXPECT_TRUE(guide.guideImage->Contains(middle + Vec2{0.2f, 0}));
    guide.guideImage->raycastAll = true;
    EXPECT_TRUE(guide.guideImage->Contains(middle));
}
