/*
 * Writes the present time as text, month first for English and year first for other languages.
 */
#include "game/data/models/PlayerLoginModel.h"

#include "game/framework/language/LocalizationComponent.h"

MODEL(27, PlayerLoginModel)

std::string PlayerLoginModel::NowAsText()
{
    const DateTime now = DateTime::Now();
    // Before there is a localization to ask, the English form is used.
    const bool isAmerican =
        !GameManager::HasLocalization() || GameManager::Localization().Language() == Language::English;
    return now.Format(isAmerican ? "M/d/yyyy HH:mm:ss" : "yyyy-MM-dd HH:mm:ss");
}
