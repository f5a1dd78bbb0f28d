#include "engine/core/Clock.h"
#include "game/framework/Cheats.h"
#include "game/framework/Log.h"

namespace {

// Many events come on certain days only. The calendar alone moves, and may go back.
void GoToDay(int daysFromNow)
{
    Clock::Get().Advance(TimeSpan::Days(daysFromNow));
    Log::Info("{0:yyyy-MM-dd HH:mm}", DateTime::Now());
}

} // namespace

CHEATS(Activity,
       {{.order = 5, .name = "Days", .label = "日历前进 {0} 天", .pressWith = GoToDay, .number = {.usual = [] {
                                                                                           return 1;
                                                                                       }}}})
