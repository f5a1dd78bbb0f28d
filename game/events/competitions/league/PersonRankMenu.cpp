#include "engine/core/Clock.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/league/PersonRankBoard.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/events/competitions/league/PersonRankSync.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/resources/NetworkUtil.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/panels/PersonRankRewardPanel.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/InSight.h"
#include "game/ui/widgets/ClockBar.h"

#include <algorithm>

// The group of the player, from the best to the last. Whoever has climbed or fallen since the list was last seen
// sees it happen. When the term is over, leaving it brings the prize, and then the way into the next one.
class PersonRankMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    bool CheckInitComplete() override;
    void OnShow() override;
    void OnClose() override;

private:
    PersonRankBoard& Board() const { return *Get<PersonRankBoard>(); }
    void Read(double longest); // seconds
    void ShowTime();
    void EndTerm(); // while the list is open
    Routine HearLastPlaces();
    void Play();
    void Lock(bool is);
    void LetButtonsRest(bool is);
    Routine Arrive(int from, int to);
    void TakePrize();

    Ref<SceneObject> NoInternetPanel;
    Ref<DelayButton> closeButton;
    Ref<DelayButton> playButton;
    Ref<DelayButton> infoButton;
    Ref<LocalizedText> btnText;
    Ref<ClockBar> clock;
    bool isRead = false; // the others, as of now
    double patience = 0; // until then, in real time
    bool isLocked = false;
    bool isSeen = false;

    FIELDS(PersonRankMenu, CenterForm, NoInternetPanel, closeButton, playButton, infoButton, btnText, clock)
};
FORM(PersonRankMenu)

namespace {

bool IsIn(PersonRankState state)
{
    const PersonRankModel& league = PersonRankModel::Now();
    return league.IsOpen() && league.TaskState() == state && NetworkUtil::IsNetwork();
}

ARRIVAL_STEP(
    PersonRankFinish, .form = "PersonRankMenu",
    .isDue = [](ProcedureSkipType) { return IsIn(PersonRankState::Finished); },
    .isOwed = [] { return IsIn(PersonRankState::Finished); }, .afterStart = 37, .isNewsOfDays = true, .rank = 3,
    .group = "PersonRank", .turn = 20)

ARRIVAL_STEP(
    ShowPersonRankChangeName,
    .play =
        [] {
            GameManager::Process().ShowUIForm(ProcessType::ShowPersonRankChangeName, "PersonRankMenu");
            Analytics::Record("PersonRank_NamingGuide");
        },
    .isDue =
        [](ProcedureSkipType) {
            return IsIn(PersonRankState::Playing) && !GameManager::PlayerData().RecordSetPlayerName();
        },
    .afterLevel = 21)

// By what the others have done to the end, if that can be heard. Where it takes longer than the arrival, which shows
// prizes, this one waits for the next level.
REGISTER(LegacyRegistrar::LongAbsence, 10, PersonRank, [] {
    if (PersonRankModel::Now().TaskState() == PersonRankState::Finished)
        PersonRankSync::GetPersonRankDataFromServer(
            [](bool) { RewardManager::Instance().GivePaid([] { PersonRankModel::Now().Settle(); }); });
})

constexpr double ForLastPlaces = 3; // seconds

// The chest on the stage; from the eleventh place on there is none.
int ChestOf(int rank)
{
    return rank > 10 ? 0 : rank <= 3 ? 5 - rank : 1;
}

} // namespace

void PersonRankMenu::OnInit(const Value&)
{
    constexpr double ForNews = 1;
    Read(PersonRankModel::Now().TaskState() == PersonRankState::Finished ? ForLastPlaces : ForNews);
    isSeen = false;
    SetInSight(*this, true);
    playButton->OnInit([this] { Play(); });
    playButton->WaitUntilSeen(); // it comes by itself, while the finger may mean the next level
    infoButton->OnInit([] { GameManager::UI().ShowUIForm("PersonRankRules"); });
    Lock(false);
}

void PersonRankMenu::Read(double longest)
{
    isRead = false;
    patience = Clock::Get().RealTime() + longest;
    PersonRankSync::GetPersonRankDataFromServer(WhileAlive(this, [this](bool) { isRead = true; }));
}

bool PersonRankMenu::CheckInitComplete()
{
    return isRead || Clock::Get().RealTime() > patience;
}

void PersonRankMenu::OnShow()
{
    PersonRankModel& league = PersonRankModel::Now();
    if (isLocked && league.TaskState() == PersonRankState::Finished) // another screen has come between
        return EndTerm();
    LetButtonsRest(isLocked); // a climb that another screen has covered is over
    ShowTime();
    const bool isKnown = NetworkUtil::IsNetwork() && league.Rank() > 0 && !league.Data.RankDatas.empty();
    NoInternetPanel->SetActive(!isKnown);
    playButton->SetActive(NetworkUtil::IsNetwork()); // what is won without it does not count
    if (!isKnown)
        return Board().Hide();
    const std::vector<PersonRankData> rows = league.RankDatas();
    const int now = league.Rank(), last = std::min(league.Data.LastUpRank, static_cast<int>(rows.size()));
    const int from = GameManager::PlayerData().RecordSetPlayerName() && last > 0 ? last : now;
    Board().Show(rows, from, from != now);
    Start(Arrive(from, now));
}

void PersonRankMenu::ShowTime()
{
    const PersonRankModel& league = PersonRankModel::Now();
    const bool isOver = league.TaskState() == PersonRankState::Finished;
    btnText->SetTerm(isOver ? "Common.OK" : "Common.Play");
    clock->ShowTimeUntil(league.EndTime());
    if (!isOver)
        clock->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) {
            if (!isLocked) // or the prize is taken already
                EndTerm();
        }));
}

void PersonRankMenu::EndTerm()
{
    Lock(true);
    StopRoutines();
    if (IsActiveInTree()) // else when it is seen again
        Start(HearLastPlaces());
}

// It pays by what the others have done up to now.
Routine PersonRankMenu::HearLastPlaces()
{
    Read(ForLastPlaces);
    co_await Until([this] { return CheckInitComplete(); });
    Lock(false);
    OnShow();
}

void PersonRankMenu::Lock(bool is)
{
    isLocked = is;
    LetButtonsRest(is);
}

void PersonRankMenu::LetButtonsRest(bool is)
{
    for (const Ref<DelayButton>& button : {closeButton, playButton, infoButton})
        button->SetInteractable(!is);
}

Routine PersonRankMenu::Arrive(int from, int to)
{
    constexpr float UntilAsked = 0.4f;
    if (from != to) {
        LetButtonsRest(true); // nobody leaves by chance while the row moves
        co_await Board().Climb(to);
        LetButtonsRest(isLocked);
    } else if (!std::exchange(isSeen, true)) {
        co_await Board().SlideIn();
    }
    if (isLocked)
        co_return; // the prize is being taken, and the term over
    PersonRankModel& league = PersonRankModel::Now();
    league.Set(league.Data.LastUpRank, to);
    if (GameManager::PlayerData().RecordSetPlayerName())
        co_return;
    co_await Seconds(UntilAsked);
    if (isLocked)
        co_return;
    GameManager::UI().ShowUIForm("PersonRankName", WhileAlive(this, [this](UIForm& question) {
                                     question.onHideCompleteAction += WhileAlive(this, [this] { OnShow(); });
                                 }));
}

// --- The ways out

void PersonRankMenu::Play()
{
    if (isLocked || PersonRankModel::Now().TaskState() == PersonRankState::Finished)
        return OnClose();
    Analytics::Record("Level_Start", {{"Level", GameManager::PlayerData().NowLevel()}});
    ProcedureUtil::ProcedureMapToGame();
    OnClose();
}

void PersonRankMenu::OnClose()
{
    if (isLocked)
        return;
    GameManager::UI().HideUIForm("PersonRankName"); // on a slow phone it may still be on its way
    if (PersonRankModel::Now().TaskState() != PersonRankState::Finished) {
        GameManager::PlayerData().SetRecordSetPlayerName(); // who leaves before the question has come wants to go on
        return CenterForm::OnClose();
    }
    TakePrize();
}

// No routine: another screen may come over this one meanwhile, which ends those.
void PersonRankMenu::TakePrize()
{
    Lock(true);
    const PersonRankModel::Result result = PersonRankModel::Now().Settle().value();
    const int icon = static_cast<int>(result.RankLevel) + 1;
    PersonRankRewardPanel::SetData(icon, ChestOf(result.Rank), result.Rank);
    const std::string next = result.IsLevelUp ? "PersonRankFinishedCongratulationPanel" : "PersonRankWelcomeMenu";
    const Action vanish = WhileAlive(this, [this] { SetInSight(*this, false); }); // it has been read
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::PersonRankRewardPanel, result.Rewards,
        {.isGiven = true,
         .onGetRewardComplete = WhileAlive(this, [this, next] { GoOnTo(next); }),
         .onCreatePanelSuccess = vanish});
}
