"""Proves that the game's templates are what the level was designed with: their order, how to pass them, their hit boxes.

Silent when all is well. Any engine loads a level whose numbers mean other things; only players would notice.
"""
import json
import re
from pathlib import Path

import obstacles as o

SCENES = Path(__file__).parents[3] / "scenes"


def read(path):
    text = re.sub(r'("(?:[^"\\]|\\.)*")|//[^\n]*', lambda found: found[1] or "", (SCENES / path).read_text())
    return json.loads(text)


def merged(under, over):
    """An object's values over those of its template."""
    if not (isinstance(under, dict) and isinstance(over, dict)):
        return over
    return {**under, **{name: merged(under.get(name), value) for name, value in over.items()}}


def template(name):
    own = read(f"templates/{name}.json")
    return merged(template(own["template"]), own) if "template" in own else own


def lists():
    return next(found["InfiniteObjectManager"] for found in read("Main/Track.json") if "InfiniteObjectManager" in found)


def faults():
    track = lists()
    names = [name.removeprefix("@obstacles/") for name in track["obstacles"]]
    if names != [t.name for t in o.TEMPLATES]:
        yield "obstacles: another order than the level's"
    if len(track["coins"]) != len(o.COINS) or len(track["scenes"]) != 3 * len(o.DISTRICTS) + 8:
        yield "coins or sceneries: another number than the level's"
    for name, kind, _ in o.TEMPLATES:
        rule, made = o.KINDS[kind], template(f"obstacles/{name}")
        way = next((part["m_obstacletype"] for part in made.values() if isinstance(part, dict) and "m_obstacletype" in part), "NONE")
        if way != rule.way:
            yield f"{name}: {way} instead of {rule.way}"
        if way == "NONE":
            continue
        (wide, high, long), middle = made["BoxCollider"]["size"], made["BoxCollider"]["center"][1]
        long += o.RAMP if kind == "t" else 0
        box = [round(number, 3) for number in (wide, middle - high / 2, middle + high / 2, long)]
        if box != [rule.width, rule.bottom, rule.top, rule.length]:
            yield f"{name}: its hit box is {box}"


if __name__ == "__main__":
    found = list(faults())
    print("\n".join(found), end="\n" if found else "")
    raise SystemExit(bool(found))
