"""Brannor: a chest like a door, purple armour under a yellow robe, a beard kept in order by decree."""

import numpy

from heroes.anatomy import along, arms, boots, eyes, placed, trousers
from style.colours import GOLD, PURPLE, Ramp
from style.sculpture import Part, Sculpture
from style.solids import Place, ball, box, drum, egg, horn, joined, limb, mirrored, ring, shell, turned, without

SKIN = Ramp(0x2A1020, 0x5C2A20, 0x985430, 0xD08C54, 0xFFD4A0)
BEARD = Ramp(0x2A2E48, 0x5C6484, 0xA4ACC4, 0xE0E4F0, 0xFFFFFF)
ROBE = Ramp(0x5A2408, 0xB0620A, 0xF0A814, 0xFFD84C, 0xFFF8CC)
ARMOUR = Ramp(0x1C0A44, 0x45208A, 0x7A3CC8, 0xB078F0, 0xF0DCFF)
WOOD = Ramp(0x1E0C10, 0x4C241A, 0x86482A, 0xBC7C48, 0xF0C890)


def head():
    skull = joined(
        egg((0, -0.06, 0), (0.42, 0.5, 0.45)), box((0, 0.24, 0.05), (0.34, 0.26, 0.34), 0.14), softness=0.2
    )
    nose = joined(
        limb((0, -0.06, 0.45), (0, 0.1, 0.57), 0.055, 0.08),
        mirrored(ball((0.075, 0.14, 0.48), 0.055)),
        softness=0.08,
    )
    brow = limb((-0.23, -0.11, 0.4), (0.23, -0.11, 0.4), 0.09)
    cheeks = mirrored(ball((0.24, 0.1, 0.3), 0.14))
    ears = mirrored(egg((0.44, 0.03, 0), (0.07, 0.14, 0.09)))
    face = joined(skull, nose, brow, cheeks, ears, softness=0.08)
    sockets = mirrored(egg((0.175, 0.0, 0.5), (0.11, 0.07, 0.12)))
    brows = mirrored(along(face, [(0.07, -0.09), (0.2, -0.15), (0.33, -0.17)], 0.055, 0.04, 0.02))
    return [
        Part(without(face, sockets, softness=0.05), SKIN, 0.25),
        *eyes(SKIN, 0xB85008, 0.175, 0, 0.365, 0.095, upper=0.36, lower=0.12, tilt=12, size=0.62),
        Part(brows, BEARD, 0.1),
        *beard(),
        Part(turned(ring((0, -0.24, 0), 0.43, 0.035, 1), 8, 0), GOLD, 0.8),
        Part(turned(box((0, -0.26, 0.44), (0.06, 0.06, 0.05), 0.01), 45, 2, (0, -0.26, 0)), PURPLE, 0.9, glow=0.3),
    ]


def beard():
    """Every strand as long as the others. There is a law."""
    strands = [
        limb((x * 0.95, 0.3, 0.34 - x * x), (x, 1.1, 0.36 - x * x * 0.5), 0.085)
        for x in numpy.linspace(-0.32, 0.32, 7)
    ]
    jaw = mirrored(limb((0.4, 0.08, 0.06), (0.33, 0.4, 0.18), 0.07, 0.12))
    moustache = mirrored(horn((0.03, 0.235, 0.5), (0.2, 0.22, 0.5), (0.27, 0.44, 0.42), 0.06, 0.05))
    mouth = egg((0, 0.33, 0.5), (0.09, 0.035, 0.1))
    whole = without(
        joined(*strands, jaw, moustache, softness=0.035), mouth, box((0, 1.4, 0.3), (1, 0.35, 1)), softness=0.03
    )
    bands = [box((0, y, 0.34), (0.42, 0.035, 0.13), 0.03) for y in (0.72, 0.94)]
    return [Part(whole, BEARD, 0.1), Part(joined(*bands), GOLD, 0.8)]


def body():
    """The robe stands open, so that nobody misses the armour."""
    chest = joined(
        box((0, 1.14, -0.1), (0.7, 0.52, 0.38), 0.2),
        mirrored(egg((0.32, 0.98, 0.2), (0.3, 0.26, 0.16))),
        box((0, 1.85, -0.1), (0.55, 0.3, 0.32), 0.12),
        softness=0.12,
    )
    robe = without(
        joined(
            box((0, 1.15, -0.14), (0.84, 0.66, 0.46), 0.24),
            limb((0, 1.7, -0.14), (0, 3.1, -0.14), 0.62, 0.74),
            softness=0.15,
        ),
        box((0, 1.7, 0.5), (0.42, 3, 0.6), 0.1),
        box((0, 3.6, 0), (2, 0.5, 2)),
        softness=0.04,
    )
    collar = without(
        shell(egg((0, 0.3, -0.16), (0.74, 0.74, 0.52)), 0.04),
        box((0, 0.2, 0.62), (1, 1.2, 0.6)),
        box((0, -0.75, 0), (1, 0.5, 1)),
        softness=0.03,
    )
    belt = box((0, 1.72, -0.1), (0.6, 0.09, 0.38), 0.05)
    seal = joined(drum((0, 1.72, 0.3), 0.15, 0.04, 0.02), ring((0, 1.72, 0.34), 0.11, 0.018))
    return [
        Part(chest, ARMOUR, 0.7, paint=engraved),
        Part(robe, ROBE, 0.1, paint=hem),
        Part(collar, ROBE, 0.1, paint=hem),
        Part(belt, WOOD, 0.2),
        Part(seal, GOLD, 0.9),
    ]


def engraved(points, light, colours):
    ridge = abs(abs(points[0]) - 0.035) < 0.012
    lines = (abs(points[1] - 1.34 - 0.25 * abs(points[0])) < 0.018) | (
        abs(points[1] - 1.52 - 0.25 * abs(points[0])) < 0.018
    )
    return numpy.where((ridge | lines)[:, None], GOLD.at(light), colours)


def hem(points, light, colours):
    """Purple borders where the cloth ends."""
    edge = (
        ((abs(points[0]) < 0.5) & (points[2] > 0.05) & (points[1] > 0.6))
        | (points[1] > 2.98)
        | (points[1] < -0.19)
    )
    return numpy.where(edge[:, None], ARMOUR.at(light), colours)


def gavel():
    """Held near its end, the head down."""
    head = joined(drum((0, 1.4, 0), 0.25, 0.34, 0.05, 0), softness=0.02)
    bands = joined(*(drum((x, 1.4, 0), 0.27, 0.045, 0.02, 0) for x in (-0.26, 0, 0.26)), ball((0, -0.28, 0), 0.08))
    return [Part(joined(head, limb((0, -0.25, 0), (0, 1.4, 0), 0.05)), WOOD, 0.4), Part(bands, GOLD, 0.9)]


def brannor(attacks=False):
    if attacks:
        right = (-0.95, 0.5, 0.3), (-0.6, 0.1, 0.6), (-0.5, -0.2, 0.7)
        left = (0.98, 1.35, 0.1), (0.8, 1.6, 0.45), (0.7, 1.7, 0.8)
        gavel_to = 0.1, -1.0, 1.0
    else:
        right = (-0.98, 1.4, 0.1), (-0.52, 1.55, 0.55), (-0.2, 1.5, 0.62)
        left = (1.0, 1.45, -0.05), (0.95, 1.95, 0.12), (0.93, 2.3, 0.2)
        gavel_to = 0.72, 0.42, 0.62
    sleeves, gloves, held = arms((0.78, 0.82, -0.12), (0.3, 0.28, 0.25), right, left, 1.5)
    feet = (-0.34, 3.3, 0), (0.34, 3.3, 0)
    legs = joined(trousers((0.28, 1.95, -0.1), feet, 0.26, 0.2), boots(feet, 0.22, 0.5, 0.36))
    return Sculpture(
        *placed(head(), Place((0, 0, 0.05), yaw=-6)),
        *body(),
        Part(sleeves, ROBE, 0.1),
        Part(gloves, ARMOUR, 0.5),
        Part(legs, ARMOUR, 0.6),
        *placed(gavel(), Place.along(held[0], gavel_to)),
    )
