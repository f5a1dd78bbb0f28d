/*
 * Presents one picture at a time and runs hideAction once it is tapped away. Finds that arrive
 * meanwhile wait in hideAction, so Hide drives the queue.
 */
#include "game/events/merge/screen/NewPropMergedBoard.h"

#include "game/framework/sound/SoundExtension.h"

COMPONENT(NewPropMergedBoard)

void NewPropMergedBoard::ShowInTurn(const std::string& picture, Action then, int newStage)
{
    if (IsActive()) {
        // Of two that wait, the first is shown on Hide, and the second finds the board active and
        // queues again.
        hideAction += [this, picture, then, newStage] { ShowInTurn(picture, then, newStage); };
        return;
    }
    stage = newStage;
    hideAction += then;
    Show(picture);
}

void NewPropMergedBoard::Show(const std::string& picture)
{
    constexpr float UntilTap = 0.6f, Time = 0.15f;
    m_PropImage->SetSprite(picture);
    SetActive(true);
    m_BgButton->OnInit([this] { Hide(); });
    // A tap meant for the board must not close it unseen, so it takes taps only after 0.6 seconds.
    m_BgButton->SetInteractable(false);
    for (SceneObject* part : {m_Prop.Get(), m_Title.Get(), m_Tip.Get()}) {
        part->KillTweens();
        part->SetScale(0);
    }
    if (Burst)
        Burst->SetActive(false);
    Sequence()
        .Wait(0.1f)
        .Append(m_Prop->ScaleTo(1.1f, Time))
        .Then([this] { ShowEffect(); })
        .Append(m_Prop->ScaleTo(0.95f, Time).Ease(Ease::InQuad))
        .Append(m_Prop->ScaleTo(1, Time))
        .OwnedBy(m_Prop.Get());
    Sequence().Append(m_Title->ScaleTo(1.1f, 0.2f)).Append(m_Title->ScaleTo(1, 0.2f)).OwnedBy(m_Title.Get());
    m_Tip->ScaleTo(1, 0.35f).Ease(Ease::OutBack).Delay(0.3f);
    After(UntilTap, [this] { m_BgButton->SetInteractable(true); });
    SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
}

void NewPropMergedBoard::ShowEffect()
{
    if (!Burst)
        return;
    Burst->SetActive(true);
    Burst->SetClip("active", false);
}

void NewPropMergedBoard::Hide()
{
    // Must precede hideAction, or a waiting ShowInTurn would find the board active and only queue
    // again.
    SetActive(false);
    hideAction();
}
