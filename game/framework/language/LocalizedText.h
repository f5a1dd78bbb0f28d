#pragma once

#include "engine/scene/Component.h"
#include "game/framework/language/MaterialPresetName.h"

#include <string>
#include <utility>
#include <vector>

class Text;

// Shows a term in the player's language on the label beside it. Without a term of its own, the label's text is the
// term, whoever wrote it there; a text that is no term stays as it is.
//
//     <Text name="Title" with="LocalizedText" term="Skill.Boosters" preset="Title_Blue"/>
//
//     Title->SetParameterValue("Level", "7", false);
//     Title->SetTerm("Skill.Unlock level");
class LocalizedText : public Component {
public:
    const std::string& Term() const { return term; }
    void SetTerm(const std::string& newTerm); // an empty one writes the old one anew
    void SetParameterValue(const std::string& name, const std::string& value, bool localize = true);
    void ClearParameters() { parameters.clear(); }
    void SetMaterialPreset(MaterialPresetName preset);

    const std::string& MainTranslation() const { return mainTranslation; } // what was shown last
    Text* Target() const;
    bool IsValid() const { return Target(); }
    void ApplyLanguageChange() { OnLocalize(); } // by the localization; hidden labels follow when they appear

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override;
    void WhenDressed() override { OnLocalize(); }

private:
    void OnLocalize();
    std::string FinalTerm(); // the label's own text when it has no other

    std::string term;
    std::string sample;        // fills the gaps until code does: "128", or "3|8" for two
    bool autoLineFeed = false; // breaks after commas, when it takes more than one line anyway
    std::string ownTerm;       // this and its translation go along when a row of a list is copied
    std::string mainTranslation;
    std::vector<std::pair<std::string, std::string>> parameters;

    FIELDS(LocalizedText, Component, term, sample, autoLineFeed, ownTerm, mainTranslation)
};
