"""The battle of ships: space in two halves, bars, power meters, ice and wreckage."""

import numpy

from battles.common import side
from builder import makes
from gems import RAMPS
from gui.cards import fluid, pane
from ships.shipyard import seams
from style.canvas import Canvas
from style.colours import (
    CYAN,
    LIGHT,
    LINE,
    METAL,
    NIGHT,
    RED,
    RIVAL,
    STEEL,
    WHITE,
    Ramp,
    colour,
    mix,
)
from style.effects import discharge, fracture, frost, glint, shards
from style.glyphs import glyph
from style.parts import mark
from style.sculpture import Part, Sculpture
from style.shapes import cut_box, inset, regular
from style.solids import ball, box, drum, egg, joined, limb, ring, within, without
from style.space import DUSK, TIDE, clouds, sky

# The two halves of the scene, and the path of the divider between them
RIVALS = [(0, 0), (640, 0), (640, 458), (594, 458), (580, 444), (432, 444), (222, 15), (0, 15)]
PLAYERS = [(640, 574), (0, 574), (0, 21), (220, 21), (429, 450), (576, 450), (590, 463), (640, 463)]
DIVIDER = [(-9, 18), (221, 18), (430.5, 447), (578, 447), (592, 460.5), (649, 460.5)]


@makes("line_red_blue")
def divider(item):
    canvas = Canvas(*item.size, 2)
    body = canvas.line(DIVIDER, 9)
    canvas.shadow(body, 0, 0, 5, 0.7)
    canvas.solid(body, METAL, bevel=3, brightness=0.4, contrast=0.6)
    for shift, tone in ((-2.2, RIVAL), (2.2, LIGHT)):
        line = canvas.line([(x + shift * 0.9, y + (shift if y < 30 or y > 440 else 0)) for x, y in DIVIDER], 1.8)
        canvas.glow(line, tone, 4, 0.8)
        canvas.paint(line, mix(tone, WHITE, 0.3))
    for x, y in DIVIDER[1:4]:
        joint = canvas.polygon(regular(x, y, 10, 6))
        canvas.solid(joint, STEEL, bevel=3, brightness=0.5, contrast=0.6)
    return canvas.picture()


@makes("{blue,red}_area")
def half_tint(item):
    """A breath of colour, deeper towards the outer corner."""
    canvas = Canvas(*item.size, 1)
    players = item.name.startswith("blue")
    body = canvas.polygon(PLAYERS if players else RIVALS)
    corner = canvas.distance(*((0, 574) if players else (640, 0))) / 620
    canvas.paint(body * (0.1 + 0.22 * numpy.clip(1 - corner, 0, 1)), LINE if players else colour(0xFF3048))
    return canvas.picture()


@makes("background_game")
def space(item):
    """Repeats on all sides."""
    return sky(*item.size, 30, DUSK, TIDE, glow=0.9).picture()


def rock(seed):
    random = numpy.random.default_rng(seed)
    body = egg((0, 0, 0), random.uniform(0.7, 1, 3))
    lumps = [
        ball(point / numpy.linalg.norm(point) * 0.62, random.uniform(0.3, 0.45))
        for point in random.standard_normal((5, 3))
    ]
    craters = [
        ball(point / numpy.linalg.norm(point) * 1.05, random.uniform(0.2, 0.34))
        for point in random.standard_normal((7, 3))
    ]
    return without(joined(body, *lumps, softness=0.25), *craters, softness=0.08)


ROCK = Ramp(0x0A0C20, 0x262A48, 0x50506C, 0x8A86A0, 0xD8D2E4)


@makes("background_asteroides_small")
def asteroids(item):
    """Repeats from left to right."""
    canvas = Canvas(*item.size, 2)
    random = numpy.random.default_rng(5)
    for number in range(34):
        size = int(random.uniform(7, 17) * (2.1 if number % 9 == 0 else 1))
        photograph = Sculpture(Part(rock(number), ROCK, 0.05)).photograph(size * 3, size * 3, (0, 0), size)
        x, y = random.uniform(0, item.width), random.uniform(10, item.height - size * 3)
        for shift in (-item.width, 0):
            if -size * 3 < x + shift < item.width:
                canvas.place(photograph, x + shift, y, 0.9)
    return canvas.picture()


@makes("background-gui-{user,rival}")
def status_strip(item):
    canvas = Canvas(*item.size)
    player = item.name.endswith("user")
    outline = [(-4, 1), (266, 1), (236, 74), (-4, 74)]
    outline = outline if player else [(270 - x, 75 - y) for x, y in outline]
    tones = (0x123A74, 0x0A2450, 0x05132E, 0x10BCFF) if player else (0x6A1A34, 0x40102A, 0x1C0614, 0xFE6E6D)
    pane(canvas, outline, *[colour(tone) for tone in tones], width=2, strength=0.88)
    return canvas.picture()


@makes("game_starship/bar_{live,shield}_{empty,full}")
def ship_bar(item):
    """Stretched in its middle and leant over by the program."""
    canvas = Canvas(*item.size)
    height = item.height
    outline = [(0.5, 0.5), (59.5, 0.5), (59.5, height - 0.5), (0.5, height - 0.5)]
    if item.name.endswith("empty"):
        canvas.solid(canvas.polygon(outline), METAL, bevel=2, brightness=0.4, contrast=0.6)
        canvas.paint(canvas.polygon(inset(outline, 2.4)), colour(0x030818))
    else:
        body = canvas.polygon(inset(outline, 2))
        fluid(canvas, body, GREEN_HULL if "live" in item.name else CYAN, 2, height - 2)
    return canvas.picture()


GREEN_HULL = Ramp(0x04302C, 0x087A48, 0x1CBE54, 0x74EC60, 0xEAFFBC)


@makes("game_starship/icon_shield", "game/icon_shield")
def shield_badge(item):
    canvas = Canvas(*item.size, 4)
    shape = glyph(canvas, "shield", item.width / 2, item.height / 2, item.width * 0.9)
    canvas.outline(shape, 1.2)
    canvas.solid(shape, CYAN, bevel=4, brightness=0.6, contrast=0.7)
    return canvas.picture()


# As in the powers' animations; yellow serves two of them.
SIGNS = {"orange": "gun", "purple": "heart", "blue": "bolt", "yellow": "star"}


def tone_of(name):
    return name.rsplit("_")[-1]


@makes("power_empty_{orange,purple,blue,yellow}")
def meter(item):
    canvas = Canvas(*item.size)
    ramp = RAMPS[tone_of(item.name)]
    ring_body = canvas.circle(52, 52, 49)
    canvas.shadow(ring_body, 0, 2, 2)
    canvas.solid(ring_body, METAL, bevel=5, brightness=0.42, contrast=0.65, gloss=0.4)
    for angle in range(0, 360, 45):
        canvas.paint(canvas.ring(52, 52, 44.5, 3.2, angle + 12, angle + 33), ramp[3])
    canvas.paint(canvas.circle(52, 52, 41), NIGHT)
    face = canvas.circle(52, 52, 39.5)
    canvas.paint(face, mix(ramp[0] * 0.45, ramp[0], canvas.rows()[..., None]))
    return canvas.picture()


@makes("power_{orange,purple,blue,yellow}")
def charge(item):
    """Uncovered from below."""
    canvas = Canvas(*item.size)
    ramp = RAMPS[tone_of(item.name)]
    face = canvas.circle(39.5, 39.5, 39)
    away = canvas.distance(39.5, 39.5) / 39.5
    canvas.paint(face, ramp.at(0.72 - 0.32 * canvas.rows() + 0.1 * away))
    swirl = numpy.sin(canvas.rows() * 26 + numpy.sin(canvas.columns() * 9) * 1.6)
    canvas.lighten(face * (swirl > 0.75), ramp[3], 0.16)
    canvas.lighten(face * numpy.clip(away - 0.8, 0, 1) * 3, ramp[4], 0.5)
    return canvas.picture()


@makes("game_starship/icon_{orange,purple,blue,yellow}")
def power_icon(item):
    canvas = Canvas(*item.size)
    mark(canvas, SIGNS[tone_of(item.name)], 30, 30, 44, shadow=0.8)
    return canvas.picture()


@makes("power_fill_mask")
def never_seen(item):
    canvas = Canvas(*item.size, 1)
    canvas.paint(canvas.circle(52, 52, 52), WHITE)
    return canvas.picture()


@makes("circle_number_power")
def charges(item):
    canvas = Canvas(*item.size)
    disc = canvas.circle(17, 16.5, 15)
    canvas.shadow(disc, 0, 1, 1)
    canvas.paint(disc, WHITE)
    canvas.solid(canvas.circle(17, 16.5, 12.6), RED, bevel=6, brightness=0.5, roundness=1)
    return canvas.picture()


@makes("bg_power{1..4}")
def meter_row(item):
    """Behind the meters, at the lower right corner of the scene."""
    canvas = Canvas(*item.size)
    width, height = item.size
    outline = [(2, height + 4), (30, 30), (46, 22), (width + 4, 22), (width + 4, height + 4)]
    pane(
        canvas,
        outline,
        *[colour(tone) for tone in (0x123A74, 0x0A2450, 0x05132E, 0x10BCFF)],
        width=2,
        strength=0.85
    )
    return canvas.picture()


@makes("game_starship/tittle_turn_{user,rival}", "game_character/tittle_turn_{user,rival}")
def turn_plate(item):
    """Whose turn it is; the word is written on it."""
    canvas = Canvas(*item.size)
    ramp, light = side(item.name)
    width, height = item.size
    outline = [
        (6, 3),
        (width - 24, 3),
        (width - 6, height / 2 - 2),
        (width - 24, height - 7),
        (6, height - 7),
        (22, height / 2 - 2),
    ]
    body = canvas.polygon(outline)
    canvas.shadow(body, 0, 3, 3)
    canvas.solid(body, METAL, bevel=3, brightness=0.42, contrast=0.6)
    face = canvas.polygon(inset(outline, 4))
    canvas.paint(face, ramp.at(0.55 - 0.4 * canvas.columns() + 0.1 * canvas.rows()))
    canvas.rim(face, light, 1.2, 0.8)
    return canvas.picture()


@makes("game_starship/rec_rival_turn", "game_character/rec_rival_turn")
def cover(item):
    """Darkens the board while the rival thinks."""
    canvas = Canvas(*item.size, 1)
    soft = numpy.clip(canvas.rows() * item.height / (91 if item.height == 601 else 30), 0, 1)
    canvas.paint(soft * 0.62, colour(0x0A0418))
    stripes = (canvas.rows() * item.height + canvas.columns() * item.width) % 46 < 23
    canvas.lighten(stripes * soft, RIVAL, 0.05)
    return canvas.picture()


@makes("effect_damage_{user,rival}")
def damage(item):
    """The hull is struck. Drawn at double size."""
    canvas = Canvas(*item.size, 2)
    if item.name.endswith("user"):
        discharge(canvas, 94, 168, [(226, 258), (8, 214), (62, 44), (170, 134)], 23, LIGHT)
    else:
        discharge(canvas, 228, 100, [(96, 22), (316, 62), (268, 238), (158, 168)], 43, RIVAL)
    return canvas.picture()


@makes("effect_locked_{user,rival}")
def frozen_half(item):
    """Thick ice over a half of the scene."""
    canvas = Canvas(*item.size, 2)
    if item.name.endswith("user"):
        half, start = canvas.polygon(PLAYERS), (214, 372)
        ends, glints = [(30, 210), (120, 560), (430, 520)], [
            (70, 96),
            (180, 300),
            (318, 470),
            (40, 440),
            (520, 530),
        ]
    else:
        half, start = canvas.polygon(RIVALS), (470, 186)
        ends, glints = [(610, 20), (330, 60), (560, 420)], [
            (590, 96),
            (418, 250),
            (292, 40),
            (612, 330),
            (480, 400),
        ]
    frost(canvas, half, 8 if item.name.endswith("user") else 9)
    fracture(canvas, half, start, ends, 31)
    edge = numpy.clip(1 - canvas.inside(half) / 9, 0, 1) * half
    slope = canvas.relief(half, 9, 0.6, 1) - 0.56
    canvas.paint(edge * numpy.clip(slope * 3, 0, 1), WHITE, 0.9)
    canvas.paint(edge * numpy.clip(-slope * 2, 0, 1), colour(0x0C3C7C), 0.7)
    for number, (x, y) in enumerate(glints):
        glint(canvas, x, y, 20 - number * 2.4)
    return canvas.picture()


@makes("paralyzing_enter")
def cold_flash(item):
    canvas = Canvas(*item.size, 1)
    away = numpy.hypot((canvas.columns() - 0.5) * 1.7, (canvas.rows() - 0.5) * 1.7)
    turn = numpy.arctan2(canvas.rows() - 0.5, canvas.columns() - 0.5)
    needles = clouds(canvas.alpha.shape, 4, 40) * 0.5 + 0.25 * numpy.sin(turn * 46) + 0.25
    canvas.paint(
        numpy.clip(1.15 - away + needles * 0.3, 0, 1) * 0.9,
        mix(colour(0x7CD8FF), WHITE, numpy.clip(1 - away, 0, 1)[..., None]),
    )
    return canvas.picture()


@makes("game_starship/rec_locked")
def frozen_label(item):
    canvas = Canvas(*item.size)
    outline = cut_box(1, 1, item.width - 2, item.height - 2, 9)
    pane(canvas, outline, *[colour(tone) for tone in (0x58B8E8, 0x1E70B0, 0x0C3C74, 0xE0FAFF)], width=1.6)
    return canvas.picture()


@makes("pedazos_{00000..00011}")
def breaking_ice(item):
    """Lies over the board, cracks, and falls; drawn at double size, the board being the lower half."""
    canvas = Canvas(*item.size, 1)
    frame = int(item.name[-5:])
    top, height = 284, 284
    cells, edge = shards((height, item.width), 46, 17)
    random = numpy.random.default_rng(17)
    count = cells.max() + 1
    tone, spin = random.uniform(0, 1, count), random.uniform(-1, 1, (count, 2))
    time = max(0, frame - 3) / 8
    plate = mix(colour(0x58B4EC), colour(0xECFCFF), tone.astype(numpy.float32)[cells][..., None])
    cover_share = 0.55 + 0.3 * tone[cells]
    joint = numpy.clip((0.6 + min(frame, 4) * 0.45) - edge, 0, 1)
    plate = mix(plate, WHITE, joint[..., None])
    for number in range(count):
        own = cells == number
        rows, columns = numpy.nonzero(own)
        fall = time * (60 + 60 * abs(spin[number, 0])) + time**2 * 330
        rows_now = (rows + top + fall).astype(int)
        columns_now = (columns + spin[number, 1] * time * 40).astype(int)
        seen = (rows_now < item.height) & (columns_now >= 0) & (columns_now < item.width)
        strength = (cover_share[own] + joint[own] * 0.4)[seen].clip(0, 1) * (1 - time**3)
        place = rows_now[seen], columns_now[seen]
        canvas.alpha[place] = strength
        canvas.colours[place] = plate[own][seen] * strength[:, None]
    return canvas.picture()


def wreck(kind):
    """A plate with torn beams, a piece of hull, a bent pipe."""
    plate = Ramp(0x06080F, 0x1C2130, 0x3C4456, 0x6C768C, 0xB4BED0)  # sooty: it may be of any ship
    hot = Ramp(0x7A1400, 0xE04400, 0xFF9A20, 0xFFE080, 0xFFFFFF)
    if kind == "a":
        body = without(
            box((0, 0, 0), (0.85, 0.62, 0.13), 0.04), ball((0.95, 0.6, 0), 0.5), ball((-0.9, -0.7, 0), 0.42)
        )
        beams = joined(
            limb((-0.5, -0.3, 0.16), (0.5, -0.3, 0.16), 0.07), limb((-0.3, -0.5, 0.16), (-0.3, 0.5, 0.16), 0.07)
        )
    elif kind == "b":
        body = without(
            drum((0, 0, 0), 0.7, 0.75, 0.04, 0),
            drum((0, 0, 0), 0.56, 1, 0, 0),
            box((0, 0.7, 0), (2, 0.7, 2)),
            ball((0.8, -0.4, 0), 0.4),
        )
        beams = joined(
            limb((-0.6, -0.1, 0.5), (0.6, -0.1, 0.5), 0.06), limb((-0.2, -0.6, 0), (0.1, 0.2, 0.1), 0.07)
        )
    else:
        body = within(ring((0, 0.3, 0), 0.6, 0.22), box((0, -0.5, 0), (2, 0.9, 2)))
        beams = joined(ring((-0.6, 0.3, 0), 0.2, 0.07, 1), ring((0.6, 0.3, 0), 0.2, 0.07, 1))
    scratches = lambda points, light, colours: seams(
        points, colours, (0, (-0.4, 0.1, 0.5)), (1, (-0.2, 0.25)), width=0.02
    )
    return Sculpture(Part(body, plate, 0.4, paint=scratches), Part(beams, hot, 0.2, glow=0.25))


@makes("explosion_fragment_{a,b,c}_{00..07}")
def fragment(item):
    """Tumbles about a slanted axis, once in eight pictures."""
    kind, frame = item.name.split("_")[2:]
    turned_once = wreck(kind).turned(25, 2).turned(int(frame) * 45, 1).turned(-35, 2)
    return turned_once.photograph(*item.size, (0, 0), 40).picture()
