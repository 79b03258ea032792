"""Ilsena: silver braid, white greatcoat, and a blue shard where her left eye used to be."""

import numpy

from heroes.anatomy import along, arms, boots, curve, eye, patch, placed, trousers
from style.colours import CYAN, GOLD, METAL, Ramp, colour, mix
from style.sculpture import Part, Sculpture
from style.solids import (
    Place,
    ball,
    box,
    crystal,
    egg,
    horn,
    hull,
    hurried,
    joined,
    limb,
    mirrored,
    shell,
    slab,
    turned,
    within,
    without,
)

SKIN = Ramp(0x341830, 0x7C4444, 0xC08468, 0xECBC98, 0xFFEEDC)
COAT = Ramp(0x4A4068, 0x9890B0, 0xDCDCE8, 0xFFFFFF, 0xFFFFFF)
UNIFORM = Ramp(0x2A0414, 0x6A0C20, 0xB8202C, 0xEC5448, 0xFFC0A0)
LEATHER = Ramp(0x08060E, 0x1A1424, 0x3A3048, 0x6C6080, 0xC0B4D0)
HAIR = Ramp(0x20243E, 0x4A5478, 0x8A96B8, 0xCAD4E8, 0xFFFFFF)


def complexion(points, light, colours):
    lips = patch(points, (0, 0.335, 0.4), (0.085, 0.028, 0.3))
    shadow = patch(points, (-0.18, -0.06, 0.4), (0.12, 0.05, 0.3))
    light_of_shard = patch(points, (0.19, 0.03, 0.42), (0.17, 0.17, 0.3))
    colours = mix(colours, colour(0x9C1430), lips * 0.95)
    colours = mix(colours, colour(0x6A2440), shadow * 0.35)
    return colours + colour(0x1870D0) * light_of_shard * (0.25 + 0.5 * light)[:, None]


def head():
    skull = joined(
        egg((0, -0.08, 0), (0.4, 0.46, 0.43)),
        egg((0, 0.18, 0.07), (0.29, 0.32, 0.32)),
        ball((0, 0.46, 0.22), 0.075),
        softness=0.14,
    )
    cheekbones = mirrored(ball((0.23, 0.12, 0.26), 0.1))
    nose = joined(
        limb((0, -0.03, 0.4), (0, 0.17, 0.5), 0.028, 0.036), ball((0, 0.185, 0.48), 0.038), softness=0.05
    )
    face = joined(skull, cheekbones, nose, mirrored(egg((0.39, 0.06, -0.02), (0.045, 0.11, 0.07))), softness=0.08)
    lips = joined(
        along(face, curve((-0.09, 0.325), (0, 0.3), (0.09, 0.32)), 0.018),
        along(face, curve((-0.07, 0.35), (0, 0.375), (0.07, 0.345)), 0.022),
        softness=0.02,
    )
    mouth = along(joined(face, lips, softness=0.03), curve((-0.105, 0.335), (0, 0.335), (0.105, 0.328)), 0.009)
    face = without(
        joined(face, lips, softness=0.03),
        mouth,
        mirrored(egg((0.18, 0.03, 0.46), (0.115, 0.08, 0.1))),
        softness=0.03,
    )
    brows = joined(
        along(face, curve((-0.07, -0.09), (-0.2, -0.18), (-0.31, -0.1)), 0.022, 0.01, 0.015),
        along(face, curve((0.08, -0.11), (0.2, -0.2), (0.32, -0.13)), 0.022, 0.01, 0.015),
    )
    return [
        Part(face, SKIN, 0.2, paint=complexion),
        *eye(-0.18, 0.03, 0.33, 0.11, SKIN, 0x8894B4, upper=0.36, lower=0.08, tilt=6, size=0.6, lash=0.024),
        *shard(),
        Part(brows, HAIR, 0.1),
        *hair(),
    ]


def shard():
    """It grew where the eye was."""
    stones = (
        turned(crystal((0.19, 0.02, 0.4), (0.075, 0.2, 0.13)), 14, 2, (0.19, 0.02, 0)),
        turned(crystal((0.25, 0.07, 0.38), (0.05, 0.13, 0.09)), 62, 2, (0.23, 0.06, 0)),
        turned(crystal((0.13, 0.09, 0.4), (0.04, 0.1, 0.07)), -48, 2, (0.14, 0.08, 0)),
    )
    return [Part(joined(*stones), CYAN, 1.0, glow=0.25)]


def hair():
    """Combed back as tight as her orders."""
    cap = without(
        joined(
            egg((0, -0.12, -0.05), (0.45, 0.47, 0.46)), egg((0, -0.36, -0.12), (0.36, 0.24, 0.34)), softness=0.1
        ),
        egg((0, 0.2, 0.42), (0.36, 0.49, 0.42)),
        softness=0.03,
    )
    angles = numpy.radians(numpy.linspace(-100, 100, 12))
    crown = [
        (0.47 * numpy.sin(angle), -0.3 - 0.1 * numpy.cos(angle), 0.43 * numpy.cos(angle) - 0.07)
        for angle in angles
    ]
    return [Part(cap, HAIR, 0.4, paint=combed), Part(braid(crown, 0.075), HAIR, 0.3)]


def braid(path, radius):
    """Strands that lie across each other."""
    path = numpy.array(path)
    steps = numpy.linalg.norm(numpy.diff(path, axis=0), axis=1).cumsum()
    places = numpy.arange(0, steps[-1], radius * 0.85)
    path = numpy.stack([numpy.interp(places, [0, *steps], values) for values in path.T], 1)
    strands = []
    for number, (point, way) in enumerate(zip(path, numpy.gradient(path, axis=0))):
        across = numpy.cross(way, (0, 0, 1)) * (0.62 if number % 2 else -0.62)
        strands.append(
            hurried(
                limb(point + across - 0.5 * way, point - 0.15 * across + 0.75 * way, radius * 0.66, radius * 0.5)
            )
        )
    return joined(*strands, softness=0.01)


def combed(points, light, colours):
    around = numpy.arctan2(points[0], points[2] + 0.6)
    strands = numpy.sin(around * 90) * numpy.sin(around * 37 + 1) + 0.4 * numpy.sin(around * 143)
    parting = numpy.clip(1 - abs(points[0] + 0.1) / 0.012, 0, 1) * (points[1] < -0.2)
    return colours * (1 - 0.07 * strands - 0.4 * parting)[:, None]


def body():
    uniform = joined(
        limb((0, 0.98, -0.08), (0, 1.7, -0.08), 0.29, 0.2),
        limb((0, 1.7, -0.08), (0, 1.95, -0.08), 0.2, 0.26),
        softness=0.1,
    )
    coat = without(
        joined(
            egg((0, 1.0, -0.12), (0.6, 0.36, 0.34)),
            limb((0, 1.1, -0.12), (0, 3.3, -0.16), 0.42, 0.62),
            softness=0.2,
        ),
        hull([(-0.2, 0.3), (0.2, 0.3), (0.42, 3.9), (-0.42, 3.9)], 0.6, 0.05),
        box((0, 3.75, 0), (2, 0.5, 2)),
        softness=0.03,
    )
    coat = without(coat, box((0, 3, 1.2), (0.2, 5, 1)), softness=0.02)
    collar = without(
        shell(limb((0, 0.5, -0.1), (0, 0.95, -0.1), 0.42, 0.3), 0.035),
        hull([(-0.34, 0.2), (0.34, 0.2), (0, 1.1)], 3),
        box((0, 0.12, 0), (1, 0.25, 1)),
        softness=0.02,
    )
    boards = mirrored(turned(egg((0.5, 0.8, -0.1), (0.22, 0.075, 0.2)), 14, 2, (0.5, 0.8, 0)))
    fringes = mirrored(without(egg((0.57, 0.9, -0.1), (0.18, 0.14, 0.2)), box((0.57, 0.72, 0), (1, 0.12, 1))))
    buttons = joined(
        *(mirrored(ball((0.11, y, 0.19 - 0.04 * n), 0.034)) for n, y in enumerate((1.02, 1.22, 1.42, 1.62)))
    )
    plait = [
        (-0.3, 0.32, -0.05),
        (-0.4, 0.5, 0.08),
        (-0.4, 0.68, 0.2),
        (-0.36, 0.84, 0.28),
        (-0.33, 0.99, 0.31),
        (-0.31, 1.14, 0.32),
        (-0.3, 1.29, 0.32),
        (-0.3, 1.43, 0.32),
        (-0.3, 1.56, 0.31),
    ]
    return [
        Part(limb((0, 0.4, -0.05), (0, 0.9, -0.08), 0.12), SKIN),
        Part(uniform, UNIFORM, 0.15),
        Part(coat, COAT, 0.1, paint=lining),
        Part(collar, COAT, 0.1, paint=lining),
        Part(joined(boards, buttons, ball((-0.3, 1.6, 0.31), 0.07)), GOLD, 0.9),
        Part(fringes, GOLD, 0.5, paint=threads),
        Part(
            joined(
                braid(plait, 0.1), horn((-0.3, 1.62, 0.31), (-0.31, 1.72, 0.32), (-0.26, 1.84, 0.3), 0.06, 0.01)
            ),
            HAIR,
            0.3,
        ),
    ]


def threads(points, light, colours):
    return colours * (0.8 + 0.2 * numpy.sin(points[0] * 150))[:, None]


def lining(points, light, colours):
    """Red inside, gold along the edges."""
    inside = (numpy.hypot(points[0], points[2] + 0.1) < 0.37 - 0.1 * (points[1] - 0.5)) & (points[1] < 0.9)
    edge = (abs(points[0]) < 0.245) & (points[2] > 0.1) & (points[1] > 0.9)
    colours = numpy.where(inside[:, None], UNIFORM.at(light), colours)
    return numpy.where(edge[:, None], GOLD.at(light), colours)


def sabre():
    """The pommel at (0, 0, 0), the point down."""
    blade = within(box((0, 1.0, 0), (0.05, 0.95, 0.02), 0.01), turned(slab((0, 1, 0), 1.9), -30, 2, (0, 1.9, 0)))
    return [
        Part(blade, METAL, 0.9),
        Part(
            joined(
                ball((0, -0.02, 0), 0.07),
                limb((0, 0, 0), (0, 0.25, 0), 0.04),
                box((0, 0.27, 0), (0.16, 0.03, 0.05), 0.02),
            ),
            GOLD,
            0.9,
        ),
    ]


def ilsena(attacks=False):
    """At rest she leans on her sabre; so does the room."""
    if attacks:
        right = (-0.62, 1.2, 0.25), (-0.56, 0.82, 0.5), (-0.58, 0.6, 0.8)
        left = (0.6, 1.45, 0), (0.42, 1.72, 0.3), (0.2, 1.74, 0.4)
        sabre_to = -0.52, -1, 0.75
    else:
        right = (-0.52, 1.42, 0.2), (-0.2, 1.62, 0.42), (0, 1.62, 0.5)
        left = (0.52, 1.42, 0.2), (0.2, 1.58, 0.44), (0, 1.56, 0.54)
        sabre_to = 0, 3, 0.6
    sleeves, gloves, held = arms((0.36, 0.98, -0.06), (0.13, 0.12, 0.1), right, left)
    feet = (-0.16, 3.6, -0.06), (0.18, 3.6, -0.06)
    return Sculpture(
        *placed(head(), Place((0, 0.1, 0), yaw=-10, roll=-3, pitch=-4)),
        *body(),
        Part(sleeves, UNIFORM, 0.15),
        Part(gloves, LEATHER, 0.7),
        Part(trousers((0.13, 2.0, -0.08), feet, 0.17, 0.11), UNIFORM, 0.1),
        Part(boots(feet, 0.13, 0.9, 0.26), LEATHER, 0.8),
        *placed(sabre(), Place.along(held[0] if attacks else (0, 1.6, 0.6), sabre_to, 0.95)),
    )
