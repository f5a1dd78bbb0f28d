/*
 * Gives items to the player at once and shows them afterwards in a queue of shows. An item is
 * first saved in the player's data, then its kind and number go into needGetRewards, from which a
 * show draws its prizes. One routine works through shows from the front: load the stage, set it,
 * present it, bring the counters up to date, let the prizes fly, finish. paidAndUnseen is a second
 * record of bought items, reduced only when a show has played to its end, so a skip or release can
 * put them back in the queue.
 */
#include "game/rewards/RewardManager.h"

#include "engine/assets/Assets.h"
#include "engine/core/Clock.h"
#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseExtension.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/CardRewards.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/framework/Log.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/map/CoinBarManager.h"
#include "game/rewards/CoinPurse.h"
#include "game/ui/BackKeyHandler.h"

#include <algorithm>

COMPONENT(RewardManager)

namespace {

ANSWER(BackKeyHandler::AreRewardsLoaded, [] { return RewardManager::Instance().CheckLoadComplete(); })
ANSWER(BackKeyHandler::AdvanceRewards, [] {
    RewardPanel* panel = RewardManager::Instance().GetRewardPanel();
    if (panel)
        panel->Advance();
    // Whether a stage was there when asked, even if Advance has taken it away since.
    return panel != nullptr;
})

bool HasPanel(RewardPanelType type)
{
    return type != RewardPanelType::None && type != RewardPanelType::DaliyGiftPanel;
}

// Takes no more than is there: wanting 8 of 5 answers 5 and drops the entry, wanting 5 of 8 leaves
// 3. Only the first entry of the type is touched.
int TakeFrom(std::vector<ItemData>& rewards, const ItemData& wanted)
{
    for (ItemData& each : rewards)
        if (each.type == wanted.type) {
            const int taken = std::min(each.num, wanted.num);
            each.num -= taken;
            // Erasing moves the elements the loop stands on, so taken is worked out before and the
            // loop is left right after.
            std::erase_if(rewards, [](const ItemData& item) { return item.num <= 0; });
            return taken;
        }
    return 0;
}

// What of it no later show brings.
std::vector<ItemData> OnlyInFirst(const auto& shows, std::vector<ItemData> paid, const std::vector<ItemData>& waiting)
{
    // paid is a copy that is worked down to the rest: of 10 paid coins, with 3 waiting and 2 in
    // the second show, 5 belong to the first show.
    for (const ItemData& later : waiting)
        TakeFrom(paid, later);
    for (size_t i = 1; i < shows.size(); ++i)
        for (const ItemData& later : shows[i]->rewards)
            TakeFrom(paid, later);
    return paid;
}

} // namespace

void RewardManager::WhenCreated()
{
    instance = Ref<RewardManager>(this);
}

// --- Giving

void RewardManager::SaveRewardData(const TotalItemData& type, int num, bool isSync)
{
    PlayerDataComponent& player = GameManager::PlayerData();
    // Backgrounds, tiles and the removal of ads are owned or not: num plays no part, and they
    // return before the counting below.
    switch (type.Type()) {
    case TotalItemType::Item_BgID:
        player.BuyBGID(type.RefID);
        player.RecordShowBGRedPoint(type.RefID);
        return;
    case TotalItemType::Item_TileID:
        return player.BuyTileID(type.RefID);
    case TotalItemType::RemoveAds:
        return GameManager::Ads().SetIsRemovePopupAds(true);
    default:
        break;
    }
    // Without isSync the number is only noted here, and BookShown brings the counters up to date
    // later. With it they change now, so the coin and star events must be fired here.
    if (!isSync)
        return player.AddAdditionalItem(type, num);
    player.AddItemNum(type, num);
    if (type == TotalItemData::Coin)
        GameManager::Event().Fire(this, CoinNumChangeEventArgs::Create(num, nullptr));
    else if (type == TotalItemData::Star)
        GameManager::Event().Fire(this, StarNumRefreshEventArgs::Create());
}

void RewardManager::AddNeedGetReward(const TotalItemData& type, int num, bool isSync)
{
    // Only a None type with a positive number is logged; zero or less is dropped quietly below,
    // whatever the type.
    if (type.Type() == TotalItemType::None && num > 0)
        return Log::Error("Get reward type is none");
    if (num <= 0 || (IsCardPack(type) && !IsInCardActivity()))
        return;
    SaveRewardData(type, num, isSync);
    // RemoveAds is saved but never queued, so it cannot open a show by itself.
    if (type != TotalItemData::RemoveAds)
        AddTo(needGetRewards, {type, num});
}

void RewardManager::AddNeedGetReward(const std::vector<ItemData>& rewards)
{
    for (const ItemData& reward : rewards)
        AddNeedGetReward(reward.type, reward.num);
}

void RewardManager::AddNeedGetReward(const std::vector<TotalItemData>& types, const std::vector<int>& nums)
{
    // With unequal lists nothing is given at all, rather than the pairs that would match.
    if (types.size() != nums.size())
        return Log::Error("AddNeedGetReward Fail.rewardTypeList count not match rewardNumList count");
    for (size_t i = 0; i < types.size(); ++i)
        AddNeedGetReward(types[i], nums[i]);
}

bool RewardManager::AddNeedGetReward(ProductNameType package)
{
    const ShopPackageData* row = DTShopPackageData::Get().GetShopPackageData(package);
    const std::vector<ItemData> items = row ? row->GetItemDatas() : std::vector<ItemData>();
    // Card packs outside the activity go past AddNeedGetReward, which would drop them; they are
    // saved and not queued. An unknown package has no items, so nothing is given and the answer is
    // false.
    for (const ItemData& item : items)
        if (IsCardPack(item.type) && !IsInCardActivity())
            GameManager::PlayerData().AddItemNum(item.type, item.num); // paid for: the next season brings it
        else if (item.type.Type() == TotalItemType::Item_TileID &&
                 GameManager::PlayerData().IsOwnTileID(item.type.RefID))
            AddNeedGetReward(ProductNameType::Coins_1); // paid for twice: another pack has brought them meanwhile
        else
            AddNeedGetReward(item.type, item.num);
    FirebaseExtension::RecordGet("IAP_Buy", items);
    return std::any_of(items.begin(), items.end(),
                       [](const ItemData& item) { return item.type != TotalItemData::RemoveAds; });
}

void RewardManager::GivePaid(const Action& give)
{
    // The queue is emptied first, so that after give it holds just what was paid for. With 50
    // coins waiting and 100 given in here, paidAndUnseen gains 100 and the queue ends with 150.
    const std::vector<ItemData> others = std::exchange(needGetRewards, {});
    give();
    for (const ItemData& paid : needGetRewards)
        AddTo(paidAndUnseen, paid);
    for (const ItemData& other : others)
        AddTo(needGetRewards, other);
}

void RewardManager::Forget(const std::vector<ItemData>& gone)
{
    // Only the queue shrinks; what was saved for the player stays saved.
    for (const ItemData& each : gone)
        TakeFrom(needGetRewards, each);
}

bool RewardManager::GiveWhole(const std::string& what, const Action& give)
{
    ItemModel& items = ItemModel::Instance();
    // These copies must be taken before give runs, as it changes all three.
    const ItemModelData owned = items.Data;
    const ReceivedItemsData received = ReceivedItemsModel::Instance().Data;
    const std::vector<ItemData> waiting = needGetRewards;
    if (Guarded(what, give))
        return true;
    items.Data = owned;
    // Saved again, so that the local data does not keep the half that was given.
    items.SaveToLocal();
    ReceivedItemsModel::Instance().Store(ReceivedItemsModel::Instance().Data, received);
    needGetRewards = waiting;
    return false;
}

// --- Showing

bool RewardManager::ShowNeedGetRewards(RewardPanelType panelType, RewardShow show)
{
    if (needGetRewards.empty()) {
        Log::Debug("NeedGetRewardCount is less than 0");
        AnviloUtility::InvokeSafely(show.onGetRewardComplete);
        return false;
    }
    // The queue is moved out, so what is given during this show waits for the next one.
    Begin({panelType, std::exchange(needGetRewards, {}), true, std::move(show)});
    return true;
}

bool RewardManager::ShowNeedGetRewards(RewardPanelType panelType, const std::vector<ItemData>& rewards, RewardShow show)
{
    // The queue is set aside, so that AddNeedGetReward fills an empty one. With isGiven nothing is
    // saved again: if 5 are asked for and 3 still wait, 3 are shown.
    std::vector<ItemData> others = std::exchange(needGetRewards, {});
    std::vector<ItemData> shown;
    for (const ItemData& reward : rewards)
        if (!show.isGiven)
            AddNeedGetReward(reward.type, reward.num);
        else if (const int waiting = TakeFrom(others, reward); waiting > 0)
            AddTo(shown, {reward.type, waiting});
    // Collects what AddNeedGetReward let through, without the card packs it dropped, and puts the
    // queue set aside back in the same step.
    for (const ItemData& now : std::exchange(needGetRewards, std::move(others)))
        AddTo(shown, now);
    if (shown.empty()) {
        AnviloUtility::InvokeSafely(show.onGetRewardComplete);
        return false;
    }
    Begin({panelType, std::move(shown), false, std::move(show)});
    return true;
}

void RewardManager::Begin(Show show)
{
    shows.push_back(std::make_shared<Show>(std::move(show)));
    // One routine plays all shows. A show begun from a callback of the running one is picked up by
    // the loop in PlayShows.
    if (!playing.IsRunning())
        playing = Start(PlayShows());
}

Routine RewardManager::PlayShows()
{
    while (!shows.empty()) {
        try {
            co_await Play(shows.front());
        } catch (...) {
            LogException("A show of rewards"); // the prizes are the player's, and what follows goes on
        }
        // Must come before Finish, which removes the front show that OnlyInFirst compares with the
        // rest.
        for (const ItemData& seen : OnlyInFirst(shows, paidAndUnseen, needGetRewards))
            TakeFrom(paidAndUnseen, seen);
        Finish();
    }
}

Routine RewardManager::Play(RunningShow show)
{
    co_await LoadStage(show);
    SetStage(*show);
    co_await Present(show);
    AnviloUtility::InvokeSafely(show->how.onStartGetReward);
    if (currentRewardPanel) {
        HoldOffTaps(true);
        co_await currentRewardPanel->OnHide();
        currentRewardPanel->SetActive(false);
        // currentRewardArea is kept, because the calls below still need the area in which the
        // prizes were set up.
        currentRewardPanel = nullptr;
    }
    // Before BookShown, which raises the counters: otherwise the coins would be seen there before
    // they land.
    GetRewardArea().ReserveBarCoin();
    BookShown(*show);
    co_await CoinPurse::Bring(show->rewards);
    co_await GetRewardArea().ShowGetRewardAnim();
}

// Nothing opens before all of its pictures are there.
Routine RewardManager::LoadStage(RunningShow show)
{
    constexpr float Longest = 10; // seconds, on a slow phone; then it goes on without what is missing
    isLoading = true;
    // Starts at 1 for the pictures and rises to 2 for the stage. It is shared, because something
    // may still arrive after the wait has given up.
    auto missing = std::make_shared<int>(1);
    const Action arrive = [missing] { --*missing; };
    std::vector<std::string> pictures;
    for (const ItemData& reward : show->rewards)
        pictures.push_back(AnviloUtility::GetRewardSpriteKey(reward.type, reward.num));
    if (!show->how.companion.empty())
        pictures.push_back(show->how.companion);
    Assets::Get().Prepare(pictures, arrive);

    if (HasPanel(show->panelType) && !Assets::Get().Has(AssetKind::Layout, ToText(show->panelType)))
        show->panelType = RewardPanelType::DefaultRewardPanel;
    // Counted before the call, since CreateRewardPanel answers at once when the stage exists or
    // none is needed.
    ++*missing;
    CreateRewardPanel(show->panelType, arrive);
    co_await Until([missing, left = Longest]() mutable {
        left -= Clock::Get().UnscaledDelta(); // who is in a hurry makes nothing load faster
        return *missing <= 0 || left <= 0;
    });
    isLoading = false;
}

void RewardManager::CreateRewardPanel(RewardPanelType type, Action onCreateComplete)
{
    if (!HasPanel(type) || rewardPanels[type])
        return onCreateComplete();
    std::vector<Action>& waiting = pendingCreateCallbacks[type];
    waiting.push_back(std::move(onCreateComplete));
    // Somebody is already loading this stage; the callback waits in the list and no second copy is
    // made.
    if (waiting.size() > 1)
        return;
    const Action answer = WhileAlive(this, [this, type] {
        // The list is emptied before the callbacks run, so one that asks for a stage again does
        // not add to the list being walked.
        for (const Action& each : std::exchange(pendingCreateCallbacks[type], {}))
            AnviloUtility::InvokeSafely(each);
    });
    const auto keep = [this, type, answer](SceneObject& stage) {
        stage.SetActive(false);
        // Stored before the answer, so that those who waited find it.
        rewardPanels[type] = stage.Get<RewardPanel>();
        answer();
    };
    // A failed load answers too, with no panel stored: the show goes on without a stage, and a
    // later call tries again.
    GameManager::Resource().InstantiateAsync(ToText(type), this, WhileAlive(this, keep),
                                             [answer](LoadResourceStatus, const std::string&) { answer(); });
}

void RewardManager::SetStage(Show& show)
{
    // Empty also when the stage failed to load or came too late. The prizes then use the common
    // area over the current screen.
    currentRewardPanel = HasPanel(show.panelType) ? rewardPanels[show.panelType] : nullptr;
    currentRewardArea = currentRewardPanel ? currentRewardPanel->CustomRewardArea() : nullptr;
    if (currentRewardPanel) {
        currentRewardPanel->SetActive(true);
        currentRewardPanel->SetSiblingIndex(ClearBg->SiblingIndex() + 1); // behind the prizes
        HoldOffTaps(true);
        CoinPurse::PutAway(); // of the show before: by the end of this one another counter may be seen
    }
    // The area is filled first, since the panel begins with it.
    GetRewardArea().OnInit(show.rewards, show.how);
    if (currentRewardPanel)
        currentRewardPanel->Begin(GetRewardArea(), show.how);
    AnviloUtility::InvokeSafely(show.how.onCreatePanelSuccess);
}

Routine RewardManager::Present(RunningShow show)
{
    if (!currentRewardPanel) {
        if (show->panelType == RewardPanelType::None)
            SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
        GetRewardArea().ShowAtOnce();
        co_await Seconds(show->how.autoGetRewardDelayTime);
        co_return;
    }
    SoundExtension::PlayAudio(currentRewardPanel->Sound());
    co_await currentRewardPanel->OnShow();
    // autoGetReward goes before NeedsTap. A panel that needs no tap goes straight on.
    if (show->how.autoGetReward)
        co_await Seconds(show->how.autoGetRewardDelayTime);
    else if (currentRewardPanel->NeedsTap())
        co_await currentRewardPanel->TapOn(currentRewardPanel->ClickButton());
}

void RewardManager::BookShown(Show& show)
{
    // Play books before the prizes fly, and Finish books again for shows that were skipped or
    // failed; the flag makes it count once.
    if (std::exchange(show.isBooked, true))
        return;
    // A show of the whole queue brings everything up to date, any other only its own prizes, so
    // that the rest can still wait.
    if (show.isWholeQueue)
        return GameManager::PlayerData().SyncAllItemData();
    for (const ItemData& reward : show.rewards)
        GameManager::PlayerData().SyncItemData(reward.type, reward.num);
}

void RewardManager::Finish()
{
    if (shows.empty())
        return;
    const RunningShow show = std::move(shows.front());
    shows.pop_front();
    BookShown(*show);
    ClearStage();
    // Checked again after the delay, as another show may be using the counter by then.
    After(CoinPurse::Stays, [this] {
        if (shows.empty())
            CoinPurse::PutAway();
    });
    // Last of all, when the show is off the queue and the stage is cleared, because the callback
    // may begin another show.
    AnviloUtility::InvokeSafely(show->how.onGetRewardComplete);
}

void RewardManager::ClearStage()
{
    // Before currentRewardArea is let go, or GetRewardArea would give the common area and the
    // stage's own would not be reset.
    GetRewardArea().OnReset();
    if (currentRewardPanel)
        currentRewardPanel->SetActive(false);
    currentRewardPanel = nullptr;
    currentRewardArea = nullptr;
    isLoading = false;
    HoldOffTaps(false);
}

void RewardManager::ForgetWaiting()
{
    // With 40 free and 100 paid coins waiting, 100 remain. Paid items of shows that were cleared
    // come back this way too.
    needGetRewards = paidAndUnseen;
}

bool RewardManager::SkipGetRewardIfAllowed()
{
    if (shows.empty() || !shows.front()->how.allowInterrupt)
        return false;
    playing.Stop();
    // Paid items that only this show held go back into the queue. They stay in paidAndUnseen,
    // since the stopped routine no longer takes them out.
    for (const ItemData& skipped : OnlyInFirst(shows, paidAndUnseen, needGetRewards))
        AddTo(needGetRewards, skipped);
    Finish();
    CoinBarManager::ResetInFlightCoin();
    // The stopped routine left the other shows behind. The callback in Finish may have started a
    // new one already, hence the second check.
    if (!shows.empty() && !playing.IsRunning())
        playing = Start(PlayShows());
    return true;
}

void RewardManager::DoubleShownRewards()
{
    if (shows.empty())
        return;
    for (ItemData& reward : shows.front()->rewards) {
        // Saves the present number, then doubles it: 100 coins give another 100 and show 200,
        // which BookShown counts. Going through the queue would show them a second time.
        SaveRewardData(reward.type, reward.num, false);
        reward.num *= 2;
    }
    GetRewardArea().DoubleNumberText();
}

bool RewardManager::CheckLoadComplete() const
{
    // A show without a stage does not switch ClearBg on, so it never counts as loading once its
    // pictures are there.
    return !isLoading && (currentRewardPanel || !ClearBg->IsActive());
}

void RewardManager::HoldOffTaps(bool isActive)
{
    constexpr float Longest = 8; // seconds: a show that comes to a standstill leaves the player the buttons
    // Ends the earlier timer, so each call gets its full time: held at 0 and again at 6 seconds,
    // it lasts until 14.
    ClearBg->KillTweens();
    ClearBg->SetActive(isActive);
    if (isActive)
        ClearBg->After(Longest, [this] { ClearBg->SetActive(false); }).OwnedBy(ClearBg.Get());
}

void RewardManager::OnRelease()
{
    // Stopped first, so that the routine does not go on with what is taken down below. The shows
    // are cleared without Finish, and their onGetRewardComplete is not called.
    playing.Stop();
    ClearStage();
    CoinPurse::PutAway();
    shows.clear();
    ForgetWaiting();
    GameManager::PlayerData().SyncAllItemData();
    // Looking up a type can leave an empty entry, hence the check. The map is emptied, so later
    // shows load their stages anew.
    for (auto& [type, panel] : std::exchange(rewardPanels, {}))
        if (panel)
            GameManager::Resource().ReleaseInstance(&panel->ThisObject());
}
