"""The card of the character battle, from which the battle makes one for each hero. The program finds everything
in it by name."""

from PIL import Image

from builder import makes

from . import card_pictures as pictures
from .glb import COLOR, TRANSFORM, SceneFile, texture

GEMS = "white", "yellow", "red", "purple", "blue", "orange"
MIDDLE = 92.5, 0, 145
CARD, FIGURE = (185, 290), (196, 290)
LEFT_END, WHOLE = (0, 0.5), (0, 0, 1, 1)
CAP = 12 / 132  # of a power bar's picture

# Slots count from 1, and each group of names in its own way.
BARS = {1: 226, 2: 242, 3: 258}
ENDS = {1: "01", 2: "002", 3: "003"}

SHINE = {"image": "star", "additive": True, "box": [150, 0, 150], "velocity": [0, 60, -20], "spread": [90, 60, 90]}


def at(x, z):
    return x, 0, z


@makes("character_model.glb")
def character_model(item):
    scene = SceneFile()
    scene.camera("CameraOK", (320, 1753.42, 553))
    add_pictures(scene)
    father = scene.node("_FATHER_Dummy_02")
    card = scene.node("Dummy_02", MIDDLE, father)
    add_base(scene, card)
    add_figure(scene, card)
    add_icons(scene, card)
    add_effects(scene, card)
    return scene.encode()


def add_pictures(scene):
    scene.picture("card", pictures.frame("blue"))
    scene.picture("card selected", pictures.selection("blue"))
    scene.picture("life", pictures.bar(144, 16, pictures.GREEN, (1, 1, 1, 1)).picture())
    scene.picture("face", pictures.face())
    scene.picture("back", pictures.back())
    scene.picture("ice", pictures.ice())
    scene.picture("beam", pictures.beam())
    scene.picture("highlight", pictures.highlight())
    scene.picture("spark", pictures.spark())
    scene.picture("star", pictures.star())
    scene.picture("ember", pictures.ember())
    scene.picture("number", Image.new("RGBA", (4, 4)))
    for name, picture in pictures.effects().items():
        scene.picture(name, picture)
    for label in GEMS:
        scene.picture(f"{label}_mini.png", pictures.stone(label, 20).picture())


def add_base(scene, card):
    """The frame, with the bars and the gems on it. Bars grow from their left end. What lies on the frame has
    draw layers of its own: a tilted card would else show the frame's nearer half over its bars."""
    look = scene.material("card_user", texture("card"), texture("card selected", alpha=0), TRANSFORM)
    scene.quad("BASE_02", MIDDLE, CARD, look, parent=card)
    scene.quad(
        "LifeBar_02",
        at(20.5, 206),
        (144, 16),
        scene.material("life", texture("life")),
        LEFT_END,
        parent=card,
        layer=1,
    )
    scene.quad(
        "DATA_LifeBar_01", at(92.5, 206), (144, 24), scene.material("life text", texture()), parent=card, layer=2
    )
    for slot, z in BARS.items():
        end = ENDS[slot]
        power = scene.material(f"power {slot}", texture())
        scene.quad(f"Bar_0{slot}", at(32.5, z), (120, 12), power, LEFT_END, (CAP, 0, 1, 1), parent=card, layer=1)
        scene.quad(f"START_Bar_0{slot}", at(26, z), (12, 12), power, part=(0, 0, CAP, 1), parent=card, layer=1)
        scene.quad(
            f"END_Bar_{end}", at(159, z), (12, 12), scene.material(f"goal {slot}", texture()), parent=card, layer=2
        )

        holder = scene.node(f"Power Full_Place_{end}", at(92.5, z), card)
        shine = scene.material("powerfullbar", texture("highlight"))
        full = scene.quad(
            f"Power Full_Bar_{end}", at(92.5, z), (30, 16), shine, parent=holder, layer=2, visible=False
        )
        sparks = {"image": "spark", "particles": 12, "shots": 12, "duration": 2.2, "life": 0.6, "size": [9, 2]}
        sparks |= {"additive": True, "box": [20, 0, 8], "spread": [12, 0, 16]}
        scene.node(f"Particles_full_{end}", at(92.5, z), full, extras={"emitter": sparks})

    panel = scene.quad(
        "fondo_minigems", at(92.5, 278), (180, 22), scene.material("gem panel", texture()), parent=card, layer=1
    )
    for number in range(6):
        look = scene.material(f"gem {number + 1}", texture())
        scene.quad(f"gem_{number + 1}", at(17.5 + 30 * number, 278), (20, 20), look, parent=panel, layer=1)


def add_figure(scene, card):
    look = scene.material("test user", texture("face"), texture("ice", alpha=0), TRANSFORM)
    figure = scene.quad("CHARACTER_02", MIDDLE, FIGURE, look, parent=card)
    back = scene.material("reverse", texture("back"), TRANSFORM)
    scene.quad("CHARACTER_REVERSE", MIDDLE, FIGURE, back, backwards=True, visible=False, parent=figure)


def add_icons(scene, card):
    burst = {"image": "star", "particles": 5, "shots": 5, "duration": 2, "life": 0.8, "size": [30, 70]}
    for name, z in {"BASE_ICON_01": 24, "BASE_ICON_002": 64, "BASE_ICON_003": 104}.items():
        look = scene.material(name.lower(), texture(), texture())
        icon = scene.quad(name, at(165, z), (36, 36), look, parent=card, layer=160)
        scene.node(f"Particles_{name}", at(165, z), icon, extras={"emitter": burst | {"velocity": [0, 40, -10]}})


def add_effects(scene, card):
    """Nothing here shows before the program asks for it."""
    beam = scene.material("laser", texture("beam"), two_sided=True)
    scene.quad("laser001", MIDDLE, (100, 24), beam, LEFT_END, parent=card, layer=155, visible=False)
    for name, image in {"EFFECT_CURE": "cure", "EFFECT_POISON": "poison", "EFFECT_TELE": "teleport"}.items():
        look = scene.material(image, texture(image, tiles=[4, 4]))
        scene.quad(name, MIDDLE, FIGURE, look, parent=card, layer=170, visible=False)

    corner = scene.node("SCORE_PLACE", (0, 0, 0), card)
    number = scene.material("scorenumber", texture("number"), COLOR)
    scene.quad("SCORE", MIDDLE, (49, 58), number, parent=corner, visible=False)

    emitters = {
        "Particles_shine1": SHINE | {"particles": 18, "duration": 0.25, "shots": 3, "size": [46, 8]},
        "Particles_shine_laser2": SHINE
        | {"particles": 40, "duration": 0.6, "shots": 10, "life": 0.4, "size": [8, 52]},
        "Particles_glow_impact": {
            "image": "ember",
            "additive": True,
            "particles": 34,
            "duration": 0.08,
            "shots": 2,
            "life": 0.42,
            "size": [62, 5],
            "alpha": [0.7, 0.1],
            "box": [90, 0, 90],
            "velocity": [0, 150, 0],
            "spread": [560, 160, 560],
        },
        "Particles_ice": {"image": "star", "particles": 20, "duration": 0.75, "box": [150, 0, 150]},
    }
    for name, emitter in emitters.items():
        scene.node(name, MIDDLE, card, layer=180, extras={"emitter": emitter})
