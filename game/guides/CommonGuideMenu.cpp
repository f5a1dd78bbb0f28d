/*
 * Adds a swinging arrow and taps on the background to the guide menu. The arrow's ends and
 * direction are kept, so that Follow can start it anew when its target moves. OnReset stops the
 * arrow and the pending timer and undoes the flip.
 */
#include "game/guides/CommonGuideMenu.h"

FORM(CommonGuideMenu)

void CommonGuideMenu::OnInit(const Value& userData)
{
    GuideMenu::OnInit(userData);
    tipBox->SetNoBtnBoxBottomPadding(70);
    guideImage->InitClick();
}

void CommonGuideMenu::PointAt(const Placed& thing)
{
    constexpr float Near = 50, Far = 90, Room = 150; // from its edge
    const Rect bounds = thing.WorldBounds();
    const float unit = thing.WorldScale().y;
    // Goes above the thing if 150 scaled units fit under the menu's top. With unit 1, a thing's
    // top at 400 and the menu's at 640, 550 fits, and the arrow swings between 450 and 490,
    // pointing down; a top at 500 would need 650, so it goes below.
    const bool isAbove = bounds.Top() + Room * unit < WorldBounds().Top();
    const auto at = [&](float distance) {
        return Vec3(bounds.Center().x, isAbove ? bounds.Top() + distance * unit : bounds.Bottom() - distance * unit);
    };
    ShowGuideArrow(at(Near), at(Far), isAbove ? PromptBoxShowDirection::Down : PromptBoxShowDirection::Up);
}

void CommonGuideMenu::ShowGuideArrow(Vec3 startPos, Vec3 endPos, PromptBoxShowDirection direction)
{
    // Indexed by the direction's value, so the turns must keep the order of that enum.
    constexpr float Turns[] = {0, 180, 90, 270}; // it points up by itself
    arrow = {startPos, endPos, direction};
    // The old swing never ends by itself and would pull the arrow against the new one.
    guideArrowSequence.Kill();
    guideArrow->SetWorldPosition(startPos);
    guideArrow->SetRotation(Turns[static_cast<int>(direction)]);
    guideArrow->SetActive(true);
    guideArrow->SetAsLastSibling();
    guideArrowSequence = guideArrow->WorldMoveTo(endPos, 1).Ease(Ease::InOutSine).Loops(-1, LoopKind::Yoyo);
}

void CommonGuideMenu::Follow(Vec3 way)
{
    GuideMenu::Follow(way);
    if (guideArrow->IsActive())
        ShowGuideArrow(arrow.start + way, arrow.end + way, arrow.direction);
}

void CommonGuideMenu::HideGuideArrow()
{
    guideArrowSequence.Kill();
    guideArrow->SetActive(false);
}

void CommonGuideMenu::FilpGuide(bool flip)
{
    if (Side)
        Side->SetScale({flip ? -1.0f : 1.0f, 1, 1});
}

void CommonGuideMenu::HideGuideImage()
{
    // A fade still running would overwrite the alpha set next.
    guideImage->KillTweens();
    guideImage->SetAlpha(0);
    guideImage->SetTakesTaps(false);
    guideImage->raycastAll = true;
}

void CommonGuideMenu::EnableBgClick(float delayTime)
{
    // The timer is kept so that OnReset can stop it before it fires. Once it has fired, the next
    // press anywhere acts as the OK button, a single time, as the image drops the callback when it
    // calls it.
    bgClick = After(delayTime, [this] {
        guideImage->raycastAll = true;
        guideImage->onAreaClick = [this] { tipBox->OkButton().Clicked(); };
    });
}

void CommonGuideMenu::OnReset()
{
    GuideMenu::OnReset();
    // Otherwise a late timer would set the OK callback on a menu already reset.
    bgClick.Kill();
    guideImage->SetTakesTaps(true);
    HideGuideArrow();
    guideArrow->SetScale(1);
    FilpGuide(false);
}
