"""What heroes are put together from.

A head is about one unit high, stands around (0, 0, 0) and looks at the viewer; `Place` puts it on a body. A hand hangs
down from its wrist at (0, 0, 0), its palm towards the viewer and its thumb to the right.
"""

import numpy

from style.colours import Ramp, colour, mix
from style.sculpture import Part
from style.solids import (
    Place,
    ball,
    box,
    chain,
    egg,
    horn,
    hurried,
    joined,
    limb,
    turned,
    turned_back,
    vector,
    without,
)

EYE = Ramp(0x6A78A0, 0xB4C2DC, 0xEEF4FC, 0xFFFFFF, 0xFFFFFF)
LASHES = colour(0x0C0E1C)


def placed(parts, place):
    """The same parts elsewhere, with their paint."""

    def paint(part):
        return part.paint and (lambda points, *rest: part.paint(place.back(points), *rest))

    return [Part(place.solid(part.solid), part.ramp, part.gloss, part.glow, paint(part)) for part in parts]


# Places on a surface


def front(solid, x, y, lift=0.0):
    """The point of a solid that the viewer sees at x, y."""
    point = vector(x, y, 2).reshape(3, 1)
    for _ in range(60):
        point[2] -= solid(point) * 0.9
    return x, y, float(point[2, 0]) + lift


def along(solid, points, radius, end_radius=None, lift=0.0):
    """A cord on a solid's front: a mouth, a brow, a scar, a seam."""
    places = [front(solid, *point, lift) for point in points]
    radii = numpy.linspace(radius, radius if end_radius is None else end_radius, len(places))
    return chain(places, radii)


def curve(start, middle, end, steps=6):
    """Points of an arc that bends towards the middle one."""
    start, middle, end = (numpy.array(point, float) for point in (start, middle, end))
    return [
        tuple((1 - t) ** 2 * start + 2 * t * (1 - t) * middle + t * t * end) for t in numpy.linspace(0, 1, steps)
    ]


def lock(start, middle, end, radius, tip=0.012):
    """A tuft of hair."""
    return hurried(horn(start, middle, end, radius * 0.8, tip, radius * 0.45), 0.1)


# Paint


def spot(distance, radius, blur=0.012):
    """A field that is 1 inside a radius."""
    return numpy.clip((radius - distance) / blur + 0.5, 0, 1)[:, None]


def patch(points, centre, radii):
    """A soft spot around a point, as a blush."""
    away = sum(((row - value) / radius) ** 2 for row, value, radius in zip(points, centre, radii))
    return numpy.exp(-away)[:, None]


# Faces


def eye(x, y, z, radius, skin, iris=0x3E7CB0, upper=0.25, lower=0.08, tilt=0, look=(0, 0), size=0.6, lash=0.0):
    """An eyeball with its lids. Upper and lower tell how much of it each lid covers. A tilt above 0 looks stern,
    below 0 sad. Lashes have a thickness."""
    side = 1 if x > 0 else -1
    iris = colour(iris)

    def paint(points, light, colours):
        across, down = points[0] - x - look[0], points[1] - y - look[1]
        distance = numpy.hypot(across, down)
        depth = numpy.clip(down / radius / size * 0.55 + 0.45, 0, 1)[:, None]
        colours = mix(
            colours, mix(iris * 0.45, numpy.minimum(iris * 1.5 + 0.08, 1), depth), spot(distance, radius * size)
        )
        edge = abs(distance - radius * size * 0.94)
        colours = mix(colours, iris * 0.22, spot(edge, radius * 0.07) * 0.85)
        colours = mix(colours, colour(0x04060E), spot(distance, radius * size * 0.5))
        for glint_x, glint_y, glint in ((-0.26, -0.3, 0.2), (0.24, 0.28, 0.09)):
            away = numpy.hypot(across - glint_x * radius, down - glint_y * radius)
            colours = mix(colours, colour(0xFFFFFF), spot(away, radius * glint))
        return colours

    top, bottom = y - radius + 2 * radius * upper, y + radius - 2 * radius * lower
    half = (bottom - top) / 2
    opening = turned(
        box((x, top + half, z + radius), (radius * 1.02, half, radius * 1.5), min(half, radius) * 0.9),
        -tilt * side if tilt else 0,
        2,
        (x, y, z),
    )

    def lashes(points, light, colours):
        if not lash:
            return colours
        down = (turned_back(points, -tilt * side, 2, (x, y, z))[1] - top) / half
        return mix(colours, LASHES, spot(opening(points), lash * numpy.clip(1.1 - down, -1, 1)))

    lids = without(ball((x, y, z), radius * 1.13), opening)
    return [Part(ball((x, y, z), radius), EYE, 0.9, paint=paint), Part(lids, skin, 0.1, paint=lashes)]


def eyes(skin, iris=0x3E7CB0, x=0.185, y=0.0, z=0.36, radius=0.108, **look):
    """Both alike."""
    return [part for side in (-1, 1) for part in eye(side * x, y, z, radius, skin, iris, **look)]


# Hands


def finger(x, y, length, bend, radius):
    """Bent from 0, straight, to 1, closed."""
    points, angle = [(x, y, 0.0)], 0
    for share, turn in ((0.42, 62), (0.33, 95), (0.25, 60)):
        angle += numpy.radians(turn * bend)
        _, down, out = points[-1]
        points.append((x, down + length * share * numpy.cos(angle), out + length * share * numpy.sin(angle)))
    return chain(points, [radius, radius, radius * 0.95, radius * 0.8])


def hand(bends=(1, 1, 1, 1), stretch=0.2, radius=0.045):
    """A left hand. Fingers are bent from 0 to 1, from the index finger on, and the thumb is stretched. What a fist
    holds runs through GRIP, from side to side."""
    palm = joined(
        egg((0, 0.12, 0), (0.14, 0.15, 0.075)),
        limb((-0.085, 0.19, 0), (0.085, 0.19, 0), radius * 1.25),
        softness=0.08,
    )
    lengths = 0.21, 0.23, 0.21, 0.17
    fingers = [
        finger(0.1 - number * 0.067, 0.21, length, bend, radius)
        for number, (length, bend) in enumerate(zip(lengths, bends))
    ]
    ball_of_thumb = (0.09, 0.06, 0.03), (0.14 + 0.03 * stretch, 0.13, 0.1 - 0.04 * stretch)
    tip = 0.04 + 0.16 * stretch, 0.22 + 0.02 * stretch, 0.15 - 0.08 * stretch
    return joined(
        palm, *fingers, chain([*ball_of_thumb, tip], [radius * 1.3, radius * 1.15, radius]), softness=0.025
    )


GRIP = 0, 0.245, 0.075


def hand_at(wrist, towards, thumb, is_right=False, size=1.0, **form):
    """A hand that points somewhere, its thumb on that side, and where it holds something."""
    side = -1 if is_right else 1
    place = Place.along(wrist, towards, size, [side * value for value in thumb])
    shape = hand(**form)
    return place.solid(lambda points: shape([side * points[0], *points[1:]])), place.point(*GRIP)


def arms(shoulder, radii, right, left, size=1.0, fingers=({}, {})):
    """Each arm is told by its elbow, its wrist, where its hand points and, if not up, where its thumb does. Gives the
    sleeves, the hands, and where each hand holds something."""
    x, y, z = shoulder
    sleeves, hands, held = [], [], []
    for side, joints, form in ((-1, right, fingers[0]), (1, left, fingers[1])):
        elbow, wrist, towards, thumb = (*joints, (0, -1, 0.1))[:4]
        sleeves.append(hurried(chain([(side * x, y, z), elbow, wrist], radii)))
        solid, grip = hand_at(wrist, towards, thumb, side < 0, size, **form)
        hands.append(solid)
        held.append(grip)
    return joined(*sleeves), joined(*hands), held


# Legs


def trousers(hip, feet, thigh, ankle):
    """From the hips, told for the right side, to the ankles."""
    x, y, z = hip
    return joined(*(limb((x if foot[0] > 0 else -x, y, z), foot, thigh, ankle) for foot in feet), softness=0.06)


def boots(feet, radius=0.15, shaft=0.42, length=0.28):
    """One for each ankle, its toes pointing outwards."""
    boot = joined(
        limb((0, -shaft, 0), (0, 0, 0), radius * 1.03, radius * 0.97),
        egg((0, radius * 0.65, length / 2), (radius * 1.07, radius * 0.87, length)),
        softness=0.1,
    )
    return joined(*(Place(foot, yaw=min(max(foot[0] * 60, -30), 30)).solid(boot) for foot in feet))
