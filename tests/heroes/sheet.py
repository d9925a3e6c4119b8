#!/usr/bin/python3
"""Every rider on every bicycle, and Marvek in each piece of clothes, at all that can happen on a ride: one strip each.

tests/heroes/sheet.py FOLDER [NAME...]      needs ./play built and python3-pil; a few minutes. NAME: army_3, shirt_5
"""
import json
import subprocess
import sys
import tempfile
from pathlib import Path

from PIL import Image

GAME = Path(__file__).resolve().parents[2] / "build/release/game/pellwin-junior"
RIDERS = dict(marvek="POLICE", army="ARMY", navy="NAVY", airforce="AIRFORCE")
CLOTHES = dict(shirt=("Shirt", "Shirt", 12), pants=("Pant", "Pant", 11), shoes=("Shoes", "Shoes", 3))
RIDES = [   # options, and when to look
    (["--safe", "--touch", "2 up; 3.4 down"], "1.9,2.35,3.75"),
    (["--safe", "--power", "JetPack@1.5"], "4"),
    (["--safe", "--power", "HoverBoard@1.5"], "3"),
    (["--touch", "2.5 left"], "8.5"),   # he falls
]


def looks():
    for name, rider in RIDERS.items():
        for bike in range(1, 7):
            yield f"{name}_{bike}", {"CUR_CHAR": rider, "CUR_BIKE": f"Bike{bike}"}
    for name, (applied, bought, count) in CLOTHES.items():
        for piece in range(1, count + 1):
            yield f"{name}_{piece}", {f"CurrentApplied{applied}": piece, f"{bought}Bought_{piece}": 1}


def strip(saved):
    pictures = []
    for options, times in RIDES:
        with tempfile.TemporaryDirectory() as folder:
            Path(folder, "settings.json").write_text(json.dumps({"tutorial": 0, "FirstTimeLaunch": 1, **saved}))
            shot = Path(folder, "shot.png")
            subprocess.run([GAME, "--headless", "--fast", "--at", "run", "--seed", "1", "--size", "360x640", "--saved", folder, *options,
                            "--for", str(float(times.split(",")[-1]) + 0.1), "--shot", f"{shot}@{times}"], cwd=GAME.parents[3], capture_output=True)
            pictures += [Image.open(file).convert("RGB").crop((60, 270, 300, 630)) for time in times.split(",")
                         for file in (Path(folder, f"shot_{time}.png"), shot) if file.exists()][:times.count(",") + 1]
    row = Image.new("RGB", (sum(one.width for one in pictures), 360))
    for place, one in enumerate(pictures):
        row.paste(one, (place * one.width, 0))
    return row


if __name__ == "__main__":
    out, wanted = Path(sys.argv[1]), sys.argv[2:]
    out.mkdir(parents=True, exist_ok=True)
    for name, saved in looks():
        if not wanted or name in wanted:
            strip(saved).save(out / f"{name}.png")
            print(name, flush=True)
