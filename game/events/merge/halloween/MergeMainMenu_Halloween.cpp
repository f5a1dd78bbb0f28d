/*
 * Turns merges into thread on the screen: a merged prop with a thread row sends balls from its
 * square to the counter, and each landing redraws the counter and the decorate board. The total
 * itself is read from Costumes, so the flight is only for show, and ShowThread holds back what has
 * yet to land. Closing depends on the other parts: a running story is skipped first, and a busy
 * decorate board keeps the menu open once the event is over.
 */
#include "game/events/merge/halloween/MergeMainMenu_Halloween.h"

#include "game/data/tables/Rows.h"
#include "game/events/merge/pass/MergePass.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

#include <numbers>

FORM(MergeMainMenu_Halloween)

void MergeMainMenu_Halloween::OnInit(const Value& userData)
{
    MergeMainMenu_Scroll::OnInit(userData);
    storyPanel->SetActive(false);
    // ShowThread refreshes the decorate board, so the board gets its activity here, before the
    // first call of it below.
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

// Sewing comes first, and what gives something before the next jar. A chest that can still become a better one waits.
bool MergeMainMenu_Halloween::ShowPropHint()
{
    const auto isReady = [](const Prop& prop) { return prop.WaitsForTap() && (!prop.IsChest() || prop.IsMaxRank()); };
    const std::vector<const HalloweenDecorateButton*> affordable = decorateBoard->Affordable();
    if (affordable.empty())
        return Hints().ShowNextPair() || Hints().ShowTapOn(isReady);
    ShowFingerAnim(Random::FromEntropy().Choose(affordable)->WorldPosition());
    return true;
}

// --- Thread

void MergeMainMenu_Halloween::ShowThread(int onItsWay)
{
    if (!Board().IsThere())
        return; // some was still flying when it closed
    // Thread spent while balls are in the air can leave less than is on its way, so the number
    // stops at 0: 3 left with 5 still flying shows 0, not -2.
    tokenText->SetNumber(std::max(Costumes(Activity().Tables()).Thread() - onItsWay, 0));
    decorateBoard->Refresh();
}

void MergeMainMenu_Halloween::OnPropsMerged(Prop& moved, Prop& onto, Prop& made)
{
    constexpr float UntilMerged = 0.1f;
    MergeMainMenu_Scroll::OnPropsMerged(moved, onto, made);
    // Place and row are read now and copied, because the prop may have moved or gone by the time
    // the delay ends.
    if (const auto* thread = Activity().Tables().Get<DRMergeAdditionalToken>().Find(made.PropId()))
        After(UntilMerged, [this, place = Board().WorldPlaceOf(*made.GetSquare()), row = made.GetSquare()->Row,
                            thread] { FlyThread(place, row, *thread); });
}

// The balls drop out of it, and fly one after the other. The lower it lies, the longer the way.
void MergeMainMenu_Halloween::FlyThread(Vec3 from, int row, const DRMergeAdditionalToken& thread)
{
    constexpr float DropTime = 0.1f, Apart = 0.05f, Time = 0.3f, LongerEachRow = 0.05f;
    constexpr float Least = 0.1f, Most = 0.12f, Small = 0.83f; // how far they drop, in the world; and their size then
    Random chance = Random::FromEntropy();
    for (int i = 0; i < thread.Count; ++i) {
        // What is still missing once ball i has landed. With Num 10 and Count 3 that is 7, then 4,
        // then 0, so the last ball brings the full total whatever the division drops.
        const int onItsWay = thread.Num - thread.Num * (i + 1) / thread.Count;
        SceneObject* ball = GameManager::Resource().InstantiateSync("HalloweenThread", m_EffectRoot.Get());
        if (!ball)
            return ShowThread();
        // Angles from 0 to pi with the sine negated give the lower half circle, and the square
        // root keeps the balls from crowding at its centre.
        const float angle = chance.Range(0.0f, std::numbers::pi_v<float>);
        const float way = chance.Range(Least, Most) * std::sqrt(chance.Unit());
        const float delay = DropTime + Apart * static_cast<float>(i);
        ball->SetWorldPosition(from);
        ball->WorldMoveTo(from + Vec3(way * std::cos(angle), -way * std::sin(angle)), DropTime);
        ball->ScaleTo(Small, Time).Delay(delay).Ease(Ease::InOutQuart);
        // All balls of one merge fly equally long, 0.5 s from row 4, so they land in the order in
        // which they left, as the amounts held back expect.
        ball->WorldMoveTo(*tokenIcon, Time + LongerEachRow * static_cast<float>(row))
            .Delay(delay)
            .Ease(Ease::InQuart)
            .OnStart([] { SoundExtension::PlayAudio("SFX_Pinata_Stick_Fly"); })
            .OnComplete([this, ball, onItsWay] {
                ball->Destroy();
                tokenIcon->Pop();
                punchEffect->Play();
                AnviloUtility::PlayerVibrator(EVibatorType::Short);
                ShowThread(onItsWay);
            });
    }
}

// --- The pass

void MergeMainMenu_Halloween::OpenPass()
{
    // The pass form may finish hiding after this menu is gone, hence the guard around the refresh.
    const Action refresh = WhileAlive(this, [this] { RefreshMergePassIconText(); });
    GameManager::UI().ShowUIForm(Activity().NameOf("MergePassMenu"),
                                 [refresh](UIForm& pass) { pass.onHideCompleteAction += refresh; });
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
