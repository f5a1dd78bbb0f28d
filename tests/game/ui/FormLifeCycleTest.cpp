#include "game/framework/GameManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"
#include "tests/game/ui/TracedForm.h"

COMPONENT(TracedForm)

class OtherForm : public UIForm {
    FIELDS(OtherForm, UIForm)
};
COMPONENT(OtherForm)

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
         "Reset Resume Release Init ShowInit Resume Show",
         true},
        {"hidden while it loads", {[] { Show(), Hide(); }}, "Reset Hide Release", false},
        {"hidden before it is seen", {within("ShowInit", Hide), Show}, "Init ShowInit Reset Hide Release", false},
        {"hidden within its own show",
         {within("Show", Hide), Show},
         "Init ShowInit Resume Show Cover Pause Reset Hide Release",
         false},
        {"an exception in a hook",
         {within("ShowInit", [] { throw std::runtime_error("oh"); }), Show, Hide},
         "Init ShowInit Resume Show | Cover Pause Reset Hide Release",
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

TEST_F(FormLifeCycle, a_form_without_a_layout_fails_and_nothing_waits_for_it)
{
    bool hasFailed = false;
    UI().ShowUIForm("NoSuchForm", nullptr, [&] { hasFailed = true; });
    Wait(0.2f);
    EXPECT_TRUE(hasFailed);
    EXPECT_FALSE(UI().IsAsyncLoading());
}

} // namespace
