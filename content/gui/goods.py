"""What can be bought in popups, and the hand that points at things."""


from builder import makes
from items.kits import ENAMEL, medic_kit, tool_box
from style.canvas import Canvas
from style.colours import CYAN, GOLD, LINE, METAL, STEEL, WHITE, Ramp
from style.glyphs import glyph
from style.parts import mark
from style.sculpture import Part, Sculpture
from style.solids import ball, box, drum, egg, joined, limb, ring, turned, without

CLOTH = Ramp(0x10204A, 0x24488C, 0x3E78C4, 0x84B8EE, 0xDCF0FF)


def bunk():
    """A sleeping berth with pillow and blanket."""
    niche = without(box((0, 0, -0.3), (1.22, 0.78, 0.5), 0.14), box((0, 0.02, 0.2), (1.06, 0.6, 0.7), 0.16))
    mattress = box((0, 0.48, 0.05), (1.04, 0.16, 0.42), 0.1)
    blanket = joined(
        box((0.25, 0.34, 0.07), (0.8, 0.16, 0.44), 0.12),
        limb((-0.5, 0.27, -0.3), (-0.5, 0.27, 0.45), 0.1),
        softness=0.05,
    )
    pillow = egg((-0.8, 0.28, 0.1), (0.24, 0.13, 0.34))
    lamp = drum((-0.7, -0.36, -0.3), 0.13, 0.1)
    return Sculpture(
        Part(niche, METAL, 0.4),
        Part(joined(mattress, pillow), ENAMEL, 0.1),
        Part(blanket, CLOTH, 0.1),
        Part(lamp, Ramp(0xFFC040, 0xFFE080, 0xFFF4C0, 0xFFFFFF, 0xFFFFFF), 0, glow=0.8),
    )


def dock():
    """A ring that holds a ship by its clamps."""
    hoop = ring((0, 0, 0), 0.92, 0.13)
    plates = joined(*(turned(box((0, -0.94, 0), (0.24, 0.17, 0.2), 0.06), angle) for angle in range(0, 360, 60)))
    clamps = joined(
        *(
            turned(joined(limb((0, -0.9, 0), (0, -0.62, 0), 0.07), ball((0, -0.58, 0), 0.11)), a)
            for a in range(30, 390, 120)
        )
    )
    lights = joined(*(turned(ball((0, -0.94, 0.2), 0.06), angle) for angle in range(0, 360, 60)))
    return Sculpture(
        Part(hoop, METAL, 0.5),
        Part(plates, STEEL, 0.5),
        Part(clamps, GOLD, 0.6),
        Part(lights, Ramp(0x10BCFF, 0x80E4FF, 0xFFFFFF), 0, glow=0.9),
    )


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
    shape = glyph(canvas, "ship", 100, 80, 66, 0)
    canvas.glow(shape, LINE, 4, 0.6)
    canvas.paint(shape, LINE, 0.35)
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
