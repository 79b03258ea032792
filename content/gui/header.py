"""The bar at the top, the shortcut menu that opens from it, the back button."""


import numpy

from builder import makes
from style.canvas import Canvas
from style.colours import CYAN, LIGHT, LINE, METAL, RIVAL, STEEL, WHITE, YELLOW, colour, mix
from style.parts import button_face, mark
from style.shapes import cut_box, regular
from style.treasure import coin_picture, crystal_picture


@makes("header_bg")
def bar(item):
    return shelf(item, colour(0x1C2F66), colour(0x07122E), LINE)


@makes("top_bar_youlose")
def lost_bar(item):
    return shelf(item, colour(0x5A1632), colour(0x1C0616), RIVAL)


def shelf(item, top, bottom, light):
    """Metal whose middle hangs lower than its ends."""
    canvas = Canvas(*item.size)
    outline = [(-4, -4), (644, -4), (644, 66), (566, 66), (552, 77), (88, 77), (74, 66), (-4, 66)]
    body = canvas.polygon(outline)
    canvas.shadow(body, 0, 3, 3, 0.6)
    canvas.paint(body, mix(top, bottom, canvas.rows()[..., None]))
    canvas.paint(canvas.line([(x, y - 3.5) for x, y in outline[2:]], 6) * body, METAL[1])
    line = canvas.line([(x, y - 6.5) for x, y in outline[2:]], 1.8)
    canvas.glow(line * body, light, 3, 0.8)
    canvas.paint(line, mix(light, WHITE, 0.1))
    canvas.lighten(body * (canvas.rows() < 0.03), WHITE, 0.25)
    return canvas.picture()


def header_key(item, name, share=0.52, ramp=STEEL, turn=0):
    canvas = Canvas(*item.size)
    width, height = item.size
    button_face(
        canvas, cut_box(2.5, 2, width - 5, height - 7, 14), CYAN if item.pressed else ramp, item.pressed, 0.45
    )
    mark(canvas, name, width / 2, height / 2 - 2 + item.pressed, width * share, turn=turn)
    return canvas.picture()


@makes("header_btn_setting")
def settings(item):
    return header_key(item, "cog", 0.6)


@makes("header_btn_back", "back_btn")
def back(item):
    return header_key(item, "arrow", 0.54, turn=180)


@makes("btn_menu")
def menu(item):
    return header_key(item, "menu", 0.5)


@makes("header_btn_shop_no_icon")
def shop(item):
    canvas = Canvas(*item.size)
    button_face(canvas, cut_box(2.5, 2, item.width - 5, item.height - 7, 13), YELLOW, item.pressed, 0.45)
    return canvas.picture()


@makes("header_btn_shop_icon", "header_shop")
def shop_icon(item):
    canvas = Canvas(*item.size)
    mark(canvas, "cart", item.width / 2 - 1, item.height / 2 - 2, item.width * 0.8, bevel=1.5)
    return canvas.picture()


@makes("header_icon_coin", "icon_coin_small", "header_premium")
def coin(item):
    return with_shadow(item, coin_picture(*item.size, min(item.size) * 0.9))


@makes("header_icon_quarzine", "icon_quarzine_small", "header_coin")
def quarzine(item):
    return with_shadow(item, crystal_picture(*item.size, min(item.size) * 0.96))


def with_shadow(item, thing):
    canvas = Canvas(*item.size, thing.detail)
    canvas.outline(thing.alpha, 1.1, strength=0.75)
    canvas.place(thing)
    return canvas.picture()


@makes("bg_menu_circle")
def quarter_disc(item):
    """From the upper left corner; the entries of the shortcut menu stand on it."""
    canvas = Canvas(*item.size)
    distance = canvas.distance(0, 0, 480 / 430)
    inside = numpy.clip((422 - distance) * 3 + 0.5, 0, 1)
    depth = numpy.clip(distance / 422, 0, 1)[..., None]
    canvas.paint(inside, mix(colour(0x0E3A78), colour(0x04122F), depth**1.5), 0.94)
    for radius, width, strength in ((418, 3, 1), (402, 1, 0.5), (290, 1, 0.3), (150, 1, 0.3)):
        line = numpy.clip((width / 2 - abs(distance - radius)) * 3 + 0.5, 0, 1)
        canvas.paint(line, LINE, strength)
    halo = numpy.clip(1 - abs(distance - 418) / 14, 0, 1) ** 2
    canvas.paint(halo * 0.5, LINE)
    canvas.lighten(inside * numpy.clip((distance - 330) / 90, 0, 1) ** 2, LINE, 0.16)
    return canvas.picture()


@makes("circle_menu_texture")
def menu_glow(item):
    canvas = Canvas(*item.size, 1)
    distance = canvas.distance(128, 128) / 128
    canvas.paint(numpy.clip(1 - distance, 0, 1) ** 2 * 0.85, LINE)
    return canvas.picture()


@makes("circle_menu_line")
def menu_ring(item):
    """Turns about the menu button, so it is broken."""
    canvas = Canvas(*item.size)
    middle = item.width / 2
    for start in range(0, 360, 90):
        arc = canvas.ring(middle, middle, 143, 3, start + 8, start + 62)
        canvas.glow(arc, LINE, 3, 0.7)
        canvas.paint(arc, LIGHT)
        canvas.paint(canvas.ring(middle, middle, 133, 1.5, start + 30, start + 88), LINE, 0.6)
    for number in range(60):
        canvas.paint(canvas.ring(middle, middle, 124, 5, number * 6, number * 6 + 0.7), LINE, 0.45)
    return canvas.picture()


@makes("btn_circle_menu")
def menu_entry(item):
    canvas = Canvas(*item.size)
    button_face(canvas, regular(item.width / 2, item.height / 2 - 1.5, 40, 8, 22.5), CYAN, item.pressed, 0.42)
    return canvas.picture()


@makes("icon_{home,stardock,crew,recruit}")
def menu_icon(item):
    canvas = Canvas(*item.size)
    name = {"home": "house", "stardock": "ship"}.get(item.name[5:], item.name[5:])
    mark(canvas, name, 28, 27, 46)
    return canvas.picture()


@makes("header_drink")
def drink(item):
    canvas = Canvas(*item.size)
    mark(canvas, "bolt", 20, 20, 34, YELLOW)
    return canvas.picture()
