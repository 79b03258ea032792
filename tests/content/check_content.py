#!/usr/bin/python3
"""Walks the manifest as the game does: every screen finds each picture and sound that it asks for, in the right
size, and no two files of one name stand in each other's way."""

import sys
from collections import defaultdict
from functools import cache
from pathlib import Path
from xml.etree import ElementTree

sys.dont_write_bytecode = True
PROJECT = Path(__file__).resolve().parents[2]
sys.path.insert(0, str(PROJECT / "tools"))

import numpy  # noqa: E402
from PIL import Image  # noqa: E402

from builder import making, manifest  # noqa: E402

COMMON = "assets/common"
SPLIT = [f"{COMMON}/buttons/"]
GEMS = [f"{COMMON}/game/gems_characters."]
SHIP_GEMS = [f"{COMMON}/game/gems_starship."]
HERO = ["assets/heroes_crew/teleport.", f"{COMMON}/hero/"]
SHIP = [f"{COMMON}/starship/split_buttons_particle."]
BOXES = [f"{COMMON}/starship/box_"]
SKILL = [f"{COMMON}/skills/"]
CARD_SOUNDS = [f"{COMMON}/sounds/"]
BATTLE = [f"{COMMON}/game/game_common.", f"{COMMON}/game/sounds/", f"{COMMON}/game/particles/"]
EFFECTS = [
    f"{COMMON}/game/effects/{name}.mp3" for name in ("change_gems_colors", "sort_panel", "teletransport_gems")
]

# What each screen loads: folders, or files by the beginning of their paths.
SCREENS = {
    "interface": ["assets/gui/"],
    "main menu": ["assets/buttons_mainmenu/", "assets/mainmenu/", *SPLIT],
    "choice of campaign": ["assets/select_campaign/"],
    "storylines": ["assets/campaign_storylines/", *SPLIT],
    "act": ["assets/campaign_act/", *SPLIT],
    "mission of heroes": ["assets/campaign_mission/", *GEMS, *HERO],
    "mission of ships": ["assets/campaign_mission/", *SHIP_GEMS, *SHIP],
    "cut-scene": ["assets/scenes/"],
    "choice of heroes": ["assets/fight_crew/", *HERO, *GEMS],
    "choice of a ship": ["assets/fight_starships/", *SHIP, *SHIP_GEMS],
    "choice of a crew": ["assets/fight_starships_next/", *BOXES, *HERO, *SHIP_GEMS],
    "lost with heroes": ["assets/lose/", *HERO, f"{COMMON}/backgrounds/bg_youlose."],
    "lost with a ship": ["assets/lose/", *SHIP, f"{COMMON}/backgrounds/bg_youlose."],
    "crew": ["assets/heroes_crew/", *HERO, *CARD_SOUNDS],
    "stardock": ["assets/starship_stardock/", *SHIP],
    "hero": ["assets/heroes_detail/", "assets/heroes_stats/", "assets/heroes_skills/", *HERO, *SKILL, *GEMS],
    "feats": ["assets/heroes_feats/"],
    "ship": [
        "assets/starship_detail/",
        "assets/starship_stats/",
        "assets/starship_features/",
        *SHIP,
        *SKILL,
        *SHIP_GEMS,
    ],
    "compartments": [f"{COMMON}/starship/", *HERO, *SHIP_GEMS, *CARD_SOUNDS],
    "store": ["assets/stores_store/"],
    "packs": ["assets/stores_pack/"],
    "opened pack": ["assets/stores_open_booster/"],
    "rewards": ["assets/rewards_game/", *SHIP_GEMS, f"{COMMON}/backgrounds/bg_win."],
    "rival of heroes": ["assets/events_versus/", *GEMS, *HERO, *SPLIT],
    "rival of ships": ["assets/events_versus/", *SHIP_GEMS, *SHIP, *SPLIT],
    "battle of heroes": ["assets/game_character/", *HERO, *BATTLE, *EFFECTS],
    "diplomacy": ["assets/game_diplomacy/", *GEMS, *BATTLE, f"{COMMON}/game/common_game."],
    "battle of ships": [
        "assets/game_starship/",
        "assets/game_starship_effects/paralyzing_board.",
        *SHIP,
        *BATTLE,
        *EFFECTS,
    ],
}


class Tree:
    """The application folder as an asset queue sees it."""

    def __init__(self, app):
        self.app = app
        self.files = sorted(str(path.relative_to(app)) for path in app.rglob("*") if path.is_file())

    @cache
    def picture(self, path):
        return Image.open(self.app / path).convert("RGBA")

    @cache
    def atlas(self, path):
        parts = ElementTree.parse(self.app / path).getroot().iter("part")
        return {
            part.get("name"): tuple(int(part.get(key)) for key in ("x", "y", "width", "height")) for part in parts
        }

    def part(self, sheet, name):
        x, y, width, height = self.atlas(str(Path(sheet).with_suffix(".xml")))[name]
        return self.picture(sheet).crop((x, y, x + width, y + height))

    def names(self, files):
        """Every name that the files bring, with the places that bring it. The first file of a name wins."""
        files = list({Path(file).name: file for file in reversed(files)}.values())[::-1]
        sheets = {str(Path(file).with_suffix("")) for file in files if file.endswith(".xml")}
        names = defaultdict(list)
        for file in files:
            stem, ending = str(Path(file).with_suffix("")), Path(file).suffix
            if ending == ".xml":
                sheet = next(other for other in files if other.startswith(f"{stem}.") and other != file)
                for name in self.atlas(file):
                    names[name].append((sheet, name))
            elif ending in (".png", ".jpg", ".mp3") and stem not in sheets:
                names[Path(stem).name].append((file, None))
        return names

    def content(self, place):
        file, part = place
        return self.part(file, part).tobytes() if part else (self.app / file).read_bytes()


def check_items(tree, items, complain):
    present = set(tree.files)
    for item in items:
        files = making.files_of(item) if item.extension else [manifest.sheet_of(item)]
        if not present.issuperset(files) and not all((tree.app / file).exists() for file in files):
            complain(f"{item.place}: {files[0]} is missing")
        elif item.is_picture:
            picture = tree.part(files[0], item.name) if not item.extension else tree.picture(files[0])
            if picture.size != item.size:
                complain(f"{item.place}: “{item.name}” has the size {picture.size}")
            for cut in item.cuts:
                if not is_even(picture, cut):
                    complain(f"{item.place}: “{item.name}” would show streaks where {cut} stretches it")


def is_even(picture, cut):
    """What is stretched is plain or an even gradient, so that it shows no streaks at any length."""
    numbers = [int(number) for number in cut[1:].split(",")]
    pixels = numpy.asarray(picture.convert("RGBa"), float)
    columns = pixels.transpose(1, 0, 2)
    if cut[0] == "N":
        x, y, width, height = numbers
        rows = pixels[y : y + height] if height < picture.height else pixels[:1]  # such bars keep their height
        return is_gradient(columns[x : x + width]) and is_gradient(rows)
    first, middle = numbers
    return is_gradient((columns if cut[0] == "H" else pixels)[first : first + middle])


def is_gradient(lines):
    shares = numpy.linspace(0, 1, len(lines))[:, None, None]
    return abs(lines - (lines[0] + (lines[-1] - lines[0]) * shares)).max() <= 10


def check_screens(tree, complain):
    sounds = {Path(file).name for file in tree.files if file.startswith("assets/gui/") and file.endswith(".mp3")}
    for screen, places in SCREENS.items():
        files = [file for place in places for file in tree.files if file.startswith(place)]
        for place in places:
            if not any(file.startswith(place) for file in tree.files):
                complain(f"{screen}: nothing lies at {place}")
        by_name = defaultdict(set)
        for file in files:
            by_name[Path(file).name].add((tree.app / file).read_bytes())
        for name in [name for name, contents in by_name.items() if len(contents) > 1]:
            complain(f"{screen}: two different files are called {name}")
        for name, found in tree.names(files).items():
            if len({tree.content(place) for place in found}) > 1:
                complain(f"{screen}: “{name}” is found twice and differs: {[place[0] for place in found]}")
        for file in files:
            if screen != "interface" and Path(file).name in sounds:
                complain(f"{screen}: {file} would silence the interface's sound of that name")


def main(app):
    complaints = []
    tree = Tree(Path(app))
    items = [thing for thing in manifest.read(PROJECT / "content") if isinstance(thing, manifest.Item)]
    check_items(tree, items, complaints.append)
    check_screens(tree, complaints.append)
    print("\n".join(complaints) or f"{len(items)} pictures, sounds and other files are in their places.")
    return bool(complaints)


if __name__ == "__main__":
    sys.exit(main(sys.argv[1]))
