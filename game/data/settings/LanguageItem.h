#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Toggle.h"
#include "game/framework/language/Language.h"

// A language to choose. Its object is called like it.
class LanguageItem : public Component {
public:
    void OnInit();
    ::Language Language() const { return FromText<::Language>(Name()).value_or(::Language::Unspecified); }

private:
    void OnButtonClick() const;

    Ref<::Toggle> Toggle;
    Ref<Text> Letter;
    Ref<Text> Label;

    FIELDS(LanguageItem, Component, Toggle, Letter, Label)
};
