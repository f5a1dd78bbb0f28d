/*
 * Puts one prize of a pass stop on the screen and follows what TilePassModel says of it. Show
 * fills the slot and sets it up without motion; RefreshStatus later reads the model again and
 * animates only a change. It works on the row and state that Show has kept, so Show has to come
 * first. PopIn and Flash do the moving.
 */
#include "game/progression/pass/TilePassPrize.h"

#include "engine/scene/LayoutLook.h"
#include "game/progression/pass/TilePassModel.h"

COMPONENT(TilePassPrize)

namespace {

constexpr float ButtonScale = 0.4f; // it is drawn large

} // namespace

void TilePassPrize::Show(const TilePassData& data, bool isReached, Action tap, Action claim)
{
    const bool isFree = track == PassTrack::Free;
    row = data.Index;
    content = data.Rewards(track);
    // Two or more things are shown as a chest, one as itself; with none the look and icon stay as
    // they were.
    if (content.size() > 1) {
        ApplyLook(*this, isFree ? "freeChest" : "goldenChest");
        ShowIcon(isFree ? "Chest3" : "decorationChestSmall");
    } else if (!content.empty()) {
        ApplyLook(*this, isFree ? "free" : "golden");
        OnInit(content.front().type, content.front().num);
    }
    button->OnClick(std::move(tap));
    claimButton->OnInit(std::move(claim));

    state = isReached ? Now() : State::Later;
    light->KillTweens();
    light->SetActive(false);
    claimButton->KillTweens();
    claimButton->SetActive(IsWaiting());
    claimButton->SetScale(ButtonScale);
    tick->KillTweens();
    tick->SetActive(IsTaken());
    tick->SetScale(1);
}

TilePassPrize::State TilePassPrize::Now() const
{
    const TilePassModel& pass = TilePassModel::Instance();
    return pass.IsTaken(row, track) ? State::Taken : pass.CanTake(row, track) ? State::Waiting : State::Later;
}

bool TilePassPrize::RefreshStatus(float delay)
{
    // The new state is kept before the two are compared, so a change is reported once: the next
    // call finds them equal.
    const State before = std::exchange(state, Now());
    if (state == before)
        return false;
    claimButton->SetActive(IsWaiting());
    tick->SetActive(IsTaken());
    if (IsTaken())
        PopIn(*tick, 1, 0);
    if (!IsWaiting())
        return false;
    PopIn(claimButton->ThisObject(), ButtonScale, delay);
    Flash(*light);
    return true;
}

void TilePassPrize::PopIn(SceneObject& sign, float scale, float delay) const
{
    sign.KillTweens();
    sign.SetScale(0);
    // For the claim button, with a scale of 0.4, it grows to 0.42 and settles at 0.4.
    Sequence().Wait(delay).Append(sign.ScaleTo(scale * 1.05f, 0.2f)).Append(sign.ScaleTo(scale, 0.2f)).OwnedBy(&sign);
}

void TilePassPrize::Flash(Image& light)
{
    light.KillTweens();
    light.SetActive(true);
    light.SetScale(1);
    light.SetRotation(0);
    light.SetAlpha(1);
    Sequence()
        .Append(light.ScaleTo(2, 0.2f))
        .Append(light.ScaleTo(4, 0.4f).Ease(Ease::OutCubic))
        .Join(light.RotateTo(50, 0.5f).Ease(Ease::OutCubic))
        .Join(light.FadeTo(0, 0.5f).Ease(Ease::OutCubic))
        .OwnedBy(&light.ThisObject())
        .OnComplete([light = Ref<Image>(&light)] { light->SetActive(false); });
}
