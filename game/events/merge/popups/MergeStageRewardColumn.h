#pragma once

#include "engine/text/Text.h"
#include "engine/ui/RowGroup.h"
#include "engine/ui/Slider.h"
#include "game/events/merge/data/MergeRows.h"

// A row of prizes that come one after the other, as a bar fills up.
class MergeStageRewardColumn : public Component {
public:
    void Initialize(const DRMergeStageReward& data, int stage, int progress); // the step that fills, and how far it is

private:
    Ref<Text> m_IndexText;
    Ref<Slider> m_Slider;
    Ref<SceneObject> m_ShineBg;
    Ref<SceneObject> m_Tick;
    Ref<RowGroup> m_RewardSlotList;
    bool keepsPrizes = false; // shows them even when they have been given

    FIELDS(MergeStageRewardColumn, Component, m_IndexText, m_Slider, m_ShineBg, m_Tick, m_RewardSlotList, keepsPrizes)
};
