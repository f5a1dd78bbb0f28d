#pragma once

#include "engine/text/Text.h"
#include "engine/ui/ScrollView.h"
#include "game/events/merge/gate/screen/MergeProgressStage_SecretRealmGate.h"

// The shelf above the gardens with all plants up to the wishing tree. It ends with a lock where the next garden begins;
// on the last plant before it hangs the key. What is shown there follows what has grown, one after the other.
class ProgressBoard_SecretRealmGate : public Component {
public:
    void Initialize();            // as it is
    void Scroll(bool isToTheEnd); // or back to what has grown
    bool IsFull() const;
    Routine ShowGrowth();             // up to what has been reached in this garden
    Routine ShowUnlockNewStageAnim(); // the next garden
    Vec3 TakeKey();                   // says where it hung

private:
    void ShowStages();
    void PlaceKey();
    void ScrollTo(int stage, float seconds);
    void Shine(const Placed& stage);

    Ref<ScrollView> m_ScrollRect;
    Ref<Puppet> m_ShineRigform;
    Ref<SceneObject> m_KeyHintSliderBox;
    Ref<SceneObject> m_KeyHintSliderBoxRoot;
    Ref<Text> m_StageText;
    std::vector<Ref<MergeProgressStage_SecretRealmGate>> m_ProgressStages; // from the second plant
    int grown = 0;                                                         // how many of them
    int goal = 0;                                                          // in this garden

    FIELDS(ProgressBoard_SecretRealmGate, Component, m_ScrollRect, m_ShineRigform, m_KeyHintSliderBox,
           m_KeyHintSliderBoxRoot, m_StageText, m_ProgressStages)
};
