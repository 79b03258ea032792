"""Set pieces that places are built from. Each is a list of parts that stands on y 0, its middle at x 0 and z 0."""

import math
from dataclasses import replace

import numpy

from battles.starship import rock
from heroes.pictures import HEROES
from ships.fleet import ship_named
from ships.talonwing import PLATE
from ships.talonwing import VIOLET as VIOLET_PLATE
from style.colours import GOLD, METAL, STEEL, Ramp
from style.sculpture import Part
from style.solids import ball, bounds, box, drum, egg, hull, joined, limb, mirrored, moved, ring, slab, turned, without
from style.stage import Polished, placed
from style.treasure import crystal

DECK = Ramp(0x03061A, 0x0E1534, 0x222C5C, 0x44548C, 0x8C9CD0)
BULKHEAD = Ramp(0x050820, 0x161C46, 0x303A78, 0x5C68AC, 0xB0BCEC)
RUST = Ramp(0x0C0514, 0x341624, 0x6C3034, 0xB0623C, 0xF0B878)
PAINTED = {
    "blue": Ramp(0x061034, 0x10346C, 0x1E68A8, 0x4CACDC, 0xC8F0FF),
    "red": Ramp(0x20041C, 0x5C1028, 0xA82C34, 0xE86048, 0xFFD0A8),
    "gold": Ramp(0x341008, 0x7C3808, 0xC87810, 0xF4B434, 0xFFEEA8),
    "green": Ramp(0x04181C, 0x0C443C, 0x1C7C5C, 0x58BC80, 0xCCF4C0),
    "grey": BULKHEAD,
}
COLD = Ramp(0x0A3C9C, 0x1C84E4, 0x4CC8FF, 0xA8F0FF, 0xFFFFFF)
VIOLET = Ramp(0x2C0C98, 0x5C1CE0, 0x9844FF, 0xD08CFF, 0xFFF0FF)
WARM = Ramp(0xB03408, 0xF07818, 0xFFB040, 0xFFC860, 0xFFE498)
SIGNAL = Ramp(0x800810, 0xC01018, 0xFF2818, 0xFF5030, 0xFF8050)
EMBERS = Ramp(0x7C0818, 0xD82820, 0xFF6838, 0xFFB070, 0xFFFFFF)
PALE = Ramp(0x283058, 0x6470A0, 0xB0B8D8, 0xE8ECF8, 0xFFFFFF)
ASTEROID = Ramp(0x080820, 0x221F48, 0x4C4474, 0x8C7CA0, 0xE0CCD4)
# Surfaces


def worn(points, size=1.0):
    """Patches from 0 to 1, as weather and boots leave them."""
    x, y, z = (row * numpy.float32(2.1 / size) for row in points)
    waves = numpy.sin(x + 2 * numpy.sin(z * 0.7 + y)) + numpy.sin(z * 1.3 + 1.7 * numpy.sin(x * 0.9 - y * 1.1))
    return 0.5 + 0.25 * waves * numpy.cos(0.37 * (x + z) + y)


def joints(points, step, width=0.03, axes=(0, 2)):
    """1 on the joints of a grid of plates."""
    gap = numpy.min([abs((points[axis] / step + 0.5) % 1 - 0.5) * step for axis in axes], 0)
    return numpy.clip((width - gap) / 0.03 + 0.5, 0, 1)


def plated(step=2.0, wear=0.25, axes=(0, 2), width=0.03):
    def paint(points, light, colours):
        colours = colours * (1 - wear * worn(points, 2))[:, None]
        return colours * (1 - 0.75 * joints(points, step, width, axes))[:, None]

    return paint


def striped(one, other, step=0.6, lean=1.0, along=0, up=1):
    """Slanted bands, as on whatever must not be run into."""

    def paint(points, light, colours):
        band = ((points[along] + lean * points[up]) / step) % 2 < 1
        return numpy.where(band[:, None], one.at(light), other.at(light))

    return paint


HAZARD = striped(PAINTED["gold"], Ramp(0x04040C, 0x0C0C18, 0x1C1C2C, 0x383850, 0x8080A0))
BARRIER = striped(PAINTED["red"], PALE, 0.75)


# Grounds


def deck(step=2.4, mirror=0.3, ramp=DECK):
    return [Polished(slab((0, -1, 0), 0), ramp, 0.25, paint=plated(step, width=0.04), mirror=mirror)]


def line_on_deck(x, z, length, width=0.22, paint=HAZARD):
    return [Part(box((x, -0.004, z), (width, 0.012, length)), METAL, 0.1, paint=paint)]


# Goods


def crate(x=0, y=0, z=0, size=1.0, tone="blue", turn=0):
    """A box with braces on its edges and a light strip."""
    frame = without(
        box((0, -1, 0), (1, 1, 1), 0.08),
        box((0, -1, 0), (0.78, 0.78, 1.2)),
        box((0, -1, 0), (1.2, 0.78, 0.78)),
        box((0, -1, 0), (0.78, 1.2, 0.78)),
    )
    strap = joined(box((0, -1, 0), (0.13, 0.93, 0.95), 0.02), box((0, -1, 0), (0.95, 0.93, 0.13), 0.02))
    lamp = mirrored(mirrored(box((0.52, -1.5, 0.93), (0.16, 0.06, 0.03), 0.02), 0), 2)
    parts = [
        Part(frame, PAINTED[tone], 0.3, paint=plated(9, 0.35)),
        Part(box((0, -1, 0), (0.9, 0.9, 0.9)), PAINTED[tone], 0.1, paint=ribbed),
        Part(strap, METAL, 0.4),
        Part(lamp, WARM if tone in ("red", "gold") else COLD, 0, glow=0.8),
    ]
    return placed(parts, x, y, z, turn, size)


def ribbed(points, light, colours):
    return colours * (0.62 + 0.2 * (numpy.sin(points[1] * 26) > 0) - 0.16 * worn(points))[:, None]


def barrel(x=0, z=0, size=1.0, tone="red"):
    body = joined(
        drum((0, -1, 0), 0.62, 1, 0.06, 1), *(ring((0, y, 0), 0.62, 0.05, 1) for y in (-1.92, -1.36, -0.64, -0.08))
    )
    return placed([Part(body, PAINTED[tone], 0.4, paint=plated(9, 0.4))], x, 0, z, 0, size)


def bucket(x=0, y=0, z=0, size=1.0, tone=STEEL, tilt=0, roll=0):
    wall = without(limb((0, -0.1, 0), (0, -1.3, 0), 0.62, 0.86), limb((0, -0.1, 0), (0, -2.6, 0), 0.56, 1.1))
    body = without(wall, box((0, -2.25, 0), (2, 1, 2)), box((0, 0.95, 0), (2, 1, 2)))
    rim = ring((0, -1.25, 0), 0.85, 0.055, 1)
    handle = turned(without(ring((0, -1.2, 0), 0.9, 0.035), box((0, -0.2, 0), (2, 1, 1))), 0)
    return placed([Part(body, tone, 0.7), Part(joined(rim, handle), METAL, 0.8)], x, y, z, 24, size, tilt, roll)


def shard(x=0, y=0, z=0, size=1.0, ramp=COLD, turn=0, tilt=0, roll=0, glow=0.35):
    """A splinter of the Gloam, its middle at the place."""

    def inner(points, light, colours):
        depth = numpy.clip(0.55 + 0.35 * points[1], 0.15, 1)
        flaw = 0.5 + 0.5 * numpy.sin(points[0] * 9 + points[1] * 5 + numpy.sin(points[2] * 8) * 2)
        return colours * (0.5 + 0.3 * depth + 0.16 * flaw)[:, None]

    return placed([Part(crystal(1.2, 0.8, 0.36), ramp, 0.9, glow, inner)], x, y, z, turn, size, tilt, roll)


def shards(x=0, z=0, size=1.0, ramp=COLD, glow=0.35):
    """A clump that has hit the ground."""
    spots = [
        (0, 0, 1.0, 4),
        (0.55, 0.15, 0.6, 32),
        (-0.5, 0.2, 0.7, -26),
        (0.1, 0.5, 0.4, 12),
        (-0.85, -0.2, 0.4, -48),
    ]
    return [
        part
        for number, (dx, dz, part_size, roll) in enumerate(spots)
        for part in shard(
            x + dx * size,
            -0.45 * size * part_size,
            z + dz * size,
            size * part_size,
            ramp,
            40 * number,
            0,
            roll,
            glow,
        )
    ]


# People and ships


def figure(id, x, z, turn=0, y=0, size=1.0, attacks=False):
    """A hero on his feet; nobody, as long as nobody has modelled him."""
    if id not in HEROES:
        return []
    hero = HEROES[id].figure(attacks)
    feet = bounds(hero.distance)[1][1] - 0.05
    return placed(hero, x, y - feet * size, z, turn, size)


def ship(id, x, y, z, size=1.0, turn=0, tilt=0, roll=0):
    return placed(ship_named(id), x, y, z, turn, size, tilt, roll)


def asteroid(seed, x, y, z, size=1.0, turn=0):
    def dusty(points, light, colours):
        return colours * (1.05 - 0.35 * worn(points, 0.7))[:, None]

    return placed([Part(rock(seed), ASTEROID, 0.05, paint=dusty)], x, y, z, turn, size)


# Buildings


def toll_gate():
    """A hut, a barrier and a coin on a pole: somebody takes this seriously."""
    hut = without(box((0, -1.1, 0), (0.85, 1.1, 0.8), 0.1), box((0.1, -1.35, 0.7), (0.52, 0.42, 0.5), 0.05))
    roof = hull([(-1.15, -2.2), (1.15, -2.2), (0.95, -2.55), (-0.95, -2.55)], 1.05, 0.05)
    boom = limb((1.2, -1.0, 0.4), (7.4, -1.25, 0.4), 0.15, 0.1)
    post = joined(box((1.15, -0.6, 0.4), (0.22, 0.65, 0.25), 0.05), ball((1.2, -1.0, 0.62), 0.2))
    pole = limb((-0.55, -2.5, 0), (-0.55, -3.6, 0), 0.06)
    return [
        Part(hut, PAINTED["blue"], 0.3, paint=plated(0.7, 0.3, (0, 1))),
        Part(roof, PAINTED["red"], 0.3, paint=BARRIER),
        Part(box((0.1, -1.35, 0.2), (0.5, 0.4, 0.1)), WARM, 0, glow=0.85),
        Part(boom, PALE, 0.3, paint=BARRIER),
        Part(joined(post, pole), METAL, 0.5),
        Part(drum((-0.55, -4.0, 0), 0.52, 0.09, 0.04), GOLD, 0.9, glow=0.25),
        Part(drum((-0.55, -4.0, 0.08), 0.36, 0.05, 0.03), GOLD, 0.9),
        Part(ball((7.4, -1.25, 0.4), 0.2), SIGNAL, 0, glow=0.9),
        Part(ball((1.2, -1.42, 0.4), 0.14), SIGNAL, 0, glow=0.9),
    ]


def lamp_post(x, z, height=5.0, ramp=COLD):
    parts = [
        Part(joined(limb((0, 0, 0), (0, -height, 0), 0.09), drum((0, -0.1, 0), 0.3, 0.1, 0.04, 1)), METAL, 0.4),
        Part(box((0.5, -height, 0), (0.62, 0.1, 0.16), 0.05), METAL, 0.4),
        Part(box((0.6, -height + 0.12, 0), (0.45, 0.05, 0.11), 0.03), ramp, 0, glow=0.8),
    ]
    return placed(parts, x, 0, z)


def ribs(first, last, step, width, height, ramp=BULKHEAD, thickness=0.5):
    """Frames of a hall, one behind the other: three sides of a hexagon that stand on the deck."""

    def outline(w, h):
        return [(-w, 1), (-w, -h * 0.62), (-w * 0.62, -h), (w * 0.62, -h), (w, -h * 0.62), (w, 1)]

    frame = without(
        hull(outline(width + thickness, height + thickness), 0.35, 0.08), hull(outline(width, height), 1)
    )

    places = [last + step * number for number in range(round((first - last) / step) + 1)]
    return [Part(moved(frame, z=z), ramp, 0.3, paint=plated(1.6, 0.3, (0, 1))) for z in places]


def hall(width=6.5, height=8.0, near=4, far=-20, step=4.0, ramp=BULKHEAD, light=COLD, mirror=0.3):
    """Ribs under an open glass roof, walls with pipes and a strip of light."""
    middle, half = (near + far) / 2, (near - far) / 2

    def side(x):
        """Each on its own: a ray near one of them needn't ask the other."""
        pipes = joined(
            limb((x * (width - 0.1), -0.5, near), (x * (width - 0.1), -0.5, far), 0.2),
            limb((x * (width - 0.05), -1.05, near), (x * (width - 0.05), -1.05, far), 0.12),
        )
        return [
            Part(
                box((x * (width + 0.5), -height * 0.3, middle), (0.4, height * 0.32, half)),
                ramp,
                0.2,
                paint=plated(1.3, 0.35, (1, 2)),
            ),
            Part(box((x * (width + 0.08), -height * 0.5, middle), (0.04, 0.07, half)), light, 0, glow=0.75),
            Part(pipes, METAL, 0.5),
        ]

    return [
        *deck(2.0, mirror),
        *side(1),
        *side(-1),
        *ribs(near - step, far, step, width, height, ramp),  # of a nearer one nothing but its beam would be seen
    ]


def back_wall(z, width=7.0, height=9.0, ramp=BULKHEAD):
    return [
        Part(box((0, -height / 2, z - 0.4), (width, height / 2, 0.4)), ramp, 0.2, paint=plated(1.5, 0.4, (0, 1)))
    ]


# Wreckage and finds


def wing():
    """Of a raider, torn off at its root."""
    root = hull([(-1.6, 0), (0.56, 0), (-0.16, 1.4), (-1.28, 1.4)], 0.12, 0.05)
    bites = joined(*(ball((x, 0, 0.1), 0.24) for x in (-1.3, -0.7, -0.15, 0.4)))
    talon = joined(
        limb((-0.9, 1.4, 0), (0.9, 1.85, 0), 0.22, 0.17),
        limb((0.9, 1.85, 0), (2.4, 1.2, 0), 0.17, 0.04),
        softness=0.1,
    )
    wires = joined(
        *(limb((x, 0.2, 0), (x + bend, -0.5, 0.1), 0.05) for x, bend in ((-1.0, -0.2), (-0.5, 0.15), (0.1, 0.3)))
    )

    def chevrons(points, light, colours):
        marked = ((points[0] + 0.55 * points[1] + 0.1) % 0.62 < 0.19) & (points[1] > 0.45) & (points[1] < 1.28)
        return numpy.where(
            marked[:, None], GOLD.at(light), plated(0.8, 0.2, (0, 1), 0.015)(points, light, colours)
        )

    return [
        Part(without(root, bites), PLATE, 0.5, paint=chevrons),
        Part(talon, VIOLET_PLATE, 0.7),
        Part(wires, SIGNAL, 0.2, glow=0.3),
    ]


def one_winged(id):
    """A raider without the wing on its near side."""
    gone = box((0, 0, 2.34), (3, 2, 2))
    return [replace(part, solid=without(part.solid, gone)) for part in ship_named(id).parts]


def plaster(x, y, z):
    """Two crossed strips. Everything holds with them."""
    strips = [turned(box((0, 0, 0), (0.36, 0.05, 0.11), 0.03), turn, 1) for turn in (45, -45)]
    return placed([Part(joined(*strips), PAINTED["gold"], 0.1)], x, y, z)


def broom(x, y, z, roll=10):
    parts = [
        Part(limb((0, 0, 0), (0, -3.2, 0), 0.06), PAINTED["gold"], 0.3),
        Part(box((0, 0.1, 0), (0.42, 0.14, 0.14), 0.05), PAINTED["red"], 0.2),
        Part(
            hull([(-0.4, 0.2), (0.4, 0.2), (0.55, 0.85), (-0.55, 0.85)], 0.13, 0.03),
            PAINTED["gold"],
            0,
            paint=bristles,
        ),
    ]
    return placed(parts, x, y, z, 0, 1, 0, roll)


def bristles(points, light, colours):
    return colours * (0.8 + 0.3 * numpy.sin(points[0] * 60))[:, None]


def coins(x, y, z, count):
    """A stack of coins."""
    pile = joined(
        *(
            drum((0.03 * math.sin(n * 5), -0.05 - 0.1 * n, 0.03 * math.cos(n * 3)), 0.26, 0.05, 0.025, 1)
            for n in range(count)
        )
    )
    return placed([Part(pile, GOLD, 0.9)], x, y, z)


def bolt(x=0, y=0, z=0, size=1.0, turn=0, tilt=0, roll=0):
    """A machine bolt with its thread, head upwards."""
    head = hull(
        [(math.cos(a) * 0.95, math.sin(a) * 0.95) for a in numpy.radians(range(0, 360, 60))], 0.34, 0.08, 1
    )
    shaft = limb((0, 0, 0), (0, 2.5, 0), 0.46)
    thread = joined(*(ring((0, 0.8 + 0.24 * n, 0), 0.46, 0.085, 1) for n in range(8)), softness=0.05)
    return placed([Part(joined(head, shaft, thread), GOLD, 0.9)], x, y, z, turn, size, tilt, roll)


def hoop(x, y, z, radius=3.0, turn=0, ramp=COLD):
    """A gate of a race: fly through it."""
    lights = joined(
        *(ball((math.cos(a) * radius, math.sin(a) * radius, 0.34), 0.17) for a in numpy.radians(range(0, 360, 30)))
    )
    parts = [
        Part(ring((0, 0, 0), radius, 0.36), METAL, 0.5, paint=around),
        Part(ring((0, 0, 0), radius - 0.38, 0.08), ramp, 0, glow=0.75),
        Part(lights, ramp, 0, glow=0.8),
    ]
    return placed(parts, x, y, z, turn)


def around(points, light, colours):
    """Checkered along a ring."""
    angle = numpy.arctan2(points[1], points[0]) / math.tau * 24
    return numpy.where((angle % 2 < 1)[:, None], PALE.at(light), colours * 0.6)


def cup(x=0, y=0, z=0, size=1.0):
    """A trophy somebody has welded from engine parts."""
    bowl = without(
        egg((0, -2.3, 0), (1.05, 1.25, 1.05)), egg((0, -2.55, 0), (0.9, 1.2, 0.9)), box((0, -3.7, 0), (2, 1.1, 2))
    )
    ears = mirrored(ring((1.15, -2.3, 0), 0.48, 0.1))
    stem = joined(limb((0, -1.1, 0), (0, -0.4, 0), 0.2), ball((0, -0.8, 0), 0.3), softness=0.1)
    foot = joined(drum((0, -0.25, 0), 0.7, 0.12, 0.05, 1), drum((0, -0.05, 0), 0.95, 0.12, 0.05, 1))
    rim = ring((0, -2.62, 0), 1.02, 0.07, 1)
    return placed([Part(joined(bowl, ears, stem, rim), GOLD, 1.0), Part(foot, METAL, 0.6)], x, y, z, 0, size)


def crane(x, z, turn=0, size=1.35):
    """Its hook hangs over whoever isn't looking."""
    height, reach = 7.2, 4.2
    mast = lattice_bar((0, 0, 0), (0, -height, 0))
    arm = lattice_bar((-1.5, -height, 0), (reach, -height, 0))
    hook = without(
        ring((reach - 0.6, -height + 4.2, 0), 0.5, 0.13), box((reach - 1.1, -height + 3.9, 0), (0.5, 0.35, 1))
    )
    block = joined(box((reach - 0.6, -height + 3.4, 0), (0.35, 0.35, 0.25), 0.08), hook)
    return placed(
        [
            Part(joined(mast, arm), PAINTED["gold"], 0.3),
            Part(limb((reach - 0.6, -height, 0), (reach - 0.6, -height + 3.2, 0), 0.05), METAL, 0.2),
            Part(block, PAINTED["red"], 0.5, paint=HAZARD),
            Part(box((-1.5, -height + 0.1, 0), (0.7, 0.7, 0.6), 0.1), PAINTED["grey"], 0.3),
            Part(ball((reach, -height - 0.45, 0), 0.14), SIGNAL, 0, glow=0.8),
        ],
        x,
        0,
        z,
        turn,
        size,
    )


def lattice_bar(start, end, width=0.34):
    """Two rails with struts between them."""
    start, end = numpy.array(start, float), numpy.array(end, float)
    size = numpy.linalg.norm(end - start)
    side = numpy.array([width, 0, 0]) if abs(end[1] - start[1]) > size / 2 else numpy.array([0, width, 0])
    count = int(size / width / 2)
    corners = [start + (end - start) * n / count + side * (-1) ** n for n in range(count + 1)]
    rails = [limb(start + side * s, end + side * s, 0.1) for s in (-1, 1)]
    return joined(*rails, *(limb(a, b, 0.06) for a, b in zip(corners, corners[1:])))


def mug(x, y, z, ramp=WARM, roll=0):
    body = without(limb((0, -0.05, 0), (0, -0.5, 0), 0.24), limb((0, -0.3, 0), (0, -1, 0), 0.19))
    handle = ring((0.27, -0.3, 0), 0.15, 0.045)
    return placed(
        [Part(joined(body, handle), STEEL, 0.8), Part(drum((0, -0.5, 0), 0.19, 0.08, 0.04, 1), ramp, 0, glow=0.4)],
        x,
        y,
        z,
        0,
        1,
        0,
        roll,
    )


def bottles(x, y, z, count, step=0.55, seed=1):
    random = numpy.random.default_rng(seed)
    ramps = [COLD, VIOLET, WARM, EMBERS]
    result = []
    for number in range(count):
        height = random.uniform(0.55, 0.85)
        glass = joined(
            limb((0, -0.18, 0), (0, -height * 0.6, 0), 0.17),
            limb((0, -height * 0.6, 0), (0, -height - 0.25, 0), 0.07),
            softness=0.1,
        )
        result += placed([Part(glass, ramps[random.integers(4)], 0.9, glow=0.35)], x + step * number, y, z)
    return result


def bars(x, z, width, height, count):
    """A grille that keeps someone in."""
    rods = [
        limb(
            (x - width + 2 * width * n / (count - 1), 0, z),
            (x - width + 2 * width * n / (count - 1), -height, z),
            0.1,
        )
        for n in range(count)
    ]
    rails = [box((x, y, z), (width + 0.2, 0.14, 0.16), 0.04) for y in (-0.15, -height, -height * 0.45)]
    return [Part(joined(*rods), STEEL, 0.8), Part(joined(*rails), PAINTED["gold"], 0.3, paint=HAZARD)]


def bell():
    """For customers."""
    dome = without(ball((0, 0, 0), 0.42), box((0, 0.55, 0), (1, 0.55, 1)))
    return [
        Part(joined(dome, ball((0, -0.46, 0), 0.08)), GOLD, 1.0),
        Part(drum((0, 0, 0), 0.5, 0.05, 0.03, 1), METAL, 0.5),
    ]


def lantern(x, z):
    """For night shifts."""
    cage = joined(
        *(
            limb(
                (math.cos(a) * 0.42, -0.25, math.sin(a) * 0.42),
                (math.cos(a) * 0.36, -1.25, math.sin(a) * 0.36),
                0.04,
            )
            for a in numpy.radians(range(30, 390, 60))
        )
    )
    ends = joined(
        drum((0, -0.14, 0), 0.5, 0.13, 0.05, 1),
        limb((0, -1.25, 0), (0, -1.6, 0), 0.45, 0.12),
        ring((0, -1.85, 0), 0.25, 0.04),
    )
    return placed(
        [Part(joined(cage, ends), METAL, 0.6), Part(limb((0, -0.5, 0), (0, -1.0, 0), 0.24), WARM, 0, glow=0.7)],
        x,
        0,
        z,
    )


def lurker(x, y, z, size=1.0):
    """All that is seen of somebody in the dark."""
    head = Part(joined(ball((0, 0, 0), 0.62), mirrored(limb((0.3, -0.4, 0), (0.55, -0.85, 0), 0.16, 0.03))), DECK)
    return placed([head, Part(mirrored(ball((0.22, 0, 0.56), 0.13)), SIGNAL, 0, glow=0.8)], x, y, z, 0, size)
