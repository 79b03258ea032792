"""Soft solids to model figures and ships from.

Space has the picture's axes: x to the right, y down, z towards the viewer. A solid is a function from points (their
x, y and z as three rows) to their distances from its surface, negative inside.
"""

import numpy


def vector(*values):
    return numpy.array(values, numpy.float32)


def unit(way):
    return way / numpy.linalg.norm(way)


def length(rows):
    return numpy.sqrt(dot(rows, rows))


def dot(rows, others):
    """The sum of the products, without a sum()'s pass for its 0."""
    result = rows[0] * others[0]
    for row, other in zip(rows[1:], others[1:]):
        result += row * other
    return result


def clamped(values):
    """Between 0 and 1, in half of clip()'s time."""
    return numpy.minimum(numpy.maximum(values, 0), 1)


def offset(points, centre):
    return [row - numpy.float32(value) if value else row for row, value in zip(points, centre)]


def ball(centre, radius):
    return lambda points: length(offset(points, centre)) - numpy.float32(radius)


def egg(centre, radii):
    """A ball with a radius for each axis."""
    radii = vector(*radii)

    def distance(points):
        scaled = [row / radius for row, radius in zip(offset(points, centre), radii)]
        size = length(scaled)
        slope = length([row / radius for row, radius in zip(scaled, radii)])
        return size * (size - 1) / numpy.maximum(slope, numpy.float32(1e-6))

    return distance


def limb(start, end, radius, end_radius=None):
    """A round bar whose thickness may change from end to end."""
    way = vector(*end) - vector(*start)
    square = way @ way
    change = numpy.float32((radius if end_radius is None else end_radius) - radius)

    def distance(points):
        rows = offset(points, start)
        share = clamped(dot(rows, way / square))
        result = length([row - share * part if part else row for row, part in zip(rows, way)])
        result -= numpy.float32(radius)
        return result - share * change if change else result

    return distance


def chain(points, radii):
    """Limbs from point to point, flowing into each other."""
    ends = list(zip(points, radii))
    return joined(*(limb(a, b, ra, rb) for (a, ra), (b, rb) in zip(ends, ends[1:])))


def horn(start, middle, end, radius, tip=0.0, belly=0.0):
    """A bent body that ends in a tip: a horn, a lock of hair. It leaves the start towards the middle point. With a
    belly it is that much thicker halfway."""
    start, middle, end = (vector(*point) for point in (start, middle, end))
    bend, way, chord = start - 2 * middle + end, middle - start, end - start
    square = chord @ chord
    radius, tip, belly = (numpy.float32(value) for value in (radius, tip, belly))

    def distance(points):
        rows = offset(points, start)
        share = clamped(dot(rows, chord / square))
        for _ in range(3):
            away = [2 * share * a + share * share * b - row for row, a, b in zip(rows, way, bend)]
            slope = [2 * a + 2 * share * b for a, b in zip(way, bend)]
            share = clamped(share - dot(away, slope) / (dot(slope, slope) + numpy.float32(1e-6)))
        away = [2 * share * a + share * share * b - row for row, a, b in zip(rows, way, bend)]
        return length(away) - (radius + (tip - radius) * share + 4 * belly * share * (1 - share))

    return distance


def box(centre, halves, edge=0.0):
    """Half the length for each axis; rounded edges."""
    halves = vector(*halves) - numpy.float32(edge)

    def distance(points):
        rows = [abs(row) - half for row, half in zip(offset(points, centre), halves)]
        inside = numpy.minimum(numpy.maximum(numpy.maximum(rows[0], rows[1]), rows[2]), 0)
        return length([numpy.maximum(row, 0) for row in rows]) + inside - numpy.float32(edge)

    return distance


def crystal(centre, halves):
    """A stone of eight flat faces, pointed along each axis."""
    slopes = 1 / vector(*halves)
    steepness = numpy.sqrt(slopes @ slopes)

    def distance(points):
        return (dot([abs(row) for row in offset(points, centre)], slopes) - 1) / steepness

    return distance


def ring(centre, radius, thickness, axis=2):
    def distance(points):
        rows = offset(points, centre)
        along = rows.pop(axis)
        return numpy.hypot(length(rows) - numpy.float32(radius), along) - numpy.float32(thickness)

    return distance


def drum(centre, radius, thickness, edge=0.0, axis=2):
    """A round disc or bar along an axis, half as thick as long."""

    def distance(points):
        rows = offset(points, centre)
        along = abs(rows.pop(axis)) - numpy.float32(thickness - edge)
        across = length(rows) - numpy.float32(radius - edge)
        outside = length([numpy.maximum(along, 0), numpy.maximum(across, 0)])
        return outside + numpy.minimum(numpy.maximum(along, across), 0) - numpy.float32(edge)

    return distance


def slab(normal, distance):
    """Everything behind a plane."""
    normal = vector(*normal) / numpy.sqrt(numpy.dot(normal, normal))
    return lambda points: dot(points, normal) - numpy.float32(distance)


def hull(outline, thickness, edge=0.0, axis=2):
    """A convex outline, pulled out along an axis to both sides."""
    sides = []
    for (x1, y1), (x2, y2) in zip(outline, [*outline[1:], outline[0]]):
        size = numpy.hypot(x2 - x1, y2 - y1)
        nx, ny = (y2 - y1) / size, -(x2 - x1) / size
        sides.append(vector(nx, ny, nx * x1 + ny * y1))
    middle = numpy.mean(outline, 0)
    turn = -1 if any(nx * middle[0] + ny * middle[1] > reach for nx, ny, reach in sides) else 1
    normals, reaches = numpy.split(numpy.array(sides) * numpy.float32(turn), [2], 1)

    def distance(points):
        rows = list(points)
        along = rows.pop(axis)
        across = (normals @ numpy.stack(rows) - reaches).max(0)
        return numpy.maximum(abs(along) - numpy.float32(thickness), across)

    return distance


def cushion(outline, thickness, edge, axis=2):
    """A hull whose edges are round."""
    inner = hull(outline, 0, 0, axis)

    def distance(points):
        along = abs(points[axis]) - numpy.float32(thickness - edge)
        flat = list(points)
        flat[axis] = numpy.zeros_like(along)
        across = inner(flat) + numpy.float32(edge)
        outside = length([numpy.maximum(along, 0), numpy.maximum(across, 0)])
        return outside + numpy.minimum(numpy.maximum(along, across), 0) - numpy.float32(edge)

    return distance


# Changes


def moved(solid, x=0, y=0, z=0):
    return lambda points: solid(offset(points, (x, y, z)))


def scaled(solid, factor):
    factor = numpy.float32(factor)
    return lambda points: solid([row / factor for row in points]) * factor


def turned(solid, degrees, axis=2, around=(0, 0, 0)):
    """Turned about an axis; about z as a clock's hand."""
    return lambda points: solid(turned_back(points, degrees, axis, around))


def turned_back(points, degrees, axis, around=(0, 0, 0)):
    """Where the points lie as a turned solid sees them."""
    sine, cosine = numpy.float32(numpy.sin(numpy.radians(degrees))), numpy.float32(
        numpy.cos(numpy.radians(degrees))
    )
    one, other = [(1, 2), (2, 0), (0, 1)][axis]
    rows = offset(points, around)
    rows[one], rows[other] = cosine * rows[one] + sine * rows[other], cosine * rows[other] - sine * rows[one]
    return offset(rows, [-value for value in around])


def mirrored(solid, axis=0):
    """What stands on the positive side of an axis, on both sides."""

    def distance(points):
        rows = list(points)
        rows[axis] = abs(rows[axis])
        return solid(rows)

    return distance


def joined(*solids, softness=0.0):
    """One body. With softness the solids flow into each other over that length."""

    def distance(points):
        result = solids[0](points)
        for solid in solids[1:]:
            result = blend(result, solid(points), softness)
        return result

    return distance


def without(solid, *others, softness=0.0):
    """What is left when others are cut away."""

    def distance(points):
        result = -solid(points)
        for other in others:
            result = blend(result, other(points), softness)
        return -result

    return distance


def within(*solids, softness=0.0):
    """What all have in common."""

    def distance(points):
        result = -solids[0](points)
        for solid in solids[1:]:
            result = blend(result, -solid(points), softness)
        return -result

    return distance


def blend(one, other, softness):
    result = numpy.minimum(one, other)
    if softness:
        near = numpy.maximum(1 - abs(one - other) / numpy.float32(softness), 0)
        result = result - near * near * numpy.float32(softness * 0.25)
    return result


def shell(solid, thickness):
    return lambda points: abs(solid(points)) - numpy.float32(thickness)


class Place:
    """Where something modelled around (0, 0, 0) stands: scaled, turned and then moved there."""

    def __init__(self, at=(0, 0, 0), size=1.0, pitch=0, yaw=0, roll=0):
        """Degrees. Pitch nods, yaw looks to the right, roll leans as a clock's hand."""
        sines, cosines = (function(numpy.radians((pitch, yaw, roll))) for function in (numpy.sin, numpy.cos))
        nod = [(1, 0, 0), (0, cosines[0], sines[0]), (0, -sines[0], cosines[0])]
        look = [(cosines[1], 0, sines[1]), (0, 1, 0), (-sines[1], 0, cosines[1])]
        lean = [(cosines[2], -sines[2], 0), (sines[2], cosines[2], 0), (0, 0, 1)]
        self.at, self.size, self.turn = (
            at,
            numpy.float32(size),
            (numpy.array(lean) @ look @ nod).astype(numpy.float32),
        )

    @classmethod
    def along(cls, start, end, size=1.0, right=(1, 0, 0)):
        """What hangs down from (0, 0, 0) reaches from the start towards the end, its right side turned that way."""
        down = unit(vector(*end) - vector(*start))
        right = unit(right - down * (down @ vector(*right)))
        place = cls(start, size)
        place.turn = numpy.stack([right, down, numpy.cross(right, down)], 1).astype(numpy.float32)
        return place

    def point(self, x, y, z):
        """Where a point of the thing lies."""
        return tuple(float(value) for value in self.turn @ vector(x, y, z) * self.size + vector(*self.at))

    def back(self, points):
        """Where points lie as the thing sees them."""
        rows = offset(points, self.at)
        return [dot(rows, axis) / self.size for axis in self.turn.T]

    def solid(self, solid):
        return lambda points: solid(self.back(points)) * self.size


def bounds(solid):
    """The smallest and the largest x, y and z of a solid, about."""
    half = numpy.float32(8)
    cells = numpy.zeros((3, 1), numpy.float32)
    corners = numpy.array([(x, y, z) for x in (-1, 1) for y in (-1, 1) for z in (-1, 1)], numpy.float32).T
    while half > 0.05:
        half /= 2
        cells = (cells[:, :, None] + corners[:, None, :] * half).reshape(3, -1)
        cells = cells[:, solid(cells) < half * 2.2]
    return cells.min(1) - half, cells.max(1) + half


def hurried(solid, margin=0.25):
    """The same solid, which looks closely only at points near the box that it fills."""
    low, high = bounds(solid)
    middle, halves = (low + high) / 2, (high - low) / 2

    def distance(points):
        result = length([numpy.maximum(abs(row) - size, 0) for row, size in zip(offset(points, middle), halves)])
        near = numpy.flatnonzero(result < margin)
        if len(near) > 0.8 * len(result):
            return solid(points)
        if len(near):
            result[near] = solid([row[near] for row in points])
        return result

    return distance
