"""The still pictures of cut-scenes. What people say there is written across them, so the sides carry nothing."""

import zlib

from builder import makes
from ships.fleet import ship_named
from style.colours import METAL, Ramp, colour
from style.solids import box, without
from style.space import DUSK, EMBER, TIDE, planet, sky
from style.stage import Camera, Lamp, Stage

from . import sets
from .sets import Part

WORLD = Ramp(0x08122A, 0x12304E, 0x2A6478, 0x6A9C84, 0xD8E8C0)
SPACE = colour(0x3A3CA0) * 0.8, 90
INDOORS = colour(0x2A3A98) * 0.8, 45
DUST = colour(0x7A3058) * 0.7, 45


def toll_space(width, height):
    """Empty space, with a gate."""
    canvas = sky(width, height, 5, DUSK, TIDE)
    planet(canvas, width * 0.74, height * 0.26, width * 0.3, WORLD, 5)
    stage = Stage(
        *sets.asteroid(3, -4.0, 1.9, -2, 2.9),
        *sets.placed(sets.toll_gate(), -3.2, -0.3, -1.2, -10),
        *sets.ship("talonwing-1", 2.6, -3.4, -2.5, 1.7, turn=205, tilt=-24, roll=-6),
        *sets.ship("solvanteer-1", 1.2, 2.7, 4.0, 1.7, turn=58, tilt=10),
        lamps=[Lamp((-3, -1.6, 0.4), colour(0xFFB050) * 2.5, 1.5), Lamp((2.6, -2.4, -1), colour(0xC060FF) * 2, 2)],
        haze=SPACE,
    )
    return stage.film(canvas, Camera((0.4, -1.6, 13), (0.4, -0.8, 0), 1.1))


def toll_counter(width, height):
    """Behind it stands who sweeps the space every morning."""
    canvas = sky(width, height, 8, DUSK, TIDE)
    planet(canvas, width * 0.2, height * 0.3, width * 0.16, WORLD, 5)
    frame = without(box((0, -4, -3), (14, 4.2, 0.3)), box((0, -4.6, -3), (6.2, 2.1, 2), 0.4))
    stage = Stage(
        Part(frame, sets.PAINTED["blue"], 0.3, paint=sets.plated(1.2, 0.35, (0, 1))),
        Part(
            box((0, -1.3, 2.2), (9, 1.3, 0.7), 0.08), sets.PAINTED["red"], 0.3, paint=sets.plated(1.5, 0.3, (0, 1))
        ),
        Part(box((0, -2.7, 2.2), (9.2, 0.12, 0.95), 0.05), METAL, 0.7),
        *sets.figure("pellam-1", 0.2, 0, -8, y=-0.7),
        *sets.broom(3.0, -2.9, 0.6, 14),
        *sets.coins(-2.3, -2.82, 2.3, 7),
        *sets.coins(-2.9, -2.82, 2.5, 3),
        *sets.coins(-1.7, -2.82, 2.6, 2),
        *sets.placed(sets.bell(), 2.1, -2.82, 2.4),
        *sets.ship("solvanteer-1", -3.8, -4.9, -9, 1.1, turn=10),
        lamps=[Lamp((0, -7, 2), colour(0xFFB868) * 1.6, 4)],
        haze=INDOORS,
    )
    return stage.film(canvas, Camera((0, -4.8, 11), (0, -4.2, 0), 1.15))


def lost_a_wing(width, height):
    canvas = sky(width, height, 12, DUSK, EMBER)
    planet(canvas, width * 0.86, height * 0.95, width * 0.3, WORLD, 5)
    stage = Stage(
        *sets.placed(sets.one_winged("talonwing-1"), 2.6, -0.9, -4, 10, 1.9, -30, -14),
        *sets.smoke(1.2, -0.6, -4, 0.9, 2, (-0.95, 0.25, 0.1)),
        *sets.placed(sets.wing(), -3.0, 0.1, 2.5, 20, 1.0, 20, -24),
        *sets.asteroid(8, -1.2, -4.6, -12, 1.3),
        lamps=[Lamp((1.0, -0.6, -2.6), colour(0xFF8030) * 3, 1.2)],
        haze=SPACE,
    )
    return stage.film(canvas, Camera((0, 0, 13), (0, 0, 0), 1.1))


def trophy(width, height):
    """The hangar keeps what others lose."""
    canvas = sky(width, height, 14, DUSK, TIDE)
    planet(canvas, width * 0.6, height * 0.2, width * 0.22, WORLD, 5)
    stage = Stage(
        *sets.hall(),
        *sets.line_on_deck(-3.6, -8, 14),
        *sets.line_on_deck(3.6, -8, 14),
        *sets.figure("dovan-1", -1.9, 1.4, 18),
        *sets.placed(sets.wing(), 1.9, -2.5, -0.2, 0, 1.15, 14, 40),
        *sets.crate(4.4, 0, -2.5, 1.1, "blue", 12),
        *sets.crate(4.5, -2.2, -2.7, 0.8, "gold", -14),
        *sets.crate(-4.8, 0, -3.5, 1.2, "red", -8),
        *sets.ship("solvanteer-1", 1.6, -4.8, -15, 1.7, turn=28, tilt=-10),
        lamps=[Lamp((3.5, -5, 3.5), colour(0xC0E0FF) * 2, 3), Lamp((-5.5, -4, -8), colour(0x40C0FF) * 2, 4)],
        haze=INDOORS,
    )
    return stage.film(canvas, Camera((0, -3.6, 10.5), (0, -3.3, 0), 1.05))


def retreat(width, height):
    """The same gate, seen over the shoulder."""
    canvas = sky(width, height, 15, DUSK, EMBER)
    planet(canvas, width * 0.2, height * 0.2, width * 0.34, WORLD, 5)
    stage = Stage(
        *sets.asteroid(3, 1.6, -5.2, -9, 2.6),
        *sets.placed(sets.toll_gate(), 2.0, -7.3, -8.6, 170),
        *sets.ship("talonwing-1", -2.3, -3.3, -3, 1.5, turn=-30, tilt=-30, roll=14),
        *sets.ship("solvanteer-1", 0.2, 2.5, 2.5, 1.75, turn=-36, tilt=12, roll=16),
        *sets.smoke(-0.8, 1.2, 2.0, 1.1, 4, (0.55, -0.9, -0.6)),
        *sets.asteroid(8, -5.2, 7.2, 0, 1.8),
        *sets.asteroid(12, 4.6, 7.8, 2, 1.3),
        lamps=[
            Lamp((-0.6, 0.8, 3.4), colour(0xFF7028) * 4, 1.2),
            Lamp((-3.6, -2.6, -2), colour(0xC060FF) * 2, 2),
        ],
        haze=SPACE,
    )
    return stage.film(canvas, Camera((0, 0, 13), (0, 0, 0), 1.1))


def mended(width, height):
    """Good as new, where the plaster holds."""
    canvas = sky(width, height, 5, DUSK, TIDE)
    planet(canvas, width * 0.8, height * 0.3, width * 0.3, WORLD, 5)
    raider = [*ship_named("talonwing-1").parts, *sets.plaster(-0.3, 0.0, 0.64)]
    stage = Stage(
        *sets.asteroid(3, -4.6, 2.3, -4, 2.9),
        *sets.placed(sets.toll_gate(), -3.9, 0.1, -3.2, -10),
        *sets.placed(raider, 1.0, 0.6, 3, -28, 2.0, -38, 4),
        lamps=[Lamp((-3.7, -1.2, -1.6), colour(0xFFB050) * 2.5, 1.5)],
        haze=SPACE,
    )
    return stage.film(canvas, Camera((0, -1.2, 13), (0, -0.6, 0), 1.1))


def singing_hold(width, height):
    """One piece of the cargo hums along."""
    canvas = sky(width, height, 8, DUSK)
    stage = Stage(
        *sets.deck(2.0),
        *sets.back_wall(-4.5, 12, 11),
        *sets.figure("tessik-1", -0.48, -0.6, 14, size=1.15),
        *sets.bars(0.2, 0.7, 2.5, 5.4, 5),
        *sets.shards(1.35, -1.6, 1.4, sets.VIOLET),
        *sets.crate(4.3, 0, -1, 1.15, "red", 14),
        *sets.crate(4.4, -2.3, -1.2, 0.85, "blue", -10),
        *sets.crate(-4.6, 0, -1.5, 1.3, "gold", -12),
        *sets.barrel(-4.2, 1.6, 0.75, "green"),
        lamps=[Lamp((1.4, -2, 0), colour(0xA858FF) * 3, 3), Lamp((-2.5, -6, 3), colour(0x60B8FF) * 2.5, 4)],
        haze=INDOORS,
        sun=0.8,
    )
    return stage.film(canvas, Camera((0, -3.6, 11), (0, -3.0, 0), 1.05))


def evidence(width, height):
    """Too large for the form, too heavy for the bag."""
    canvas = sky(width, height, 22, EMBER, DUSK)
    planet(canvas, width * 0.22, height * 0.16, width * 0.2, WORLD, 5)
    stage = Stage(
        *sets.deck(2.4, 0.3, sets.RUST),
        *sets.shard(0, -3.1, -4.5, 4.4, sets.VIOLET, 20, 0, 9),
        *sets.shards(-2.1, -3.6, 1.4, sets.VIOLET),
        *sets.shards(2.4, -4.4, 1.2, sets.VIOLET),
        *sets.figure("grathok-1", -2.2, 0.6, 26),
        *sets.figure("brannor-1", 2.2, 0.4, -28),
        *sets.crate(-6.0, 0, -6, 1.4, "red", 10),
        *sets.crate(6.0, 0, -7, 1.5, "gold", -12),
        *sets.ship("solvanteer-d-1", 2.6, -10.6, -10, 1.7, turn=150, tilt=-12),
        *[
            part
            for n, (x, y) in enumerate([(-2.6, -13), (-0.4, -14.4), (0.6, -12.6)])
            for part in sets.shard(x, y, -12, 0.9, sets.VIOLET, 40 * n, 0, 30 * n)
        ],
        lamps=[Lamp((0, -4, -2), colour(0xA858FF) * 3.5, 3.5), Lamp((-6, -4, -3), colour(0xFF6030) * 2.5, 3)],
        haze=DUST,
    )
    return stage.film(canvas, Camera((0, -4.4, 12), (0, -5.2, 0), 1.05))


PICTURES = {
    "vey-1-1/2": (toll_space, toll_counter),
    "vey-1-1/3": (lost_a_wing, trophy),
    "vey-1-1/4": (retreat,),
    "vey-1-2/1": (mended, singing_hold),
    "zor-1-1/1": (evidence,),
}
ANYWHERE = (toll_space, trophy, lost_a_wing)


@makes("<scene>_bg<number>")
def picture(item):
    """Scenes that nobody has written a place for play at one of the known ones."""
    places = PICTURES.get(item.id) or ANYWHERE[zlib.crc32(item.id.encode()) % len(ANYWHERE) :] + ANYWHERE
    return places[int(item.fields["number"]) - 1](*item.size).picture()
