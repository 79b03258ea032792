"""Before a battle: the panel on the chosen unit, the comparison of colours."""

import math

from builder import makes
from gems import RAMPS
from gui.cards import pane
from style.canvas import Canvas
from style.colours import GREEN, LINE, NIGHT, RED, WHITE, colour, mix

PANEL = (0x123A74, 0x0A2450, 0x05132E, 0x10BCFF)
SLOTS = {"left": 112, "center": 320, "right": 528}  # middles of the three places above the panel


@makes("select_hero_{left,center,right}", "select_ship")
def chosen(item):
    """Points up at the slot of the unit that it tells about."""
    canvas = Canvas(*item.size)
    width, height = item.size
    outline = [
        (4, 38),
        (20, 22),
        (width - 20, 22),
        (width - 4, 38),
        (width - 4, height - 20),
        (width - 20, height - 4),
        (20, height - 4),
        (4, height - 20),
    ]
    if "hero" in item.name:
        middle = SLOTS[item.name.split("_")[-1]]
        outline[2:2] = [(middle - 24, 22), (middle, 2), (middle + 24, 22)]
    pane(canvas, outline, *[colour(tone) for tone in PANEL], width=2.2, strength=0.95)
    return canvas.picture()


CORNERS = {
    "yellow": (110, 37),
    "white": (192, 78),
    "red": (186, 169),
    "purple": (110, 215),
    "orange": (34, 172),
    "blue": (32, 82),
}
MIDDLE = 110, 127


@makes("hexagon_comparation")
def chart(item):
    """Six axes, one for each colour of gems; the program draws both heroes' damage on it."""
    canvas = Canvas(*item.size)
    outline = list(CORNERS.values())
    canvas.paint(canvas.polygon(outline), mix(colour(0x123A74), colour(0x05132E), canvas.rows()[..., None]), 0.95)
    for share in (0.25, 0.5, 0.75, 1):
        ring = [(MIDDLE[0] + (x - MIDDLE[0]) * share, MIDDLE[1] + (y - MIDDLE[1]) * share) for x, y in outline]
        canvas.paint(canvas.line(ring, 2 if share == 1 else 1, closed=True), LINE, 0.9 if share == 1 else 0.4)
    for label, (x, y) in CORNERS.items():
        canvas.paint(canvas.line([MIDDLE, (x, y)], 1), LINE, 0.5)
        away = math.dist((x, y), MIDDLE)
        px, py = (
            middle + (place - middle) * (away + 15) / away for place, middle in ((x, MIDDLE[0]), (y, MIDDLE[1]))
        )
        disc = canvas.circle(px, py, 11)
        canvas.outline(disc, 1.5)
        canvas.solid(disc, RAMPS[label], bevel=8, brightness=0.52, contrast=0.7, roundness=1)
    return canvas.picture()


@makes("point_{red,green}")
def marker(item):
    canvas = Canvas(*item.size, 4)
    ramp = RED if item.name.endswith("red") else GREEN
    canvas.paint(canvas.circle(12, 12, 10), NIGHT, 0.8)
    canvas.paint(canvas.circle(12, 12, 8.6), WHITE)
    canvas.solid(canvas.circle(12, 12, 7), ramp, bevel=4, brightness=0.6, roundness=1)
    return canvas.picture()
