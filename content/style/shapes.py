"""Outlines that come back everywhere, as lists of points."""

import math


def cut_box(x, y, width, height, cut=10, corners=(1, 1, 1, 1)):
    """A box with cut corners: upper left, upper right, lower right, lower left, each as a share of the cut."""
    right, bottom = x + width, y + height
    a, b, c, d = (cut * share for share in corners)
    points = [(x, y + a), (x + a, y), (right - b, y), (right, y + b)]
    points += [(right, bottom - c), (right - c, bottom), (x + d, bottom), (x, bottom - d)]
    return [point for number, point in enumerate(points) if point != points[number - 1]]


def regular(x, y, radius, count, turn=0):
    """A regular polygon with a corner at the top."""
    angles = [math.radians(turn - 90 + 360 * number / count) for number in range(count)]
    return [(x + radius * math.cos(angle), y + radius * math.sin(angle)) for angle in angles]


def star(x, y, radius, inner, count, turn=0):
    outer = regular(x, y, radius, count, turn)
    valleys = regular(x, y, inner, count, turn + 180 / count)
    return [point for pair in zip(outer, valleys) for point in pair]


def inset(points, length):
    """The outline of a convex polygon moved inwards."""
    count = len(points)
    area = sum(points[i - 1][0] * points[i][1] - points[i][0] * points[i - 1][1] for i in range(count))
    side = length if area > 0 else -length
    edges = []
    for number, (x, y) in enumerate(points):
        after_x, after_y = points[(number + 1) % count]
        distance = math.hypot(after_x - x, after_y - y)
        nx, ny = -(after_y - y) / distance * side, (after_x - x) / distance * side
        edges.append((x + nx, y + ny, after_x - x, after_y - y))
    return [crossing(edges[number - 1], edges[number]) for number in range(count)]


def crossing(one, other):
    x1, y1, dx1, dy1 = one
    x2, y2, dx2, dy2 = other
    turn = dx1 * dy2 - dy1 * dx2
    share = ((x2 - x1) * dy2 - (y2 - y1) * dx2) / turn
    return x1 + dx1 * share, y1 + dy1 * share
