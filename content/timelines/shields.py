"""What protects a ship, and what it looks like when that is hit or grows again."""

import math

import numpy

from builder import makes
from motion import faster, path, slower, softly
from style.canvas import Canvas
from style.colours import CYAN, WHITE, mix
from style.space import clouds

from . import lights
from .reel import Reel, scattered


@makes("shield/")
def bubble(item):
    """The shield flares up all around, trembles and sinks away."""
    reel = Reel(item)
    reel.sequence("hit", 42)
    reel.picture("cells", lights.cells(CYAN, 232))
    reel.picture("ring", lights.ring(CYAN, 200, 0.2))
    x, y = item.width / 2, item.height / 2
    size = path((0, 0.82), (4, 1.04, slower), (9, 0.96), (14, 1), (41, 1.03))
    light = path((0, 0), (3, 1), (7, 0.6), (11, 0.95), (16, 0.7), (41, 0, softly))
    reel.actor("cells").act(0, 42, (x, y), size, rotation=lambda f: 0.5 * math.sin(f), alpha=light)
    reel.actor("ring").act(
        2, 26, (x, y), path((0, 0.2), (25, 1.15, slower)), alpha=path((0, 0.9), (12, 0.6), (25, 0))
    )
    return reel.result()


@makes("shield_impact/")
def hit(item):
    reel = Reel(item)
    reel.sequence("hit", 30)
    reel.picture("flare", lights.flare(CYAN, 80))
    reel.picture("ring", lights.ring(CYAN, 76, 0.2))
    x, y = item.width / 2, item.height / 2
    reel.actor("flare").act(0, 22, (x, y), path((0, 0.4), (3, 1, slower), (21, 0.15)), rotation=lambda f: 5 * f)
    reel.actor("ring").act(1, 29, (x, y), path((0, 0.1), (28, 1, slower)), alpha=path((0, 1), (14, 0.8), (28, 0)))
    return reel.result()


def cloud(seed):
    """A wisp of a nebula. It is shown as light that adds up."""
    canvas = Canvas(300, 300, 1)
    away = canvas.distance(150, 150) / 148
    mist = clouds(canvas.alpha.shape, seed, 130)
    body = numpy.clip(1 - away, 0, 1) ** 0.8 * numpy.clip((mist - 0.38) * 2.4, 0, 1)
    canvas.paint(body, mix(CYAN[2], WHITE, 0.45 * body[..., None]), 0.85)
    return canvas.picture()


@makes("nebulosa/")
def recharge(item):
    """Mist gathers around the ship and is drawn in as new strength. The clip rests on its first frame, which is
    empty."""
    reel = Reel(item)
    start = reel.sequence("alpha_60", 110)
    for seed in (3, 8):
        reel.picture(f"cloud {seed}", cloud(seed))
    reel.picture("glow", lights.glow(CYAN))
    reel.picture("ring", lights.ring(CYAN, 200, 0.12))
    x, y = item.width / 2, item.height / 2

    gather = path((0, 1.45), (70, 0.8), (88, 0.25, faster), (94, 1.15, slower), (107, 1.3))
    for number, seed in enumerate((3, 8, 3)):
        turn = (-1) ** number * 1.4
        light = path((0, 0), (24, 0.85), (82, 0.9), (92, 0.7), (107, 0))
        reel.actor(f"cloud {seed}").act(
            start + 1, 108, (x, y), gather, rotation=lambda f: 120 * number + turn * f, alpha=light
        )
    for number in range(18):
        angle, late = math.tau * scattered(2, number), round(50 * scattered(5, number))
        far = path((0, 190), (34, 10, faster))
        reel.actor("glow").act(
            start + 6 + late,
            35,
            (
                lambda f: x + far(f) * math.cos(angle + 0.03 * f),
                lambda f: y + far(f) * math.sin(angle + 0.03 * f),
            ),
            0.09 + 0.1 * scattered(9, number),
            alpha=path((0, 0), (10, 1), (34, 0.6)),
        )
    reel.actor("ring").act(start + 88, 21, (x, y), path((0, 0.1), (20, 1.5, slower)), alpha=path((0, 1), (20, 0)))
    return reel.result()
