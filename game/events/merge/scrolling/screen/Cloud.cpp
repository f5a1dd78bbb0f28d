/*
 * Shows one of two pictures for a cloud and can dim both for a moment.
 */
#include "game/events/merge/scrolling/screen/Cloud.h"

COMPONENT(Cloud)

void Cloud::Show(int newNumber, bool isNext)
{
    number = newNumber;
    m_SpriteWhite->SetActive(isNext);
    m_SpriteGrey->SetActive(!isNext);
}

void Cloud::Darken()
{
    constexpr Color Dark{0.7f, 0.7f, 0.7f};
    constexpr float Time = 0.2f, Stay = 0.3f;
    for (const Ref<Image>& image : {m_SpriteWhite, m_SpriteGrey}) {
        // A fade still running from an earlier call would pull at the same colour as the new one.
        image->KillTweens();
        Sequence()
            .Append(image->ColorTo(Dark, Time))
            .Wait(Stay)
            .Append(image->ColorTo(Color(), Time))
            .OwnedBy(image.Get());
    }
}
