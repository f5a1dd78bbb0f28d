#include "engine/render/Image.h"
#include "engine/scene/LayoutLook.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/ui/GameUIComponent.h"

// The way to the lava: green while a run may begin, blue with the stones behind the player, red while they cool down.
class LavaDungeonEntrance : public EventEntrance {
public:
    void Refresh() override;
    void OnButtonClick() override;

private:
    Ref<Image> slider;

    FIELDS(LavaDungeonEntrance, EventEntrance, slider)
};
FORM(LavaDungeonEntrance)
MAP_ENTRANCE(
    LavaDungeonEntrance, 31, .side = MapEntrance::Left, .isOpen = [] { return LavaDungeonModel::Now().IsInSight(); })

void LavaDungeonEntrance::Refresh()
{
    constexpr float FirstStone = 0.17f, Way = 0.66f; // what of the ring is to be seen beside the picture
    const LavaDungeonModel& lava = LavaDungeonModel::Now();
    ApplyLook(*this, lava.IsRunning() ? "running" : lava.IsCoolingDown() ? "resting" : "start");
    const float stones = static_cast<float>(lava.Data.curLevel) / LavaDungeonModel::LastStone;
    slider->SetFill(lava.IsRunning() ? FirstStone + stones * Way : 0);
    CountDownTo(lava.NextChange());
}

void LavaDungeonEntrance::OnButtonClick()
{
    const LavaDungeonModel& lava = LavaDungeonModel::Now();
    GameManager::UI().ShowUIForm(lava.IsRewardDue() ? "LavaDungeonRewardSet"
                                 : lava.IsRunning() ? "LavaDungeonMenu"
                                                    : "LavaDungeonStartMenu");
}
