"""After a battle: what was won, or that it was lost."""

import numpy

from battles.common import crest, ribbon
from builder import makes
from gui.cards import pane
from places.broken_world import broken_world
from places.dawn import dawn
from style.canvas import Canvas
from style.colours import GOLD, LINE, METAL, RED, RIVAL, WHITE, YELLOW, colour, mix
from style.shapes import cut_box, inset
from style.space import DUSK, EMBER, TIDE, sky


@makes("bg_win")
def bright_sky(item):
    """Dawn behind a world. The sun stands between the banner and the rewards."""
    canvas = sky(*item.size, 81, TIDE, DUSK, detail=2, glow=0.85)
    dawn(canvas, item.width / 2, item.height / 2 - 150)
    return canvas.picture()


@makes("bg_youlose")
def dark_sky(item):
    """Embers, and a world that broke. It shows between the title and the cards."""
    canvas = sky(*item.size, 91, EMBER, DUSK, detail=2, glow=0.85)
    broken_world(canvas, 262, item.height / 2 - 150, 212)
    canvas.colours *= (1 - 0.3 * canvas.rows())[..., None]
    return canvas.picture()


@makes("rec_youlose")
def title_plate(item):
    """A wide plate behind the words."""
    canvas = Canvas(*item.size, 2)
    width, height = item.size
    slope = 26
    outline = [
        (2, slope),
        (width / 2, 4),
        (width - 2, slope),
        (width - 2, height - slope),
        (width / 2, height - 6),
        (2, height - slope),
    ]
    body = canvas.polygon(outline)
    canvas.shadow(body, 0, 4, 5)
    canvas.solid(body, METAL, bevel=5, brightness=0.4, contrast=0.6, gloss=0.3)
    field = canvas.polygon(inset(outline, 7))
    canvas.paint(field, mix(RED[2], RED[0], numpy.clip(canvas.rows() * 1.2 - 0.1, 0, 1)[..., None]))
    canvas.lighten(field * numpy.clip(1 - canvas.distance(width / 2, height * 0.4, 2.4) / 110, 0, 1), RIVAL, 0.5)
    canvas.paint(canvas.line(inset(outline, 8), 2, closed=True), RIVAL, 0.9)
    return canvas.picture()


@makes("rec_win")
def victory_ribbon(item):
    """The banner that ended the battle, without its word: bright, since its title is dark."""
    canvas = Canvas(*item.size, 2)
    middle = item.height - 84
    away = numpy.hypot(canvas.columns() * 2 - 1, canvas.rows() * 2 - 1)  # 1 at the picture's edges
    canvas.paint(numpy.clip(1 - away, 0, 1) ** 1.4 * 0.7, colour(0xFFD040))
    field = ribbon(canvas, middle, YELLOW, GOLD)
    down = numpy.clip((canvas.rows() * item.height - middle) / 94 + 0.5, 0, 1)
    canvas.paint(field, YELLOW.at(0.9 - 0.34 * down))
    canvas.lighten(field * numpy.clip(1 - canvas.distance(320, middle - 30, 4) / 60, 0, 1), WHITE, 0.25)
    canvas.shade(field * numpy.clip(1 - canvas.inside(field) / 5, 0, 1), 0.3)
    crest(canvas, 320, middle - 80, True, 1.3)
    return canvas.picture()


@makes("rec_win_points")
def points_panel(item):
    """Hangs below the ribbon; numbers and a name stand on it."""
    canvas = Canvas(*item.size)
    width, height = item.size
    outline = [
        (8, -12),
        (width - 8, -12),
        (width - 24, height - 34),
        (width - 60, height - 8),
        (60, height - 8),
        (24, height - 34),
    ]
    body = canvas.polygon(outline)
    canvas.shadow(body, 0, 2, 2.5)
    canvas.solid(body, GOLD, bevel=4, brightness=0.45, contrast=0.6)
    field = canvas.polygon(inset(outline, 6))
    canvas.paint(field, mix(colour(0x123C78), colour(0x051634), canvas.rows()[..., None]))
    canvas.lighten(field * numpy.clip(1 - canvas.distance(width / 2, height * 0.4, 2.2) / 80, 0, 1), LINE, 0.28)
    canvas.shade(field * numpy.clip(1 - canvas.rows() * height / 18, 0, 1), 0.6)
    return canvas.picture()


@makes("pixel_separation_youlose")
def separator(item):
    canvas = Canvas(*item.size, 1)
    canvas.paint(numpy.clip((1 - abs(canvas.columns() * 2 - 1)) * 2.5, 0, 1), RIVAL)
    return canvas.picture()


@makes("brush_win")
def underline(item):
    canvas = Canvas(*item.size)
    along = canvas.columns()
    thickness = 0.3 * numpy.clip(along * 9, 0.2, 1) * numpy.clip((1 - along) * 3, 0.08, 1)
    stroke = numpy.clip((thickness - abs(canvas.rows() - 0.55 + 0.12 * numpy.sin(along * 5))) * item.height, 0, 1)
    canvas.paint(stroke, GOLD[3], 0.85)
    return canvas.picture()


@makes("dif_up_bg")
def shade(item):
    canvas = Canvas(*item.size, 1)
    canvas.paint((1 - canvas.rows()) ** 1.4 * 0.9, colour(0x04102C))
    return canvas.picture()


@makes("shape_{green_reward,reward}")
def reward_row(item):
    canvas = Canvas(*item.size)
    earned = "green" in item.name
    tones = (0x1E8A54, 0x0C4E3A, 0x04221E, 0x62DC58) if earned else (0x123A74, 0x0A2450, 0x05132E, 0x10BCFF)
    outline = cut_box(8, 6, item.width - 16, item.height - 16, 24, (0.3, 1, 0.3, 1))
    canvas.shadow(canvas.polygon(outline), 0, 4, 4)
    body = pane(canvas, outline, *[colour(tone) for tone in tones], width=2.4, strength=0.96)
    light = numpy.clip(1 - canvas.distance(520, 86) / 130, 0, 1) ** 1.5
    canvas.lighten(body * light, colour(tones[3]), 0.35)
    return canvas.picture()
