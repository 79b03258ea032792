"""The maps of the two campaigns: one sets out in the morning, the other marches in at dusk."""

# fmt: off
from builder import makes
from sounds.instruments import (
    bass, bell, clap, cymbal, drum, glass, growl, harp, hat, horns, keys, kick, lead, marimba, pad, pluck,
    rise, shaker, shard, short_strings, snare, strings, voices,
)
from sounds.score import bassline, beats, figure, held, moved, Note
from sounds.song import Song
from sounds.theme import ANSWER, ANSWER_CHORDS, BRIGHT, BRIGHT_CHORDS, DARK, DARK_CHORDS


@makes("mus_vxkx_battle_music_5.mp3")
def setting_out(item):
    song = Song(tempo=96, bars=32, hall=2.4)
    groove = beats("X... ..x. .x.. ....", 8)
    song.pump(groove, at=(8, 16, 24), depth=0.35)

    for progression, at in ((BRIGHT_CHORDS, (0, 8, 24)), (ANSWER_CHORDS, (16,))):
        song.play(pad, held(progression, 53), at, level=-9, hall=0.3, low=150, pumps=True)
        song.play(pluck, figure(progression, "0.2.1.3. 2.4.3.2.", 65), at, level=-8, pan=-0.35, hall=0.25,
            echo=0.35)
        song.play(keys, figure(progression, "..0- .0-. ..0- .0..", 60), at, level=-11, pan=0.3, hall=0.2)
        song.play(keys, figure(progression, "..2- .2-. ..2- .2..", 60), at, level=-11, pan=0.3, hall=0.2)
    song.play(bass, bassline(BRIGHT_CHORDS, "0-----.. ..0-1-2-", 29), at=(8, 24), level=-4)
    song.play(bass, bassline(ANSWER_CHORDS, "0-..0-.. 0-..2-1-", 29), at=(16,), level=-4)
    song.play(strings, held(ANSWER_CHORDS, 65), at=(16,), level=-7, hall=0.4, low=200, pumps=True)
    song.play(strings, held(BRIGHT_CHORDS, 65), at=(24,), level=-7, hall=0.4, low=200, pumps=True)

    song.play(marimba, moved(BRIGHT[:4] + BRIGHT[7:11], up=-12), at=(0, 4), level=-3, hall=0.3, echo=0.3)
    song.play(lead, moved(BRIGHT, up=-12), at=(8,), level=-1, hall=0.3, echo=0.2)
    song.play(horns, moved(ANSWER, up=-12), at=(16,), level=0, hall=0.4)
    song.play(lead, BRIGHT, at=(24,), level=-1, hall=0.3, echo=0.2)
    song.play(bell, moved(BRIGHT, up=12), at=(24,), level=-10, pan=0.25, hall=0.5)
    song.play(harp, figure(BRIGHT_CHORDS, "0123 4543 2123 4321", 53), at=(24,), level=-10, pan=0.4, hall=0.35)

    song.play(kick, groove, at=(8, 16, 24), level=-5, hall=0.05)
    song.play(snare, beats(".... X... .... X..o", 8), at=(16, 24), level=-8, hall=0.2)
    song.play(clap, beats(".... X... .... X...", 8), at=(8, 24), level=-11, hall=0.25)
    song.play(shaker, beats("xoXo xoXo xoXo xoXo", 8), at=(0, 8, 16, 24), level=-18, pan=0.3, hall=0.1)
    song.play(hat, beats("..x. ..x. ..x. ..xo", 8), at=(16, 24), level=-16, pan=-0.2, hall=0.1)
    song.play(cymbal, [Note(0, 4, 60)], at=(8, 16, 24), level=-11, hall=0.3)
    song.play(rise, [Note(0, 4, 60)], at=(7, 23), level=-12, hall=0.3)
    return song.mixed().T


@makes("mus_vxkx_battle_music_2.mp3")
def marching_in(item):
    song = Song(tempo=90, bars=28, hall=3.0)
    fourth = DARK_CHORDS[:4]
    march = beats("X..x ..x. X... ..x.", 4)

    for progression, at in ((DARK_CHORDS, (0, 8, 20)), (fourth, (16,))):
        song.play(pad, held(progression, 50), at, level=-8, hall=0.3, low=130)
        song.play(short_strings, figure(progression, "0.00 1.00 2.00 1.0.", 50), at, level=-8, pan=-0.2, hall=0.3)
        song.play(growl, bassline(progression, "0-.. 0-.. 0--. ..1-", 38), at, level=-7)
        song.play(bass, bassline(progression, "0------- 0-------", 38), at, level=-8)
    song.play(glass, held(DARK_CHORDS, 74), at=(0,), level=-15, hall=0.6)
    song.play(shard, DARK[:4] + DARK[7:11], at=(0, 4), level=-3, pan=0.2, hall=0.5, echo=0.4)
    song.play(horns, moved(DARK, up=-12), at=(8,), level=0, hall=0.4)
    song.play(voices, held(fourth, 62), at=(16,), level=-3, hall=0.5)
    song.play(horns, moved(DARK, up=-12), at=(20,), level=-2, pan=-0.15, hall=0.4)
    song.play(lead, DARK, at=(20,), level=-3, pan=0.15, hall=0.35, echo=0.2)
    song.play(voices, held(DARK_CHORDS, 62), at=(20,), level=-8, hall=0.5)

    song.play(drum, beats("X... ..x. X..x ..x.", 4, pitch=38), at=(0, 4, 16), level=-7, hall=0.4)
    song.play(drum, moved(march, up=-22), at=(8, 12, 20, 24), level=-5, hall=0.35)
    song.play(drum, beats(".... .... .... xoXX", 4, pitch=45), at=(4, 12, 16, 24), level=-9, pan=0.3, hall=0.4)
    song.play(snare, beats("..o. X..o ..oo X.oo", 4), at=(8, 12, 20, 24), level=-10, hall=0.3)
    song.play(hat, beats("x.o. x.o. x.o. x.oo", 4), at=(8, 12, 20, 24), level=-17, pan=0.25, hall=0.1)
    song.play(cymbal, [Note(0, 4, 60)], at=(8, 20), level=-11, hall=0.4)
    song.play(rise, [Note(0, 4, 60)], at=(7, 19), level=-12, hall=0.4)
    return song.mixed().T
