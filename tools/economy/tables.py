"""Reads and writes tables for all that checks, generates and plays them, here and beside it."""
import collections
import json
import pathlib

TABLES = pathlib.Path(__file__).parents[2] / "content" / "data"
UNDO, SHUFFLE, MAGNET, SLOT, GRAPPLE = range(2, 7)    # boosters, by their numbers as prizes
LOVE, SPRING, WINTER, NIGHT = range(1, 5)             # the beanstalk in another dress, and its months: those of ClimbDress
FEASTS = {2: LOVE, 4: SPRING, 10: NIGHT, 12: WINTER}


def rows(table, name=None):
    """Those of one list; a table that has only one need not name it."""
    lists = json.loads((TABLES / f"{table}.json").read_text(encoding="utf-8"))
    return lists[name] if name else next(iter(lists.values()))


def grouped(table, *columns, name=None):
    groups = collections.defaultdict(list)
    for row in rows(table, name):
        groups[tuple(row[column] for column in columns)].append(row)
    return groups


def pairs(items, counts):
    """Things and their counts, out of the two columns that hold them."""
    return [(int(item), int(count)) for item, count in zip(items.split(","), counts.split(",")) if item]


def write(table, **lists):
    """One row a line, so that a difference shows rows."""
    parts = []
    for name, rows in lists.items():
        lines = ",\n".join(json.dumps(row, ensure_ascii=False) for row in rows)
        parts.append(f"{json.dumps(name)}: [\n{lines}\n]")
    (TABLES / f"{table}.json").write_text("{" + ",\n".join(parts) + "}\n", encoding="utf-8")


def things(text):
    """'1:50 2:1' as these two columns."""
    pairs = [pair.split(":") for pair in text.split()]
    return ",".join(item for item, _ in pairs), ",".join(count for _, count in pairs)


def moment(day, end=False):
    return day.strftime("%Y/%m/%d ") + ("23:59:59" if end else "00:00:00")
