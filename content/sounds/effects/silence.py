"""Sounds that the game loads and never plays."""

import numpy

from builder import makes
from sounds.waves import RATE


@makes(
    "sfx_match.mp3",
    "change_gems_colors.mp3",
    "characters_intro_{2,3}.mp3",
    "sfx_vxkx_damage_character.mp3",
    "sfx_vxkx_character_popup_info.mp3",
)
def silence(item):
    return numpy.zeros(RATE // 10)
