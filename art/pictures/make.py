#!/usr/bin/env python3
"""Draws the pictures of this folder that stand alone, each as large as its SVG says.

Usage: make.py OUT_FOLDER [NAME]...      needs rsvg-convert
"""
import subprocess
import sys
from pathlib import Path

for drawing in sorted(Path(__file__).parent.glob("*.svg")):
    if drawing.stem in sys.argv[2:] or not sys.argv[2:]:
        subprocess.run(["rsvg-convert", drawing, "-o", Path(sys.argv[1]) / f"{drawing.stem}.png"], check=True)
