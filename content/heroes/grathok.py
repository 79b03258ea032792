"""Grathok: red hide, one and a half horns, a leather apron full of other people's bolts, and a teacup."""

import numpy

from heroes.anatomy import along, arms, boots, eyes, patch, placed, trousers
from style.colours import GOLD, METAL, Ramp, colour, mix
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
    slab,
    turned,
    within,
    without,
)

HIDE = Ramp(0x30061E, 0x7E1428, 0xCC382C, 0xF87A4C, 0xFFD0A4)
LEATHER = Ramp(0x1C0A10, 0x4A261C, 0x84502E, 0xBC8454, 0xF0CC98)
CLOTH = Ramp(0x0E0A1C, 0x262038, 0x483E58, 0x786C88, 0xC0B4CC)
CHINA = Ramp(0x6A78A8, 0xB8C4E0, 0xF4F8FF, 0xFFFFFF, 0xFFFFFF)
BONE = Ramp(0x2A1826, 0x6A4C48, 0xB89A7C, 0xF0DDB8, 0xFFFFF0)


def hide(points, light, colours):
    """Darker towards the crown, lighter around the mouth."""
    muzzle = patch(points, (0, 0.3, 0.45), (0.34, 0.2, 0.3))
    crown = numpy.clip(-0.15 - points[1], 0, 0.35)[:, None] * 1.6
    grain = numpy.sin(points[0] * 31 + numpy.sin(points[1] * 23) * 2) * numpy.sin(points[1] * 29 + points[2] * 17)
    spots = numpy.clip(grain[:, None] * 3 - 1.7, 0, 1) * (points[1] < 0.05)[:, None]
    colours = mix(colours, colour(0xFFA878) * colours.max(1, keepdims=True), muzzle * 0.45)
    return mix(colours, colour(0x5A0A24), numpy.clip(crown + spots * 0.35, 0, 0.7))


def grooves(points, light, colours):
    rings = numpy.sin((points[1] + abs(points[0]) * 0.4) * 62) > 0.75
    return colours * numpy.where(rings, 0.72, 1)[:, None]


def head():
    skull = joined(egg((0, -0.08, 0), (0.5, 0.42, 0.45)), egg((0, 0.24, 0.1), (0.52, 0.27, 0.42)), softness=0.16)
    brow = joined(
        limb((-0.33, -0.17, 0.33), (0, -0.09, 0.47), 0.1),
        limb((0.33, -0.17, 0.33), (0, -0.09, 0.47), 0.1),
        softness=0.05,
    )
    nose = without(
        joined(egg((0, 0.07, 0.52), (0.13, 0.08, 0.1)), mirrored(ball((0.11, 0.09, 0.49), 0.065)), softness=0.06),
        mirrored(egg((0.075, 0.125, 0.6), (0.035, 0.025, 0.06))),
        softness=0.02,
    )
    jaw = joined(
        egg((0, 0.4, 0.22), (0.4, 0.15, 0.33)), limb((-0.27, 0.29, 0.42), (0.27, 0.29, 0.42), 0.06), softness=0.1
    )
    ears = mirrored(
        without(
            horn((0.46, 0, -0.03), (0.68, 0.0, -0.05), (0.88, -0.2, -0.08), 0.14, 0.02),
            egg((0.66, -0.02, 0.09), (0.16, 0.06, 0.08)),
            softness=0.04,
        )
    )
    face = joined(skull, jaw, softness=0.05)
    mouth = along(face, [(-0.33, 0.27), (-0.15, 0.225), (0, 0.215), (0.15, 0.225), (0.33, 0.27)], 0.022)
    face = without(
        joined(face, brow, nose, softness=0.07),
        mouth,
        mirrored(egg((0.2, 0.015, 0.48), (0.115, 0.07, 0.13))),
        softness=0.04,
    )
    tusks = mirrored(horn((0.2, 0.33, 0.46), (0.28, 0.27, 0.54), (0.25, 0.13, 0.53), 0.06, 0.012))
    whole = horn((-0.3, -0.34, 0.1), (-0.78, -0.5, 0.12), (-0.64, -0.9, 0.26), 0.16, 0.015)
    stump = within(
        horn((0.3, -0.34, 0.1), (0.54, -0.44, 0.1), (0.7, -0.62, 0.14), 0.16, 0.12), slab((0.66, -0.75, 0), 0.87)
    )
    splinters = (
        turned(box((x, y, 0.1), (0.05, 0.05, 0.4)), 20, 2, (x, y, 0))
        for x, y in ((0.56, -0.67), (0.65, -0.59), (0.74, -0.51))
    )
    stump = without(stump, *splinters)
    return [
        Part(joined(face, ears, softness=0.06), HIDE, 0.3, paint=hide),
        *eyes(HIDE, 0xD04800, 0.2, 0.01, 0.36, 0.095, upper=0.32, lower=0.14, tilt=16, size=0.6),
        Part(joined(tusks, whole, stump), BONE, 0.4, paint=grooves),
    ]


def body():
    trunk = joined(
        egg((0, 1.1, -0.2), (0.86, 0.72, 0.55)),
        mirrored(ball((0.72, 0.62, -0.2), 0.38)),
        egg((0, 1.45, 0), (0.7, 0.5, 0.5)),
        softness=0.2,
    )
    apron = within(
        joined(
            egg((0, 1.1, -0.17), (0.9, 0.76, 0.6)),
            egg((0, 1.45, 0.02), (0.75, 0.56, 0.54)),
            limb((0, 1.6, 0.05), (0, 2.3, 0.05), 0.5),
            softness=0.2,
        ),
        box((0, 1.5, 0.8), (0.52, 0.78, 0.8), 0.1),
        softness=0.03,
    )
    straps = within(lambda points: trunk(points) - 0.05, mirrored(box((0.4, 0.5, 0), (0.075, 0.5, 1), 0.02)))
    pocket = box((0, 1.62, 0.56), (0.4, 0.2, 0.07), 0.05)
    nuts = [
        turned(
            hull([(r * numpy.cos(a), r * numpy.sin(a)) for a in numpy.arange(6) * numpy.pi / 3], 0.05, 0.015),
            turn,
            0,
        )
        for r, turn in ((0.1, 20), (0.085, -10), (0.11, 8), (0.08, 30))
    ]
    bolts = [moved(nut, x, y, 0.6) for nut, x, y in zip(nuts, (-0.27, -0.07, 0.14, 0.31), (1.4, 1.36, 1.41, 1.38))]
    return [
        Part(trunk, HIDE, 0.25, paint=hide_of_body),
        Part(joined(apron, pocket, softness=0.02), LEATHER, 0.2, paint=stitches),
        Part(straps, LEATHER, 0.2),
        Part(joined(*bolts[::2]), GOLD, 0.9),
        Part(joined(*bolts[1::2]), METAL, 0.9),
    ]


def hide_of_body(points, light, colours):
    across, down = points[0] * 17 + 2 * numpy.sin(points[1] * 9), points[1] * 15 + 2 * numpy.sin(
        points[0] * 7 + points[2] * 5
    )
    spots = numpy.clip(numpy.sin(across) * numpy.sin(down) * 4 - 2.6, 0, 1)
    return mix(colours, colour(0x5A0A24), 0.35 * spots[:, None])


def stitches(points, light, colours):
    x, y = abs(points[0]), points[1]
    seam = (
        (abs(x - 0.45) < 0.013)
        | ((abs(y - 1.48) < 0.013) & (x < 0.37))
        | ((abs(x - 0.36) < 0.013) & (abs(y - 1.62) < 0.15))
    )
    dashes = numpy.sin((points[0] + y) * 75) > -0.2
    return mix(colours, colour(0xF4C890) * 0.9, 0.8 * (seam & dashes)[:, None])


def wrench():
    """Held in its middle, the jaws down."""
    jaws = without(
        drum((0, 0.75, 0), 0.25, 0.07, 0.03), turned(box((0, 0.95, 0), (0.1, 0.22, 0.2)), 20, 2, (0, 0.75, 0))
    )
    end = without(drum((0, -0.55, 0), 0.16, 0.06, 0.03), drum((0, -0.55, 0), 0.08, 0.2))
    return [Part(joined(jaws, end, box((0, 0.1, 0), (0.075, 0.6, 0.045), 0.03), softness=0.05), METAL, 0.9)]


def teacup():
    bowl = without(
        within(egg((0, -0.06, 0), (0.17, 0.2, 0.17)), box((0, 0.04, 0), (1, 0.1, 1))),
        egg((0, -0.08, 0), (0.15, 0.17, 0.15)),
        softness=0.01,
    )
    ear = ring((0.19, 0.02, 0), 0.055, 0.018)

    def flowers(points, light, colours):
        band = (abs(points[1] + 0.035) < 0.012) | (numpy.hypot((points[0] + 0.03) * 1.0, points[1] - 0.045) < 0.04)
        return mix(colours, colour(0x2070E0), 0.85 * band[:, None])

    return [
        Part(joined(bowl, ear, softness=0.02), CHINA, 0.8, paint=flowers),
        Part(drum((0, 0.155, 0), 0.24, 0.016, 0.01, 1), CHINA, 0.8),
    ]


def grathok(attacks=False):
    """The cup stays at home when there is work."""
    if attacks:
        right = (-1.0, 0.2, 0.3), (-0.7, -0.3, 0.5), (-0.6, -0.6, 0.6)
        left = (1.05, 1.1, 0.1), (0.8, 1.2, 0.6), (0.6, 1.2, 0.9)
        wrench_to, little_finger = (-0.1, -1.3, 0.9), 1
    else:
        right = (-1.05, 1.25, 0), (-0.98, 1.75, 0.3), (-0.95, 2.0, 0.5)
        left = (1.02, 1.2, 0.1), (0.72, 0.98, 0.62), (0.45, 0.86, 0.72)
        wrench_to, little_finger = (-1.0, 0.6, 0.6), 0.1
    fingers = {"radius": 0.052}, {"radius": 0.052, "bends": (0.9, 0.85, 0.8, little_finger)}
    upper, hands, (wrench_at, cup_at) = arms((0.82, 0.68, -0.2), (0.3, 0.27, 0.22), right, left, 1.5, fingers)
    feet = (-0.42, 2.72, 0), (0.42, 2.72, 0)
    props = placed(wrench(), Place.along(wrench_at, wrench_to))
    if not attacks:
        props += placed(teacup(), Place(numpy.add(cup_at, (-0.12, -0.1, 0.05)), 1.15, pitch=12))
    return Sculpture(
        *placed(head(), Place((0, 0, 0.22), yaw=8)),
        *body(),
        Part(joined(upper, hands, softness=0.06), HIDE, 0.25, paint=hide_of_body),
        Part(trousers((0.36, 1.8, -0.15), feet, 0.34, 0.24), CLOTH, 0.05),
        Part(boots(feet, 0.25, 0.25, 0.4), LEATHER, 0.3),
        *props,
    )
