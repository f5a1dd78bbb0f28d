#include "game/meta/decoration/area/RestoringScreen.h"

bool RestoringScreen::PlayShinningFly(Vec3)
{
    return false;
}

bool RestoringScreen::PlayBroom(Action)
{
    return false;
}

bool RestoringScreen::PlayBgUpgradeEffect()
{
    return false;
}

bool RestoringScreen::PlayDialogBubble(const IdleDialogueData&, const DialogBubblePlace&, bool)
{
    return false;
}

bool RestoringScreen::PlayDialogBubble(const std::string&, const DialogBubblePlace&, bool)
{
    return false;
}
