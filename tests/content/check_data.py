#!/usr/bin/python3
"""Reads the data files as the game does: every id leads somewhere, and what the program relies on holds."""

import json
import re
import sys

sys.dont_write_bytecode = True

from data_files import members, read, report  # noqa: E402

FILES = ["heroes", "game", "campaign", "events", "rankings", "dailyRewards"]
DOCUMENTS = [read(f"data/{name}_en.json") for name in FILES]
HEROES, GAME, CAMPAIGN, EVENTS, RANKINGS, DAILY_REWARDS = DOCUMENTS
VARIABLES = read("data/gameVars_en.json")

UNITS = HEROES["heroes"]
ITEMS = GAME["items"]
ACTS = {id: act for campaign in CAMPAIGN.values() for id, act in campaign["acts"].items()}
CHAPTERS = {id: chapter for act in ACTS.values() for id, chapter in act["chapters"].items()}
EVENT_CHAPTERS = {id: chapter for event in EVENTS["events"].values() for id, chapter in event["chapters"].items()}
SIDES = ["vey", "zor"]
KINDS = ["basic", "normal", "deluxe"]

# What each side starts with. The other side doesn't see it until both stories are open.
FIRST_UNITS = {"vey": ["dovan-1", "solvanteer-1"], "zor": ["grathok-1", "solvanteer-d-1"]}

# What a text names, by the member that holds it
GEMS = [*GAME["gems"], "any"]
NAMED = {
    "tier": HEROES["tiers"],
    "powers": HEROES["powers"],
    "power": HEROES["powers"],
    "hero": UNITS,
    "required_heroes": UNITS,
    "excluded_heroes": UNITS,
    "actor": [*UNITS, "Narrador"],
    "item": ITEMS,
    "packet": [id for id, item in ITEMS.items() if item.get("is_packet")],
    "packs": GAME["packs"],
    "pack_section": GAME["packs_sections"],
    "coin": GAME["coins"],
    "sale_coin": GAME["coins"],
    "offer_coin": GAME["coins"],
    "generation": SIDES,
    "ranking": RANKINGS,
    "event": EVENTS["eventspvp"],
    "chapter_req": CHAPTERS | EVENT_CHAPTERS,
    "type_gem": GEMS,
    "gemType": GEMS,
    "targetType": GEMS,
    "newType": GEMS,
}

# The program takes a parameter that is missing or misspelt for 0, or for true, and says nothing.
EFFECTS = {
    "life-modifier": "value isPercent numTarget randomTarget",
    "effect-change-shield": "value isPercent numTarget randomTarget",
    "effect-change-live": "value valueOthers isPercent numTarget randomTarget",
    "effect-auto-change-live": "value valueOthers isPercent numTarget randomTarget",
    "energy-modifier": "types num steal_energy",
    "life-modifier-by-energy": "source types value max_damage",
    "paralyzing": "numTargets numRounds numRoundsOthers randomTarget",
    "auto-paralyzing": "numTargets numRounds numRoundsOthers randomTarget",
    "kill": "value percentageCondition",
    "poison": "numTarget randomTarget numTurns value",
    "confusion": "numTarget randomTarget numTurns",
    "provoke": "numTarget randomTarget numTurns",
    "counter_attack": "numTurns percentAttack",
    "gems-destruction": "gemType ramdomTargets numTargets area generatePA",
    "destroy-row-or-column": "type ramdomTargets numTargets generatePA",
    "gems-change": "targetType newType numTargets randomTarget",
    "gems-interchange": "targetType newType randomTarget",
    "tokens": "numTokens targetType",  # and one of TOKENS
    "create_counter_gem": "targetType numTargets randomTarget numTurns",
    "clean-special-gems": "remove-lifeModifier remove-attack remove-protection remove-counters",
    "increase-counters": "numRounds",
    "rearrange": "",
}
TOKENS = {"lifeModifier", "attack", "protection", "attackModifier", "defenseModifier"}


def references():
    for document in DOCUMENTS:
        for place, name, value in members(document, document.place):
            for id in value if isinstance(value, list) else [value]:
                if name in NAMED and isinstance(id, str) and id not in NAMED[name]:
                    yield f"{place}/{name}", f"there is no “{id}”"


def ids():
    """They become names of folders and files, and the records tell them a second time."""
    for records in (
        UNITS,
        HEROES["powers"],
        ITEMS,
        ACTS,
        CHAPTERS,
        EVENTS["events"],
        EVENTS["eventspvp"],
        RANKINGS,
    ):
        for id, record in records.items():
            if not re.fullmatch(r"[a-z0-9_-]+", id) or "_____" in id:
                yield record.place, "an id is made of a-z, 0-9, “-” and “_”"
            if record.get("key", id) != id:
                yield record.place, f"its key is “{record['key']}”"


def tiers():
    for tier in HEROES["tiers"].values():
        costs = {row["level"]: row["cost"] for row in tier["costperlevels"]}
        ends = [stage["max_level"] for stage in tier["stretches"]]
        if list(costs) != list(range(tier["init_level"], tier["max_level"] + 1)):
            yield tier.place, "a level without a cost makes all later ones too cheap"
        elif costs[tier["init_level"]] != 0:
            yield tier.place, "the first level costs something"
        if ends != sorted(set(ends)) or ends[-1] != tier["max_level"]:
            yield tier.place, "the stages don't rise to the highest level"


def powers():
    for power in HEROES["powers"].values():
        for level in power["levels"].values():
            effects = level["effects"]
            if level["energyCostPerLevel"] <= 0:
                yield level.place, "the computer would launch a free power for ever"
            if len({effect["effect"] for effect in effects}) < len(effects):
                yield level.place, "of two effects of one kind the first is lost"
            if sum(asks_for_a_rival(effect) for effect in effects) > 1:
                yield level.place, "it asks the player twice to choose a rival"
            for effect in effects:
                yield from parameters(effect)
            yield from numbers_told(power, level)


def asks_for_a_rival(effect):
    is_choice = effect["params"].get("randomTarget") == "false" and not effect["effect"].startswith("gems-")
    return effect["effect"] == "kill" or is_choice


def parameters(effect):
    kind, given = effect["effect"], effect["params"].keys()
    if kind not in EFFECTS:
        yield effect.place, f"there is no effect “{kind}”"
        return
    if kind == "tokens" and len(given & TOKENS) != 1:
        yield effect.place, f"a token is one of {', '.join(sorted(TOKENS))}"
    known = set(EFFECTS[kind].split())
    for name in sorted(known ^ (given - TOKENS if kind == "tokens" else given)):
        yield effect.place, f"“{kind}” {'needs' if name in known else 'does not know'} “{name}”"


def numbers_told(power, level):
    """A description tells no number that the power doesn't have."""
    parameters = [effect["params"] for effect in level["effects"]]
    numbers = {abs(value) for values in parameters for value in values.values() if not isinstance(value, str)}
    numbers |= {2 * values.get("area", 0) + 1 for values in parameters}  # 3 x 3 gems
    numbers |= {condition["value"] for condition in power.get("conditions", [])}
    for member in ("description", "specific_description"):
        for number in re.findall(r"\d+", level.get(member, "")):
            if int(number) not in numbers:
                yield f"{level.place}/{member}", f"no effect has the number {number}"


def units():
    for unit in UNITS.values():
        gems = unit["damagepergem"]
        for gem, damage in gems.items():
            if gem not in GAME["gems"]:
                yield damage.place, "there is no such gem"
            if missing := {"init_damage", "factor_damage", "damage_in_ship"} - damage.keys():
                yield damage.place, f"without {', '.join(sorted(missing))} it does no damage at all"
        if unit["type"] == "hero" and len(diplomacy_colours(unit)) != 3:
            yield unit.place, "a hero argues well in exactly three colours"
        for member in ("slots_stretches", "items_stretches"):
            levels = [step["max_level"] for step in unit.get(member, [])]
            if levels != sorted(levels):
                yield f"{unit.place}/{member}", "the levels don't rise"


def diplomacy_colours(unit):
    return {gem for gem, damage in unit["damagepergem"].items() if damage.get("diplomacy")}


def packets():
    """Their odds stand side by side in a table: the same units in all three kinds."""
    for_everyone = {
        part["item"]
        for section in GAME["packs_sections"].values()
        if "generation" not in section
        for pack in section["packs"]
        for part in GAME["packs"][pack]["items"]
    }
    for packet in GAME["packets"].values():
        chances = {row["key"]: row["probability"] for row in packet["probabilities"]}
        basic = GAME["packets"][re.sub("normal|deluxe", "basic", packet["item"])]
        if sum(chances.values()) != 100:
            yield packet.place, f"the chances add up to {sum(chances.values())}"
        if chances.keys() != {row["key"] for row in basic["probabilities"]}:
            yield packet.place, "it holds other units than the basic one"
        for id in chances.keys() - UNITS.keys():
            yield packet.place, f"there is no unit “{id}”"
        for id in chances.keys() & {*sum(FIRST_UNITS.values(), [])}:
            if packet["item"] in for_everyone:
                yield packet.place, f"half of those who may buy it can't see “{id}”"


def items():
    for id, item in ITEMS.items():
        kinds = [kind for kind in KINDS if kind in id]
        if item.get("is_packet") and (len(kinds) != 1 or kinds[0] not in item["name"]):
            yield item.place, "the program looks for “basic”, “normal” or “deluxe” in id and name"
        if item.get("is_packet") and id not in GAME["packets"]:
            yield item.place, "there is no packet for it"
        if item.get("race") and not any(side in id for side in SIDES):
            yield item.place, "the lists of weapons look for “vey” or “zor” in the id"
        if "params" in item and json.loads(item["params"])["id_gem"] not in GAME["gems"]:
            yield item.place, "there is no such gem"
    for id in GAME["configuration"]["savegame"]["items"].keys() - ITEMS.keys():
        yield GAME["configuration"].place, f"there is no item “{id}”"


def store():
    for id, section in GAME["packs_sections"].items():
        kinds = [pack.rsplit("-")[-1] for pack in section["packs"]]
        if section["type"] == "packs" and len(kinds) == 3 and kinds != KINDS:
            yield section.place, "the page shows a basic, a normal and a deluxe pack, in this order"
    for products in GAME["inapps"].values():
        for id, product in products.items():
            if not re.search("pack[1-5]", id):
                yield product.place, "sales are counted by “pack1” to “pack5” in the id"


def tier_of(unit):
    return HEROES["tiers"][UNITS[unit]["tier"]]


def sales():
    """Nobody gets rich by buying and selling."""
    for tier in HEROES["tiers"].values():
        for row in tier["costperlevels"][1:]:
            if row["cost"] < tier["sale_price"]:
                yield tier.place, f"level {row['level']} costs less than it adds to the unit's price"
    for pack in GAME["packs"].values():
        packets = [GAME["packets"][part["item"]] for part in pack["items"] if part["is_packet"]]
        worth = sum(
            packet["num_heroes"] * row["probability"] / 100 * tier_of(row["key"])["sale_price"]
            for packet in packets
            for row in packet["probabilities"]
        )
        if pack["coin"] == "coins" and worth > 0.8 * pack["cost"]:
            yield pack.place, f"it costs {pack['cost']}, and its units sell for {worth:.0f}"


def slots():
    """There is a unit for each slot that is sold."""
    for item, kind in ("hero-slot", "hero"), ("ship-slot", "ship"):
        sold = sum(part["amount"] for pack in GAME["packs"].values() for part in pack["items"] if item == part["item"])
        slots = GAME["configuration"]["savegame"]["items"][item] + sold
        units = sum(unit["type"] == kind for unit in UNITS.values())
        if slots > units:
            yield GAME["configuration"].place, f"{slots} times “{item}” for {units} units"


def rewards():
    """Each element gives one thing, and nothing that its players can't use yet."""
    locked = {"vey": FIRST_UNITS["zor"], "zor": FIRST_UNITS["vey"]}
    for document in (CAMPAIGN, EVENTS, RANKINGS, DAILY_REWARDS):
        for _, _, element in members(document, document.place):
            if not isinstance(element, dict) or "amount" not in element:
                continue
            if len(element.keys() & {"coin", "hero", "item", "packet"}) != 1 or element["amount"] < 1:
                yield element.place, "a reward is an amount of one thing"
            side = next((side for side in SIDES if f"/{side}" in element.place), None)
            if element.get("hero") in locked.get(side, []):
                yield element.place, f"“{element['hero']}” is locked for players of “{side}”"


def versus_rewards():
    """The list of rewards finds an element's points tier by what the element is."""
    for event in EVENTS["eventspvp"].values():
        tiers = event["rewards"]
        mains = [tier["elems"][0] for tier in tiers]
        for tier, main in zip(tiers, mains):
            others = [other for other in mains if other is not main]
            for element in tier["elems"]:
                if element in others:
                    yield element.place, "the main reward of another tier is the same, so this one would stand there"


def maps():
    """An act's missions, where they stand and the lines between them."""
    for act in ACTS.values():
        nodes = {id: chapter["position"] for id, chapter in act["chapters"].items()}
        rows = {node["row"] for node in nodes.values()}
        if rows != set(range(len(rows))):
            yield act.place, "a row of the map is empty"
        places = sorted((node["row"], node["colum"]) for node in nodes.values())
        for (row, column), (next_row, next_column) in zip(places, places[1:]):
            if row == next_row and next_column - column < 2:
                yield act.place, f"two missions of row {row} write over each other: leave a column between them"
        for id, node in nodes.items():
            for other in [other for link, other in node.items() if link.startswith("connection_")]:
                if id not in nodes.get(other, {}).values():
                    yield node.place, f"no line comes back from “{other}”"


def chapters():
    for act_id, act in ACTS.items():
        for id, chapter in act["chapters"].items():
            base = chapter.get("chapter", chapter)
            if id != f"{act_id}-{base['number']}":
                yield chapter.place, f"the program looks for “{act_id}-{base['number']}”"
            needs = [] if base.get("unlocked") else base["unlock_req"]["chapters"]
            for need in needs:
                if need["chapter_req"] not in act["chapters"]:
                    yield chapter.place, f"“{need['chapter_req']}” belongs to another act"
            kind = "ship" if chapter["type"] == "ship_battle" else "hero"
            for rival in base["rivals"]:
                if UNITS[rival["hero"]]["type"] != kind:
                    yield rival.place, f"“{rival['hero']}” has no place in a {chapter['type']}"
            yield from scenes(chapter)


def progress():
    """No act begins more easily than the last one ended, and a story pays for the levels that it calls for."""
    for side, campaign in CAMPAIGN.items():
        chapters = [[*act["chapters"].values()] for act in campaign["acts"].values()]
        for act, following in zip(chapters, chapters[1:]):
            if base(act[-1])["difficulty"] > base(following[0])["difficulty"]:
                yield following[0].place, "it is easier than the mission before"

        team, earned = dict.fromkeys(FIRST_UNITS[side], 1), 0
        for chapter in sum(chapters, []):
            train(team, chapter)
            needed = sum(price(unit, level) for unit, level in team.items())
            if needed > earned:
                yield chapter.place, f"a team as strong as its rivals costs {needed}, earned were {earned}"
            for element in sum((elements for wins, elements in chapter["rewards"].items() if int(wins) <= 3), []):
                earned += element["amount"] if element.get("coin") == "coins" else 0
                if "hero" in element:
                    team.setdefault(element["hero"], 1)


def recruits():
    """Whoever has sold or lost what a mission calls for can have it again, from a pack of their own side."""
    sold = {side: set() for side in SIDES}
    for section in GAME["packs_sections"].values():
        for pack in section["packs"] if "generation" in section else []:
            for packet in [GAME["packets"][part["item"]] for part in GAME["packs"][pack]["items"]]:
                sold[section["generation"]] |= {row["key"] for row in packet["probabilities"] if row["probability"]}
    for side, campaign in CAMPAIGN.items():
        for chapter in [chapter for act in campaign["acts"].values() for chapter in act["chapters"].values()]:
            kind = "ship" if chapter["type"] == "ship_battle" else "hero"
            fighters = [id for id in sold[side] if (UNITS[id]["type"], UNITS[id]["generation"]) == (kind, side)]
            if not set(fighters) - set(chapter.get("excluded_heroes", [])):
                yield chapter.place, f"no pack of “{side}” brings a {kind} that may fight there"


def way():
    """Whoever wins each mission once sees the next one light up, to the end of the story."""
    for act in ACTS.values():
        won = set()
        for id, chapter in sorted(act["chapters"].items(), key=lambda row: base(row[1])["number"]):
            for need in [] if base(chapter).get("unlocked") else base(chapter)["unlock_req"]["chapters"]:
                if need["times_completed"] > 1 or need["chapter_req"] not in won:
                    yield chapter.place, f"it stays locked after the mission before: “{need['chapter_req']}”"
            won.add(id)


def base(chapter):
    return chapter.get("chapter", chapter)


def train(team, chapter):
    """Raises those who fight to their rivals' levels; who learns cheaply gets furthest."""
    if chapter["type"] == "diplomacy_battle":
        return
    kind = "ship" if chapter["type"] == "ship_battle" else "hero"
    away = chapter.get("excluded_heroes", [])
    fighters = sorted(
        (id for id in team if UNITS[id]["type"] == kind and id not in away), key=lambda id: UNITS[id]["tier"]
    )
    levels = sorted((level_of(rival) for rival in base(chapter)["rivals"]), reverse=True)
    for id, level in zip(fighters, levels):
        team[id] = max(team[id], level)


def level_of(rival):
    rows = tier_of(rival["hero"])["costperlevels"]
    return [row["level"] for i, row in enumerate(rows) if price_of_rows(rows[: i + 1]) <= rival["pxs"]][-1]


def price_of_rows(rows):
    return sum(row["cost"] for row in rows)


def price(unit, level):
    """In coins, with the evolutions on the way."""
    tier = tier_of(unit)
    evolutions = [
        after["upgrade_cost"]
        for stage, after in zip(tier["stretches"], tier["stretches"][1:])
        if level > stage["max_level"] and after["coin"] == "coins"
    ]
    return sum(evolutions) + price_of_rows(row for row in tier["costperlevels"] if row["level"] <= level)


def scenes(chapter):
    orders = [scene["order"] for scene in chapter.get("scenes", [])]
    if len(set(orders)) < len(orders):
        yield chapter.place, "two scenes of one order share their pictures"
    for scene in chapter.get("scenes", []):
        if scene["type"] not in GAME["scene_types"]:
            yield scene.place, f"there is no scene type “{scene['type']}”"


def first_session():
    """The guided first session is scripted: it leads nowhere unless all this holds."""
    for side, ship, column, talks in (
        ("vey", "solvanteer-1", 1, "vey-1-3"),
        ("zor", "solvanteer-d-1", 0, "zor-1-4"),
    ):
        first, second = CHAPTERS[f"{side}-1-1"], CHAPTERS[f"{side}-1-2"]
        yield from unless(first_battle(first, UNITS[ship]), first)
        yield from unless(first_talks(CHAPTERS[talks]), CHAPTERS[talks])
        place = (first["position"]["row"] - 1, column)
        if (second["position"]["row"], second["position"]["colum"]) != place:
            yield second.place, f"a hand points at row {place[0]}, column {place[1]}"
    worths = VARIABLES["gameModes"]["starship"]["moveFactors"]["defaultValues"]
    if len(set(worths.values())) != 1:
        yield worths.place, "the first rival keeps to the script only while all gems are worth the same"


def unless(wishes, chapter):
    return [(chapter.place, f"first session: {wish}") for wish, holds in wishes.items() if not holds]


def first_battle(chapter, ship):
    rival = UNITS[chapter["rivals"][0]["hero"]]
    power = HEROES["powers"][ship["powers"][0]]
    shots = {gem: damage["init_damage"] for gem, damage in ship["damagepergem"].items()}
    scripted_damage = 5 * shots["disparo_fuerte"] + 11 * shots["disparo_debil"]
    reward = {element.get("hero") or element.get("coin"): element["amount"] for element in chapter["rewards"]["1"]}
    first_level_up = HEROES["tiers"][ship["tier"]]["costperlevels"][1]["cost"]
    return {
        "the rival needs to outlive the scripted moves": rival["init_energy"] + rival["level_shield"]
        > scripted_damage,
        "the rival may not have powers": not chapter["rivals"][0].get("powers"),
        "the eighth move charges the ship's first power, an orange one": power["type_gem"] == "orange"
        and power["levels"]["1"]["energyCostPerLevel"] <= 10,
        "the reward is the player's own ship, which evolves it": ship["key"] in reward,
        "the reward pays the first level-up": reward.get("coins", 0) >= first_level_up,
    }


def first_talks(chapter):
    return {
        "these are the first talks, and easy": (chapter["type"], chapter["difficulty"]) == ("diplomacy_battle", 0),
        "the rival argues in yellow, white and orange": diplomacy_colours(UNITS[chapter["rivals"][0]["hero"]])
        == {"yellow", "white", "orange"},
        "the scripted points may not end the talks": chapter["positive_threshold"] > 15
        and chapter["negative_threshold"] > 3
        and chapter["turns"] >= 5,
    }


if __name__ == "__main__":
    checks = [
        *(references, ids, tiers, powers, units, packets, items, store, sales, slots),
        *(rewards, versus_rewards, maps, chapters, progress, recruits, way, first_session),
    ]
    sys.exit(report(checks))
