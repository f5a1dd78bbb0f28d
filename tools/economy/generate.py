#!/usr/bin/env python3
"""Writes the tables that follow a rule: new tile faces, and gifts between two scenes.

Change a rule below, run this, and look at the difference. All other tables are edited by hand.
"""
import json

from tables import TABLES, write

# --- New tile faces for the fruit skins: one every eight levels -------------------------------------------------------

NEW_KINDS = range(14, 207, 8)


def colour_rows():  # the same levels as in the page that introduces the kinds
    return [{"ColorID": kind, "UnlockLevel": level} for kind, level in enumerate(NEW_KINDS, 17)]


# --- Baskets: small gifts a feast before each new scene ---------------------------------------------------------------

BASKETS = [("1,2", "50,1"), ("1,5", "50,1"), ("1,7", "50,2"), ("1,3", "50,1"), ("1,4", "50,1"), ("1,6", "50,1")]


def basket_rows():
    scenes = json.loads((TABLES / "DTBGID.json").read_text(encoding="utf-8"))["BGItemDatas"]
    later = sorted({row["BGUnlockLevel"] - 10 for row in scenes if row["BGUnlockLevel"] > 111})
    levels = list(range(16, 101, 10)) + later + list(range(601, 1522, 20))
    rows = []
    for number, level in enumerate(levels, 1):
        items, counts = BASKETS[(number - 1) % len(BASKETS)]
        rows.append({"ID": number, "RewardGetLevel": level, "RewardIDs": items, "RewardNums": counts,
                     "RewardTypes": "", "CardRewardIDs": items + ",21", "CardRewardNums": counts + ",1",
                     "CardRewardTypes": ""})
    return rows


if __name__ == "__main__":
    write("DTLevelColorUnlock", TileColorUnlockData=colour_rows())
    write("DTLevelReward", LevelRewardDatas=basket_rows())
