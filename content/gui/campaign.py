"""The map of missions, the acts, the buttons of the game services."""

import numpy

from builder import makes
from style.canvas import Canvas
from style.colours import CYAN, GOLD, GREEN, LIGHT, LINE, METAL, NIGHT, RIVAL, STEEL, WHITE, colour, mix
from style.glyphs import glyph
from style.parts import button_face, mark
from style.shapes import cut_box, inset, regular


@makes("circle_{empty,full,full_animation,full_completed}")
def mission(item):
    """A node of the map; its number is written on it, except while it is locked."""
    canvas = Canvas(*item.size)
    ramp = {"circle_empty": STEEL, "circle_full_completed": GREEN}.get(item.name, CYAN)
    calls = item.name.endswith("animation")  # for the mission that comes next
    ring = canvas.circle(39, 38, 35)
    if calls:
        canvas.glow(ring, LIGHT, 3, 1)
    else:
        canvas.shadow(ring, 0, 3, 2.5)
    canvas.solid(ring, METAL, bevel=4, brightness=0.42, contrast=0.65, gloss=0.4)
    for angle in range(0, 360, 60):
        canvas.paint(canvas.ring(39, 38, 31, 3.4, angle + 24, angle + 36), ramp[3])
    canvas.paint(canvas.circle(39, 38, 28), NIGHT)
    face = canvas.circle(39, 38, 26)
    if calls:
        canvas.glow(face, LIGHT, 2, 1)
        canvas.paint(face, mix(LIGHT, WHITE, 0.55))
        return canvas.picture()
    dim = item.name == "circle_empty"
    canvas.solid(face, ramp, bevel=12, brightness=0.2 if dim else 0.48, contrast=0.5, gloss=0.3, roundness=1)
    canvas.lighten(face * numpy.clip(1 - canvas.distance(39, 60, 1.7) / 16, 0, 1), ramp[3], 0.5)
    if dim:
        mark(canvas, "lock", 39, 38, 26, STEEL)
    return canvas.picture()


@makes("elipse_{blue,green,animation}")
def glow_below(item):
    canvas = Canvas(*item.size, 1)
    tone = {"blue": LINE, "green": GREEN[3], "animation": WHITE}[item.name.split("_")[1]]
    away = numpy.hypot((canvas.columns() - 0.5) * 2, (canvas.rows() - 0.5) * 2)
    canvas.paint(numpy.clip(1 - away, 0, 1) ** 1.2 * 0.9, tone)
    return canvas.picture()


@makes("gui/shadow")
def name_plate(item):
    """Begins under the mission's node and fades to the right."""
    canvas = Canvas(*item.size)
    body = canvas.polygon([(0, 6), (244, 6), (256, 18), (256, 70), (0, 70)])
    fading = numpy.clip((1 - canvas.columns()) * 2.2, 0, 1)
    canvas.paint(body * fading * 0.85, colour(0x051634))
    edge = canvas.line([(0, 7), (244, 7)], 1.5) + canvas.line([(0, 69), (256, 69)], 1.5)
    canvas.paint(numpy.clip(edge, 0, 1) * fading, LINE, 0.8)
    return canvas.picture()


@makes("icon_game{character,ships,diplomacy}")
def battle(item):
    canvas = Canvas(*item.size)
    name = {"character": "sword", "ships": "ship", "diplomacy": "diplomacy"}[item.name[9:]]
    mark(canvas, name, 22, 21, 36)
    return canvas.picture()


@makes("point{,_completed}")
def reward_point(item):
    canvas = Canvas(*item.size, 4)
    gem = regular(12, 12, 9.6, 4)
    if item.name.endswith("completed"):
        body = canvas.polygon(gem, 1)
        canvas.glow(body, GOLD[3], 2, 0.6)
        canvas.solid(body, GOLD, bevel=4.5, brightness=0.6, contrast=0.8, gloss=0.4)
    else:
        canvas.solid(canvas.polygon(gem, 1), STEEL, bevel=2, brightness=0.45)
        canvas.paint(canvas.polygon(inset(gem, 2)), NIGHT, 0.85)
    return canvas.picture()


@makes("arrow_single_map")
def small_arrow(item):
    canvas = Canvas(*item.size, 4)
    canvas.paint(canvas.polygon([(1, 9), (7, 1), (13, 9), (7, 6.4)]), LIGHT)
    return canvas.picture()


@makes("dif_scroll_bg")
def map_edge(item):
    canvas = Canvas(*item.size, 1)
    canvas.paint(canvas.rows() ** 1.3, colour(0x030A1C))
    return canvas.picture()


@makes("mirilla_animation")
def crosshair(item):
    canvas = Canvas(*item.size)
    shape = glyph(canvas, "crosshair", 60, 60, 112)
    canvas.glow(shape, RIVAL, 4, 0.9)
    canvas.paint(shape, mix(RIVAL, WHITE, 0.2))
    canvas.paint(canvas.circle(60, 60, 3), WHITE)
    return canvas.picture()


@makes("line_green")
def complete_frame(item):
    """Around an act's cover."""
    canvas = Canvas(*item.size)
    outline = cut_box(5, 5, item.width - 10, item.height - 10, 14)
    frame = canvas.polygon(outline) * (1 - canvas.polygon(inset(outline, 3.4)))
    canvas.glow(frame, GREEN[3], 3, 0.9)
    canvas.solid(frame, GREEN, bevel=1.6, brightness=0.75)
    return canvas.picture()


@makes("{ggs,gc}Btn{,2,Off,Off2}")
def game_services(item):
    """Signed in or out, at rest or pressed."""
    canvas = Canvas(*item.size)
    pressed, off = item.name.endswith("2"), "Off" in item.name
    ramp = STEEL if off else GREEN if item.name.startswith("ggs") else CYAN
    button_face(canvas, cut_box(2.5, 2, 59, 57, 14), ramp, pressed, 0.45)
    mark(canvas, "pad" if item.name.startswith("ggs") else "cup", 32, 29 + pressed, 36)
    return canvas.picture()
