#include "game/rewards/CoinPurse.h"

#include "engine/scene/Callback.h"
#include "game/ads/HidesBanner.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/ICoinFlyReceiver.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

namespace {

constexpr const char* Form = "CoinPurse";

// The popup that hides or darkens the object, if there is one.
const UIForm* PopupOver(const SceneObject& object)
{
    const UIGroup* popups = GameManager::UI().GetUIGroup(UIFormType::PopupUI);
    const UIForm* popup = popups ? popups->CurrentUIForm() : nullptr;
    const auto* layer = object.GetAbove<UIGroup>();
    const bool isBehind = popup && popup->IsActiveInTree() && layer && layer->SiblingIndex() < popups->SiblingIndex();
    return isBehind ? popup : nullptr;
}

} // namespace

Routine CoinPurse::Bring(std::vector<ItemData> rewards)
{
    const ICoinFlyReceiver* counter = FlyReceivers::CoinFlyReceiver();
    const UIForm* popup = counter ? PopupOver(*counter->GetReceiverGameObject()) : nullptr;
    const bool isSeen = counter && !popup;
    if (isSeen || std::ranges::count(rewards, TotalItemData::Coin, &ItemData::type) == 0)
        co_return;
    const bool isScreen = !popup || popup->Get<HidesBanner>(); // and has its title up there
    const Ref<SceneObject> darkened = isScreen ? nullptr : counter->GetReceiverGameObject();
    const Callback shown;
    GameManager::UI().ShowUIForm(
        Form,
        [shown, darkened](UIForm& purse) {
            const SceneObject* place = darkened ? darkened.Get() : purse.FindBelow("Place");
            purse.FindBelow("Bar")->SetWorldPosition(place->WorldPosition());
            shown();
        },
        shown);
    co_await shown;
}

void CoinPurse::PutAway()
{
    if (GameManager::HasUI() && GameManager::UI().HasUIForm(Form))
        GameManager::UI().HideUIForm(Form);
}
