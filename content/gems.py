"""The gems of the boards. Each has an outline of its own, so that colour is never needed to tell them apart."""

import math

import numpy

from builder import makes
from style.canvas import Canvas
from style.colours import NIGHT, WHITE, Ramp
from style.crystal import cut_stone, sparkle
from style.shapes import regular

RAMPS = {
    "orange": Ramp(0x6A1A00, 0xC04400, 0xFF8A00, 0xFFB838, 0xFFF0B8),
    "purple": Ramp(0x2A0660, 0x6A14B8, 0xB438F7, 0xDA84FF, 0xFBE4FF),
    "blue": Ramp(0x001A66, 0x0048B8, 0x0084F6, 0x4CC0FF, 0xDCF8FF),
    "yellow": Ramp(0x6A3A00, 0xC88800, 0xF7D300, 0xFFEC5C, 0xFFFFE0),
    "white": Ramp(0x3A4A78, 0x8496C0, 0xD4E0F6, 0xF4F8FF, 0xFFFFFF),
    "red": Ramp(0x4A0010, 0xA80014, 0xF92504, 0xFF6E4C, 0xFFDCC8),
}


def drop(radius):
    points = []
    for number in range(18):
        angle = math.radians(number * 20 - 90)
        narrow = 1 - 0.42 * max(0, -math.sin(angle)) ** 1.2
        points.append((math.cos(angle) * narrow * radius * 0.86, math.sin(angle) * radius + 0.06))
    return points


OUTLINES = {
    "orange": regular(0, 0, 1, 6),
    "purple": regular(0, 0.2, 1.16, 3),
    "blue": drop(1.02),
    "yellow": regular(0, 0, 1.08, 4),
    "white": regular(0, 0, 0.96, 16),
    "red": regular(0, 0, 1.2, 4, 45),
}


def stone(label, size=80, detail=4):
    canvas = Canvas(size, size, detail)
    outline, ramp = OUTLINES[label], RAMPS[label]
    radius = size * 0.435
    points = [(size / 2 + x * radius, size / 2 + y * radius) for x, y in outline]
    mask = canvas.polygon(points, 3)
    canvas.shadow(mask, 0, 2, 1.6, 0.6)
    canvas.outline(mask, 1.8, ramp[0] * 0.45)
    rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32) + 0.5
    x, y = (columns / detail - size / 2) / radius, (rows / detail - size / 2) / radius
    brightness, mirrored = (field.reshape(x.shape) for field in sparkle(cut_stone(outline), x, y))
    canvas.paint(mask, ramp.at(0.16 + brightness * 0.5))
    canvas.lighten(mask * numpy.clip(mirrored - 1.0, 0, 1), WHITE, 0.35)
    canvas.lighten(mask * numpy.clip(1 - canvas.distance(size * 0.56, size * 0.78) / (size * 0.4), 0, 1), ramp[3], 0.5)
    canvas.rim(mask, WHITE, 1.3, 0.55)
    return canvas


@makes("{orange,purple,blue,yellow,white,red}")
def gem(item):
    return stone(item.name, item.width).picture()
