/*
 * Registers the pinata bundle for background download, with its unlock and preview levels and the
 * periods of the schedule.
 */
#include "game/events/common/EventDownload.h"
#include "game/events/progress/pinata/DTPinataScheduleData.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/framework/Constant.h"

REGISTER(BackgroundDownloadRegistry::Contributors, BackgroundDownloadRegistry::Events, Pinata,
         std::make_shared<EventDownload>(PinataModel::Bundle, Constant::GameConfig::UnlockPinataLevel,
                                         Constant::GameConfig::UnlockPinataPreviewLevel, [] {
                                             // Passed as a function, so the schedule is read when
                                             // the periods are asked for.
                                             return EventDownload::WindowsOf(
                                                 DTPinataScheduleData::Get().PinataSchedules);
                                         }))
