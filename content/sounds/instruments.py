"""The orchestra. Each gives the samples of one note from its pitch, its seconds and its strength, for one ear or
two. Drums and noises ignore what means nothing to them."""

import numpy

from .waves import (
    CROWD, SQUARE, clock, crowd, curve, driven, fade, glide, hertz, noise, passing, rung, sine, struck, swell,
    tone, wind,
)  # fmt: skip


def wide(left, right):
    return numpy.array([left, right])


# Many players. A crowd swells by itself, most of all on a phone's one loudspeaker, so what plays melodies has a
# steady voice in its middle.


def players(pitch, envelope, colour, width=0.006):
    table = crowd(hertz(pitch), colour, width)
    start = pitch * 7919 % CROWD
    return table[:, (start + numpy.arange(len(envelope))) % CROWD] * envelope


def strings(pitch, seconds, strength):
    envelope = swell(seconds, 0.3, 0.5) * strength
    time = clock(seconds + 0.5)
    vibrato = 1 + 0.004 * numpy.sin(2 * numpy.pi * 5.6 * time) * numpy.clip(time / 0.6, 0, 1)
    first = tone(hertz(pitch) * vibrato, numpy.full(len(time), hertz(pitch) + 1400))
    return first * envelope * 0.16 + players(pitch, envelope, "strings") * 0.8


def pad(pitch, seconds, strength):
    return players(pitch, swell(seconds, 1.0, 1.4), "dark", 0.009) * strength


def glass(pitch, seconds, strength):
    """Rims of glasses, for the cold light of shards."""
    return players(pitch, swell(seconds, 0.8, 1.6), "glass", 0.003) * strength


def voices(pitch, seconds, strength):
    return players(pitch, swell(seconds, 0.5, 0.9), "voices", 0.008) * strength


def horns(pitch, seconds, strength):
    release = 0.3
    time = clock(seconds + release)
    brightness = hertz(pitch) + 1500 * strength * (numpy.exp(-time / 0.8) - numpy.exp(-time / 0.05))
    first = tone(hertz(pitch) * (1 - 0.012 * numpy.exp(-time / 0.03)), brightness)
    envelope = swell(seconds, 0.05, release) * strength
    return first * envelope * 0.35 + players(pitch, envelope, "horns", 0.003) * 0.7


def short_strings(pitch, seconds, strength):
    """Bows that bounce."""
    return players(pitch, fade(0.5, 0.085, 0.008), "strings", 0.005) * strength * 2


# Synthesisers


def lead(pitch, seconds, strength):
    release = 0.25
    time = clock(seconds + release)
    vibrato = 1 + 0.0055 * numpy.sin(2 * numpy.pi * 5.3 * time) * numpy.clip((time - 0.25) / 0.4, 0, 1)
    scoop = 1 - 0.02 * numpy.exp(-time / 0.025)
    frequency = hertz(pitch) * vibrato * scoop
    brightness = hertz(pitch) * (2.5 + 3.5 * strength * (0.6 + numpy.exp(-time / 0.35)))
    middle = tone(frequency, brightness) + 0.4 * tone(frequency * 0.999, brightness, SQUARE, start=0.3)
    sides = [0.45 * tone(frequency * ratio, brightness, start=0.6) for ratio in (1.004, 0.996)]
    return (middle + sides) * swell(seconds, 0.02, release) * 0.3 * strength


def pluck(pitch, seconds, strength):
    length = 0.9
    time = clock(length)
    frequency = hertz(pitch) * numpy.ones_like(time)
    brightness = hertz(pitch) + 6500 * strength * 0.5 ** (time / 0.045) + 300
    sides = [0.45 * tone(frequency * ratio, brightness, start=0.4) for ratio in (1.003, 0.997)]
    return (tone(frequency, brightness) + sides) * fade(length, 0.16) * 0.4 * strength


def bass(pitch, seconds, strength):
    release = 0.06
    time = clock(seconds + release)
    frequency = hertz(pitch) * numpy.ones_like(time)
    brightness = 160 + 1500 * strength * 0.5 ** (time / 0.09)
    sound = tone(frequency, brightness, edge=1.4) + 0.4 * tone(frequency * 1.004, brightness, SQUARE)
    sound = driven(sound * 0.5 + 0.5 * sine(frequency), 1.4)
    return sound * swell(seconds, 0.006, release) * (0.7 + 0.3 * 0.5 ** (time / 0.15)) * 0.6 * strength


def deep(pitch, seconds, strength):
    """A bass that is felt more than heard."""
    time = clock(seconds + 0.2)
    frequency = hertz(pitch) * numpy.ones_like(time)
    return driven(sine(frequency), 1.6) * swell(seconds, 0.05, 0.2) * 0.5 * strength


def growl(pitch, seconds, strength):
    """An engine that opens up within each note."""
    time = clock(seconds + 0.05)
    frequency = hertz(pitch) * numpy.ones_like(time)
    brightness = 250 + 2600 * strength * numpy.exp(-time / 0.12)
    parts = [
        tone(frequency * ratio, brightness, edge=2, start=start)
        for ratio, start in ((1, 0), (1.007, 0.3), (0.993, 0.6))
    ]
    middle = driven(parts[0] + 0.5 * sine(frequency), 1.8)
    return wide(middle + parts[1] * 0.6, middle + parts[2] * 0.6) * swell(seconds, 0.004, 0.05) * 0.3 * strength


# What is struck and plucked


def bell(pitch, seconds, strength):
    partials = [
        (1, 0.5, 0.7),
        (2.0, 0.25, 0.45),
        (3.01, 0.16 * strength, 0.25),
        (5.43, 0.12 * strength, 0.12),
        (8.9, 0.06, 0.05),
    ]
    return struck(hertz(pitch), 2.6, partials) * strength


def shard(pitch, seconds, strength):
    """The crystal of the game: a bell whose partials beat against each other."""
    partials = [
        (1, 0.45, 0.35),
        (1.003, 0.2, 0.4),
        (2.76, 0.22, 0.2),
        (4.07, 0.1, 0.14),
        (6.8, 0.1 * strength, 0.06),
    ]
    return struck(hertz(pitch), 1.6, partials) * strength


def harp(pitch, seconds, strength):
    partials = [(n * (1 + 0.0002 * n * n), 0.5 / n**1.3, 0.55 / n**0.8) for n in range(1, 12)]
    return struck(hertz(pitch), 1.8, partials) * strength


def marimba(pitch, seconds, strength):
    sound = struck(hertz(pitch), 0.7, [(1, 0.7, 0.09), (3.93, 0.18, 0.03), (9.2, 0.08, 0.012)])
    return sound * strength


def keys(pitch, seconds, strength):
    """An electric piano."""
    length = min(seconds + 0.3, 3)
    time = clock(length)
    frequency = hertz(pitch) * numpy.ones_like(time)
    body = rung(frequency, 1, 1.1 * strength * 0.5 ** (time / 0.35))
    tine = rung(frequency, 14, 0.5 * 0.5 ** (time / 0.04)) * 0.25 * 0.5 ** (time / 0.08)
    return (body + tine) * fade(length, 0.55) * swell(length - 0.2, 0.002, 0.2)[: len(time)] * 0.5 * strength


# Drums


def kick(pitch, seconds, strength):
    time = clock(0.5)
    frequency = 46 + 190 * numpy.exp(-time / 0.018)
    click = noise(0.5, 1500, 6000) * 0.5 ** (time / 0.003)
    return driven(sine(frequency) * fade(0.5, 0.08, 0.001) + 0.5 * click, 1.5) * strength * 0.9


def snare(pitch, seconds, strength):
    time = clock(0.35)
    body = sine(175 + 90 * numpy.exp(-time / 0.02)) * 0.5 ** (time / 0.04)
    rattle = noise(0.35, 1200, 9000, seed=5) * 2.2 * 0.5 ** (time / 0.055)
    return driven(0.6 * body + rattle, 1.2) * fade(0.35, 1, 0.001) * strength * 0.6


def clap(pitch, seconds, strength):
    time = clock(0.35)
    hands = sum(
        0.5 ** (numpy.maximum(time - late, 0) / (0.006 if late < 0.03 else 0.05)) * (time >= late)
        for late in (0, 0.011, 0.022, 0.033)
    )
    return (
        wide(noise(0.35, 900, 5000, seed=6), noise(0.35, 900, 5000, seed=7))
        * hands
        * fade(0.35, 1, 0.001)
        * 0.7
        * strength
    )


def hat(pitch, seconds, strength):
    return noise(0.09, 7000, 15000, seed=8) * fade(0.09, 0.014, 0.0008) * strength


def open_hat(pitch, seconds, strength):
    return noise(0.4, 6500, 15000, seed=9) * fade(0.4, 0.08, 0.001) * strength * 0.8


def shaker(pitch, seconds, strength):
    return noise(0.12, 4500, 11000, seed=10) * swell(0.03, 0.03, 0.09) * strength


def tick(pitch, seconds, strength):
    """A clock that nobody wants to hear."""
    return struck(1900, 0.06, [(1, 0.4, 0.006), (1.71, 0.3, 0.004), (2.9, 0.2, 0.003)]) * strength


def drum(pitch, seconds, strength):
    """A big skin, tuned."""
    length = 1.1
    time = clock(length)
    frequency = hertz(pitch) * (1 + 0.7 * numpy.exp(-time / 0.03))
    skin = sine(frequency) * 0.5 ** (time / 0.14) + 0.35 * sine(frequency * 1.59) * 0.5 ** (time / 0.06)
    stick = noise(length, 200, 2500, seed=11) * 0.5 ** (time / 0.012)
    return driven(skin + stick, 1.3) * fade(length, 2, 0.001) * strength * 0.8


def cymbal(pitch, seconds, strength):
    length = 2.6
    time = clock(length)
    ears = [
        noise(length, 3500, 14000, seed=12 + ear) * (0.5 ** (time / 0.35) + 0.6 * 0.5 ** (time / 0.03))
        for ear in range(2)
    ]
    return numpy.array(ears) * fade(length, 3, 0.002) * 0.7 * strength


def rise(pitch, seconds, strength):
    """Air that is drawn in before something begins."""
    middle = glide(seconds, 300, 900, 7000)
    return (
        wide(wind(middle, 0.7, 3), wind(middle, 0.7, 4))
        * curve(seconds, 0, 0.25, 1) ** 1.5
        * curve(seconds, (0, 1), (seconds - 0.02, 1), (seconds, 0))
        * strength
    )


def boom(pitch, seconds, strength):
    """A door of a hangar, far away."""
    length = 3.0
    time = clock(length)
    frequency = 34 + 60 * numpy.exp(-time / 0.08)
    rumble = passing(noise(length, 30, 300, seed=15), high=200) * 1.2 * 0.5 ** (time / 0.3)
    return driven(sine(frequency) * 0.5 ** (time / 0.45) + rumble, 1.5) * fade(length, 5, 0.003) * strength * 0.8
