/*
 * Pops a speech box in at a given place and reserves room below its words for the OK button when
 * that is shown.
 */
#include "game/guides/GuideTipBox.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"

COMPONENT(GuideTipBox)

void GuideTipBox::SetOkButton(bool isShown)
{
    constexpr float RoomForButton = 230;
    okButton->SetActive(isShown);
    adapterBox->SetBottomPadding(isShown ? RoomForButton : static_cast<float>(noBtnBoxBottomPadding));
}

void GuideTipBox::OnShow(Vec3 localPosition)
{
    const Vec3 OutOfSight{10000, 0, 0};
    // A second call replaces the first; an entrance still waiting would otherwise move the box
    // back to the older place.
    entrance.Kill();
    SetScale(0.5f);
    SetLocalPosition(OutOfSight);
    SetActive(true);
    entrance = Sequence()
                   .Wait(2 * Clock::Get().Delta())
                   .Then([this, localPosition] {
                       SetLocalPosition(localPosition);
                       adapterBox->Refresh();
                   })
                   .Append(ScaleTo(1.1f, 0.15f))
                   .Append(ScaleTo(1, 0.15f))
                   .LinkTo(&ThisObject());
}

void GuideTipBox::OnHide()
{
    entrance.Kill();
    SetActive(false);
}

Vec2 GuideTipBox::BoxSize()
{
    // New words are normally laid out late in the frame, so without this the size would still be
    // that of the old ones.
    adapterBox->Refresh();
    return adapterBox->BoxSize();
}
