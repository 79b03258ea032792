"""Dovan: square shoulders, grey stubble, orange dock vest, one arm of brass."""

import numpy

from heroes.anatomy import along, boots, eyes, hand_at, lock, placed, trousers
from style.colours import GOLD, Ramp, colour, mix
from style.sculpture import Part, Sculpture
from style.solids import Place, ball, box, egg, joined, limb, mirrored, ring, turned, without

SKIN = Ramp(0x3E1424, 0x83402F, 0xC98259, 0xF2BC8E, 0xFFEBCF)
HAIR = Ramp(0x262C3A, 0x555E70, 0x8D98AA, 0xC5CFDA, 0xF6FAFF)
VEST = Ramp(0x501804, 0xA83E04, 0xEA7A0E, 0xFFAE3C, 0xFFE9B0)
SHIRT = Ramp(0x0A1230, 0x1B2E5C, 0x39588C, 0x7396C2, 0xCDE4F8)
TROUSERS = Ramp(0x0A0E20, 0x1C2340, 0x38406A, 0x6872A0, 0xB0BCE0)
SILVER = Ramp(0x1E2A4C, 0x5A6C94, 0xA8BCD8, 0xE8F2FC, 0xFFFFFF)
LEATHER = Ramp(0x1A0C10, 0x40241E, 0x744834, 0xA87A58, 0xE0C098)


def stubble(points, light, colours):
    jaw = numpy.clip((points[1] - 0.15 - 0.35 * abs(abs(points[0]) - 0.3)) * 7, 0, 1) * (points[2] > -0.1)
    grain = 0.92 + 0.08 * numpy.sin(points[0] * 190 + points[1] * 70) * numpy.sin(points[1] * 170 - points[0] * 90)
    return mix(colours, HAIR.at(light * 0.62), (jaw * 0.7 * grain)[:, None])


def head():
    skull = joined(
        egg((0, -0.02, 0), (0.45, 0.54, 0.48)), box((0, 0.29, 0.07), (0.335, 0.26, 0.34), 0.15), softness=0.2
    )
    nose = joined(
        limb((0, -0.06, 0.46), (0, 0.1, 0.59), 0.05, 0.08),
        mirrored(ball((0.07, 0.145, 0.5), 0.055)),
        softness=0.09,
    )
    brow = limb((-0.25, -0.12, 0.41), (0.25, -0.12, 0.41), 0.085)
    cheeks = mirrored(ball((0.25, 0.13, 0.31), 0.16))
    chin = egg((0, 0.46, 0.35), (0.15, 0.11, 0.12))
    ears = mirrored(
        without(
            egg((0.475, 0.04, 0), (0.08, 0.15, 0.1)), egg((0.52, 0.04, 0.07), (0.04, 0.09, 0.06)), softness=0.04
        )
    )
    lips = joined(
        limb((-0.12, 0.315, 0.455), (0.13, 0.30, 0.455), 0.035),
        limb((-0.09, 0.375, 0.45), (0.09, 0.37, 0.45), 0.04),
    )
    face = joined(skull, nose, brow, cheeks, chin, ears, lips, softness=0.09)
    sockets = mirrored(egg((0.19, 0.0, 0.50), (0.115, 0.075, 0.12)))
    mouth = limb((-0.14, 0.35, 0.50), (0.15, 0.325, 0.49), 0.014)
    hair = without(
        egg((0, -0.12, -0.05), (0.495, 0.49, 0.52)),
        box((0, 0.22, 0.36), (0.6, 0.47, 0.46), 0.12),
        box((0, -0.16, 0.62), (0.27, 0.24, 0.25), 0.1),
        softness=0.08,
    )
    tufts = [
        lock(
            (x, -0.42 - row * 0.05, 0.3 - row * 0.24),
            (x * 1.1, -0.6 - row * 0.03, 0.4 - row * 0.24),
            (x * 1.25 + lean, -0.62 - row * 0.05 + 0.5 * x * x, 0.5 - row * 0.2),
            0.07,
        )
        for row in (0, 1)
        for x, lean in ((-0.28, -0.02), (-0.17, 0.05), (-0.06, 0.02), (0.05, 0.08), (0.16, 0.05), (0.28, 0.1))
    ]
    brows = mirrored(along(face, [(0.07, -0.1), (0.2, -0.14), (0.33, -0.12)], 0.05, 0.032, 0.02))
    return [
        Part(without(face, sockets, mouth, softness=0.05), SKIN, 0.15, paint=stubble),
        *eyes(SKIN, 0x2E6C9C, upper=0.36, lower=0.1, tilt=2, size=0.62),
        Part(joined(hair, *tufts, softness=0.05), HAIR, 0.15),
        Part(brows, HAIR, 0.1),
    ]


def torso():
    trunk = joined(
        box((0, 1.1, -0.1), (0.58, 0.48, 0.32), 0.24), mirrored(ball((0.56, 0.78, -0.1), 0.26)), softness=0.25
    )
    shell = joined(
        box((0, 1.12, -0.1), (0.63, 0.5, 0.37), 0.24), mirrored(ball((0.52, 0.76, -0.1), 0.28)), softness=0.2
    )
    vest = without(
        shell,
        box((0, 1.0, 0.5), (0.06, 1.2, 0.5)),
        turned(box((0, 0.45, 0.4), (0.24, 0.24, 0.6)), 45, 2, (0, 0.45, 0)),
        softness=0.03,
    )
    pockets = mirrored(box((0.36, 1.42, 0.25), (0.16, 0.12, 0.05), 0.03))
    collar = without(ring((0, 0.55, -0.08), 0.32, 0.11, 1), box((0, 0.55, 0.5), (0.1, 0.3, 0.5)), softness=0.05)
    return [
        Part(limb((0, 0.35, -0.06), (0, 0.7, -0.1), 0.25), SKIN),
        Part(trunk, SHIRT, 0.05),
        Part(joined(vest, pockets, collar), VEST, 0.12, paint=reflective),
        Part(box((0, 1.66, -0.1), (0.56, 0.09, 0.33), 0.08), LEATHER, 0.2),
        Part(box((0, 1.66, 0.24), (0.12, 0.085, 0.04), 0.02), GOLD, 0.6),
    ]


def reflective(points, light, colours):
    band = (abs(points[1] - 1.2) < 0.05) | ((abs(abs(points[0]) - 0.36) < 0.045) & (points[1] < 1.2))
    return numpy.where(band[:, None], mix(colour(0x8FA6B8), colour(0xF4FCFF), light[:, None]), colours)


def spoon():
    """Held at (0, 0, 0), the bowl down."""
    bowl = without(egg((0, 0.62, 0), (0.12, 0.17, 0.06)), egg((0, 0.62, 0.06), (0.1, 0.145, 0.06)), softness=0.01)
    return [Part(joined(limb((0, -0.2, 0), (0, 0.48, 0), 0.035, 0.025), bowl, softness=0.03), SILVER, 0.9)]


def arms(brass, other):
    """Elbow, wrist and where the hand points. The right arm is the reliable one."""
    elbow, wrist, towards = (numpy.array(point, float) for point in brass)
    shoulder = numpy.array((-0.74, 0.78, -0.1))
    fist, held = hand_at(wrist, towards, (0, -1, 0.1), is_right=True, size=1.45, radius=0.05)
    tubes = joined(
        limb(shoulder, elbow, 0.13), limb(elbow, wrist, 0.19, 0.15), ball(shoulder, 0.28), ball(elbow, 0.18)
    )
    seals = [
        Place.along(start + (end - start) * share, end).solid(ring((0, 0, 0), radius, 0.035, 1))
        for start, end, share, radius in (
            (shoulder, elbow, 0.55, 0.13),
            (elbow, wrist, 0.45, 0.175),
            (elbow, wrist, 0.95, 0.155),
        )
    ]
    elbow, wrist, towards = other
    hand, _ = hand_at(wrist, towards, (0, -1, 0.1), size=1.3, radius=0.05)
    return [
        Part(joined(tubes, fist), GOLD, 0.9),
        Part(joined(*seals), LEATHER, 0.4),
        Part(limb((0.72, 0.8, -0.1), elbow, 0.23, 0.2), SHIRT, 0.05),
        Part(joined(limb(elbow, wrist, 0.16, 0.12), hand, softness=0.05), SKIN),
    ], held


def dovan(attacks=False):
    """Called away from his soup."""
    if attacks:
        feet = (-0.38, 3.0, 0.2), (0.42, 3.0, -0.25)
        brass = (-0.85, 0.95, 0.5), (-0.5, 0.75, 1.0), (-0.3, 0.7, 1.4)
        limbs, _ = arms(brass, ((1.0, 1.25, 0), (0.75, 1.1, 0.42), (0.6, 0.95, 0.6)))
    else:
        feet = (-0.3, 3.05, -0.1), (0.3, 3.05, -0.1)
        brass = (-0.94, 1.36, 0.05), (-0.6, 1.22, 0.52), (-0.42, 1.16, 0.75)
        limbs, held = arms(brass, ((0.98, 1.25, -0.05), (0.92, 1.72, 0.12), (0.88, 2.0, 0.2)))
        limbs += placed(spoon(), Place.along(held, (held[0] - 0.1, held[1] - 1, held[2] + 0.1)))
    legs = [
        Part(trousers((0.27, 1.85, -0.1), feet, 0.27, 0.19), TROUSERS),
        Part(boots(feet, 0.22, 0.3, 0.36), LEATHER, 0.3),
    ]
    return Sculpture(*placed(head(), Place((0, 0, 0.02), yaw=8)), *torso(), *limbs, *legs)
