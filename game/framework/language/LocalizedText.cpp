/*
 * Keeps the text of a label in step with the language and its parameters. Enabling registers the
 * label and writes it, disabling takes it out, so a language change reaches it only in between.
 * New terms, new values and language changes all end in OnLocalize, which gets the key from
 * FinalTerm and writes the translation to Target.
 */
#include "game/framework/language/LocalizedText.h"

#include "engine/core/Trimmed.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/framework/GameManager.h"
#include "game/framework/language/LocalizationComponent.h"

#include <algorithm>
#include <sstream>

COMPONENT(LocalizedText)

namespace {

// Commas within numbers stay as they are.
std::string BrokenAfterCommas(std::string text, const std::string& comma)
{
    for (size_t at = 0; (at = text.find(comma, at)) != text.npos;) {
        at += comma.size();
        // "Hi, you" becomes "Hi," and "you" on two lines, the space giving way to the break.
        // "1,000" and a comma at the very end stay.
        if (at < text.size() && (text[at] < '0' || text[at] > '9'))
            text.replace(at, text[at] == ' ' ? 1 : 0, "\n");
    }
    return text;
}

} // namespace

void LocalizedText::WhenCreated()
{
    std::istringstream values(sample);
    for (std::string value; std::getline(values, value, '|');)
        parameters.emplace_back("", value);
}

void LocalizedText::WhenEnabled()
{
    if (!GameManager::HasLocalization())
        return;
    GameManager::Localization().RegisterLocalize(*this);
    OnLocalize();
}

void LocalizedText::WhenDisabled()
{
    if (GameManager::HasLocalization())
        GameManager::Localization().UnregisterLocalize(*this);
}

Text* LocalizedText::Target() const
{
    return Get<Text>();
}

void LocalizedText::SetTerm(const std::string& newTerm)
{
    if (!newTerm.empty())
        term = newTerm;
    OnLocalize();
}

void LocalizedText::SetParameterValue(const std::string& name, const std::string& value, bool localize)
{
    auto known = std::find_if(parameters.begin(), parameters.end(),
                              [&](const auto& parameter) { return parameter.first == name; });
    // Samples have no names to be found by, so they go together. With two gaps to fill, localize
    // should stay false until the last value is set.
    if (!sample.empty()) { // the first value takes the place of all of them
        sample.clear();
        parameters.clear();
        known = parameters.end();
    }
    if (known != parameters.end())
        known->second = value;
    else
        parameters.emplace_back(name, value);
    if (localize)
        OnLocalize();
}

void LocalizedText::SetMaterialPreset(MaterialPresetName preset)
{
    if (preset != MaterialPresetName::None && IsValid())
        Target()->SetPreset(ToText(preset));
}

std::string LocalizedText::FinalTerm()
{
    if (!term.empty())
        return term;
    // A text other than the last translation was written by someone else and becomes the new key.
    // Without this check the label would look up its own translation.
    if (Target()->GetText() != mainTranslation)
        ownTerm = Trimmed(Target()->GetText());
    return ownTerm;
}

void LocalizedText::OnLocalize()
{
    if (!IsValid() || !GameManager::HasLocalization())
        return;
    const std::string key = FinalTerm();
    if (key.empty())
        return;
    LocalizationComponent& localization = GameManager::Localization();
    std::vector<std::string> args;
    // Names are not passed on: the order in which they were first set decides which gap a value
    // fills.
    for (const auto& [name, value] : parameters)
        args.push_back(value);
    mainTranslation = args.empty() ? localization.GetString(key) : localization.GetString(key, args);
    Target()->SetText(mainTranslation);

    if (!autoLineFeed || localization.Language() == Language::Arabic || Target()->LineCount() < 2)
        return;
    // The broken text is stored too, because FinalTerm compares mainTranslation with what the
    // label shows.
    mainTranslation = BrokenAfterCommas(BrokenAfterCommas(std::move(mainTranslation), ","), "，");
    Target()->SetText(mainTranslation);
}
