"""The diplomacy battle's scene: two cards, six gems and the paths that bring them energy. The program finds
everything in it by name. At frame 0 nothing can be seen, since the scene already lies over the screen then."""

import math

from builder import makes
from gems import stone
from motion import faster, path, slower, softly
from style.colours import CYAN, GREEN, RED, RIVAL

from . import diplomacy_pictures as pictures
from .card_pictures import spark
from .glb import TRANSFORM, SceneFile, texture, turn

# In slot order, from left to right: the label of a slot, its side when the scene is loaded, and its path
SLOTS = [
    ("white", "red", "dummy_Pstreet"),
    ("yellow", "red", "dummy_Pstreet001"),
    ("red", "red", "dummy_Pstreet002"),
    ("purple", "green", "dummy_Pstreet005"),
    ("blue", "green", "dummy_Pstreet004"),
    ("orange", "green", "dummy_Pstreet003"),
]
READY = 236  # the last frame of the entrance
RANGES = {
    "entrance_animation": (0, READY),
    "energy_path": (438, 504),
    "label_blue_animation": (505, 519),
    "label_red_animation": (530, 553),
    "blue_character": (620, 634),
    "red_character": (610, 620),
    "show": (207, READY),
    "hide": (270, 299),
}
BLEND = 12  # a range that is played again blends in over so many frames
HIDDEN, REST = (0, 0, 0), (1, 1, 1)


class Motion:
    """Collects a node's keys. Places count from its own."""

    def __init__(self):
        self.places, self.turns, self.scales = {}, {}, {0: HIDDEN}

    def move(self, start, end, place=None, turns=None, scale=None):
        """Functions of the frames since the start."""
        for frame in range(end - start + 1):
            if place:
                self.places[start + frame] = place(frame)
            if turns:
                self.turns[start + frame] = turn(*turns(frame))
            if scale:
                size = scale(frame)
                self.scales[start + frame] = size if isinstance(size, tuple) else (size,) * 3

    def write(self, scene, node):
        for name, values in (("translation", self.places), ("rotation", self.turns), ("scale", self.scales)):
            if values:
                scene.keys(node, name, values)


def shown(value, rest):
    """Strengthens the frames that are still blended with the rest, so that the player sees the value as it is
    given."""

    def stronger(frame):
        share = min(1, frame / BLEND)
        goal = value(frame)
        return rest if not share else tuple(r + (g - r) / share for g, r in zip(goal, rest))

    return stronger


@makes("scene.glb")
def diplomacy(item):
    scene = SceneFile()
    scene.ranges = RANGES
    scene.camera("Camera001", (0, 1754.42, 237.5))
    add_background(scene)
    add_doors(scene)
    add_flashes(scene)
    add_cards(scene)
    add_gems(scene)
    add_streets(scene)
    add_particles(scene)
    return scene.encode()


def add_background(scene):
    """A view into the rival's mind. Below it lies what tall screens show under the board. Both come with the last
    frame: before, the scene lies over the board, and the battle shows their picture behind it."""
    motion = Motion()
    motion.move(READY - 1, READY, scale=lambda frame: float(frame))
    below = scene.material("ground", texture(scene.picture("ground", pictures.ground())))
    motion.write(scene, scene.quad("neuronas_ground", (0, 0, 250), (900, 760), below, (0.5, 0), layer=-11))
    look = scene.material("neurons", texture(scene.picture("neurons", pictures.background())))
    motion.write(scene, scene.quad("neuronas_bg", (0, 0, 0), (720, 980), look, (0.5, 650 / 980), layer=-10))


def add_doors(scene):
    """They swing up from below, as heavy as they look. Their middle lies beside their origin."""
    for name, x, ramp, line in (("door_left", -185, GREEN, GREEN[3]), ("door_rigth", 135, RED, RIVAL)):
        picture = scene.picture(name, pictures.panel(ramp, line))
        anchor = (0.5 - 25 / 256, 0.5)
        door = scene.quad(name, (x, 0, 70), (256, 300), scene.material(name, texture(picture)), anchor, layer=-5)
        start = 92 if x < 0 else 96
        lift = path((0, 320), (20, -9, softly), (25, 5), (30, 0))
        tilt = path((0, -70), (20, 7, softly), (25, -3), (30, 0))
        motion = Motion()
        motion.scales[start - 1] = HIDDEN
        motion.move(start, start + 30, lambda f: (0, 0, lift(f)), lambda f: (tilt(f), 0, 0), lambda f: REST)
        motion.write(scene, door)


def add_flashes(scene):
    """Seen only while they are played: each time one flicker that leaps up and dies away."""
    for name, ramp, label in (
        ("neuronas_flash", CYAN, "label_blue_animation"),
        ("neuronas_flash_red", RED, "label_red_animation"),
    ):
        picture = scene.picture(name, pictures.flash(ramp))
        flash = scene.quad(name, (0, 0, -100), (300, 140), scene.material(name, texture(picture), two_sided=True))
        start, end = RANGES[label]
        length = end - start
        size = path(
            (0, 0), (length * 0.25, 1.25, slower), (length * 0.45, 0.85), (length * 0.65, 1.1), (length, 0, faster)
        )
        flicker = lambda frame, size=size: (size(frame), 1, size(frame) * (1 if frame % 4 < 2 else -1))
        motion = Motion()
        motion.move(start, end, scale=shown(flicker, HIDDEN))
        motion.write(scene, flash)


def add_cards(scene):
    """They fly in from the sides and are thrown back a little when they stop. The good turn makes the player's
    card jump, the bad one the rival's."""
    for name, material, side, x in (("carta_propia", "user2", "blue", -232), ("carta_rival", "rival", "red", 232)):
        frame = scene.material(
            f"{material} frame", texture(scene.picture(f"{material} frame", pictures.card(side))), TRANSFORM
        )
        face = scene.material(material, texture(scene.picture(f"{material} face", pictures.face())))
        card = scene.quad(name, (x, 0, -99), pictures.CARD, frame)
        scene.add_surface(card, scene.rectangle((pictures.FACE, pictures.FACE), face))

        away = -1 if x < 0 else 1
        start = 68 if x < 0 else 74
        way = path((0, 260), (13, -16, faster), (20, 7), (29, 0))
        height = path((0, 420), (13, 0, faster), (18, 40, slower), (29, 0))
        angle = path((0, 55), (13, -13, faster), (20, 5), (29, 0))
        motion = Motion()
        motion.scales[start - 1] = HIDDEN
        motion.move(
            start,
            start + 29,
            lambda f: (away * way(f), height(f), 0),
            lambda f: (0, -away * angle(f), 0),
            lambda f: REST,
        )

        first, last = RANGES[f"{side}_character"]
        length = last - first
        lift = path(
            (0, 0), (length * 0.35, 110, slower), (length * 0.75, 0, faster), (length * 0.87, 18), (length, 0)
        )
        swing = path((0, 0), (length * 0.4, 9), (length * 0.8, -4), (length, 0))
        place = shown(lambda f: (-away * lift(f) / 5, lift(f), -lift(f) / 8), HIDDEN)
        turns = shown(lambda f: (0, away * swing(f), 0), HIDDEN)
        motion.move(first, last, place, turns)
        motion.write(scene, card)


def add_gems(scene):
    """The sockets fall into their places one after the other, lock in with a turn to the next claw, and the
    gems grow in them. Every label has its gem and both sockets, since the battle deals them out anew."""
    for label, *_ in SLOTS:
        scene.material(f"{label}_gem", texture(scene.picture(f"{label}_gem", stone(label, 62).picture())))
        for side in ("red", "green"):
            name = f"{label}_{side}"
            scene.material(name, texture(scene.picture(name, pictures.socket(label, side))))

    for number, (label, side, _) in enumerate(SLOTS):
        place = -240 + 80 * number + (0 if number < 3 else 80), 0, 40
        socket = scene.quad(f"{label}_{side}", place, (76, 76), scene.material_called(f"{label}_{side}"))
        start = 106 + 5 * number
        height = path((0, 700), (16, 0, faster), (20, 60, slower), (25, 0, faster), (28, 0))
        spin = path((0, 200), (16, 0, softly))
        size = path((0, 0), (3, 1))
        motion = Motion()
        motion.scales[start - 1] = HIDDEN
        motion.move(start, start + 28, lambda f: (0, height(f), 0), lambda f: (0, spin(f), 0), lambda f: size(f))
        claw = 90 if side == "red" else 60
        twist = path((0, 0), (4, -14), (10, claw + 9, faster), (14, claw))
        press = path((0, 1), (4, 1.2, slower), (10, 0.9, faster), (14, 1))
        start = 160 + 6 * number
        motion.move(start, start + 14, None, lambda f: (0, twist(f), 0), lambda f: press(f))
        motion.write(scene, socket)

        jewel = scene.quad(f"{label}_gem", place, (62, 62), scene.material_called(f"{label}_gem"))
        grow = path((0, 0), (13, 1.28, slower), (20, 0.92), (25, 1.04), (29, 1))
        roll = path((0, -150), (15, 12, slower), (22, -4), (29, 0))
        shrink = path((0, 1), (9, 1.16), (29, 0, faster))
        away = path((0, 0), (9, -18), (29, 240, faster))
        motion = Motion()
        motion.scales[206] = HIDDEN
        motion.move(*RANGES["show"], None, lambda f: (0, roll(f), 0), grow)
        motion.move(*RANGES["hide"], None, lambda f: (0, away(f), 0), shrink)
        motion.scales |= {300: HIDDEN, 301: REST}
        motion.turns |= {300: turn(), 301: turn()}
        motion.write(scene, jewel)


def add_streets(scene):
    """Energy that shoots up in its gem's channel. The program turns each stream about its own axis, which points
    along the path, and fades its two layers."""
    for number in (1, 2):
        scene.picture(f"stream {number}", pictures.stream(CYAN, number))
    for number, (label, _, name) in enumerate(SLOTS):
        x = -240 + 80 * number + (0 if number < 3 else 80)
        look = scene.material(
            f"street {label}", texture("stream 1", alpha=0.8), texture("stream 2"), two_sided=True
        )
        street = scene.node(name, (x, 0, 166), rotation=turn(x=-90))
        scene.node("street", street.place, street, mesh=stream_mesh(scene, look))
        length = path((0, 0.02), (9, 1.12, slower), (14, 1), (66, 1))
        width = path((0, 0.5), (5, 1.5), (14, 1), (30, 1.2), (66, 0.6))
        motion = Motion()
        motion.scales[437] = HIDDEN
        motion.move(*RANGES["energy_path"], scale=lambda f: (width(f), length(f), width(f)))
        motion.write(scene, street)


def stream_mesh(scene, look, radius=15, length=91):
    """Three sheets that cross along the y axis."""
    surfaces = []
    for angle in (0, math.pi / 3, math.tau / 3):
        x, z = radius * math.cos(angle), radius * math.sin(angle)
        corners = [(-x, length, -z), (-x, 0, -z), (x, 0, z), (x, length, z)]
        surfaces.append(scene.surface(corners, [(0, 0), (0, 1), (1, 1), (1, 0)], [0, 1, 2, 0, 2, 3], look))
    return scene.add("meshes", {"name": "street", "primitives": surfaces})


def add_particles(scene):
    scene.picture("smoke", pictures.smoke())
    scene.picture("spark", spark())
    sparks = {
        "image": "spark",
        "particles": 60,
        "shots": 30,
        "loops": 0,
        "life": 0.7,
        "size": [20, 4],
        "additive": True,
    }
    sparks |= {"box": [520, 0, 260], "spread": [160, 60, 110]}
    smoke = {
        "image": "smoke",
        "particles": 30,
        "shots": 30,
        "loops": 0,
        "life": 1.5,
        "size": [120, 330],
        "alpha": [0.42, 0],
    }
    smoke |= {"box": [620, 0, 40], "velocity": [0, 60, -70], "spread": [60, 30, 40]}
    scene.node("Particles_neuronas", (0, 0, -100), layer=20, extras={"emitter": sparks})
    scene.node("Particles_humo", (0, 0, 200), layer=15, extras={"emitter": smoke})
