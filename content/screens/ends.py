"""After a battle: what was won, or that it was lost."""

import numpy

from builder import makes
from gui.cards import pane
from style.canvas import Canvas
from style.colours import GOLD, METAL, RED, RIVAL, YELLOW, Ramp, colour, mix
from style.effects import shards
from style.shapes import cut_box, inset
from style.space import DUSK, EMBER, TIDE, planet, sky


@makes("bg_win")
def bright_sky(item):
    """Dawn behind a world."""
    canvas = sky(*item.size, 81, TIDE, DUSK)
    away = canvas.distance(320, 690, 1.25)
    turn = numpy.arctan2(canvas.rows() * item.height - 690, canvas.columns() * item.width - 320)
    beams = 0.72 + 0.28 * numpy.cos(turn * 22)
    canvas.colours += colour(0xFFC060) * (numpy.clip(1 - away / 700, 0, 1) ** 2.2 * beams * 0.9)[..., None]
    planet(
        canvas,
        320,
        1290,
        600,
        Ramp(0x020A20, 0x06224C, 0x12487C, 0x2C78A8, 0x78B8D8),
        12,
        colour(0xFFD890),
        light=(0, -0.85, 0.5),
    )
    return canvas.picture()


@makes("bg_youlose")
def dark_sky(item):
    """Embers, and a world that broke."""
    canvas = sky(*item.size, 91, EMBER, DUSK, glow=0.95)
    before = canvas.colours.copy()
    planet(canvas, 330, 330, 210, Ramp(0x080410, 0x281426, 0x5A2A34, 0xB4584A, 0xFFC080), 22, RIVAL)
    cells, edge = shards(canvas.alpha.shape, 150, 9)
    disc = numpy.clip((214 - canvas.distance(330, 330)), 0, 1)
    crack = numpy.clip(5.5 - edge, 0, 1) * disc
    canvas.colours = mix(canvas.colours, before * 0.6, crack[..., None])
    canvas.colours += colour(0xFF7030) * (canvas.blur(crack, 5) * disc * 0.9)[..., None]
    canvas.colours *= (1 - 0.35 * canvas.rows())[..., None]
    return canvas.picture()


@makes("rec_youlose", "rec_win")
def title_plate(item):
    """A wide ribbon behind the words."""
    canvas = Canvas(*item.size, 2)
    width, height = item.size
    won = item.name == "rec_win"
    ramp, tone = (YELLOW, GOLD[3]) if won else (RED, RIVAL)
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
    canvas.paint(
        field, mix(ramp[2], ramp[0 if not won else 1], numpy.clip(canvas.rows() * 1.2 - 0.1, 0, 1)[..., None])
    )
    canvas.lighten(field * numpy.clip(1 - canvas.distance(width / 2, height * 0.4, 2.4) / 110, 0, 1), tone, 0.5)
    canvas.paint(canvas.line(inset(outline, 8), 2, closed=True), tone, 0.9)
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
    canvas.paint(stroke, colour(0x7A3A08), 0.85)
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
