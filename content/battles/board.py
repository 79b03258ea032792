"""The boards: dark cells in a frame of metal."""

import numpy

from builder import makes
from style.canvas import Canvas
from style.colours import CYAN, LIGHT, LINE, METAL, NIGHT, STEEL, WHITE, colour, mix
from style.shapes import cut_box, regular

FRAME = 35  # above the cells
CELL = 80


@makes("board")
def board(item):
    canvas = Canvas(*item.size, 2)
    canvas.paint(canvas.alpha + 1, mix(colour(0x102A5E), colour(0x0A1636), canvas.rows()[..., None]))
    rows = -(-(item.height - FRAME) // CELL)  # the last row is cut off by the edge of the screen
    for row in range(rows):
        for column in range(item.width // CELL):
            cell(canvas, column * CELL, FRAME + row * CELL, (row + column) % 2)
    shelf(canvas, item.width)
    return canvas.picture()


def cell(canvas, x, y, dark):
    """A well with a lit lower edge. Drawn on its own piece of the canvas: a board has many."""
    well = Canvas(CELL, CELL, canvas.detail)
    body = well.polygon(cut_box(2, 2, CELL - 4, CELL - 4, 9), 2)
    tone = colour(0x0C1B42 if dark else 0x11244F)
    well.paint(body, mix(tone * 0.7, tone * 1.25, well.rows()[..., None]))
    edge = numpy.clip(1 - well.inside(body) / 7, 0, 1) * body
    well.shade(edge * (1 - well.rows()), 0.5)
    well.lighten(edge**2 * well.rows(), LINE, 0.16)
    canvas.place(well, x, y)


def shelf(canvas, width):
    """The frame's upper edge, with a light and a mark in its middle."""
    middle = width / 2
    bar = canvas.polygon(
        [
            (0, 4),
            (middle - 92, 4),
            (middle - 78, 0),
            (middle + 78, 0),
            (middle + 92, 4),
            (width, 4),
            (width, 31),
            (0, 31),
        ]
    )
    canvas.shadow(bar, 0, 4, 3, 0.7)
    canvas.solid(bar, METAL, bevel=5, brightness=0.38, contrast=0.6, gloss=0.3)
    for left, right in ((14, middle - 98), (middle + 98, width - 14)):
        groove = canvas.polygon(cut_box(left, 13, right - left, 9, 4))
        canvas.paint(groove, NIGHT)
        light = canvas.line([(left + 6, 17.5), (right - 6, 17.5)], 2.6)
        canvas.glow(light, LINE, 3, 0.9)
        canvas.paint(light, LIGHT)
    plate = cut_box(middle - 74, 5, 148, 22, 7)
    canvas.solid(canvas.polygon(plate), STEEL, bevel=3, brightness=0.26, contrast=0.5)
    for number in range(-2, 3):
        gem = canvas.polygon(regular(middle + number * 24, 16, 7 if number else 9, 4))
        canvas.glow(gem, LINE, 2, 0.7)
        canvas.solid(gem, CYAN, bevel=4, brightness=0.55, contrast=0.8)
    canvas.rim(bar, WHITE, 1, 0.3)
