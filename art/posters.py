#!/usr/bin/env python3
"""Prints the posters of the town's boards: two campaigns of three shops, in the shape of each board.

Usage: posters.py OUT_FOLDER [NAME]...      needs the sprites, rsvg-convert and the game's fonts
"""
import json
import subprocess
import sys
from base64 import b64encode
from math import cos, pi, sin
from pathlib import Path

SPRITES = Path(__file__).resolve().parent.parent / "assets/sprites"
ATLAS = b64encode((SPRITES / "interface.png").read_bytes()).decode()   # drawings may not open other files
PLACES = json.loads((SPRITES / "interface.json").read_text())
SHOPS = [   # sprite, claim, colours of the sheet, its rays and its words
    ("sweet", "SWEETS", "#E23B7A", "#F0649A", "#FFF3DC"),
    ("bike", "BICYCLES", "#12A5A0", "#35BDB6", "#FFF3DC"),
    ("kite", "KITES", "#FFB52E", "#FFC960", "#3B3D7A"),
    ("shoes", "SHOES", "#3FA34D", "#5FBE6B", "#FFF3DC"),
    ("shirt", "TAILOR", "#E8573F", "#F27B63", "#FFF3DC"),
    ("clock", "CLOCKS", "#4A4DA6", "#6669C4", "#FFF3DC"),
]
SHAPES = {"square": (512, 512), "wide": (768, 384), "banner": (1020, 170)}


def sprite(name, x, y, height):
    """Cut from the atlas, with its middle at x and y."""
    at = PLACES["sprites"][name]
    width = height * at["w"] / at["h"]
    atlas = f'<image href="data:image/png;base64,{ATLAS}" width="{PLACES["size"][0]}" height="{PLACES["size"][1]}"/>'
    view = f'{at["x"]} {at["y"]} {at["w"]} {at["h"]}'
    return f'<svg x="{x - width / 2}" y="{y - height / 2}" width="{width}" height="{height}" viewBox="{view}">{atlas}</svg>'


def rays(x, y, reach, color):
    def edge(angle):
        return f"{x + reach * cos(angle):.0f},{y + reach * sin(angle):.0f}"
    return "".join(f'<polygon points="{x},{y} {edge(n * pi / 6)} {edge((n + 0.5) * pi / 6)}" fill="{color}"/>' for n in range(12))


def poster(shape, picture, claim, ground, light, ink):
    width, height = SHAPES[shape]
    tall = shape == "square"
    x, y, size = (width / 2, height * 0.4, height * 0.62) if tall else (height * 0.62, height / 2, height * 0.84)
    room = width * 0.84 if tall else width - height * 1.25
    letters = min(room / len(claim) / 0.68, height * (0.2 if tall else 0.56))
    at = (width / 2, height * 0.9) if tall else (height * 1.12 + room / 2, height / 2 + letters * 0.35)
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}">'
            f'<rect width="{width}" height="{height}" fill="{ground}"/>{rays(x, y, width * 2, light)}{sprite(picture, x, y, size)}'
            f'<text x="{at[0]}" y="{at[1]}" font-family="League Spartan" font-weight="900" font-size="{letters}" fill="{ink}" text-anchor="middle">{claim}</text></svg>')


if __name__ == "__main__":
    out = Path(sys.argv[1])
    out.mkdir(parents=True, exist_ok=True)
    for shape in SHAPES:
        for number, shop in enumerate(SHOPS, 1):
            sheet = out / f"{shape}_{number}.svg"
            sheet.write_text(poster(shape, *shop))
            subprocess.run(["rsvg-convert", "--unlimited", sheet, "-o", sheet.with_suffix(".png")], check=True)
            sheet.unlink()
