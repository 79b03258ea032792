"""Pellam: thin as a receipt, yellow coat, white gloves, round orange lenses that never blink."""

import numpy

from heroes.anatomy import along, arms, boots, curve, placed, trousers
from style.colours import GOLD, Ramp, colour, mix
from style.sculpture import Part, Sculpture
from style.solids import (
    Place,
    ball,
    box,
    drum,
    egg,
    horn,
    hull,
    joined,
    limb,
    mirrored,
    moved,
    ring,
    shell,
    turned,
    without,
)

SKIN = Ramp(0x2C2444, 0x665C7C, 0xB0A4B0, 0xE8DCD4, 0xFFFCF4)
HAT = Ramp(0x26040E, 0x5E0E20, 0xA8242C, 0xE05A48, 0xFFC4A4)
COAT = Ramp(0x54200C, 0xA85C08, 0xF0B010, 0xFFDC48, 0xFFFACC)
HAIR = Ramp(0x08060E, 0x1A1424, 0x3A3048, 0x6C6080, 0xC0B4D0)
LENS = Ramp(0x7E1A02, 0xD84A04, 0xFF8410, 0xFFB83C, 0xFFF0A8)
PAPER = Ramp(0x6A6488, 0xB4B0C8, 0xF0EEF4, 0xFFFFFF, 0xFFFFFF)


def head():
    skull = joined(
        egg((0, -0.1, 0), (0.34, 0.44, 0.38)),
        egg((0, 0.26, 0.08), (0.23, 0.32, 0.27)),
        ball((0, 0.54, 0.2), 0.07),
        softness=0.14,
    )
    cheeks = mirrored(ball((0.2, 0.13, 0.23), 0.09))
    nose = horn((0, -0.04, 0.34), (0, 0.06, 0.56), (0.0, 0.24, 0.6), 0.045, 0.03)
    ears = mirrored(turned(egg((0.35, 0.05, -0.02), (0.045, 0.15, 0.08)), 12, 2, (0.35, 0.05, 0)))
    face = joined(skull, cheeks, nose, ears, softness=0.08)
    mouth = along(face, curve((-0.13, 0.385), (0, 0.45), (0.15, 0.355)), 0.013)
    brows = mirrored(along(face, curve((0.08, -0.19), (0.2, -0.3), (0.3, -0.17)), 0.016, 0.012, 0.02))
    moustache = mirrored(horn((0.015, 0.31, 0.37), (0.14, 0.38, 0.38), (0.27, 0.23, 0.3), 0.03, 0.007))
    return [
        Part(without(face, mouth, softness=0.03), SKIN, 0.2),
        Part(joined(brows, moustache), HAIR, 0.4),
        *glasses(),
        *hat(),
    ]


def glasses():
    rims = mirrored(ring((0.165, -0.02, 0.41), 0.145, 0.024))
    bridge = limb((-0.05, -0.05, 0.45), (0.05, -0.05, 0.45), 0.018)
    temples = mirrored(limb((0.3, -0.03, 0.4), (0.36, -0.02, 0), 0.016))

    def shine(points, light, colours):
        across = points[0] - numpy.sign(points[0]) * 0.165
        away = numpy.hypot(across, points[1] + 0.02)
        colours = mix(colours, colour(0xFFF4B8), numpy.clip(0.5 - away / 0.13, 0, 1)[:, None] * 0.9)
        band = abs(across * 0.8 + points[1] + 0.085) < 0.016
        return mix(colours, colour(0xFFFFFF), 0.85 * band[:, None])

    lenses = mirrored(egg((0.165, -0.02, 0.4), (0.14, 0.14, 0.05)))
    return [Part(joined(rims, bridge, temples), HAIR, 0.9), Part(lenses, LENS, 0.9, glow=0.45, paint=shine)]


def hat():
    """A bill is tucked into its band."""
    lean = Place((0, -0.36, -0.02), pitch=-8, roll=5)
    crown = joined(drum((0, -0.24, 0), 0.32, 0.24, 0.05, 1), drum((0, 0, 0), 0.5, 0.035, 0.03, 1), softness=0.05)
    band = drum((0, -0.08, 0), 0.335, 0.055, 0.01, 1)
    bill = turned(box((0.17, -0.17, 0.33), (0.075, 0.16, 0.012), 0.005), 12, 2, (0.17, -0.1, 0))

    def figures(points, light, colours):
        lines = (numpy.sin(points[1] * 130) > 0.2) & (abs(points[0] - 0.19) < 0.05)
        return mix(colours, colour(0x4A3A60), 0.7 * lines[:, None])

    return placed([Part(crown, HAT, 0.2), Part(band, HAIR, 0.3), Part(bill, PAPER, 0.1, paint=figures)], lean)


def body():
    trunk = limb((0, 0.98, -0.08), (0, 1.75, -0.08), 0.25, 0.2)
    coat = without(
        joined(
            limb((0, 1.0, -0.08), (0, 1.7, -0.08), 0.32, 0.25),
            limb((0, 1.7, -0.08), (0, 2.9, -0.1), 0.25, 0.4),
            mirrored(ball((0.3, 0.95, -0.08), 0.15)),
            softness=0.12,
        ),
        box((0, 2.6, 0.4), (0.09, 0.85, 0.5), 0.04),
        hull([(-0.17, 0.6), (0.17, 0.6), (0, 1.5)], 3),
        box((0, 3.2, 0), (1, 0.35, 1)),
        softness=0.02,
    )
    lapels = mirrored(turned(box((0.15, 1.02, 0.2), (0.085, 0.3, 0.035), 0.02), 16, 2, (0.15, 1.02, 0)))
    collar = without(
        shell(limb((0, 0.5, -0.08), (0, 0.95, -0.08), 0.34, 0.2), 0.03),
        hull([(-0.3, 0.1), (0.3, 0.1), (0, 1.05)], 3),
        box((0, 0.2, 0), (1, 0.22, 1)),
        softness=0.02,
    )
    tie = joined(
        hull([(-0.06, 0.82), (0.06, 0.82), (0.035, 0.9), (-0.035, 0.9)], 0.05, 0.01),
        hull([(-0.035, 0.9), (0.035, 0.9), (0.08, 1.32), (0, 1.42), (-0.08, 1.32)], 0.03, 0.01),
    )
    buttons = joined(*(ball((0.03, y, 0.2), 0.035) for y in (1.5, 1.66)))
    return [
        Part(limb((0, 0.45, -0.04), (0, 0.95, -0.08), 0.095), SKIN),
        Part(trunk, PAPER, 0.1),
        Part(coat, COAT, 0.15),
        Part(joined(lapels, collar), COAT, 0.15, paint=lining),
        Part(moved(tie, 0, 0, 0.2), HAT, 0.4),
        Part(buttons, GOLD, 0.9),
    ]


def lining(points, light, colours):
    return numpy.where(
        (numpy.hypot(points[0], points[2] + 0.08) < 0.27)[:, None] & (points[1] < 0.8)[:, None],
        HAT.at(light),
        colours,
    )


def pistol():
    """Held at its grip, the barrel to the left."""
    barrel = joined(
        limb((0, -0.12, 0), (-0.62, -0.12, 0), 0.045, 0.035),
        ball((-0.05, -0.12, 0), 0.085),
        ring((-0.62, -0.12, 0), 0.045, 0.02, 0),
    )
    return [
        Part(barrel, GOLD, 0.9),
        Part(limb((0, -0.1, 0), (0.05, 0.12, 0), 0.05), HAT, 0.4),
        Part(ball((-0.66, -0.12, 0), 0.04), LENS, glow=0.8),
    ]


STEEPLED = {"bends": (0.12, 0.14, 0.16, 0.2), "stretch": 1, "radius": 0.036}


def pellam(attacks=False):
    if attacks:
        right = (-0.55, 1.3, 0.1), (-0.35, 1.05, 0.5), (-0.6, 0.95, 0.6)
        left = (0.6, 1.4, -0.1), (0.42, 1.7, 0.15), (0.25, 1.75, 0.2)
        fingers = {}
    else:
        right = (-0.56, 1.5, 0.1), (-0.24, 1.42, 0.42), (-0.06, 1.1, 0.5), (0, -0.3, 1)
        left = (0.56, 1.5, 0.1), (0.24, 1.42, 0.42), (0.06, 1.1, 0.5), (0, -0.3, 1)
        fingers = STEEPLED
    sleeves, gloves, held = arms((0.33, 0.98, -0.08), (0.12, 0.095, 0.1), right, left, fingers=(fingers, fingers))
    props = placed(pistol(), Place(held[0], 1.1, yaw=20)) if attacks else []
    feet = (-0.15, 3.95, -0.06), (0.17, 3.95, -0.06)
    return Sculpture(
        *placed(head(), Place((0, 0, 0.04), yaw=-12, roll=4, pitch=3)),
        *body(),
        Part(sleeves, COAT, 0.15),
        Part(gloves, PAPER, 0.2),
        Part(trousers((0.1, 1.95, -0.08), feet, 0.13, 0.08), HAIR, 0.1),
        Part(boots(feet, 0.1, 0.12, 0.26), HAT, 0.7),
        *props,
    )
