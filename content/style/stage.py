"""Places in perspective: rooms, yards and skies with lamps, haze and polished floors.

Lengths are those of figures, who stand a good five units high. The floor of most places lies at y 0.
"""

from copy import copy
from dataclasses import dataclass

import numpy
from scipy import ndimage

from .canvas import Canvas
from .colours import colour, mix
from .sculpture import SUN, Part, Sculpture
from .solids import bounds, length, scaled, turned_back, unit, vector

RIM = colour(0x8CB4FF) * 0.55
TILE = 160  # pixels that are looked at together
NEAR = 0.05  # where rays begin


@dataclass(frozen=True)
class Lamp:
    """A light at a place. At a distance of "reach" a quarter of it is left."""

    place: tuple
    tone: numpy.ndarray
    reach: float = 4.0


@dataclass(frozen=True)
class Polished(Part):
    """What mirrors its surroundings."""

    mirror: float = 0.35


@dataclass(frozen=True)
class Thing(Part):
    """A part that knows the box around it, its low and its high corner."""

    box: numpy.ndarray = None


def box_around(part):
    """What is far from it needn't look closer at the part. From far away a solid's distance tells where it ends."""
    if isinstance(part, Thing):
        return part.box
    far = numpy.float32(100)
    sides = numpy.stack(numpy.meshgrid(numpy.arange(-60, 61, 5), numpy.arange(-60, 61, 5))).reshape(2, -1)
    box = numpy.zeros((2, 3), numpy.float32)
    for axis in range(3):
        for corner, sign in enumerate((-1, 1)):
            points = numpy.insert(sides, axis, far * sign, 0).astype(numpy.float32)
            nearest = part.solid(points).min()
            box[corner, axis] = sign * (far - nearest + 0.1 if nearest > 0 else numpy.inf)
    return box


def placed(parts, x=0, y=0, z=0, turn=0, size=1.0, tilt=0, roll=0):
    """Parts or a sculpture, at a place, turned about the upright axis, then tilted and rolled."""
    turns = numpy.eye(3)
    for degrees, axis in ((turn, 1), (tilt, 0), (roll, 2)):
        turns = turns @ numpy.stack(turned_back(numpy.eye(3), degrees, axis))
    back, shift, size = (turns / size).astype(numpy.float32), vector(x, y, z)[:, None], numpy.float32(size)
    moved_back = back @ shift

    def place(part):
        solid, paint = part.solid, part.paint
        low, high = (corner * 10 for corner in bounds(scaled(solid, 0.1)))  # a coarse look is enough
        middle = turns.T.astype(numpy.float32) @ ((low + high) / 2) * size + shift[:, 0]
        halves = abs(turns.T).astype(numpy.float32) @ ((high - low) / 2) * size
        return Thing(
            lambda points: solid(back @ points - moved_back) * size,
            part.ramp,
            part.gloss,
            part.glow,
            paint and (lambda points, *rest: paint(back @ (points - shift), *rest)),
            middle + [[-1], [1]] * halves,
        )

    return [place(part) for part in (parts.parts if isinstance(parts, Sculpture) else parts)]


class Camera:
    def __init__(self, eye, aim, zoom=1.0):
        """With zoom 1 a thing as far away as it is wide fills the picture's width."""
        self.eye, self.zoom = vector(*eye), zoom
        self.ahead = unit(vector(*aim) - self.eye)
        self.right = unit(numpy.cross(self.ahead, vector(0, 1, 0)))
        self.down = numpy.cross(self.right, self.ahead)

    def rays(self, canvas, x, y):
        """Towards points of the canvas."""
        across, down = (x - canvas.width / 2) / canvas.width, (y - canvas.height / 2) / canvas.width
        way = self.ahead[:, None] * self.zoom + self.right[:, None] * across + self.down[:, None] * down
        return (way / length(way)).astype(numpy.float32)

    def shown(self, canvas, place):
        """Where a place lies on the canvas, and how many pixels a unit has there."""
        way = vector(*place) - self.eye
        size = self.zoom * canvas.width / float(way @ self.ahead)
        return (
            canvas.width / 2 + float(way @ self.right) * size,
            canvas.height / 2 + float(way @ self.down) * size,
            size,
        )


class Stage(Sculpture):
    """The sun comes from the upper left as everywhere; lamps and the open sky add to it."""

    def __init__(self, *parts, lamps=(), haze=(colour(0x2A3A8C), 60), sun=1.0, sky=1.0, far=120.0):
        self.parts = parts
        self.boxes = numpy.array([box_around(part) for part in parts])
        self.lamps, self.haze, self.sun, self.sky, self.far = lamps, haze, sun, sky, far

    def film(self, canvas, camera, bloom=1.0):
        """Paints the place on a canvas of detail 1; where nothing stands, the canvas stays as it is."""
        seen = self.look(canvas, camera, numpy.ones(canvas.alpha.shape, bool), [(0.5, 0.5)])
        border = edges(seen)
        seen[border] = self.look(canvas, camera, border, [(0.2, 0.3), (0.8, 0.2), (0.5, 0.85)])[border]
        if seen[..., 5].any():
            seen[..., :3] += self.reflections(canvas, camera) * seen[..., 5:]
        cover = seen[..., 3]
        canvas.colours = canvas.colours * (1 - cover[..., None]) + seen[..., :3]
        canvas.alpha = canvas.alpha * (1 - cover) + cover
        light = seen[..., :3] * seen[..., 4:5]
        for radius, strength in ((3, 0.35), (12, 0.3), (40, 0.35)):
            radius *= canvas.width / 640
            canvas.colours += blurred(light, radius) * numpy.float32(strength * bloom)
        return canvas

    def reflections(self, canvas, camera, step=4):
        """What polished things mirror. They are a little dull, so a coarse look will do."""
        small = Canvas(canvas.width // step, canvas.height // step, 1)
        seen = self.look(small, camera, numpy.ones(small.alpha.shape, bool), [(0.5, 0.5)], True)
        seen = ndimage.gaussian_filter(seen, (0.6, 0.6, 0))
        tones = seen[..., :3] / numpy.maximum(seen[..., 5:], 0.02)
        factors = [size / small_size for size, small_size in zip(canvas.alpha.shape, small.alpha.shape)]
        return ndimage.zoom(tones, (*factors, 1), order=1, mode="nearest", grid_mode=True)

    def look(self, canvas, camera, wanted, corners, mirrored=False):
        """Colour, cover, glow and polish of the wanted pixels, each the mean of what is seen at some of its corners."""
        seen = numpy.zeros((*canvas.alpha.shape, 6), numpy.float32)
        rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32)
        free = self.free_ways(canvas, camera)
        size = round(TILE / max(wanted.mean() * len(corners), 0.1) ** 0.5)  # where little is wanted, they are larger
        for top in range(0, canvas.height, size):
            for left in range(0, canvas.width, size):
                tile = slice(top, top + size), slice(left, left + size)
                here = wanted[tile]
                if not here.any():
                    continue
                x, y = columns[tile][here], rows[tile][here]
                way = numpy.concatenate([camera.rays(canvas, x + dx, y + dy) for dx, dy in corners], 1)
                start = numpy.repeat(camera.eye[:, None], way.shape[1], 1).astype(numpy.float32)
                along = numpy.tile(free[tile][here], len(corners))
                found = self.traced(start, way, along, 0.35 / camera.zoom / canvas.width, mirrored)
                seen[tile][here] = found.reshape(len(corners), -1, 6).mean(0)
        return seen

    def free_ways(self, canvas, camera, step=8, size=48):
        """How far all rays of a small square of pixels get without meeting anything, for each pixel."""
        rows, columns = (numpy.arange(0, size, step, numpy.float32) + step / 2 for size in canvas.alpha.shape)
        free = numpy.full((len(rows), len(columns)), NEAR, numpy.float32)
        for top in range(0, len(rows), size):
            for left in range(0, len(columns), size):
                tile = slice(top, top + size), slice(left, left + size)
                y, x = numpy.meshgrid(rows[tile[0]], columns[tile[1]], indexing="ij")
                way = camera.rays(canvas, x.ravel(), y.ravel())
                start = numpy.repeat(camera.eye[:, None], way.shape[1], 1).astype(numpy.float32)
                along = free[tile].ravel()
                for _ in self.meetings(start, way, along, 2 * step / camera.zoom / canvas.width):
                    pass
                free[tile] = along.reshape(x.shape)
        height, width = canvas.alpha.shape
        return free.repeat(step, 0)[:height].repeat(step, 1)[:, :width]

    def stretches(self, start, way, near, far, growth=1.6):
        """The way of a bundle of rays in pieces: from, to, and the part of this place that lies around."""
        ends = numpy.geomspace(near, far, max(2, round(numpy.log(far / near) / numpy.log(growth)) + 1)).astype(
            numpy.float32
        )
        middles = (ends[1:] + ends[:-1]) / 2
        centres = start.mean(1)[:, None] + way.mean(1)[:, None] * middles
        spread = [length(start + way * m - c[:, None]).max() for m, c in zip(middles, centres.T)]
        reach = (numpy.array(spread) + (ends[1:] - ends[:-1]) / 2) * 1.1 + 0.02
        close = self.gaps(centres) < reach
        for number, (begin, end) in enumerate(zip(ends, ends[1:])):
            yield begin, end, self.only(close[:, number])

    def gaps(self, points):
        """For each part how far the points are at least away from it."""
        result = numpy.full((len(self.parts), points.shape[1]), -numpy.inf, numpy.float32)
        for axis, row in enumerate(points):
            low, high = self.boxes[:, :, axis, None].swapaxes(0, 1)
            numpy.maximum(result, low - row, out=result)
            numpy.maximum(result, row - high, out=result)
        return result

    def distance(self, points):
        """The nearest parts are asked first; most of the others then needn't be asked."""
        result = numpy.full(points.shape[1], numpy.inf, numpy.float32)
        low, high = points.min(1), points.max(1)
        least = numpy.maximum(self.boxes[:, 0] - high, low - self.boxes[:, 1]).max(1)
        for number in numpy.argsort(least):
            if least[number] > result.max():
                break
            gaps = self.gap(number, points)
            near = numpy.flatnonzero(gaps < result)
            if len(near) > 0.7 * len(result):
                result = numpy.minimum(result, self.parts[number].solid(points))
            elif len(near):
                result[near] = numpy.minimum(result[near], self.parts[number].solid(points[:, near]))
        return result

    def gap(self, number, points):
        low, high = self.boxes[number]
        result = numpy.maximum(low[0] - points[0], points[0] - high[0])
        for axis in (1, 2):
            numpy.maximum(result, low[axis] - points[axis], out=result)
            numpy.maximum(result, points[axis] - high[axis], out=result)
        return result

    def only(self, some):
        """This place with some of its parts."""
        stage = copy(self)
        stage.parts, stage.boxes = [part for part, stays in zip(self.parts, some) if stays], self.boxes[some]
        return stage

    def traced(self, start, way, along, precision, mirrored=False):
        """What rays meet, or what that mirrors: colour, cover, glow and polish."""
        result = numpy.zeros((start.shape[1], 6), numpy.float32)
        for met in self.meetings(start, way, along, precision):
            points = start[:, met] + way[:, met] * along[met]
            result[met] = self.shown(points, way[:, met], along[met], precision, mirrored)
        return result

    def meetings(self, start, way, along, precision):
        """Moves rays on until they meet something. Gives those that do, from the nearest to the farthest."""
        active = numpy.arange(start.shape[1])
        for _, end, place in self.stretches(start, way, along.min(), self.far):
            met = place.walk(start, way, along, active, end, precision) if place.parts else active[:0]
            if len(met):
                yield met
                active = numpy.setdiff1d(active, met, assume_unique=True)
            if not len(active):
                break
            along[active] = numpy.maximum(along[active], end)

    def walk(self, start, way, along, active, end, precision):
        """Moves rays on to the end of a stretch. Tells which met something."""
        active, found = active[along[active] < end], []
        for _ in range(80):  # so many get past what they nearly touch
            if not len(active):
                break
            distance = self.distance(start[:, active] + way[:, active] * along[active])
            met = distance < numpy.maximum(precision * along[active], 0.0008)
            found.append(active[met])
            active, distance = active[~met], distance[~met]
            along[active] = numpy.minimum(along[active] + distance * numpy.float32(0.93), end)
            near = along[active] < end
            active, distance = active[near], distance[near]
        if len(active):
            found.append(active[distance < 0.5])  # whoever is still on the way beside a surface runs along it
        return numpy.concatenate(found) if found else active

    def around(self, points, reach):
        """What stands near some points."""
        centre = (points.max(1) + points.min(1))[:, None] / 2
        reach = length(points - centre).max() * 1.1 + reach
        return self.only(self.gaps(centre)[:, 0] < reach)

    def shown(self, points, way, along, precision, mirrored):
        close = self.around(points, 1.2)
        normals = close.normals(points, numpy.maximum(along * precision, 0.003))
        result = numpy.ones((points.shape[1], 6), numpy.float32)
        if mirrored:
            polish = close.polish(points, way, normals)
            shiny = numpy.flatnonzero(polish)
            start, slope = points[:, shiny] + normals[:, shiny] * 0.02, normals[:, shiny]
            back = way[:, shiny] - 2 * (way[:, shiny] * slope).sum(0) * slope
            result[:] = 0
            if len(shiny):
                along = numpy.full(len(shiny), NEAR, numpy.float32)
                result[shiny, :3] = self.traced(start, back, along, precision * 2)[:, :3] * polish[shiny, None]
            result[:, 5] = polish
            return result
        result[:, :3], result[:, 4] = close.lit_by_all(points, normals, way, self.sunlight(points, normals))
        result[:, 5] = close.polish(points, way, normals)
        tone, reach = self.haze
        share = 1 - numpy.exp(-along / numpy.float32(reach))
        result[:, :3] = mix(result[:, :3], tone, share[:, None])
        result[:, 4:] *= 1 - share[:, None]
        return result

    def polish(self, points, way, normals):
        """How much each point mirrors: more where it is seen from the side."""
        polish = numpy.array([getattr(part, "mirror", 0) for part in self.parts], numpy.float32)
        if not polish.any():
            return numpy.zeros(points.shape[1], numpy.float32)
        slant = 1 - numpy.clip(-(way * normals).sum(0), 0, 1)
        return polish[self.owners(points)] * (0.35 + 0.65 * slant**2)

    def owners(self, points):
        """The number of the part at each point."""
        gaps = self.gaps(points)
        distances = numpy.full(gaps.shape, numpy.inf, numpy.float32)
        for number, part in enumerate(self.parts):
            near = numpy.flatnonzero(gaps[number] < 0.1)
            if len(near):
                distances[number, near] = part.solid(points[:, near])
        return distances.argmin(0)

    def openness(self, points, normals):
        closed = 0
        for reach, weight in ((0.05, 0.3), (0.16, 0.3), (0.45, 0.3), (1.1, 0.25)):
            closed += (reach - self.distance(points + normals * numpy.float32(reach))) * (weight / reach)
        return numpy.clip(1 - closed, 0, 1)

    def sunlight(self, points, normals):
        result = numpy.zeros(points.shape[1], numpy.float32)
        towards = numpy.flatnonzero(SUN @ normals > 0)
        if not len(towards):
            return result
        start = points[:, towards] + normals[:, towards] * numpy.float32(0.02)
        way = numpy.repeat(SUN[:, None], len(towards), 1)
        light = numpy.ones(len(towards), numpy.float32)
        along = numpy.full(len(towards), 0.04, numpy.float32)
        for _, end, place in self.stretches(start, way, 0.04, 20, 3.4):
            for _ in range(7 if place.parts else 0):
                on = numpy.flatnonzero((along < end) & (light > 0.02))
                if not len(on):
                    break
                distance = place.distance(start[:, on] + way[:, on] * along[on])
                light[on] = numpy.minimum(
                    light[on], numpy.clip(0.5 + distance / numpy.minimum(0.14 * along[on], 0.2), 0, 1)
                )
                along[on] = numpy.minimum(along[on] + numpy.maximum(distance, 0.05 * along[on] + 0.02), end)
            along[:] = end
        result[towards] = light
        return result

    def lit_by_all(self, points, normals, way, sunlight):
        """Colours, and how much of them glows."""
        open_sky = self.openness(points, normals)
        sun = sunlight * numpy.clip(SUN @ normals, 0, 1) * self.sun
        brightness = 0.05 + open_sky * (0.22 - 0.1 * normals[1]) * self.sky + 0.6 * sun
        halfway = SUN[:, None] - way
        shine = numpy.clip((halfway * normals).sum(0) / length(halfway), 0, 1) ** 60 * numpy.minimum(sun * 3, 1)
        lamplight, sparkle = self.lamplight(points, normals, way, open_sky)
        edge = (1 - numpy.clip(-(way * normals).sum(0), 0, 1)) ** 3 * numpy.clip(normals[0] * 0.8 + 0.3, 0, 1)
        rim = (edge * open_sky)[:, None] * RIM
        colours = numpy.zeros((points.shape[1], 3), numpy.float32)
        glow = numpy.zeros(points.shape[1], numpy.float32)
        owners = self.owners(points)
        for number in numpy.unique(owners):
            part, own = self.parts[number], numpy.flatnonzero(owners == number)

            def painted(light):
                body = part.ramp.at(light)
                return part.paint(points[:, own], light, body) if part.paint else body

            colours[own] = painted(brightness[own] * (1 - part.glow) + part.glow)
            if self.lamps:
                colours[own] += painted(numpy.full(len(own), 0.6, numpy.float32)) * lamplight[own]
            colours[own] += part.gloss * (shine[own, None] + sparkle[own]) + rim[own]
            glow[own] = part.glow
        return colours, glow

    def lamplight(self, points, normals, way, open_sky):
        light, sparkle = numpy.zeros((2, points.shape[1], 3), numpy.float32)
        for lamp in self.lamps:
            towards = vector(*lamp.place)[:, None] - points
            distance = length(towards)
            towards /= numpy.maximum(distance, 0.01)
            strength = open_sky / (1 + distance / numpy.float32(lamp.reach)) ** 2
            light += (strength * numpy.clip((towards * normals).sum(0) * 0.85 + 0.15, 0, 1))[:, None] * lamp.tone
            halfway = towards - way
            shine = numpy.clip((halfway * normals).sum(0) / numpy.maximum(length(halfway), 0.01), 0, 1) ** 50
            sparkle += (strength * shine)[:, None] * lamp.tone
        return light, sparkle


def blurred(light, radius):
    """What is blurred widely is as smooth when it was small in between."""
    step = max(1, int(radius / 4))
    rows, columns = (-(-size // step) * step for size in light.shape[:2])
    small = numpy.pad(light, ((0, rows - light.shape[0]), (0, columns - light.shape[1]), (0, 0)), mode="edge")
    small = small.reshape(rows // step, step, columns // step, step, 3).mean((1, 3))
    small = ndimage.gaussian_filter(small, (radius / step, radius / step, 0))
    if step == 1:
        return small
    return ndimage.zoom(small, (step, step, 1), order=1, mode="nearest", grid_mode=True)[
        : light.shape[0], : light.shape[1]
    ]


def edges(seen):
    """Pixels that differ from a neighbour."""
    tones = seen[..., :4]
    result = numpy.zeros(seen.shape[:2], bool)
    for axis in (0, 1):
        step = abs(numpy.diff(tones, axis=axis)).max(-1) > 0.08
        one, other = (result[1:], result[:-1]) if axis == 0 else (result[:, 1:], result[:, :-1])
        one |= step
        other |= step
    return result
