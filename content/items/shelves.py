"""The store's sections: whom to hire, what to buy."""

from builder import makes
from heroes.pictures import HEROES
from items.berths import awaited_ship, bunk, dock
from items.kits import medic_kit, tool_box
from items.packs import emblem
from items.pictures import fitted, laid_down
from style.canvas import Canvas
from style.colours import CYAN, GOLD, METAL, PURPLE, RED
from style.shapes import cut_box, inset

GOODS = {"slots": bunk, "slots-ship": dock, "heal": medic_kit, "repair": tool_box}
# Where three things stand: left, right, and in front of both
PLACES = [(128, 128, 0.82, 18), (432, 128, 0.82, -18), (280, 156, 1.0, 0)]


@makes("<id>_pack")
def section(item):
    canvas = Canvas(*item.size, 3)
    if item.fields["type"] in GOODS:
        stock(canvas, item.fields["type"])
    else:
        line_up(canvas, item.fields["recruits"], item.fields["generation"])
    return canvas.picture()


def stock(canvas, kind):
    for x, y, size, turn in PLACES:
        width, height = round(270 * size), round(280 * size)
        thing = fitted(GOODS[kind]().turned(turn - 8).turned(-16, 0), width, height, detail=3)
        canvas.place(laid_down(thing, width, height), x - width / 2, y - height / 2)
        if kind == "slots-ship":
            awaited_ship(canvas, x, y, 110 * size)


def line_up(canvas, recruits, generation):
    """Three whom the packs hold, behind a counter: the two likeliest, and the rarest between them."""
    heroes = [id for id in recruits if id in HEROES]
    for name, x, height in zip(heroes[:2] + heroes[-1:], (112, 448, 280), (236, 236, 268)):
        width = round(height * 1.1)
        hero = HEROES[name].portrait(width, height, HEROES[name].hips)
        canvas.place(laid_down(hero, width, height), x - width / 2, 274 - height)
    counter(canvas, {"vey": CYAN, "zor": RED}.get(generation, PURPLE))


def counter(canvas, ramp):
    outline = cut_box(18, 250, 524, 44, 14)
    body = canvas.polygon(outline)
    canvas.shadow(body, 0, 3, 4)
    canvas.solid(body, METAL, bevel=4, brightness=0.42, contrast=0.6)
    canvas.solid(canvas.polygon(inset(outline, 6)), ramp, bevel=3, brightness=0.4, contrast=0.4)
    canvas.paint(canvas.line([(34, 272), (526, 272)], 3), GOLD[2], 0.9)
    emblem(canvas, 280, 262, 36, ramp)
