#include "game/meta/shop/PiggyBankEntrance.h"

#include "game/data/models/PiggyBankModel.h"
#include "game/meta/map/entrances/EntranceFlyObjectManager.h"
#include "game/meta/shop/PiggyBankMenu.h"
#include "game/ui/GameUIComponent.h"

FORM(PiggyBankEntrance)

void PiggyBankEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&PiggyBankEntrance::OnCommonEvent);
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

void PiggyBankEntrance::FlyReward()
{
    PiggyBankModel& bank = PiggyBankModel::Instance();
    if (bank.Data.AddCoinByCurLevel <= 0 || bank.IsPiggyBankFull())
        return;
    EntranceFlyObjectManager::Instance()->RegisterEntranceFlyEvent({
        .spriteKey = "Coin",
        .objectNum = bank.Data.AddCoinByCurLevel,
        .targetEntance = Ref<SceneObject>(&ThisObject()),
        .startAction = [] { PiggyBankModel::Instance().RecordAddCoinToTotalCoin(); },
        .endAction = WhileAlive(this, [this] { Receive(*MainImageTransform, ReachEffect, [this] { Refresh(); }); }),
    });
}
