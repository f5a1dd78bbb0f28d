#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/render/Group.h"
#include "engine/text/Text.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/Borrower.h"
#include "game/ui/widgets/DelayButton.h"

#include <vector>

// The way into the next level: its number and its kind, and above it the streak of levels won in a row. After a level
// it shows the old number until its animation has brought the new one.
class MapLevelBtn : public Borrower {
public:
    DelayButton& LevelBtn() const { return *Level_Btn; }
    void Init();
    void SetLevelBtnEvent(Action finishAction) { Level_Btn->OnInit(std::move(finishAction)); }
    void RefreshLevelDisplay() { SetLevelText(); }
    void ForceRefresh();
    void PlayLevelAnim(Action finishAction);
    void PlayLevelBtnEffect();
    void ShowRigform();                        // the streak, as the map opens
    void ShowRigformAnim(Action finishAction); // and how it has changed by the last level

    static inline Question<bool()> IsBeanstalkRunning{[] { return false; }}; // and the level to play counts for it

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    void SetLevelText();
    void ShowFlower();
    void CommonEvent(const CommonEventArgs& e);
    void ShowStreak(int num);
    void AppearStreak();
    void GrowStreak();
    void BumpStreak(Action atTop);
    void DisappearStreak();

    std::vector<Ref<SceneObject>> Hard_Objs; // normal, hard, super hard
    std::vector<Ref<LocalizedText>> Level_Glyphics;
    OptionalRef<Particles> UILevel_Effect;
    Ref<DelayButton> Level_Btn;
    Ref<SceneObject> BodyObj;
    Ref<SceneObject> FlowerObj;
    Ref<SceneObject> Starx2;
    Ref<SceneObject> Starx3;
    Ref<SceneObject> WinContinuousRoot;
    Ref<Group> WinContinuousTextRoot;
    Ref<LocalizedText> WinContinuous_Text;
    Ref<Text> WinContinuousNum_Text;
    Ref<Puppet> WinContinueBg_Rigform;
    Ref<SceneObject> EffectRoot;
    Ref<SceneObject> CoinPatternBtn;

    FIELDS(MapLevelBtn, Borrower, Hard_Objs, Level_Glyphics, UILevel_Effect, Level_Btn, BodyObj, FlowerObj, Starx2,
           Starx3, WinContinuousRoot, WinContinuousTextRoot, WinContinuous_Text, WinContinuousNum_Text,
           WinContinueBg_Rigform, EffectRoot, CoinPatternBtn)
};
