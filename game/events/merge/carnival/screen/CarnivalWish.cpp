/*
 * Puts a picture and a tap action on a wish, and lets it shrink briefly when its thing arrives.
 */
#include "game/events/merge/carnival/screen/CarnivalWish.h"

COMPONENT(CarnivalWish)

void CarnivalWish::Show(const std::string& picture, Action tapped)
{
    SetActive(true);
    image->SetSprite(picture);
    button->OnInit(std::move(tapped));
}

void CarnivalWish::Receive()
{
    constexpr float Yield = -0.15f, Time = 0.2f;
    PunchScale({Yield, Yield, Yield}, Time);
}
