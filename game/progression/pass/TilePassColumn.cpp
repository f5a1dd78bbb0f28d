/*
 * Draws one stop of the pass and answers taps on its two prizes. OnInit fills it from a table row
 * and from how far the traveller has been shown to come; after that the main menu tells it when
 * the traveller arrives, when prizes change and when a ticket is bought. A tap ends in a claim
 * through the model, or in the menu's explanation or ticket offer.
 */
#include "game/progression/pass/TilePassColumn.h"

#include "engine/scene/LayoutLook.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/progression/pass/TilePassMainMenu.h"
#include "game/progression/pass/TilePassModel.h"

COMPONENT(TilePassColumn)

namespace {

constexpr float Shade = 0.3f;

} // namespace

void TilePassColumn::OnInit(TilePassMainMenu& passMenu, const TilePassData& row)
{
    menu = passMenu;
    index = row.Index;
    // Goes by what the player has seen, not by the fuel in the model, so a stop does not light up
    // before the traveller is there.
    isReached = index <= menu->LastRecordIndex();
    // A stop can be filled again while it still moves, and a leftover tween would overwrite the
    // values set below.
    for (Placed* moving : std::initializer_list<Placed*>{&*blackBG, &*slider, &*indexLight, &*lockRigform})
        moving->KillTweens();
    ApplyLook(*this, isReached ? "reached" : "ahead");
    blackBG->SetAlpha(Shade);
    slider->SetValue(isReached);
    indexLight->SetActive(false);
    taskStageText->SetActive(index > 0);
    taskStageText->SetText(std::to_string(index));
    taskStageStar->SetActive(index == 0);
    for (TilePassPrize* prize : {&*freePrize, &*vipPrize})
        prize->Show(
            row, isReached, [this, prize] { Tap(*prize); }, [this, prize] { Claim(*prize); });
    lockRigform->ShowFrame("idle", 0);
    lockRigform->SetActive(!TilePassModel::Instance().IsVIP());
}

void TilePassColumn::RefreshLayout(float seconds)
{
    // The flag turns at once, not when the slider is full, so prizes can be refreshed from here
    // on; a second arrival does nothing.
    if (std::exchange(isReached, true))
        return;
    slider->ValueTo(1, seconds).OnComplete([this] { ApplyLook(*this, "reached"); });
    blackBG->FadeTo(0, seconds);
}

void TilePassColumn::RefreshRewardStatus()
{
    if (!isReached)
        return;
    vipPrize->RefreshStatus();
    if (freePrize->RefreshStatus())
        TilePassPrize::Flash(*indexLight);
}

void TilePassColumn::Unlock()
{
    if (lockRigform->IsActive() && TilePassModel::Instance().IsVIP())
        lockRigform->SetClip("idle", false,
                             {.onComplete = WhileAlive(this, [this] { lockRigform->SetActive(false); })});
}

void TilePassColumn::Tap(TilePassPrize& prize)
{
    const bool isLocked = prize.Track() == PassTrack::VIP && !TilePassModel::Instance().IsVIP();
    const bool isChest = prize.Content().size() > 1;
    // A locked chest goes on, so that its content can be seen without a ticket.
    if (isLocked && !isChest) {
        lockRigform->ShakePosition(0.2f, {5, 0, 0}, 20, {.fadesOut = false, .isHarmonic = true});
        return menu->OfferTickets();
    }
    // The order matters: a chest that was taken says so instead of showing its content, and one
    // that waits is only explained by a tap here, not claimed.
    if (prize.IsTaken())
        menu->Explain(prize, index, "TilePass.FreeClaim");
    else if (isChest)
        menu->Explain(prize, index, prize.Content());
    else if (prize.IsWaiting())
        Claim(prize);
    else
        menu->Explain(prize, index, "TilePass.FreeLock");
}

void TilePassColumn::Claim(TilePassPrize& prize)
{
    const std::vector<ItemData> rewards = TilePassModel::Instance().TakeReward(index, prize.Track());
    // Nothing was taken, so there is no sound and nothing to give.
    if (rewards.empty())
        return;
    SoundExtension::PlayAudio(prize.Track() == PassTrack::VIP ? SoundType::SFX_goldenpass_presentget
                                                              : SoundType::SFX_DecorationObjectFinished);
    menu->Give(rewards, prize.WorldPosition());
    menu->RefreshRewards();
}
