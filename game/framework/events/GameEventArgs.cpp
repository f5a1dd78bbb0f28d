#include "game/framework/events/GameEventArgs.h"

int GameEventArgs::NewId()
{
    static int last = 0;
    return ++last;
}
