import os
import traceback
from pathlib import Path

PROJECT = Path(__file__).resolve().parents[2]


class ContentError(Exception):
    """A mistake in a table, a drawing or a recipe, and where it stands: "content/x.py:12"."""

    def __init__(self, place, message):
        super().__init__(f"{place}: {message}")


def shown(path):
    return os.path.relpath(path, PROJECT)


def place_of(error):
    """The innermost line of a script, else of the builder. If that is a helper's, also the one that led there in the
    script of the thing itself."""
    frames = traceback.extract_tb(error.__traceback__)
    scripts = [frame for frame in frames if frame.filename.startswith(f"{PROJECT}/content/")] or frames
    own = [frame for frame in scripts if frame.filename == scripts[0].filename]
    helper, caller = (f"{shown(frame.filename)}:{frame.lineno}" for frame in (scripts[-1], own[-1]))
    return helper if helper == caller else f"{helper}, from {caller}"
