#include "game/framework/events/GameEventArgs.h"

int GameEventArgs::NewId()
{
    static int last = 0; // of the process: an event's id is asked for once
    return ++last;
}
