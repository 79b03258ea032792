"""The main menu: the theme alone in the dark, then with everything that the game has."""

# fmt: off
from builder import makes
from sounds.instruments import (
    bass, cymbal, deep, glass, harp, hat, horns, kick, lead, pad, rise, shaker, shard, snare, strings, voices,
)
from sounds.score import bassline, beats, figure, held, melody, moved, Note
from sounds.song import Song
from sounds.theme import ANSWER, ANSWER_CHORDS, THEME, THEME_CHORDS


@makes("mus_vxkx_menu.mp3")
def menu(item):
    song = Song(tempo=84, bars=24, hall=3.2)
    groove = beats("X... ..x. ..x. ....", 8)
    song.pump(groove, at=(8, 16), depth=0.35)

    song.play(pad, held(THEME_CHORDS, 50), at=(0, 16), level=-8, hall=0.3, low=140, pumps=True)
    song.play(pad, held(ANSWER_CHORDS, 50), at=(8,), level=-8, hall=0.3, low=140, pumps=True)
    song.play(glass, held(THEME_CHORDS, 69), level=-12, hall=0.6)
    song.play(harp, figure(THEME_CHORDS, "0.1.2.3. 4.3.2.1.", 50), at=(0, 16), level=-7, pan=-0.3, hall=0.35,
        echo=0.25)
    song.play(harp, figure(ANSWER_CHORDS, "0.2.3.4. 5.4.3.2.", 50), at=(8,), level=-7, pan=-0.3, hall=0.35,
        echo=0.25)

    song.play(shard, THEME, level=0, pan=0.15, hall=0.5, echo=0.35)
    song.play(voices, ANSWER, at=(8,), level=-2, hall=0.5)
    song.play(lead, THEME, at=(16,), level=0, hall=0.35, echo=0.2)
    song.play(shard, moved(THEME, up=12), at=(16,), level=-8, pan=0.3, hall=0.5, echo=0.3)

    song.play(deep, bassline(THEME_CHORDS, "0---------------", 33), level=-5)
    song.play(bass, bassline(ANSWER_CHORDS, "0-----0-..0-1-2-", 33), at=(8,), level=-4)
    song.play(bass, bassline(THEME_CHORDS, "0-----0-..0-1-2-", 33), at=(16,), level=-4)
    song.play(strings, held(ANSWER_CHORDS, 62), at=(8,), level=-6, hall=0.4, low=200, pumps=True)
    song.play(strings, held(THEME_CHORDS, 62), at=(16,), level=-6, hall=0.4, low=200, pumps=True)
    song.play(horns, melody("D4*3 E4 | F4*4 | A4*3 F4 | G4*4 | Bb4*3 G4 | A4*4 | G4*4 | A4*2 G4*2"), at=(16,),
        level=-6, pan=-0.2, hall=0.45)

    song.play(kick, groove, at=(8, 16), level=-4, hall=0.05)
    song.play(snare, beats(".... X... .... X...", 8), at=(16,), level=-6, hall=0.3)
    song.play(snare, beats(".... .... x... ....", 8), at=(8,), level=-6, hall=0.4)
    song.play(shaker, beats("o.x.o.x.o.x.o.xo", 8), at=(8, 16), level=-14, pan=0.35, hall=0.15)
    song.play(hat, beats("..x...x...x...xo", 8), at=(16,), level=-14, pan=-0.25, hall=0.1)
    song.play(cymbal, [Note(0, 4, 60, 0.7)], at=(8, 16), level=-10, hall=0.3)
    song.play(rise, [Note(0, 4, 60, 0.8)], at=(7, 15), level=-10, hall=0.3)
    return song.mixed().T
