"""The data files in the game's other languages.

Numbers and ids stand in the English files alone. Each language's file here holds, for every text that they show,
its translation.
"""

import json
from pathlib import Path

from builder import makes

HERE = Path(__file__).parent
LANGUAGES = [path.stem for path in sorted(HERE.glob("*.json"))]
SUBJECTS = ["heroes", "game", "campaign", "events"]  # the others hold no texts, or all languages at once

SHOWN = {"name", "shortname", "story_1", "story_2", "description", "desc", "specific_description", "text"}
PACKS = ("basic", "normal", "deluxe")


def is_shown(member, value):
    """The names of packs stay: nobody sees them, but the program looks for these words in them."""
    if member not in SHOWN or not isinstance(value, str):
        return False
    return member != "name" or not any(word in value for word in PACKS)


def translated(value, translations):
    if isinstance(value, list):
        return [translated(element, translations) for element in value]
    if isinstance(value, dict):
        return {
            member: translations.get(inner, inner) if is_shown(member, inner) else translated(inner, translations)
            for member, inner in value.items()
        }
    return value


def data_file(item):
    subject, language = item.name.split("_")
    document = json.loads((HERE.parent / "data" / f"{subject}_en.json").read_text())
    translations = json.loads((HERE / f"{language}.json").read_text())[subject]
    return json.dumps(translated(document, translations), ensure_ascii=False, indent=1).encode()


for subject in SUBJECTS:
    for language in LANGUAGES:
        sources = [f"data/{subject}_en.json", f"translations/{language}.json"]
        makes(f"{subject}_{language}.json", reads=sources)(data_file)
