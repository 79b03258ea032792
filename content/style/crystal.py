"""Cut stones, seen from above: light is followed through them, so that they sparkle as real ones do."""

import math

import numpy

INDEX = 1.75  # of refraction


# How far a stone's facets reach inwards and how high they stand there, from the girdle to the middle
CROWN = [(1, 0), (0.8, 0.2), (0.56, 0.32)]
PAVILION = [(1, 0), (0.5, 0.42), (0, 0.66)]


def cut_stone(outline, crown=CROWN, pavilion=PAVILION, corners=0.94):
    """The planes of a stone, each as (normal, distance), whose girdle is a convex outline around (0, 0).

    Corners are cut too, the more the smaller the share is.
    """
    planes = [(0, 0, 1, crown[-1][1])]
    count = len(outline)
    for number, (nx, ny, reach) in enumerate(facet_directions(outline)):
        reach *= 1 if number < count else corners
        for side, profile in ((1, crown), (-1, pavilion)):
            for (outer, low), (inner, high) in zip(profile, profile[1:]):
                slope = math.atan2(high - low, (outer - inner) * reach)
                distance = outer * reach * math.sin(slope) + low * math.cos(slope)
                planes.append((nx * math.sin(slope), ny * math.sin(slope), side * math.cos(slope), distance))
    return numpy.array(planes, numpy.float32)


def facet_directions(outline):
    """Outward directions of the sides and of the corners, with the distance at which a facet touches there."""
    count = len(outline)
    result = []
    for number in range(count):
        (x1, y1), (x2, y2) = outline[number], outline[(number + 1) % count]
        length = math.hypot(x2 - x1, y2 - y1)
        nx, ny = (y2 - y1) / length, -(x2 - x1) / length
        result.append((nx, ny, nx * x1 + ny * y1))
    sides = list(result)
    for (ax, ay, _), (bx, by, _), (x, y) in zip(sides[-1:] + sides[:-1], sides, outline):
        length = math.hypot(ax + bx, ay + by)
        nx, ny = (ax + bx) / length, (ay + by) / length
        result.append((nx, ny, nx * x + ny * y))
    return result


def sparkle(planes, x, y, bounces=6):
    """How bright the stone shines at the points, and how directly the surface there mirrors the light."""
    x, y = x.ravel().astype(numpy.float32), y.ravel().astype(numpy.float32)
    origin = numpy.stack([x, y, numpy.full_like(x, 4)], 1)
    ray = numpy.tile(numpy.array([0, 0, -1], numpy.float32), (len(x), 1))
    distance, facet = entry(planes, origin, ray)
    normal = planes[facet, :3]
    mirrored = surroundings(ray - 2 * dot(ray, normal)[:, None] * normal)
    origin = origin + ray * distance[:, None]
    ray = refract(ray, normal, 1 / INDEX)[0]
    brightness, strength = numpy.zeros_like(x), numpy.ones_like(x)
    for _ in range(bounces):
        distance, facet = leaving(planes, origin, ray)
        normal = planes[facet, :3]
        origin = origin + ray * distance[:, None]
        strength = strength * numpy.exp(-0.12 * distance)
        outside, passes = refract(ray, -normal, INDEX)
        share = numpy.where(passes, 0.85 * dot(ray, normal) ** 0.5, 0)
        brightness += strength * share * surroundings(outside)
        strength = strength * (1 - share)
        ray = ray - 2 * dot(ray, normal)[:, None] * normal
    return brightness, mirrored


def dot(one, other):
    return numpy.einsum("ij,ij->i", one, other)


def entry(planes, origin, ray):
    """Where rays from outside enter: the last plane that they cross from its outer side."""
    towards = ray @ planes[:, :3].T
    distances = (planes[:, 3] - origin @ planes[:, :3].T) / numpy.where(abs(towards) < 1e-6, 1e-6, towards)
    distances = numpy.where(towards < -1e-6, distances, -numpy.inf)
    return distances.max(1), distances.argmax(1)


def leaving(planes, origin, ray):
    """Where rays from inside reach the surface."""
    towards = ray @ planes[:, :3].T
    distances = (planes[:, 3] - origin @ planes[:, :3].T) / numpy.where(abs(towards) < 1e-6, 1e-6, towards)
    distances = numpy.where(towards > 1e-5, numpy.maximum(distances, 0), numpy.inf)
    return distances.min(1), distances.argmin(1)


def refract(ray, normal, ratio):
    """The bent rays, and which of them pass at all. The normal looks against the ray."""
    cosine = -dot(ray, normal)
    rest = 1 - ratio**2 * (1 - cosine**2)
    bent = ratio * ray + (ratio * cosine - numpy.sqrt(numpy.maximum(rest, 0)))[:, None] * normal
    return bent, rest > 0


def surroundings(ray):
    """The light that comes from a direction: a large window at the upper left, a small one opposite, dim sky."""
    x, y, z = ray.T
    window = numpy.clip((x * -0.55 + y * -0.65 + z * 0.52 - 0.45) * 3.2, 0, 1)
    small = numpy.clip((x * 0.6 + y * 0.5 + z * 0.62 - 0.86) * 9, 0, 1)
    sky = 0.3 + 0.25 * z - 0.18 * y
    return numpy.clip(sky, 0.05, 1) + 1.5 * window + 0.9 * small
