"""Plain marks, drawn in a box from −1 to 1."""

import math

from .shapes import regular, star

TAU = 2 * math.pi


def glyph(canvas, name, x, y, size, turn=0):
    """The mask of a mark whose box has half the given size on each side of (x, y)."""

    def draw(context):
        context.translate(x, y)
        context.rotate(math.radians(turn))
        context.scale(size / 2, size / 2)
        context.set_line_width(0.3)
        context.set_line_join(1)
        context.set_line_cap(1)
        GLYPHS[name](context)

    return canvas.mask(draw)


def path(context, *points):
    for point in points:
        context.line_to(*point)
    context.close_path()


def fill(context, *points):
    path(context, *points)
    context.fill()


def stroke(context, *points, width=None):
    if width:
        context.set_line_width(width)
    context.new_path()
    for point in points:
        context.line_to(*point)
    context.stroke()


def disc(context, x, y, radius):
    context.new_sub_path()
    context.arc(x, y, radius, 0, TAU)
    context.fill()


def erase(context):
    context.set_operator(0)  # what follows cuts holes


def info(context):
    disc(context, 0, -0.68, 0.2)
    stroke(context, (0, -0.15), (0, 0.75), width=0.34)


def cross(context):
    stroke(context, (-0.7, -0.7), (0.7, 0.7), width=0.36)
    stroke(context, (0.7, -0.7), (-0.7, 0.7))


def plus(context):
    stroke(context, (-0.8, 0), (0.8, 0), width=0.42)
    stroke(context, (0, -0.8), (0, 0.8))


def minus(context):
    stroke(context, (-0.8, 0), (0.8, 0), width=0.42)


def arrow(context):
    """Points to the right."""
    fill(
        context, (-0.85, -0.28), (0.02, -0.28), (0.02, -0.78), (0.9, 0), (0.02, 0.78), (0.02, 0.28), (-0.85, 0.28)
    )


def chevron(context):
    """Points to the right."""
    fill(context, (-0.62, -0.9), (-0.05, -0.9), (0.66, 0), (-0.05, 0.9), (-0.62, 0.9), (0.05, 0))


def speaker(context):
    fill(context, (-0.95, -0.3), (-0.55, -0.3), (-0.08, -0.78), (-0.08, 0.78), (-0.55, 0.3), (-0.95, 0.3))


def waves(context):
    context.set_line_width(0.17)
    for radius in (0.38, 0.72):
        context.new_sub_path()
        context.arc(0.06, 0, radius, -0.85, 0.85)
        context.stroke()


def sound(context):
    speaker(context)
    waves(context)


def note(context):
    for x, y in ((-0.52, 0.6), (0.5, 0.42)):
        context.save()
        context.translate(x, y)
        context.rotate(-0.35)
        context.scale(1.25, 0.9)
        disc(context, 0, 0, 0.26)
        context.restore()
    stroke(context, (-0.28, 0.52), (-0.28, -0.62), (0.74, -0.82), (0.74, 0.34), width=0.15)
    fill(context, (-0.36, -0.8), (0.82, -1.0), (0.82, -0.55), (-0.36, -0.35))


def bell(context):
    context.move_to(-0.78, 0.5)
    context.curve_to(-0.4, 0.2, -0.62, -0.72, 0, -0.72)
    context.curve_to(0.62, -0.72, 0.4, 0.2, 0.78, 0.5)
    context.close_path()
    context.fill()
    disc(context, 0, -0.78, 0.14)
    disc(context, 0, 0.68, 0.2)


def cog(context):
    for number in range(8):
        context.save()
        context.rotate(TAU * number / 8)
        fill(context, (-0.24, -0.55), (-0.15, -0.98), (0.15, -0.98), (0.24, -0.55))
        context.restore()
    disc(context, 0, 0, 0.7)
    erase(context)
    disc(context, 0, 0, 0.3)


def menu(context):
    for y in (-0.56, 0, 0.56):
        stroke(context, (-0.72, y), (0.72, y), width=0.28)


def cart(context):
    stroke(context, (-0.98, -0.72), (-0.66, -0.72), (-0.4, 0.28), (0.62, 0.28), width=0.17)
    fill(context, (-0.55, -0.5), (0.95, -0.5), (0.7, 0.12), (-0.4, 0.12))
    disc(context, -0.28, 0.66, 0.2)
    disc(context, 0.5, 0.66, 0.2)


def house(context):
    fill(context, (-0.98, 0.02), (0, -0.9), (0.98, 0.02), (0.78, 0.22), (0, -0.5), (-0.78, 0.22))
    fill(
        context,
        (-0.6, 0.24),
        (0, -0.32),
        (0.6, 0.24),
        (0.6, 0.85),
        (0.2, 0.85),
        (0.2, 0.35),
        (-0.2, 0.35),
        (-0.2, 0.85),
        (-0.6, 0.85),
    )


def ship(context):
    """Points up."""
    fill(context, (0, -1), (0.24, -0.55), (0.28, 0.1), (0.92, 0.62), (0.92, 0.84), (0.3, 0.7), (0.2, 0.95),
         (-0.2, 0.95), (-0.3, 0.7), (-0.92, 0.84), (-0.92, 0.62), (-0.28, 0.1), (-0.24, -0.55))  # fmt: skip
    erase(context)
    fill(context, (0, -0.62), (0.1, -0.3), (0, -0.12), (-0.1, -0.3))


def person(context, x=0, y=0, size=1.0):
    disc(context, x, y - 0.45 * size, 0.34 * size)
    context.new_sub_path()
    context.arc(x, y + 0.72 * size, 0.66 * size, math.pi, 0)
    context.close_path()
    context.fill()


def crew(context):
    person(context, -0.5, 0, 0.72)
    person(context, 0.5, 0, 0.72)
    erase(context)
    person(context, 0, 0.16, 1.06)
    context.set_operator(2)
    person(context, 0, 0.18, 0.88)


def recruit(context):
    person(context, -0.22, 0.1, 0.95)
    stroke(context, (0.62, -0.72), (0.62, 0.0), width=0.24)
    stroke(context, (0.26, -0.36), (0.98, -0.36))


def sword(context):
    context.rotate(math.pi / 4)
    fill(context, (0, -1.25), (0.19, -0.98), (0.19, 0.4), (-0.19, 0.4), (-0.19, -0.98))
    fill(context, (-0.56, 0.38), (0.56, 0.38), (0.56, 0.6), (-0.56, 0.6))
    fill(context, (-0.12, 0.6), (0.12, 0.6), (0.12, 1.05), (-0.12, 1.05))
    disc(context, 0, 1.1, 0.2)


def shield(context):
    context.move_to(0, -0.98)
    context.curve_to(0.3, -0.75, 0.6, -0.7, 0.85, -0.7)
    context.curve_to(0.9, 0.1, 0.6, 0.7, 0, 1)
    context.curve_to(-0.6, 0.7, -0.9, 0.1, -0.85, -0.7)
    context.curve_to(-0.6, -0.7, -0.3, -0.75, 0, -0.98)
    context.fill()


def heart(context):
    context.move_to(0, 0.92)
    context.curve_to(-1.6, -0.1, -0.85, -1.25, 0, -0.5)
    context.curve_to(0.85, -1.25, 1.6, -0.1, 0, 0.92)
    context.fill()


def lock(context):
    context.set_line_width(0.24)
    context.arc(0, -0.3, 0.42, math.pi, 0)
    context.line_to(0.42, 0.0)
    context.move_to(-0.42, -0.3)
    context.line_to(-0.42, 0.0)
    context.stroke()
    fill(context, (-0.72, -0.12), (0.72, -0.12), (0.72, 0.9), (-0.72, 0.9))
    erase(context)
    disc(context, 0, 0.28, 0.15)
    fill(context, (-0.07, 0.3), (0.07, 0.3), (0.12, 0.66), (-0.12, 0.66))


def tick(context):
    context.set_line_cap(0)
    context.set_line_join(0)
    stroke(context, (-0.78, 0.05), (-0.22, 0.58), (0.82, -0.62), width=0.38)


def alert(context):
    fill(context, (-0.22, -0.9), (0.22, -0.9), (0.13, 0.28), (-0.13, 0.28))
    disc(context, 0, 0.68, 0.2)


def podium(context):
    fill(context, (-0.32, -0.25), (0.32, -0.25), (0.32, 0.85), (-0.32, 0.85))
    fill(context, (-0.98, 0.12), (-0.4, 0.12), (-0.4, 0.85), (-0.98, 0.85))
    fill(context, (0.4, 0.34), (0.98, 0.34), (0.98, 0.85), (0.4, 0.85))
    fill(context, *star(0, -0.62, 0.36, 0.15, 5))


def five_star(context):
    fill(context, *star(0, 0.06, 1, 0.44, 5))


def wrench(context):
    context.rotate(math.pi / 4)
    stroke(context, (0, -0.4), (0, 0.9), width=0.36)
    disc(context, 0, -0.6, 0.48)
    erase(context)
    fill(context, (-0.18, -1.2), (0.18, -1.2), (0.18, -0.55), (-0.18, -0.55))


def medic(context):
    fill(context, (-0.3, -0.9), (0.3, -0.9), (0.3, -0.3), (0.9, -0.3), (0.9, 0.3), (0.3, 0.3),
         (0.3, 0.9), (-0.3, 0.9), (-0.3, 0.3), (-0.9, 0.3), (-0.9, -0.3), (-0.3, -0.3))  # fmt: skip


def gun(context):
    """A ship's cannon, to the right."""
    fill(context, (-0.2, -0.5), (0.98, -0.5), (0.98, -0.14), (-0.2, -0.14))
    fill(context, (0.72, -0.62), (0.98, -0.62), (0.98, -0.02), (0.72, -0.02))
    fill(context, (-0.9, -0.62), (0.05, -0.62), (0.2, -0.3), (0.05, 0.05), (-0.9, 0.05))
    fill(context, (-0.66, 0.05), (-0.1, 0.05), (0.15, 0.75), (-0.9, 0.75))


def bolt(context):
    fill(context, (0.22, -1), (-0.62, 0.16), (-0.08, 0.16), (-0.26, 1), (0.62, -0.22), (0.08, -0.22))


def pause(context):
    fill(context, (-0.62, -0.8), (-0.16, -0.8), (-0.16, 0.8), (-0.62, 0.8))
    fill(context, (0.16, -0.8), (0.62, -0.8), (0.62, 0.8), (0.16, 0.8))


def play(context):
    fill(context, (-0.6, -0.85), (0.85, 0), (-0.6, 0.85))


def skip(context):
    fill(context, (-0.9, -0.75), (0, -0.08), (0, -0.75), (0.88, 0), (0, 0.75), (0, 0.08), (-0.9, 0.75))


def exit_door(context):
    stroke(context, (0.1, -0.82), (-0.72, -0.82), (-0.72, 0.82), (0.1, 0.82), width=0.22)
    fill(context, (-0.3, -0.2), (0.3, -0.2), (0.3, -0.58), (0.95, 0), (0.3, 0.58), (0.3, 0.2), (-0.3, 0.2))


def pad(context):
    context.set_line_width(0.9)
    context.move_to(-0.42, 0.02)
    context.line_to(0.42, 0.02)
    context.stroke()
    disc(context, -0.6, 0.3, 0.36)
    disc(context, 0.6, 0.3, 0.36)
    erase(context)
    stroke(context, (-0.62, 0), (-0.22, 0), width=0.13)
    stroke(context, (-0.42, -0.2), (-0.42, 0.2))
    disc(context, 0.32, 0.12, 0.1)
    disc(context, 0.56, -0.1, 0.1)


def cup(context):
    context.set_line_width(0.15)
    for x in (-0.5, 0.5):
        context.new_sub_path()
        context.arc(x, -0.42, 0.3, 0, TAU)
        context.stroke()
    fill(context, (-0.58, -0.9), (0.58, -0.9), (0.5, -0.2), (0.16, 0.2), (0.12, 0.55), (0.5, 0.68), (0.5, 0.92),
         (-0.5, 0.92), (-0.5, 0.68), (-0.12, 0.55), (-0.16, 0.2), (-0.5, -0.2))  # fmt: skip


def crosshair(context):
    context.set_line_width(0.12)
    context.new_sub_path()
    context.arc(0, 0, 0.62, 0, TAU)
    context.stroke()
    for angle in range(4):
        context.save()
        context.rotate(angle * math.pi / 2)
        stroke(context, (0, -0.95), (0, -0.36), width=0.13)
        context.restore()


def question(context):
    context.set_line_width(0.34)
    context.set_line_cap(0)
    context.new_sub_path()
    context.arc(0, -0.42, 0.42, math.pi, math.pi * 2.35)
    context.curve_to(0.1, 0.0, 0, 0.05, 0, 0.35)
    context.stroke()
    disc(context, 0, 0.74, 0.21)


def hexagon(context):
    fill(context, *regular(0, 0, 1, 6))


def diplomacy(context):
    """Two speech bubbles."""
    fill(
        context,
        (-0.95, -0.85),
        (0.35, -0.85),
        (0.35, 0.05),
        (-0.35, 0.05),
        (-0.7, 0.4),
        (-0.7, 0.05),
        (-0.95, 0.05),
    )
    erase(context)
    stroke(context, (-0.1, -0.2), (0.95, -0.2), (0.95, 0.6), (0.6, 0.9), (-0.1, 0.6), width=0.16)
    context.set_operator(2)
    fill(
        context,
        (-0.1, 0.2),
        (0.5, 0.2),
        (0.5, -0.25),
        (0.95, -0.25),
        (0.95, 0.6),
        (0.75, 0.6),
        (0.75, 0.95),
        (0.35, 0.6),
        (-0.1, 0.6),
    )


GLYPHS = {
    "alert": alert, "arrow": arrow, "bell": bell, "bolt": bolt, "cart": cart, "chevron": chevron, "cog": cog,
    "crew": crew, "cross": cross, "crosshair": crosshair, "cup": cup, "diplomacy": diplomacy, "exit": exit_door,
    "gun": gun, "heart": heart, "hexagon": hexagon, "house": house, "info": info, "lock": lock, "medic": medic,
    "menu": menu, "minus": minus, "note": note, "pad": pad, "pause": pause, "person": person, "play": play,
    "plus": plus, "podium": podium, "question": question, "recruit": recruit, "shield": shield, "ship": ship,
    "skip": skip, "sound": sound, "speaker": speaker, "star": five_star, "sword": sword, "tick": tick,
    "wrench": wrench,
}  # fmt: skip
