/*
 * Brings up a coin counter when coins have no visible place to land, and hides it again. Bring
 * opens the form if there are coins among the rewards and the newest receiver is missing or
 * covered by a popup, then waits until the bar is in place.
 */
#include "game/rewards/CoinPurse.h"

#include "engine/scene/Callback.h"
#include "game/ads/HidesBanner.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/ICoinFlyReceiver.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

namespace {

constexpr const char* Form = "CoinPurse";

// The popup that hides or darkens the object, if there is one. Without an object: the one in front.
const UIForm* PopupOver(const SceneObject* object)
{
    const UIGroup* popups = GameManager::UI().GetUIGroup(UIFormType::PopupUI);
    const UIForm* popup = popups ? popups->CurrentUIForm() : nullptr;
    const auto* layer = object ? object->GetAbove<UIGroup>() : nullptr;
    // A layer at index 2 is behind popups at 5; an object in the popup group itself has an equal
    // index and is not.
    const bool isBehind = !object || (layer && popups && layer->SiblingIndex() < popups->SiblingIndex());
    return popup && popup->IsActiveInTree() && isBehind ? popup : nullptr;
}

} // namespace

Routine CoinPurse::Bring(std::vector<ItemData> rewards)
{
    const ICoinFlyReceiver* counter = FlyReceivers::CoinFlyReceiver();
    const Ref<SceneObject> own = counter ? counter->GetReceiverGameObject() : nullptr;
    const UIForm* popup = PopupOver(own.Get());
    const bool isSeen = counter && !popup;
    if (isSeen || std::ranges::count(rewards, TotalItemData::Coin, &ItemData::type) == 0)
        co_return;
    const bool isScreen = !popup || popup->Get<HidesBanner>(); // and has its title up there
    const Callback shown;
    GameManager::UI().ShowUIForm(
        Form,
        [shown, own, isScreen](UIForm& purse) {
            // Over a popup without HidesBanner, the bar takes the spot of the covered counter, or
            // AbovePopup when there is none.
            const SceneObject* place =
                own && !isScreen ? own.Get() : purse.FindBelow(isScreen ? "Place" : "AbovePopup");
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
