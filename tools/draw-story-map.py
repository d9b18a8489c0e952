#!/usr/bin/env python3
"""Draws content/StoryFlow.drawio from the tables. Needs Graphviz (apt-get install graphviz).

The map has the main road, its choices and each person's thread; other steps and dungeons only pass their
requirements on. Each chapter is laid out by itself, with a frame for each area, and the chapters stand side by side.
"""

import csv
import json
import pathlib
import re
import subprocess
import xml.etree.ElementTree as xml

CONTENT = pathlib.Path(__file__).resolve().parent.parent / "content"
BOX_WIDTH, BOX_HEIGHT, CHAPTER_GAP = 160, 40, 80
OFF_THE_MAP = {"akashicRecord", "akashicRecord2", "_event"}  # shops and dated events


def first_rows(table):
    """(chapter, row) for the first row of each id."""
    seen = set()
    for file in sorted(CONTENT.glob(f"Chapters/*/MasterData/{table}_*.csv")):
        for row in csv.DictReader(file.open(newline="", encoding="utf-8")):
            if row["Id"] and row["Id"] not in seen:
                seen.add(row["Id"])
                yield file.parent.parent.name, row


def named(cell):
    """The steps and dungeons that a condition asks for, as (kind, id). Negated ones aren't asked for."""
    return re.findall(r"(?<!!)\b(UpgradeAction|Dungeon)\*?:(\w+)", cell)


def choices(steps):
    """For each step that excludes others: all steps of that choice."""
    pairs = [(name, other) for name, row in steps.items()
             for _, other in named(row["EventsLockThis"] + " " + row["EventsToLock"])]
    pairs = [pair for pair in pairs if pair[::-1] in pairs]
    for file in CONTENT.glob("Flow/*.drawio"):
        cells = {cell.get("id"): cell for cell in xml.parse(file).iter("mxCell")}
        pairs += [tuple(cells[cell.get(end)].get("value") for end in ("source", "target"))
                  for cell in cells.values() if "shape=link" in cell.get("style", "")]
    groups = {}
    for pair in pairs:
        group = set(pair).union(*(groups.get(name, ()) for name in pair))
        groups.update(dict.fromkeys(group, [name for name in steps if name in group]))
    return groups


def story():
    """{box: (chapter, area)} in the order of the tables, and {box: the boxes that lead to it}."""
    chapters = {row["Id"]: chapter for chapter, row in first_rows("Upgrade")}
    steps = {row["Id"]: row for _, row in first_rows("Upgrade")}
    rows = {("UpgradeAction", name): row for name, row in steps.items()}
    rows.update({("Dungeon", row["Id"]): row for _, row in first_rows("Dungeon")})
    groups = choices(steps)

    box_of, boxes = {}, {}
    for name, row in steps.items():
        if row["Area"] not in OFF_THE_MAP and (row["IsOnNext"] == "TRUE" or row["HistoryId"] or name in groups):
            box = box_of["UpgradeAction", name] = "||".join(groups.get(name, [name]))
            boxes.setdefault(box, (chapters[name], row["Area"] or "firstTown"))

    def sources(key, seen):
        for other in named(" ".join(rows[key].get(column, "") for column in ("Requires", "Require", "Restriction"))):
            if other in box_of:
                yield box_of[other]
            elif other in rows and other not in seen:
                seen.add(other)
                yield from sources(other, seen)

    before = {box: set() for box in boxes}
    for key, box in box_of.items():
        before[box] |= set(sources(key, set())) - {box}

    # A line that only repeats a longer way is left out.
    ancestors = {}

    def all_before(box):
        if box not in ancestors:
            ancestors[box] = set()
            ancestors[box] = before[box].union(*map(all_before, before[box]))
        return ancestors[box]

    return boxes, {box: sorted(direct.difference(*map(all_before, direct))) for box, direct in before.items()}


def lay_out(boxes, before):
    """Graphviz's layout of one chapter, in points, with y growing upwards."""
    text = (f"digraph {{ rankdir=LR; nodesep=0.25; ranksep=0.42; edge [arrowhead=none];"
            f"node [shape=box, fixedsize=true, label=\"\", width={BOX_WIDTH / 72}, height={BOX_HEIGHT / 72}];")
    for area in dict.fromkeys(area for _, area in boxes.values()):
        inside = "".join(f'"{box}";' for box, (_, place) in boxes.items() if place == area)
        text += f'subgraph cluster_{area} {{ label="{area}"; fontsize=26; margin=24; {inside} }}'
    text += "".join(f'"{source}" -> "{box}";' for box in boxes for source in before[box] if source in boxes)
    return json.loads(subprocess.run(["dot", "-Tjson0"], input=text + "}", text=True, capture_output=True,
                                     check=True).stdout)


def numbers(text):
    return [float(number) for number in text.split(",")]


def bends(spline):
    """Points along Graphviz's cubic curves; none for a level line."""
    points = [numbers(point) for point in spline.split()]
    if len({round(y) for _, y in points}) == 1:
        return []
    return [[(1 - t) ** 3 * a + 3 * (1 - t) ** 2 * t * b + 3 * (1 - t) * t ** 2 * c + t ** 3 * d
             for a, b, c, d in zip(*points[start : start + 4])]
            for start in range(0, len(points) - 1, 3) for t in (0, 1 / 3, 2 / 3)] + [points[-1]]


class Drawing:
    def __init__(self):
        self.frames, self.boxes, self.lines = [], [], []
        self.centres = {}

    @staticmethod
    def vertex(name, value, style, x, y, width, height):
        return (f'<mxCell id="{name}" value="{value}" style="{style}" vertex="1" parent="1"><mxGeometry x="{x:.0f}" '
                f'y="{y:.0f}" width="{width:.0f}" height="{height:.0f}" as="geometry"/></mxCell>')

    def frame(self, area, *place):
        self.frames.append(self.vertex(f"frame{len(self.frames)}", area, "swimlane;fillStyle=solid;", *place))

    def box(self, box, x, y):
        self.centres[box] = x, y
        self.boxes.append(self.vertex(box, box, "rounded=1;", x - BOX_WIDTH / 2, y - BOX_HEIGHT / 2, BOX_WIDTH, BOX_HEIGHT))

    def line(self, source, target, points):
        via = "".join(f'<mxPoint x="{x:.0f}" y="{y:.0f}"/>' for x, y in points)
        self.lines.append(f'<mxCell id="line{len(self.lines)}" style="endArrow=classic;" edge="1" parent="1" source="{source}" '
                          f'target="{target}"><mxGeometry relative="1" as="geometry"><Array as="points">{via}</Array>'
                          "</mxGeometry></mxCell>")

    def text(self):
        cells = "\n".join(['<mxCell id="0"/>', '<mxCell id="1" parent="0"/>'] + self.frames + self.boxes + self.lines)
        return ("<!-- Written by tools/draw-story-map.py from the tables: change those and run it again. -->\n"
                f'<mxfile><diagram name="Story"><mxGraphModel><root>\n{cells}\n</root></mxGraphModel></diagram></mxfile>\n')


def main():
    all_boxes, before = story()
    drawing = Drawing()
    left, previous = 0, {}
    for chapter in dict.fromkeys(chapter for chapter, _ in all_boxes.values()):
        boxes = {box: place for box, place in all_boxes.items() if place[0] == chapter}
        layout = lay_out(boxes, before)
        width, height = numbers(layout["bb"])[2:]
        objects = {each["_gvid"]: each for each in layout["objects"]}
        places = {each["name"]: numbers(each["pos"]) for each in objects.values() if "pos" in each}

        # The road from the chapter before comes in level, if it is near enough to be drawn without crossing boxes.
        entry = next(iter(boxes))
        way_in = [box for box in before[entry] if box in previous and left - drawing.centres[box][0] < 4 * BOX_WIDTH]
        top = drawing.centres[way_in[0]][1] + places[entry][1] if way_in else height / 2

        for each in objects.values():
            if "bb" in each:
                x0, y0, x1, y1 = numbers(each["bb"])
                drawing.frame(each["label"], left + x0, top - y1, x1 - x0, y1 - y0)
        for box in boxes:
            drawing.box(box, left + places[box][0], top - places[box][1])
        for edge in layout.get("edges", []):
            drawing.line(objects[edge["tail"]]["name"], objects[edge["head"]]["name"],
                         [(left + x, top - y) for x, y in bends(edge["pos"])])
        for source in way_in:
            drawing.line(source, entry, [])
        left, previous = left + width + CHAPTER_GAP, boxes
    (CONTENT / "StoryFlow.drawio").write_text(drawing.text(), encoding="utf-8")
    print(f"{len(drawing.boxes)} boxes, {len(drawing.lines)} lines, {len(drawing.frames)} frames")


if __name__ == "__main__":
    main()
