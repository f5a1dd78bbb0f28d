/*
 * Shows how little a small popup needs, by building two and playing them through. SpringGiftPanel
 * fills its widgets from an Opening and closes by button or by clock; NoticePanel is a layout
 * alone, run by the base class. The fixture adds both layouts before any form is shown, and
 * OpenGift hands over the data and waits for the form. The form object outlives its closing, so
 * OnInit runs again on the same widgets and has to replace what the last opening left.
 */
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemSlot.h"
#include "tests/GameUnderTest.h"

// A gift that waits for a while. It goes when it is taken, and when its time is up.
class SpringGiftPanel : public PopupMenuForm {
public:
    struct Gift {
        TotalItemType item;
        int count;
    };
    // What the caller hands over for one opening. The end is a point in time, not a duration, and
    // take runs just when the button is pressed, not when the time is up.
    struct Opening {
        std::vector<Gift> gifts;
        DateTime end;
        Action take;
    };

    void OnInit(const Value& userData) override
    {
        const auto opening = userData.As<Opening>();
        FillList(*Gifts, opening.gifts, [](ItemSlot& slot, const Gift& gift) { slot.OnInit(gift.item, gift.count); });
        Clock->StartCountdown(opening.end);
        Clock->AddCountdownOver([this](CountdownTimer&) { OnClose(); });
        // The handler holds its own copy of take, because opening is gone when OnInit returns. The
        // reward is given before the form closes.
        Take_Btn->OnInit([this, take = opening.take] {
            take();
            OnClose();
        });
    }

private:
    // These names are the ones the layout gives its objects and the ones listed in FIELDS; a
    // renamed field has to change in all three places.
    Ref<SceneObject> Gifts;
    Ref<ClockBar> Clock;
    Ref<DelayButton> Take_Btn;

    FIELDS(SpringGiftPanel, PopupMenuForm, Gifts, Clock, Take_Btn)
};
FORM(SpringGiftPanel)

namespace {

class SmallPopups : public GameUnderTest {
protected:
    SmallPopups()
    {
        // The single ItemSlot in the row is the pattern that FillList repeats for the gifts.
        AddLayout("SpringGiftPanel", R"(<SpringGiftPanel extends="StackPopup" title="Common.OK">
            <RowGroup name="Gifts" size="780 150" spacing="24"><ItemSlot/></RowGroup>
            <ClockBar name="Clock"/>
            <Button name="Take_Btn" text="Common.OK"/>
        </SpringGiftPanel>)");
        AddLayout("NoticePanel", R"(<PopupMenuForm extends="StackPopup" title="Common.Offline">
            <Paragraph text="Download.Check your connection"/>
            <Button name="OK_Btn" closes="true" text="Common.OK"/>
        </PopupMenuForm>)");
        Wait(0.1f);
    }

    void OpenGift(std::vector<SpringGiftPanel::Gift> gifts)
    {
        GameManager::UI().ShowUIForm<SpringGiftPanel>(
            {.gifts = std::move(gifts), .end = DateTime::Now() + TimeSpan::Seconds(5), .take = [this] { ++taken; }});
        // The wait uses up 1.5 of the 5 seconds. That leaves 3.5, which the clock shows as
        // "00:00:03".
        Wait(1.5f);
        ASSERT_TRUE(IsOpen("SpringGiftPanel")) << log.Said();
    }
    static bool IsOpen(const std::string& form) { return GameManager::UI().IsShown(form); }

    int taken = 0;
};

} // namespace

TEST_F(SmallPopups, one_that_only_tells_needs_no_class)
{
    GameManager::UI().ShowUIForm("NoticePanel");
    Wait(0.5f);
    EXPECT_TRUE(IsOpen("NoticePanel"));
    Play("tap OK_Btn; gone NoticePanel");
}

TEST_F(SmallPopups, widgets_run_by_themselves_and_begin_anew_each_time)
{
    OpenGift({{TotalItemType::Coin, 500}, {TotalItemType::Prop_Back, 1}, {TotalItemType::Prop_Absorb, 2}});
    UIForm& form = *GameManager::UI().GetUIForm("SpringGiftPanel");
    EXPECT_EQ(form.GetAllBelow<ItemSlot>().size(), 3u);
    EXPECT_EQ(form.GetBelow<CountdownTimer>()->timeText->GetText(), "00:00:03");
    Play("tap Take_Btn; gone SpringGiftPanel");

    OpenGift({{TotalItemType::Coin, 20}});
    // The same form object is looked at again: of the three slots from the first opening one is
    // left.
    EXPECT_EQ(form.GetAllBelow<ItemSlot>().size(), 1u);
    EXPECT_TRUE(IsOpen("SpringGiftPanel"));
    // With the 1.5 seconds of OpenGift this passes the end. The form closes by itself, and taken
    // keeps the 1 from the first gift.
    Wait(5);
    EXPECT_FALSE(IsOpen("SpringGiftPanel"));
    EXPECT_EQ(taken, 1);
}
