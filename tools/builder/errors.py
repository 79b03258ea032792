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
    """The innermost line of a script, else of the builder."""
    frames = traceback.extract_tb(error.__traceback__)
    scripts = [frame for frame in frames if frame.filename.startswith(f"{PROJECT}/content/")] or frames
    return f"{shown(scripts[-1].filename)}:{scripts[-1].lineno}"
