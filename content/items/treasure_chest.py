"""The dearest goods of the store: an open chest, more in it than it can hold."""

import math
from dataclasses import replace

import numpy

from style.canvas import Canvas
from style.colours import GOLD, METAL, NIGHT, PURPLE, Ramp, colour
from style.sculpture import Part
from style.solids import ball, box, drum, egg, joined, mirrored, moved, within, without
from style.stage import Camera, Lamp, Stage, placed
from style.treasure import COIN, QUARZINE, crystal, facets

WIDE, DEEP, HIGH = 1.3, 0.66, 0.8
LID = 74  # degrees that it is open
LINING = Ramp(0x04061C, 0x0C1440, 0x1C2C70, 0x3C58A8, 0x90B0E8)
DARK = Ramp(0x0C0430, 0x280C70, 0x5420A8, 0x8C48DC, 0xD8A0FF)
DARK_GOLD = Ramp(0x2A0C04, 0x5C2404, 0x9C5408, 0xD08818, 0xF8C848)


def half_drum(radius, width, x=0, edge=0.04):
    """The upper half of a barrel that lies across."""
    return within(drum((x, 0, 0), radius, width, edge, 0), box((0, -1, 0), (4, 1, 4)))


def open_chest():
    """Its front looks at the viewer, the lid has fallen back."""
    tub = without(
        box((0, -HIGH / 2, 0), (WIDE, HIGH / 2, DEEP), 0.07),
        box((0, -HIGH, 0), (WIDE - 0.1, HIGH - 0.1, DEEP - 0.1)),
    )
    rim = without(
        box((0, -HIGH, 0), (WIDE + 0.05, 0.075, DEEP + 0.05), 0.04),
        box((0, -HIGH, 0), (WIDE - 0.1, 1, DEEP - 0.1)),
    )
    bands = mirrored(box((0.78, -HIGH / 2, 0), (0.13, HIGH / 2 + 0.02, DEEP + 0.05), 0.04))
    feet = mirrored(mirrored(box((WIDE - 0.16, -0.1, DEEP - 0.16), (0.24, 0.15, 0.24), 0.06), 2))
    lock = joined(box((0, -HIGH + 0.06, DEEP + 0.08), (0.27, 0.26, 0.07), 0.05))
    vault = without(half_drum(DEEP, WIDE, edge=0.07), half_drum(DEEP - 0.12, WIDE - 0.12))
    straps = joined(
        *(without(half_drum(DEEP + 0.05, 0.13, x), half_drum(DEEP - 0.06, 0.5, x)) for x in (-0.78, 0.78)),
        without(
            box((0, 0, 0), (WIDE + 0.05, 0.08, DEEP + 0.05), 0.04), box((0, 0, 0), (WIDE - 0.12, 1, DEEP - 0.12))
        )
    )

    def lined(points, light, colours):
        inside = (numpy.hypot(points[1], points[2] - DEEP) < DEEP - 0.04) & (abs(points[0]) < WIDE - 0.05)
        folds = 0.08 * numpy.sin(points[0] * 16)
        return numpy.where(inside[:, None], LINING.at(light * 0.9 + folds), colours)

    lid = [Part(vault, METAL, 0.4, paint=lined), Part(straps, GOLD, 0.8)]
    lid = [replace(part, solid=moved(part.solid, 0, 0, DEEP)) for part in lid]
    return [
        *placed([Part(tub, METAL, 0.4), Part(joined(bands, rim, feet, lock), GOLD, 0.8)]),
        *placed(lid, 0, -HIGH - 0.04, -DEEP, tilt=LID),
        *placed([Part(ball((0, -HIGH + 0.06, DEEP + 0.16), 0.13), PURPLE, 1.0, glow=0.25)]),
    ]


def piece(kind, random):
    """One coin, or a crystal as it broke off."""
    if kind == "coins":
        return COIN
    return Part(crystal(random.uniform(0.9, 1.3), 0.8, random.uniform(0.3, 0.4)), QUARZINE, 0.9, 0.25, facets)


def heap(kind, rise, size, random):
    """A dome in the chest. Coins lie on its slope, a little askew; crystals stand out of it."""
    core = egg((0, -HIGH + 0.12, 0), (WIDE - 0.2, rise - 0.04, DEEP - 0.12))
    things = placed([Part(core, DARK_GOLD if kind == "coins" else DARK, 0.3)])
    places = []
    for _ in range(3000):
        x, z = random.uniform(-1, 1), random.uniform(-1, 1)
        if math.hypot(x, z) < 1 and all(
            math.hypot((x - a) * WIDE, (z - b) * DEEP) > size * (1.1 if kind == "coins" else 0.9)
            for a, b in places
        ):
            places.append((x, z))
    for x, z in places:
        up = math.sqrt(max(0, 1 - x * x - z * z))
        place = x * (WIDE - 0.22), -HIGH + 0.1 - rise * up, z * (DEEP - 0.14)
        lean_x, lean_z = 44 * x + random.normal(0, 13), 34 * z + random.normal(0, 13)
        if kind == "coins":
            things += placed([piece(kind, random)], *place, 0, size, tilt=62 - lean_z, roll=lean_x)
        else:
            stone = size * random.choice([1.1, 1.6, 2.2], p=[0.4, 0.4, 0.2])
            things += placed([piece(kind, random)], *place, 0, stone, tilt=-lean_z, roll=lean_x * 1.3)
    return things


# For both sizes of the heap what has fallen out: its x, y and z, its tilt and roll
FALLEN = {
    "coins": {
        0.42: [(-0.92, -0.05, 1.0, 80, 4), (1.02, -0.16, 0.98, 56, -16)],
        0.8: [(-1.42, -0.05, 0.85, 82, 4), (-1.0, -0.05, 1.06, 80, 4), (-0.62, -0.13, 0.98, 66, 12), (0.5, -0.05, 1.1, 84, 0),
              (1.38, -0.05, 0.8, 82, 0), (1.08, -0.16, 0.98, 56, -16), (-0.5, -0.92, 0.76, 50, 8), (0.62, -0.9, 0.78, 44, -12)],
    },
    "gems": {
        0.42: [(-0.95, -0.12, 1.0, 0, 74), (1.0, -0.12, 1.0, 20, -78)],
        0.8: [(-1.2, -0.12, 0.95, 0, 70), (-0.6, -0.12, 1.1, 0, 104), (0.5, -0.1, 1.1, 10, 82), (1.2, -0.14, 0.95, 20, -72),
              (-0.62, -0.94, 0.74, 40, 30), (0.7, -0.92, 0.76, 50, -34)],
    },
}  # fmt: skip


def treasure(kind, width, height, rise):
    """The chest and a heap of a height."""
    random = numpy.random.default_rng(3)
    size = 0.27 if kind == "coins" else 0.24
    things = open_chest() + heap(kind, rise, size, random)
    for x, y, z, tilt, roll in FALLEN[kind][rise]:
        things += placed([piece(kind, random)], x, y, z, 0, size * (1 if kind == "coins" else 1.5), tilt, roll)
    glow = colour(0xFFC060) if kind == "coins" else colour(0xC070FF)
    stage = Stage(*things, lamps=[Lamp((-0.6, -2.6, 1.6), glow * 1.0, 1.5)], haze=(colour(0x2A3A8C), 900), far=30)
    canvas, camera = Canvas(width * 2, height * 2, 1), Camera((0, -6.0, 11.2), (0, -0.93, 0), 3.1)
    x, y, unit = camera.shown(canvas, (0, 0, 0.3))
    canvas.paint(numpy.clip(1 - canvas.distance(x, y, 3) / (0.66 * unit), 0, 1) ** 0.7 * 0.55, NIGHT)
    stage.film(canvas, camera, bloom=0.3)
    canvas.width, canvas.height, canvas.detail = width, height, 2
    return canvas
