"""Lightning, ice and blasts."""

import cairo
import numpy
from scipy import ndimage
from scipy.spatial import cKDTree

from .colours import WHITE, colour, mix
from .space import clouds, ridges


def lightning(start, end, seed, sway=0.16, steps=6):
    """A jagged line between two points."""
    random = numpy.random.default_rng(seed)
    points = numpy.array([start, end], float)
    reach = numpy.hypot(*(points[1] - points[0])) * sway
    for _ in range(steps):
        middles = (points[:-1] + points[1:]) / 2 + random.uniform(-reach, reach, (len(points) - 1, 2))
        joined = numpy.empty((len(points) + len(middles), 2))
        joined[::2], joined[1::2] = points, middles
        points, reach = joined, reach * 0.5
    return [tuple(point) for point in points]


def strike(canvas, path, width, tone, strength=1.0):
    """A lightning with its glow."""
    line = canvas.line(path, width)
    canvas.glow(line, tone, width * 2.4, 1.6 * strength)
    canvas.paint(canvas.line(path, width * 1.5), mix(tone, WHITE, 0.45), strength)
    canvas.paint(line, WHITE, strength)


def branches(start, end, seed, width, depth=3):
    """A bolt that thins out and splits on its way: its pieces as start, end and width."""
    random = numpy.random.default_rng(seed)
    path = lightning(start, end, seed, 0.13, 5)
    pieces = []
    for number, (one, other) in enumerate(zip(path, path[1:])):
        left = 1 - number / len(path)
        pieces.append((one, other, width * (0.12 + 0.88 * left**0.8)))
        if depth > 1 and 3 < number < len(path) - 6 and random.random() < 0.14:
            turn = numpy.radians(random.choice([-1, 1]) * random.uniform(24, 58))
            way = numpy.array(end) - start
            way = way * left * random.uniform(0.4, 0.8)
            tip = (
                one[0] + way[0] * numpy.cos(turn) - way[1] * numpy.sin(turn),
                one[1] + way[0] * numpy.sin(turn) + way[1] * numpy.cos(turn),
            )
            pieces += branches(one, tip, seed * 7 + number, width * left * 0.55, depth - 1)
    return pieces


def pieces_mask(canvas, pieces, thickness=1.0):
    def draw(context):
        context.set_line_cap(cairo.LINE_CAP_ROUND)
        for one, other, width in pieces:
            context.set_line_width(width * thickness)
            context.move_to(*one)
            context.line_to(*other)
            context.stroke()

    return canvas.mask(draw)


def discharge(canvas, x, y, ends, seed, tone, width=7.0):
    """Strong bolts out of a burnt spot, and sparks that fly off."""
    random = numpy.random.default_rng(seed)
    reach = numpy.mean([numpy.hypot(ex - x, ey - y) for ex, ey in ends])
    soot = canvas.distance(x, y, 1.15) / reach + 0.4 * (
        clouds(canvas.alpha.shape, seed, reach * canvas.detail) - 0.5
    )
    canvas.paint(numpy.clip((0.34 - soot) * 5, 0, 1) * 0.85, colour(0x0C0508))
    embers = numpy.clip(1 - abs(soot - 0.27) * 30, 0, 1) * clouds(canvas.alpha.shape, seed + 1, 12 * canvas.detail)
    canvas.paint(numpy.clip(embers * 2 - 0.5, 0, 1) * 0.8, colour(0xFF6A20))
    pieces = [piece for number, end in enumerate(ends) for piece in branches((x, y), end, seed + number, width)]
    body = pieces_mask(canvas, pieces)
    canvas.glow(body, tone, width * 2.2, 1.5)
    canvas.glow(body, tone, width * 0.6, 1.6)
    canvas.paint(body, mix(tone, WHITE, 0.35))
    canvas.paint(pieces_mask(canvas, pieces, 0.5), WHITE)
    sparks = []
    for _ in range(34):
        turn, near = random.uniform(0, 2 * numpy.pi), reach * random.uniform(0.25, 0.95)
        long, sine, cosine = reach * random.choice([0.01, 0.03, 0.1]), numpy.sin(turn), numpy.cos(turn)
        start = x + cosine * near, y + sine * near
        tail = start[0] - cosine * long, start[1] - sine * long
        sparks.append((tail, start, width * random.uniform(0.12, 0.32)))
    shower = pieces_mask(canvas, sparks)
    canvas.glow(shower, colour(0xFF8A30), width * 0.5, 1.4)
    canvas.paint(shower, colour(0xFFF0C0))
    heart = numpy.clip(1 - canvas.distance(x, y) / (width * 3.4), 0, 1)
    canvas.paint(heart**1.5, mix(tone, WHITE, heart[..., None]))


def shards(shape, size, seed):
    """Space broken into cells: the number of each pixel's cell, and its distance from the cell's edge."""
    random = numpy.random.default_rng(seed)
    count = max(8, int(shape[0] * shape[1] / size**2))
    points = random.uniform(0, 1, (count, 2)) * shape
    rows, columns = numpy.indices(shape)
    places = numpy.stack([rows.ravel(), columns.ravel()], 1)
    tree = cKDTree(points)
    distances, owners = tree.query(places, k=2)
    between = numpy.hypot(*(points[owners[:, 0]] - points[owners[:, 1]]).T)
    edge = (distances[:, 1] ** 2 - distances[:, 0] ** 2) / (2 * between)
    return owners[:, 0].reshape(shape), edge.reshape(shape).astype(numpy.float32)


ICE_LIGHT, ICE_DEEP = colour(0xE8FBFF), colour(0x3C9CE4)


def fern(start, way, length, random, depth=2):
    """A needle of frost with side needles at sixty degrees, as pieces of a bolt."""
    pieces, (x, y), step, bend = [], start, max(3.0, length / 18), random.normal(0, 0.025)
    steps = int(length / step)
    for number in range(steps):
        left = 1 - number / steps
        way += bend + random.normal(0, 0.03)
        end = x + numpy.cos(way) * step, y + numpy.sin(way) * step
        pieces.append(((x, y), end, 0.35 + 1.5 * left * depth / 2))
        x, y = end
        if depth and number > 1:
            for side in (-1, 1):
                if random.random() < 0.62:
                    reach = length * random.uniform(0.12, 0.5) * left**0.7
                    pieces += fern(end, way + side * numpy.pi / 3, reach, random, depth - 1)
    return pieces


def frost(canvas, mask, seed, reach=120):
    """It grows in from the mask's edges; the middle stays clear enough to look through."""
    random = numpy.random.default_rng(seed)
    shape = canvas.alpha.shape
    depth = canvas.inside(numpy.pad(mask, 1))[1:-1, 1:-1]  # the picture's border is an edge too
    grain = clouds(shape, seed, 90 * canvas.detail)
    rime = numpy.clip(1.15 - depth / reach + (grain - 0.5) * 1.7, 0, 1) ** 1.6
    needles = ridges(shape, seed + 2, 26 * canvas.detail) * 0.5 + 0.5 * ridges(shape, seed + 3, 60 * canvas.detail)
    canvas.paint(mask * (0.2 + 0.16 * grain), ICE_DEEP)
    canvas.paint(
        mask * rime * (0.45 + 0.5 * needles), mix(ICE_DEEP, ICE_LIGHT, (0.35 + 0.6 * rime * needles)[..., None])
    )
    border = numpy.argwhere((depth > 0.5) & (depth < 2.5))
    down, across = numpy.gradient(canvas.blur(numpy.minimum(depth, 60), 6))
    pieces = []
    for row, column in border[random.integers(len(border), size=64)]:
        way = numpy.arctan2(down[row, column], across[row, column]) + random.normal(0, 0.5)
        start = column / canvas.detail, row / canvas.detail
        pieces += fern(
            start,
            way,
            reach * random.choice([0.25, 0.5, 1.1], p=[0.4, 0.35, 0.25]) * random.uniform(0.8, 1.3),
            random,
        )
    crystals = pieces_mask(canvas, pieces) * mask
    canvas.glow(crystals, ICE_LIGHT, 3, 0.5)
    canvas.paint(crystals, WHITE, 0.35 + 0.5 * numpy.clip(1.2 - depth / reach, 0, 1))


def fracture(canvas, mask, start, ends, seed, width=3.4):
    """Large cracks through thick ice: a dark gap, and its far wall in the light."""
    pieces = [piece for number, end in enumerate(ends) for piece in branches(start, end, seed + number, width, 2)]
    gap = pieces_mask(canvas, pieces) * mask
    wall = canvas.shifted(gap, 2.2, 2.6)
    canvas.paint(canvas.blur(canvas.shifted(gap, 7, 8), 5) * mask * 0.55, ICE_LIGHT)
    canvas.paint(wall * mask, WHITE, 0.95)
    canvas.paint(gap, colour(0x0E4C8C), 0.85)


def glint(canvas, x, y, size):
    """A small star of light."""
    for turn in (0, numpy.pi / 2):
        ray = [(x + numpy.cos(turn + side) * reach, y + numpy.sin(turn + side) * reach)
               for side, reach in ((0, size), (numpy.pi / 2, size * 0.07), (numpy.pi, size), (-numpy.pi / 2, size * 0.07))]  # fmt: skip
        canvas.paint(canvas.polygon(ray), WHITE)
    canvas.paint(numpy.clip(1 - canvas.distance(x, y) / (size * 0.45), 0, 1) ** 2 * 0.8, WHITE)


def blast(canvas, x, y, radius, seed, ramp, time=0.5, rays=0):
    """A ball of fire that breaks up as time goes from 0 to 1."""
    away = canvas.distance(x, y) / radius
    smoke = clouds(canvas.alpha.shape, seed, radius * canvas.detail * 0.9)
    body = numpy.clip(1.25 - away - smoke * (0.35 + 0.9 * time), 0, 1)
    heat = numpy.clip(body * 1.7 - time * 0.35, 0, 1)
    canvas.paint(numpy.clip(body * 2.2, 0, 1) * (1 - time * 0.35), ramp.at(heat))


def noise_edge(mask, amount, seed):
    """The mask with a frayed border."""
    random = numpy.random.default_rng(seed)
    noise = ndimage.gaussian_filter(random.standard_normal(mask.shape), 3)
    return numpy.clip(mask + noise / noise.std() * amount, 0, 1)
