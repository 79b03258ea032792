"""What lies behind everything: clouds of dust, stars, planets. All fields repeat at their edges."""

import math
from functools import cache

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
    for size in shape:  # first the rows, then what were the columns
        places = numpy.arange(size, dtype=numpy.float32) * (len(field) / size)
        low = places.astype(int)
        rest = numpy.roll(field, -1, 0)[low] - field[low]
        field = (field[low] + rest * (places - low)[:, None]).T
    return field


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
        reach = radius * canvas.detail
        middle = math.ceil(reach * (20 if radius > 1 else 4))
        star = numpy.zeros((2 * middle + 1, 2 * middle + 1), numpy.float32)
        star[middle, middle] = reach**2 * 6.3 * strength * brightness
        star = ndimage.gaussian_filter(star, reach)
        if radius > 1:
            star += ndimage.gaussian_filter(star, reach * 4) * 5
        for _ in range(int(count * area * density)):
            tone = tones[random.integers(4)] * random.uniform(0.35, 1)
            place = [random.integers(size) + numpy.arange(-middle, middle + 1) for size in (height, width)]
            canvas.colours[numpy.ix_(place[0] % height, place[1] % width)] += star[..., None] * tone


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


def higher(space, height):
    """The same space with more of it above and below: it repeats at its edges."""
    rest = (height - space.height) // 2
    space.colours = numpy.pad(space.colours, ((rest, rest), (0, 0), (0, 0)), mode="wrap")
    space.alpha = numpy.pad(space.alpha, ((rest, rest), (0, 0)), mode="wrap")
    space.height = height
    return space


def planet(canvas, x, y, radius, ramp, seed=3, air=colour(0x58C8FF), bands=0.0, light=LIGHT):
    """A world in the sun: seas, land and clouds. With bands it is a gas giant."""
    rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32) + 0.5
    px, py = (columns / canvas.detail - x) / radius, (rows / canvas.detail - y) / radius
    away = numpy.hypot(px, py)
    halo = numpy.exp(-numpy.clip(away - 1, 0, 9) * 16) * numpy.clip(
        -(px * 0.5 + py * 0.66) / numpy.maximum(away, 0.1) + 0.55, 0, 1
    )
    disc = numpy.clip((1 - away) * radius * canvas.detail + 0.5, 0, 1)
    canvas.paint(halo * (1 - disc) * 0.55, air)
    seen = disc > 0
    points = numpy.stack([px[seen], py[seen], numpy.sqrt(numpy.clip(1 - away[seen] ** 2, 0, 1))])
    light = numpy.array(light, numpy.float32)[:, None]
    sun = (light * points).sum(0)
    day = numpy.clip(sun * 1.25 + 0.1, 0, 1)[:, None]
    if bands:
        ground = gas(points, ramp, seed, bands)
    else:  # the nearer a world, the smaller are its lands
        ground = land_and_sea(points, ramp, seed, light, min(1, (220 / radius) ** 0.7))
    haze = numpy.clip(away[seen], 0, 1) ** max(6, radius / 25) * numpy.clip(sun * 0.9 + 0.08, 0, 1)
    colours = numpy.zeros((*away.shape, 3), numpy.float32)
    colours[seen] = ground * (0.03 + 0.92 * day**1.3) + air * haze[:, None]
    canvas.paint(disc, colours)


def land_and_sea(points, ramp, seed, light, size):
    def height(places):
        return 0.5 + 0.13 * billows(places, seed, 0.85 * size, 8)

    rise = height(points)
    slope = numpy.clip((rise - height(points + light * 0.012 * size)) * 11, -0.22, 0.22)
    sea = ramp.at(0.2 + 0.9 * numpy.clip(rise - 0.28, 0, 0.22))
    land = ramp.at(0.46 + 1.2 * (rise - 0.5) + slope)
    ground = mix(sea, land, numpy.clip((rise - 0.5) * 60, 0, 1)[:, None])
    gleam = numpy.clip((light * points).sum(0), 0, 1) ** 14 * (rise < 0.5) * 0.3
    ground = ground + ramp[4] * gleam[:, None]
    curled = (
        points
        + 0.14 * size * numpy.stack([billows(points, seed + number, 0.5 * size, 2) for number in (1, 2, 3)]) * 0.2
    )
    curled[1] *= 1.7
    cover = numpy.clip(billows(curled, seed + 4, 0.42 * size, 8) * 0.85 - 0.35, 0, 1)
    return mix(ground, mix(ramp[4], 1.0, 0.55) * (0.88 + slope[:, None]), (cover * 0.9)[:, None])


def gas(points, ramp, seed, bands):
    """Winds drive the clouds around it, faster here than there."""
    lean = 0.25 * points[0] + points[1]
    wind = grain(points * numpy.array([[0.7], [2.2], [0.7]], numpy.float32), seed, 0.5, 5) - 0.5
    return ramp.at(
        0.5
        + 0.3 * numpy.sin(lean * bands + wind * 3.4)
        + 0.16 * numpy.sin(lean * bands * 2.7 + seed)
        + wind * 0.35
    )


CUBE = 48


@cache
def noise_cube(seed):
    """Its first layers stand behind its last ones again."""
    random = numpy.random.default_rng(seed)
    cube = ndimage.gaussian_filter(random.standard_normal((CUBE,) * 3), 1.5, mode="wrap").astype(numpy.float32)
    return numpy.pad(cube / cube.std(), (0, 1), mode="wrap").ravel()


def noise(cube, rows):
    """Between the eight nearest values of a cube that goes on for ever."""
    low = numpy.floor(rows)
    shares = rows - low
    x, y, z = low.astype(numpy.int32) % CUBE
    steps = (CUBE + 1) ** 2, CUBE + 1, 1
    corner = x * steps[0] + y * steps[1] + z

    def between(axis, shift):
        if axis == 3:
            return cube.take(corner + shift)
        near = between(axis + 1, shift)
        return near + (between(axis + 1, shift + steps[axis]) - near) * shares[axis]

    return between(0, 0)


TWIST = 2 * numpy.array([[0, 0.8, 0.6], [-0.8, 0.36, -0.48], [-0.6, -0.48, 0.64]], numpy.float32)


def billows(points, seed, size=0.3, detail=4):
    """Clouds in space at points given as rows: around 0, rarely beyond 2.5. Each finer layer is turned, so that no
    grid shows."""
    cube, points = noise_cube(seed), numpy.stack(points) * numpy.float32(3.2 / size)
    result = numpy.zeros(points.shape[1], numpy.float32)
    for start in range(0, len(result), 8192):  # so many at once are quickest
        here = slice(start, start + 8192)
        rows = points[:, here]
        for octave in range(detail):
            result[here] += noise(cube, rows) * numpy.float32(0.5**octave)
            rows = TWIST @ rows + 7
    return result


def grain(points, seed, size=0.3, detail=4):
    """The same from 0 to 1."""
    return numpy.clip(0.5 + 0.2 * billows(points, seed, size, detail), 0, 1)
