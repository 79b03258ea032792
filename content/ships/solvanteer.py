"""Solvanteer: a patrol ship with a long white hull, blue fins and a brass bell at the bow."""

import numpy

from ships.shipyard import GLASS, engine, seams, windows
from style.colours import CYAN, GOLD, Ramp, colour, mix
from style.sculpture import Part, Sculpture
from style.solids import ball, bounded, box, egg, hull, joined, limb, mirrored, moved, ring, turned, within, without

WHITE_PLATE = Ramp(0x1E2A52, 0x5C6E9C, 0xA6B6D6, 0xE4ECFA, 0xFFFFFF)
DARK_PLATE = Ramp(0x080E22, 0x1B2744, 0x3A4A70, 0x7288B0, 0xC4D4F0)


def plates(points, light, colours):
    colours = seams(points, colours, (0, (-1.35, -0.95, -0.45, 0.1, 0.6, 1.05)), (1, (0.03,)))
    stripe = abs(points[1] - 0.2 - 0.05 * points[0]) < 0.05
    colours = numpy.where(stripe[:, None], CYAN.at(light * 0.9), colours)
    return windows(points, colours, -0.09, -0.7, 0.85, 8)


def solvanteer():
    body = joined(egg((0.2, 0.06, 0), (1.75, 0.34, 0.36)), box((-0.75, 0.04, 0), (0.85, 0.33, 0.36), 0.14), softness=0.3)
    keel = joined(hull([(-1.3, 0.25), (0.9, 0.25), (0.4, 0.56), (-1.0, 0.56)], 0.16, 0.05))
    bridge = joined(box((-0.55, -0.42, 0), (0.42, 0.18, 0.2), 0.08), box((-0.72, -0.64, 0), (0.2, 0.12, 0.13), 0.05), softness=0.08)
    glass = box((-0.36, -0.45, 0), (0.26, 0.06, 0.215), 0.04)
    fin = hull([(-1.55, -0.2), (-0.75, -0.2), (-1.25, -0.95), (-1.7, -0.98)], 0.05, 0.03)
    side_fins = mirrored(turned(moved(hull([(-1.5, 0), (-0.3, 0), (-1.05, 0.78), (-1.5, 0.8)], 0.045, 0.03, 1), 0, 0.12, 0.3), -14, 0), 2)
    bell = without(joined(egg((1.98, 0.1, 0), (0.16, 0.19, 0.19)), ring((2.03, 0.24, 0), 0.16, 0.035, 1), softness=0.05), ball((1.98, 0.3, 0), 0.1))
    yoke = joined(limb((1.6, -0.05, 0), (2.0, -0.16, 0), 0.045), ball((2.0, -0.14, 0), 0.06), softness=0.04)
    guns = mirrored(joined(limb((0.5, 0.3, 0.3), (1.15, 0.3, 0.3), 0.045), ball((0.5, 0.3, 0.3), 0.1), softness=0.04), 2)
    mast = joined(limb((-0.72, -0.7, 0), (-0.78, -1.0, 0), 0.018), ball((-0.78, -1.0, 0), 0.035))
    return Sculpture(
        Part(body, WHITE_PLATE, 0.5, paint=plates),
        Part(joined(keel, guns, mast), DARK_PLATE, 0.3),
        Part(bridge, WHITE_PLATE, 0.4),
        Part(glass, GLASS, 1.0, glow=0.15),
        Part(joined(fin, side_fins), CYAN, 0.5),
        Part(bell, GOLD, 1.0),
        Part(yoke, DARK_PLATE, 0.4),
        *engine(-1.68, 0.02, 0.17, 0.17, DARK_PLATE),
        *engine(-1.68, 0.02, -0.17, 0.17, DARK_PLATE),
    )
