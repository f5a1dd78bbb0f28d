#include "game/events/progress/beanstalk/ClimbBeanstalkMenu.h"

#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/common/TellPrizes.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkGrandReward.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/beanstalk/ClimbGirl.h"
#include "game/events/progress/beanstalk/ClimbSummit.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/guides/CommonGuideMenu.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/panels/ClimbBeanstalkChestRewardPanel.h"
#include "game/rewards/panels/ClimbBeanstalkLevelChestRewardPanel.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/HeadPortraitLoader.h"
#include "game/ui/UIFormCacheReusePolicies.h"

#include <algorithm>

FORM(ClimbBeanstalkMenu)

namespace {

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
    for (const ClimbBeanstalkTaskDatas& leaf : claimed)
        for (const ItemData& reward : leaf.Rewards())
            if (leaf.ChestType > 0)
                RewardManager::Instance().AddNeedGetReward(reward.type, reward.num);
            else
                RewardManager::Instance().SaveRewardData(reward.type, reward.num, true);

    playButton->OnInit([this] { Play(); });
    clockBar->StartCountdown(climb.Data.endTime);
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
    phaseText->SetParameterValue("0", std::to_string(climb.Data.currentPhaseID));
    if (targetNumText)
        targetNumText->SetNumber(to);
    HeadPortraitLoader::LoadToImage(*myPortraitImage, GameManager::PlayerData().HeadPortrait());
    coinBar->SetActive(false);
    ShowLeaves();
    Lock(false);
}

void ClimbBeanstalkMenu::ShowLeaves()
{
    const auto isNew = [this](const ClimbBeanstalkTaskDatas& leaf) {
        return std::ranges::any_of(claimed, [&leaf](const auto& each) { return each.TargetNum == leaf.TargetNum; });
    };
    const int taken = ClimbBeanstalkModel::Now().Data.highestClaimRewardNum;
    const std::vector<ClimbBeanstalkTaskDatas> fromTop(leaves.rbegin(), leaves.rend());
    FillList(*Rows, fromTop, [&](ClimbRow& row, const ClimbBeanstalkTaskDatas& leaf, int index) {
        const size_t next = static_cast<size_t>(index) + 1;
        row.Show(leaf, next < fromTop.size() ? fromTop[next].TargetNum : 0, from,
                 leaf.TargetNum <= taken && !isNew(leaf));
        row.ChestButton().OnClick([this, &row] { TellPrizes(*itemPromptBox, row.Leaf().Rewards(), row.ChestPlace()); });
    });
    if (GrandReward)
        GrandReward->Show(leaves.empty() ? std::vector<ItemData>() : leaves.back().Rewards());
    const float height = Rows->Child(0).Size().y * static_cast<float>(leaves.size());
    SceneObject& content = scrollView->GetContent();
    content.SetSize({content.Size().x, height + bottom - Rows->Position().y});
    myPortraitTransform->SetPosition(PlaceAt(from));
    scrollView->SetNormalizedPosition({0, Scroll(HeightAt(from))});
}

void ClimbBeanstalkMenu::OnUpdate(float, float)
{
    const float place = scrollView->NormalizedPosition().y;
    backScene->SetPosition({0, (backScene->Size().y - Size().y) * (0.5f - place)});
    if (Pointer::Get().WentDown())
        itemPromptBox->HidePromptBox();
}

void ClimbBeanstalkMenu::OnShow()
{
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    if (hasMusic = !climb.Dress().music.empty(); hasMusic)
        SoundExtension::PlayMusic(climb.Dress().music, climb.Dress().volume);
    if (to == 0 && !climb.Data.everShowedIntro)
        Start(LookDown());
    else if (from < to)
        Start(Grow());
    else if (to < from)
        Start(Shrink());
    else if (Girl)
        Girl->Say(isReminder ? ClimbGirl::Mood::NewDay : ClimbGirl::Mood::NoRoses, 1.5f);
}

void ClimbBeanstalkMenu::OnHide()
{
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    climb.Set(climb.Data.lastWinStreakNum, to);
    GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::ClimbBeanstalkInfoChanged));
    if (hasMusic)
        SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
    if (Girl)
        Girl->Rest();
}

void ClimbBeanstalkMenu::OnClose()
{
    if (isLocked)
        return;
    CenterForm::OnClose();
    GameManager::Process().EndProcess(ProcessType::CheckClimbBeanstalk); // a guide may have led here
}

void ClimbBeanstalkMenu::Play()
{
    GameManager::UI().HideUIForm(this);
    Analytics::Record("Level_Start", {{"Level", GameManager::PlayerData().NowLevel()}});
    ProcedureUtil::ProcedureMapToGame();
}

// --- The way up

float ClimbBeanstalkMenu::HeightAt(int count) const
{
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
    return row * (static_cast<float>(leaves.size()) - rows) - Rows->Position().y;
}

// On a step the player stands a little towards its side.
Vec2 ClimbBeanstalkMenu::PlaceAt(int count) const
{
    const bool isOnStep = count > 0 && count < leaves.back().TargetNum;
    return {!isOnStep ? 0 : count % 2 == 0 ? right : left, -HeightAt(count)};
}

Tween ClimbBeanstalkMenu::Ascend(int count, float seconds)
{
    constexpr float InTheAir = 0.7f, Turn = 0.2f, Tilt = 20;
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
    return *Rows->Child(static_cast<int>(leaves.size() - 1 - leaf)).Get<ClimbRow>();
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
    co_await Seconds(1);
    co_await scrollView->ScrollTo({0, 0}, 3).Ease(Ease::InOutCubic);
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    climb.Set(climb.Data.everShowedIntro, true);
    Lock(false);
    if (Girl && climb.Data.isFirstPlayRoseGame) // all others know roses
        ExplainRoses();
}

void ClimbBeanstalkMenu::ExplainRoses()
{
    GameManager::UI().ShowUIForm("MidSummerGuideMenu", WhileAlive(this, [this](UIForm& form) {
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
    constexpr float Time = 1.2f;
    Lock(true);
    if (Girl)
        Girl->Say(ClimbGirl::Mood::NewRoses);
    co_await Seconds(0.5f);
    const float whole = HeightAt(from) - HeightAt(to);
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
        if (next == leaves[i].TargetNum)
            co_await HandOut(&RowOf(i));
    }
    const bool isAtTop = IsAtTop();
    if (GrandReward && isAtTop)
        GrandReward->SetActive(false);
    if (Girl && isAtTop)
        Girl->Cheer();
    if (auto* summit = GetBelow<ClimbSummit>(true); summit && isAtTop) {
        ClearTheView();
        co_await summit->Blossom();
    }
    Lock(false);
    playButton->SetActive(!isAtTop);
    if (Girl && !isAtTop && !claimed.empty())
        Girl->Say(ClimbGirl::Mood::Prize);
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
    constexpr float UntilSeen = 0.5f;
    if (row->Leaf().Rewards().empty())
        co_return row->TakePrize();
    co_await Seconds(UntilSeen);
    if (row->Leaf().ChestType > 0) {
        co_await ShowPrizes(ClimbBeanstalkModel::Now().Dress().panel, row->Leaf().Rewards(),
                            {.onCreatePanelSuccess = [this, row] {
                                LendChest(*row);
                                coinBar->SetActive(true); // for the coins to fly to
                                coinBar->RefreshCoinText();
                            }});
        After(1, [this] { coinBar->SetActive(false); });
    }
    row->TakePrize();
    co_await Seconds(UntilSeen);
}

// Roses may have been taken back.
Routine ClimbBeanstalkMenu::Shrink()
{
    Lock(true);
    const float height = HeightAt(to);
    for (size_t i = 0; i < leaves.size(); ++i)
        RowOf(i).Grow(to, 1);
    scrollView->ScrollTo({0, Scroll(height)}, 1);
    co_await myPortraitTransform->MoveTo(PlaceAt(to), 1).Ease(Ease::InCubic);
    Lock(false);
}
