#include "game/guides/CommonGuideMenuByFinger.h"

#include "engine/render/Camera.h"

FORM(CommonGuideMenuByFinger)

void CommonGuideMenuByFinger::ShowGuide(const std::string& term, Vec3 target)
{
    // Above the middle and towards the side that has more room, so that the hand covers no words on the button.
    constexpr float Aside = 40, Outermost = 350;
    const float side = target.x * Camera::UnitsPerWorldUnit > Outermost ? -1 : 1;
    SetText(term);
    guideFinger->SetScale({side, 1, 1});
    guideFinger->SetWorldPosition(target + Vec3(side * Aside, Aside) * (1 / Camera::UnitsPerWorldUnit));
    guideFinger->SetActive(true);
    guideFinger->SetAsLastSibling();
}

void CommonGuideMenuByFinger::Follow(Vec3 way)
{
    GuideMenu::Follow(way);
    guideFinger->SetWorldPosition(guideFinger->WorldPosition() + way);
}
