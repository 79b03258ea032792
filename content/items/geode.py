"""Crystals as they grow: in a bush, from one root."""

import math

import numpy

from style.canvas import Canvas
from style.colours import NIGHT, colour
from style.sculpture import Part
from style.solids import box, egg, within
from style.stage import Camera, Lamp, Stage, placed
from style.treasure import QUARZINE, crystal, facets

from .treasure_chest import DARK


def geode(width, height, reach, size, zoom):
    """The tallest stand in the middle, the others lean outwards."""
    random = numpy.random.default_rng(3)
    rise, deep = reach * 0.45, reach * 0.62
    root = within(egg((0, 0, 0), (reach * 0.7, rise * 0.9, deep * 0.85)), box((0, -1, 0), (4, 1.04, 4)))
    things = [Part(root, DARK, 0.3)]
    places = []
    for _ in range(3000):
        x, z = random.uniform(-1, 1), random.uniform(-1, 1)
        if math.hypot(x, z) < 1 and all(
            math.hypot(x - a, (z - b) * 0.8) * reach > size * 0.74 for a, b in places
        ):
            places.append((x, z))
    for x, z in places:
        up = math.sqrt(1 - x * x - z * z)
        stone = Part(
            crystal(random.uniform(0.9, 1.3), 0.55, random.uniform(0.3, 0.4)), QUARZINE, 0.9, 0.25, facets
        )
        lean_x, lean_z = 62 * x + random.normal(0, 8), 50 * z + random.normal(0, 8)
        length = size * (1.1 + up * random.uniform(0.4, 1.1))
        things += placed([stone], x * reach * 0.8, -rise * up, z * deep, 0, length, tilt=-lean_z, roll=lean_x)

    canvas, camera = Canvas(width * 2, height * 2, 1), Camera((0, -4.4, 11.2), (0, -0.58, 0), zoom)
    x, y, _ = camera.shown(canvas, (0, 0, 0.1))
    canvas.paint(numpy.clip(1 - canvas.distance(x, y, 3) / (0.16 * canvas.width), 0, 1) ** 0.7 * 0.5, NIGHT)
    lamp = Lamp((-0.6, -2.6, 1.6), colour(0xC070FF) * 0.5, 1.5)
    Stage(*things, lamps=[lamp], haze=(colour(0x2A3A8C), 900), far=30).film(canvas, camera, bloom=0.3)
    canvas.width, canvas.height, canvas.detail = width, height, 2
    return canvas
