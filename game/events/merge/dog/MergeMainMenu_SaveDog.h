#pragma once

#include "game/events/merge/dog/NewPropMergedBoard_SaveDog.h"
#include "game/events/merge/dog/SaveDogArea.h"
#include "game/events/merge/screen/MergeMainMenu.h"

// The board of a dog named Biscuit, who sits above it. What is new flies to him, and not to the shelf. The great prize
// waits until he has moved into his home.
class MergeMainMenu_SaveDog : public MergeMainMenu {
public:
    void OnInit(const Value& userData) override;
    void OnReset() override;

    void OnPropCame(Prop& prop, const PropEntry& entry) override;
    void OnGreatPrize(Prop& prop, const std::vector<ItemData>& items) override { prize = items; }

protected:
    void ShowStage(int stage, Vec3 from) override;

private:
    void ShowThatHeIsWell(bool isWell);
    void ShowPrize();

    Ref<SaveDogArea> m_SaveDogArea;
    Ref<SceneObject> m_ChestOpenImg;
    Ref<SceneObject> m_ChestCloseImg;
    Ref<Puppet> Friend;          // himself, as he explains the board
    std::vector<ItemData> prize; // the player's, and not shown yet

    FIELDS(MergeMainMenu_SaveDog, MergeMainMenu, m_SaveDogArea, m_ChestOpenImg, m_ChestCloseImg, Friend)
};
