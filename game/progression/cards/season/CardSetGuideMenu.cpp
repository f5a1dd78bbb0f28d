#include "game/progression/cards/season/CardSetGuideMenu.h"

#include "game/ui/GameUIComponent.h"
#include "game/ui/ShowThen.h"

FORM(CardSetGuideMenu)

void CardSetGuideMenu::PointAt(DelayButton& button, Action whenOver)
{
    ShowThen("CardSetGuideMenu", whenOver, Ref<DelayButton>(&button));
}

void CardSetGuideMenu::OnInit(const Value& userData)
{
    target = userData ? userData.As<Ref<DelayButton>>() : nullptr;
}

void CardSetGuideMenu::OnShow()
{
    constexpr float Dark = 0.78f;
    guideImage->SetAlpha(0);
    guideImage->FadeTo(Dark, 0.25f);
    if (target)
        GameManager::UI().HideUIForm("GlobalMaskPanel"); // a step of the arrival may have held off taps
    guideArrow->SetActive(static_cast<bool>(target));    // the season that is over leaves the map then
    if (!target)
        return;
    lifted.emplace(*target, *this);
    target->SetInteractable(true);
    target->Clicked.Add({this, &CardSetGuideMenu::End});
    PlaceArrow();
}

// Towards the middle of the screen.
void CardSetGuideMenu::PlaceArrow()
{
    const Rect bounds = target->WorldBounds();
    const bool isRight = bounds.Center().x > 0;
    guideArrow->SetWorldPosition({isRight ? bounds.Left() : bounds.Right(), bounds.Center().y, 0});
    guideArrow->SetScale({isRight ? -1.0f : 1.0f, 1, 1});
    guideArrow->SetAsLastSibling();
}

// Buttons of the map move when another one comes, and go when an event ends. And one whose screen was covered does
// nothing any more.
void CardSetGuideMenu::OnUpdate(float, float)
{
    if (!target || (lifted && !lifted->IsPlaceInSight()))
        OnClose();
    else if (lifted && lifted->Follow() != Vec3())
        PlaceArrow();
}

void CardSetGuideMenu::OnReset()
{
    if (target)
        target->Clicked.Remove({this, &CardSetGuideMenu::End});
    if (lifted)
        lifted->PutBack();
    lifted.reset();
    target = nullptr;
}
