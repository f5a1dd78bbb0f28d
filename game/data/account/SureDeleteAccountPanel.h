#pragma once

#include "engine/ui/InputField.h"
#include "game/ui/PopupMenuForm.h"

// The second question, which nobody answers by mistake: a word must be written.
class SureDeleteAccountPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Check(const std::string& text);

    Ref<DelayButton> Ok_Btn;
    Ref<SceneObject> Ok_Gray_Obj;
    Ref<InputField> Claim_InputField;

    FIELDS(SureDeleteAccountPanel, PopupMenuForm, Ok_Btn, Ok_Gray_Obj, Claim_InputField)
};
