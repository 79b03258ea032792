"""Where heroes meet: the hall of the character battle, and the score bar of the talks."""

import numpy

from builder import makes
from gui.cards import fluid, pane
from style.canvas import Canvas
from style.colours import GREEN, LIGHT, LINE, METAL, NIGHT, RED, RIVAL, STEEL, WHITE, Ramp, colour, mix
from style.shapes import cut_box, inset
from style.space import DUSK, TIDE, planet, sky

HORIZON = 250


@makes("bg_game_character")
def hall(item):
    """A deck under a wide window, red light from the rival's side above, blue from the player's below."""
    canvas = sky(*item.size, 71, DUSK, TIDE, detail=2)
    planet(canvas, 470, 200, 150, Ramp(0x140A30, 0x45245C, 0x9A4A6C, 0xE89A70, 0xFFE8C0), 15, RIVAL, bands=8)
    window(canvas)
    deck(canvas, item)
    for x, y, tone in ((320, 40, colour(0xFF4058)), (320, item.height, LINE)):
        glow = numpy.clip(1 - canvas.distance(x, y, 1.5) / 380, 0, 1) ** 1.6
        canvas.colours += tone * (glow * 0.34)[..., None]
    canvas.colours *= (1 - 0.55 * numpy.clip(abs(canvas.columns() - 0.5) * 2 - 0.45, 0, 1) ** 1.5)[..., None]
    return canvas.picture()


def window(canvas):
    """Beams in front of the stars."""
    posts = [
        [(-10, 0), (70, 0), (20, HORIZON + 20), (-10, HORIZON + 20)],
        [(196, 0), (222, 0), (214, HORIZON), (194, HORIZON)],
    ]
    sills = [
        [(0, y), (640, y), (640, y + height), (0, y + height)] for y, height in ((-10, 32), (214, HORIZON - 200))
    ]
    for beam in [*posts, *([(640 - x, y) for x, y in post] for post in posts), *sills]:
        body = canvas.polygon(beam)
        canvas.shadow(body, 3, 5, 6, 0.6)
        canvas.solid(body, METAL, bevel=6, brightness=0.26, contrast=0.6)


def deck(canvas, item):
    """Plates that run together towards the horizon."""
    down = canvas.rows() * item.height - HORIZON
    floor = (down > 12).astype(numpy.float32)
    depth = 1 / numpy.maximum(down, 1)
    across = (canvas.columns() * item.width - 320) * depth * 3.2
    along = 900 * depth
    canvas.paint(floor, mix(colour(0x1A2450), colour(0x0B1230), numpy.clip(down / 420, 0, 1)[..., None]))
    joint = numpy.minimum(
        abs((across + 0.5) % 1 - 0.5) / depth / 3.2, abs((along + 0.5) % 1 - 0.5) / depth / depth / 900
    )
    line = numpy.clip(1.9 - joint, 0, 1) * floor
    canvas.shade(line, 0.65)
    lit = numpy.clip(1.6 - abs(joint - 2.4), 0, 1) * floor
    canvas.lighten(lit, METAL[3], 0.14)
    for radius, strength in ((1.0, 0.9), (0.86, 0.4)):
        ring = numpy.hypot((canvas.columns() * 640 - 320) / 236, (down - 210) / 128) - radius
        edge = numpy.clip(1.5 - abs(ring) * 170, 0, 1) * floor
        canvas.lighten(canvas.blur(edge, 3), LINE, 1.1 * strength)
        canvas.lighten(edge, LIGHT, strength)


@makes("rec_number")
def turns_left(item):
    """The number stands in the field from (65, 8)."""
    canvas = Canvas(*item.size)
    wings = [(2, 0), (204, 0), (184, 34), (150, 44), (56, 44), (22, 34)]
    canvas.solid(canvas.polygon(wings), METAL, bevel=4, brightness=0.36, contrast=0.6)
    plate = [(50, 0), (156, 0), (156, 54), (138, 72), (68, 72), (50, 54)]
    body = canvas.polygon(plate)
    canvas.shadow(body, 0, 2, 2)
    canvas.solid(body, STEEL, bevel=4, brightness=0.4, contrast=0.6)
    pane(canvas, inset(plate, 5), *[colour(tone) for tone in (0x123A74, 0x0A2450, 0x05132E, 0x10BCFF)], width=2)
    return canvas.picture()


@makes("game_diplomacy/bar_empty")
def score_track(item):
    canvas = Canvas(*item.size)
    outline = cut_box(1, 1, 554, 42, 14)
    body = canvas.polygon(outline)
    canvas.shadow(body, 0, 2, 1.5)
    canvas.solid(body, METAL, bevel=4, brightness=0.38, contrast=0.6)
    canvas.paint(canvas.polygon(inset(outline, 5)), colour(0x040A1E))
    return canvas.picture()


@makes("game_diplomacy/bar_{green,red}{,_win}")
def score(item):
    """The zone behind the threshold is only tinted. Each side's end has the track's cut corners."""
    canvas = Canvas(*item.size)
    ramp, corners = (GREEN, (0, 1, 1, 0)) if "green" in item.name else (RED, (1, 0, 0, 1))
    body = canvas.polygon(cut_box(0, 0, *item.size, 10, corners))
    if item.name.endswith("win"):
        canvas.paint(body, ramp[1], 0.6)
        canvas.lighten(body * (canvas.rows() < 0.08), ramp[3], 0.5)
    else:
        fluid(canvas, body, ramp, 0, 34)
    return canvas.picture()


@makes("game_diplomacy/line{,_win,_lose}")
def threshold(item):
    canvas = Canvas(*item.size)
    tone = {"line": WHITE, "line_win": GREEN[3], "line_lose": RIVAL}[item.name]
    canvas.paint(canvas.alpha + 1, NIGHT)
    canvas.paint(canvas.polygon([(1.5, 0), (4.5, 0), (4.5, 46), (1.5, 46)]), tone)
    return canvas.picture()
