#include "engine/scene/LayoutLook.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/seasonal/frog/FrogJumpMenu.h"
#include "game/events/seasonal/frog/FrogJumpModel.h"
#include "game/framework/Constant.h"
#include "game/framework/RemoteConfig.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/ui/GameUIComponent.h"

// The way to the pond. It says whether the frog may leap at once, or else how long the day still lasts.
class FrogJumpEntranceBtn : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;

private:
    void CountToMidnight();

    int frame = 0;
    bool isReady = false;

    FIELDS(FrogJumpEntranceBtn, EventEntrance)
};
FORM(FrogJumpEntranceBtn)
MAP_ENTRANCE(
    FrogJumpEntranceBtn, 61, .side = MapEntrance::Right, .isOpen = [] {
        return GameManager::PlayerData().NowLevel() >= Constant::GameConfig::UnlockFrogJumpLevel &&
               FrogJumpModel::Instance().HasLeavesLeft() && RemoteConfig::Bool("Is_Show_Frog_Jump", true);
    })

// Whoever has been on every leaf finds the pond again in the morning.
REGISTER(PlayerDataComponent::NewDays, 21, FrogJumpEntranceBtn, [] { MapEntrance::BringAll(); })

void FrogJumpEntranceBtn::OnInit(const Value& userData)
{
    isReady = true; // as the layout shows it
    EventEntrance::OnInit(userData);
    RewardedAd::Watch(WhileAlive(this, [this](bool) { Refresh(); }));
    CountToMidnight();
}

void FrogJumpEntranceBtn::CountToMidnight()
{
    CountDownTo(DateTime::Today().AddDays(1), WhileAlive(this, [this] { CountToMidnight(); }));
}

void FrogJumpEntranceBtn::OnUpdate(float, float)
{
    constexpr int FramesBetweenLooks = 20;
    if (++frame % FramesBetweenLooks == 0)
        Refresh();
}

void FrogJumpEntranceBtn::Refresh()
{
    if (std::exchange(isReady, FrogJumpModel::Instance().IsRested() && RewardedAd::IsReady()) != isReady)
        ApplyLook(*this, isReady ? "ready" : "waiting");
}

void FrogJumpEntranceBtn::OnButtonClick()
{
    GameManager::UI().ShowUIForm<FrogJumpMenu>();
}
