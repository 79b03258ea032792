#!/usr/bin/python3
"""Looks after the translations: nothing is missing, numbers and placeholders agree, and every text fits its place."""

import re
import sys
import unicodedata
from pathlib import Path

sys.dont_write_bytecode = True
sys.path[:0] = [str(Path(__file__).resolve().parents[2] / folder) for folder in ("tools", "content")]

from data_files import CONTENT, members, read, report  # noqa: E402
from PIL import ImageFont  # noqa: E402

from translations.translate import LANGUAGES, SUBJECTS, is_shown  # noqa: E402

TEXTS = {language: read(f"texts/{language}.json") for language in ["en", *LANGUAGES]}
ENGLISH = TEXTS["en"]

# Letters that fit. Asian ones count double.
BUTTON, TITLE = 9, 22
ROOM = {
    r"popup_confirmation_(yes|no)|popup_settings_(leave|continue)|lose_(leave|retry)": BUTTON,
    r"facebook_exists_account_confirmation_(accept|cancel)": BUTTON,
    r"detail_\w+|engage|continue|collect|level_up|repair|sell_all|events_skip": 20,
    r"popup_(accept|add|back|cancel|continue)": 20,
    r"popup_\w+_(title|button)|tutorial_\w+title|\w+_completed_title": TITLE,
    r"tutorial_(02_01_first_rewards|repair_starship)1": 45,
    r"tutorial_\w+\d": 3 * 45,
}
DATA_ROOM = {
    r"acts/[^/]+/name": 14,
    r"chapters/[^/]+/(chapter/)?name|powers/[^/]+/name|items/[^/]+/name|packs_sections/[^/]+/name": TITLE,
    r"shortname": 14,
    r"eventspvp/[^/]+/name": 20,
}
# A power's description stands above its levels, in the small letters if need be.
POWER_LINES, POWER_WIDTH, POWER_FONT = 3, 408, ImageFont.truetype(str(CONTENT / "fonts/Exo-Medium.ttf"), 16)

# Such a sign has a no-break space, or none: it never begins a line.
LOOSE_SIGN = re.compile(r" (?:[:;?!»]|%(?![sd]))|« ")

# Words that Japanese may count in digits: 2つ for “two gems”, 1ターン for “a turn”.
COUNTING = {"a": 1, "every": 1, "one": 1, "two": 2}


def width(text):
    return sum(2 if unicodedata.east_asian_width(letter) in "WF" else 1 for letter in text.strip())


def lines(text):
    count, x = 1, 0
    for word in re.findall(r"[\u2e80-\uffff]|[^ \u2e80-\uffff]+ ?", text):
        is_asian = word >= "\u2e80"  # as wide as high
        if x + (POWER_FONT.size if is_asian else POWER_FONT.getlength(word.rstrip(" "))) > POWER_WIDTH:
            count, x = count + 1, 0
        x += POWER_FONT.size if is_asian else POWER_FONT.getlength(word)
    return count


def placeholders(text):
    return sorted(re.findall(r"&\d", text)), re.findall(r"%[sd%]", text)


def tells_numbers(text, english, language):
    counting = COUNTING if language == "ja" else {}
    expected = "".join(
        f"{part} " if part.isdigit() else f"(?:{counting[part]} )?"
        for part in re.findall(r"\d+|[a-z]+", english.lower())
        if part.isdigit() or part in counting
    )
    return re.fullmatch(expected, "".join(f"{number} " for number in re.findall(r"\d+", text)))


def keys():
    for language, texts in TEXTS.items():
        for key in ENGLISH.keys() - texts.keys():
            yield f"{texts.place}/{key}", "it has no translation"
        for key in texts.keys() - ENGLISH.keys():
            yield f"{texts.place}/{key}", "the English file doesn't have it"


def texts():
    for texts in TEXTS.values():
        for key, text in texts.items():
            place = f"{texts.place}/{key}"
            if placeholders(text) != placeholders(ENGLISH.get(key, text)):
                yield place, f"its placeholders differ from “{ENGLISH[key]}”"
            if re.search(r"[\[\]]", text) or text == "null":
                yield place, "the program doesn't show “[”, “]” and “null” as they stand"
            if LOOSE_SIGN.search(text):
                yield place, f"“{text}” lacks a no-break space"
            room = next((room for pattern, room in ROOM.items() if re.fullmatch(pattern, key)), None)
            if room and width(text) > room:
                yield place, f"“{text}” is {width(text)} letters wide, there is room for {room}"


def data_texts():
    for subject in SUBJECTS:
        document = read(f"data/{subject}_en.json")
        all_members = members(document, document.place)
        shown = {f"{place}/{name}": text for place, name, text in all_members if is_shown(name, text)}
        for place, text in shown.items():
            yield from fits(place, text, document.place)
        for language in LANGUAGES:
            translations = read(f"translations/{language}.json")[subject]
            for text in translations.keys() - set(shown.values()):
                yield translations.place, f"the data files no longer hold “{text}”"
            for place, text in shown.items():
                if text not in translations:
                    yield translations.place, f"“{text}” has no translation"
                elif not tells_numbers(translations[text], text, language):
                    yield translations.place, f"“{translations[text]}” tells other numbers than “{text}”"
                elif LOOSE_SIGN.search(translations[text]):
                    yield translations.place, f"“{translations[text]}” lacks a no-break space"
                else:
                    yield from fits(place, translations[text], translations.place)


def fits(place, text, file):
    room = next((room for pattern, room in DATA_ROOM.items() if re.search(f"/{pattern}$", place)), None)
    if room and width(text) > room:
        yield file, f"“{text}” is {width(text)} letters wide, there is room for {room}"
    if re.search(r"/levels/\d/description$", place) and lines(text) > POWER_LINES:
        yield file, f"“{text}” takes {lines(text)} lines, there is room for {POWER_LINES}"


if __name__ == "__main__":
    sys.exit(report([keys, texts, data_texts]))
