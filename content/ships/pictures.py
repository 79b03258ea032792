"""Ships as cards show them."""

import math

import numpy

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
    """Starts as the card's picture; the bow turns towards the viewer, who steps back from a ship that would be cut."""
    turn = -45 * int(item.name[-1])
    ship, centre = seen(item.id, turn), (0.1 * math.cos(math.radians(turn)), -0.2)
    scale = min(108, (item.height / 2 - 5) / height_from(ship, centre))
    return ship.photograph(*item.size, centre=centre, scale=scale, depth=5).picture()


def height_from(ship, centre):
    """How far it reaches up or down."""
    scale = 20
    canvas, border, _ = ship.drawing(100, 100, centre, scale, detail=2, depth=5)
    rows = numpy.flatnonzero(border.any(1)) / canvas.detail - canvas.height / 2
    return abs(rows).max() / scale
