/*
 * Keeps three registries of places that prizes fly to and picks one of them on request. Coins and
 * items go to the newest receiver whose object is active in the tree; a request by item type also
 * weighs the kind of receiver and accepts a hidden one if no other is left. The pointers are not
 * owned, so a receiver must give up its registration before it dies.
 */
#include "game/rewards/FlyReceivers.h"

#include "engine/core/Registry.h"
#include "engine/scene/SceneObject.h"
#include "game/rewards/ICoinFlyReceiver.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/rewards/ILifeFlyReceiver.h"

namespace {

// In the order in which they came.
Registry<ICoinFlyReceiver*> coinFlyReceivers;
Registry<IItemFlyReceiver*> itemFlyReceivers;
Registry<ILifeFlyReceiver*> lifeFlyReceivers;

template <class Receiver> bool IsSeen(const Receiver& receiver)
{
    const SceneObject* object = receiver.GetReceiverGameObject();
    return object && object->IsActiveInTree();
}

// The newest one to be seen, else the newest of all.
IItemFlyReceiver* NewestOf(ReceiverType kind)
{
    // If A is seen and a newer B is not, A stays; a still newer C that is seen replaces it.
    IItemFlyReceiver* newest = nullptr;
    for (const auto& each : itemFlyReceivers)
        if (each.what->ReceiverType() == kind && (!newest || IsSeen(*each.what) || !IsSeen(*newest)))
            newest = each.what;
    return newest;
}

template <class Receiver> Receiver* NewestSeen(const Registry<Receiver*>& all)
{
    Receiver* newest = nullptr;
    for (const auto& each : all)
        if (IsSeen(*each.what))
            newest = each.what;
    return newest;
}

} // namespace

Registration FlyReceivers::RegisterCoinFlyReceiver(ICoinFlyReceiver& receiver)
{
    return coinFlyReceivers.Add(0, "", &receiver);
}

Registration FlyReceivers::RegisterItemFlyReceiver(IItemFlyReceiver& receiver)
{
    return itemFlyReceivers.Add(0, "", &receiver);
}

Registration FlyReceivers::RegisterLifeFlyReceiver(ILifeFlyReceiver& receiver)
{
    return lifeFlyReceivers.Add(0, "", &receiver);
}

ICoinFlyReceiver* FlyReceivers::CoinFlyReceiver()
{
    return NewestSeen(coinFlyReceivers);
}

IItemFlyReceiver* FlyReceivers::ItemFlyReceiver()
{
    return NewestSeen(itemFlyReceivers);
}

ILifeFlyReceiver* FlyReceivers::LifeFlyReceiver()
{
    // The newest without regard to visibility, for this interface has no object to ask.
    return lifeFlyReceivers.IsEmpty() ? nullptr : std::prev(lifeFlyReceivers.end())->what;
}

IItemFlyReceiver* FlyReceivers::GetReceiverByItemType(const TotalItemData& type)
{
    if (type.Type() == TotalItemType::Star)
        return NewestOf(ReceiverType::Star);
    // These two kinds fall back to a Common receiver, whereas a star without a Star receiver gets
    // null.
    if (type.Type() == TotalItemType::MergeEnergyBox)
        if (IItemFlyReceiver* own = NewestOf(ReceiverType::MergeEnergyBox))
            return own;
    if (type == TotalItemData::Pk)
        if (IItemFlyReceiver* own = NewestOf(ReceiverType::Pk))
            return own;
    return NewestOf(ReceiverType::Common);
}
