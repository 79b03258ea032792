"""Writing music down: notes, chords, patterns. Times are beats; a bar has four."""

import re
from typing import NamedTuple

KEYS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
CHORDS = {
    "": (0, 4, 7),
    "m": (0, 3, 7),
    "5": (0, 7),
    "7": (0, 4, 7, 10),
    "m7": (0, 3, 7, 10),
    "maj7": (0, 4, 7, 11),
    "6": (0, 4, 7, 9),
    "sus2": (0, 2, 7),
    "sus4": (0, 5, 7),
    "add9": (0, 2, 4, 7),
    "m9": (0, 2, 3, 7),
    "dim": (0, 3, 6),
}


class Note(NamedTuple):
    beat: float
    beats: float
    pitch: int
    strength: float = 0.8


class Chord(NamedTuple):
    beat: float
    beats: float
    bass: int  # from 0, the C, to 11
    tones: tuple


def key(name):
    return (KEYS[name[0]] + name.count("#") - name[1:].count("b")) % 12


def pitch(name):
    """ "C4" is the middle one, 60."""
    return 12 + key(name[:-1]) + 12 * int(name[-1])


def timed(text, usual):
    """The words of a line with the beat they fall on: "D5*1.5 E5*.5 | F5"."""
    beat = 0.0
    for word in text.replace("|", " ").split():
        name, _, beats = word.partition("*")
        beats = float(beats or usual)
        yield name, beat, beats
        beat += beats


def melody(text, up=0, strength=0.8):
    """A name and an octave, one beat long unless told: "D5*1.5 E5*.5 F5 .*2"; a dot is a rest."""
    return [
        Note(beat, beats, pitch(name) + up, strength * (1.1 if beat % 4 == 0 else 0.9 if beat % 1 else 1))
        for name, beat, beats in timed(text, 1)
        if name != "."
    ]


def chords(text):
    """One bar each unless told: "Dm F/A*2 C*2"."""
    result = []
    for name, beat, beats in timed(text, 4):
        root, kind, bass = re.fullmatch(r"([A-G][#b]?)(\w*)/?([A-G][#b]?)?", name).groups()
        tones = tuple((key(root) + step) % 12 for step in CHORDS[kind])
        result.append(Chord(beat, beats, key(bass or root), tones))
    return result


def above(tones, low):
    """The tones' pitches from the lowest allowed on. So neighbouring chords lie close to each other."""
    return sorted(low + (tone - low) % 12 for tone in tones)


def held(progression, low, strength=0.7):
    return [Note(c.beat, c.beats, pitch, strength) for c in progression for pitch in above(c.tones, low)]


def steps(pattern):
    """ "0..1--" tells what begins when, and how many steps it lasts; a dash holds on."""
    pattern = pattern.replace(" ", "")
    for place, sign in enumerate(pattern):
        if sign not in ".-":
            rest = pattern[place + 1 :]
            yield place, sign, 1 + len(rest) - len(rest.lstrip("-"))


def figure(progression, pattern, low, step=0.25, strength=0.7):
    """Plays the chords' tones in turn: 0 is the lowest, and the count goes on in the next octave."""
    return patterned(progression, pattern, step, strength, lambda chord: above(chord.tones, low))


def bassline(progression, pattern, low=33, step=0.25, strength=0.8):
    """0 is the bass, 1 the chord's tone about a fifth above it, 2 the octave."""

    def pair(chord):
        bass = low + (chord.bass - low) % 12
        return [bass, bass + min(((tone - chord.bass) % 12 for tone in chord.tones), key=lambda up: abs(up - 7))]

    return patterned(progression, pattern, step, strength, pair)


def patterned(progression, pattern, step, strength, pitches_of):
    """The pattern runs through all chords, whatever their length."""
    notes, size = [], len(pattern.replace(" ", "")) * step
    for chord in progression:
        pitches = pitches_of(chord)
        for turn in range(int(chord.beat // size), int((chord.beat + chord.beats) // size) + 1):
            for place, sign, length in steps(pattern):
                beat = turn * size + place * step
                if chord.beat <= beat < chord.beat + chord.beats:
                    octave, tone = divmod(int(sign), len(pitches))
                    weight = strength * (1.15 if beat % 1 == 0 else 0.95)
                    notes.append(Note(beat, length * step, pitches[tone] + 12 * octave, weight))
    return notes


def beats(pattern, bars=1, pitch=60):
    """Drums: "X" is loud, "x" as usual, "o" soft; sixteen to a bar. The pattern fills the bars."""
    size = len(pattern.replace(" ", "")) / 4
    strengths = {"X": 1.0, "x": 0.75, "o": 0.45}
    return [
        Note(turn * size + place / 4, 0.25, pitch, strengths[sign])
        for turn in range(int(bars * 4 / size))
        for place, sign, _ in steps(pattern)
    ]


def moved(notes, up=0, stretch=1, strength=1):
    """The same in another octave, slower, or softer."""
    return [Note(n.beat * stretch, n.beats * stretch, n.pitch + up, n.strength * strength) for n in notes]


def slower(progression, stretch=2):
    return [Chord(c.beat * stretch, c.beats * stretch, c.bass, c.tones) for c in progression]
