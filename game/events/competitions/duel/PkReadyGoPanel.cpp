/*
 * Plays the meeting of the two players and then takes itself off the screen. OnInit puts both out
 * of sight, and OnShow starts ShowAnim, which slides them in, holds them for a moment, sends them
 * away and hides the form. That last step matters, since OnClose does nothing.
 */
#include "engine/render/Group.h"
#include "game/events/competitions/duel/PkSorce.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/TapToHurry.h"

// Before a level: both players slide in and meet.
class PkReadyGoPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override { hurry.Update(); }
    void OnClose() override {} // it goes by itself
    void OnHide() override { hurry.End(); }
    bool UseEntryAnim() const override { return false; }

private:
    Routine ShowAnim();

    Ref<::PkSorce> PkSorce;
    Ref<SceneObject> SelfTrans;
    Ref<SceneObject> TargetTrans;
    Ref<::Group> VsGroup;
    Ref<::Group> Bg_Image;
    TapToHurry hurry;

    FIELDS(PkReadyGoPanel, PopupMenuForm, PkSorce, SelfTrans, TargetTrans, VsGroup, Bg_Image)
};
FORM(PkReadyGoPanel)

namespace {

constexpr Vec2 SelfPlace{-335, -418}, TargetPlace{308, 422};
// They come in from the sides, at x -1500 and 1500, and leave below and above, at y -1800 and
// 1800.
constexpr float Beside = 1500, Beyond = 1800;

} // namespace

void PkReadyGoPanel::OnInit(const Value& userData)
{
    PkSorce->Init(false);
    SelfTrans->SetPosition({-Beside, SelfPlace.y});
    TargetTrans->SetPosition({Beside, TargetPlace.y});
    VsGroup->SetAlpha(0);
    // An earlier showing ended with this group shrunk to 0 and the background faded out, so both
    // are put back.
    VsGroup->SetScale(1);
    Bg_Image->SetAlpha(1);
}

void PkReadyGoPanel::OnShow()
{
    Start(ShowAnim());
}

Routine PkReadyGoPanel::ShowAnim()
{
    constexpr float Slide = 0.6f;
    SoundExtension::PlayAudio("SFX_Level_Start_PK_Show");
    VsGroup->FadeTo(1, 0.1f).Delay(0.2f);
    SelfTrans->MoveTo(SelfPlace, Slide).Ease(Ease::OutBack);
    // Both slides take equally long, so waiting for this one is waiting for both.
    co_await TargetTrans->MoveTo(TargetPlace, Slide).Ease(Ease::OutBack);
    VsGroup->PunchScale({0.2f, 0.2f, 0}, 0.6f, 4);
    co_await Seconds(1);
    Bg_Image->FadeTo(0, 0.3f);
    VsGroup->ScaleTo(0, 0.5f);
    SelfTrans->MoveTo({SelfPlace.x, -Beyond}, Slide).Ease(Ease::InQuart);
    co_await TargetTrans->MoveTo({TargetPlace.x, Beyond}, Slide).Ease(Ease::InQuart);
    GameManager::UI().HideUIForm(this);
}
