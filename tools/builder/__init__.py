"""Builds the game's pictures, sounds and other files from content/. See tools/README.md."""

from .registry import by_row, makes

__all__ = ["by_row", "makes"]
