#!/usr/bin/env python3
"""Fill the identity pairs of content/IdReplacement.csv.

An effect cell may aim only at names that the table lists, so every name an
effect can aim at needs a pair with itself. Pairs of two different names are
written by hand; they stay as they are, and this script puts the others after
them. Run it when the kinds have new names.
"""
import csv
import itertools
import json
import pathlib

ROOT = pathlib.Path(__file__).resolve().parent.parent
TABLE = ROOT / "content/IdReplacement.csv"
# What effects aim at: the table's column and the kind that names it.
AIMS = {
    "ResourceId": "ResourceKind",
    "InstantActionId": "InstantKind",
    "LoopActionId": "LoopKind",
    "RoutineId": "RoutineKind",
    "SlotId": "SlotKind",
    "StatsId": "StatusKind",
    "AttributesId": "AttributeKind",
    "ClassRoutineId": "ClassRoutineKind",
    "FormationId": "FormationKind",
}

kinds = json.loads((ROOT / "src/kinds/kinds.json").read_text(encoding="utf-8"))["kinds"]
with TABLE.open(encoding="utf-8", newline="") as file:
    header, *rows = csv.reader(file)

columns = []
for i in range(0, len(header), 2):
    pairs = [tuple(row[i:i + 2]) for row in rows if len(row) > i + 1]
    pairs = [p for p in pairs if all(p) and p[0] != p[1]]
    kind = AIMS.get(header[i + 1])
    if kind:
        taken = {name for pair in pairs for name in pair}
        pairs += [(name, name) for name in kinds[kind]["names"]
                  if name not in taken and name != "nothing" and not name.startswith("placeholder")]
    columns.append(pairs)

with TABLE.open("w", encoding="utf-8", newline="") as file:
    out = csv.writer(file, lineterminator="\n")
    out.writerow(header)
    for row in itertools.zip_longest(*columns, fillvalue=("", "")):
        cells = [cell for pair in row for cell in pair]
        while len(cells) > 2 and not cells[-1] and not cells[-2]:
            del cells[-2:]
        out.writerow(cells)
