"""How the cards of the character battle move. Only the timeline of this file is used: its nodes have the names
of those in the card's model.

A range blends in from wherever the card stands, so the player sees no more than a part of its first frames:
`shown` makes up for that.
"""

import math

from builder import makes
from motion import evenly, faster, path, slower, softly

from .glb import SceneFile, turn

REST = ((0, 0, 0), (0, 0, 0), (1, 1, 1))  # place, turns in degrees, scale
BLEND = 12

# Each direction has a move and a laser; the beam shows between the last two frames.
ATTACKS = {
    "COMMON_up": (24, 44, 795, 848, 818, 824),
    "AGROUP_diagonalLeftUp1": (0, 21, 903, 957, 925, 931),
    "AGROUP_diagonalLeftUp2": (72, 94, 958, 1011, 979, 985),
    "AGROUP_diagonalRightUp1": (48, 68, 850, 903, 872, 878),
    "AGROUP_diagonalRightUp2": (97, 117, 1011, 1064, 1034, 1039),
    "BGROUP_diagonalLeftUp1": (264, 284, 1226, 1280, 1249, 1253),
    "BGROUP_diagonalLeftUp2": (288, 309, 1173, 1226, 1196, 1201),
    "BGROUP_diagonalRightUp1": (216, 236, 1065, 1119, 1088, 1093),
    "BGROUP_diagonalRightUp2": (240, 261, 1119, 1172, 1142, 1147),
    "COMMON_down": (336, 356, 1497, 1550, 1518, 1524),
    "AGROUP_diagonalLeftDown1": (312, 335, 1658, 1712, 1682, 1686),
    "AGROUP_diagonalLeftDown2": (386, 406, 1712, 1766, 1735, 1739),
    "AGROUP_diagonalRightDown1": (360, 380, 1550, 1604, 1571, 1576),
    "AGROUP_diagonalRightDown2": (410, 430, 1605, 1658, 1625, 1631),
    "BGROUP_diagonalLeftDown1": (435, 455, 1819, 1874, 1844, 1849),
    "BGROUP_diagonalLeftDown2": (507, 527, 1766, 1819, 1788, 1792),
    "BGROUP_diagonalRightDown1": (455, 479, 1874, 1927, 1896, 1901),
    "BGROUP_diagonalRightDown2": (483, 503, 1928, 1981, 1950, 1955),
    "COMMON_sideLeft1": (121, 141, 1281, 1334, 1302, 1307),
    "COMMON_sideLeft2": (145, 165, 1335, 1388, 1357, 1361),
    "COMMON_sideRight1": (168, 188, 1433, 1496, 1465, 1470),
    "COMMON_sideRight2": (192, 212, 1389, 1433, 1412, 1416),
}


def target_of(label):
    """How far away the other card stands, right and down."""
    direction = label.split("_")[1].lower()
    sideways = 0
    if label[-1].isdigit():
        places = int(label[-1]) - (0.5 if label.startswith("BGROUP") else 0)
        sideways = 190 * places * (-1 if "Left" in label else 1)
    return sideways, -300 if "up" in direction else 340 if "down" in direction else 0


class Mover:
    """Collects a node's poses; wherever none is given, it rests."""

    def __init__(self, scene, name, parent=None):
        self.scene, self.node = scene, scene.node(name, (92.5, 0, 145), parent)
        self.poses = {0: REST}

    def move(self, label, start, end, pose):
        """The pose is a function of the frames since the start. Some ranges share a frame, in which both rest."""
        self.scene.ranges[label] = start, end
        self.poses |= {max(start - 1, 0): REST, end + 1: REST} | self.poses
        self.poses |= {frame: pose(frame - start) for frame in range(start, end + 1)}

    def write(self):
        for number, (path_name, value) in enumerate(
            {"translation": tuple, "rotation": lambda r: turn(*r), "scale": tuple}.items()
        ):
            values = {frame: value(pose[number]) for frame, pose in self.poses.items()}
            self.scene.keys(self.node, path_name, values)


def shown(pose, blend=BLEND):
    """Strengthens the frames that are still blended, so that the player sees the pose as it is given."""

    def stronger(frame):
        place, turns, scale = pose(frame)
        if not 0 < frame < blend:
            return place, turns, scale
        k = blend / frame
        turns = tuple(max(-170, min(170, angle * k)) for angle in turns)
        return tuple(value * k for value in place), turns, tuple(1 + (value - 1) * k for value in scale)

    return stronger


def strike(length, sideways, down):
    """Draws back, leaps at the other card, hits it in frame 15 and springs home."""
    distance = math.hypot(sideways, down)
    right, deep = sideways / distance, down / distance
    way = path(
        (0, 0),
        (8, -26, slower),
        (15, distance, faster),
        (16, distance * 0.97),
        (length - 1, 6, softly),
        (length, 0),
    )
    height = path(
        (0, 0), (8, 70, slower), (12, 170), (15, 60, faster), (16, 70), (length - 1, 12, slower), (length, 0)
    )
    lean = path((0, 0), (8, -1, slower), (13, 1.1), (15, 1.6, faster), (17, -0.5), (length, 0))
    size = path((0, 1), (8, 0.94, slower), (14, 1.08), (15, 0.94, evenly), (17, 1.03), (length, 1))

    def pose(frame):
        far, angle = way(frame), lean(frame)
        place = right * far, height(frame), deep * far
        return place, (-22 * deep * angle, -14 * right * angle, 16 * right * angle), (size(frame),) * 3

    return shown(pose)


def charge(length, beam, sideways, down):
    """Leans back while it gathers its strength, is thrown back by the beam, and settles. The laser doesn't
    blend."""
    distance = math.hypot(sideways, down)
    right, deep = sideways / distance, down / distance
    way = path(
        (0, 0),
        (beam - 4, -10, slower),
        (beam, -6, faster),
        (beam + 2, -30, slower),
        (beam + 9, -24),
        (length - 6, 4),
        (length, 0),
    )
    height = path((0, 0), (beam - 4, 55, slower), (beam + 2, 80, slower), (length - 5, -6), (length, 0))
    lean = path(
        (0, 0), (beam - 4, -1), (beam, 0.9, faster), (beam + 3, -1.6, slower), (length - 8, 0.25), (length, 0)
    )
    size = path((0, 1), (beam - 4, 0.93), (beam, 1.08, faster), (beam + 6, 1.02), (length, 1))

    def pose(frame):
        shiver = 2.5 * math.sin(frame * 2.6) * path((0, 0), (beam - 2, 1, faster), (beam, 0))(frame)
        far, angle = way(frame), lean(frame)
        place = right * far + deep * shiver, height(frame), deep * far + right * shiver
        return place, (-15 * deep * angle, -8 * right * angle, 12 * right * angle), (size(frame),) * 3

    return pose


def thrown(direction):
    """Hit from below or above: twenty pixels away, a swing past its place, and still."""
    way = path((0, 0), (3, 20, slower), (8, -5), (11, 1.5), (13, 0))
    tilt = path((0, 0), (2, 20, slower), (7, -8), (11, 2), (13, 0))
    size = path((0, 1), (2, 0.9, slower), (6, 1.04), (13, 1))
    return shown(
        lambda frame: (
            (0, way(frame), direction * way(frame)),
            (direction * tilt(frame), 0, 0),
            (size(frame),) * 3,
        )
    )


def shake(frame):
    """Sideways, dying away."""
    swing = math.sin(frame * 1.9) * (1 - frame / 16) ** 1.3
    return (15 * swing, 6 * abs(swing), 0), (0, -4 * swing, 10 * swing), (1, 1, 1)


def jump(frame):
    height = path((0, 0), (2, -14, slower), (6, 130, slower), (10, 0, faster), (11, -8), (12, 0))
    flat = path((0, 1), (2, 0.92), (6, 1.03), (10, 1), (11, 0.96), (12, 1))
    return (0, height(frame), 0), (0, 0, 0), (1, 1, flat(frame))


def swing(frame):
    """About the upright axis, like a door that was struck."""
    angle = path((0, 0), (3, 38, slower), (8, -24), (12, 12), (16, -4), (19, 0))
    back = path((0, 0), (3, -45, slower), (9, 12), (14, -4), (19, 0))
    return (0, back(frame), 0), (0, 0, angle(frame)), (1, 1, 1)


def pressed(length, tilt):
    """Pushed into the depth, and up again."""
    depth = path((0, 0), (4, -150, slower), (7, -135), (length - 5, 22), (length, 0))
    angle = path((0, 0), (4, tilt, slower), (length - 6, -tilt / 4), (length, 0))
    return shown(lambda frame: ((0, depth(frame), 0), (angle(frame), 0, angle(frame) / 3), (1, 1, 1)))


def flip(frame):
    """One full turn about the upright axis. The first half blends in over seven frames, so it must stay below
    half a turn until then, else the blend would take the short way round."""
    angle = path((0, 0), (7, 165, softly), (13, 318, evenly), (17, 368, slower), (20, 360))
    height = path((0, 0), (6, 90, slower), (15, -8), (20, 0))
    return (0, height(frame), 0), (0, 0, angle(frame)), (1, 1, 1)


def jolt(frame):
    way = path((0, 0), (2, 12, slower), (5, -5), (10, 0))
    return (0, way(frame) * 3, way(frame)), (way(frame), 0, 0), (1, 1, 1)


def death(frame):
    """Rears up, loses its hold and comes to lie askew in the depth."""
    depth = path((0, 0), (5, 45, slower), (15, -330, faster), (18, -296, slower), (21, -330, faster), (25, -326))
    fall = path((0, 0), (5, -14, slower), (15, 38, faster), (18, 31), (25, 36))
    askew = path((0, 0), (5, 3), (15, -11, faster), (18, -8), (25, -10))
    sink = path((0, 0), (5, -8, slower), (15, 26, faster), (25, 26))
    return (0, depth(frame), sink(frame)), (fall(frame), askew(frame), 0), (1, 1, 1)


def arrival(frame):
    """From a tilt, as if dropped in, to rest."""
    angle = path((0, 1), (13, -0.12, softly), (19, 0))
    return (0, 0, 0), (52 * angle(frame), -9 * angle(frame), 0), (1, 1, 1)


def add_attacks(character, laser):
    for label, (start, end, laser_start, laser_end, beam, beam_end) in ATTACKS.items():
        sideways, down = target_of(label)
        character.move(label, start, end, strike(end - start, sideways, down))
        character.move(
            f"LASER_{label}",
            laser_start,
            laser_end,
            charge(laser_end - laser_start, beam - laser_start, sideways, down),
        )

        # The beam shoots out, stands and grows thin.
        character.scene.ranges[f"BEAM_{label}"] = beam, beam_end
        angle = (0, math.degrees(math.atan2(-down, sideways)), 0)
        length = math.hypot(sideways, down) / 100
        for frame in range(beam, beam_end + 1):
            reach = 0.55 if frame == beam else 1
            width = path((beam, 0.8), (beam + 1, 2.4), (beam_end, 0.5))(frame)
            laser[frame] = angle, (length * reach, 1, width)
        laser[beam_end + 1] = REST[1:]


@makes("character_animations.glb")
def character_animations(item):
    scene = SceneFile()
    card = Mover(scene, "Dummy_02")
    character = Mover(scene, "CHARACTER_02", card.node)
    beam = scene.node("laser001", (92.5, 0, 145), card.node)

    beams = {0: REST[1:]}
    add_attacks(character, beams)
    scene.keys(beam, "rotation", {frame: turn(*angles) for frame, (angles, _) in beams.items()}, held=True)
    scene.keys(beam, "scale", {frame: scale for frame, (_, scale) in beams.items()}, held=True)

    character.move("IMPACT_CIRCLE_GENERAL_UP", 570, 583, thrown(-1))
    character.move("IMPACT_CIRCLE_GENERAL_DOWN", 583, 596, thrown(1))
    character.move("ATTACK_FLIP", 755, 775, flip)
    character.move("IMPACT_GENERAL", 780, 790, shown(jolt))
    card.move("DEATH", 628, 653, death)
    card.move("IMPACT_GENERAL_SHAKE", 656, 672, shown(shake))
    card.move("IMPACT_GENERAL_JUMP", 676, 688, shown(jump))
    card.move("IMPACT_GENERAL_ROTATION", 692, 711, shown(swing))
    card.move("IMPACT_GENERAL_DOWN", 712, 732, pressed(20, -24))
    card.move("IMPACT_GENERAL_DOWN_B", 735, 753, pressed(18, 24))
    card.move("INTRO", 1981, 2000, arrival)
    scene.ranges["IMPACT_GENERAL_TUMBLE"] = scene.ranges["ATTACK_FLIP"]

    character.write()
    card.write()
    return scene.encode()
