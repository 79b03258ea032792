"""Which script makes what."""

import importlib
import sys
from dataclasses import dataclass
from typing import Callable

from .errors import ContentError, place_of, shown
from .manifest import expand
from .pictures import draw_svg

_makers = {}


@dataclass(frozen=True)
class Maker:
    function: Callable
    takes: Callable  # gives the function's arguments for an item
    reads: tuple = ()  # files below content/ that it reads


def the_item(item):
    return (item,)


def makes(*names, reads=(), takes=the_item):
    """Marks the function that makes these rows of the manifest.

    A name is written as in the manifest; pictures go without their extension. "folder/name" means the row of
    one folder only, when several hold different things of one name. The function takes the row's Item, or what
    "takes" gives for it: pictures for which that is the same are made once. Functions may be among it.
    """

    def register(function):
        for pattern in names:
            for name in expand(pattern):
                if name in _makers:
                    raise ValueError(f"“{name}” has two makers")
                _makers[name] = Maker(function, takes, tuple(reads))
        return function

    return register


def by_row(table):
    """Marks a table with a row for each hero, power or the like: a changed row makes anew only what it is about.

    The keys are asked for as they stand in the scripts or in a thing's name, never put together from pieces.
    """
    return table


def maker_of(item):
    """The item's maker, or none: then it is a placeholder."""
    names = [item.name, item.pattern]
    if item.pressed:
        names += [name.removesuffix("_on") for name in names]
    ending = "" if item.is_picture else item.extension
    folder = item.folder.rsplit("/")[-1]
    for name in names:
        if maker := _makers.get(f"{folder}/{name}{ending}") or _makers.get(name + ending):
            return maker
    return None


def run_script(module):
    try:
        importlib.import_module(module)
    except SyntaxError as error:
        raise ContentError(f"{shown(error.filename)}:{error.lineno}", error.msg) from None
    except Exception as error:
        raise ContentError(place_of(error), f"{type(error).__name__}: {error}") from error


def load(content):
    """Runs every script below content/, which registers its functions, and finds the SVG drawings."""
    sys.path.insert(0, str(content))
    for path in sorted(content.rglob("*.py")):
        run_script(".".join(path.relative_to(content).with_suffix("").parts))
    for path in sorted(content.rglob("*.svg")):
        source = str(path.relative_to(content))
        _makers[path.stem] = Maker(draw_svg, lambda item, source=source: (item.size, f"content/{source}"), (source,))
