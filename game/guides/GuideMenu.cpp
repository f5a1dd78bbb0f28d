#include "game/guides/GuideMenu.h"

#include "engine/motion/Arrival.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Pointer.h"
#include "game/framework/DataNodeComponent.h"

#include <algorithm>
#include <utility>

COMPONENT(GuideMenu)

namespace {

constexpr const char* GuideBlock = "GuideBlock"; // 1 while there is a guide, for whoever asks

} // namespace

void GuideMenu::OnInit(const Value& userData)
{
    hasWords = false;
    place = userData ? userData.As<Vec3>() : Vec3();
    tipBox->SetOkButton(true);
    tipBox->OkButton().OnInit([this] { OnOkButtonClick(); });
    tipBox->OkButton().WaitUntilSeen(); // it may lie where a tile was about to be tapped
}

void GuideMenu::SetText(const std::string& term)
{
    hasWords = true;
    tipBox->SetText(term);
}

void GuideMenu::OnShow()
{
    constexpr float Dark = 0.78f;
    if (!hasWords) // whoever was to speak has gone while it loaded
        return OnClose();
    guideImage->SetAlpha(0);
    guideImage->FadeTo(Dark, 0.2f);
    GameManager::DataNode().SetData(GuideBlock, 1);
    tipBox->OnShow(place);
}

void GuideMenu::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    Vec3 way; // of the last one: they stand together, and the words beside it
    for (LiftedControl& each : lifted)
        way = each.Follow();
    if (way != Vec3())
        Follow(way);
    if (IsStuck(realElapseSeconds) || (AutoHide && Pointer::Get().WentDown()))
        OnClose();
}

// Words have no room to go aside.
void GuideMenu::Follow(Vec3 way)
{
    tipBox->SetWorldPosition(tipBox->WorldPosition() + Vec3(0, way.y));
}

// Nobody could end it any more: the buttons have gone, or are locked because something has covered their screen. A tap
// locks them as well, but only for a moment. And a button that was lifted would act for a screen that has gone.
bool GuideMenu::IsStuck(float elapseSeconds)
{
    constexpr float Moment = 1;
    if (!std::ranges::all_of(lifted, &LiftedControl::IsPlaceInSight))
        return true;
    const auto isAny = [this](auto isSo) {
        return ending.empty() ||
               std::ranges::any_of(ending, [&](const auto& button) { return button && isSo(*button); });
    };
    const bool isLocked = !isAny([](const DelayButton& button) { return button.IsInteractable(); });
    secondsLocked = isLocked ? secondsLocked + elapseSeconds : 0;
    return secondsLocked > Moment || !isAny([](const DelayButton& button) { return button.IsActiveInTree(); });
}

void GuideMenu::Lift(Placed& control)
{
    for (const LiftedControl& each : lifted)
        if (each.Is(control))
            return;
    for (SceneObject* around = control.Parent(); around; around = around->Parent())
        if (Arrival* arrival = around->Get<Arrival>())
            arrival->Complete(); // else the control would keep the place and the size of that moment
    lifted.emplace_back(control, *this);
}

void GuideMenu::PutBack()
{
    for (LiftedControl& each : std::exchange(lifted, {}))
        each.PutBack();
}

void GuideMenu::EndWith(DelayButton& button)
{
    button.Clicked.Add({this, &GuideMenu::End});
    ending.emplace_back(&button);
}

void GuideMenu::SpeakBeside(Placed& control)
{
    constexpr float Distance = 170; // the one who speaks sits on the box
    const Rect bounds = control.WorldBounds();
    const float height = tipBox->BoxSize().y;
    const float top = ToLocal({0, bounds.Top()}).y;
    const float bottom = ToLocal({0, bounds.Bottom()}).y;
    const bool isBelow = LocalRect().Top() - top < bottom - LocalRect().Bottom();
    place = {0, isBelow ? bottom - Distance - height / 2 : top + Distance + height / 2, 0};
    tipBox->OnShow(place);
}

void GuideMenu::AttachButton(DelayButton& button)
{
    auto& copy = *button.Clone(this).Get<DelayButton>();
    copy.SetWorldPosition(button.WorldPosition());
    extraList.emplace_back(&copy.ThisObject());
    copy.OnInit([this, &copy, source = Ref<DelayButton>(&button)] {
        copy.OnReset(); // it serves once
        if (source)
            source->Clicked();
        if (const Action reached = guideImage->onTargetAreaClick)
            reached();
    });
}

void GuideMenu::AttachButton(const std::string& assetName)
{
    extraList.emplace_back(&Instantiate(assetName, this));
}

void GuideMenu::OnCover()
{
    if (onCoverAction)
        onCoverAction();
}

void GuideMenu::OnReveal()
{
    if (onRevealAction)
        onRevealAction();
}

void GuideMenu::OnReset()
{
    PutBack();
    for (const Ref<DelayButton>& button : std::exchange(ending, {}))
        if (button)
            button->Clicked.Remove({this, &GuideMenu::End});
    tipBox->OkButton().OnReset();
    guideImage->SetActive(true);
    guideImage->KillTweens();
    guideImage->OnReset();
    for (const Ref<SceneObject>& extra : std::exchange(extraList, {}))
        if (extra)
            extra->Destroy();
    AutoHide = false;
    secondsLocked = 0;
    onCoverAction = onRevealAction = nullptr;
}

void GuideMenu::OnHide()
{
    GameManager::DataNode().SetData(GuideBlock, 0);
    tipBox->OnHide();
}
