"""Which picture shows which hero, and from where."""

from dataclasses import dataclass
from typing import Callable

import numpy

from builder import by_row, makes
from heroes.brannor import brannor
from heroes.dovan import dovan
from heroes.grathok import grathok
from heroes.ilsena import ilsena
from heroes.koruma import koruma
from heroes.pellam import pellam
from heroes.tessik import tessik
from style.colours import LIGHT, RIVAL
from style.shapes import cut_box
from style.solids import bounds


@dataclass(frozen=True)
class Hero:
    """Each picture begins at the top of the figure. These heights tell where it ends."""

    figure: Callable  # figure(attacks) gives a Sculpture
    rim: numpy.ndarray  # the light from behind: cool for the Vey, ember for the Zor
    hips: float
    chest: float

    def portrait(self, width, height, end):
        figure = self.figure()
        top = bounds(figure.distance)[0][1] + 0.04
        centre = 0, (top + end) / 2
        return figure.photograph(width, height, centre, height / (end - top), detail=3, rim=self.rim)


HEROES = by_row({
    "dovan-1": Hero(dovan, LIGHT, 1.85, 0.9),
    "tessik-1": Hero(tessik, LIGHT, 1.5, 0.86),
    "brannor-1": Hero(brannor, LIGHT, 2.0, 1.1),
    "grathok-1": Hero(grathok, RIVAL, 1.7, 0.95),
    "pellam-1": Hero(pellam, RIVAL, 1.6, 0.9),
    "ilsena-1": Hero(ilsena, RIVAL, 1.66, 0.92),
    "koruma-1": Hero(koruma, RIVAL, 1.75, 1.0),
})


def each(ending):
    return [f"{id}{ending}" for id in HEROES]


@makes(*each("_face_front"))
def face(item):
    """From head to hips; dialogues show the upper two thirds. The lower corners are cut like those of cards."""
    hero = HEROES[item.id]
    canvas = hero.portrait(*item.size, hero.hips)
    inside = canvas.polygon(cut_box(0, 0, *item.size, 16, (0, 0, 1, 1)))
    canvas.alpha *= inside
    canvas.colours *= inside[..., None]
    return canvas.picture()


@makes(*each("_circle_face"))
def circle_face(item):
    """Laid on a disc: only what rises in its upper part may leave it."""
    hero = HEROES[item.id]
    canvas = hero.portrait(*item.size, hero.chest)
    middle = item.width / 2
    inside = canvas.circle(middle, middle, middle - 8)
    inside[: round(inside.shape[0] * 0.4)] = 1
    canvas.alpha *= inside
    canvas.colours *= inside[..., None]
    return canvas.picture()


@makes(*each("_body"), *each("_body_attack"))
def body(item):
    """Both poses are equally large and stand on the lower edge; small heroes stay small."""
    hero = HEROES[item.id]
    poses = [hero.figure(attacks) for attacks in (False, True)]
    (left, top, _), (right, bottom, _) = numpy.transpose([bounds(pose.distance) for pose in poses], (1, 2, 0))
    low, high = numpy.array([left.min(), top.min()]), numpy.array([right.max(), bottom.max()])
    scale = min(*(numpy.array(item.size) - 2) / (high - low), 60)
    centre = (low[0] + high[0]) / 2, high[1] - (item.height / 2 - 1) / scale
    figure = poses[item.name.endswith("_attack")]
    return figure.photograph(*item.size, centre, scale, rim=hero.rim).picture()
