"""Writes binary glTF files: x points right, y towards the viewer and z down the screen.

Places are given in the scene's own units, not in the parent's: the writer works out the difference.
"""

import io
import json
import math
import struct

FRAMES_PER_SECOND = 30
FLOAT, UNSIGNED_SHORT = 5126, 5123
TYPES = {1: "SCALAR", 2: "VEC2", 3: "VEC3", 4: "VEC4"}
NO_TURN = (0, 0, 0, 1)


def turn(x=0, y=0, z=0):
    """A rotation about the x axis, then the y axis, then the z axis, in degrees."""
    sx, cx, sy, cy, sz, cz = (f(math.radians(angle) / 2) for angle in (x, y, z) for f in (math.sin, math.cos))
    return (
        sx * cy * cz - cx * sy * sz,
        cx * sy * cz + sx * cy * sz,
        cx * cy * sz - sx * sy * cz,
        cx * cy * cz + sx * sy * sz,
    )


def texture(image=None, **values):
    layer = {"type": "texture", **values}
    return layer | {"image": image} if image else layer


COLOR = {"type": "color"}
TRANSFORM = {"type": "transform"}


class Node:
    def __init__(self, index, place, record):
        self.index, self.place, self.record = index, place, record


class SceneFile:
    def __init__(self):
        self.data = bytearray()
        self.lists = {
            name: [] for name in ("nodes", "meshes", "materials", "images", "cameras", "accessors", "bufferViews")
        }
        self.roots = []
        self.samplers, self.channels = [], []
        self.ranges = {}  # names for stretches of the timeline: (first frame, last frame)
        self.numbers = {}

    def add(self, kind, record):
        self.lists[kind].append(record)
        return len(self.lists[kind]) - 1

    def view(self, data):
        self.data += bytes(-len(self.data) % 4)
        start = len(self.data)
        self.data += data
        return self.add("bufferViews", {"buffer": 0, "byteOffset": start, "byteLength": len(data)})

    def accessor(self, rows, component=FLOAT):
        """Rows of equally many numbers; equal lists are stored once."""
        flat = [number for row in rows for number in row]
        data = struct.pack(f"<{len(flat)}{'f' if component == FLOAT else 'H'}", *flat)
        if (found := self.numbers.get(data)) is not None:
            return found
        record = {
            "bufferView": self.view(data),
            "componentType": component,
            "count": len(rows),
            "type": TYPES[len(rows[0])],
        }
        if component == FLOAT:
            columns = list(zip(*struct.iter_unpack(f"<{len(rows[0])}f", data)))
            record |= {"min": [min(c) for c in columns], "max": [max(c) for c in columns]}
        self.numbers[data] = self.add("accessors", record)
        return self.numbers[data]

    def picture(self, name, image):
        data = io.BytesIO()
        image.save(data, "PNG", compress_level=6)
        self.add("images", {"name": name, "mimeType": "image/png", "bufferView": self.view(data.getvalue())})
        return name

    def material(self, name, *layers, two_sided=False):
        record = {"name": name, "alphaMode": "BLEND", "doubleSided": two_sided, "extras": {"layers": layers}}
        return self.add("materials", record)

    def material_called(self, name):
        return next(number for number, record in enumerate(self.lists["materials"]) if record["name"] == name)

    def node(
        self, name, place=(0, 0, 0), parent=None, visible=True, layer=0, scale=1, rotation=NO_TURN, **members
    ):
        origin = parent.place if parent else (0, 0, 0)
        record = {"name": name, "translation": [a - b for a, b in zip(place, origin)], **members}
        if rotation != NO_TURN:
            record["rotation"] = rotation
        if scale != 1:
            record["scale"] = [scale] * 3
        extras = record.setdefault("extras", {})
        if not visible:
            extras["visible"] = False
        if layer:
            extras["drawLayer"] = layer
        node = Node(self.add("nodes", record), place, record)
        if parent:
            parent.record.setdefault("children", []).append(node.index)
        else:
            self.roots.append(node.index)
        return node

    def quad(self, name, place, size, material, anchor=(0.5, 0.5), part=(0, 0, 1, 1), backwards=False, **options):
        """A rectangle that faces the viewer. The anchor is the point of it, from 0 to 1, that lies at the
        place; the part is the stretch of the picture that it shows: left, top, right, bottom."""
        surface = self.rectangle(size, material, anchor, part, backwards)
        return self.node(name, place, mesh=self.add("meshes", {"name": name, "primitives": [surface]}), **options)

    def rectangle(self, size, material, anchor=(0.5, 0.5), part=(0, 0, 1, 1), backwards=False):
        (width, height), (ax, az), (u0, v0, u1, v1) = size, anchor, part
        left, top = -width * ax, -height * az
        corners = [
            (left, 0, top),
            (left, 0, top + height),
            (left + width, 0, top + height),
            (left + width, 0, top),
        ]
        points = [(u0, v0), (u0, v1), (u1, v1), (u1, v0)]
        return self.surface(corners, points, [0, 2, 1, 0, 3, 2] if backwards else [0, 1, 2, 0, 2, 3], material)

    def surface(self, corners, points, triangles, material):
        return {
            "attributes": {"POSITION": self.accessor(corners), "TEXCOORD_0": self.accessor(points)},
            "indices": self.accessor([(index,) for index in triangles], UNSIGNED_SHORT),
            "material": material,
        }

    def add_surface(self, node, surface):
        """On top of what the node's mesh shows already."""
        self.lists["meshes"][node.record["mesh"]]["primitives"].append(surface)

    def camera(self, name, place, aspect=0.56338, angle=0.62654):
        """Looks straight at the plane y = 0, with the top of the screen up."""
        lens = {
            "type": "perspective",
            "perspective": {"yfov": angle, "aspectRatio": aspect, "znear": 1, "zfar": 10000},
        }
        return self.node(name, place, rotation=turn(x=-90), camera=self.add("cameras", lens))

    def keys(self, node, path, values, held=False):
        """Values by frame: "translation" from the node's own place, "rotation" (see turn) or "scale". They
        change evenly from key to key, or only at each key when held."""
        frames = sorted(values)
        rows = [values[frame] for frame in frames]
        if path == "translation":
            rest = node.record["translation"]
            rows = [[a + b for a, b in zip(rest, row)] for row in rows]
        times = self.accessor([(frame / FRAMES_PER_SECOND,) for frame in frames])
        self.samplers.append(
            {"input": times, "output": self.accessor(rows), "interpolation": "STEP" if held else "LINEAR"}
        )
        self.channels.append({"sampler": len(self.samplers) - 1, "target": {"node": node.index, "path": path}})

    def encode(self):
        document = {"asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": self.roots}]}
        document |= {name: records for name, records in self.lists.items() if records}
        if self.channels:
            document["animations"] = [
                {"samplers": self.samplers, "channels": self.channels, "extras": {"ranges": self.ranges}}
            ]
        self.data += bytes(-len(self.data) % 4)
        if self.data:
            document["buffers"] = [{"byteLength": len(self.data)}]
        text = json.dumps(document, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        chunks = struct.pack("<I4s", len(text), b"JSON") + text
        if self.data:
            chunks += struct.pack("<I4s", len(self.data), b"BIN\0") + self.data
        return struct.pack("<4sII", b"glTF", 2, 12 + len(chunks)) + chunks
