/*
 * Keeps a button on the map in step with PiggyBankModel: clip, coin number and the signs of a full
 * bank are read from the model in one refresh. That refresh runs at the start, on a
 * RefreshPiggyBank event, after an interrupt and when flown coins land. The coins of the last win
 * are registered as a flight whose start puts them into the total, so the refresh at its end
 * already shows them.
 */
#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/EntranceFlyObjectManager.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/meta/shop/PiggyBankMenu.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/DelayButton.h"

// The way to the bank on the map, and how much is in it. What the last win has added flies in here.
class PiggyBankEntrance : public MapEntrance {
public:
    void OnInit(const Value& userData) override;
    void FlyReward() override;
    void SnapAfterInterrupt() override { Refresh(); }
    void SetInteractable(bool interactable) override { EnterBtn->SetInteractable(interactable); }

private:
    void OnCommonEvent(const CommonEventArgs& e);
    void Refresh();

    Ref<DelayButton> EnterBtn;
    Ref<Text> CoinNumText;
    Ref<SceneObject> RedPointObj;
    Ref<SceneObject> FullTextObj;
    Ref<Puppet> SkeletonGraphic;
    Ref<SceneObject> MainImageTransform;
    Ref<Particles> ReachEffect;

    FIELDS(PiggyBankEntrance, MapEntrance, EnterBtn, CoinNumText, RedPointObj, FullTextObj, SkeletonGraphic,
           MainImageTransform, ReachEffect)
};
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
    // A bank that is already full registers no flight, so the start action below does not run for
    // it either.
    if (bank.Data.AddCoinByCurLevel <= 0 || bank.IsPiggyBankFull())
        return;
    // The start action needs only the model and works without this button. The end action uses the
    // button's own widgets, hence WhileAlive.
    EntranceFlyObjectManager::Instance()->RegisterEntranceFlyEvent({
        .spriteKey = "Coin",
        .objectNum = bank.Data.AddCoinByCurLevel,
        .targetEntance = Ref<SceneObject>(&ThisObject()),
        .startAction = [] { PiggyBankModel::Instance().RecordAddCoinToTotalCoin(); },
        .endAction = WhileAlive(this, [this] { Receive(*MainImageTransform, ReachEffect, [this] { Refresh(); }); }),
    });
}
