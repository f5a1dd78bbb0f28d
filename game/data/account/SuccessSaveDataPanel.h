#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// The player is signed in. Leaving it looks into the cloud.
class SuccessSaveDataPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<DelayButton> Close_btn;
    Ref<DelayButton> Continue_Btn;
    Ref<LocalizedText> GlyphicZorvLocalize;

    FIELDS(SuccessSaveDataPanel, PopupMenuForm, Close_btn, Continue_Btn, GlyphicZorvLocalize)
};
