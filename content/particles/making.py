"""Particle effects: `effects.py` lists them, `shapes.py` draws what they are made of."""

from builder import makes
from builder.manifest import expand
from style.canvas import Canvas

from . import shapes
from .effects import EFFECTS
from .emitter import describe, write

EFFECT_OF = {name: effect for names, effect in EFFECTS.items() for name in expand(names)}


@makes(*(f"{name}.pex" for name in EFFECT_OF))
def description(item):
    return write(describe(EFFECT_OF[item.name]))


@makes(*(name for name in EFFECT_OF if name != "particle"))
def picture(item):
    canvas = Canvas(*item.size)
    getattr(shapes, EFFECT_OF[item.name].shape)(canvas)
    return canvas.picture()
