#pragma once

#include "engine/core/Enums.h"

// The stages on which prizes can be shown. Each is a layout of that name whose root is a RewardPanel, except the two
// without a stage: there the prizes fly over what is on the screen.
ENUM(RewardPanelType, None = 0, DefaultRewardPanel, ChestRewardPanel, JackpotRewardPanel, PersonRankRewardPanel,
     PersonRankRewardPanel2, RoyalChestRewardPanel, DecorationChestRewardPanel, MapTaskChestRewardPanel,
     PinataRewardPanel, NewPlayerPackageRewardPanel, TurntableRewardPanel, SkillUnlockRewardPanel,
     ClimbBeanstalkChestRewardPanel, CalendarRewardPanel, ClimbBeanstalkLevelChestRewardPanel, PkGameRewardPanel,
     GoldCollectionChestRewardPanel, EndlessChestRewardPanel, TilePassRewardPanel, DaliyGiftPanel,
     TransparentRewardPanel, MergeChestRewardPanel, ClimbBeanstalkChestHalloweenRewardPanel,
     BalloonRiseChestRewardPanel, SaveDogChestRewardPanel, MergeEasterRewardPanel, WelcomeBackRewardPanel,
     CardSetRewardPanel, CardFinalChestRewardPanel, CardStarChestRewardPanel, CardTransparentRewardPanel,
     StartCardPackRewardPanel, WellDoneChestRewardPanel, GiftRewardPanel, FinalChestRewardPanel_Valentine,
     MergeDigChestRewardPanel, MakeupChestRewardPanel, CarnivalChestRewardPanel, HalloweenChestRewardPanel,
     BankRewardPanel, FarmSudoAnimalRewardPanel, FarmSudokuFinalChestRewardPanel)
