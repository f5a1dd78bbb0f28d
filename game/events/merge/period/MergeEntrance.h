#pragma once

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the merge event, with the hero of its theme. The number on it says how many boxes can be opened.
class MergeEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void Refresh() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    void OnBoxesChanged(const RefreshMergeEnergyBoxEventArgs&) { ShowBoxes(); }
    void ShowBoxes();

    Ref<Puppet> Hero;
    Ref<SceneObject> finishBar;
    Ref<SceneObject> m_WarningSign;
    Ref<Text> m_NumText;

    FIELDS(MergeEntrance, EventEntrance, Hero, finishBar, m_WarningSign, m_NumText)
};
