"""Townspeople as wooden dolls: a coat, a big round head, and a hat or hair that tells them apart from far.

They look towards -y, at who comes riding.
"""
from kit import ball, drum, lathe, mix, paint, tube
from town_parts import put

SKINS = ["7A4B32", "9C6442", "B9774F", "D9A07A", "EDC3A0"]
COATS = ["teal", "coral", "E9B44C", "4F7C9B", "C75C83", "6E8F5E", "8A6BB0", "F2A98E"]
HAIRS = ["hair", "4A3426", "8C8794", "2C1E2B", "7A4A2E"]
LOOKS = ["straw", "bun", "scarf", "turban", "hair", "braids"]


def head(rng, look, skin):
    hair = rng.choice(HAIRS)
    parts = [lathe([(0, -0.25), (0.16, -0.2), (0.25, -0.04), (0.24, 0.1), (0.13, 0.23), (0, 0.26)], (0, 0, 1.27), skin, 10)]
    parts += [ball((0.06, 0.05, 0.08), (s * 0.09, -0.23, 1.27), "dark", 1) for s in (-1, 1)]
    parts += [tube([(-0.07, -0.235, 1.18), (0, -0.25, 1.155), (0.07, -0.235, 1.18)], 0.014, "9A4A3C", 4)]

    def cap(tone, low, top=((0.23, 0.24), (0, 0.31))):   # leans back, so that the face stays free
        return lathe([(0.2, low), (0.3, low + 0.08), (0.31, 0.08), *top], (0, 0.03, 1.27), tone, 10, (-41, 0, 0))
    if look == "straw":
        parts += [cap(hair, -0.16, ((0.15, 0.1),)), drum(0.46, 0.05, (0, 0, 1.42), "F0C062", 12, 0.4, 0), drum(0.25, 0.2, (0, 0, 1.45), "F0C062", 10, 0.17, 0)]
    elif look == "turban":
        parts.append(lathe([(0.27, 0.02), (0.34, 0.12), (0.3, 0.26), (0, 0.33)], (0, 0.02, 1.29), rng.choice(["C75C83", "E9B44C", "4F9BB5"]), 10))
    elif look == "scarf":
        tone = rng.choice(["C75C83", "E9B44C", "aqua"])
        parts += [cap(tone, -0.13), lathe([(0.2, 0), (0.25, 0.09), (0.2, 0.15)], (0, 0.02, 0.94), tone, 10)]
    else:
        parts.append(cap(hair, -0.16))
        if look == "bun":
            parts.append(ball(0.22, (0, 0.08, 1.6), hair, 1))
        if look == "braids":
            parts += [tube([(s * 0.22, 0.1, 1.28), (s * 0.3, 0.08, 1.05), (s * 0.27, 0.06, 0.85)], [0.07, 0.06, 0.03], hair, 4) for s in (-1, 1)]
    return parts


def trunk(rng, coat, long=True):
    """A coat or a dress; without `long`, room for legs that walk."""
    belt = rng.choice(["cream", "E9B44C", "dark_wood"])
    if long:
        shape, band = [(0.3, 0.06), (0.31, 0.18), (0.26, 0.62), (0.25, 0.7), (0.13, 1.03)], (0.275, 0.265)
    else:
        shape, band = [(0.28, 0.4), (0.3, 0.5), (0.27, 0.62), (0.26, 0.7), (0.13, 1.03)], (0.285, 0.275)
    return [paint(lathe(shape, (0, 0, 0), coat, 10), mix(coat, "night", 0.18), coat),
            lathe([(band[0] - 0.03, 0.61), (band[0], 0.62), (band[1], 0.7), (band[1] - 0.03, 0.71)], (0, 0, 0), belt, 10)]


def arm(coat, skin, side, up):
    """Hangs from the shoulder, which is its origin; `up` is a raised one."""
    end = (side * 0.16, -0.03, 0.46) if up else (side * 0.1, -0.04, -0.4)
    return [tube([(0, 0, 0), (side * 0.1, 0, end[2] * 0.45), end], [0.075, 0.07, 0.06], coat, 4), ball(0.13, (*end[:2], end[2] * 1.12), skin, 1)]


def leg(cloth, side):
    return [drum(0.085, 0.42, (0, 0, -0.44), cloth, 6, 0.1, 0), ball((0.17, 0.28, 0.14), (0, -0.05, -0.42), "dark", 1)]


def person(rng, coat=None, look=None, wave=None, turn=0.0):
    """One who stands still."""
    coat, skin = coat or rng.choice(COATS), rng.choice(SKINS)
    wave = wave if wave is not None else rng.random() < 0.5
    arms = [put(arm(coat, skin, side, wave and side < 0), 1, side * 0.2, 0, 0.92) for side in (-1, 1)]
    return [put(trunk(rng, coat) + head(rng, look or rng.choice(LOOKS), skin) + arms, 1, 0, 0, 0, turn)]
