/*
 * Fills one row of the league's list and moves it. Show chooses look, pictures and prize by the
 * place and by whose row it is. TakeOff and Touchdown belong together: the first leaves the row
 * enlarged, the second brings it back to its size. Disabling the row undoes whatever a motion has
 * left behind.
 */
#include "game/events/competitions/league/PersonRankPanel.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/competitions/league/PersonRankLook.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/HeadPortraitLoader.h"

#include <algorithm>

COMPONENT(PersonRankPanel)

void PersonRankPanel::Show(const PersonRankData& data, int newPlace)
{
    constexpr int OnPodium = 3, WithChest = 10;
    const PersonRankModel& league = PersonRankModel::Now();
    place = newPlace;
    // The player in place 2 gets "own top chest", a rival in place 12 "rival other coins".
    ApplyLook(*this, Format("{0} {1} {2}", data.IsSelf ? "own" : "rival", place <= OnPodium ? "top" : "other",
                            place <= WithChest ? "chest" : "coins"));
    rankText->SetNumber(place);
    if (place <= OnPodium)
        rankImg->SetSprite(Format("LeaderBoard[Rank{0}]", place));
    // Places 1 to 3 have a chest each, and 4 to 10 share Chest4, as min(place, 4) shows. From 11
    // on the coins among the rewards are written out instead.
    if (place <= WithChest)
        chest->SetSprite(Format("UICommon[Chest{0}]", std::min(place, OnPodium + 1)));
    else
        for (const ItemData& prize : league.RewardsOf(place))
            if (prize.type == TotalItemData::Coin)
                coinText->SetNumber(prize.num);
    // The last place that moves up still has the arrow: with an UpRange of 5, place 5 shows it and
    // 6 does not.
    arrowButton->SetActive(place <= league.UpRange());
    cup->SetSprite(PersonRankLook::Picture("LeaderboardIcon{0}", league.Data.RankLevel));
    HeadPortraitLoader::LoadToImage(*head, data.HeadId);
    nameText->SetText(data.Name);
    scoreText->SetNumber(data.Score);
    if (!data.IsSelf)
        Story->Show(data.HeadId);
}

void PersonRankPanel::Explain(Action tellPrize, Action tellArrow)
{
    rewardButton->OnInit(std::move(tellPrize));
    arrowButton->OnInit(std::move(tellArrow));
}

// --- Motion

Routine PersonRankPanel::SlideIn()
{
    // Runs past its goal to -20 first, then settles at 0.
    co_await Root->MoveXTo(-20, 0.5f).Ease(Ease::InCubic);
    co_await Root->MoveXTo(0, 0.2f).Ease(Ease::InOutCubic);
}

// The score comes from the caller and changes only the text, so it can be counted up step by step.
void PersonRankPanel::TakeMedal(int score)
{
    scoreText->SetNumber(score);
    cup->Pop(1.3f, 0.2f);
    Effects::Show("QuillonOut_Ore_Click", 2, cup->WorldPosition(), &*Root);
}

Routine PersonRankPanel::TakeOff(bool isHigher)
{
    Tile_LevelUp_Skeleton->SetActive(isHigher);
    co_await Root->ScaleTo(1.15f, 0.2f).Ease(Ease::InOutSine);
}

Routine PersonRankPanel::Touchdown()
{
    // The sign of a climb goes out before the row shrinks to 0.85 and springs back to 1.
    Tile_LevelUp_Skeleton->SetActive(false);
    co_await Seconds(0.1f);
    co_await Root->ScaleTo(0.85f, 0.18f).Ease(Ease::InOutBack);
    Tile_LevelUp_Button_Effect_Skeleton->SetActive(true);
    Tile_LevelUp_Button_Effect_Skeleton->SetClip("active");
    SoundExtension::PlayAudio("SFX_Level_Button_Win_Streak");
    co_await Root->ScaleTo(1, 0.15f).Ease(Ease::OutBack);
}

void PersonRankPanel::WhenDisabled()
{
    // Tweens go first, or one still running could move the row again after the reset. A row hidden
    // in mid-climb would otherwise come back shifted or enlarged.
    Root->KillTweens();
    Root->SetPosition({});
    Root->SetScale(1);
    Tile_LevelUp_Skeleton->SetActive(false);
    Tile_LevelUp_Button_Effect_Skeleton->SetActive(false);
}
