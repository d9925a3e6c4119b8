"""Tells numbers_test.cpp what the level was designed with."""
import json
import sys

sys.path.insert(0, "game/world/design")
import hero  # noqa: E402
import obstacles as o  # noqa: E402

print(json.dumps({
    "hero": {name: value for name, value in vars(hero).items() if name.isupper()},
    "platforms": [f"@road/{name}" for name in o.ROADS],
    "scenes": [f"@scenery/{name}" for name in o.SCENES],
    "obstacles": [f"@obstacles/{t.name}" for t in o.TEMPLATES],
    "kinds": [o.KINDS[t.kind] for t in o.TEMPLATES],
    "truck": o.KINDS["t"],
    "ramp": o.RAMP,
    "coins": len(o.COINS),
}))
