/*
 * Drives the popups and widgets that several screens share: the dark background, toasts, the badge
 * with a number, the rules panel and the booster description. Widgets are made directly through
 * Make, while forms are shown through GameManager::UI() and waited for, since they are not up at
 * once. Most of the checks are about time: each wait is chosen to land before, within or after a
 * fade, and what an earlier show or hide left running must not disturb the later one.
 */
#include "engine/scene/Layout.h"
#include "game/events/merge/screen/MergeWeakHintMenu.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"
#include "game/ui/screens/CommonRulesPanel.h"
#include "game/ui/widgets/BlackBgManager.h"
#include "game/ui/widgets/ExpandableRedDot.h"
#include "tests/GameUnderTest.h"

namespace {

class SharedPopupsTest : public GameUnderTest {
protected:
    SharedPopupsTest() { Wait(0.1f); }

    template <class T> T& Make(std::string_view layout) { return Instantiate<T>(layout, &GameManager::UI()); }
};

} // namespace

TEST_F(SharedPopupsTest, darkness_fades_in_and_out)
{
    BlackBgManager& night = Make<BlackBgManager>("BlackBg");
    auto alpha = [&] { return night.Get<Image>()->Alpha(); };
    night.SetActive(false);
    // The fade does not begin from nothing: alpha is 0.7 at once and reaches 0.9 after the 0.6
    // seconds.
    night.OnShow(0.6f, true, 0.9f);
    EXPECT_FLOAT_EQ(alpha(), 0.7f);
    EXPECT_TRUE(night.IsShowing());
    Wait(0.7f);
    EXPECT_FLOAT_EQ(alpha(), 0.9f);
    EXPECT_FALSE(night.IsShowing());

    night.OnHide(0.2f);
    Wait(0.1f);
    // The hide is halfway through its 0.2 seconds here. The new show has to cancel it, or its end
    // would switch the background off during the second that follows.
    night.OnShow(0.6f, true, 0.8f); // comes back before it was gone
    EXPECT_FLOAT_EQ(alpha(), 0.8f);
    Wait(1);
    EXPECT_TRUE(night.IsActive());

    night.OnHide(0.2f);
    // Stopping a hide counts as finishing it: the object ends up inactive instead of staying at a
    // half faded alpha.
    night.KillTweens(); // whoever stops it does not leave the screen dark
    Wait(0.5f);
    EXPECT_FALSE(night.IsActive());
}

TEST_F(SharedPopupsTest, where_one_follows_another_the_screen_stays_dark)
{
    // A plain image behind everything serves as a light meter: its pixel reads 255 when nothing
    // covers it and less under a dark background.
    SceneObject& day = GameManager::UI().GetUIGroup("BgUI")->AddChild("Day");
    day.SetSize({5000, 5000});
    day.Add<Image>();
    const auto light = [this] { return engine.Screenshot().pixels.at(1); }; // in a corner
    GameManager::UI().ShowUIForm("NetworkLostPanel");
    Wait(1);
    const int dark = light();
    ASSERT_LT(dark, 120);

    GameManager::UI().HideUIForm("NetworkLostPanel");
    GameManager::UI().ShowUIForm("DownloadFailPanel");
    // The next form is asked for right after the first is hidden. If the darkness faded before the
    // new one took over, one of these 30 frames would be brighter than the 15 allowed.
    for (int frame = 0; frame < 30; ++frame) {
        Wait(FrameLength);
        EXPECT_NEAR(light(), dark, 15) << frame;
    }
    GameManager::UI().HideUIForm("DownloadFailPanel");
    Wait(0.5f);
    EXPECT_EQ(light(), 255);
}

TEST_F(SharedPopupsTest, a_toast_pops_rises_and_goes)
{
    UIExtension::ShowWeakHint("Common.Offline");
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("WeakHintMenu"); }));
    SceneObject& root = *GameManager::UI().GetUIForm("WeakHintMenu")->FindBelow("root");
    // The height is read before the rise begins. The toast has its full size after 0.35 seconds,
    // is about 80 higher at 1.25 and has gone by 1.55.
    const float start = root.Position().y;
    Wait(0.35f);
    EXPECT_FLOAT_EQ(root.Scale().x, 1);
    Wait(0.9f);
    EXPECT_NEAR(root.Position().y, start + 80, 5);
    Wait(0.3f);
    EXPECT_FALSE(GameManager::UI().IsShown("WeakHintMenu"));
}

TEST_F(SharedPopupsTest, a_toast_that_has_faded_takes_no_new_one_along)
{
    // Long frames make the gap between the end of a fade and the closing of the form wide enough
    // to hit: 12 frames are 1.2 seconds, 10 are one second.
    constexpr float OnSlowPhones = 0.1f;
    const auto pass = [this](int frames) {
        while (frames-- > 0)
            engine.Frame(OnSlowPhones);
    };
    struct Toast {
        const char* form;
        int frames; // until it has faded
        void (*show)();
    };
    for (const auto& [form, frames, show] :
         {Toast{"WeakHintMenu", 12, [] { UIExtension::ShowWeakHint("Common.Offline"); }},
          Toast{"MergeWeakHintMenu", 10, [] { MergeWeakHintMenu::Show("Merge.Locked", {}); }}}) {
        show();
        ASSERT_TRUE(WaitUntil([form] { return GameManager::UI().IsShown(form); }));
        pass(frames);
        // The second toast comes when the first has faded but its form is still up. Half a second
        // later the first one's end is past, and it must not have closed the form under the new
        // toast.
        show();
        pass(5);
        EXPECT_TRUE(GameManager::UI().IsShown(form)) << form;
    }
}

TEST_F(SharedPopupsTest, a_badge_widens_for_long_numbers)
{
    ExpandableRedDot& dot = Make<ExpandableRedDot>("RedDot");
    const Image& image = *dot.GetBelow<Image>();
    Text& text = *dot.GetBelow<Text>();
    // Negative counts are shown as 0. Two digits still fit the round sprite, and from three on the
    // long one is used.
    for (auto [count, shown, sprite] :
         {std::tuple{-5, "0", "Kit[dot]"}, {99, "99", "Kit[dot]"}, {100, "100", "Kit[dot_long]"}}) {
        dot.SetCount(count);
        EXPECT_EQ(text.GetText(), shown);
        EXPECT_EQ(image.GetSprite()->key, sprite);
    }
    // The text is set past SetCount here. The badge has to notice by itself, which takes it a
    // frame or so, hence the short wait.
    text.SetText("7");
    Wait(0.05f);
    EXPECT_EQ(image.GetSprite()->key, "Kit[dot]");
    text.SetText("new");
    Wait(0.05f);
    EXPECT_EQ(image.GetSprite()->key, "Kit[dot_long]");
}

TEST_F(SharedPopupsTest, rules_close_by_a_tap_once_all_pages_are_there)
{
    // This source ignores the name it is asked for and answers with the same small panel of two
    // empty pages, so the test does not depend on the real layout.
    SetLayoutSource([](std::string_view) {
        return std::optional<std::string>(R"(<CommonRulesPanel UIType="PopupUI" stretch="0">
            <Object name="guides"><Object/><Object/></Object>
        </CommonRulesPanel>)");
    });
    int closed = 0;
    GameManager::Event().Subscribe(CommonEventArgs::EventId, [&](Object*, GameEventArgs& e) {
        // The comparison adds 1 for the wanted type and 0 for others, so the count also shows if
        // the event were sent twice.
        closed += static_cast<CommonEventArgs&>(e).Type == CommonEventType::PersonRankRuleHide;
    });
    GameManager::UI().ShowUIForm<CommonRulesPanel>();
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("CommonRulesPanel"); }));
    auto tap = [&] {
        engine.pointer.Press({100, 100});
        engine.pointer.Release({100, 100});
        Wait(0.1f);
    };
    Wait(0.3f);
    // This tap comes 0.3 seconds after the panel and must do nothing, as the pages are still
    // appearing. The next one, at about 0.9 seconds, closes it.
    tap();
    EXPECT_TRUE(GameManager::UI().IsShown("CommonRulesPanel"));
    Wait(0.5f);
    tap();
    EXPECT_FALSE(GameManager::UI().IsShown("CommonRulesPanel"));
    EXPECT_EQ(closed, 1);
}

TEST_F(SharedPopupsTest, boosters_are_explained_until_the_player_has_seen_enough)
{
    GameManager::UI().ShowUIForm("BoostDescriptionMenuManager");
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("BoostDescriptionMenuManager"); }));
    Wait(0.1f);
    // The explanation of what is still locked must be visible and have the number filled in.
    SceneObject* locks = GameManager::UI().GetUIForm("BoostDescriptionMenuManager")->FindBelow("lockText");
    EXPECT_TRUE(locks->IsActive());
    EXPECT_NE(locks->Get<Text>()->GetText().find("7"), std::string::npos);
    Play("tap Close_Btn; gone BoostDescriptionMenuManager");
}
