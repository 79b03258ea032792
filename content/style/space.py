"""What lies behind everything: clouds of dust, stars, planets. All fields repeat at their edges."""

import numpy
from scipy import ndimage

from .canvas import LIGHT, Canvas
from .colours import Ramp, colour, mix

DUSK = Ramp(0x040A20, 0x0A1844, 0x1F2A78, 0x5A3CB0, 0xB070E8)
TIDE = Ramp(0x030A1E, 0x07204A, 0x0B4C88, 0x1C90CC, 0x9CE8FF)
EMBER = Ramp(0x0C0618, 0x301034, 0x7A1E40, 0xD05048, 0xFFC890)


def clouds(shape, seed, size=160, detail=6):
    """Noise from 0 to 1 whose largest forms have the given size."""
    random = numpy.random.default_rng(seed)
    field = numpy.zeros(shape, numpy.float32)
    for octave in range(detail):
        reach = max(size / 2**octave / 3, 0.6)
        step = max(1, int(reach / 2.5))  # wide forms are drawn small and enlarged
        small = random.standard_normal((-(-shape[0] // step), -(-shape[1] // step))).astype(numpy.float32)
        small = ndimage.gaussian_filter(small, reach / step, mode="wrap")
        small /= small.std()
        field += enlarged(small, shape) * 0.52**octave
    field = (field - field.mean()) / field.std()
    return numpy.clip(0.5 + field * 0.2, 0, 1)


def enlarged(field, shape):
    """Stretched to a shape so that its edges still meet."""
    places = [numpy.arange(size, dtype=numpy.float32) * (old / size) for size, old in zip(shape, field.shape)]
    return ndimage.map_coordinates(field, numpy.meshgrid(*places, indexing="ij"), order=1, mode="grid-wrap")


def ridges(shape, seed, size=160):
    """Thin bright veins between dark cells."""
    return 1 - numpy.clip(abs(clouds(shape, seed, size) - 0.5) * 5, 0, 1)


def stars(canvas, seed, density=1.0, brightness=1.0):
    """Many faint ones, few bright ones with a halo; they repeat at the edges too."""
    random = numpy.random.default_rng(seed)
    height, width = canvas.alpha.shape
    area = canvas.width * canvas.height / 1e5
    tones = [colour(tone) for tone in (0xFFFFFF, 0xBFE4FF, 0xFFE8C8, 0xD8C8FF)]
    for count, radius, strength in ((90, 0.55, 0.5), (30, 0.8, 0.8), (7, 1.3, 1.0)):
        field = numpy.zeros((height, width, 3), numpy.float32)
        for _ in range(int(count * area * density)):
            tone = tones[random.integers(4)] * random.uniform(0.35, 1)
            field[random.integers(height), random.integers(width)] += tone
        reach = radius * canvas.detail
        field = ndimage.gaussian_filter(field, (reach, reach, 0), mode="wrap") * reach**2 * 6.3
        if radius > 1:
            halo = ndimage.gaussian_filter(field, (reach * 4, reach * 4, 0), mode="wrap") * 5
            field += halo
        canvas.colours += field * strength * brightness


def sky(width, height, seed=1, ramp=DUSK, second=TIDE, detail=1, glow=1.0):
    """An opaque canvas full of space."""
    canvas = Canvas(width, height, detail)
    shape = canvas.alpha.shape
    canvas.alpha += 1
    mist, dust = clouds(shape, seed, 300 * detail), clouds(shape, seed + 1, 190 * detail)
    veins = ridges(shape, seed + 2, 240 * detail)
    first = ramp.at(numpy.clip((mist - 0.36) * 1.35 * glow + veins * 0.12 * mist, 0, 1))
    other = second.at(numpy.clip((dust - 0.42) * 1.3 * glow + veins * 0.10 * dust, 0, 1))
    canvas.colours = mix(first, other, numpy.clip(clouds(shape, seed + 3, 340 * detail) * 3 - 1, 0, 1)[..., None])
    canvas.colours = canvas.colours * (0.72 + 0.28 * clouds(shape, seed + 4, 60 * detail))[..., None]
    stars(canvas, seed + 5)
    return canvas


def planet(canvas, x, y, radius, ramp, seed=3, air=colour(0x58C8FF), bands=0.0, light=LIGHT):
    """A world in the sun. With bands it is a gas giant."""
    rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32)
    px, py = (columns / canvas.detail - x) / radius, (rows / canvas.detail - y) / radius
    away = numpy.hypot(px, py)
    depth = numpy.sqrt(numpy.clip(1 - away**2, 0, 1))
    ground = clouds((512, 1024), seed, 150)
    longitude = numpy.arctan2(px, numpy.maximum(depth, 1e-3)) / numpy.pi * 512 + 512
    latitude = (numpy.arcsin(numpy.clip(py, -1, 1)) / numpy.pi + 0.5) * 511
    surface = ndimage.map_coordinates(ground, [latitude, longitude], order=1, mode="grid-wrap")
    if bands:
        surface = 0.5 + 0.32 * numpy.sin(py * bands + (surface - 0.5) * 5) + (surface - 0.5) * 0.5
    sun = numpy.clip(px * light[0] + py * light[1] + depth * light[2], 0, 1)
    disc = numpy.clip((1 - away) * radius * canvas.detail + 0.5, 0, 1)
    shade = ramp.at(numpy.clip(surface, 0, 1)) * (0.03 + 1.15 * sun**0.8)[..., None]
    haze = numpy.clip(away, 0, 1) ** 6 * (sun * 0.9 + 0.08)
    halo = numpy.exp(-numpy.clip(away - 1, 0, 9) * 16) * numpy.clip(
        -(px * 0.5 + py * 0.66) / numpy.maximum(away, 0.1) + 0.55, 0, 1
    )
    canvas.paint(halo * (1 - disc) * 0.55, air)
    canvas.paint(disc, shade + air * haze[..., None])
