/*
 * Sorts a score into four fixed profiles, each upper bound excluded: 24 gets level 1, which is
 * never hindered, and 25 already gets level 2.
 */
#include "game/level/model/rules/difficulty/DdaProfile.h"

#include "game/framework/RemoteConfig.h"

std::optional<DdaProfile> DdaProfile::Build(int score)
{
    if (!RemoteConfig::Bool("Dda_Enabled", false))
        return std::nullopt;
    if (score < 25)
        return DdaProfile{1, false, 0, true, 1, true};
    if (score < 50)
        return DdaProfile{2, true, 0.7f, true, 0.4f, true};
    if (score < 75)
        return DdaProfile{3, true, 0.3f, true, 0, false};
    return DdaProfile{4, true, 0.1f, false, 0, false};
}
