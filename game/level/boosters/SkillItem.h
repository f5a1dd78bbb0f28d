#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/boosters/Booster.h"
#include "game/level/model/boosters/PropPrices.h"
#include "game/ui/widgets/DelayButton.h"

// The button of a booster. It says how many the player has, or what one costs, and whether it can help now; it draws
// the eye when it could; and a locked one shows off its lock.
class SkillItem : public Component {
public:
    void Init(const Booster& shown, int buyNeedCoinNum, Action press);
    void SetNum(int curNum, bool isUnlocked);
    void SetSkillBGImage(const std::string& sprite) { SkillBGImage->SetSprite(sprite); }
    void SetState(bool canUse);
    void SetPropAdState(PropAdState state, int curNum);

    const TotalItemData& GetTotalItemType() const { return booster->Item; }
    PropAdState CurAdState() const { return curAdState; }
    bool IsCanUse() const { return isUnLock && isCanUse; }
    bool IsLocked() const { return !isUnLock; }
    ::DelayButton& GuideButton() const { return *DelayButton; }

    // --- The lock
    void ShowLockAnim(); // tapped too early
    void ShowSkillUnlockAnim(int curNum, Action finishAction);
    void SetUnlockEvent(); // the next press is free, and says so

    // --- Hints
    void ShowHint(); // wobbles, and says what the booster does
    void StopShowHint();
    void PlayUndoNearDeathHintAnim(bool isPlay); // now would be the moment
    void PlayFingerAnim(bool isPlay);

protected:
    void WhenDisabled() override;

private:
    void RefreshMarks();
    void Wobble(int loops);
    void StopTextPromptBox();

    const Booster* booster = nullptr;
    PropAdState curAdState = PropAdState::Hold;
    bool isUnLock = false;
    bool isOpening = false; // its lock springs off
    bool isCanUse = false;
    bool isFree = false;
    Tween fingerAnim;

    Ref<::DelayButton> DelayButton;
    Ref<Image> SkillImageOutline;
    Ref<Image> SkillBGImage;
    Ref<SceneObject> ItemObj;
    Ref<SceneObject> ImageCanvasGroup;
    Ref<Image> SkillIcon_Image;
    Ref<SceneObject> Black_Mask;
    Ref<SceneObject> CurItemNumObj;
    Ref<Text> ItemNum_Text;
    Ref<SceneObject> RedPoint_Mask;
    Ref<SceneObject> AddSkillItemObj;
    std::vector<Ref<SceneObject>> HideObjs; // what stands behind a price
    Ref<Text> BuyNeedCoinNum_Text;
    Ref<SceneObject> FreeBannerObj;
    Ref<SceneObject> AdBadgeObj;
    Ref<SceneObject> Free_Obj;
    Ref<SceneObject> LockObj;
    Ref<Group> LockCanvasGroup;
    Ref<Puppet> LockAnim;
    Ref<LocalizedText> LockLevel_Text;
    Ref<SceneObject> TextPromptBox;
    Ref<SceneObject> Bubble;
    Ref<LocalizedText> TextPromptBoxText;
    Ref<SceneObject> Finger;

    FIELDS(SkillItem, Component, DelayButton, SkillImageOutline, SkillBGImage, ItemObj, ImageCanvasGroup,
           SkillIcon_Image, Black_Mask, CurItemNumObj, ItemNum_Text, RedPoint_Mask, AddSkillItemObj, HideObjs,
           BuyNeedCoinNum_Text, FreeBannerObj, AdBadgeObj, Free_Obj, LockObj, LockCanvasGroup, LockAnim, LockLevel_Text,
           TextPromptBox, Bubble, TextPromptBoxText, Finger)
};
