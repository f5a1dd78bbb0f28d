/*
 * Keeps the player on the map until an arrival has to be played out or a level is wanted, and
 * answers for other code whether the map is free. OnUpdate looks at the skip type first, so what
 * is due on an arrival comes before a level; only an update that finds neither marks the player as
 * arrived. The static questions look up the current procedure anew on each call. Work that helps
 * later popups and levels is begun once, on the first visit.
 */
#include "game/flow/ProcedureMap.h"

#include "engine/assets/Assets.h"
#include "engine/text/GlyphAtlas.h"
#include "game/ads/AdsComponent.h"
#include "game/ads/admob/AdsManager_Admob.h"
#include "game/ads/value/Return168hWin3AdValueTracker.h"
#include "game/flow/ProcedureExecuteProcess.h"
#include "game/flow/ProcedureGame.h"
#include "game/flow/ProcedureSkipType.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/language/DateInWords.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/level/tiles/TileClearEffects.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/ui/GameUIComponent.h"

#include <utility>

REGISTER_CLASS(ProcedureComponent::Procedures, 50, ProcedureMap)
ANSWER(AdsManager_Admob::IsQuietMoment, ProcedureMap::IsInFront)

namespace {

void DrawLettersBeside()
{
    // Three fonts with three sets of letters make nine separate jobs. Their callbacks are empty
    // because the drawn glyphs are all that is wanted.
    constexpr std::pair<const char*, float> Words{"Baloo2-Bold", 40}, Labels{"Baloo2-ExtraBold", 40};
    constexpr std::pair<const char*, float> Titles{"Baloo2-ExtraBold", 100};
    for (const auto& [font, size] : {Words, Labels, Titles})
        for (const char* letters : {"0123456789,.!?%:'-/", "abcdefghijklmnopqrstuvwxyz", "ABCDEFGHIJKLMNOPQRSTUVWXYZ"})
            Assets::Get().DoBeside(DrawGlyphsAhead(letters, font, size), [] {});
}

} // namespace

void ProcedureMap::OnEnter(ProcedureFsm& fsm)
{
    GameManager::Ads().RequestAds();
    MapEntrance::BringAll(); // the arrival may have begun and ended events, and all others have news
    GameManager::Event().Subscribe(CommonEventArgs::EventId, {this, &ProcedureMap::CommonEvent});
    Return168hWin3AdValueTracker::EnsureT0AndFlush();
    ProcedureBase::OnEnter(fsm);
    // The exchange sets the flag and returns its old value: false on the first visit, which
    // prepares, and true on later ones, which skip it.
    if (!std::exchange(isPreparedForMore, true))
        PrepareForMore();
}

// What popups and levels begin with takes a while. It comes when the map answers already.
void ProcedureMap::PrepareForMore()
{
    constexpr float MapMoves = 1; // seconds
    DrawLettersBeside();
    Assets::Get().DoBeside(FirstDateInWords(), [] {});
    GameManager::Task().AddDelayTriggerTask(MapMoves, [this] {
        // Each loaded sprite is kept in a member, because one held only by the callback would be
        // released when that ends.
        for (const char* sprite : {"Kit[card]", "Kit[count]", "Gift", "frogJumpEntrance"})
            Sprite::Fetch(sprite, WhileAlive(&GameManager::Procedure(),
                                             [this](Sprite loaded) { interface.push_back(std::move(loaded)); }));
        PlinketUtil::PreloadTileItemPool(150);
    });
}

// Also before the first thing that is due on an arrival: later the player may be in the next level already.
bool ProcedureMap::IsInFront()
{
    const ProcedureBase* now = GameManager::Procedure().CurrentProcedure();
    return (dynamic_cast<const ProcedureMap*>(now) || dynamic_cast<const ProcedureExecuteProcess*>(now)) &&
           !GameManager::Process().IsPlaying() && IsUncovered();
}

bool ProcedureMap::IsUncovered()
{
    // Gives an empty name when the layer has no group, no current form, or one that is not active
    // in the tree. For popups and guides that means uncovered; for the centre it fails the test,
    // since the map's own panel must be there.
    const auto top = [](UIFormType layer) {
        const UIGroup* group = GameManager::UI().GetUIGroup(layer);
        const UIForm* form = group ? group->CurrentUIForm() : nullptr;
        return form && form->IsActiveInTree() ? form->UIFormName() : "";
    };
    return top(UIFormType::CenterUI) == "MapTopPanelManager" && top(UIFormType::PopupUI).empty() &&
           top(UIFormType::GuideUI).empty();
}

// Stricter than being in front: ProcedureExecuteProcess does not count, an update must have passed
// with nothing to do, and no process may be left, playing or not.
bool ProcedureMap::HasArrived()
{
    const auto* map = dynamic_cast<const ProcedureMap*>(GameManager::Procedure().CurrentProcedure());
    // The pending flag covers the time until the MapToGame event comes, and isToGame the time from
    // there to the next update. CommonEvent passes from one to the other, so the departure shows
    // throughout.
    const bool isLeaving = ProcedureUtil::PendingMapToGame || (map && map->isToGame);
    return map && map->hasArrived && !isLeaving && GameManager::Process().Count() == 0;
}

void ProcedureMap::OnUpdate(ProcedureFsm& fsm, float, float)
{
    if (fsm.GetData(SkipTypeData).Or(ProcedureSkipType::None) != ProcedureSkipType::None)
        ChangeState<ProcedureExecuteProcess>(fsm);
    else if (isToGame)
        ChangeState<ProcedureGame>(fsm);
    else
        hasArrived = true;
}

void ProcedureMap::CommonEvent(Object*, GameEventArgs& e)
{
    if (static_cast<CommonEventArgs&>(e).Type != CommonEventType::MapToGame)
        return;
    ProcedureUtil::PendingMapToGame = false;
    isToGame = true;
}

void ProcedureMap::OnLeave(ProcedureFsm& fsm, bool isShutdown)
{
    if (GameManager::HasEvent())
        GameManager::Event().Unsubscribe(CommonEventArgs::EventId, {this, &ProcedureMap::CommonEvent});
    // Cleared for the next visit, which has to earn its arrival again and must not start a level
    // by itself.
    isToGame = hasArrived = false;
    ProcedureBase::OnLeave(fsm, isShutdown);
}
