"""Splash, progress and the first pictures that players see: compiled into the program."""

import numpy

from builder import makes
from gui.cards import clasps
from items.packs import emblem
from logo import logo
from style.canvas import Canvas
from style.colours import CYAN, GOLD, LIGHT, LINE, METAL, NIGHT, RED, RIVAL, STEEL, WHITE, Ramp, colour, mix
from style.lettering import word
from style.shapes import cut_box, inset, regular
from style.space import DUSK, TIDE, planet, sky


def half(canvas, left, width):
    """A part of a canvas as a picture."""
    return canvas.picture().crop((left, 0, left + width, canvas.height))


@makes("splash_wqb")
def first_splash(item):
    """On white: three shards in a ring."""
    canvas = Canvas(*item.size)
    ring = canvas.ring(320, 200, 122, 15)
    canvas.solid(
        ring, Ramp(0x0B2653, 0x12468C, 0x1C7CD0, 0x5CC8FF, 0xE0F8FF), bevel=7, brightness=0.36, roundness=1
    )
    emblem(canvas, 320, 200, 92, CYAN)
    return canvas.picture()


@makes("splash_tavrune")
def second_splash(item):
    """As high as the highest phone; others show its middle."""
    canvas = sky(*item.size, 61, TIDE, DUSK, detail=1, glow=0.8)
    planet(canvas, 320, item.height / 2 + 692, 460, Ramp(0x04102C, 0x0A2E60, 0x1C6CA8, 0x70C0E0, 0xF0FFFF), 12)
    mark = Canvas(*item.size, 2)
    emblem(mark, 320, item.height / 2, 130, CYAN)  # grows out of the first splash
    canvas = over(canvas, mark)
    return canvas.picture()


def over(ground, canvas):
    """A finer canvas on a coarser one."""
    step = canvas.detail // ground.detail
    shape = (*ground.alpha.shape[:1], step, ground.alpha.shape[1], step)
    alpha = canvas.alpha.reshape(shape).mean((1, 3))[..., None]
    ground.colours = canvas.colours.reshape(*shape, 3).mean((1, 3)) + ground.colours * (1 - alpha)
    return ground


@makes("builtin/bg")
def stars(item):
    return sky(*item.size, 1, DUSK, TIDE, glow=0.85).picture()


@makes("lateral_ipad_{left,right}")
def side_band(item):
    """A girder beside the game on wide screens, its lit edge towards the game."""
    canvas = Canvas(*item.size, 2)
    canvas.paint(canvas.alpha + 1, mix(colour(0x0E1C44), colour(0x04091C), canvas.rows()[..., None]))
    for y in range(0, 960, 160):
        plate = cut_box(14, y + 8, 118, 144, 20)
        canvas.solid(canvas.polygon(plate), METAL, bevel=5, brightness=0.2, contrast=0.4)
        canvas.solid(canvas.polygon(inset(plate, 16)), METAL, bevel=3, brightness=0.14, contrast=0.35)
    edge = canvas.polygon([(140, 0), (160, 0), (160, 960), (140, 960)])
    canvas.solid(edge, STEEL, bevel=4, brightness=0.3, contrast=0.5)
    line = canvas.line([(136, 0), (136, 960)], 2.5)
    canvas.glow(line, LINE, 5, 0.8)
    canvas.paint(line, LIGHT)
    if item.name.endswith("right"):
        canvas.colours = canvas.colours[:, ::-1]
    return canvas.picture()


@makes("bar_empty_loading")
def track(item):
    canvas = Canvas(*item.size)
    outline = cut_box(1, 1, 74, 58, 16)
    body = canvas.polygon(outline)
    canvas.shadow(body, 0, 2, 1)
    canvas.solid(body, METAL, bevel=4, brightness=0.34, contrast=0.6)
    canvas.paint(canvas.polygon(inset(outline, 6)), LINE, 0.8)
    canvas.paint(canvas.polygon(inset(outline, 7.5)), colour(0x030818))
    return canvas.picture()


@makes("bar_full_loading")
def filling(item):
    canvas = Canvas(*item.size)
    body = canvas.polygon(cut_box(0, 0, 44, 32, 10))
    down = canvas.rows()
    canvas.paint(body, CYAN.at(0.85 - 0.5 * down))
    canvas.lighten(body * ((down > 0.1) & (down < 0.36)), WHITE, 0.28)
    canvas.lighten(body * numpy.clip(down - 0.7, 0, 1), CYAN[3], 1.2)
    return canvas.picture()


@makes("bar_move")
def stripe(item):
    """Wanders over the filling."""
    canvas = Canvas(*item.size)
    canvas.paint(canvas.polygon([(18, 0), (40, 0), (24, 32), (2, 32)]), WHITE, 0.24)
    return canvas.picture()


@makes("circle_charge")
def still_ring(item):
    canvas = Canvas(*item.size)
    middle = item.width / 2
    canvas.paint(canvas.circle(middle, middle, 58), colour(0x04122C), 0.8)
    canvas.solid(canvas.ring(middle, middle, 57, 11), METAL, bevel=3, brightness=0.36, contrast=0.6)
    canvas.paint(canvas.ring(middle, middle, 57, 5), NIGHT)
    emblem(canvas, middle, middle, 33, CYAN)
    return canvas.picture()


@makes("circle_charge_spin")
def turning_ring(item):
    """A comet that chases its tail."""
    canvas = Canvas(*item.size)
    middle = item.width / 2
    for number in range(36):
        arc = canvas.ring(middle, middle, 57, 5, number * 7, number * 7 + 7.6)
        canvas.paint(arc, mix(LINE, WHITE, number / 36), (number / 36) ** 1.4)
    head = canvas.circle(
        middle + 57 * numpy.cos(numpy.radians(252)), middle + 57 * numpy.sin(numpy.radians(252)), 5
    )
    canvas.glow(head, LIGHT, 4, 1.5)
    canvas.paint(head, WHITE)
    return canvas.picture()


@makes("loading_help")
def tip_panel(item):
    """As a file without transparency it brings along the night behind its cut corners."""
    canvas = Canvas(*item.size, 2)
    canvas.paint(canvas.alpha + 1, NIGHT)
    outline = cut_box(1, 1, item.width - 2, item.height - 2, 24)
    canvas.paint(canvas.polygon(outline), mix(colour(0x10376E), colour(0x07193A), canvas.rows()[..., None]))
    frame = canvas.polygon(outline) * (1 - canvas.polygon(inset(outline, 2)))
    canvas.glow(frame, LINE, 5, 0.5)
    canvas.paint(frame, LINE)
    metal = Canvas(*item.size, 2)
    clasps(metal, outline, size=1.6)
    for field in (metal.colours, metal.alpha):  # it stands alone on the screen: all four shine like the first
        field[:, item.width :] = field[:, item.width - 1 :: -1]
        field[item.height :] = field[item.height - 1 :: -1]
    canvas.place(metal)
    return canvas.picture()


@makes("title")
def title(item):
    return logo(*item.size).picture()


@makes("shine{1,2}")
def flare(item):
    """Brightest in its middle, drawn out to both sides."""
    canvas = Canvas(*item.size, 2)
    x, y = (106, 13) if item.name == "shine1" else (40, 15)
    rows, columns = canvas.rows() * item.height - y, canvas.columns() * item.width - x
    ray = numpy.exp(-((rows / 1.1) ** 2)) * numpy.clip(1 - abs(columns) / x, 0, 1) ** 2.2
    core = numpy.exp(-numpy.hypot(rows, columns * 0.6) / 2.8) * 1.2
    cross = numpy.exp(-((columns / 1.1) ** 2)) * numpy.clip(1 - abs(rows) / 12, 0, 1) ** 2
    canvas.paint(numpy.clip(ray + core + cross, 0, 1), mix(LIGHT, WHITE, 0.75))
    return canvas.picture()


@makes("{left,right}_door")
def door(item):
    """Half of a hangar door that is 640 wide."""
    canvas = Canvas(640, item.height, 2)
    canvas.paint(canvas.alpha + 1, colour(0x0A1230))
    for y in range(-70, 1136, 244):
        for x, mirror in ((0, 1), (640, -1)):
            plate = [
                (x - 8 * mirror, y + 5),
                (x + 316 * mirror, y + 57),
                (x + 316 * mirror, y + 291),
                (x - 8 * mirror, y + 239),
            ]
            body = canvas.polygon(plate)
            canvas.solid(body, METAL, bevel=7, brightness=0.31, contrast=0.55, gloss=0.2)
            canvas.shade(body * canvas.rows(), 0.25)
            window = [
                (x + 34 * mirror, y + 52),
                (x + 214 * mirror, y + 80),
                (x + 214 * mirror, y + 216),
                (x + 34 * mirror, y + 190),
            ]
            canvas.solid(canvas.polygon(window), METAL, bevel=5, brightness=0.2, contrast=-0.5)
            for number in range(4):
                slat = [(x + (52 + 38 * number) * mirror, y + 84 + 6 * number), (x + (72 + 38 * number) * mirror, y + 87 + 6 * number),
                        (x + (72 + 38 * number) * mirror, y + 176 + 6 * number), (x + (52 + 38 * number) * mirror, y + 173 + 6 * number)]  # fmt: skip
                canvas.solid(canvas.polygon(slat), STEEL, bevel=3, brightness=0.24, contrast=0.5)
            for px, py in ((16, 30), (16, 218), (232, 66), (232, 256)):
                canvas.solid(
                    canvas.circle(x + px * mirror, y + py, 5), STEEL, bevel=4, brightness=0.5, roundness=1
                )
    rail = canvas.polygon([(262, 0), (378, 0), (378, 1136), (262, 1136)])
    canvas.shadow(rail, 0, 0, 9, 0.7)
    canvas.solid(rail, METAL, bevel=6, brightness=0.36, contrast=0.5)
    slanted = ((canvas.rows() * 1136 + abs(canvas.columns() * 640 - 320)) % 56) < 28
    warning = canvas.polygon([(280, 0), (360, 0), (360, 1136), (280, 1136)])
    canvas.paint(warning, colour(0x11162C))
    canvas.paint(warning * slanted, GOLD.at(0.52 - 0.2 * canvas.rows()))
    for x in (271, 369):
        line = canvas.line([(x, 0), (x, 1136)], 3)
        canvas.glow(line, LINE, 6, 0.7)
        canvas.paint(line, LIGHT)
    hub = canvas.polygon(regular(320, 560, 158, 6), 6)
    canvas.shadow(hub, 0, 8, 12, 0.8)
    canvas.solid(hub, METAL, bevel=12, brightness=0.42, contrast=0.65, gloss=0.3)
    canvas.paint(canvas.polygon(regular(320, 560, 124, 6)), NIGHT)
    emblem(canvas, 320, 560, 116, CYAN)
    canvas.paint(canvas.polygon([(318.5, 0), (321.5, 0), (321.5, 1136), (318.5, 1136)]), NIGHT)
    return half(canvas, 0 if item.name.startswith("left") else 320, 320)


@makes("numbers", "numbers_white")
def digits(item):
    """0 to 9 from top to bottom, for counters that roll."""
    canvas = Canvas(*item.size, 4)
    tone = WHITE if item.name.endswith("white") else mix(LIGHT, WHITE, 0.35)
    for digit in range(10):
        mask = word(canvas, str(digit), 8, digit * 20 + 10, 22)
        canvas.outline(mask, 1, strength=0.8)
        canvas.paint(mask, tone)
    return canvas.picture()


@makes("laserTrail{,Red}")
def trail(item):
    canvas = Canvas(*item.size, 1)
    tone = RIVAL if item.name.endswith("Red") else LIGHT
    across = 1 - abs(canvas.rows() * 2 - 1)
    tail = numpy.clip((1 - canvas.columns()) * 2.5, 0, 1)
    canvas.paint(across**1.6 * tail, mix(tone, WHITE, numpy.clip(across * 2 - 1.1, 0, 1)[..., None]))
    return canvas.picture()


@makes("circle_character_{blue,red}")
def disc(item):
    """Behind the faces of the heroes' cards."""
    canvas = Canvas(*item.size)
    blue = item.name.endswith("blue")
    ramp, light = (CYAN, LIGHT) if blue else (RED, RIVAL)
    body = canvas.circle(98, 98, 94)
    canvas.paint(body, NIGHT)
    canvas.paint(canvas.ring(98, 98, 91, 5), light)
    face = canvas.circle(98, 98, 87)
    away = canvas.distance(98, 70) / 130
    canvas.paint(face, ramp.at(0.62 - 0.5 * away))
    rays = numpy.arctan2(canvas.rows() - 0.62, canvas.columns() - 0.5)
    canvas.lighten(face * (numpy.sin(rays * 14) > 0.2), light, 0.07)
    return canvas.picture()
