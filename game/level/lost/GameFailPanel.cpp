/*
 * Offers a retry or the way home after a lost level and books the loss as soon as one is chosen.
 * Ask notes who opened the form and shows it; OnInit reads that note for the analytics and wires
 * both buttons, which run through Decide. Decide gives up the level, records the loss, and moves
 * on once LevelExit::AfterAd calls back. If the form fails to come, Ask itself records the loss as
 * a way home.
 */
#include "game/level/lost/GameFailPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/lost/ShopBuyItemPanel.h"
#include "game/level/screen/LevelExit.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIEntryAnimator.h"

FORM(GameFailPanel)

void GameFailPanel::Ask(int source, const Value& offer, UIForm* before)
{
    if (!offer && GameManager::UI().IsLoadingUIForm("GameFailPanel"))
        return; // who sees nothing yet on a slow phone taps again, and the level is not lost
    // Stored before the form is shown, because RecordMessages reads it from OnInit.
    RecordSourceIndex = source;
    GameManager::UI().ShowUIForm<GameFailPanel>(
        [before = Ref(before)](UIForm&) {
            if (before)
                GameManager::UI().HideUIForm(before.Get());
        },
        [] {
            RecordLoss("Level_Home");
            ProcedureUtil::ProcedureFailQuitToMap();
        },
        offer);
}

void GameFailPanel::OnInit(const Value& userData)
{
    RecordMessages();
    // With an offer, closing leads back to the continue form with the same data; should that form
    // fail to come, Ask is called again, so the player still has a choice.
    if (userData)
        SetHideAction([userData] { // closed without a decision: the offer stands
            GameManager::UI().ShowUIForm(
                ShopBuyItemPanel::GetContinueUIName(), nullptr, [userData] { Ask(FromFullRack, userData); }, userData);
        });
    // Decide switches both buttons off, so a form that is shown again needs them back on.
    TryAgain_Btn->SetInteractable(true);
    Exit_Btn->SetInteractable(true);
    TryAgain_Btn->OnInit([this] {
        LevelModel::Instance().ClearWinStreakData();
        Decide("Level_Restart",
               [] { GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::GameToGame)); });
    });
    Exit_Btn->OnInit([this] { Decide("Level_Home", ProcedureUtil::ProcedureFailQuitToMap); });
    for (DelayButton* button : {&*TryAgain_Btn, &*Exit_Btn})
        button->IgnoreHurriedFinger(); // "Quit" lay here before
    UIEntryAnimator& entry = EnsureEntryAnimator();
    if (!entry.HasItems())
        entry.Add(&TryAgain_Btn->ThisObject(), UIEntryType::Pop, 0.25f, 0.3f)
            .Add(&Exit_Btn->ThisObject(), UIEntryType::Pop, 0.32f, 0.3f);
}

void GameFailPanel::RecordMessages() const
{
    if (const PlinketPanel* level = PlinketPanel::Current()) {
        const int total = level->Run().TotalNum();
        // Whole-number percentage of what is left: 30 of 90 gives 33. A total of zero gives 0
        // instead of a division by zero.
        Analytics::Record("Level_Fail_Finish", {{"Percentage", total ? level->Run().SurplusNum() * 100 / total : 0}});
    }
    if (!ProcedureUtil::IsPlayingCalendarChallenge())
        Analytics::Record("Level_Retry", {{"FailSource", *RecordSourceIndex == FromSettings ? "Setting" : "Fail"}});
}

void GameFailPanel::Decide(const std::string& event, const Action& next)
{
    TryAgain_Btn->SetInteractable(false);
    Exit_Btn->SetInteractable(false);
    // Must go before the form is hidden below, or a decided loss would bring the offer back.
    SetHideAction(nullptr);
    LevelExit::GiveUpLevel();
    RecordLoss(event);
    LevelExit::AfterAd(WhileAlive(this, [this, next] {
        GameManager::UI().HideUIForm(this);
        next();
    }));
}

void GameFailPanel::RecordLoss(const std::string& event)
{
    LevelLoss::Record();
    Analytics::Record(event, {{"Level", GameManager::PlayerData().NowLevel()}});
}

void GameFailPanel::OnRelease()
{
    // Zero is neither named source; RecordMessages would log it as "Fail".
    RecordSourceIndex = 0;
}
