"""Reads the tables of content/manifest: what the game looks for, and in which form."""

import re
from dataclasses import dataclass, field
from pathlib import Path

from . import catalogue
from .errors import ContentError

PICTURES = {".png", ".jpg"}


@dataclass(frozen=True)
class Item:
    """One thing to make. Scripts get it as their argument."""

    folder: str  # below the application folder
    name: str  # without extension
    extension: str  # "" for a part of an atlas, "/" for a timeline animation
    atlas: str = ""
    width: int = 0
    height: int = 0
    seconds: float = 0
    cuts: tuple = ()
    words: tuple = ()  # the row's other words: "tile", sequence names
    pressed: bool = False  # the "_on" twin of a picture
    pattern: str = ""  # the name as the table has it, before <id> was filled in
    fields: dict = field(default_factory=dict, hash=False)  # what the data files tell about the id
    place: str = field(default="", compare=False, repr=False)

    @property
    def id(self):
        return self.fields.get("id", "")

    @property
    def size(self):
        return self.width, self.height

    @property
    def is_picture(self):
        return not self.extension or self.extension in PICTURES

    @property
    def path(self):
        return f"{self.folder}/{self.name}{self.extension}"


@dataclass(frozen=True)
class Source:
    """A file that ships as it stands."""

    source: Path
    path: str
    place: str


@dataclass(frozen=True)
class Copy:
    """The same file in a second folder."""

    source: str
    path: str
    place: str = field(default="", compare=False, repr=False)


def expand(text):
    """ "a_{x,y}" gives a_x and a_y, "a_{00..07}" counts."""
    match = re.search(r"\{([^{}]*)\}", text)
    if not match:
        return [text]
    options = match[1].split(",")
    if ".." in match[1]:
        first, last = match[1].split("..")
        options = [f"{number:0{len(first)}}" for number in range(int(first), int(last) + 1)]
    return [rest for option in options for rest in expand(text[: match.start()] + option + text[match.end() :])]


def fill(text, fields):
    return re.sub(r"<(\w+)>", lambda match: str(fields[match[1]]), text)


class Reader:
    """Follows one table from line to line."""

    def __init__(self, content):
        self.content = content
        self.records = catalogue.read(content)
        self.things = []

    def read(self, path, shown_path):
        self.folder, self.atlas, self.each = "", "", [{}]
        for number, line in enumerate(path.read_text().splitlines(), 1):
            self.place = f"{shown_path}:{number}"
            line = line.split("#")[0].strip() if line.startswith("#") else line.strip()
            if line:
                self.read_line(line)

    def read_line(self, line):
        first, *words = line.split()
        if line.startswith("["):
            self.folder, self.atlas, self.each = line.strip("[]"), "", [{}]
        elif first == "atlas":
            self.atlas = words[0]
        elif first == "each":
            if words[0] not in self.records:
                raise ContentError(self.place, f"the data files hold no kind “{words[0]}”")
            self.each = self.records[words[0]]
        elif first == "copy":
            self.things += [
                Copy(source, f"{self.folder}/{source.rsplit('/')[-1]}", self.place) for source in expand(words[0])
            ]
        elif first == "take":
            folder = self.content / words[0]
            files = sorted(path for path in folder.rglob("*") if path.is_file())
            self.things += [
                Source(
                    path, f"{self.folder}/{path.relative_to(folder)}", f"content/{path.relative_to(self.content)}"
                )
                for path in files
            ]
        else:
            for fields in self.each:
                for pattern in expand(first):
                    self.add(pattern, words, fields)

    def add(self, pattern, words, fields):
        row = {"cuts": [], "words": []}
        twin = False
        for word in words:
            word = fill(word, fields)
            if size := re.fullmatch(r"~?(\d+)x(\d+)", word):
                row["width"], row["height"] = int(size[1]), int(size[2])
            elif re.fullmatch(r"[HVN][\d,]+", word):
                row["cuts"].append(word)
            elif re.fullmatch(r"[\d.]+", word):
                row["seconds"] = float(word)
            elif word == "+on":
                twin = True
            else:
                row["words"].append(word)
        row["cuts"], row["words"] = tuple(row["cuts"]), tuple(row["words"])
        for pressed in (False, True) if twin else (False,):
            self.things.append(self.item(pattern, row, fields, pressed))

    def item(self, pattern, row, fields, pressed):
        stem, extension = split_extension(pattern)
        if pressed:
            stem += "_on"
        folder, _, name = fill(f"{self.folder}/{stem}", fields).rpartition("/")
        atlas = "" if extension else fill(f"{self.folder}/{self.atlas}", fields)
        item = Item(
            folder, name, extension, atlas, pressed=pressed, fields=fields, place=self.place,
            pattern=stem.rpartition("/")[2], **row,
        )  # fmt: skip
        if not extension and not self.atlas:
            raise ContentError(self.place, f"“{name}” has no extension and stands below no atlas")
        if item.is_picture and not item.width:
            raise ContentError(self.place, f"“{name}” has no size")
        return item


def sheet_of(part):
    """The picture of the atlas that holds the part."""
    return part.atlas if part.atlas.endswith(".atf") else f"{part.atlas}.png"


def split_extension(pattern):
    """Names may hold dots ("card.9"), so only known endings count."""
    if pattern.endswith("/"):
        return pattern[:-1], "/"
    match = re.fullmatch(r"(.+)(\.(?:png|jpg|mp3|pex|fnt|json|glb))", pattern)
    return (match[1], match[2]) if match else (pattern, "")


def read(content: Path):
    """All items and copies of the manifest, in the order of the tables."""
    reader = Reader(content)
    for path in sorted((content / "manifest").glob("*.txt")):
        reader.read(path, path.relative_to(content.parent))
    return reader.things
