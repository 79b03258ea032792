"""Buttons, popups, doors, purchases: heard a hundred times an hour, so short and soft."""

import numpy

from builder import makes
from sounds.effect import effect, tune
from sounds.instruments import bell, glass, harp, horns, marimba, pluck, shard
from sounds.noises import blast, clank, click, crackle, hum, servo, splinters, thud, whoosh
from sounds.waves import RATE, curve, noise

SOFT = -3


@makes("sfx_vxkx_ui_button_fwd.mp3")
def button_forward(item):
    return effect(
        item,
        (0, 0, tune(marimba, "D5*.05 A5*.2")),
        (0, -8, click()),
        (0.05, -10, tune(shard, "A6*.2")),
        level=SOFT,
    )


@makes("sfx_vxkx_ui_button_back.mp3")
def button_back(item):
    return effect(item, (0, 0, tune(marimba, "A5*.05 D5*.2")), (0, -8, click(1900)), level=SOFT)


@makes("SFX_button_setting.mp3")
def button_setting(item):
    return effect(
        item, (0, 0, tune(marimba, "F5*.2")), (0, -4, click(3000)), (0.01, -8, tune(shard, "C6*.2")), level=SOFT
    )


@makes("PoPup_in.mp3")
def popup_in(item):
    return effect(
        item,
        (0, 0, whoosh(0.22, 300, 2600, peak=0.7)),
        (0.1, 0, tune(shard, "D5*.06 A5*.3")),
        (0.1, -4, thud(110, 0.2)),
        level=SOFT,
    )


@makes("PoPup_out.mp3")
def popup_out(item):
    return effect(
        item, (0, -2, tune(shard, "A5*.06 D5*.3", 0.6)), (0, 0, whoosh(0.26, 2400, 260, peak=0.25)), level=SOFT
    )


@makes("Open_setting.mp3")
def menu_open(item):
    ratchet = [(0.045 * step, -6, click(1500 + 250 * step)) for step in range(4)]
    return effect(
        item,
        (0, 0, whoosh(0.24, 400, 1800)),
        *ratchet,
        (0.2, -1, tune(marimba, "D5*.04 F5*.04 A5*.2")),
        level=SOFT
    )


@makes("close_setting.mp3")
def menu_close(item):
    ratchet = [(0.12 + 0.045 * step, -6, click(2250 - 250 * step)) for step in range(4)]
    return effect(
        item,
        (0, -1, tune(marimba, "A5*.04 F5*.04 D5*.2")),
        (0.06, 0, whoosh(0.24, 1800, 400)),
        *ratchet,
        level=SOFT
    )


# The doors wait for half a second, then they slide, fast at first.


@makes("close_door.mp3")
def door_closes(item):
    return effect(
        item,
        (0, -6, clank(520, 0.3)),
        (0.06, -7, servo(0.42, 90, 150)),
        (0.45, -3, whoosh(0.5, 900, 200, peak=0.2, octaves=1)),
        (0.5, -6, servo(0.42, 210, 90)),
        (0.92, 0, thud(52, 0.5, 0.8)),
        (0.92, -5, clank(185, 0.5)),
        (1.0, -10, whoosh(0.4, 4000, 2500, peak=0.1)),
        hall=0.25,
        size=1.2,
    )


@makes("Opem_door.mp3")
def door_opens(item):
    return effect(
        item,
        (0, -1, whoosh(0.5, 5000, 2600, peak=0.08)),
        (0.02, -3, clank(230, 0.4)),
        (0.3, -4, thud(75, 0.3, 0.8)),
        (0.35, -6, clank(310, 0.3)),
        (0.46, -5, servo(0.6, 90, 240, 150)),
        (0.48, 0, whoosh(0.6, 220, 1100, 500, peak=0.25, octaves=1)),
        (1.0, -9, whoosh(1.3, 3500, 1800, peak=0.15)),
        (1.05, -7, clank(185, 0.5)),
        hall=0.35,
        size=2.2,
    )


@makes("sfx_vxkx_btn_level_up.mp3")
def level_up(item):
    return effect(
        item,
        (0, -5, whoosh(0.35, 300, 4000, peak=0.85)),
        (0, -2, tune(pluck, "F5*.07 A5*.07 C6*.07 F6*.4")),
        (0.21, 0, tune(bell, "F6*.5", 0.7)),
        (0.21, -5, tune(bell, "A6*.5", 0.6)),
        (0.22, -9, splinters(0.5, 14, lowest=3000)),
        hall=0.25,
    )


@makes("sfx_vxkx_btn_repair_starship.mp3")
def repair(item):
    wrench = [(0.09 * turn, -1, clank(700 + 60 * turn, 0.15)) for turn in range(3)]
    return effect(
        item,
        *wrench,
        (0.28, -4, crackle(0.25)),
        (0.3, -5, servo(0.25, 160, 420)),
        (0.52, 0, tune(shard, "D5*.05 A5*.3")),
        (0.5, -5, thud(90, 0.25))
    )


@makes("sfx_vxkx_ui_healthup.mp3")
def health_up(item):
    return effect(
        item,
        (0, 0, tune(harp, "F5*.08 A5*.08 C6*.08 F6*.08 A6*.4")),
        (0, -4, tune(glass, "F5*.01 C6*.3")),
        (0.1, -9, whoosh(0.6, 900, 5000)),
        hall=0.3,
    )


@makes("sfx_vxkx_buy_packet.mp3")
def buy(item):
    return effect(
        item,
        (0, -1, tune(bell, "A6*.07 D7*.4")),
        (0, -5, clank(2100, 0.2)),
        (0.12, -4, whoosh(0.25, 500, 2500)),
        (0.34, -1, thud(80, 0.3)),
        (0.34, 0, tune(harp, "D5*.01 F5*.01 A5*.3")),
    )


@makes("sfx_vxkx_ui_collect_rewards.mp3")
def collect(item):
    coins = tune(bell, "F6*.05 A6*.05 C7*.05 D7*.05 C7*.05 F7*.05 A6*.05 C7*.3", 0.8)
    return effect(
        item,
        (0, 0, coins),
        (0, -6, splinters(0.5, 16, lowest=2500)),
        (0.0, -6, thud(120, 0.2)),
        (0.3, -3, tune(harp, "F5*.01 A5*.01 C6*.4")),
        hall=0.2,
        level=-2,
    )


@makes("counter_loop.mp3")
def counting(item):
    """Eight ticks; the last one leaves room, so that the loop keeps its beat."""
    ticks = [
        (item.seconds * step / 8, (-4, 0)[step % 2 == 0], tune(marimba, "D6*.04" if step % 2 else "F6*.04"))
        for step in range(8)
    ]
    return effect(item, *ticks, hall=0, level=SOFT - 2)


@makes("Slide_windows.mp3")
def slide(item):
    return effect(
        item,
        (0, 0, whoosh(0.3, 350, 1700, 900, peak=0.6)),
        (0.25, -2, thud(95, 0.2)),
        (0.25, -5, tune(shard, "A5*.2")),
        level=SOFT,
    )


# Heroes, ships and cards


@makes("sfx_vxkx_upgrade_hero.mp3")
def upgrade_hero(item):
    """Light is drawn in, then it bursts, and the theme's four notes stand in the air."""
    return effect(
        item,
        (0, -4, whoosh(0.85, 250, 800, 5000, peak=0.95)),
        (0, -6, hum(0.85, 110, 147, 440) * curve(0.85, 0, 1)),
        (0.1, -9, crackle(0.75)),
        (0.82, 0, blast(0.7, 0.1)),
        (0.84, 0, tune(bell, "D5*.09 E5*.09 F5*.09 A5*.8", 0.8)),
        (0.84, -3, tune(horns, "D4*.8")),
        (0.84, -4, tune(horns, "A4*.8")),
        (0.86, -10, splinters(0.9, 30, lowest=2500)),
        hall=0.35,
        size=1.6,
        level=1,
    )


@makes("sfx_vxkx_increasse_skill.mp3")
def skill(item):
    return effect(
        item,
        (0, 0, tune(pluck, "D5*.07 E5*.07 F5*.07 A5*.3")),
        (0.21, -2, tune(bell, "A6*.4", 0.7)),
        (0.2, -8, splinters(0.4, 10, lowest=3000)),
        hall=0.25,
    )


def beam(item, *pitches, notes):
    """Sparks in a column of light."""
    low = [pitch / 4 for pitch in pitches]
    return effect(
        item,
        (0, 0, hum(0.55, *low, beat=19) * curve(0.55, (0, 0), (0.1, 1), (0.4, 1), (0.55, 0))),
        (0, -2, whoosh(0.6, *pitches)),
        (0, -8, click()),
        (0.05, -7, splinters(0.6, 16, lowest=2200)),
        (0.3, -3, tune(shard, notes)),
        hall=0.25,
    )


@makes("sfx_vxkx_select_unassigned_character.mp3", "sfx_vxkx_select_unassigned_starship.mp3")
def beamed_in(item):
    return beam(item, 600, 1200, 3600, notes="D5*.06 A5*.3")


@makes("sfx_vxkx_select_assigned_starship.mp3")
def beamed_out(item):
    return beam(item, 3600, 1500, 600, notes="A5*.06 D5*.3")


@makes("aparece_sobre.mp3")
def pack_arrives(item):
    return effect(
        item,
        (0, -1, whoosh(0.4, 200, 1400, peak=0.9)),
        (0.36, 0, thud(62, 0.4, 0.7)),
        (0.36, -6, clank(420, 0.3)),
        (0.42, -3, tune(shard, "D5*.06 F5*.06 A5*.3")),
        hall=0.25,
    )


@makes("abrir_sobre.mp3")
def pack_opens(item):
    teeth = numpy.arange(round(0.22 * RATE)) // 330 % 2
    tear = noise(0.22, 1500, 8000, seed=71) * (teeth + 0.3) * curve(0.22, 0.3, 1)
    return effect(
        item,
        (0, -2, tear),
        (0.22, -1, blast(0.5, 0.07)),
        (0.22, 0, tune(bell, "F5*.02 A5*.02 C6*.02 F6*.5", 0.8)),
        (0.24, -6, splinters(0.6, 24, lowest=2500)),
        hall=0.3,
    )


@makes("moverCarta.mp3")
def card_thrown(item):
    return effect(
        item,
        (0, 0, whoosh(0.16, 900, 3500, peak=0.6, octaves=0.9)),
        (0, -8, click()),
        (0.14, -2, click(1300)),
        (0.14, -4, thud(150, 0.12)),
        level=SOFT,
    )
