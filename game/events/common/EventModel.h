#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"
#include "game/data/models/ClosedRecords.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"

// The record of an event that comes and goes with the calendar. Whoever asks by Now() finds it in line with the date:
// an event that ended while the game was closed has made room for the next one, however long the player was away.
//
//     class GoldCollectionModel : public EventModel<GoldCollectionModel, GoldCollectionData> { … };
//     GoldCollectionModel::Now().IsOpen()
template <class Self, class Record, class Base = BaseModel<Self, Record>> class EventModel : public Base {
public:
    static Self& Now()
    {
        EventModel& event = Self::Instance();
        const DateTime now = DateTime::Now();
        if (!event.isFollowing && !ActivityScheduleHelper::IsBeforeTheGame(now)) {
            const Following following(event.isFollowing); // meanwhile it may ask for itself
            event.closed.Look();
            do
                event.FollowCalendar(now);
            while (std::exchange(event.hasReopened, false));
        }
        return Self::Instance();
    }

protected:
    virtual void FollowCalendar(DateTime now) = 0; // asked often: leaves alone what is as it should be

    // The event is over. What it owed was paid, and is marked as such.
    void Keep() { closed.Keep(this->Data); }
    void Close(Record rest = {})
    {
        Keep();
        this->Data = std::move(rest);
        this->SaveToLocal();
    }
    // What runs for so many days has begun while the clock was ahead. By less than a day that may be a journey as well,
    // unless the clock has also closed the one before it.
    bool IsFromWrongClock(DateTime end, double days, DateTime now)
    {
        return ActivityScheduleHelper::IsFromWrongClock(end, days, now) ||
               (ActivityScheduleHelper::IsFromWrongClock(end, days - 1, now) && closed.HasEarly());
    }
    // It goes on, if the clock was ahead when it was closed.
    bool Reopen()
    {
        std::optional<Record> early = closed.template TakeBack<Record>();
        if (early)
            this->Store(this->Data, std::move(*early));
        return hasReopened = early.has_value();
    }
    // The next one begins, unless the last one goes on: then the answer is false.
    bool Begin(Record next)
    {
        if (Reopen())
            return false;
        Close(std::move(next));
        return true;
    }

    ClosedRecords closed{Base::PrefName()};

private:
    struct Following {
        explicit Following(bool& is) : is(is) { is = true; }
        ~Following() { is = false; }
        Following(const Following&) = delete;
        bool& is;
    };

    bool isFollowing = false;
    bool hasReopened = false; // and may be over by now
};
