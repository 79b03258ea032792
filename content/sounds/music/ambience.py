"""Under cut-scenes, where people talk: no beat, little that moves."""

# fmt: off
import numpy

from builder import makes
from sounds.instruments import bell, boom, deep, glass, pad, shard, voices, wide
from sounds.score import bassline, chords, held, moved, Note
from sounds.song import MUSIC, Song
from sounds.theme import DARK, THEME
from sounds.waves import clock, swell, wind

QUIET = MUSIC - 4


def draught(pitch, seconds, strength):
    """Air in long corridors."""
    time = clock(seconds + 4)
    middle = 420 * 2 ** (0.7 * numpy.sin(2 * numpy.pi * time / 9.3) + 0.3 * numpy.sin(2 * numpy.pi * time / 3.7))
    return wide(wind(middle, 0.35, 21), wind(middle * 1.1, 0.35, 22)) * swell(seconds, 4, 4) * strength


@makes("SFX_scene_ambience_01.mp3")
def bridge_of_a_ship(item):
    song = Song(tempo=60, bars=10, hall=5)
    harmony = chords("Dm9*8 Bbmaj7*8 Fadd9*8 Gm7*8 Asus4*8")
    song.play(pad, held(harmony, 50), level=-8, hall=0.5, low=90)
    song.play(glass, held(harmony, 69), level=-3, hall=0.7)
    song.play(deep, bassline(harmony, "0" + "-" * 31, 33), level=-14)
    song.play(shard, moved(THEME[:4], stretch=2), at=(1,), level=0, pan=-0.3, hall=0.9, echo=0.5)
    song.play(shard, moved(THEME[7:11], stretch=2), at=(5,), level=0, pan=0.3, hall=0.9, echo=0.5)
    song.play(draught, [Note(0, 16, 60), Note(20, 16, 60)], level=-6, hall=0.4)
    return song.mixed(QUIET).T


@makes("SFX_scene_ambience_02.mp3")
def below_decks(item):
    song = Song(tempo=60, bars=10, hall=5)
    harmony = chords("Dm*12 Eb*8 Dm*12 Cm7*8")
    song.play(pad, held(harmony, 45), level=-8, hall=0.5, low=80)
    song.play(voices, moved(held(harmony, 62), strength=0.6), level=-4, hall=0.8)
    song.play(deep, [Note(beat, 8, 38) for beat in range(0, 40, 8)], level=-13)
    song.play(boom, [Note(0, 4, 60, 0.6), Note(20, 4, 60, 0.8)], level=-11, hall=0.8)
    song.play(bell, moved(DARK[:4], stretch=2), at=(3,), level=-1, pan=0.35, hall=0.9, echo=0.4)
    song.play(draught, [Note(4, 14, 60), Note(24, 12, 60)], level=-3, hall=0.5)
    return song.mixed(QUIET).T
