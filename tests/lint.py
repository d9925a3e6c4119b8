#!/usr/bin/env python3
"""Refuses what GCC 12 compiles wrongly without a word: a `? :` inside a co_await expression frees texts twice."""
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
sys.exit(faults > 0)
