#include "game/events/merge/screen/ProgressBoard.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(ProgressBoard)

float ProgressBoard::PartOf(int stage) const
{
    return static_cast<float>(stage) / static_cast<float>(m_Stages.size() - 1);
}

void ProgressBoard::Show(int stage)
{
    shown = stage;
    m_ShineRigform->SetActive(false);
    for (size_t i = 0; i < m_Stages.size(); ++i)
        m_Stages[i]->Child(0).SetActive(static_cast<int>(i) > stage);
    m_Slider->SetValue(PartOf(stage));
    ScrollTo(stage, 0);
}

void ProgressBoard::ReachStage(int stage)
{
    constexpr float Time = 0.5f;
    if (stage <= shown || stage >= static_cast<int>(m_Stages.size()))
        return Show(stage);
    ScrollTo(stage, Time);
    m_Slider->ValueTo(PartOf(stage), Time).OnComplete([this, stage] {
        Show(stage);
        Image& made = *m_Stages[static_cast<size_t>(stage)];
        made.Pop(1.3f, 0.35f);
        m_ShineRigform->SetWorldPosition(made.WorldPosition());
        m_ShineRigform->SetActive(true);
        m_ShineRigform->SetClip("01", false, {.onComplete = [this] { m_ShineRigform->SetActive(false); }});
        SoundExtension::PlayAudio(SoundType::SFX_Merge_Unlock_Process);
        AnviloUtility::PlayerVibrator(EVibatorType::Short);
    });
}

Vec3 ProgressBoard::GetStagePos(int stage) const
{
    return m_Stages[std::min(static_cast<size_t>(std::max(stage, 0)), m_Stages.size() - 1)]->WorldPosition();
}

void ProgressBoard::ScrollTo(int stage, float seconds)
{
    m_ScrollRect->ShowChild(*m_Stages[std::min(static_cast<size_t>(stage + 1), m_Stages.size() - 1)], seconds);
}
