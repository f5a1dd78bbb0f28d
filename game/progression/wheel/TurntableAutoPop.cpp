/*
 * Opens the wheel unasked when the player arrives at the map and one of two reasons holds.
 * EvaluateSource names the reason, IsDue turns it into yes or no and logs what led to it, and Show
 * opens the window and records the visit. Both reasons share one daily count in TurntableData.
 */
#include "game/ads/RewardedAd.h"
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
#include "services/config/RemoteValues.h"

#include <array>

// The wheel comes by itself once a day at most: when it is new, and as a comfort after a level that was given up.
namespace {

ENUM(PopSource, None, First, Fail)

constexpr const char* Switch = "Spin_Auto_Pop";

bool IsEnabled()
{
    return RemoteConfigDebugForceOn::GetBool(Switch, true);
}

std::string DescribeSwitchSource()
{
    // The order must match the numbering of the value's source, which serves as the index; a
    // number beyond the list makes at() throw.
    constexpr std::array Sources{"StaticValue", "DefaultValue", "RemoteValue"};
    const RemoteValue value = RemoteValues::Get().Find(Switch);
    return Format("raw={0} from={1}", value.text, Sources.at(static_cast<size_t>(value.source)));
}

PopSource EvaluateSource()
{
    constexpr int DailyPopLimit = 1;
    const TurntableData& record = PlayerBehaviorModel::Instance().Data.TurntableData;
    if (!IsEnabled() || !Turntable::IsOpen() || record.AutoPopTimesToday >= DailyPopLimit)
        return PopSource::None;
    // Only the very level that unlocks the wheel counts as new. Whoever is past it can get the
    // wheel only by the other reason.
    const bool isNew = GameManager::PlayerData().NowLevel() == Constant::GameConfig::UnlockNormalTurntableLevel;
    if (isNew && !record.HasFirstAutoPopped &&
        (Turntable::IsFree() || Turntable::IsForCoins() || Turntable::CanWatchAd()))
        return PopSource::First;
    // Stricter than the first visit: after a level given up, a free spin or one for coins is not
    // enough, an ad spin has to be possible now.
    return ProcedureUtil::IsFailQuitToMap && Turntable::CanWatchAd() ? PopSource::Fail : PopSource::None;
}

void Show()
{
    // The reason is captured while the arguments are built, before the window opens. Inside the
    // callback it would be too late: once the count is raised, EvaluateSource answers None.
    GameManager::Process().ShowUIForm(
        ProcessType::AutoShowTurntable, "NormalTurntable", true, [source = EvaluateSource()](UIForm&) {
            PlayerBehaviorModel& model = PlayerBehaviorModel::Instance();
            // A visit after a failed level leaves this flag as it was, and so does not use up the
            // first one.
            model.Data.TurntableData.HasFirstAutoPopped |= source == PopSource::First;
            ++model.Data.TurntableData.AutoPopTimesToday;
            model.SaveToLocal();
            Analytics::Record("Spin_Auto_Pop",
                              {{"Source", ToText(source)}, {"Level", GameManager::PlayerData().NowLevel()}});
        });
}

bool IsDue(ProcedureSkipType)
{
    // Evaluated and logged even when nothing is due, so the log also tells why the wheel stayed
    // away.
    const PopSource source = EvaluateSource();
    const TurntableData& record = PlayerBehaviorModel::Instance().Data.TurntableData;
    Log::Info("TurntableAutoPop: source={0} enabled={1} level={2} today={3} firstDone={4} failQuit={5} rv={6} "
              "switch=[{7}]",
              ToText(source), IsEnabled(), GameManager::PlayerData().NowLevel(), record.AutoPopTimesToday,
              record.HasFirstAutoPopped, static_cast<bool>(ProcedureUtil::IsFailQuitToMap), RewardedAd::IsReady(),
              DescribeSwitchSource());
    return source != PopSource::None;
}

ARRIVAL_STEP(AutoShowTurntable, .play = Show, .isDue = IsDue, .afterLevel = 4)

} // namespace
