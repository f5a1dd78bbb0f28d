#pragma once

#include "game/events/merge/screen/MergeMainMenu.h"

// The board of the letters from nobody. What is new shines on the shelf at once; then somebody has a thought about it.
// The chest on the board waits until he has said it.
class MergeMainMenu_Valentine : public MergeMainMenu {
public:
    void OnInit(const Value& userData) override;
    void OnRelease() override;
    bool IsBusy() const override { return MergeMainMenu::IsBusy() || news.IsRunning() || opening.IsRunning(); }

    void OnGreatPrize(Prop& prop, const std::vector<ItemData>& items) override;

protected:
    void ShowFind(const std::string& picture, int stage, Vec3 place) override;

private:
    Routine TellNews(std::string picture, int stage, Vec3 place);
    Routine OpenChest(std::vector<ItemData> items);

    Ref<SceneObject> finalChest;
    RunningRoutine news;
    RunningRoutine opening; // of the chest

    FIELDS(MergeMainMenu_Valentine, MergeMainMenu, finalChest)
};
