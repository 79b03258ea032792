"""Ships in battle: how they arrive, float, fire and are hit. The player's ship flies in the lower left, the
rival's in the upper right, and each looks at the other."""

import math
from dataclasses import dataclass

import numpy

from battles.starship import RIVALS
from builder import makes
from motion import evenly, faster, path, slower
from ships.fleet import ship_named
from style.colours import CYAN, PURPLE, RED, YELLOW, Ramp
from style.solids import turned_back
from style.space import clouds, ridges

from . import lights
from .reel import Reel, scattered, value

PLACES = {"u": (185, 325), "r": (495, 185)}
HEADING = math.degrees(math.atan2(185 - 325, 495 - 185))  # from the player's ship to the rival's
VIEWS = {"u": (30, -18, -14), "r": (208, -18, -14)}  # turned about the mast, leaned to the viewer, tipped
UNIT = 70  # pixels
PICTURE = 290, 240


@dataclass
class Look:
    flame: Ramp
    shot: Ramp
    bow: tuple  # where shots leave the ship
    nozzles: list


SMOKE = Ramp(0x06080F, 0x1A2030, 0x343C50, 0x5C6478, 0x98A0B0)
TWIN = [(-1.8, 0.02, 0.17), (-1.8, 0.02, -0.17)]
LOOKS = {
    "solvanteer-1": Look(CYAN, CYAN, (1.95, 0.1, 0), TWIN),
    "solvanteer-d-1": Look(YELLOW, RED, (1.95, 0.1, 0), TWIN),
    "talonwing-1": Look(PURPLE, PURPLE, (1.55, 0.02, 0), [(-1.25, 0, 0)]),
}


def look_of(id):
    """New ships fly in the same hull as the Solvanteer until somebody models them."""
    return LOOKS.get(id, LOOKS["solvanteer-1"])


def seen_from(side, point):
    """Where a point of the ship stands in its picture, from the middle."""
    rows = [numpy.array([part], numpy.float32) for part in point]
    for degrees, axis in zip(VIEWS[side], (1, 0, 2)):
        rows = turned_back(rows, -degrees, axis)
    return float(rows[0][0]) * UNIT, float(rows[1][0]) * UNIT


def muzzle(id, side):
    return tuple(place + way for place, way in zip(PLACES[side], seen_from(side, look_of(id).bow)))


def body(id, side, enlarged=1):
    ship = ship_named(id)
    for degrees, axis in zip(VIEWS[side], (1, 0, 2)):
        ship = ship.turned(degrees, axis)
    size = [length * enlarged for length in PICTURE]
    return ship.photograph(*size, centre=(0, 0), scale=UNIT * enlarged, depth=5)


def scorched(canvas):
    """Burnt plates with fire in their cracks."""
    burnt = numpy.clip((clouds(canvas.alpha.shape, 5, 110) - 0.42) * 5, 0, 1)
    canvas.shade(burnt, 0.72)
    cracks = numpy.clip(ridges(canvas.alpha.shape, 12, 90) * 1.6 - 0.95, 0, 1) * burnt
    canvas.lighten(canvas.blur(cracks, 2), RED[3], 1.8)
    canvas.lighten(cracks, YELLOW[3], 1)
    return canvas


def puff():
    canvas = lights.Canvas(80, 80, 1)
    near = numpy.clip(1 - canvas.distance(40, 40) / 39, 0, 1)
    mist = clouds(canvas.alpha.shape, 4, 50)
    canvas.paint(near**0.8 * numpy.clip(mist * 2 - 0.4, 0, 1), SMOKE.at(0.25 + 0.6 * mist), 0.9)
    return canvas.picture()


class Ship:
    """The actors of one ship. They always move together."""

    def __init__(self, reel, id, side):
        look = look_of(id)
        self.reel, self.side, self.nozzles = reel, side, look.nozzles
        self.muzzle = muzzle(id, side)
        self.x, self.y = PLACES[side]
        self.turn = HEADING if side == "u" else HEADING + 180  # the way that it looks
        reel.picture("ship", body(id, side).picture())
        reel.picture("ship_near", body(id, side, 2).picture())
        reel.picture("ship_damage", scorched(body(id, side)).picture())
        reel.picture("flame", lights.streak(look.flame, 84, 22))
        reel.picture("flash", lights.flare(look.shot, 150))
        reel.picture("glow", lights.glow(look.shot, 110))
        reel.picture("smoke", puff())
        self.flames = []
        if side == "r":  # the ship hides its engines
            self.add_flames()
        self.hulls = {"": reel.actor("ship"), "_damage": reel.actor("ship_damage")}
        self.near = reel.actor("ship_near")  # twice as large, for where it almost touches the viewer
        if side == "u":
            self.add_flames()
        self.smoke = [reel.actor("smoke") for _ in range(7)]
        self.glow, self.flash = reel.actor("glow"), reel.actor("flash")

    def add_flames(self):
        self.flames = [self.reel.actor("flame", pivot=[74, 11]) for _ in self.nozzles]

    def along(self, forward, sideways=0):
        """A point in front of the ship's place, and to its right."""
        angle = math.radians(self.turn)
        return (
            self.x + forward * math.cos(angle) - sideways * math.sin(angle),
            self.y + forward * math.sin(angle) + sideways * math.cos(angle),
        )

    def fly(self, start, length, place, scale=1, lean=0, power=1, state="", near=False):
        """Place, scale, lean and engine power are functions of the frames since the start, or fixed."""

        def shake(frame):
            return 0 if not state else 0.9 * math.sin(frame * 1.7) * math.sin(frame * 0.31)

        hull, half = (self.near, 0.5) if near else (self.hulls[state], 1)
        hull.act(
            start,
            length,
            (lambda f: value(place, f)[0], lambda f: value(place, f)[1] + shake(f)),
            lambda f: value(scale, f) * half,
            rotation=lean,
        )
        for number, (flame, nozzle) in enumerate(zip(self.flames, self.nozzles)):
            right, down = seen_from(self.side, nozzle)

            def root(frame, right=right, down=down):
                angle, size = math.radians(value(lean, frame)), value(scale, frame)
                x, y = value(place, frame)
                return (
                    x + size * (right * math.cos(angle) - down * math.sin(angle)),
                    y + size * (right * math.sin(angle) + down * math.cos(angle)) + shake(frame),
                )

            def burn(frame, number=number):
                flicker = 0.9 + 0.12 * math.sin(frame * 2.4 + number * 2) + 0.08 * math.sin(frame * 5.1)
                if state and math.sin(frame * 0.9 + number) > 0.55:
                    flicker *= 0.35  # it misfires
                return max(0.05, value(power, frame) * flicker)

            flame.act(start, length, root, scale, stretch=burn, rotation=lambda f: self.turn + value(lean, f))
        if state:
            self.trail(start, length)

    def trail(self, start, length):
        """Smoke from the wounded hull; over the length of a loop it ends as it began."""
        for number, smoke in enumerate(self.smoke[:4]):
            x, y = self.along(-30 - 22 * scattered(3, number), 14 * (number % 2) - 4)
            drift = -self.turn_sign() * 34

            def age(frame, number=number):
                return (frame / length * 2 + number / 4) % 1

            smoke.act(
                start,
                length,
                (lambda f: x + drift * age(f), lambda f: y - 46 * age(f)),
                lambda f: 0.3 + 0.75 * age(f),
                rotation=lambda f: 50 * age(f) + 90 * number,
                alpha=lambda f: 0.85 * math.sin(math.pi * age(f)) ** 0.8,
            )

    def turn_sign(self):
        return 1 if self.side == "u" else -1


def add_arrival(reel, ship):
    """First the ship crosses the whole screen: the player's from behind the viewer into the depth, the rival's
    out of it. Then it comes to its place, brakes and swings back a little."""
    start = reel.sequence("intro", 100)
    near, far = ((-260, 1010), 3.4), ((650, 20), 0.12)
    if ship.side == "r":
        near, far = ((-420, 900), 3.6), ((700, -40), 0.1)
    (first, big), (last, small) = (near, far) if ship.side == "u" else (far, near)
    # What is far away seems slow.
    way = path((0, 0), (98, 1, slower if ship.side == "u" else faster))
    size = path((0, big), (98, small, slower if ship.side == "u" else faster))
    ship.fly(
        start + 1,
        98,
        lambda f: (first[0] + (last[0] - first[0]) * way(f), first[1] + (last[1] - first[1]) * way(f)),
        size,
        path((0, -9), (50, 5), (98, 0)),
        1.7,
        near=True,
    )

    start = reel.sequence("intro_ends", 100)
    ahead = path((0, -420), (56, 24, slower), (78, -7), (100, 0))
    lift = path((0, 40), (50, -8), (76, 3), (100, 0))
    ship.fly(
        start,
        100,
        lambda f: ship.along(ahead(f), lift(f) * ship.turn_sign()),
        path((0, 1.5), (60, 0.97, slower), (82, 1.01), (100, 1)),
        path((0, -11), (52, 6), (78, -2), (100, 0)),
        path((0, 2.2), (40, 1.6), (56, 0.4), (80, 1)),
    )


def add_idle(reel, ship, state):
    start = reel.sequence("idle" + state, 120)
    sway = math.tau / 120
    ship.fly(
        start,
        120,
        lambda f: ship.along(1.5 * math.sin(sway * f), 2 * math.sin(2 * sway * f)),
        1,
        lambda f: 1.1 * math.sin(sway * f),
        lambda f: 1 + 0.12 * math.sin(3 * sway * f),
        state,
    )


# Frames until the shot leaves, and until it meets its target; the whole length
SHOTS = {"low": (10, 24, 44), "hight": (16, 31, 56)}


def add_shot(reel, ship, kind, state):
    """Gathers itself, fires, is thrown back by it and drifts home."""
    fire, _, length = SHOTS[kind]
    start = reel.sequence(f"{kind}_shot{state}", length)
    force = 1 if kind == "low" else 2
    way = path(
        (0, 0),
        (fire - 2, -7 * force, slower),
        (fire, 6 * force, faster),
        (fire + 5, -15 * force, slower),
        (length - 10, 3 * force),
        (length, 0),
    )
    lean = path((0, 0), (fire, 1.5 * force), (fire + 5, -3.5 * force, slower), (length - 10, force), (length, 0))
    ship.fly(
        start,
        length,
        lambda f: ship.along(way(f)),
        1,
        lean,
        path((0, 1), (fire, 0.5), (fire + 4, 1.9), (length, 1)),
        state,
    )

    x, y = ship.muzzle
    if kind == "hight":
        ship.glow.act(
            start,
            fire + 2,
            (x, y),
            path((0, 0.1), (fire - 3, 1, slower), (fire + 1, 0.5)),
            alpha=path((0, 0), (6, 1)),
        )
    ship.flash.act(
        start + fire,
        10,
        (x, y),
        path((0, 0.5 * force), (2, 0.75 * force, slower), (9, 0.1)),
        rotation=lambda f: 14 * f,
    )


def add_impact(reel, ship, kind, state):
    """Thrown away from the other ship; smoke and a tremble, and back to where it flew. The last frame stays."""
    length, force = (34, 1) if kind == "low" else (50, 2)
    start = reel.sequence(f"{kind}_impact{state}", length)
    way = path((0, 0), (4, -17 * force, slower), (length * 0.5, 5 * force), (length * 0.75, -2), (length - 1, 0))
    lean = path((0, 0), (4, -5 * force, slower), (length * 0.5, 2.5 * force), (length - 1, 0))
    tremble = path((0, 3 * force), (length - 1, 0, slower))
    ship.fly(
        start,
        length,
        lambda f: ship.along(way(f), tremble(f) * math.sin(2.3 * f)),
        1,
        lean,
        path((0, 0.2), (8, 0.1), (length - 1, 1)),
        state,
    )
    x, y = ship.along(44)
    for number, smoke in enumerate(ship.smoke[4:]):
        angle = 2.1 * number
        far = path((0, 0), (length - 6, 34 * force, slower))
        smoke.act(
            start + 2 + number,
            length - 6 - number,
            (lambda f: x + far(f) * math.cos(angle), lambda f: y + far(f) * math.sin(angle) - 0.5 * f),
            path((0, 0.3), (length, 0.8 * force, slower)),
            rotation=lambda f: 3 * f,
            alpha=path((0, 0.9), (length - 8 - number, 0)),
        )


@makes("<id>_st_{u,r}_sc/")
def ship_scene(item):
    reel = Reel(item)
    ship = Ship(reel, item.id, item.name[-4])
    add_arrival(reel, ship)
    for state in ("", "_damage"):
        add_idle(reel, ship, state)
        for kind in SHOTS:
            add_shot(reel, ship, kind, state)
        for kind in SHOTS:
            add_impact(reel, ship, kind, state)
    return reel.result()


# Where shots meet a ship, as the impact points of all ships have it
TARGETS = {"u": {"low": (262, 284), "hight": (226, 303)}, "r": {"low": (418, 226), "hight": (454, 207)}}


def add_flight(reel, id, side, kind, masked):
    """The shot on its way from one ship to the other."""
    fire, hit, length = SHOTS[kind]
    start = reel.sequence(f"{kind}_shot", length)
    reel.event(start + hit, f"{kind}_impact")
    aim(reel, id, side, kind, masked, start, fire, hit)


def aim(reel, id, side, kind, masked, start, fire, hit):
    from_x, from_y = muzzle(id, side)
    to_x, to_y = TARGETS["r" if side == "u" else "u"][kind]
    angle = math.degrees(math.atan2(to_y - from_y, to_x - from_x))
    bolts = [(0, -5), (3, 5)] if kind == "low" else [(0, 0), (2, -9), (2, 9)]
    for delay, offset in bolts:
        count = hit - fire - delay + 1
        way = path((0, 0), (count - 1, 1, evenly))
        dx, dy = -offset * math.sin(math.radians(angle)), offset * math.cos(math.radians(angle))
        reel.actor("bolt", **masked).act(
            start + fire + delay,
            count,
            (
                lambda f: from_x + dx + (to_x - from_x) * way(f),
                lambda f: from_y + dy + (to_y - from_y) * way(f),
            ),
            1.2 if kind == "low" or offset else 1.8,
            stretch=path((0, 0.5), (3, 1.2)),
            rotation=angle,
        )
    if kind == "hight":
        count = hit - fire + 1
        reel.actor("orb", **masked).act(
            start + fire,
            count,
            (
                lambda f: from_x + (to_x - from_x) * f / (count - 1),
                lambda f: from_y + (to_y - from_y) * f / (count - 1),
            ),
            lambda f: 0.85 + 0.14 * math.sin(2 * f),
        )
    reel.actor("flash", **masked).act(
        start + hit,
        12,
        (to_x, to_y),
        path((0, 0.3), (2, 1 if kind == "low" else 1.7, slower), (11, 0.1)),
        rotation=lambda f: 9 * f,
    )
    count, reach = (7, 60) if kind == "low" else (16, 120)
    reel.sparks("spark", count, start + hit, 13, to_x, to_y, reach, 1, hit, 230, angle + 180, **masked)


@makes("<id>_st_{u,r}_sc_{r,u}_sh/")
def shots(item):
    """Both halves show the same flight, each inside its own border. Only the rival's half tells when the shot
    meets its target, and carries its border with it."""
    reel = Reel(item)
    light = look_of(item.id).shot
    side, half = item.name[-9], item.name[-4]
    reel.picture("bolt", lights.streak(light, 100, 20))
    reel.picture("orb", lights.glow(light, 90))
    reel.picture("spark", lights.spark(light, 34, 9))
    reel.picture("flash", lights.flare(light, 130))
    masked = {"maskedBy": reel.mask("half", RIVALS)} if half == "r" else {}
    for kind in SHOTS:
        add_flight(reel, item.id, side, kind, masked)
    if half == "r":
        start = reel.sequence("shield", 44)
        reel.event(start + 24, "shield")
        aim(reel, item.id, side, "low", masked, start, 10, 24)
    else:
        reel.events.clear()
    return reel.result()
