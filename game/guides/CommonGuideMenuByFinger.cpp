#include "game/guides/CommonGuideMenuByFinger.h"

FORM(CommonGuideMenuByFinger)

void CommonGuideMenuByFinger::ShowGuide(const std::string& term, Vec3 target)
{
    SetText(term);
    guideFinger->SetWorldPosition(target);
    guideFinger->SetActive(true);
    guideFinger->SetAsLastSibling();
}
