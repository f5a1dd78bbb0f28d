/*
 * Shows a hand that presses three matching tiles in an endless loop. ShowFor collects the places
 * and hands them over as user data, OnInit keeps them, and OnShow builds the loop from the first
 * three. A press of one of the first three pointers closes the form.
 */
#include "game/guides/GamePlayGuide.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/level/model/rules/hints/PlinketEliminateUtil.h"
#include "game/level/tiles/TileItemView.h"
#include "game/ui/GameUIComponent.h"

FORM(GamePlayGuide)

void GamePlayGuide::ShowFor(const LevelRun& run, float scale)
{
    const TileList open = PlinketEliminateUtil::OpenTiles(run);
    if (!run.Rack().IsEmpty() || open.empty())
        return;
    Opening opening{.scale = scale};
    for (const TileItem* tile : open)
        if (tile->Data.TileID == open.front()->Data.TileID)
            opening.places.push_back(tile->View->WorldPosition());
    // With open tiles of the kinds 5, 7, 5, 5 the places are those of the first, third and fourth;
    // with 5, 7, 7, 7 there is only one, and no guide.
    if (opening.places.size() >= 3)
        GameManager::UI().ShowUIForm<GamePlayGuide>(opening);
}

void GamePlayGuide::OnInit(const Value& userData)
{
    opening = userData ? userData.As<Opening>() : Opening();
}

void GamePlayGuide::AppendPress(Sequence& loop)
{
    loop.Append(hand->ScaleTo(0.8f * opening.scale, 0.2f)).Append(hand->ScaleTo(opening.scale, 0.2f));
}

void GamePlayGuide::OnShow()
{
    PlayerBehaviorModel::Instance().RecordGamePlayGuide();
    if (HasTileInRack() || opening.places.size() < 3)
        return OnClose();

    hand->SetWorldPosition(opening.places[0]);
    hand->SetScale(opening.scale);
    Sequence loop;
    // Each round ends faded out, so the next must begin by making the hand visible.
    loop.Append(hand->FadeTo(1, 0));
    AppendPress(loop);
    for (size_t i = 1; i < 3; ++i) {
        loop.Append(hand->WorldMoveTo(opening.places[i], 0.2f));
        AppendPress(loop);
    }
    // A round takes 2.05 seconds: three presses of 0.4, two moves of 0.2, this fade and the pause.
    loop.Append(hand->FadeTo(0, 0.2f)).Wait(0.25f);
    sequence = loop.Loops(-1).LinkTo(&hand->ThisObject());
}

void GamePlayGuide::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    const Pointer& pointer = Pointer::Get();
    if (pointer.WentDown(0) || pointer.WentDown(1) || pointer.WentDown(2))
        OnClose();
}
