"""Boxes that players carry: bandages for heroes, tools for ships."""


from style.colours import GOLD, GREEN, STEEL, Ramp
from style.sculpture import Part, Sculpture
from style.solids import ball, box, drum, joined, limb, moved, ring, turned, without

ENAMEL = Ramp(0x2A3560, 0x8494BC, 0xC4D0E6, 0xF0F5FC, 0xFFFFFF)
TOOL_RED = Ramp(0x460C10, 0x94201A, 0xDA4420, 0xFF8444, 0xFFDCB0)
WOOD = Ramp(0x2C140C, 0x6A3818, 0xB0702E, 0xE0A860, 0xFCE4B8)


def medic_kit():
    """A white case with a green cross, a roll of bandage on it."""
    case = without(box((0, 0.12, 0), (0.95, 0.62, 0.34), 0.16), box((0, -0.06, 0), (1.2, 0.015, 0.5)))
    handle = without(ring((0, -0.5, 0), 0.34, 0.075), box((0, 0.2, 0), (0.8, 0.7, 0.6)))
    cross = joined(box((0, 0.28, 0.33), (0.3, 0.1, 0.05), 0.03), box((0, 0.28, 0.33), (0.1, 0.3, 0.05), 0.03))
    locks = joined(*(box((x, -0.06, 0.34), (0.1, 0.08, 0.05), 0.02) for x in (-0.6, 0.6)))
    corners = joined(*(ball((x, y, 0.2), 0.17) for x in (-0.82, 0.82) for y in (-0.38, 0.62)))
    return Sculpture(
        Part(case, ENAMEL, 0.5),
        Part(handle, STEEL, 0.5),
        Part(cross, GREEN, 0.4),
        Part(locks, GOLD, 0.8),
        Part(corners, GREEN, 0.3),
    )


def tool_box():
    """A red box from which a wrench and a hammer stick out."""
    tray = without(box((0, 0.35, 0), (0.98, 0.42, 0.36), 0.08), box((0, 0.0, 0), (0.86, 0.4, 0.25), 0.04))
    band = box((0, 0.35, 0.36), (0.99, 0.07, 0.03), 0.02)
    plate = box((0, 0.35, 0.39), (0.2, 0.14, 0.03), 0.03)
    rod = joined(
        limb((-0.9, -0.52, 0), (0.9, -0.52, 0), 0.06),
        *(limb((x, -0.5, 0), (x, 0.2, 0), 0.06) for x in (-0.9, 0.9))
    )
    grip = limb((-0.3, -0.52, 0), (0.3, -0.52, 0), 0.1)
    shaft = turned(limb((0, -0.95, 0.02), (0, 0.3, 0.02), 0.07), 20, 2, (0, 0.3, 0))
    head = turned(
        joined(drum((0, -0.98, 0.02), 0.15, 0.3, 0.04, 0), box((0.22, -0.98, 0.02), (0.14, 0.1, 0.1), 0.03)),
        20,
        2,
        (0, 0.3, 0),
    )
    jaw = without(drum((0, -0.85, 0), 0.24, 0.07, 0.03), box((0, -1.1, 0), (0.1, 0.3, 0.3)))
    wrench = turned(joined(jaw, limb((0, -0.7, 0), (0, 0.3, 0), 0.075), softness=0.08), -28, 2, (0, 0.3, 0))
    return Sculpture(
        Part(joined(tray), TOOL_RED, 0.4),
        Part(joined(band, plate), GOLD, 0.6),
        Part(rod, STEEL, 0.6),
        Part(grip, WOOD, 0.2),
        Part(moved(shaft, 0.18, 0, 0), WOOD, 0.2),
        Part(joined(moved(head, 0.18, 0, 0), moved(wrench, -0.2, 0, 0.05)), STEEL, 0.8),
    )
