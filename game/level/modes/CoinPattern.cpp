/*
 * Runs the chest of coins in a level, from the opening show to the reward. The show waits in the
 * process queue, turns tiles into keys and lets key pictures fly to them; OnUpdate finishes the
 * job if the show is cut off. Later, cleared keys fly to the chest, which counts them and calls
 * OpenChest after the last. Meanwhile an entry in the process queue holds the win back, and it has
 * to be ended on each way out. Coins are credited when the last key is destroyed, before the chest
 * shows them.
 */
#include "game/level/modes/CoinPattern.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Dice.h"
#include "game/framework/Log.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"
#include "game/level/model/rules/search/WinnableDeal.h"
#include "game/level/modes/CoinPatternTopPrefab.h"
#include "game/level/modes/WellDoneChestRewardPanel.h"
#include "game/level/praise/CombManager.h"
#include "game/level/praise/Combos.h"
#include "game/level/screen/LevelBoard.h"
#include "game/level/tiles/TileItemView.h"
#include "game/level/tiles/TileSkins.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/widgets/UICommonController.h"

#include <algorithm>

LEVEL_PART(80, CoinPattern)

namespace {

// Added in OnInit and taken off again in OnRelease, so both have to use the same value.
constexpr Vec2 RoomForChest{0, -160};

} // namespace

// --- A level with a chest begins

void CoinPattern::OnInit()
{
    if (!Data().IsCoinPattern)
        return;
    MoveBy(RoomForChest);
    panel.Level_Text->SetActive(false);
    Get<Combos>().Counter().SetUsePos2(true);
    // The chest arrives later, so top can still be empty when other methods run. Its number of
    // keys is read on arrival, which takes in a change made by ChooseKeys in the meantime.
    panel.InstantiateAsync("CoinPatternTopPrefab", panel.CoinPatternTopPrefabRoot.Get(), [this](SceneObject& chest) {
        top = chest.Get<::CoinPatternTopPrefab>();
        top->Init(Data().CoinPatternTileNum, [this] { OpenChest(); });
        Analytics::Record("Coin_Box_Show");
    });
}

void CoinPattern::OnRelease()
{
    if (!Data().IsCoinPattern)
        return;
    MoveBy(-RoomForChest);
    if (top)
        top->Release();
}

void CoinPattern::MoveBy(Vec2 way)
{
    for (const Ref<SceneObject>& object : {panel.CenterRectTrans, panel.ChooseImagesTransform})
        object->SetPosition(object->Position() + way);
}

void CoinPattern::OnStart()
{
    if (!Data().IsCoinPattern)
        return;
    // The queue goes on when end is called. That happens at once if the prefab lacks its
    // controller, and otherwise through whenStarted when the show is over or made up for.
    PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::GameStart_CoinPattern, 11, [this](const Action& end) {
        panel.InstantiateAsync(
            "CoinPattern_StartEnterGameAnim", panel.IncentiveRoot.Get(),
            [this, end](SceneObject& start) {
                if (!start.Get<UICommonController>())
                    return end(); // a level like any other
                opening = &start;
                whenStarted = end;
                // With the panel hidden nothing starts here. As whenStarted is set, OnUpdate does
                // the rest as soon as the panel is seen again.
                if (panel.IsActiveInTree())
                    starting = panel.Start(ShowStart());
            },
            end);
    });
}

// The chest drops in, shows its keys, and they leap onto the board. Taps count all the while.
Routine CoinPattern::ShowStart()
{
    SceneObject& picture = *opening->Find("Image");
    SceneObject& chest = *opening->Find("Rigform");
    UICommonController& controller = *opening->Get<UICommonController>();
    DrawKeys(controller);
    picture.SetScale(0);
    SoundExtension::PlayAudio("SFX_Coin_Box_Level_KeyHint_Pop");
    co_await picture.ScaleTo(1, 0.2f).Ease(Ease::OutBack);
    chest.SetActive(true);
    chest.Get<Puppet>()->SetClip("idle");
    co_await Seconds(0.5f);
    opening->Find("KeyRoot")->SetActive(true);
    co_await Seconds(1.1f);
    co_await picture.ScaleTo(0, 0.2f);

    while (panel.IsInputLocked()) // the robot has chosen threes that he has yet to take
        co_await NextFrame();
    ChooseKeys();
    // Keys leave 0.1 s apart. With three, the last leaves at 0.2 s and the wait below lasts 0.8 s,
    // which gives it 0.6 s to land before the keys are settled. The pictures belong to the
    // opening, so that must not be released before.
    for (size_t i = 0; i < keys.size(); ++i)
        panel.Start(FlyToTile(controller.Images[i], keys[i], 0.1f * static_cast<float>(i)));
    co_await Seconds(0.1f * static_cast<float>(keys.size()) + 0.5f);
    SettleKeys();
    co_await Seconds(1.4f);
    SoundExtension::PlayAudio("Card_Collection_Break_Into_Stars");
    GameManager::Resource().ReleaseInstance(opening.Get());
    co_await Seconds(0.6f);
    EndStart();
}

void CoinPattern::EndStart()
{
    // The action is taken out before it is called, so the queue is told once and OnUpdate stops
    // watching.
    AnviloUtility::InvokeSafely(std::exchange(whenStarted, nullptr));
}

// A screen that comes over the level ends the show. When the level is seen again, the keys are there all the same.
void CoinPattern::OnUpdate(float)
{
    // Goes on only if a show was due, is not running and the level is visible: either it was
    // broken off or it could not start.
    if (!whenStarted || starting.IsRunning() || !panel.IsActiveInTree())
        return;
    if (opening)
        GameManager::Resource().ReleaseInstance(opening.Get());
    // No keys and no flag means that the show ended before it chose them. The flag also covers a
    // board that gave none, so that they are not drawn twice.
    if (keys.empty() && !isShowingKeys)
        ChooseKeys();
    // Some flights may not have landed, so the faces are set here. A tile without a view has been
    // cleared already.
    for (const TileItem* tile : keys)
        if (tile->View)
            tile->View->SetImage();
    if (isShowingKeys)
        SettleKeys();
    EndStart();
}

void CoinPattern::DrawKeys(UICommonController& start)
{
    // With 3 keys and 5 pictures, the first three are shown and the other two hidden.
    for (int i = 0; OptionalRef<Image> & key : start.Images) {
        PlinketUtil::ApplyTilePreviewToImage(*key, DdaConstants::KeyTileID);
        key->SetActive(i++ < Data().CoinPatternTileNum);
    }
}

// Tiles are keys from here on, whatever they still look like.
void CoinPattern::ChooseKeys()
{
    keys = ChooseKeyTiles(Run(), Data().CoinPatternTileNum, Dice().Next());
    // ChooseKeyTiles tries its keys on copies, so the tiles of this run become keys only here.
    Run().MakeKeys(keys);
    // SettleKeys brings the keys to the front in the order of this list, so those that lie higher
    // stay above the others while they shake.
    std::ranges::sort(keys, {}, [](const TileItem* tile) { return tile->View->SiblingIndex(); });
    isShowingKeys = true;
    for (TileItem* tile : keys)
        tile->View->PlayCoinPatternAnim(true);
    if (static_cast<int>(keys.size()) == Data().CoinPatternTileNum)
        return;
    // The reward is reckoned from this number, so it shrinks too: 2 keys give 2 * 50 / 3 = 33
    // coins, 3 give 50. The chest has to start anew with it, or it would wait for keys that do not
    // exist.
    Data().CoinPatternTileNum = static_cast<int>(keys.size()); // the board had no more
    if (top)
        top->Init(Data().CoinPatternTileNum, [this] { OpenChest(); });
}

Routine CoinPattern::FlyToTile(Ref<Image> key, TileItem* tile, float delay)
{
    co_await Seconds(delay);
    SoundExtension::PlayAudio("Card_Collection_Recycle_Cards");
    // The player can clear the tile during the delay or the flight, so the view is checked before
    // the jump and again after it.
    if (tile->View) {
        key->ScaleTo(0.4f, 0.4f);
        co_await key->WorldJumpTo(*tile->View, 0.3f, 0.4f);
    }
    key->SetActive(false);
    if (!tile->View) // cleared already
        co_return;
    tile->View->SetImage();
    tile->View->ImageTrans().PunchScale({-0.1f, -0.1f, 0}, 0.1f, 1, 1);
}

// They shake in front of all others, and then lie where they belong.
void CoinPattern::SettleKeys()
{
    constexpr float UntilTheyLie = 1.6f;
    isShowingKeys = false;
    // Puts the siblings in order first, so that the places read below are the ones to return to.
    Get<LevelBoard>().RefreshAllMapTilesSiblingOrder();
    std::erase_if(keys, [this](const TileItem* tile) { return !Run().Board().Holds(*tile); });
    std::vector<int> places;
    // All places are read before any key moves, because bringing one to the front shifts the index
    // of others.
    for (const TileItem* tile : keys)
        places.push_back(tile->View->SiblingIndex());
    for (size_t i = 0; i < keys.size(); ++i) {
        keys[i]->View->SetAsLastSibling();
        keys[i]->View->PlayCoinPatternAnim(false, nullptr, places[i]);
    }
    After(UntilTheyLie, [this] { Get<LevelBoard>().RefreshAllMapTilesSiblingOrder(); }); // some may be taken meanwhile
}

void CoinPattern::OnEvent(const LevelEvent& event, TotalItemData)
{
    if (isShowingKeys && event.Type == LevelEventType::Taken)
        event.Tile().View->SetImage(); // whoever is quicker sees it in the rack
    const bool isSwept = event.Type == LevelEventType::Swept;
    // Keys go two ways. Those of a triple get their flight from OnCleared; swept ones get it right
    // here. Both ways lead on to the check for the last key.
    if ((!isSwept && event.Type != LevelEventType::Triple) || event.Tile().Data.TileID != DdaConstants::KeyTileID)
        return;
    if (isSwept) {
        HoldWin();
        ShowKeyEffect(event.Tile().View->WorldPosition(), DdaConstants::KeyTileID);
    }
    // The flag keeps the coins from being credited twice when more events follow the last key.
    if (!isEarned && std::ranges::all_of(keys, &TileItem::IsDestroyed)) {
        isEarned = true; // the coins are the player's; the chest shows them later
        RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, RewardCoinNumByCoinPattern());
    }
}

// --- Keys are found

void CoinPattern::OnCleared(const Clearing& clearing)
{
    if (clearing.TileID != DdaConstants::KeyTileID || !Data().IsCoinPattern)
        return;
    HoldWin();
    // The flight begins when the view runs this action, at the position it hands over. The win is
    // held from now on, so it cannot slip in between.
    for (TileItem* tile : clearing.Tiles)
        tile->View->tileDestroyAction = [this](Vec3 pos, int tileId) { ShowKeyEffect(pos, tileId); };
}

// Until the chest has been opened.
void CoinPattern::HoldWin()
{
    // Several keys ask for the same hold, so it is entered once. It has no action of its own and
    // stays until EndProcess is called.
    if (ProcessComponent& queue = GameManager::Process(); !queue.IsContainProcess(ProcessType::GamePlaying_CoinPattern))
        queue.Register(ProcessType::GamePlaying_CoinPattern, 100, nullptr);
}

void CoinPattern::ShowKeyEffect(Vec3 pos, int tileId)
{
    if (tileId != DdaConstants::KeyTileID || !Data().IsCoinPattern)
        return;
    Log::Debug("播放钥匙生成特效，收集动画");
    panel.InstantiateAsync(
        "FlyCoinKeyPrefab", panel.ParentRoot.Get(),
        [this, pos](SceneObject& key) {
            key.SetWorldPosition(pos);
            top->SetKeyAnim(key);
        },
        [] { GameManager::Process().EndProcess(ProcessType::GamePlaying_CoinPattern); }); // the win need not wait
}

void CoinPattern::OpenChest()
{
    Data().IsHaveOpenCoinPattern = true;
    // The box leaves the chest for the reward stage and comes back in ChestEmptied. Until then its
    // parent is not the prefab.
    top->BoxRigform->SetParent(panel.Prop_Parent.Get());
    GameManager::Objective().ChangeDailyObjectiveProgress(ObjectiveType::Daily_Coin_Box_Open, 1);
    const int coins = RewardCoinNumByCoinPattern();
    // The coins were credited with the last key, hence isGiven: the panel shows them and must not
    // add them again. The callbacks are bound to the life of this part, as the panel may outlast
    // it.
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::WellDoneChestRewardPanel, {{TotalItemData::Coin, coins}},
        {.isGiven = true,
         .onGetRewardComplete = WhileAlive(this, [this] { ChestEmptied(); }),
         .onStartGetReward = WhileAlive(this, [this] { top->OpenBox->SetActive(true); }), // while its coins still fly
         .onCreatePanelSuccess =
             WhileAlive(this, [this, coins] { WellDoneChestRewardPanel::Lend(*top->BoxRigform, coins); })});
}

// A win may be told now.
void CoinPattern::ChestEmptied()
{
    constexpr float Pause = 0.2f;
    // The box is taken back and swapped for the open one before the pause, so the player sees the
    // empty chest for 0.2 s before the win may come.
    top->ShowOpenBox();
    After(Pause, [] { GameManager::Process().EndProcess(ProcessType::GamePlaying_CoinPattern); });
}
