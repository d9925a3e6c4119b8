#!/usr/bin/env python3
"""Refuses what GCC 12 compiles wrongly without a word, a `? :` inside a co_await expression (it frees texts twice),
and themes that reach into each other: from outside, a theme is its managers and its screens. Videos may be offered
anywhere."""
import re
import sys
from pathlib import Path

faults = 0
rooms = [Path(room) for room in ("engine", "phone", "game", "tests")]
for name in [file for room in rooms for ending in ("*.cpp", "*.h") for file in room.rglob(ending)]:
    text = name.read_text()
    code = re.sub(r'"(\\.|[^"\\\n])*"|//[^\n]*', lambda match: " " * len(match[0]), text)
    for found in re.finditer(r"\bco_await\b[^;{]*", code):
        if re.search(r"\?[^;]*:", found[0]):
            print(f"{name}:{code.count(chr(10), 0, found.start()) + 1}: a choice (? :) inside co_await; make it a variable first")
            faults += 1

frame = "base run world ui hud plugins spare".split()
themes = [room.name for room in Path("game").iterdir() if room.is_dir() and room.name not in frame]
for theme in themes:
    for name in Path("game", theme).iterdir():
        for found in re.finditer(r'#include "((\w+)/\w+\.h)"', name.read_text()):
            if found[2] in themes and found[2] != theme and not found[1].endswith(("Manager.h", "Screens.h", "ads/AdMonetizationVariables.h")):
                print(f"{name}: {found[1]} belongs to another theme; what both need belongs to the frame")
                faults += 1
sys.exit(faults > 0)
