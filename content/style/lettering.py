"""The game's name in pictures. All other words are texts, in the player's language."""

from functools import cache
from pathlib import Path

import numpy
from PIL import Image, ImageDraw, ImageFont

from .colours import NIGHT, WHITE

FONTS = Path(__file__).parents[1] / "fonts"


@cache
def face(name, size):
    return ImageFont.truetype(str(FONTS / name), size)


def word(canvas, text, x, y, size, turn=0, spacing=0.0, font="Dosis-Bold.otf"):
    """The mask of a text whose capitals are centred on (x, y). "spacing" is a share of the size."""
    letters = face(font, round(size * canvas.detail))
    gap = size * spacing * canvas.detail
    width = sum(letters.getlength(letter) for letter in text) + gap * (len(text) - 1)
    place = x * canvas.detail - width / 2
    picture = Image.new("L", canvas.alpha.shape[::-1])
    draw = ImageDraw.Draw(picture)
    top, bottom = letters.getbbox("H", anchor="ls")[1::2]
    for letter in text:
        draw.text((place, y * canvas.detail - (top + bottom) / 2), letter, 255, letters, anchor="ls")
        place += letters.getlength(letter) + gap
    if turn:
        middle = x * canvas.detail, y * canvas.detail
        picture = picture.rotate(-turn, Image.Resampling.BICUBIC, center=middle)
    return numpy.asarray(picture, numpy.float32) / 255


def letters(canvas, text, x, y, size, ramp, turn=0, spacing=0.02, edge=NIGHT):
    """A text in light relief with a dark edge."""
    mask = word(canvas, text, x, y, size, turn, spacing)
    canvas.shadow(mask, 0, size * 0.05, size * 0.04)
    canvas.outline(mask, max(1.5, size * 0.05), edge)
    canvas.solid(mask, ramp, bevel=size * 0.06, brightness=0.75, contrast=0.6)
    canvas.rim(mask, WHITE, size * 0.02, 0.5)
    return mask
