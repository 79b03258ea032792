"""Words in pictures: the game's name and the few that no text can replace."""

import math

import cairo

from .colours import NIGHT, WHITE

FAMILY = "Dosis"


def word(canvas, text, x, y, size, turn=0, spacing=0.0, weight=cairo.FONT_WEIGHT_BOLD):
    """The mask of a text centred on (x, y). "spacing" is a share of the size."""

    def draw(context):
        context.select_font_face(FAMILY, cairo.FONT_SLANT_NORMAL, weight)
        context.set_font_size(size)
        advances = [context.text_extents(letter).x_advance + size * spacing for letter in text]
        height = context.text_extents("H").height
        context.translate(x, y)
        context.rotate(math.radians(turn))
        place = -(sum(advances) - size * spacing) / 2
        for letter, advance in zip(text, advances):
            context.move_to(place, height / 2)
            context.show_text(letter)
            place += advance

    return canvas.mask(draw)


def letters(canvas, text, x, y, size, ramp, turn=0, spacing=0.02, edge=NIGHT):
    """A text in light relief with a dark edge."""
    mask = word(canvas, text, x, y, size, turn, spacing)
    canvas.shadow(mask, 0, size * 0.05, size * 0.04)
    canvas.outline(mask, max(1.5, size * 0.05), edge)
    canvas.solid(mask, ramp, bevel=size * 0.06, brightness=0.75, contrast=0.6)
    canvas.rim(mask, WHITE, size * 0.02, 0.5)
    return mask
