"""What can be bought in popups, and the hand that points at things."""

from builder import makes
from items.berths import awaited_ship, bunk, dock
from items.kits import ENAMEL, medic_kit, tool_box
from style.canvas import Canvas
from style.colours import CYAN, WHITE
from style.parts import mark
from style.sculpture import Part, Sculpture
from style.solids import drum, egg, joined, limb


def with_plus(canvas, x, y):
    disc = canvas.circle(x, y, 21)
    canvas.shadow(disc)
    canvas.paint(disc, WHITE)
    canvas.solid(canvas.circle(x, y, 18), CYAN, bevel=8, brightness=0.5, roundness=1)
    mark(canvas, "plus", x, y, 22)


@makes("image_buy_character_slot")
def crew_slot(item):
    canvas = bunk().turned(16).turned(10, 0).photograph(*item.size, (0, 0), 74, detail=3)
    with_plus(canvas, 170, 130)
    return canvas.picture()


@makes("image_buy_ship_slot")
def ship_slot(item):
    canvas = dock().turned(-24).turned(12, 0).photograph(*item.size, (0, 0), 70, detail=3)
    awaited_ship(canvas, 100, 80, 66)
    with_plus(canvas, 160, 130)
    return canvas.picture()


@makes("image_buy_heal")
def heal(item):
    return medic_kit().turned(18).turned(12, 0).photograph(*item.size, (0, -0.02), 84, detail=3).picture()


@makes("image_buy_repair")
def repair(item):
    return tool_box().turned(18).turned(12, 0).photograph(*item.size, (0, -0.12), 76, detail=3).picture()


@makes("hand")
def hand(item):
    """A white glove that points to the right."""
    palm = egg((-0.25, 0.08, 0), (0.36, 0.33, 0.2))
    finger = limb((-0.05, -0.13, 0.05), (0.78, -0.13, 0.08), 0.115, 0.1)
    curled = joined(*(egg((0.12 - i * 0.03, 0.05 + i * 0.155, 0.12), (0.2, 0.088, 0.16)) for i in range(3)))
    thumb = limb((-0.3, -0.14, 0.2), (0.1, -0.28, 0.26), 0.1, 0.085)
    glove = joined(palm, finger, curled, thumb, softness=0.05)
    cuff = joined(limb((-0.6, -0.14, 0), (-0.6, 0.3, 0), 0.14), softness=0.05)
    sleeve = drum((-0.86, 0.08, 0), 0.27, 0.2, 0.08, 0)
    thing = Sculpture(Part(joined(glove, cuff, softness=0.06), ENAMEL, 0.2), Part(sleeve, CYAN, 0.4))
    photograph = thing.photograph(*item.size, (-0.08, 0.05), 46, detail=3)
    canvas = Canvas(*item.size)
    canvas.shadow(photograph.alpha, 0, 2, 2)
    canvas.outline(photograph.alpha, 1.6)
    canvas.place(photograph)
    return canvas.picture()
