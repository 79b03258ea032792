"""Koruma: a stone watchman with purple light in his cracks, orange moss on his shoulders and a mask worn smooth."""

import numpy
from scipy.spatial import cKDTree

from heroes.anatomy import hand_at, patch, placed
from style.colours import PURPLE, Ramp, colour, mix
from style.sculpture import Part, Sculpture
from style.solids import Place, ball, box, crystal, egg, hurried, joined, limb, mirrored, turned, without

STONE = Ramp(0x0E0C20, 0x28263E, 0x4C4A66, 0x7E7C98, 0xC8C8DC)
MASK = Ramp(0x2C2640, 0x6A6078, 0xB4A8AC, 0xE8DED2, 0xFFFDF4)
MOSS = Ramp(0x4C1004, 0xA03804, 0xE8740C, 0xFFA838, 0xFFE8A0)


def cracks(points, size, seed, width):
    """How far points lie from the lines between cells of about that size, in widths of the line, which comes and goes."""
    random = numpy.random.default_rng(seed)
    cells = cKDTree(random.uniform(-4, 4, (int((8 / size) ** 3), 3)))
    places = numpy.stack(points, 1)
    places = places + 0.12 * size * numpy.sin(places[:, [1, 2, 0]] * 5 / size)
    distances, owners = cells.query(places, k=2)
    between = numpy.linalg.norm(cells.data[owners[:, 0]] - cells.data[owners[:, 1]], axis=1)
    edge = (distances[:, 1] ** 2 - distances[:, 0] ** 2) / (2 * between)
    depth = (
        numpy.sin(points[0] * 3.1 + seed) + numpy.sin(points[1] * 2.7 + 2 * seed) + 0.5 * numpy.sin(points[1] * 7)
    )
    return numpy.where(depth > -0.3, edge / (width * numpy.clip(0.4 + depth, 0.1, 1.6)), 99)


def glowing(size, seed, width=0.01):
    return lambda points, light, colours: lit_crack(colours, cracks(points, size, seed, width))


def lit_crack(colours, edge):
    """ "edge" is the distance from the crack's middle in widths of the crack."""
    colours = mix(colours, colour(0x7A28F0), numpy.exp(-((edge / 3) ** 2))[:, None] * 0.6)
    return mix(colours, colour(0xD898FF), numpy.clip(1.5 - edge, 0, 1)[:, None])


def hewn(centre, halves, turn, lean=0.0, edge=0.12):
    """A block that weather has rounded."""
    return turned(turned(box(centre, halves, edge), turn, 1, centre), lean, 2, centre)


def moss(centre, radii):
    """Cushions."""
    cushion = egg(centre, radii)

    def distance(points):
        waves = numpy.sin(points[0] * 27) * numpy.sin(points[1] * 25 + 1) * numpy.sin(points[2] * 29)
        bumps = numpy.sin(points[0] * 11 + 2) * numpy.sin(points[2] * 12)
        return (cushion(points) - 0.022 * waves - 0.045 * bumps) * 0.8

    return hurried(distance)


def head():
    skull = joined(
        egg((0, -0.1, -0.1), (0.57, 0.62, 0.42)), box((0, 0.2, -0.12), (0.5, 0.4, 0.34), 0.12), softness=0.15
    )
    mask = joined(egg((0, -0.08, 0.12), (0.43, 0.54, 0.34)), egg((0, 0.26, 0.14), (0.32, 0.3, 0.3)), softness=0.14)
    ridge = limb((0, -0.14, 0.42), (0, 0.2, 0.46), 0.03, 0.045)
    brow = mirrored(limb((0.05, -0.16, 0.42), (0.32, -0.08, 0.3), 0.05))
    mask = joined(mask, ridge, brow, softness=0.12)
    hollows = mirrored(egg((0.19, 0.03, 0.46), (0.145, 0.125, 0.17)))
    lid = turned(box((0.185, -0.13, 0.4), (0.22, 0.13, 0.22)), 15, 2, (0.185, 0, 0))
    lights = mirrored(without(ball((0.185, 0.045, 0.29), 0.115), lid))
    return [
        Part(skull, STONE, 0.1, paint=glowing(0.55, 3, 0.012)),
        Part(without(mask, hollows, softness=0.05), MASK, 0.3, paint=worn),
        Part(lights, PURPLE, 0.5, glow=0.7, paint=ember),
        Part(
            joined(moss((-0.2, -0.62, -0.05), (0.34, 0.13, 0.3)), moss((0.32, -0.52, -0.1), (0.2, 0.1, 0.22))),
            MOSS,
            0.0,
        ),
    ]


def ember(points, light, colours):
    """Brightest in the middle of each eye."""
    away = numpy.hypot(abs(points[0]) - 0.185, points[1] - 0.07)
    return mix(colours, colour(0xFFF4FF), numpy.exp(-((away / 0.055) ** 2))[:, None])


def worn(points, light, colours):
    """The hollows are dark; one crack runs through an eye."""
    hollow = patch([abs(points[0]), *points[1:]], (0.185, 0.035, 0.33), (0.11, 0.095, 0.1))
    places = [-0.62, -0.42, -0.3, -0.16, 0.0, 0.14, 0.22, 0.36]
    path = numpy.interp(points[1], places, [0.08, 0.2, 0.13, 0.24, 0.19, 0.26, 0.17, 0.22])
    edge = abs(points[0] - path) / numpy.interp(
        points[1], places, [0.02, 0.016, 0.012, 0.014, 0.01, 0.01, 0.008, 1e-4]
    )
    colours = mix(colours, colour(0x1C0A34), numpy.clip(hollow * 1.4, 0, 0.96))
    return lit_crack(colours, edge)


def body():
    """Boulders around the piece of crystal that was left to him."""
    chest = joined(
        hewn((-0.47, 0.93, -0.2), (0.36, 0.42, 0.44), 14, 7, 0.16),
        hewn((0.49, 0.91, -0.2), (0.36, 0.4, 0.44), -12, -6, 0.16),
        hewn((-0.24, 1.56, -0.2), (0.3, 0.2, 0.38), 8, -5, 0.12),
        hewn((0.3, 1.54, -0.2), (0.27, 0.18, 0.36), -8, 4, 0.12),
        hewn((0, 1.88, -0.2), (0.42, 0.14, 0.32), -6, 2, 0.1),
    )
    light = joined(box((0, 1.0, -0.2), (0.5, 0.45, 0.3), 0.1), box((0, 1.6, -0.2), (0.4, 0.3, 0.24), 0.1))
    heart = turned(crystal((0, 1.02, 0.16), (0.14, 0.34, 0.14)), 4, 2, (0, 1, 0))
    shoulders = joined(
        hewn((-0.9, 0.62, -0.2), (0.36, 0.36, 0.4), 20, -12, 0.16),
        hewn((0.92, 0.6, -0.2), (0.36, 0.34, 0.4), -14, 10, 0.16),
    )
    return [
        Part(chest, STONE, 0.1, paint=glowing(0.7, 5, 0.012)),
        Part(light, PURPLE, 0.2, glow=0.7, paint=simmering),
        Part(heart, PURPLE, 0.9, glow=0.45),
        Part(shoulders, STONE, 0.1, paint=glowing(0.7, 8, 0.012)),
        Part(
            joined(
                moss((-0.88, 0.28, -0.15), (0.42, 0.15, 0.4)),
                moss((0.96, 0.28, -0.15), (0.36, 0.13, 0.38)),
                moss((-0.52, 0.52, 0.12), (0.2, 0.09, 0.16)),
            ),
            MOSS,
            0.0,
        ),
    ]


def simmering(points, light, colours):
    waves = numpy.sin(points[0] * 9 + 2 * numpy.sin(points[1] * 6)) * numpy.sin(points[1] * 13 + points[0] * 5)
    return mix(colours, colour(0xFFE8FF), numpy.clip(0.25 + 0.6 * waves, 0, 1)[:, None])


def arms(*joints):
    """Elbow and wrist of each side."""
    blocks, fists = [], []
    for side, (elbow, wrist, towards) in zip((-1, 1), joints):
        blocks.append(limb((side * 0.95, 0.85, -0.15), elbow, 0.2, 0.2))
        forearm = Place.along(elbow, wrist)
        reach = float(numpy.linalg.norm(numpy.subtract(wrist, elbow)))
        blocks.append(forearm.solid(hewn((0, reach * 0.55, 0), (0.27, reach * 0.55, 0.26), 12, 0, 0.12)))
        fists.append(hand_at(wrist, towards, (0, -1, 0.1), is_right=side < 0, size=1.9, radius=0.055)[0])
    return [Part(joined(*blocks), STONE, 0.1, paint=glowing(0.7, 9, 0.012)), Part(joined(*fists), STONE, 0.1)]


def koruma(attacks=False):
    legs = joined(
        *(
            piece
            for side in (-1, 1)
            for piece in (
                hewn((side * 0.38, 2.15, -0.18), (0.25, 0.32, 0.26), 10 * side, 4 * side),
                hewn((side * 0.44, 2.68, -0.08), (0.33, 0.24, 0.42), -12 * side, 0),
            )
        )
    )
    if attacks:
        limbs = arms(
            ((-1.12, 0.25, 0.2), (-0.92, -0.3, 0.55), (-0.85, -0.6, 0.7)),
            ((1.1, 1.3, 0.2), (0.75, 1.45, 0.75), (0.55, 1.4, 1.1)),
        )
    else:
        limbs = arms(
            ((-1.12, 1.35, 0), (-1.0, 1.95, 0.2), (-0.95, 2.3, 0.25)),
            ((1.12, 1.35, 0), (1.0, 1.95, 0.2), (0.95, 2.3, 0.25)),
        )
    return Sculpture(
        *placed(head(), Place((0, 0, 0.12), yaw=-8)),
        *body(),
        *limbs,
        Part(legs, STONE, 0.1, paint=glowing(0.7, 4, 0.012))
    )
