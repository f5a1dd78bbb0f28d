/*
 * Runs the screen of the season pass: the list of stops, the fuel bar, the traveller and the
 * ticket buttons. The model may be ahead of what the player has seen; lastRecordIndex and the
 * model's LastRecordTargetNum hold the seen part, and TellNews plays the difference, first on the
 * bar and then on the road. Steps that must not be disturbed switch input off with
 * AllowPlaying(false) and have to switch it on again at their end. Tickets are sold in
 * TilePassActivateMenu, but one paid for later may be noticed here and opens the golden side.
 */
#include "game/progression/pass/TilePassMainMenu.h"

#include "engine/ui/Pointer.h"
#include "game/data/tables/CardRewards.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/guides/CommonGuideMenuByFinger.h"
#include "game/progression/pass/TilePassActivateMenu.h"
#include "game/progression/pass/TilePassColumn.h"
#include "game/progression/pass/TilePassEntrance.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/pass/TilePassUtil.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/rewards/slots/RewardTip.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

FORM(TilePassMainMenu)

namespace {

TilePassModel& Pass()
{
    return TilePassModel::Instance();
}

// Is -1 when the season has no rows, which TellNews checks before it touches the table.
int LastRow()
{
    return static_cast<int>(DTTilePassData::Get().CurrentTilePassDatas().size()) - 1;
}

// A star ticket brings the player over many stops at once: then each takes less time.
float SecondsFor(int rows)
{
    constexpr float Usual = 0.5f, Longest = 4;
    // Up to 8 rows take half a second each; 20 rows take 0.2 each, 4 seconds in all. The max keeps
    // 0 rows from dividing by zero.
    return std::min(Usual, Longest / static_cast<float>(std::max(rows, 1)));
}

void ShowRules()
{
    GameManager::UI().ShowUIForm("TilePassRules");
}

void Punch(SceneObject& object, float amount, float seconds)
{
    // A punch cut short would leave its scale behind, and the next one would start from there.
    object.KillTweens();
    object.SetScale(1);
    object.PunchScale({amount, amount, 0}, seconds, 1);
}

void Burst(Particles& effect)
{
    effect.SetActive(true);
    effect.Play();
}

} // namespace

void TilePassMainMenu::OnInit(const Value& userData)
{
    SubscribeEvent(&TilePassMainMenu::OnPaidLater);
    Pass().CollectFuel(); // also what has yet to fly in
    Pass().RecordTilePassOpen();
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    tipButton->OnInit(ShowRules);
    sliderButton->OnInit(ShowRules);
    activateButton->OnInit([this] { OfferTickets(); });
    upgradeButton->OnInit([this] { OfferTickets(); });
    claimAllButton->OnInit([this] { ClaimAll(); });
    ShowCoinBar(false);
    sliderEffect->SetActive(false);
    claimEffect->SetActive(false);
    RefreshVIPState();

    // CurrentIndex is the stop being driven to, so the last one reached is one below it: 4 gives
    // 3, and 0 stays 0. Set before the list is filled, because the stops read it in their OnInit.
    lastRecordIndex = std::max(Pass().CurrentIndex() - 1, 0);
    scrollArea->currentIndex = lastRecordIndex;
    // Added before the list is filled, so that it also hears of the stops that spawn then.
    scrollArea->OnSpawnAction.Add([this](ScrollColumn&) { KeepOrder(); });
    FillList(*scrollArea, DTTilePassData::Get().CurrentTilePassDatas(),
             [this](TilePassColumn& stop, const TilePassData& row) { stop.OnInit(*this, row); });
    // Needs the filled list, since the place comes from the column.
    Stand(lastRecordIndex);
    TilePassUtil::RecordTilePassShow();
}

void TilePassMainMenu::OnRelease()
{
    Pass().RecordLastUnClaimedRewardNum();
    if (auto* entrance = MapEntrance::Find<TilePassEntrance>())
        entrance->Refresh(); // it counts them, too
    receiver = {};
    clickObj = nullptr;
}

void TilePassMainMenu::OnClose()
{
    // Ties closing to the button's state, so a request from elsewhere is refused too while
    // AllowPlaying has switched it off.
    if (closeButton->IsInteractable())
        CenterForm::OnClose();
}

void TilePassMainMenu::AllowPlaying(bool isAllowed)
{
    for (const Ref<DelayButton>& button :
         {tipButton, closeButton, activateButton, upgradeButton, claimAllButton, sliderButton})
        button->SetInteractable(isAllowed);
    scrollArea->scrollRect->SetEnabledAxes(false, isAllowed);
    // The open boxes go first; from then on forbidShow keeps new ones away.
    HideBoxes();
    textPromptBox->forbidShow = itemPromptBox->forbidShow = !isAllowed;
}

// --- The stops

// Each lies over those below it, and the traveller over all of them.
void TilePassMainMenu::KeepOrder()
{
    // Moving each stop to the front of its siblings in turn reverses them: 0, 1, 2 become 2, 1, 0,
    // so stop 0 is drawn last and on top. What is not a stop stays behind them in the order and is
    // drawn above.
    for (const ScrollArea::Column& column : scrollArea->Columns())
        if (SceneObject* stop = column->Instance())
            stop->SetAsFirstSibling();
}

// Visits only stops that have an instance. The others need no call, as they read the present state
// in OnInit when they spawn.
template <class Do> void TilePassMainMenu::ForEachRow(Do what) const
{
    for (const ScrollArea::Column& column : scrollArea->Columns())
        if (SceneObject* stop = column->Instance())
            what(*stop->Get<TilePassColumn>());
}

void TilePassMainMenu::RefreshRewards()
{
    ForEachRow([](TilePassColumn& stop) { stop.RefreshRewardStatus(); });
}

// Card packs are parted from the rest: other things are saved at once and shown as tips beside the
// prize, while packs are opened on a panel of their own.
void TilePassMainMenu::Give(const std::vector<ItemData>& rewards, Vec3 place)
{
    constexpr float Above = 0.05f, Apart = 0.12f; // in world units
    constexpr int Places = 4;
    RewardManager& manager = RewardManager::Instance();
    std::vector<ItemData> packs, things;
    for (const ItemData& reward : rewards)
        (IsCardPack(reward.type) ? packs : things).push_back(reward);

    const int count = static_cast<int>(things.size());
    const auto places = AnviloUtility::GetAveragePosition(place + Vec3(0, Above), {Apart, 0}, std::min(count, Places));
    for (int i = 0; i < count; ++i) {
        const ItemData& thing = things[static_cast<size_t>(i)];
        manager.SaveRewardData(thing.type, thing.num, true);
        // There are at most four places, so the fifth tip, i = 4, begins again at place 0. With
        // fewer things i stays below their count.
        RewardTip::Show(*this, "TilePassRewardGetTip", thing, places[static_cast<size_t>(i % Places)],
                        count == 1 ? 2.0f : 1.0f, 0.15f * static_cast<float>(i));
    }
    if (packs.empty())
        return;
    // Noted before the wait below, so the packs do not depend on this screen still being there
    // when it ends.
    manager.AddNeedGetReward(packs);
    AllowPlaying(false);
    // Input stays off until the panel is done. The half second is for the tips, and without any
    // there is no wait.
    After(things.empty() ? 0 : 0.5f, [this, packs] {
        RewardManager::Instance().ShowNeedGetRewards(
            RewardPanelType::CardTransparentRewardPanel, packs,
            {.autoGetReward = true,
             .isGiven = true,
             .onGetRewardComplete = WhileAlive(this, [this] { AllowPlaying(true); }),
             .autoGetRewardDelayTime = 0});
    });
}

void TilePassMainMenu::ClaimAll()
{
    const std::vector<ItemData> rewards = Pass().TakeAllRewards();
    // Nothing was waiting. The last row is passed because the box then opens upwards from the
    // button.
    if (rewards.empty())
        return Explain(*claimAllButton, LastRow(), Pass().IsAtEnd() ? "TilePass.FreeClaim" : "TilePass.FreeLock");
    const bool hasCoins =
        std::ranges::any_of(rewards, [](const ItemData& reward) { return reward.type == TotalItemData::Coin; });
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::DefaultRewardPanel, rewards,
        {.onGetRewardComplete = WhileAlive(this, [this] { PutCoinBarAway(); }),
         .onCreatePanelSuccess = WhileAlive(this, [this, hasCoins] { ShowCoinBar(hasCoins); })});
    // The stops show the prizes as taken right away, not only when the panel closes.
    RefreshRewards();
}

void TilePassMainMenu::ShowCoinBar(bool isShown)
{
    Ribbon->SetActive(!isShown); // the bar takes its place
    coinBar->SetActive(isShown);
    if (!isShown)
        return;
    coinBar->OnRemoveAddBtn(); // the ticket follows at once
    coinBar->RefreshCoinText();
}

void TilePassMainMenu::PutCoinBarAway(const Action& next)
{
    constexpr float UntilRead = 0.8f;
    AllowPlaying(false);
    // The bar stays long enough to be read; if it is not shown, there is no delay. Input is back
    // on before the next action runs, so that action may switch it off again.
    After(coinBar->IsActive() ? UntilRead : 0, [this, next] {
        ShowCoinBar(false);
        AllowPlaying(true);
        AnviloUtility::InvokeSafely(next);
    });
}

// --- What a prize is

void TilePassMainMenu::Explain(Placed& prize, int row, const std::string& term)
{
    textPromptBox->SetText(term);
    Open(*textPromptBox, *itemPromptBox, prize, row);
}

void TilePassMainMenu::Explain(Placed& prize, int row, const std::vector<ItemData>& content)
{
    constexpr size_t TwoRows = 6;
    // Exactly six things get the narrow box; five or seven get the wide one.
    itemPromptBox->boxMaxWidth = content.size() == TwoRows ? 400 : 600;
    FillPromptBox(*itemPromptBox, content);
    Open(*itemPromptBox, *textPromptBox, prize, row);
}

// A second tap closes it.
void TilePassMainMenu::Open(PromptBox& box, PromptBox& other, Placed& prize, int row)
{
    other.HidePromptBox();
    // Both conditions are needed: after the box was closed by a tap elsewhere, or when the other
    // box was open, the same prize has to open it again.
    if (clickObj == &prize.ThisObject() && box.IsActive())
        return box.HidePromptBox();
    clickObj = prize.ThisObject();
    // Boxes in the upper part open downwards. With 5 as the centre, rows 0 to 3 do so and row 4
    // opens upwards.
    const bool isHigh = row + 1 < scrollArea->GetViewportCenterIndex();
    box.ShowPromptBox(isHigh ? PromptBoxShowDirection::Down : PromptBoxShowDirection::Up, prize.WorldPosition());
}

void TilePassMainMenu::HideBoxes()
{
    textPromptBox->HidePromptBox();
    itemPromptBox->HidePromptBox();
}

void TilePassMainMenu::OnUpdate(float, float)
{
    const Pointer& pointer = Pointer::Get();
    // A press on the thing whose box is open is left to Open. If the box were hidden here already,
    // Open would take the tap for a first one and show it again.
    if (pointer.WentDown() && !(clickObj && clickObj->WorldBounds().Contains(pointer.World())))
        HideBoxes();
}

// --- Tickets

void TilePassMainMenu::RefreshVIPState()
{
    VIP->SetActive(!Pass().IsSuperVIP());
    superVIP->SetActive(Pass().IsSuperVIP());
    activateButton->SetActive(!Pass().IsVIP());
    upgradeButton->SetActive(Pass().IsVIP() && !Pass().IsAtEnd()); // it brings nothing but fuel
}

void TilePassMainMenu::OfferTickets()
{
    Pass().SetShowedGuide(true); // it leads here
    // Both stay hidden while the offer is open, which also tells OnPaidLater to leave a payment to
    // that menu. Its OnClose brings them back through RefreshVIPState.
    activateButton->SetActive(false);
    upgradeButton->SetActive(false);
    GameManager::UI().ShowUIForm<TilePassActivateMenu>(nullptr, WhileAlive(this, [this] { RefreshVIPState(); }));
}

// A ticket may be paid for long after the player was told to wait, and has come back here.
void TilePassMainMenu::OnPaidLater(const PaidLaterEventArgs&)
{
    // The buttons still show how things were before the payment: if the first ticket is on offer
    // but the player has one, it is news. With both hidden this is false, so the payment is not
    // celebrated twice.
    const bool isStillOffered =
        activateButton->IsActive() ? Pass().IsVIP() : upgradeButton->IsActive() && Pass().IsSuperVIP();
    if (VIP->IsActive() && isStillOffered)
        OpenVIPTrack();
}

void TilePassMainMenu::OpenVIPTrack()
{
    constexpr int ShownFuel = 7; // stands for all that a star ticket has brought
    RefreshVIPState();
    SoundExtension::PlayAudio("SFX_tilepass_presentlocked");
    ForEachRow([](TilePassColumn& stop) { stop.Unlock(); });
    // With a star ticket the prizes are refreshed at the end of TellNews, which starts when the
    // fuel has landed. The golden one brings no fuel, so they are refreshed here after a second.
    if (Pass().IsSuperVIP())
        RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::TransparentRewardPanel,
                                                     {{TotalItemData::Gasoline, ShownFuel}},
                                                     {.autoGetReward = true, .autoGetRewardDelayTime = 0});
    else
        After(1, [this] { RefreshRewards(); });
}

// --- What flies here

Vec3 TilePassMainMenu::GetItemTargetPos(const TotalItemData& type) const
{
    return type == TotalItemData::Gasoline ? sliderTarget->WorldPosition() : claimAllButton->WorldPosition();
}

void TilePassMainMenu::OnFlyHit(const TotalItemData& type)
{
    if (type != TotalItemData::Gasoline)
        return;
    SoundExtension::PlayAudio(SoundType::SFX_itemget);
    Punch(*sliderTarget, -0.1f, 0.1f);
}

void TilePassMainMenu::OnFlyEnd(const TotalItemData& type)
{
    // The last thing is a hit as well, so the final can gets its sound and punch before the bar
    // moves.
    OnFlyHit(type);
    if (type == TotalItemData::Gasoline) {
        Burst(*sliderEffect);
        return ShowNews();
    }
    Punch(claimAllButton->ThisObject(), -0.1f, 0.1f);
    Burst(*claimEffect);
}

// --- On the way

void TilePassMainMenu::ShowNews()
{
    TilePassModel& pass = Pass();
    if (pass.LastRecordTargetNum() == 0 && pass.CurrentIndex() > 1)
        pass.SetLastRecordTargetNum(pass.TotalTargetNum()); // from before the bar remembered
    // Only ever moves forward: a lower count of reached rows does not take the player back.
    pass.SetCurrentIndex(std::max(pass.CurrentIndex(), pass.ReachedRows()));
    // Fuel that lands while the news is being told only updates the model. The running routine
    // reads CurrentIndex again before it drives.
    if (!news.IsRunning())
        news = Start(TellNews());
}

Routine TilePassMainMenu::TellNews()
{
    // Past the last stop CurrentIndex can exceed the table, and then the bar stays on the last
    // row.
    const int next = std::min(Pass().CurrentIndex(), LastRow());
    if (next < 0)
        co_return;
    AllowPlaying(false);
    if (Pass().LastRecordTargetNum() == Pass().TotalTargetNum()) {
        // Fuel less what the rows before have used: with targets 0, 5 and 10 and a total of 8, row
        // 2 shows 3 of 10.
        ShowBar(next, Pass().TotalTargetNum() - DTTilePassData::Get().GetTotalTargetNum(next - 1));
    } else {
        // Begins with the row after the last one reached: from stop 2 to a current index of 5 it
        // fills rows 3, 4 and 5. At the end of the road the min still leaves the last row to fill.
        const int first = std::min(lastRecordIndex + 1, next);
        for (int row = first; row <= next; ++row)
            co_await FillBar(row, SecondsFor(next - first + 1));
        // FillBar notes no more than the end of its row, so fuel beyond the last stop would
        // otherwise count as news the next time.
        Pass().SetLastRecordTargetNum(Pass().TotalTargetNum());
    }
    // Also when the bar has no news: it may remember just as much fuel from the season before.
    if (Pass().CurrentIndex() - 1 > lastRecordIndex)
        co_await DriveTo(Pass().CurrentIndex() - 1);
    AllowPlaying(true);
    // Also for stops that were reached without a drive, such as after a golden ticket.
    RefreshRewards();
    Guide();
}

void TilePassMainMenu::ShowBar(int row, int fuel)
{
    sliderIndex->SetNumber(row);
    slider->Show(fuel, DTTilePassData::Get().CurrentTilePassDatas()[static_cast<size_t>(row)].TargetNum);
}

// From what the player has seen to what there is now, at the most until the stop is reached.
Routine TilePassMainMenu::FillBar(int row, float seconds)
{
    const int before = DTTilePassData::Get().GetTotalTargetNum(row - 1);
    const int whole = DTTilePassData::Get().GetTotalTargetNum(row) - before;
    const int end = std::clamp(Pass().TotalTargetNum() - before, 0, whole);
    // Bounded by the end as well, so a larger amount remembered from before does not make the bar
    // run backwards.
    const int start = std::clamp(Pass().LastRecordTargetNum() - before, 0, end);
    ShowBar(row, start);
    // For a row that begins at 5 with a target of 10, seen fuel 7 and a total of 20 give start 2
    // and end 10, so it takes 8/10 of the time. As start is below end, the target is above 0 and
    // the division holds.
    if (start < end)
        co_await slider->DOValue(static_cast<float>(end), static_cast<float>(whole),
                                 seconds * static_cast<float>(end - start) / static_cast<float>(whole), nullptr);
    // Noted row by row, so if the screen is left half-way, the next visit goes on from the last
    // row told.
    Pass().SetLastRecordTargetNum(before + end);
    // The stop is not reached yet, so the sound and effects of a full bar are left out.
    if (end < whole)
        co_return;
    SoundExtension::PlayAudio("SFX_Goldenpass_ActiveReward");
    sliderEffect1->SetClip("active");
    sliderEffect2->SetClip("level");
    Punch(*sliderStage, 0.15f, 0.15f);
}

void TilePassMainMenu::Stand(int row)
{
    currentLines->SetLocalPosition(scrollArea->GetColumnLocalPosition(row));
    airplane->SetLocalPosition(scrollArea->GetColumnLocalPosition(row));
    Token->SetClip("idle", true);
    for (const Ref<SceneObject>& half : {currentLineLeft, currentLineRight})
        half->SetScale(1);
}

Routine TilePassMainMenu::DriveTo(int row)
{
    constexpr float Turning = 0.5f; // the mark goes, and comes again
    const float pace = SecondsFor(row - lastRecordIndex);
    // The whole drive takes as long as the stops together, 3 stops at 0.5 making 1.5 seconds.
    // Traveller and list both move linearly, which keeps them in step with the stops lighting up
    // below.
    const float seconds = pace * static_cast<float>(row - lastRecordIndex);
    // Jumps back to where the traveller stands, in case the player has scrolled away, and gives
    // the list a frame before anything moves.
    scrollArea->CenterTheTargetColumn(static_cast<float>(lastRecordIndex), 0);
    co_await NextFrame();
    for (const Ref<SceneObject>& half : {currentLineLeft, currentLineRight})
        half->ScaleXTo(0, Turning);
    co_await Seconds(Turning);

    // Moved while the halves are scaled to nothing, so the mark is not seen jumping.
    currentLines->SetLocalPosition(scrollArea->GetColumnLocalPosition(row));
    SoundExtension::PlayAudio("SE_QuillonPass_Move");
    Token->SetClip("drive", true);
    airplane->LocalMoveTo(scrollArea->GetColumnLocalPosition(row), seconds).Ease(Ease::Linear).OnComplete([this] {
        Token->PlayThenLoop("arrive", "idle");
    });
    scrollArea->CenterTheTargetColumn(static_cast<float>(row), seconds, Ease::Linear);
    while (lastRecordIndex < row) {
        // Counted up one stop at a time and before the instance is looked for: a stop that spawns
        // later then draws itself as reached. The row must lie within the columns, or at() throws.
        const ScrollArea::Column& next = scrollArea->Columns().at(static_cast<size_t>(++lastRecordIndex));
        if (SceneObject* stop = next->Instance())
            stop->Get<TilePassColumn>()->RefreshLayout(pace);
        co_await Seconds(pace);
    }

    SoundExtension::PlayAudio("SFX_goldenpass_missioncomplete");
    RefreshRewards();
    for (const Ref<SceneObject>& half : {currentLineLeft, currentLineRight})
        half->ScaleXTo(1, Turning);
    co_await Seconds(Turning);
}

// Who has the best ticket needs no word about tickets.
void TilePassMainMenu::Guide()
{
    // With a golden ticket at the end of the road the upgrade button is hidden, so there is
    // nothing to point at. OfferTickets marks the guide as seen, not this method.
    if (Pass().ShowedGuide() || Pass().IsSuperVIP() || (Pass().IsVIP() && Pass().IsAtEnd()))
        return;
    GameManager::UI().ShowUIForm("TilePassGuideMenu", WhileAlive(this, [this](UIForm& form) {
                                     auto& guide = static_cast<CommonGuideMenuByFinger&>(form);
                                     // Chosen when the guide is there, not when it is asked for,
                                     // so it points at the button that fits the ticket of that
                                     // moment.
                                     DelayButton& button = Pass().IsVIP() ? *upgradeButton : *activateButton;
                                     guide.tipBox->SetOkButton(false);
                                     guide.Lift(*VIP);
                                     guide.ShowGuide("TilePass.Guide2", button.WorldPosition());
                                     guide.SpeakBeside(*VIP);
                                     guide.EndWith(button);
                                 }));
}
