/*
 * Raises the count of visible characters evenly from 0 to all, at 10 a second for East Asian
 * languages and 20 for others, so that 60 characters take 6 or 3 seconds.
 */
#include "game/framework/language/TypeOut.h"

#include "engine/text/Text.h"
#include "game/framework/GameManager.h"
#include "game/framework/language/LocalizationComponent.h"

Tween TypeOut(Text& text)
{
    const float charactersASecond = GameManager::Localization().RecentLanguageIsEastAsianLanguage() ? 10 : 20;
    const auto count = static_cast<float>(text.CharacterCount());
    text.SetVisibleCharacters(0);
    return text
        .TweenNumber(0, count, count / charactersASecond,
                     [&text](float seen) { text.SetVisibleCharacters(static_cast<int>(seen)); })
        .Ease(Ease::Linear)
        .OnKill([&text] { text.SetVisibleCharacters(-1); });
}
