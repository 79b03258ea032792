"""Talonwing: a small raider, two hooked wings, a purple engine and very little in between."""

import numpy

from ships.shipyard import GLASS, engine, seams, windows
from style.colours import GOLD, METAL, STEEL, Ramp, colour
from style.sculpture import Part, Sculpture
from style.solids import box, cushion, egg, horn, joined, limb, mirrored, moved, ring, turned, within, without

PLATE = Ramp(0x0A1232, 0x243C7C, 0x4878C4, 0x90BCEC, 0xF0FAFF)
VIOLET = Ramp(0x1C0848, 0x4A1A94, 0x8234D0, 0xB870FF, 0xF0D8FF)
FIRE = Ramp(0x5A10B8, 0x8A20E8, 0xB44CFF, 0xDC94FF, 0xFFF0FF)
LAMP = colour(0x9CF4FF)


def plates(points, light, colours):
    """A violet back above a white stripe, joints, and lamps behind the cockpit."""
    x, y, z = points
    line = y + 0.02 + 0.1 * x
    colours = numpy.where((line < 0)[:, None], VIOLET.at(light), colours)
    colours = numpy.where((abs(line) < 0.032)[:, None], WHITE_STRIPE.at(light), colours)
    colours = seams(points, colours, (0, (-1.0, -0.45, 0.15, 0.95)))
    return windows(points, colours, -0.12, -0.86, -0.16, 4, 0.042, LAMP)


WHITE_STRIPE = Ramp(0x30386C, 0x7C88BC, 0xC8D0EC, 0xF8FAFF, 0xFFFFFF)


def wing_marks(points, light, colours):
    """Two chevrons across the wing, a bright edge towards the bow."""
    x, y, z = points
    band = (x + 0.55 * abs(z) + 0.15) % 0.42 < 0.13
    marked = band & (abs(z) > 0.6) & (abs(z) < 1.12) & (x < 0.5)
    colours = numpy.where(marked[:, None], GOLD.at(light * 0.95), colours)
    return seams(points, colours, (0, (-0.95,)), (2, (-0.62, 0.62, -1.1, 1.1)))


def fin_marks(points, light, colours):
    """A slanted band and a dark root."""
    x, y, z = points
    band = abs(y + 0.62 - 0.35 * (x + 1.3)) < 0.07
    colours = numpy.where(band[:, None], WHITE_STRIPE.at(light), colours)
    return colours * (1 - 0.35 * numpy.clip((y + 0.4) * 5, 0, 1))[:, None]


def talon_marks(points, light, colours):
    """Golden rings before the claw."""
    rings = (abs(points[0] - 1.32) < 0.05) | (abs(points[0] - 1.16) < 0.03)
    return numpy.where(rings[:, None], GOLD.at(light), colours)


def blaze(x, y, z, radius):
    """White in a nozzle, violet behind it."""

    def paint(points, light, colours):
        away = numpy.hypot(points[1] - y, abs(points[2]) - z) / radius
        return FIRE.at(numpy.clip(1.1 - 0.4 * away**1.5 - 0.7 * (x - points[0]) / radius, 0, 1))

    return Part(mirrored(egg((x, y, z), (radius * 0.8, radius, radius)), 2), FIRE, 0, 1, paint)


def talonwing():
    body = joined(egg((0.45, 0, 0), (1.55, 0.33, 0.34)), box((-0.75, 0, 0), (0.72, 0.3, 0.4), 0.16), softness=0.28)
    beak = joined(
        limb((1.5, 0.04, 0), (2.12, 0.2, 0), 0.17, 0.03), egg((1.45, 0.05, 0), (0.4, 0.2, 0.2)), softness=0.12
    )
    cockpit = egg((0.62, -0.22, 0), (0.62, 0.25, 0.23))
    hoops = [
        turned(ring((x, -0.2, 0), size, 0.028, 0), lean, 2, (x, -0.2, 0))
        for x, size, lean in ((0.38, 0.245, -8), (0.86, 0.235, 12))
    ]
    frame = joined(*hoops, limb((0.05, -0.34, 0), (1.12, -0.36, 0), 0.03))
    root = cushion([(-1.35, 0.2), (0.55, 0.2), (-0.05, 1.25), (-1.1, 1.25)], 0.11, 0.1, 1)
    talon = horn((-0.95, 0.02, 1.28), (1.25, -0.24, 1.7), (1.97, 0.6, 1.05), 0.17, 0.0, 0.06)
    claw = box((2.2, 0.3, 1.2), (0.78, 1.2, 1))
    pod = joined(limb((-1.3, 0.03, 1.27), (-0.55, 0.0, 1.36), 0.15, 0.17), ring((-1.3, 0.03, 1.27), 0.14, 0.04, 0))
    fin = moved(cushion([(-1.5, -0.15), (-0.65, -0.15), (-1.42, -1.05), (-1.9, -1.12)], 0.07, 0.06), 0, 0, 0.1)
    tip = moved(limb((-1.38, -1.03, 0), (-1.95, -1.11, 0), 0.055, 0.035), 0, 0, 0.1)
    gun = joined(limb((0.1, 0.2, 0.5), (1.2, 0.2, 0.5), 0.05), limb((0.0, 0.2, 0.5), (0.5, 0.2, 0.5), 0.1))

    def both(solid, lean=-10):
        return mirrored(turned(solid, lean, 0), 2)

    return Sculpture(
        Part(body, PLATE, 0.5, paint=plates),
        Part(joined(beak, both(within(talon, claw))), STEEL, 0.8),
        Part(cockpit, GLASS, 1.0, glow=0.15),
        Part(joined(frame, both(gun, 0), both(pod)), METAL, 0.5),
        Part(both(root), PLATE, 0.5, paint=wing_marks),
        Part(both(without(talon, claw)), VIOLET, 0.7, paint=talon_marks),
        Part(both(fin, -22), VIOLET, 0.5, paint=fin_marks),
        Part(both(tip, -22), GOLD, 0.7),
        *engine(-1.5, 0, 0, 0.3, STEEL, FIRE),
        blaze(-1.74, 0, 0, 0.21),
        blaze(-1.42, 0.25, 1.25, 0.12),
    )
