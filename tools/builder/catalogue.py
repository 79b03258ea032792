"""What the data files name: heroes, ships, items … each of them needs its pictures and sounds."""

import json

from .errors import ContentError

# The program names these itself, whatever the data files hold.
HEROES = ["dovan-1", "tessik-1", "brannor-1", "grathok-1", "pellam-1", "ilsena-1", "koruma-1"]
SHIPS = ["solvanteer-1", "solvanteer-d-1", "talonwing-1"]
ITEMS = ["item_heal_hero", "item_heal_ship"]

# Heights of a still cut-scene's pictures on a stage 960 high, from top to bottom, by scene type
SCENE_PICTURES = {"1": [960], "2": [480, 480], "3": [320, 320, 320], "4": [640, 320], "5": [320, 640]}
SCENE_REACH = 1.4  # times as high is each picture, so that higher stages see more of it and lose no sides


def read_json(path, shown_path):
    try:
        return json.loads(path.read_text())
    except json.JSONDecodeError as error:
        raise ContentError(f"{shown_path}:{error.lineno}", error.msg) from None


def records(collection):
    """Collections are objects by id or arrays of records with a "key"."""
    if isinstance(collection, dict):
        return {id: record for id, record in collection.items()}
    return {record.get("key", record.get("id")): record for record in collection or []}


def read(content):
    """The records of every kind: {"hero": [{"id": "dovan-1", …}], …}."""

    def document(name):
        path = next(iter(sorted((content / "data").glob(f"{name}_en.json"))), None)
        return read_json(path, path.relative_to(content.parent)) if path else {}

    units = records(document("heroes").get("heroes"))
    game = document("game")
    events = document("events")
    heroes = unique(HEROES, [id for id, unit in units.items() if unit.get("type") != "ship"])
    ships = unique(SHIPS, [id for id, unit in units.items() if unit.get("type") == "ship"])
    items = unique(ITEMS, [id for id, item in records(game.get("items")).items() if not item.get("is_packet")])
    campaigns = records(document("campaign").get("campaign", document("campaign")))
    acts = {id: act for campaign in campaigns.values() for id, act in records(campaign.get("acts")).items()}
    generations = {id: side for side, campaign in campaigns.items() for id in records(campaign.get("acts"))}
    scenes = [scene for act in acts.values() for scene in scenes_of(act)]
    return {
        "hero": [unit_fields(id, units) for id in heroes],
        "ship": [unit_fields(id, units) for id in ships],
        "item": [{"id": id, "picture": item_picture(id)} for id in items],
        "power": [{"id": id} for id in records(document("heroes").get("powers"))],
        "section": [
            {
                "id": id,
                "type": section.get("type", ""),
                "generation": section.get("generation", ""),
                "recruits": recruits_of(section, game),
            }
            for id, section in records(game.get("packs_sections")).items()
        ],
        "act": [{"id": id, "generation": generation} for id, generation in generations.items()],
        "event": [
            {"id": id, "generation": event.get("generation", ""), "type": event.get("type", "")}
            for kind in ("events", "eventspvp")
            for id, event in records(events.get(kind)).items()
        ],
        "scene_picture": [picture for scene in scenes for picture in pictures_of(scene)],
        "scene_animation": [scene for scene in scenes if scene["type"] == "0"],
        "once": [{}],
    }


def unique(*lists):
    return list(dict.fromkeys(id for ids in lists for id in ids))


def unit_fields(id, units):
    unit = units.get(id, {})
    return {"id": id, "generation": unit.get("generation", ""), "tier": unit.get("tier", "")}


def recruits_of(section, game):
    """Whom the section's first pack may hold, the likeliest first."""
    pack = records(game.get("packs")).get(section["packs"][0], {}) if section.get("packs") else {}
    packets = [records(game.get("packets")).get(part["item"], {}) for part in pack.get("items", [])]
    chances = {row["key"]: row["probability"] for packet in packets for row in packet.get("probabilities", [])}
    return sorted(chances, key=chances.get, reverse=True)


def item_picture(id):
    """The program chooses the file name in this order."""
    return "repair" if "heal_ship" in id else "health" if "heal_hero" in id else "compartment"


def scenes_of(act):
    for id, chapter in records(act.get("chapters")).items():
        for scene in chapter.get("scenes", []):
            yield {
                "id": f"{id}/{scene['order']}",
                "chapter": id,
                "scene": scene["order"],
                "type": str(scene["type"]),
            }


def pictures_of(scene):
    for number, height in enumerate(SCENE_PICTURES.get(scene["type"], []), 1):
        yield {**scene, "number": number, "size": f"640x{round(height * SCENE_REACH)}"}
