"""Three battles: heroes run, diplomats creep, ships thunder."""

# fmt: off
from builder import makes
from sounds.instruments import (
    bass, clap, cymbal, deep, drum, glass, growl, harp, hat, horns, keys, kick, lead, marimba, open_hat, pad,
    pluck, rise, shaker, shard, short_strings, snare, strings, tick, voices,
)
from sounds.score import bassline, beats, chords, figure, held, moved, Note, slower
from sounds.song import Song
from sounds.theme import ANSWER, ANSWER_CHORDS, DARK, DARK_CHORDS, THEME, THEME_CHORDS

CHASE = chords("Dm Dm Bb C | Dm Dm Gm7 A")


@makes("mus_vxkx_battle_music_3.mp3")
def heroes(item):
    song = Song(tempo=128, bars=40, hall=1.8)
    four = beats("X... X... X... X...", 8)
    song.pump(four, at=(8, 16, 32), depth=0.5)

    for progression, at in ((CHASE, (0, 24)), (THEME_CHORDS, (8, 32)), (ANSWER_CHORDS, (16,))):
        song.play(bass, bassline(progression, "0-0- 0-2- 0-0- 1-2-", 33), at, level=-3, pumps=True)
        song.play(short_strings, figure(progression, "0.01 2.01 0.12 3.21", 62), at, level=-6, pan=0.2, hall=0.2)
        song.play(pad, held(progression, 50), at, level=-10, hall=0.25, low=180, pumps=True)
    song.play(pluck, figure(THEME_CHORDS, "0.3. 2.4. 3.2. 4.3.", 62), at=(8, 32), level=-9, pan=-0.35, hall=0.2,
        echo=0.3)
    song.play(lead, THEME, at=(8, 32), level=1, hall=0.25, echo=0.2)
    song.play(horns, moved(ANSWER, up=-12), at=(16,), level=0, hall=0.3)
    song.play(strings, held(ANSWER_CHORDS, 69), at=(16,), level=-6, hall=0.3, low=250, pumps=True)
    song.play(voices, held(CHASE, 62), at=(24,), level=-5, hall=0.45)
    song.play(voices, held(THEME_CHORDS, 62), at=(32,), level=-7, hall=0.4, pumps=True)
    song.play(shard, THEME[:4], at=(1, 5, 25, 29), level=-3, pan=-0.2, hall=0.4, echo=0.4)

    song.play(kick, four, at=(8, 16, 32), level=-3, hall=0.03)
    song.play(kick, beats("X... ..x. ..X. ....", 8), at=(0,), level=-4, hall=0.03)
    song.play(snare, beats(".... X... .... X..o", 8), at=(0, 8, 16, 32), level=-5, hall=0.15)
    song.play(clap, beats(".... X... .... X...", 8), at=(8, 32), level=-10, hall=0.2)
    song.play(hat, beats("xoxo xoxo xoxo xoxx", 8), at=(0, 8, 16, 32), level=-14, pan=0.2, hall=0.05)
    song.play(open_hat, beats("..x. ..x. ..x. ..x.", 8), at=(8, 16, 32), level=-14, pan=-0.2, hall=0.05)
    song.play(drum, beats("X..x ..x. X..x .xXX", 8, pitch=41), at=(24,), level=-4, hall=0.3)
    song.play(cymbal, [Note(0, 4, 60)], at=(0, 8, 16, 24, 32), level=-10, hall=0.25)
    song.play(rise, [Note(0, 8, 60)], at=(6, 30), level=-11, hall=0.25)
    return song.mixed().T


TALKS = chords("Dm Dm/C Bbmaj7 A7 | Dm Dm/C Gm7 A7")


@makes("mus_vxkx_battle_music_1.mp3")
def diplomats(item):
    song = Song(tempo=112, bars=32, hall=2.0)

    for progression, at in ((TALKS, (0, 16)), (THEME_CHORDS, (8, 24))):
        song.play(marimba, figure(progression, "0..2 ..1. 3..2 ..1.", 62), at, level=-3, pan=-0.25, hall=0.25,
            echo=0.15)
        song.play(bass, bassline(progression, "0-.. ..0- ..1- ....", 33), at, level=-8)
        song.play(pad, held(progression, 53), at, level=-10, hall=0.3, low=160)
    song.play(keys, figure(THEME_CHORDS, "..1. ..1. ..2. .1..", 60), at=(8, 24), level=-9, pan=0.3, hall=0.2)
    song.play(keys, figure(THEME_CHORDS, "..3. ..3. ..4. .3..", 60), at=(8, 24), level=-9, pan=0.3, hall=0.2)
    song.play(short_strings, figure(TALKS, ".... ..01 .... ..21", 62), at=(0, 16), level=-6, pan=0.25, hall=0.3)
    song.play(harp, THEME, at=(8,), level=0, pan=0.1, hall=0.35, echo=0.25)
    song.play(strings, held(TALKS, 69), at=(16,), level=-6, hall=0.4, low=250)
    song.play(shard, THEME[:4], at=(1, 5, 17, 21), level=0, hall=0.45, echo=0.4)
    song.play(lead, moved(THEME, up=-12), at=(24,), level=-1, hall=0.3, echo=0.2)
    song.play(harp, moved(THEME, up=12), at=(24,), level=-6, pan=-0.2, hall=0.4)
    song.play(glass, held(THEME_CHORDS, 74), at=(24,), level=-14, hall=0.5)

    song.play(tick, beats("x.o. x.o. x.o. x.oo", 8), at=(0, 8, 16, 24), level=-13, pan=0.3, hall=0.2)
    song.play(kick, beats("X... .... ..x. ....", 8), at=(0, 16), level=-7, hall=0.05)
    song.play(kick, beats("X... ..x. ..x. ....", 8), at=(8, 24), level=-5, hall=0.05)
    song.play(clap, beats(".... x... .... x...", 8), at=(8, 24), level=-10, hall=0.3)
    song.play(shaker, beats("oxoX oxoX oxoX oxoX", 8), at=(8, 24), level=-16, pan=-0.3, hall=0.1)
    song.play(drum, beats(".... .... .... ..xx", 8, pitch=45), at=(0, 16), level=-9, pan=-0.3, hall=0.4)
    song.play(cymbal, [Note(0, 4, 60, 0.6)], at=(8, 24), level=-13, hall=0.35)
    song.play(rise, [Note(0, 4, 60)], at=(7, 23), level=-13, hall=0.3)
    return song.mixed().T


GUNS = chords("Dm Dm Eb Dm | Dm Dm Bb C")


@makes("mus_vxkx_battle_music_4.mp3")
def ships(item):
    song = Song(tempo=140, bars=56, hall=2.2)
    broad = slower(THEME_CHORDS)
    half = beats("X... .... ..x. ....", 8)
    song.pump(half, at=(0, 8, 16, 24, 32, 40, 48), depth=0.4)

    for progression, at in ((GUNS, (0,)), (broad, (8,)), (ANSWER_CHORDS, (24,)), (DARK_CHORDS, (32,)), (broad, (40,))):
        song.play(growl, bassline(progression, "0.00 0.00 0.00 1.2.", 38), at, level=-4, pumps=True)
        song.play(deep, bassline(progression, "0------- --------", 33), at, level=-8, pumps=True)
        song.play(short_strings, figure(progression, "0120 1201 2012 0121", 62), at, level=-8, pan=0.2, hall=0.2)
        song.play(pad, held(progression, 50), at, level=-10, hall=0.3, low=180, pumps=True)
    song.play(horns, moved(THEME, up=-12, stretch=2), at=(8,), level=1, hall=0.35)
    song.play(strings, moved(THEME, stretch=2), at=(8,), level=-5, hall=0.35, low=250)
    song.play(voices, held(broad, 62), at=(8,), level=-8, hall=0.5)
    song.play(lead, ANSWER, at=(24,), level=0, hall=0.25, echo=0.2)
    song.play(horns, moved(DARK, up=-12), at=(32,), level=0, hall=0.35)
    song.play(lead, DARK, at=(32,), level=-4, hall=0.25, echo=0.2)
    song.play(voices, held(DARK_CHORDS, 62), at=(32,), level=-7, hall=0.5)
    song.play(lead, moved(THEME, stretch=2), at=(40,), level=0, hall=0.25, echo=0.2)
    song.play(voices, moved(THEME, up=-12, stretch=2), at=(40,), level=-4, hall=0.5)

    song.play(kick, half, at=(0, 8, 16), level=-3, hall=0.05)
    song.play(kick, beats("X.x. ..X. X... ..x.", 8), at=(24, 32, 40, 48), level=-3, hall=0.05)
    song.play(snare, beats(".... .... X... ...o", 8), at=(0, 8, 16), level=-5, hall=0.3)
    song.play(snare, beats(".... X..o .o.. X.oo", 8), at=(24, 32, 40, 48), level=-5, hall=0.2)
    song.play(drum, beats("X..X ..X. ..x. xxXX", 8, pitch=38), at=(0, 16, 32), level=-6, pan=-0.2, hall=0.35)
    song.play(hat, beats("x.o. x.o. x.o. x.oo", 8), at=(8, 16), level=-15, pan=0.25, hall=0.05)
    song.play(hat, beats("xoxo xoxo xoxo xoxo", 8), at=(24, 32, 40, 48), level=-14, pan=0.25, hall=0.05)
    song.play(cymbal, [Note(0, 4, 60)], at=(0, 8, 16, 24, 32, 40), level=-10, hall=0.3)
    song.play(rise, [Note(0, 8, 60)], at=(6, 22, 38), level=-11, hall=0.3)
    return song.mixed().T
