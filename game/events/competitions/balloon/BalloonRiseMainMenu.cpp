/*
 * Shows the balloon race and settles it when the player leaves a finished stage. OnInit wires the
 * buttons, refreshes the ranks and fills the panels; OnShow then lets the balloons rise from the
 * recorded scores to the present ones. A robot score event calls ShowPlayers first and LetRise
 * second, because the panels take their start and goal from the former. The close button, the back
 * key and the winner's claim meet in Leave, which closes the form at once or hands the prizes to
 * the reward panel first.
 */
#include "engine/render/Image.h"
#include "engine/ui/Pointer.h"
#include "game/events/competitions/balloon/BalloonRiseActivityManager.h"
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/events/competitions/balloon/BalloonRisePlayerPanel.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/events/OnRobotsScoreUpdateEventArgs.h"
#include "game/framework/language/LocalizedText.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemPromptBox.h"

#include <algorithm>

// The race: five balloons, and a chest for the first to arrive. Leaving it after the end settles the stage.
class BalloonRiseMainMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;

private:
    void ShowPictures();
    void ShowPlayers();
    void LetRise(float apart);
    Routine HoldButtons();
    void ShowState();
    void ShowContents();
    void Leave();

    Ref<DelayButton> tipButton;
    Ref<DelayButton> closeButton;
    Ref<DelayButton> playButton;
    Ref<SceneObject> play; // the faces of that button
    Ref<SceneObject> claim;
    Ref<SceneObject> over;
    Ref<Image> chest;
    Ref<DelayButton> chestButton;
    Ref<ItemPromptBox> itemPromptBox;
    Ref<ClockBar> clockBar;
    Ref<LocalizedText> title;
    Ref<LocalizedText> text;
    std::vector<Ref<BalloonRisePlayerPanel>> playerPanels; // the last one is the player's

    FIELDS(BalloonRiseMainMenu, CenterForm, tipButton, closeButton, playButton, play, claim, over, chest, chestButton,
           itemPromptBox, clockBar, title, text, playerPanels)
};
FORM(BalloonRiseMainMenu)

namespace {

BalloonRiseModel& Race()
{
    return BalloonRiseModel::Now();
}

} // namespace

void BalloonRiseMainMenu::OnInit(const Value& userData)
{
    tipButton->OnInit([] { GameManager::UI().ShowUIForm("BalloonRiseRules"); });
    closeButton->OnInit([this] { OnClose(); });
    // The face decides at the press: play leads to a level, while claim and over both go to
    // OnClose and so to Leave.
    playButton->OnInit([this] { play->IsActive() ? ProcedureUtil::LeaveForLevel(*this) : OnClose(); });
    chestButton->OnInit([this] { ShowContents(); });
    title->SetParameterValue("0", std::to_string(Race().Data.stage), false);
    BalloonRiseActivityManager::UpdateRobotScore();
    clockBar->ShowTimeUntil(Race().Data.stageEndTime);
    // The time can run out while the form is open, so the faces change then; WhileAlive ties the
    // callback to the form it captures.
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { ShowState(); }));
    Race().RankNow(); // fills the race if somebody is missing
    ShowPictures();
    ShowPlayers();
    ShowState();
    SubscribeEvent(OnRobotsScoreUpdateEventArgs::EventId, [this](Object*, GameEventArgs&) {
        if (!IsActiveInTree()) // whoever opens it again sees them rise
            return;
        ShowPlayers();
        LetRise(0);
        ShowState();
    });
}

void BalloonRiseMainMenu::OnShow()
{
    // With five panels the delays are 0, 0.05, 0.1, 0.15 and 0.2 seconds.
    LetRise(0.05f);
    if (Race().IsStageRunning()) // it would hide who has won
        ShowContents();
}

void BalloonRiseMainMenu::OnUpdate(float, float)
{
    if (Pointer::Get().WentDown())
        itemPromptBox->HidePromptBox();
}

void BalloonRiseMainMenu::ShowPictures()
{
    const auto stageChest = LoadAsset<Sprite>(Race().ChestPicture());
    chest->SetSprite(stageChest);
    // Robots take the panels from the front and leave the last one free: five panels give them 0
    // to 3, and a robot too many is not shown.
    size_t robot = 0;
    for (const BalloonRiseRobotPlayer& player : Race().Data.robotPlayerDatas)
        if (robot + 1 < playerPanels.size())
            playerPanels[robot++]->SetPictures(LoadHeadPortrait(player.Avatar), stageChest);
    playerPanels.back()->SetPictures(LoadHeadPortrait(Race().LocalPlayer().Avatar), stageChest);
}

void BalloonRiseMainMenu::ShowPlayers()
{
    // Ranks must be fresh before Show reads them. Only pointers are sorted, so the robots keep
    // their order in the data and their lanes on the screen.
    Race().RankNow();
    size_t robot = 0;
    for (const BalloonRiseRobotPlayer& player : Race().Data.robotPlayerDatas)
        if (robot + 1 < playerPanels.size())
            playerPanels[robot++]->Show(player);
    playerPanels.back()->Show(Race().LocalPlayer());
    playerPanels.back()->OnClaim([this] { Leave(); });
}

// Next time all begin where they are seen now.
void BalloonRiseMainMenu::LetRise(float apart)
{
    float delay = 0;
    for (const Ref<BalloonRisePlayerPanel>& panel : playerPanels) {
        panel->Rise(delay);
        delay += apart;
    }
    // Show has already copied the old records into the sliders, so overwriting them here does not
    // disturb the balloons under way.
    for (BalloonRiseRobotPlayer& player : Race().Data.robotPlayerDatas)
        player.RecordScore = player.Score();
    Race().Data.recordScore = Race().Data.score;
    Race().SaveToLocal();
    // Started last: before the panels rise, its wait would end at once.
    Start(HoldButtons());
}

// Nobody leaves before it is seen who has won.
Routine BalloonRiseMainMenu::HoldButtons()
{
    const auto setInteractable = [this](bool is) {
        for (const Ref<DelayButton>& button : {tipButton, closeButton, playButton})
            button->SetInteractable(is);
    };
    setInteractable(false);
    co_await Until([this] { return std::ranges::none_of(playerPanels, [](auto& each) { return each->IsRising(); }); });
    setInteractable(true);
}

void BalloonRiseMainMenu::ShowState()
{
    // Just one face is on: HasWon needs checkIsFinishStage, which also keeps the stage from
    // counting as running, so play and claim never meet.
    const bool isOver = !Race().IsStageRunning(), hasWon = Race().HasWon();
    play->SetActive(!isOver);
    claim->SetActive(hasWon);
    over->SetActive(isOver && !hasWon);
    text->SetParameterValue("0", std::to_string(Race().Data.stageTarget), false);
    text->SetTerm(hasWon ? "Balloon.MainWin" : isOver ? "Balloon.MainLose" : "Balloon.MainDes");
}

void BalloonRiseMainMenu::ShowContents()
{
    const std::vector<ItemData> prizes = Race().StageRewards();
    if (prizes.empty())
        return;
    FillPromptBox(*itemPromptBox, prizes);
    itemPromptBox->ShowPromptBox(PromptBoxShowDirection::Down, chestButton->WorldPosition());
}

// The back key rests with the buttons.
void BalloonRiseMainMenu::OnClose()
{
    if (closeButton->IsInteractable())
        Leave();
}

// The chest is the player's, and the next stage open, before anything of it is shown. The map goes on when it is home.
void BalloonRiseMainMenu::Leave()
{
    // The base method is called here and below, since this class's own OnClose would come back to
    // Leave.
    if (!Race().IsStageOver())
        return CenterForm::OnClose();
    // Settle resets the stage, so the result can't be read from the race after this. A lost stage
    // adds an empty list, and the form closes unless other rewards are still waiting.
    RewardManager::Instance().AddNeedGetReward(Race().Settle());
    if (RewardManager::Instance().NeedGetRewardCount() == 0)
        return CenterForm::OnClose();
    SetHideAction(nullptr);
    // The name is copied now because the rewards may be completed after this form has closed; that
    // callback therefore holds no pointer to the form.
    const std::string step = GameManager::Process().CurrentProcessName();
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::BalloonRiseChestRewardPanel,
        {.onGetRewardComplete = [step] { GameManager::Process().EndProcess(step); },
         .onCreatePanelSuccess = WhileAlive(this, [this] { CenterForm::OnClose(); })});
}
