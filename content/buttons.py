"""Buttons: a coloured plate in a dark frame, lit from the upper left."""

from builder import makes
from style.canvas import Canvas
from style.colours import CYAN, GREEN, METAL, NIGHT, PURPLE, RED, STEEL, WHITE, YELLOW
from style.shapes import cut_box, inset

SKINS = {"blue": CYAN, "yellow": YELLOW, "red": RED, "purple": PURPLE, "green": GREEN, "achievment": STEEL}


def plate(canvas, outline, ramp, pressed=False):
    """The face of every button that carries a text."""
    frame = canvas.polygon(outline)
    canvas.shadow(frame, 0, 3, 2.5, 0.55)
    canvas.solid(frame, METAL, bevel=3, brightness=0.28, contrast=0.45, gloss=0.25)
    slot = canvas.polygon(inset(outline, 4))
    canvas.paint(slot, NIGHT)
    face_outline = inset(outline, 5.5)
    face = canvas.polygon(face_outline)
    rows = canvas.rows()
    canvas.paint(face, ramp.at(0.62 - 0.34 * rows if not pressed else 0.34 + 0.1 * rows))
    light = canvas.relief(face, 5, softness=0.5)
    canvas.paint(face, ramp.at(0.5 + (light - 0.56) * 0.8), 0.55 * (canvas.inside(face) < 5))
    return face


@makes("btn_{blue,yellow,red,purple,green,achievment}")
def button(item):
    canvas = Canvas(*item.size)
    ramp = SKINS[item.name.split("_")[1]]
    face = plate(canvas, cut_box(5, 4, item.width - 10, item.height - 12, 16), ramp, item.pressed)
    return canvas.picture()
