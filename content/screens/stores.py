"""Shelves of coins and crystals, packs on sale, and a pack that is cut open."""

import math
from functools import cache

import numpy

from builder import makes
from gui.cards import pane
from items.geode import geode
from items.packs import FOILS, foil_bag
from items.treasure_chest import treasure
from style.canvas import Canvas
from style.colours import GOLD, NIGHT, RED, STEEL, WHITE, colour, mix
from style.sculpture import Sculpture
from style.shapes import cut_box, regular
from style.treasure import COIN, crystal_picture

SHELVES = {"coins": (0x7A4A10, 0x3A2414, 0x120A0E, 0xFFC840), "gems": (0x5A2AA4, 0x301560, 0x100624, 0xC078FF)}


@makes("shape_{coins,gems}")
def shelf(item):
    canvas = Canvas(*item.size)
    tones = [colour(tone) for tone in SHELVES[item.name.split("_")[1]]]
    outline = cut_box(6, 4, item.width - 12, item.height - 12, 22)
    canvas.shadow(canvas.polygon(outline), 0, 4, 4)
    body = pane(canvas, outline, *tones, width=2.6)
    canvas.lighten(body * numpy.clip(1 - canvas.distance(150, 110) / 130, 0, 1) ** 1.5, tones[3], 0.4)
    return canvas.picture()


@cache
def coin_seen(number, size):
    """A coin, lying in one of a few ways."""
    thing = Sculpture(COIN).turned((-26, 14, 30, -10)[number]).turned((14, 46, 60, 34)[number], 0)
    return thing.photograph(round(size * 3), round(size * 3), (0, 0), size, detail=2)


def heap(canvas, count, size, x, ground, spread):
    """Coins dropped on a pile, the hindmost first."""
    random = numpy.random.default_rng(count)
    places = []
    for number in range(count):
        level = number / count  # the last ones lie on top
        angle = number * 2.4
        reach = spread * (1 - level) ** 0.7
        places.append(
            (ground - level * spread * 0.7 + math.sin(angle) * reach * 0.22, x + math.cos(angle) * reach)
        )
    for py, px in sorted(places):
        thing = coin_seen(int(random.integers(4)), size)
        lifted = Canvas(canvas.width, canvas.height, canvas.detail)
        lifted.place(thing, px - thing.width / 2, py - thing.height / 2)
        canvas.shadow(lifted.alpha, 0, 2, 2, 0.4)
        canvas.place(lifted)


@makes("coins_{1..3}")
def coins(item):
    count, size, spread = [(2, 54, 32), (5, 44, 50), (14, 30, 62)][int(item.name[-1]) - 1]
    canvas = Canvas(*item.size, 2)
    heap(canvas, count, size, 95, 96 if count < 6 else 108, spread)
    return canvas.picture()


@makes("gems_1")
def first_crystals(item):
    return crystal_picture(*item.size, 112).picture()


@makes("gems_{2,3}")
def crystals(item):
    return geode(*item.size, *((0.7, 0.46, 4.4) if item.name.endswith("2") else (1.1, 0.4, 4.4))).picture()


@makes("{coins,gems}_{4,5}")
def full_chest(item):
    kind, number = item.name.split("_")
    return treasure(kind, *item.size, rise=0.42 if number == "4" else 0.8).picture()


@makes("pack{1..3}")
def pack_on_sale(item):
    """Name and price stand on the dark field below the bag, the number of cards on the bag itself."""
    grade = int(item.name[-1])
    ramp = FOILS[grade]
    canvas = Canvas(*item.size)
    outline = cut_box(4, 30, 192, 264, 20)
    canvas.shadow(canvas.polygon(outline), 0, 4, 4)
    pane(canvas, outline, ramp[1], ramp[0], mix(ramp[0], NIGHT, 0.7), ramp[3], width=2.6)
    canvas.paint(canvas.polygon(cut_box(12, 190, 176, 96, 12)), colour(0x040B20), 0.78)
    foil_bag(canvas, 44, 3, 112, 180, grade, stars=False)
    return canvas.picture()


@makes("pack3_glow_animation")
def pack_glow(item):
    canvas = Canvas(*item.size, 2)
    body = canvas.polygon(cut_box(24, 42, 182, 264, 20))
    canvas.glow(body, GOLD[3], 10, 1.1)
    canvas.paint(body * 0.5, GOLD[4])
    return canvas.picture()


@makes("pack3_circle_animation")
def pack_ring(item):
    canvas = Canvas(*item.size)
    ring = canvas.ring(100, 100, 84, 4)
    canvas.glow(ring, GOLD[3], 4, 1)
    canvas.paint(ring, GOLD[4])
    return canvas.picture()


def rays(item, tone, count, sharpness=1.5):
    """Beams from the middle that fade before they reach the edge."""
    canvas = Canvas(*item.size, 2)
    away = numpy.hypot((canvas.columns() - 0.5) * 2, (canvas.rows() - 0.5) * 2)
    turn = numpy.arctan2((canvas.rows() - 0.5) * item.height, (canvas.columns() - 0.5) * item.width)
    beams = (0.5 + 0.5 * numpy.cos(turn * count)) ** sharpness * (0.75 + 0.25 * numpy.cos(turn * count / 3 + 1))
    light = numpy.clip(1 - away, 0, 1)
    canvas.paint(
        numpy.clip(light**1.1 * beams * 0.85 + light**4, 0, 1), mix(tone, WHITE, light[..., None] ** 2)
    )
    return canvas


@makes("stores_pack/shine", "shine_bg")
def shine(item):
    return rays(item, colour(0x70D8FF), 15).picture()


@makes("shine_explotion")
def burst(item):
    return rays(item, colour(0xFFE080), 24, 0.8).picture()


@makes("shine_bg_versus")
def rival_shine(item):
    return rays(item, colour(0xFF5060), 18).picture()


@makes("image_starships_pack")
def section(item):
    """Stands for a section that has no picture of its own."""
    canvas = Canvas(*item.size, 2)
    for x, grade, turn in ((70, 1, 0), (350, 3, 0), (206, 2, 0)):
        foil_bag(canvas, x, 40 if grade != 2 else 14, 150, 226 if grade != 2 else 262, grade)
    return canvas.picture()


# A pack that is opened: the flap is cut off along the seam. Both parts are cut from one bag.

FLAP, WHOLE = 90, 530


def closed_pack(grade):
    """The game writes the number of cards on the label."""
    canvas = Canvas(360, WHOLE, 2)
    foil_bag(canvas, 8, 6, 344, 516, grade, stars=False)
    label = canvas.polygon(regular(180, 430, 46, 6))
    canvas.outline(label, 4)
    canvas.paint(label, NIGHT if grade == 3 else mix(FOILS[grade][4], WHITE, 0.6))
    return canvas.picture()


@makes("pack{1..3}_{up,down}")
def pack_part(item):
    whole = closed_pack(int(item.name[4]))
    return whole.crop((0, 0, 360, FLAP) if item.name.endswith("up") else (0, FLAP, 360, WHOLE))


@makes("line_scissor")
def dashes(item):
    canvas = Canvas(*item.size)
    for x in range(0, item.width, 20):
        canvas.paint(canvas.polygon([(x + 3, 1.5), (x + 15, 1.5), (x + 15, 4.5), (x + 3, 4.5)]), WHITE)
    return canvas.picture()


@makes("scissor_{open,close}")
def scissors(item):
    """They cut towards the left."""
    canvas = Canvas(*item.size)
    spread = 17 if item.name.endswith("open") else 4
    for side in (1, -1):
        sine, cosine = math.sin(math.radians(spread)) * side, math.cos(math.radians(spread))

        def place(*points):
            return [(38 + x * cosine - y * sine, 30 + x * sine + y * cosine) for x, y in points]

        ((hx, hy),) = place((19, -9 * side))
        handle = canvas.ring(hx, hy, 8, 4.6)
        canvas.outline(handle, 1.6)
        canvas.solid(handle, RED, bevel=2, brightness=0.55, roundness=1)
        blade = canvas.polygon(place((-34, 0), (0, -4), (13, -7 * side - 2), (14, -7 * side + 3), (0, 4)))
        canvas.outline(blade, 1.4)
        canvas.solid(blade, STEEL, bevel=2, brightness=0.72, contrast=0.6)
    canvas.solid(canvas.circle(38, 30, 3), GOLD, bevel=2, brightness=0.6)
    return canvas.picture()
