"""The game's theme. Four notes open it, the first, second, third and fifth of the key: long, short, even, even.
They return in every piece of music, and buttons, rewards and powers are made of them too."""

from .score import chords, melody

THEME = melody(
    """D5*1.5 E5*.5 F5 A5 | G5*1.5 F5*.5 D5*2 | C5*1.5 D5*.5 F5 A5 | G5*3 E5 |
    D5*1.5 E5*.5 F5 Bb5 | A5*1.5 G5*.5 F5*2 | G5*1.5 F5*.5 Eb5 D5 | E5*2 C#5*2"""
)
THEME_CHORDS = chords("Dm Bbmaj7 F/A C | Gm7 Dm/F Eb A7")

# What follows it, and leads back
ANSWER = melody(
    """F5*2 D5 F5 | G5*3 E5 | A5*2 F5 A5 | C6*3 A5 |
    D6*1.5 C6*.5 Bb5 A5 | G5*2 E5 G5 | Bb5*1.5 A5*.5 G5 F5 | E5*2 A5*2"""
)
ANSWER_CHORDS = chords("Bb C Dm F/A | Bb C/E Gm7 Asus4*2 A*2")

# In daylight
BRIGHT = melody(
    """F5*1.5 G5*.5 A5 C6 | Bb5*1.5 A5*.5 F5*2 | D5*1.5 F5*.5 A5 D6 | C6*3 A5 |
    Bb5*1.5 A5*.5 G5 F5 | A5*1.5 G5*.5 E5*2 | D5*1.5 F5*.5 G5 Bb5 | A5*2 G5*2"""
)
BRIGHT_CHORDS = chords("F Bbmaj7 Dm7 F/A | Bb Am7 Gm7 Csus4*2 C*2")

# On the enemy's side
DARK = melody(
    """D5*1.5 Eb5*.5 F5 A5 | G5*1.5 F5*.5 Eb5*2 | C5*1.5 D5*.5 Eb5 G5 | F5*2 D5*2 |
    Bb4*1.5 C5*.5 D5 F5 | G5*1.5 F5*.5 D5*2 | Eb5*1.5 D5*.5 Eb5 G5 | A5*2 C#5*2"""
)
DARK_CHORDS = chords("Dm Eb Cm7 Bb | Gm7 Dm Eb A")
