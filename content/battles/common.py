"""What every battle shows: tokens on gems, lightning along lines, the energy panel, the banners of the end."""

import math

import numpy

from builder import makes
from gui.cards import pane
from items.packs import emblem
from style.canvas import Canvas
from style.colours import CYAN, GOLD, LIGHT, METAL, NIGHT, RED, RIVAL, STEEL, WHITE, YELLOW, Ramp, colour, mix
from style.effects import lightning, shards, strike
from style.glyphs import glyph
from style.parts import button_face, mark
from style.shapes import cut_box, inset, regular, star



CORNER = 0.66  # where tokens lie, as a share of their picture: the gem below has to be told


def side(name):
    """Ramp and light of whom a thing belongs to."""
    return (RED, RIVAL) if "rival" in name or "red" in name or "right" in name else (CYAN, LIGHT)


@makes("{attack,defense,damage}_{user,rival}")
def token(item):
    """Sword, shield or heart, in the corner of a gem's cell."""
    canvas = Canvas(*item.size)
    size = item.width
    ramp, light = side(item.name)
    x = y = size * CORNER
    disc = canvas.polygon(regular(x, y, size * 0.32, 8, 22.5), size * 0.03)
    canvas.shadow(disc, 0, 2, 2)
    canvas.outline(disc, 1.5)
    canvas.solid(disc, ramp, bevel=size * 0.08, brightness=0.42, contrast=0.6)
    name = {"attack": "sword", "defense": "shield", "damage": "heart"}[item.name.split("_")[0]]
    mark(canvas, name, x, y, size * 0.4)
    return canvas.picture()


@makes("counter_gems_{blue,red}")
def countdown(item):
    """A pale disc: a dark number is written on it."""
    canvas = Canvas(*item.size)
    size = item.width
    ramp, light = side(item.name)
    disc = canvas.circle(size / 2, size / 2, size * 0.34)
    canvas.shadow(disc, 0, 2, 2)
    canvas.outline(disc, 1.5)
    canvas.solid(disc, ramp, bevel=size * 0.07, brightness=0.55, contrast=0.6, roundness=1)
    canvas.paint(canvas.circle(size / 2, size / 2, size * 0.27), mix(light, WHITE, 0.72))
    return canvas.picture()


@makes("locked")
def locked_gem(item):
    canvas = Canvas(*item.size)
    size = item.width
    shape = glyph(canvas, "lock", size * 0.76, size * 0.74, size * 0.44)
    canvas.outline(shape, 2)
    canvas.solid(shape, GOLD, bevel=size * 0.06, brightness=0.55, contrast=0.7)
    return canvas.picture()


@makes("picked_gem")
def picked_ground(item):
    """It lies under the gem and fills its cell."""
    canvas = Canvas(*item.size)
    frame = cut_box(4, 4, item.width - 8, item.width - 8, 12)
    canvas.glow(canvas.line(frame, 3, closed=True), LIGHT, 2, 1.2)
    canvas.paint(canvas.polygon(frame, 2), NIGHT, 0.8)
    canvas.paint(canvas.line(frame, 2.6, closed=True), WHITE)
    return canvas.picture()


@makes("rayo_horizontal_{00..07}", "rayo_vertical_{00..07}")
def line_lightning(item):
    """It strikes, splits and fades within eight pictures."""
    canvas = Canvas(*item.size, 2)
    frame = int(item.name[-2:])
    strength = (0.7, 1, 1, 0.95, 0.85, 0.7, 0.5, 0.28)[frame]
    level = "horizontal" in item.name
    length, across = item.size if level else item.size[::-1]
    for number in range(3):
        offset = (number - 1) * across * 0.22
        path = lightning((-10, across / 2), (length + 10, across / 2), frame * 7 + number, 0.05)
        path = [(x, y + offset * numpy.sin(x / length * numpy.pi)) for x, y in path]
        path = path if level else [(y, x) for x, y in path]
        strike(canvas, path, 3.4 - number, LIGHT if number else colour(0x9CE8FF), strength * (1 - number * 0.22))
    return canvas.picture()


@makes("btn_pause", "button_pause")
def pause(item):
    canvas = Canvas(*item.size)
    width, height = item.size
    button_face(canvas, cut_box(2.5, 2, width - 5, height - 7, width * 0.23), STEEL, item.pressed, 0.45)
    mark(canvas, "pause", width / 2, height / 2 - 2 + item.pressed, width * 0.5)
    return canvas.picture()


@makes("rec_info_lateral")
def energy_panel(item):
    """Comes in from the left edge."""
    canvas = Canvas(*item.size)
    outline = [(-6, 2), (112, 2), (131, 21), (131, 379), (112, 398), (-6, 398)]
    pane(
        canvas,
        outline,
        *[colour(tone) for tone in (0x123C78, 0x0A2450, 0x05122C, 0x10BCFF)],
        width=2.4,
        strength=0.93
    )
    return canvas.picture()


@makes("btn_lateral_{character,starship}_{left,right}")
def hint_arrow(item):
    canvas = Canvas(*item.size)
    left = item.name.endswith("left")
    outline = [(-4, 4), (26, 4), (46, 24), (46, 86), (26, 106), (-4, 106)]
    outline = outline if left else [(50 - x, y) for x, y in outline]
    body = canvas.polygon(outline)
    canvas.solid(body, CYAN, bevel=4, brightness=0.4, contrast=0.6)
    canvas.rim(body, WHITE, 1, 0.5)
    mark(canvas, "chevron", 23 if left else 27, 55, 32, turn=0 if left else 180)
    return canvas.picture()


@makes("winner_pop", "looser_pop")
def end_banner(item):
    """Drawn in the middle third of a high picture."""
    canvas = Canvas(*item.size, 2)
    won = item.name == "winner_pop"
    ramp, light = (YELLOW, colour(0xFFD040)) if won else (RED, RIVAL)
    away = numpy.hypot((canvas.columns() - 0.5) * 2, (canvas.rows() - 0.5) * 2.6)
    turn = numpy.arctan2(canvas.rows() - 0.5, canvas.columns() - 0.5)
    rays = 0.5 + 0.5 * numpy.sin(turn * (18 if won else 7) + (0 if won else numpy.sin(away * 9)))
    canvas.paint(numpy.clip(1 - away, 0, 1) ** 1.5 * (0.35 + 0.45 * rays), light)
    field = ribbon(canvas, 300, ramp, GOLD if won else METAL)
    canvas.paint(
        field, mix(ramp[2], ramp[1], canvas.rows()[..., None] * 3 - 1) if won else mix(ramp[1], ramp[0], 0.4)
    )
    if not won:
        cells, edge = shards(canvas.alpha.shape, 110, 5)
        crack = numpy.clip(2.2 - edge, 0, 1) * field
        canvas.paint(crack, NIGHT, 0.7)
    crest(canvas, 320, 222, won)
    return canvas.picture()


def ribbon(canvas, y, ramp, frame):
    """Across a picture 640 wide, its middle at y, with a tail at each end. Gives the field for the words."""
    for direction in (-1, 1):
        wing = [
            (320 + direction * x, y + down)
            for x, down in ((150, -38), (316, -60), (276, -4), (316, 52), (150, 38))
        ]
        tail = canvas.polygon(wing)
        canvas.shadow(tail, 0, 4, 5)
        canvas.solid(tail, ramp, bevel=4, brightness=0.26, contrast=0.5)
    body = canvas.polygon([(62, y - 56), (578, y - 56), (560, y), (578, y + 56), (62, y + 56), (80, y)])
    canvas.shadow(body, 0, 6, 7, 0.7)
    canvas.solid(body, frame, bevel=6, brightness=0.42, contrast=0.6, gloss=0.4)
    return canvas.polygon([(78, y - 47), (562, y - 47), (546, y), (562, y + 47), (78, y + 47), (94, y)])


def crest(canvas, x, y, won, size=1.0):
    if won:
        for number in (-2, -1, 1, 2):
            place = x + (number * 40 + math.copysign(16, number)) * size, y + (abs(number) * 7 - 6) * size
            radius = (19 - abs(number) * 3) * size
            shape = canvas.polygon(star(*place, radius, radius * 0.46, 5), 1)
            canvas.outline(shape, 2, colour(0x4A1C04))
            canvas.solid(shape, GOLD, bevel=6, brightness=0.6, contrast=0.7)
    emblem(canvas, x, y - 8 * size, 40 * size, CYAN if won else RED)


@makes("change_gems_deg_{up,down}")
def scanner(item):
    canvas = Canvas(*item.size, 1)
    down = canvas.rows()
    if item.name.endswith("up"):
        canvas.paint(down**2 * 0.85, LIGHT)
    else:
        canvas.paint(numpy.clip(1 - abs(down - 0.5) * 2, 0, 1) ** 1.5, mix(LIGHT, WHITE, 0.5))
    return canvas.picture()


@makes("square_impact")
def square_impact(item):
    """Added to what lies below it."""
    canvas = Canvas(*item.size, 2)
    outline = cut_box(20, 20, 216, 216, 30)
    frame = canvas.polygon(outline) * (1 - canvas.polygon(inset(outline, 12)))
    canvas.glow(frame, colour(0xFFA030), 14, 1.3)
    canvas.paint(frame, colour(0xFFE8B0))
    canvas.paint(canvas.polygon(outline) * 0.25, colour(0xFF8020))
    return canvas.picture()


@makes("destroy_gems_circle")
def circles(item):
    canvas = Canvas(*item.size, 2)
    for radius, width, strength in ((150, 5, 1), (122, 10, 0.7), (84, 3, 0.6)):
        ring = canvas.ring(160, 160, radius, width)
        canvas.glow(ring, colour(0xFFA030), 6, strength)
        canvas.paint(ring, colour(0xFFE4A8), strength)
    return canvas.picture()
