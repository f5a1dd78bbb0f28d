/*
 * Shows a short hint at a place on the board: it fades in, stays and fades out within 1.1 seconds,
 * then closes itself. Show hands text and place to the form, and each OnShow replaces the fading
 * that still runs.
 */
#include "game/events/merge/screen/MergeWeakHintMenu.h"

#include "engine/render/Group.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeWeakHintMenu)

void MergeWeakHintMenu::Show(const std::string& term, Vec3 place)
{
    GameManager::UI().ShowUIForm<MergeWeakHintMenu>([term, place = PlaceOf(place)](UIForm& form) {
        static_cast<MergeWeakHintMenu&>(form).SetHintText(term, place);
    });
}

void MergeWeakHintMenu::OnShow()
{
    constexpr float FadeTime = 0.3f, Stay = 0.5f;
    // Asked before Kill, which would make it always false.
    if (!fading.IsAlive()) // who goes on tapping goes on reading
        root->Get<::Group>()->SetAlpha(0);
    fading.Kill();
    root->SetPosition(newStartPos);
    fading = Sequence()
                 .Append(root->FadeTo(1, FadeTime))
                 .Wait(Stay)
                 .Append(root->FadeTo(0, FadeTime))
                 .Then(UntilGivenBack([this] { OnClose(); })) // else it is just wanted again
                 .LinkTo(&root->ThisObject());
}
