"""The game's name, cut from metal, with the Gloamshard behind it."""

import math

import cairo
import numpy

from style.canvas import Canvas
from style.colours import GOLD, LIGHT, NIGHT, WHITE, Ramp, colour, mix
from style.lettering import letters

FACE = Ramp(0x0B2A66, 0x1C63B4, 0x54B4EC, 0xBCEBFF, 0xFFFFFF)
SHARD = Ramp(0x14063E, 0x4310A0, 0x8A34E8, 0xD07CFF, 0xFFE6FF)

# Strokes of the letters on a grid one unit wide and high; corners are cut.
STROKES = {
    "V": [[(0, 0), (0.5, 1), (1, 0)]],
    "E": [[(1, 0), (0, 0), (0, 1), (1, 1)], [(0.1, 0.5), (0.82, 0.5)]],
    "S": [[(1, 0), (0, 0), (0, 0.5), (1, 0.5), (1, 1), (0, 1)]],
    "P": [[(0, 1.13), (0, 0), (1, 0), (1, 0.58), (0.1, 0.58)]],
    "A": [[(0, 1.13), (0.5, 0), (1, 1.13)], [(0.28, 0.74), (0.72, 0.74)]],
    "R": [[(0, 1.13), (0, 0), (1, 0), (1, 0.55), (0.1, 0.55)], [(0.45, 0.55), (1, 1.13)]],
    "O": [[(0.5, 0), (1, 0), (1, 1), (0, 1), (0, 0), (0.5, 0)]],
    "N": [[(0, 1.13), (0, 0), (1, 1), (1, -0.13)]],
}
WIDTHS = {"V": 1.12, "A": 1.12, "E": 0.86}


def cut_corners(points, cut):
    """Right angles lose their tip."""
    result = [points[0]]
    for before, corner, after in zip(points, points[1:], points[2:]):
        one, other = math.dist(before, corner), math.dist(corner, after)
        square = abs(
            (corner[0] - before[0]) * (after[0] - corner[0]) + (corner[1] - before[1]) * (after[1] - corner[1])
        )
        if square < 0.01 * one * other:
            result.append(tuple(c + (b - c) * cut / one for b, c in zip(before, corner)))
            result.append(tuple(c + (a - c) * cut / other for a, c in zip(after, corner)))
        else:
            result.append(corner)
    return [*result, points[-1]]


def name_mask(canvas, x, y, width, height, thickness):
    """VESPARON, its letters one after the other, leaning a little."""
    text = "VESPARON"
    gap = thickness * 1.42
    unit = (width - gap * (len(text) - 1) - thickness) / sum(WIDTHS.get(letter, 1) for letter in text)

    def draw(context):
        context.set_line_width(thickness)
        context.set_line_join(cairo.LINE_JOIN_MITER)
        context.set_miter_limit(4)
        place = x + thickness / 2
        for letter in text:
            wide = unit * WIDTHS.get(letter, 1)
            for stroke in STROKES[letter]:
                points = [(place + px * wide, y + thickness / 2 + py * (height - thickness)) for px, py in stroke]
                for px, py in cut_corners(points, thickness * 0.62):
                    context.line_to(px, min(max(py, y), y + height))
                context.stroke()
            place += wide + gap

    return canvas.mask(draw)


def gloamshard(canvas, x, y, height):
    """A tall crystal, broken across its middle."""
    width = height * 0.17
    top, bottom = y - height / 2, y + height / 2
    for upper in (True, False):
        shift = -height * 0.012 if upper else height * 0.012
        crack = [
            (x - width * 1.1, y + height * 0.03),
            (x - width * 0.2, y - height * 0.035),
            (x + width * 0.3, y + height * 0.02),
            (x + width * 1.1, y - height * 0.03),
        ]
        tip = (
            [(x + width, y - height * 0.16), (x, top), (x - width, y - height * 0.16)]
            if upper
            else [(x + width * 0.9, y + height * 0.12), (x, bottom), (x - width * 0.9, y + height * 0.12)]
        )
        outline = [(px + shift, py + shift * 1.5) for px, py in [*crack, *tip]]
        body = canvas.polygon(outline)
        canvas.glow(body, SHARD[3], height * 0.06, 0.8)
        canvas.paint(body, mix(SHARD[3], SHARD[2], canvas.rows()[..., None]))
        left = canvas.polygon(
            [(x - width * 1.2, top), (x - width * 0.18, top), (x - width * 0.3, bottom), (x - width * 1.2, bottom)]
        )
        right = canvas.polygon(
            [(x + width * 0.32, top), (x + width * 1.2, top), (x + width * 1.2, bottom), (x + width * 0.2, bottom)]
        )
        canvas.paint(body * left, SHARD[4], 0.75)
        canvas.paint(body * right, SHARD[1], 0.85)
        canvas.rim(body, WHITE, 1, 0.7)


def logo(width, height, detail=3):
    canvas = Canvas(width, height, detail)
    scale = width / 600
    gloamshard(canvas, width / 2, height * 0.5, height * 0.9)
    face = name_mask(canvas, 26 * scale, 58 * scale, 548 * scale, 84 * scale, 20 * scale)
    canvas.shadow(face, 0, 5 * scale, 5 * scale, 0.75)
    canvas.outline(face, 5.5 * scale, NIGHT)
    canvas.outline(face, 3.4 * scale, GOLD[2])
    canvas.outline(face, 1.2 * scale, colour(0x3A1404))
    down = numpy.clip((canvas.rows() * height / scale - 58) / 84, 0, 1)
    light = canvas.relief(face, 7 * scale, softness=0.5) - 0.56
    canvas.paint(
        face, FACE.at(numpy.where(down < 0.52, 0.92 - 0.5 * down, 0.30 + 0.75 * (down - 0.52)) + light * 0.75)
    )
    canvas.rim(face, WHITE, 1.2 * scale, 0.8)
    letters(canvas, "THE GLOAMSHARD", width / 2, 174 * scale, 33 * scale, GOLD, spacing=0.2)
    for side in (-1, 1):
        x = width / 2 + side * 196 * scale
        bar = canvas.polygon([(x, 171 * scale), (x + side * 74 * scale, 173.5 * scale), (x, 176 * scale)])
        canvas.glow(bar, LIGHT, 2 * scale, 0.8)
        canvas.paint(bar, mix(LIGHT, WHITE, 0.4))
    return canvas
