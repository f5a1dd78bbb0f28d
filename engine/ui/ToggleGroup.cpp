/*
 * Holds the toggles that joined and, when one is chosen, switches the rest off through their own
 * SetOn.
 */
#include "engine/ui/ToggleGroup.h"

#include "engine/ui/Toggle.h"

COMPONENT(ToggleGroup)

Toggle* ToggleGroup::Chosen() const
{
    for (const Ref<Toggle>& toggle : toggles)
        if (toggle && toggle->IsOn())
            return toggle.Get();
    return nullptr;
}

void ToggleGroup::Join(Toggle& toggle)
{
    // Whoever joined first while on stays on. This runs before the newcomer is listed, or Chosen
    // could find the newcomer itself.
    if (toggle.IsOn() && Chosen())
        toggle.SetOn(false, false);
    toggles.emplace_back(toggle);
}

void ToggleGroup::Leave(Toggle& toggle)
{
    std::erase(toggles, Ref<Toggle>(toggle));
}

void ToggleGroup::Choose(Toggle& chosen, bool tells)
{
    for (const Ref<Toggle>& toggle : std::vector(toggles)) // listeners may close what they belong to
        if (toggle && toggle.Get() != &chosen)
            toggle->SetOn(false, tells);
}
