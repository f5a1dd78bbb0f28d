#!/usr/bin/env python3
"""Checks the designers' tables whenever content is baked, and names every mistake with its table, row and column.

tools/economy/check.py [--warn]

With --warn a mistake does not stop the build.
"""
import datetime
import json
import pathlib
import sys

from tables import FEASTS

TABLES = pathlib.Path(__file__).parents[2] / "content" / "data"
N, T, R = int, str, float          # whole number, text, number

# Table, list and columns in their order. "Note" is for people: the game ignores it. A table that is not listed has the
# columns of its first row.
COLUMNS = {
    ("DTTotalItemType", "TotalItemData"): dict(ID=N, RefID=N, TotalItemTypeInt=N),
    ("DTLevelID", "LevelItemDatas"): dict(LevelID=N, ModeID=N, SpecialTile=N, TryCount=N, TypeCountMin=N, TimeLimit=N, Column5=T),
    ("DTLevelID", "LevelChallengeDatas"): dict(LevelID=N, ModeID=N, SpecialTile=N, TryCount=N, TypeCountMin=N, TimeLimit=N, Column5=T),
    ("DTLevelTypeID", "LevelTypes"): dict(ModeID=N, StarNum=N, CoinNum=N, ADButton=N, CoinsTimesNum=N),
    ("DTLevelReward", "LevelRewardDatas"): dict(ID=N, RewardGetLevel=N, RewardIDs=T, RewardNums=T, RewardTypes=T, CardRewardIDs=T, CardRewardNums=T, CardRewardTypes=T),
    ("DTLevelColorUnlock", "TileColorUnlockData"): dict(ColorID=N, UnlockLevel=N),
    ("DTBGID", "BGItemDatas"): dict(ID=N, Theme=N, ThemeName=T, StartSellTime=T, BGUnlockLevel=N, BGPrice=N, BGSort=N, UnlockTips=T),
    ("DTTileID", "TileDatas"): dict(ID=N, TileName=T, TileUnlockLevel=N, TilePrice=N, TileSort=N),
    ("DTPropID", "PropDatas"): dict(ID=N, Prop=T, PropID=T, PropUnlockLevel=N, PropPrice=N),
    ("DTProductID", "ProductIDDatas"): dict(ID=N, ProductName=T, ProductID=T, ProductType=T, Price=R, SpecialPriceContent=T),
    ("DTShopPackageData", "ShopPackageDatas"): dict(ID=N, Type=T, ProductNameTerm=T, Items=T, Nums=T, ShowType=N, BarName=T, Sort=N, SideMarkTerm=T, ProductName=T),
    ("DTClimbBeanstalkScheduleData", "ClimbBeanstalkScheduleDatas"): dict(ID=N, ActivityID=N, StartTime=T, EndTime=T),
    ("DTClimbBeanstalkTaskData", "ClimbBeanstalkTaskDatas"): dict(ID=N, ActivityID=N, PhaseID=N, Index=N, Target=T, TargetNum=N, Reward=T, RewardNum=T, ChestType=N),
    ("DTChristmasSmallTownScheduleData", "ChristmasSmallTownScheduleDatas"): dict(ActivityID=N, StartTime=T, EndTime=T),
    ("DTChristmasSmallTownTaskData", "ChristmasSmallTownTaskDatas"): dict(ActivityID=N, Index=N, TargetNum=N, Reward=T, RewardNum=T, ChestType=N),
    ("DTChristmasSmallTownDecorateData", "ChristmasSmallTownDecorateDatas"): dict(ID=N, Name=T, Cost=T),
    ("DTCollectCloverTaskData", "CollectCloverTaskDatas"): dict(ID=N, Index=N, Target=T, TargetNum=N, Reward=T, RewardNum=T, TaskDay=N),
    ("DTCalendarChallengeData", "CalendarChallengeRewardDatas"): dict(RewardLevel=N, Rewards=T, RewardsNum=T),
    ("DTFrogJumpData", "FrogJumpRewardDatas"): dict(Level=N, RewardType=N, RewardNum=N, CardRewardType=N, CardRewardNum=N),
    ("DTNormalTurntable", "turntableRewardData"): dict(Index=N, Rewards=T, RewardsNum=T, CardReward=T, CardRewardNum=T, Probability=R),
    ("DTPersonRankTaskData", "PersonRankTaskDatas"): dict(PersonRankLevel=N, UpRange=N),
    ("DTPersonRankTaskData", "PersonRankRewardDatas"): dict(PersonRankLevel=N, RewardLevel=N, Rewards=T, RewardsNum=T, CardRewards=T, CardRewardsNum=T),
    ("DTEndlessTreasureData", "EndlessTreasureDatas"): dict(ActivityID=N, ProductID=N, Rewardlevel=N, Reward=T, RewardNum=T, CardReward=T, CardRewardNum=T, RewardChestID=N, Column6=T),
    ("DTWelcomeBackReward", "WelcomeBackRewardData"): dict(ID=N, Day=N, RewardID=T, RewardNum=T),
    ("DTNotificationData", "notificationData"): dict(Key=N, DayOfWeek=N, Hours=N, Minutes=N),
    ("RandomNamesConfig", "RandomNames"): dict(ID=N, Name=T),
    ("DTAllTimeObjective", "ObjectiveDatas"): dict(ID=N, Type=T, TargetNum=N, RewardType=N, RewardNum=N, PreObjective=N, TypeId=N),
    ("DTDailyObjective", "ObjectiveDatas"): dict(ID=N, Type=T, TargetNum=N, RewardType=N, RewardNum=N, PreObjective=N, TypeId=N),
}
ON_EVENT_BOARDS = {90003: 1003}    # prizes that have a number of their own there, and what they stand for
BUILT_IN = {*range(1, 8), 11, 12, *range(16, 26)}
OBJECTIVES = """Change_Avatar Set_Name Pass_Levels Clear_Tiles Use_ExtraSlot Use_Undo Use_Crane Use_Magnet Use_Shuffle
    Continuous_Login Accumulated_Login Unlock_Scenes Unlock_SceneSet Unlock_TileSets SyncGameProgress LogIntoTheGame
    Daily_First_Mainline_Win Daily_Hard_Level_Win Daily_Super_Hard_Level_Win Daily_Coin_Box_Open Daily_Continuous_Win""".split()
# Products that the game asks for by name or number.
ASKED_FOR = """SpecialOffer Remove_ads_discount Remove_ads Remove_Ads_New Remove_Ads_New_Pro Coffer_Bank_1 Coffer_Bank_2 Frog_ad
    VIP_Pass Super_VIP Super_VIP_Discount Hard_Level_Package_1 Hard_Level_Package_2 Hard_Level_Package_3 Hard_Level_Package_4
    Hard_Level_Package_5 Ceremony_Level_package_1 Ceremony_Level_package_2 Ceremony_Level_package_1_line
    Ceremony_Level_package_2_line Valentine_Package_Small_Chess Valentine_Package_Small Valentine_Package_Big_Chess
    Valentine_Package_Big Valentine_Package_Small_Chess_Off Valentine_Package_Small_Off Valentine_Package_Big_Chess_Off
    Valentine_Package_Big_Off XmasHammer_Package_Small XmasHammer_Package_Big Summertide_Bundle_Small Summertide_Bundle_Big
    Summertide_Bundle_Card_Small Summertide_Bundle_Card_Big Merge_Offer_Pure_Tool_Small Merge_Offer_Pure_Tool_Big
    merge_pass_package viravova_package""".split()
# Their own screens hand out what they sell, so the package must be empty.
SOLD_BY_A_SCREEN = """Coffer_Bank_1 Coffer_Bank_2 Frog_ad VIP_Pass Super_VIP Super_VIP_Discount Merge_Offer_Pure_Tool_Small
    Merge_Offer_Pure_Tool_Big merge_pass_package Endless_Chest_Small Endless_Chest_Big Endless_Chest_Small_First
    Endless_Chest_Big_First""".split()
NOTHING = ("16", "0"), ("", "")

mistakes = []


def need(right, where, what):
    if not right:
        mistakes.append(f"{where}: {what}")


def load(path):
    try:
        return json.loads(path.read_text(encoding="utf-8"))
    except json.JSONDecodeError as error:
        sys.exit(f"{path.name}:{error.lineno}:{error.colno}: {error.msg}")


def columns_of_others():
    for path in sorted(TABLES.glob("DT*.json")):
        for name, rows in load(path).items():
            if (path.stem, name) not in COLUMNS and isinstance(rows, list) and rows:
                yield (path.stem, name), {column: kind_of(column, rows) for column in rows[0] if column != "Note"}


def kind_of(column, rows):
    kinds = {type(row.get(column)) for row in rows}
    return R if kinds == {int, float} else type(rows[0][column])


def read(columns):
    tables = {}
    for (table, name), types in columns.items():
        path = TABLES / f"{table}.json"
        rows = load(path)[name]
        tables[table, name] = rows
        for number, row in enumerate(rows, 1):
            where = f"{table} {name} row {number}"
            known = [column for column in row if column != "Note"]
            need(known == list(types), where, f"should have the columns {', '.join(types)}")
            for column, kind in types.items():
                value = row.get(column)
                right = isinstance(value, (int, float)) if kind is R else type(value) is kind
                need(right and value is not True and value is not False, where, f"{column} is {value!r}")
    return tables


def numbers(text):
    return [int(piece) for piece in text.split(",")]


def check_things(where, items, counts, empty=False):
    """Two lists of the same length, known things, each once, at least one of each."""
    if empty and (items, counts) in NOTHING:
        return
    try:
        items, counts = numbers(items), numbers(counts)
    except ValueError:
        return need(False, where, f"is not a list of whole numbers: {items!r}, {counts!r}")
    need(len(items) == len(counts), where, f"{len(items)} things, {len(counts)} counts")
    need(len(set(items)) == len(items), where, "names a thing twice")
    need(set(items) <= THINGS, where, f"unknown things {set(items) - THINGS}")
    need(min(counts) > 0, where, "a count is not above 0")


def unique(rows, column, where):
    values = [row[column] for row in rows]
    need(len(set(values)) == len(values), where, f"{column} is not unique")


def moment(text):
    return datetime.datetime.strptime(text, "%Y/%m/%d %H:%M:%S")


def check_schedule(rows, where, without_gaps):
    unique(rows, "ActivityID", where)
    last = None
    for row in rows:
        start, end = moment(row["StartTime"]), moment(row["EndTime"])
        need(start < end, where, f"{row['ActivityID']} ends before it starts")
        if last:
            need(start > last, where, f"{row['ActivityID']} overlaps the one before")
            need(not without_gaps or start - last <= datetime.timedelta(seconds=1), where, f"a gap before {row['ActivityID']}")
        last = end
    need(last.year >= 2031, where, "ends too soon")


COLUMNS |= dict(columns_of_others())
tables = read(COLUMNS)


def rows(table, name=None):
    return next(found for (t, n), found in tables.items() if t == table and name in (None, n))


# --- Things ---
things = rows("DTTotalItemType")
THINGS = {row["ID"] for row in things}
scenes = {row["ID"]: row for row in rows("DTBGID")}
skins = {row["ID"]: row for row in rows("DTTileID")}
unique(things, "ID", "DTTotalItemType")
need(BUILT_IN <= THINGS, "DTTotalItemType", f"lacks {BUILT_IN - THINGS}: event boards look their prizes up here")
for row in things:
    where = f"DTTotalItemType {row['ID']}"
    if row["ID"] in BUILT_IN:
        need((row["RefID"], row["TotalItemTypeInt"]) == (0, row["ID"]), where, "must stand for itself")
    else:
        need(row["RefID"] == ON_EVENT_BOARDS.get(row["ID"], row["ID"]) <= 10000, where, "needs the ID of what it stands for, 10000 at most")
        need(row["RefID"] in {8: scenes, 9: skins}.get(row["TotalItemTypeInt"], {}), where, "stands for nothing")

for (table, name), found in tables.items():
    for pair in (("RewardIDs", "RewardNums"), ("CardRewardIDs", "CardRewardNums"), ("RewardID", "RewardNum"), ("Items", "Nums"),
                 *((column, f"{column}Num") for column in COLUMNS[table, name])):
        if COLUMNS[table, name].get(pair[0]) is COLUMNS[table, name].get(pair[1]) is T:
            for number, row in enumerate(found, 1):
                check_things(f"{table} row {number} {pair[0]}", row[pair[0]], row[pair[1]], table in ("DTShopPackageData", "DTClimbBeanstalkTaskData"))
    for pair in (("RewardType", "RewardNum"), ("CardRewardType", "CardRewardNum")):
        if pair[0] in COLUMNS[table, name] and COLUMNS[table, name][pair[0]] is N:
            for number, row in enumerate(found, 1):
                check_things(f"{table} row {number} {pair[0]}", str(row[pair[0]]), str(row[pair[1]]))

# --- Levels ---
levels, challenges, kinds = rows("DTLevelID", "LevelItemDatas"), rows("DTLevelID", "LevelChallengeDatas"), rows("DTLevelTypeID")
files = load(TABLES / "LevelConfig.json")["LevelConfigMax"]
need([row["LevelID"] for row in levels] == list(range(1, files + 1)), "DTLevelID", f"must run from 1 to {files} without gaps")
need({row["ModeID"] for row in levels} <= {row["ModeID"] for row in kinds}, "DTLevelID", "a kind of level pays nothing")
need({1, 4, 5} <= {row["ModeID"] for row in kinds}, "DTLevelTypeID", "needs the kinds 1, 4 and 5")
need({row["ModeID"] for row in challenges} == {101, 102} and len(challenges) >= 30, "DTLevelID", "challenges need both kinds and 30 levels")
for name, modes in (("normal", {1, 2, 3}), ("hard", {4}), ("super hard", {5})):
    pool = [row for row in levels if row["LevelID"] > 200 and row["ModeID"] in modes]
    need({bool(row["SpecialTile"]) for row in pool} == {True, False}, "DTLevelID", f"above 200 {name} levels need some with gold and some without")
for row in levels:
    chest = row["LevelID"] % (10 if row["LevelID"] <= 100 else 20) == 0
    need(not (chest and row["SpecialTile"]), f"DTLevelID {row['LevelID']}", "has a coin chest and gold")
free = sorted(row["BGUnlockLevel"] for row in scenes.values() if row["BGPrice"] < 1)
baskets = [row["RewardGetLevel"] for row in rows("DTLevelReward")]
need(not set(free) & set(baskets), "DTLevelReward", f"a new scene and a basket at {set(free) & set(baskets)}")
need(baskets == sorted(set(baskets)), "DTLevelReward", "levels must rise")
need(all(17 <= row["ColorID"] <= 41 for row in rows("DTLevelColorUnlock")), "DTLevelColorUnlock", "ColorID goes from 17 to 41")

# --- Scenes and skins ---
need(scenes[1]["BGPrice"] == 0 and scenes[1]["BGUnlockLevel"] == 1, "DTBGID", "1 must be free from the start")
need(len(set(free)) == len(free), "DTBGID", "two free scenes at one level")
unique(rows("DTBGID"), "ID", "DTBGID")
for number, row in enumerate(rows("DTBGID")):
    where = f"DTBGID {row['ID']}"
    if row["Theme"]:
        need(row["ID"] == number + 1 and row["Theme"] == number // 5 + 1, where, "themes hold five scenes each, in the order of their IDs")
    else:
        need(row["ID"] >= 2001, where, "festival scenes begin at 2001")
    if row["StartSellTime"] not in ("", "NotForSale"):
        moment(row["StartSellTime"])
need(skins[1]["TilePrice"] == skins[10001]["TilePrice"] == 0, "DTTileID", "1 and 10001 must be free")
need(all(skins[i]["TilePrice"] > 0 for i in (1001, 1002, 1003, 1004)), "DTTileID", "1001 to 1004 cannot be free")
need([row["TileSort"] for row in rows("DTTileID")] == list(range(1, len(skins) + 1)), "DTTileID", "TileSort counts from 1")

# --- Shop ---
products = {row["ProductName"]: row for row in rows("DTProductID")}
packs = {row["ProductName"]: row for row in rows("DTShopPackageData")}
for column in ("ID", "ProductName", "ProductID"):
    unique(rows("DTProductID"), column, "DTProductID")
unique(rows("DTShopPackageData"), "ID", "DTShopPackageData")
need(set(ASKED_FOR) <= set(products), "DTProductID", f"lacks {set(ASKED_FOR) - set(products)}")
need(set(products) == set(packs), "DTShopPackageData", f"differs from the products: {set(products) ^ set(packs)}")
need({60072, 60130, 60146, 60147} <= {row["ID"] for row in products.values()}, "DTProductID", "lacks a paid chest or its twin for first buyers")
cheapest = min(row["Price"] for row in products.values())
need(products["Remove_Ads_New_Pro"]["Price"] == cheapest, "DTProductID", "every purchase removes popup ads, so doing only that must cost least")
for name, row in packs.items():
    where = f"DTShopPackageData {name}"
    need(row["Type"] == name, where, "Type and ProductName differ")
    need(products[name]["ProductType"] == ("NonConsumable" if name.lower().startswith("remove_ads") else "Consumable"), where, "wrong kind of product")
    need(((row["Items"], row["Nums"]) in NOTHING) == (name in SOLD_BY_A_SCREEN or name.endswith(("_Off", "_line"))), where, "what it holds and what its screen gives do not fit")
    need(row["ShowType"] in (0, 1, 2), where, "ShowType is 0, 1 or 2")
    if row["ShowType"]:
        need(row["BarName"] in ("ShopCoinBar", "ShopPackageBar", "ShopSpecialOfferBar", "ShopRemoveAdsBar"), where, "unknown bar")
        need(set(numbers(row["Items"])) <= set(range(1, 7)), where, "bars show coins and boosters only")
need((packs["SpecialOffer"]["ID"], packs["SpecialOffer"]["SideMarkTerm"]) == (30001, ""), "DTShopPackageData", "the special offer is 30001 and has no mark, or it stays after it was bought")
need((packs["Remove_Ads_New_Pro"]["ShowType"], packs["Remove_Ads_New_Pro"]["BarName"]) == (0, "ShopRemoveAdsBar"), "DTShopPackageData", "the shop adds Remove_Ads_New_Pro itself")

# --- Events ---
climbs = rows("DTClimbBeanstalkScheduleData")
steps = [row for row in rows("DTClimbBeanstalkTaskData") if row["ActivityID"] > 9]  # the others count steps, not roses
check_schedule(climbs, "DTClimbBeanstalkScheduleData", False)  # a piñata hangs in between
ladders = {}
for row in steps:
    ladders.setdefault((row["ActivityID"], row["PhaseID"]), []).append(row)
    need(18 not in numbers(row["Reward"]), f"DTClimbBeanstalkTaskData {row['ID']}", "hammers are useless outside the little town")
need({activity for activity, phase in ladders if phase == 1} == {row["ActivityID"] for row in climbs if row["ActivityID"] % 100 not in FEASTS}, "DTClimbBeanstalkTaskData", "ladders and schedule differ")
for key, ladder in ladders.items():
    counts = [row["TargetNum"] for row in ladder]
    need(counts == sorted(set(counts)) and counts[-1] == 600, f"DTClimbBeanstalkTaskData {key}", "must rise to 600")
    need([row["Index"] for row in ladder] == list(range(1, len(ladder) + 1)), f"DTClimbBeanstalkTaskData {key}", "Index counts from 1")
    need(all(row["ChestType"] or "," not in row["Reward"] for row in ladder) and ladder[-1]["ChestType"], f"DTClimbBeanstalkTaskData {key}", "several things need a chest")

check_schedule(rows("DTChristmasSmallTownScheduleData"), "DTChristmasSmallTownScheduleData", False)
houses = rows("DTChristmasSmallTownDecorateData")
need([row["ID"] for row in houses] == [1001, 1002, 1003, 1004, 1005], "DTChristmasSmallTownDecorateData", "needs 1001 to 1005")
need(all(len(numbers(row["Cost"])) == 5 for row in houses), "DTChristmasSmallTownDecorateData", "needs five costs each")
for row in rows("DTChristmasSmallTownScheduleData"):
    tasks = [task for task in rows("DTChristmasSmallTownTaskData") if task["ActivityID"] == row["ActivityID"]]
    need([task["Index"] for task in tasks] == list(range(1, len(tasks) + 1)) != [], f"DTChristmasSmallTownTaskData {row['ActivityID']}", "tasks count from 1")
    need(sum(task["TargetNum"] for task in tasks) == sum(sum(numbers(house["Cost"])) for house in houses), f"DTChristmasSmallTownTaskData {row['ActivityID']}", "the last house must finish the last task")

for day in (3, 4):
    found = [row["Index"] for row in rows("DTCollectCloverTaskData") if row["TaskDay"] == day]
    need(found == list(range(1, len(found) + 1)) != [], f"DTCollectCloverTaskData day {day}", "tasks count from 1")
need([row["RewardLevel"] for row in rows("DTCalendarChallengeData")] == [0, 1, 2, 3], "DTCalendarChallengeData", "needs 0 to 3")
need([row["Level"] for row in rows("DTFrogJumpData")] == list(range(1, 26)), "DTFrogJumpData", "needs 25 leaves")
wheel = rows("DTNormalTurntable")
need([row["Index"] for row in wheel] == list(range(1, 9)) and all(row["Probability"] > 0 for row in wheel), "DTNormalTurntable", "needs eight slots with weights")
need("," in wheel[0]["Rewards"], "DTNormalTurntable", "the first slot is the jackpot")
need([row["PersonRankLevel"] for row in rows("DTPersonRankTaskData", "PersonRankTaskDatas")] == [0, 1, 2, 3], "DTPersonRankTaskData", "needs four leagues")
need(sorted((row["PersonRankLevel"], row["RewardLevel"]) for row in rows("DTPersonRankTaskData", "PersonRankRewardDatas"))
     == [(league, place) for league in range(4) for place in range(6)], "DTPersonRankTaskData", "needs six prizes for each league")
chests = rows("DTEndlessTreasureData")
need(len(chests) >= 24 and any(row["ProductID"] > 0 for row in chests[-24:]), "DTEndlessTreasureData", "needs 24 chests with a paid one among the last 24")
for number, row in enumerate(chests, 1):
    need(row["ActivityID"] == number, f"DTEndlessTreasureData {number}", "ActivityID counts from 1")
    need(not row["ProductID"] or row["ProductID"] in {found["ID"] for found in products.values()}, f"DTEndlessTreasureData {number}", "unknown product")
    need(row["RewardChestID"] or max(row["Reward"].count(","), row["CardReward"].count(",")) < 3, f"DTEndlessTreasureData {number}", "more than three things need a chest")
days = [row["Day"] for row in rows("DTWelcomeBackReward")]
need(days == sorted(set(days)) and days[0] == 3, "DTWelcomeBackReward", "days must rise from 3")

# --- Texts and goals ---
calls = rows("DTNotificationData")
need(len({(row["DayOfWeek"], row["Hours"], row["Minutes"]) for row in calls}) == len(calls), "DTNotificationData", "two at the same moment")
need(all(row["DayOfWeek"] in range(7) and row["Hours"] in range(24) and row["Minutes"] in range(60) and row["Key"] in range(1, 5) for row in calls), "DTNotificationData", "no such moment or key")
names = [row["Name"] for row in rows("RandomNamesConfig")]
need(len(set(names)) == len(names) >= 200 and max(map(len, names)) <= 12, "RandomNamesConfig", "needs 200 different names of 12 letters at most")
for table in ("DTAllTimeObjective", "DTDailyObjective"):
    unique(rows(table), "ID", table)
    need(all(row["Type"] in OBJECTIVES and row["ID"] > 0 and row["TargetNum"] > 0 for row in rows(table)), table, "unknown goal")
before = {0}
for row in rows("DTAllTimeObjective"):
    need(row["PreObjective"] in before, f"DTAllTimeObjective {row['ID']}", "follows a goal that is not above it")
    before.add(row["ID"])
daily = rows("DTDailyObjective")
for group in range(1, max(row["TypeId"] for row in daily) + 1):
    today = [row["Type"] for row in daily if row["TypeId"] == group]
    need(len(today) == len(set(today)) == 3, f"DTDailyObjective group {group}", "needs three different goals")

if mistakes:
    print("\n".join(mistakes))
sys.exit(bool(mistakes) and "--warn" not in sys.argv)
