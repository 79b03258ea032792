"""Photographs of solids: the same light as everywhere, with shadows, folds and a rim."""

from dataclasses import dataclass, replace
from typing import Callable

import numpy

from .canvas import LIGHT, Canvas
from .colours import WHITE, Ramp
from .solids import hurried, length, turned, turned_back, vector

SUN = LIGHT.astype(numpy.float32)
SHINE = (SUN + vector(0, 0, 1)) / numpy.linalg.norm(SUN + vector(0, 0, 1))


@dataclass(frozen=True)
class Part:
    """A solid with its material. "paint" may change the colours from place to place: paint(points, light, colours)."""

    solid: Callable
    ramp: Ramp
    gloss: float = 0.2
    glow: float = 0.0
    paint: Callable = None


class Sculpture:
    def __init__(self, *parts):
        self.parts = [replace(part, solid=hurried(part.solid)) for part in parts]

    def turned(self, degrees, axis=1):
        """The same thing seen from another side."""

        def paint(part):
            return part.paint and (lambda points, *rest: part.paint(turned_back(points, degrees, axis), *rest))

        return Sculpture(
            *(replace(part, solid=turned(part.solid, degrees, axis), paint=paint(part)) for part in self.parts)
        )

    def distance(self, points):
        result = self.parts[0].solid(points)
        for part in self.parts[1:]:
            result = numpy.minimum(result, part.solid(points))
        return result

    def photograph(self, width, height, centre, scale, detail=2, depth=4.0, rim=WHITE, rim_strength=0.6):
        """A canvas of the given size. "centre" is the point shown in its middle, "scale" the pixels of one unit."""
        canvas = Canvas(width, height, detail)
        points, hit = self.seen(canvas, centre, scale, depth)
        colours = canvas.colours.reshape(-1, 3)
        where = numpy.flatnonzero(hit)
        colours[where] = self.lit(points[:, where], rim * rim_strength)
        canvas.alpha.ravel()[where] = 1
        return canvas

    def drawing(self, width, height, centre, scale, detail=3, depth=4.0):
        """A canvas's masks: the outline, and the finer lines where parts, edges and painted marks meet."""
        canvas = Canvas(width, height, detail)
        points, hit = self.seen(canvas, centre, scale, depth)
        where = numpy.flatnonzero(hit)
        found = points[:, where]
        owners = numpy.argmin([part.solid(found) for part in self.parts], 0)
        marks = numpy.zeros((len(where), 3), numpy.float32)
        even = numpy.full(len(where), 0.5, numpy.float32)
        for number, part in enumerate(self.parts):
            own = numpy.flatnonzero(owners == number)
            if part.paint and len(own):
                marks[own] = part.paint(found[:, own], even[own], part.ramp.at(even[own]))

        def field(values):
            """Back to rows and columns."""
            result = numpy.zeros((len(hit), *values.shape[1:]), numpy.float32)
            result[where] = values
            return result.reshape(*canvas.alpha.shape, *values.shape[1:])

        border = steps(field(even)) > 0.2
        inner = steps(field(self.normals(found).T)) > 0.3
        inner |= (steps(field(owners + 1.0)) > 0.5) | (steps(field(marks)) > 0.25)
        inner |= steps(field(found[2])) > 12 / scale / detail
        return canvas, border, inner & ~border

    def seen(self, canvas, centre, scale, depth):
        """What the viewer meets behind each pixel, and whether it is anything."""
        width, height, detail = canvas.width, canvas.height, canvas.detail
        rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32)
        x = ((columns + 0.5) / detail - width / 2) / scale + numpy.float32(centre[0])
        y = ((rows + 0.5) / detail - height / 2) / scale + numpy.float32(centre[1])
        points = numpy.stack([x, y, self.start_depths(x, y, depth)]).reshape(3, -1)
        return points, self.march(points, -depth / 2, 0.35 / scale / detail)

    def start_depths(self, x, y, depth, step=6):
        """How far the pixels of each small square can be moved together without meeting anything."""
        corner = slice(step // 2, None, step)
        columns, rows = x[corner, corner], y[corner, corner]
        points = numpy.stack([columns, rows, numpy.full_like(rows, depth / 2)]).reshape(3, -1)
        reach = float(x[0, 1] - x[0, 0]) * step * 1.5
        self.march(points, -depth / 2, reach)
        coarse = points[2].reshape(rows.shape) + numpy.float32(reach)
        numbers = [
            numpy.minimum(numpy.arange(size) // step, limit - 1) for size, limit in zip(x.shape, rows.shape)
        ]
        return coarse[numpy.ix_(*numbers)]

    def march(self, points, end, precision):
        """Moves the points away from the viewer until they meet a surface. Tells which do."""
        hit = numpy.zeros(points.shape[1], bool)
        active = numpy.flatnonzero(points[2] > end)
        for _ in range(90):
            distance = self.distance(points[:, active])
            met = distance < precision
            hit[active[met]] = True
            active, distance = active[~met], distance[~met]
            points[2, active] -= distance * numpy.float32(0.92)
            active = active[points[2, active] > end]
            if not len(active):
                break
        return hit

    def normals(self, points, step=0.004):
        corners = vector(1, -1, -1), vector(-1, -1, 1), vector(-1, 1, -1), vector(1, 1, 1)
        slope = sum(corner[:, None] * self.distance(points + corner[:, None] * step) for corner in corners)
        return slope / numpy.maximum(length(slope), 1e-9)

    def openness(self, points, normals):
        """1 in the open, towards 0 in folds and corners."""
        closed = 0
        for reach, weight in ((0.03, 0.5), (0.09, 0.3), (0.2, 0.2)):
            closed += (reach - self.distance(points + normals * numpy.float32(reach))) * (weight / reach)
        return numpy.clip(1 - 1.1 * closed, 0, 1)

    def sunlight(self, points, normals):
        """0 where something stands between the point and the light, and where the surface looks away from it."""
        result = numpy.zeros(points.shape[1], numpy.float32)
        towards = numpy.flatnonzero(SUN @ normals > 0)
        start = points[:, towards] + normals[:, towards] * numpy.float32(0.01)
        light = numpy.ones(len(towards), numpy.float32)
        way = numpy.full(len(towards), 0.04, numpy.float32)
        for _ in range(12):
            distance = self.distance(start + SUN[:, None] * way)
            light = numpy.minimum(light, numpy.clip(0.5 + 6 * distance / way, 0, 1))
            way += numpy.clip(distance, 0.04, 0.3)
        result[towards] = light
        return result

    def lit(self, points, rim):
        normals = self.normals(points)
        sun = self.sunlight(points, normals) * numpy.clip(SUN @ normals, 0, 1)
        open_sky = self.openness(points, normals)
        brightness = 0.06 + open_sky * (0.24 - 0.09 * normals[1]) + 0.58 * sun
        shine = numpy.clip(SHINE @ normals, 0, 1) ** 60 * numpy.minimum(sun * 3, 1)
        edge = (1 - numpy.clip(normals[2], 0, 1)) ** 3 * numpy.clip(normals[0] * 0.8 + 0.35, 0, 1) * open_sky
        colours = edge[:, None] * rim
        owners = numpy.argmin([part.solid(points) for part in self.parts], 0)
        for number, part in enumerate(self.parts):
            own = numpy.flatnonzero(owners == number)
            light = brightness[own] * (1 - part.glow) + part.glow
            body = part.ramp.at(light)
            if part.paint and len(own):
                body = part.paint(points[:, own], light, body)
            colours[own] += body + (part.gloss * shine[own])[:, None]
        return numpy.clip(colours, 0, 1)


def steps(field):
    """How much each pixel differs from the next ones to the right and below."""
    result = numpy.zeros(field.shape[:2], numpy.float32)
    for axis in (0, 1):
        change = abs(numpy.diff(field, axis=axis, append=numpy.take(field, [-1], axis)))
        result = numpy.maximum(result, change if change.ndim == 2 else change.max(2))
    return result
