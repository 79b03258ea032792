"""Packs of recruits: foil bags, blue, red and gold."""

import numpy

from style.colours import CYAN, GOLD, NIGHT, RED, WHITE, YELLOW, mix
from style.shapes import regular, star

FOILS = {1: CYAN, 2: RED, 3: YELLOW}


def foil_bag(canvas, x, y, width, height, grade, stars=True):
    """Crimped at both ends, a shard in a hexagon on its front."""
    ramp = FOILS[grade]
    crimp = height * 0.085
    teeth = max(6, round(width / 10))
    step = width / teeth
    top = [(x + step * i / 2, y + (0 if i % 2 else crimp * 0.22)) for i in range(2 * teeth + 1)]
    bottom = [(px, 2 * y + height - py) for px, py in reversed(top)]
    waist = width * 0.025
    outline = [*top, (x + width - waist, y + crimp), (x + width - waist, y + height - crimp), *bottom,
               (x + waist, y + height - crimp), (x + waist, y + crimp)]  # fmt: skip
    body = canvas.polygon(outline)
    canvas.shadow(body, 0, height * 0.02, height * 0.02, 0.55)
    canvas.outline(body, max(1.2, width * 0.012))
    across = (canvas.columns() * canvas.width - x) / width
    down = (canvas.rows() * canvas.height - y) / height
    # A bag is round: light at the left third, a darker fold at the right.
    bulge = 0.5 + 0.24 * numpy.cos((across - 0.3) * 5.2) - 0.16 * down
    folds = (
        0.035 * numpy.sin(across * 23 + numpy.sin(down * 7) * 2.2) * numpy.clip(abs(down - 0.5) * 4 - 0.7, 0, 1)
    )
    canvas.paint(body, ramp.at(bulge + folds))
    for edge in (down * height, (1 - down) * height):
        band = body * (edge < crimp)
        ribs = 0.5 + 0.5 * numpy.sin(edge / crimp * 22)
        canvas.paint(band, ramp.at(0.42 + 0.34 * ribs))
        canvas.shade(body * numpy.clip(1 - abs(edge - crimp) / (height * 0.012), 0, 1), 0.45)
    canvas.lighten(body * numpy.clip(1 - abs(across - 0.2 - down * 0.06) * 16, 0, 1) ** 2, WHITE, 0.5)
    emblem(canvas, x + width / 2, y + height * 0.46, width * 0.33, ramp)
    if stars:
        for number in range(grade):
            sx = x + width / 2 + (number - (grade - 1) / 2) * width * 0.2
            shape = canvas.polygon(star(sx, y + height * 0.76, width * 0.085, width * 0.04, 5))
            canvas.outline(shape, 1)
            canvas.solid(shape, GOLD, bevel=width * 0.03, brightness=0.6)
    canvas.rim(body, WHITE, max(0.8, width * 0.006), 0.5)
    return body


def emblem(canvas, x, y, radius, ramp):
    """The broken crystal: every pack of cards and every door of the station carries it."""
    plate = canvas.polygon(regular(x, y, radius, 6), radius * 0.06)
    canvas.shadow(plate, 0, radius * 0.06, radius * 0.05)
    canvas.solid(plate, GOLD, bevel=radius * 0.12, brightness=0.52, contrast=0.6)
    canvas.paint(canvas.polygon(regular(x, y, radius * 0.84, 6)), NIGHT)
    inner = canvas.polygon(regular(x, y, radius * 0.8, 6))
    canvas.paint(inner, mix(ramp[1], ramp[0], canvas.rows()[..., None]))
    for offset, height in ((-0.34, 0.62), (0.34, 0.62), (0, 1.0)):
        shard(canvas, x + offset * radius, y, height * radius * 1.2, ramp)


def shard(canvas, x, y, height, ramp):
    reach, width = height / 2, height * 0.19
    outline = [(x, y - reach), (x + width, y - reach * 0.3), (x, y + reach), (x - width, y - reach * 0.3)]
    body = canvas.polygon(outline)
    canvas.glow(body, ramp[3], height * 0.08, 0.6)
    canvas.paint(body, ramp[4])
    canvas.paint(canvas.polygon([outline[0], outline[1], outline[2]]), ramp[3])
    canvas.paint(canvas.polygon([(x, y - reach * 0.1), outline[1], outline[2]]), ramp[2])
