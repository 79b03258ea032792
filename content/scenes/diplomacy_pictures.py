"""What the diplomacy battle's scene is made of: the rival's thoughts as a net of nerves, in which gems are set."""

import math

import numpy
from PIL import Image

from gems import RAMPS
from style.canvas import Canvas
from style.colours import CYAN, DEEP, GREEN, LIGHT, METAL, NIGHT, RED, RIVAL, SPACE, WHITE, colour, mix
from style.shapes import cut_box, inset, regular

DUSK = colour(0x2A1C66)


def nerve(random, x, y, angle, length, width):
    """A branching line as short pieces: (points, width)."""
    pieces = []
    points = [(x, y)]
    steps = int(length / 12)
    for step in range(steps):
        angle += random.normal(0, 0.22)
        x, y = x + 12 * math.cos(angle), y + 12 * math.sin(angle)
        points.append((x, y))
        if len(points) == 4 or step == steps - 1:
            pieces.append((points, width * (1 - 0.75 * step / steps)))
            points = points[-1:]
        if random.random() < 0.13 and length > 60:
            side = angle + random.choice([-1, 1]) * random.uniform(0.5, 1.1)
            pieces += nerve(
                random, x, y, side, (length - 12 * step) * 0.55, width * (1 - 0.75 * step / steps) * 0.7
            )
    return pieces


def net(canvas, random, cells, width):
    """Cells with arms in all directions, as one mask."""
    pieces = []
    for x, y, size in cells:
        count = random.integers(5, 8)
        start = random.uniform(0, math.tau)
        for number in range(count):
            pieces += nerve(random, x, y, start + math.tau * number / count, size * 15, width * size / 12)

    def draw(context):
        context.set_line_cap(1)
        for points, thickness in pieces:
            context.set_line_width(thickness)
            for point in points:
                context.line_to(*point)
            context.stroke()
        for x, y, size in cells:
            context.arc(x, y, size * 0.62, 0, math.tau)
            context.fill()

    return canvas.mask(draw)


def background(width=720, height=980):
    """Its foot fades, since the board lies there at first."""
    random = numpy.random.default_rng(11)
    canvas = Canvas(width, height, 1)
    whole = numpy.ones_like(canvas.alpha)
    light = numpy.clip(1 - canvas.distance(width / 2, height * 0.56, 1.2) / 420, 0, 1)
    canvas.paint(whole, mix(mix(NIGHT, SPACE, 0.4), DUSK, 0.85 * light[..., None]))

    far = [(random.uniform(0, width), random.uniform(0, height), random.uniform(7, 12)) for _ in range(26)]
    canvas.paint(canvas.blur(net(canvas, random, far, 2.6), 2.4), mix(DUSK, LIGHT, 0.45), 0.6)
    near = [
        (90, 300, 15),
        (620, 260, 17),
        (350, 430, 13),
        (40, 640, 15),
        (690, 690, 16),
        (340, 120, 16),
        (560, 860, 14),
        (150, 880, 15),
    ]
    arms = net(canvas, random, near, 4.2)
    for x, y in ((198, 516), (147, 621), (469, 633), (326, 766), (645, 778)):
        arms *= numpy.clip(canvas.distance(x, y) / 8 - 1, 0, 1)  # only a tip would show beside a card or a panel
    canvas.paint(numpy.clip(canvas.blur(arms, 7) * 1.8, 0, 1), mix(LIGHT, DUSK, 0.3), 0.5)
    canvas.paint(arms, mix(LIGHT, WHITE, 0.35), 0.75)
    for x, y, size in near:
        canvas.paint(numpy.clip(1 - canvas.distance(x, y) / (size * 2.6), 0, 1) ** 2, WHITE, 0.9)
    canvas.shade(numpy.clip(canvas.distance(width / 2, height * 0.56, 0.9) / 560 - 0.45, 0, 0.75))
    fade = numpy.clip((1 - canvas.rows()) * height / 46, 0, 1)
    canvas.alpha *= fade
    canvas.colours *= fade[..., None]
    return canvas.picture()


def ground(width=900, height=760):
    """Continues the background to the foot of the tallest screen. Its upper end is plain: there the two overlap."""
    random = numpy.random.default_rng(12)
    canvas = Canvas(width, height, 1)
    rows = canvas.rows()
    canvas.paint(numpy.ones_like(rows), mix(NIGHT, SPACE, 0.4))
    canvas.shade(numpy.clip(canvas.distance(width / 2, -351, 0.9) / 560 - 0.45, 0, 0.6))
    cells = [(210, 235, 14), (455, 170, 15), (690, 250, 14), (330, 380, 13), (570, 390, 13)]
    arms = net(canvas, random, cells, 4.2) * numpy.clip((rows * height - 66) / 60, 0, 1)
    canvas.paint(numpy.clip(canvas.blur(arms, 7) * 1.8, 0, 1), mix(LIGHT, DUSK, 0.3), 0.3)
    canvas.paint(arms, mix(LIGHT, WHITE, 0.35), 0.5)
    for x, y, size in cells:
        canvas.paint(numpy.clip(1 - canvas.distance(x, y) / (size * 2.6), 0, 1) ** 2, WHITE, 0.6)
    return canvas.picture()


def flash(ramp):
    """A discharge that runs through the nerves between the two cards."""
    random = numpy.random.default_rng(4)
    canvas = Canvas(300, 140, 2)
    pieces = []
    for number in range(11):
        angle = math.tau * number / 11
        pieces += nerve(
            random,
            150 + 20 * math.cos(angle),
            70 + 8 * math.sin(angle),
            angle,
            50 + 75 * abs(math.cos(angle)),
            4.5,
        )

    def draw(context):
        context.set_line_cap(1)
        for points, thickness in pieces:
            context.set_line_width(thickness)
            for point in points:
                context.line_to(*point)
            context.stroke()

    edge = numpy.clip(6 - abs(canvas.columns() - 0.5) * 12, 0, 1) * numpy.clip(
        5 - abs(canvas.rows() - 0.5) * 10, 0, 1
    )
    arms = canvas.mask(draw) * edge
    core = numpy.clip(1 - canvas.distance(150, 70, 1.8) / 62, 0, 1)
    canvas.paint(numpy.clip(canvas.blur(arms, 7) * 3, 0, 1) * edge, ramp[3], 0.8)
    canvas.paint(core**1.5, ramp[3], 0.9)
    canvas.paint(arms, ramp[4])
    canvas.paint(core**4, WHITE)
    return canvas.picture()


def panel(ramp, line):
    """Stands behind three gems. Its upper part stays free for the card above."""
    canvas = Canvas(256, 300)
    outline = cut_box(4, 64, 248, 196, 22)
    plate = canvas.polygon(outline)
    canvas.shadow(plate, 0, 3, 2, 0.6)
    canvas.solid(plate, METAL, bevel=4, brightness=0.28, contrast=0.5, gloss=0.3)
    canvas.paint(canvas.polygon(inset(outline, 6)), mix(ramp.at(0.3 - 0.25 * canvas.rows()), DEEP, 0.3), 0.96)
    canvas.paint(canvas.line(inset(outline, 7), 1.6, closed=True), line, 0.9)
    for x in (48, 128, 208):
        canvas.paint(canvas.polygon(cut_box(x - 12, 132, 24, 120, 5)), NIGHT, 0.75)
        canvas.paint(canvas.line(cut_box(x - 12, 132, 24, 120, 5), 1, closed=True), line, 0.4)
        canvas.lighten(canvas.circle(x, 120, 42) * numpy.clip(1 - canvas.distance(x, 120) / 42, 0, 1), line, 0.5)
    return canvas.picture()


def socket(label, side):
    """Holds a gem of this colour; its claws tell whether the gem helps or harms."""
    canvas = Canvas(76, 76)
    ramp = {"green": GREEN, "red": RED}[side]
    count, turn = (6, 0) if side == "green" else (4, 45)
    for point in regular(38, 38, 33, count, turn):
        angle = math.degrees(math.atan2(point[1] - 38, point[0] - 38)) + 90
        claw = canvas.polygon(regular(*point, 9, 3, angle if side == "red" else angle + 180))
        canvas.shadow(claw, 0, 1.5, 1, 0.6)
        canvas.solid(claw, ramp, bevel=4, brightness=0.5, contrast=0.7, gloss=0.7)
    ring = numpy.clip(canvas.circle(38, 38, 32) - canvas.circle(38, 38, 25), 0, 1)
    canvas.shadow(ring, 0, 1.5, 1.5, 0.6)
    canvas.solid(ring, METAL, bevel=3.4, brightness=0.34, contrast=0.6, gloss=0.5, roundness=1)
    canvas.paint(canvas.circle(38, 38, 25.5), mix(NIGHT, RAMPS[label][1], 0.35))
    canvas.paint(canvas.ring(38, 38, 25.5, 2.4), RAMPS[label][3])
    canvas.paint(canvas.ring(38, 38, 30.5, 1.2), ramp[3], 0.9)
    return canvas.picture()


CARD, FACE = (140, 152), 116  # pixels; faces are round


def card(side):
    """The frame around a hero's face: a medallion that the face fills."""
    ramp, line = {"blue": (CYAN, LIGHT), "red": (RED, RIVAL)}[side]
    width, height = CARD
    canvas = Canvas(width, height)
    outline = cut_box(4, 3, width - 8, height - 9, 18)
    plate = canvas.polygon(outline)
    canvas.shadow(plate, 0, 2, 1.5, 0.6)
    canvas.solid(plate, METAL, bevel=3.5, brightness=0.32, contrast=0.5, gloss=0.35)
    canvas.paint(canvas.polygon(inset(outline, 5)), ramp.at(0.36 - 0.3 * canvas.rows()))
    canvas.paint(canvas.line(inset(outline, 5.6), 1.5, closed=True), line)

    x, y, radius = width / 2, height / 2, FACE / 2
    for corner in ((-1, -1), (1, -1), (-1, 1), (1, 1)):  # rivets
        rivet = canvas.circle(x + corner[0] * (width / 2 - 21), y - 1.5 + corner[1] * (height / 2 - 22), 3.4)
        canvas.solid(rivet, METAL, bevel=2, brightness=0.6, roundness=1)
    rim = numpy.clip(canvas.circle(x, y, radius + 5) - canvas.circle(x, y, radius - 1), 0, 1)
    canvas.shadow(canvas.circle(x, y, radius + 5), 0, 2, 3, 0.7)
    canvas.paint(canvas.circle(x, y, radius), ramp.at(0.2 + 0.5 * numpy.clip(1 - canvas.distance(x, y) / radius, 0, 1)))
    canvas.solid(rim, METAL, bevel=2.6, brightness=0.45, contrast=0.6, gloss=0.5, roundness=1)
    canvas.paint(canvas.ring(x, y, radius + 0.5, 1.6), line)
    return canvas.picture()


def stream(ramp, seed):
    """Energy that runs along a path, drawn from its foot (below) to its head."""
    random = numpy.random.default_rng(seed)
    canvas = Canvas(32, 140, 2)
    rows, columns = canvas.rows(), canvas.columns()
    ends = numpy.clip(rows * 9, 0, 1) * numpy.clip((1 - rows) * 5, 0, 1)
    for strand in range(3):
        wave = 0.5 + 0.26 * numpy.sin(rows * random.uniform(7, 12) + strand * 2.1)
        canvas.paint(numpy.exp(-(((columns - wave) * 7) ** 2)) * ends, ramp[3], 0.6)
        canvas.paint(numpy.exp(-(((columns - wave) * 20) ** 2)) * ends, ramp[4])
    return canvas.picture()


def smoke():
    """One torn puff; many of them make a cloud."""
    canvas = Canvas(96, 96, 1)
    random = numpy.random.default_rng(2)
    cloud = sum(canvas.blur(random.random(canvas.alpha.shape), radius) * radius for radius in (3, 6, 12))
    cloud = (cloud - cloud.min()) / (cloud.max() - cloud.min())
    ball = numpy.clip(1 - canvas.distance(48, 48) / 47, 0, 1)
    canvas.paint(numpy.clip(cloud * 1.5 - 0.35, 0, 1) * ball, mix(WHITE, LIGHT, 0.35), 0.85)
    return canvas.picture()


def face():
    """Nothing, until the battle puts a hero's face here."""
    return Image.new("RGBA", (4, 4))
