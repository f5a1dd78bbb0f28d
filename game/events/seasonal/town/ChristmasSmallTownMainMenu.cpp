/*
 * Runs the town screen, where the model's data changes first and the picture follows. Build pays
 * and saves through the model, then one routine plays the throw, the close view, the growth and
 * the spark, and ends in HandOutGifts. That routine is kept in happening; while it runs, OnShow,
 * OnClose and the hammer events hold back, and SetAtRest(false) blocks building and scrolling.
 * Refresh draws the screen from the data alone, so an animation that is cut off loses no progress.
 * Building indexes start at 0 and have the same order in Spot, decorateHammers and the model.
 */
#include "game/events/seasonal/town/ChristmasSmallTownMainMenu.h"

#include "engine/scene/LayoutLook.h"
#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/common/Rattle.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/events/seasonal/town/ChristmasSmallTownQuitMenu.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/FlyReceivers.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <array>

FORM(ChristmasSmallTownMainMenu)

namespace {

ChristmasSmallTownModel& Town()
{
    return ChristmasSmallTownModel::Now();
}

Action Open(const char* form)
{
    // The name is captured as a bare pointer, so it has to outlive the button; string literals do.
    return [form] { GameManager::UI().ShowUIForm(form); };
}

} // namespace

void ChristmasSmallTownMainMenu::OnInit(const Value& userData)
{
    SubscribeEvent(&ChristmasSmallTownMainMenu::OnCommonEvent);
    SubscribeEvent(&ChristmasSmallTownMainMenu::OnCoinNumChange);
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    explainButton->OnInit(Open("ChristmasSmallTownExplainMenu"));
    doubleButton->OnInit(Open("ChristmasSmallTownHammerPackMenu"));
    rewardButton->OnInit(Open("ChristmasSmallTownRewardMenu"));
    getMoreButton->OnInit(Open("ChristmasSmallTownGetMoreMenu"));
    tipButton->OnInit([this] { ShowTip(); });
    for (int i = 0; i < ChristmasSmallTownModel::Buildings; ++i)
        decorateHammers.at(static_cast<size_t>(i))->Button().OnInit([this, i] { Build(i); });
    scrollRect->SetNormalizedPosition({0, Town().Data.isCompleteAllTask ? 1.0f : 0.0f});
    Refresh();
}

// Also when something that lay over it has gone.
void ChristmasSmallTownMainMenu::OnShow()
{
    constexpr float UntilSeen = 0.5f;
    SoundExtension::PlayMusic("Christmas_Bgm");
    // A running routine brings the screen up to date by itself. Refresh would break off its zoom
    // and unlock the buttons in the middle of it.
    if (happening.IsRunning())
        return;
    Refresh();
    // An earned gift can still be waiting here, for example when the form was left before the bar
    // had filled. It goes before the tutorial.
    if (Town().Data.isCompleteAllTask)
        ShowTip();
    else if (Town().IsGiftEarned())
        happening = Start(HandOutGifts());
    else if (Town().Set(Town().Data.isShowedTutorial, true))
        After(UntilSeen, [this] { guideBtn->Explain("ChristmasTown.Guide1", *decorateHammers.front()); });
}

void ChristmasSmallTownMainMenu::OnHide()
{
    SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
}

void ChristmasSmallTownMainMenu::OnRelease()
{
    receiver = {};
    guideBtn->End();
}

// --- What is to be seen

// All of it as it is, whatever was happening.
void ChristmasSmallTownMainMenu::Refresh()
{
    const bool isComplete = Town().Data.isCompleteAllTask;
    ApplyLook(*this, isComplete ? "finished" : "building");
    for (int i = 0; i < ChristmasSmallTownModel::Buildings; ++i)
        Spot(i).Show(Town().StageOf(i));
    RefreshHammers();
    getMoreButton->SetActive(!Town().IsOver());
    ShowProgress();
    for (const Ref<SceneObject>& hammer : flyList)
        hammer->SetActive(false);
    // The tweens have to end before the reset, or they would carry the town away from it again.
    focusAnimationObject->KillTweens();
    focusAnimationObject->SetPosition({});
    focusAnimationObject->SetScale(1);
    tipBox->SetActive(false);
    guideBtn->End();
    ShowBars(true);
    SetAtRest(true);
}

void ChristmasSmallTownMainMenu::RefreshHammers()
{
    hammerNumText->SetNumber(ChristmasSmallTownModel::HammerNum());
    for (int i = 0; i < ChristmasSmallTownModel::Buildings; ++i)
        decorateHammers.at(static_cast<size_t>(i))->Show(i);
}

void ChristmasSmallTownMainMenu::ShowProgress()
{
    const std::optional<RewardTask> gift = Town().GetCurrentTask();
    // At least 1, as it divides below. used may be more than whole: 14 hammers for a target of 10
    // read 14/10 and pass 1.4 to the bar, which HandOutGifts caps at 1.
    const int whole = gift ? std::max(1, gift->TargetNum) : 1;
    const int used = Town().Data.isCompleteAllTask ? whole : Town().Data.consumedHarmmerNum;
    fillBar->SetFill(static_cast<float>(used) / static_cast<float>(whole));
    fillText->SetFormat("{0}/{1}", used, whole);
}

void ChristmasSmallTownMainMenu::ShowTip()
{
    constexpr float Growing = 0.5f, Reading = 5;
    tipBox->KillTweens();
    tipBox->SetActive(true);
    tipBox->SetScale(0);
    tipBox->ScaleTo(1, Growing);
    // Reading counts from the call, so the box stands at full size for 4.5 seconds before it
    // shrinks. It stays active at scale 0 until Refresh switches it off.
    tipBox->After(Reading, [box = tipBox] { box->ScaleTo(0, Growing); });
}

void ChristmasSmallTownMainMenu::SetAtRest(bool isAtRest)
{
    for (const Ref<DelayButton>& button : {closeButton, explainButton, getMoreButton, rewardButton, doubleButton})
        button->SetInteractable(isAtRest);
    for (const Ref<ChristmasSmallTownDecorateHammer>& hammer : decorateHammers)
        hammer->Button().SetInteractable(isAtRest);
    scrollRect->SetEnabledAxes(false, isAtRest);
}

TownSpot& ChristmasSmallTownMainMenu::Spot(int building) const
{
    // A building's index is its place in this array. Another order would pair the hammer buttons
    // and the saved stages with the wrong buildings.
    const std::array spots{&*Tree, &*Bakery, &*Toyshop, &*Rink, &*Tower};
    return *spots.at(static_cast<size_t>(building))->Get<TownSpot>();
}

void ChristmasSmallTownMainMenu::OnCommonEvent(const CommonEventArgs& e)
{
    // ShowBuilding sets the counter at once but leaves the prices until the bars return, so a
    // change that arrives meanwhile is passed over.
    if (e.Type == CommonEventType::ChristmasSmallTownHammerChange && !happening.IsRunning())
        RefreshHammers();
}

void ChristmasSmallTownMainMenu::OnCoinNumChange(const CoinNumChangeEventArgs&)
{
    constexpr float Fading = 0.2f, Counting = 2.5f;
    // An earlier fade must not work against this one when coins arrive in quick succession.
    coinBar->KillTweens();
    coinBar->FadeTo(1, Fading);
    coinBar->After(Counting, [bar = coinBar] { bar->FadeTo(0, Fading); });
}

Vec3 ChristmasSmallTownMainMenu::GetItemTargetPos(const TotalItemData& type) const
{
    return type == TotalItemData::ChristmasHammer ? flyHammer->WorldPosition() : getMoreButton->WorldPosition();
}

void ChristmasSmallTownMainMenu::OnFlyEnd(const TotalItemData& type)
{
    const bool isHammer = type == TotalItemData::ChristmasHammer;
    if (isHammer && !happening.IsRunning())
        RefreshHammers();
    (isHammer ? *flyHammer : getMoreButton->ThisObject()).Pop();
}

// --- Building

void ChristmasSmallTownMainMenu::Build(int building)
{
    guideBtn->End();
    // The model pays, counts and saves before anything moves. It refuses a finished building as
    // well as one that costs too much, and both rattle.
    if (Town().Build(building))
        happening = Start(ShowBuilding(building));
    else
        Rattle(*decorateHammers.at(static_cast<size_t>(building)));
}

// The model has been changed before this starts, so StageOf already gives the new stage. The
// buttons stay locked until HandOutGifts frees them, which is why it has to come last even when no
// gift is earned.
Routine ChristmasSmallTownMainMenu::ShowBuilding(int building)
{
    constexpr float Returning = 1;
    const Ref<TownSpot> spot(&Spot(building));
    SetAtRest(false);
    hammerNumText->SetNumber(ChristmasSmallTownModel::HammerNum());
    co_await ThrowHammers(decorateHammers.at(static_cast<size_t>(building))->WorldPosition());
    ShowBars(false);
    ComeNear(*spot);
    co_await spot->Grow(Town().StageOf(building));
    // Both tweens last equally long, so waiting for the second covers the first.
    focusAnimationObject->MoveTo({}, Returning).Ease(Ease::OutQuart);
    co_await focusAnimationObject->ScaleTo(1, Returning).Ease(Ease::OutQuart);
    ShowBars(true);
    RefreshHammers();
    co_await FlySpark(spot->WorldPosition());
    co_await HandOutGifts();
}

Routine ChristmasSmallTownMainMenu::ThrowHammers(Vec3 goal)
{
    constexpr float Flight = 0.5f, Apart = 0.1f;
    for (const Ref<SceneObject>& hammer : flyList) {
        hammer->SetWorldPosition(flyHammer->WorldPosition());
        hammer->SetActive(true);
        // Steady along x and slowing down along y, which bends the flight into an arc.
        hammer->WorldMoveXTo(goal.x, Flight).Ease(Ease::Linear);
        hammer->WorldMoveYTo(goal.y, Flight).Ease(Ease::OutQuart).OnComplete([hammer] { hammer->SetActive(false); });
        co_await Seconds(Apart);
    }
    // The last hammer is still in the air when the loop ends. Three hammers would take 3 * 0.1 +
    // 0.5 = 0.8 seconds in all.
    co_await Seconds(Flight);
}

// Scrolls there as far as the town goes, and leans over for the rest.
void ChristmasSmallTownMainMenu::ComeNear(const TownSpot& spot)
{
    constexpr float Zoom = 1.4f, Scrolling = 0.5f, Zooming = 1, Aside = 150; // the town is not wider
    const float seen = scrollRect->Size().y;
    // At least 1, so that a town no taller than the view does not divide by zero.
    const float hidden = std::max(1.0f, scrollRect->GetContent().Size().y - seen);
    // In a view of 1000 with content of 3000, a spot at height 1500 scrolls to (1500 - 500) / 2000
    // = 0.5 and lies in the middle. One at 200 would need -0.15 and gets 0, which leaves it 300
    // below the middle.
    const float position = std::clamp((spot.Middle().y - seen / 2) / hidden, 0.0f, 1.0f);
    const Vec2 fromMiddle{std::clamp(spot.Middle().x, -Aside, Aside), spot.Middle().y - seen / 2 - position * hidden};
    scrollRect->ScrollTo({0, position}, Scrolling);
    // Moves against what scrolling left over, times Zoom because scaling enlarges that distance
    // too: -300 becomes a shift of 420.
    focusAnimationObject->MoveTo(fromMiddle * -Zoom, Zooming).Ease(Ease::OutQuart);
    focusAnimationObject->ScaleTo(Zoom, Zooming).Ease(Ease::OutQuart);
}

void ChristmasSmallTownMainMenu::ShowBars(bool areShown)
{
    top->SetActive(areShown);
    bottom->SetActive(areShown);
    // Once all gifts are taken nothing more is for sale, so the prices stay hidden when the bars
    // return.
    decorateHammers.front()->Parent()->SetActive(areShown && !Town().Data.isCompleteAllTask);
}

Routine ChristmasSmallTownMainMenu::FlySpark(Vec3 from)
{
    constexpr float Flight = 0.9f;
    completeEffect->SetWorldPosition(from);
    completeEffect->Play();
    SoundExtension::PlayAudio("SFX_Xmas_Town_Progress");
    // The goal is the origin of the effect's parent, so the layout decides where the spark ends.
    co_await completeEffect->LocalMoveTo({}, Flight);
    completeEffect->Stop();
}

// --- Gifts

// What is too much for one counts for the next, and may earn that as well.
Routine ChristmasSmallTownMainMenu::HandOutGifts()
{
    constexpr float Filling = 0.3f, Bouncing = 0.2f, Bounce = 0.33f, Climbing = 1.5f;
    SetAtRest(false);
    for (;;) {
        // ShowProgress makes the bar jump, so the old fill is put back and then grows to the new
        // one. With 14 used for a target of 10 it fills to 1; after that gift a next target of 20
        // starts at 0 and stops at 4 / 20 = 0.2.
        const float before = fillBar->Fill();
        ShowProgress();
        const float now = std::min(1.0f, fillBar->Fill());
        fillBar->SetFill(before);
        co_await fillBar->FillTo(now, Filling);
        if (!Town().IsGiftEarned())
            break;
        co_await chestTrans->PunchScale({Bounce, Bounce, Bounce}, Bouncing, 1, 0);
        if (Town().Set(Town().Data.isShowedRewardTutorial, true))
            co_await ExplainGifts();
        // The gift leaves the model and reaches RewardManager before the panel is awaited, so
        // breaking off during the panel cannot make it earned a second time.
        const std::vector<ItemData> gift = Town().TakeGift();
        RewardManager::Instance().AddNeedGetReward(gift);
        co_await ShowPrizes(RewardPanelType::DefaultRewardPanel, gift);
        if (Town().Data.isCompleteAllTask) {
            // Refresh also unlocks the buttons, so this way out does without the last line of the
            // method.
            Refresh();
            scrollRect->ScrollTo({0, 1}, Climbing);
            ShowTip();
            co_return;
        }
        fillBar->SetFill(0);
    }
    SetAtRest(true);
}

Routine ChristmasSmallTownMainMenu::ExplainGifts()
{
    guideBtn->Explain("ChristmasTown.Guide2", *rewardButton);
    // Holds HandOutGifts until the pointer goes down, so the prizes do not cover the guide.
    co_await Until([] { return Pointer::Get().WentDown(); });
    guideBtn->End();
}

// --- Leaving

void ChristmasSmallTownMainMenu::OnClose()
{
    if (happening.IsRunning())
        return;
    // Before the end this is a plain close. After it, hammers that still pay for a stage bring up
    // a question first, and the farewell then comes through the callback, which WhileAlive ties to
    // this form.
    if (!Town().IsOver())
        CenterForm::OnClose();
    else if (Town().CheckCanDecorate_All())
        GameManager::UI().ShowUIForm<ChristmasSmallTownQuitMenu>({.quit = WhileAlive(this, [this] { SayFarewell(); })});
    else
        SayFarewell();
}

void ChristmasSmallTownMainMenu::SayFarewell()
{
    GoOnTo("ChristmasSmallTownEndMenu");
}
