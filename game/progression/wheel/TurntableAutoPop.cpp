#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/data/overrides/RemoteConfigDebugForceOn.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/Log.h"
#include "game/progression/wheel/Turntable.h"

// The wheel comes by itself once a day at most: when it is new, and as a comfort after a level that was given up.
namespace {

ENUM(PopSource, None, First, Fail)

PopSource EvaluateSource()
{
    constexpr int DailyPopLimit = 1;
    const TurntableData& record = PlayerBehaviorModel::Instance().Data.TurntableData;
    if (!RemoteConfigDebugForceOn::GetBool("Spin_Auto_Pop", true) || !Turntable::IsOpen() ||
        record.AutoPopTimesToday >= DailyPopLimit)
        return PopSource::None;
    const bool isNew = GameManager::PlayerData().NowLevel() == Constant::GameConfig::UnlockNormalTurntableLevel;
    if (isNew && !record.HasFirstAutoPopped &&
        (Turntable::IsFree() || Turntable::IsForCoins() || Turntable::CanWatchAd()))
        return PopSource::First;
    return ProcedureUtil::IsFailQuitToMap && Turntable::CanWatchAd() ? PopSource::Fail : PopSource::None;
}

void Show()
{
    GameManager::Process().ShowUIForm(
        ProcessType::AutoShowTurntable, "NormalTurntable", {}, [source = EvaluateSource()](UIForm&) {
            PlayerBehaviorModel& model = PlayerBehaviorModel::Instance();
            model.Data.TurntableData.HasFirstAutoPopped |= source == PopSource::First;
            ++model.Data.TurntableData.AutoPopTimesToday;
            model.SaveToLocal();
            Analytics::Record("Spin_Auto_Pop",
                              {{"Source", ToText(source)}, {"Level", GameManager::PlayerData().NowLevel()}});
        });
}

bool IsDue(ProcedureSkipType)
{
    const PopSource source = EvaluateSource();
    const TurntableData& record = PlayerBehaviorModel::Instance().Data.TurntableData;
    Log::Info("TurntableAutoPop: source={0} level={1} today={2} firstDone={3} failQuit={4} rv={5}", ToText(source),
              GameManager::PlayerData().NowLevel(), record.AutoPopTimesToday, record.HasFirstAutoPopped,
              static_cast<bool>(ProcedureUtil::IsFailQuitToMap), Turntable::CanWatchAd());
    return source != PopSource::None;
}

ARRIVAL_STEP(AutoShowTurntable, .play = Show, .isDue = IsDue)

} // namespace
