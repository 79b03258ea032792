"""Which item is which thing."""

from random import Random

from builder import makes
from items.berths import awaited_ship, bunk, dock
from items.coffee import mug
from items.kits import medic_kit, tool_box
from items.weapons import hammer, lance, light_cannon, shield_cell
from style.canvas import Canvas
from style.solids import bounds

THINGS = {
    "hero-slot": bunk,
    "ship-slot": dock,
    "item_heal_hero": medic_kit,
    "item_heal_ship": tool_box,
    "energy_drink": mug,
    "cannon-light": light_cannon,
    "cannon-vey": lance,
    "cannon-zor": hammer,
    "shield-cell": shield_cell,
}


def thing(id):
    """What has a new id looks like one of the known weapons."""
    return THINGS.get(id) or Random(id).choice([light_cannon, lance, hammer, shield_cell])


def fitted(sculpture, width, height, margin=8, detail=2):
    """As large as the picture allows."""
    low, high = bounds(sculpture.distance)
    scale = min((width - 2 * margin) / (high[0] - low[0]), (height - 2 * margin) / (high[1] - low[1]))
    return sculpture.photograph(width, height, (low + high)[:2] / 2, scale, detail, depth=6)


def laid_down(thing, width, height):
    """With its shadow and a dark edge, so that it reads on any card."""
    canvas = Canvas(width, height, thing.detail)
    canvas.shadow(thing.alpha, 0, 4, 4, 0.5)
    canvas.outline(thing.alpha, 1.4)
    canvas.place(thing)
    return canvas


@makes("<id>_<picture>")
def item_picture(item):
    picture = fitted(thing(item.id)().turned(-26).turned(-20, 0), *item.size, detail=3)
    canvas = laid_down(picture, *item.size)
    if item.id == "ship-slot":
        awaited_ship(canvas, item.width / 2, item.height / 2, 76)
    return canvas.picture()
