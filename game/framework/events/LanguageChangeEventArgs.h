#pragma once

#include "engine/core/Value.h"
#include "game/framework/Language.h"
#include "game/framework/PooledEvent.h"

// Says that the game now speaks another language.
struct LanguageChange {
    Language NewLanguage = Language::Unspecified;
    Value UserData;
};
using LanguageChangeEventArgs = PooledEvent<LanguageChange>;
