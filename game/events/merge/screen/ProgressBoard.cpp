#include "game/events/merge/screen/ProgressBoard.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(ProgressBoard)

namespace {

constexpr float GrowTime = 0.5f;

} // namespace

void ProgressBoard::Show(int stage)
{
    StopGrowing();
    m_ShineRigform->SetActive(false);
    ShowMade(stage);
    ScrollTo(stage, 0);
}

void ProgressBoard::ReachStage(int stage)
{
    if (stage <= shown || stage >= Stages() || !IsActiveInTree()) // the player has left meanwhile
        return Show(stage);
    StopGrowing();
    Start(Reach(stage));
}

Routine ProgressBoard::Reach(int stage)
{
    ScrollTo(stage, GrowTime);
    co_await Grow(stage);
}

// A lucky box can bring several steps at once.
Routine ProgressBoard::Grow(int stage)
{
    co_await m_Slider->ValueTo(PartOf(stage), GrowTime);
    const int before = shown;
    ShowMade(stage);
    for (int made = before + 1; made <= stage; ++made)
        Celebrate(made);
    SoundExtension::PlayAudio(SoundType::SFX_Merge_Unlock_Process);
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
}

void ProgressBoard::StopGrowing()
{
    StopRoutines();
    Tween::KillAll(m_Slider.Get());
}

float ProgressBoard::PartOf(int stage) const
{
    return static_cast<float>(stage) / static_cast<float>(m_Stages.size() - 1);
}

void ProgressBoard::ShowMade(int stage)
{
    shown = stage;
    for (int i = 0; i < Stages(); ++i)
        Marker(i).Child(0).SetActive(i > stage);
    m_Slider->SetValue(PartOf(stage));
}

void ProgressBoard::Celebrate(int stage)
{
    Image& made = Marker(stage);
    made.Pop(1.3f, 0.35f);
    m_ShineRigform->SetWorldPosition(made.WorldPosition());
    m_ShineRigform->SetActive(true);
    m_ShineRigform->SetClip("01", false, {.onComplete = [this] { m_ShineRigform->SetActive(false); }});
}

Vec3 ProgressBoard::GetStagePos(int stage) const
{
    return Marker(std::clamp(stage, 0, Stages() - 1)).WorldPosition();
}

// From far enough on the great prize at the end is seen whole.
void ProgressBoard::ScrollTo(int stage, float seconds)
{
    constexpr float Far = 0.7f;
    if (PartOf(stage - 1) >= Far)
        m_ScrollRect->ScrollTo({1, 1}, seconds);
    else
        m_ScrollRect->ShowChild(Marker(std::clamp(stage + 1, 0, Stages() - 1)), seconds);
}
