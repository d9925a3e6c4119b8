"""What Marvek can put on: 12 shirts, 11 pairs of trousers, 3 of shoes, each a mesh of its own on his bones.

They go over what he wears, so all are a little wider than that, and nothing of him has to be hidden.
What he wears anyway is number 0 of each kind. Each piece has its small picture in sprites/heroes.svg.
blender -b --python clothes.py      writes clothes.glb; the game draws a piece with his pose
"""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from kit import join, shade, start, target
from people import shoe, sticker, trunk
from rig import SIDES, body, dress, export, hold, loft, skeleton

DENIM = "5B7FB5"
SHIRT_CUTS = dict(   # width at the hem, how high the collar stands, bands across, whether it is closed with buttons
    jersey=(1.08, 2.9, 4, False), beach=(1.12, 2.9, 2, True), racing=(1.06, 2.85, 1, False), coat=(1.32, 3.1, 0, True), pullover=(1.14, 3.15, 0, False),
    festive=(1.28, 3.0, 0, True))
SHIRTS = [   # cut, cloth, its second colour, hem and cuffs, what is sewn on the back and in which colour
    ("jersey", "sun", "white", "coral", None, None),
    ("jersey", "coral", "white", "indigo", None, None),
    ("beach", "sky", "cream", "saffron", "sun", "sun"),
    ("beach", "sun", "white", "teal", "round", "teal"),
    ("racing", "saffron", "white", "white", "round", "white"),
    ("racing", "indigo", "white", "sky", "round", "white"),
    ("coat", "saffron", "saffron", "cream", "bib", "cream"),
    ("coat", DENIM, DENIM, "sun", "sun", "coral"),
    ("coat", "indigo", "indigo", "magenta", "sun", "sun"),
    ("pullover", "sky", "sky", "white", "grin", "white"),
    ("festive", "leaf", "leaf", "gold", "sun", "gold"),
    ("festive", "magenta", "magenta", "gold", "sun", "gold")]
TROUSER_CUTS = dict(   # width of the leg and of its hem, where it ends (1 knee, 2 ankle)
    straight=(1.0, 1.0, 1.62), wide=(1.3, 1.3, 1.62), rolled=(1.12, 1.12, 1.35), short=(1.16, 1.16, 0.95), puffed=(1.6, 0.95, 0.9))
TROUSERS = [   # cut, cloth, its hem, and the stockings below
    ("straight", "moss", "cream", None),
    ("straight", "sky", "white", None),
    ("wide", "leaf", "gold", None),
    ("rolled", DENIM, "cream", "white"),
    ("rolled", "moss", "sun", "coral"),
    ("rolled", "cream", "teal", "teal"),
    ("short", "coral", "white", "indigo"),
    ("short", "sun", "magenta", "magenta"),
    ("puffed", "white", "sky", "sky"),
    ("puffed", "peach", "coral", "coral"),
    ("puffed", "leaf", "sun", "sun")]
SHOES = [("sky", "steel"), ("sun", "magenta"), (DENIM, "white")]   # leather, sole


def shirt(j, cut, cloth, second, trim, patch, patch_colour):
    flare, collar, bands, buttons = SHIRT_CUTS[cut]
    rings = [(0.24, 0.172 * flare, 0.146 * flare, trim), (0.34, 0.171 * flare, 0.145 * flare, cloth)]
    for i in range(8):
        loose = 1 - i / 8
        rings.append((0.5 + 1.9 * i / 8, 0.17 + (flare - 1) * 0.1 * loose, 0.146 + (flare - 1) * 0.08 * loose, second if i * bands // 4 % 2 else cloth))
    rings += [(2.45, 0.153, 0.124, cloth), (2.78, 0.104, 0.098, trim), (collar, 0.086, 0.086, trim)]
    coat = trunk(j, rings)
    parts = [coat]
    if patch:
        parts += hold("chest", sticker(coat, (0, j["chest"].z - 0.06), (0.085, 0.085), patch_colour, patch, 0.006, back=True, points=16))
    if buttons:
        parts += hold("spine", sticker(coat, (0, j["spine"].z + 0.1), (0.013, 0.16), trim, "bib", 0.006, points=8))
        parts += hold("spine", *(sticker(coat, (0.035, j["spine"].z + z), (0.012, 0.012), trim, "round", 0.006, points=8) for z in (0.0, 0.07, 0.14)))
    for side in SIDES:
        arm = [(-0.3, 0.02, 0.02, cloth), (-0.18, 0.062, 0.062, cloth), (0, 0.074, 0.074, cloth), (0.5, 0.068, 0.068, second), (1, 0.066, 0.066, cloth),
            (1.55, 0.067, 0.067, trim), (1.57, 0.078, 0.078, trim), (1.82, 0.078, 0.078, trim), (1.83, 0.05, 0.05, trim)]
        parts.append(loft(j, [f"arm_{side}", f"forearm_{side}", f"hand_{side}"], arm, 10))
    return parts


def trousers(j, cut, cloth, trim, stocking):
    wide, hem, ends = TROUSER_CUTS[cut]
    parts = [trunk(j, [(-0.92, 0.07, 0.07, cloth), (-0.4, 0.142, 0.121, cloth), (0.2, 0.155, 0.131, cloth), (0.3, 0.155, 0.131, trim)])]
    for side in SIDES:
        leg = [(-0.25, 0.074, 0.078, cloth), (0.1, 0.087, 0.09, cloth), (ends * 0.62, 0.08 * wide, 0.083 * wide, cloth),
            (ends - 0.2, 0.086 * hem, 0.086 * hem, trim), (ends, 0.093 * hem, 0.093 * hem, trim)]
        if stocking:   # in rings, down to the shoe
            low = [ends + 0.01 + (1.6 - ends) * i / 4 for i in range(5)]
            leg += [(place, 0.077 if place < 1.36 else 0.09, 0.08 if place < 1.36 else 0.09, "white" if i % 2 else stocking) for i, place in enumerate(low)]
        leg.append((1.63, 0.06, 0.06, stocking or trim))
        parts.append(loft(j, [f"thigh_{side}", f"shin_{side}", f"foot_{side}"], leg, 10))
    return parts


def shoes(j, leather, sole):
    return [part for side in SIDES for part in shoe(side, j[f"foot_{side}"].x, (0.16, 0.305, 0.128), leather, sole)]


if __name__ == "__main__":
    start()
    joints = body()
    pieces = []
    for name, sew, looks in (("shirt", shirt, SHIRTS), ("pants", trousers, TROUSERS), ("shoes", shoes, SHOES)):
        pieces += [join(f"{name}_{i + 1}", sew(joints, *look)) for i, look in enumerate(looks)]
    for piece in pieces:   # each alone, or they would shade each other
        piece.data.auto_smooth_angle = 1.3
        for other in pieces:
            other.hide_render = other != piece
        shade([piece], 0.75, 0.45, 32, tint="A06070")
    dress(skeleton(joints), *pieces)
    export(target("clothes"))
