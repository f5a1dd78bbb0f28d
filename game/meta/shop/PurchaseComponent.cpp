#include "game/meta/shop/PurchaseComponent.h"

#include "engine/device/Device.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "game/meta/shop/PurchaseModel.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"
#include "game/ui/screens/LoadingMenu.h"
#include "services/Replies.h"

COMPONENT(PurchaseComponent)
REGISTER(ProcedureResourcesPreload::Steps, 50, Purchase,
         {[] { GameManager::Purchase().Init(); }, [] { return GameManager::Purchase().CheckInitComplete(); }, 1.5f})

namespace {

// The sign that says so lies over the game as long as the store has the floor.
constexpr float LongestPurchase = 600;

void Refuse(const PurchaseComponent::NotBought& notBought, PurchaseFailureReason reason)
{
    Replies::Get().Call([notBought, reason] { AnviloUtility::InvokeSafely(notBought, reason); });
}

} // namespace

void PurchaseComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    purchaseManager = &GameFrameworkEntry::GetModule<IPurchaseManager>();
    // Phones keep the game alive for days. So the store is not only asked at the start for what was paid for meanwhile.
    // Also after an ad or the store's own screen: many leave from there.
    Device::Get().Paused.Add(WhileAlive(this, [this](bool isPaused) {
        if (!isPaused && CheckInitComplete() && NetworkUtil::IsNetwork())
            Init();
    }));
}

void PurchaseComponent::InitializePurchasing(float overTime)
{
    Log::Info("Init In-App Purchasing...");
    purchaseManager->InitializePurchasing(overTime);
}

void PurchaseComponent::BuyProduct(ProductNameType product, Action bought, NotBought notBought,
                                   const PurchaseExtra& extra)
{
    const std::string note = extra.ToNote();
    if (debuggerMode) {
        PurchaseParts().GiveBesides("", note);
        return purchaseManager->OnPurchaseSuccessByEditor(ToText(product), std::move(bought));
    }
    if (!NetworkUtil::IsNetwork()) {
        if (NetworkUtil::IsNeedNetwork())
            UIExtension::ShowWeakHint("PersonRank.Please check your internet connection", Vec3());
        else
            GameManager::UI().ShowUIForm("ShopInaccessiableMenu");
        return Refuse(notBought, PurchaseFailureReason::PurchasingUnavailable);
    }
    if (std::exchange(isBuying, true)) {
        Log::Warning("Already Try Purchasing: {0} is refused", ToText(product));
        return Refuse(notBought, PurchaseFailureReason::ExistingPurchasePending);
    }

    const Action done = [this, bought = std::move(bought)] {
        EndBuying();
        AnviloUtility::InvokeSafely(bought);
    };
    const NotBought failed = [this, notBought](PurchaseFailureReason reason) {
        EndBuying();
        AnviloUtility::InvokeSafely(notBought, reason);
    };
    const Action buy = [this, product, done, failed, note] {
        purchaseManager->BuyProduct(product, done, failed, note);
    };
    if (IsInitialized())
        return LoadingMenu::ShowDuring(buy, LongestPurchase);
    const Action giveUp = [failed] {
        failed(PurchaseFailureReason::PurchasingUnavailable);
        GameManager::UI().ShowUIForm("ShopInaccessiableMenu");
    };
    // What was paid for earlier comes as soon as the store is there. It may be just this, or make it needless: nobody
    // pays before seeing it.
    const Action buyUnlessItCame = [buy, failed, before = PurchaseModel::Instance().Data.GrantedPurchases] {
        const bool hasCome = PurchaseModel::Instance().Data.GrantedPurchases != before;
        hasCome ? failed(PurchaseFailureReason::DuplicateTransaction) : buy();
    };
    LoadingMenu::ShowDuring([=, this] { Start(TryInitialize(buyUnlessItCame, giveUp)); }, LongestPurchase);
}

void PurchaseComponent::OnRestorePurchaseButtonClick(std::function<void(bool isWell)> finishAction)
{
    const Action restore = [this, finishAction] { purchaseManager->OnRestorePurchaseButtonClick(finishAction); };
    if (IsInitialized() || !NetworkUtil::IsNetwork())
        return restore();
    Start(TryInitialize(restore, [finishAction] { finishAction(false); })); // a store never asked knows of nothing
}

void PurchaseComponent::EndBuying()
{
    constexpr float StillCounts = 2; // for those who ask where the player was
    isBuying = false;
    GameManager::UI().HideUIForm<LoadingMenu>();
    After(StillCounts, [this] {
        if (!isBuying && *GameManager::CurState == "BuyProduct")
            GameManager::CurState = "";
    });
}

// The store was not there when the game began: it gets another chance.
Routine PurchaseComponent::TryInitialize(Action succeeded, Action failed)
{
    constexpr int Polls = 150;
    constexpr float BetweenPolls = 0.1f, OverTime = 10;
    Log::Info("IAP Start Initialize...");
    InitializePurchasing(OverTime);
    for (int i = 0; i < Polls && !IsInitialized(); ++i)
        co_await Seconds(BetweenPolls);
    if (IsInitialized()) {
        co_await Seconds(BetweenPolls); // until it has delivered what waited there
        co_return succeeded();
    }
    Log::Warning("Try Initialize Purchasing Fail");
    failed();
}
