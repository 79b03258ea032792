"""Plain pictures of the development battles, which players never see."""

import numpy

from builder import makes
from gems import RAMPS
from style.canvas import Canvas
from style.colours import GREEN, LIGHT, LINE, NIGHT, RED, STEEL, WHITE, colour
from style.glyphs import glyph
from style.shapes import cut_box, inset, regular, star

TONES = {gem: ramp[2] for gem, ramp in RAMPS.items()} | {
    "grey": colour(0x6A7890), "green": colour(0x22B455), "empty": colour(0x101A34), "full": colour(0x22B455),
    "live_full": colour(0x22B455), "shield_full": colour(0x0084F6), "lifebar": colour(0x22B455),
    "gems": colour(0x0084F6), "bg": colour(0x101A34),
}  # fmt: skip


def tone(name):
    """The tone of the longest ending that has one."""
    endings = [name.split("_", number)[-1] for number in range(name.count("_") + 1)]
    return next(TONES[ending] for ending in endings if ending in TONES)


@makes("game/bar_{live,shield}_{empty,full}", "square_progress_grey", "square_{orange,purple,blue,yellow}", "life_{empty,full}",
       "game/bar_{empty,red,white,yellow,green,blue,purple}", "stats_bg", "lifebar_bg", "lifebar", "gems_bg", "gems")  # fmt: skip
def plate(item):
    canvas = Canvas(*item.size)
    outline = cut_box(0.5, 0.5, item.width - 1, item.height - 1, min(item.size) * 0.2)
    canvas.paint(canvas.polygon(outline), WHITE, 0.6)
    canvas.paint(canvas.polygon(inset(outline, 1.2)), tone(item.name))
    return canvas.picture()


@makes("effect")
def selection(item):
    canvas = Canvas(*item.size)
    outline = cut_box(3, 3, 74, 74, 14)
    frame = canvas.polygon(outline) * (1 - canvas.polygon(inset(outline, 4)))
    canvas.glow(frame, LIGHT, 2, 0.8)
    canvas.paint(frame, WHITE)
    return canvas.picture()


@makes("flechas_{horizontales,verticales}")
def arrows(item):
    canvas = Canvas(*item.size)
    for side in (0, 180):
        turn = side + (90 if item.name.endswith("verticales") else 0)
        shift = 18 if side == 0 else -18
        x, y = (40, 40 + shift) if item.name.endswith("verticales") else (40 + shift, 40)
        canvas.paint(glyph(canvas, "play", x, y, 26, turn), WHITE)
    return canvas.picture()


@makes("game/particle")
def spark(item):
    canvas = Canvas(*item.size, 1)
    canvas.paint(numpy.clip(1 - canvas.distance(16, 16) / 16, 0, 1) ** 1.5, WHITE)
    return canvas.picture()


@makes("star_power")
def power_star(item):
    canvas = Canvas(*item.size, 1)
    canvas.paint(canvas.polygon(star(258, 250, 240, 110, 5)), LINE, 0.5)
    return canvas.picture()


@makes("circle_power_empty")
def empty_circle(item):
    canvas = Canvas(*item.size)
    canvas.paint(canvas.circle(40, 40, 38), NIGHT)
    canvas.paint(canvas.ring(40, 40, 36, 3), STEEL[3])
    return canvas.picture()


@makes("<id>_power")
def power(item):
    canvas = Canvas(*item.size)
    canvas.paint(canvas.polygon(regular(40, 40, 38, 6)), (RED if item.fields["generation"] == "zor" else GREEN)[2])
    canvas.paint(glyph(canvas, "bolt", 40, 40, 50), WHITE)
    return canvas.picture()


@makes("<id>_main")
def figure(item):
    canvas = Canvas(*item.size)
    canvas.paint(glyph(canvas, "person", 58, 150, 116), (RED if item.fields["generation"] == "zor" else GREEN)[2])
    return canvas.picture()
