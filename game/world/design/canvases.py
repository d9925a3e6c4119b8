"""Takes a level apart into what a designer edits: its two graphs as canvases, its layouts, its groups of obstacles.

`python3 canvases.py` does so with the level that players have, into build/level. `./play --check --level build/level`
puts it together again, if nothing is wrong with it.
"""
import json
import subprocess
import sys
from pathlib import Path

HOME = Path(__file__).parents[3]
DRAFT = "build/level"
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


def text(records):
    return "[\n" + ",\n".join(json.dumps(record, separators=(",", ":")) for record in records) + "\n]"


def write(level, folder=HOME / DRAFT):
    fight = level["grodokCanvasData"]
    folder.mkdir(parents=True, exist_ok=True)
    for name, content in {
        "PlatformGroupCanvas": '{"nodes": %s}' % text(map(road, level["platformCanvasData"]["nodes"])),
        "GrodokAttackPatternCanvas": '{"nodes": %s}' % text(map(throws, fight["nodes"])),
        "PlatformSOData": text(level["platformDatas"]),
        "ObstacleGroup": '{"groups": %s}' % text(level["obstacleGroupData"]),
        "LevelDesign": json.dumps({  # what is drawn nowhere
            "rangedSpawnDatas": level["rangedSpawnDatas"],
            "grodokCanvasData": {name: fight[name] for name in ("grodokHealth", "reward", "battleTimeLimit")}}, indent=1),
    }.items():
        (folder / f"{name}.json").write_text(content + "\n")


def publish(level):
    """The game itself puts the level together, and refuses one with a fault."""
    write(level)
    subprocess.run([HOME / "play", "--check", "--level", DRAFT], check=True)


if __name__ == "__main__":
    write(json.loads(LEVEL.read_text()), *map(Path, sys.argv[1:]))
