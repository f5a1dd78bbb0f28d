#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// Whoever closes this one leaves the last boxes behind, and the event is over.
class MergeGiveUpMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<DelayButton> m_MergeButton;
    Ref<LocalizedText> Words;
    std::string wordsWithoutBoxes; // where somebody who has none left can still go on

    FIELDS(MergeGiveUpMenu, PopupMenuForm, m_MergeButton, Words, wordsWithoutBoxes)
};
