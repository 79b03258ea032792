"""What ships have in common. A ship is about four units long, its bow at positive x, its keel at positive y."""

import numpy

from style.colours import Ramp, colour, mix
from style.sculpture import Part
from style.solids import limb, ring

ENGINE_BLUE = Ramp(0x0A50C0, 0x1488F0, 0x30BCFF, 0x80E4FF, 0xF0FFFF)
ENGINE_RED = Ramp(0xB01408, 0xF03C10, 0xFF7828, 0xFFB450, 0xFFF8D0)
GLASS = Ramp(0x02122E, 0x06305C, 0x0E68A8, 0x58C4F4, 0xE4FBFF)


def seams(points, colours, *lines, width=0.011, strength=0.45):
    """Dark joints between plates: each line is an axis and the places of its joints."""
    for axis, places in lines:
        gap = numpy.min([abs(points[axis] - place) for place in places], 0)
        colours = colours * (1 - strength * numpy.clip((width - gap) / 0.006 + 0.5, 0, 1))[:, None]
    return colours


def windows(points, colours, y, first, last, count, size=0.035, shine=colour(0xFFE9A0)):
    """A row of lit portholes along the hull."""
    step = (last - first) / (count - 1)
    nearest = numpy.clip(numpy.round((points[0] - first) / step), 0, count - 1) * step + first
    distance = numpy.hypot(points[0] - nearest, points[1] - y)
    colours = colours * (1 - 0.7 * numpy.clip((size * 1.5 - distance) / 0.012, 0, 1))[:, None]
    return mix(colours, shine, numpy.clip((size - distance) / 0.012, 0, 1)[:, None])


def engine(x, y, z, radius, metal, fire=ENGINE_BLUE):
    """A nozzle that looks to the stern, and the light in it."""
    return [
        Part(ring((x, y, z), radius, radius * 0.22, 0), metal, 0.5),
        Part(limb((x, y, z), (x + radius, y, z), radius * 0.9), metal, 0.3),
        Part(limb((x - radius * 0.25, y, z), (x, y, z), radius * 0.72), fire, 0, glow=0.75),
    ]
