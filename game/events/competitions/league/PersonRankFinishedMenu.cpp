/*
 * Shows how a term ended and hands over its prize. OnInit picks one of two layouts, for going up
 * or for staying, and fills the board; OnShow starts the motion the first time only. OnClose
 * settles the term through the model, shows the rewards if there are any to tell of, and goes on
 * to the welcome menu. The way is drawn before Settle, while the model still has the term's result
 * to ask for.
 */
#include "game/events/competitions/league/PersonRankBoard.h"
#include "game/events/competitions/league/PersonRankLevel.h"
#include "game/events/competitions/league/PersonRankLook.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/framework/language/LocalizedText.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/PopupMenuForm.h"

// The results of a term in a popup: the list as it ended, and which league comes next. Leaving it brings the prize.
class PersonRankFinishedMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    // The board is a component of the menu's own object, which must carry one.
    PersonRankBoard& Board() const { return *Get<PersonRankBoard>(); }
    void ShowWay();
    Routine Climb(); // from the old medal to the new one
    void TakePrize();

    Ref<SceneObject> upRankObj;
    Ref<Image> preRankImg;
    Ref<LocalizedText> preRankText;
    Ref<SceneObject> rankUpImg;
    Ref<Image> nowRankImg;
    Ref<LocalizedText> nowRankText;
    Ref<SceneObject> keepRankObj;
    Ref<Image> keepRankImg;
    Ref<LocalizedText> keepRankText;
    Ref<LocalizedText> describeText;
    Ref<DelayButton> okButton;
    // Keeps the motion from starting over when OnShow comes again.
    bool isSeen = false;
    // Keeps a second tap or close from settling twice.
    bool isTaken = false;

    FIELDS(PersonRankFinishedMenu, PopupMenuForm, upRankObj, preRankImg, preRankText, rankUpImg, nowRankImg,
           nowRankText, keepRankObj, keepRankImg, keepRankText, describeText, okButton)
};
FORM(PersonRankFinishedMenu)

namespace {

void ShowMedal(Image& medal, LocalizedText& name, PersonRankLevel league)
{
    medal.SetSprite(Format("LeaderBoard[Medal{0}]", static_cast<int>(league)));
    name.SetMaterialPreset(PersonRankLook::Metal(league));
    name.SetTerm("PersonRank." + ToText(league));
}

} // namespace

void PersonRankFinishedMenu::OnInit(const Value&)
{
    isSeen = isTaken = false;
    ShowWay();
    const std::vector<PersonRankData> rows = PersonRankModel::Now().RankDatas();
    // Rows that are already in order stay as they are: a player of rank 7 is at index 6, just
    // where Show would put the row. The list opens at its top.
    Board().Show(rows, PersonRankData::RankOfSelf(rows), false);
    okButton->OnInit([this] { OnClose(); });
}

void PersonRankFinishedMenu::ShowWay()
{
    const PersonRankModel& league = PersonRankModel::Now();
    const PersonRankLevel now = league.Data.RankLevel;
    const bool isLevelUp = league.WillLevelUp();
    upRankObj->SetActive(isLevelUp);
    keepRankObj->SetActive(!isLevelUp);
    if (isLevelUp) {
        ShowMedal(*preRankImg, *preRankText, now);
        // Relies on WillLevelUp being false in the highest league, as no league follows it.
        ShowMedal(*nowRankImg, *nowRankText, static_cast<PersonRankLevel>(static_cast<int>(now) + 1));
        describeText->SetTerm("PersonRank.You moved to the higher league and won rewards!");
    } else {
        ShowMedal(*keepRankImg, *keepRankText, now);
        describeText->SetTerm(now == PersonRankLevel::Supreme
                                  ? "PersonRank.You're staying in the highest league. Claim your rewards!"
                                  : "PersonRank.You stayed in the same league.Claim your rewards!");
    }
}

void PersonRankFinishedMenu::OnShow()
{
    if (std::exchange(isSeen, true))
        return;
    Start(Board().SlideIn());
    // ShowWay has made this active only for a player who goes up.
    if (upRankObj->IsActive())
        Start(Climb());
}

Routine PersonRankFinishedMenu::Climb()
{
    constexpr float Aside = 171;
    // For a player who reads from the right all is mirrored: the old medal goes to 171 and the new
    // one waits at -171, instead of the other way round.
    const float forward = Text::IsReadFromRight() ? -1 : 1; // the way the player reads
    preRankImg->SetPosition({});
    nowRankImg->SetPosition({forward * Aside, nowRankImg->Position().y});
    // The child is mirrored, not the arrow itself, whose own scale is about to grow from 0 to 1
    // and would lose the sign.
    rankUpImg->Child(0).SetScale({forward, 1, 1});
    rankUpImg->SetScale(0);
    nowRankImg->SetScale(0);
    co_await preRankImg->MoveXTo(-forward * Aside, 0.4f).Ease(Ease::InBack);
    // Not awaited: the new medal starts after 0.25 seconds, while the arrow, which takes 0.3, is
    // still growing.
    rankUpImg->ScaleTo(1, 0.3f).Ease(Ease::OutBack);
    co_await Seconds(0.25f);
    co_await nowRankImg->ScaleTo(1, 0.4f).Ease(Ease::OutBack);
}

void PersonRankFinishedMenu::OnClose()
{
    if (!std::exchange(isTaken, true))
        TakePrize();
}

// No routine: another popup may come over this one meanwhile, which ends those.
void PersonRankFinishedMenu::TakePrize()
{
    // The reward panel calls this later, when the menu may be gone.
    const Action leave = WhileAlive(this, [this] { GoOnTo("PersonRankWelcomeMenu"); });
    const auto result = PersonRankModel::Now().Settle();
    // With nothing to settle there is no panel to wait for, so the menu goes on at once.
    if (!result)
        return leave();
    // The menu moves on only when the panel reports that it is done.
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, result->Rewards,
                                                 {.isGiven = true, .onGetRewardComplete = leave});
}
