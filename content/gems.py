"""The gems of the boards. Each has an outline of its own, so that colour is never needed to tell them apart."""

import math

import numpy

from builder import by_row, makes
from style.canvas import Canvas
from style.colours import WHITE, Ramp, mix
from style.crystal import cut_stone, sparkle
from style.glyphs import glyph
from style.shapes import regular, star

# Whatever stands for a gem takes its colour from here; the program knows them for sparks, in GemParticles.cpp.
RAMPS = by_row({
    "orange": Ramp(0x6A1A00, 0xC04400, 0xFF8A00, 0xFFB838, 0xFFF0B8),
    "purple": Ramp(0x2A0660, 0x6A14B8, 0xB438F7, 0xDA84FF, 0xFBE4FF),
    "blue": Ramp(0x001A66, 0x0048B8, 0x0084F6, 0x4CC0FF, 0xDCF8FF),
    "yellow": Ramp(0x6A3A00, 0xC88800, 0xF7D300, 0xFFEC5C, 0xFFFFE0),
    "white": Ramp(0x46588C, 0x8698C4, 0xC4D2EC, 0xF0F6FF, 0xFFFFFF),
    "red": Ramp(0x4A0010, 0xA80014, 0xF92504, 0xFF6E4C, 0xFFDCC8),
    "escudo": Ramp(0x24303E, 0x4E6074, 0x8C9FB0, 0xC8D6E0, 0xFFFFFF),
    "disparo_debil": Ramp(0x002A14, 0x005A10, 0x00A010, 0x4CE03C, 0xE0FFC0),
    "disparo_fuerte": Ramp(0x4A0010, 0xA80014, 0xF92504, 0xFF6E4C, 0xFFDCC8),
    "special": Ramp(0x002A14, 0x006A1C, 0x10B428, 0x74F070, 0xFFFFFF),
    "green": Ramp(0x002A14, 0x005A10, 0x00A010, 0x4CE03C, 0xE0FFC0),
    "pink": Ramp(0x500430, 0xA81468, 0xFF4CA8, 0xFF94D0, 0xFFE8F6),
    "black": Ramp(0x02040A, 0x10141F, 0x2A3040, 0x5C667C, 0xC0CCDC),
    "ball": Ramp(0x1A2440, 0x46587C, 0x8CA0C4, 0xCCDCF0, 0xFFFFFF),
})


PALE = ("white", "ball")  # they would drown in their own light


def drop(radius):
    points = []
    for degrees in range(0, 360, 24):
        angle = math.radians(degrees - 90)
        narrow = 1 - 0.46 * max(0, -math.sin(angle)) ** 1.1
        points.append((math.cos(angle) * narrow * radius * 0.88, math.sin(angle) * radius + 0.04))
    return points


# Convex outlines around (0, 0): these stones are cut and shine as real ones do.
STONES = by_row({
    "orange": regular(0, 0, 1.04, 6),
    "purple": regular(0, 0.2, 1.2, 3),
    "blue": drop(1.06),
    "yellow": regular(0, 0, 1.1, 4),
    "white": regular(0, 0, 0.98, 12, 15),
    "red": regular(0, 0, 1.24, 4, 45),
    "green": regular(0, 0.04, 1.04, 5),
    "pink": regular(0, 0, 1.04, 8, 22.5),
    "black": regular(0, 0, 1.04, 6, 30),
    "ball": regular(0, 0, 0.98, 24),
})


BOLT = [(0.30, -1.0), (-0.72, 0.12), (-0.16, 0.2), (-0.46, 1.0), (0.72, -0.2), (0.14, -0.28)]


def carved_shapes(canvas, label, size):
    """Masks of the signs that no plain cut can give, the hindmost first."""

    def bolt(x, height):
        reach = size * height / 2
        return canvas.polygon([(size * x + px * reach * 0.92, size / 2 + py * reach) for px, py in BOLT], 1.5)

    if label == "escudo":
        return [glyph(canvas, "shield", size * 0.5, size * 0.49, size * 0.86)]
    if label == "disparo_debil":
        return [bolt(0.5, 0.9)]
    if label == "disparo_fuerte":
        return [bolt(0.33, 0.86), bolt(0.66, 0.86)]
    return [canvas.polygon(star(size / 2, size * 0.53, size * 0.47, size * 0.24, 5), 2)]


def stone_light(canvas, outline, radius, size):
    """The sparkle of a cut stone, and its mirrored light."""
    rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32) + 0.5
    x, y = (columns / canvas.detail - size / 2) / radius, (rows / canvas.detail - size / 2) / radius
    return [field.reshape(x.shape) for field in sparkle(cut_stone(outline), x, y)]


def cut_gem(canvas, label, size, lit):
    ramp, radius = RAMPS[label], size * 0.43
    mask = canvas.polygon([(size / 2 + x * radius, size / 2 + y * radius) for x, y in STONES[label]], 3)
    halo(canvas, mask, ramp, lit)
    brightness, mirrored = stone_light(canvas, STONES[label], radius, size)
    canvas.paint(mask, ramp.at(0.16 + (0.04 if label in PALE else 0.2) * lit + brightness * 0.5))
    canvas.lighten(mask * numpy.clip(mirrored - 1.0, 0, 1), WHITE, 0.35)
    return mask


def carved_gem(canvas, label, size, lit):
    """Slopes that meet in ridges; the shield has a rim around a dome."""
    ramp, whole = RAMPS[label], 0
    for mask in carved_shapes(canvas, label, size):
        halo(canvas, mask, ramp, lit)
        light = canvas.relief(mask, size * (0.08 if label == "escudo" else 0.3), softness=0.5) - 0.56
        canvas.paint(mask, ramp.at(0.46 + 0.2 * lit + light * 0.9))
        if label == "escudo":
            dome = (canvas.inside(mask) > size * 0.1).astype(numpy.float32)
            canvas.solid(
                canvas.blur(dome, 0.3),
                ramp,
                bevel=size * 0.2,
                brightness=0.42 + 0.2 * lit,
                contrast=0.75,
                roundness=1,
            )
        canvas.rim(mask, WHITE, size / 62, 0.55)
        whole = numpy.maximum(whole, mask)
    return whole


def halo(canvas, mask, ramp, lit):
    """Lit stones glow, the others throw a shadow."""
    if lit:
        canvas.glow(mask, mix(ramp[3], WHITE, 0.35), 3.2, 1.25)
    else:
        canvas.shadow(mask, 0, 2, 1.6, 0.6)
    canvas.outline(mask, 1.8, ramp[0] * 0.45)


def stone(label, size=80, lit=False, detail=4):
    canvas = Canvas(size, size, detail)
    ramp = RAMPS[label]
    mask = (cut_gem if label in STONES else carved_gem)(canvas, label, size, lit)
    low = numpy.clip(1 - canvas.distance(size * 0.56, size * 0.78) / (size * 0.4), 0, 1)
    canvas.lighten(mask * low, ramp[3], 0.4)
    if label == "special":
        core = numpy.clip(1.15 - canvas.distance(size / 2, size * 0.53) / (size * 0.2), 0, 1)
        canvas.lighten(mask * core, WHITE, 1.2)
    canvas.rim(mask, WHITE, size / 62, 0.55)
    if lit:
        canvas.lighten(mask, ramp[3], 0 if label in PALE else 0.2)
    return canvas


LABELS = "{orange,purple,blue,yellow,white,red,escudo,disparo_debil,disparo_fuerte,special,green,pink,black,ball}"


@makes(LABELS, f"{LABELS}_glow")
def board_gem(item):
    label = item.name.removesuffix("_glow")
    return stone(label, item.width, lit=item.name.endswith("_glow")).picture()
