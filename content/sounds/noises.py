"""What more than one effect is made of: air, blows, machines, beams. All for one ear."""

import numpy

from .waves import RATE, clock, curve, driven, fade, glide, noise, passing, rung, sine, struck, wind


def whoosh(seconds, *pitches, peak=0.5, octaves=0.6, seed=1):
    """Something passes: loudest after that part of its time."""
    shape = curve(seconds, (0, 0), (0.004, 0.15), (seconds * peak, 1), (seconds, 0)) ** 1.5
    return wind(glide(seconds, *pitches), octaves, seed) * shape


def click(pitch=2400, seconds=0.05):
    return struck(pitch, seconds, [(1, 0.5, 0.004), (1.83, 0.3, 0.003), (3.1, 0.2, 0.002)])


def thud(pitch=70, seconds=0.35, hardness=0.5):
    """A blow that is felt."""
    time = clock(seconds)
    body = sine(pitch * (1 + 1.8 * numpy.exp(-time / 0.02))) * 0.5 ** (time / (seconds / 6))
    skin = noise(seconds, 300, 1800, seed=31) * 0.5 ** (time / 0.035) * 3 * hardness
    return driven(body + skin, 1.8) * fade(seconds, 9, 0.001)


def clank(pitch=330, seconds=0.5):
    """Metal on metal."""
    partials = [
        (1, 0.4, 0.06),
        (1.47, 0.35, 0.09),
        (2.09, 0.3, 0.06),
        (2.56, 0.25, 0.05),
        (3.9, 0.2, 0.04),
        (5.3, 0.15, 0.02),
    ]
    return struck(pitch, seconds, partials) + noise(seconds, 1000, 6000, seed=32) * fade(seconds, 0.012, 0.0005)


def servo(seconds, *pitches):
    """A small motor that has a job."""
    frequency = glide(seconds, *pitches)
    sound = rung(frequency, 2.02, 1.2) * (0.75 + 0.25 * sine(frequency / 7))
    return passing(sound, 150, 2600) * curve(seconds, (0, 0), (0.04, 1), (seconds - 0.05, 1), (seconds, 0))


def zap(seconds, *pitches, half=0.1, depth=3.0):
    """A beam leaves."""
    frequency = glide(seconds, *pitches)
    return rung(frequency, 1.5, depth * 0.5 ** (clock(seconds) / half)) * fade(seconds, half, 0.002)


def blast(seconds, half=0.12, low=40, high=2500, seed=41):
    """Fire and pressure; its highs go first."""
    time = clock(seconds)
    parts = [
        noise(seconds, low, 250, seed) * 1.1 * 0.5 ** (time / half),
        noise(seconds, 250, high, seed + 1) * 1.4 * 0.5 ** (time / (half * 0.8)),
        noise(seconds, high, 9000, seed + 2) * 0.7 * 0.5 ** (time / (half * 0.2)),
    ]
    return driven(sum(parts), 2.2) * fade(seconds, 99, 0.002)


def splinters(seconds, count, seed=51, lowest=1500, highest=6000, half=0.02):
    """Crystal that breaks: many small bells, most of them early."""
    random = numpy.random.default_rng(seed)
    sound = numpy.zeros(len(clock(seconds)))
    for start in seconds * 0.8 * random.random(count) ** 2:
        pitch = lowest * (highest / lowest) ** random.random()
        bit = struck(pitch, 0.12, [(1, 0.5, half), (2.71, 0.3, half / 2)]) * random.uniform(0.3, 1)
        first = int(start * RATE)
        sound[first : first + len(bit)] += bit[: len(sound) - first]
    return sound


def crackle(seconds, density=60, seed=61):
    """Current where it should not be."""
    random = numpy.random.default_rng(seed)
    sparks = numpy.repeat(random.random(round(seconds * density) + 1) ** 4, RATE // density + 1)
    return noise(seconds, 900, 8000, seed) * sparks[: len(clock(seconds))]


def hum(seconds, *pitches, beat=11):
    """A field that stands."""
    frequency = glide(seconds, *pitches)
    trembling = 0.7 + 0.3 * numpy.sin(2 * numpy.pi * beat * clock(seconds))
    return (sine(frequency) + 0.5 * sine(frequency * 1.503) + 0.3 * rung(frequency * 2, 1.01, 1.5)) * trembling
