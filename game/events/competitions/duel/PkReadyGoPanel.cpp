#include "game/events/competitions/duel/PkReadyGoPanel.h"

#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

FORM(PkReadyGoPanel)

namespace {

constexpr Vec2 SelfPlace{-335, -418}, TargetPlace{308, 422};
constexpr float Beside = 1500, Beyond = 1800;

} // namespace

void PkReadyGoPanel::OnInit(const Value& userData)
{
    PkSorce->Init(false);
    SelfTrans->SetPosition({-Beside, SelfPlace.y});
    TargetTrans->SetPosition({Beside, TargetPlace.y});
    VsGroup->SetAlpha(0);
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
    co_await TargetTrans->MoveTo(TargetPlace, Slide).Ease(Ease::OutBack);
    VsGroup->PunchScale({0.2f, 0.2f, 0}, 0.6f, 4);
    co_await Seconds(1);
    Bg_Image->FadeTo(0, 0.3f);
    VsGroup->ScaleTo(0, 0.5f);
    SelfTrans->MoveTo({SelfPlace.x, -Beyond}, Slide).Ease(Ease::InQuart);
    co_await TargetTrans->MoveTo({TargetPlace.x, Beyond}, Slide).Ease(Ease::InQuart);
    GameManager::UI().HideUIForm(this);
}
