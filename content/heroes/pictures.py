"""Which picture shows which hero, and from where."""

from builder import makes
from heroes.dovan import dovan

FIGURES = {"dovan-1": dovan}


def named(ending):
    return [f"{id}{ending}" for id in FIGURES]


@makes(*named("_face_front"))
def face(item):
    """From head to hips; dialogues show the upper two thirds."""
    return FIGURES[item.id]().photograph(*item.size, centre=(0, 0.82), scale=92).picture()


@makes(*named("_body"))
def body(item):
    return FIGURES[item.id]().photograph(*item.size, centre=(0, 1.62), scale=58).picture()
