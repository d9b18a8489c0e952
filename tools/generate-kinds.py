#!/usr/bin/env python3
"""Writes the C++ of the content kinds from src/kinds/kinds.json.

To add content, append a name to its kind there and run this. Saves keep the numbers and tables the names:
never remove, rename or reorder a value.
"""

import json
import pathlib

FOLDER = pathlib.Path(__file__).resolve().parent.parent / "src" / "kinds"
GENERATED = FOLDER / "generated"
NOTE = "// Written by tools/generate-kinds.py from kinds.json: change that and run it again.\n"
WIDTH = 110

# A translation table holds the texts of the kind that it is named after (ally: AllyKind), but for these.
TEXTS_OF = {
    "instantFolder": "FolderInstantKind",
    "loopFolder": "FolderLoopKind",
    "upgradeFolder": "FolderUpgradeKind",
    "dungeonFolder": "FolderDungeonKind",
    "resourceFolder": "FolderResourceKind",
    "orbType": "OrbType",
    "statisticsLabel": "StatsSectionLabelKind",
    "skillFilter": "SkillFilterTranslationKind",
    "achievement": None,
    "flag": None,
}


def rows(items, indent="    "):
    """The items in as few lines as the width allows."""
    line, lines = indent, []
    for item in items:
        if len(line) + len(item) + 1 > WIDTH:
            lines.append(line.rstrip())
            line = indent
        line += item + ", "
    return "\n".join(lines + [line.rstrip()]) + "\n"


def enumerators(kind):
    """Ten values a row behind the number of the first, so that a number in a save is found by eye."""
    names, first = kind["names"], kind["first"]
    text = ""
    for start in range(0, len(names), 10):
        part = names[start : start + 10]
        if start == 0 and first:
            part = [f"{part[0]} = {first}"] + part[1:]
        text += f"    /* {first + start} */ {', '.join(part)},\n"
    return text


def identifier(name, kind):
    return kind["identifier"] or f"Id<{name}>"


def kind_header(name, kind, catalogs):
    text = f'#pragma once\n\n{NOTE}\n#include "kinds/generated/Ids.h"\n\n// clang-format off\nenum class {name} : int {{\n'
    text += enumerators(kind) + "};\n"
    for catalog, content in catalogs.items():
        if content["kind"] == name:
            text += f"\nnamespace {catalog} {{\ninline constexpr {identifier(name, kind)}\n"
            text += rows(f"{value}{{{name}::{value}}}" for value in content["names"]).rstrip(",\n")
            text += f";\n}}  // namespace {catalog}\n"
    return text + "// clang-format on\n"


def ids_header(kinds):
    text = f'#pragma once\n\n{NOTE}\n#include "kinds/Id.h"\n\n// clang-format off\n'
    text += "".join(f"enum class {name} : int;\n" for name in kinds) + "\n"
    for row, (name, kind) in enumerate(kinds.items()):
        first = f", {kind['first']}" if kind["first"] else ""
        text += f"template <> struct KindTraits<{name}> : KindRow<{row}, {len(kind['names'])}{first}> {{}};\n"
    text += "\n" + "".join(f"using {kind['identifier']} = Id<{name}>;\n" for name, kind in kinds.items() if kind["identifier"])
    return text + "// clang-format on\n"


def names_source(kinds):
    text = f'{NOTE}\n#include "kinds/Id.h"\n#include "kinds/generated/TextKindKind.h"\n\n// clang-format off\nnamespace {{\n'
    for name, kind in kinds.items():
        names = kind["names"]
        text += f"\nconstexpr std::string_view {name}Names[] = {{\n" + rows(f'"{value}"' for value in names) + "};\n"
        order = sorted(range(len(names)), key=lambda index: names[index].encode())
        text += f"constexpr unsigned short {name}ByName[] = {{\n" + rows(map(str, order)) + "};\n"
    text += "\n}  // namespace\n\nconstinit const KindType KindTypes[] = {\n"
    text_kinds = {TEXTS_OF.get(text, text[0].upper() + text[1:] + "Kind"): text for text in kinds["TextKindKind"]["names"]}
    for name, kind in kinds.items():
        table = f"TextKindKind::{text_kinds[name]}" if name in text_kinds else "KindType::NoText"
        text += f'    {{"{name}", {kind["first"]}, {len(kind["names"])}, {name}Names, {name}ByName, {table}}},\n'
    return text + f"}};\nconst int KindTypeCount = {len(kinds)};\n// clang-format on\n"


def main():
    data = json.loads((FOLDER / "kinds.json").read_text())
    kinds, catalogs = data["kinds"], data["catalogs"]
    for name, kind in kinds.items():
        (GENERATED / f"{name}.h").write_text(kind_header(name, kind, catalogs))
    (GENERATED / "Ids.h").write_text(ids_header(kinds))
    (GENERATED / "KindNames.cpp").write_text(names_source(kinds))


if __name__ == "__main__":
    main()
