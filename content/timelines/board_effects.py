"""Effects over the gem board, which every battle may show."""

import math

from builder import makes
from gems import stone
from motion import beyond, evenly, faster, path, slower, softly
from style.colours import CYAN, PURPLE

from . import lights
from .reel import Reel

STONES = "yellow", "purple", "blue", "orange"  # those that all boards have


@makes("teletransport_gems/")
def teleport(item):
    """A gate opens under the gem, light stands up in it, and both fall together with a spark."""
    reel = Reel(item)
    reel.sequence("burst", 60)
    reel.picture("ring", lights.ring(CYAN))
    reel.picture("column", lights.column(CYAN))
    reel.picture("flare", lights.flare(CYAN))
    reel.picture("spark", lights.spark(CYAN))
    x, y = item.width / 2, item.height / 2

    gate = path((0, 0), (9, 0.85, slower), (30, 0.7), (42, 0, faster))
    for number in range(3):
        spin = 40 * number
        reel.actor("ring").act(
            3 * number,
            42,
            (x, y),
            lambda f: gate(f) * (1 - 0.16 * number),
            rotation=lambda f: spin + 9 * f,
            alpha=0.9,
        )
    reel.actor("column").act(
        8,
        32,
        (x, y - 14),
        path((0, 0.1), (6, 1.12, slower), (24, 1), (31, 0.2, faster)),
        stretch=path((0, 0.2), (6, 1.3), (10, 0.9), (24, 1), (31, 0.05)),
        alpha=path((0, 0), (4, 1), (26, 0.9), (31, 0)),
    )
    reel.actor("flare").act(34, 16, (x, y), path((0, 0.1), (4, 1.2, slower), (15, 0)), rotation=lambda f: 6 * f)
    reel.sparks("spark", 14, 36, 22, x, y, 108)
    return reel.result()


@makes("sort_panel/")
def shuffle(item):
    """Gems are drawn into a whirl over the board, which bursts and strews them over it. Drawn twice as large."""
    reel = Reel(item)
    reel.sequence("whirl", 96)
    reel.picture("ring", lights.ring(PURPLE, 200, 0.16))
    reel.picture("glow", lights.glow(PURPLE, 200))
    reel.picture("flare", lights.flare(PURPLE, 256, 12))
    reel.picture("spark", lights.spark(PURPLE, 40, 10))
    x, y = item.width / 2, item.height * 0.735  # the middle of the board

    power = path((0, 0), (20, 0.9, slower), (52, 1.1), (62, 0.2, faster), (66, 1.8, slower), (95, 1.2))
    reel.actor("glow").act(
        0, 90, (x, y), power, stretch=1.3, alpha=path((0, 0), (20, 0.8), (62, 1), (70, 0.9), (89, 0))
    )
    for number in range(3):
        size = path((0, 1.7), (50, 0.25, faster))
        start = number * 14
        reel.actor("ring").act(
            start,
            34,
            (x, y),
            lambda f: size(f * 1.5),
            stretch=1.15,
            rotation=lambda f: 8 * f,
            alpha=path((0, 0), (8, 0.8), (33, 0.3)),
        )

    for number in range(12):
        label = STONES[number % len(STONES)]
        reel.picture(label, stone(label, 34).picture())
        angle = math.tau * number / 12
        far = path((0, 190), (18, 120, slower), (54, 64, softly), (62, 8, faster), (66, 20), (88, 210, slower))
        turn = path((0, 0), (18, 0.5), (54, 4.6, faster), (62, 6.6, evenly), (88, 7.2, slower))

        def place(frame, angle=angle, far=far, turn=turn):
            around = angle + turn(frame)
            return x + far(frame) * math.cos(around), y + far(frame) * 0.74 * math.sin(around)

        reel.actor(label).act(
            2,
            89,
            place,
            path((0, 0), (14, 1, beyond), (54, 0.9), (62, 0.3), (72, 1.15), (88, 0.8)),
            rotation=lambda f: 11 * f,
            alpha=path((0, 0), (8, 1), (74, 1), (88, 0)),
        )
    reel.actor("flare").act(
        62,
        26,
        (x, y),
        path((0, 0.1), (5, 1.5, slower), (25, 0.6)),
        rotation=lambda f: 3 * f,
        alpha=path((0, 1), (8, 1), (25, 0)),
    )
    reel.sparks("spark", 20, 63, 30, x, y, 190, 1.2)
    return reel.result()
