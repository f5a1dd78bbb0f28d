/*
 * Keeps the way to the last question shut until the word is written, checking again as the text
 * changes.
 */
#include "game/data/account/SureDeleteAccountPanel.h"

#include "engine/core/LowerCase.h"
#include "game/data/account/DeleteAccountContinuePanel.h"
#include "game/ui/GameUIComponent.h"

FORM(SureDeleteAccountPanel)

void SureDeleteAccountPanel::OnInit(const Value& userData)
{
    // Listeners of an earlier opening go first, or they would pile up.
    Claim_InputField->Changed.Clear();
    Claim_InputField->SetText("", false);
    Claim_InputField->Changed.Add([this](const std::string& text) { Check(text); });
    Check("");
    Ok_Btn->OnInit([this] {
        GameManager::UI().ShowUIForm<DeleteAccountContinuePanel>(
            WhileAlive(this, [this](UIForm&) { GameManager::UI().HideUIForm(this); }));
    });
}

void SureDeleteAccountPanel::Check(const std::string& text)
{
    // Case does not matter, but spaces do: "CONFIRM" passes, "confirm " does not.
    const bool isConfirmed = LowerCase(text) == "confirm";
    Ok_Gray_Obj->SetActive(!isConfirmed);
    Ok_Btn->SetActive(isConfirmed);
}
