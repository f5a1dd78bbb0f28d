/*
 * Draws a booster's button from a few flags: unlocked, opening, usable, free, and whether it is
 * held, bought or had for an ad. The setters change flags and then call RefreshMarks, which
 * derives the visible marks from all of them together, so the order of the setters matters little
 * to the picture. Init must come first, as it sets the booster that GetTotalItemType reads. Hints
 * and the finger run as separate tweens beside this, and stop when the button is disabled.
 */
#include "game/level/boosters/SkillItem.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/tiles/TileItemView.h"
#include "game/ui/widgets/PromptBox.h"

COMPONENT(SkillItem)

void SkillItem::Init(const Booster& shown, int buyNeedCoinNum, Action press)
{
    booster = &shown;
    SkillIcon_Image->SetSprite(ToText(shown.Item.Type()));
    BuyNeedCoinNum_Text->SetNumber(buyNeedCoinNum);
    TextPromptBoxText->SetTerm(shown.Hint);
    LockLevel_Text->SetParameterValue("0", std::to_string(shown.UnlockLevel), false);
    LockLevel_Text->SetTerm("Map.Level");
    DelayButton->OnInit(std::move(press));
}

void SkillItem::SetNum(int curNum, bool isUnlocked)
{
    isUnLock = isUnlocked;
    // Only Hold or Buy can come from a count; an ad offer needs SetPropAdState afterwards, since
    // this overwrites it.
    curAdState = curNum > 0 ? PropAdState::Hold : PropAdState::Buy;
    ItemNum_Text->SetNumber(curNum);
    LockCanvasGroup->SetAlpha(1);
    isFree = false;
    PlayFingerAnim(false);
    RefreshMarks();
}

void SkillItem::SetState(bool canUse)
{
    isCanUse = canUse;
    RefreshMarks();
}

void SkillItem::SetPropAdState(PropAdState state, int curNum)
{
    if (curAdState == PropAdState::Ad && state == PropAdState::Buy)
        DelayButton->WaitUntilSeen(); // a tap that is meant for the ad costs no coins
    curAdState = state;
    ItemNum_Text->SetNumber(curNum);
    RefreshMarks();
}

// A locked one may be tapped: then it says when it opens.
void SkillItem::RefreshMarks()
{
    // Off means unlocked but of no help now. A locked button is not off, so it stays tappable and
    // unmasked.
    const bool isOff = isUnLock && !isCanUse;
    const bool isOffered = !isFree && !isOff;
    const bool isForSale = isOffered && curAdState == PropAdState::Buy;
    const bool isForAd = isOffered && curAdState == PropAdState::Ad;
    LockObj->SetActive(!isUnLock || isOpening);
    ItemObj->SetActive(isUnLock);
    DelayButton->SetInteractable(!isOff);
    Black_Mask->SetActive(isOff);
    RedPoint_Mask->SetActive(isOff);
    CurItemNumObj->SetActive(!isFree && curAdState == PropAdState::Hold);
    AddSkillItemObj->SetActive(isForSale || isForAd);
    for (const Ref<SceneObject>& behindPrice : HideObjs)
        behindPrice->SetActive(isForSale);
    BuyNeedCoinNum_Text->SetActive(isForSale);
    FreeBannerObj->SetActive(isForAd);
    AdBadgeObj->SetActive(isForAd);
    Free_Obj->SetActive(isFree);
}

void SkillItem::ShowLockAnim()
{
    LockAnim->PlayThenLoop("shake_lock", "idle_lock");
}

void SkillItem::ShowSkillUnlockAnim(int curNum, Action finishAction)
{
    constexpr float Fade = 0.2f;
    SoundExtension::PlayAudio(SoundType::SFX_Help_Chapter_Unlock);
    isOpening = true; // whatever refreshes the button meanwhile
    RefreshMarks();
    auto open = [this, curNum, finishAction = std::move(finishAction)] {
        isOpening = false;
        isUnLock = true;
        curAdState = curNum > 0 ? PropAdState::Hold : PropAdState::Buy;
        ItemNum_Text->SetNumber(curNum);
        RefreshMarks();
        // RefreshMarks has just hidden the lock, as isOpening is false and isUnLock true by now;
        // without this the fade would not be seen.
        LockObj->SetActive(true); // until it has faded
        // Asks isUnLock again at the end, because SetNum may have locked the button during the 0.2
        // seconds.
        LockCanvasGroup->FadeTo(0, Fade).OnComplete([this] { LockObj->SetActive(!isUnLock); });
        ImageCanvasGroup->Get<Group>()->SetAlpha(0);
        ImageCanvasGroup->FadeTo(1, Fade);
        if (finishAction)
            finishAction();
    };
    LockAnim->SetClip("active_lock", false, {.onComplete = std::move(open)});
}

void SkillItem::SetUnlockEvent()
{
    isFree = true;
    RefreshMarks();
}

void SkillItem::ShowHint()
{
    constexpr int ExplainedLoops = 3;
    constexpr float Margin = 20;
    SkillImageOutline->SetActive(true);
    TextPromptBox->SetActive(true);
    Bubble->SetLocalPosition(
        {PromptBox::CalculateTriangleOffsetZorv(*this, Bubble->Size().x, Margin), Bubble->LocalPosition().y});
    Wobble(ExplainedLoops);
}

void SkillItem::Wobble(int loops)
{
    SkillIcon_Image->KillTweens();
    SkillIcon_Image->SetRotation(0);
    // With 3 loops the end comes, and StopTextPromptBox hides the bubble and calls back with -1,
    // which then loops until the icon's tweens are killed.
    SkillIcon_Image->PunchRotation({0, 0, 20}, 1, 6).Delay(1).Loops(loops).OnComplete([this] { StopTextPromptBox(); });
}

// It has been read. The icon goes on.
void SkillItem::StopTextPromptBox()
{
    TextPromptBox->SetActive(false);
    Wobble(-1);
}

void SkillItem::StopShowHint()
{
    SkillImageOutline->SetActive(false);
    TextPromptBox->SetActive(false);
    SkillIcon_Image->KillTweens();
    SkillIcon_Image->SetRotation(0);
}

void SkillItem::PlayUndoNearDeathHintAnim(bool isPlay)
{
    constexpr float AfterTheTile = 0.28f; // which shakes first
    // Clears any hint in progress first, so the wobble and the shake do not work on the icon
    // together.
    StopShowHint();
    if (!isPlay)
        return;
    SkillImageOutline->SetActive(true);
    Sequence shaking;
    shaking.Wait(AfterTheTile);
    TileItemView::AppendUndoHintShake(shaking, *SkillIcon_Image);
    shaking.LinkTo(this);
}

void SkillItem::PlayFingerAnim(bool isPlay)
{
    // A finger already running is left alone, so repeated calls do not send it back to the start.
    if (isPlay && (!IsCanUse() || fingerAnim.IsAlive()))
        return;
    fingerAnim.Kill();
    Finger->SetActive(isPlay);
    if (!isPlay)
        return;
    Finger->Get<Image>()->SetColor({1, 1, 1, 0});
    // One round takes 0.5 + 3 + 0.5 + 2 = 6 seconds, the last 2 with the finger faded out.
    fingerAnim = Sequence()
                     .Append(Finger->FadeTo(1, 0.5f))
                     .Wait(3)
                     .Append(Finger->FadeTo(0, 0.5f))
                     .Wait(2)
                     .Loops(-1)
                     .LinkTo(this);
}

void SkillItem::WhenDisabled()
{
    StopShowHint();
    PlayFingerAnim(false);
}
