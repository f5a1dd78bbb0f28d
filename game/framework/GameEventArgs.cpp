/*
 * Hands out ids by counting up in one counter: the first call gets 1, the next 2.
 */
#include "game/framework/GameEventArgs.h"

int GameEventArgs::NewId()
{
    static int last = 0;
    return ++last;
}
