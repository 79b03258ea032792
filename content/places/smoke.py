"""Smoke that trails from what has been hit."""

import numpy

from style.colours import WHITE, Ramp, colour, mix
from style.space import clouds

SMOKE = Ramp(0x0E0A20, 0x2A2444, 0x4E4668, 0x847C9C, 0xC8C0D8)
FIRE = colour(0xFF7A2C)


def trail(canvas, camera, start, way, size=1.0, seed=1, puffs=64):
    """Soft puffs from a place onwards. They grow, turn pale and fade; the fire at the start lights the first ones."""
    random = numpy.random.default_rng(seed)
    start, way = numpy.array(start, float), numpy.array(way, float)
    shape = canvas.alpha.shape
    rows, columns = numpy.indices(shape, numpy.float32)
    _, _, unit = camera.shown(canvas, start)
    coarse, fine = clouds(shape, seed, 0.9 * unit * size), clouds(shape, seed + 1, 0.35 * unit * size)
    x0, y0, _ = camera.shown(canvas, start)
    for along in numpy.linspace(1, 0, puffs):  # the oldest lies behind
        drift = random.normal(0, 0.05 + 0.3 * along, 3) * size
        x, y, unit = camera.shown(canvas, start + way * along * 4.2 * size + drift)
        radius = (0.2 + 0.95 * along**0.75) * size * unit * random.uniform(0.75, 1.2)
        part = tuple(slice(max(int(m - 1.4 * radius), 0), max(int(m + 1.4 * radius), 0)) for m in (y, x))
        view, _ = canvas.part(part)
        if not view.alpha.size:
            continue
        right, down = (columns[part] - x) / radius, (rows[part] - y) / radius
        tatter = (coarse[part] - 0.5) * 1.3 + (fine[part] - 0.5) * 0.9
        body = numpy.clip(1.05 - numpy.hypot(right, down) + tatter, 0, 1)
        body = body * body * (3 - 2 * body)
        light = 0.42 - 0.2 * right - 0.28 * down + 0.5 * (fine[part] - 0.5) + 0.18 * along
        glow = numpy.clip(1 - numpy.hypot(columns[part] - x0, rows[part] - y0) / (1.5 * size * unit), 0, 1) ** 2
        tone = SMOKE.at(light) + FIRE * (glow * (0.55 + 0.6 * body))[..., None]
        view.paint(body * (0.34 * (1 - along) ** 0.7 + 0.02), tone)
    heart = numpy.clip(1 - canvas.distance(x0, y0) / (0.42 * size * unit), 0, 1)
    flame = numpy.clip(heart * 1.5 + (fine - 0.6) * heart * 3, 0, 1)
    canvas.paint(flame, mix(FIRE, mix(colour(0xFFE080), WHITE, 0.4), flame[..., None] ** 2))
    return canvas
