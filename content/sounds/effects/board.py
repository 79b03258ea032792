"""The gem board. Whatever matches plays the next note of a scale that goes up and comes back, so long
cascades become a melody without an edge."""

from builder import makes
from sounds.effect import effect, tune
from sounds.instruments import bell, harp, horns, marimba, pluck, shard
from sounds.noises import blast, click, crackle, hum, servo, splinters, thud, whoosh, zap
from sounds.waves import curve, fade, glide, sine

SOFT = -3
SCALE = ["F5", "G5", "A5", "C6", "D6", "C6", "A5", "G5"]


@makes("sfx_vxkx_panel_match_combo_{01..08}.mp3")
def match(item):
    step = int(item.name[-2:]) - 1
    note = SCALE[step]
    return effect(
        item,
        (0, 0, tune(shard, f"{note}*.5")),
        (0, -5, tune(pluck, f"{note}*.3")),
        (0, -5, splinters(0.3, 14, seed=80 + step)),
        (0, -4, thud(105, 0.18)),
        hall=0.2,
        level=-2 + min(step, 8 - step) * 0.2,
    )


@makes("sfx_vxkx_panel_gems_switch_ok.mp3")
def swap(item):
    return effect(
        item,
        (0, 0, tune(marimba, "D5*.07 F5*.2")),
        (0, -4, whoosh(0.15, 700, 2200)),
        (0.08, -7, click(2800)),
        level=SOFT,
    )


@makes("sfx_vxkx_panel_gems_switch_fail.mp3")
def refused(item):
    return effect(
        item,
        (0, 0, tune(marimba, "Eb5*.09 D5*.2")),
        (0, -10, thud(130, 0.12)),
        (0.09, -9, thud(100, 0.15)),
        level=SOFT,
    )


@makes("sfx_vxkx_change_special_gem.mp3")
def swap_special(item):
    return effect(
        item,
        (0, -2, whoosh(0.3, 500, 3000)),
        (0, -2, zap(0.4, 300, 900)),
        (0.1, 0, tune(shard, "D5*.06 F5*.06 A5*.06 D6*.3")),
        (0.1, -8, crackle(0.5)),
        hall=0.2,
    )


@makes("sfx_destroy_col_row.mp3")
def line_destroyed(item):
    return effect(
        item,
        (0, -1, zap(0.5, 1800, 220, half=0.14)),
        (0, -2, whoosh(0.5, 600, 5000, 900, peak=0.4)),
        (0.04, 0, blast(0.6, 0.09)),
        (0.06, -3, splinters(0.6, 40)),
        hall=0.2,
        level=1,
    )


@makes("sfx_specialgem.mp3")
def special_made(item):
    return effect(
        item,
        (0, -5, whoosh(0.25, 400, 4000, peak=0.9)),
        (0, -1, tune(harp, "F5*.045 A5*.045 C6*.045 D6*.045 F6*.3")),
        (0.2, 0, tune(bell, "F6*.4", 0.7)),
        (0.2, -7, splinters(0.5, 16, lowest=3000)),
        hall=0.3,
    )


@makes("sfx_vxkx_turn_indicator_display.mp3")
def turn(item):
    return effect(
        item,
        (0, -2, whoosh(0.3, 300, 1800, peak=0.7)),
        (0.16, 0, tune(horns, "D4*.25")),
        (0.16, -2, tune(horns, "A4*.25")),
        (0.16, -1, thud(65, 0.4)),
        hall=0.25,
        level=-5,
    )


def falling(count, span, seed):
    """Gems that land one after the other, each on another stone."""
    pitches = [2, 0, 3, 1, 4, 2, 1, 3, 0, 2, 4, 1]
    return [
        (
            span * (step / count) ** 0.8,
            -3 if step % 2 else 0,
            tune(marimba, f"{SCALE[pitches[(step + seed) % 12]]}*.1", 0.6 + 0.03 * step),
        )
        for step in range(count)
    ] + [(span * (step / count) ** 0.8, -5, click(1500 + 230 * pitches[step % 12])) for step in range(count)]


@makes("sfx_vxkx_panel_gems_fillpanel.mp3")
def board_filled(item):
    return effect(
        item, (0, -5, whoosh(0.6, 2500, 400, peak=0.3)), *falling(12, 0.6, 0), (0.6, -2, thud(80, 0.25)), level=-3
    )


@makes("sfx_vxkx_drop_new_gems.mp3")
def gems_drop(item):
    return effect(item, *falling(4, 0.18, 5), level=SOFT - 1)


@makes("sube_poder_gema.mp3")
def energy_flies(item):
    return effect(
        item,
        (0, 0, sine(glide(0.4, 350, 1400)) * curve(0.4, (0, 0), (0.05, 1), (0.4, 0))),
        (0, -2, whoosh(0.42, 800, 5000, peak=0.6)),
        (0.36, -1, tune(shard, "D6*.15")),
        level=SOFT,
    )


@makes("sfx_vxkx_panel_scanner.mp3")
def scanner(item):
    """A line of light runs over the board and back."""
    sweep = hum(2.6, 220, 440, 220, 440, beat=8) * curve(2.6, (0, 0), (0.2, 1), (2.3, 1), (2.6, 0))
    pings = [(0.1 + 0.3 * step, -5, tune(shard, f"{('D6', 'A5', 'F6')[step % 3]}*.2", 0.5)) for step in range(8)]
    return effect(
        item,
        (0, 0, sweep),
        (0, -3, whoosh(2.6, 500, 3500, 500, 3500)),
        *pings,
        (2.45, 0, tune(shard, "A5*.05 D6*.3")),
        hall=0.2,
        level=-4,
    )


@makes("sfx_vxkx_panel_gem_counter_activate.mp3")
def gem_lit(item):
    return effect(
        item,
        (0, 0, tune(shard, "A5*.05 D6*.3")),
        (0, -4, hum(0.3, 220, 440) * fade(0.3, 0.1)),
        (0, -7, click(3200)),
        level=-3,
    )


@makes("sfx_vxkx_panel_gem_counter_down.mp3")
def counter_down(item):
    return effect(
        item, (0, 0, tune(pluck, "A4*.12 F4*.2")), (0, -3, click(1200)), (0.12, -3, click(1000)), level=-3
    )


@makes("sfx_vxkx_panel_gem_counter_explodes.mp3")
def counter_explodes(item):
    return effect(
        item,
        (0, 0, blast(0.6, 0.08)),
        (0, -3, thud(58, 0.4)),
        (0.02, -3, splinters(0.45, 30)),
        (0, -3, tune(horns, "Eb4*.15")),
        hall=0.15,
        level=1,
    )


@makes("sfx_vxkx_ui_bar_fill_{01,02}.mp3")
def bar_moves(item):
    """Repeated for as long as a bar moves."""
    note = "A5*.05" if item.name.endswith("1") else "D5*.05"
    return effect(item, (0, 0, tune(marimba, note, 0.6)), (0, -5, click(2600)), hall=0, level=-8)


@makes("effects/sort_panel.mp3")
def sorted_anew(item):
    return effect(
        item,
        (0, 0, whoosh(0.75, 500, 2500, 600, 3500, octaves=0.8)),
        (0, -4, servo(0.7, 130, 360, 180)),
        *falling(8, 0.55, 3),
        (0.72, 0, tune(shard, "D5*.04 A5*.2")),
        hall=0.2,
    )


@makes("effects/teletransport_gems.mp3")
def gem_teleported(item):
    return effect(
        item,
        (0, 0, zap(0.4, 250, 2200, half=0.2, depth=2)),
        (0, -4, whoosh(0.45, 600, 6000, peak=0.9)),
        (0.45, 0, zap(0.4, 1600, 300)),
        (0.45, -2, thud(90, 0.25)),
        (0.47, -5, splinters(0.4, 14)),
        hall=0.25,
    )
