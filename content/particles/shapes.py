"""What one particle looks like: soft and white, the effect colours it. They fade out before the picture ends."""

import numpy

from style.canvas import Canvas
from style.colours import WHITE
from style.space import clouds


def away(canvas):
    """Across, down and from the middle, 1 at the picture's edge."""
    x, y = canvas.columns() * 2 - 1, canvas.rows() * 2 - 1
    return x, y, numpy.hypot(x, y)


def glow(canvas):
    distance = away(canvas)[2]
    canvas.paint(numpy.clip(1 - distance, 0, 1) ** 2, WHITE)


def spark(canvas):
    """A glowing crumb."""
    distance = away(canvas)[2]
    canvas.paint(numpy.exp(-((distance / 0.22) ** 2)) + 0.3 * numpy.clip(1 - distance, 0, 1) ** 2, WHITE)


def glint(canvas):
    """A point of light with four rays."""
    x, y, distance = away(canvas)
    core = numpy.exp(-((distance / 0.16) ** 2)) + 0.35 * numpy.exp(-((distance / 0.4) ** 2))
    rays = sum(
        numpy.exp(-((across / 0.045) ** 2)) * numpy.clip(1 - abs(along), 0, 1) ** 1.6
        for along, across in ((x, y), (y, x))
    )
    canvas.paint(numpy.clip((core + rays) * fading(distance), 0, 1), WHITE)


def flash(canvas):
    """Rays of uneven length all around."""
    x, y, distance = away(canvas)
    turn = numpy.arctan2(y, x)
    rays = 0.5 + 0.25 * numpy.sin(turn * 9 + 0.7) + 0.25 * numpy.sin(turn * 14 + 2)
    light = numpy.exp(-((distance / 0.3) ** 2)) + rays**2 * numpy.clip(1 - distance, 0, 1) ** 1.5
    canvas.paint(numpy.clip(light * fading(distance), 0, 1), WHITE)


def ring(canvas):
    distance = away(canvas)[2]
    line = numpy.exp(-(((distance - 0.84) / 0.05) ** 2))
    inside = 0.3 * numpy.clip(distance, 0, 1) ** 4 * (distance < 0.84)
    canvas.paint(numpy.clip(line + inside, 0, 1) * fading(distance), WHITE)


def puff(canvas):
    """A cloud whose border is frayed."""
    distance = away(canvas)[2]
    cloud = clouds(canvas.alpha.shape, 5, 30 * canvas.detail)
    canvas.paint(numpy.clip(1.15 - distance - 0.75 * cloud, 0, 1) ** 1.2 * fading(distance), WHITE)


def dash(canvas, upright=False):
    """A streak of light, level or upright."""
    x, y, distance = away(canvas)
    along, across = (y, x) if upright else (x, y)
    width = numpy.clip(1 - along**2, 0.02, 1)
    light = numpy.exp(-((across / width / 0.1) ** 2)) + 0.5 * numpy.exp(-((across / width / 0.32) ** 2))
    canvas.paint(numpy.clip(light, 0, 1) * numpy.clip(1 - abs(along), 0, 1) ** 0.8 * fading(distance), WHITE)


def pillar(canvas):
    dash(canvas, upright=True)


def splinter(canvas):
    """A chip of a cut stone: a bright face and two in its shadow."""
    tip, foot, left, right, ridge = [canvas.width * part for part in (0.06, 0.94, 0.3, 0.72, 0.46)]
    middle = canvas.width * 0.4
    canvas.paint(canvas.polygon([(ridge, tip), (right, middle), (ridge, foot), (left, middle * 1.2)]), WHITE * 0.93)
    canvas.paint(canvas.polygon([(ridge, tip), (ridge, foot), (left, middle * 1.2)]), WHITE)
    canvas.paint(canvas.polygon([(ridge, middle), (right, middle), (ridge, foot)]), WHITE * 0.8)


def stone(canvas):
    """A rock with a light from the upper left."""
    random = numpy.random.default_rng(4)
    middle, corners = canvas.width / 2, 11
    turns = numpy.arange(corners) / corners * 2 * numpy.pi
    reach = random.uniform(0.3, 0.47, corners) * canvas.width
    outline = [(middle + r * numpy.cos(a), middle + r * 0.85 * numpy.sin(a)) for r, a in zip(reach, turns)]
    body = canvas.polygon(outline, 3)
    light = canvas.relief(body, canvas.width * 0.22, roundness=1, softness=0.8)
    canvas.paint(body, WHITE * numpy.clip(light, 0.12, 1)[..., None])


def fading(distance):
    return numpy.clip((1 - distance) * 5, 0, 1)
