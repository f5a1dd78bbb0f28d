"""What writes the tables that follow a rule: generate.py here and beside it."""
import json
import pathlib

TABLES = pathlib.Path(__file__).parents[2] / "content" / "data"
UNDO, SHUFFLE, MAGNET, SLOT, GRAPPLE = range(2, 7)    # boosters, by their numbers as prizes


def write(table, **lists):
    """One row a line, so that a difference shows rows."""
    parts = []
    for name, rows in lists.items():
        lines = ",\n".join(json.dumps(row, ensure_ascii=False) for row in rows)
        parts.append(f"{json.dumps(name)}: [\n{lines}\n]")
    (TABLES / f"{table}.json").write_text("{" + ",\n".join(parts) + "}\n", encoding="utf-8")


def things(text):
    """'1:50 2:1' as the two columns of a table."""
    pairs = [pair.split(":") for pair in text.split()]
    return ",".join(item for item, _ in pairs), ",".join(count for _, count in pairs)


def moment(day, end=False):
    return day.strftime("%Y/%m/%d ") + ("23:59:59" if end else "00:00:00")
