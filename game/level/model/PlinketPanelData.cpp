/*
 * Builds the data for one playing of a level. InitData loads either a calendar challenge or the
 * main level, then deals it, then notes the start times. Loading fills RealLevelData and the
 * difficulty tier, and Deal turns these into PlinketData and the run, so loading has to come
 * first. A coin pattern or a tier settled on the way also decides whether the run gets a
 * difficulty profile.
 */
#include "game/level/model/PlinketPanelData.h"

#include "engine/core/Clock.h"
#include "game/data/models/BGModel.h"
#include "game/data/models/LevelModel.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/data/tables/DTLevelColorUnlock.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/Dice.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/model/difficulty/DdaStreakInjector.h"
#include "game/level/model/mystery/MysteryTileDefine.h"
#include "game/level/model/rules/deal/KeyTiles.h"
#include "game/level/model/rules/search/WinnableDeal.h"

std::unique_ptr<PlinketPanelData> PlinketPanelData::InitData(bool allowMysteryTile)
{
    auto data = std::make_unique<PlinketPanelData>();
    data->IsCalendarChallenge = LevelFirstWinUtil::IsCalendarPlaying();
    data->IsCalendarChallenge ? data->LoadChallenge() : data->LoadMainLevel();
    // Mystery tiles stay out of calendar challenges, whatever the caller allows.
    data->Deal(allowMysteryTile && !data->IsCalendarChallenge);
    data->LastInputTime = Clock::Get().Time();
    data->RecordStartGameTime = static_cast<int>(Clock::Get().RealTime());
    return data;
}

void PlinketPanelData::LoadChallenge()
{
    LevelNum = CalendarChallengeLevel();
    RealLevelData = Plinket_LevelData::GetPlinketCalendarChallengeLevelTypeData(LevelNum);
    // How the challenge was paid for is recorded for 1 and 2; with another value just the general
    // start event below is sent.
    if (const int type = CalendarChallengeStartType(); type == 1 || type == 2)
        Analytics::Record(type == 2 ? "DailyChallenge_Spend_Coin_Start" : "DailyChallenge_Watch_AD_Start",
                          {{"LevelNum", LevelNum}});
    Analytics::Record("DailyChallenge_Level_Start", {{"DailyLevel", LevelNum}});
}

void PlinketPanelData::LoadMainLevel()
{
    LevelModel& levels = LevelModel::Instance();
    levels.RecordEnterLevelCount();
    LevelNum = levels.Data.Level;
    RealLevel = levels.RealLevel(0);
    RealLevelData = Plinket_LevelData::GetPlinketLevelTypeData(RealLevel);
    // The tier must be set before Deal, which reads it along with the base count. ApplyTier also
    // asks whether this is a coin pattern level, so it runs before SetCoinPattern notes the level
    // as played.
    DdaStreakInjector::ApplyTier(*this);
    if (levels.IsCoinPatternLevel())
        SetCoinPattern();
}

// A chest comes once: who tries the level again plays it without.
void PlinketPanelData::SetCoinPattern()
{
    LevelModel& levels = LevelModel::Instance();
    levels.Data.RecordHavePlayCoinPatternLevels.push_back(levels.Data.Level);
    levels.SaveToLocal();
    IsCoinPattern = true;
    CoinPatternTileNum = PlinketUtil::KeysFor(RealLevelData.TotalCount());
}

void PlinketPanelData::Deal(bool allowMysteryTile)
{
    DealSettings settings;
    settings.IsFruitSkin = BGModel::IsFruitTileSkin(BGModel::Instance().GetTileId());
    settings.UnlockColors = DTLevelColorUnlock::Get().GetUnlockColorsByLevel(LevelModel::Instance().Data.Level);
    settings.HasGoldTiles = DTLevelUtil::IsSpecialGoldTile(LevelModel::Instance().RealLevel(0));
    settings.DdaTier = AppliedDdaTier;
    settings.DdaBaseTypeCount = DdaBaseTypeCount;
    WinnableDeal deal = WinnableDeal::Make(RealLevelData, settings, Dice().Next());
    PlinketData = std::move(deal.Level);
    // Needs PlinketData in place, since it may correct the number of kinds in it, and must come
    // before the run, which is built from that data and looks at the corrected tier.
    DdaStreakInjector::FinalizeAfterDeal(*this, deal.ActualDdaTier);
    if (!allowMysteryTile || !MysteryTileDefine::IsFeatureEnabled())
        MysteryTileRuntimeRule::StripMysteryAttaches(PlinketData);
    if (OilDrumNum() == 0 || PlinketData.GoldTileCount > 0) // gold is counted in the same place
        PlinketUtil::Strip(PlinketData, Attach::OilDrum);
    // The tier tested here is the one that found a place: if 2 were asked for and none fitted, it
    // is 0 by now and the player's score shapes the run after all.
    Run = std::make_unique<LevelRun>(PlinketData, Dice().Next(),
                                     IsCalendarChallenge || IsCoinPattern || AppliedDdaTier > 0
                                         ? std::nullopt // these have their difficulty already
                                         : DdaProfile::Build(PlayerBehaviorModel::Instance().Data.DdaData.Score));
}

std::set<int> PlinketPanelData::GetAllTileIdHashSet() const
{
    // A set, so a kind that lies on many cells counts once.
    std::set<int> kinds;
    for (const auto& [layer, cells] : PlinketData.AllLayerTileDict)
        for (const auto& [cell, tile] : cells)
            kinds.insert(tile.TileID);
    return kinds;
}
