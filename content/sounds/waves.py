"""Raw sound: tones, noise, and how they swell and fade.

Samples lie between -1 and 1; a curve has one value for each of them."""

from functools import lru_cache

import numpy
from scipy import signal

RATE = 44100
HIGHEST = 17000  # nothing above survives in the files
TABLE = 1 << 14


def clock(seconds):
    return numpy.arange(round(seconds * RATE)) / RATE


def hertz(pitch):
    """Pitches are numbers of keys: 60 is the middle C, 69 the A of 440 Hz."""
    return 440 * 2 ** ((pitch - 69) / 12)


def curve(seconds, *points):
    """Straight lines through (second, value), evenly spaced values when they are plain numbers."""
    if not isinstance(points[0], tuple):
        points = [(seconds * number / (len(points) - 1), value) for number, value in enumerate(points)]
    return numpy.interp(clock(seconds), *zip(*points))


def glide(seconds, *points):
    """As curve, but equal ratios in equal times: for frequencies."""
    points = [
        (point[0], numpy.log(point[1])) if isinstance(point, tuple) else numpy.log(point) for point in points
    ]
    return numpy.exp(curve(seconds, *points))


def fade(seconds, half, attack=0.002):
    """Jumps up, then halves in every "half" seconds. Its end is silent."""
    time = clock(seconds)
    return numpy.clip(time / attack, 0, 1) * 0.5 ** (time / half) * numpy.clip((seconds - time) / 0.008, 0, 1)


def swell(seconds, attack, release):
    """Rises, holds, and dies away after its time."""
    time = clock(seconds + release)
    return numpy.sin(numpy.pi / 2 * numpy.clip(time / attack, 0, 1)) ** 2 * (
        numpy.cos(numpy.pi / 2 * numpy.clip((time - seconds) / release, 0, 1)) ** 2
    )


def sine(frequency, start=0.0):
    """Of a curve of frequencies."""
    return numpy.sin(2 * numpy.pi * (start + numpy.cumsum(frequency) / RATE))


SAW = "saw"
SQUARE = "square"
OVERTONES = {
    SAW: lambda number: 1 / number,
    SQUARE: lambda number: (number % 2) / number,
}


@lru_cache(32)
def tables(shape, fundamental, edge):
    """One cycle with ever more overtones, an octave more in each row. Those before the cut stick out by "edge"."""
    number = numpy.arange(1, TABLE // 2 + 1)
    rows = []
    for octave in range(10):
        ratio = number * fundamental / (40 * 2**octave)
        passed = 1 / numpy.sqrt((1 - ratio**2) ** 2 + (ratio / edge) ** 2)
        overtones = OVERTONES[shape](number) * passed * (number * fundamental < HIGHEST)
        rows.append(numpy.fft.irfft(numpy.concatenate([[0], -0.5j * TABLE * overtones])))
    return numpy.array(rows, numpy.float32)


def tone(frequency, brightness, shape=SAW, edge=0.9, start=0.0):
    """A synthesiser's voice with overtones up to the brightness, a curve in hertz. None of them folds back."""
    fundamental = round(float(frequency.mean()), 1)
    rows = tables(shape, fundamental, edge)
    place = ((start + numpy.cumsum(frequency) / RATE) % 1 * TABLE).astype(int) % TABLE
    octave = numpy.clip(numpy.log2(brightness / 40), 0, 8.999)
    row = octave.astype(int)
    share = octave - row
    return rows[row, place] * (1 - share) + rows[row + 1, place] * share


def struck(frequency, seconds, partials):
    """Something that was hit: each partial has its ratio to the frequency, its strength and its half-life."""
    time = clock(seconds)
    sound = sum(
        strength * numpy.sin(2 * numpy.pi * frequency * ratio * time) * 0.5 ** (time / half)
        for ratio, strength, half in partials
        if frequency * ratio < HIGHEST
    )
    return sound * numpy.clip(time / 0.0015, 0, 1) * numpy.clip((seconds - time) / 0.02, 0, 1)


def rung(frequency, ratio, depth):
    """One sine bends the other's phase: bells, metal, engines. All three may be curves."""
    return numpy.sin(2 * numpy.pi * numpy.cumsum(frequency) / RATE + depth * sine(frequency * ratio))


CROWD = 1 << 17


@lru_cache(32)
def crowd(frequency, colour, width=0.006):
    """Many players at once, for both ears: every overtone is a narrow band of noise. Repeats without a seam."""
    bins = numpy.arange(CROWD // 2 + 1) * RATE / CROWD
    number = numpy.maximum(1, numpy.round(bins / frequency))
    away = (bins - number * frequency) / (width * frequency * number**0.8)
    strength = numpy.exp(-(away**2)) * COLOURS[colour](number, bins) * (bins < HIGHEST)
    random = numpy.random.default_rng(int(frequency * 100))
    sound = numpy.fft.irfft(strength * numpy.exp(2j * numpy.pi * random.random((2, len(bins)))))
    return (sound / sound.std() * 0.2).astype(numpy.float32)


def peaks(bins, *vowel):
    return 0.04 + sum(height * numpy.exp(-(((bins - middle) / 110) ** 2)) for middle, height in vowel)


COLOURS = {
    "strings": lambda number, bins: number**-1.0 / (1 + (bins / 3200) ** 3),
    "dark": lambda number, bins: number**-1.3 / (1 + (bins / 900) ** 2),
    "glass": lambda number, bins: number**-1.6 * (0.15 + (number % 2)) / (1 + (bins / 5000) ** 2),
    "voices": lambda number, bins: number**-0.5 * peaks(bins, (620, 1), (1080, 0.5), (2700, 0.16), (3500, 0.06)),
    "horns": lambda number, bins: number**-0.7 / (1 + (bins / 1500) ** 4),
}


def noise(seconds, low=20, high=20000, seed=1):
    """Noise between two frequencies, with soft edges."""
    count = round(seconds * RATE)
    random = numpy.random.default_rng(seed)
    bins = numpy.fft.rfftfreq(count, 1 / RATE)
    strength = 1 / (1 + (bins / high) ** 6) / (1 + (low / numpy.maximum(bins, 1)) ** 6)
    sound = numpy.fft.irfft(strength * numpy.exp(2j * numpy.pi * random.random(len(bins))), count)
    return sound / sound.std() * 0.25


def wind(middle, octaves=0.5, seed=1):
    """Noise whose pitch moves along a curve of hertz: whooshes, beams, fire."""
    size, step = 1024, 256
    middles = middle[::step]
    random = numpy.random.default_rng(seed)
    bins = numpy.fft.rfftfreq(size, 1 / RATE)
    away = numpy.log2(numpy.maximum(bins, 10) / middles[:, None]) / octaves
    spectrum = numpy.exp(-(away**2)) * numpy.exp(2j * numpy.pi * random.random(away.shape))
    parts = numpy.fft.irfft(spectrum) * numpy.hanning(size)
    parts /= numpy.maximum(parts.std(1, keepdims=True), 1e-9) * 5
    sound = numpy.zeros((len(parts) + size // step, step))
    for number in range(size // step):
        sound[number : number + len(parts)] += parts[:, number * step : (number + 1) * step]
    return sound.ravel()[size // 2 :][: len(middle)]


def passing(sound, low=None, high=None):
    """Takes away what lies below "low" and above "high"."""
    for kind, frequency in (("highpass", low), ("lowpass", high)):
        if frequency:
            sound = signal.sosfilt(signal.butter(2, frequency, kind, fs=RATE, output="sos"), sound)
    return sound


def driven(sound, amount):
    """Bends the peaks, as a loud amplifier does."""
    return numpy.tanh(sound * amount) / numpy.tanh(amount)
