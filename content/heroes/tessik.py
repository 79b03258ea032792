"""Tessik: small and pale, white hair she cuts herself, blue goggles, a tuning fork as long as her forearm."""

import numpy

from heroes.anatomy import along, arms, boots, curve, eye, lock, patch, placed, trousers
from style.colours import CYAN, GOLD, METAL, Ramp, colour, mix
from style.sculpture import Part, Sculpture
from style.solids import Place, ball, box, drum, egg, joined, limb, mirrored, ring, turned, within, without

SKIN = Ramp(0x5A3868, 0xB07E98, 0xF2C4BE, 0xFFEAE0, 0xFFFFFF)
HAIR = Ramp(0x2C4480, 0x6486BE, 0xA6C4E8, 0xDCEEFC, 0xFFFFFF)
SUIT = Ramp(0x0A0E2C, 0x1A2352, 0x33437E, 0x6478B0, 0xB8CCF0)
COAT = Ramp(0x04204E, 0x07509A, 0x1488D4, 0x4CC4F4, 0xC4F6FF)
WOOL = Ramp(0x2A3E78, 0x5F7EB8, 0xB0CCEC, 0xECF6FF, 0xFFFFFF)
LEATHER = Ramp(0x140A24, 0x38224E, 0x654A80, 0x9C82B4, 0xDCCCF0)
CLOTH = Ramp(0x071A38, 0x0F3664, 0x1C5C96, 0x4A94CC, 0xBCE4FF)


def complexion(points, light, colours):
    cheeks = patch([abs(points[0]), *points[1:]], (0.27, 0.2, 0.36), (0.1, 0.07, 0.3))
    nose = patch(points, (0, 0.19, 0.5), (0.06, 0.05, 0.3))
    lips = patch(points, (0.01, 0.35, 0.4), (0.07, 0.022, 0.3))
    colours = mix(colours, colour(0xF0787C), cheeks * 0.45 + nose * 0.3)
    return mix(colours, colour(0xD8606C), lips * 0.7)


def head():
    skull = joined(
        egg((0, -0.06, 0), (0.45, 0.47, 0.45)),
        egg((0, 0.17, 0.09), (0.34, 0.3, 0.33)),
        ball((0, 0.42, 0.25), 0.075),
        softness=0.16,
    )
    cheeks = mirrored(ball((0.23, 0.2, 0.27), 0.13))
    nose = joined(
        limb((0, 0.09, 0.41), (0, 0.185, 0.475), 0.025, 0.04), ball((0, 0.195, 0.475), 0.042), softness=0.05
    )
    ears = mirrored(turned(egg((0.45, 0.08, -0.02), (0.05, 0.12, 0.08)), 14, 2, (0.45, 0.08, 0)))
    face = joined(skull, cheeks, nose, ears, softness=0.08)
    sockets = mirrored(egg((0.19, 0.05, 0.47), (0.13, 0.12, 0.1)))
    mouth = along(face, curve((-0.09, 0.325), (0.03, 0.395), (0.135, 0.29)), 0.014, 0.01)
    face = without(face, sockets, mouth, softness=0.04)
    brows = joined(
        along(face, curve((-0.3, -0.09), (-0.2, -0.15), (-0.09, -0.1)), 0.018, 0.026, 0.02),
        along(face, curve((0.09, -0.14), (0.2, -0.245), (0.32, -0.15)), 0.026, 0.016, 0.02),
    )
    look = {"upper": 0.2, "lower": 0.01, "look": (0.012, 0), "size": 0.64, "lash": 0.022}
    return [
        Part(face, SKIN, 0.12, paint=complexion),
        *eye(-0.19, 0.055, 0.325, 0.135, SKIN, 0x1878E0, **look),
        *eye(0.19, 0.055, 0.325, 0.135, SKIN, 0x1878E0, **look),
        Part(brows, CLOTH, 0.1),
        *hair(),
        *goggles(),
    ]


def hair():
    """Cut by hand, with whatever was at hand."""
    cap = without(egg((0, -0.12, -0.06), (0.51, 0.5, 0.52)), egg((0, 0.3, 0.45), (0.42, 0.56, 0.5)), softness=0.06)
    fringe = [
        lock((-0.24, -0.3, 0.4), (-0.42, -0.2, 0.46), (-0.4, 0.06, 0.36), 0.1),
        lock((-0.16, -0.32, 0.44), (-0.28, -0.24, 0.52), (-0.29, -0.13, 0.46), 0.085),
        lock((-0.04, -0.32, 0.46), (-0.12, -0.26, 0.56), (-0.13, -0.17, 0.52), 0.08),
        lock((0.04, -0.32, 0.46), (0.08, -0.28, 0.56), (0.04, -0.2, 0.53), 0.075),
        lock((0.12, -0.32, 0.44), (0.24, -0.28, 0.54), (0.2, -0.19, 0.49), 0.08),
        lock((0.2, -0.3, 0.4), (0.42, -0.24, 0.46), (0.41, -0.02, 0.35), 0.1),
    ]
    left = [
        lock((-0.4, -0.28, 0.1), (-0.6, 0.05, 0.22), (-0.47, 0.38, 0.24), 0.12),
        lock((-0.42, -0.2, 0), (-0.68, 0.12, 0.05), (-0.64, 0.42, 0.12), 0.13),
        lock((-0.4, 0, -0.1), (-0.6, 0.3, -0.1), (-0.46, 0.58, 0.05), 0.15),
    ]
    right = [
        lock((0.4, -0.28, 0.1), (0.58, 0, 0.22), (0.5, 0.2, 0.26), 0.12),
        lock((0.42, -0.2, 0), (0.66, 0.02, 0.04), (0.72, 0.24, 0.1), 0.12),
        lock((0.4, 0, -0.1), (0.6, 0.24, -0.1), (0.56, 0.44, 0.05), 0.15),
    ]
    crown = [
        lock((-0.12, -0.48, -0.15), (-0.16, -0.68, -0.15), (-0.36, -0.72, -0.1), 0.11),
        lock((0.05, -0.5, -0.15), (0.12, -0.74, -0.15), (0.02, -0.82, -0.1), 0.11),
        lock((0.2, -0.46, -0.15), (0.4, -0.66, -0.15), (0.48, -0.62, -0.1), 0.11),
    ]
    return [Part(joined(cap, *fringe, *left, *right, *crown, softness=0.05), HAIR, 0.2)]


def goggles():
    """Pushed up: the lenses look at the ceiling."""
    up = Place((0, -0.4, 0.46), pitch=-22)
    rims = joined(mirrored(drum((0.17, 0, 0.05), 0.165, 0.07, 0.03)), limb((-0.1, 0, 0.06), (0.1, 0, 0.06), 0.04))
    rims = without(rims, mirrored(drum((0.17, 0, 0.16), 0.115, 0.08)))
    lenses = mirrored(egg((0.17, 0, 0.06), (0.125, 0.125, 0.06)))
    strap = turned(ring((0, 0, 0), 0.53, 0.05, 1), 40, 0)
    return [
        Part(strap, CLOTH, 0.1),
        *placed([Part(rims, METAL, 0.6), Part(lenses, CYAN, 0.9, glow=0.35, paint=reflection)], up),
    ]


def reflection(points, light, colours):
    """Two slanting bands, as glass shows a window."""
    slant = points[0] - numpy.sign(points[0]) * 0.17 + 0.7 * points[1]
    bands = (abs(slant + 0.045) < 0.022) | (abs(slant + 0.005) < 0.008)
    return mix(colours, colour(0xE8FCFF), 0.75 * bands[:, None])


def body():
    trunk = joined(
        egg((0, 0.88, -0.06), (0.33, 0.34, 0.22)), egg((0, 1.4, -0.06), (0.3, 0.24, 0.23)), softness=0.3
    )
    jacket = without(
        joined(egg((0, 0.88, -0.06), (0.39, 0.42, 0.28)), egg((0, 1.2, -0.06), (0.38, 0.2, 0.29)), softness=0.2),
        box((0, 0.9, 0.4), (0.1, 1, 0.4), 0.05),
        box((0, 1.52, 0), (1, 0.2, 1)),
        softness=0.03,
    )
    collar = without(
        turned(ring((0, 0.57, -0.04), 0.27, 0.1, 1), 14, 0, (0, 0.57, 0)),
        box((0, 0.6, 0.4), (0.11, 0.4, 0.3), 0.03),
        softness=0.04,
    )
    belt = turned(ring((0, 1.36, -0.06), 0.3, 0.05, 1), 6, 2, (0, 1.36, 0))
    pendant = turned(box((0, 0.92, 0.24), (0.065, 0.065, 0.05), 0.015), 45, 2, (0, 0.92, 0))
    return [
        Part(limb((0, 0.4, -0.06), (0, 0.7, -0.08), 0.11), SKIN),
        Part(trunk, SUIT, 0.1),
        Part(jacket, COAT, 0.15, paint=seams),
        Part(collar, WOOL, 0.05),
        Part(belt, LEATHER, 0.2),
        Part(pendant, CYAN, 0.9, glow=0.5),
    ]


def seams(points, light, colours):
    lines = (abs(abs(points[0]) - 0.2) < 0.018) & (points[1] > 0.7) & (points[2] > 0)
    hem = abs(points[1] - 1.27) < 0.035
    return numpy.where((lines | hem)[:, None], WOOL.at(light), colours)


def fork():
    """Held at (0, 0, 0), the tines down."""
    tines = mirrored(limb((0.085, 0.42, 0), (0.085, 0.98, 0), 0.035))
    bow = within(ring((0, 0.42, 0), 0.085, 0.035), box((0, 0.3, 0), (0.2, 0.12, 0.2)))
    handle = limb((0, -0.14, 0), (0, 0.32, 0), 0.03)
    return [
        Part(joined(tines, bow, handle, ball((0, -0.16, 0), 0.055), softness=0.02), GOLD, 0.8),
        Part(mirrored(limb((0.085, 0.86, 0), (0.085, 0.98, 0), 0.045)), CYAN, 0.8, glow=0.6),
    ]


def sound():
    """What the fork sends out."""
    waves = joined(*(ring((0, 0.92, 0), size, 0.014) for size in (0.2, 0.31, 0.42)))
    return [Part(waves, CYAN, glow=0.8)]


def tessik(attacks=False):
    if attacks:
        right = (-0.6, 0.85, 0.2), (-0.52, 0.5, 0.5), (-0.47, 0.4, 0.9)
        left = (0.62, 1.05, -0.1), (0.72, 0.75, 0.1), (0.74, 0.6, 0.2)
        feet = (-0.36, 2.72, 0.2), (0.42, 2.7, -0.3)
        fork_to, look = (-0.6, -0.6, 0.8), Place(yaw=-14, roll=8)
    else:
        right = (-0.6, 1.2, 0.08), (-0.48, 1.02, 0.42), (-0.42, 0.92, 0.7)
        left = (0.6, 1.15, -0.02), (0.42, 1.36, 0.22), (0.28, 1.4, 0.3)
        feet = (-0.2, 2.75, -0.06), (0.22, 2.75, -0.06)
        fork_to, look = (-0.56, -0.1, 0.8), Place(yaw=10, roll=-5)
    sleeves, gloves, held = arms((0.34, 0.77, -0.06), (0.14, 0.13, 0.12), right, left, 0.9)
    cuffs = (ring((x, y - 0.42, z), 0.14, 0.055, 1) for x, y, z in feet)
    return Sculpture(
        *placed(head(), look),
        *body(),
        Part(joined(sleeves, *cuffs), COAT, 0.15),
        Part(gloves, LEATHER, 0.15),
        Part(trousers((0.15, 1.5, -0.06), feet, 0.17, 0.12), SUIT, 0.1),
        Part(boots(feet), WOOL, 0.3),
        *placed(fork() + (sound() if attacks else []), Place.along(held[0], fork_to)),
    )
