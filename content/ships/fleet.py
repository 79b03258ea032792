"""Which ship an id means."""

from random import Random

from ships.shipyard import ENGINE_BLUE, ENGINE_RED
from ships.solvanteer import (
    BLUE_FIN,
    DARK_PLATE,
    RED_FIN,
    SOOT_PLATE,
    WHITE_PLATE,
    bell,
    build,
    ram,
    solvanteer,
    solvanteer_d,
)
from ships.talonwing import PLATE, talonwing
from style.colours import GOLD, GREEN, PURPLE

MODELS = {"solvanteer": solvanteer, "solvanteer-d": solvanteer_d, "talonwing": talonwing}


def ship_named(id):
    """Ids end in a version, "solvanteer-1"; all versions look alike."""
    name = id.rpartition("-")[0]
    return MODELS[name]() if name in MODELS else tramp(name)


def tramp(name):
    """A ship that nobody has modelled yet: a known hull in colours and with a bow of its own."""
    random = Random(name)
    hull = random.choice([WHITE_PLATE, SOOT_PLATE, DARK_PLATE, PLATE])
    fins = random.choice([BLUE_FIN, GOLD, GREEN, PURPLE, RED_FIN])
    return build(hull, fins, random.choice([bell, ram])(), random.choice([ENGINE_BLUE, ENGINE_RED]))
