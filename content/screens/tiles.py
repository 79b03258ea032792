"""Patterns that fill panels of any shape. They repeat without a seam."""

from builder import makes
from style.canvas import Canvas
from style.colours import colour
from style.shapes import regular

# The pattern's name, its ground and its line
TILES = {
    "box_compartment_sc3": ("bricks", 0x0B2653, 0x10BCFF),
    "box_compartment_detail_sc3": ("grid", 0x081C40, 0x10BCFF),
    "fight_starship_selectable_box_sc3": ("bricks", 0x0B2653, 0x10BCFF),
    "box_unassigned_crew_sc3": ("diamonds", 0x141A44, 0x8C9CF0),
    "box_unassigned_stardock_sc3": ("grid", 0x141A44, 0x8C9CF0),
    "box_grid_tiled_vey": ("diamonds", 0x0A2C62, 0x30C9FF),
    "box_grid_tiled_zor": ("diamonds", 0x4A1230, 0xFE6E6D),
}


@makes(*TILES)
def tile(item):
    pattern, ground, line = TILES[item.name]
    canvas = Canvas(*item.size)
    canvas.paint(canvas.alpha + 1, colour(ground))
    for outline in {"grid": grid, "bricks": bricks, "diamonds": diamonds}[pattern]():
        body = canvas.polygon(outline)
        canvas.lighten(body, colour(line), 0.045)
        canvas.lighten(canvas.line(outline, 1, closed=True), colour(line), 0.16)
    return canvas.picture()


def grid():
    return [[(x + 2, y + 2), (x + 30, y + 2), (x + 30, y + 30), (x + 2, y + 30)] for x in (0, 32) for y in (0, 32)]


def bricks():
    """Flat hexagons, every second row shifted by half of one."""
    return [
        [(x + 2, y + 16), (x + 10, y + 2), (x + 54, y + 2), (x + 62, y + 16), (x + 54, y + 30), (x + 10, y + 30)]
        for x, y in ((0, 0), (-32, 32), (32, 32))
    ]


def diamonds():
    return [regular(x, y, 13, 4) for x in (0, 32, 64) for y in (0, 32, 64)] + [
        regular(x, y, 5, 4) for x in (16, 48) for y in (16, 48)
    ]
