#include "engine/scene/Layout.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIEntryAnimator.h"
#include "tests/GameUnderTest.h"
#include "tests/game/ui/TracedForm.h"

COMPONENT(TracedForm)

class OtherForm : public UIForm {
public:
    using UIForm::Adopt;

    FIELDS(OtherForm, UIForm)
};
COMPONENT(OtherForm)

class PaidForm : public UIForm {
public:
    struct Opening {
        int coins = 0;
    };
    void OnInit(const Value& userData) override { coins = userData.As<Opening>().coins; }
    int coins = 0;

    FIELDS(PaidForm, UIForm)
};
COMPONENT(PaidForm)

namespace {

class FormLifeCycle : public GameUnderTest {
protected:
    FormLifeCycle()
    {
        AddLayout("TracedForm", R"(<TracedForm size="400 400" UIType="PopupUI"/>)");
        AddLayout("OtherForm", R"(<OtherForm size="400 400" UIType="PopupUI"/>)");
        TracedForm::trace.clear();
        TracedForm::Now.clear();
        TracedForm::isReady = true;
        Wait(0.1f);
        log.Said();
    }

    static GameUIComponent& UI() { return GameManager::UI(); }
    static void Show() { UI().ShowUIForm<TracedForm>(); }
    static void Hide() { UI().HideUIForm<TracedForm>(); }
    static bool IsShown() { return UI().IsShown("TracedForm"); }

    UIForm& Open(const std::string& name)
    {
        UI().ShowUIForm(name);
        Wait(0.2f);
        return *UI().GetUIForm(name);
    }

    // What the steps call, one after another, each with the time it needs.
    std::string Trace(const std::vector<std::function<void()>>& steps)
    {
        std::string all;
        for (const auto& step : steps) {
            step();
            Wait(0.2f);
            all += (all.empty() ? "" : " | ") + TracedForm::Trace();
        }
        return all;
    }
};

TEST_F(FormLifeCycle, begins_with_what_it_is_opened_with)
{
    AddLayout("PaidForm", R"(<PaidForm size="400 400" UIType="PopupUI"/>)");
    UI().ShowUIForm<PaidForm>({.coins = 12});
    Wait(0.2f);
    EXPECT_EQ(UI().GetUIForm<PaidForm>()->coins, 12);
    UI().RefreshUIByFirebaseLogin();
    Wait(0.2f);
    EXPECT_EQ(UI().GetUIForm<PaidForm>()->coins, 12);
}

TEST_F(FormLifeCycle, whoever_asks_for_a_form_hears_that_it_is_there_or_will_not_come)
{
    AddLayout("PaidForm", R"(<PaidForm size="400 400" UIType="PopupUI"/>)");
    auto fail = [] { throw std::runtime_error("oh"); };
    const struct {
        const char* name;
        std::string form;
        std::function<void()> meanwhile;
        std::string heard;
        std::string logged;
    } cases[] = {
        {"all is well", "TracedForm", [] {}, "shown ", ""},
        {"no layout", "NoSuchForm", [] {}, "failed ", "NoSuchForm"},
        {"no name", "", [] {}, "failed ", "UIName is Null!"},
        {"opened without its data", "PaidForm", [] {}, "failed ", "PaidForm"},
        {"cannot begin", "TracedForm", [=] { TracedForm::Now["Init"] = fail; }, "failed ", "TracedForm"},
        {"cannot be shown", "TracedForm", [=] { TracedForm::Now["ShowInit"] = fail; }, "failed ", "TracedForm"},
        {"never ready", "TracedForm", [=] { TracedForm::Now["Check"] = fail; }, "failed ", "TracedForm"},
        {"hidden on its way", "TracedForm", Hide, "failed ", ""},
        {"all are hidden", "TracedForm", [] { UI().HideAllUIForm(); }, "failed ", ""},
    };
    for (const auto& each : cases) {
        std::string heard;
        log.Said();
        UI().ShowUIForm(
            each.form, [&](UIForm&) { heard += "shown "; }, [&] { heard += "failed "; });
        each.meanwhile();
        Wait(TracedForm::Now.contains("Check") ? 6 : 0.2f);
        TracedForm::Now.clear();
        EXPECT_EQ(heard, each.heard) << each.name;
        EXPECT_EQ(UI().IsShown(each.form), heard == "shown ") << each.name;
        EXPECT_NE(log.Said().find(each.logged), std::string::npos) << each.name;
        UI().ReleaseAllUIForm();
        Wait(0.1f);
    }
}

TEST_F(FormLifeCycle, asked_for_twice_it_comes_once_for_the_latest)
{
    UI().CreateUIForm("TracedForm");
    Wait(0.1f);
    std::string heard;
    for (std::string asker : {"first", "second"})
        UI().ShowUIForm(
            "TracedForm", [&heard, asker](UIForm&) { heard += asker + " shown "; },
            [&heard, asker] { heard += asker + " failed "; });
    Wait(0.2f);
    EXPECT_EQ(heard, "first failed second shown ");
    EXPECT_EQ(TracedForm::Trace(), "Init Reset Release Init ShowInit Resume Show");
}

TEST_F(FormLifeCycle, calls_the_hooks_in_order)
{
    struct Case {
        const char* name;
        std::vector<std::function<void()>> steps;
        const char* hooks;
        bool isShown;
    };
    auto cover = [] { UI().ShowUIForm("OtherForm"); };
    auto uncover = [] { UI().HideUIForm("OtherForm"); };
    auto within = [](const char* hook, std::function<void()> call) { return [=] { TracedForm::Now[hook] = call; }; };
    const Case cases[] = {
        {"show and hide", {Show, Hide}, "Init ShowInit Resume Show | Cover Pause Reset Hide Release", false},
        {"covered and revealed", {Show, cover, uncover}, "Init ShowInit Resume Show | Cover | Reveal", true},
        {"shown twice",
         {Show, Show},
         "Init ShowInit Resume Show | Reset Resume Release Init ShowInit Resume Show",
         true},
        {"used again before its end",
         {Show, Hide, Show},
         "Init ShowInit Resume Show | Cover Pause Reset Hide Release | "
         "Resume Init ShowInit Resume Show",
         true},
        {"hidden while it loads", {[] { Show(), Hide(); }}, "", false},
        {"hidden before it is seen", {within("ShowInit", Hide), Show}, "Init ShowInit Reset Hide Release", false},
        {"hidden within its own show",
         {within("Show", Hide), Show},
         "Init ShowInit Resume Show Cover Pause Reset Hide Release",
         false},
        {"an exception in a hook",
         {within("ShowInit", [] { throw std::runtime_error("oh"); }), Show, Hide},
         "Init ShowInit Reset Hide Release | ",
         false},
    };
    for (const Case& each : cases) {
        EXPECT_EQ(Trace(each.steps), each.hooks) << each.name;
        EXPECT_EQ(IsShown(), each.isShown) << each.name;
        UI().ReleaseAllUIForm();
        Wait(0.1f);
        TracedForm::trace.clear();
    }
}

TEST_F(FormLifeCycle, waits_until_its_form_is_ready)
{
    TracedForm::isReady = false;
    Show();
    Wait(1);
    EXPECT_FALSE(IsShown());
    TracedForm::isReady = true;
    Wait(0.1f);
    EXPECT_TRUE(IsShown());
}

TEST_F(FormLifeCycle, hidden_forms_go_one_by_one)
{
    UI().CreateUIForm("OtherForm");
    Show();
    Wait(0.2f);
    Hide();
    UI().HideUIForm("OtherForm");
    Wait(1.9f);
    EXPECT_TRUE(UI().HasUIForm("TracedForm"));
    Wait(0.2f);
    EXPECT_FALSE(UI().HasUIForm("TracedForm"));
    EXPECT_TRUE(UI().HasUIForm("OtherForm"));
    Wait(2.1f);
    EXPECT_FALSE(UI().HasUIForm("OtherForm"));
}

TEST_F(FormLifeCycle, a_hidden_form_is_not_stuck_because_an_ad_had_the_screen)
{
    Show();
    Wait(0.2f);
    Hide();
    Wait(0.1f);
    log.Said();
    engine.clock.BeginFrame(30); // without the game
    Wait(0.1f);
    EXPECT_EQ(log.Said(), "");
}

TEST_F(FormLifeCycle, forms_inside_a_form_live_with_it)
{
    AddLayout("Album",
              R"(<OtherForm UIType="PopupUI"><Object name="Page" with="TracedForm"/><Object/><Object/></OtherForm>)");
    auto show = [] { UI().ShowUIForm("Album"); };
    auto cover = [] { UI().ShowUIForm("OtherForm"); };
    auto hide = [] { UI().HideUIForm("Album"); };
    EXPECT_EQ(Trace({show, cover, hide}), "Init ShowInit Resume Show | Cover | Pause Reset Hide Release");
    show();
    Wait(0.2f);
    EXPECT_EQ(UI().GetUIForm("Album")->FindBelow("Page")->SiblingIndex(), 0); // wherever the album lies
}

TEST_F(FormLifeCycle, forms_inside_a_form_do_not_begin_after_it_was_hidden)
{
    AddLayout("Album", R"(<OtherForm><Object with="OtherForm"/><Object with="TracedForm"/></OtherForm>)");
    UI().CreateUIForm("Album");
    Wait(0.1f);
    UI().ShowUIForm("Album");
    UI().HideUIForm("Album");
    Wait(0.2f);
    EXPECT_EQ(TracedForm::Trace(), "");
}

// As a new event brings its button to the map while the others are told something.
TEST_F(FormLifeCycle, more_forms_may_join_while_all_are_told)
{
    AddLayout("Album",
              R"(<OtherForm UIType="PopupUI"><Object with="TracedForm"/><Object with="TracedForm"/></OtherForm>)");
    auto& album = static_cast<OtherForm&>(Open("Album"));
    TracedForm::Trace();
    TracedForm::Now["Cover"] = [&album] {
        for (int i = 0; i < 100; ++i)
            album.Adopt(Instantiate<OtherForm>("OtherForm", &album));
    };
    UI().ShowUIForm("OtherForm");
    Wait(0.2f);
    EXPECT_EQ(TracedForm::Trace(), "Cover Cover");
}

TEST_F(FormLifeCycle, what_follows_may_be_added_handed_on_and_show_it_again)
{
    std::string followed;
    UIForm& form = Open("TracedForm");
    UIForm& next = Open("OtherForm");
    form.onHideCompleteAction = [&] { followed += "lost "; };
    form.onHideCompleteAction = [&] { followed += "first "; };
    form.onHideCompleteAction += [&] { followed += "second "; };
    next.onHideCompleteAction = std::exchange(form.onHideCompleteAction, {});
    form.SetHideAction(Show);
    Hide();
    Wait(0.2f);
    EXPECT_EQ(followed, "");
    EXPECT_TRUE(IsShown());
    UI().HideUIForm(&next);
    EXPECT_EQ(followed, "first second ");
}

// Whoever waits for the one then waits for the other. Where that does not come, all goes on at once.
TEST_F(FormLifeCycle, one_that_leads_to_another_stays_as_it_is_until_that_is_there)
{
    for (const std::string next : {"OtherForm", "NoSuchForm"}) {
        std::string followed;
        UIForm& form = Open("TracedForm");
        form.onHideCompleteAction = [&] { followed += "after "; };
        form.SetHideAction([&] { followed += "step "; });
        form.GoOnTo(next);
        TracedForm::Now["Update"] = [&] { followed += "changed "; };
        form.GoOnTo("TracedForm"); // a second tap
        for (int frame = 0; frame < 30 && IsShown(); ++frame) {
            EXPECT_EQ(followed, "");
            Wait(0.01f);
        }
        EXPECT_FALSE(IsShown());
        EXPECT_EQ(UI().IsShown(next), next == "OtherForm");
        UI().HideUIForm("OtherForm");
        EXPECT_EQ(followed, "after step ") << next;
        TracedForm::Now.clear();
        log.Said();
    }
}

TEST_F(FormLifeCycle, open_forms_go_on_in_another_language)
{
    Open("BoostDescriptionMenuManager");
    Open("TracedForm");
    TracedForm::Trace();
    GameManager::Localization().SetLanguage(Language::German);
    Wait(0.2f);
    EXPECT_EQ(TracedForm::Trace(), "Refocus");
    Hide();
    Play("tap Close_Btn; gone BoostDescriptionMenuManager");
}

TEST_F(FormLifeCycle, open_forms_keep_their_order_for_another_player)
{
    UIForm& lower = Open("TracedForm");
    UIForm& upper = Open("OtherForm");
    bool isGone = false;
    lower.onHideCompleteAction = [&] { isGone = true; };
    TracedForm::Trace();
    TracedForm::isReady = false; // it takes longer than the one above it
    UI().RefreshUIByFirebaseLogin();
    Wait(0.2f);
    TracedForm::isReady = true;
    Wait(0.2f);
    EXPECT_EQ(TracedForm::Trace(), "Reset Release Init ShowInit");
    EXPECT_EQ(upper.Group()->CurrentUIForm(), &upper);
    EXPECT_FALSE(isGone);
    UI().HideUIForm(&upper);
    EXPECT_EQ(TracedForm::Trace(), "Reveal");
}

TEST_F(FormLifeCycle, a_static_layer_shows_all_its_forms_the_newest_on_top)
{
    AddLayout("Lower", R"(<TracedForm UIType="GeneralUI"/>)");
    AddLayout("Upper", R"(<OtherForm UIType="GeneralUI"/>)");
    for (const char* name : {"Upper", "Lower"}) // made in the other order than they are shown
        UI().CreateUIForm(name);
    Wait(0.1f);
    UIForm& lower = Open("Lower");
    UIForm& upper = Open("Upper");
    EXPECT_EQ(TracedForm::Trace(), "Init ShowInit Resume Show");
    EXPECT_LT(lower.SiblingIndex(), upper.SiblingIndex());

    lower.Group()->SetCover(true);
    lower.Group()->SetCover(false);
    EXPECT_EQ(TracedForm::Trace(), "Cover Reveal");
}

TEST_F(FormLifeCycle, a_popup_waits_hidden_below_the_next_one_but_not_below_the_loading_sign)
{
    UIForm& popup = Open("BoostDescriptionMenuManager");
    Open("LoadingMenu");
    EXPECT_TRUE(popup.IsActive());
    UI().HideUIForm("LoadingMenu");
    Open("DownloadFailPanel");
    EXPECT_FALSE(popup.IsActive());
    UI().HideUIForm("DownloadFailPanel");
    EXPECT_TRUE(popup.IsActive());
    Wait(0.1f); // it pops in again, and goes in the middle of that
    UI().HideUIForm(&popup);
    Wait(0.5f);
    EXPECT_FALSE(popup.IsAvailable());
    EXPECT_FLOAT_EQ(popup.FindBelow("cachedTransform")->Scale().x, 1);
}

TEST_F(FormLifeCycle, an_entry_ends_by_a_tap_and_by_the_next_form_of_its_layer)
{
    AddLayout("Elsewhere", R"(<OtherForm UIType="GeneralUI"/>)");
    AddLayout("Lesson", R"(<OtherForm UIType="GuideUI"/>)");
    struct Case {
        const char* name;
        std::function<void()> step;
        bool isOver;
    };
    const Case cases[] = {
        {"nothing", [] {}, false},
        {"a tap",
         [this] {
             engine.pointer.Press({5, 5});
         },
         true},
        {"the next popup", [] { UI().ShowUIForm("OtherForm"); }, true},
        {"a form of another layer", [] { UI().ShowUIForm("Elsewhere"); }, false},
        {"a step of a tutorial", [] { UI().ShowUIForm("Lesson"); }, true},
        {"its end", Hide, true},
    };
    for (const Case& each : cases) {
        UI().CreateUIForm("TracedForm");
        Wait(0.1f);
        UIForm& form = *UI().GetUIForm("TracedForm");
        SceneObject& part = form.AddChild("Part");
        part.SetPosition({30, 40});
        UIEntryAnimator& entry = form.EnsureEntryAnimator();
        entry.Add(&part, UIEntryType::RiseFromBottom, 0, 5).Add(&part, UIEntryType::Pop, 0.1f, 5);
        Open("TracedForm");
        EXPECT_TRUE(entry.IsPlaying()) << each.name;
        each.step();
        Wait(0.2f);
        EXPECT_EQ(entry.IsPlaying(), !each.isOver) << each.name;
        EXPECT_EQ(part.Position() == Vec2(30, 40) && part.Scale().x == 1, each.isOver) << each.name;
        engine.pointer.Release({5, 5});
        UI().ReleaseAllUIForm();
        Wait(0.1f);
    }
}

TEST_F(FormLifeCycle, what_comes_after_the_release_is_dropped)
{
    int arrived = 0;
    auto load = [&](UIForm& form) {
        form.LoadAssetAsync<Sprite>("HeadPortrait_1", [&](Sprite) { ++arrived; });
        form.LoadHeadPortraitAsync(2, [&](Sprite) { ++arrived; });
        form.InstantiateAsync("RedDot", &form, [&](SceneObject&) { ++arrived; });
    };
    UIForm& form = Open("TracedForm");
    load(form);
    ASSERT_TRUE(WaitUntil([&] { return arrived == 3; }));
    EXPECT_EQ(form.GetRecordAssetHandlesNames(), "HeadPortrait_1||HeadPortrait_2||RedDot||");

    load(form);
    Hide();
    Open("TracedForm"); // the same one, for somebody else
    Wait(0.5f);
    EXPECT_EQ(arrived, 3);
    EXPECT_EQ(form.GetRecordAssetHandlesNames(), "");
    EXPECT_TRUE(form.Children().empty());
}

TEST_F(FormLifeCycle, an_avatar_that_this_version_does_not_know_shows_the_default_one)
{
    UIForm& form = Open("TracedForm");
    EXPECT_EQ(form.LoadHeadPortrait(3)->key, "HeadPortrait_3");
    EXPECT_EQ(form.LoadHeadPortrait(4711)->key, "HeadPortrait_9");
}

TEST_F(FormLifeCycle, a_hidden_form_hears_nothing_however_often_it_subscribed)
{
    constexpr int Ringing = -1; // no event of the game: those count from 1
    struct Rang : GameEventArgs {
        int Id() const override { return Ringing; }
        void Clear() override {}
    };
    auto ring = [] { GameManager::Event().FireNow(nullptr, ReferencePool::Acquire<Rang>()); };
    int first = 0;
    int second = 0;
    UIForm& form = Open("TracedForm");
    form.SubscribeEvent(Ringing, [&](Object*, GameEventArgs&) { ++first; });
    form.SubscribeEvent(Ringing, [&](Object*, GameEventArgs&) { ++second; });
    ring();
    Hide();
    ring();
    EXPECT_EQ(first, 1);
    EXPECT_EQ(second, 1);
}

} // namespace
