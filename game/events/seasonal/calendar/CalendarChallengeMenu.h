#pragma once

#include "game/events/seasonal/calendar/CalendarChallengeDayPanel.h"
#include "game/events/seasonal/calendar/CalendarSliderManager.h"
#include "game/framework/language/LocalizedText.h"
#include "game/guides/LiftedControl.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ItemPromptBox.h"
#include "game/ui/widgets/TextPromptBox.h"

// The calendar: this month or the last one, its chests, and the way into the puzzle of the chosen day. A day that was
// just won blooms here, and may open a chest.
class CalendarChallengeMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnHide() override { EndGuide(); }
    void BeginDay(); // while it is open

private:
    enum class ButtonState { Free, NeedAds, NeedCoins, Locked };

    void ShowMonth(DateTime newMonth);
    void ChooseDay(DateTime day);
    void SetPlayButtonState();
    ButtonState StateOf(DateTime day) const;
    std::string LabelOfDay() const;
    void SetAtRest(bool isAtRest); // false: taps wait for what happens

    void OnPlayButtonClick();
    void PayAndPlay();
    void ShowRewardItemPromptBox(int chest, Vec3 place);

    Routine Bloom(); // of the day that was won
    void BloomAgain();
    void OpenChest(int chest);
    void ShowNext(); // day that can be played
    bool IsSwitchGuideDue() const;
    void ShowGuide();
    void EndGuide();

    Ref<CalendarSliderManager> calendarSliderManager;
    Ref<CalendarChallengeDayPanel> calendarChallengeDayPanel;
    Ref<DelayButton> closeBtn;
    Ref<DelayButton> playBtn;
    Ref<DelayButton> prevBtn;
    Ref<DelayButton> nextBtn;
    Ref<SceneObject> leftGrayBtn;
    Ref<SceneObject> rightGrayBtn;
    Ref<LocalizedText> monthText;
    Ref<LocalizedText> playBtnText;
    Ref<SceneObject> puzzle;
    Ref<::ItemPromptBox> itemPromptBox;
    Ref<SceneObject> calendarSwitchMonthGuide;
    Ref<::TextPromptBox> textPromptBox;
    DateTime month;                          // shown
    std::optional<DateTime> selected;        // it may lie in the other month; none: all is solved
    ButtonState price = ButtonState::Locked; // as the button says
    std::optional<LiftedControl> lifted;     // over the guide
    bool hasBloomed = false;

    FIELDS(CalendarChallengeMenu, CenterForm, calendarSliderManager, calendarChallengeDayPanel, closeBtn, playBtn,
           prevBtn, nextBtn, leftGrayBtn, rightGrayBtn, monthText, playBtnText, puzzle, itemPromptBox,
           calendarSwitchMonthGuide, textPromptBox)
};
