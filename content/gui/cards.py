"""Cards of heroes and ships, their badges, bars and slots."""

import math

import numpy
from scipy import ndimage

from builder import makes
from gems import RAMPS
from style.canvas import Canvas
from style.colours import (
    CYAN,
    GOLD,
    GREEN,
    ICE,
    LIGHT,
    LINE,
    METAL,
    NIGHT,
    RED,
    RIVAL,
    STEEL,
    WHITE,
    YELLOW,
    colour,
    mix,
)
from style.glyphs import glyph
from style.parts import mark
from style.shapes import cut_box, inset, regular, star

def pane(canvas, outline, top, middle, bottom, line, width=1.8, strength=1.0):
    """A card's ground: light comes from behind its upper half."""
    body = canvas.polygon(outline)
    down = canvas.rows()[..., None]
    shade = numpy.where(down < 0.4, mix(top, middle, down / 0.4), mix(middle, bottom, (down - 0.4) / 0.6))
    canvas.paint(body, shade, strength)
    canvas.paint(body * (1 - canvas.polygon(inset(outline, width))), line)
    return body


CARD_TONES = {
    "plain": (0x1A5CA6, 0x0F3A78, 0x051634, 0x1E86C8),
    "reserve": (0x3C4E86, 0x222F62, 0x0A1030, 0x6C82C0),
    "rival": (0xA83040, 0x681830, 0x200616, 0xFE6E6D),
    "lost": (0x5A3A66, 0x33204A, 0x100820, 0x9A5C8C),
}


@makes(
    "rec_photo_detai_bg",
    "rec_starship_detail",
    "rec_unassigned_crew.9",
    "rec_red_rival_bg",
    "rec_character_youlose.9",
)
def card(item):
    canvas = Canvas(*item.size)
    kind = (
        "plain"
        if "detai" in item.name
        else "reserve"
        if "crew" in item.name
        else "rival"
        if "red" in item.name
        else "lost"
    )
    tones = [colour(tone) for tone in CARD_TONES[kind]]
    pane(canvas, cut_box(1, 1, item.width - 2, item.height - 2, 16), *tones)
    return canvas.picture()


@makes("rec_unassigned_crew_animation.9", "rec_crew_animation", "rec_chapter_starship_animation_sc3")
def card_blink(item):
    """Laid over the card and blinked."""
    canvas = Canvas(*item.size)
    light = RIVAL if "chapter" in item.name else LIGHT
    outline = cut_box(1, 1, item.width - 2, item.height - 2, 16)
    body = canvas.polygon(outline)
    away = canvas.inside(body)
    canvas.paint(body * numpy.clip(1 - away / 22, 0, 1) ** 2 * 0.8, light)
    canvas.paint(body * (1 - canvas.polygon(inset(outline, 2.4))), mix(light, WHITE, 0.5))
    return canvas.picture()


@makes("corner_detail{,_red}", "corner_detail_card.9", "corner_win")
def corners(item):
    """Metal clasps at a card's four corners. Those of units stand before the portrait: no line joins them."""
    canvas = Canvas(*item.size)
    ramp, light = (RED, RIVAL) if "red" in item.name else (METAL, LIGHT)
    width, height = item.size
    outline = cut_box(1.5, 1.5, width - 3, height - 3, 16)
    frame = canvas.polygon(outline) * (1 - canvas.polygon(inset(outline, 2)))
    if not item.name.startswith("corner_detail") or "card" in item.name:
        canvas.paint(frame, light, 0.65)
    clasps(canvas, outline, ramp)
    return canvas.picture()


def clasps(canvas, outline, ramp=METAL, size=1.0):
    """At the corners of an outline that reaches to the canvas's edges."""
    clasp = canvas.polygon(outline) * (1 - canvas.polygon(inset(outline, 6.5 * size)))
    rows, columns = canvas.rows() * canvas.height, canvas.columns() * canvas.width
    near = numpy.maximum(
        numpy.minimum(columns, canvas.width - columns), numpy.minimum(rows, canvas.height - rows)
    )
    clasp = clasp * (near < 27 * size)
    canvas.shadow(clasp, 0.5 * size, 1.5 * size, 1.2 * size, 0.55)
    canvas.solid(clasp, ramp, bevel=2.4 * size, brightness=0.5, contrast=0.6, gloss=0.5)
    canvas.rim(clasp, WHITE, 0.8 * size, 0.4)


@makes("corner_character")
def small_corners(item):
    canvas = Canvas(*item.size)
    outline = cut_box(1, 1, 30, 30, 8)
    frame = canvas.polygon(outline) * (1 - canvas.polygon(inset(outline, 2.6)))
    canvas.solid(frame, CYAN, bevel=1.3, brightness=0.62, contrast=0.4)
    return canvas.picture()


@makes("potential_animation_sc3")
def power_band(item):
    canvas = Canvas(*item.size)
    canvas.paint((1 - canvas.rows()) ** 1.5 * 0.8, YELLOW[3])
    return canvas.picture()


@makes("star", "star_card")
def tier_star(item):
    canvas = Canvas(*item.size)
    middle = item.width / 2
    shape = canvas.polygon(star(middle, middle + 0.5, middle - 1.8, middle * 0.46, 5), 0.6)
    canvas.outline(shape, 1.2, colour(0x3A1400))
    canvas.solid(shape, GOLD, bevel=middle * 0.4, brightness=0.55, contrast=0.75, gloss=0.3)
    return canvas.picture()


def emblem(canvas, side, x, y, size):
    """The sign of a campaign: the whole shard for the Vey, its two halves for the Zor."""
    ramp, tone = (CYAN, LIGHT) if side == "vey" else (RED, RIVAL)
    badge = regular(x, y, size / 2, 6)
    body = canvas.polygon(badge, size * 0.04)
    canvas.shadow(body, 0, size * 0.04, size * 0.04)
    canvas.solid(body, METAL, bevel=size * 0.08, brightness=0.45, contrast=0.6)
    canvas.paint(canvas.polygon(regular(x, y, size * 0.4, 6)), NIGHT)
    canvas.solid(
        canvas.polygon(regular(x, y, size * 0.37, 6)), ramp, bevel=size * 0.07, brightness=0.36, contrast=0.5
    )
    reach, waist = size * 0.27, size * 0.11
    gap = 0 if side == "vey" else size * 0.055
    for direction in (-1, 1):
        lift = -direction * gap * 0.8
        half = [(x, y - reach), (x + direction * waist, y - reach * 0.2), (x, y + reach)]
        half = [(px + direction * gap, py + lift) for px, py in half]
        canvas.paint(canvas.polygon(half), mix(tone, WHITE, 0.85 if direction < 0 else 0.35))


@makes("icon_{vey,zor}")
def generation(item):
    canvas = Canvas(*item.size, 4)
    emblem(canvas, item.name[-3:], 14, 13.5, 26)
    return canvas.picture()


@makes("icon_arrow_levelup{,_animation}", "arrow_up_btn")
def level_arrow(item):
    canvas = Canvas(*item.size)
    width, height = item.size
    bright = "animation" in item.name
    for number, y in enumerate((0.34, 0.62)):
        shape = glyph(canvas, "chevron", width / 2, height * y, width * 0.68, -90)
        canvas.glow(shape, GREEN[3], 3, 1.2 if bright else 0.5)
        canvas.outline(shape, 1.6, colour(0x03231A))
        canvas.solid(shape, GREEN, bevel=3, brightness=0.85 if bright else 0.68 - 0.14 * number, contrast=0.6)
        canvas.rim(shape, WHITE, 0.9, 0.6)
    return canvas.picture()


@makes("image_slot_character", "image_slot_starship")
def empty_slot(item):
    """The outline of who might stand here."""
    canvas = Canvas(*item.size)
    if item.name.endswith("character"):
        head = canvas.circle(90, 84, 40)
        body = canvas.polygon([(12, 240), (20, 176), (54, 146), (126, 146), (160, 176), (168, 240)], 24)
        shape = numpy.maximum(head, body)
    else:
        shape = glyph(canvas, "ship", 160, 95, 172, 90)
    line = numpy.clip(1.5 - abs(canvas.inside(shape) - 1.5), 0, 1)
    canvas.paint(shape, LINE, 0.14)
    scan = (numpy.sin(canvas.rows() * item.height * math.pi / 3) > 0.2) * shape
    canvas.paint(scan, LINE, 0.1)
    canvas.glow(line, LINE, 3, 0.9)
    canvas.paint(line, LIGHT, 0.9)
    return canvas.picture()


@makes("icon_{character,weapon}_slot")
def free_place(item):
    canvas = Canvas(*item.size)
    shape = glyph(canvas, "person" if "character" in item.name else "gun", 32, 33, 50)
    canvas.glow(shape, LINE, 3, 0.5)
    canvas.paint(shape, mix(LINE, WHITE, 0.2), 0.75)
    return canvas.picture()


@makes("locked_small", "icon_locked")
def padlock(item):
    canvas = Canvas(*item.size)
    shape = glyph(canvas, "lock", item.width / 2, item.height / 2, item.width * 0.96)
    canvas.shadow(shape)
    canvas.outline(shape, 1.8)
    canvas.solid(shape, GOLD, bevel=item.width * 0.07, brightness=0.5, contrast=0.7, gloss=0.4)
    canvas.rim(shape, WHITE, 1, 0.5)
    return canvas.picture()


@makes("gui/rec_locked")
def locked_plate(item):
    """A padlock at the left; the word stands on the plate."""
    canvas = Canvas(*item.size)
    plate = cut_box(1, 1, item.width - 2, item.height - 4, 10)
    pane(canvas, plate, *[colour(tone) for tone in (0x30406E, 0x1C284E, 0x0C1430, 0x8094C4)], width=1.4)
    lock = glyph(canvas, "lock", 20, 17, 26)
    canvas.solid(lock, GOLD, bevel=2, brightness=0.55, contrast=0.6)
    return canvas.picture()


@makes("icon_{tripulation,weapons}{,_white}")
def counter_icon(item):
    canvas = Canvas(*item.size, 4)
    name = "person" if "trip" in item.name else "gun"
    mark(canvas, name, 12, 12, 21, ICE if item.name.endswith("white") else CYAN, bevel=1.2)
    return canvas.picture()


@makes("bar_{heal,blue}_{empty,full}", "bar_time_full")
def bar(item):
    canvas = Canvas(*item.size)
    outline = cut_box(0.5, 3, 39, 25, 8)
    if item.name.endswith("empty"):
        body = canvas.polygon(outline)
        canvas.solid(body, METAL, bevel=2, brightness=0.34, contrast=0.5)
        canvas.paint(canvas.polygon(inset(outline, 2.4)), colour(0x040B1E))
        return canvas.picture()
    filling = canvas.polygon(inset(outline, 3.4))
    if "time" in item.name:  # plain and dark: its text is as long as the bar
        canvas.paint(filling, CYAN.at(0.3 - 0.1 * canvas.rows()))
    else:
        fluid(canvas, filling, GREEN if "heal" in item.name else CYAN, 6.4, 24.6)
    return canvas.picture()


def fluid(canvas, mask, ramp, top, bottom):
    """A lit filling, round across its height."""
    down = numpy.clip((canvas.rows() * canvas.height - top) / (bottom - top), 0, 1)
    canvas.paint(mask, ramp.at(0.9 - 0.55 * down))
    canvas.lighten(mask * ((down > 0.1) & (down < 0.38)), WHITE, 0.28)
    canvas.lighten(mask * numpy.clip(down - 0.75, 0, 1), ramp[3], 1.2)


@makes("icon_{heal,repair}")
def small_tool(item):
    canvas = Canvas(*item.size, 4)
    if item.name.endswith("heal"):
        body = canvas.polygon(cut_box(1.5, 3, 25, 21, 4), 1)
        canvas.outline(body, 1)
        canvas.solid(body, ICE, bevel=3, brightness=0.75)
        canvas.solid(glyph(canvas, "medic", 14, 13.5, 15), GREEN, bevel=1, brightness=0.55)
    else:
        mark(canvas, "wrench", 14, 14, 25, STEEL, bevel=1.4)
    return canvas.picture()


@makes("circle_{orange,purple,blue,yellow,white,red,escudo,disparo_debil,disparo_fuerte}")
def power_badge(item):
    """The level is written on it."""
    tone = RAMPS[item.name.removeprefix("circle_")][2]
    canvas = Canvas(*item.size, 4)
    canvas.shadow(canvas.circle(15, 14.5, 13), 0, 1, 1)
    canvas.paint(canvas.circle(15, 14.5, 13.5), NIGHT)
    canvas.paint(canvas.circle(15, 14.5, 12.5), WHITE)
    face = canvas.circle(15, 14.5, 11)
    down = canvas.rows()[..., None]
    canvas.paint(face, mix(mix(tone, WHITE, 0.25), tone * 0.45, down))
    canvas.lighten(face * (canvas.distance(15, 7, 1.5) < 6), WHITE, 0.22)
    return canvas.picture()


def cell(name, width, height):
    """One of a row of slanted cells: the ends are cut straight."""
    slant, gap = 14, 1.5
    left = (gap, gap) if "start" in name else (slant + gap, gap)
    right = (width - gap, width - gap) if "end" in name else (width - gap, width - slant - gap)
    return [(left[0], 2), (right[0], 2), (right[1], height - 3), (left[1], height - 3)]


@makes("skill_empty_{start,middle,end}", "skill_full", "skill_empty_effect")
def skill_cell(item):
    canvas = Canvas(*item.size)
    outline = cell(item.name, *item.size)
    if item.name == "skill_full":
        shape = canvas.polygon(inset(outline, 3))
        fluid(canvas, shape, CYAN, 4, 40)
        canvas.rim(shape, WHITE, 1, 0.6)
    elif item.name == "skill_empty_effect":
        shape = canvas.polygon(outline)
        canvas.paint(shape * numpy.clip(1 - canvas.inside(shape) / 12, 0, 1), LIGHT, 0.9)
    else:
        shape = canvas.polygon(outline)
        canvas.solid(shape, METAL, bevel=2, brightness=0.36, contrast=0.5)
        canvas.paint(canvas.polygon(inset(outline, 2.4)), colour(0x050E26))
    return canvas.picture()


@makes("skill_empty_effect_circle1")
def turning_circle(item):
    canvas = Canvas(*item.size)
    for start in (0, 120, 240):
        arc = canvas.ring(32, 32, 26, 3, start, start + 70)
        canvas.glow(arc, LINE, 2.5, 0.9)
        canvas.paint(arc, mix(LIGHT, WHITE, 0.4))
    return canvas.picture()


@makes("interferencia_line_animation")
def scan_line(item):
    """Wanders over pictures as on an old screen."""
    canvas = Canvas(*item.size, 1)
    down = canvas.rows()
    band = numpy.exp(-(((down - 0.5) * 5) ** 2)) * 0.4
    lines = 0.7 + 0.3 * numpy.sin(down * item.height * 1.6)
    canvas.paint(band * lines + numpy.exp(-(((down - 0.5) * 60) ** 2)) * 0.4, mix(LINE, WHITE, 0.5))
    return canvas.picture()


@makes("distorsion_filter")
def noise(item):
    """Soft clouds whose red displaces pictures; the edges meet."""
    random = numpy.random.default_rng(7)
    field = sum(
        ndimage.gaussian_filter(random.standard_normal((200, 200)), (size, size * 3), mode="wrap") * size**1.6
        for size in (2, 5, 12)
    )
    field = (field - field.min()) / (field.max() - field.min())
    canvas = Canvas(*item.size, 1)
    canvas.paint(canvas.alpha + 1, field[..., None].repeat(3, 2).astype(numpy.float32))
    return canvas.picture()
