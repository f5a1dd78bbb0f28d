/*
 * Plays one board with a rack for the tiles taken from it. A tap goes to the run, which answers
 * with events, and chooseItemDict follows as the rack the player sees. TileHandle adds each taken
 * tile there, RecordChooseTileMove sends the tiles to their slots, and the landing of one that
 * completes a three calls CheckTriple, which clears three and has the others close up. CheckWin
 * ends the board when the run is won and the shown rack is empty too.
 */
#include "engine/core/Clock.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/guides/GamePlayGuide.h"
#include "game/guides/story/BlurBgPanel.h"
#include "game/level/model/PlinketPanelData.h"
#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/tiles/TileItemView.h"
#include "game/level/won/WinBooking.h"
#include "game/level/won/WinPay.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIForm.h"

#include <algorithm>
#include <map>

// One of the first three boards of all: large tiles, a rack that waits for them, and no way to lose. The rules are
// those of every level.
class GuideLevelPanel : public UIForm {
public:
    void OnInit(const Value& userData) override;
    void OnRelease() override;
    bool UseEntryAnim() const override { return false; }

private:
    // A tile's running flight and the clock time at which it began, so that a tile sent elsewhere
    // on its way gets only the rest of its time.
    struct Move {
        Tween tween;
        double start = 0;
    };

    void ChooseRack();
    void ShowPlinketMap();
    void ShowGameGuidePanel(); // a hand points at the first three
    void TileHandle(TileItem& tile);
    void RecordChooseTileMove(const TileItem* picked);
    void TilePosMove(TileItem& tile, int slot, Action landed);
    void CheckTriple(int tileId);
    void CheckWin();

    Ref<SceneObject> tileMap;
    Ref<SceneObject> chooseParent; // tiles in the rack lie in it
    Ref<SceneObject> chooseBarRoot;
    Ref<SceneObject> chooseBar1;
    Ref<SceneObject> chooseBar2;
    Ref<SceneObject> chooseBar3;

    std::unique_ptr<PlinketPanelData> panelData;
    ChooseBar chooseItemDict; // the rack as it is shown
    std::map<TileItem*, Move> moveSequences;
    Ref<SceneObject> plinketPositions; // its slots
    float chooseScale = 1;             // of a tile in it
    bool isOver = false;

    FIELDS(GuideLevelPanel, UIForm, tileMap, chooseParent, chooseBarRoot, chooseBar1, chooseBar2, chooseBar3)
};
FORM(GuideLevelPanel)

void GuideLevelPanel::OnInit(const Value&)
{
    constexpr float Outside = -1100;
    isOver = false;
    panelData = PlinketPanelData::InitData(true);
    // Needs panelData for the level number, and sets the slots and the scale that the first tap
    // will use.
    ChooseRack();
    ShowPlinketMap();
    const float height = chooseBarRoot->Position().y;
    chooseBarRoot->SetPosition({Outside, height});
    chooseBarRoot->MoveXTo(0, 0.5f);
}

void GuideLevelPanel::ChooseRack()
{
    struct Look {
        SceneObject& rack;
        float board, tile; // scales
    };
    const Look looks[] = {{*chooseBar1, 1.74f, 1.74f}, {*chooseBar2, 1.392f, 1.392f}, {*chooseBar3, 1.2f, 1.044f}};
    // LevelNum 2 takes index 1, the rack with 1.392. The clamp keeps the index inside the table: 0
    // would take the first rack, 7 the third.
    const Look& look = looks[std::clamp(panelData->LevelNum, 1, 3) - 1];
    for (const Look& each : looks)
        each.rack.SetActive(&each == &look);
    plinketPositions = look.rack.Find(look.rack.Name() + "Positions");
    chooseScale = look.tile;
    const Vec2 move = panelData->PlinketData.MoveVect;
    // The sign of y is turned: a MoveVect of (1, 2) gives x = EachWidth and y = -2 * EachHeight.
    tileMap->SetPosition({move.x * PlinketUtil::EachWidth, -move.y * PlinketUtil::EachHeight});
    tileMap->SetScale(look.board);
}

void GuideLevelPanel::ShowPlinketMap()
{
    // Found in a pass of its own, because only the last tile of the board is given the callback
    // for the hand. With an empty board it stays null.
    const TileItem* last = nullptr;
    for (const TileItem& tile : panelData->Run->Board())
        last = &tile;
    for (TileItem& tile : panelData->Run->Board())
        TileItemView::Spawn(*tileMap).InitByAnim(
            tile, PlinketUtil::GetTilePos(tile.Data.Layer, tile.Data.MapID, panelData->PlinketData),
            [this](TileItem& tapped) { TileHandle(tapped); }, true,
            &tile == last ? Action([this] { ShowGameGuidePanel(); }) : nullptr);
}

void GuideLevelPanel::ShowGameGuidePanel()
{
    constexpr float HandScale = 1.5f; // like the tiles
    if (panelData->LevelNum == 1)
        GamePlayGuide::ShowFor(*panelData->Run, HandScale);
}

// --- Playing

void GuideLevelPanel::TileHandle(TileItem& tile)
{
    using enum LevelEventType;
    if (isOver)
        return;
    if (GameManager::UI().HasUIForm<GamePlayGuide>())
        GameManager::UI().HideUIForm<GamePlayGuide>();
    // Only two kinds of event matter here. Threes are not cleared by an event but by CheckTriple,
    // when the tile that completes one has landed.
    for (const LevelEvent& event : panelData->Run->Tap(tile)) {
        if (event.Type == Uncovered)
            event.Tile().View->SetColor();
        if (event.Type != Taken)
            continue;
        // Added before the moves are worked out, since the new tile may push those of later groups
        // to other slots.
        chooseItemDict.Add(event.Tile());
        event.Tile().View->LeaveBoard();
        event.Tile().View->SetParent(chooseParent.Get());
        RecordChooseTileMove(&event.Tile());
    }
}

// Everything to its slot. A three before the new tile already has somebody who will clear it.
void GuideLevelPanel::RecordChooseTileMove(const TileItem* picked)
{
    // With no picked tile, after a gap has opened, every three counts as reached and gets its
    // callback anew.
    bool isReached = !picked;
    int slot = 0;
    for (const ChooseBar::Group& group : chooseItemDict)
        for (int place = 1; TileItem * tile : group.Tiles) {
            isReached |= tile == picked;
            // Places count from 1 in each group, so the 3rd and the 6th tile complete a three.
            // Before the picked tile such a one is not moved at all: with A A A B and B picked,
            // slots 0, 1 and 3 get new moves, while the third A keeps its flight and the
            // CheckTriple that hangs on it.
            const bool completesThree = place++ % 3 == 0;
            if (!completesThree)
                TilePosMove(*tile, slot, nullptr);
            else if (isReached)
                TilePosMove(*tile, slot, [this, kind = group.TileID] { CheckTriple(kind); });
            ++slot;
        }
}

void GuideLevelPanel::TilePosMove(TileItem& tile, int slot, Action landed)
{
    constexpr float UsualMove = 0.4f, ShortestMove = 0.1f;
    float seconds = UsualMove;
    if (const auto running = moveSequences.find(&tile); running != moveSequences.end()) {
        // Sent elsewhere after 0.25 seconds, a tile has 0.15 left; after 0.35 it would have 0.05
        // and gets the shortest move of 0.1. The time counts from its latest start.
        seconds -= static_cast<float>(Clock::Get().Time() - running->second.start);
        running->second.tween.Kill();
    }
    seconds = std::max(seconds, ShortestMove);
    const int slots = static_cast<int>(plinketPositions->Children().size());
    TileItemView& view = *tile.View;
    Sequence move;
    // Tiles beyond the last slot share it: in a rack of 7, slot 8 becomes index 6. The size is
    // reached after 60 percent of the way, 0.24 of 0.4 seconds.
    move.Append(view.WorldMoveTo(plinketPositions->Child(std::min(slot, slots - 1)), seconds).Ease(Ease::OutSine))
        .Join(view.ScaleTo(chooseScale, 0.6f * seconds))
        .Join(view.RotateTo(0, seconds));
    move.LinkTo(&view).OnComplete([this, moved = &tile, landed = std::move(landed)] {
        // Forgotten before the callback runs, so that whatever follows sees this tile as landed
        // and gives its next move the full time.
        moveSequences.erase(moved);
        if (landed)
            landed();
    });
    moveSequences[&tile] = {move, Clock::Get().Time()};
}

void GuideLevelPanel::CheckTriple(int tileId)
{
    constexpr float GapCloses = 0.1f, AreGone = 0.5f;
    // The three may be gone by now, or incomplete. Then nothing is cleared, but the rack still
    // closes up below.
    if (const ChooseBar::Group* group = chooseItemDict.Find(tileId); group && group->Count() >= 3) {
        // A copy, because the removal changes the group these tiles are read from.
        const TileList three(group->Tiles.begin(), group->Tiles.begin() + 3);
        for (TileItem* tile : three)
            chooseItemDict.Remove(*tile);
        // Both are asked, as in CheckWin: the run does not know which tiles the shown rack still
        // holds.
        const bool isLast = panelData->Run->CheckIsWin() && chooseItemDict.IsEmpty();
        if (isLast)
            SoundExtension::PlayAudio(SoundType::SFX_Tile_Happy_Ending);
        for (int left = 3; TileItem * tile : three)
            tile->View->DestroyTile(left--, false, !isLast);
        After(AreGone, [this] { CheckWin(); });
    }
    After(GapCloses, [this] { RecordChooseTileMove(nullptr); });
}

void GuideLevelPanel::CheckWin()
{
    // Each cleared three asks again after half a second. If two are cleared shortly after one
    // another, both calls can find the rack empty, and isOver lets only the first one pay.
    if (isOver || !panelData->Run->CheckIsWin() || !chooseItemDict.IsEmpty())
        return;
    isOver = true;
    const int won = panelData->LevelNum;
    WinPay::Pay(won); // flies in on the map
    WinBooking::Book(*panelData);
    BlurBgPanel::GoOnWith("GuideWinPanel", won);
    GameManager::UI().HideUIForm(this);
}

void GuideLevelPanel::OnRelease()
{
    KillTweens();
    // The map is taken out of the member first, so that a callback erasing its tile there cannot
    // disturb this loop.
    for (auto& [tile, move] : std::exchange(moveSequences, {}))
        move.tween.Kill();
    // The views are released while panelData still leads to their tiles; it is dropped last.
    for (TileItem& tile : panelData->Run->Tiles())
        if (tile.View)
            tile.View->OnRelease();
    chooseItemDict = {};
    panelData.reset();
}
