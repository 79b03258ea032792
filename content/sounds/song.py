"""A mixing desk for music."""

import math
from functools import cache

import numpy

from .mixing import brightened, echoed, gain, in_room, lay, levelled, limited, loudness
from .waves import RATE, passing

MUSIC = -20  # LUFS: the effects lie above it
FADE_IN = 2.5  # seconds in which the game brings music up


class Song:
    """A loop of whole bars. With a tail it plays once, and rings out."""

    def __init__(self, tempo, bars, tail=0, hall=2.6):
        self.beat = 60 / tempo
        self.size = round((bars * 4 * self.beat + tail) * RATE)
        self.tail = tail
        self.hall = hall
        self.dry, self.to_hall, self.to_echo = numpy.zeros((3, 2, self.size), numpy.float32)
        self.breath = numpy.ones(self.size, numpy.float32)
        self.random = numpy.random.default_rng(self.size)

    def pump(self, notes, at=(0,), depth=0.5):
        """What is played with "pumps" makes room for these beats."""
        time = numpy.arange(round(self.beat * RATE)) / RATE / self.beat
        dip = depth * (1 - numpy.clip(time / 0.8, 0, 1)) ** 1.5
        ring = numpy.zeros(self.size, numpy.float32)
        for bar in at:
            for note in notes:
                lay(ring, dip, round((bar * 4 + note.beat) * self.beat * RATE))
        self.breath = 1 - numpy.minimum(ring, depth)

    def play(self, instrument, notes, at=(0,), level=0, pan=0.0, hall=0.2, echo=0.0, low=None, pumps=False):
        """Adds one instrument. "at" are the bars where its notes begin.

        The level tells how loud it is, in decibels; that of the melody is about 0. "hall" and "echo" tell how much
        goes there, "low" what is too low to be heard of it."""
        sound = cache(lambda pitch, beats, strength: instrument(pitch, beats * self.beat, strength))
        track = numpy.zeros((2, self.size), numpy.float32)
        for bar in at:
            for note in notes:
                late = self.random.uniform(0, 0.004)  # nobody plays like a clock
                start = round(((bar * 4 + note.beat) * self.beat + late) * RATE)
                lay(track, sound(note.pitch, note.beats, round(note.strength, 2)), start)
        if low:  # the filter has heard the end of the loop before its start
            track = passing(numpy.concatenate([track[:, -RATE:], track], 1), low)[:, RATE:]
        ears = numpy.array([[min(1, 1 - pan)], [min(1, 1 + pan)]], numpy.float32)
        track *= ears * numpy.float32(gain(level + MUSIC - loudness(track)))
        if pumps:
            track *= self.breath
        self.dry += track
        self.to_hall += track * hall
        self.to_echo += track * echo

    def mixed(self, level=MUSIC):
        echoes = echoed(self.to_echo, 0.75 * self.beat, 0.5) if self.to_echo.any() else 0
        sound = self.dry + echoes + in_room(self.to_hall + 0.3 * echoes, self.hall)
        sound = levelled(brightened(sound - sound.mean(1, keepdims=True), 4), 0.5)
        if self.tail:
            time = numpy.arange(self.size)[::-1] / RATE
            sound *= numpy.clip(time / (0.6 * self.tail), 0, 1) ** 1.5
        sound = limited(sound * gain(level - loudness(sound)))
        return sound if self.tail else numpy.roll(sound, self.lead_in(), axis=1)

    def lead_in(self):
        """A loop begins with its last bars, so that the first one comes when the music is fully there."""
        bar = 4 * self.beat
        return round(math.ceil(FADE_IN / bar) * bar * RATE)
