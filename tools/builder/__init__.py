"""Builds the game's pictures, sounds and other files from content/. See tools/README.md."""

from .registry import makes

__all__ = ["makes"]
