/*
 * Plays the show after a won level between two standings: one with the player's score before the
 * win, one with the score after it. OnInit works out both, shows the old board and chooses the
 * words. The first OnShow starts Celebrate, which flies the medals, lifts the row and then moves
 * the multiplier on; a later OnShow jumps to the end through ShowResult. LastUpRank follows the
 * board: the old rank at first, the new one after the climb.
 */
#include "game/events/competitions/league/PersonRankBoard.h"
#include "game/events/competitions/league/PersonRankDoublePanelManager.h"
#include "game/events/competitions/league/PersonRankLook.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Dice.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

#include <algorithm>
#include <array>

// After a won level: its medals fly to the player's row, the row climbs, and the next win is worth more. All of it has
// happened before; whoever leaves early misses nothing but the show.
class PersonRankWinPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    PersonRankBoard& Board() const { return *Get<PersonRankBoard>(); }
    void Praise(int climbed);
    Routine Celebrate();
    void ShowResult();
    Routine FlyMedals(int count);
    Routine FlyMedal();

    Ref<PersonRankDoublePanelManager> personRankDoublePanelManager;
    Ref<Image> personRankRawImage;
    Ref<LocalizedText> RankNameGlyphicZorvLocalize;
    Ref<LocalizedText> winText;
    Ref<ClockBar> clock;
    Ref<SceneObject> ItemRoot;
    Ref<Image> Medal;
    Ref<SceneObject> AddItem;
    Ref<Text> AddItemNumText;
    Ref<DelayButton> playButton;
    std::vector<PersonRankData> result; // as the words praise it, whatever becomes of the league meanwhile
    int oldRank = 0;
    int newRank = 0;
    bool isSeen = false;

    FIELDS(PersonRankWinPanel, PopupMenuForm, personRankDoublePanelManager, personRankRawImage,
           RankNameGlyphicZorvLocalize, winText, clock, ItemRoot, Medal, AddItem, AddItemNumText, playButton)
};
FORM(PersonRankWinPanel)

void PersonRankWinPanel::OnInit(const Value&)
{
    PersonRankModel& league = PersonRankModel::Now();
    PersonRankData before = league.LocalData();
    // Only the player's own score is set back in this copy; the rows of the others are taken as
    // the league knows them now.
    before.Score = league.Data.LastScore;
    const std::vector<PersonRankData> rows = PersonRankData::Order(league.Data.RankDatas, before);
    oldRank = PersonRankData::RankOfSelf(rows);
    result = league.RankDatas();
    newRank = PersonRankData::RankOfSelf(result);
    // Each opening arms the celebration again, and OnShow uses it up.
    isSeen = false;
    Board().Show(rows, oldRank, true);
    league.Set(league.Data.LastUpRank, oldRank);
    // Rank 1 is the top, so a climb is positive: from 12 to 9 gives 3.
    Praise(oldRank - newRank);

    personRankRawImage->SetSprite(PersonRankLook::Picture("PersonRankIcon_{0}", league.Data.RankLevel));
    PersonRankLook::ShowName(*RankNameGlyphicZorvLocalize, league.Data.RankLevel, true);
    // Still the streak before this win; Celebrate or ShowResult puts the new one in its place.
    personRankDoublePanelManager->SetCurrentMult(league.Data.LastContinuousWinTime);
    clock->ShowTimeUntil(league.EndTime());
    AddItem->SetActive(false);
    Medal->SetActive(false);
    playButton->OnInit([this] { OnClose(); });
}

void PersonRankWinPanel::Praise(int climbed)
{
    constexpr std::array Places{"PersonRank.1st place suits you perfectly!", "PersonRank.Amazing effort at 2nd place!",
                                "PersonRank.You're solidly in 3rd place!",
                                "PersonRank.Stay sharp and rise from 4th place!",
                                "PersonRank.Great job securing 5th place!"};
    constexpr std::array Climbs{"PersonRank.A huge leap of {0} ranks! Unstoppable!",
                                "PersonRank.You climbed {0} spots! Keep up the amazing progress!",
                                "PersonRank.Well done moving up {0} ranks! Your effort shows!",
                                "PersonRank.Jumping {0} places proves your skill and focus!",
                                "PersonRank.Rising {0} spots is a big achievement!"};
    PersonRankModel& league = PersonRankModel::Now();
    const bool isNew = newRank > league.Data.LastMaxRank;
    league.Set(league.Data.LastMaxRank, std::max(newRank, league.Data.LastMaxRank));
    const bool isForPlace = newRank <= static_cast<int>(Places.size()) && isNew;
    // With neither a praised place nor a climb the text is hidden, though it is filled in below
    // all the same.
    winText->SetActive(isForPlace || climbed > 0);
    winText->ClearParameters();
    winText->SetParameterValue("0", "<color=#FFF08A>", false);
    if (!isForPlace)
        winText->SetParameterValue("1", std::to_string(climbed), false);
    winText->SetParameterValue("2", "</color>", false);
    winText->SetTerm(isForPlace ? Places.at(static_cast<size_t>(newRank - 1)) : Dice().Choose(Climbs));
}

void PersonRankWinPanel::OnShow()
{
    // The exchange gives back the old value, so only the first show after OnInit starts the
    // routine.
    if (!std::exchange(isSeen, true))
        Start(Celebrate());
    else
        ShowResult(); // whatever covered the panel has ended that
}

// Sets at once what Celebrate reaches step by step, so the panel ends up the same whether the show
// ran through or was interrupted.
void PersonRankWinPanel::ShowResult()
{
    PersonRankModel& league = PersonRankModel::Now();
    AddItem->SetActive(false);
    Board().Show(result, newRank, true);
    league.Set(league.Data.LastUpRank, newRank);
    personRankDoublePanelManager->SetCurrentMult(league.Data.ContinuousWinTime);
}

Routine PersonRankWinPanel::Celebrate()
{
    PersonRankModel& league = PersonRankModel::Now();
    co_await Seconds(0.5f);
    // One medal for each point won: a score going from 30 to 35 sends five.
    co_await FlyMedals(league.Data.Score - league.Data.LastScore);

    // The medals fly even without a row of the player's own, but then there is nothing to lift.
    if (Ref<PersonRankPanel> row = Board().OwnRow()) {
        co_await row->TakeOff(newRank < oldRank);
        co_await Board().Climb(newRank);
        // Set after the climb, so a show that breaks off earlier leaves the rank from before.
        league.Set(league.Data.LastUpRank, newRank);
        AnviloUtility::PlayerVibrator(EVibatorType::Medium);
        // The climb takes time and the row may be gone by its end, so it is checked again before
        // landing.
        if (row)
            co_await row->Touchdown();
    }
    co_await Seconds(0.5f);
    personRankDoublePanelManager->SetCurrentMult(league.Data.ContinuousWinTime);
    // The sound belongs to a streak that has grown; an unchanged one moves on silently.
    if (league.Data.ContinuousWinTime > league.Data.LastContinuousWinTime)
        SoundExtension::PlayAudio(SoundType::FPX_Champion_Stage_1);
}

// Returns once the last medal has had time to land. Five medals take 0.2 + 0.4 + 5 * 0.15 + 0.55 =
// 1.9 seconds; the last one starts 0.7 seconds before the end and flies for 0.5.
Routine PersonRankWinPanel::FlyMedals(int count)
{
    constexpr float UntilRead = 0.2f, UntilMedals = 0.4f, Apart = 0.15f, UntilArrived = 0.55f;
    const PersonRankModel& league = PersonRankModel::Now();
    Medal->SetSprite(PersonRankLook::Picture("LeaderboardIcon{0}", league.Data.RankLevel));
    // The medals start from the multiplier of the streak before this win, the one OnInit has put
    // on show.
    ItemRoot->SetWorldPosition(
        personRankDoublePanelManager->GetCurrentMultObjPosition(league.Data.LastContinuousWinTime));
    AddItemNumText->SetText("+" + std::to_string(count));
    // An earlier run left the number raised and faded out, so place and alpha are put back first.
    AddItemNumText->SetPosition({});
    AddItemNumText->SetAlpha(1);
    AddItem->SetWorldPosition(ItemRoot->WorldPosition());
    AddItem->SetPosition(AddItem->Position() + Vec2(110, 60));
    AddItem->SetActive(true);
    co_await Seconds(UntilRead);
    AddItemNumText->MoveYTo(100, 1);
    AddItemNumText->FadeTo(0, 1);
    co_await Seconds(UntilMedals);
    for (int i = 0; i < count; ++i) {
        // Started without waiting for it: at 0.15 seconds apart and 0.5 in the air, several medals
        // are under way together.
        Start(FlyMedal());
        co_await Seconds(Apart);
    }
    co_await Seconds(UntilArrived);
}

Routine PersonRankWinPanel::FlyMedal()
{
    constexpr float Height = 0.2f, Time = 0.5f;
    const PersonRankPanel* row = Board().OwnRow();
    // With no cup to fly to, the medal is counted at once, so AddMedal still gets one call for
    // each.
    if (!row)
        co_return Board().AddMedal();
    // Medal itself stays hidden as the pattern; each flight has its own copy, which is destroyed
    // on landing.
    Ref<SceneObject> medal = Medal->Clone();
    medal->SetActive(true);
    Effects::Show("Tile_Cinderella_NPC_Trail", 2, medal->WorldPosition(), &*medal);
    co_await medal->WorldJumpTo(row->Cup(), Height, Time).OnComplete([medal] { medal->Destroy(); });
    SoundExtension::PlayAudio("SFX_Banner_Challenge_Progress");
    // Counted only after the landing, so the board changes as the medal arrives.
    Board().AddMedal();
}
