"""What starships carry: cannons of different manners, and cells for their shields. Barrels point to the right."""

import math

import numpy

from items.kits import ENAMEL
from style.colours import CYAN, GOLD, METAL, RED, STEEL, Ramp
from style.sculpture import Part, Sculpture
from style.solids import ball, box, drum, egg, hull, joined, limb, mirrored, moved, ring, turned, without
from style.treasure import crystal

GREEN_LIGHT = Ramp(0x048030, 0x12C850, 0x5CF884, 0xC8FFD0, 0xFFFFFF)
BLUE_LIGHT = Ramp(0x0468D8, 0x18A8FF, 0x70DCFF, 0xD4F8FF, 0xFFFFFF)
RED_LIGHT = Ramp(0xB01408, 0xF03C10, 0xFF7828, 0xFFC060, 0xFFF8D0)
SOOT = Ramp(0x06070E, 0x1C1C2A, 0x3C3A48, 0x74708A, 0xCCC8DC)
RUST = Ramp(0x2A0C0C, 0x62241A, 0xA44A28, 0xDC8448, 0xFCD8A0)


def raised(parts, degrees, around=(0, 0, 0)):
    """The gun lifts its barrel, its foot stays."""
    return [Part(turned(part.solid, -degrees, 2, around), part.ramp, part.gloss, part.glow) for part in parts]


def foot(ramp, height=0.78, width=0.46):
    """A plate with bolts and a fork to hold a gun."""
    plate = drum((0, height, 0), width, 0.09, 0.04, 1)
    fork = joined(
        drum((0, height - 0.14, 0), width * 0.7, 0.09, 0.03, 1),
        mirrored(hull([(-0.2, 0.0), (0.2, 0.0), (0.3, height - 0.1), (-0.3, height - 0.1)], 0.05, 0.03), 2),
    )
    cheeks = mirrored(
        moved(
            hull([(-0.16, -0.12), (0.16, -0.12), (0.28, height - 0.1), (-0.28, height - 0.1)], 0.06, 0.03),
            0,
            0,
            0.36,
        ),
        2,
    )
    angles = numpy.radians(range(0, 360, 60))
    bolts = joined(
        *(ball((width * 0.85 * math.cos(a), height - 0.09, width * 0.85 * math.sin(a)), 0.05) for a in angles)
    )
    return [Part(joined(plate, cheeks), ramp, 0.4), Part(joined(fork, bolts), STEEL, 0.6)]


def light_cannon():
    """A short barrel with green light in its muzzle."""
    body = joined(egg((-0.18, 0, 0), (0.56, 0.32, 0.3)), box((0.1, 0, 0), (0.34, 0.24, 0.25), 0.1), softness=0.12)
    barrel = without(limb((0.3, 0, 0), (1.12, 0, 0), 0.155), limb((0.9, 0, 0), (1.6, 0, 0), 0.09))
    muzzle = without(drum((1.12, 0, 0), 0.24, 0.13, 0.05, 0), drum((1.22, 0, 0), 0.13, 0.2, 0, 0))
    rings = joined(*(ring((x, 0, 0), 0.18, 0.045, 0) for x in (0.56, 0.76)))
    tank = mirrored(limb((-0.5, -0.26, 0.16), (0.16, -0.26, 0.16), 0.085), 2)
    gun = [
        Part(body, CYAN, 0.5),
        Part(joined(barrel, muzzle), METAL, 0.6),
        Part(rings, GOLD, 0.8),
        Part(joined(ball((1.2, 0, 0), 0.14), tank), GREEN_LIGHT, 0.6, glow=0.35),
    ]
    return Sculpture(*raised(gun, 16), *foot(METAL))


def lance():
    """White rails that hold a crystal, straight as a rule; the form to fill in hangs below."""
    rail = hull([(-0.4, 0.2), (-0.4, 0.36), (0.5, 0.34), (0.95, 0.2)], 0.1, 0.03)
    breech = joined(
        box((-0.55, 0, 0), (0.36, 0.36, 0.3), 0.1), egg((-0.86, 0, 0), (0.32, 0.3, 0.27)), softness=0.1
    )
    bands = joined(*(box((x, 0, 0), (0.06, 0.4, 0.17), 0.03) for x in (-0.12, 0.42)))
    stone = moved(turned(crystal(1.05, 0.7, 0.2), 90, 2), 0.7, 0, 0)
    gun = [
        Part(mirrored(rail, 1), ENAMEL, 0.5),
        Part(breech, CYAN, 0.6),
        Part(bands, GOLD, 0.8),
        Part(stone, BLUE_LIGHT, 0.9, glow=0.2),
    ]
    paper = turned(box((0.62, 0.74, 0.3), (0.2, 0.27, 0.014), 0.01), -6, 2, (0.62, 0.4, 0))
    string = limb((0.62, 0.0, 0.25), (0.62, 0.5, 0.3), 0.018)
    return Sculpture(
        *raised(gun, 20),
        *foot(ENAMEL, 0.9, 0.5),
        Part(string, GOLD, 0.5),
        Part(paper, Ramp(0x8C7C60, 0xCCB890, 0xF0E4C4, 0xFFF8E4, 0xFFFFFF), 0, paint=form),
    )


def form(points, light, colours):
    """Lines to write on, and a red stamp."""
    lines = (numpy.sin(points[1] * 70) > 0.45) & (abs(points[0] - 0.62) < 0.14)
    colours = numpy.where(lines[:, None], colours * 0.55, colours)
    stamp = abs(numpy.hypot(points[0] - 0.68, points[1] - 0.9) - 0.05) < 0.018
    return numpy.where(stamp[:, None], RED.at(light * 0.6), colours)


def hammer():
    """A fat mortar with a funnel full of scrap."""
    pot = without(
        joined(limb((-0.35, 0, 0), (0.35, 0, 0), 0.46), drum((0.6, 0, 0), 0.44, 0.34, 0.06, 0), softness=0.08),
        drum((1.0, 0, 0), 0.3, 0.42, 0.02, 0),
    )
    lip = ring((0.94, 0, 0), 0.38, 0.1, 0)
    bands = joined(drum((-0.2, 0, 0), 0.5, 0.08, 0.03, 0), drum((0.36, 0, 0), 0.49, 0.07, 0.03, 0))
    funnel = hull([(-0.62, -0.98), (0.3, -0.98), (0.04, -0.34), (-0.36, -0.34)], 0.32, 0.05)
    funnel = without(funnel, box((-0.16, -1.0, 0), (0.38, 0.2, 0.25), 0.03))
    nails = joined(
        limb((-0.4, -0.9, 0.05), (-0.56, -1.36, 0.1), 0.055),
        drum((-0.57, -1.38, 0.1), 0.12, 0.045, 0.02, 1),
        turned(box((0.04, -1.08, 0.02), (0.09, 0.34, 0.06), 0.02), 24, 2, (0, -0.9, 0)),
        without(drum((-0.18, -1.12, 0.1), 0.25, 0.06, 0.02), drum((-0.18, -1.12, 0.1), 0.1, 0.2)),
        *(
            turned(box((-0.18, -1.39, 0.1), (0.055, 0.07, 0.06), 0.01), angle, 2, (-0.18, -1.12, 0.1))
            for angle in range(0, 360, 45)
        ),
    )
    gun = [
        Part(pot, SOOT, 0.5),
        Part(joined(lip, bands), RED, 0.5),
        Part(funnel, RUST, 0.2),
        Part(nails, STEEL, 0.8),
        Part(ball((0.6, 0, 0), 0.34), RED_LIGHT, 0, glow=0.45),
    ]
    return Sculpture(*raised(gun, 12), *foot(SOOT, 0.92, 0.6))


def shield_cell():
    """A humming light between two caps."""
    caps = joined(*(drum((0, y, 0), 0.56, 0.15, 0.06, 1) for y in (-0.78, 0.78)))
    rims = joined(
        *(ring((0, y, 0), 0.53, 0.06, 1) for y in (-0.62, 0.62)), drum((0, -0.97, 0), 0.2, 0.09, 0.03, 1)
    )
    angles = numpy.radians(range(15, 375, 90))
    posts = joined(
        *(
            limb(
                (0.47 * math.cos(a), -0.7, 0.47 * math.sin(a)), (0.47 * math.cos(a), 0.7, 0.47 * math.sin(a)), 0.06
            )
            for a in angles
        )
    )
    core = joined(egg((0, 0, 0), (0.29, 0.5, 0.29)), limb((0, -0.7, 0), (0, 0.7, 0), 0.1), softness=0.2)
    waves = joined(*(ring((0, y, 0), 0.36, 0.03, 1) for y in (-0.3, 0, 0.3)))
    return Sculpture(
        Part(caps, METAL, 0.6),
        Part(rims, GOLD, 0.8),
        Part(posts, STEEL, 0.8),
        Part(core, BLUE_LIGHT, 0.4, glow=0.1),
        Part(waves, BLUE_LIGHT, 0.4, glow=0.75),
    )
