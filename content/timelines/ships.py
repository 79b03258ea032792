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
WOUNDS = [((0.75, 0.3, 0), 0.85), ((-0.45, 0.36, 0), 1.3)]  # where a damaged hull burns, and how much
TWIN = [(-1.8, 0.02, 0.17), (-1.8, 0.02, -0.17)]
LOOKS = {
    "solvanteer-1": Look(CYAN, CYAN, (1.95, 0.1, 0), TWIN),
    "solvanteer-d-1": Look(YELLOW, RED, (1.95, 0.1, 0), TWIN),
    "talonwing-1": Look(PURPLE, PURPLE, (1.25, 0.2, 0.5), [(-1.85, 0, 0)]),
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
    canvas.lighten(canvas.blur(cracks, 2), RED[3], 1.2)
    canvas.lighten(cracks, YELLOW[3], 0.6)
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
        reel.film("flame", lights.jets(look.flame), 24)
        reel.film("fire", lights.burning(), 18)
        reel.picture("star", lights.flare(look.flame, 170, 4))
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
        self.fires = [reel.actor("fire", pivot=[17, 38]) for _ in WOUNDS]
        self.smoke = [reel.actor("smoke") for _ in range(3)]
        self.glow, self.flash, self.star = reel.actor("glow"), reel.actor("flash"), reel.actor("star")

    def add_flames(self):
        self.flames = [self.reel.actor("flame", pivot=[104, 15]) for _ in self.nozzles]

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

        def root(point):
            """Where a point of the hull is."""
            right, down = seen_from(self.side, point)

            def at(frame):
                angle, size = math.radians(value(lean, frame)), value(scale, frame)
                x, y = value(place, frame)
                return (
                    x + size * (right * math.cos(angle) - down * math.sin(angle)),
                    y + size * (right * math.sin(angle) + down * math.cos(angle)) + shake(frame),
                )

            return at

        for number, (flame, nozzle) in enumerate(zip(self.flames, self.nozzles)):

            def burn(frame, number=number):
                misfires = state and math.sin(frame * 0.9 + number) > 0.55
                return max(0.05, value(power, frame) * (0.35 if misfires else 1))

            flame.act(start, length, root(nozzle), scale, burn, lambda f: self.turn + value(lean, f))
        if state:
            for fire, (point, size) in zip(self.fires, WOUNDS):
                fire.act(start, length, root(point), size, rotation=self.turn + 180 + 40 * self.turn_sign())

    def turn_sign(self):
        return 1 if self.side == "u" else -1


JUMP = 590, 74  # the star through which ships come and go


def add_arrival(reel, ship):
    """First the ship crosses the whole screen: the player's from behind the viewer to a star in the depth, into
    which it jumps, the rival's out of that star. Then it comes to its place, brakes and swings back a little."""
    start = reel.sequence("intro", 100)
    leaves = ship.side == "u"
    near, big, small = ((-260, 1010), 3.4, 0.05) if leaves else ((-420, 900), 3.6, 0.05)
    jump = 84 if leaves else 12  # frame
    first, last = (0, jump) if leaves else (jump, 98)
    # What is far away seems slow.
    near_to_far = path((0, 0), (last - first, 1, lambda t: 1 - (1 - t) ** 2.2))
    way = near_to_far if leaves else lambda f: near_to_far(last - first - f)
    ship.fly(
        start + 1 + first,
        last - first,
        lambda f: tuple(a + (b - a) * way(f) for a, b in zip(near, JUMP)),
        lambda f: big + (small - big) * way(f),
        path((0, -9), (50, 5), (last - first, 0)),
        1.7,
        near=True,
    )
    ship.star.act(
        start + jump - 8,
        22,
        JUMP,
        path((0, 0.1), (8, 1.7, faster), (21, 0.05, slower)),
        rotation=lambda f: 5 * f,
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
    for number, smoke in enumerate(ship.smoke):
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
    """From the frame in which it is fired to the one in which it hits."""
    from_x, from_y = muzzle(id, side)
    to_x, to_y = TARGETS["r" if side == "u" else "u"][kind]
    length, angle = math.hypot(to_x - from_x, to_y - from_y), math.atan2(to_y - from_y, to_x - from_x)
    force, flight = 1 if kind == "low" else 2, hit - fire

    def along(way, aside=0):
        """A point of the way, 0 at the muzzle and 1 at the target."""
        return (
            from_x + (to_x - from_x) * way - aside * math.sin(angle),
            from_y + (to_y - from_y) * way + aside * math.cos(angle),
        )

    width = path((0, 0.5 * force), (flight, 0.8 * force), (flight + 12, 0.1, faster))
    reel.actor("ray", pivot=[0, 13], **masked).act(
        start + fire,
        flight + 13,
        along(0),
        width,
        lambda f: length / 200 * min(1, (f + 1) / flight) / width(f),
        math.degrees(angle),
        path((0, 0.9), (flight, 0.7), (flight + 12, 0)),
    )
    bolts = [(0, -6, 1.4), (3, 6, 1.4)] if kind == "low" else [(2, -14, 1.4), (2, 14, 1.4), (0, 0, 2.4)]
    for delay, aside, size in bolts:
        count = flight - delay + 1
        reel.actor("bolt", **masked).act(
            start + fire + delay,
            count,
            lambda f: along(f / (count - 1), aside * (1 - f / (count - 1))),
            size,
            path((0, 0.5), (3, 1.2)),
            math.degrees(angle),
        )
    if kind == "hight":
        reel.actor("orb", **masked).act(
            start + fire, flight + 1, lambda f: along(f / flight), lambda f: 1.1 + 0.2 * math.sin(2 * f)
        )
    reel.actor("wave", **masked).act(
        start + hit,
        16,
        along(1),
        path((0, 0.2), (15, 0.7 * force, slower)),
        0.6,
        math.degrees(angle),
        path((0, 1), (15, 0)),
    )
    reel.actor("flash", **masked).act(
        start + hit,
        12,
        along(1),
        path((0, 0.3), (2, force, slower), (11, 0.1)),
        rotation=lambda f: 9 * f,
    )
    count, reach = (9, 70) if kind == "low" else (20, 140)
    towards = math.degrees(angle) + 180
    reel.sparks("spark", count, start + hit, 14, to_x, to_y, reach, 1, hit, 230, towards, **masked)


@makes("<id>_st_{u,r}_sc_{r,u}_sh/")
def shots(item):
    """Both halves show the same flight, each inside its own border. Only the rival's half tells when the shot
    meets its target, and carries its border with it."""
    reel = Reel(item)
    light = look_of(item.id).shot
    side, half = item.name[-9], item.name[-4]
    reel.picture("ray", lights.column(light, 26, 200).rotate(90, expand=True))
    reel.picture("bolt", lights.streak(light, 100, 20))
    reel.picture("wave", lights.ring(light))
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
