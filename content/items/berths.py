"""Room for one more: a bunk for a hero, a dock for a ship."""

from items.kits import ENAMEL
from style.colours import GOLD, LINE, METAL, STEEL, Ramp
from style.glyphs import glyph
from style.sculpture import Part, Sculpture
from style.solids import ball, box, drum, egg, joined, limb, ring, turned, without

CLOTH = Ramp(0x10204A, 0x24488C, 0x3E78C4, 0x84B8EE, 0xDCF0FF)
FELT = Ramp(0x501804, 0xA83E04, 0xEA7A0E, 0xFFAE3C, 0xFFE9B0)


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
    hook = joined(limb((0.62, -0.5, -0.3), (0.62, -0.5, 0.02), 0.04), ball((0.62, -0.5, 0.02), 0.06))
    cap = joined(egg((0.62, -0.28, 0), (0.22, 0.2, 0.2)), drum((0.62, -0.17, 0.06), 0.34, 0.035, 0.02, 1))
    lamp = drum((-0.7, -0.36, -0.3), 0.13, 0.1)
    return Sculpture(
        Part(niche, METAL, 0.4),
        Part(joined(mattress, pillow), ENAMEL, 0.1),
        Part(blanket, CLOTH, 0.1),
        Part(hook, GOLD, 0.7),
        Part(cap, FELT, 0.1),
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


def awaited_ship(canvas, x, y, size):
    """The light that shows where the next ship will lie."""
    shape = glyph(canvas, "ship", x, y, size)
    canvas.glow(shape, LINE, 4, 0.6)
    canvas.paint(shape, LINE, 0.35)
