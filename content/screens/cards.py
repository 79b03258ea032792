"""What cards read from the folder of their screen: level badges, damage, the boxes of rewards."""

import numpy

from builder import makes
from gui.cards import pane
from style.canvas import Canvas
from style.colours import LIGHT, LINE, METAL, RIVAL, colour, mix
from style.effects import discharge
from style.shapes import cut_box, inset
from style.space import clouds

PLAIN = (0x123A74, 0x0A2450, 0x05132E, 0x1E86C8)


@makes("rec_level{,_small,_red}")
def level_badge(item):
    """At a card's lower right corner: dark towards the right, where the number stands."""
    canvas = Canvas(*item.size)
    width, height = item.size
    red = item.name.endswith("red")
    outline = [(26, 2), (width, 2), (width, height - 12), (width - 12, height), (2, height)]
    body = canvas.polygon(outline)
    shade = mix(
        colour(0x7A1830 if red else 0x0E3C7C), colour(0x1A0410 if red else 0x030C22), canvas.columns()[..., None]
    )
    canvas.paint(body, shade, 0.9)
    canvas.paint(canvas.line([(2, height), (26, 2), (width, 2)], 2) * body, RIVAL if red else LIGHT, 0.9)
    return canvas.picture()


@makes("box_info_weapons")
def weapon_box(item):
    """What a weapon adds stands on it, the number of pieces to its left."""
    canvas = Canvas(*item.size)
    outline = [(74, 2), (item.width, 2), (item.width, item.height), (46, item.height)]
    canvas.paint(
        canvas.polygon(outline), mix(colour(0x0E3C7C), colour(0x030C22), canvas.columns()[..., None]), 0.9
    )
    canvas.paint(canvas.line([outline[3], outline[0], outline[1]], 2), LIGHT, 0.9)
    return canvas.picture()


@makes("effect_damage_{character,ships}")
def damage(item):
    """Smoke and sparks over a grey portrait."""
    canvas = Canvas(*item.size, 2)
    width, height = item.size
    smoke = clouds(canvas.alpha.shape, 21, 200)
    border = numpy.clip(numpy.hypot((canvas.columns() - 0.5) * 2, (canvas.rows() - 0.5) * 2) - 0.35, 0, 1)
    canvas.paint(numpy.clip(smoke * border * 2.2, 0, 0.85), colour(0x2A0612))
    x, y = width * 0.64, height * 0.4
    ends = [(width * 0.1, height * 0.2), (width * 0.86, height * 0.02), (width * 0.76, height * 1.02)]
    discharge(canvas, x, y, ends, 5 + width, RIVAL, 4.4)
    return canvas.picture()


@makes("box_reward_green_sc3", "box__charapter_reward_sc3")
def reward_box(item):
    """A tile of the reward rows, earned or still to earn."""
    canvas = Canvas(*item.size)
    earned = "green" in item.name
    tones = (0x2A9A58, 0x0E5A3C, 0x04261E, 0x62DC58) if earned else PLAIN
    outline = cut_box(6, 6, item.width - 12, item.height - 12, 13)
    canvas.shadow(canvas.polygon(outline), 0, 2, 2)
    pane(canvas, outline, *[colour(tone) for tone in tones], width=2)
    return canvas.picture()


@makes("rec_info_reward_9", "rec_small_info_reward_9")
def reward_strip(item):
    canvas = Canvas(*item.size)
    outline = cut_box(0, 0, *item.size, 6, (0, 0, 1, 1))
    canvas.paint(canvas.polygon(outline), colour(0x030C22), 0.78)
    canvas.paint(canvas.polygon(outline) * (canvas.rows() * item.height < 1.3), LINE, 0.8)
    return canvas.picture()


@makes("card.9", "rec_starship_character.9")
def drawn_card(item):
    """A card out of a pack."""
    canvas = Canvas(*item.size)
    gold = item.name == "card.9"
    tones = (0x2E74C4, 0x123C80, 0x06163A, 0xFFD040) if gold else (0x2A5CA8, 0x123068, 0x061230, 0x30C9FF)
    pane(canvas, cut_box(1, 1, 62, 62, 16), *[colour(tone) for tone in tones], width=2.6)
    return canvas.picture()


@makes("box_name_{character,starship}")
def name_plate(item):
    canvas = Canvas(*item.size)
    width, height = item.size
    outline = [
        (2, height / 2),
        (18, 2),
        (width - 18, 2),
        (width - 2, height / 2),
        (width - 18, height - 4),
        (18, height - 4),
    ]
    body = canvas.polygon(outline)
    canvas.shadow(body, 0, 2, 1.5)
    canvas.solid(body, METAL, bevel=3, brightness=0.45, contrast=0.6)
    canvas.paint(canvas.polygon(inset(outline, 4)), colour(0x081C44))
    canvas.lighten(canvas.polygon(inset(outline, 4)) * (canvas.rows() < 0.45), LINE, 0.14)
    return canvas.picture()


@makes("box_character_win", "box_ship_win")
def won_unit(item):
    canvas = Canvas(*item.size)
    pane(canvas, cut_box(1, 1, item.width - 2, item.height - 2, 16), *[colour(tone) for tone in PLAIN], width=1.8)
    return canvas.picture()


@makes("rec_info_repair_heal")
def kit_plate(item):
    canvas = Canvas(*item.size)
    pane(canvas, cut_box(1, 1, item.width - 2, item.height - 2, 12), *[colour(tone) for tone in PLAIN], width=1.6)
    return canvas.picture()


@makes("login", "settings", "heroes_stats", "heroes_skills", "heroes_feats", "starship_stats", "starship_features",
       "game_mockups", "events_list", "event_crew", "event_starships", "common_game_empty", "Narrador_face_front",
       "stores_store/brush", "rewards_game/brush")  # fmt: skip
def nothing(item):
    """Asked for, but never seen."""
    return Canvas(*item.size, 1).picture()
