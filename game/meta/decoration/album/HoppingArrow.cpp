#include "game/meta/decoration/album/HoppingArrow.h"

COMPONENT(HoppingArrow)

void HoppingArrow::WhenEnabled()
{
    constexpr float Height = 60, HalfHop = 0.5f;
    SetPosition(place);
    MoveBy({0, Height}, HalfHop).Loops(-1, LoopKind::Yoyo);
}
