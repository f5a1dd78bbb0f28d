/*
 * Holds settings that are fixed when the game is built: the levels at which features open, limits,
 * scores, sizes, switches and a mark for a date without a value. There is no logic here, so a
 * change takes effect wherever a name is read once that code is compiled again. Because the
 * variables are inline, each one is a single object however many sources include the header.
 */
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Geometry.h"

// Settings of the game that are fixed when it is built.
namespace Constant::GameConfig {

// The level from which a feature, or its button, is there.
inline constexpr int UnlockLeaderBoardLevel = 1;
// Several features have two levels, one for a button or preview and a later one for the feature
// itself. The pinata, for example, has its preview at 12 and opens at 35, so a player between the
// two meets only the first. Keep the earlier level the lower one.
inline constexpr int UnlockChangeBgLevel = 5;
inline constexpr int UnlockNormalTurntableLevel = 8;
inline constexpr int UnlockDailyWatchAdsLevel = 9;
inline constexpr int UnlockPersonRankButtonLevel = 10;
inline constexpr int UnlockRemoveAdsButtonLevel = 11;
inline constexpr int UnlockClimbBeanstalkButtonLevel = 12;
inline constexpr int UnlockFrogJumpLevel = 12;
inline constexpr int UnlockGoldCollectionButtonLevel = 12;
inline constexpr int UnlockPinataPreviewLevel = 12;
inline constexpr int UnlockPiggyBankLevel = 12;
inline constexpr int UnlockEndlessChestLevel = 15;
inline constexpr int UnlockChristmasSmallTownButtonLevel = 18;
inline constexpr int AutoShowRateMenuLevel = 20;
inline constexpr int UnlockPersonRankGameLevel = 25;
inline constexpr int UnlockPackLevel = 30;
inline constexpr int UnlockBalloonRiseLevel = 30;
inline constexpr int UnlockCardSetLevel = 30;
inline constexpr int UnlockTilePassLevel = 32;
inline constexpr int UnlockClimbBeanstalkEventLevel = 35;
inline constexpr int UnlockPinataLevel = 35;
inline constexpr int UnlockLavaDungeonLevel = 40;
inline constexpr int UnlockGoldCollectionLevel = 41;
inline constexpr int UnlockCalendarChallengeLevel = 68;
inline constexpr int UnlockVacuumCleanerPreviewLevel = 88;
inline constexpr int UnlockVacuumCleanerLevel = 101;
// Far above the MaxLevel of 1525, so a comparison with a player's level does not open it, although
// its button has a level of 18.
inline constexpr int UnlockChristmasSmallTownLevel = 3100000; // beyond any level there is

inline constexpr int MaxLevel = 1525;
inline constexpr int MaxDecorationArea = 79;
// 1800 seconds are 30 minutes.
inline constexpr int RecoverLifeInterval = 1800; // seconds
inline constexpr int AdsSpinLimitTime = 100;
inline constexpr int FreeSpinLimitTime = 0;
inline constexpr int CoinSpinLimitTime = 1000000;
inline constexpr int LavaDungeonOpenCountMax = 3;
inline constexpr int CalendarBgIndex = 900001;
inline constexpr int EachComboScore = 10;
inline constexpr int EachFallScore = 20;
inline constexpr int WinScore = 300;
// Half of the 0.102 that squareSize has as its first number, so look at both when either changes.
inline constexpr float offsetStep = 0.051f;
inline constexpr float ballFlyingSpeed = 5;
inline constexpr float lowerLineTanAngle = 0.3f;
inline constexpr const char* DefaultDateTimeFormet = "yyyy-MM-dd HH:mm:ss";
inline constexpr bool activeUseFreeLifePanel = false;
inline constexpr bool UnlockTeam = false;
inline constexpr bool IsEditorMode = false;
inline constexpr bool TestTeam = false;
inline constexpr Vec2 squareSize{0.102f, 0.088f};
// These are const and not constexpr, so they cannot stand where a compile-time constant is
// required. The three sizes go down in steps of 0.2.
inline const Vec3 firstShootBallSize{1, 1, 1};
inline const Vec3 secondShootBallSize{0.8f, 0.8f, 0.8f};
inline const Vec3 thirdShootBallSize{0.6f, 0.6f, 0.6f};

// Compare with this very value to find out whether a date was ever set, as a DateTime here has no
// separate empty state to ask for.
inline const DateTime DateTimeMin{2000, 1, 1}; // never set

} // namespace Constant::GameConfig
