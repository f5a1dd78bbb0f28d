#pragma once

#include "engine/core/Enums.h"

// The game's sounds. A sound is played by the name of its value, which is the name of its asset.
ENUM(SoundType, None = 0, SFX_UI_close, SFX_UI_open, SFX_turnback, SFX_shopBuySuccess, SFX_itemget, SFX_GetCoin,
     SFX_DestroyTile, SFX_DestroyTile_new, SFX_Click, SFX_ClickTileNew, SFX_ClickTile_new, PlinketOpen, LOSE, LOSE2,
     WIN, SFX_DecorationAreaFinished, SFX_DecorationObjectFinished, SFX_UseBG, SFX_ShowBGPanel, SFX_Comb, SFX_AddCoin,
     SFX_SpendCoin, SFX_UndoTool, SFX_ShuffleTool, SFX_MagnetTool, SFX_GrappleTool, SFX_UndoTool_Choose,
     SFX_ShuffleTool_Choose, SFX_MagnetTool_Choose, SFX_GrappleTool_Choose, SFX_ClickTile_pop, SFX_GetProp,
     SFX_magic_pop_open_02, SFX_sweeping_broom, SFX_DecorateFinished, SFX_NewChapter4, HelpBGM, SFX_Help_Chapter_Unlock,
     SFX_PlusOneStep, FPX_Champion_Stage_1, Christmas_Bgm, SFX_Tile_Happy_Ending, AnimalFrogCaliforniaTreeFrogChirp01,
     AnimalFrogCaliforniaTreeFrogChirp02, SFX_Flower_Collect, SFX_PK_Success, SFX_PK_Lose, SFX_League_List_Insert,
     SFX_PK_Match, SFX_PKDing, SFX_Collection_OilDrum, SFX_Collection_OilDrum_Appear, SFX_Collection_OilDrum_Fly,
     SFX_goldenpass_presentget, SFX_goldenpass_presentlocked, SFX_ClickGenerator, SFX_Pop_Element_Break,
     SFX_MysteryTile_Break, SFX_Merge_Unlock_Process, SFX_Rescue_Dog_Brush, SFX_Rescue_Dog_Eye_Drops,
     SFX_Rescue_Dog_Food, SFX_Rescue_Dog_Normal, SFX_Rescue_Dog_Smoke, SFX_Rescue_Dog_Spray, SFX_Rescue_Item_Show,
     Lava_Bgm, Lava_Search_Com, Lava_Final_Success, Lava_Stage_Change, SFX_Volcano_Gathering_Completed, BGM_Viravova,
     SFX_Viravova_RedX, SFX_Merge_Unlock_New_Item, SFX_SpringSecret_BGM, SFX_SpringSecret_Get_Key_Activate_Gate,
     SFX_SpringSecret_Open_Gate, SFX_SpringSecret_Open_Node, SFX_SpringSecret_Unlock_Coverage,
     SFX_DigTreasure_Active_Reward_Show, SFX_DigTreasure_BGM, SFX_DigTreasure_Dig, SFX_DigTreasure_Pane_Move_Up,
     SFX_DigTreasure_Recycle_Gem, SFX_DigTreasure_Release_Item, SFX_DigTreasure_Unlock_Box_Element,
     SFX_DigTreasure_Progress, SFX_DigTreasure_Progress_Celebration, SFX_Treasure_Tide_BGM,
     SFX_DigTreasure_Sand_Dredging)
