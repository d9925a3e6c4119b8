"""What Marvek can put on: six shirts, five pairs of trousers, one of shoes, each a mesh of its own on his bones.

They go over what he wears, so all are a little wider than that, and nothing of him has to be hidden.
blender -b --python clothes.py      writes clothes.glb; the game draws a piece with his pose
"""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from kit import join, shade, start, target
from people import shoe, trunk
from rig import SIDES, body, dress, export, loft, skeleton

SHIRTS = [   # cloth, its second colour, hem and cuffs, width at the hem, how high the collar stands, bands across
    ("white", "indigo", "indigo", 1.08, 2.9, 4),      # a sailor's jersey
    ("sun", "sun", "coral", 1.32, 3.1, 0),            # a raincoat
    ("coral", "white", "white", 1.06, 2.85, 1),       # a racing jersey
    ("leaf", "leaf", "cream", 1.14, 3.15, 0),         # a warm pullover
    ("magenta", "magenta", "gold", 1.28, 3.0, 0),     # for festivals
    ("sky", "cream", "saffron", 1.12, 2.9, 2)]        # for the beach
TROUSERS = [("saffron", "white", 1.0), ("cream", "teal", 1.3), ("moss", "cream", 1.12), ("coral", "sun", 1.0), ("night", "gold", 1.18)]


def shirt(j, cloth, second, trim, flare, collar, bands):
    rings = [(0.24, 0.172 * flare, 0.146 * flare, trim), (0.34, 0.171 * flare, 0.145 * flare, cloth)]
    for i in range(8):
        loose = 1 - i / 8
        rings.append((0.5 + 1.9 * i / 8, 0.17 + (flare - 1) * 0.1 * loose, 0.146 + (flare - 1) * 0.08 * loose, second if i * bands // 4 % 2 else cloth))
    rings += [(2.45, 0.153, 0.124, cloth), (2.78, 0.104, 0.098, trim), (collar, 0.086, 0.086, trim)]
    coat = trunk(j, rings)
    sleeves = []
    for side in SIDES:
        arm = [(-0.3, 0.02, 0.02, cloth), (-0.18, 0.062, 0.062, cloth), (0, 0.074, 0.074, cloth), (0.5, 0.068, 0.068, second), (1, 0.066, 0.066, cloth),
            (1.55, 0.067, 0.067, trim), (1.57, 0.078, 0.078, trim), (1.82, 0.078, 0.078, trim), (1.83, 0.05, 0.05, trim)]
        sleeves.append(loft(j, [f"arm_{side}", f"forearm_{side}", f"hand_{side}"], arm, 10))
    return [coat, *sleeves]


def trousers(j, cloth, trim, wide):
    parts = [trunk(j, [(-0.92, 0.07, 0.07, cloth), (-0.4, 0.142, 0.121, cloth), (0.2, 0.155, 0.131, cloth), (0.3, 0.155, 0.131, trim)])]
    for side in SIDES:
        leg = [(-0.25, 0.074, 0.078, cloth), (0.1, 0.087, 0.09, cloth), (1, 0.08 * wide, 0.083 * wide, cloth), (1.42, 0.086 * wide, 0.086 * wide, trim),
            (1.62, 0.093 * wide, 0.093 * wide, trim), (1.63, 0.06, 0.06, trim)]
        parts.append(loft(j, [f"thigh_{side}", f"shin_{side}", f"foot_{side}"], leg, 10))
    return parts


def shoes(j):
    return [part for side in SIDES for part in shoe(side, j[f"foot_{side}"].x, (0.16, 0.305, 0.128), "aqua", "sun")]


if __name__ == "__main__":
    start()
    joints = body()
    pieces = [join(f"shirt_{i}", shirt(joints, *look)) for i, look in enumerate(SHIRTS)]
    pieces += [join(f"trousers_{i}", trousers(joints, *look)) for i, look in enumerate(TROUSERS)]
    pieces.append(join("shoes", shoes(joints)))
    for piece in pieces:   # each alone, or they would shade each other
        piece.data.auto_smooth_angle = 1.3
        for other in pieces:
            other.hide_render = other != piece
        shade([piece], 0.75, 0.45, 32, tint="A06070")
    dress(skeleton(joints), *pieces)
    export(target("clothes"))
