#pragma once

#include "engine/core/Enums.h"
#include "engine/core/Value.h"
#include "game/framework/events/GameEventArgs.h"

#include <vector>

// What a common event tells, and the values it carries where there are any.
ENUM(CommonEventType,
     None = 0,               // some item was used
     IsRemovePopupAds,       // something was bought, which also ends the advertisements that pop up
     WatchAdsToAddThreeBack, // a failed level goes on, for an advertisement
     UseCoinToAddThreeBack,  // and for coins
     ChangBGImageID,         // int: the background to show
     ChangeTileIconID,
     UseBGSmall, // int: the background that a level gave and that is to be used now
     ChangeHeadPortrait, MapToGame, GameToMap, GameToGame,
     Objective,         // progress, claim or reset
     DecorationScaleUp, // a story is told
     DecorationScaleDown, MapDisplayedAreaReady, PersonRankRuleHide, ShopMenuClose,
     ShowPersonRankRewardPromptBox, // int: the rank, PromptBoxShowDirection, Vec3: where in the world
     ShowPersonRankTextPromptBox,   // PromptBoxShowDirection, Vec3: where in the world
     PersonRankChanged, ClimbBeanstalkInfoChanged, BuyTileID,
     CalendarChallengeDaySelected, // DateTime
     RewardAdsShownEvent, AdsCanvasDismiss,
     ShowCalendarChallengeRewardPromptBox, // int: the reward's index, PromptBoxShowDirection, Vec3: where in the world
     FrogLeafCreated,                      // Ref<FrogLeafManager>, int: its level
     FrogLeafDestroy,                      // int: its level
     FrogAdStateChange,
     RefreshUIBySyncData, // what was saved in the cloud has taken the place of the local data
     TilePosFill,         // int: the slot of the rack
     Plinket,             // int: the tiles in the rack that make no triple
     EnterPlinketPanel, GameWin, BGStateChange, ClimbBeansOver, PkGameStart, PkGameOver, PkListenData, EndlssStart,
     EndlessOver, EndlssGetFreeReward, EndlessBalance, LavaDungeonNewDay, RefreshPiggyBank,
     ChristmasSmallTownDecorate, // int: the decoration
     ChristmasSmallTownHammerChange,
     ReturnGiftPack_Claim_Total, // these six, int: the current level. Their names are those of analytics events
     ReturnGiftPack_Claim_3D, ReturnGiftPack_Claim_5D, ReturnGiftPack_Claim_7D, ReturnGiftPack_Claim_10D,
     ReturnGiftPack_Claim_15D, OnlyOnceGift, LavaBG, CoinPatternBG)

// The event for whatever needs no class of its own. All of them share one id: a handler looks at the type first. The
// values are read by place, as listed above.
//
//     GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::TilePosFill, {slot}));
class CommonEventArgs : public GameEventArgs {
public:
    static inline const int EventId = NewId();
    int Id() const override { return EventId; }

    static CommonEventArgs* Create(CommonEventType type, std::vector<Value> userDatas = {})
    {
        auto* e = ReferencePool::Acquire<CommonEventArgs>();
        e->Type = type;
        e->UserDatas = std::move(userDatas);
        return e;
    }
    void Clear() override
    {
        Type = CommonEventType::None;
        UserDatas.clear();
    }

    CommonEventType Type = CommonEventType::None;
    std::vector<Value> UserDatas;
};
