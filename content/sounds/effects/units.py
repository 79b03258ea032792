"""What belongs to a ship or a power: each has a voice of its own."""

from builder import by_row, makes
from sounds.effect import effect, tune
from sounds.instruments import bell, glass, harp, horns, marimba, pluck, shard
from sounds.noises import blast, clank, click, crackle, hum, servo, splinters, thud, whoosh, zap
from sounds.waves import curve, fade

# The guns' pitch, their colour and how hard they kick
GUNS = {"solvanteer-1": (1.0, 2.5, 80), "solvanteer-d-1": (0.75, 4.5, 62), "talonwing-1": (1.5, 1.5, 105)}


@makes("<id>_starship_shot_hi.mp3")
def strong_shot(item):
    """Heard shortly before it leaves."""
    ratio, depth, kick = GUNS.get(item.id, GUNS["solvanteer-1"])
    return effect(
        item,
        (0, -6, whoosh(0.09, 800, 5000, peak=0.95)),
        (0.06, 0, zap(0.7, 1500 * ratio, 110 * ratio, half=0.11, depth=depth)),
        (0.06, -1, zap(0.6, 1100 * ratio, 80 * ratio, half=0.09, depth=depth + 1)),
        (0.06, -1, thud(kick * 0.7, 0.45, 1)),
        (0.06, -5, blast(0.5, 0.06)),
        hall=0.2,
        level=1,
    )


@makes("<id>_starship_shot_lo.mp3")
def weak_shot(item):
    ratio, depth, kick = GUNS.get(item.id, GUNS["solvanteer-1"])
    bolts = [
        (late, decibels, zap(0.3, 2100 * ratio, 260 * ratio, half=0.05, depth=depth))
        for late, decibels in ((0, 0), (0.05, -2))
    ]
    return effect(item, *bolts, (0, -4, thud(kick, 0.2)), hall=0.15, level=-1)


# Powers last as long as their animations: an emblem slams in, then the deed is done, told in frames of a sixtieth.

SLAM = 14 / 60


def frames(first, step, count):
    return [(first + step * number) / 60 for number in range(count)]


def strikes():
    return [
        layer
        for at, strength in zip(frames(45, 9, 3), (-4, -4, 0))
        for layer in (
            (at - 0.15, strength - 5, whoosh(0.17, 3000, 500, peak=0.9)),
            (at, strength, blast(0.6, 0.09)),
            (at, strength - 2, thud(60, 0.4)),
        )
    ]


def plates():
    locks = [(at, -3, clank(330 + 30 * number, 0.3)) for number, at in enumerate(frames(46, 3, 6))]
    return [
        *locks,
        (0.85, 0, tune(harp, "F4*.07 A4*.07 C5*.07 F5*.07 A5*.07 C6*.4")),
        (0.8, -5, tune(glass, "F5*.5")),
    ]


def gusts():
    return [
        (at, -2 * (number % 3), whoosh(0.45, 500, 1500 + 300 * number, 600, seed=number))
        for number, at in enumerate(frames(28, 10, 5))
    ] + [(0.9, -2, tune(glass, "A5*.4"))]


def turned_over():
    return [
        layer
        for number, at in enumerate(frames(34, 8, 3))
        for layer in (
            (at, -4, servo(0.3, 200, 420)),
            (at + 0.37, 0, tune(shard, f"{('D5', 'F5', 'A5')[number]}*.3")),
            (at + 0.37, -5, click(1700)),
        )
    ]


def runs_out():
    tolls = [(at, -1, tune(bell, f"{note}*.5", 0.7)) for at, note in zip(frames(48, 13, 3), ("D5", "Eb5", "D4"))]
    return [*tolls, (0.6, -3, hum(1.0, 147, 98, beat=6) * curve(1.0, (0, 0), (0.3, 1), (1.0, 0)))]


def lightning():
    return [
        (at, -2, zap(0.2, 2600 - 150 * number, 700, half=0.04, depth=5))
        for number, at in enumerate(frames(32, 4, 10))
    ] + [(0.53, -3, crackle(0.8)), (1.2, 0, thud(60, 0.4, 1)), (1.2, -4, clank(240, 0.4))]


def volley():
    return [
        layer
        for number, at in enumerate(frames(32, 4, 9))
        for layer in (
            (at, -2, zap(0.25, 1500 - 60 * number, 200, half=0.05)),
            (at + 0.22, -2, blast(0.3, 0.05, seed=90 + number)),
        )
    ]


def inflated():
    pumps = [(at, -1, whoosh(0.2, 300, 900 + 250 * number)) for number, at in enumerate((0.5, 0.78, 1.05))]
    return [
        *pumps,
        *((at + 0.02, -3, clank(500, 0.15)) for at in (0.5, 0.78)),
        (1.05, 0, hum(0.6, 196, 294) * fade(0.6, 0.2, 0.05)),
        (1.1, -2, tune(shard, "D5*.05 A5*.4")),
    ]


def drained():
    drops = [
        (at, -3, tune(shard, f"{note}*.2"))
        for at, note in zip(frames(55, 5, 6), ("D6", "C6", "A5", "G5", "F5", "D5"))
    ]
    return [
        (0.5, 0, whoosh(0.8, 5000, 1200, 300, peak=0.8)),
        *drops,
        (1.27, 0, thud(65, 0.4)),
        (1.27, -3, tune(pluck, "D4*.3")),
    ]


def cuts():
    return [
        layer
        for number, at in enumerate(frames(38, 7, 3))
        for layer in (
            (at, 0, whoosh(0.2, 6000, 1500, peak=0.2, seed=number)),
            (at, -3, clank(1300 - 150 * number, 0.3)),
            (at + 0.05, -3, splinters(0.3, 16, seed=95 + number)),
        )
    ]


def leak():
    drips = [
        (at, -2 - 2 * (number % 2), tune(marimba, f"{note}*.1", 0.7))
        for number, (at, note) in enumerate(
            zip(frames(48, 6, 9), ("A5", "D5", "F5", "Eb5", "A5", "D5", "F5", "C5", "D5"))
        )
    ]
    return [
        *drips,
        (0.5, -4, whoosh(1.0, 4500, 3000, peak=0.3)),
        (0.8, -5, hum(0.8, 98, 92, beat=5) * curve(0.8, (0, 0), (0.3, 1), (0.8, 0))),
    ]


# The note of each power's emblem, and what follows it
POWERS = by_row({
    "power-red-character": ("D4", strikes),
    "power-green-character": ("F4", plates),
    "power-white-character": ("A4", gusts),
    "power-blue-character": ("D4", turned_over),
    "power-purple-character": ("Eb4", runs_out),
    "power-yellow-character": ("G4", lightning),
    "power-red-solvanteer": ("D4", volley),
    "power-white-solvanteer": ("F4", inflated),
    "power-blue-common": ("C4", drained),
    "power-green-talonwing": ("A4", cuts),
    "power-purple-talonwing": ("Eb4", leak),
})


@makes(*(f"{id}_sound.mp3" for id in POWERS))
def power(item):
    note, deed = POWERS[item.id]
    return effect(
        item,
        (0, -5, whoosh(SLAM + 0.03, 250, 3500, peak=0.92)),
        (SLAM, -1, thud(56, 0.4, 0.8)),
        (SLAM, -3, tune(horns, f"{note}*.2")),
        (SLAM, -6, clank(410, 0.3)),
        *deed(),
        hall=0.25,
        size=1.1,
        level=1,
    )
