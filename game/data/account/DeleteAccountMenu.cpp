/*
 * Walks through the pages in areas, with currentArea telling where the player is. Both the ok and
 * the continue button lead to OnOkButtonClick, which erases the saves on leaving the word page and
 * quits on the last one. OnReset must run before the form is used again, since OnInit adds a
 * listener and starts from currentArea.
 */
#include "engine/core/Trimmed.h"
#include "engine/device/Device.h"
#include "engine/ui/InputField.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/ui/PopupMenuForm.h"

#include <vector>

// Deletes what is on this device, page by page: a warning, a word to write, and the farewell. For a game without a
// cloud; no way leads here otherwise.
class DeleteAccountMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnReset() override;
    void OnClose() override;

private:
    bool IsLastPage() const { return currentArea + 1 == static_cast<int>(areas.size()); }
    void ShowButtons();
    void RefreshOkButtonState();
    void OnOkButtonClick();
    void GoToNextPage();

    static constexpr const char* Confirm_String = "confirm";
    Ref<DelayButton> closeButton;
    Ref<DelayButton> okButton;
    Ref<DelayButton> continueButton;
    Ref<DelayButton> cancelButton;
    Ref<InputField> inputField;
    Ref<LocalizedText> okText;
    std::vector<Ref<SceneObject>> areas;
    int currentArea = 0;

    FIELDS(DeleteAccountMenu, PopupMenuForm, closeButton, okButton, continueButton, cancelButton, inputField, okText,
           areas)
};
FORM(DeleteAccountMenu)

namespace {

constexpr int PageOfWord = 1;

} // namespace

void DeleteAccountMenu::OnInit(const Value& userData)
{
    closeButton->OnInit([this] { OnClose(); });
    cancelButton->OnInit([this] { OnClose(); });
    okButton->OnInit([this] { OnOkButtonClick(); });
    continueButton->OnInit([this] { OnOkButtonClick(); });
    inputField->Changed.Add([this](const std::string&) { RefreshOkButtonState(); });
    for (int i = 0; i < static_cast<int>(areas.size()); ++i)
        areas[i]->SetActive(i == currentArea);
    ShowButtons();
}

// The first page asks with two buttons, all others with one.
void DeleteAccountMenu::ShowButtons()
{
    continueButton->Parent()->SetActive(currentArea == 0);
    okButton->SetActive(currentArea > 0);
    RefreshOkButtonState();
}

void DeleteAccountMenu::RefreshOkButtonState()
{
    // Only the word page can hold the button back. Spaces around the word don't matter but case
    // does: " confirm " passes, "Confirm" does not.
    const bool isReady = currentArea != PageOfWord || Trimmed(inputField->GetText()) == Confirm_String;
    okButton->SetInteractable(isReady);
    for (Image* image : okButton->GetAllBelow<Image>(true))
        image->SetMaterial(isReady ? nullptr : Material::Create("Grey"));
    okText->SetMaterialPreset(isReady ? MaterialPresetName::Btn_Green : MaterialPresetName::Btn_Grey);
}

void DeleteAccountMenu::OnOkButtonClick()
{
    // The erasure comes before the page turns, so the saves are already gone when the farewell is
    // shown.
    if (currentArea == PageOfWord)
        PlayerPrefsPro::EraseForGood();
    if (IsLastPage())
        Device::Get().Quit();
    else
        GoToNextPage();
}

void DeleteAccountMenu::GoToNextPage()
{
    areas[currentArea]->SetActive(false);
    SceneObject& page = *areas[++currentArea];
    // The scale is set to zero before the page becomes active, so it grows from nothing: to 1.03,
    // then back to 1, in 0.2 seconds each.
    page.SetScale(0);
    page.SetActive(true);
    Sequence().Append(page.ScaleTo(1.03f, 0.2f)).Append(page.ScaleTo(1, 0.2f)).LinkTo(&page);
    ShowButtons();
}

void DeleteAccountMenu::OnClose()
{
    // By now the saves have been erased, so closing here ends the game instead of going back to
    // it.
    if (IsLastPage())
        Device::Get().Quit();
    PopupMenuForm::OnClose();
}

void DeleteAccountMenu::OnReset()
{
    // Clearing the listeners first keeps the text change from reaching RefreshOkButtonState, and
    // the next OnInit from adding a second listener.
    inputField->Changed.Clear();
    inputField->SetText("", false);
    currentArea = 0;
}
