"""The chest that holds rewards."""

from style.colours import CYAN, GOLD, METAL
from style.sculpture import Part, Sculpture
from style.solids import ball, box, drum, joined, turned, within


def chest(opened=0):
    """Violet metal with golden bands; the lid opens by some degrees."""
    tub = box((0, 0.38, 0), (0.95, 0.4, 0.6), 0.08)
    vault = within(drum((0, 0, 0), 0.62, 0.95, 0.08, 0), box((0, -0.42, 0), (2, 0.46, 2)))
    straps = joined(
        *(within(drum((x, 0, 0), 0.67, 0.11, 0.04, 0), box((0, -0.42, 0), (2, 0.44, 2))) for x in (-0.62, 0.62))
    )
    bands = joined(
        *(box((x, 0.38, 0), (0.11, 0.43, 0.65), 0.04) for x in (-0.62, 0.62)),
        box((0, 0.04, 0), (0.99, 0.07, 0.64), 0.03)
    )
    lock = joined(box((0, 0.08, 0.64), (0.2, 0.22, 0.07), 0.05))
    gem = ball((0, 0.08, 0.72), 0.11)
    hinge = (0, 0.0, -0.6)
    lid = [turned(part, opened, 0, hinge) for part in (vault, straps)]
    return Sculpture(
        Part(joined(tub, lid[0]), METAL, 0.4),
        Part(joined(bands, lid[1], lock), GOLD, 0.7),
        Part(gem, CYAN, 1.0, glow=0.2),
    )
