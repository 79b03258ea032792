"""Makes one thing from its script, its drawing or its recipe; a placeholder while it has none.

Every function here gives the contents of its files, in the order in which `files_of` and the builder name them.
"""

import json

import numpy

from . import pictures, sounds, timelines
from .errors import ContentError

PLACEHOLDERS = {
    ".mp3": sounds.silence(0.1),
    ".json": b"{}",
    ".pex": b"<particle/>",
    ".fnt": b"<font/>",
    ".glb": b'glTF\2\0\0\0\60\0\0\0\34\0\0\0JSON{"asset":{"version":"2.0"}} ',
}


def files_of(item):
    if item.extension == "/":
        return [f"{item.folder}/{item.name}/{item.name}{ending}" for ending in (".tla", ".png", ".xml")]
    return [f"{item.folder}/{item.name}{item.extension}"]


def make_item(item, maker):
    if maker:
        return encode(item, maker.function(*maker.takes(item)))
    if item.is_picture:
        return encode(item, pictures.text_box(item.name, *item.size, with_text=not item.cuts))
    if item.extension == "/":
        return encode(item, timelines.placeholder(item))
    return encode(item, PLACEHOLDERS[item.extension])


def encode(item, result):
    if item.is_picture:
        if result.size != item.size:
            raise ValueError(f"“{item.name}” has the size {result.size}, the manifest says {item.size}")
        return [pictures.encode(result, item.extension)]
    if item.extension == "/":
        return timelines.encode(item, *result)
    if item.extension == ".mp3":
        is_music = item.seconds > 4
        return [sounds.encode(result, bitrate=96 if is_music else 64 * numpy.ndim(result), loops=is_music)]
    return [result]


def make_atlas(picture_name, parts, place):
    """The sheet and its description, from files of encoded pictures by name."""
    parts = {name: pictures.decode(path.read_bytes()) for name, path in parts.items()}
    sheet, description = pictures.atlas(picture_name, parts, place)
    return [pictures.encode(sheet), description]


def take_source(path, place):
    data = path.read_bytes()
    if path.suffix == ".json":
        try:
            json.loads(data)
        except json.JSONDecodeError as error:
            raise ContentError(f"{place}:{error.lineno}", error.msg) from None
    return [data]
