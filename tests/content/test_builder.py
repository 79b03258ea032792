#!/usr/bin/python3
"""The content builder in a small project of its own: what a change touches, and how mistakes are told."""

import shutil
import signal
import subprocess
import sys
import tempfile
import unittest
from pathlib import Path

PROJECT = Path(__file__).resolve().parents[2]

MANIFEST = """
[assets]
atlas first
red 8x8
blue 8x8 +on
atlas second
plain 8x8
note.json
"""

SCRIPT = """
from PIL import Image
from builder import makes
from tones import RED, BLUE

@makes("red")
def red(item):
    return Image.new("RGBA", item.size, RED)

@makes("blue")
def blue(item):
    return Image.new("RGBA", item.size, "white" if item.pressed else BLUE)
"""


MORE = """
from builder import makes
from pictures import blue
from tones import RED, BLUE

@makes("plain")
def plain(item):
    return blue(item) if BLUE else RED
"""


ROWS = """
from PIL import Image
from builder import by_row, makes

TONES = by_row({"red": "red", "plain": "white"})

@makes(*TONES)
def square(item):
    return Image.new("RGBA", item.size, TONES[item.name])
"""


CHOICE = """
from PIL import Image
from builder import makes
from tones import BLUE

def sea(size):
    return Image.new("RGBA", size, BLUE)

@makes("plain", takes=lambda item: (sea, item.size))
def picture(place, size):
    return place(size)
"""


SLEEPS = """
import time
from builder import makes

@makes("plain")
def plain(item):
    print("begun", flush=True)
    time.sleep(60)
"""


class BuilderTest(unittest.TestCase):
    def setUp(self):
        self.project = Path(tempfile.mkdtemp())
        self.addCleanup(shutil.rmtree, self.project)
        shutil.copytree(PROJECT / "tools", self.project / "tools", ignore=shutil.ignore_patterns("__pycache__"))
        self.command = [sys.executable, self.project / "tools/build-content", "--app", self.project / "build/app"]
        self.write("manifest/all.txt", MANIFEST)
        self.write("tones.py", 'RED = "red"\nBLUE = "blue"\n')
        self.write("pictures.py", SCRIPT)

    def write(self, name, text):
        path = self.project / "content" / name
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_text(text)

    def build(self):
        """What the run changed, and what it complained about."""
        before = self.files()
        run = subprocess.run(self.command, capture_output=True, text=True)
        self.assertEqual(run.returncode, 1 if run.stderr else 0, run.stderr)
        return {name for name, content in self.files().items() if before.get(name) != content}, run.stderr

    def files(self):
        app = self.project / "build/app"
        return {str(path.relative_to(app)): path.read_bytes() for path in app.rglob("*") if path.is_file()}

    def test_only_what_a_change_reaches_is_made_anew(self):
        made, _ = self.build()
        self.assertIn("assets/first.png", made)
        self.assertIn("assets/second.png", made)  # a placeholder, since nobody drew it
        self.assertEqual(self.build(), (set(), ""))

        self.write("tones.py", 'RED = "orange"  # warmer\nBLUE = "blue"\n')
        self.assertEqual(self.build(), ({"assets/first.png"}, ""))

        self.write("plain.svg", '<svg xmlns="http://www.w3.org/2000/svg"><rect width="9" height="9"/></svg>')
        self.assertEqual(self.build(), ({"assets/second.png"}, ""))

    def test_a_changed_row_makes_anew_only_what_it_is_about(self):
        self.write("pictures.py", ROWS)
        self.build()
        self.write("pictures.py", ROWS.replace("white", "grey"))
        self.assertEqual(self.build(), ({"assets/second.png"}, ""))

    def test_a_function_that_a_maker_takes_belongs_to_it(self):
        self.write("more.py", CHOICE)
        self.build()
        self.write("more.py", CHOICE.replace("size, BLUE", "size, 'white'"))
        self.assertEqual(self.build(), ({"assets/second.png"}, ""))

    def test_every_run_writes_the_same_bytes(self):
        self.build()
        first = self.files()
        shutil.rmtree(self.project / "build")
        self.build()
        self.assertEqual(self.files(), first)

    def test_a_file_that_left_the_manifest_is_taken_away(self):
        self.build()
        self.write("manifest/all.txt", MANIFEST.replace("second", "third"))
        self.build()
        self.assertNotIn("assets/second.png", self.files())
        self.assertIn("assets/third.png", self.files())

    def test_mistakes_are_told_with_their_line_and_hold_nothing_else_up(self):
        self.write("more.py", MORE)
        self.assertEqual(self.build()[1], "")
        mistakes = {
            "pictures.py": (SCRIPT.replace("BLUE)", "TALL)"), "content/pictures.py:12, from content/more.py:8: NameError"),
            # "BLUE" is still defined and reached elsewhere, but no longer known here.
            "more.py": (MORE.replace(", BLUE", ""), "content/more.py:8: NameError"),
            "tones.py": ("RED = (\n", "content/tones.py:1: "),
            "plain.svg": ("<svg>\n<g>\n</svg>", "content/plain.svg:3: "),
            "manifest/more.txt": ("\n[assets]\nx.png\n", "content/manifest/more.txt:3: "),
        }
        for name, (text, message) in mistakes.items():
            with self.subTest(name):
                path = self.project / "content" / name
                before = path.read_text() if path.exists() else None
                self.write(name, text)
                self.assertIn(message, self.build()[1])
                self.write(name, before) if before else path.unlink()
        self.assertEqual(self.build()[1], "")

    def test_a_stopped_builder_takes_its_workers_along(self):
        self.write("more.py", SLEEPS)
        for way in (signal.SIGINT, signal.SIGTERM, signal.SIGKILL):
            builder = subprocess.Popen(self.command, stdout=subprocess.PIPE, stderr=subprocess.STDOUT)
            builder.stdout.readline()  # it has begun
            builder.send_signal(way)
            builder.communicate(timeout=20)  # ends when nobody is left who could write there


if __name__ == "__main__":
    unittest.main()
