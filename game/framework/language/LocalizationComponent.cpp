/*
 * Decides which language the game starts in and whether the large package has to be fetched, both
 * by what PackageOf holds, and finds the LocalizationManager that the calls in the header go to.
 */
#include "game/framework/language/LocalizationComponent.h"

#include "game/framework/GameFrameworkEntry.h"

COMPONENT(LocalizationComponent)

namespace {

constexpr std::string_view NeedDownLoadLanguagePackage = "ChineseLanguage"; // the only large one

}

void LocalizationComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    localizationManager = &GameFrameworkEntry::GetModule<LocalizationManager>();
}

// A saved name that can't be read becomes Unspecified, which has no package, so it ends in English
// as well.
Language LocalizationComponent::ChooseLanguage(const std::string& saved) const
{
    ::Language chosen = saved.empty() ? SystemLanguage() : FromText<::Language>(saved).value_or(Language::Unspecified);
    return CheckLanguageSupport(chosen) ? chosen : Language::English;
}

bool LocalizationComponent::RecentLanguageIsEastAsianLanguage() const
{
    ::Language language = Language();
    // Goes by the language in use, not by the device's.
    return language == Language::Japanese || language == Language::Korean || language == Language::ChineseSimplified ||
           language == Language::ChineseTraditional;
}

bool LocalizationComponent::IsNeedDownLoadLanguagePackage() const
{
    return PackageOf(SystemLanguage()).name == NeedDownLoadLanguagePackage;
}

void LocalizationComponent::DownLoadNeedLanguagePackage()
{
    if (IsNeedDownLoadLanguagePackage())
        AddDownload(std::string(NeedDownLoadLanguagePackage));
}
