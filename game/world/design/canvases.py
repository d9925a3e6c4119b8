#!/usr/bin/python3
"""Takes a level apart into what a designer edits: its two graphs as canvases, its layouts, its groups of obstacles.

`python3 canvases.py` does so with the level that players have, into build/level. `./play --check --level build/level`
puts it together again, if nothing is wrong with it.
"""
import json
import subprocess
import sys
from pathlib import Path
from tempfile import TemporaryDirectory

HOME = Path(__file__).parents[3]
DRAFT = HOME / "build/level"
LEVEL = HOME / "data/VelmoraGamesData/game_variable_api_files/cdn_files/LevelDesign.txt"
KINDS = {0: ("platformGroupNode", 0), 6: ("platformGroupNode", 1), 2: ("platformGroupEnd", 0),
         **{type: ("platformGroupStart", place) for place, type in enumerate((1, 3, 4, 5))}}


def links(node):
    return {"name": node["name"], "toNextOUT": node["forwardExitNodes"], "toPreviousOut": node["reversedExitNodes"]}


def road(node):
    kind, type = KINDS[node["nodetype"]]
    return {"id": kind, "nodeType": type, **links(node), "platforms": node["platforms"], "scenes": node["scenes"]}


def throws(node):
    return {"id": "GrodokAttackPatternNode", **links(node), "isStartNode": node["isStartNode"], "patterns": node["patterns"]}


def text(value, depth=2):
    """JSON with one record a line."""
    if depth and isinstance(value, dict):
        return "{\n" + ",\n".join(f"{json.dumps(k)}: {text(v, depth - 1)}" for k, v in value.items()) + "\n}"
    if isinstance(value, list) and value and isinstance(value[0], dict):
        return "[\n" + ",\n".join(json.dumps(v, separators=(",", ":")) for v in value) + "\n]"
    return json.dumps(value, separators=(",", ":"))


def write(level, folder=DRAFT):
    fight = level["grodokCanvasData"]
    folder.mkdir(parents=True, exist_ok=True)
    for name, content in {
        "PlatformGroupCanvas": {"nodes": [road(node) for node in level["platformCanvasData"]["nodes"]]},
        "GrodokAttackPatternCanvas": {"nodes": [throws(node) for node in fight["nodes"]]},
        "PlatformSOData": level["platformDatas"],
        "ObstacleGroup": {"groups": level["obstacleGroupData"]},
        "LevelDesign": {  # what is drawn nowhere
            "rangedSpawnDatas": level["rangedSpawnDatas"],
            "grodokCanvasData": {name: fight[name] for name in ("grodokHealth", "reward", "battleTimeLimit")}},
    }.items():
        (folder / f"{name}.json").write_text(text(content) + "\n")


def publish(level):
    """The game itself puts the level together. It refuses one with a fault, and then all stays as it was."""
    DRAFT.parent.mkdir(exist_ok=True)
    with TemporaryDirectory(dir=DRAFT.parent) as new:
        write(level, Path(new))
        if subprocess.run([HOME / "play", "--check", "--level", new]).returncode:
            sys.exit("The old level stays.")
    write(level)


if __name__ == "__main__":
    write(json.loads(LEVEL.read_text()), *map(Path, sys.argv[1:]))
