"""The main menu's two doors, the choice of a side, the sky of an act, the beam that brings recruits."""

import math

import numpy

from builder import makes
from heroes.pictures import HEROES
from items.packs import emblem
from ships.pictures import seen
from style.canvas import Canvas
from style.colours import CYAN, LIGHT, LINE, METAL, PURPLE, RED, RIVAL, WHITE, Ramp, colour, mix
from style.effects import lightning, strike
from style.sculpture import Part, Sculpture
from style.shapes import cut_box, inset
from style.solids import ball, egg, slab, within, without
from style.space import DUSK, EMBER, TIDE, clouds, grain, planet, ridges, sky

STORY = [(3, 28), (22, 8), (241, 8), (251, 22), (413, 22), (421, 37), (585, 37), (592, 28), (613, 28), (613, 229), (402, 229),
         (384, 248), (133, 248), (122, 257), (21, 257), (3, 238)]  # fmt: skip
VERSUS = [(0, 149), (14, 138), (14, 27), (32, 10), (126, 10), (138, 24), (422, 24), (438, 38), (592, 38), (600, 28), (613, 28),
          (613, 227), (412, 227), (392, 249), (142, 249), (132, 262), (12, 262), (0, 249)]  # fmt: skip


def framed(item, scene, outline, light):
    """A scene cut to an outline, in a frame of metal and light."""
    canvas = Canvas(*item.size, 2)
    body = canvas.polygon(outline)
    canvas.paint(body, scene.colours)
    edge = canvas.line(outline, 9, closed=True) * body
    canvas.shadow(edge, 0, 0, 5, 0.6)
    canvas.paint(edge, METAL[1])
    canvas.solid(edge, METAL, bevel=2.5, brightness=0.4, contrast=0.6)
    line = canvas.line(outline, 4, closed=True) * body
    canvas.paint(line, mix(light, WHITE, 0.6 if item.pressed else 0.1))
    if item.pressed:
        canvas.lighten(body, light, 0.22)
    return canvas.picture()


def flown(scene, id, x, y, size, turn=0, mirror=False, tilt=0):
    """A ship on a scene, its middle at (x, y)."""
    ship = (
        seen(id, turn)
        .turned(tilt, 2)
        .photograph(round(size * 4.6), round(size * 3), (0, 0), size, detail=scene.detail, depth=5)
    )
    if mirror:
        ship.colours, ship.alpha = ship.colours[:, ::-1], ship.alpha[:, ::-1]
    scene.place(ship, x - ship.width / 2, y - ship.height / 2)


@makes("btn_story")
def story(item):
    """One of each side, and the light that both want."""
    scene = sky(*item.size, 101, DUSK, TIDE, detail=2)
    planet(scene, 302, 330, 190, Ramp(0x06123A, 0x14407A, 0x3A8AB0, 0xA8E0D8, 0xFFFFFF), 17)
    glow = scene.distance(302, 84, 1.0)
    scene.colours += colour(0xB060FF) * (numpy.clip(1 - glow / 190, 0, 1) ** 2 * 0.9)[..., None]
    emblem(scene, 302, 84, 44, PURPLE)
    for id, turn, x, y in (("dovan-1", -16, 12, 20), ("grathok-1", 16, 338, 34)):
        hero = HEROES[id].figure().turned(turn).photograph(260, 250, (0, 0.52), 98, detail=2)
        scene.place(hero, x, y)
    return framed(item, scene, STORY, LIGHT)


@makes("btn_versus")
def versus(item):
    """Two ships, one answer."""
    scene = sky(*item.size, 111, TIDE, EMBER, detail=2)
    x, y = scene.columns() * 604, scene.rows() * 262
    right = numpy.clip((x - 302 + (y - 131) * 0.35) / 3, 0, 1)[..., None]
    scene.colours = mix(scene.colours * 0.8 + LINE * 0.16, scene.colours * 0.8 + colour(0xFF2840) * 0.2, right)
    flown(scene, "solvanteer-1", 150, 156, 62, turn=12, tilt=-10)
    flown(scene, "solvanteer-d-1", 456, 112, 62, turn=12, mirror=True, tilt=-10)
    for number, tone in enumerate((LIGHT, RIVAL, WHITE)):
        strike(scene, lightning((348, -10), (256, 272), 30 + number, 0.07), 4 - number, tone, 0.95)
    return framed(item, scene, VERSUS, RIVAL)


SIDES = {
    "vey": (CYAN, LIGHT, "solvanteer-1", (TIDE, DUSK)),
    "zor": (RED, RIVAL, "solvanteer-d-1", (EMBER, DUSK)),
}


@makes("btn_{vey,zor}")
def side(item):
    name = item.name.split("_")[1]
    ramp, light, ship, ramps = SIDES[name]
    scene = sky(*item.size, 121 if name == "vey" else 131, *ramps, detail=2)
    scene.colours = scene.colours * 0.85 + light * 0.1
    flown(scene, ship, 364, 92, 56, turn=14, tilt=-6)
    shade = numpy.clip(1.1 - scene.columns() * 2.2, 0, 0.85)
    scene.colours = mix(scene.colours, ramp[0], shade[..., None])
    emblem(scene, 74, 92, 48, ramp)
    return framed(item, scene, cut_box(3, 3, 494, 182, 24), light)


@makes("title_{vey,zor}")
def title(item):
    ramp, *_ = SIDES[item.name.split("_")[1]]
    canvas = Canvas(*item.size)
    outline = [(30, 12), (286, 12), (298, 32), (286, 54), (30, 54)]
    body = canvas.polygon(outline)
    canvas.shadow(body, 0, 2, 2)
    canvas.solid(body, METAL, bevel=3, brightness=0.4, contrast=0.6)
    canvas.paint(canvas.polygon(inset(outline, 4)), ramp.at(0.42 - 0.35 * canvas.columns()))
    emblem(canvas, 32, 32, 29, ramp)
    return canvas.picture()


STONE = Ramp(0x0A0524, 0x281650, 0x54387C, 0x8E6C9C, 0xE4C4C4)


def boulder(seed):
    """Cut by old blows, rough all over, with a few craters."""
    random = numpy.random.default_rng(seed)
    ways = random.standard_normal((14, 3))
    cuts = [slab(way, random.uniform(0.62, 0.92)) for way in ways[:9]]
    craters = [ball(way / numpy.linalg.norm(way) * 0.98, random.uniform(0.16, 0.3)) for way in ways[9:]]
    body = without(
        within(egg((0, 0, 0), random.uniform(0.8, 1.1, 3)), *cuts, softness=0.14), *craters, softness=0.08
    )

    def rough(points):
        return body(points) + 0.16 * (grain(points, seed % 5, 0.75, 5) - 0.5)

    def pits(points, light, colours):
        return STONE.at(1.25 * light**1.35 * (0.7 + 0.6 * grain(points, seed % 5 + 5, 0.5, 5)))

    return Sculpture(Part(rough, STONE, 0, paint=pits))


@makes("meteoritos")
def meteorites(item):
    """A belt of them. They are violet where the sun doesn't reach; the planet lights their lower right."""
    canvas = Canvas(*item.size, 2)
    random = numpy.random.default_rng(9)
    large = [(0.22, 0.1, 40), (0.5, -0.12, 62), (0.66, 0.24, 27), (0.8, -0.05, 44), (0.36, -0.3, 21)]
    small = [
        (random.uniform(0.02, 0.96), random.normal(0, 0.22), random.exponential(4.5) + 2.5) for _ in range(46)
    ]
    for number, (along, across, size) in enumerate(small + large):
        width = round(size * 2.6) + 2
        stone = boulder(number).photograph(width, width, (0, 0), size, rim=colour(0xFF8CD0), rim_strength=0.9)
        x, y = 40 + along * 520 + across * 130, 340 - along * 280 + across * 240
        canvas.place(stone, x - width / 2, y - width / 2)
    return canvas.picture()


@makes("planet_bg", "planel2_bg")
def far_planet(item):
    canvas = Canvas(*item.size, 2)
    middle = item.width / 2
    if item.name == "planet_bg":
        planet(
            canvas,
            middle,
            middle,
            middle * 0.86,
            Ramp(0x140A38, 0x3E2070, 0x8A4A9C, 0xE09AA8, 0xFFE8D8),
            31,
            colour(0xC080FF),
            bands=11,
        )
    else:
        planet(
            canvas,
            middle,
            middle,
            middle * 0.84,
            Ramp(0x04182C, 0x0C4A5C, 0x30988C, 0xA8E4B8, 0xFFFFE8),
            37,
            colour(0x70FFE0),
        )
    return canvas.picture()


@makes("space2_bg")
def drifting_cloud(item):
    """Gone before it reaches the border."""
    canvas = Canvas(*item.size, 1)
    mist, veins = clouds(canvas.alpha.shape, 41, 300), ridges(canvas.alpha.shape, 42, 220)
    border = numpy.clip(0.98 - numpy.hypot((canvas.columns() - 0.5) * 2, (canvas.rows() - 0.5) * 2), 0, 1)
    body = numpy.clip((mist - 0.35) * 2 + veins * 0.35, 0, 1) * numpy.clip(border * 1.6, 0, 1)
    canvas.paint(body * 0.75, DUSK.at(0.35 + mist * 0.5 + veins * 0.2))
    return canvas.picture()


@makes("Teleport_Dict_{00..09}")
def beam(item):
    """Opens from a thread of light; rings run up in it."""
    canvas = Canvas(*item.size, 1)
    time = (int(item.name[-2:]) + 1) / 10
    x, y = canvas.columns() * item.width - 118, canvas.rows() * item.height
    width = 4 + 46 * math.sin(time * math.pi / 2) ** 2
    across = abs(x) / width
    column = (
        numpy.clip(1 - across, 0, 1) ** 0.6 * numpy.clip((y - 8) / 60, 0, 1) * numpy.clip((352 - y) / 26, 0, 1)
    )
    threads = 0.72 + 0.28 * numpy.cos(x * 0.5 + numpy.sin(y * 0.02) * 2)
    canvas.paint(
        numpy.clip(column * threads * (0.35 + 0.6 * time), 0, 1),
        mix(LINE, WHITE, numpy.clip(1 - across * 1.1, 0, 1)[..., None] * 0.85),
    )
    for number in range(5):
        height = 340 - ((number / 5 + time * 0.9) % 1) * 320
        ring = abs(numpy.hypot(x / (width + 12), (y - height) / (width * 0.2 + 4)) - 1)
        canvas.paint(numpy.clip(1 - ring * 9, 0, 1) * time, mix(LIGHT, WHITE, 0.5))
    floor = numpy.hypot(x / 96, (y - 336) / 15)
    canvas.paint(numpy.clip(1 - floor, 0, 1) ** 1.2 * time, mix(LIGHT, WHITE, 0.4))
    return canvas.picture()
