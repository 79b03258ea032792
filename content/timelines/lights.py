"""The light of which effects are made."""

import math

import numpy

from style.canvas import Canvas
from style.colours import WHITE, Ramp, mix
from style.effects import lightning, strike
from style.shapes import regular
from style.space import clouds

FIRE = Ramp(0x596178, 0x5E5862, 0x962414, 0xF0560E, 0xFFB428, 0xFFF3B4)  # from its smoke to its heart


def glow(ramp, size=128):
    """A soft ball of light, white in its middle."""
    canvas = Canvas(size, size, 1)
    near = numpy.clip(1 - canvas.distance(size / 2, size / 2) / (size / 2), 0, 1)
    canvas.paint(near**2, ramp[3], 0.8)
    canvas.paint(near**6, WHITE)
    return canvas.picture()


def ring(ramp, size=160, width=0.1):
    """A wave that runs outwards: sharp at its front, soft behind."""
    canvas = Canvas(size, size, 2)
    away = canvas.distance(size / 2, size / 2) / (size / 2)
    front = numpy.clip((0.96 - away) * size / 4, 0, 1)
    canvas.paint(front * numpy.clip((away - 0.96 + width * 3) / (width * 3), 0, 1) ** 2, ramp[3], 0.7)
    canvas.paint(front * numpy.clip((away - 0.96 + width) / width, 0, 1) ** 2, ramp[4])
    return canvas.picture()


def flare(ramp, size=192, rays=8):
    """A flash with long and short rays."""
    canvas = Canvas(size, size, 2)
    rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32) / canvas.detail - size / 2
    away = canvas.distance(size / 2, size / 2) / (size / 2)
    beams = abs(numpy.cos(numpy.arctan2(rows, columns) * rays / 2)) ** 18
    long = abs(numpy.cos(numpy.arctan2(rows, columns))) ** 60
    canvas.paint(numpy.clip(1 - away / 0.75, 0, 1) ** 1.5 * beams, ramp[3], 0.9)
    canvas.paint(numpy.clip(1 - away, 0, 1) ** 1.3 * long, ramp[4], 0.95)
    canvas.paint(numpy.clip(1 - away / 0.42, 0, 1) ** 1.6, mix(ramp[4], WHITE, 0.5))
    return canvas.picture()


def streak(ramp, width=96, height=16):
    """A bolt of light that flies to the right."""
    canvas = Canvas(width, height, 2)
    across = abs(canvas.rows() - 0.5) * 2
    along = canvas.columns() ** 1.7 * numpy.clip((1 - canvas.columns()) * width / height * 1.6, 0, 1)
    canvas.paint(numpy.clip(1 - across, 0, 1) ** 1.5 * along, ramp[3], 0.95)
    canvas.paint(numpy.clip(1 - across * 2.4, 0, 1) * along, WHITE)
    return canvas.picture()


def jets(ramp, count=8, width=110, height=30):
    """An engine's flame as it flickers. Its root is at the right end."""
    pictures = []
    for number in range(count):
        time = math.tau * number / count
        canvas = Canvas(width, height, 2)
        away = (1 - canvas.columns()) / (0.86 + 0.09 * math.sin(time) + 0.05 * math.sin(3 * time + 1))
        across = abs(canvas.rows() - 0.5 - 0.07 * away * numpy.sin(11 * away - 2 * time)) * 2
        wide = (0.5 + 1.1 * numpy.clip(away, 0, 1)) * numpy.clip(1 - away, 0, 1) ** 0.9
        flame = numpy.clip(1 - across / numpy.maximum(wide, 0.01), 0, 1) * numpy.clip(away * 12, 0, 1)
        fades = numpy.clip(1 - away, 0, 1) ** 0.5
        canvas.paint(flame**0.8 * fades, mix(ramp[2], ramp[3], flame[..., None]))
        knots = 0.7 + 0.3 * numpy.cos(24 * away - 2 * time)
        canvas.paint(numpy.clip(flame * 2.4 - 1.2, 0, 1) * fades * knots, mix(ramp[4], WHITE, 0.5))
        pictures.append(canvas.picture())
    return pictures


def burning(count=14, width=150, height=76):
    """Fire that breaks out at the left end and is blown to the right, where it ends in smoke."""
    pictures = []
    edges = clouds((height, width), 8, 26)
    for number in range(count):
        canvas = Canvas(width, height, 1)
        tongues = sorted(((tongue / 13 + number / count) % 1, tongue) for tongue in range(13))
        for age, tongue in reversed(tongues):
            x = 15 + (width - 42) * age
            y = height / 2 + 10 * age * math.sin(tongue * 2.4) + 3 * math.sin(tongue * 5 + 7 * age)
            radius = 4 + 22 * age**0.8
            torn = numpy.roll(edges, (tongue * 17, round(x)), (0, 1))
            body = numpy.clip(1.25 - canvas.distance(x, y, 1.25) / radius - 0.75 * torn, 0, 1) ** 0.7
            fades = min(1, 9 * age) * min(1, 2.6 * (1 - age))
            canvas.paint(body, FIRE.at(numpy.clip(0.9 - 1.5 * age + 0.35 * body, 0, 1)), 0.92 * fades)
        pictures.append(canvas.picture())
    return pictures


def spark(ramp, width=40, height=12):
    return streak(ramp, width, height)


def column(ramp, width=90, height=240):
    """A beam that stands upright and thins out at both ends."""
    canvas = Canvas(width, height, 1)
    across = abs(canvas.columns() - 0.5) * 2
    ends = numpy.clip(4 - abs(canvas.rows() - 0.5) * 8, 0, 1)
    canvas.paint(numpy.clip(1 - across, 0, 1) ** 1.6 * ends, ramp[3], 0.75)
    canvas.paint(numpy.clip(1 - across * 3, 0, 1) * ends, WHITE, 0.95)
    return canvas.picture()


def bolt(ramp, width=240, height=70, seed=1):
    """A lightning from the left end to the right one."""
    canvas = Canvas(width, height, 2)
    strike(canvas, lightning((5, height / 2), (width - 5, height / 2), seed, 0.14), 2.2, ramp[3])
    return canvas.picture()


def shard(ramp, size=34):
    """A splinter of crystal."""
    canvas = Canvas(size, size, 3)
    body = canvas.polygon([(size * x, size * y) for x, y in ((0.08, 0.42), (0.55, 0.1), (0.94, 0.5), (0.5, 0.86))])
    canvas.solid(body, ramp, bevel=size * 0.3, brightness=0.55, contrast=0.9, gloss=0.9)
    return canvas.picture()


def cells(ramp, size=200, cell=17):
    """A dome of force: six-sided cells that grow brighter towards its edge."""
    canvas = Canvas(size, size, 2)
    middle, radius = size / 2, size / 2 - 3
    away = canvas.distance(middle, middle) / radius
    dome = numpy.clip((1 - away) * radius, 0, 1)
    canvas.paint(dome * (0.1 + 0.5 * away**3), ramp[2])
    net = 0
    step = cell * 1.5
    for column_number in range(-9, 10):
        for row in range(-9, 10):
            x = middle + column_number * step
            y = middle + (row + column_number % 2 / 2) * cell * 1.732
            if (x - middle) ** 2 + (y - middle) ** 2 < (radius + cell) ** 2:
                net = numpy.maximum(net, canvas.line(regular(x, y, cell, 6, 30), 1.1, closed=True))
    canvas.paint(net * dome * (0.15 + 0.75 * away**2), ramp[4])
    canvas.paint(dome * numpy.clip((away - 0.9) / 0.1, 0, 1) ** 1.5, ramp[4], 0.95)
    return canvas.picture()
