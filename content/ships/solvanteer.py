"""Solvanteer: a patrol ship with a long white hull, blue fins and a brass bell at the bow. The Zor built the same ship
from borrowed drawings: soot and red plates, and a ram where the bell should be."""

import numpy

from ships.shipyard import ENGINE_BLUE, ENGINE_RED, GLASS, engine, seams, windows
from style.colours import GOLD, RED, STEEL, Ramp
from style.sculpture import Part, Sculpture
from style.solids import ball, box, egg, hull, joined, limb, mirrored, moved, ring, turned, without

WHITE_PLATE = Ramp(0x1E2A52, 0x5C6E9C, 0xA6B6D6, 0xE4ECFA, 0xFFFFFF)
SOOT_PLATE = Ramp(0x04050C, 0x141624, 0x2E3040, 0x666A80, 0xC4C8DC)
BLUE_FIN = Ramp(0x04204E, 0x0553A6, 0x0B84DC, 0x1CACF4, 0x74DEFF)
RED_FIN = Ramp(0x3E0620, 0x8E0F2C, 0xC42032, 0xE6403C, 0xFF8468)
DARK_PLATE = Ramp(0x080E22, 0x1B2744, 0x3A4A70, 0x7288B0, 0xC4D4F0)


def plates(stripe_ramp):
    def paint(points, light, colours):
        colours = seams(points, colours, (0, (-1.35, -0.95, -0.45, 0.1, 0.6, 1.05)), (1, (0.03,)))
        stripe = abs(points[1] - 0.2 - 0.05 * points[0]) < 0.05
        colours = numpy.where(stripe[:, None], stripe_ramp.at(light * 0.9), colours)
        return windows(points, colours, -0.09, -0.7, 0.85, 8)

    return paint


def bell():
    """The yoke is a part of its own."""
    yoke = joined(limb((1.6, -0.05, 0), (2.0, -0.16, 0), 0.045), ball((2.0, -0.14, 0), 0.06), softness=0.04)
    body = joined(egg((1.98, 0.1, 0), (0.16, 0.19, 0.19)), ring((2.03, 0.24, 0), 0.16, 0.035, 1), softness=0.05)
    return [Part(without(body, ball((1.98, 0.3, 0), 0.1)), GOLD, 1.0), Part(yoke, DARK_PLATE, 0.4)]


def ram():
    wedge = hull([(1.35, -0.2), (2.25, 0.16), (2.2, 0.26), (1.2, 0.42)], 0.16, 0.03)
    teeth = joined(*(hull([(x, 0.2), (x + 0.16, 0.2), (x + 0.1, 0.42)], 0.1, 0.02) for x in (1.5, 1.72, 1.94)))
    return [Part(wedge, STEEL, 0.7), Part(teeth, RED, 0.4)]


def build(hull_ramp, fin_ramp, bow, fire):
    body = joined(
        egg((0.2, 0.06, 0), (1.75, 0.34, 0.36)), box((-0.75, 0.04, 0), (0.85, 0.33, 0.36), 0.14), softness=0.3
    )
    keel = hull([(-1.3, 0.25), (0.9, 0.25), (0.4, 0.56), (-1.0, 0.56)], 0.16, 0.05)
    bridge = joined(
        box((-0.55, -0.42, 0), (0.42, 0.18, 0.2), 0.08),
        box((-0.72, -0.64, 0), (0.2, 0.12, 0.13), 0.05),
        softness=0.08,
    )
    glass = box((-0.36, -0.45, 0), (0.26, 0.06, 0.215), 0.04)
    fin = hull([(-1.55, -0.2), (-0.75, -0.2), (-1.25, -0.95), (-1.7, -0.98)], 0.05, 0.03)
    wing = hull([(-1.5, 0), (-0.3, 0), (-1.05, 0.78), (-1.5, 0.8)], 0.045, 0.03, 1)
    side_fins = mirrored(turned(moved(wing, 0, 0.12, 0.3), -14, 0), 2)
    guns = mirrored(
        joined(limb((0.5, 0.3, 0.3), (1.15, 0.3, 0.3), 0.045), ball((0.5, 0.3, 0.3), 0.1), softness=0.04), 2
    )
    mast = joined(limb((-0.72, -0.7, 0), (-0.78, -1.0, 0), 0.018), ball((-0.78, -1.0, 0), 0.035))
    return Sculpture(
        Part(body, hull_ramp, 0.5, paint=plates(fin_ramp)),
        Part(joined(keel, guns, mast), DARK_PLATE, 0.3),
        Part(bridge, hull_ramp, 0.4),
        Part(glass, GLASS, 1.0, glow=0.15),
        Part(joined(fin, side_fins), fin_ramp, 0.5),
        *bow,
        *engine(-1.68, 0.02, 0.17, 0.17, DARK_PLATE, fire),
        *engine(-1.68, 0.02, -0.17, 0.17, DARK_PLATE, fire),
    )


def solvanteer():
    return build(WHITE_PLATE, BLUE_FIN, bell(), ENGINE_BLUE)


def solvanteer_d():
    return build(SOOT_PLATE, RED_FIN, ram(), ENGINE_RED)
