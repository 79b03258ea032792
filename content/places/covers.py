"""The covers of events: one joke each, to be understood at half the size."""

import zlib

import numpy

from builder import makes
from heroes.pictures import HEROES
from style.colours import Ramp, colour
from style.effects import blast
from style.space import DUSK, EMBER, TIDE, planet, sky
from style.stage import Camera, Lamp, Stage

from . import sets
from .chapters import DUST, INDOORS, SPACE, WORLD

BANDS = Ramp(0x200A30, 0x5C2050, 0xB85060, 0xF0A070, 0xFFE8C0)
FIRE = Ramp(0x200818, 0x90201C, 0xF06020, 0xFFC050, 0xFFFFF0)
ROOM = Camera((0, -3.6, 10.5), (0, -2.9, 0), 1.42)
OPEN = Camera((0, 0, 12), (0, 0, 0), 1.25)


def glass_harvest(width, height):
    """It rains shards: who has a bucket is rich, who has no helmet isn't."""
    canvas = sky(width, height, 41, DUSK, TIDE)
    planet(canvas, width * 0.2, height * 0.2, width * 0.24, WORLD, 5)
    falling = [
        (-3.4, -8.2, -4, 0.9),
        (0.6, -8.0, -3, 1.1),
        (3.2, -6.4, -5, 0.8),
        (-2.6, -5.6, -2, 0.6),
        (2.9, -9.6, -6, 1.0),
    ]
    stage = Stage(
        *sets.deck(),
        *sets.lamp_post(-3.1, -2.4, 5.6),
        *sets.figure("pellam-1", -1.3, -0.6, 18),
        *sets.bucket(1.5, 0, 1.4, 1.75),
        *sets.shards(1.5, 1.4, 1.3),
        *sets.placed(sets.shards(0, 0, 1.0), 1.4, -1.75, 1.4),
        *sets.shard(-2.6, -0.3, 2.6, 0.6, roll=70),
        *sets.crate(4.3, 0, -4, 1.4, "red", 16),
        *sets.crate(-4.4, 0, -5, 1.4, "blue", -10),
        *[
            part
            for n, (x, y, z, size) in enumerate(falling)
            for part in sets.shard(x, y, z, size, roll=204, turn=50 * n)
        ],
        lamps=[Lamp((1.5, -3.4, 2.4), colour(0x40C8FF) * 2.5, 2.5)],
        haze=INDOORS,
    )
    stage.film(canvas, ROOM)
    for x, y, z, size in falling:
        trail(canvas, ROOM, (x, y, z), (x + size * 1.5, y - size * 3.4, z), size * 0.3, colour(0x60D0FF))
    return canvas


def trail(canvas, camera, start, end, width, tone):
    """Light that something fast leaves behind, wide at its start."""
    (x, y, size), (end_x, end_y, _) = camera.shown(canvas, start), camera.shown(canvas, end)
    reach = numpy.hypot(end_x - x, end_y - y)
    side = (end_y - y) / reach * width * size, (x - end_x) / reach * width * size
    body = canvas.polygon([(x + side[0], y + side[1]), (end_x, end_y), (x - side[0], y - side[1])])
    away = numpy.clip(1 - canvas.distance(x, y) / reach, 0, 1)
    canvas.colours += tone * (canvas.blur(body, width * size * 0.15) * away * 0.8)[..., None]


def brawl(width, height, one, other, zor=False):
    """Two who agree on one thing: no rules."""
    canvas = sky(width, height, 52, EMBER if zor else DUSK, DUSK if zor else TIDE)
    planet(canvas, width * 0.74, height * 0.2, width * 0.22, BANDS if zor else WORLD, 5)
    glow = colour(0xFF6030) if zor else colour(0x40B8FF)
    stage = Stage(
        *sets.deck(2.4, 0.3, sets.RUST if zor else sets.DECK),
        *sets.figure(one, -1.55, 0.6, 26, attacks=True),
        *sets.figure(other, 1.55, 0.4, -38, attacks=True),
        *sets.crate(-3.6, 0, -3.6, 1.5, "red" if zor else "blue", 12),
        *sets.crate(-3.4, -3, -3.8, 1.1, "gold", -10),
        *sets.crate(0.2, 0, -5, 1.5, "gold" if zor else "green", -8),
        *(sets.crane(4.4, -4.6, 180) if zor else sets.crate(3.8, 0, -3.8, 1.6, "red", -14)),
        *sets.barrel(2.9, 2.6, 0.6),
        lamps=[Lamp((0, -3, -1.4), glow * 3.5, 2.5)],
        haze=DUST if zor else INDOORS,
    )
    return stage.film(canvas, ROOM)


def ring_race(width, height, first="solvanteer-1", second="talonwing-1"):
    canvas = sky(width, height, 61, TIDE, DUSK)
    planet(canvas, width * 0.72, height * 0.24, width * 0.3, BANDS, 5, bands=9)
    stage = Stage(
        *sets.hoop(0.4, 0.6, 0, 3.3, 16),
        *sets.hoop(2.4, -3.0, -12, 3.3, -14, sets.VIOLET),
        *sets.hoop(-3.4, -6.4, -26, 3.3, -30, sets.WARM),
        *sets.ship(first, 0.1, 1.2, 1.6, 1.25, turn=-52, tilt=-16, roll=10),
        *sets.ship(second, 2.6, -2.6, -10, 1.6, turn=-58, tilt=-14, roll=-16),
        *sets.asteroid(8, -4.4, 4.6, -2, 1.5),
        *sets.asteroid(12, 4.4, 4.2, 1, 1.0),
        lamps=[Lamp((-1.2, 0.6, 0), colour(0x40C0FF) * 3, 2)],
        haze=SPACE,
    )
    return stage.film(canvas, OPEN)


def night_watch(width, height):
    """The lantern shows one of them. The others show their eyes."""
    canvas = sky(width, height, 71, TIDE, glow=0.7)
    planet(
        canvas,
        width * 0.78,
        height * 0.16,
        width * 0.13,
        Ramp(0x283060, 0x5868A0, 0xA0B0D8, 0xE0E8FF, 0xFFFFFF),
        3,
    )
    stage = Stage(
        *sets.deck(),
        *sets.figure("dovan-1", -0.2, 0.8, 14),
        *sets.lantern(1.5, 1.6),
        *sets.crate(-3.3, 0, -5, 1.9, "blue", 10),
        *sets.crate(3.4, 0, -5.4, 2.0, "grey", -12),
        *sets.lurker(-3.6, -4.1, -5.4),
        *sets.lurker(-1.9, -4.3, -6.0, 0.8),
        *sets.lurker(3.2, -4.4, -5.8),
        *sets.lurker(1.25, -1.1, -5.4, 0.9),
        lamps=[Lamp((1.4, -2.0, 3.2), colour(0xFFB050) * 9, 2.6), Lamp((0, -3, -1.5), colour(0x3060FF) * 2, 3)],
        haze=(colour(0x0A1240), 40),
        sun=0.15,
        sky=0.6,
    )
    return stage.film(canvas, ROOM)


def salvage_cup(width, height):
    canvas = sky(width, height, 81, DUSK, EMBER)
    planet(canvas, width * 0.2, height * 0.86, width * 0.4, WORLD, 5)
    shine(canvas, width / 2, height * 0.46, colour(0xFFC060))
    stage = Stage(
        *sets.cup(0, 3.0, 0, 1.7),
        *sets.placed(sets.shards(0, 0, 1.3), 0, -2.2, 0),
        *sets.placed(sets.wing(), -3.2, -3.6, -4, 30, 0.8, 20, 30),
        *sets.bolt(3.0, -4.0, -2, 0.5, 20, 30, 40),
        *sets.bolt(-3.2, 2.6, 0, 0.45, 0, 50, -60),
        *sets.ship("talonwing-1", 3.4, 2.6, -4, 1.1, turn=150, tilt=-10, roll=10),
        *sets.asteroid(8, 3.8, -0.6, -6, 0.9),
        haze=SPACE,
    )
    return stage.film(canvas, OPEN)


def shine(canvas, x, y, tone, rays=16):
    """A fan of light behind the prize."""
    rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32)
    angle = numpy.arctan2(rows - y, columns - x)
    away = canvas.distance(x, y) / canvas.width
    fan = numpy.clip(numpy.cos(angle * rays) * 3 + 0.5, 0, 1) * 0.35 + 0.3
    canvas.colours += tone * (fan * numpy.clip(1 - away / 0.75, 0, 1) ** 1.5)[..., None]


def ram_rally(width, height, first="solvanteer-d-1", second="solvanteer-d-1"):
    """Right of way belongs to whoever is left."""
    canvas = sky(width, height, 91, EMBER, DUSK)
    planet(canvas, width * 0.24, height * 0.16, width * 0.2, BANDS, 5, bands=9)
    blast(canvas, width / 2, height * 0.5, width * 0.42, 7, FIRE, 0.3)
    stage = Stage(
        *sets.ship(first, -2.3, 1.5, 0.6, 1.25, turn=-24, tilt=-14, roll=-32),
        *sets.ship(second, 2.3, -1.7, 0.2, 1.25, turn=204, tilt=-14, roll=-32),
        *[
            part
            for n in range(7)
            for part in sets.bolt(
                3.6 * numpy.sin(n * 2.4), 4.4 * numpy.cos(n * 2.4 + 0.7), -1 + n % 3, 0.24, 40 * n, 60 * n, 75 * n
            )
        ],
        lamps=[Lamp((0, 0, 1.5), colour(0xFF9040) * 5, 2)],
        haze=SPACE,
    )
    return stage.film(canvas, OPEN)


def sharp_elbows(width, height):
    """The bar, shortly after somebody said something."""
    canvas = sky(width, height, 8, EMBER)
    stage = Stage(
        *sets.deck(2.0, 0.3, sets.RUST),
        *sets.back_wall(-5, 8, 12),
        *[sets.Part(sets.box((0, y, -4.7), (4.6, 0.08, 0.4)), sets.PAINTED["gold"], 0.4) for y in (-4.6, -6.4)],
        *sets.bottles(-3.8, -4.7, -4.6, 14, seed=3),
        *sets.bottles(-3.6, -6.5, -4.6, 13, seed=4),
        sets.Part(
            sets.box((0, -1.3, -2.8), (5, 1.3, 0.6), 0.1),
            sets.PAINTED["gold"],
            0.4,
            paint=sets.plated(1.2, 0.4, (0,)),
        ),
        *sets.figure("grathok-1", -1.2, 0.6, 24, attacks=True),
        *sets.figure("ilsena-1", 1.7, 0.0, -32, attacks=True),
        *sets.mug(0.2, -5.9, 1.0, roll=50),
        *sets.mug(2.9, -5.2, 0.6, roll=-40),
        lamps=[Lamp((0, -5.6, -3.4), colour(0xFFA050) * 2.5, 2), Lamp((-3, -2, 3), colour(0x8050FF) * 1.2, 3)],
        haze=DUST,
        sun=0.85,
        sky=0.7,
    )
    return stage.film(canvas, ROOM)


def bolt_hunt(width, height):
    """It has turned up. It isn't theirs."""
    canvas = sky(width, height, 101, DUSK, EMBER)
    planet(canvas, width * 0.84, height * 0.84, width * 0.3, BANDS, 5, bands=9)
    shine(canvas, width / 2, height * 0.44, colour(0xFF9040))
    stage = Stage(
        *sets.bolt(0.3, -2.6, 0, 1.75, 20, 24, 14),
        *sets.ship("solvanteer-d-1", -2.2, 3.4, 1.5, 0.8, turn=-30, tilt=-12, roll=-16),
        *sets.ship("talonwing-1", 3.0, 1.9, -1, 0.9, turn=200, tilt=-10, roll=8),
        *sets.placed(sets.wing(), -3.4, -3.4, -3, 30, 0.7, 20, 50),
        *sets.bucket(3.2, -3.6, -2, 0.8, sets.PAINTED["red"], 30, 60),
        lamps=[Lamp((-2, 1, 3), colour(0xFF7030) * 2, 2)],
        haze=SPACE,
    )
    return stage.film(canvas, OPEN)


COVERS = {
    "glass-harvest": glass_harvest,
    "vey-dock-brawl": lambda *size: brawl(*size, "dovan-1", "brannor-1"),
    "vey-ring-race": ring_race,
    "vey-night-watch": night_watch,
    "vey-salvage-cup": salvage_cup,
    "zor-yard-brawl": lambda *size: brawl(*size, "grathok-1", "koruma-1", True),
    "zor-ram-rally": ram_rally,
    "zor-sharp-elbows": sharp_elbows,
    "zor-bolt-hunt": bolt_hunt,
}


@makes("<id>_cover_event")
def cover(item):
    """An event that nobody has drawn yet gets fighters of its own, or a race."""
    if item.id in COVERS:
        return COVERS[item.id](*item.size).picture()
    zor = item.fields["generation"] == "zor"
    if item.fields["type"] == "ship_battle":
        return (ram_rally if zor else ring_race)(*item.size).picture()
    one = zlib.crc32(item.id.encode()) % len(HEROES)
    pair = (list(HEROES) * 2)[one : one + 3 : 2]
    return brawl(*item.size, *pair, zor).picture()
