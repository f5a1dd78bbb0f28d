#include "engine/render/Image.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/ScrollView.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/common/TellPrizes.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkGrandReward.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/beanstalk/ClimbGirl.h"
#include "game/events/progress/beanstalk/ClimbRow.h"
#include "game/events/progress/beanstalk/ClimbSummit.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/guides/CommonGuideMenu.h"
#include "game/meta/map/CoinBarManager.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/panels/ClimbBeanstalkChestRewardPanel.h"
#include "game/rewards/panels/ClimbBeanstalkLevelChestRewardPanel.h"
#include "game/rewards/slots/RewardTip.h"
#include "game/ui/CenterForm.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/HeadPortraitLoader.h"
#include "game/ui/UIFormCacheReusePolicies.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemPromptBox.h"

#include <algorithm>
#include <numeric>

// The beanstalk from the ground to the clouds, and the player on it. It grows from where it was seen last to where it
// is now, and the prizes on the way are handed out; they are the player's since it opened.
class ClimbBeanstalkMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override;
    void OnClose() override; // not in the middle of the climb
    bool IsAtTop() const { return !leaves.empty() && to >= leaves.back().TargetNum; }

private:
    void ShowLeaves();
    void ShowLeaf(ClimbRow& row, size_t leaf);
    bool IsNew(const ClimbBeanstalkTaskDatas& leaf) const; // its prizes came with this visit
    void BreakOff();
    bool HasTopAhead() const { return !leaves.empty() && from < leaves.back().TargetNum; }
    bool HasDestination() const { return Destination && !leaves.empty(); }
    int RowCount() const { return static_cast<int>(leaves.size()) - HasDestination(); }
    void Play();

    Routine LookDown();
    Routine Sprout(); // out of the ground, up to the first leaf
    void ShowSprout(float grown);
    void ExplainRoses();
    void LeadToLevel(); // where they are
    Routine Grow();
    Routine Arrive(); // at the top
    void ClearTheView();
    Routine Shrink();
    Routine HandOut(ClimbRow* row);
    Routine OpenChest(ClimbRow* row);
    Routine LeaveWithChest(ClimbRow* row);
    void Lock(bool is);

    float HeightAt(int count) const; // of the player in the content, from its top
    Vec2 PlaceAt(int count) const;
    Tween Ascend(int count, float seconds);
    float Scroll(float height) const;
    ClimbRow& RowOf(size_t leaf) const;

    Ref<ScrollView> scrollView;
    Ref<SceneObject> Rows;
    OptionalRef<ClimbRow> Destination; // the last leaf, where that has a place of its own above the others
    Ref<SceneObject> backScene;
    Ref<SceneObject> myPortraitTransform;
    Ref<Image> myPortraitImage;
    Ref<SceneObject> Foot; // of the screen
    Ref<DelayButton> playButton;
    Ref<LocalizedText> buttonText;
    Ref<DelayButton> closeButton;
    Ref<LocalizedText> phaseText;
    OptionalRef<Text> targetNumText;
    Ref<ClockBar> clockBar;
    Ref<ItemPromptBox> itemPromptBox;
    Ref<CoinBarManager> coinBar;
    OptionalRef<Particles> stageTextEffect; // at the destination, which is shown first
    OptionalRef<Slider> bottomSlider;       // between the ground and the first leaf
    OptionalRef<Puppet> bottomHandle;       // its tip
    OptionalRef<Slider> topSlider;          // above the last leaf
    OptionalRef<ClimbBeanstalkGrandReward> GrandReward;
    ClimbGirl* girl = nullptr; // in the clouds, at midsummer
    float bottom = 560;        // of the content, below the lowest leaf
    float stand = 0;           // how much of a row the player stands above its place
    float left = 0, right = 0; // of the middle, on odd and on even steps
    float leap = 0;            // how high the player leaps from step to step; 0: not at all
    std::vector<ClimbBeanstalkTaskDatas> leaves;
    std::vector<ClimbBeanstalkTaskDatas> claimed; // since it was seen last
    int from = 0, to = 0;
    bool isReminder = false; // it has come by itself, as it does once a day
    bool hasMusic = false;   // of its own
    bool isLocked = false;   // something is shown

    FIELDS(ClimbBeanstalkMenu, CenterForm, scrollView, Rows, Destination, backScene, myPortraitTransform,
           myPortraitImage, Foot, playButton, buttonText, closeButton, phaseText, targetNumText, clockBar,
           itemPromptBox, coinBar, stageTextEffect, bottomSlider, bottomHandle, topSlider, GrandReward, bottom, stand,
           left, right, leap)
};
FORM(ClimbBeanstalkMenu)

namespace {

constexpr float Tilt = 20, Turn = 0.2f; // of the player on the way
constexpr float UntilSeen = 0.5f;       // what has been reached
constexpr float UntilFlight = 1;        // of prizes that nobody has to tap

// Where one has blossomed no other is planted.
REGISTER(UIFormCacheReusePolicies::Policies, 20, Beanstalk,
         {.ShouldDiscardCachedFormBeforeReuse = [](const std::string&, const UIForm& form) {
             const auto* menu = dynamic_cast<const ClimbBeanstalkMenu*>(&form);
             return menu && menu->IsAtTop();
         }})

// It leaps from its leaf to the middle of the screen.
void LendChest(ClimbRow& row)
{
    constexpr float Size = 0.6f, JumpPower = 0.2f;
    const RewardManager& rewards = RewardManager::Instance();
    if (auto* chest = rewards.GetRewardPanel<ClimbBeanstalkChestRewardPanel>())
        chest->SetChestTypeAndPosition(row.ChestKind(), row.ChestPlace(), Size, JumpPower);
    else if (auto* egg = rewards.GetRewardPanel<ClimbBeanstalkLevelChestRewardPanel>())
        egg->SetChestTypeAndPosition(row.Leaf().ChestType - 1, row.ChestKind(), row.ChestPlace());
    if (auto* panel = rewards.GetRewardPanel<LentChestRewardPanel>())
        panel->SetOnShowCallback([&row] { row.SetChestActive(false); });
}

// All that lay on the leaf floats up from there, side by side.
void ShowTaken(Borrower& menu, const ClimbRow& row)
{
    constexpr float Apart = 0.2f, EdgeOfScreen = 0.45f; // in the world
    const std::vector<ItemData> prizes = row.Leaf().Rewards();
    const float half = Apart * static_cast<float>(prizes.size() - 1) / 2, room = std::max(0.0f, EdgeOfScreen - half);
    Vec3 place = row.PrizePlace();
    place.x = std::clamp(place.x, -room, room) - half;
    for (const ItemData& prize : prizes) {
        RewardTip::Show(menu, "ObjectiveRewardGetTip", prize, place, prizes.size() > 1 ? 0.8f : 1);
        place.x += Apart;
    }
}

// Behind one that was climbed to its top another may have been planted, once the player has left it.
void ShowNext()
{
    if (!ClimbBeanstalkModel::Now().IsComplete())
        ArrivalStep::PlayNow(ProcessType::ForceCheckClimbBeanstalk);
}

} // namespace

void ClimbBeanstalkMenu::OnInit(const Value& userData)
{
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    climb.Set(climb.Data.isFirstShowEntrance, false);
    GameManager::PlayerData().SetIsFirstShowEveryday(false);
    isReminder = userData.Or(false);
    leaves = climb.Leaves();
    from = climb.Data.lastWinStreakNum;
    to = climb.Data.currentWinStreak;
    claimed = climb.Claim();
    girl = Get<ClimbGirl>();
    for (const ClimbBeanstalkTaskDatas& leaf : claimed)
        for (const ItemData& reward : leaf.Rewards())
            if (leaf.ChestType > 0)
                RewardManager::Instance().AddNeedGetReward(reward.type, reward.num);
            else
                RewardManager::Instance().SaveRewardData(reward.type, reward.num, true);

    playButton->OnInit([this] { Play(); });
    buttonText->SetTerm(climb.HasRoseInGame() ? "MidSummer.Find roses" : "Common.Play"); // a lost level has none
    clockBar->StartCountdown(climb.Data.endTime);
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
    phaseText->SetParameterValue("0", std::to_string(climb.Data.currentPhaseID));
    if (targetNumText)
        targetNumText->SetNumber(to);
    HeadPortraitLoader::LoadToImage(*myPortraitImage, GameManager::PlayerData().HeadPortrait());
    coinBar->SetActive(false);
    ShowLeaves();
    ShowSprout(1);
    Lock(false);
}

void ClimbBeanstalkMenu::ShowLeaves()
{
    std::vector<size_t> fromTop(static_cast<size_t>(RowCount()));
    std::iota(fromTop.rbegin(), fromTop.rend(), 0);
    FillList(*Rows, fromTop, [this](ClimbRow& row, size_t leaf) { ShowLeaf(row, leaf); });
    if (HasDestination())
        ShowLeaf(*Destination, leaves.size() - 1);
    if (GrandReward)
        GrandReward->Show(leaves.empty() ? std::vector<ItemData>() : leaves.back().Rewards());
    const float height = Rows->Child(0).Size().y * static_cast<float>(RowCount());
    SceneObject& content = scrollView->GetContent();
    content.SetSize({content.Size().x, height + bottom - Rows->Position().y});
    myPortraitTransform->SetPosition(PlaceAt(from));
    scrollView->SetNormalizedPosition({0, Scroll(HeightAt(from))});
}

// What was claimed just now is still to be seen.
void ClimbBeanstalkMenu::ShowLeaf(ClimbRow& row, size_t leaf)
{
    const bool isTaken =
        leaves[leaf].TargetNum <= ClimbBeanstalkModel::Now().Data.highestClaimRewardNum && !IsNew(leaves[leaf]);
    row.Show(leaves[leaf], leaf > 0 ? leaves[leaf - 1].TargetNum : 0, from, isTaken);
    row.ChestButton().OnClick([this, &row] { TellPrizes(*itemPromptBox, row.Leaf().Rewards(), row.ChestPlace()); });
}

bool ClimbBeanstalkMenu::IsNew(const ClimbBeanstalkTaskDatas& leaf) const
{
    return std::ranges::find(claimed, leaf.TargetNum, &ClimbBeanstalkTaskDatas::TargetNum) != claimed.end();
}

void ClimbBeanstalkMenu::OnUpdate(float, float)
{
    const float place = scrollView->NormalizedPosition().y;
    backScene->SetPosition({0, (backScene->Size().y - Size().y) * (0.5f - place)});
    if (GrandReward) // it would look out from behind the title
        GrandReward->SetActive(HasTopAhead() && GrandReward->WorldBounds().Top() < clockBar->WorldBounds().Bottom());
    if (Pointer::Get().WentDown())
        itemPromptBox->HidePromptBox();
}

void ClimbBeanstalkMenu::OnShow()
{
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    if (hasMusic = !climb.Dress().music.empty(); hasMusic)
        SoundExtension::PlayMusic(climb.Dress().music, climb.Dress().volume);
    if (isLocked)
        BreakOff();
    if (to == 0 && !climb.Data.everShowedIntro)
        Start(LookDown());
    else if (from < to)
        Start(Grow());
    else if (to < from)
        Start(Shrink());
    else if (girl)
        girl->Say(isReminder ? ClimbGirl::Mood::NewDay : ClimbGirl::Mood::NoRoses);
}

// Another screen has lain over this one, and ended whatever went on here.
void ClimbBeanstalkMenu::BreakOff()
{
    for (size_t i = 0; i < leaves.size(); ++i)
        if (leaves[i].TargetNum <= from && IsNew(leaves[i]))
            RowOf(i).TakePrize();
    Lock(false);
}

void ClimbBeanstalkMenu::OnHide()
{
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    climb.Set(climb.Data.lastWinStreakNum, to);
    GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::ClimbBeanstalkInfoChanged));
    if (hasMusic)
        SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
    if (girl)
        girl->Rest();
}

void ClimbBeanstalkMenu::OnClose()
{
    if (isLocked)
        return;
    if (IsAtTop())
        onHideCompleteAction += ShowNext;
    CenterForm::OnClose();
    GameManager::Process().EndProcess(ProcessType::CheckClimbBeanstalk); // a guide may have led here
}

void ClimbBeanstalkMenu::Play()
{
    Analytics::Record("Level_Start", {{"Level", GameManager::PlayerData().NowLevel()}});
    ProcedureUtil::LeaveForLevel(*this);
}

// --- The way up

float ClimbBeanstalkMenu::HeightAt(int count) const
{
    constexpr float OnTheChest = 170;
    if (HasDestination() && count >= leaves.back().TargetNum)
        return -Destination->Position().y - OnTheChest;
    const float row = Rows->Child(0).Size().y;
    float rows = stand;
    int below = 0;
    for (const ClimbBeanstalkTaskDatas& leaf : leaves) {
        if (count < leaf.TargetNum) {
            rows += static_cast<float>(count - below) / static_cast<float>(leaf.TargetNum - below);
            break;
        }
        rows += 1;
        below = leaf.TargetNum;
    }
    return row * (static_cast<float>(RowCount()) - rows) - Rows->Position().y;
}

// On a step the player stands a little towards its side.
Vec2 ClimbBeanstalkMenu::PlaceAt(int count) const
{
    const bool isOnStep = !leaves.empty() && count > 0 && count < leaves.back().TargetNum;
    return {!isOnStep ? 0 : count % 2 == 0 ? right : left, -HeightAt(count)};
}

Tween ClimbBeanstalkMenu::Ascend(int count, float seconds)
{
    constexpr float InTheAir = 0.7f;
    if (leap == 0) {
        Sequence()
            .Append(myPortraitImage->RotateTo(Tilt, Turn))
            .Wait(seconds - Turn)
            .Append(myPortraitImage->RotateTo(0, Turn))
            .OwnedBy(&myPortraitImage->ThisObject());
        return myPortraitTransform->MoveTo(PlaceAt(count), seconds).Ease(Ease::InOutSine);
    }
    Sequence()
        .Append(myPortraitImage->ScaleTo(InTheAir, seconds / 2))
        .Append(myPortraitImage->ScaleTo(1, seconds / 2))
        .OwnedBy(&myPortraitImage->ThisObject());
    return myPortraitTransform->JumpTo(PlaceAt(count), leap, 1, seconds);
}

float ClimbBeanstalkMenu::Scroll(float height) const
{
    const float room = scrollView->GetContent().Size().y - scrollView->Size().y;
    return 1 - std::clamp((height - scrollView->Size().y / 2) / std::max(1.0f, room), 0.0f, 1.0f);
}

ClimbRow& ClimbBeanstalkMenu::RowOf(size_t leaf) const
{
    const int fromTop = RowCount() - 1 - static_cast<int>(leaf);
    return fromTop < 0 ? *Destination : *Rows->Child(fromTop).Get<ClimbRow>();
}

void ClimbBeanstalkMenu::Lock(bool is)
{
    isLocked = is;
    playButton->SetActive(!isLocked);
    closeButton->SetInteractable(!isLocked);
    scrollView->SetEnabledAxes(false, !isLocked);
    itemPromptBox->forbidShow = isLocked;
}

// The first time, from the castle down to the ground.
Routine ClimbBeanstalkMenu::LookDown()
{
    Lock(true);
    Analytics::Record("Valentines_Day_Task", {{"TaskNum", 0}});
    scrollView->SetNormalizedPosition({0, 1});
    ShowSprout(0);
    if (stageTextEffect)
        stageTextEffect->Play();
    co_await Seconds(1);
    co_await scrollView->ScrollTo({0, 0}, 3).Ease(Ease::InOutCubic);
    if (bottomSlider)
        co_await Sprout();
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    climb.Set(climb.Data.everShowedIntro, true);
    Lock(false);
    if (girl && climb.Data.isFirstPlayRoseGame) // all others know roses
        ExplainRoses();
}

Routine ClimbBeanstalkMenu::Sprout()
{
    bottomHandle->SetClip("active", true);
    co_await bottomSlider->ValueTo(1, 1);
    ShowSprout(1);
}

void ClimbBeanstalkMenu::ShowSprout(float grown)
{
    if (!bottomSlider)
        return;
    const bool hasArrived = grown == 1;
    bottomSlider->SetValue(grown);
    bottomHandle->SetActive(!hasArrived);
    if (from == 0 && !leaves.empty())
        RowOf(0).SetTipActive(hasArrived); // there is only one
}

void ClimbBeanstalkMenu::ExplainRoses()
{
    GameManager::UI().ShowUIForm("MidSummerGuideMenu", WhileAlive(this, [this](UIForm& form) {
                                     if (!IsActiveInTree())
                                         return; // the player has gone on, and without words so does the guide
                                     static_cast<CommonGuideMenu&>(form).SetText("MidSummer.Guide.1");
                                     form.onHideCompleteAction += WhileAlive(this, [this] { LeadToLevel(); });
                                 }));
}

void ClimbBeanstalkMenu::LeadToLevel()
{
    GameManager::UI().ShowUIForm("MidSummerGuideMenu", WhileAlive(this, [this](UIForm& form) {
                                     auto& guide = static_cast<CommonGuideMenu&>(form);
                                     guide.SetText("MidSummer.Guide.2");
                                     guide.tipBox->SetOkButton(false);
                                     guide.Lift(*playButton);
                                     guide.SpeakBeside(*playButton);
                                     guide.EndWith(*playButton);
                                 }));
}

Routine ClimbBeanstalkMenu::Grow()
{
    constexpr float Time = 1;
    Lock(true);
    if (girl && claimed.empty()) // else she has more to say when it has grown
        girl->Say(ClimbGirl::Mood::NewRoses);
    co_await Seconds(0.5f);
    const float whole = HeightAt(from) - HeightAt(to);
    std::vector<ClimbRow*> chests; // nobody waits for them on the way
    for (size_t i = 0; i < leaves.size() && from < to; ++i) {
        if (leaves[i].TargetNum <= from)
            continue;
        const int next = std::min(to, leaves[i].TargetNum);
        const float height = HeightAt(next);
        const float seconds = std::max(0.3f, Time * (HeightAt(from) - height) / std::max(1.0f, whole));
        RowOf(i).Grow(next, seconds);
        scrollView->ScrollTo({0, Scroll(height)}, seconds);
        co_await Ascend(next, seconds);
        from = next;
        if (next < leaves[i].TargetNum)
            break;
        if (leaves[i].ChestType == 0) {
            co_await HandOut(&RowOf(i));
        } else {
            RowOf(i).Light();
            chests.push_back(&RowOf(i));
        }
    }
    const bool blossoms = IsAtTop() && GetBelow<ClimbSummit>(true);
    if (IsAtTop() && topSlider && !blossoms)
        co_await topSlider->ValueTo(1, 0.6f);
    for (ClimbRow* row : chests)
        if (row != chests.back() || blossoms)
            co_await OpenChest(row);
        else
            co_return co_await LeaveWithChest(row);
    if (IsAtTop())
        co_return co_await Arrive();
    Lock(false);
    if (girl && !claimed.empty())
        girl->Say(ClimbGirl::Mood::Prize);
}

// There is nothing left to play for: the foot of the screen goes, and what has been reached has all the room.
Routine ClimbBeanstalkMenu::Arrive()
{
    constexpr float Below = -420;
    Foot->MoveYTo(Below, 0.4f).Ease(Ease::InQuad);
    if (girl)
        girl->Cheer();
    auto* summit = GetBelow<ClimbSummit>(true);
    if (summit) {
        ClearTheView();
        co_await summit->Blossom();
    }
    Lock(false);
    playButton->SetActive(false);
    scrollView->SetEnabledAxes(false, !summit);
}

// The leaves go, the lowest first, and the player.
void ClimbBeanstalkMenu::ClearTheView()
{
    constexpr float Time = 0.4f, Outside = -1000;
    for (size_t i = 0; i < leaves.size(); ++i)
        RowOf(i).LeaveSight(Time * static_cast<float>(i) / static_cast<float>(leaves.size()));
    myPortraitTransform->MoveXTo(Outside, 0.6f).Ease(Ease::InQuart);
}

Routine ClimbBeanstalkMenu::HandOut(ClimbRow* row)
{
    if (row->Leaf().Rewards().empty())
        co_return row->TakePrize();
    co_await Seconds(UntilSeen);
    ShowTaken(*this, *row);
    row->TakePrize();
    co_await Seconds(UntilSeen);
}

Routine ClimbBeanstalkMenu::OpenChest(ClimbRow* row)
{
    const ClimbDress& dress = ClimbBeanstalkModel::Now().Dress();
    const Action lend = WhileAlive(this, [this, row] {
        LendChest(*row);
        coinBar->SetActive(true); // for the coins to fly to
        coinBar->RefreshCoinText();
    });
    co_await Seconds(UntilSeen);
    co_await ShowPrizes(dress.panel, row->Leaf().Rewards(),
                        {.autoGetReward = dress.countsSteps,
                         .onCreatePanelSuccess = lend,
                         .autoGetRewardDelayTime = UntilFlight,
                         .companion = dress.companion});
    After(1, [this] { coinBar->SetActive(false); });
    row->TakePrize();
    co_await Seconds(UntilSeen);
}

// The climb closes behind its last chest, and the prizes fly over the map. What comes next there waits for them.
Routine ClimbBeanstalkMenu::LeaveWithChest(ClimbRow* row)
{
    const ClimbDress& dress = ClimbBeanstalkModel::Now().Dress();
    co_await Seconds(UntilSeen);
    SetHideAction(nullptr);
    const Callback arrived;
    const Action lend = WhileAlive(this, [this, row] {
        LendChest(*row);
        After(1, [this] { GameManager::UI().HideUIForm(this); });
    });
    RewardManager::Instance().ShowNeedGetRewards(
        dress.panel, row->Leaf().Rewards(),
        {.autoGetReward = dress.countsSteps,
         .isGiven = true,
         .onGetRewardComplete =
             [arrived, isAtTop = IsAtTop()] {
                 GameManager::Process().EndProcess(ProcessType::CheckClimbBeanstalk);
                 GameManager::Process().EndProcess(ProcessType::ForceCheckClimbBeanstalk);
                 if (isAtTop)
                     ShowNext();
                 arrived();
             },
         .onCreatePanelSuccess = lend,
         .autoGetRewardDelayTime = UntilFlight,
         .companion = dress.companion});
    co_await arrived; // still here: there was nothing to be shown
    Lock(false);
    OnClose();
}

// Roses may have been taken back.
Routine ClimbBeanstalkMenu::Shrink()
{
    Lock(true);
    for (size_t i = 0; i < leaves.size(); ++i)
        RowOf(i).Grow(to, 1);
    scrollView->ScrollTo({0, Scroll(HeightAt(to))}, 1);
    myPortraitImage->RotateTo(-Tilt, Turn);
    co_await myPortraitTransform->MoveTo(PlaceAt(to), 1).Ease(leap > 0 ? Ease::OutQuad : Ease::InCubic);
    myPortraitImage->RotateTo(0, Turn).Ease(Ease::OutElastic);
    Lock(false);
}
