/*
 * Declares the form that plays a day's win from claim to leaving. Collect and Stamp are routines
 * that wait for their animations, so three flags keep how far it has come: isClaimed after the tap
 * on the button, canClose once the stamped page is up, isLeaving after the first close.
 */
#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/DelayButton.h"

// The puzzle of a day is solved: its coins fly off, and the day blooms on its page. Then any tap leads home.
class CalendarChallengeWin : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;

private:
    void OnClaimButtonClick();
    Routine Collect();
    Routine Stamp();
    void ShowStamped();

    Ref<Image> progressImg;
    Ref<Text> progressText;
    Ref<Text> dateText1;
    Ref<Text> dateText2;
    Ref<Text> dayText;
    Ref<Text> monthText;
    Ref<SceneObject> dateImageTransform;
    Ref<SceneObject> progressTransform;
    Ref<DelayButton> claimBtn;
    Ref<SceneObject> coinObj;
    Ref<SceneObject> dateObj;
    Ref<SceneObject> tapObj;
    Ref<SceneObject> effectObj1;
    Ref<SceneObject> effectObj2;
    // Where the date image starts; kept because Stamp moves the image itself.
    Vec2 placeOfStamp;
    bool isClaimed = false;
    bool canClose = false;
    bool isLeaving = false;

    FIELDS(CalendarChallengeWin, CenterForm, progressImg, progressText, dateText1, dateText2, dayText, monthText,
           dateImageTransform, progressTransform, claimBtn, coinObj, dateObj, tapObj, effectObj1, effectObj2)
};
