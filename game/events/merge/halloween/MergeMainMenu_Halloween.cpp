#include "game/events/merge/halloween/MergeMainMenu_Halloween.h"

#include "game/data/tables/Rows.h"
#include "game/events/merge/pass/MergePass.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeMainMenu_Halloween)

void MergeMainMenu_Halloween::OnInit(const Value& userData)
{
    MergeMainMenu_Scroll::OnInit(userData);
    storyPanel->SetActive(false);
    decorateBoard->Begin(Activity(), *storyPanel, [this] { ShowThread(); });
    mergePassButton->OnInit([this] { OpenPass(); });
    ShowThread();
    RefreshMergePassIconText();
}

void MergeMainMenu_Halloween::OnShow()
{
    MergeMainMenu_Scroll::OnShow();
    decorateBoard->TellStory();
}

void MergeMainMenu_Halloween::OnReveal()
{
    MergeMainMenu_Scroll::OnReveal();
    decorateBoard->TellStory();
}

void MergeMainMenu_Halloween::OnClose()
{
    if (storyPanel->IsActive())
        return storyPanel->Skip();
    if (MergeManager::IsOver() && decorateBoard->IsBusy())
        return; // the farewell would come before the chest
    MergeMainMenu_Scroll::OnClose();
}

bool MergeMainMenu_Halloween::ShowPropHint()
{
    const HalloweenDecorateButton* button = decorateBoard->Affordable();
    if (button)
        ShowFingerAnim(button->WorldPosition());
    return button;
}

// --- Thread

void MergeMainMenu_Halloween::ShowThread(int onItsWay)
{
    tokenText->SetNumber(std::max(Costumes(Activity().Tables()).Thread() - onItsWay, 0));
    decorateBoard->Refresh();
}

void MergeMainMenu_Halloween::OnPropsMerged(Prop& moved, Prop& onto, Prop& made)
{
    MergeMainMenu_Scroll::OnPropsMerged(moved, onto, made);
    if (const auto* thread = Activity().Tables().Get<DRMergeAdditionalToken>().Find(made.PropId()))
        FlyThread(Board().WorldPlaceOf(*made.GetSquare()), *thread);
}

void MergeMainMenu_Halloween::FlyThread(Vec3 from, const DRMergeAdditionalToken& thread)
{
    constexpr float UntilMerged = 0.25f, Apart = 0.09f, Time = 0.55f, Height = 0.35f;
    for (int i = 0; i < thread.Count; ++i) {
        const int onItsWay = thread.Num - thread.Num * (i + 1) / thread.Count;
        SceneObject* ball = GameManager::Resource().InstantiateSync("HalloweenThread", m_EffectRoot.Get());
        if (!ball)
            return ShowThread();
        ball->SetWorldPosition(from);
        ball->SetScale(0);
        Sequence()
            .Wait(UntilMerged + Apart * static_cast<float>(i))
            .Append(ball->ScaleTo(1, Apart).Ease(Ease::OutBack))
            .Append(ball->WorldJumpTo(*tokenIcon, Height, Time).Ease(Ease::InOutSine))
            .Then([this, ball, onItsWay] {
                ball->Destroy();
                tokenIcon->Pop();
                punchEffect->Play();
                SoundExtension::PlayAudio(SoundType::SFX_itemget);
                if (Board().IsThere())
                    ShowThread(onItsWay);
            })
            .OwnedBy(ball);
    }
}

// --- The pass

void MergeMainMenu_Halloween::OpenPass()
{
    GameManager::UI().ShowUIForm(Activity().NameOf("MergePassMenu"), [this](UIForm& pass) {
        pass.onHideCompleteAction += WhileAlive(this, [this] { RefreshMergePassIconText(); });
    });
}

void MergeMainMenu_Halloween::RefreshMergePassIconText()
{
    if (!Board().IsThere())
        return;
    const int waiting = MergePass(Activity().Tables()).WaitingCount();
    mergePassIcon->SetActive(waiting > 0);
    mergePassIconText->SetNumber(waiting);
}

void MergeMainMenu_Halloween::OnPropFound(Prop& prop)
{
    if (!FindRow(MergePass(Activity().Tables()).Rows(), &DRMergePassData::TaskTarget, prop.PropId()))
        return;
    ShowShiningFlyEffect(Board().WorldPlaceOf(*prop.GetSquare()), mergePassButton->WorldPosition(), [this] {
        mergePassButton->Pop();
        RefreshMergePassIconText();
    });
}
