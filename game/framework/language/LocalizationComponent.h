/*
 * Puts one component in front of LocalizationManager and hands calls for texts, fonts and labels
 * through to it. Support and culture names come from the tables behind Language.h instead and need
 * no manager. WhenCreated has to run before the calls that go through the manager, since it sets
 * the pointer. Requests for a download leave through AddDownload.
 */
#pragma once

#include "engine/core/Question.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/language/LocalizationManager.h"

#include <functional>
#include <string>
#include <vector>

// GameManager::Localization(): the language of the game and its texts. Labels take theirs by themselves, through
// LocalizedText.
//
//     GameManager::Localization().GetString("Skill.Unlock level", {"7"})
class LocalizationComponent : public GameFrameworkComponent {
public:
    ::Language Language() const { return localizationManager->Language(); }
    // The leading :: reaches the type, since inside this class plain Language names the method.
    void SetLanguage(::Language language) { localizationManager->SetLanguage(language); }
    ::Language SystemLanguage() const { return localizationManager->SystemLanguage(); }
    // For the first screen: the saved language, or else the device's; English when the game does not speak it.
    ::Language ChooseLanguage(const std::string& saved) const;
    void Init() { localizationManager->Init(); }
    bool CheckInitComplete() const { return localizationManager->CheckInitComplete(); }
    const std::string& CurrentFont() const { return localizationManager->CurrentFont(); }

    bool HasRawString(const std::string& key) const { return localizationManager->HasRawString(key); }
    std::string GetString(const std::string& key) const { return localizationManager->GetString(key); }
    std::string GetString(const std::string& key, const std::vector<std::string>& args) const
    {
        return localizationManager->GetString(key, args);
    }

    // A language counts as supported when its package has a name: PortugueseBrazil falls to None
    // and gives false.
    bool CheckLanguageSupport(::Language language) const { return !PackageOf(language).name.empty(); }
    bool RecentLanguageIsEastAsianLanguage() const;
    const std::string& GetCultureInfoFromLanguage(::Language language) const { return CultureOf(language); }

    std::string GetLanguagePackageName(::Language language) const
    {
        return localizationManager->GetLanguagePackageName(language);
    }
    bool IsNeedDownLoadLanguagePackage() const; // for the language of the device
    void DownLoadNeedLanguagePackage();
    // Starts with an answer that does nothing, so a request has no effect until another is put in
    // its place.
    static inline Question<void(const std::string& package)> AddDownload{[](const std::string&) {}};

    void RegisterLocalize(LocalizedText& label) { localizationManager->RegisterLocalize(label); }
    void UnregisterLocalize(LocalizedText& label) { localizationManager->UnregisterLocalize(label); }

protected:
    void WhenCreated() override;

private:
    // Null until WhenCreated; the module comes from GameFrameworkEntry and isn't deleted here.
    LocalizationManager* localizationManager = nullptr;
    FIELDS(LocalizationComponent, GameFrameworkComponent)
};
