#pragma once

#include "engine/core/Value.h"
#include "game/framework/events/GameEventArgs.h"
#include "game/framework/language/Language.h"

// Says that the game now speaks another language.
class LanguageChangeEventArgs : public GameEventArgs {
public:
    static inline const int EventId = NewId();
    int Id() const override { return EventId; }
    static LanguageChangeEventArgs* Create(Language language, Value userData)
    {
        auto* e = ReferencePool::Acquire<LanguageChangeEventArgs>();
        e->NewLanguage = language;
        e->UserData = std::move(userData);
        return e;
    }
    void Clear() override
    {
        NewLanguage = Language::Unspecified;
        UserData = Value();
    }

    Language NewLanguage = Language::Unspecified;
    Value UserData;
};
