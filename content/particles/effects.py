"""Every particle effect of the game, one row each. `emitter.py` tells what the settings mean."""

from .emitter import ENDLESS, Effect

WHITE, CYAN, SKY, BLUE = 0xFFFFFF, 0x8CF0FF, 0x30C9FF, 0x1468FF
GOLD, AMBER, FIRE, EMBER, RED = 0xFFE9A0, 0xFFB638, 0xFF7A1C, 0xB8281C, 0xFF3A30
MINT, GREEN, VIOLET, DUSK = 0xC8FFC0, 0x48E070, 0xA050FF, 0x4A2C68

BOARD = {
    # A destroyed gem. The board gives the colours and lets both stay opaque, so they end by shrinking.
    "explosion": Effect("glow", 6, 0.1, life=(0.4, 0.1), size=(104, 4), speed=(120, 70), drag=1),
    "cristal": Effect(
        "splinter", 10, 0.01, life=(0.55, 0.15), size=(28, 4), vary=12, speed=(450, 180), gravity=(0, -560),
        drag=0.9, turn=260, solid=True,
    ),
    # A cleared line. The emitter stands in its middle.
    "explosion_fila": Effect(
        "glint", 90, 0.2, life=(0.5, 0.2), size=(58, 2), vary=26, speed=(120, 90), drag=0.8, area=(320, 14),
        colours=(CYAN, BLUE),
    ),
    "explosion_columna": Effect(
        "glint", 80, 0.2, life=(0.5, 0.2), size=(58, 2), vary=26, speed=(120, 90), drag=0.8, area=(14, 280),
        colours=(CYAN, BLUE),
    ),
    # What a line gem can do, streaming out of it. The board gives the colours and lets them fade in.
    "linea_horizontal": Effect("dash", 26, ENDLESS, life=(0.55, 0.1), size=(64, 10), area=(9, 0), push=(430, 0)),
    "linea_vertical": Effect("pillar", 26, ENDLESS, life=(0.55, 0.1), size=(64, 10), area=(0, 9), push=(430, 0)),
    # A gem turns into a line gem, into a special gem.
    "cambio_exp_match4": Effect(
        "glow", 8, 0.3, life=(0.35, 0.05), size=(120, 30), colours=(SKY, WHITE), alpha=(0.5, 0)
    ),
    "cambio_efect_match4": Effect(
        "glint", 18, 0.2, life=(0.5, 0.15), size=(44, 4), vary=16, speed=(240, 90), drag=1, colours=(WHITE, SKY)
    ),
    "cambio_exp_match5": Effect(
        "flash", 3, 0.03, life=(0.45, 0.08), size=(60, 300), turn=40, colours=(WHITE, GREEN), alpha=(0.9, 0)
    ),
    "cambio_circle_match5": Effect(
        "ring", 4, 0.4, life=(0.45, 0), size=(30, 230), colours=(MINT, GREEN), alpha=(0.9, 0)
    ),
    "effect_gem_special": Effect(
        "glint", 14, ENDLESS, life=(1.1, 0.3), size=(34, 6), vary=12, circle=(44, 14, 110), colours=(WHITE, GREEN),
        alpha=(0.9, 0.2),
    ),
    "bright": Effect("glint", 4, ENDLESS, life=(0.8, 0.2), size=(10, 40), area=(26, 26), alpha=(1, 0)),
}

STARSHIPS = {
    "common_hight_impact_chispas": Effect(
        "spark", 46, 0.2, life=(0.6, 0.2), size=(34, 4), vary=18, speed=(460, 220), drag=0.9, gravity=(0, -260),
        colours=(AMBER, RED),
    ),
    "common_hight_impact_smoke": Effect(
        "puff", 16, 0.4, life=(0.7, 0.2), size=(60, 190), speed=(90, 50), drag=0.8, turn=60, colours=(FIRE, EMBER),
        alpha=(0.6, 0),
    ),
    "common_low_impact_chispa": Effect(
        "spark", 32, 0.2, life=(0.5, 0.15), size=(34, 4), vary=14, speed=(380, 180), drag=0.9, gravity=(0, -200),
        colours=(MINT, GREEN),
    ),
    "common_low_impact_smoke": Effect(
        "puff", 14, 0.4, life=(0.6, 0.15), size=(56, 150), speed=(70, 40), drag=0.8, turn=60,
        colours=(GREEN, 0x0C8C70), alpha=(0.5, 0),
    ),
    # A ship's end: fire that glows on for a while, light, what flies off, and the wave that runs over all of space.
    "fse_fire": Effect(
        "puff", 44, 0.3, life=(1.2, 0.5), size=(90, 290), vary=40, speed=(170, 130), drag=0.97, turn=90,
        colours=(AMBER, 0xA01810), alpha=(0.85, 0),
    ),
    "fse_light": Effect(
        "glow", 6, 0.3, life=(0.6, 0.1), size=(200, 560), colours=(GOLD, FIRE), alpha=(0.42, 0)
    ),
    "fse_explotion_particles": Effect(
        "spark", 90, 0.1, life=(1.4, 0.5), size=(48, 3), vary=26, speed=(560, 420), drag=0.97, colours=(CYAN, BLUE)
    ),
    "fse_explotion_particles_rival": Effect(
        "spark", 90, 0.1, life=(1.4, 0.5), size=(48, 3), vary=26, speed=(560, 420), drag=0.97, colours=(AMBER, RED)
    ),
    "fse_shine": Effect(
        "ring", 3, 0.1, life=(0.75, 0.1), size=(40, 1100), colours=(WHITE, FIRE), alpha=(1, 0)
    ),
    "light_user": Effect("glow", 8, 0.3, life=(0.5, 0.1), size=(80, 320), colours=(WHITE, AMBER), alpha=(0.45, 0)),
    "fire_user": Effect(
        "puff", 22, 0.3, life=(0.7, 0.2), size=(60, 170), vary=24, speed=(150, 90), drag=0.9, turn=90,
        colours=(AMBER, EMBER), alpha=(0.65, 0),
    ),
    "frozen1": Effect(
        "splinter", 34, 0.01, life=(0.9, 0.3), size=(52, 4), vary=22, speed=(420, 220), drag=0.7,
        gravity=(0, -520), turn=300, colours=(WHITE, CYAN), solid=True,
    ),
    "frozen2": Effect(
        "glint", 40, 0.01, life=(0.7, 0.3), size=(30, 2), vary=14, speed=(380, 260), drag=0.95, colours=(WHITE, SKY)
    ),
    # Stones drift along with the stars: near ones fast, far ones slowly.
    "piedra1": Effect(
        "stone", 7, ENDLESS, life=(13, 1), size=(34, 34), vary=14, angle=(206, 3), speed=(74, 14), area=(420, 40),
        turn=140, colours=(0xA89CC8, 0xA89CC8), alpha=(1, 1), solid=True,
    ),
    "piedra2": Effect(
        "stone", 16, ENDLESS, life=(20, 1), size=(14, 14), vary=6, angle=(206, 2), speed=(44, 8), area=(420, 40),
        turn=120, colours=(0x7468A0, 0x7468A0), alpha=(1, 1), solid=True,
    ),
}

INTERFACE = {
    # A hero beams in or out.
    "{teleportation,teleport_particle}": Effect(
        "pillar", 34, 0.3, life=(0.6, 0.2), size=(70, 20), vary=24, angle=(90, 0), speed=(300, 120),
        area=(52, 70), colours=(WHITE, SKY), alpha=(0.9, 0),
    ),
    "explotion_levelup": Effect(
        "glint", 30, 0.05, life=(0.75, 0.25), size=(64, 4), vary=26, speed=(440, 200), drag=1, colours=(GOLD, FIRE)
    ),
    "charge_levelup": Effect(
        "glow", 60, 0.5, life=(0.45, 0.1), size=(14, 40), circle=(190, 0, 120), colours=(SKY, WHITE), alpha=(0, 0.8)
    ),
    "potencial": Effect(
        "glow", 30, ENDLESS, life=(1.6, 0.4), size=(30, 4), vary=14, angle=(90, 12), speed=(90, 30), area=(90, 12),
        colours=(AMBER, FIRE), alpha=(0.8, 0),
    ),
    # Slow clouds on the main menu's buttons.
    "nebulosa_blue": Effect(
        "puff", 16, ENDLESS, life=(5, 1), size=(40, 190), speed=(16, 10), area=(60, 24), turn=60,
        colours=(SKY, BLUE), alpha=(0.35, 0),
    ),
    "nebulosa_red": Effect(
        "puff", 16, ENDLESS, life=(5, 1), size=(40, 190), speed=(16, 10), area=(60, 24), turn=60,
        colours=(FIRE, RED), alpha=(0.35, 0),
    ),
    "nebulosa_purple": Effect(
        "puff", 16, ENDLESS, life=(5, 1), size=(40, 190), speed=(16, 10), area=(60, 24), turn=60,
        colours=(VIOLET, DUSK), alpha=(0.4, 0),
    ),
    # Shown at a third of its size.
    "split_buttons_particle": Effect(
        "glint", 44, 0.1, life=(0.5, 0.2), size=(130, 10), vary=50, speed=(900, 500), drag=0.95, area=(10, 90),
        colours=(WHITE, SKY),
    ),
    "open_pack": Effect(
        "glint", 170, 2, life=(1.1, 0.4), size=(70, 4), vary=34, speed=(520, 240), drag=0.8, colours=(GOLD, FIRE)
    ),
    "rewards_particles": Effect(
        "glint", 46, ENDLESS, life=(2.6, 0.8), size=(6, 44), vary=6, angle=(90, 20), speed=(24, 12),
        area=(320, 560), colours=(AMBER, FIRE), alpha=(0.9, 0),
    ),
    "explotion_rewards": Effect(
        "glint", 34, 0.1, life=(0.7, 0.2), size=(50, 4), vary=22, speed=(400, 200), drag=1, colours=(AMBER, FIRE)
    ),
    "particle": Effect("glow", 12, 0.1, life=(0.5, 0.1), size=(40, 4), speed=(200, 80), drag=1),
}

EFFECTS = BOARD | STARSHIPS | INTERFACE
