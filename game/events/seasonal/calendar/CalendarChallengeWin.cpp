/*
 * Runs the win screen of a calendar day through its steps: the claim button starts Collect, the
 * reward display's callback starts Stamp, and ShowStamped brings up the final state, in which a
 * tap leaves. OnInit resets the scene and the flags, so the form can be shown again. OnShow can
 * jump straight to the final state if a claimed run was broken off, which is why Stamp checks
 * canClose first. The last won day is only read here; its mark in the model stays.
 */
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "engine/ui/Pointer.h"
#include "game/ads/AdsComponent.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/language/DateInWords.h"
#include "game/rewards/RewardManager.h"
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
    Vec2 placeOfStamp;
    bool isClaimed = false;
    bool canClose = false;
    bool isLeaving = false;

    FIELDS(CalendarChallengeWin, CenterForm, progressImg, progressText, dateText1, dateText2, dayText, monthText,
           dateImageTransform, progressTransform, claimBtn, coinObj, dateObj, tapObj, effectObj1, effectObj2)
};
FORM(CalendarChallengeWin)

void CalendarChallengeWin::OnInit(const Value& userData)
{
    const DateTime day = CalendarChallengeModel::Instance().Data.LastWinDate;
    monthText->SetText(MonthAndDay(day));
    for (const Ref<Text>& text : {dateText1, dateText2, dayText})
        text->SetNumber(day.Day());
    progressImg->SetFill(0);
    progressText->SetText("0/1");
    for (const Ref<SceneObject>& each : {effectObj1, coinObj, dateImageTransform, progressTransform}) {
        each->SetActive(true);
        each->SetScale(1);
    }
    for (const Ref<SceneObject>& each : {effectObj2, dateObj, tapObj})
        each->SetActive(false);
    claimBtn->SetActive(true);
    claimBtn->SetScale(1);
    claimBtn->OnInit([this] { OnClaimButtonClick(); });
    // A zero vector means the place was not noted yet. It is taken before Stamp first moves the
    // image, and put back on each later OnInit.
    if (placeOfStamp == Vec2())
        placeOfStamp = dateImageTransform->Position();
    dateImageTransform->SetPosition(placeOfStamp);
    isClaimed = canClose = isLeaving = false;
}

// Also when another screen that lay over it has gone, which ended whatever went on here.
void CalendarChallengeWin::OnShow()
{
    if (isClaimed && !canClose)
        ShowStamped();
}

void CalendarChallengeWin::OnClaimButtonClick()
{
    // Set before the steps run, so that OnShow can tell a claim that was broken off from one not
    // yet made.
    isClaimed = true;
    claimBtn->SetInteractable(false);
    claimBtn->ScaleTo(0, 0.2f).OnComplete([this] { claimBtn->SetActive(false); });
    Start(Collect());
}

// The coins are the player's since the win; here they fly.
Routine CalendarChallengeWin::Collect()
{
    co_await progressImg->FillTo(1, 0.2f);
    progressText->SetText("1/1");
    effectObj1->SetActive(false);
    coinObj->ScaleTo(0, 0.3f);
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::None, {{TotalItemData::Coin, CalendarChallengeModel::Prize}},
        {.autoGetReward = true, .isGiven = true, .onGetRewardComplete = WhileAlive(this, [this] { Start(Stamp()); })});
}

Routine CalendarChallengeWin::Stamp()
{
    // OnShow may have jumped to the end before the reward's callback gets here; going on would
    // play the flight again on hidden objects.
    if (canClose)
        co_return; // it is to be seen already
    coinObj->SetActive(false);
    progressTransform->ScaleTo(0, 0.1f);
    // The growing is not awaited but lasts the same 0.4 seconds as the flight, so both end
    // together before the swap.
    dateImageTransform->ScaleTo(2, 0.4f);
    co_await dateImageTransform->WorldMoveTo(*dateObj, 0.4f);
    // dateObj is inactive until this call, so Land has to come after it.
    ShowStamped();
    dateObj->Land();
}

void CalendarChallengeWin::ShowStamped()
{
    for (const Ref<SceneObject>& each : {effectObj1, coinObj, dateImageTransform, progressTransform})
        each->SetActive(false);
    for (const Ref<SceneObject>& each : {effectObj2, dateObj, tapObj})
        each->SetActive(true);
    canClose = true;
}

void CalendarChallengeWin::OnUpdate(float, float)
{
    if (canClose && Pointer::Get().WentDown())
        OnClose();
}

void CalendarChallengeWin::OnClose()
{
    // exchange gives the old value: the first call gets false and goes on, further taps get true
    // and stop, so the ad and the way home start once per OnInit.
    if (std::exchange(isLeaving, true))
        return;
    GameManager::Ads().ShowInterstitialAd([] { ProcedureUtil::ProcedureGameToMap(); });
}
