#include "game/meta/map/StarBarManager.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/meta/map/PunchBar.h"
#include "game/rewards/FlyReceivers.h"
#include "game/ui/GameUIComponent.h"

FORM(StarBarManager)

void StarBarManager::OnInit(const Value& userData)
{
    SubscribeEvent(&StarBarManager::StarNumRefresh);
    snap = GameToMapRewardInterrupt::RegisterSnap("Stars", WhileAlive(this, [this] { RefreshStarText(); }));
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    RefreshStarText();
    showEarnMoreStarBtn->OnInit([] { GameManager::UI().ShowUIForm("EarnMoreStarPanel", nullptr, nullptr, -1); });
}

void StarBarManager::OnRelease()
{
    snap = {};
    receiver = {};
    KillTweens();
    SetScale(1);
}

void StarBarManager::RefreshStarText()
{
    Num_Text->SetText(std::to_string(GameManager::PlayerData().GetCurItemNum(TotalItemData::Star)));
}

void StarBarManager::OnFlyHit(const TotalItemData&)
{
    PunchBar(*this, PunchEffect);
}

void StarBarManager::OnFlyEnd(const TotalItemData& type)
{
    RefreshStarText();
    OnFlyHit(type);
}
