/*
 * Registers the town's bundle for background download, with two levels from the constants and the
 * event's periods. The lambda reads the schedule table when it is called, not while the entry is
 * being registered.
 */
#include "game/events/common/EventDownload.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/events/seasonal/town/DTChristmasSmallTownScheduleData.h"
#include "game/framework/Constant.h"

REGISTER(BackgroundDownloadRegistry::Contributors, BackgroundDownloadRegistry::Events, ChristmasSmallTown,
         std::make_shared<EventDownload>(
             ChristmasSmallTownModel::Bundle, Constant::GameConfig::UnlockChristmasSmallTownLevel,
             Constant::GameConfig::UnlockChristmasSmallTownButtonLevel, [] {
                 return EventDownload::WindowsOf(
                     DTChristmasSmallTownScheduleData::Get().ChristmasSmallTownScheduleDatas);
             }))
