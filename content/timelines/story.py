"""Animated cut-scenes."""

import math

from builder import makes
from motion import path, slower
from ships.fleet import ship_named
from style.colours import CYAN, PURPLE, Ramp
from style.sculpture import Part, Sculpture
from style.space import DUSK, higher, planet, sky
from style.treasure import QUARZINE, crystal, facets

from . import lights
from .reel import Reel, scattered

WORLD = Ramp(0x08122A, 0x12304E, 0x2A6478, 0x6A9C84, 0xD8E8C0)
BEGIN, LOOP = 9, 240  # what lies before the loop fades the picture in
HIGHEST_STAGE = 1600


def splinter(number, size):
    """A piece of the Gloam."""
    piece = Sculpture(
        Part(crystal(0.9 + 0.3 * scattered(1, number), 0.35, 0.3), QUARZINE, 0.9, glow=0.3, paint=facets)
    )
    piece = piece.turned(37 * number).turned(20, 0)
    return piece.photograph(
        round(size * 0.8), round(size * 1.5), centre=(0, -0.2), scale=size * 0.5, depth=4
    ).picture()


def ship(id, turn):
    return (
        ship_named(id).turned(turn).turned(-18, 0).photograph(260, 170, centre=(0, 0), scale=60, depth=5).picture()
    )


def wave(turns, shift=0.0):
    """A swing that fits the loop."""
    return lambda frame: math.sin(math.tau * (turns * (frame - BEGIN) / LOOP + shift))


def broken_gloam(item):
    """The light of a world hangs in pieces over it, above two who blame each other.

    Three boxes of text will lie at y 115 to 265, 490 to 645 and 870 to 1020: what counts stands between them.
    """
    reel = Reel(item, fps=30)
    length = BEGIN + LOOP
    reel.sequence("scene", length)
    width, height = item.size
    ground = higher(sky(width, height, 21, DUSK), HIGHEST_STAGE)
    planet(ground, width * 0.46, HIGHEST_STAGE / 2 + 862, 640, WORLD, 5, light=(-0.8, -0.46, 0.36))
    reel.picture("sky", ground.picture())
    reel.actor("sky").act(0, length, (width / 2, height / 2), 1.04, alpha=path((0, 0), (BEGIN, 1)))

    x, y = width / 2, 380
    reel.picture("glow", lights.glow(PURPLE, 300))
    reel.picture("flare", lights.flare(PURPLE, 300, 10))
    reel.picture("spark", lights.glow(CYAN, 24))
    fade = path((0, 0), (BEGIN, 1, slower))
    pulse = wave(3)
    reel.actor("glow").act(
        0, length, (x, y), lambda f: 1.9 + 0.16 * pulse(f), alpha=lambda f: fade(f) * (0.62 + 0.1 * pulse(f))
    )
    reel.actor("flare").act(
        0,
        length,
        (x, y),
        lambda f: 1.5 + 0.2 * pulse(f),
        rotation=lambda f: 360 * (f - BEGIN) / LOOP / 10 * 2,
        alpha=lambda f: fade(f) * 0.55,
    )

    for number, (dx, dy, size, tilt) in enumerate(
        [
            (0, -2, 226, 4),
            (-100, 20, 140, -32),
            (98, 12, 150, 28),
            (-66, -62, 84, -22),
            (70, -60, 76, 24),
            (-172, -26, 92, -54),
            (176, -30, 98, 58),
            (-166, 58, 58, -96),
            (160, 62, 62, 104),
            (-246, 24, 60, -72),
            (250, 12, 56, 80),
        ]
    ):
        reel.picture(f"splinter {number}", splinter(number, size))
        lift, roll = wave(1 + number % 2, number / 8), wave(1, number / 5)
        reel.actor(f"splinter {number}").act(
            0,
            length,
            (lambda f: x + dx * (1 + 0.05 * roll(f)), lambda f: y + dy + 9 * lift(f)),
            1,
            rotation=lambda f: tilt + 5 * roll(f),
            alpha=fade,
        )

    for id, side, turn in (("solvanteer-1", -1, 24), ("solvanteer-d-1", 1, 156)):
        reel.picture(id, ship(id, turn))
        bob, drift = wave(2, side / 6), wave(1, side / 5)
        reel.actor(id).act(
            0,
            length,
            (lambda f: x + side * (178 + 7 * drift(f)), lambda f: 712 - 6 * side + 6 * bob(f)),
            1,
            rotation=lambda f: 2 * drift(f),
            alpha=fade,
        )

    for number in range(26):
        place = width * scattered(2, number), height * 0.75 * scattered(3, number)
        blink = wave(2 + number % 4, scattered(4, number))
        reel.actor("spark").act(
            0,
            length,
            (place[0], lambda f: place[1] + 8 * wave(1, number / 9)(f)),
            0.4 + 0.8 * scattered(5, number),
            alpha=lambda f: fade(f) * max(0, blink(f)),
        )
    return reel.result()


SCENES = {"vey-1-1/1": broken_gloam}


@makes("<scene>_timeline/")
def scene(item):
    return SCENES[item.id](item)
