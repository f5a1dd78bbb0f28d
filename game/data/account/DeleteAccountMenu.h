#pragma once

#include "engine/ui/InputField.h"
#include "game/framework/language/LocalizedText.h"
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
