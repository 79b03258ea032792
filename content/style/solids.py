"""Soft solids to model figures and ships from.

Space has the picture's axes: x to the right, y down, z towards the viewer. A solid is a function from points (their
x, y and z as three rows) to their distances from its surface, negative inside.
"""

import numpy


def vector(*values):
    return numpy.array(values, numpy.float32)


def length(rows):
    return numpy.sqrt(sum(row * row for row in rows))


def offset(points, centre):
    return [row - numpy.float32(value) for row, value in zip(points, centre)]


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
        share = numpy.clip(sum(row * part for row, part in zip(rows, way)) / square, 0, 1)
        return (
            length([row - share * part for row, part in zip(rows, way)]) - numpy.float32(radius) - share * change
        )

    return distance


def chain(points, radii):
    """Limbs from point to point, flowing into each other."""
    ends = list(zip(points, radii))
    return joined(*(limb(a, b, ra, rb) for (a, ra), (b, rb) in zip(ends, ends[1:])))


def box(centre, halves, edge=0.0):
    """Half the length for each axis; rounded edges."""
    halves = vector(*halves) - numpy.float32(edge)

    def distance(points):
        rows = [abs(row) - half for row, half in zip(offset(points, centre), halves)]
        inside = numpy.minimum(numpy.maximum(numpy.maximum(rows[0], rows[1]), rows[2]), 0)
        return length([numpy.maximum(row, 0) for row in rows]) + inside - numpy.float32(edge)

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
    return lambda points: sum(row * part for row, part in zip(points, normal)) - numpy.float32(distance)


def hull(outline, thickness, edge=0.0, axis=2):
    """A convex outline, pulled out along an axis to both sides."""
    sides = []
    for (x1, y1), (x2, y2) in zip(outline, [*outline[1:], outline[0]]):
        size = numpy.hypot(x2 - x1, y2 - y1)
        nx, ny = (y2 - y1) / size, -(x2 - x1) / size
        sides.append(vector(nx, ny, nx * x1 + ny * y1))
    middle = numpy.mean(outline, 0)
    turn = -1 if any(nx * middle[0] + ny * middle[1] > reach for nx, ny, reach in sides) else 1

    def distance(points):
        rows = list(points)
        along = rows.pop(axis)
        result = abs(along) - numpy.float32(thickness - edge)
        for nx, ny, reach in sides:
            result = numpy.maximum(result, (rows[0] * nx + rows[1] * ny - reach) * turn + numpy.float32(edge))
        return result - numpy.float32(edge)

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


def bounded(solid, centre, radius):
    """The same solid, which lies inside a ball: faster, since points far away needn't look closer."""

    def distance(points):
        result = length(offset(points, centre)) - numpy.float32(radius)
        near = numpy.flatnonzero(result < 0.25 * radius)
        if len(near) > 0.7 * len(result):
            return solid(points)
        result = numpy.maximum(result, 0.2 * radius)
        if len(near):
            result[near] = solid([row[near] for row in points])
        return result

    return distance
