"""Which picture shows which ship, and from where."""

from builder import makes
from ships.solvanteer import solvanteer, solvanteer_d
from ships.talonwing import talonwing

SHIPS = {"solvanteer-1": solvanteer, "solvanteer-d-1": solvanteer_d, "talonwing-1": talonwing}


def seen(id, turn=0):
    """A little from above, turned about the mast."""
    return SHIPS[id]().turned(turn).turned(14, 0)


@makes(*(f"{id}_game" for id in SHIPS))
def side(item):
    return seen(item.id).photograph(*item.size, centre=(0.1, -0.1), scale=108, depth=5).picture()
