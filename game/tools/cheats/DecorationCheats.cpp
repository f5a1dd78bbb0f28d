/*
 * Offers presses that drop downloaded content, exchange chapters 9 and 11, and move the player to
 * a chosen chapter. The move rebuilds the data of DecorationModel, saves it, then rebuilds the
 * record of told stories and initialises the UI again. The exchange has two separate switches: a
 * stored preference and a flag in the decoration data.
 */
#include "engine/assets/Assets.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTHelp.h"
#include "game/framework/Cheats.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/ui/GameUIComponent.h"
#include "services/content/ContentDelivery.h"

namespace {

constexpr const char* Exchange = "PrepareDecorationSequenceInfo";

DecorationModel& Home()
{
    return DecorationModel::Instance();
}

void ClearDownloads()
{
    constexpr int LastDownloaded = 62;
    for (const BundleInfo& bundle : Assets::Get().Catalog().bundles)
        ContentDelivery::Get().ClearCache(bundle.name);
    for (int area = 1; area <= LastDownloaded; ++area)
        GameManager::Resource().ClearDependencyCacheAsync("DecorationArea_" + std::to_string(area));
    Log::Info("清空所有下载缓存成功");
}

void ToggleExchange()
{
    const bool isOn = PlayerPrefsPro::GetInt(Exchange) == 1;
    Log::Info("{0}：9与11章节交换", isOn ? "关闭" : "打开");
    // Stores 0 or 1; a stored value other than 1 counts as off and becomes 1.
    PlayerPrefsPro::SetInt(Exchange, !isOn);
}

// All that stands before the chapter is restored, and its story told.
void SetDecorationAreaToTargetID(int targetAreaID)
{
    Cheats::Do("Stars");
    DecorationModelData& data = Home().Data;
    // Emptied first, so that going back to an earlier chapter leaves nothing behind from later
    // ones.
    data.areaGetRewardDic.clear();
    data.decorateIDTypeDic.clear();
    data.areaFinishedTimeStampDic.clear();
    Home().SetDecorationAreaID(targetAreaID);
    Home().SetDecorationOperatingAreaID(targetAreaID);
    // With target 4, chapters 1 to 3 are completed and 4 starts empty; with target 1 the loop
    // doesn't run.
    for (int chapter = 1; chapter < targetAreaID; ++chapter) {
        // Things are filed under the area that stands at this place in the order, but the reward
        // under the chapter's own number, so the two must not be mixed up.
        const int area = Home().GetAlteredDecorationAreaID(chapter);
        const auto things = static_cast<int>(DTDecorateItem::Get().GetDecorateItems(area).size());
        for (int position = 0; position < things; ++position)
            Home().SetDecorationType(area, position, 1);
        Home().SetTargetAreaGetReward(chapter, true);
    }
    Home().SaveToLocal();

    // Cleared and then refilled with the lines of earlier chapters, so those of the target and
    // later ones count as untold.
    StoryModel::Instance().Data.RecordShowStoryIDs.clear();
    for (const HelpData& line : DTHelp::Get().HelpDatas)
        if (line.Chapter < targetAreaID)
            GameManager::PlayerData().RecordShowStoryData(line.Chapter, line.BuildSchedule);
    GameManager::UI().OnInit();
}

std::string ExchangeLabel()
{
    return std::string("切换装修章节顺序 当前 Exchange_9_11: ") + (Home().Data.exchangeArea_9_11 ? "True" : "False");
}

void ExchangeNow()
{
    Home().Data.exchangeArea_9_11 = !Home().Data.exchangeArea_9_11;
    Home().SaveToLocal();
}

} // namespace

// The limits on Area matter, since SetDecorationAreaToTargetID doesn't check its number. The usual
// value is a function, so it can give the chapter that is current when asked.
CHEATS(Decoration, {{10, "NoDownloads", "清除所有下载章节", ClearDownloads},
                    {20, "Downloads", "下载界面", [] { GameManager::UI().ShowUIForm("DownloadPanel"); }},
                    {30, "ExchangeAreas", "测试章节9与11交换", ToggleExchange},
                    {.order = 40,
                     .name = "Area",
                     .label = "测试装修第{0}章",
                     .pressWith = SetDecorationAreaToTargetID,
                     .number = {.usual = [] { return Home().Data.DecorationAreaID; },
                                .lowest = 1,
                                .highest = DecorationModel::LastChapter}},
                    {50, "ExchangeAreasNow", ExchangeLabel, ExchangeNow}})
