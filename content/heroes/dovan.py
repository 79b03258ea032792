"""Dovan: square shoulders, grey stubble, orange dock vest, one arm of brass."""

import numpy

from heroes.anatomy import eyes, hand
from style.colours import GOLD, Ramp, colour, mix
from style.sculpture import Part, Sculpture
from style.solids import ball, bounded, box, chain, egg, joined, limb, mirrored, ring, turned, without

SKIN = Ramp(0x3E1424, 0x83402F, 0xC98259, 0xF2BC8E, 0xFFEBCF)
HAIR = Ramp(0x262C3A, 0x555E70, 0x8D98AA, 0xC5CFDA, 0xF6FAFF)
VEST = Ramp(0x501804, 0xA83E04, 0xEA7A0E, 0xFFAE3C, 0xFFE9B0)
SHIRT = Ramp(0x0A1230, 0x1B2E5C, 0x39588C, 0x7396C2, 0xCDE4F8)
TROUSERS = Ramp(0x0A0E20, 0x1C2340, 0x38406A, 0x6872A0, 0xB0BCE0)
LEATHER = Ramp(0x1A0C10, 0x40241E, 0x744834, 0xA87A58, 0xE0C098)


def stubble(points, light, colours):
    jaw = numpy.clip((points[1] - 0.15 - 0.35 * abs(abs(points[0]) - 0.3)) * 7, 0, 1) * (points[2] > -0.1)
    grain = 0.85 + 0.15 * numpy.sin(points[0] * 210) * numpy.sin(points[1] * 190)
    return mix(colours, HAIR.at(light * 0.72), (jaw * 0.5 * grain)[:, None])


def reflective(points, light, colours):
    band = (abs(points[1] - 1.62) < 0.055) | ((abs(abs(points[0]) - 0.44) < 0.05) & (points[1] < 1.62))
    return numpy.where(band[:, None], mix(colour(0x8FA6B8), colour(0xF4FCFF), light[:, None]), colours)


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
    tuft = joined(
        *(
            limb((x, -0.52, 0.24), (x * 1.5 + 0.06, -0.63 - 0.05 * (1 - abs(x) * 4), 0.3), 0.085, 0.03)
            for x in (-0.2, -0.1, 0, 0.1, 0.2)
        ),
        softness=0.05
    )
    brows = mirrored(turned(limb((0.08, -0.115, 0.5), (0.30, -0.15, 0.43), 0.045, 0.03), 7, 2, (0.2, -0.1, 0)))
    return [
        Part(bounded(without(face, sockets, mouth, softness=0.05), (0, 0, 0), 0.75), SKIN, 0.15, paint=stubble),
        *eyes(SKIN, 0x4A7898, open_share=0.56, tilt=6),
        Part(joined(hair, tuft, softness=0.1), HAIR, 0.15),
        Part(brows, HAIR, 0.1),
    ]


def torso():
    trunk = joined(
        box((0, 1.45, -0.08), (0.66, 0.55, 0.34), 0.26), mirrored(ball((0.66, 1.07, -0.08), 0.28)), softness=0.25
    )
    shell = joined(
        box((0, 1.47, -0.08), (0.7, 0.58, 0.39), 0.26), mirrored(ball((0.60, 1.06, -0.08), 0.30)), softness=0.2
    )
    vest = without(
        shell,
        box((0, 1.3, 0.5), (0.07, 1.2, 0.5)),
        turned(box((0, 0.72, 0.4), (0.24, 0.24, 0.6)), 45, 2, (0, 0.72, 0)),
        softness=0.03,
    )
    pockets = mirrored(box((0.4, 1.82, 0.32), (0.17, 0.12, 0.05), 0.03))
    collar = without(ring((0, 0.8, -0.06), 0.33, 0.11, 1), box((0, 0.8, 0.5), (0.1, 0.3, 0.5)), softness=0.05)
    return [
        Part(limb((0, 0.4, -0.06), (0, 0.95, -0.1), 0.26), SKIN),
        Part(trunk, SHIRT, 0.05),
        Part(joined(vest, pockets, collar), VEST, 0.12, paint=reflective),
        Part(box((0, 2.08, -0.08), (0.62, 0.1, 0.34), 0.08), LEATHER, 0.2),
        Part(box((0, 2.08, 0.27), (0.13, 0.09, 0.04), 0.02), GOLD, 0.6),
    ]


def arms():
    sleeve = chain([(0.86, 1.08, -0.08), (1.02, 1.62, -0.02)], [0.25, 0.2])
    forearm = chain([(1.02, 1.66, 0), (0.98, 2.12, 0.16)], [0.16, 0.12])
    brass = joined(
        ball((-0.9, 1.06, -0.08), 0.29),
        limb((-0.98, 1.2, -0.06), (-1.04, 1.55, 0), 0.15),
        ball((-1.05, 1.66, 0), 0.18),
        limb((-1.04, 1.82, 0.04), (-1.0, 2.14, 0.16), 0.17, 0.13),
        hand(-0.99, 2.32, 0.2, 1.15, -1),
    )
    joints = joined(
        *(
            ring((x, y, z), 0.15, 0.035, 1)
            for x, y, z in ((-1.0, 1.36, -0.03), (-1.02, 1.95, 0.08), (-1.0, 2.15, 0.14))
        )
    )
    return [
        Part(bounded(sleeve, (0.95, 1.35, 0), 0.6), SHIRT, 0.05),
        Part(bounded(joined(forearm, hand(0.97, 2.3, 0.2, 1.1), softness=0.05), (0.98, 2.0, 0.1), 0.7), SKIN),
        Part(bounded(brass, (-1.0, 1.7, 0), 1.1), GOLD, 0.9),
        Part(bounded(joints, (-1.0, 1.8, 0), 0.7), LEATHER, 0.4),
    ]


def legs():
    trousers = joined(
        box((0, 2.25, -0.08), (0.58, 0.2, 0.32), 0.15),
        mirrored(limb((0.3, 2.3, -0.08), (0.38, 3.35, -0.08), 0.28, 0.2)),
        softness=0.1,
    )
    boots = mirrored(
        joined(
            limb((0.38, 3.3, -0.08), (0.39, 3.7, -0.08), 0.235),
            egg((0.42, 3.78, 0.1), (0.22, 0.16, 0.38)),
            softness=0.1,
        )
    )
    return [Part(trousers, TROUSERS), Part(boots, LEATHER, 0.3)]


def dovan():
    return Sculpture(*head(), *torso(), *arms(), *legs())
