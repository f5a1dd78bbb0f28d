#pragma once

#include "engine/core/Enums.h"

// How the letters of a label may look. The colours behind each name are in content/data/TextStyles.tsv.
ENUM(MaterialPresetName, None, Title_Blue, Title_Red, Title_Purple, Btn_Yellow, Btn_Green, Btn_Red, Btn_Blue,
     Top_Caption, Bar_Black, Cou_Blue, Cou_Red, Cou_Purple, Btn_Grey, Msg_Whtie, Pass_Yellow, Pass_Blue, Shop_Purple,
     Text_Blue, Text_Blue2, Btn_Team, Btn_Green2, Shop_Green, Shop_Brown, Shop_Purple2, Text_Orange, Text_Orange1,
     Btn_Red2, Text_Black_30, Text_Pink, TurnTable_Blue, TurnTable_Blue4, TurnTable_Blue5, Comb_OutLine_Green,
     Comb_OutLine_Blue, Comb_OutLine_Purple, Comb_OutLine_Orange, Comb_OutLine_Red, Text_Black_Outline_Underlay,
     Title_Yellow, Title_Bronze, Title_Silver, Title_Gold, Title_Supreme, LevelNormal, LevelHard, LevelSurpHard,
     Btn_Purple, Btn_White, TurnTable_Blue6, TurnTable_Blue7, OceanMerge, OceanMerge2, SaveDog, DeepGreen, Critical_Red,
     Critical_Blue, Btn_Red3, Card_Shadow, Card_White, Card_Blue, Card_LightBlue, Card_Green, Card_LightGreen,
     Card_Winter, Card_LightWinter, Card_Spring, Card_LightSpring, Card_Autumn, Bar_Black1, IncentiveHard1,
     IncentiveHard2, IncentiveHard3, IncentiveSurpHard1, IncentiveSurpHard2, IncentiveSurpHard3, Light_Green,
     Bottom_Blue, Gift_Purple, MakeupTitle, MakeupPurple, MakeupOrange, MakeupYellow, MakeupRed, Top_Caption1,
     Top_Caption2, New_Bar_Black, New_RewardTitle_Brown, New_TapTo_Brown, New_CardBanner_Blue, New_CardBanner_Cyan,
     New_CardBanner_DeepPink, New_CardBanner_Grey, New_CardBanner_Orange, New_CardBanner_Purple, New_CardDes_NavyBlue,
     New_CardRewardNum_Brown)
