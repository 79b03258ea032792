"""What heroes have in common. A head is about one unit high and stands around (0, 0, 0); a figure about four and a
half, its feet at y 3.9."""

import numpy

from style.colours import Ramp, colour, mix
from style.sculpture import Part
from style.solids import ball, box, egg, joined, limb, mirrored, turned, without

EYE = Ramp(0x8A9AB4, 0xC4D0E0, 0xF2F6FC, 0xFFFFFF, 0xFFFFFF)


def spot(distance, radius, blur=0.012):
    """A field that is 1 inside a radius."""
    return numpy.clip((radius - distance) / blur + 0.5, 0, 1)[:, None]


def eyes(skin, iris=0x3E7CB0, x=0.185, y=0.0, z=0.36, radius=0.108, open_share=0.5, tilt=8, look=(0, 0)):
    """Both eyes with their lids. "tilt" above 0 looks stern, below 0 sad."""

    def paint(points, light, colours):
        distance = numpy.hypot(
            points[0] - numpy.sign(points[0]) * (x - 0.012) - look[0], points[1] - y - 0.005 - look[1]
        )
        ring = mix(colour(iris) * 0.55, colour(iris) * 1.25, numpy.clip((points[1] - y) * 8 + 0.5, 0, 1)[:, None])
        colours = mix(colours, ring, spot(distance, radius * 0.52))
        colours = mix(colours, colour(0x04060E), spot(distance, radius * 0.27))
        glint = numpy.hypot(
            points[0] - numpy.sign(points[0]) * x - look[0] + 0.022, points[1] - y - look[1] + 0.025
        )
        return mix(colours, colour(0xFFFFFF), spot(glint, radius * 0.14))

    balls = mirrored(ball((x, y, z), radius))
    opening = box((x, y + radius * (1.1 - open_share), z + 0.1), (0.3, radius * 0.95, 0.3))
    lids = turned(without(ball((x, y, z), radius * 1.16), opening), -tilt, 2, (x, y, z))
    return [Part(balls, EYE, gloss=0.9, paint=paint), Part(mirrored(lids), skin, gloss=0.1)]


def hand(x, y, z, size=1.0, side=1):
    """A loose fist."""
    palm = egg((x, y, z), (0.15 * size, 0.18 * size, 0.13 * size))
    fingers = [
        egg(
            (x + (i - 1.5) * 0.062 * size, y + 0.13 * size, z + 0.07 * size),
            (0.042 * size, 0.085 * size, 0.07 * size),
        )
        for i in range(4)
    ]
    thumb = limb(
        (x - side * 0.12 * size, y - 0.02, z + 0.08 * size),
        (x - side * 0.08 * size, y + 0.1 * size, z + 0.15 * size),
        0.045 * size,
    )
    return joined(palm, *fingers, thumb, softness=0.04)
