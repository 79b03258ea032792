"""After a battle: a jingle says how it went, then the music stays for as long as the player does."""

# fmt: off
from builder import makes
from sounds.instruments import (
    bass, bell, boom, clap, cymbal, deep, drum, glass, harp, hat, horns, keys, kick, lead, pad, pluck, shaker,
    shard, snare, strings, voices,
)
from sounds.score import bassline, beats, chords, figure, held, melody, moved, Note
from sounds.song import MUSIC, Song
from sounds.theme import BRIGHT, BRIGHT_CHORDS

JINGLE = MUSIC + 4


@makes("mus_vxkx_rewards.mp3")
def rewards(item):
    song = Song(tempo=105, bars=16, hall=2.2)
    groove = beats("X... ..x. ..X. ....", 8)
    song.pump(groove, at=(0, 8), depth=0.4)

    song.play(pad, held(BRIGHT_CHORDS, 53), at=(0, 8), level=-9, hall=0.3, low=160, pumps=True)
    song.play(pluck, figure(BRIGHT_CHORDS, "0.12 .3.2 4.32 .1.2", 65), at=(0, 8), level=-6, pan=-0.3, hall=0.2,
        echo=0.3)
    song.play(bass, bassline(BRIGHT_CHORDS, "0-.0 ..2- ..0- 1-2-", 29), at=(0, 8), level=-4, pumps=True)
    song.play(keys, figure(BRIGHT_CHORDS, "0-.. 0-.. .0-. 0-..", 60), at=(8,), level=-9, pan=0.3, hall=0.2)
    song.play(keys, figure(BRIGHT_CHORDS, "2-.. 2-.. .2-. 2-..", 60), at=(8,), level=-9, pan=0.3, hall=0.2)
    song.play(bell, BRIGHT, at=(0,), level=-1, pan=0.1, hall=0.4, echo=0.25)
    song.play(lead, BRIGHT, at=(8,), level=-1, hall=0.3, echo=0.2)
    song.play(strings, held(BRIGHT_CHORDS, 65), at=(8,), level=-7, hall=0.4, low=250, pumps=True)

    song.play(kick, groove, at=(0, 8), level=-4, hall=0.05)
    song.play(clap, beats(".... X... .... X...", 8), at=(0, 8), level=-8, hall=0.2)
    song.play(snare, beats(".... X... .... X..o", 8), at=(8,), level=-8, hall=0.2)
    song.play(shaker, beats("xoXo xoXo xoXo xoXo", 8), at=(0, 8), level=-16, pan=0.3, hall=0.1)
    song.play(hat, beats("..x. ..x. ..x. ..x.", 8), at=(8,), level=-15, pan=-0.2, hall=0.05)
    song.play(cymbal, [Note(0, 4, 60)], at=(0, 8), level=-12, hall=0.3)
    return song.mixed().T


@makes("mus_vxkx_defeat.mp3")
def defeat(item):
    song = Song(tempo=72, bars=12, hall=3.6)
    fall = chords("Dm Bbmaj7 Gm7 Asus4*2 A*2 | Dm/F Eb Gm7 A | Bbmaj7 Gm7 Eb A7")
    song.play(keys, figure(fall, "0.2. 3.2. 1.2. 3.2.", 62), level=-2, pan=-0.15, hall=0.4, echo=0.15)
    song.play(pad, held(fall, 50), level=-10, hall=0.4, low=130)
    song.play(deep, bassline(fall, "0------- --------", 29), level=-11)
    lament = melody(
        """A5*1.5 F5*.5 E5 D5 | F5*3 D5 | Bb5*1.5 A5*.5 G5 F5 | E5*4 |
        A5*1.5 F5*.5 E5 D5 | G5*3 Eb5 | D5*1.5 F5*.5 G5 Bb5 | A5*4 |
        .*2 D5 F5 | G5*3 F5 | Eb5*2 D5*2 | C#5*4"""
    )
    song.play(strings, lament, level=-1, hall=0.5)
    song.play(shard, [note for note in lament if note.beat >= 16], level=-7, pan=0.25, hall=0.6, echo=0.35)
    song.play(glass, held(fall, 74), level=-10, hall=0.6)
    song.play(drum, beats("X... .... .... ..o.", 12, pitch=33), level=-12, hall=0.6)
    return song.mixed(MUSIC - 1).T


def fanfare(tempo, tune, harmony, high=bell):
    song = Song(tempo, bars=1.5, tail=1.1, hall=1.3)
    tune, harmony = melody(tune, strength=0.9), chords(harmony)
    song.play(horns, moved(tune, up=-12), level=-4, hall=0.3)
    song.play(lead, tune, level=0, hall=0.25)
    song.play(high, moved(tune, up=12), level=-4, pan=0.2, hall=0.4)
    song.play(strings, held(harmony, 60), level=-5, hall=0.3, low=200)
    song.play(horns, held(harmony, 48), level=-9, pan=-0.2, hall=0.3)
    song.play(bass, bassline(harmony, "0---", 29), level=-11)
    return song


@makes("mus_vxkx_battle_jingle_4.mp3")
def won_by_day(item):
    song = fanfare(132, "F5*.75 G5*.25 A5*.5 C6*.5 Bb5*.5 C6*.5 F6*3", "F*2 Bb*.5 C*.5 F*3")
    song.play(drum, beats("X..x x.x. XxX. ....", 1, pitch=41), level=-5, hall=0.3)
    song.play(cymbal, [Note(0, 1, 60, 0.5), Note(3, 3, 60)], level=-8, hall=0.3)
    song.play(harp, figure(chords("F*3"), "0123 4567 8...", 65), level=-9, pan=0.3, hall=0.4)
    return song.mixed(JINGLE).T


@makes("mus_vxkx_battle_jingle_3.mp3")
def won_by_night(item):
    song = fanfare(126, "F5*.75 F5*.25 G5*.75 G5*.25 A5*.5 D6*3", "Bb*1 C*1 D*4", high=shard)
    song.play(voices, held(chords("Bb*1 C*1 D*4"), 62), level=-4, hall=0.5)
    song.play(drum, beats("X..x X..x X.X. ....", 1, pitch=38), level=-4, hall=0.4)
    song.play(cymbal, [Note(2, 3, 60)], level=-8, hall=0.3)
    return song.mixed(JINGLE).T


@makes("mus_vxkx_battle_jingle_1.mp3")
def lost_by_day(item):
    song = Song(104, bars=1.25, tail=1.1, hall=1.4)
    tune = melody("A5*.75 F5*.25 E5*.5 D5*.5 C#5 D5*2")
    harmony = chords("Dm*1 Gm*1 A*1 Dm*2")
    song.play(strings, moved(tune, up=-12), level=-4, hall=0.4)
    song.play(keys, tune, level=1, hall=0.4)
    song.play(strings, held(harmony, 62), level=-6, hall=0.4)
    song.play(deep, bassline(harmony, "0---", 29), level=-10)
    song.play(drum, [Note(0, 1, 36), Note(3, 1, 33, 1)], level=-6, hall=0.4)
    return song.mixed(JINGLE).T


@makes("mus_vxkx_battle_jingle_2.mp3")
def lost_by_night(item):
    song = Song(100, bars=1.25, tail=1.1, hall=1.4)
    tune, harmony = melody("A5*.75 G5*.25 F5*.5 Eb5*.5 D5*3"), chords("Dm*1 Eb*1 Dm*3")
    song.play(horns, moved(tune, up=-12), level=-2, hall=0.4)
    song.play(shard, tune, level=1, hall=0.5)
    song.play(voices, held(harmony, 62), level=-5, hall=0.5)
    song.play(deep, bassline(harmony, "0---", 38), level=-10)
    song.play(boom, [Note(2, 3, 60)], level=-7, hall=0.4)
    return song.mixed(JINGLE - 1).T
