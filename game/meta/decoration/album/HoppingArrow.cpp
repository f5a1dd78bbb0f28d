#include "engine/scene/Component.h"

// An arrow that hops over whatever is to be tapped next, for as long as it is seen.
class HoppingArrow : public Component {
protected:
    void WhenCreated() override { place = Position(); }
    void WhenEnabled() override;
    void WhenDisabled() override { KillTweens(); }

private:
    Vec2 place;

    FIELDS(HoppingArrow, Component)
};
COMPONENT(HoppingArrow)

void HoppingArrow::WhenEnabled()
{
    constexpr float Height = 60, HalfHop = 0.5f;
    SetPosition(place);
    MoveBy({0, Height}, HalfHop).Loops(-1, LoopKind::Yoyo);
}
