#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Button.h"

// A line or a paragraph that the player writes. Tapping it brings up the keyboard.
class InputField : public Button {
public:
    Event<const std::string&> Changed;
    Event<const std::string&> Finished; // confirmed, or left
    const std::string& GetText() const { return text; }
    void SetText(std::string newText, bool tells = true);
    void SetLimit(int characters) { limit = characters; }
    void Focus();
    void Leave();
    bool HasFocus() const;

    void Click() override { Focus(); }
    void TakeText(std::string_view typed); // from the keyboard
    void TakeKey(int key);                 // left, right, home, end, backspace, delete, return

protected:
    void WhenCreated() override;
    void EachFrame() override;
    void WhenDisabled() override;

private:
    void Show();
    std::string text;
    int limit = 0; // 0: none
    bool isMultiline = false;
    int caret = 0;
    Ref<Text> Label;
    Ref<SceneObject> Placeholder;
    Ref<SceneObject> Caret;

    FIELDS(InputField, Button, text, limit, isMultiline, Label, Placeholder, Caret)
};
