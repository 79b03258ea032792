"""What players collect: coins of the premium currency, crystals of quarzine."""

import math

import numpy

from .colours import Ramp
from .sculpture import Part, Sculpture
from .solids import box, dot, drum, hull, joined, moved, turned, vector, within, without

QUARZINE = Ramp(0x16085A, 0x4A18B4, 0x8E3CF4, 0xC878FF, 0xF8DCFF)
MINTED = Ramp(0x541804, 0xAC5406, 0xEC980E, 0xFFCC34, 0xFFF4B0)


def coin():
    """A thick coin with a shard on it, one unit in radius, facing the viewer."""
    plate = without(drum((0, 0, 0), 1, 0.16, 0.05), drum((0, 0, 0.2), 0.76, 0.1, 0.03))
    back = drum((0, 0, -0.1), 0.8, 0.04)
    shard = within(
        hull([(0, -0.6), (0.34, -0.1), (0, 0.6), (-0.34, -0.1)], 0.3),
        turned(box((0, 0, -0.6), (1.2, 1.2, 0.82)), 16, 1, (0, 0, 0.2)),
        turned(box((0, 0, -0.6), (1.2, 1.2, 0.82)), -16, 1, (0, 0, 0.2)),
    )
    return joined(plate, back, shard)


def crystal(head=1.0, foot=0.5, width=0.3):
    """A six-sided crystal with a pointed head and a longer foot."""
    angles = numpy.radians(range(10, 370, 60))
    shaft = hull([(width * math.sin(angle), width * math.cos(angle)) for angle in angles], 2, axis=1)
    slopes = []
    for angle in angles + math.radians(30):
        for rise, tip in ((-0.66, -head), (0.34, foot)):
            normal = vector(math.sin(angle), rise, math.cos(angle)) / math.hypot(1, rise)
            slopes.append((normal, float(normal[1] * tip)))

    def distance(points):
        result = shaft(points)
        for normal, reach in slopes:
            result = numpy.maximum(result, dot(points, normal) - reach)
        return result

    return distance


def cluster():
    """Crystals from one root."""
    return joined(
        moved(crystal(1.0, 0.9, 0.31), 0, 0.05, 0),
        turned(moved(crystal(0.72, 0.75, 0.22), 0, 0, 0.16), 38, 2, (-0.05, 0.75, 0)),
        turned(moved(crystal(0.62, 0.75, 0.2), 0, 0.1, 0.2), -40, 2, (0.05, 0.75, 0)),
        turned(moved(crystal(0.2, 0.7, 0.15), 0, 0.15, 0.32), 12, 2, (0, 0.75, 0)),
    )


def facets(points, light, colours):
    """Crystals glow from within, more towards their roots."""
    depth = numpy.clip(points[1] * 0.6 + 0.3, 0, 1)[:, None]
    return colours + vector(0.10, 0.22, 0.20) * depth


COIN = Part(coin(), MINTED, 0.45)
CLUSTER = Part(cluster(), QUARZINE, 0.9, paint=facets)


def coin_picture(width, height, size, turn=20):
    """A canvas with one coin, seen a little from the side."""
    return Sculpture(COIN).turned(turn).turned(12, 0).photograph(width, height, (0, 0), size / 2.1, detail=3)


def crystal_picture(width, height, size):
    return Sculpture(CLUSTER).photograph(width, height, (0.0, 0.0), size / 1.9, detail=3)
