#pragma once

#include "game/framework/events/PooledEvent.h"

// There is something new in the album.
struct CardChange {};
using CardChangeEventArgs = PooledEvent<CardChange>;
