#pragma once

#include "engine/core/Value.h"
#include "game/framework/events/PooledEvent.h"
#include "game/framework/language/Language.h"

// Says that the game now speaks another language.
struct LanguageChange {
    Language NewLanguage = Language::Unspecified;
    Value UserData;
};
using LanguageChangeEventArgs = PooledEvent<LanguageChange>;
