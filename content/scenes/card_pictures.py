"""What the cards of the character battle are made of. The model holds the player's card; the rival's frame and
what depends on a hero's powers are files that the battle puts in their places."""

import math

import numpy
from PIL import Image

from builder import makes
from gems import RAMPS, stone
from style.canvas import Canvas
from style.colours import (
    CYAN,
    DEEP,
    GREEN,
    LIGHT,
    METAL,
    NIGHT,
    PURPLE,
    RED,
    RIVAL,
    SPACE,
    WHITE,
    YELLOW,
    Ramp,
    mix,
)
from style.parts import mark
from style.shapes import cut_box, inset, regular

CARD = 185, 290
FACE = 92.5, 98  # middle of the disc that carries the face
OUTLINE = cut_box(5, 5, 175, 280, 20, (1, 1, 0.4, 0.4))
ICE = Ramp(0x0A3A78, 0x2C86C8, 0x7CCBF2, 0xCBF2FF, 0xFFFFFF)
VENOM = Ramp(0x2A0A4A, 0x5A2A9C, 0x8A4AD0, 0xA8F060, 0xEEFFC0)
DROP = (
    (0, -1),
    (0.42, -0.36),
    (0.78, 0.2),
    (0.74, 0.66),
    (0.36, 0.96),
    (-0.36, 0.96),
    (-0.74, 0.66),
    (-0.78, 0.2),
    (-0.42, -0.36),
)
SIDES = {"blue": (CYAN, LIGHT), "red": (RED, RIVAL)}


def frame(side):
    """A dark plate in a metal frame: a round field of light for the face, wells for the bars."""
    ramp, line = SIDES[side]
    canvas = Canvas(*CARD)
    plate = canvas.polygon(OUTLINE)
    canvas.shadow(plate, 0, 2, 1.5, 0.6)
    canvas.solid(plate, METAL, bevel=4, brightness=0.3, contrast=0.5, gloss=0.3)
    ground = canvas.polygon(inset(OUTLINE, 6))
    canvas.paint(ground, mix(ramp.at(0.34 - 0.3 * canvas.rows()), DEEP, 0.35))
    glow = numpy.clip(1 - canvas.distance(*FACE) / 118, 0, 1) ** 1.5
    canvas.lighten(ground * glow, line, 0.4)
    for radius, strength in ((96, 0.5), (104, 0.25)):
        canvas.lighten(ground * canvas.ring(*FACE, radius, 1.5), line, strength)
    canvas.paint(canvas.line(inset(OUTLINE, 6.5), 1.6, closed=True), line, 0.9)

    base = cut_box(14, 196, 157, 82, 10, (1, 1, 0.4, 0.4))
    panel = canvas.polygon(base)
    canvas.shadow(panel, 0, 0, 3, 0.7)
    canvas.solid(panel, METAL, bevel=2.5, brightness=0.2, contrast=0.4, gloss=0.2)
    canvas.paint(canvas.polygon(inset(base, 3)), mix(SPACE, NIGHT, 0.55))
    well(canvas, 18.5, 196.5, 148, 19, line)
    for middle in (226, 242, 258):
        well(canvas, 18, middle - 7.5, 149, 15, line)
    return canvas.picture()


def well(canvas, x, y, width, height, line):
    canvas.paint(canvas.polygon(cut_box(x, y, width, height, 4)), NIGHT)
    canvas.lighten(
        canvas.polygon(
            [
                (x + 4, y + height),
                (x + width - 4, y + height),
                (x + width - 4, y + height - 1),
                (x + 4, y + height - 1),
            ]
        ),
        line,
        0.45,
    )


def selection(side):
    """A frame of light around the card."""
    line = SIDES[side][1]
    canvas = Canvas(*CARD)
    border = canvas.line(inset(OUTLINE, 3), 3, closed=True)
    canvas.glow(border, line, 5, 2.2)
    canvas.glow(border, line, 2, 1.6)
    canvas.paint(border, mix(line, WHITE, 0.75))
    return canvas.picture()


@makes("card_red", "card_red_selected")
def rival_card(item):
    return selection("red") if item.name.endswith("selected") else frame("red")


def bar(width, height, ramp, corners=(0, 0, 0, 0)):
    """Liquid light in a tube."""
    canvas = Canvas(width, height)
    canvas.paint(canvas.polygon(cut_box(0, 0, width, height, 4, corners)), ramp.at(0.74 - 0.44 * canvas.rows()))
    canvas.lighten(canvas.polygon(cut_box(1, 1.2, width - 1, height * 0.34, 1)), WHITE, 0.35)
    return canvas


@makes("bar_power_{orange,purple,blue,yellow,white,red}")
def power_bar(item):
    """The first twelve pixels are the cap at the left end, which is always there."""
    canvas = bar(*item.size, RAMPS[item.name.removeprefix("bar_power_")], (1, 0, 0, 1))
    canvas.shade(canvas.polygon([(10.8, 0), (12, 0), (12, item.height), (10.8, item.height)]), 0.45)
    return canvas.picture()


@makes("indication_power_{orange,purple,blue,yellow,white,red}")
def power_mark(item):
    """The goal at the right end."""
    ramp = RAMPS[item.name.removeprefix("indication_power_")]
    canvas = Canvas(*item.size)
    mark = canvas.polygon(regular(item.width / 2, item.height / 2, item.width * 0.46, 4))
    canvas.solid(mark, ramp, bevel=3, brightness=0.5, contrast=0.7, gloss=0.8)
    return canvas.picture()


@makes("circle_power_{blue,red}")
def state_disc(item):
    """Carries the sign of a hero's state."""
    ramp, line = SIDES[item.name.removeprefix("circle_power_")]
    middle = item.width / 2
    canvas = Canvas(*item.size)
    disc = canvas.circle(middle, middle, middle - 2)
    canvas.shadow(disc, 0, 1, 1, 0.6)
    canvas.solid(disc, METAL, bevel=3, brightness=0.32, contrast=0.5, gloss=0.4)
    canvas.paint(canvas.circle(middle, middle, middle - 4.5), ramp.at(0.5 - 0.35 * canvas.rows()))
    canvas.paint(canvas.ring(middle, middle, middle - 4.5, 1.2), line)
    return canvas.picture()


@makes("{orange,purple,blue,yellow,white,red}_mini")
def mini_gem(item):
    return stone(item.name.removesuffix("_mini"), item.width).picture()


STATES = {
    "counter_attack": ("sword", ICE),
    "provoke": ("crosshair", YELLOW),
    "confusion": ("question", PURPLE),
}


@makes("icon_{counter_attack,provoke,posioned,confusion}")
def state(item):
    """What is going on with a hero; lies on its disc."""
    canvas = Canvas(*item.size, 4)
    middle = item.width / 2
    name = item.name.removeprefix("icon_")
    if name in STATES:
        sign, ramp = STATES[name]
        mark(canvas, sign, middle, middle, item.width * 0.6, ramp, bevel=2)
        return canvas.picture()
    drop = canvas.polygon([(middle + x * 9, middle + 1 + y * 11) for x, y in DROP], 1)
    canvas.shadow(drop, 0, 1.5, 1, 0.6)
    canvas.solid(drop, GREEN, bevel=6, brightness=0.55, contrast=0.7, gloss=0.8, roundness=1)
    return canvas.picture()


@makes("poison")
def poison_layer(item):
    canvas = Canvas(*item.size, 1)
    rising(canvas, 0.5, VENOM, 5, bubble)
    return canvas.picture()


@makes("fondo_info_gems_{1..6}")
def gem_panel(item):
    """As wide as its gems, which stand thirty pixels apart from the left."""
    canvas = Canvas(*item.size)
    width = 30 * int(item.name[-1])
    panel = canvas.polygon(cut_box(0.5, 1, width - 1, item.height - 2, 6))
    canvas.paint(panel, NIGHT, 0.75)
    canvas.paint(canvas.line(cut_box(1.2, 1.7, width - 2.4, item.height - 3.4, 5.5), 1.2, closed=True), LIGHT, 0.8)
    return canvas.picture()


def face():
    """Stands in until the battle puts a hero's picture here."""
    canvas = Canvas(196, 290)
    canvas.paint(canvas.circle(98, 98, 92), CYAN.at(0.5 - 0.4 * canvas.rows()))
    figure = canvas.mask(
        lambda context: (
            context.arc(98, 78, 34, 0, 7),
            context.fill(),
            context.arc(98, 190, 66, math.pi, 0),
            context.fill(),
        )
    )
    canvas.solid(figure * canvas.circle(98, 98, 88), METAL, bevel=14, roundness=1)
    return canvas.picture()


def back():
    """The other side of the disc, seen while a figure turns."""
    canvas = Canvas(196, 290)
    canvas.solid(canvas.circle(98, 98, 92), METAL, bevel=7, brightness=0.3, contrast=0.6, gloss=0.4)
    canvas.paint(canvas.circle(98, 98, 78), mix(SPACE, NIGHT, 0.4))
    for radius, width in ((74, 2), (60, 1)):
        canvas.paint(canvas.ring(98, 98, radius, width), LIGHT, 0.8)
    canvas.solid(canvas.polygon(regular(98, 98, 44, 4)), CYAN, bevel=22, brightness=0.45, contrast=0.7, gloss=0.8)
    return canvas.picture()


def ice():
    """A block of ice around the figure, clear in its middle. It is shown with double strength."""
    canvas = Canvas(196, 290)
    random = numpy.random.default_rng(7)
    count = 13
    angles = [math.tau * (number + random.uniform(-0.25, 0.25)) / count for number in range(count)]
    outer = [corner(angle, random.uniform(84, 96)) for angle in angles]
    inner = [corner(angle + random.uniform(-0.12, 0.12), random.uniform(50, 66)) for angle in angles]
    canvas.paint(canvas.polygon(inner), ICE[3], 0.13)
    for number in range(count):
        after = (number + 1) % count
        for facet in ((outer[number], outer[after], inner[number]), (inner[number], outer[after], inner[after])):
            light = 0.5 - 0.28 * math.cos(angles[number] - 0.9) + random.uniform(-0.16, 0.16)
            canvas.paint(canvas.polygon(facet), ICE.at(light), 0.34)
            canvas.paint(canvas.line(facet, 1, closed=True), WHITE, 0.16)
    for x, width in ((62, 13), (82, 5), (132, 8)):
        streak = [(x, 46), (x + width, 46), (x + width - 34, 150), (x - 34, 150)]
        canvas.paint(canvas.polygon(streak) * canvas.polygon(inner), WHITE, 0.14)
    canvas.paint(canvas.line(outer, 2, closed=True), WHITE, 0.36)
    return canvas.picture()


def corner(angle, reach):
    return 98 + reach * math.cos(angle), 98 + reach * math.sin(angle)


def beam():
    """A white core in a cold mantle, open at both ends."""
    canvas = Canvas(100, 24)
    height = abs(canvas.rows() - 0.5) * 2
    ends = numpy.clip(numpy.minimum(canvas.columns() * 12, (1 - canvas.columns()) * 14), 0, 1)
    canvas.paint(numpy.clip(1 - height, 0, 1) ** 1.3 * ends, CYAN[3], 0.95)
    canvas.paint(numpy.clip(1.35 - height * 3.2, 0, 1) * ends, WHITE)
    return canvas.picture()


def highlight():
    """The slanted light that runs along a full power bar."""
    canvas = Canvas(30, 16)
    slant = abs(canvas.columns() * 30 + canvas.rows() * 6 - 18) / 9
    canvas.paint(
        numpy.clip(1 - slant, 0, 1) ** 1.5 * numpy.clip(3 - abs(canvas.rows() - 0.5) * 7, 0, 1), WHITE, 0.9
    )
    return canvas.picture()


def spark():
    """A soft point of light."""
    canvas = Canvas(32, 32)
    canvas.paint(numpy.clip(1 - canvas.distance(16, 16) / 16, 0, 1) ** 2.2, WHITE)
    return canvas.picture()


def ember():
    """A hot spark, white only in its middle."""
    canvas = Canvas(48, 48)
    distance = canvas.distance(24, 24)
    canvas.paint(numpy.clip(1 - distance / 24, 0, 1) ** 2, YELLOW[2], 0.75)
    canvas.paint(numpy.clip(1 - distance / 10, 0, 1) ** 1.5, YELLOW[4])
    return canvas.picture()


def star():
    """A spark with four rays."""
    canvas = Canvas(48, 48)
    x, y = abs(canvas.columns() - 0.5) * 2, abs(canvas.rows() - 0.5) * 2
    rays = numpy.clip(1 - x, 0, 1) ** 3 * numpy.exp(-y * 28) + numpy.clip(1 - y, 0, 1) ** 3 * numpy.exp(-x * 28)
    canvas.paint(numpy.clip(rays + numpy.clip(1 - canvas.distance(24, 24) / 11, 0, 1) ** 2, 0, 1), WHITE)
    return canvas.picture()


def sheet(draw, frames=16, columns=4, width=196, height=290):
    """The frames of an effect in rows. Each leaves its edge free, so that none shows a line of its neighbour."""
    picture = Image.new("RGBA", (width * columns, height * frames // columns))
    for frame in range(frames):
        canvas = Canvas(width, height, 1)
        draw(canvas, (frame + 0.5) / frames)
        picture.paste(canvas.picture(), (frame % columns * width, frame // columns * height))
    return picture


def rising(canvas, time, colours, seed, shape):
    """Signs that rise from the card's foot, a ring of light that runs up through them."""
    appear = min(1, time * 5, (1 - time) * 3)
    edge = numpy.clip(8 - abs(canvas.columns() - 0.5) * 16, 0, 1) * numpy.clip(
        20 - abs(canvas.rows() - 0.5) * 40, 0, 1
    )
    level = 1.1 - 1.25 * time
    canvas.paint(numpy.exp(-(((canvas.rows() - level) * 9) ** 2)) * edge, colours[2], 0.55 * appear)
    canvas.paint(numpy.exp(-(((canvas.rows() - level) * 40) ** 2)) * edge, colours[4], 0.9 * appear)
    random = numpy.random.default_rng(seed)
    for _ in range(16):
        start, x, size = random.uniform(-0.35, 0.55), random.uniform(22, 174), random.uniform(6, 13)
        life = (time - start) / 0.6
        if not 0 < life < 1:
            continue
        sign = canvas.polygon(shape(x + 6 * math.sin(6 * life + x), 262 - 230 * life, size * (1.2 - 0.5 * life)))
        canvas.glow(sign, colours[3], 5, 1.2 * math.sin(math.pi * life))
        canvas.paint(sign, colours[4], math.sin(math.pi * life))


def cross(x, y, size):
    a, b = size, size * 0.36
    return [
        (x + i, y + j)
        for i, j in (
            (-b, -a),
            (b, -a),
            (b, -b),
            (a, -b),
            (a, b),
            (b, b),
            (b, a),
            (-b, a),
            (-b, b),
            (-a, b),
            (-a, -b),
            (-b, -b),
        )
    ]


def bubble(x, y, size):
    return regular(x, y, size, 12)


def arriving(canvas, time):
    """A column of light in which the card takes shape."""
    strength = min(1, time * 6) * min(1, (1 - time) * 1.6)
    width = 0.5 * min(1, time * 4) * (1 - 0.75 * max(0, time - 0.45))
    across = abs(canvas.columns() - 0.5) / max(width, 0.02)
    ends = numpy.clip(6 - abs(canvas.rows() - 0.5) * 12, 0, 1)
    column = numpy.clip(1 - across**4, 0, 1) * ends
    lines = 0.7 + 0.3 * numpy.sin(canvas.rows() * 150 + time * 40)
    canvas.paint(column * lines, CYAN[2], 0.5 * strength)
    canvas.paint(numpy.exp(-((across * 1.9) ** 2)) * ends, CYAN[4], 0.85 * strength)
    for number in range(3):
        place = (time * 1.7 + number / 3) % 1
        canvas.paint(numpy.exp(-(((canvas.rows() - 1 + place) * 55) ** 2)) * column, WHITE, 0.8 * strength)


def effects():
    return {
        "cure": sheet(lambda canvas, time: rising(canvas, time, GREEN, 3, cross)),
        "poison": sheet(lambda canvas, time: rising(canvas, time, VENOM, 5, bubble)),
        "teleport": sheet(arriving),
    }
