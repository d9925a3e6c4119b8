"""Makes the level from nothing: it must be the one that players have. Takes as long as make_level.py."""
import json
import sys

sys.path.insert(0, "game/world/design")
import canvases  # noqa: E402
import make_level  # noqa: E402

made, shipped = make_level.Design().whole(), json.loads(canvases.LEVEL.read_text())
missing = [piece["name"] for piece in shipped["platformDatas"] if piece not in made["platformDatas"]]
print("\n".join(f"{name} is not what make_level.py writes" for name in missing))
sys.exit(any(made[part] != shipped[part] for part in ("platformDatas", "platformCanvasData", "obstacleGroupData")))
