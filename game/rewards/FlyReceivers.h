#pragma once

#include "engine/core/Registration.h"
#include "game/framework/TotalItemData.h"

class ICoinFlyReceiver;
class IItemFlyReceiver;
class ILifeFlyReceiver;

// Everything on the screen that prizes can fly to. The newest of those that are to be seen gets them, so that a screen
// catches what is won on it. A receiver is known for as long as what it got is kept:
//
//     receiver = FlyReceivers::RegisterItemFlyReceiver(*this);      in OnInit;    receiver = {};      in OnRelease
class FlyReceivers {
public:
    static Registration RegisterCoinFlyReceiver(ICoinFlyReceiver& receiver);
    static Registration RegisterItemFlyReceiver(IItemFlyReceiver& receiver);
    static Registration RegisterLifeFlyReceiver(ILifeFlyReceiver& receiver);

    // Null: there is none now. Ask again each time, for it may go while something flies.
    static ICoinFlyReceiver* CoinFlyReceiver();
    static IItemFlyReceiver* ItemFlyReceiver();
    static ILifeFlyReceiver* LifeFlyReceiver();
    static IItemFlyReceiver* GetReceiverByItemType(const TotalItemData& type);
};
