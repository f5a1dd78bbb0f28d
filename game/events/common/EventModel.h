#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"

// The record of an event that comes and goes with the calendar. Whoever asks by Now() finds it in line with the date:
// an event that ended while the game was closed has made room for the next one, however long the player was away.
//
//     class GoldCollectionModel : public EventModel<GoldCollectionModel, GoldCollectionData> { … };
//     GoldCollectionModel::Now().IsOpen()
template <class Self, class Record> class EventModel : public BaseModel<Self, Record> {
public:
    static Self& Now()
    {
        EventModel& event = Self::Instance();
        if (const DateTime now = DateTime::Now(); !ActivityScheduleHelper::IsBeforeTheGame(now))
            event.FollowCalendar(now);
        return Self::Instance();
    }

protected:
    virtual void FollowCalendar(DateTime now) = 0; // asked often: leaves alone what is as it should be
};
