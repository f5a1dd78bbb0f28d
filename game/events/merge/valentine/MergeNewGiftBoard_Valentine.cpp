/*
 * Slides a figure in from the right, lets its bubble appear once it stands at posX, and on Hide()
 * clears everything away before the base class hides the board.
 */
#include "game/events/merge/valentine/MergeNewGiftBoard_Valentine.h"

COMPONENT(MergeNewGiftBoard_Valentine)

void MergeNewGiftBoard_Valentine::Present(const std::string& picture, int rank)
{
    constexpr float UntilHeComes = 0.3f, WalkTime = 0.35f;
    Show(picture);
    m_BlackBg->SetAlpha(0);
    m_BlackBg->FadeTo(1, Time);
    // The caller passes stage + 1, so stage 0 reads ValentineMerge.Bubble1.
    m_TextPromptBox->SetText("ValentineMerge.Bubble" + std::to_string(rank));
    m_TextPromptBox->HidePromptBox();
    m_NPCTran->KillTweens();
    m_NPCTran->SetPosition({posX + Outside, m_NPCTran->Position().y});
    m_NPCTran->MoveXTo(posX, WalkTime).Ease(Ease::OutBack).Delay(UntilHeComes).OnComplete([this] {
        m_TextPromptBox->ShowPromptBox(PromptBoxShowDirection::Left, m_TextPromptBox->WorldPosition());
    });
}

void MergeNewGiftBoard_Valentine::Hide()
{
    if (!m_BgButton->IsInteractable()) // it is still coming, or leaving already
        return;
    // Makes a second Hide() during the exit return early.
    m_BgButton->SetInteractable(false);
    m_TextPromptBox->HidePromptBox();
    m_NPCTran->KillTweens();
    m_NPCTran->MoveXTo(posX + Outside, Time);
    m_BlackBg->FadeTo(0, Time);
    for (const Ref<SceneObject>& part : {m_Title, m_Prop, m_Tip})
        part->ScaleTo(0, Time);
    // The base Hide() waits until the fades are through.
    After(Time, [this] { NewPropMergedBoard::Hide(); });
}
