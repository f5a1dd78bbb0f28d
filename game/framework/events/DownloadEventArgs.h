/*
 * Carries news of a download through the event bus: its start, its progress, its success or its
 * failure. A static Create takes an event from the ReferencePool through the shared Make and then
 * fills in what its own kind adds. The serial id, key and user data travel with each kind, so a
 * handler can tell whose download it hears of. Handlers subscribe to the EventId of one class, as
 * the base has no id of its own.
 */
#pragma once

#include "engine/core/Value.h"
#include "game/framework/events/GameEventArgs.h"

#include <cstdint>
#include <string>

// What all news of a download has in common.
class DownloadEventArgs : public GameEventArgs {
public:
    int SerialId = 0;
    std::string DownloadKey;
    Value UserData;

    // Resets the three shared fields, so that a pooled event does not hold on to the last
    // download's user data.
    void Clear() override
    {
        SerialId = 0;
        DownloadKey.clear();
        UserData = Value();
    }

protected:
    // Event must be derived from this class. Make fills the shared fields only; what a derived
    // class adds is up to its Create.
    template <class Event> static Event* Make(int serialId, const std::string& downloadKey, const Value& userData)
    {
        auto* e = ReferencePool::Acquire<Event>();
        e->SerialId = serialId;
        e->DownloadKey = downloadKey;
        e->UserData = userData;
        return e;
    }
};

class DownloadStartEventArgs : public DownloadEventArgs {
public:
    static inline const int EventId = NewId();
    int Id() const override { return EventId; }
    static DownloadStartEventArgs* Create(int serialId, const std::string& key, const Value& userData)
    {
        return Make<DownloadStartEventArgs>(serialId, key, userData);
    }
};

class DownloadUpdateEventArgs : public DownloadEventArgs {
public:
    static inline const int EventId = NewId();
    int Id() const override { return EventId; }
    static DownloadUpdateEventArgs* Create(int serialId, const std::string& key, int64_t downloadedLength,
                                           float percent, const Value& userData)
    {
        auto* e = Make<DownloadUpdateEventArgs>(serialId, key, userData);
        // The inherited Clear leaves these two fields alone, so both must be written on each use,
        // or a reused event would show old progress.
        e->DownloadedLength = downloadedLength;
        e->Percent = percent;
        return e;
    }
    int64_t DownloadedLength = 0;
    float Percent = 0;
};

class DownloadSuccessEventArgs : public DownloadEventArgs {
public:
    static inline const int EventId = NewId();
    int Id() const override { return EventId; }
    static DownloadSuccessEventArgs* Create(int serialId, const std::string& key, const Value& userData)
    {
        return Make<DownloadSuccessEventArgs>(serialId, key, userData);
    }
};

class DownloadFailureEventArgs : public DownloadEventArgs {
public:
    static inline const int EventId = NewId();
    int Id() const override { return EventId; }
    static DownloadFailureEventArgs* Create(int serialId, const std::string& key, const std::string& errorMessage,
                                            const Value& userData)
    {
        auto* e = Make<DownloadFailureEventArgs>(serialId, key, userData);
        // Written on each use for the same reason: Clear does not empty the message.
        e->ErrorMessage = errorMessage;
        return e;
    }
    std::string ErrorMessage;
};
