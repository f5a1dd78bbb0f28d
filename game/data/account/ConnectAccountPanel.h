/*
 * Declares a popup whose save is static: it uses no member of the panel, so its answer may come
 * after the panel has closed.
 */
#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// The player's account: save now, log out, or delete it.
class ConnectAccountPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void SetTittleText();
    static void Synchronise();

    Ref<LocalizedText> Tittle_Text;
    Ref<DelayButton> GameSync_Btn;
    Ref<DelayButton> Quit_Btn;
    Ref<DelayButton> DeleteAccount_Btn;
    Ref<LocalizedText> Content_Text;

    FIELDS(ConnectAccountPanel, PopupMenuForm, Tittle_Text, GameSync_Btn, Quit_Btn, DeleteAccount_Btn, Content_Text)
};
