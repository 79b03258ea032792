"""The sun comes up over a world whose cities are still lit."""

import numpy
from scipy import ndimage
from scipy.spatial import cKDTree

from style.colours import WHITE, Ramp, colour, mix
from style.solids import unit, vector
from style.space import clouds, grain

NIGHT_SIDE = Ramp(0x01040E, 0x04102A, 0x0A2148, 0x1A4068, 0x4C7C90)
GLOW = Ramp(0x000000, 0x40102C, 0xC4481C, 0xFFB040, 0xFFFBE0)
SUN = unit(vector(0, -0.56, -0.83))  # just behind the edge


def ground_points(canvas, x, y, radius):
    """Where the world's surface lies at each pixel, on a ball of radius 1, and what the world covers."""
    rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32) + 0.5
    across, down = (columns / canvas.detail - x) / radius, (rows / canvas.detail - y) / radius
    away = numpy.hypot(across, down)
    depth = numpy.sqrt(numpy.clip(1 - away**2, 0, 1))
    cover = numpy.clip((1 - away) * radius * canvas.detail + 0.5, 0, 1)
    return numpy.stack([across, down, depth]).reshape(3, -1), away, cover


def land(points):
    return numpy.clip((grain(points, 51, 0.42, 6) - 0.5) * 10 + 0.55, 0, 1)


def city_lights(canvas, x, y, radius):
    """Crowds of lamps on the land, and the roads between them."""
    random = numpy.random.default_rng(23)
    places = random.uniform((-0.62, -1, 0), (0.62, 0.1, 0), (60000, 3)).T.astype(numpy.float32)
    places = places[:, numpy.hypot(places[0], places[1]) < 0.995]
    places[2] = numpy.sqrt(1 - places[0] ** 2 - places[1] ** 2)
    crowd = numpy.clip((grain(places, 61, 0.13, 3) - 0.5) * 4, 0, 1) ** 1.8 * land(places) + 0.004 * land(places)
    places = places[:, random.uniform(0, 1, places.shape[1]) < crowd * 0.9]
    lamps = numpy.zeros(canvas.alpha.shape, numpy.float32)
    columns, rows = ((places[axis] * radius + middle) * canvas.detail for axis, middle in ((0, x), (1, y)))
    inside = (columns > 0) & (columns < lamps.shape[1] - 1) & (rows > 0) & (rows < lamps.shape[0] - 1)
    numpy.add.at(
        lamps,
        (rows[inside].astype(int), columns[inside].astype(int)),
        random.exponential(0.6, inside.sum()) ** 1.3,
    )
    towns = places[:, random.uniform(0, 1, places.shape[1]) < 0.16]
    distances, others = cKDTree(towns.T).query(towns.T, k=4)

    def roads(context):
        context.set_line_width(0.55)
        for start, end, far in zip(
            numpy.repeat(towns.T, 3, 0), towns.T[others[:, 1:].ravel()], distances[:, 1:].ravel()
        ):
            if far < 0.032:
                context.move_to(x + start[0] * radius, y + start[1] * radius)
                context.line_to(x + end[0] * radius, y + end[1] * radius)
        context.stroke()

    return (
        ndimage.gaussian_filter(lamps, 0.42 * canvas.detail) * 3.2 * canvas.detail**2 + canvas.mask(roads) * 0.25
    )


def cover_of_clouds(points):
    """They are drawn out and curled by the wind."""
    curled = points + 0.13 * (numpy.stack([grain(points, seed, 0.4, 2) for seed in (71, 72, 73)]) - 0.5)
    fronts = grain(curled, 75, 0.6, 2) - 0.5
    return numpy.clip((grain(curled * vector(1, 1.9, 1.4)[:, None], 74, 0.17, 6) - 0.5 + 0.5 * fronts) * 3, 0, 1)


def world(canvas, x, y, radius):
    points, away, cover = ground_points(canvas, x, y, radius)
    shape = canvas.alpha.shape
    sun = (SUN @ points).reshape(shape)
    earth, relief = land(points).reshape(shape), grain(points, 52, 0.2, 4).reshape(shape)
    cloud = cover_of_clouds(points).reshape(shape)
    ridge = numpy.clip(
        (cloud - cover_of_clouds(points + vector(0, -0.014, 0)[:, None]).reshape(shape)) * 2.2, -1, 1
    )
    day = numpy.clip(sun * 2.2, 0, 1)
    surface = NIGHT_SIDE.at(0.08 + 0.2 * earth * (0.5 + relief) + 0.4 * day)
    lamps = city_lights(canvas, x, y, radius) * (1 - 0.8 * cloud) * numpy.clip(0.9 - day * 3, 0, 1)
    surface += mix(colour(0xFF9828), colour(0xFFF0B8), numpy.clip(lamps, 0, 1)[..., None]) * lamps[..., None]
    surface += colour(0xFF8C28) * (canvas.blur(lamps, 5) * 0.6)[..., None]
    dusk = numpy.clip(sun * 4 + 0.75, 0, 1)  # clouds are high: the sun reaches them first
    lit = mix(
        NIGHT_SIDE.at(0.42 + 0.1 * ridge),
        GLOW.at(0.14 + sun * 1.1 + ridge * 0.25 + 0.5 * (relief - 0.5)),
        dusk[..., None],
    )
    surface = mix(surface, lit, (cloud * (0.5 + 0.4 * dusk))[..., None])
    canvas.paint(cover, surface)
    return away, cover


def dawn(canvas, x, y, radius=820):
    """The sun stands at (x, y), on the world's edge."""
    middle = y + radius
    near = canvas.distance(x, y)
    rows, columns = numpy.indices(canvas.alpha.shape, numpy.float32) / canvas.detail
    turn = numpy.degrees(numpy.arctan2(columns - x, y - rows))  # 0 is up
    random = numpy.random.default_rng(31)
    beams = numpy.zeros_like(near)
    for angle in numpy.linspace(-86, 86, 15):
        wide, strong, reach = random.uniform(1.2, 7.5), random.uniform(0.25, 1), random.uniform(420, 860)
        angle += random.uniform(-6, 6)
        edge = numpy.clip((1 - abs(turn - angle) / wide) * 1.7, 0, 1)
        beams = numpy.maximum(
            beams, edge * edge * (3 - 2 * edge) * strong * numpy.clip(1 - near / reach, 0, 1) ** 1.3
        )
    haze = 0.75 + 0.5 * (clouds(canvas.alpha.shape, 33, 220 * canvas.detail) - 0.5)
    gold = mix(colour(0xFFE08C), colour(0xE88418), numpy.clip(near / 620, 0, 1)[..., None])
    canvas.colours = mix(canvas.colours, gold, (canvas.blur(beams, 1.5) * haze * 0.8)[..., None])
    for reach, tone, strength in ((760, 0x8A3C50, 0.55), (420, 0xE8782C, 0.6), (190, 0xFFC860, 0.7)):
        canvas.colours += colour(tone) * (numpy.clip(1 - near / reach, 0, 1) ** 2 * strength)[..., None]
    disc = numpy.clip((34 - canvas.distance(x, y + 6)) * canvas.detail, 0, 1)
    canvas.colours += disc[..., None]
    away, cover = world(canvas, x, middle, radius)
    height = (away - 1) * radius  # above the ground
    towards = numpy.exp(-(((columns - x) / 150) ** 2))[..., None]
    air = (
        numpy.exp(-numpy.clip(height, 0, 999) / 9) * (1 - cover)
        + numpy.exp(numpy.clip(height, -999, 0) / 16) * cover
    )
    canvas.colours += mix(colour(0x2C8CF0) * 0.75, colour(0xFFC868) * 1.3, towards) * air[..., None]
    streak = numpy.exp(-abs(rows - y) / 2.2) * numpy.clip(1 - abs(columns - x) / 300, 0, 1) ** 2
    glare = numpy.exp(-near / 26) * 1.1 + numpy.exp(-near / 90) * 0.4
    canvas.colours += mix(colour(0xFFD070), WHITE, 0.5) * (glare + 0.5 * streak)[..., None]
