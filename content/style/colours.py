"""The game's palette. Drawings take their colours from here, so that everything sits in one light."""

import numpy


def colour(value):
    """0xRRGGBB as red, green and blue from 0 to 1."""
    return numpy.array([(value >> shift & 255) / 255 for shift in (16, 8, 0)], numpy.float32)


def mix(one, other, share):
    return one + (other - one) * share


class Ramp:
    """One material from its shadow to its light."""

    def __init__(self, *values):
        self.colours = numpy.array([colour(value) for value in values])

    def __getitem__(self, number):
        return self.colours[number]

    def at(self, brightness):
        """The colours of a field of brightness, 0 in shadow, 1 in light."""
        place = numpy.clip(brightness, 0, 1) * (len(self.colours) - 1)
        low = numpy.minimum(place.astype(int), len(self.colours) - 2)
        share = (place - low)[..., None].astype(numpy.float32)
        return self.colours[low] * (1 - share) + self.colours[low + 1] * share


BLACK, WHITE = colour(0x000000), colour(0xFFFFFF)
SPACE, DEEP = colour(0x0B2653), colour(0x001E3A)  # panels
NIGHT = colour(0x050B1E)  # outlines and the deepest shadows
LINE, LIGHT = colour(0x10BCFF), colour(0x30C9FF)  # the player's side
RIVAL = colour(0xFE6E6D)

# From shadow to light: shadows lean to violet, lights to the warm side.
METAL = Ramp(0x141A3C, 0x2C3468, 0x555F9A, 0x98A5D2, 0xE6ECFF)
STEEL = Ramp(0x0F1E36, 0x27405F, 0x4F7196, 0x94B3CF, 0xF0F8FF)
ICE = Ramp(0x3C5A88, 0x7E9CC4, 0xBCD2EA, 0xEAF4FF, 0xFFFFFF)  # marks on buttons
GOLD = Ramp(0x5A1E08, 0xA8520B, 0xEE9A12, 0xFFD23C, 0xFFF7BE)
CYAN = Ramp(0x04204E, 0x0553A6, 0x0B8FE4, 0x2CC7FF, 0xC4F6FF)
RED = Ramp(0x3E0620, 0x8E0F2C, 0xD92B36, 0xFE6E5D, 0xFFD9C0)
GREEN = Ramp(0x04302C, 0x07664A, 0x16A84F, 0x62DC58, 0xE2FFB4)
PURPLE = Ramp(0x220A50, 0x4F1C9C, 0x8A35DC, 0xC076FF, 0xF2DAFF)
YELLOW = Ramp(0x5E2404, 0xB85C06, 0xF59A0C, 0xFFCB2E, 0xFFF5B0)
