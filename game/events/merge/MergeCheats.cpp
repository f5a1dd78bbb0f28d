/*
 * Gives testers cheats for the merge event: they start a theme, put props in store or on the
 * board, and end, skip or replay periods. What changes the board goes through the current menu and
 * does nothing without one; what changes periods goes through MergeManager and the data of
 * MergeModel. The table at the end ties the functions to their labels, and State shows there what
 * the others have changed.
 */
#include "engine/core/Format.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeThemeAssets.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/Cheats.h"
#include "game/framework/Log.h"

namespace {

// Numbers the period one past the latest substitute and lets it run from now on. If the theme is
// not ready, its download is asked for, but nothing here checks that it has arrived before the
// start.
void Begin(int theme)
{
    if (!MergeThemeAssets::IsThemeReady(static_cast<MergeTheme>(theme)))
        MergeThemeAssets::RequestDownload(static_cast<MergeTheme>(theme), "Foreground", 100);
    MergeManager::Clear();
    MergeManager::Start({.Id = MergeSchedule::SubstitutePeriodBase + MergeModel::Instance().Data.substituteSerial + 1,
                         .StartTime = DateTime::Now(),
                         .EndTime = DateTime::Now().AddHours(MergeSchedule::SubstituteDurationHours),
                         .Theme = static_cast<MergeTheme>(theme)});
}

void StoreProp(int propId)
{
    // Stored first, so that the refresh of an open menu comes after the change. Without a menu it
    // is only stored.
    MergeModel::Instance().StoreProp(propId);
    if (MergeMainMenuBase* menu = MergeMainMenuBase::Current())
        menu->RefreshSupply();
}

// The one that a tester of the theme is most likely to want.
int UsualProp()
{
    switch (MergeManager::Theme()) {
    case MergeTheme::GemMerchant:
    case MergeTheme::Xmas:
        return 10104;
    case MergeTheme::Easter:
        return 50103;
    default:
        // A highest stage of 3 gives 10104.
        return 10101 + MergeModel::Instance().Data.currentMaxMergeStage;
    }
}

// Few themes have either of the next two.
void StoreLongLineProp()
{
    // In all other themes the button stores nothing.
    switch (MergeManager::Theme()) {
    case MergeTheme::SecretRealmGate:
        return StoreProp(20105);
    case MergeTheme::Makeup:
        return StoreProp(60104);
    case MergeTheme::Halloween:
        return StoreProp(60102);
    default:
        break;
    }
}

void StoreUltimateProp()
{
    if (MergeManager::Theme() == MergeTheme::GemMerchant)
        StoreProp(80107);
    else if (MergeManager::Theme() == MergeTheme::Xmas)
        StoreProp(70109);
}

void ShowBubble()
{
    // Inside this function the name hides the type Prop.
    constexpr int Prop = 10104;
    MergeMainMenuBase* menu = MergeMainMenuBase::Current();
    // Stays null without a menu as well as on a full board, and then nothing is made.
    Square* square = menu ? menu->Rules().GetEmptySquare() : nullptr;
    if (square)
        menu->Rules().GenerateProp(Prop, *square, {}, menu->Activity().Tables().AttachmentCalled("Bubble"));
}

// Through a line, press by press.
void Improve()
{
    MergeMainMenuBase* menu = MergeMainMenuBase::Current();
    Prop* chosen = menu ? menu->Board().SelectedProp() : nullptr;
    if (!chosen)
        return;
    const int better = menu->Activity().Tables().NextInLine(chosen->PropId());
    // The new prop is selected, so that the next press goes on from it; chosen should not be used
    // after this. If none was made, the selection is left alone.
    if (Prop* made = menu->Rules().ReplaceProp(*chosen, better))
        menu->Board().SelectProp(made);
}

// So that a scrolling board goes on at once.
void Unwrap()
{
    MergeMainMenuBase* menu = MergeMainMenuBase::Current();
    // The loop has a list of its own, complete before the first attachment breaks, so it does not
    // depend on what breaking does to the board. Without a menu the list is empty.
    for (Prop* prop : menu ? menu->Rules().GetProps(&Prop::IsPetrified) : std::vector<Prop*>())
        menu->Rules().BreakAttachment(*prop);
}

void EndNow()
{
    MergeModel& model = MergeModel::Instance();
    if (!MergeSchedule::IsSubstitute(model.Data.period))
        return Log::Warning("[Merge] 当前不在替补期");
    // Cut to whole seconds, so the stored end is never later than now.
    model.Store(model.Data.substituteEndSeconds, DateTime::Now().Ticks() / TimeSpan::PerSecond);
}

// A small one stands in for the themed event of these weeks.
void SkipThemed()
{
    MergeManager::Clear();
    MergeModel& model = MergeModel::Instance();
    // Marks the period that could start now as ended, but only a themed one. If a substitute is
    // next, or nothing, the mark stays as it was.
    const auto next = MergeSchedule::Startable(DateTime::Now(), MergeSchedule::UnlockLevel());
    if (next && !MergeSchedule::IsSubstitute(next->Id))
        model.Set(model.Data.lastEndedPeriod, next->Id);
}

void ForgetEnded()
{
    // This also takes back the mark that SkipThemed leaves.
    MergeModel::Instance().Set(MergeModel::Instance().Data.lastEndedPeriod, 0);
}

std::string State()
{
    const MergeModel& model = MergeModel::Instance();
    const MergeData& data = model.Data;
    std::string state =
        Format("当前期数 {0}（已开档 {1}），已结束正式期 {2}", data.period, data.isActivityStart, data.lastEndedPeriod);
    // The base plus the serial is the number of the latest substitute; Begin uses the one after
    // it. Before the first substitute the serial is 0 and this part is left out.
    if (data.substituteSerial > 0)
        state += Format("\n最近替补 {0} {1} {2:MM/dd HH:mm} ~ {3:MM/dd HH:mm}",
                        MergeSchedule::SubstitutePeriodBase + data.substituteSerial,
                        ToText(static_cast<MergeTheme>(data.substituteTheme)), model.SubstituteStart(),
                        model.SubstituteEnd());
    if (const std::optional<MergeTheme> last = model.LastPlayedTheme())
        state += Format("\n最近开过的主题 {0}", ToText(*last));
    return state;
}

} // namespace

// UsualProp and State are handed over as functions, not as values, because their results change
// with the theme and the stored data. The bounds of MergeEvent are those of the number that Begin
// casts to a MergeTheme: a theme added after CarnivalThanks needs a new highest one here.
CHEATS(Merge,
       {{10, "MergeBoxes", "添加合成体力宝箱 50", [] { MergeManager::AddEnergyBoxes(50); }},
        {.order = 20,
         .name = "MergeProp",
         .label = "添加合成道具",
         .pressWith = StoreProp,
         .number = {.usual = UsualProp}},
        {.order = 22, .name = "MergeLongLine", .label = "添加合成长线道具", .press = StoreLongLineProp, .height = 60},
        {24, "MergeUltimate", "添加终极合成道具", StoreUltimateProp},
        {.order = 30,
         .name = "MergeEvent",
         .label = "开始合成主题",
         .pressWith = Begin,
         .number = {.usual = [] { return 0; }, .lowest = 0, .highest = static_cast<int>(MergeTheme::CarnivalThanks)}},
        {35, "MergeBubble", "棋盘上生成气泡", ShowBubble},
        {36, "MergeBetter", "选中道具升一级", Improve},
        {37, "MergeUnwrap", "打开棋盘上所有箱子", Unwrap},
        {70, "", "替补 Merge（操作后关闭合成界面，回地图生效）"},
        {.order = 80, .label = State, .height = 110},
        {90, "MergeSkip", "跳过当前正式期，回地图开替补", SkipThemed},
        {100, "MergeOver", "当前替补立即到期", EndNow},
        {110, "MergeAgain", "清除已结束期数（可重玩同期）", ForgetEnded}})
