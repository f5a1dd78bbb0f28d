/*
 * Answers the background download planner with the name of an event's bundle while the schedule
 * and the player's level call for it. The table's rows become windows through WindowsOf, and
 * BackgroundDownloadScheduleUtil decides by them. The object itself keeps no state between
 * questions.
 */
#pragma once

#include "game/data/tables/ScheduleTime.h"
#include "game/resources/BackgroundDownloadPlanner.h"

#include <algorithm>

// Has the content of an event fetched while it is on, and for some days after, by those who can see its button.
//
//     REGISTER(BackgroundDownloadRegistry::Contributors, BackgroundDownloadRegistry::Events, PinataTask,
//              std::make_shared<EventDownload>("PinataTask", UnlockLevel, ButtonLevel, Schedules))
class EventDownload : public IBackgroundDownloadContributor {
public:
    using Windows = std::vector<BackgroundDownloadScheduleUtil::ScheduleWindow>;

    EventDownload(std::string newBundle, int newUnlockLevel, int newButtonLevel, std::function<Windows()> newWindows)
        : bundle(std::move(newBundle)), unlockLevel(newUnlockLevel), buttonLevel(newButtonLevel),
          windows(std::move(newWindows))
    {
    }

    template <class Row> static Windows WindowsOf(const std::vector<Row>& rows)
    {
        // A Row needs ActivityID, StartTime and EndTime; the times go through ReadScheduleTime, so
        // one that cannot be read is logged and becomes DateTime::Max.
        Windows windows;
        std::ranges::transform(rows, std::back_inserter(windows), [](const Row& row) {
            return Windows::value_type{row.ActivityID, ReadScheduleTime(row.StartTime), ReadScheduleTime(row.EndTime)};
        });
        return windows;
    }

    std::string TryGetAssetToDownload(DateTime now, int playerLevel) override
    {
        using namespace BackgroundDownloadScheduleUtil;
        // Filled in by the check below, which requires it; the answer here is just the bundle.
        int activity = 0;
        const int firstLevel = GetActivityDownloadStartLevel(unlockLevel, buttonLevel);
        return ShouldDownloadBySchedule(playerLevel, firstLevel, windows(), now, activity) ? bundle : "";
    }

private:
    std::string bundle;
    int unlockLevel, buttonLevel;
    // Called for each question, so the windows are those of that moment and not of the time of
    // construction.
    std::function<Windows()> windows;
};
