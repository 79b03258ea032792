"""Movement over frames, for the 3D scenes and the timeline animations."""

import math


def evenly(t):
    return t


def slower(t):
    """Arrives softly."""
    return 1 - (1 - t) ** 3


def faster(t):
    """Leaves softly."""
    return t**3


def softly(t):
    """Leaves and arrives softly."""
    return (1 - math.cos(math.pi * t)) / 2


def beyond(t):
    """Runs past the goal and comes back to it."""
    return 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2


def between(a, b, share):
    if isinstance(a, (tuple, list)):
        return tuple(between(x, y, share) for x, y in zip(a, b))
    return a + (b - a) * share


def path(*points):
    """A function of the frame. Each point is (frame, value) or (frame, value, way): the way leads to the point.
    Values are numbers or equally long tuples."""

    def at(frame):
        if frame <= points[0][0]:
            return points[0][1]
        for (start, before, *_), (end, after, *way) in zip(points, points[1:]):
            if frame <= end:
                share = (frame - start) / (end - start)
                return between(before, after, (way[0] if way else softly)(share))
        return points[-1][1]

    return at
