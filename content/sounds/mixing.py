"""Rooms, echoes, loudness. Sound is treated as a ring: what rings on past the end is heard at the start, so that
it loops without a seam."""

from functools import cache

import numpy
from scipy import fft, ndimage, signal

from .waves import RATE, noise

CEILING = 10 ** (-2.5 / 20)  # encoding adds up to a decibel
MOMENT = RATE // 20


def gain(decibels):
    return 10 ** (decibels / 20)


def lay(ring, sound, start):
    """Adds a sound for one or two ears; what doesn't fit goes round."""
    size = ring.shape[-1]
    start %= size
    while sound.shape[-1]:
        part = sound[..., : size - start]
        ring[..., start : start + part.shape[-1]] += part
        sound, start = sound[..., part.shape[-1] :], 0


@cache
def room(seconds):
    """What both ears hear of a clap in a hall: its highs die first."""
    time = numpy.arange(round(seconds * 1.2 * RATE)) / RATE
    sound = numpy.zeros((2, len(time)))
    for low, high, part in ((120, 500, 1.0), (500, 2500, 0.8), (2500, 7000, 0.4)):
        for ear in range(2):
            sound[ear] += noise(len(time) / RATE, low, high, seed=low + ear) * 10 ** (-3 * time / (seconds * part))
    sound *= numpy.clip(time / 0.02, 0, 1)
    return (sound / numpy.sqrt((sound**2).sum(1, keepdims=True))).astype(numpy.float32)


def in_room(ring, seconds):
    size = ring.shape[-1]
    wet = room(seconds)
    if wet.shape[-1] > size:
        wet = wet[:, :size]
    return fft.irfft(fft.rfft(ring) * fft.rfft(wet, size), size)


def echoed(ring, delay, strength):
    """Echoes that jump from ear to ear, each duller than the last."""
    size = ring.shape[-1]
    bins = fft.rfftfreq(size, 1 / RATE)
    once = strength * numpy.exp(-2j * numpy.pi * bins * delay) / (1 + 1j * bins / 3500) / (1 - 120j / (bins + 1))
    once = once.astype(numpy.complex64)
    source = fft.rfft(ring.mean(0)) / (1 - once**2)
    return fft.irfft(numpy.array([source * once, source * once**2]), size)


@cache
def weights():
    """How strongly the ear feels each frequency of a moment (ITU-R BS.1770)."""
    shelf = [1.53512485958697, -2.69169618940638, 1.19839281085285], [1, -1.69065929318241, 0.73248077421585]
    low_cut = [1, -2, 1], [1, -1.99004745483398, 0.99007225036621]
    bins = fft.rfftfreq(MOMENT, 1 / RATE)
    heard = [signal.freqz(*part, worN=bins, fs=48000)[1] for part in (shelf, low_cut)]
    return (numpy.abs(numpy.prod(heard, 0)) ** 2 * 2 / MOMENT**2).astype(numpy.float32)


def power(sound, moments):
    """What both ears feel, averaged over so many moments."""
    ears = numpy.atleast_2d(sound)
    ears = numpy.pad(ears, ((0, 0), (0, -ears.shape[1] % MOMENT))).reshape(len(ears), -1, MOMENT)
    felt = (numpy.abs(fft.rfft(ears)) ** 2 @ weights()).mean(0) * 2
    return ndimage.uniform_filter1d(felt, moments, mode="constant")


def loudness(sound):
    """In LUFS. Quiet passages don't count."""
    felt = power(sound, 8)
    felt = felt[felt > 1e-7]
    return -0.691 + 10 * numpy.log10(felt[felt > felt.mean() / 10].mean())


def strongest_moment(sound):
    """The loudness of something short, in LUFS."""
    return -0.691 + 10 * numpy.log10(power(sound, 4).max())


def limited(sound, ceiling=CEILING):
    """Turns down shortly before a peak and softly up again."""
    peak = numpy.abs(sound).max(0) if sound.ndim == 2 else numpy.abs(sound)
    reach = round(0.008 * RATE)
    turned = numpy.minimum(1, ceiling / numpy.maximum(ndimage.maximum_filter1d(peak, reach, mode="wrap"), 1e-9))
    return sound * ndimage.uniform_filter1d(turned, reach, mode="wrap")


def brightened(ring, decibels, above=1500):
    """Lifts what a phone's loudspeaker plays well."""
    bins = fft.rfftfreq(ring.shape[-1], 1 / RATE)
    lift = 1 + (gain(decibels) - 1) / (1 + (above / numpy.maximum(bins, 1)) ** 2)
    return fft.irfft(fft.rfft(ring) * lift, ring.shape[-1])


def levelled(sound, amount=0.2):
    """Brings loud and quiet passages closer together, as a mixing desk does."""
    level = numpy.sqrt(ndimage.uniform_filter1d((sound**2).sum(0), round(0.25 * RATE), mode="wrap"))
    usual = numpy.sqrt((sound**2).sum(0).mean())
    return sound * (numpy.maximum(level, usual / 3) / usual) ** -amount
