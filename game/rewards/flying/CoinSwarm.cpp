/*
 * Lets a number of coins fly to the counter as a small swarm of bodies, each of which stands for a
 * share of the amount. Reserve comes before Fly, which fetches the bodies, launches them one after
 * another and lets each Land release its share. Whatever is still reserved after the last landing
 * is dropped, and then the counter is told that the flight is over. OnReset gives the bodies back
 * to the pool.
 */
#include "game/rewards/flying/CoinSwarm.h"

#include "game/framework/Dice.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/ICoinFlyReceiver.h"
#include "game/rewards/flying/RotateCoin.h"

COMPONENT(CoinSwarm)

namespace {

class RotateCoinObject : public ObjectBase {};
constexpr const char* CoinPool = "RotateCoin";

// Each coin rings a little higher than the one before.
void Chime(int coin)
{
    constexpr float Volume = 0.45f;
    constexpr float Pitches[]{0.561f, 0.749f, 0.841f, 1, 1.122f, 1.498f, 1.682f}; // all notes of them suit the music
    // From the seventh coin on the pitch stays at the highest note: coin 9 would lie outside the
    // list and takes index 6.
    const int last = static_cast<int>(std::size(Pitches)) - 1;
    SoundExtension::PlayAudio(ToText(SoundType::SFX_GetCoin),
                              {.volumeInSoundGroup = Volume, .pitch = Pitches[std::min(coin, last)]});
}

} // namespace

void CoinSwarm::Reserve(int num)
{
    inFlight.Reserve(num);
}

void CoinSwarm::SetAmount(int num)
{
    fadeText->SetText("+" + std::to_string(num));
}

void CoinSwarm::TakeCoins(int count)
{
    while (static_cast<int>(rotateCoins.size()) < count) {
        const size_t before = rotateCoins.size();
        GameManager::ObjectPool().SpawnByImmediately<RotateCoinObject>(
            CoinPool, CoinPool, WorldPosition(), 0, this, [this](RotateCoinObject& object) {
                if (auto* coin = object.Target()->Get<RotateCoin>()) {
                    coin->OnHide();
                    rotateCoins.push_back(coin);
                }
            });
        // The pool gave nothing this time; without this exit the loop would never end.
        if (rotateCoins.size() == before)
            return; // fewer fly then, or none
    }
}

Routine CoinSwarm::Fly(int num, Vec3 targetPos)
{
    constexpr float Apart = 0.12f;
    constexpr float Flight = 0.9f;
    TakeCoins(GetNeedRotateCoinsCount(num));
    SoundExtension::PlayAudio(SoundType::SFX_GetCoin);
    ShowAmount();
    // What was really fetched, which can differ from what was asked for.
    const int count = static_cast<int>(rotateCoins.size());
    // 100 coins on 8 bodies make 101 / 8 = 12 each. Seven of them bring 84, and the last one takes
    // what is then left, 16 if 100 were reserved. With no bodies the test avoids a division by
    // zero.
    const int share = count ? (num + 1) / count : 0;
    const Vec3 middle = WorldPosition();
    for (int i = 0; i < count; ++i) {
        // Four columns around the middle, at -0.06, -0.02, 0.02 and 0.06, with a random height so
        // that the bodies do not stand in a row.
        const Vec3 place{middle.x + static_cast<float>(i % 4) * 0.04f - 0.06f, middle.y + Dice().Range(0.0f, 0.08f),
                         middle.z};
        const bool isLast = i + 1 == count;
        rotateCoins[static_cast<size_t>(i)]->SetWorldPosition(place);
        rotateCoins[static_cast<size_t>(i)]->OnShow();
        co_await Seconds(Apart);
        Launch(*rotateCoins[static_cast<size_t>(i)], place, targetPos, [this, i, share, isLast] {
            Chime(i);
            // Left is asked at the landing and not at the launch, when the shares of the others
            // are still in flight.
            Land(isLast ? inFlight.Left() : share);
        });
    }
    // The dip of 0.3 and the bow of 0.6 in Launch add up to this; a change there has to be made
    // here too.
    co_await Seconds(Flight);
    // Also clears the reservation when no body could be fetched and so nothing has landed.
    inFlight.Abort();
    if (ICoinFlyReceiver* receiver = FlyReceivers::CoinFlyReceiver())
        receiver->OnCoinFlyEnd();
}

// It dips, and then goes there in a bow.
void CoinSwarm::Launch(RotateCoin& coin, Vec3 place, Vec3 targetPos, Action land)
{
    const Vec3 dip{place.x, place.y - 0.08f, place.z};
    // Both axes take the same time but ease differently, and that bends the path.
    Sequence()
        .Append(coin.WorldMoveTo(dip, 0.3f).Ease(Ease::OutSine))
        .Append(coin.WorldMoveXTo(targetPos.x, 0.6f).Ease(Ease::InQuad))
        .Join(coin.WorldMoveYTo(targetPos.y, 0.6f).Ease(Ease::InCubic))
        .OwnedBy(&coin.ThisObject())
        .OnComplete([coin = Ref<RotateCoin>(coin), land = std::move(land)] {
            coin->OnHide();
            land();
        });
}

void CoinSwarm::Land(int num)
{
    inFlight.Release(num);
    ICoinFlyReceiver* receiver = FlyReceivers::CoinFlyReceiver();
    GameManager::Event().Fire(this, CoinNumChangeEventArgs::Create(num, receiver));
    // Only the hit is told here; the end comes once, from Fly.
    if (receiver)
        receiver->OnCoinFlyHit();
}

void CoinSwarm::ShowAmount()
{
    constexpr float Rise = 250;
    fadeText->KillTweens();
    fadeText->SetActive(true);
    fadeText->SetAsLastSibling();
    fadeText->SetScale(0);
    fadeText->SetLocalPosition({});
    fadeText->SetColor(Color(1, 1, 1, 0));
    // Fading takes 1.94 seconds in all and the other sequence 2.84, so the text is invisible
    // before it stops rising.
    Sequence()
        .Append(fadeText->FadeTo(1, 1))
        .Wait(0.44f)
        .Append(fadeText->FadeTo(0, 0.5f))
        .OwnedBy(&fadeText->ThisObject());
    Sequence()
        .Append(fadeText->ScaleTo(1, 0.34f))
        .Append(fadeText->LocalMoveTo({0, Rise, 0}, 2.5f).Ease(Ease::Linear))
        .OwnedBy(&fadeText->ThisObject());
}

void CoinSwarm::OnReset()
{
    inFlight.Abort();
    fadeText->KillTweens();
    fadeText->SetActive(false);
    for (const Ref<RotateCoin>& coin : rotateCoins)
        if (coin) {
            // A coin must not go back to the pool with a running flight, which would move it on
            // and still call Land.
            coin->KillTweens();
            GameManager::ObjectPool().Unspawn(CoinPool, *coin);
        }
    // The bodies belong to the pool again, so the next Fly has to fetch its own.
    rotateCoins.clear();
}
