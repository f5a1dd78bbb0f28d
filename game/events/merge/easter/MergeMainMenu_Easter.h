#pragma once

#include "engine/ui/Slider.h"
#include "game/events/merge/easter/EggProp.h"
#include "game/events/merge/screen/MergeMainMenu.h"

#include <deque>

// The board below the bunnies' stall. Eggs fly from it into the big one on the counter, which breaks when it is full.
class MergeMainMenu_Easter : public MergeMainMenu {
public:
    void OnInit(const Value& userData) override;
    void OnRelease() override;
    bool IsBusy() const override { return MergeMainMenu::IsBusy() || filling.IsRunning(); }

    void OnPropLeaves(Prop& prop, PropExit exit) override;

private:
    void OnEggButtonClick(); // what is in it
    void FlyEggs(int count, Vec3 from);
    Routine FillBar();
    Tween Fill(int points);
    Routine BreakEgg(std::vector<ItemData> present);
    void ShowBar(int points);
    const DREasterReward& ShownPrize() const;

    Ref<SceneObject> m_Egg;
    Ref<Puppet> m_EggRigform;
    Ref<DelayButton> m_EggButton;
    Ref<DelayButton> Begun_Btn; // the same once there is something in it: then the hero explains it
    Ref<Slider> m_Slider;
    Ref<Text> Progress_Text;
    std::deque<const DREasterReward*> full; // presents that are the player's, and have not been seen yet
    int shownPoints = 0;
    RunningRoutine filling;

    FIELDS(MergeMainMenu_Easter, MergeMainMenu, m_Egg, m_EggRigform, m_EggButton, Begun_Btn, m_Slider, Progress_Text)
};
