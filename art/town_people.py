"""Who is out in the streets: three sets of passers-by that any scenery can carry. Each has one clip, "Live", that loops.

They look at who comes riding, so their front is -y. Things that stand on the pavement keep to its kerb on the left at
2.8 m, 14 m and so on, on the right at 8.4 m and so on: people stand in between, or walk along the houses.
"""
import math
import random

from kit import ball, drum, mix, tube
from town_folk import COATS, SKINS, arm, head, leg, trunk
from town_life import alive, swing
from town_parts import PAVED, slab

SECONDS = 8


class Person:
    """One who stands or goes; `way(share)` tells place on the pavement and direction."""
    count = 0

    def __init__(self, rng, x, y, look, size=1.0, way=None, hop=0.0, long=True, turn=0):
        Person.count += 1
        self.name, self.size, self.shift = f"p{Person.count}", size, rng.random()
        self.coat, self.skin = rng.choice(COATS), rng.choice(SKINS)

        def go(share):
            dx, dy, facing = way(share) if way else (0, 0, turn)
            beat = 8 if way else 4 if hop else 1
            rise = (hop + (0.04 if way else 0)) * abs(swing(share, beat, self.shift))
            lean = 3 * swing(share, 8 if way else 2, self.shift)
            return (x + dx, y + dy, PAVED + rise), (0, lean, facing), size
        self.body = alive(self.name, trunk(rng, self.coat, long) + head(rng, look, self.skin), SECONDS, go)
        self.made = [self.body]
        if not long:
            for side in (-1, 1):
                step = lambda share, side=side: ((side * 0.12, 0, 0.46), (side * 34 * swing(share, 8), 0, 0), 1)
                self.made.append(alive(f"{self.name}leg{side}", leg(mix(self.coat, "night", 0.55), side), SECONDS, step, self.body))

    def arm(self, side, move, up=False):
        """`move(share)` turns it in the shoulder."""
        limb = alive(f"{self.name}arm{side}", arm(self.coat, self.skin, side, up), SECONDS,
                     lambda share: ((side * 0.2, 0, 0.92), move(share), 1), self.body)
        self.made.append(limb)
        return self

    def hold(self, parts, move=None):
        self.made.append(alive(f"{self.name}thing", parts, SECONDS, move or (lambda share: ((0, 0, 0), (0, 0, 0), 1)), self.body))
        return self


def stroll(reach, early=0.0):
    """There and back within the loop, with a turn at each end."""
    def way(share):
        share = (share + early) % 1
        there = min(share / 0.45, 1) if share < 0.5 else 1 - min((share - 0.5) / 0.45, 1)
        turn = 180 * (min(max((share - 0.44) / 0.06, 0), 1) - min(max((share - 0.94) / 0.06, 0), 1))
        return 0, -reach * there, turn
    return way


def waving(rng, x, y, look="scarf", **more):
    one = Person(rng, x, y, look, **more)
    near = 1 if x < 0 else -1   # the hand on the road's side
    return one.arm(near, lambda share: (0, -near * (8 + 24 * swing(share, 12)), 0), True).arm(-near, lambda share: (0, -near * 8, 0))


def cheering(rng, x, y, look="hair"):
    """A child that jumps for joy."""
    one = Person(rng, x, y, look, 0.74, hop=0.38)
    for side in (-1, 1):
        one.arm(side, lambda share, side=side: (0, side * (-6 + 14 * swing(share, 8)), 0), True)
    return one


def walking(rng, x, y, look, reach=4.6, size=1.0):
    one = Person(rng, x, y, look, size, way=stroll(reach, rng.random()), long=False)
    for side in (-1, 1):
        one.arm(side, lambda share, side=side: (-side * 30 * swing(share, 8), side * 8, 0))
    return one


def sweeping(rng, x, y):
    one = Person(rng, x, y, "turban", turn=-60 if x > 0 else 60)
    broom = [tube([(0, 0, -0.62), (0, 0, 0.7)], 0.025, "wood", 4), drum(0.16, 0.3, (0, 0, -0.86), "F0C062", 6, 0.05, 0)]
    sweep = lambda share: (0, 26 * swing(share, 6), 0)
    one.arm(-1, lambda share: (-50, 14 * swing(share, 6), 0)).arm(1, lambda share: (-44, 14 * swing(share, 6), 0))
    return one.hold(broom, lambda share: ((0.02, -0.42, 0.84), sweep(share), 1))


def balloons(rng, x, y):
    """Sells what every child on the pavement wants."""
    one = Person(rng, x, y, "straw").arm(-1, lambda share: (-14, 0, 0), True).arm(1, lambda share: (0, -8, 0))
    spots = [(-0.34, 0.05, 1.15), (0.02, 0.1, 1.34), (0.36, 0, 1.1), (-0.14, -0.14, 1.62), (0.22, 0.02, 1.72)]
    tones = ["F3B6A6", "aqua", "F5C95B", "BFE3CF", "D58AA8"]
    bunch = [ball((0.42, 0.42, 0.5), spot, tone, 1) for spot, tone in zip(spots, tones)]
    bunch += [tube([(0, 0, 0), (s[0], s[1], s[2] - 0.24)], 0.01, "cream", 4) for s in spots]
    return one.hold(bunch, lambda share: ((-0.36, -0.03, 1.4), (5 * swing(share, 2), 9 * swing(share, 1), 0), 1))


def dog(rng, x, y):
    """Sits where the children are and wags."""
    coat = rng.choice(["C98F5A", "F1E4D0", "6B4330"])
    body = [ball((0.3, 0.62, 0.34), (0, 0, 0.42), coat, 1), ball(0.34, (0, -0.36, 0.66), coat, 1), ball((0.16, 0.2, 0.13), (0, -0.54, 0.6), "cream", 1)]
    body += [ball((0.08, 0.14, 0.26), (s * 0.17, -0.32, 0.66), "dark_wood", 1) for s in (-1, 1)] + [ball(0.07, (0, -0.64, 0.63), "dark", 1)]
    body += [drum(0.05, 0.3, (s * 0.09, t, 0), coat, 5, 0.06, 0) for s in (-1, 1) for t in (-0.2, 0.2)]
    name = f"dog{Person.count}"
    one = alive(name, body, SECONDS, lambda share: ((x, y, PAVED + 0.12 * abs(swing(share, 8))), (0, 0, 12 * swing(share, 2)), 1))
    tail = [tube([(0, 0, 0), (0, 0.14, 0.16), (0, 0.16, 0.34)], [0.05, 0.045, 0.02], coat, 4)]
    return [one, alive(name + "tail", tail, SECONDS, lambda share: ((0, 0.28, 0.5), (0, 45 * swing(share, 24), 0), 1), one)]


def pigeons(rng, x, y, count=3):
    """Peck, and flutter up for no reason at all."""
    made = []
    for i in range(count):
        tone = rng.choice(["5F6F98", "6C7CA6", "80708F"])   # they stand on pale pavement
        body = [ball((0.19, 0.34, 0.21), (0, 0, 0.16), tone, 1), ball(0.14, (0, -0.14, 0.3), mix(tone, "teal", 0.3), 1),
                ball((0.17, 0.2, 0.18), (0, -0.1, 0.15), "white", 1),
                drum(0.03, 0.08, (0, -0.2, 0.28), "E9A23B", 4, 0, 0, (90, 0, 0)), slab((0.1, 0.2, 0.03), (0, 0.22, 0.16), tone),
                *(ball((0.07, 0.3, 0.14), (s * 0.08, 0.04, 0.17), mix(tone, "night", 0.4), 1) for s in (-1, 1))]
        dx, dy, shift, facing = rng.uniform(-0.5, 0.5), 1.1 * i - 0.5 * count, i / count, rng.uniform(-80, 80)   # towards the rider

        def live(share, dx=dx, dy=dy, shift=shift, facing=facing):
            t = (share + shift) % 1
            up = max(0.0, math.sin(math.pi * t / 0.2)) if t < 0.2 else 0   # a short flight
            peck = 0 if t < 0.25 else 40 * max(0.0, swing(t, 6))
            return (x + dx, y + dy, PAVED + 1.1 * up), (peck, 22 * up * swing(t, 30), facing + 360 * min(t / 0.2, 1)), 1.9
        made.append(alive(f"pigeon{Person.count}{i}", body, SECONDS, live))
    return made


def people_a():
    rng = random.Random(11)
    folk = [waving(rng, -4.9, 8.2, "bun"), cheering(rng, 4.7, 14.6, "braids"), walking(rng, 5.9, 24, "turban"), balloons(rng, -4.8, 31.4),
            cheering(rng, -4.7, 29.8), walking(rng, -5.9, 46, "hair"), waving(rng, 4.8, 37, "straw")]
    return [part for one in folk for part in one.made] + pigeons(rng, 5.0, 47.6) + dog(rng, -4.7, 20)


def people_b():
    rng = random.Random(12)
    folk = [walking(rng, -5.9, 13, "straw"), sweeping(rng, 5.3, 3.4), waving(rng, 4.7, 14.2, "scarf"), cheering(rng, -4.7, 19.4, "hair"),
            cheering(rng, -4.9, 20.6, "braids"), walking(rng, 5.9, 40, "bun"), waving(rng, -4.8, 42.2, "turban")]
    return [part for one in folk for part in one.made] + pigeons(rng, -5.0, 30.6) + dog(rng, 4.7, 25.6)


def people_c():
    rng = random.Random(13)
    folk = [waving(rng, 4.8, 2.6, "turban"), walking(rng, -5.9, 24, "scarf"), walking(rng, -5.9, 25.4, "hair", size=0.74), sweeping(rng, -5.3, 41),
            waving(rng, -4.7, 8.6, "straw"), cheering(rng, 4.7, 25.4, "braids"), waving(rng, 4.9, 36.4, "bun")]
    return [part for one in folk for part in one.made] + pigeons(rng, 5.0, 14.2) + pigeons(rng, -4.9, 52.6, 2) + dog(rng, 4.7, 37.8)


SETS = {make.__name__: make for make in (people_a, people_b, people_c)}
