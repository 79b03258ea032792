"""What the checks of data and texts share: reading files so that each mistake tells its place."""

import json
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / "content"


class Mistake(Exception):
    """Its text is a place, a colon and what is wrong there."""


class Record(dict):
    """A JSON object that knows where it stands."""

    place = ""

    def __missing__(self, member):
        raise Mistake(f"{self.place}: “{member}” is missing")


def record(pairs):
    result = Record(pairs)
    if len(result) < len(pairs):
        names = [name for name, _ in pairs]
        raise ValueError(f"“{next(name for name in names if names.count(name) > 1)}” stands twice in one object")
    return result


def read(path):
    try:
        document = json.loads((CONTENT / path).read_text(), object_pairs_hook=record)
    except (ValueError, OSError) as error:
        raise SystemExit(f"content/{path}: {error}") from None
    document.place = f"content/{path}"
    for place, name, value in members(document, document.place):
        if isinstance(value, Record):
            value.place = f"{place}/{name}"
        if value is None:
            raise SystemExit(f"{place}/{name}: null stops the game's start")
    return document


def members(value, place):
    """Every member below the value: ("content/data/heroes_en.json/heroes/dovan-1", "tier", "t1")."""
    for name, inner in value.items() if isinstance(value, dict) else enumerate(value):
        yield place, name, inner
        if isinstance(inner, (dict, list)):
            yield from members(inner, f"{place}/{name}")


def report(checks):
    """Runs the checks, prints every mistake that they yield and gives the program's exit code."""
    found = []
    for check in checks:
        try:
            found += [f"{place}: {mistake}" for place, mistake in check()]
        except Mistake as mistake:
            found.append(str(mistake))
    print("\n".join(found) or "Nothing to complain about.")
    return 1 if found else 0
