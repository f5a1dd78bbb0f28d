#!/usr/bin/env python3
"""Plays 60 days of three players through the tables and shows what they have, do and lack.

tools/economy/simulate.py [runs] [clumsy]

"clumsy" makes every level a tenth harder and every help less of one: the tables must please those players too.
"""
import collections
import random
import sys

import chapters
from tables import pairs, rows

DAYS, SHOWN = 60, (1, 2, 3, 5, 7, 14, 21, 30, 45, 60)
COINS, UNDO, SHUFFLE, MAGNET, SLOT, GRAPPLE, STAR = range(1, 8)
BOOSTERS = (UNDO, SLOT, SHUFFLE, MAGNET, GRAPPLE)       # in the order in which a careful player spends them
CONTINUE = 900
ITEMS_A_CHAPTER = 8
SKILL, BOOSTER_SAVES, CONTINUE_SAVES = (0.9, 0.3, 0.6) if "clumsy" in sys.argv else (1.0, 0.5, 0.8)

Player = collections.namedtuple("Player", "name levels ads league buys away", defaults=[()])  # away: on these days
PLAYERS = [
    Player("Casual: 8 levels a day, up to 2 ads, buys nothing", 8, 2, 4, {}),
    Player("Keen: 25 levels a day, up to 8 ads, buys the welcome basket and two banks", 25, 8, 1,
           {5: "SpecialOffer", 14: "Coffer_Bank_1", 35: "Coffer_Bank_2"}),
    Player("Never pays: 15 levels a day, no ads, no purchases", 15, 0, 3, {})]


LEVELS = {row["LevelID"]: row for row in rows("DTLevelID", "LevelItemDatas")}
PAYS = {row["ModeID"]: row for row in rows("DTLevelTypeID", "LevelTypes")}
UNLOCKS = {int(row["ID"]): row["PropUnlockLevel"] for row in rows("DTPropID", "PropDatas")}
PRICES = {int(row["ID"]): row["PropPrice"] for row in rows("DTPropID", "PropDatas")}
WHEEL = rows("DTNormalTurntable", "turntableRewardData")
LEAGUE = rows("DTPersonRankTaskData", "PersonRankRewardDatas")
LEAGUE_UP = {row["PersonRankLevel"]: row["UpRange"] for row in rows("DTPersonRankTaskData", "PersonRankTaskDatas")}
CALENDAR = rows("DTCalendarChallengeData", "CalendarChallengeRewardDatas")
FROG = rows("DTFrogJumpData", "FrogJumpRewardDatas")
CHESTS = rows("DTEndlessTreasureData", "EndlessTreasureDatas")
BEANSTALK = [row for row in rows("DTClimbBeanstalkTaskData", "ClimbBeanstalkTaskDatas") if row["ActivityID"] == 202701]
DAILY = rows("DTDailyObjective", "ObjectiveDatas")
FOREVER = rows("DTAllTimeObjective", "ObjectiveDatas")
PACKS = {row["ProductName"]: row for row in rows("DTShopPackageData", "ShopPackageDatas")}
SCENES = sorted((row["BGPrice"], row["BGUnlockLevel"]) for row in rows("DTBGID", "BGItemDatas")
                if row["BGPrice"] > 0 and row["StartSellTime"] < "2027")
SKINS = sorted(row["TilePrice"] for row in rows("DTTileID", "TileDatas") if row["TilePrice"] and row["ID"] < 1000)


def chance(level, mode, attempt, tries):
    """First-try chance without any help, as the levels are built; every kind taken away by easing adds a little."""
    if mode == 5:
        base = 0.40
    elif mode == 4:
        base = 0.88 if level == 10 else 0.78 if level <= 30 else 0.68 if level <= 60 else 0.60
    else:
        base = 1.0 if level == 1 else 0.99 if level < 5 else 0.95 if level <= 20 else 0.90 if level <= 60 else 0.84
    return min(0.97, SKILL * base + 0.07 * max(0, attempt - tries))


class Life:
    def __init__(self, player, seed):
        self.player, self.random = player, random.Random(seed)
        self.have = collections.Counter({COINS: 1000, STAR: 2, SLOT: 3})
        self.income, self.found, self.spent = (collections.Counter() for _ in range(3))
        self.level, self.attempt, self.chapter, self.items = 1, 0, 1, 0
        self.wins = self.stars = self.dry = self.stuck = self.streak = 0
        self.spins, self.spin_rank = 0, 1
        self.tier, self.roses, self.rung, self.bank, self.bank_size = 0, 0, 0, 0, 3000
        self.scenes, self.skins, self.days_solved = 0, 0, 0
        self.counters, self.claimed = collections.Counter(), set()
        self.log = {}

    def get(self, source, things):
        for item, count in things:
            self.have[item] += count
            if item == COINS:
                self.income[source] += count
            elif item in BOOSTERS:
                self.found[source] += count

    def pay(self, purpose, coins, keep=0):
        if self.have[COINS] < coins + keep:
            return False
        self.have[COINS] -= coins
        self.spent[purpose] += coins
        return True

    # A level ------------------------------------------------------------------------------------------------------

    def real_level(self):
        """Past the last level the rhythm of the last hundred repeats."""
        last = len(LEVELS)
        return self.level if self.level <= last else last - 100 + (self.level - last) % 100

    def play(self, today):
        row = LEVELS[self.real_level()]
        mode, self.attempt = row["ModeID"], self.attempt + 1
        won = self.random.random() < chance(self.level, mode, self.attempt, row["TryCount"])
        won = won or self.rescue(mode, today)
        self.stuck = max(self.stuck, self.attempt)
        if self.attempt == 1 and self.level % (10 if self.level <= 100 else 20) == 0 and (won or self.random.random() < 0.5):
            self.get("coin chests", [(COINS, 100 if self.level < 60 else 150)])
        if won:
            self.win(mode, today)
        else:
            self.streak = 0

    def rescue(self, mode, today):
        """The rack is nearly full: a booster for an ad, their own, going on for an ad, then for coins if it is worth it."""
        helped, generous = 0, 2 + sum(self.have[booster] for booster in BOOSTERS) // 15
        if self.level >= 9 and today["ads"] < self.player.ads:
            today["ads"] += 1
            helped += 1
            if self.random.random() < BOOSTER_SAVES:
                return True
        for booster in BOOSTERS:
            if helped < generous and self.have[booster] and self.level >= UNLOCKS[booster]:
                self.have[booster] -= 1
                self.counters[f"use{booster}"] += 1
                today[f"use{booster}"] += 1
                helped += 1
                if self.random.random() < BOOSTER_SAVES:
                    return True
        for booster in BOOSTERS:
            if not helped and self.level >= UNLOCKS[booster] and self.pay("boosters", PRICES[booster], keep=300):
                helped += 1
                if self.random.random() < BOOSTER_SAVES:
                    return True
        if today["ads"] < self.player.ads:
            today["ads"] += 1
            if self.random.random() < CONTINUE_SAVES:
                return True
        worth_it = mode >= 4 or self.attempt > 2
        if self.pay("going on", CONTINUE, keep=500 if worth_it else 2500):
            return self.random.random() < CONTINUE_SAVES
        if not helped and self.have[COINS] < CONTINUE:
            self.dry += 1
        return False

    def win(self, mode, today):
        pay, first = PAYS[mode], self.attempt == 1
        coins = pay["CoinNum"] * (2 if first else 1)
        self.get("levels", [(COINS, coins)])
        if pay["ADButton"] and today["ads"] < self.player.ads and first:
            today["ads"] += 1
            self.get("ads", [(COINS, coins * (pay["CoinsTimesNum"] - 1))])
        hard = max(0, mode - 3)
        self.have[STAR] += hard + 1
        self.stars += hard + 1
        if self.level >= 12:
            self.bank = min(self.bank_size, self.bank + 100 * (hard + 1))
        if first and self.level >= 35:
            self.roses += 3
        for booster, level in UNLOCKS.items():
            if level == self.level + 1 and level > 1:
                self.get("boosters learnt", [(booster, 3)])
        self.level, self.attempt = self.level + 1, 0
        self.wins, self.streak = self.wins + 1, self.streak + 1
        today["wins"] += 1
        today["hard"] += mode == 4
        today["streak"] = max(today["streak"], self.streak)
        if self.level > 24:
            self.counters["wins"] += 1
        self.decorate()

    def decorate(self):
        while self.chapter <= chapters.CHAPTERS:
            costs = chapters.item_costs(self.chapter, ITEMS_A_CHAPTER)
            if self.have[STAR] < costs[self.items]:
                return
            self.have[STAR] -= costs[self.items]
            self.items += 1
            if self.items == len(costs):
                self.get("chapters", [tuple(map(int, thing.split(":"))) for thing in chapters.reward(self.chapter).split(",")])
                self.chapter, self.items = self.chapter + 1, 0

    # A day --------------------------------------------------------------------------------------------------------

    def spins_for_coins(self):
        """Whoever is rich plays."""
        for price, keep in ((100, 4000), (200, 8000), (300, 8000)):
            if self.pay("wheel", price, keep):
                self.spin()

    def spin(self):
        self.spins += 1
        if self.spins >= (1, 5, 10, 30)[min(self.spin_rank, 4) - 1]:
            row, self.spin_rank = WHEEL[0], self.spin_rank + 1
        else:
            row = self.random.choices(WHEEL, [slot["Probability"] for slot in WHEEL])[0]
        if row is WHEEL[0]:
            self.spins = 0
        self.get("wheel", pairs(row["Rewards"], row["RewardsNum"]))

    def objectives(self, day, today):
        done = {"Daily_First_Mainline_Win": today["wins"], "Pass_Levels": today["wins"], "Clear_Tiles": today["wins"] * 84,
                "Daily_Continuous_Win": today["streak"], "Daily_Hard_Level_Win": today["hard"],
                "Use_ExtraSlot": today["use5"], "Use_Undo": today["use2"]}
        group = (day - 1) % max(row["TypeId"] for row in DAILY) + 1
        for row in DAILY:
            if row["TypeId"] == group and done[row["Type"]] >= row["TargetNum"]:
                self.get("daily goals", [(row["RewardType"], row["RewardNum"])])
        totals = {"Pass_Levels": "wins", "Clear_Tiles": "tiles", "Use_ExtraSlot": "use5", "Use_Undo": "use2", "Use_Crane": "use6",
                  "Use_Magnet": "use4", "Use_Shuffle": "use3", "Continuous_Login": "days", "Accumulated_Login": "days2"}
        self.counters["days"] += 1
        self.counters["days2"] += 1
        self.counters["tiles"] += today["wins"] * 84
        for row in FOREVER:
            counter = totals.get(row["Type"])
            if counter and row["ID"] not in self.claimed and (not row["PreObjective"] or row["PreObjective"] in self.claimed) \
                    and self.counters[counter] >= row["TargetNum"]:
                self.claimed.add(row["ID"])
                self.counters[counter] = 0
                self.get("long goals", [(row["RewardType"], row["RewardNum"])])

    def free_chests(self):
        for chest in CHESTS:
            if chest["ProductID"]:
                break
            self.get("free chests", pairs(chest["Reward"], chest["RewardNum"]))

    def events(self, day, today):
        if self.level >= 8:
            self.spin()
            self.spins_for_coins()
        if self.level >= 12:
            for leaf in FROG[:max(0, self.player.ads - today["ads"])]:
                self.get("ads", [(leaf["RewardType"], leaf["RewardNum"])])
        if self.level >= 24:
            self.objectives(day, today)
        if self.level >= 25 and day % 7 in (3, 0):
            prize = next(row for row in LEAGUE if (row["PersonRankLevel"], row["RewardLevel"]) == (self.tier, self.player.league))
            self.get("league", pairs(prize["Rewards"], prize["RewardsNum"]))
            best_rank = (1, 2, 3, 7, 18, 40)[self.player.league]
            self.tier += self.tier < 3 and best_rank <= LEAGUE_UP[self.tier]
        if self.level >= 68 and self.random.random() < 0.8:
            self.days_solved += 1
            self.get("calendar", [(COINS, 30)])
            if self.days_solved % 30 in (7, 14, 21, 0):
                chest = CALENDAR[(7, 14, 21, 0).index(self.days_solved % 30)]
                self.get("calendar", pairs(chest["Rewards"], chest["RewardsNum"]))
        if day % 30 == 1:
            self.roses = self.rung = 0
        while self.rung < len(BEANSTALK) and self.roses >= BEANSTALK[self.rung]["TargetNum"]:
            step = BEANSTALK[self.rung]
            self.get("beanstalk", pairs(step["Reward"], step["RewardNum"]))
            self.rung += 1
            if step["TargetNum"] == 600:
                self.roses = 0

    def shop(self, day):
        product = self.player.buys.get(day)
        if product:
            self.get("purchases", pairs(PACKS[product]["Items"], PACKS[product]["Nums"]))
            if product.startswith("Coffer"):
                self.get("purchases", [(COINS, self.bank)])
                self.bank, self.bank_size = 0, 5000
        if self.scenes < len(SCENES) and SCENES[self.scenes][1] <= self.level and self.pay("beauty", SCENES[self.scenes][0], 2000):
            self.scenes += 1
        elif self.skins < len(SKINS) and self.pay("beauty", SKINS[self.skins], 2000):
            self.skins += 1

    def live(self, days=DAYS):
        opened = -1
        for day in range(1, days + 1):
            if day in self.player.away:
                self.log[day] = self.log[day - 1]
                continue
            today = collections.Counter()
            for _ in range(self.player.levels):
                self.play(today)
            week, weekday = divmod(day - 1, 7)
            if self.level >= 15 and weekday < 5 and opened < week:
                opened = week
                self.free_chests()
            self.events(day, today)
            self.shop(day)
            self.log[day] = (self.level, self.chapter - 1, self.have[COINS], sum(self.have[booster] for booster in BOOSTERS),
                             self.spent["going on"] / CONTINUE, self.scenes + self.skins, self.dry, self.stuck)
        return self


def main():
    runs = next((int(word) for word in sys.argv[1:] if word.isdigit()), 200)
    for player in PLAYERS:
        lives = [Life(player, seed).live() for seed in range(runs)]
        print(f"\n{player.name}\n  day  level  chapters   coins  boosters  continues  scenes+skins  ran dry  most tries")
        for day in SHOWN:
            level, done, coins, boosters, going_on, beauty, dry, _ = (
                sum(life.log[day][i] for life in lives) / runs for i in range(8))
            poorest = min(life.log[day][2] for life in lives)
            print(f"  {day:3}  {level:5.0f}  {done:8.1f}  {coins:6.0f}  {boosters:8.1f}  {going_on:9.1f}  {beauty:12.1f}"
                  f"  {dry:7.1f}  {max(life.log[day][7] for life in lives):6}   poorest {poorest}")
        print(f"  a day: {sum(life.wins for life in lives) / runs / DAYS:.1f} levels won,"
              f" {sum(life.stars for life in lives) / runs / DAYS:.1f} stars")
        for what, kind, digits in (("coins won", "income", 0), ("coins spent", "spent", 0), ("boosters won", "found", 2)):
            total = sum((getattr(life, kind) for life in lives), collections.Counter())
            print(f"  {what} a day: {sum(total.values()) / runs / DAYS:.{digits}f} = " + ", ".join(
                f"{source} {amount / runs / DAYS:.{digits}f}" for source, amount in total.most_common()))


if __name__ == "__main__":
    main()
