"""Short sounds, made of layers. Every one comes out as loud as the others unless it says otherwise."""

import numpy

from .mixing import gain, in_room, lay, limited, strongest_moment
from .score import melody
from .waves import RATE, clock

USUAL = -15  # LUFS at the strongest moment: music lies below


def tune(instrument, text, strength=0.9):
    """Notes for one ear. Their lengths are seconds here: "D5*.06 A5*.3"."""
    notes = melody(text)
    sound = numpy.zeros(round((notes[-1].beat + 4) * RATE))
    for note in notes:
        played = instrument(note.pitch, note.beats, strength)
        lay(sound, played.mean(0) if played.ndim == 2 else played, round(note.beat * RATE))
    return sound


def effect(item, *layers, level=0, hall=0.12, size=0.7):
    """Layers are (second at which it begins, decibels, sound); 0 decibels is the layer that carries the effect."""
    sound = numpy.zeros(round((item.seconds + 1.5) * RATE))
    for start, decibels, layer in layers:
        layer = layer.mean(0) if layer.ndim == 2 else layer
        layer = layer[: len(sound) - round(start * RATE)]
        lay(sound, layer * gain(decibels + USUAL - strongest_moment(layer)), round(start * RATE))
    sound = sound + hall * in_room(sound, size).mean(0)
    sound = sound[: round(item.seconds * RATE)]
    left = clock(item.seconds)[::-1]
    sound *= numpy.clip(left / min(0.25, item.seconds / 3), 0, 1) ** 1.5
    return limited(sound * gain(USUAL + level - strongest_moment(sound)))
