#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Question.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/language/Language.h"
#include "game/framework/language/TermStore.h"

#include <set>
#include <string>
#include <string_view>
#include <vector>

class LocalizedText;

// Knows the language of the game: finds its texts, gives all labels its font, and has the interface built anew when
// the player chooses another one.
class LocalizationManager : public GameFrameworkModule {
public:
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

    ::Language SystemLanguage() const;
    ::Language Language() const { return language; }
    void SetLanguage(::Language newLanguage); // the first time, Init follows
    void Init();
    bool CheckInitComplete() const { return isInitComplete; }
    const std::string& CurrentFont() const { return currentFont; } // its name; empty until Init

    bool HasRawString(const std::string& key) const { return GetRawString(key); }
    std::string GetString(const std::string& key) const; // the key itself when it has no text
    std::string GetString(const std::string& key, const std::vector<std::string>& args) const;
    std::string GetLanguagePackageName(::Language ofLanguage) const;

    void RegisterLocalize(LocalizedText& label) { localizeRegistry.insert(&label); }
    void UnregisterLocalize(LocalizedText& label) { localizeRegistry.erase(&label); }

    static inline Question<void()> RebuildInterface{[] {}};

private:
    bool HasLanguagePackage() const;
    const std::string* GetRawString(const std::string& key) const;
    std::string_view PluralType(int number) const;

    ::Language language = Language::Unspecified;
    TermStore terms;
    std::string currentFont;
    bool isInitComplete = false;
    bool isInterfaceOutdated = false;          // its forms were made for another language
    std::set<LocalizedText*> localizeRegistry; // those that are shown
};
