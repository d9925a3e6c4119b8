#!/usr/bin/env python3
"""Refuses what GCC 12 compiles wrongly without a word: a `? :` inside a co_await expression frees texts twice."""
import re
import subprocess
import sys

faults = 0
files = subprocess.run(["git", "ls-files", "*.cpp", "*.h"], capture_output=True, text=True, check=True).stdout.split()
for name in files:
    text = open(name).read()
    code = re.sub(r'"(\\.|[^"\\\n])*"|//[^\n]*', lambda match: " " * len(match[0]), text)
    for found in re.finditer(r"\bco_await\b[^;{]*", code):
        if re.search(r"\?[^;]*:", found[0]):
            print(f"{name}:{code.count(chr(10), 0, found.start()) + 1}: a choice (? :) inside co_await; make it a variable first")
            faults += 1
sys.exit(faults > 0)
