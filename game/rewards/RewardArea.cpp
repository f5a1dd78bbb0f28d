/*
 * Flies the prizes of one reward show from their places to the receivers that take them. OnInit
 * gathers the show's own objects and pooled ones in rewardFlyObjects, sorts and places them;
 * OnShow or ShowAtOnce reveals them, ShowGetRewardAnim sends them off, and OnReset gives the
 * pooled ones back. What flies alone goes first, then the rest together, and a new picture is
 * presented last. An empty pool name marks an object brought by the show, which is neither placed
 * nor returned here.
 */
#include "game/rewards/RewardArea.h"

#include "engine/assets/Assets.h"
#include "engine/core/Clock.h"
#include "engine/scene/Callback.h"
#include "game/data/tables/CardRewards.h"
#include "game/framework/Log.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/ICoinFlyReceiver.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/RewardPlaces.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

COMPONENT(RewardArea)

namespace {

constexpr const char* UsualKind = "DefaultFlyReward";
const Vec3 AboveTheScreen{0, 1.3f, 0};
const Vec3 BelowTheScreen{0, -2, 0};

class FlyRewardObject : public ObjectBase {};

bool IsPicture(const TotalItemData& type)
{
    return type.Type() == TotalItemType::Item_BgID || type.Type() == TotalItemType::Item_TileID;
}

// The layout of what flies; features bring those of their own things.
std::string KindOf(const TotalItemData& type)
{
    switch (type.Type()) {
    case TotalItemType::Coin:
        return "CoinFlyReward";
    case TotalItemType::Star:
        return "StarFlyReward";
    case TotalItemType::Item_BgID:
    case TotalItemType::Item_TileID:
        return "BgOrTileFlyReward";
    case TotalItemType::PxItem:
        return "PkItemFlyReward";
    case TotalItemType::Gasoline:
        return GameUIComponent::GetLoadAddress("GasolineFlyReward");
    default:
        return IsCardPack(type) ? "CardPackFlyReward" : UsualKind;
    }
}

Ref<FlyReward> Spawn(const std::string& kind)
{
    // Null when no layout bears the name or the layout holds no FlyReward. The action writes to a
    // local, so it has to run before SpawnByImmediately returns.
    const SceneObject& parent = RewardManager::Instance().Prizes();
    Ref<FlyReward> reward;
    if (Assets::Get().Has(AssetKind::Layout, kind))
        GameManager::ObjectPool().SpawnByImmediately<FlyRewardObject>(
            kind, kind, parent.WorldPosition(), 0, &parent,
            [&reward](FlyRewardObject& object) { reward = object.Target()->Get<FlyReward>(); });
    return reward;
}

Vec3 TargetOf(const TotalItemData& type)
{
    if (type.Type() == TotalItemType::Coin) {
        ICoinFlyReceiver* receiver = FlyReceivers::CoinFlyReceiver();
        if (!receiver) {
            Log::Error("CoinFly is NULL");
            return AboveTheScreen;
        }
        // Told first, then asked for its place, which may change as it shows itself. So this
        // function has an effect on the receiver and is called once for each flight.
        receiver->ShowForCoins();
        return receiver->CoinFlyTargetPos();
    }
    IItemFlyReceiver* receiver = FlyReceivers::GetReceiverByItemType(type);
    if (!receiver)
        return BelowTheScreen;
    receiver->ShowForItem(type);
    return receiver->GetItemTargetPos(type);
}

} // namespace

void RewardArea::OnInit(const std::vector<ItemData>& rewards, const RewardShow& show)
{
    OnReset();
    rewardWorldPosition = show.rewardWorldPosition;
    for (const Ref<FlyReward>& own : show.rewardFlyObjects)
        if (own)
            rewardFlyObjects.push_back({own, ""});
    for (const ItemData& item : rewards)
        AddReward(item, static_cast<int>(rewards.size()));
    std::stable_sort(rewardFlyObjects.begin(), rewardFlyObjects.end(), [](const Prize& a, const Prize& b) {
        return a.reward->RewardType().Type() < b.reward->RewardType().Type();
    });
    Arrange();
}

void RewardArea::AddReward(const ItemData& item, int typeCount)
{
    // The show's own objects are in the list already, so a coin object it brought keeps a pooled
    // one from being spawned. If rewards name one type twice, the first number is shown.
    const bool isThere = std::any_of(rewardFlyObjects.begin(), rewardFlyObjects.end(),
                                     [&item](const Prize& prize) { return prize.reward->RewardType() == item.type; });
    if (isThere || (IsCardPack(item.type) && !IsInCardActivity()))
        return;
    std::string kind = KindOf(item.type);
    Ref<FlyReward> reward = Spawn(kind);
    // The kind changes along with the object, because OnReset returns it to the pool of that name.
    if (!reward)
        reward = Spawn(kind = UsualKind);
    if (!reward)
        return Log::Error("load {0} fail", kind); // it is the player's all the same
    rewardFlyObjects.push_back({reward, std::move(kind)});
    reward->OnInit(item.type, item.num, typeCount);
    reward->OnHide();
}

void RewardArea::Arrange()
{
    // Objects brought by the show keep their place but count in the index: if one is first of
    // three, the pooled ones take places 1 and 2 and leave 0 free.
    for (int i = 0; i < RewardCount(); ++i)
        if (rewardFlyObjects[static_cast<size_t>(i)].pool.empty())
            continue;
        else if (rewardWorldPosition)
            Reward(i).SetWorldPosition(rewardWorldPosition(i));
        else
            Reward(i).SetLocalPosition(InPrizes(GetRewardLocalPosition(i)));
}

// The prizes stay when their stage goes.
Vec3 RewardArea::InPrizes(Vec3 place) const
{
    // From this stage to the world, then into the parent the prizes hang on; the depth is dropped
    // on the way.
    return RewardManager::Instance().Prizes().ToLocal(ToWorld() * place.XY());
}

Vec3 RewardArea::GetRewardLocalPosition(int index) const
{
    return PlaceOfReward(index, RewardCount());
}

Routine RewardArea::OnShow()
{
    constexpr float Apart = 0.2f;
    constexpr float AfterLast = 0.3f;
    for (int i = 0; i < RewardCount(); ++i) {
        Reward(i).OnShow();
        // Three prizes take 0.2 + 0.2 + 0.3 = 0.7 seconds.
        co_await Seconds(i + 1 < RewardCount() ? Apart : AfterLast);
    }
}

void RewardArea::ShowAtOnce()
{
    for (int i = 0; i < RewardCount(); ++i)
        Reward(i).OnShow();
}

void RewardArea::ReserveBarCoin()
{
    for (int i = 0; i < RewardCount(); ++i)
        Reward(i).ReserveBarCoin();
}

Routine RewardArea::ShowGetRewardAnim()
{
    constexpr float Apart = 0.15f;
    constexpr double Longest = 10; // seconds; then they count as arrived, whatever holds them up
    co_await FlyThoseAlone();
    std::vector<RunningRoutine> flights;
    Ref<FlyReward> picture;
    for (const Prize& prize : rewardFlyObjects) {
        if (!prize.reward || prize.reward->FliesAlone())
            continue;
        prize.reward->SetActive(true);
        const TotalItemData type = prize.reward->RewardType();
        // With several pictures the last one is kept, and that one gets the panel.
        if (IsPicture(type))
            picture = prize.reward;
        // The target is asked for at take-off, so a receiver that came up meanwhile is used. Each
        // flight runs as a routine of its own and the next leaves 0.15 seconds later.
        flights.push_back(prize.reward->Start(prize.reward->ShowGetRewardAnim(type, TargetOf(type))));
        co_await Seconds(Apart);
    }
    // Counted from after the last take-off: with four prizes that is 0.6 seconds after the first,
    // so the wait ends about 10.6 seconds after it at the latest.
    const double end = Clock::Get().Time() + Longest;
    co_await Until([flights, end] {
        return Clock::Get().Time() > end || std::none_of(flights.begin(), flights.end(),
                                                         [](const RunningRoutine& each) { return each.IsRunning(); });
    });
    if (!picture)
        co_return;
    for (const Prize& prize : rewardFlyObjects)
        if (prize.reward && prize.reward != picture)
            prize.reward->OnHide(); // another picture would stay in front
    co_await PresentPicture(picture);
}

// All others shrink away until these have had the screen, one after another.
Routine RewardArea::FlyThoseAlone()
{
    std::vector<Ref<FlyReward>> alone;
    for (const Prize& prize : rewardFlyObjects)
        if (prize.reward && prize.reward->FliesAlone())
            alone.push_back(prize.reward);
    if (alone.empty())
        co_return;
    constexpr float Shrinking = 0.2f;
    constexpr double Longest = 10; // seconds without a pack on the screen or on its way; then what follows goes on
    RewardManager::Instance().HoldOffTaps(true);
    // The first one keeps its size; the rest, including others that fly alone, shrink and get
    // their scale back when their turn comes.
    for (const Prize& prize : rewardFlyObjects)
        if (prize.reward && prize.reward != alone.front())
            prize.reward->ScaleTo(0, Shrinking);
    co_await Seconds(Shrinking);
    for (const Ref<FlyReward>& reward : alone) {
        reward->SetScale(1);
        RunningRoutine flight = reward->Start(reward->ShowGetRewardAnim(reward->RewardType(), Vec3()));
        // The limit moves along while the panel is loading or shown: if it is closed after 30
        // seconds, the flight has until about second 40.
        co_await Until([flight, end = Clock::Get().Time() + Longest]() mutable {
            const bool isOnItsWay = GameManager::UI().IsLoadingUIForm("GetCardPackPanel");
            if (isOnItsWay)
                RewardManager::Instance().HoldOffTaps(true); // nobody leaves it behind, however long it takes
            if (isOnItsWay || GameManager::UI().IsShown("GetCardPackPanel"))
                end = Clock::Get().Time() + Longest;
            return !flight.IsRunning() || Clock::Get().Time() > end;
        });
        // After a timeout the routine may still be running, so it is stopped before its object is
        // hidden.
        flight.Stop();
        reward->OnHide();
    }
    if (UIForm* packs = GameManager::UI().GetUIForm("GetCardPackPanel"); packs && packs->IsActiveInTree())
        packs->OnClose();
    RewardManager::Instance().HoldOffTaps(true); // for the others, which fly now
    for (const Prize& prize : rewardFlyObjects)
        if (prize.reward)
            prize.reward->SetScale(1);
}

// A new scene or tile skin has a screen of its own, on which it can be put to use at once.
Routine RewardArea::PresentPicture(Ref<FlyReward> reward)
{
    // The form carries this in onHideCompleteAction, so the routine goes on when the panel has
    // been hidden, not when it is shown.
    const Callback closed;
    GameManager::UI().ShowUIForm(
        "GetBGOrTileItemPanel",
        [closed, reward](UIForm& form) {
            SoundExtension::PlayAudio(SoundType::SFX_ShowBGPanel);
            form.onHideCompleteAction += closed;
            RewardManager::Instance().HoldOffTaps(false);
            if (reward)
                reward->OnHide();
        },
        closed, reward);
    co_await closed;
}

void RewardArea::DoubleNumberText()
{
    for (int i = 0; i < RewardCount(); ++i)
        Reward(i).DoubleNumberText();
}

void RewardArea::OnReset()
{
    // The list is emptied before the loop, so nothing called from it meets prizes already given
    // back. Objects the show brought are let go without a reset.
    for (const Prize& prize : std::exchange(rewardFlyObjects, {}))
        if (prize.reward && !prize.pool.empty()) {
            prize.reward->OnReset();
            GameManager::ObjectPool().Unspawn(prize.pool, *prize.reward);
        }
    rewardWorldPosition = nullptr;
}
