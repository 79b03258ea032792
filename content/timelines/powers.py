"""Powers: a band of light cuts across the screen, the power's emblem slams into it, and what the power does
follows. All of it comes from the left and lies in the upper 960 pixels."""

import math
from dataclasses import dataclass
from typing import Callable

import numpy

from builder import by_row, makes
from gems import RAMPS, stone
from motion import beyond, evenly, faster, path, slower, softly
from style.canvas import Canvas
from style.colours import METAL, NIGHT, mix
from style.parts import mark
from style.shapes import inset, regular

from . import lights
from .reel import Reel, scattered

X, Y = 320, 400  # where the emblem stands
SLAM, LENGTH = 16, 108
RIVALS = [(130, 175), (320, 165), (510, 175)]  # the rival's row, as seen from the left


def band(ramp):
    """Speed made visible: torn at both edges, dark in its middle."""
    canvas = Canvas(700, 230, 1)
    rows = abs(canvas.rows() - 0.5) * 2
    random = numpy.random.default_rng(4)
    lines = numpy.repeat(random.random((46, 1)), 5, 0)[:230]
    length = numpy.clip((canvas.columns() * 3 + lines * 1.6 - 0.7), 0, 1) * numpy.clip(
        (1 - canvas.columns()) * 3 + lines * 1.6 - 0.7, 0, 1
    )
    canvas.paint(
        numpy.clip(3.4 - rows * 3.4, 0, 1) * length, mix(NIGHT, ramp[1], 0.35 + 0.65 * rows[..., None]), 0.92
    )
    canvas.paint((lines > 0.72) * numpy.clip(1 - rows, 0, 1) * length, ramp[3], 0.4)
    canvas.paint(numpy.clip(1 - abs(rows - 0.86) / 0.045, 0, 1) * length, ramp[4], 0.9)
    return canvas.picture()


EMBLEM_SCALE = 0.5  # it comes in large: its picture has twice the size at which it stands


def emblem(ramp, sign):
    canvas = Canvas(460, 460, 2)
    outline = regular(230, 230, 200, 6)
    body = canvas.polygon(outline)
    canvas.glow(body, ramp[3], 18, 1.1)
    canvas.solid(body, METAL, bevel=16, brightness=0.4, contrast=0.7, gloss=0.5)
    face = canvas.polygon(inset(outline, 24))
    canvas.paint(face, ramp.at(0.62 - 0.42 * canvas.rows()))
    canvas.lighten(face * numpy.clip(1 - canvas.distance(230, 190) / 180, 0, 1), ramp[3], 0.5)
    canvas.paint(canvas.line(inset(outline, 26), 4, closed=True), ramp[4])
    mark(canvas, sign, 230, 230, 216, bevel=10)
    return canvas.picture()


class Show:
    """The frame that all powers share."""

    def __init__(self, item, gem, sign):
        self.reel, self.ramp = Reel(item), RAMPS[gem]
        reel, ramp = self.reel, self.ramp
        reel.sequence("power", LENGTH)
        for name, picture in {
            "band": band(ramp),
            "emblem": emblem(ramp, sign),
            "flare": lights.flare(ramp, 256, 12),
            "ring": lights.ring(ramp, 200),
            "glow": lights.glow(ramp),
            "spark": lights.spark(ramp, 56, 14),
        }.items():
            reel.picture(name, picture)
        slide = path((0, -420), (11, 22, slower), (90, -14, evenly), (LENGTH - 1, 470, faster))
        reel.actor("band").act(
            0,
            LENGTH,
            (lambda f: X + slide(f), lambda f: Y + 0.16 * -slide(f)),
            1,
            stretch=path((0, 1.7), (12, 1, slower), (90, 1), (107, 1.8)),
            rotation=-9,
            alpha=path((0, 0), (5, 1), (98, 1), (107, 0)),
        )

    def finish(self):
        """The emblem comes last, so that it lies above what the power does."""
        reel = self.reel
        size = path(
            (0, 2.8),
            (9, 0.86, faster),
            (14, 1.08, slower),
            (20, 1),
            (70, 1.03),
            (80, 1.16, slower),
            (91, 0, faster),
        )
        tilt = path((0, -38), (9, 6, faster), (16, -2), (22, 0), (80, 4), (91, 70, faster))
        reel.actor("emblem").act(
            SLAM - 9,
            92,
            (X, Y),
            lambda f: size(f) * EMBLEM_SCALE,
            rotation=tilt,
            alpha=path((0, 0), (4, 1), (91, 1)),
        )
        reel.actor("ring").act(SLAM, 22, (X, Y), path((0, 0.7), (21, 2.9, slower)), alpha=path((0, 1), (21, 0)))
        reel.sparks("spark", 16, SLAM, 24, X, Y, 270, 1.2)
        return reel.result()

    def burst(self, frame, x, y, size=1.0, seed=1):
        """Something is hit."""
        self.reel.actor("flare").act(
            frame,
            15,
            (x, y),
            path((0, 0.2), (3, size, slower), (14, 0.15)),
            rotation=lambda f: 8 * f + 40 * seed,
        )
        self.reel.actor("ring").act(
            frame + 1, 18, (x, y), path((0, 0.1), (17, 0.95 * size, slower)), alpha=path((0, 1), (17, 0))
        )
        self.reel.sparks("spark", 9, frame, 22, x, y, 130 * size, size, seed)

    def fly(self, texture, start, length, begin, end, scale=1.0, way=faster, bend=0.0, turn=None):
        """From place to place, on a bent path, looking ahead unless it is turned."""
        (x1, y1), (x2, y2) = begin, end
        angle = math.degrees(math.atan2(y2 - y1, x2 - x1)) if turn is None else turn
        share = path((0, 0), (length - 1, 1, way))

        def side(frame):
            return bend * math.sin(math.pi * share(frame))

        return self.reel.actor(texture).act(
            start,
            length,
            (
                lambda f: x1 + (x2 - x1) * share(f) - side(f) * (y2 - y1),
                lambda f: y1 + (y2 - y1) * share(f) + side(f) * (x2 - x1),
            ),
            scale,
            rotation=angle,
            alpha=path((0, 0), (min(4, length - 1), 1)),
        )


def strikes(show):
    """Three blows from above, the heaviest in the middle."""
    show.reel.picture("bolt", lights.streak(show.ramp, 190, 34))
    for number, (place, size) in enumerate(zip([RIVALS[0], RIVALS[2], RIVALS[1]], (0.8, 0.8, 1.5))):
        start = 36 + 9 * number
        show.fly("bolt", start, 11, (place[0] - 330, -170), place, size)
        show.burst(start + 10, *place, size, number + 1)


def broadside(show):
    """A whole row of guns, one after the other."""
    show.reel.picture("bolt", lights.streak(show.ramp, 150, 26))
    for number in range(9):
        start, y = 32 + 4 * number, 90 + 62 * (number * 4 % 9)
        show.fly("bolt", start, 14, (-90, y + 70), (560, y), 1 + 0.4 * scattered(3, number), evenly)
        if number % 2 == 0:
            show.burst(start + 13, 560, y, 0.75, number)


def plates(show):
    """Armour closes around the emblem, and strength rises from it."""
    show.reel.picture("plate", lights.cells(show.ramp, 150, 15))
    for number in range(6):
        angle = math.tau * number / 6
        far = path((0, 420), (16, 138, faster), (21, 158), (46, 150))
        show.reel.actor("plate").act(
            30 + 3 * number,
            48,
            (lambda f: X + far(f) * math.cos(angle), lambda f: Y + far(f) * math.sin(angle)),
            path((0, 0.4), (16, 1), (47, 0.9)),
            rotation=number * 60,
            alpha=path((0, 0), (6, 1), (36, 1), (47, 0)),
        )
    rise(show, "glow", 0.3)


def rise(show, texture, size, count=16):
    for number in range(count):
        x = 70 + 500 * scattered(6, number)
        show.fly(
            texture,
            34 + round(26 * scattered(7, number)),
            34,
            (x, 760),
            (x + 30, 130),
            size * (0.6 + 0.8 * scattered(8, number)),
            softly,
            0.05,
            0,
        )


def wind(show):
    """Gusts that circle, wider and wider."""
    show.reel.picture("gust", lights.streak(show.ramp, 230, 20))
    for number in range(14):
        far = 130 + 22 * number
        begin = math.tau * scattered(5, number)
        turn = path((0, 0), (37, 3.6, slower))
        show.reel.actor("gust").act(
            28 + 2 * number,
            38,
            (
                lambda f: X + far * math.cos(begin + turn(f)),
                lambda f: Y + 0.62 * far * math.sin(begin + turn(f)),
            ),
            1,
            stretch=path((0, 0.3), (12, 1.1), (37, 0.3)),
            rotation=lambda f: math.degrees(begin + turn(f)) + 90,
            alpha=path((0, 0), (8, 1), (37, 0)),
        )


def filing(show):
    """Three stones are turned over, and come up red."""
    for label in ("blue", "red"):
        show.reel.picture(label, stone(label, 96).picture())
    for number, x in enumerate((130, 320, 510)):
        start = 34 + 8 * number
        wide = path((0, 0), (8, 1, beyond), (16, 1), (22, 0.02, faster))
        show.reel.actor("blue").act(start, 23, (x, 640), 1, stretch=wide)
        show.reel.actor("red").act(
            start + 22,
            34,
            (x, 640),
            path((0, 1.25), (12, 1), (26, 1), (33, 0, faster)),
            stretch=path((0, 0.02), (6, 1.1, slower), (11, 1)),
        )
        show.burst(start + 22, x, 640, 0.7, number)


def countdown(show):
    """Rings that close in like a clock running out, and what rises from them is not healthy."""
    for number in range(3):
        size = path((0, 3.2), (18, 1.35, faster), (22, 1.5, slower), (30, 1.2))
        show.reel.actor("ring").act(
            32 + 13 * number, 31, (X, Y), size, alpha=path((0, 0), (6, 1), (24, 1), (30, 0))
        )
    rise(show, "glow", 0.45, 22)


def chains(show):
    """Lightning ties everything down."""
    for seed in (1, 2):
        show.reel.picture(f"bolt {seed}", lights.bolt(show.ramp, 420, 90, seed))
    for number in range(10):
        angle = 36 * number * 3 + 12
        far = path((0, 300), (8, 120, faster), (14, 135))
        show.reel.actor(f"bolt {1 + number % 2}").act(
            32 + 4 * number,
            15,
            (
                lambda f: X + far(f) * math.cos(math.radians(angle + 90)),
                lambda f: Y + far(f) * math.sin(math.radians(angle + 90)),
            ),
            1,
            rotation=angle,
            alpha=lambda f: (1, 0.4, 1, 0.7)[f % 4] * (1 - f / 16),
        )
    show.burst(72, X, Y, 1.5)


def dome(show):
    """A shield, patched together and inflated."""
    show.reel.picture("dome", lights.cells(show.ramp, 380, 26))
    size = path(
        (0, 0.1), (9, 0.5, beyond), (16, 0.45), (25, 0.85, beyond), (32, 0.8), (42, 1.3, beyond), (62, 1.3)
    )
    show.reel.actor("dome").act(
        30, 62, (X, Y), size, rotation=lambda f: f, alpha=path((0, 0), (4, 1), (48, 1), (61, 0))
    )
    rise(show, "spark", 1, 12)


def siphon(show):
    """Every colour is drawn out of the other side."""
    for number, label in enumerate(("red", "yellow", "purple", "orange", "white", "blue")):
        show.reel.picture(label, lights.glow(RAMPS[label], 90))
        for drop in range(4):
            start = 30 + 3 * number + 7 * drop
            show.fly(
                label, start, 26, (700, 110 + 110 * number), (X, Y), 1 - 0.14 * drop, softly, 0.28 * (-1) ** number
            )
    show.burst(76, X, Y, 1.4)


def claws(show):
    """Three cuts across the board."""
    show.reel.picture("cut", lights.streak(show.ramp, 620, 46))
    for number in range(3):
        start, y = 38 + 7 * number, 470 + 130 * number
        long = path((0, 0.05), (6, 1.15, slower), (22, 1.2))
        show.reel.actor("cut").act(
            start,
            24,
            (320, y),
            path((0, 1), (8, 1.1), (23, 0.25)),
            stretch=long,
            rotation=24,
            alpha=path((0, 1), (12, 1), (23, 0)),
        )
        show.reel.sparks("spark", 10, start + 3, 24, 360, y + 20, 250, 1.2, number + 3, 70, 24)


def drips(show):
    """It only drips. It doesn't stop."""
    show.reel.picture("drop", lights.streak(show.ramp, 60, 20))
    for number in range(16):
        x, start = 60 + 520 * scattered(4, number), 30 + round(34 * scattered(9, number))
        show.fly(
            "drop", start, 18, (x, 120 + 160 * scattered(2, number)), (x, 800), 1 + 0.5 * scattered(1, number)
        )
        show.reel.actor("ring").act(
            start + 17, 12, (x, 800), path((0, 0.05), (11, 0.4, slower)), stretch=2, alpha=path((0, 1), (11, 0))
        )


@dataclass
class Power:
    gem: str
    sign: str
    deed: Callable


POWERS = by_row({
    "power-red-character": Power("red", "alert", strikes),
    "power-green-character": Power("orange", "medic", plates),
    "power-white-character": Power("white", "shield", wind),
    "power-blue-character": Power("blue", "cog", filing),
    "power-purple-character": Power("purple", "bell", countdown),
    "power-yellow-character": Power("yellow", "lock", chains),
    "power-red-solvanteer": Power("orange", "gun", broadside),
    "power-white-solvanteer": Power("yellow", "wrench", dome),
    "power-blue-common": Power("blue", "bolt", siphon),
    "power-green-talonwing": Power("yellow", "sword", claws),
    "power-purple-talonwing": Power("purple", "heart", drips),
})


@makes(*(f"{id}_power_anim/" for id in POWERS))
def power(item):
    look = POWERS[item.id]
    show = Show(item, look.gem, look.sign)
    look.deed(show)
    return show.finish()
