"""Ships as cards show them."""

import math

from builder import makes
from ships.fleet import ship_named


def seen(id, turn=0):
    """A little from above, turned about the mast."""
    return ship_named(id).turned(turn).turned(-18, 0)


@makes("<id>_game")
def side(item):
    return seen(item.id).photograph(*item.size, centre=(0.1, -0.2), scale=108, depth=5).picture()


@makes("<id>_starship_rotacion_{00000..00007}")
def turntable(item):
    """Starts as the card's picture; the bow turns towards the viewer."""
    turn = -45 * int(item.name[-1])
    middle = 0.1 * math.cos(math.radians(turn))
    return seen(item.id, turn).photograph(*item.size, centre=(middle, -0.2), scale=108, depth=5).picture()
