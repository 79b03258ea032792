"""Dock coffee: a mug that should not be opened indoors."""

from items.kits import ENAMEL
from style.colours import CYAN, GOLD, STEEL, Ramp
from style.sculpture import Part, Sculpture
from style.solids import drum, hull, joined, moved, ring, without

BREW = Ramp(0xB85C06, 0xF59A0C, 0xFFCB2E, 0xFFF5B0, 0xFFFFFF)


def mug():
    """Enamel with a steel rim, a lightning on its front and something bright inside."""
    pot = without(drum((0, 0, 0), 0.66, 0.78, 0.12, 1), drum((0, -0.5, 0), 0.55, 0.6, 0.05, 1))
    handle = without(ring((0.72, 0.02, 0), 0.36, 0.1), drum((0, 0, 0), 0.62, 0.8, 0, 1))
    rims = joined(ring((0, -0.74, 0), 0.61, 0.065, 1), drum((0, 0.74, 0), 0.69, 0.07, 0.03, 1))
    surface = drum((0, -0.5, 0), 0.56, 0.06, 0, 1)
    upper = hull([(0.08, -0.42), (-0.24, 0.08), (0.06, 0.08), (0.14, -0.12)], 0.1, 0.02)
    lower = hull([(-0.08, 0.5), (0.24, -0.02), (-0.06, -0.02), (-0.14, 0.14)], 0.1, 0.02)
    return Sculpture(
        Part(pot, CYAN, 0.6),
        Part(handle, ENAMEL, 0.5),
        Part(rims, STEEL, 0.8),
        Part(surface, BREW, 0.2, glow=0.05),
        Part(moved(joined(upper, lower), 0, 0, 0.62), GOLD, 0.6, glow=0.25),
    )
