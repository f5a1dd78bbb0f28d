#pragma once

#include "engine/core/Enums.h"

// The steps that the process queue knows by name: most happen on the return to the map, some within a level.
ENUM(ProcessType, ShowRate = 0, ShowDaliyGift, ShowMapReward, ShowToMapReward, ShowGameToMapReward,
     CheckDecorationAreaCompleteReward, ShowStoryPanel, ShowGuide, DecorationUpdateProgressBar, ShowObjectiveGuide,
     PersonRankStart, LeaderBoardEnd, LeaderBoardShowAnim, ShowWinAnim, PersonRankFinish, EntranceFlyObjects,
     MapLevelBtnUpdateAnim, ShowPersonRankChangeName, RefreshTaskBar, ShowRemoveAdsMenuWhenBackToMap,
     CheckClimbBeanstalk, ForceCheckClimbBeanstalk, ShowCalendarChallengeMenu, ShowActivityPackWhenBackToMap,
     ShowCalendarChallengeGuide, ShowLoginGuide, ShowChangeBgGuide, ShowCleanerBotStart, ShowCleanerBotEnd,
     GameStart_ShowSkillPropAdsMenu, GameStart_ShowPkGameAnim, GameStart_ShowSupportPackMenu, GameWin_NormalWin,
     GameWin_PkGameWin, ShowPkGame, ShowPkGameStart, ShowPkGameOver, ShowStartGameRewardPanel,
     ShowGoldCollectionStartPanel, ShowGoldCollectionEndPanel, ResetGoldCollectionData, ShowGoldCollectionReward,
     ShowGoldGuideByGame, EndlessChest, EndlessChestAutoOpen, ShowTilePassStartMenu, ShowTilePassEndProcess,
     ShowTilePassPanel, ResetTilePassData, ShowMergeStartProcess, ShowMergeEndProcess, AutoShowMergeProcess,
     ShowSupersaverProcess, LavaDungeon, LavaDungeonPop, SyncServiceDataToLocal, ShowBalloonRiseStartMenu,
     ShowBalloonRiseRewardProcess, ShowPiggyBankMenuProcess, ShowPinataStartPanel, ShowPinataMainMenu,
     ShowPinataEndPanel, PopupPinataMainMenu, ChristmasSmallTown, WelcomeBack, BackPayCardPack, ShowCardSetPreviewPanel,
     ShowCardSetStartPanel, ShowCardSetCountDownPanel, ShowCardSetEndPanel, IncentiveEnterGame, ShowGameSkillGuide,
     ShowFirstFingeGuide, ShowWorldCupProgressBarGuide, ShowWorldCupStartPanel, ShowWorldCupChampionEndPanel,
     ShowGameSkillGuide_AddOneStep, GameStart_CoinPattern, GamePlaying_CoinPattern, GameWinShowPeronRank,
     ShowFarmSudokuStartPanel, ShowFarmSudokuEndPanel, ShowFarmSudokuLastChancePanel, ShowFarmSudokuAutoPop,
     AutoShowTurntable, GameWin_TopBarExit, ObjectiveEntranceChange)
