"""Proves that the game is what the level was designed with: the order of its templates, how to pass them, their hit
boxes, and how the hero moves.

Silent when all is well. Any engine loads a level whose numbers mean other things; only players would notice.
"""
import json
import re
from pathlib import Path

import obstacles as o

GAME = Path(__file__).parents[2]
SCENES = GAME.parent / "scenes"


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


def whole(name, written):
    """A component's numbers: those of the scene over those of its code."""
    code = next(GAME.rglob(f"{name}.h")).read_text()
    return {**{field: float(value) for field, value in re.findall(r"FIELD\(\w+, (\w+)\) = (-?[\d.]+)f?;", code)}, **written}


def component(scene, name):
    return whole(name, next(found[name] for found in read(f"Main/{scene}.json") if name in found))


def designed():
    """The numbers of ride.py, which itself needs more than a bare Python."""
    numbers = {}
    exec(re.search("# --- The numbers.*# --- The motion", Path(__file__).with_name("ride.py").read_text(), re.S)[0], numbers)
    return numbers


def movement():
    """Each number as the game has it, and its name in ride.py."""
    rider, camera = template("hero/Rider"), component("Game", "CameraController")
    hero, (mode, *_) = whole("PlayerController", rider["PlayerController"]), camera["cameraModes"]
    _, height, behind = mode["positionOffset"]
    return {
        "SPEEDS": tuple((part["startDistance"], part["startValue"]) for part in hero["forwardSpeeds"]["values"]),
        "LANE": component("Track", "InfiniteObjectGenerator")["slotDistance"],
        "JUMP": hero["jumpHeight"],
        "GRAVITY": hero["jumpDownwardForce"],
        "SLIDE_TIME": hero["slideDuration"] + whole("PlayerAnimation", rider["PlayerAnimation"])["runTransitionTime"],
        "SLIDE_REACH": hero["minHeightForSlide"],
        "STUMBLE_SLOWS": hero["stumbleSpeedDecrement"],
        "BODY_RADIUS": rider["CapsuleCollider"]["radius"],
        "BODY_HIGH": rider["CapsuleCollider"]["height"],
        "CAMERA": dict(height=height, behind=-behind, pitch=mode["rotationOffset"][0], view=next(found["Camera"] for found in read("Main/Game.json") if "Camera" in found).get("view", 62), follow=camera["followSpeed"]),
    }


def faults():
    design = designed()
    for name, number in movement().items():
        if number != design[name]:
            yield f"{name}: {number} in the game, {design[name]} in ride.py"
    track = component("Track", "InfiniteObjectManager")
    names = [name.removeprefix("@obstacles/") for name in track["obstacles"]]
    if names != [t.name for t in o.TEMPLATES]:
        yield "obstacles: another order than the level's"
    if track["platforms"] != [f"@road/{name}" for name in o.ROADS]:
        yield "roads: another order than the level's"
    if track["scenes"] != [f"@scenery/{name}" for name in o.SCENES]:
        yield "sceneries: another order than the level's"
    if len(track["coins"]) != len(o.COINS):
        yield "coins: another number than the level's"
    for name, kind, _ in o.TEMPLATES:
        rule, made = o.KINDS[kind], template(f"obstacles/{name}")
        way = next((part["m_obstacletype"] for part in made.values() if isinstance(part, dict) and "m_obstacletype" in part), "NONE")
        if "DeathTrigger" in made:
            way = "PIT"
        if way != rule.way:
            yield f"{name}: {way} instead of {rule.way}"
        if way == "NONE":
            continue
        (wide, high, long), middle = made["BoxCollider"]["size"], made["BoxCollider"]["center"][1]
        long += o.RAMP if kind == "t" else 0
        box = [round(number * made.get("scale", 1), 2) for number in (wide, middle - high / 2, middle + high / 2, long)]
        if box != [rule.width, rule.bottom, rule.top, rule.length]:
            yield f"{name}: its hit box is {box}"


if __name__ == "__main__":
    found = list(faults())
    print("\n".join(found), end="\n" if found else "")
    raise SystemExit(bool(found))
