#include "game/events/seasonal/town/TownGuide.h"

#include "game/framework/AnviloExtension.h"

#include <cmath>

COMPONENT(TownGuide)

void TownGuide::Explain(const std::string& term, Placed& control)
{
    const Vec3 Below{0, -200, 0}, Above{315, 245, 0}; // where its words have room
    End();
    SetActive(true);
    lifted.emplace(control, *this);
    const bool isHigh = control.LocalPosition().y > 0;
    guideBoxObj->SetLocalPosition(control.LocalPosition() + (isHigh ? Below : Above));
    if (isHigh) // the gift stands at the other end of its bar in Arabic
        AnviloExtension::SetLocalPositionX(*Speech,
                                           std::copysign(Speech->LocalPosition().x, -control.LocalPosition().x));
    upArrowObj->SetActive(isHigh);
    downArrowObj->SetActive(!isHigh);
    guideText->SetTerm(term);
}

void TownGuide::EachFrame()
{
    if (lifted)
        guideBoxObj->SetWorldPosition(guideBoxObj->WorldPosition() + lifted->Follow());
}

void TownGuide::End()
{
    if (lifted)
        lifted->PutBack();
    lifted.reset();
    SetActive(false);
}
