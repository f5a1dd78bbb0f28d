/*
 * Holds the current language and answers keys with its texts. SetLanguage stores a choice; Init
 * then falls back to English if the font is not on the device, loads the terms, hands font and
 * culture to Text and has the registered labels write themselves anew. Init only marks the
 * interface as outdated, and the next Update rebuilds it. Lookups go through GetRawString to the
 * TermStore, and those with arguments pass through TermFormat as well.
 */
#include "game/framework/language/LocalizationManager.h"

#include "engine/assets/Assets.h"
#include "engine/core/ToNumber.h"
#include "engine/device/Device.h"
#include "engine/text/Text.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/language/TermFormat.h"

#include <optional>
#include <stdexcept>
#include <utility>

MODULE(LocalizationManager)

namespace {

std::string_view ArabicPluralType(int number)
{
    return number == 0                    ? "Zero"
           : number == 1                  ? "One"
           : number == 2                  ? "Two"
           : number > 2 && number <= 10   ? "Few"
           : number > 10 && number <= 100 ? "Many"
                                          : "Plural";
}

std::string_view RussianPluralType(int number)
{
    // The teens come before the last digit is looked at: 11 and 112 are "Plural", while 21 is
    // "One" and 22 is "Few".
    if (number == 0)
        return "Zero";
    if (number % 100 >= 11 && number % 100 <= 14)
        return "Plural";
    return number % 10 == 1 ? "One" : number % 10 >= 2 && number % 10 <= 4 ? "Few" : "Plural";
}

} // namespace

Language LocalizationManager::SystemLanguage() const
{
    return LanguageOfDevice(Device::Get().facts.language);
}

void LocalizationManager::SetLanguage(::Language newLanguage)
{
    if (newLanguage == Language::Unspecified) {
        Log::Error("Language is invalid.");
        return;
    }
    if (newLanguage == language)
        return;
    // Must be read before language is overwritten. The first choice starts from Unspecified and
    // leaves Init to the caller; a later one runs it here.
    bool isSwitch = language != Language::Unspecified;
    language = newLanguage;
    if (isSwitch)
        Init();
}

void LocalizationManager::Init()
{
    // A language must be set by now, since GetLanguagePackageName throws for Unspecified. The
    // fallback replaces the choice itself, so Language() answers English from here on.
    if (!HasLanguagePackage())
        language = Language::English;
    terms.Load(language);
    currentFont = PackageOf(language).font;
    Text::SetLanguage(CultureOf(language), currentFont, language == Language::Arabic);
    isInitComplete = true;
    isInterfaceOutdated = true;
    // Comes after terms and font are in place, because each label fetches its text at once. No
    // label may leave the registry during this walk, as that would invalidate the iterator.
    for (LocalizedText* label : localizeRegistry)
        label->ApplyLanguageChange();
}

bool LocalizationManager::HasLanguagePackage() const
{
    const std::string package = GetLanguagePackageName(language);
    if (package.empty())
        return false;
    const std::string_view font = PackageOf(language).font;
    bool isHere = Assets::Get().Has(AssetKind::Font, font);
    if (!isHere)
        Log::Info("Load Font {0} fail.Reason:{1}", font, package + " is not on the device");
    return isHere;
}

void LocalizationManager::Update(float, float)
{
    // The flag is cleared before the call, so a language change made while rebuilding is kept for
    // the next Update.
    if (std::exchange(isInterfaceOutdated, false))
        RebuildInterface();
}

void LocalizationManager::Shutdown()
{
    localizeRegistry.clear();
    // Makes the next SetLanguage count as a first choice again, which does not run Init by itself.
    language = Language::Unspecified;
    isInitComplete = false;
}

std::string LocalizationManager::GetLanguagePackageName(::Language ofLanguage) const
{
    if (ofLanguage == Language::Unspecified)
        throw std::invalid_argument("language is Unspecified");
    std::string_view name = PackageOf(ofLanguage).name;
    if (name.empty())
        Log::Warning("{0} Language Package not match", ToText(ofLanguage));
    return std::string(name);
}

const std::string* LocalizationManager::GetRawString(const std::string& key) const
{
    if (key.empty())
        Log::Error("Key is invalid.");
    return terms.Find(key);
}

std::string LocalizationManager::GetString(const std::string& key) const
{
    const std::string* raw = GetRawString(key);
    return raw ? *raw : key;
}

std::string LocalizationManager::GetString(const std::string& key, const std::vector<std::string>& args) const
{
    const std::string* raw = GetRawString(key);
    if (!raw)
        return key;
    // Only the first argument chooses the plural form: "3" in Russian gives "Few". If it is no
    // number, the raw text goes to Fill unchanged.
    std::optional<int> number = args.empty() ? std::nullopt : ToNumber<int>(args.front());
    try {
        return TermFormat::Fill(number ? TermFormat::GetPluralTranslation(PluralType(*number), *raw) : *raw, args);
    } catch (const std::invalid_argument& error) {
        // A text that cannot be filled shows its key, raw form and reason on the label instead of
        // stopping the caller.
        return Format("<Error>{0},{1},{2}", key, *raw, error.what());
    }
}

// The names answered here must match the marks in the texts, as in "[ruq_Few]". A kind without a
// mark gets the first form.
std::string_view LocalizationManager::PluralType(int number) const
{
    switch (language) {
    case Language::Arabic:
        return ArabicPluralType(number);
    case Language::Russian:
        return RussianPluralType(number);
    case Language::Indonesian:
    case Language::Hindi:
        return "Plural";
    default:
        return number == 0 ? "Zero" : number == 1 ? "One" : "Plural";
    }
}
