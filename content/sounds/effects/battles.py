"""Blows between heroes, deals between diplomats, fire between ships."""

from builder import makes
from sounds.effect import effect, tune
from sounds.instruments import bell, glass, horns, pluck, shard
from sounds.noises import blast, clank, click, crackle, hum, servo, splinters, thud, whoosh, zap
from sounds.waves import curve, fade

# Heroes


@makes("characters_intro_1.mp3")
def cards_arrive(item):
    return effect(
        item,
        (0, -2, whoosh(0.32, 200, 1500, peak=0.9)),
        (0.28, 0, thud(55, 0.5, 0.8)),
        (0.28, -4, clank(260, 0.4)),
        (0.28, -2, tune(horns, "D4*.35")),
        (0.28, -4, tune(horns, "A4*.35")),
        hall=0.25,
    )


@makes("hit_simple.mp3")
def hit(item):
    return effect(
        item,
        (0, -6, whoosh(0.1, 700, 2200, peak=0.9)),
        (0.03, 0, thud(78, 0.35, 1)),
        (0.03, -3, blast(0.3, 0.045)),
        (0.04, -7, clank(480, 0.2)),
        hall=0.1,
    )


@makes("hit_flip.mp3")
def hit_flip(item):
    """The card turns over before it lands."""
    return effect(
        item,
        (0, -1, thud(95, 0.25, 1)),
        (0.04, -1, whoosh(0.16, 1500, 700)),
        (0.18, -1, whoosh(0.16, 1800, 800, seed=2)),
        (0.34, 0, thud(70, 0.3, 0.9)),
        (0.34, -6, clank(390, 0.25)),
    )


@makes("hit_laser.mp3")
def hit_laser(item):
    return effect(
        item,
        (0, 0, zap(0.3, 2600, 300, half=0.06)),
        (0.07, -1, blast(0.4, 0.06)),
        (0.08, -6, crackle(0.4)),
        hall=0.12,
    )


@makes("sfx_vxkx_select_character.mp3")
def select(item):
    return effect(item, (0, 0, tune(pluck, "D5*.05 A5*.25")), (0, -5, thud(120, 0.15)), (0, -8, click()), level=-4)


@makes("sfx_vxkx_character_power_launch.mp3")
def launch(item):
    return effect(
        item,
        (0, -3, hum(0.35, 110, 440) * curve(0.35, 0, 1)),
        (0, -2, whoosh(0.4, 300, 5000, peak=0.9)),
        (0.33, 0, blast(0.5, 0.08)),
        (0.33, 0, tune(pluck, "D4*.01 A4*.01 D5*.4")),
        hall=0.25,
    )


@makes("sfx_vxkx_character_power_damage.mp3")
def power_hurts(item):
    return effect(
        item,
        (0, 0, blast(0.6, 0.1)),
        (0, -2, zap(0.5, 900, 90, half=0.12)),
        (0, -2, thud(50, 0.5)),
        (0.08, -8, crackle(0.6)),
        hall=0.2,
        level=1,
    )


@makes("sfx_vxkx_character_death.mp3")
def death(item):
    """The card loses its light, then it breaks."""
    return effect(
        item,
        (0, -3, tune(pluck, "A4*.09 F4*.09 D4*.4")),
        (0, -2, zap(0.5, 500, 60, half=0.2, depth=2)),
        (0.22, 0, blast(0.6, 0.09)),
        (0.24, -4, splinters(0.55, 34, lowest=900)),
        hall=0.25,
        level=1,
    )


# Diplomats. The five parts of the scene lock in one after the other, on the theme's notes.


@makes("sfx_vxkx_diplomacia_montaje_{1..5}.mp3")
def locks_in(item):
    part = int(item.name[-1]) - 1
    note = ("D5", "E5", "F5", "A5", "D6")[part]
    return effect(
        item,
        (0, -5, servo(0.3, 100 + 15 * part, 240 + 20 * part)),
        (0.28, 0, thud(82 + 5 * part, 0.3, 0.8)),
        (0.28, -4, clank(300 + 45 * part, 0.35)),
        (0.3, -2, tune(shard, f"{note}*.4")),
        hall=0.2,
        level=-2,
    )


@makes("recorrido_particula_circuito.mp3")
def energy_runs(item):
    return effect(
        item,
        (0, 0, hum(0.75, 147, 294, 587, beat=23) * curve(0.75, (0, 0), (0.05, 1), (0.65, 1), (0.75, 0))),
        (0, -3, whoosh(0.8, 500, 1200, 4500, peak=0.8)),
        (0, -6, crackle(0.7, 45)),
        hall=0.15,
        level=-3,
    )


@makes("explosion_verde_arterias.mp3")
def good_turn(item):
    return effect(
        item,
        (0, -3, blast(0.4, 0.06)),
        (0, 0, tune(bell, "F5*.03 A5*.03 C6*.03 F6*.5", 0.8)),
        (0, -4, tune(horns, "F4*.3")),
        (0.03, -6, splinters(0.5, 18, lowest=2500)),
        hall=0.25,
    )


@makes("explosion_roja_arterias.mp3")
def bad_turn(item):
    return effect(
        item,
        (0, 0, blast(0.6, 0.09)),
        (0, -1, tune(horns, "D3*.4")),
        (0, -2, tune(horns, "Eb4*.4")),
        (0, -4, zap(0.5, 400, 70, half=0.15)),
        (0.05, -9, crackle(0.5)),
        hall=0.2,
    )


@makes("aparecen_gemas.mp3")
def gems_appear(item):
    return effect(
        item,
        (0, 0, tune(shard, "D5*.05 F5*.05 A5*.05 D6*.3")),
        (0, -4, whoosh(0.35, 700, 4500, peak=0.7)),
        level=-3,
        hall=0.2,
    )


@makes("desaparece_gema.mp3")
def gem_vanishes(item):
    return effect(
        item,
        (0, 0, zap(0.25, 1400, 350, half=0.06, depth=1)),
        (0, -2, tune(shard, "A5*.04 D5*.2")),
        (0.02, -5, splinters(0.35, 10)),
        level=-3,
        hall=0.15,
    )


# Ships


@makes("fx_starship_shield_impact.mp3")
def shield_hit(item):
    return effect(
        item,
        (0, 0, hum(0.7, 330, 196, beat=31) * fade(0.7, 0.14)),
        (0, -3, thud(85, 0.3)),
        (0, -2, tune(glass, "D5*.2")),
        (0, -4, whoosh(0.5, 5000, 900, peak=0.05)),
        hall=0.25,
    )


@makes("fx_starship_shield_regeneration.mp3")
def shield_returns(item):
    return effect(
        item,
        (0, 0, hum(0.7, 147, 220, 440, beat=14) * curve(0.7, (0, 0), (0.5, 1), (0.7, 0))),
        (0, -4, whoosh(0.75, 400, 3500, peak=0.8)),
        (0.5, -1, tune(shard, "A5*.05 D6*.3")),
        hall=0.25,
        level=-2,
    )


@makes("sfx_vxkx_ship_hi_impact.mp3")
def heavy_impact(item):
    return effect(
        item,
        (0, 0, blast(0.75, 0.13)),
        (0, -1, thud(44, 0.6, 1)),
        (0.02, -5, clank(150, 0.5)),
        (0.1, -8, crackle(0.5)),
        hall=0.25,
        size=1.1,
        level=2,
    )


@makes("sfx_vxkx_ship_lo_impact.mp3")
def light_impact(item):
    return effect(item, (0, 0, blast(0.5, 0.06)), (0, -3, thud(75, 0.3, 1)), (0.01, -5, clank(280, 0.3)), hall=0.2)


@makes("fx_explosionFinal_1.mp3")
def ship_explodes(item):
    """Two blasts inside, then the reactor."""
    return effect(
        item,
        (0, -6, blast(0.4, 0.06, seed=43)),
        (0.17, -5, blast(0.4, 0.07, seed=46)),
        (0.2, -8, whoosh(0.25, 4000, 500)),
        (0.42, 0, blast(1.5, 0.26)),
        (0.42, -1, thud(36, 1.2, 1)),
        (0.45, -7, clank(95, 0.8)),
        (0.5, -9, splinters(1.2, 40, lowest=500, highest=3000)),
        hall=0.35,
        size=1.8,
        level=3,
    )
