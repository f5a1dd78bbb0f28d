#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Button.h"

ENUM(EditKey, Left, Right, Home, End, Backspace, Delete, Return)

// A line or a paragraph that the player writes. Tapping it brings up the keyboard; tapping elsewhere, or return in a
// single line, ends the writing. Characters are what a reader sees as one: an accent or a skin colour does not count.
class InputField : public Button {
public:
    Event<const std::string&> Changed;
    Event<const std::string&> Finished; // confirmed, or left
    const std::string& GetText() const { return text; }
    void SetText(std::string newText, bool tells = true);
    void SetLimit(int characters) { limit = characters; }
    void Focus();
    void Leave();
    bool HasFocus() const { return Focused() == this; }
    static InputField* Focused(); // the one the keyboard writes into; null when there is none

    void Click() override;
    void TakeText(std::string_view typed); // from the keyboard
    void TakeKey(EditKey key);

protected:
    void WhenCreated() override;
    void EachFrame() override;
    void WhenDisabled() override;

private:
    void Erase(int from, int to); // characters
    void Change(std::string newText, int newCaret);
    void Show();
    void ShowCaret();

    std::string text;
    int limit = 0; // 0: none
    bool isMultiline = false;
    bool startsAnew = false;  // as for numbers: the first character typed takes the place of what was there
    bool isUntouched = false; // since it has the keyboard, and to start anew
    int caret = 0;            // characters before it
    double blinkStart = 0;
    Ref<Text> Label;
    Ref<SceneObject> Placeholder;
    Ref<SceneObject> Caret;

    FIELDS(InputField, Button, text, limit, isMultiline, startsAnew, Label, Placeholder, Caret)
};
