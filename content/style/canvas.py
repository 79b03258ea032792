"""A canvas on which shapes are laid with light, glow and shadow. Lengths are pixels of the finished picture."""

import math
from copy import copy

import cairo
import numpy
from PIL import Image
from scipy import ndimage

from .colours import BLACK, NIGHT, WHITE, mix

LIGHT = numpy.array([-0.50, -0.66, 0.56])  # from the upper left, towards the viewer


class Canvas:
    """Masks are fields from 0 to 1 as large as the canvas; colours are single ones or fields."""

    def __init__(self, width, height, detail=3):
        self.width, self.height, self.detail = width, height, detail
        shape = round(height * detail), round(width * detail)
        self.colours = numpy.zeros((*shape, 3), numpy.float32)
        self.alpha = numpy.zeros(shape, numpy.float32)

    # Masks

    def mask(self, draw):
        """What a function paints on a cairo context."""
        height, width = self.alpha.shape
        surface = cairo.ImageSurface(cairo.FORMAT_A8, width, height)
        context = cairo.Context(surface)
        context.scale(self.detail, self.detail)
        draw(context)
        rows = numpy.frombuffer(surface.get_data(), numpy.uint8).reshape(height, surface.get_stride())
        return rows[:, :width].astype(numpy.float32) / 255

    def polygon(self, points, softness=0):
        """Corners are rounded by a few pixels of softness."""

        def draw(context):
            trace(context, points, softness)
            context.fill()

        return self.mask(draw)

    def line(self, points, width, closed=False):
        def draw(context):
            context.set_line_width(width)
            context.set_line_join(cairo.LINE_JOIN_MITER)
            for point in points:
                context.line_to(*point)
            if closed:
                context.close_path()
            context.stroke()

        return self.mask(draw)

    def circle(self, x, y, radius):
        return self.mask(lambda context: (context.arc(x, y, radius, 0, 2 * math.pi), context.fill()))

    def ring(self, x, y, radius, width, start=0, end=360):
        """Angles in degrees, clockwise from the right."""

        def draw(context):
            context.set_line_width(width)
            context.arc(x, y, radius, math.radians(start), math.radians(end))
            context.stroke()

        return self.mask(draw)

    # Fields

    def rows(self):
        """0 at the top, 1 at the bottom."""
        return numpy.linspace(0, 1, self.alpha.shape[0], dtype=numpy.float32)[:, None].repeat(
            self.alpha.shape[1], 1
        )

    def columns(self):
        return numpy.linspace(0, 1, self.alpha.shape[1], dtype=numpy.float32)[None, :].repeat(
            self.alpha.shape[0], 0
        )

    def distance(self, x, y, stretch=1):
        """In pixels from a point; stretch above 1 makes the rings wide."""
        rows, columns = numpy.indices(self.alpha.shape, numpy.float32)
        return numpy.hypot((columns / self.detail - x) / stretch, rows / self.detail - y)

    def blur(self, field, radius):
        return ndimage.gaussian_filter(field, radius * self.detail) if radius else field

    def inside(self, mask):
        """Pixels from the mask's edge inwards; half-covered pixels tell where the edge runs between them."""
        reach, (row, column) = ndimage.distance_transform_edt(mask > 0.5, return_indices=True)
        reach = reach - 0.5 + mask[row, column]
        return numpy.where(mask > 0.5, reach, 0).astype(numpy.float32) / self.detail

    def shifted(self, field, x, y):
        return ndimage.shift(field, (y * self.detail, x * self.detail), order=1)

    # Painting. Everything works on the part of the canvas that a mask reaches.

    def window(self, mask, margin=0):
        """The part of the canvas around a mask, and where it lies. What is painted there is painted here."""
        rows, columns = (numpy.flatnonzero(mask.any(axis)) for axis in (1, 0))
        if not len(rows):
            return self.part((slice(0, 0), slice(0, 0)))
        margin = math.ceil(margin * self.detail) + 1
        ends = [(max(found[0] - margin, 0), found[-1] + margin + 1) for found in (rows, columns)]
        return self.part(tuple(slice(*end) for end in ends))

    def part(self, where):
        view = copy(self)
        view.colours, view.alpha = self.colours[where], self.alpha[where]
        return view, where

    def paint(self, mask, colour, strength=1):
        view, where = self.window(mask)
        cover = mask[where] * local(strength, where)
        rest = 1 - cover
        view.colours *= rest[..., None]
        view.colours += local(colour, where) * cover[..., None]
        view.alpha *= rest
        view.alpha += cover

    def lighten(self, mask, colour=WHITE, strength=1):
        """Adds light to what is there."""
        view, where = self.window(mask)
        view.colours += local(colour, where) * (mask[where] * local(strength, where) * view.alpha)[..., None]

    def shade(self, mask, strength=1):
        """Takes light from what is there."""
        view, where = self.window(mask)
        view.colours *= (1 - mask[where] * local(strength, where))[..., None]

    def glow(self, mask, colour, radius, strength=1):
        """Light around a shape, to be painted before it."""
        view, where = self.window(mask, radius * 3)
        view.paint(numpy.clip(view.blur(mask[where], radius) * strength, 0, 1), local(colour, where))

    def shadow(self, mask, x=0, y=3, radius=3, strength=0.5):
        view, where = self.window(mask, radius * 3 + max(abs(x), abs(y)))
        view.paint(view.blur(view.shifted(mask[where], x, y), radius), BLACK, strength)

    def solid(self, mask, ramp, bevel=4, brightness=0.45, contrast=0.5, gloss=0.5, roundness=0, softness=0.4):
        """A shape in relief. Its edges slope over the bevel's width, as a cut face or, with roundness 1, as a dome."""
        view, where = self.window(mask, 2)
        mask = mask[where]
        light = view.relief(mask, bevel, roundness, softness)
        view.paint(mask, ramp.at(brightness + (light - LIGHT[2]) * contrast))
        shine = numpy.clip((light - 0.86) / 0.14, 0, 1) ** 2
        view.lighten(mask * shine, WHITE, gloss)

    def relief(self, mask, bevel, roundness=0, softness=0.4):
        """How directly the light falls on a shape with sloping edges; LIGHT[2] on flat ground."""
        result = numpy.full(mask.shape, LIGHT[2], numpy.float32)
        view, where = self.window(mask, 2)
        slope = numpy.clip(view.inside(mask[where]) / bevel, 0, 1)
        dome = numpy.sqrt(numpy.clip(1 - (1 - slope) ** 2, 0, 1))
        height = mix(slope, dome, roundness) * bevel
        if min(height.shape) > 1:
            down, across = numpy.gradient(view.blur(height, softness) * self.detail)
            light = LIGHT[2] - across * LIGHT[0] - down * LIGHT[1]
            result[where] = light / numpy.sqrt(1 + down**2 + across**2)
        return result

    def rim(self, mask, colour=WHITE, width=1.2, strength=0.8):
        """A thin light along the edges that look to the upper left."""
        view, where = self.window(mask, 1)
        mask = mask[where]
        view.lighten(numpy.clip(mask - view.shifted(mask, width, width), 0, 1), colour, strength)

    def outline(self, mask, width=2, colour=NIGHT, strength=1):
        """A dark border, to be painted before the shape."""
        view, where = self.window(mask, width + 1)
        reach = ndimage.distance_transform_edt(mask[where] < 0.5) / self.detail
        view.paint(numpy.clip((width - reach) * self.detail + 0.5, 0, 1).astype(numpy.float32), colour, strength)

    def place(self, other, x=0, y=0, strength=1):
        """Another canvas of the same detail on top, its corner at (x, y)."""
        left, top = round(x * self.detail), round(y * self.detail)
        rows, columns = other.alpha.shape
        part = slice(max(top, 0), top + rows), slice(max(left, 0), left + columns)
        height, width = self.alpha[part].shape
        source = slice(max(-top, 0), max(-top, 0) + height), slice(max(-left, 0), max(-left, 0) + width)
        rest = 1 - other.alpha[source] * strength
        self.colours[part] = other.colours[source] * strength + self.colours[part] * rest[..., None]
        self.alpha[part] = other.alpha[source] * strength + self.alpha[part] * rest

    def picture(self):
        alpha = numpy.clip(self.alpha, 0, 1)
        colours = numpy.clip(self.colours, 0, alpha[..., None])
        pixels = numpy.dstack([colours, alpha])
        if self.detail > 1:
            step = self.detail
            rows, columns = self.height, self.width
            pixels = pixels.reshape(rows, step, columns, step, 4).mean((1, 3))
        # Kept with plain colours, as PNG wants them.
        pixels[..., :3] /= numpy.maximum(pixels[..., 3:], 1e-4)
        return Image.fromarray((pixels.clip(0, 1) * 255 + 0.5).astype(numpy.uint8), "RGBA")


def local(value, where):
    """A field's part; a plain colour or number as it is."""
    return value[where] if numpy.ndim(value) > 1 else value


def trace(context, points, softness):
    """A closed path whose corners are rounded."""
    count = len(points)
    for number, corner in enumerate(points):
        if not softness:
            context.line_to(*corner)
            continue
        before, after = points[number - 1], points[(number + 1) % count]
        context.line_to(*towards(corner, before, softness))
        here = towards(corner, after, softness)
        context.curve_to(
            *towards(corner, before, softness * 0.45), *towards(corner, after, softness * 0.45), *here
        )
    context.close_path()


def towards(point, other, length):
    distance = math.dist(point, other)
    share = min(length / distance, 0.5) if distance else 0
    return point[0] + (other[0] - point[0]) * share, point[1] + (other[1] - point[1]) * share
