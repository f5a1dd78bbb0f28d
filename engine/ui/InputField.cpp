/*
 * Keeps a text and a caret, both measured in characters as a reader sees them, while at most one
 * field holds the keyboard. Focusing hands two callbacks to the keyboard, one for typed text and
 * one for keys. Both lead through the same change, which stores the text, clamps the caret,
 * refreshes what is seen and reports only real differences. Setting the text from code takes its
 * own path and can be silent. Leaving gives the keyboard back and reports the final text.
 */
#include "engine/ui/InputField.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Font.h"
#include "engine/text/RichText.h"
#include "engine/ui/Characters.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/TextTarget.h"

#include <SDL_keycode.h>

COMPONENT(InputField)

namespace {

constexpr double BlinkSeconds = 0.5;

Ref<InputField>& FocusedField()
{
    static Ref<InputField> field;
    return field;
}

EditKey KeyFor(int key)
{
    switch (key) {
    case SDLK_LEFT:
        return EditKey::Left;
    case SDLK_RIGHT:
        return EditKey::Right;
    case SDLK_HOME:
        return EditKey::Home;
    case SDLK_END:
        return EditKey::End;
    case SDLK_BACKSPACE:
        return EditKey::Backspace;
    case SDLK_DELETE:
        return EditKey::Delete;
    default:
        return EditKey::Return;
    }
}

bool IsEditKey(int key)
{
    // KeyFor answers Return for keys it does not know too, so that answer is checked against the
    // two real return keys.
    return KeyFor(key) != EditKey::Return || key == SDLK_RETURN || key == SDLK_KP_ENTER;
}

int CodePoints(std::string_view text)
{
    // Bytes of the form 10xxxxxx continue a code point and are not counted: an "é" stored as C3 A9
    // counts once.
    return static_cast<int>(std::count_if(text.begin(), text.end(), [](char byte) { return (byte & 0xC0) != 0x80; }));
}

// What is pasted may hold anything; a line has no breaks and no text has control characters.
std::string Cleaned(std::string_view typed, bool keepsLines)
{
    std::string cleaned;
    for (char letter : typed)
        if (letter == '\n' && !keepsLines)
            cleaned += ' ';
        else if (letter == '\n' || (static_cast<unsigned char>(letter) >= ' ' && letter != 127))
            cleaned += letter;
    return cleaned;
}

// Emojis are in none of our fonts: a name would be a row of empty boxes.
bool IsInFonts(std::string_view character)
{
    const char32_t base = DecodeUtf8(character).front(); // accents join it
    return base == '\n' || Font::For(base, Font::Default()).Has(base);
}

} // namespace

InputField* InputField::Focused()
{
    return FocusedField().Get();
}

void InputField::WhenCreated()
{
    caret = CountCharacters(text);
    Show();
}

void InputField::WhenDisabled()
{
    Leave();
    Button::WhenDisabled();
}

void InputField::Click()
{
    if (!IsInteractable())
        return;
    Focus();
    Clicked();
}

void InputField::Focus()
{
    if (HasFocus())
        return;
    // The other field must leave first: its Leave empties the shared focus and the keyboard's
    // callbacks, which would undo ours if it came later.
    if (InputField* other = Focused())
        other->Leave();
    FocusedField() = this;
    caret = CountCharacters(text);
    isUntouched = startsAnew;
    TypeInto({WhileAlive(this, [this](std::string_view typed) { TakeText(typed); }), WhileAlive(this, [this](int key) {
                  if (IsEditKey(key))
                      TakeKey(KeyFor(key));
              })});
    Show();
}

void InputField::Leave()
{
    if (!HasFocus())
        return;
    // Cleared before Show, which hides the caret and may bring back the placeholder only without
    // focus. Finished comes last, so that its listeners find the field already left.
    FocusedField() = nullptr;
    TypeInto({});
    Show();
    Finished(text);
}

void InputField::SetText(std::string newText, bool tells)
{
    if (limit > 0)
        newText = FirstCharacters(newText, limit);
    if (newText == text)
        return;
    text = std::move(newText);
    caret = CountCharacters(text);
    Show();
    if (tells)
        Changed(text);
}

void InputField::TakeText(std::string_view typed)
{
    std::string added = Cleaned(typed, isMultiline);
    if (Label)
        added = CharactersThat(added, IsInFonts);
    // The old text goes only when something usable was typed: if every character was filtered out,
    // the field stays untouched.
    if (!added.empty() && std::exchange(isUntouched, false))
        Erase(0, CountCharacters(text));
    // With a limit of 10 and 8 characters there, 2 more fit; with no room left nothing is added.
    if (limit > 0)
        added = FirstCharacters(added, limit - CountCharacters(text));
    if (added.empty())
        return;
    size_t place = ByteOfCharacter(text, caret);
    std::string changed = text;
    changed.insert(place, added);
    // Counted anew, since an accent joins the letter before it.
    int newCaret = CountCharacters(std::string_view(changed).substr(0, place + added.size()));
    Change(std::move(changed), newCaret);
}

void InputField::TakeKey(EditKey key)
{
    int end = CountCharacters(text);
    // Any key ends the untouched state, but only the two erasing keys clear the whole text; an
    // arrow keeps it for editing.
    if (std::exchange(isUntouched, false) && (key == EditKey::Backspace || key == EditKey::Delete))
        return Erase(0, end);
    switch (key) {
    case EditKey::Left:
        return Change(text, caret - 1);
    case EditKey::Right:
        return Change(text, caret + 1);
    case EditKey::Home:
        return Change(text, 0);
    case EditKey::End:
        return Change(text, end);
    case EditKey::Backspace:
        // At the very start this asks for -1, which Erase ignores. Delete at the end finds the
        // same byte twice, removes nothing and so reports nothing.
        return Erase(caret - 1, caret);
    case EditKey::Delete:
        return Erase(caret, caret + 1);
    case EditKey::Return:
        return isMultiline ? TakeText("\n") : Leave();
    }
}

void InputField::Erase(int from, int to)
{
    if (from < 0)
        return;
    size_t start = ByteOfCharacter(text, from);
    std::string shorter = text;
    shorter.erase(start, ByteOfCharacter(text, to) - start);
    Change(std::move(shorter), from);
}

void InputField::Change(std::string newText, int newCaret)
{
    // Compared before the move, since caret keys come through here with the text as it was and
    // must not raise Changed.
    bool isNew = newText != text;
    text = std::move(newText);
    caret = std::clamp(newCaret, 0, CountCharacters(text));
    Show();
    if (isNew)
        Changed(text);
}

void InputField::Show()
{
    if (Label)
        Label->SetText(text);
    if (Placeholder)
        Placeholder->SetActive(text.empty() && !HasFocus());
    // Starting the blink again keeps the caret lit just after each key or letter.
    if (Clock::Exists())
        blinkStart = Clock::Get().RealTime();
    ShowCaret();
}

void InputField::ShowCaret()
{
    if (!Caret)
        return;
    // Lit for the first half second of each whole one, and only with focus.
    bool isLit = HasFocus() && std::fmod(Clock::Get().RealTime() - blinkStart, 2 * BlinkSeconds) < BlinkSeconds;
    Caret->SetActive(isLit);
    if (!isLit || !Label)
        return;
    // The label is asked by code points, not by characters: an "e" with a separate accent is one
    // step of the caret but two code points.
    Rect next = Label->CharacterBounds(CodePoints(text.substr(0, ByteOfCharacter(text, caret))));
    Caret->SetWorldPosition(Label->ToWorld() * Vec2{next.Left(), next.Center().y});
}

void InputField::EachFrame()
{
    if (!HasFocus())
        return;
    ShowCaret();
    const Pointer& pointer = Pointer::Get();
    if (!pointer.WentDown())
        return;
    // A press on nothing, or on something not below this field, ends the writing.
    SceneObject* under = pointer.Under(pointer.Screen());
    if (!under || !under->IsBelow(*this))
        Leave();
}
