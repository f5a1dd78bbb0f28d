#include "engine/core/Trimmed.h"
#include "engine/ui/Characters.h"
#include "engine/ui/InputField.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/UIExtension.h"

// Asks once by what name the neighbours may know the player.
class PersonRankName : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Confirm();

    Ref<InputField> PlayerName_Input;
    Ref<DelayButton> okButton;

    FIELDS(PersonRankName, PopupMenuForm, PlayerName_Input, okButton)
};
FORM(PersonRankName)

namespace {

// Where a character is a syllable or a word, two make a name, and in Thai even one does. Vietnamese has An, Hà and Vy.
int ShortestName()
{
    switch (GameManager::Localization().Language()) {
    case Language::Thai:
        return 1;
    case Language::ChineseSimplified:
    case Language::ChineseTraditional:
    case Language::Hindi:
    case Language::Japanese:
    case Language::Korean:
    case Language::Vietnamese:
        return 2;
    default:
        return 3;
    }
}

} // namespace

void PersonRankName::OnInit(const Value&)
{
    GameManager::PlayerData().SetRecordSetPlayerName(); // nobody is asked twice
    PlayerName_Input->SetText("", false);
    PlayerName_Input->Focus();
    okButton->OnInit([this] { Confirm(); });
}

void PersonRankName::Confirm()
{
    const std::string name(Trimmed(PlayerName_Input->GetText()));
    if (CountCharacters(name) < ShortestName()) {
        UIExtension::ShowWeakHint(name.empty() ? "PersonRank.The name field is required"
                                               : "PersonRank.Type at least three characters.");
        return PlayerName_Input->Focus();
    }
    GameManager::PlayerData().SetPlayerName(name);
    GameManager::Objective().ChangeObjectiveProgress(ObjectiveType::Set_Name, 1);
    UIExtension::ShowWeakHint("PersonRank.Edited successfully");
    OnClose();
}
