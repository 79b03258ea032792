"""Talonwing: a small raider, two hooked wings, a purple engine and very little in between."""

from ships.shipyard import GLASS, engine, seams
from style.colours import METAL, PURPLE, STEEL, Ramp
from style.sculpture import Part, Sculpture
from style.solids import box, egg, hull, joined, limb, mirrored, turned

PLATE = Ramp(0x0A1430, 0x24407A, 0x4A7EC0, 0x94C4EE, 0xF0FAFF)
FIRE = Ramp(0x5A10B8, 0x8A20E8, 0xB44CFF, 0xDC94FF, 0xFFF0FF)


def joints(points, light, colours):
    return seams(points, colours, (0, (-0.7, -0.1, 0.5)), (2, (-0.9, 0.9)))


def talonwing():
    body = joined(egg((0.35, 0, 0), (1.15, 0.24, 0.26)), box((-0.6, 0, 0), (0.5, 0.22, 0.3), 0.1), softness=0.2)
    cockpit = egg((0.55, -0.16, 0), (0.42, 0.17, 0.16))
    root = hull([(-1.0, 0.15), (0.35, 0.15), (-0.1, 1.05), (-0.8, 1.05)], 0.07, 0.04, 1)
    talon = joined(
        limb((-0.55, 0.02, 1.05), (0.55, 0.14, 1.3), 0.13, 0.1),
        limb((0.55, 0.14, 1.3), (1.5, 0.42, 0.95), 0.1, 0.02),
        softness=0.08,
    )
    wings = mirrored(turned(joined(root, talon, softness=0.08), -8, 0), 2)
    fins = mirrored(
        turned(hull([(-1.15, -0.1), (-0.55, -0.1), (-1.1, -0.75), (-1.35, -0.75)], 0.04, 0.02), -24, 0), 2
    )
    guns = mirrored(limb((0.2, 0.14, 0.42), (0.95, 0.14, 0.42), 0.045), 2)
    return Sculpture(
        Part(body, PLATE, 0.5, paint=joints),
        Part(cockpit, GLASS, 1.0, glow=0.1),
        Part(wings, METAL, 0.5, paint=joints),
        Part(fins, PURPLE, 0.5),
        Part(guns, STEEL, 0.5),
        *engine(-1.12, 0, 0, 0.24, STEEL, FIRE),
    )
