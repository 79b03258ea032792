"""The still pictures of cut-scenes. What people say there is written across them, so the sides carry nothing.

Places are arranged for a stage 960 high. What lies above and below is seen on higher ones."""

import zlib

from builder import makes
from builder.catalogue import SCENE_REACH
from ships.fleet import ship_named
from style.colours import METAL, Ramp, colour
from style.solids import box, without
from style import space
from style.space import DUSK, EMBER, TIDE
from style.stage import Camera, Lamp, Stage

from . import sets
from .sets import Part
from .smoke import trail

WORLD = Ramp(0x08122A, 0x12304E, 0x2A6478, 0x6A9C84, 0xD8E8C0)
SPACE = colour(0x3A3CA0) * 0.8, 90
INDOORS = colour(0x2A3A98) * 0.8, 45
WIDE = Camera((0, -4.4, 10.2), (0, -5.7, 0), 1.05)  # faces stand clear of the speech boxes
DUST = colour(0x7A3058) * 0.7, 45


def sky(width, height, *look):
    """Space of this size, and how it goes on above and below: its edges meet."""
    return space.higher(space.sky(width, height, *look), round(height * SCENE_REACH))


def planet(canvas, x, y, *look):
    """Its place is counted from where the sky began before it went on."""
    space.planet(canvas, x, y + canvas.height * (1 - 1 / SCENE_REACH) / 2, *look)


def toll_space(width, height):
    """Empty space, with a gate."""
    canvas = sky(width, height, 5, DUSK, TIDE)
    planet(canvas, width * 0.74, height * 0.26, width * 0.3, WORLD, 5)
    stage = Stage(
        *sets.asteroid(3, -4.0, 1.9, -2, 2.9),
        *sets.placed(sets.toll_gate(), -3.2, -0.3, -1.2, -10),
        *sets.ship("talonwing-1", 2.6, -3.4, -2.5, 1.35, turn=205, tilt=-24, roll=-6),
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
        *sets.placed(sets.one_winged("talonwing-1"), 2.4, -1.0, -4, 10, 1.5, -30, -14),
        *sets.placed(sets.wing(), -3.0, 0.1, 2.5, 20, 1.0, 20, -24),
        *sets.asteroid(8, -1.2, -4.6, -12, 1.3),
        lamps=[Lamp((1.0, -0.6, -2.6), colour(0xFF8030) * 3, 1.2)],
        haze=SPACE,
    )
    camera = Camera((0, 0, 13), (0, 0, 0), 1.1)
    return trail(stage.film(canvas, camera), camera, (1.2, -0.6, -3.2), (-0.95, 0.25, 0.1), 1.3, 2)


def trophy(width, height):
    """The hangar keeps what others lose."""
    canvas = sky(width, height, 14, DUSK, TIDE)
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
        *sets.ship("talonwing-1", -2.3, -3.3, -3, 1.3, turn=-30, tilt=-30, roll=14),
        *sets.ship("solvanteer-1", 0.2, 2.5, 2.5, 1.75, turn=-36, tilt=12, roll=16),
        *sets.asteroid(8, -5.2, 7.2, 0, 1.8),
        *sets.asteroid(12, 4.6, 7.8, 2, 1.3),
        lamps=[
            Lamp((-0.6, 0.8, 3.4), colour(0xFF7028) * 4, 1.2),
            Lamp((-3.6, -2.6, -2), colour(0xC060FF) * 2, 2),
        ],
        haze=SPACE,
    )
    camera = Camera((0, 0, 13), (0, 0, 0), 1.1)
    return trail(stage.film(canvas, camera), camera, (-0.8, 1.2, 2.6), (0.55, -0.9, -0.6), 1.1, 4)


def mended(width, height):
    """Good as new, where the plaster holds."""
    canvas = sky(width, height, 5, DUSK, TIDE)
    planet(canvas, width * 0.8, height * 0.3, width * 0.3, WORLD, 5)
    raider = [*ship_named("talonwing-1").parts, *sets.plaster(-0.3, 0.1, 0.72)]
    stage = Stage(
        *sets.asteroid(3, -4.6, 2.3, -4, 2.9),
        *sets.placed(sets.toll_gate(), -3.9, 0.1, -3.2, -10),
        *sets.placed(raider, 0.9, 0.5, 3, -28, 1.55, -38, 4),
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


def limping_home(width, height):
    """It has left half of itself, and all of its questions."""
    canvas = sky(width, height, 50, EMBER, DUSK)
    planet(canvas, width * 0.24, height * 0.2, width * 0.24, WORLD, 5)
    stage = Stage(
        *sets.placed(sets.one_winged("talonwing-1"), 1.5, -3.4, -4, -30, 1.75, -30, 14),
        *sets.ship("solvanteer-d-1", -0.4, 3.1, 2.0, 2.0, turn=40, tilt=8, roll=-8),
        *sets.asteroid(3, -4.6, -0.8, -5, 1.8),
        *sets.asteroid(8, 4.2, 5.4, 0, 1.4),
        lamps=[Lamp((0.4, -2.8, -2.6), colour(0xFF8030) * 3, 1.2), Lamp((-4, 1, 4), colour(0xFF6030) * 2, 4)],
        haze=DUST,
    )
    camera = Camera((0, 0, 13), (0, 0, 0), 1.05)
    return trail(stage.film(canvas, camera), camera, (0.9, -3.0, -3.2), (-0.8, 0.5, 0.1), 1.1, 3)


def bridge_for_sale(width, height):
    """It leads somewhere. Nobody says how far."""
    canvas = sky(width, height, 31, DUSK, TIDE)
    planet(canvas, width * 0.76, height * 0.3, width * 0.3, WORLD, 5)
    stage = Stage(
        Part(box((0, 0.5, 1), (7, 0.5, 5.5), 0.1), sets.DECK, 0.4, paint=sets.plated(1.6, 0.3)),
        Part(box((0.9, 0.1, -11), (0.7, 0.12, 7), 0.05), sets.PAINTED["gold"], 0.3, paint=sets.HAZARD),
        *sets.lamp_post(-3.0, -3.2, 4.6),
        *sets.figure("pellam-1", -0.9, 0.2, 16),
        *sets.coins(2.2, 0, 0.9, 9),
        *sets.coins(2.9, 0, 0.6, 5),
        *sets.crate(4.2, 0, -2.4, 1.2, "blue", 14),
        *sets.shards(0.9, -17, 1.6, sets.VIOLET),
        lamps=[Lamp((-2.4, -4.4, -1.4), colour(0x60C8FF) * 2.5, 3), Lamp((0.9, -1, -16), colour(0xA858FF) * 3, 3)],
        haze=SPACE,
    )
    return stage.film(canvas, WIDE)


def wreckers_yard(width, height):
    """What comes in whole goes out by weight."""
    canvas = sky(width, height, 32, EMBER, DUSK)
    planet(canvas, width * 0.2, height * 0.2, width * 0.24, WORLD, 5)
    stage = Stage(
        *sets.deck(2.2, 0.2, sets.RUST),
        *sets.crane(-4.4, -6, 10),
        *sets.figure("grathok-1", 0.9, 0.4, -14),
        *sets.placed(sets.wing(), -2.2, -1.4, -1.2, 0, 0.9, 10, 62),
        *sets.placed(sets.one_winged("talonwing-1"), 2.4, -2.2, -7, 40, 1.25, -10, 18),
        *sets.bolt(-2.4, 0, 1.8, 0.42, 20, 0, 84),
        *sets.barrel(4.0, -2.4, 0.9, "red"),
        *sets.crate(4.6, 0, -5.4, 1.4, "gold", -12),
        lamps=[Lamp((-4, -4, 1), colour(0xFF7030) * 2.5, 3), Lamp((4, -6, -3), colour(0x60A0FF) * 1.8, 4)],
        haze=DUST,
    )
    return stage.film(canvas, WIDE)


def tea_table(width, height):
    """The marines wait where the light doesn't reach."""
    canvas = sky(width, height, 33, EMBER)
    stage = Stage(
        *sets.hall(),
        *sets.figure("ilsena-1", 0.2, -1.4, 4),
        Part(box((0, -1.5, 1.6), (2.6, 0.1, 0.9), 0.05), sets.PAINTED["red"], 0.4),
        Part(box((0, -0.7, 1.6), (0.25, 0.75, 0.25), 0.05), METAL, 0.7),
        *sets.mug(-1.5, -1.6, 1.9),
        *sets.mug(1.4, -1.6, 1.7, sets.VIOLET),
        *sets.placed(sets.bell(), 0.1, -1.62, 2.0),
        *[
            part
            for x, z in ((-3.9, -6), (4.0, -7), (-2.6, -10), (2.9, -11))
            for part in sets.lurker(x, -3.2, z, 1.3)
        ],
        lamps=[Lamp((0, -6, 2.5), colour(0xFFB868) * 2, 3.5), Lamp((0, -4, -9), colour(0xFF3040) * 1.6, 4)],
        haze=DUST,
    )
    return stage.film(canvas, WIDE)


def old_dock(width, height):
    """Somebody has left the light on for the night shift."""
    canvas = sky(width, height, 34, DUSK, TIDE)
    planet(canvas, width * 0.7, height * 0.17, width * 0.19, WORLD, 5)
    stage = Stage(
        *sets.hall(),
        *sets.line_on_deck(0, -8, 14),
        *sets.figure("dovan-1", -1.2, 0.4, 20),
        *sets.lantern(1.2, 1.2),
        *sets.crate(3.9, 0, -1.6, 1.4, "blue", 12),
        *sets.crate(4.0, -2.8, -1.8, 1.0, "gold", -14),
        *sets.crate(-4.4, 0, -3.2, 1.5, "red", -8),
        *sets.shards(0.6, -9, 1.9, sets.VIOLET),
        lamps=[
            Lamp((1.2, -1.6, 1.8), colour(0xFFB050) * 3, 2.5),
            Lamp((0.6, -2.4, -8), colour(0xA858FF) * 3.5, 3.5),
        ],
        haze=INDOORS,
        sun=0.7,
    )
    return stage.film(canvas, WIDE)


def rim_storm(width, height):
    """It has had eleven small ships, and looks forward to a large one."""
    canvas = sky(width, height, 35, EMBER, TIDE)
    stage = Stage(
        *sets.ship("solvanteer-1", -0.6, 2.9, 1.5, 2.0, turn=40, tilt=8, roll=-14),
        *sets.placed(sets.one_winged("talonwing-1"), -2.6, -4.0, -5, -30, 1.4, -24, 40),
        *sets.placed(sets.wing(), 3.6, 1.6, -3, 20, 0.9, 20, -24),
        *sets.ship("solvanteer-d-1", 2.6, -3.4, -7, 1.9, turn=214, tilt=6, roll=10),
        *sets.asteroid(3, -4.4, 4.8, -3, 2.2),
        *sets.asteroid(8, 4.2, 4.4, 0, 1.5),
        *sets.asteroid(12, -1.2, -7.4, -8, 1.9),
        lamps=[Lamp((-3.0, -3.6, -2), colour(0xFF8030) * 3, 2), Lamp((-4, -1, 4), colour(0x50B0FF) * 2, 4)],
        haze=DUST,
    )
    camera = Camera((0, 0, 13), (0, 0, 0), 1.05)
    return trail(stage.film(canvas, camera), camera, (-3.0, -3.6, -4.0), (-0.7, -0.8, 0.1), 1.1, 2)


def guarded_shard(width, height):
    """Nobody passes, and nobody brings him fresh tea."""
    canvas = sky(width, height, 36, DUSK, EMBER)
    stage = Stage(
        *sets.hall(),
        *sets.shard(0.4, -0.4, -5.5, 3.6, sets.VIOLET, 20, 0, 6),
        *sets.shards(-2.3, -4.6, 1.4, sets.VIOLET),
        *sets.shards(3.0, -5.2, 1.2, sets.VIOLET),
        *sets.figure("koruma-1", 0.2, 0.2, -6, size=1.1),
        *sets.line_on_deck(-2.8, -5, 9),
        *sets.line_on_deck(2.8, -5, 9),
        *sets.mug(1.9, 0, 1.4),
        lamps=[Lamp((0.4, -4, -3.5), colour(0xA858FF) * 4, 4), Lamp((-3, -6, 4), colour(0xFFB868) * 1.6, 4)],
        haze=INDOORS,
        sun=0.8,
    )
    return stage.film(canvas, WIDE)


def patrol(width, height):
    """Two ships and a form between them."""
    canvas = sky(width, height, 37, EMBER, DUSK)
    planet(canvas, width * 0.8, height * 0.16, width * 0.26, WORLD, 5)
    stage = Stage(
        *sets.ship("talonwing-1", 1.4, -3.2, -3, 1.45, turn=220, tilt=-14, roll=-8),
        *sets.ship("solvanteer-d-1", -0.6, 2.9, 1.5, 2.0, turn=40, tilt=8, roll=-8),
        *sets.asteroid(3, -4.4, -2.6, -5, 2.0),
        *sets.asteroid(8, 4.0, 5.2, 0, 1.5),
        lamps=[Lamp((1.4, -2.4, -1), colour(0x60C8FF) * 2, 2), Lamp((-4, 1, 4), colour(0xFF6030) * 2, 4)],
        haze=DUST,
    )
    return stage.film(canvas, Camera((0, 0, 13), (0, 0, 0), 1.05))


def humming_hold(width, height):
    """She has found it by ear."""
    canvas = sky(width, height, 38, EMBER)
    stage = Stage(
        *sets.hall(),
        *sets.figure("tessik-1", -0.9, 0.2, 16),
        *sets.shards(1.5, -0.6, 2.1, sets.VIOLET),
        *sets.crate(4.2, 0, -2.6, 1.5, "red", 12),
        *sets.crate(-4.4, 0, -3.4, 1.4, "gold", -8),
        *sets.barrel(-3.6, -0.6, 0.9, "red"),
        lamps=[Lamp((1.5, -2, 0.6), colour(0xA858FF) * 3.5, 3), Lamp((-4, -5, 2), colour(0xFF7040) * 1.8, 4)],
        haze=DUST,
        sun=0.8,
    )
    return stage.film(canvas, WIDE)


def at_the_door(width, height):
    """They have rung. It made a noise."""
    canvas = sky(width, height, 39, EMBER, DUSK)
    stage = Stage(
        *sets.hall(),
        *sets.figure("dovan-1", -1.5, 0.2, 14),
        *sets.figure("tessik-1", 1.5, 0.0, -14),
        *sets.placed(sets.bell(), 0.0, -0.1, 1.6, 0, 1.4),
        *sets.crate(4.4, 0, -3.4, 1.4, "red", 12),
        *sets.lantern(-3.6, 0.6),
        lamps=[Lamp((-3.4, -2, 1.6), colour(0xFFB050) * 2.5, 3), Lamp((3, -5, 2), colour(0xFF5040) * 1.6, 4)],
        haze=DUST,
    )
    return stage.film(canvas, WIDE)


def courtroom(width, height):
    """The judge is also the jury, and the cook."""
    canvas = sky(width, height, 40, DUSK)
    stage = Stage(
        *sets.hall(),
        *sets.figure("brannor-1", 0.1, -1.2, 4, size=1.1),
        Part(
            box((0, -0.9, 1.4), (2.9, 0.9, 0.5), 0.08),
            sets.PAINTED["blue"],
            0.4,
            paint=sets.plated(1.4, 0.3, (0, 1)),
        ),
        Part(box((0, -1.85, 1.4), (3.1, 0.1, 0.75), 0.05), sets.PAINTED["gold"], 0.4),
        *sets.placed(sets.bell(), -2.0, -2.0, 1.5),
        *sets.mug(1.9, -1.95, 1.5),
        *sets.lamp_post(-4.2, -3.4, 5.4),
        *sets.shards(4.2, -3.6, 1.5, sets.VIOLET),
        lamps=[Lamp((0, -6, 3), colour(0xFFC880) * 2, 3.5), Lamp((4, -2, -2.6), colour(0xA858FF) * 3, 3)],
        haze=INDOORS,
    )
    return stage.film(canvas, WIDE)


def glass_shard(width, height):
    """It shines beautifully. That gave it away."""
    canvas = sky(width, height, 41, DUSK, TIDE)
    stage = Stage(
        *sets.hall(),
        *sets.shard(1.3, -0.3, -2.2, 2.7, sets.COLD, 20, 0, 5),
        *sets.figure("pellam-1", -1.2, 0.3, 16),
        *sets.coins(-3.4, 0, 0.6, 8),
        *sets.coins(-2.9, 0, 1.2, 4),
        *sets.crate(4.3, 0, -3.4, 1.4, "blue", 12),
        lamps=[Lamp((1.3, -3, -0.6), colour(0x60D0FF) * 3, 3), Lamp((-4, -5, 2), colour(0xFFC060) * 1.8, 4)],
        haze=INDOORS,
        sun=0.9,
    )
    return stage.film(canvas, WIDE)


def whole_gloam(width, height):
    """All of it, where it belongs."""
    canvas = sky(width, height, 42, DUSK, TIDE)
    planet(canvas, width * 0.5, height * 1.02, width * 0.62, WORLD, 5)
    stage = Stage(
        *sets.shard(0, -2.6, 0, 3.4, sets.VIOLET, 20, 0, 4, 0.4),
        *sets.ship("solvanteer-1", -2.5, 2.6, 1, 1.0, turn=50, tilt=6),
        *sets.ship("solvanteer-d-1", 2.5, 2.6, 1, 1.0, turn=130, tilt=6),
        lamps=[Lamp((0, -2.6, 3), colour(0xA858FF) * 2.5, 4), Lamp((0, 1.5, 2), colour(0x60C8FF) * 2, 4)],
        haze=SPACE,
    )
    return stage.film(canvas, Camera((0, 0, 13), (0, 0, 0), 1.1))


def finders_hall(width, height):
    """The floor has just been wiped."""
    canvas = sky(width, height, 43, EMBER)
    stage = Stage(
        *sets.hall(),
        *sets.figure("grathok-1", -1.5, 0.2, 14, size=1.1),
        *sets.shard(1.7, -0.6, -1.4, 2.9, sets.VIOLET, 20, 0, 6, 0.5),
        *sets.bucket(3.7, 0.6, 1.0),
        *sets.broom(4.3, -1.6, -0.6, 12),
        *sets.crate(-4.4, 0, -3.4, 1.4, "gold", -8),
        lamps=[Lamp((1.7, -3, 0.8), colour(0xA858FF) * 4, 3), Lamp((-4, -5, 2), colour(0xFF7040) * 1.8, 4)],
        haze=DUST,
        sun=0.8,
    )
    return stage.film(canvas, WIDE)


def good_china(width, height):
    """Every cup has its place, and one crate its own light."""
    canvas = sky(width, height, 44, EMBER, DUSK)
    stage = Stage(
        *sets.hall(),
        *sets.figure("grathok-1", 0.9, -0.6, -10, size=1.05),
        Part(box((-0.4, -1.5, 1.7), (2.9, 0.1, 0.8), 0.05), sets.PAINTED["gold"], 0.4),
        Part(box((-0.4, -0.7, 1.7), (0.25, 0.75, 0.25), 0.05), METAL, 0.7),
        *[part for x in (-2.6, -1.7, -0.8, 0.1) for part in sets.mug(x, -1.6, 1.8 + 0.2 * (x % 1), sets.VIOLET)],
        *sets.placed(sets.bell(), 1.6, -1.62, 1.9),
        *sets.crate(-3.9, 0, -2.2, 1.5, "red", 14),
        *sets.placed(sets.shards(0, 0, 1.0, sets.VIOLET), -3.9, -2.9, -2.2),
        *sets.barrel(4.3, -2.4, 0.9, "red"),
        lamps=[Lamp((-3.6, -4.2, -0.6), colour(0xA858FF) * 3.5, 3), Lamp((2.5, -6, 2.5), colour(0xFFB868) * 2, 3.5)],
        haze=DUST,
    )
    return stage.film(canvas, WIDE)


def signed_parcel(width, height):
    """Signed, sealed, and sat next to."""
    canvas = sky(width, height, 45, DUSK, EMBER)
    planet(canvas, width * 0.26, height * 0.2, width * 0.2, WORLD, 5)
    stage = Stage(
        *sets.hall(),
        *sets.line_on_deck(-3.4, -6, 11),
        *sets.figure("ilsena-1", -0.9, -0.2, 12),
        *sets.crate(1.7, 0, 0.0, 1.25, "blue", -18),
        *sets.placed(sets.bell(), 1.7, -2.52, 0.0, 0, 1.0),
        *[part for x, z in ((-3.6, -7), (3.9, -6), (1.6, -10)) for part in sets.lurker(x, -3.2, z, 1.3)],
        lamps=[Lamp((1.6, -4.4, 2.0), colour(0x60C0FF) * 2.5, 3), Lamp((0, -4, -8), colour(0xFF3040) * 1.6, 4)],
        haze=INDOORS,
    )
    return stage.film(canvas, WIDE)


def warehouse(width, height):
    """Everything that was ever sent, and the one who kept it shut."""
    canvas = sky(width, height, 46, DUSK)
    stage = Stage(
        *sets.deck(2.0),
        *sets.back_wall(-7, 11, 30),
        *sets.figure("koruma-1", 0.1, -0.6, 4, size=1.05),
        *[
            part
            for x, y, z, size, tone, turn in (
                (-3.9, 0, -3.0, 1.4, "blue", 10),
                (-3.8, -2.8, -3.2, 1.1, "gold", -12),
                (-3.9, -5.0, -3.1, 0.9, "red", 8),
                (3.9, 0, -2.8, 1.5, "red", -10),
                (4.0, -3.0, -3.0, 1.2, "grey", 14),
                (2.5, 0, -5.4, 1.3, "green", 6),
            )
            for part in sets.crate(x, y, z, size, tone, turn)
        ],
        *sets.lantern(2.3, 1.4),
        lamps=[Lamp((2.3, -1.8, 2.2), colour(0xFFB050) * 3, 2.5), Lamp((-3, -6, 3), colour(0x6080FF) * 1.8, 4)],
        haze=INDOORS,
        sun=0.8,
    )
    return stage.film(canvas, WIDE)


def counted_pieces(width, height):
    """In rows of four. The last one is short."""
    canvas = sky(width, height, 47, DUSK, TIDE)
    planet(canvas, width * 0.8, height * 0.18, width * 0.22, WORLD, 5)
    stage = Stage(
        *sets.hall(),
        *sets.figure("tessik-1", -2.2, 0.4, 22),
        *[
            part
            for n in range(11)
            for part in sets.shard(
                1.35 * (n % 4) - 0.7, -0.7, 1.8 - 2.4 * (n // 4), 0.6, sets.VIOLET, 40 * n, 0, 6 * (n % 3 - 1)
            )
        ],
        lamps=[Lamp((0, -2.4, -3), colour(0xA858FF) * 3.5, 4), Lamp((-3, -6, 4), colour(0x60C0FF) * 2, 4)],
        haze=INDOORS,
        sun=0.8,
    )
    return stage.film(canvas, WIDE)


def box_office(width, height):
    """The queue is short, because it is armed."""
    canvas = sky(width, height, 50, DUSK, TIDE)
    planet(canvas, width * 0.76, height * 0.2, width * 0.2, WORLD, 5)
    stage = Stage(
        *sets.hall(),
        *sets.figure("pellam-1", 0.3, -0.8, -6, y=-0.5),
        Part(box((0, -1.1, 1.2), (3.6, 1.1, 0.6), 0.08), sets.PAINTED["red"], 0.3, paint=sets.plated(1.5, 0.3, (0, 1))),
        Part(box((0, -2.3, 1.2), (3.8, 0.12, 0.85), 0.05), METAL, 0.7),
        *sets.coins(-2.6, -2.42, 1.3, 9),
        *sets.coins(-2.0, -2.42, 1.5, 5),
        *sets.placed(sets.bell(), 2.3, -2.42, 1.4),
        *sets.lamp_post(-4.4, -2.4, 5.6),
        *sets.shards(3.6, -7, 2.2, sets.VIOLET),
        lamps=[Lamp((0, -6.4, 2.5), colour(0xFFB868) * 2, 4), Lamp((3.4, -2.4, -5.6), colour(0xA858FF) * 3.5, 3.5)],
        haze=INDOORS,
    )
    return stage.film(canvas, WIDE)


def fleet_of_one(width, height):
    """It has been told to spread out."""
    canvas = sky(width, height, 48, EMBER, DUSK)
    planet(canvas, width * 0.24, height * 0.78, width * 0.36, WORLD, 5)
    stage = Stage(
        *sets.ship("solvanteer-d-1", 0.8, -2.0, 0, 2.3, turn=214, tilt=4, roll=6),
        *sets.asteroid(3, -4.6, -5.4, -6, 1.6),
        *sets.asteroid(8, 4.4, 3.6, -2, 1.3),
        lamps=[Lamp((-3, -1, 4), colour(0xFF5040) * 2.5, 4), Lamp((3, 1, 3), colour(0x60A0FF) * 1.6, 4)],
        haze=DUST,
    )
    return stage.film(canvas, Camera((0, 0, 13), (0, 0, 0), 1.05))


def inspection(width, height):
    """He has looked at everything twice, and at the shard three times."""
    canvas = sky(width, height, 49, EMBER)
    stage = Stage(
        *sets.hall(),
        *sets.figure("brannor-1", -1.0, 0.4, 16, size=1.05),
        *sets.shard(1.9, -0.6, -2.6, 2.7, sets.VIOLET, 20, 0, 6, 0.5),
        *sets.bars(1.9, -0.9, 1.9, 5.0, 5),
        *sets.bucket(3.9, 0, 1.2, 0.9),
        *sets.crate(-4.4, 0, -3.4, 1.4, "gold", -8),
        lamps=[Lamp((1.9, -3, 0.4), colour(0xA858FF) * 4, 3), Lamp((-4, -5, 3), colour(0xFFC880) * 2, 4)],
        haze=DUST,
        sun=0.85,
    )
    return stage.film(canvas, WIDE)


PICTURES = {
    "vey-1-1/2": (toll_space, toll_counter),
    "vey-1-1/3": (lost_a_wing, trophy),
    "vey-1-1/4": (retreat,),
    "vey-1-2/1": (mended, singing_hold),
    "vey-1-3/1": (bridge_for_sale,),
    "vey-1-4/1": (wreckers_yard,),
    "vey-1-5/1": (tea_table,),
    "vey-1-6/1": (old_dock,),
    "vey-1-7/1": (rim_storm,),
    "vey-1-8/1": (guarded_shard,),
    "vey-1-8/2": (guarded_shard,),
    "vey-2-1/1": (glass_shard,),
    "vey-2-2/1": (glass_shard,),
    "vey-2-3/1": (toll_space,),
    "vey-2-4/1": (good_china,),
    "vey-2-5/1": (signed_parcel,),
    "vey-2-6/1": (warehouse,),
    "vey-2-7/1": (rim_storm,),
    "vey-2-7/2": (humming_hold,),
    "vey-3-1/1": (counted_pieces,),
    "vey-3-2/1": (good_china,),
    "vey-3-3/1": (warehouse,),
    "vey-3-4/1": (fleet_of_one,),
    "vey-3-5/1": (box_office,),
    "vey-3-6/1": (tea_table,),
    "vey-3-7/1": (guarded_shard,),
    "vey-3-7/2": (whole_gloam,),
    "zor-1-1/1": (evidence,),
    "zor-1-1/2": (limping_home,),
    "zor-1-2/1": (patrol,),
    "zor-1-3/1": (old_dock,),
    "zor-1-4/1": (bridge_for_sale,),
    "zor-1-5/1": (humming_hold,),
    "zor-1-6/1": (rim_storm,),
    "zor-1-7/1": (at_the_door,),
    "zor-1-8/1": (courtroom,),
    "zor-1-8/2": (courtroom,),
    "zor-2-1/1": (at_the_door,),
    "zor-2-2/1": (courtroom,),
    "zor-2-3/1": (patrol,),
    "zor-2-4/1": (inspection,),
    "zor-2-5/1": (humming_hold,),
    "zor-2-6/1": (old_dock,),
    "zor-2-7/1": (rim_storm,),
    "zor-2-7/2": (finders_hall,),
}
ANYWHERE = (toll_space, rim_storm, lost_a_wing)  # nobody stands there


def place_of(item):
    """Scenes that nobody has written a place for play at one of the known ones."""
    places = PICTURES.get(item.id) or ANYWHERE[zlib.crc32(item.id.encode()) % len(ANYWHERE) :] + ANYWHERE
    width, height = item.size
    return places[int(item.fields["number"]) - 1], width, round(height / SCENE_REACH)


@makes("<scene>_bg<number>", takes=place_of)
def picture(place, width, height):
    """Many scenes play at the same place."""
    return place(width, height).picture()
