"""Buttons that carry a text or a mark."""

import numpy

from builder import makes
from style.canvas import Canvas
from style.colours import CYAN, GREEN, LIGHT, NIGHT, PURPLE, RED, STEEL, WHITE, YELLOW, colour
from style.glyphs import glyph
from style.parts import button_face, light_band, mark
from style.shapes import cut_box

SKINS = {"blue": CYAN, "yellow": YELLOW, "red": RED, "purple": PURPLE, "green": GREEN, "achievment": STEEL}


@makes("btn_{blue,yellow,red,purple,green,achievment}")
def button(item):
    canvas = Canvas(*item.size)
    ramp = SKINS[item.name.split("_")[1]]
    outline = cut_box(4, 3, item.width - 8, item.height - 10, 17)
    button_face(canvas, outline, ramp, item.pressed, depth=0.12 if ramp is YELLOW else 0)
    return canvas.picture()


@makes("btn_standar")
def standard_button(item):
    canvas = Canvas(*item.size)
    button_face(canvas, cut_box(4, 3, item.width - 8, item.height - 10, 17), CYAN, item.pressed)
    return canvas.picture()


@makes("btn_blue_{left,right}")
def half_button(item):
    """Two of them overlap by their height: the left one ends and the right one begins in the same slant."""
    canvas = Canvas(*item.size)
    left, right, top, bottom, cut = 4, item.width - 4, 3, item.height - 7, 17
    slant = bottom - top
    if item.name.startswith("btn_blue_left"):
        outline = [(left, top + cut), (left + cut, top), (right, top), (right - slant, bottom), (left + cut, bottom),
                   (left, bottom - cut)]  # fmt: skip
    else:
        outline = [(left + slant, top), (right - cut, top), (right, top + cut), (right, bottom - cut),
                   (right - cut, bottom), (left, bottom)]  # fmt: skip
    button_face(canvas, outline, CYAN, item.pressed)
    return canvas.picture()


@makes("btn_character", "btn_weapons")
def tab(item):
    """Two tabs side by side, cut in one slant."""
    canvas = Canvas(*item.size)
    right, bottom, slant = item.width - 3, item.height - 4, 38
    if "character" in item.name:
        right -= 14
        outline = [(3, 14), (13, 4), (right - slant, 4), (right, bottom), (3, bottom)]
    else:
        outline = [(3, 4), (right - 10, 4), (right, 14), (right, bottom), (3 + slant, bottom)]
    button_face(canvas, outline, CYAN if item.pressed else STEEL, not item.pressed)
    return canvas.picture()


def key(item, ramp, name, share=0.5, turn=0, cut=0.24):
    """A square button with a mark."""
    canvas = Canvas(*item.size)
    width, height = item.size
    button_face(canvas, cut_box(2.5, 2, width - 5, height - 7, width * cut), ramp, item.pressed, gloss=0.45)
    sunk = 1.5 if item.pressed else 0
    mark(canvas, name, width / 2, height / 2 - 2.5 + sunk, width * share, turn=turn, bevel=width * 0.03)
    return canvas


@makes("btn_info")
def info(item):
    return key(item, CYAN, "info", 0.44).picture()


@makes("btn_red_x")
def close(item):
    return key(item, RED, "cross", 0.44).picture()


@makes("btn_delete")
def delete(item):
    return key(item, RED, "cross", 0.42).picture()


@makes("btn_add")
def add(item):
    return key(item, GREEN, "plus", 0.5).picture()


@makes("btn_buy_slot")
def buy(item):
    return key(item, YELLOW, "plus", 0.5).picture()


@makes("arrow_{left,right}_nav")
def page_arrow(item):
    canvas = Canvas(*item.size)
    turn = 180 if "left" in item.name else 0
    shape = glyph(canvas, "chevron", 18, 24, 36, turn)
    canvas.glow(shape, LIGHT, 4, 0.9 if item.pressed else 0.5)
    canvas.outline(shape, 1.6)
    canvas.solid(shape, CYAN, bevel=4, brightness=0.8 if item.pressed else 0.62, contrast=0.7)
    canvas.rim(shape, WHITE, 1, 0.5)
    return canvas.picture()


@makes("btn_{sound,music,notification}_{off,on}")
def switch(item):
    """Lit when it is on, dark and crossed out when it is off."""
    on = item.name.endswith("_on")
    name = {"sound": "sound", "music": "note", "notification": "bell"}[item.name.split("_")[1]]
    canvas = Canvas(*item.size)
    button_face(canvas, cut_box(4, 3, 92, 90, 22), CYAN if on else STEEL, not on, gloss=0.45)
    mark(canvas, name, 50, 47, 50)
    if not on:
        stroke = canvas.line([(25, 72), (75, 22)], 7)
        canvas.outline(stroke, 2.5)
        canvas.solid(stroke, RED, bevel=2, brightness=0.7)
    return canvas.picture()


@makes("shadow_btn_{blue,green,red}")
def amount_badge(item):
    canvas = Canvas(*item.size)
    tone = {"blue": 0x04305E, "green": 0x044630, "red": 0x5A0A1E}[item.name.split("_")[-1]]
    badge = canvas.polygon(cut_box(0, 0, item.width, item.height, 6))
    canvas.paint(badge, colour(tone), 0.82)
    canvas.paint(badge * (canvas.rows() < 0.07), NIGHT, 0.6)
    return canvas.picture()


@makes("line_brush", "stores_pack/brush")
def stroke_out(item):
    """A brush stroke through an old price."""
    canvas = Canvas(*item.size)
    along = canvas.columns()
    middle = 0.62 - 0.24 * along + 0.05 * numpy.sin(along * 9)
    thickness = 0.27 * numpy.clip(along * 12, 0.3, 1) * numpy.clip((1 - along) * 5, 0.12, 1)
    bristles = 0.8 + 0.2 * numpy.sin(canvas.rows() * 70 + along * 5)
    stroke = numpy.clip((thickness - abs(canvas.rows() - middle)) * item.height / 0.8, 0, 1)
    canvas.paint(stroke * bristles, colour(0xFF3B3F))
    return canvas.picture()


@makes("effect_{levelup,engage}_animation")
def sweep(item):
    canvas = Canvas(*item.size, 1)
    light_band(
        canvas, colour(0xE0FBFF if "levelup" in item.name else 0xFFFBDC), slant=0.55, width=0.24, strength=0.7
    )
    return canvas.picture()


@makes("effect_shine_menu_animation")
def wide_sweep(item):
    canvas = Canvas(*item.size, 1)
    light_band(canvas, colour(0xEAF8FF), slant=0.5, width=0.26, strength=0.55)
    return canvas.picture()


@makes("circle_alert{,_icon}")
def alert(item):
    canvas = Canvas(*item.size)
    badge = canvas.circle(25, 24, 20)
    canvas.shadow(badge, 0, 2, 2)
    canvas.paint(badge, WHITE)
    face = canvas.circle(25, 24, 17)
    canvas.solid(face, RED, bevel=9, brightness=0.56, contrast=0.6, gloss=0.5, roundness=1)
    if item.name.endswith("icon"):
        mark(canvas, "alert", 25, 24, 24)
    return canvas.picture()


@makes("rectBtn")
def white(item):
    canvas = Canvas(*item.size, 1)
    canvas.paint(canvas.alpha + 1, WHITE)
    return canvas.picture()
