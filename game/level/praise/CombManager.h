#pragma once

#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/level/praise/PraiseWord.h"

// Celebrates clears that follow each other. One count runs on as long as the next clear comes within seconds, and every
// fifth of it gets a wreath. A chain of clears within a few taps earns words of praise, each greater than the one
// before; the race scores by that chain.
class CombManager : public Component {
public:
    void Init();
    void Release();

    // --- What happens
    void AddComb();
    void NotifyOperate_ComboIncentiveController(bool completesThree);        // a tap, before it is shown
    int TakeOperationCount() { return comboIncentive.TakeOperationCount(); } // a clear is decided
    void NotifyEliminate_ComboIncentiveController(int operationCount);       // it is seen, and the taps it took
    void ShowBigCombEffect();
    void EndPraise() { Bottom->GiveWay(); }                    // something greater comes
    void SetPause(bool isPaused) { isPauseSlider = isPaused; } // the window stays as it is
    void SetUsePos2(bool isLower);                             // the rack stands lower, and so does all of this

    // --- How it stands
    int GetCurrentComboLevel() const { return comboIncentive.CurrentComboLevel(); }
    int PeekEliminationComboLevel(int operationCount) const // what a clear would make of it
    {
        return comboIncentive.PeekComboLevelForElimination(operationCount);
    }
    int CurOperationCount() const { return comboIncentive.OperationCountSinceLastEliminate(); }
    Event<int> OnComboLevelChanged;
    Event<> OnComboChainBroken;

    // --- Switches: the maker's, or a developer's own
    static bool If_Have_CombosAndMotivationalWords(); // the count is shown
    static bool Is_Play_Combo_Audio();                // words are heard
    static bool IsUseNewComb();
    static void SetIsUseNewComb(bool is);
    static bool Is_Play_Combo_Audio_Editor();
    static void SetIs_Play_Combo_Audio_Editor(bool is);

protected:
    void EachFrame() override;

private:
    static constexpr int BigCombEvery = 5;

    bool IsBigCount() const { return CombCount % BigCombEvery == 0; }
    bool IsWindowOpen() const; // and drains
    void RefreshSlider();
    void ShowCount();
    void KillCombTweens();
    void Praise(IncentiveWord word);

    Ref<SceneObject> Top;
    Ref<SceneObject> Center;
    Ref<PraiseWord> Bottom;
    Ref<SceneObject> CombSliderRoot;
    Ref<Image> CombValueSlider;
    Ref<Text> SmallCombText;
    Ref<Text> BigCombText;
    Ref<Text> SmallCombNumText;
    Ref<Text> BigCombNumText;
    Ref<Group> SmallCombRoot;
    Ref<Group> BigCombRoot;
    Ref<SceneObject> SmallEffectRoot;
    Ref<SceneObject> BigEffectRoot;
    Ref<SceneObject> OldTextRoot;       // words stand here, below the rack
    Ref<SceneObject> BelowCombTextRoot; // or here, where the count is seen
    Ref<SceneObject> BelowBigCombTextRoot;
    float CombTime = 10; // seconds until the next clear must come

    ComboIncentiveController comboIncentive;
    int CombCount = 0;
    float curCombTime = 0;
    Tween combAnimSeq;
    Tween captionEffect;
    bool isPauseSlider = false;
    bool isUsePos2 = false;

    FIELDS(CombManager, Component, Top, Center, Bottom, CombSliderRoot, CombValueSlider, SmallCombText, BigCombText,
           SmallCombNumText, BigCombNumText, SmallCombRoot, BigCombRoot, SmallEffectRoot, BigEffectRoot, OldTextRoot,
           BelowCombTextRoot, BelowBigCombTextRoot, CombTime)
};
