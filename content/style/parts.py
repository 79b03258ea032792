"""Pieces that many pictures share: the face of a button, the frame of a panel."""

import numpy

from .colours import DEEP, ICE, LINE, METAL, NIGHT, SPACE, WHITE, mix
from .glyphs import glyph
from .shapes import inset


def button_face(canvas, outline, ramp, pressed=False, gloss=0.36, frame=METAL, depth=0.0):
    """A coloured key in a dark frame. It stands out by a few pixels, and sinks in when it is pressed.

    "depth" darkens all below the gloss: white letters would drown in bright colours.
    """
    body = canvas.polygon(outline, 1)
    canvas.shadow(body, 0, 3, 2.5, 0.6)
    canvas.solid(body, frame, bevel=3, brightness=0.26, contrast=0.5, gloss=0.2)
    canvas.paint(canvas.polygon(inset(outline, 3.5), 1), NIGHT)
    well = inset(outline, 4.5)
    key = canvas.polygon(well, 1.5)
    lift = 0 if pressed else 3.5
    canvas.paint(key, ramp.at(0.17))
    top = [(x, y - lift if y > (min(p[1] for p in well) + max(p[1] for p in well)) / 2 else y) for x, y in well]
    face = canvas.polygon(top, 1.5)
    highest, lowest = min(y for x, y in top), max(y for x, y in top)
    down = numpy.clip((canvas.rows() * canvas.height - highest) / (lowest - highest), 0, 1)
    canvas.paint(
        face,
        ramp.at(
            (0.36 + 0.12 * down if pressed else 0.58 - 0.18 * down) - depth * numpy.clip(down * 8 - 1.2, 0, 1)
        ),
    )
    edge = numpy.clip(1 - canvas.inside(face) / 5, 0, 1) * face
    canvas.paint(edge, ramp.at(0.5 + (canvas.relief(face, 5, softness=0.5) - 0.56) * 0.8), 0.7)
    if pressed:
        canvas.shade(face * numpy.clip(1 - down * 6, 0, 1), 0.45)
        canvas.lighten(face * down**2, ramp[3], 0.5)
    else:
        band = face * (canvas.inside(face) > 2.5) * (down < gloss)
        canvas.lighten(canvas.blur(band, 0.3), WHITE, 0.12 * (1 - down))
        canvas.lighten(face * numpy.clip(down - 0.55, 0, 1), ramp[3], 0.35)
    canvas.rim(face, ramp[4], 1, 0.55 if not pressed else 0.2)
    return face


def panel(canvas, outline, top=SPACE, bottom=DEEP, line=LINE, width=1.6, strength=0.96, glow=0.5):
    """A dark pane with a lit border, for texts to stand on."""
    pane = canvas.polygon(outline)
    down = canvas.rows()[..., None]
    canvas.paint(pane, mix(top, bottom, down), strength)
    if glow:
        edge = numpy.clip(1 - canvas.inside(pane) / 9, 0, 1) ** 2 * pane
        canvas.lighten(edge, line, 0.22 * glow)
    border = pane * (1 - canvas.polygon(inset(outline, width)))
    canvas.paint(border, line)
    return pane


def mark(canvas, name, x, y, size, ramp=ICE, turn=0, bevel=2.5, shadow=0.6):
    """A glyph in light relief, as on buttons."""
    mask = glyph(canvas, name, x, y, size, turn)
    canvas.shadow(mask, 0, size * 0.04, size * 0.03, shadow)
    canvas.solid(mask, ramp, bevel=bevel, brightness=0.82, contrast=0.45, gloss=0.2, roundness=0.6)
    return mask


def light_band(canvas, colour, slant=0.45, width=0.3, strength=0.75):
    """A slanted beam that fades out on both sides and at its ends."""
    across = canvas.columns() - 0.5 + (canvas.rows() - 0.5) * slant
    beam = numpy.clip(1 - abs(across) / width, 0, 1) ** 1.6
    canvas.paint(beam * strength, colour)
