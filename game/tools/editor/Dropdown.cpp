/*
 * Opens a list of options at a click and takes the tapped one as its value, which is the index of
 * the child. Options are wired once, at creation, so children added later do not react.
 */
#include "game/tools/editor/Dropdown.h"

#include "engine/scene/SceneObject.h"

COMPONENT(Dropdown)

void Dropdown::WhenCreated()
{
    Options->SetActive(false);
    for (int i = 0; i < static_cast<int>(Options->Children().size()); ++i)
        Options->Child(i).GetBelow<Button>(true)->OnClick([this, i] {
            Options->SetActive(false);
            SetValue(i);
        });
}

void Dropdown::SetValue(int newValue, bool tells)
{
    value = newValue;
    // The value must be the index of an existing option, since the caption is copied from it.
    // Changed is told even when the value is the same as before.
    Caption->SetText(Options->Child(value).GetBelow<Text>(true)->GetText());
    if (tells)
        Changed(value);
}

void Dropdown::Click()
{
    Options->SetActive(!Options->IsActive());
    Button::Click();
}
