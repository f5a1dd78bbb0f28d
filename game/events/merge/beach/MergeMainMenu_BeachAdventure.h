#pragma once

#include "engine/ui/Slider.h"
#include "game/events/merge/beach/BeachPrizes.h"
#include "game/events/merge/beach/BeachProps.h"
#include "game/events/merge/beach/MergeBoard_BeachAdventure.h"
#include "game/events/merge/beach/MergeDigCelebrateMenu_BeachAdventure.h"
#include "game/events/merge/book/BookButton.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/screen/NewPropMergedBoard.h"

// The hole in the beach. A tap on a clod digs, what comes out is merged, large gems fill the prizes above, and whenever
// little is left to dig the hole gets deeper.
class MergeMainMenu_BeachAdventure : public MergeMainMenuBase {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnHide() override;

    std::unique_ptr<Chessboard> MakeBoard(const MergeActivityBase& activity) override;
    void OnPropTapped(Prop& prop, bool wasSelected) override;
    bool IsBusy() const override;
    bool ShowPropHint() override;
    void OnGuideBegun(int guideId) override;
    void OnGuideOver(int guideId) override;

    void OnPropStored(int propId, const Square& from) override;
    void OnPropFound(Prop& prop) override;
    void OnStageUpgrade(Prop& prop) override;
    void OnPropLeaves(Prop& prop, PropExit exit) override;
    void OnBoardScrolled(int layers) override;
    void OnBoardChanged() override { untilNextStep = Calm; }
    void OnGreatPrize(Prop& prop, const std::vector<ItemData>& items) override;

private:
    BeachChessboard& Hole() const { return static_cast<BeachChessboard&>(Rules()); }
    std::vector<ClodProp_BeachAdventure*> Diggable() const;
    void Dig(Prop& clod);
    void OfferPickaxes();
    void ShowDiggable(bool isShown);
    void FlyGems(const GemProp_BeachAdventure& gem);
    Routine FillBar();
    Routine OpenChest(const DRMergeStageReward& stage);
    void ShowBar(int stage, int progress);

    static constexpr float Calm = 0.6f; // seconds, until a dig has been seen

    Ref<NewPropMergedBoard> m_NewFossilPropMergedBoard;
    Ref<MergeDigCelebrateMenu_BeachAdventure> m_MergeDigCelebrateMenu;
    Ref<BookButton> bookButton;
    Ref<PromptBox> m_LockPromptBox; // what opens a locked chest
    Ref<DelayButton> m_RewardStageButton;
    Ref<DelayButton> m_RewardStageChestButton;
    Ref<Text> m_RewardStageText;
    Ref<Slider> m_ProgressBarSlider;
    Ref<Text> Progress_Text;
    Ref<SceneObject> HasGems; // the guide to the prizes waits for it
    Ref<SceneObject> m_FlyGemHitPos;
    Ref<Particles> m_RewardStageHitEffect;
    Ref<SceneObject> m_RewardStageChest;
    Ref<Text> m_DeepText;
    Ref<SceneObject> m_DiggableEffects;
    Ref<Puppet> m_SmokeEffect;
    Ref<Puppet> m_StoneEffect;

    float untilNextStep = Calm; // 0: nothing has changed since the last one
    int swinging = 0;           // pickaxes that have not hit yet
    int shownStage = 1;         // of the bar
    int shownProgress = 0;
    bool isFilling = false;

    FIELDS(MergeMainMenu_BeachAdventure, MergeMainMenuBase, m_NewFossilPropMergedBoard, m_MergeDigCelebrateMenu,
           bookButton, m_LockPromptBox, m_RewardStageButton, m_RewardStageChestButton, m_RewardStageText,
           m_ProgressBarSlider, Progress_Text, HasGems, m_FlyGemHitPos, m_RewardStageHitEffect, m_RewardStageChest,
           m_DeepText, m_DiggableEffects, m_SmokeEffect, m_StoneEffect)
};
