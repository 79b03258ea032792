"""Lightning, ice and blasts."""

import numpy
from scipy import ndimage
from scipy.spatial import cKDTree

from .colours import WHITE, colour, mix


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


ICE_LIGHT, ICE_DEEP = colour(0xE8FBFF), colour(0x4AA8E8)


def ice(canvas, mask, seed, size=70, thickness=0.8, cracks=1.0):
    """Frozen plates with bright joints; more transparent in their middle."""
    cells, edge = shards(canvas.alpha.shape, size * canvas.detail, seed)
    random = numpy.random.default_rng(seed)
    tone = random.uniform(0, 1, cells.max() + 1).astype(numpy.float32)[cells]
    slope = numpy.clip(1 - edge / (size * canvas.detail * 0.22), 0, 1)
    canvas.paint(
        mask * (0.22 + 0.3 * tone + 0.35 * slope**2) * thickness, mix(ICE_DEEP, ICE_LIGHT, tone[..., None])
    )
    joint = numpy.clip(1.6 * canvas.detail - edge, 0, 1)
    canvas.glow(joint * mask, ICE_LIGHT, 2, 0.7 * cracks)
    canvas.paint(joint * mask, WHITE, 0.85 * cracks)


def blast(canvas, x, y, radius, seed, ramp, time=0.5, rays=0):
    """A ball of fire that breaks up as time goes from 0 to 1."""
    from .space import clouds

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
