"""Cut-scenes: speech boxes of pale paper, for black comic letters."""

import numpy

from builder import makes
from style.canvas import Canvas
from style.colours import CYAN, LINE, STEEL, YELLOW, colour, mix
from style.parts import button_face, mark
from style.shapes import cut_box, inset

PAPER = colour(0xF4F9FF), colour(0xC8DCF0)


def paper(canvas, outline):
    """A sheet with a dark edge; dots fade in towards its lower border."""
    body = canvas.polygon(outline, 2)
    canvas.shadow(body, 0, 4, 3, 0.55)
    canvas.outline(body, 3)
    canvas.paint(body, mix(*PAPER, canvas.rows()[..., None]))
    x, y = canvas.columns() * canvas.width, canvas.rows() * canvas.height
    dots = numpy.cos(x * 0.9) + numpy.cos(y * 0.9)
    low = numpy.clip(canvas.rows() - 0.55, 0, 1)
    canvas.paint(canvas.polygon(inset(outline, 3)) * (dots > 2 - low * 3), colour(0x9CBCDC), 0.5)


def box_text(width, height, is_right):
    """The speech, whose tail cuts into the portrait, and the portrait's frame: as far as the game shows of it."""
    speech = [(171, 3), (width - 20, 3), (width - 4, 19), (width - 4, height - 22), (width - 20, height - 6), (165, height - 6),
              (168, 91), (148, 80), (169, 66)]  # fmt: skip
    if not is_right:
        return speech, [(21, -20), (173, -20), (166, 66), (145, 80), (165, 90), (163, 144), (15, 144)]
    nearer = 8  # to the edge stands this portrait
    speech = [(width - x + (nearer if x <= 171 else 0), y) for x, y in speech]
    return speech, [(593, -20), (435, -20), (442, 66), (463, 80), (443, 90), (441, 142), (588, 142), (593, 56)]


@makes("box_text_{left,right}")
def speech(item):
    canvas = Canvas(*item.size)
    speech, frame = box_text(*item.size, item.name.endswith("right"))
    ground = canvas.polygon(frame, 2)
    canvas.outline(ground, 3)
    canvas.paint(ground, CYAN.at(0.5 - 0.45 * canvas.rows()))
    rays = numpy.arctan2(canvas.rows() * item.height - 60, canvas.columns() * item.width - frame_middle(frame))
    canvas.lighten(ground * (numpy.sin(rays * 16) > 0), LINE, 0.1)
    paper(canvas, speech)
    return canvas.picture()


def frame_middle(frame):
    return sum(x for x, y in frame) / len(frame)


@makes("box_narration")
def narration(item):
    canvas = Canvas(*item.size)
    paper(canvas, cut_box(6, 14, item.width - 12, item.height - 24, 18))
    return canvas.picture()


@makes("btn_next", "btn_exit")
def step(item):
    canvas = Canvas(*item.size)
    skip = item.name.startswith("btn_exit")
    button_face(canvas, cut_box(3, 2, 74, 72, 18), STEEL if skip else YELLOW, item.pressed, 0.45)
    mark(canvas, "skip" if skip else "play", 40 if skip else 42, 37 + item.pressed, 40)
    return canvas.picture()
