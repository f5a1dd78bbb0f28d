/*
 * Carries the steps that kinds of prizes share: being set up, appearing by a pop or a spring,
 * diving at a target and telling the receiver there. OnInit has to come before PopIn or
 * SpringFrom, because both take the body's current scale as the size to end at. The object itself
 * is moved and shrunk by the dive, while the body within it is sized and popped, so the two scales
 * do not disturb each other.
 */
#include "game/rewards/flying/FlyReward.h"

#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/IItemFlyReceiver.h"

#include <cmath>

namespace {

float SizeAmong(int rewardTypeCount)
{
    if (rewardTypeCount == 1)
        return 1;
    if (rewardTypeCount >= 2 && rewardTypeCount <= 4)
        return 0.75f;
    // Ten or more get 0.6, and so does a count below 1.
    return rewardTypeCount >= 5 && rewardTypeCount <= 9 ? 0.7f : 0.6f;
}

void Plop()
{
    constexpr float Softly = 0.5f; // several may follow one another, while the stage still plays its own
    SoundExtension::PlayAudio(ToText(SoundType::SFX_ClickGenerator), {.volumeInSoundGroup = Softly});
}

} // namespace

void FlyReward::OnInit(const TotalItemData& type, int num, int rewardTypeCount)
{
    rewardType = type;
    rewardNum = num;
    KillTweens();
    SetScale(1);
    // Before the new size is set: killing a pop or spring runs its OnKill, which puts the body
    // back to the size of the former showing.
    body->KillTweens();
    body->SetActive(true); // a pack that was opened hides it
    body->SetScale(SizeAmong(rewardTypeCount));
    RefreshAmountText();
    ShowRewardBgEffect(true);
}

void FlyReward::OnShow()
{
    PopIn(0.15f, 0.15f);
}

void FlyReward::PopIn(float first, float then)
{
    SetActive(true);
    Plop();
    // All steps are parts of this size. For 0.75 the body starts at 0.3, grows to 0.825, dips to
    // 0.7125 and settles at 0.75.
    const float scale = body->Scale().x;
    body->SetScale(scale * 0.4f);
    Sequence()
        .Append(body->ScaleTo(scale * 1.1f, first))
        .Append(body->ScaleTo(scale * 0.95f, then).Ease(Ease::InQuad))
        .Append(body->ScaleTo(scale, then))
        .OwnedBy(&body->ThisObject())
        .OnKill([body = body, scale] {
            // A pop that is cut short must not leave the body at a size between. The body may be
            // gone by then.
            if (body)
                body->SetScale(scale);
        });
}

// A little beyond where it belongs, and back.
void FlyReward::SpringFrom(Vec3 start, float delay)
{
    constexpr float Beyond = 35;
    // Where it stands now is where it will settle, so this is read before it is moved to the
    // start.
    const Vec3 place = LocalPosition();
    const float scale = body->Scale().x;
    SetWorldPosition(start);
    SetActive(true);
    After(delay, Plop);
    body->SetScale(0);
    body->ScaleTo(scale, 0.15f).Delay(delay).OnKill([body = body, scale] {
        if (body)
            body->SetScale(scale);
    });
    // LocalPosition() is the start by now. From (0, 0) to a place at (0, 200) it goes on to (0,
    // 235) and then returns.
    Sequence()
        .Wait(delay)
        .Append(LocalMoveTo(place + DirectionFrom(LocalPosition(), place) * Beyond, 0.2f))
        .Append(LocalMoveTo(place, 0.2f))
        .OwnedBy(&ThisObject());
}

void FlyReward::DoubleAtOnce()
{
    rewardNum *= 2;
    RefreshAmountText();
}

void FlyReward::ShowRewardBgEffect(bool isShown)
{
    if (rewardBgEffect)
        rewardBgEffect->SetActive(isShown);
}

Vec3 FlyReward::DirectionFrom(Vec3 target, Vec3 place)
{
    // Keeps the division below from a length of zero; depth is left out of the direction.
    constexpr float Nowhere = 0.00001f;
    const Vec3 way{place.x - target.x, place.y - target.y, 0};
    const float length = std::hypot(way.x, way.y);
    return length > Nowhere ? Vec3{way.x / length, way.y / length, 0} : Vec3();
}

Routine FlyReward::DiveTo(TotalItemData type, Vec3 targetPos, Dive dive)
{
    const Vec3 place = WorldPosition();
    const Vec3 away = DirectionFrom(targetPos, place);
    const float scale = Scale().x;
    // With the target at (0, 0), a place at (3, 4) and a pullBack of 0.2, it backs off to (3.12,
    // 4.16).
    co_await WorldMoveTo({place.x + away.x * dive.pullBack, place.y + away.y * dive.pullBack, place.z}, 0.2f)
        .Ease(Ease::OutSine);
    // Not awaited, so it shrinks while it dives and has its final size just before it arrives.
    ScaleTo(scale * dive.endScale, 0.34f).Ease(Ease::InCubic);
    co_await WorldMoveTo(targetPos, 0.36f).Ease(Ease::InCubic);
    TellArrival(type);
    OnHide();
}

void FlyReward::TellArrival(const TotalItemData& type)
{
    // Without a receiver for this type only the sound is left.
    if (IItemFlyReceiver* receiver = FlyReceivers::GetReceiverByItemType(type))
        receiver->OnFlyEnd(type);
    SoundExtension::PlayAudio(SoundType::SFX_itemget);
}

void FlyReward::OnReset()
{
    StopRoutines();
    KillTweens();
    body->KillTweens();
    OnHide();
}
