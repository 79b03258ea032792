"""Puts timeline animations together. Frames count from 0 here and from 1 in what is written."""

import math

MEMBERS = {"x": 0, "y": 0, "scaleX": 1, "scaleY": 1, "rotation": 0, "alpha": 1}
FINENESS = {"x": 0.4, "y": 0.4, "scaleX": 0.006, "scaleY": 0.006, "rotation": 0.4, "alpha": 0.012}


def value(source, frame):
    return source(frame) if callable(source) else source


class Actor:
    """A picture that is seen only while it acts."""

    def __init__(self, record):
        self.record, self.poses = record, {}

    def act(self, start, length, place, scale=1, stretch=1, rotation=0, alpha=1):
        """Each value is a number or a function of the frames since the start, and the place is a pair of them or a
        function that gives a pair. Stretch makes the picture longer along its own x axis. Angles are degrees,
        clockwise."""
        for frame in range(length):
            x, y = (value(part, frame) for part in value(place, frame))
            size = value(scale, frame)
            pose = x, y, size * value(stretch, frame), size, value(rotation, frame)
            self.poses[start + frame] = dict(zip(MEMBERS, (*pose, max(0, min(1, value(alpha, frame))))))
        return self

    def keys(self, frames):
        poses, last = [], None
        for frame in range(frames):
            pose = self.poses.get(frame)
            last = pose if pose else last and last | {"alpha": 0}
            poses.append(last)
        start = next(number for number, pose in enumerate(poses) if pose)
        kept = essential(poses, start, frames - 1)
        return [
            changes(poses[frame], poses[before] if before is not None else MEMBERS, frame)
            for before, frame in zip([None, *kept], kept)
        ]


def essential(poses, first, last):
    """The frames between which all others lie on straight lines."""
    kept, open_stretches = {first, last}, [(first, last)]
    while open_stretches:
        start, end = open_stretches.pop()
        worst, where = 1, None
        for frame in range(start + 1, end):
            share = (frame - start) / (end - start)
            for name, fine in FINENESS.items():
                straight = poses[start][name] + (poses[end][name] - poses[start][name]) * share
                if (error := abs(poses[frame][name] - straight) / fine) > worst:
                    worst, where = error, frame
        if where:
            kept.add(where)
            open_stretches += [(start, where), (where, end)]
    return sorted(kept)


def changes(pose, before, frame):
    rounded = {name: round(number, 3) for name, number in pose.items()}
    return {"frame": frame + 1} | {
        name: number for name, number in rounded.items() if number != round(before[name], 3)
    }


class Reel:
    def __init__(self, item, fps=60):
        self.size, self.fps, self.frames = item.size, fps, 0
        self.sequences, self.events, self.actors, self.parts, self.films = [], [], [], {}, {}

    def sequence(self, name, length):
        """Adds frames at the end and gives the first of them."""
        start = self.frames
        self.frames += length
        self.sequences.append({"name": name, "from": start + 1, "to": self.frames})
        return start

    def event(self, frame, name):
        self.events.append({"frame": frame + 1, "name": name})

    def picture(self, name, picture):
        self.parts[name] = picture
        return name

    def film(self, name, pictures, fps):
        """Pictures that follow each other for ever, whatever the clip does."""
        names = [self.picture(f"{name} {number + 1}", picture) for number, picture in enumerate(pictures)]
        self.films[name] = {"textures": names, "texturesFps": fps}

    def actor(self, name, **members):
        """Shows a picture or a film. In the order in which they are made, the first at the back."""
        look = self.films.get(name, {"texture": name})
        record = {"id": f"{name} {len(self.actors) + 1}", **look, **members}
        self.actors.append(Actor(record))
        return self.actors[-1]

    def mask(self, name, polygon):
        actor = Actor({"id": name, "mask": True, "polygon": polygon})
        self.actors.append(actor.act(0, 1, (0, 0)))
        return name

    def sparks(
        self, texture, count, start, life, x, y, reach, size=1, seed=1, spread=360, towards=0, fall=0, **members
    ):
        """They fly from a point, slow down and die away: all within "life" frames, as far as "reach"."""
        for number in range(count):
            share = scattered(seed, number)
            angle = math.radians(towards + spread * (number / count + 0.5 * share / count - 0.5))
            far = reach * (0.45 + 0.55 * scattered(seed + 1, number))
            lasts = round(life * (0.6 + 0.4 * scattered(seed + 2, number)))
            big = size * (0.5 + 0.7 * share)

            def place(frame, angle=angle, far=far, lasts=lasts):
                way = far * (1 - (1 - frame / lasts) ** 3)
                return x + way * math.cos(angle), y + way * math.sin(angle) + fall * (frame / life) ** 2

            self.actor(texture, **members).act(
                start,
                lasts,
                place,
                lambda f: big * (1 - 0.7 * f / lasts),
                rotation=math.degrees(angle),
                alpha=lambda f: min(1, 2.2 * (1 - f / lasts)),
            )

    def result(self):
        """What the builder wants: the description and the pictures."""
        objects = [
            actor.record | {"keys": [{"frame": 1}] if actor.record.get("mask") else actor.keys(self.frames)}
            for actor in self.actors
            if actor.poses
        ]
        description = {"frames": self.frames, "fps": self.fps, "size": list(self.size)}
        return description | {"sequences": self.sequences, "events": self.events, "objects": objects}, self.parts


def scattered(seed, number):
    """From 0 to 1, without any order that the eye could find."""
    return math.sin(seed * 12.9898 + number * 78.233) * 43758.5453 % 1
