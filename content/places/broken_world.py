"""A world that has burst: cracks run over it, a piece has come off, and the fire within shows."""

import numpy
from scipy import ndimage

from style.canvas import Canvas
from style.colours import Ramp, colour, mix
from style.sculpture import SUN, Part, Sculpture
from style.solids import ball, length, moved, slab, unit, vector, within, without
from style.space import grain

CRUST = Ramp(0x0A0614, 0x2A1834, 0x5A3448, 0x94606A, 0xDCB0A0)
ASH = Ramp(0x050410, 0x181028, 0x34203C, 0x604050, 0xA87C7C)
MAGMA = Ramp(0x2A0410, 0x7C0C14, 0xE83810, 0xFFA028, 0xFFF4C0)
WOUND = unit(vector(0.62, -0.42, 0.66))  # where the piece was


def tangents(place):
    """Two directions along the ground."""
    one = unit(numpy.cross(place, vector(0.3, 1, 0.2)))
    return one, numpy.cross(place, one)


def cracks(seed=8, count=9):
    """Ways from the wound over the ground, as rows of start, end and width. They branch and thin out."""
    random = numpy.random.default_rng(seed)
    one, other = tangents(WOUND)
    result, open_ends = [], []
    for number in range(count):
        turn = (number + random.uniform(-0.3, 0.3)) / count * 2 * numpy.pi
        way = one * numpy.cos(turn) + other * numpy.sin(turn)
        length = random.choice([0.5, 0.9, 1.5], p=[0.35, 0.35, 0.3])
        open_ends.append((unit(WOUND + way * 0.5), way, 0.02 + 0.022 * length * random.uniform(0.7, 1), length))
    while open_ends:
        place, way, width, left = open_ends.pop()
        whole = left
        while left > 0:
            way = unit(way - place * (way @ place))
            bend = random.normal(0, 0.5)
            step = random.uniform(0.03, 0.11)
            end = unit(place + (way * numpy.cos(bend) + numpy.cross(place, way) * numpy.sin(bend)) * step)
            result.append((place, end, width * (left / whole) ** 0.7 + 0.0015))
            if random.random() < 0.42 and left > 0.12:
                side = random.choice([-1, 1]) * random.uniform(0.45, 0.95)
                branch = way * numpy.cos(side) + numpy.cross(place, way) * numpy.sin(side)
                open_ends.append((end, branch, width * (left / whole) * 0.5, left * random.uniform(0.25, 0.6)))
            place, left = end, left - step
    return result


CRACKS = cracks()


def heat(points):
    """1 in the middle of a crack, 0 at its edges, below 0 around it: its distance in cracks' widths."""
    points = points + 0.018 * (numpy.stack([grain(points, seed, 0.12) for seed in (1, 2, 3)]) - 0.5)
    nearest = numpy.full(points.shape[1], -9, numpy.float32)
    for start, end, width in CRACKS:
        near = numpy.flatnonzero(length(points - ((start + end) / 2)[:, None]) < 0.07 + 9 * width)
        way = end - start
        rows = points[:, near] - start[:, None]
        share = numpy.clip((way @ rows) / (way @ way), 0, 1)
        nearest[near] = numpy.maximum(nearest[near], 1 - length(rows - way[:, None] * share) / width)
    return nearest


def lands(points):
    """How high the ground is, 0 to 1."""
    return grain(points, 11, 0.9, 5) * 0.7 + abs(grain(points, 12, 0.35, 5) - 0.5) * 0.8


def ground(points, light, colours):
    """Ash and rock on the crust, fire below it."""
    height = lands(points)
    slope = (height - lands(points + SUN[:, None] * 0.012)) * 9
    light = light**1.5 * 1.1  # no air softens the shadows
    plains = numpy.clip((height - 0.42) * 5, 0, 1)
    surface = mix(ASH.at(light * 0.95 + slope * light), CRUST.at(light * 0.95 + slope * light), plains[:, None])
    fire = heat(points)
    surface = surface * (1 - 0.6 * numpy.clip(1 + fire * 1.5, 0, 1))[:, None]
    surface = surface + MAGMA[2] * (0.5 * numpy.clip(1 + fire / 5, 0, 1) ** 3)[:, None]
    surface = mix(surface, MAGMA.at(0.45 + 0.65 * numpy.clip(fire, 0, 1)), numpy.clip(fire * 4, 0, 1)[:, None])
    rise = length(points)
    veins = grain(points, 21, 0.3, 5) - 0.5
    inside = MAGMA.at(numpy.clip(1.0 - 1.08 * numpy.clip((rise - 0.3) / 0.66, 0, 1) ** 0.8 + veins * 0.9, 0, 1))
    rock = CRUST.at(light * 0.7 + 0.1 + veins * 0.4)
    inside = mix(inside, rock, numpy.clip((rise - 0.93 + veins * 0.08) * 30, 0, 1)[:, None])
    return mix(surface, inside, (rise < 0.985)[:, None])


def split(points):
    """Where the piece is torn off: a crooked cone."""
    shift = 0.1 * (grain(points, 31, 0.5) - 0.5) + 0.04 * (grain(points, 32, 0.14) - 0.5)
    return SIDES(points) + shift


def wedge():
    one, other = tangents(WOUND)
    planes = []
    for turn, slope, reach in (
        (10, 0.6, 0.06),
        (85, 0.5, 0.02),
        (150, 0.62, 0.08),
        (215, 0.5, 0.03),
        (290, 0.56, 0.05),
    ):
        way = one * numpy.cos(numpy.radians(turn)) + other * numpy.sin(numpy.radians(turn))
        planes.append(slab(way - WOUND * slope, reach))
    return within(*planes)


SIDES = wedge()


def world():
    return Sculpture(Part(without(ball((0, 0, 0), 1), split), CRUST, 0.05, paint=ground))


def piece():
    """What has come off, around its own middle."""
    torn = within(ball((0, 0, 0), 1), split, slab(-WOUND, -0.5))
    middle = WOUND * 0.84

    def paint(points, *rest):
        return ground(points + middle[:, None], *rest)

    return Sculpture(Part(moved(torn, *-middle), CRUST, 0.05, paint=paint))


def splinter(seed):
    """A broken stone, its side towards the fire red-hot."""
    random = numpy.random.default_rng(seed)
    cuts = [slab(way, random.uniform(0.4, 0.75)) for way in random.standard_normal((9, 3))]

    def paint(points, light, colours):
        warm = numpy.clip(0.1 - 0.9 * points[0] + 0.5 * points[1], 0, 1) ** 1.5
        return colours + MAGMA[3] * (0.9 * warm)[:, None]

    return Sculpture(Part(within(ball((0, 0, 0), 1), *cuts), ASH, 0.05, paint=paint))


def broken_world(canvas, x, y, radius):
    """Painted with its middle at (x, y); the piece drifts off to the upper right."""
    wound_x, wound_y = x + WOUND[0] * radius, y + WOUND[1] * radius
    for size, tone, strength in ((1.9, 0xB02818, 0.55), (0.9, 0xFF7030, 0.5)):
        light = numpy.clip(1 - canvas.distance(wound_x, wound_y) / (radius * size), 0, 1) ** 2
        canvas.colours += colour(tone) * (light * strength)[..., None]
    random = numpy.random.default_rng(12)
    things = [
        (world(), 0, 0, radius),
        (piece().turned(38).turned(-30, 0).turned(12, 2), 1.26, -0.66, radius * 0.82),
    ]
    for number in range(34):
        away, turn = random.uniform(0.85, 2.6), random.normal(-0.55, 0.42)
        size = (
            radius
            * random.choice([0.014, 0.026, 0.05, 0.09], p=[0.4, 0.35, 0.17, 0.08])
            * random.uniform(0.8, 1.2)
        )
        things.append((splinter(number), away * numpy.cos(turn), away * numpy.sin(turn), size))
    fire = Canvas(canvas.width, canvas.height, canvas.detail)
    for thing, dx, dy, size in things:
        width = round(size * 2.4) + 4
        if not -width / 2 < y + dy * radius < canvas.height or x + dx * radius - width / 2 > canvas.width:
            continue
        photograph = thing.photograph(
            width, width, (0, 0), size, canvas.detail, rim=colour(0xFF9070), rim_strength=0.4
        )
        fire.place(photograph, x + dx * radius - width / 2, y + dy * radius - width / 2)
    canvas.place(fire)
    hot = fire.colours * numpy.clip(fire.colours[..., :1] * 2 - 1.1, 0, 1)
    for reach, strength in ((3, 0.2), (14, 0.3), (40, 0.5)):
        canvas.colours += (
            ndimage.gaussian_filter(hot, (reach * canvas.detail, reach * canvas.detail, 0)) * strength
        )
