"""The covers of the acts: one scene each, with the light coming from what everybody is after.

The lowest 35 pixels lie below a bar: nothing that matters stands there.
"""

import math
from random import Random

import numpy

from builder import makes
from heroes.pictures import HEROES
from ships.fleet import ship_named
from style.canvas import Canvas
from style.colours import NIGHT, WHITE, Ramp, colour, mix
from style.sculpture import Part, Sculpture
from style.solids import bounds, box, drum, joined, limb, ring
from style.space import DUSK, EMBER, TIDE, clouds, planet, sky
from style.treasure import CLUSTER, QUARZINE, crystal, facets

VIOLET, GOLDEN, COLD, HOT = (colour(tone) for tone in (0xB468FF, 0xFFC860, 0x60E0FF, 0xFF5838))
GLASS = Ramp(0x0C4A58, 0x1E8C94, 0x5CD4C4, 0xB4FCE4, 0xFFFFFF)


def put(canvas, thing, x, y, scale, rim=WHITE, shade=0.0):
    """A sculpture with its middle at (x, y). Gives its mask on the canvas."""
    low, high = bounds(thing.distance)
    width, height = (math.ceil((high[axis] - low[axis]) * scale) + 4 for axis in (0, 1))
    photo = thing.photograph(
        width, height, (low + high)[:2] / 2, scale, canvas.detail, depth=8, rim=rim, rim_strength=0.9
    )
    photo.colours *= 1 - shade
    layer = Canvas(canvas.width, canvas.height, canvas.detail)
    layer.place(photo, x - width / 2, y - height / 2)
    canvas.place(layer)
    return layer.alpha


def light(canvas, x, y, reach, tone, strength=1.0):
    """A soft light in the air."""
    near = numpy.clip(1 - canvas.distance(x, y) / reach, 0, 1) ** 2
    canvas.colours += tone * (near * strength)[..., None]


def beams(canvas, x, y, tone, count=9, strength=0.3, seed=0):
    """Rays that fade with the distance."""
    rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32) / canvas.detail
    angle = numpy.arctan2(rows - y, columns - x)
    waves = 0.5 + 0.5 * numpy.cos(angle * count + seed) * numpy.cos(angle * (count // 2) + 2 * seed)
    canvas.colours += tone * (waves**2 * numpy.exp(-canvas.distance(x, y) / 70) * strength)[..., None]


def bust(canvas, id, x, top, height, rim):
    """A hero in front, cut off by the bar."""
    hero = HEROES[id]
    figure = hero.figure()
    head = bounds(figure.distance)[0][1]
    scale = height / (hero.hips - head)
    width = round(height * 1.3)
    photo = figure.photograph(
        width, height, (0, (head + hero.hips) / 2), scale, canvas.detail, rim=rim, rim_strength=1.1
    )
    layer = Canvas(canvas.width, canvas.height, canvas.detail)
    layer.place(photo, x - width / 2, top)
    canvas.shadow(layer.alpha, 0, 0, 7, 0.7)
    canvas.outline(layer.alpha, 0.8)
    canvas.place(layer)
    return layer.alpha


def splinter(number, tone=QUARZINE, glow=0.25):
    """A piece of the Gloam."""
    piece = Part(crystal(1.0 + 0.08 * (number % 4), 0.6, 0.34), tone, 0.9, glow=glow, paint=facets)
    return Sculpture(piece).turned(37 * number + 10)


def wall(canvas, tone):
    """Plates that fade into the dark."""
    joints = abs((canvas.columns() * canvas.width + 11) % 42 - 21) < 0.8
    joints |= abs((canvas.rows() * canvas.height + 30) % 70 - 35) < 0.8
    canvas.colours[:] = mix(colour(tone), NIGHT, canvas.rows()[..., None]) * (1 - 0.5 * joints)[..., None]


def finish(canvas, shadow=NIGHT):
    """Darker corners keep the eye in the middle."""
    x, y = canvas.columns() * 2 - 1, canvas.rows() * 2 - 1
    dark = numpy.clip(numpy.hypot(x * 0.75, y * 0.85) - 0.62, 0, 1) * 0.95
    canvas.colours = mix(canvas.colours, shadow, numpy.clip(dark, 0, 0.8)[..., None])


def the_shatter(canvas):
    """The light of a world in pieces, and a ferry on its way there."""
    planet(canvas, 85, 300, 150, Ramp(0x04061C, 0x0C1A44, 0x1C3A74, 0x3C6AA4, 0x80A8D8), 5, air=VIOLET)
    light(canvas, 92, 70, 120, VIOLET, 1.0)
    beams(canvas, 92, 70, VIOLET, 11, 0.9, 1)
    light(canvas, 92, 70, 34, WHITE, 0.9)
    pieces = [(92, 62, 33, 6), (58, 82, 19, -42), (127, 84, 20, 44), (66, 36, 15, -28), (122, 36, 14, 32), (92, 116, 12, 176),
              (30, 54, 8, -66), (150, 60, 8, 70), (40, 112, 7, -130), (142, 118, 7, 140)]  # fmt: skip
    for number, (x, y, size, tilt) in enumerate(pieces):
        put(canvas, splinter(number).turned(tilt, 2), x, y, size, VIOLET)
    ship = ship_named("solvanteer-1").turned(32).turned(-20, 0).turned(-20, 2)
    light(canvas, 28, 164, 22, COLD, 0.8)
    put(canvas, ship, 62, 146, 21, VIOLET)


def small_print(canvas):
    """A shard of glass on a stand, and the man who sold it."""
    wall(canvas, 0x0C3640)
    frame = joined(ring((0, 0, 0), 1.5, 0.16), ring((0, 0, 0), 1.14, 0.07), *(
        limb((1.14 * math.cos(a), 1.14 * math.sin(a), 0), (1.5 * math.cos(a), 1.5 * math.sin(a), 0), 0.09)
        for a in numpy.radians(range(0, 360, 45))
    ))  # fmt: skip
    put(
        canvas,
        Sculpture(Part(frame, Ramp(0x06101C, 0x12303C, 0x28606C, 0x58A4A4, 0xC4F4E8), 0.5)),
        62,
        70,
        52,
        GOLDEN,
        0.25,
    )
    cone = numpy.clip(1 - abs(canvas.columns() * 170 - 62) / (14 + 40 * canvas.rows()), 0, 1)
    canvas.colours += colour(0x88FFE0) * (cone * numpy.clip(1 - canvas.rows() * 1.15, 0, 1) * 0.75)[..., None]
    light(canvas, 62, 74, 66, colour(0x40E8C0), 0.7)
    put(
        canvas,
        Sculpture(Part(drum((0, 0, 0), 1, 0.5, 0.1, 1), GLASS, 0.5)).turned(-22, 0),
        62,
        128,
        24,
        GOLDEN,
        0.55,
    )
    put(canvas, splinter(1, GLASS, 0.1).turned(5, 2), 62, 82, 36, WHITE)
    bust(canvas, "pellam-1", 118, 42, 176, GOLDEN)


def last_light(canvas):
    """Whole but for one piece; and on that one stand three."""
    light(canvas, 85, 74, 150, GOLDEN, 0.9)
    beams(canvas, 85, 74, GOLDEN, 13, 1.0, 2)
    put(canvas, Sculpture(CLUSTER).turned(12), 85, 66, 54, GOLDEN)
    light(canvas, 85, 74, 60, colour(0xFFE8B0), 0.75)
    light(canvas, 85, 122, 40, WHITE, 0.6)
    ground = Sculpture(Part(crystal(1.5, 1.2, 0.42), QUARZINE, 0.6, paint=facets)).turned(30, 1).turned(94, 2)
    put(canvas, ground, 88, 178, 48, GOLDEN, 0.45)
    for id, x, size in (("tessik-1", 49, 12.5), ("koruma-1", 120, 14.5), ("dovan-1", 81, 14)):
        figure = HEROES[id].figure()
        low, high = bounds(figure.distance)
        height = (high[1] - low[1]) * size
        mask = put(canvas, figure, x, 163 - height / 2, size, GOLDEN, 0.62)
        canvas.rim(mask, GOLDEN, 0.8, 1.3)


def finders(canvas):
    """It fell on our side. Mostly."""
    rows, columns = canvas.rows(), canvas.columns()
    sunset = Ramp(0x1A0A24, 0x58142C, 0xB83428, 0xFF8C3C, 0xFFE0A0)
    canvas.colours = canvas.colours * 0.5 + sunset.at(0.1 + 0.85 * numpy.clip(rows * 1.5, 0, 1) ** 1.6) * 0.8
    for level, tone, height in ((118, 0x7C2430, 22), (138, 0x46142A, 26)):
        hills = clouds((8, canvas.alpha.shape[1]), level, 170)[0]
        canvas.paint((rows * 210 > level + (hills - 0.5) * height * 2).astype(numpy.float32), colour(tone))
    light(canvas, 60, 96, 84, VIOLET, 1.1)
    beams(canvas, 60, 110, VIOLET, 9, 0.9, 3)
    put(canvas, Sculpture(CLUSTER).turned(30).turned(-14, 2), 58, 98, 42, HOT)
    put(canvas, ship_named("solvanteer-d-1").turned(-150).turned(-16, 0), 48, 30, 17, HOT, 0.1)
    bust(canvas, "grathok-1", 120, 56, 158, HOT)


def keepers(canvas):
    """Behind bars, in front of which nobody argues."""
    wall(canvas, 0x2C1848)
    light(canvas, 54, 70, 110, VIOLET, 0.9)
    beams(canvas, 54, 70, VIOLET, 15, 0.8, 4)
    put(canvas, Sculpture(CLUSTER).turned(-20), 54, 72, 50, VIOLET)
    iron = Ramp(0x08060E, 0x201A2C, 0x443A58, 0x84789C, 0xD8CCF0)
    bars = joined(*(limb((x, -2, 0), (x, 2, 0), 0.09) for x in numpy.arange(-1.25, 2.9, 0.5)),
                  *(box((0.8, y, 0), (2.4, 0.11, 0.12), 0.04) for y in (-1.2, 1.2)))  # fmt: skip
    put(canvas, Sculpture(Part(bars, iron, 0.5)), 98, 82, 50, HOT, 0.1)
    bust(canvas, "koruma-1", 124, 66, 148, VIOLET)


RECRUITS = {"vey": ["tessik-1", "dovan-1", "brannor-1"], "zor": ["pellam-1", "grathok-1", "ilsena-1"]}


def on_the_way(canvas, id, generation):
    """Acts without a scene of their own: somebody of that side, a world and a shard."""
    random = Random(id)
    names = RECRUITS.get(generation) or sorted(HEROES)
    tone = random.choice([VIOLET, GOLDEN, COLD, HOT])
    planet(
        canvas,
        random.randint(20, 70),
        150,
        60,
        random.choice([DUSK, TIDE, EMBER]),
        random.randint(1, 99),
        air=tone,
    )
    light(canvas, 56, 60, 100, tone, 0.9)
    beams(canvas, 56, 60, tone, 11, 0.8, random.random())
    put(canvas, splinter(random.randint(0, 9)).turned(random.randint(-30, 30), 2), 56, 62, 38, tone)
    bust(canvas, random.choice(names), 112, 52, 162, tone)


# The scene and the sky behind it
ACTS = {
    "vey-1": (the_shatter, DUSK, TIDE),
    "vey-2": (small_print, TIDE, TIDE),
    "vey-3": (last_light, EMBER, DUSK),
    "zor-1": (finders, EMBER, EMBER),
    "zor-2": (keepers, DUSK, EMBER),
}


@makes("<id>_cover")
def cover(item):
    scene, *ramps = ACTS.get(item.id, (None, DUSK, TIDE))
    canvas = sky(*item.size, Random(item.id).randint(1, 999), *ramps, detail=3)
    if scene:
        scene(canvas)
    else:
        on_the_way(canvas, item.id, item.fields["generation"])
    finish(canvas)
    return canvas.picture()
