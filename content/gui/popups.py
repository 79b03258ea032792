"""Frames of popups and boxes, separators and fades, what stands in them."""

import math

import numpy

from builder import makes
from style.canvas import Canvas
from style.colours import CYAN, GOLD, ICE, LIGHT, LINE, METAL, NIGHT, RED, STEEL, WHITE, YELLOW, colour, mix
from style.glyphs import glyph
from style.parts import mark, panel
from style.shapes import cut_box, inset, regular, star


@makes("bg_popup_general")
def popup(item):
    canvas = Canvas(*item.size)
    pane = panel(
        canvas, cut_box(2, 2, item.width - 4, item.height - 4, 26), colour(0x0D2C60), colour(0x0D2C60), width=2.4
    )
    # Titles are dark: they stand on a bright plate, in the part that never stretches.
    right, bottom = item.width - 5, 86
    plate = [(5, 5), (right, 5), (right, bottom - 14), (right - 14, bottom), (19, bottom), (5, bottom - 14)]
    plate = canvas.polygon(plate) * pane
    down = numpy.clip(canvas.rows() * item.height / bottom, 0, 1)[..., None]
    canvas.shadow(plate, 0, 2, 3, 0.5)
    canvas.paint(plate, mix(CYAN[4], CYAN[3], down))
    return canvas.picture()


def bracket(canvas, points, ramp=METAL):
    shape = canvas.polygon(points, 1)
    canvas.shadow(shape, 0, 3, 3, 0.5)
    canvas.solid(shape, ramp, bevel=4, brightness=0.42, contrast=0.6, gloss=0.4)
    canvas.rim(shape, WHITE, 1, 0.35)
    return shape


def shard(canvas, x, y, height, turn=0):
    """A small glowing splinter of crystal."""
    width = height * 0.32
    points = [(0, -height / 2), (width, -height * 0.1), (0, height / 2), (-width, -height * 0.1)]
    cosine, sine = math.cos(math.radians(turn)), math.sin(math.radians(turn))
    points = [(x + a * cosine - b * sine, y + a * sine + b * cosine) for a, b in points]
    middle = points[0], points[2]
    body = canvas.polygon(points)
    canvas.glow(body, LIGHT, height * 0.2, 1.0)
    canvas.outline(body, 1.5)
    canvas.paint(body, CYAN[3])
    canvas.paint(canvas.polygon([middle[0], points[1], middle[1]]), CYAN[1])
    canvas.paint(canvas.polygon([points[0], points[1], (x, y - height * 0.06), points[3]]), CYAN[4], 0.45)


@makes("pop_up_up", "pop_up_down")
def ornament(item):
    """Metal that clasps a popup 560 wide, whose edge lies at y 42 (above) or 58 (below)."""
    canvas = Canvas(*item.size)
    for side in (1, -1):

        def place(*points):
            return [(300 + x * side, y) for x, y in points]

        bracket(
            canvas, place((100, 30), (224, 30), (252, 42), (292, 82), (292, 96), (276, 96), (244, 58), (118, 50))
        )
        bracket(canvas, place((40, 24), (150, 24), (164, 34), (150, 46), (52, 46)), STEEL)
        light = canvas.line(place((176, 38), (226, 38), (250, 48), (284, 84)), 2.2)
        canvas.glow(light, LINE, 3, 0.9)
        canvas.paint(light, LIGHT)
    crest = [(300 - 62, 30), (300 - 40, 10), (300 + 40, 10), (300 + 62, 30), (300 + 40, 54), (300 - 40, 54)]
    bracket(canvas, crest)
    canvas.paint(canvas.polygon(inset(crest, 6)), NIGHT)
    canvas.solid(canvas.polygon(inset(crest, 7.5)), STEEL, bevel=3, brightness=0.3)
    for x, height in ((-20, 22), (0, 32), (20, 22)):
        shard(canvas, 300 + x, 32, height)
    if item.name == "pop_up_up":
        return canvas.picture()
    canvas.colours, canvas.alpha = canvas.colours[::-1], canvas.alpha[::-1]
    return canvas.picture()


def small_panel(item, cut, top=0x123A74, bottom=0x06183A, width=1.8):
    canvas = Canvas(*item.size)
    panel(canvas, cut_box(0, 0, *item.size, cut), colour(top), colour(bottom), width=width, strength=0.97, glow=0)
    return canvas.picture()


@makes("rec_damage", "rec_total_damage")
def information(item):
    return small_panel(item, 6.5, 0x0F3168, 0x0F3168)


@makes("rec_info")
def tall_information(item):
    """With a bright plate at the top for a dark title. It is stretched far below that."""
    canvas = Canvas(*item.size)
    width, height = item.size
    outline = cut_box(1, 1, width - 2, height - 2, 6.5)
    pane = panel(canvas, outline, colour(0x0F3168), colour(0x0F3168), width=1.8)
    bottom = 74
    down = canvas.rows() * height
    plate = pane * canvas.polygon(inset(outline, 3)) * (down < bottom)
    canvas.paint(plate, mix(CYAN[4], CYAN[3], numpy.clip(down / bottom, 0, 1)[..., None]))
    return canvas.picture()


@makes("rec_interior_powers")
def inner_panel(item):
    return small_panel(item, 6, 0x061A3C, 0x061A3C, 1.2)


@makes("bg_popup_reward", "box_details")
def frame(item):
    """Stretched sideways: all that changes, changes from top to bottom."""
    canvas = Canvas(*item.size)
    right, bottom = item.width - 1, item.height - 1
    # A popup's stays behind the metal at its corners.
    top, cut = (14, 44) if item.name == "bg_popup_reward" else (1, 17)
    outline = [
        (18, top), (right - 17, top), (right, top + cut), (right, bottom - top - cut),
        (right - 17, bottom - top), (18, bottom - top), (1, bottom - top - cut), (1, top + cut),
    ]  # fmt: skip
    body = canvas.polygon(outline)
    down = canvas.rows()
    shade = mix(colour(0x123C78), colour(0x061838), numpy.clip(down * 1.3, 0, 1)[..., None])
    canvas.paint(body, shade, 0.97)
    for y, strength in ((0, 1.0), (item.height, 0.7)):
        canvas.lighten(body * numpy.clip(1 - abs(down * item.height - y) / 60, 0, 1) ** 2, LINE, 0.2 * strength)
    canvas.paint(body * (1 - canvas.polygon(inset(outline, 2.2))), LINE)
    inner = canvas.polygon(inset(outline, 6)) * (1 - canvas.polygon(inset(outline, 7)))
    canvas.paint(inner, LINE, 0.35)
    if item.name == "bg_popup_reward":
        height = 92 / item.height  # a bright plate for the dark title
        plate = canvas.polygon(inset(outline, 3)) * (down < height)
        canvas.paint(plate, mix(CYAN[4], CYAN[3], numpy.clip(down / height, 0, 1)[..., None]))
    return canvas.picture()


@makes("pixel_line", "pixel_line_small", "pixel_pop_up", "pixel_skills")
def separator(item):
    """Brightest in the middle, gone at the ends."""
    canvas = Canvas(*item.size, 1)
    middle = 1 - abs(canvas.columns() * 2 - 1)
    canvas.paint(numpy.clip(middle * 2.5, 0, 1) * numpy.where(canvas.rows() < 0.5, 0.95, 0.35), LINE)
    return canvas.picture()


@makes("shadow_slide_{left,right}")
def night(item):
    """Names that leave the strip over the stars vanish in the dark before they are cut. It has no edge itself."""
    canvas = Canvas(*item.size, 1)
    outwards = canvas.columns() if item.name.endswith("right") else 1 - canvas.columns()
    rows = canvas.rows()
    soft = numpy.clip((1 - outwards) * 3.5, 0, 1) * numpy.clip(numpy.minimum(rows, 1 - rows) * 5, 0, 1)
    canvas.paint(numpy.clip(outwards * 1.5, 0, 1) * soft, colour(0x040A1E))
    return canvas.picture()


@makes("shadow_box_{superior,inferior}", "shadow_{left,right}_compartment_detail")
def fade(item):
    """Content that scrolls vanishes under these edges. They end within the outline of their box."""
    canvas = Canvas(*item.size, 1)
    width, height = item.size
    ramp, box = {
        "superior": (1 - canvas.rows(), cut_box(-7, 3, width + 14, 600, 17)),
        "inferior": (canvas.rows(), cut_box(-7, height - 603, width + 14, 600, 17)),
        "left": (1 - canvas.columns(), cut_box(1, 15, 600, height - 15, 12, (0, 0, 1, 1))),
        "right": (canvas.columns(), cut_box(width - 601, 15, 600, height - 15, 12, (0, 0, 1, 1))),
    }[next(side for side in ("superior", "inferior", "left", "right") if side in item.name)]
    canvas.paint(ramp**1.4 * canvas.polygon(box), colour(0x081E44))
    return canvas.picture()


@makes("circle_loading1_empty")
def waiting(item):
    canvas = Canvas(*item.size)
    canvas.paint(canvas.circle(67.5, 67.5, 60), colour(0x04122C), 0.75)
    canvas.solid(canvas.ring(67.5, 67.5, 55, 14), STEEL, bevel=3, brightness=0.25, contrast=0.4)
    canvas.paint(canvas.ring(67.5, 67.5, 55, 8), NIGHT, 0.85)
    return canvas.picture()


@makes("loading_full_{1..4}")
def quarter(item):
    """The waiting ring's quarters, clockwise from the top."""
    canvas = Canvas(*item.size)
    start = (int(item.name[-1]) - 1) * 90 - 90
    arc = canvas.ring(67.5, 67.5, 55, 6, start + 4, start + 86)
    canvas.glow(arc, LINE, 4, 1)
    canvas.paint(arc, LIGHT)
    canvas.paint(canvas.ring(67.5, 67.5, 55, 2, start + 6, start + 84), WHITE, 0.8)
    return canvas.picture()


@makes("circle_number")
def number_badge(item):
    canvas = Canvas(*item.size)
    badge = canvas.polygon(regular(40, 39, 36, 8, 22.5), 2)
    canvas.shadow(badge)
    canvas.solid(badge, GOLD, bevel=4, brightness=0.5, contrast=0.6)
    canvas.paint(canvas.polygon(regular(40, 39, 30, 8, 22.5), 2), NIGHT)
    canvas.solid(canvas.polygon(regular(40, 39, 28.5, 8, 22.5), 2), CYAN, bevel=4, brightness=0.38, contrast=0.5)
    return canvas.picture()


@makes("corner_sale")
def sale_corner(item):
    """A ribbon around the upper left corner of a thing that begins at (16, 16); its ends go on behind."""
    canvas = Canvas(*item.size)
    near, far, over = 44, 84, 10  # where the band begins and ends along both edges, and how far it stands off
    fold = [(near, over), (far, over), (far + 7, 17), (near + 7, 17)]
    for end in (fold, [(y, x) for x, y in fold]):
        canvas.paint(canvas.polygon(end), RED[0])
    band = canvas.polygon([(near, over), (far, over), (over, far), (over, near)])
    canvas.shadow(band, 1.5, 2.5, 2.2, 0.6)
    canvas.solid(band, RED, bevel=2.5, brightness=0.52, contrast=0.5)
    across = (
        canvas.columns() * item.width + canvas.rows() * item.height - over
    )  # the band's near edge is at "near"
    for edge in (near + 7, far - 7):
        canvas.paint(band * numpy.clip(1.6 - abs(across - edge), 0, 1), GOLD[3])
    end = numpy.minimum(canvas.columns() * item.width, canvas.rows() * item.height) - over
    canvas.shade(band * numpy.clip(1 - end / 11, 0, 1), 0.55)
    canvas.lighten(band * numpy.clip(1 - abs(end - 14) / 5, 0, 1), WHITE, 0.16)
    mark(canvas, "star", 37, 37, 24, GOLD, turn=-45)
    return canvas.picture()


@makes("rec_prize_sale")
def sale_tag(item):
    canvas = Canvas(*item.size)
    tag = canvas.polygon(cut_box(1, 1, 48, 43, 12))
    canvas.shadow(tag, 0, 1.5, 1.2)
    canvas.solid(tag, RED, bevel=3, brightness=0.5, contrast=0.5, gloss=0.2)
    return canvas.picture()


@makes("power_elipse_{1..5}")
def power_ring(item):
    """Around a power that can be launched: rings that light up one after the other."""
    canvas = Canvas(*item.size)
    middle, number = item.width / 2, int(item.name[-1])
    ring = canvas.ring(middle, middle, middle - 6, 3.2 - number * 0.35)
    canvas.glow(ring, LIGHT, 4, 0.9 - number * 0.1)
    canvas.paint(ring, mix(WHITE, LINE, number / 5), 1 - number * 0.12)
    return canvas.picture()


@makes("icon_powerup")
def power_symbol(item):
    canvas = Canvas(*item.size)
    burst = canvas.polygon(star(32, 32, 30, 17, 8))
    canvas.glow(burst, colour(0xFFB020), 3, 0.6)
    canvas.solid(burst, GOLD, bevel=6, brightness=0.5, contrast=0.7)
    mark(canvas, "bolt", 32, 32, 38)
    return canvas.picture()


@makes("icon_btn_{fb,google}", "icon_achievements")
def account_icon(item):
    canvas = Canvas(*item.size)
    name = {"icon_btn_fb": "crew", "icon_btn_google": "person", "icon_achievements": "cup"}[item.name]
    mark(canvas, name, 35, 34, 54, GOLD if name == "cup" else ICE)
    return canvas.picture()


@makes("box_login", "box_register")
def input_box(item):
    """Two or three fields below each other, 80 high."""
    canvas = Canvas(*item.size)
    panel(canvas, cut_box(1, 1, item.width - 2, item.height - 2, 14), colour(0x071C42), colour(0x071C42), glow=0.4)
    for y in range(80, item.height, 80):
        canvas.paint(canvas.line([(14, y), (item.width - 14, y)], 1.2), LINE, 0.5)
    return canvas.picture()


@makes("disabler_corner")
def corner_cover(item):
    canvas = Canvas(*item.size)
    canvas.paint(1 - canvas.circle(16, 16, 16), colour(0))
    return canvas.picture()


@makes("arrow_recruit")
def down_arrow(item):
    canvas = Canvas(*item.size)
    shape = glyph(canvas, "arrow", 60, 55, 100, 90)
    canvas.glow(shape, colour(0xFFC030), 5, 0.8)
    canvas.outline(shape, 3)
    canvas.solid(shape, YELLOW, bevel=9, brightness=0.6, contrast=0.7)
    canvas.rim(shape, WHITE, 1.5, 0.5)
    return canvas.picture()
