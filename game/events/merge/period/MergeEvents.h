#pragma once

#include "game/framework/events/PooledEvent.h"

// What the merge event tells the rest of the game's screens. What happens on its board, a ChessboardWitness hears.

struct MergeStart {};
using MergeStartEventArgs = PooledEvent<MergeStart>;

struct MergeEnd {};
using MergeEndEventArgs = PooledEvent<MergeEnd>;

struct RefreshMergeEnergyBox {}; // the player has more or fewer boxes
using RefreshMergeEnergyBoxEventArgs = PooledEvent<RefreshMergeEnergyBox>;

struct MergeOfferComplete {}; // there is nothing more to buy
using MergeOfferCompleteEventArgs = PooledEvent<MergeOfferComplete>;
