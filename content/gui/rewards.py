"""Currencies, rewards, and what the versus events show."""

from builder import makes
from gui.cards import pane
from items.chest import chest
from items.packs import foil_bag
from style.canvas import Canvas
from style.colours import (
    CYAN,
    GOLD,
    GREEN,
    LIGHT,
    LINE,
    METAL,
    NIGHT,
    PURPLE,
    RED,
    RIVAL,
    WHITE,
    YELLOW,
    colour,
    mix,
)
from style.glyphs import glyph
from style.parts import mark
from style.sculpture import Sculpture
from style.shapes import cut_box, inset, regular, star
from style.treasure import CLUSTER, COIN


def pile(item, part, places, size):
    """Several of one thing, the nearest last."""
    canvas = Canvas(*item.size)
    for x, y, scale, turn in places:
        thing = Sculpture(part).turned(turn).turned(14, 0)
        photograph = thing.photograph(*item.size, (0, 0), size * scale, detail=3)
        lifted = Canvas(*item.size)
        lifted.place(photograph, x, y)
        canvas.shadow(lifted.alpha, 0, 2, 2.5, 0.45)
        canvas.place(lifted)
    return canvas


@makes("icon_coins_reward")
def coins(item):
    return pile(item, COIN, [(-20, -12, 0.8, -30), (20, -8, 0.9, 30), (0, 14, 1, 12)], 32).picture()


@makes("icon_gems_reward")
def quarzines(item):
    return pile(item, CLUSTER, [(0, 0, 1, 0)], 56).picture()


@makes("icon_pack_{blue,red,yellow}")
def pack(item):
    canvas = Canvas(*item.size)
    grade = {"blue": 1, "red": 2, "yellow": 3}[item.name.split("_")[-1]]
    foil_bag(canvas, 19, 3, 72, 101, grade, stars=False)
    return canvas.picture()


@makes("image_reward_interrogation")
def surprise(item):
    canvas = chest().turned(24).turned(16, 0).photograph(*item.size, (0, 0), 46, detail=3)
    shape = glyph(canvas, "question", 56, 62, 52)
    canvas.glow(shape, colour(0xFFB020), 4, 0.8)
    canvas.outline(shape, 3)
    canvas.solid(shape, YELLOW, bevel=4, brightness=0.85, contrast=0.5)
    return canvas.picture()


@makes("tick_reward", "icon_circle_tick", "tick_completed")
def tick(item):
    canvas = Canvas(*item.size)
    middle = item.width / 2
    disc = canvas.circle(middle, middle - 0.5, middle - 2.5)
    canvas.shadow(disc, 0, 1.5, 1.5)
    canvas.paint(disc, WHITE)
    canvas.solid(
        canvas.circle(middle, middle - 0.5, middle - 4.5), GREEN, bevel=middle * 0.5, brightness=0.5, roundness=1
    )
    mark(canvas, "tick", middle, middle, middle * 1.12, bevel=1.6)
    return canvas.picture()


@makes("box__character_reward_animation_sc3")
def reward_glow(item):
    canvas = Canvas(*item.size)
    outline = cut_box(6, 6, item.width - 12, item.height - 12, 13)
    frame = canvas.polygon(outline) * (1 - canvas.polygon(inset(outline, 3)))
    canvas.glow(frame, GOLD[3], 4, 1.2)
    canvas.paint(frame, GOLD[4])
    return canvas.picture()


def strip(item, tones, cut=8):
    canvas = Canvas(*item.size)
    pane(
        canvas,
        cut_box(0.5, 0.5, item.width - 1, item.height - 1, cut),
        *[colour(tone) for tone in tones],
        width=1.4
    )
    return canvas.picture()


@makes("rec_reward", "rec_youwins", "rec_coin", "rec_gems")
def amount_plate(item):
    return strip(item, (0x123A74, 0x0A2450, 0x05132E, 0x1E86C8))


@makes("line_reward")
def days(item):
    """Seven days, 67 pixels apart."""
    canvas = Canvas(*item.size)
    canvas.paint(canvas.polygon(cut_box(0, 1.5, 450, 5, 2)), NIGHT)
    canvas.paint(canvas.polygon(cut_box(1, 2.5, 448, 3, 1)), LINE)
    for number in range(7):
        canvas.paint(canvas.circle(25 + 67 * number, 4, 4), WHITE)
        canvas.paint(canvas.circle(25 + 67 * number, 4, 2.4), LINE)
    return canvas.picture()


@makes("icon_ranking")
def ranking(item):
    canvas = Canvas(*item.size)
    mark(canvas, "podium", 24, 24, 42, GOLD, bevel=2)
    return canvas.picture()


@makes("icon_rewards")
def rewards(item):
    return chest().turned(24).turned(18, 0).photograph(*item.size, (0, 0), 20.5, detail=4).picture()


@makes("icon_points")
def points(item):
    """A medal with a ribbon."""
    canvas = Canvas(*item.size, 4)
    for side in (-1, 1):
        ribbon = canvas.polygon([(22.5 + side * 2, 2), (22.5 + side * 13, 0), (22.5 + side * 8, 20), (22.5, 20)])
        canvas.solid(ribbon, RED if side < 0 else PURPLE, bevel=1.5, brightness=0.5)
    disc = canvas.circle(22.5, 26, 14.5)
    canvas.outline(disc, 1.2)
    canvas.solid(disc, GOLD, bevel=4, brightness=0.55, contrast=0.7)
    canvas.solid(canvas.polygon(star(22.5, 26.4, 9, 4, 5)), YELLOW, bevel=2, brightness=0.85)
    return canvas.picture()


@makes("background_user_event_data")
def own_row(item):
    canvas = Canvas(*item.size)
    body = canvas.polygon(cut_box(0, 0, *item.size, 12, (1, 0, 1, 0)))
    canvas.paint(body, mix(colour(0x3D379B), colour(0x1C1D5C), canvas.columns()[..., None]), 0.9)
    canvas.paint(body * (canvas.rows() < 0.04), LIGHT)
    canvas.paint(body * (canvas.rows() > 0.96), LINE, 0.6)
    return canvas.picture()


@makes("reward_obteined_bg")
def earned(item):
    canvas = Canvas(*item.size, 1)
    canvas.paint(canvas.columns() ** 0.8 * 0.75, colour(0x0B7A4A))
    return canvas.picture()


@makes("box_events.9", "box_pvp.9")
def event_box(item):
    """Corners of five and ten pixels: what lies between them is stretched."""
    canvas = Canvas(*item.size)
    width = 2.2
    cut = 2.4 if "events" in item.name else 7
    outline = cut_box(0.5, 0.5, item.width - 1, item.height - 1, cut)
    body = canvas.polygon(outline)
    canvas.paint(body, mix(colour(0x10376E), colour(0x061936), canvas.rows()[..., None]), 0.97)
    canvas.paint(body * (1 - canvas.polygon(inset(outline, width))), RIVAL if "pvp" in item.name else LINE)
    return canvas.picture()


@makes("finished_events")
def finished(item):
    """A ribbon across a cover. The game writes on it."""
    canvas = Canvas(*item.size)
    ribbon = canvas.polygon([(0, 26), (340, 8), (340, 66), (0, 84)])
    canvas.shadow(ribbon, 0, 3, 3)
    canvas.solid(ribbon, RED, bevel=3, brightness=0.45, contrast=0.5)
    for y in (32, 78):
        canvas.paint(canvas.line([(0, y), (340, y - 18)], 1.6), GOLD[3])
    return canvas.picture()


@makes("{vey,zor}_{character,starship}")
def battle_kind(item):
    canvas = Canvas(*item.size)
    side, kind = item.name.split("_")
    ramp = CYAN if side == "vey" else RED
    badge = canvas.polygon(regular(40, 39, 36, 6), 2)
    canvas.shadow(badge)
    canvas.solid(badge, METAL, bevel=4, brightness=0.45, contrast=0.6)
    canvas.solid(canvas.polygon(regular(40, 39, 30, 6), 1), ramp, bevel=4, brightness=0.4, contrast=0.55)
    mark(canvas, "sword" if kind == "character" else "ship", 40, 38, 36)
    return canvas.picture()


@makes("icon_recruit_event")
def recruit(item):
    canvas = Canvas(*item.size)
    foil_bag(canvas, 14, 3, 36, 55, 3, stars=False)
    return canvas.picture()
