"""Timeline animations: a description and the atlas of its pictures."""

import json

from . import pictures

FRAMES = 12


def encode(item, description, parts):
    sheet, atlas = pictures.atlas(f"{item.name}.png", parts, item.place)
    text = json.dumps(description, ensure_ascii=False, separators=(",", ":"))
    return [text.encode(), pictures.encode(sheet), atlas]


def placeholder(item):
    """Stands still, and has every sequence."""
    sequences = [
        {"name": name, "from": 1 + FRAMES * number, "to": FRAMES * (number + 1)}
        for number, name in enumerate(item.words)
    ]
    description = {
        "frames": FRAMES * max(1, len(sequences)),
        "fps": 30,
        "size": item.size,
        "sequences": sequences,
        "events": [],
        "objects": [
            {"id": "label", "texture": "label", "keys": [{"frame": 1, "x": item.width / 2, "y": item.height / 2}]}
        ],
    }
    label = pictures.text_box(item.name, min(item.width, 200), 40)
    return description, {"label": label}
