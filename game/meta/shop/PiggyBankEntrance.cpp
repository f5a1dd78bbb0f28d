#include "game/meta/shop/PiggyBankEntrance.h"

#include "game/data/models/PiggyBankModel.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/meta/shop/PiggyBankMenu.h"
#include "game/ui/GameUIComponent.h"

FORM(PiggyBankEntrance)

void PiggyBankEntrance::OnInit(const Value& userData)
{
    SetActive(PiggyBankModel::Instance().IsCanShow());
    if (!IsActive())
        return;
    SubscribeEvent(&PiggyBankEntrance::OnCommonEvent);
    snap = GameToMapRewardInterrupt::RegisterSnap("PiggyBank", WhileAlive(this, [this] { SnapAfterInterrupt(); }));
    EnterBtn->OnInit([] { GameManager::UI().ShowUIForm<PiggyBankMenu>(); });
    Refresh();
}

void PiggyBankEntrance::OnCommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::RefreshPiggyBank)
        Refresh();
}

void PiggyBankEntrance::Refresh()
{
    const PiggyBankModel& bank = PiggyBankModel::Instance();
    SkeletonGraphic->SetClip("idle" + std::to_string(bank.GetBankStatus()), true);
    FullTextObj->SetActive(bank.IsPiggyBankFull());
    RedPointObj->SetActive(bank.IsPiggyBankFull());
    CoinNumText->SetActive(!bank.IsPiggyBankFull());
    CoinNumText->SetNumber(bank.Data.PigTotalCoins);
}
