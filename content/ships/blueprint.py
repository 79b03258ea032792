"""The drawings that a ship was built from: side, top and front on one sheet, and the circle that it turns in."""

import math

import numpy
from scipy import ndimage

from builder import makes
from ships.fleet import ship_named
from style.canvas import Canvas
from style.colours import LIGHT, LINE, WHITE, mix


def view(sheet, model, middle, x, y, scale):
    """One view with its middle at (x, y). Gives the box that it fills."""
    width, height = round(scale * 4.5), round(scale * 3)
    canvas, border, inner = model.drawing(width, height, middle, scale, sheet.detail, depth=6)
    for lines, thickness, tone, strength in ((inner, 2, LINE, 0.6), (border, 4, mix(LIGHT, WHITE, 0.2), 0.75)):
        canvas.paint(ndimage.grey_dilation(lines.astype(numpy.float32), thickness), tone, strength)
    left, top = x - width / 2, y - height / 2
    sheet.place(canvas, left, top)
    rows, columns = (numpy.flatnonzero(border.any(axis)) / sheet.detail for axis in (1, 0))
    return left + columns[0], top + rows[0], left + columns[-1], top + rows[-1]


def fitting_scale(plan):
    """Pixels of one unit so that the widest wings stay on the sheet."""
    canvas, border, _ = plan.drawing(90, 80, (0.1, 0), 20, detail=1, depth=6)
    span = numpy.ptp(numpy.flatnonzero(border.any(1))) / 20
    return min(66, 158 / span)


def lines(canvas, pairs, width, strength):
    """All in one mask: hundreds of them would fill the memory."""

    def draw(context):
        context.set_line_width(width)
        for start, end in pairs:
            context.move_to(*start)
            context.line_to(*end)
        context.stroke()

    canvas.paint(canvas.mask(draw), LINE, strength)


def dashes(start, end, step=9):
    """A broken line, as the ends of its strokes."""
    start, end = numpy.array(start), numpy.array(end)
    way = (end - start) / math.dist(start, end)
    return [
        (start + way * far, start + way * (far + step / 2)) for far in numpy.arange(0, math.dist(start, end), step)
    ]


def length(start, end):
    """A measured length with a stroke at both ends."""
    (x1, y1), (x2, y2) = start, end
    across = (0, 5) if y1 == y2 else (5, 0)
    ends = [((x - across[0], y - across[1]), (x + across[0], y + across[1])) for x, y in (start, end)]
    return [(start, end), *ends]


def frame(canvas):
    """Corners of the sheet, and a fine net of points to measure by."""
    width, height = canvas.width, canvas.height

    def dots(context):
        for x in range(20, width, 20):
            for y in range(10, height, 20):
                context.new_sub_path()
                context.arc(x, y, 0.55, 0, math.tau)
        context.fill()

    canvas.paint(canvas.mask(dots), LINE, 0.4)
    for x, right in ((4, 22), (width - 4, -22)):
        for y, down in ((4, 22), (height - 4, -22)):
            canvas.paint(canvas.line([(x + right, y), (x, y), (x, y + down)], 1.6), LIGHT, 0.9)


def turning_circle(canvas, plan, x, y):
    for radius, strength in ((48, 0.7), (36, 0.5)):
        canvas.paint(canvas.ring(x, y, radius, 0.9), LINE, strength)
    rays = [(math.cos(angle), math.sin(angle)) for angle in numpy.radians(range(0, 360, 15))]
    lines(canvas, [[(x + 44 * dx, y + 44 * dy), (x + 51 * dx, y + 51 * dy)] for dx, dy in rays], 0.9, 0.7)
    view(canvas, plan.turned(-30, 2), (0.1, 0), x, y, 17)


@makes("<id>_sketch")
def sketch(item):
    sheet = Canvas(*item.size, 3)
    frame(sheet)
    axes = [((20, 78), (548, 78)), ((20, 212), (336, 212)), ((176, 10), (176, 292)), ((444, 10), (444, 164))]
    lines(sheet, [dash for axis in axes for dash in dashes(*axis)], 0.7, 0.5)
    model = ship_named(item.id)
    plan = model.turned(-90, 0)
    scale = fitting_scale(plan)
    side = view(sheet, model, (0.1, 0), 176, 78, scale)
    top = view(sheet, plan, (0.1, 0), 176, 212, scale)
    front = view(sheet, model.turned(-90, 1), (0, 0), 444, 78, scale)
    below = max(side[3], front[3]) + 9
    lengths = [((box[0], below), (box[2], below)) for box in (side, front)] + [((348, top[1]), (348, top[3]))]
    lines(sheet, [stroke for ends in lengths for stroke in length(*ends)], 0.9, 0.75)
    turning_circle(sheet, plan, 444, 228)
    return sheet.picture()
