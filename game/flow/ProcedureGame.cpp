/*
 * Leads the player from entering a level to the level's screen through a chain of callbacks: the
 * background form, an intro if one is due, a short pause, then PlinketPanel. Forms and delayed
 * tasks may answer after the level was left, so the links of the chain carry the visit number they
 * began with and stop when it has changed. Events only set flags, and OnUpdate turns these into
 * the change of procedure. Entering and leaving both raise the visit number.
 */
#include "game/flow/ProcedureGame.h"

#include "engine/assets/Assets.h"
#include "engine/assets/PreparedLayouts.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureMapPreload.h"
#include "game/flow/ProcedureSkipType.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Constant.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/level/tiles/TileSkins.h"
#include "game/meta/looks/MapMainBGPanel.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

REGISTER_CLASS(ProcedureComponent::Procedures, 70, ProcedureGame)

void ProcedureGame::OnEnter(ProcedureFsm& fsm)
{
    ++visit;
    GameManager::Process().UnregisterAll();
    RewardManager::Instance().OnRelease();
    Assets::Get().UnloadUnused();
    GameManager::Event().Subscribe(CommonEventArgs::EventId, {this, &ProcedureGame::CommonEvent});
    RecordEntry();
    GameManager::UI().HideAllOpening(); // it would flash up, and go with the map
    ShowBackground();
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel); // paid for, and not yet seen
    ProcedureBase::OnEnter(fsm);
}

void ProcedureGame::RecordEntry()
{
    GameManager::DataNode().SetData("NowLevel", GameManager::PlayerData().NowLevel());
    GameManager::PlayerData().SetWinLastGame(false);
    // The level's end tells by it what was reached in this level.
    GameManager::DataNode().SetData("NoCompleteObjectiveIds",
                                    ObjectiveComponent::CheckObjectiveUnlock()
                                        ? GameManager::Objective().GetObjectiveStatusIdByLevel(false)
                                        : ObjectiveComponent::DailyAndAllTime());
}

void ProcedureGame::ShowBackground()
{
    // Serves success and failure alike: a background that cannot be had comes as null, and the
    // level goes on without one.
    auto goOn = [this, now = visit](UIForm* form) {
        if (now != visit)
            return;
        background = form;
        GameManager::Event().FireNow(nullptr, ChooseBackground());
        const auto showIntro = [this, now] {
            if (now == visit)
                ShowIntro();
        };
        // A MapMainBGPanel holds the intro back until its scene is there. With another form, or
        // none, there is nothing to wait for.
        if (auto* scene = dynamic_cast<MapMainBGPanel*>(form))
            scene->WhenSceneIsThere(showIntro);
        else
            showIntro();
    };
    GameManager::UI().ShowUIForm(
        "MapMainBGPanel", [goOn](UIForm& form) { goOn(&form); }, [goOn] { goOn(nullptr); });
}

// The order decides: the calendar challenge comes before the coin pattern, then the registered
// backgrounds, and last the player's own picture. A registered entry that returns null passes the
// choice on to the next.
CommonEventArgs* ProcedureGame::ChooseBackground()
{
    using enum CommonEventType;
    if (ProcedureUtil::IsPlayingCalendarChallenge())
        return CommonEventArgs::Create(ChangBGImageID, {Constant::GameConfig::CalendarBgIndex});
    if (LevelModel::Instance().IsCoinPatternLevel())
        return CommonEventArgs::Create(CoinPatternBG);
    for (const auto& own : Backgrounds)
        if (CommonEventArgs* event = own.what())
            return event;
    return CommonEventArgs::Create(ChangBGImageID, {GameManager::PlayerData().BGImageIndex()});
}

// The first intro that is due wins and the others are not asked. The level follows when the intro
// is hidden, or straight away when it cannot be shown, so a missing form does not stop the chain.
// The calendar challenge has no intro.
void ProcedureGame::ShowIntro()
{
    const auto showLevel = [this, now = visit] {
        if (now == visit)
            ShowLevel();
    };
    HideAllButBackground(); // at once, or the map's buttons would stand in the level's scenery
    if (!ProcedureUtil::IsPlayingCalendarChallenge())
        for (const auto& intro : Intros)
            if (intro.what.isDue())
                return GameManager::UI().ShowUIForm(
                    intro.what.form,
                    [showLevel](UIForm& form) {
                        form.SetHideAction(showLevel);
                        PrepareLayouts({"PlinketPanel"}, [] {}); // while the player still looks at it
                    },
                    showLevel);
    showLevel();
}

// PlinketPanel is created only if it neither exists nor is loading, since the preparation begun
// during an intro may already have brought it on its way.
void ProcedureGame::ShowLevel()
{
    constexpr float Pause = 0.2f; // seconds
    HideAllButBackground();       // whatever came during the intro
    // Made meanwhile: the frame that deals the level has enough to do.
    if (!GameManager::UI().HasUIForm("PlinketPanel") && !GameManager::UI().IsLoadingUIForm("PlinketPanel"))
        GameManager::UI().CreateUIForm("PlinketPanel", [](UIForm&) {
            PlinketUtil::AllPlinketSprites(PlinketUtil::CurTileImageIndex()); // they have come with it
        });
    GameManager::Task().AddDelayTriggerTask(Pause, [this, now = visit] { ShowBoard(now); });
}

// While the panel is still loading, this puts itself off with a delay of 0 and looks again. It
// hands on the number it was given and does not read the visit afresh: otherwise a wait begun for
// one level could open the board of the next.
void ProcedureGame::ShowBoard(int now)
{
    if (now != visit)
        return;
    if (GameManager::UI().IsLoadingUIForm("PlinketPanel"))
        return (void)GameManager::Task().AddDelayTriggerTask(0, [this, now] { ShowBoard(now); });
    GameManager::UI().ShowUIForm(
        "PlinketPanel", [](UIForm&) { GameManager::UI().HideUIForm("GlobalMaskPanel"); },
        [] { ProcedureUtil::ProcedureGameToMap(); }); // no level to be had: back to where things work
}

void ProcedureGame::HideAllButBackground()
{
    // The background may be missing or gone by now; then the list stays empty and nothing is
    // spared.
    std::vector<UIForm*> keep;
    if (background)
        keep.push_back(&*background);
    GameManager::UI().HideAllUIForm(keep);
}

void ProcedureGame::OnUpdate(ProcedureFsm& fsm, float, float)
{
    // If both events came before this update, the map wins. The skip type stays in the state
    // machine's data, where ProcedureMap finds it and goes on to ProcedureExecuteProcess.
    if (isToMap) {
        fsm.SetData(SkipTypeData, ProcedureSkipType::GameToMap);
        ChangeState<ProcedureMapPreload>(fsm);
    } else if (isGameToGame) {
        ChangeState<ProcedureGame>(fsm);
    }
}

void ProcedureGame::CommonEvent(Object*, GameEventArgs& e)
{
    switch (static_cast<CommonEventArgs&>(e).Type) {
    case CommonEventType::GameToGame:
        isGameToGame = true;
        break;
    case CommonEventType::GameToMap:
        isToMap = true;
        LevelModel::Instance().RecordContinuousWinByGameToMap();
        break;
    default:
        break;
    }
}

void ProcedureGame::OnLeave(ProcedureFsm& fsm, bool isShutdown)
{
    ++visit;
    // The event component may be gone already when the game shuts down.
    if (GameManager::HasEvent())
        GameManager::Event().Unsubscribe(CommonEventArgs::EventId, {this, &ProcedureGame::CommonEvent});
    // A flag left standing would end the next visit on its first update.
    isToMap = isGameToGame = false;
    ProcedureUtil::PendingMapToGame = false; // a second tap on the level button
    ProcedureBase::OnLeave(fsm, isShutdown);
}
