#pragma once

#include "engine/core/Enums.h"

// What the store sells. The names are those of the table of products.
ENUM(ProductNameType, SpecialOffer = 0, Coins_1, Coins_2, Coins_3, Coins_4, Coins_5, Bundle_1, Bundle_2, Bundle_3,
     Remove_ads_discount = 14, Remove_ads, Coffer_Bank_1 = 20, Coffer_Bank_2, Valentine_Package_Small_Chess = 31,
     Valentine_Package_Small, Valentine_Package_Big_Chess, Valentine_Package_Big, Valentine_Package_Small_Chess_Off,
     Valentine_Package_Small_Off, Valentine_Package_Big_Chess_Off, Valentine_Package_Big_Off, Frog_ad, Weekend_Picnic_1,
     Weekend_Picnic_2, Weekend_Picnic_3, Christmas_Package_Chess, Christmas_Package_Chess_Off, Endless_Chest_Small = 72,
     VIP_Pass = 75, Super_VIP, Super_VIP_Discount, Hard_Level_Package_1 = 97, Hard_Level_Package_2,
     Hard_Level_Package_3, Hard_Level_Package_4, Hard_Level_Package_5, Ceremony_Level_package_1,
     Ceremony_Level_package_2, Ceremony_Level_package_1_line, Ceremony_Level_package_2_line, Remove_Ads_New = 115,
     Remove_Ads_New_Pro, Endless_Chest_Big = 130, XmasHammer_Package_Small = 134, XmasHammer_Package_Big,
     XmasHammer_Package_Small_line, XmasHammer_Package_Big_line, Endless_Chest_Small_First = 146,
     Endless_Chest_Big_First, Summertide_Bundle_Small, Summertide_Bundle_Big = 150, Summertide_Bundle_Card_Small = 152,
     Summertide_Bundle_Card_Big = 154, Merge_Offer_Pure_Tool_Small = 168, Merge_Offer_Pure_Tool_Big,
     merge_pass_package = 263, viravova_package = 270)

// Any purchase ends the advertisements that pop up. These bring nothing else, and their receipts end them for a new
// player on the same device, too.
inline constexpr ProductNameType ProductsAgainstAds[]{ProductNameType::Remove_ads, ProductNameType::Remove_ads_discount,
                                                      ProductNameType::Remove_Ads_New,
                                                      ProductNameType::Remove_Ads_New_Pro};

// The screens of the shop on which a package is listed: each shows those of the lower ones too.
ENUM(ProductPosType, None = 0, ShopMenu_1, ShopMenu_2, ShopMenu_3)
