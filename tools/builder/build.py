"""Puts every file of the manifest where the game looks for it, and makes only what has changed."""

import json
from dataclasses import replace
from pathlib import Path

from . import making, manifest, registry
from .cache import Cache, Job, digest, write
from .errors import PROJECT
from .fingerprint import Fingerprints

CONTENT = PROJECT / "content"


class Builder:
    def __init__(self, app):
        self.app = Path(app).resolve()
        self.cache = Cache(self.app.parent / "content-cache")
        registry.load(CONTENT)
        self.things = manifest.read(CONTENT)
        fingerprints = Fingerprints(CONTENT, PROJECT / "tools")
        self.fingerprint = fingerprints.of
        self.item_rules = self.fingerprint(making.make_item)
        self.atlas_rules = self.fingerprint(making.make_atlas)

    def of_type(self, kind):
        return [thing for thing in self.things if isinstance(thing, kind)]

    def item_job(self, item):
        maker = registry.maker_of(item)
        homeless = replace(item, folder="", atlas="")  # what lies in several folders is made once
        taken = maker.takes(homeless) if maker else [homeless]
        source = maker and (
            self.fingerprint(maker.function, f"{item.name} {item.fields}"),
            [(CONTENT / name).read_bytes() for name in maker.reads],
        )
        taken = [self.fingerprint(one, "") if callable(one) else one for one in taken]
        key = digest(self.item_rules, source, item.extension, item.size, taken)
        weight = item.seconds * 1e6 + item.width * item.height
        return Job(key, making.files_of(item), making.make_item, (homeless, maker), weight)

    def atlas_jobs(self, items):
        """One job for each atlas whose parts could all be made."""
        atlases = {}
        for item, job in items:
            if item.atlas:
                atlases.setdefault(manifest.sheet_of(item), {})[item.name] = job
        complete = {sheet: parts for sheet, parts in atlases.items() if all(map(self.cache.has, parts.values()))}
        return [self.atlas_job(sheet, parts) for sheet, parts in complete.items()]

    def atlas_job(self, picture, parts):
        key = digest(self.atlas_rules, picture, [(name, job.key) for name, job in parts.items()])
        paths = {name: self.cache.path(job) for name, job in parts.items()}
        files = [picture, str(Path(picture).with_suffix(".xml"))]
        return Job(key, files, making.make_atlas, (Path(picture).name, paths, f"content/manifest: {picture}"), 1)

    def source_job(self, source):
        return Job(
            digest(source.source.read_bytes()), [source.path], making.take_source, (source.source, source.place)
        )

    def build(self):
        """Gives the number of things made anew."""
        items = [(item, self.item_job(item)) for item in self.of_type(manifest.Item)]
        files = [job for item, job in items if not item.atlas] + [
            self.source_job(s) for s in self.of_type(manifest.Source)
        ]
        made = self.cache.run([job for item, job in items] + files)
        atlases = self.atlas_jobs(items)
        made += self.cache.run(atlases)

        outputs = {}
        for job in files + atlases:
            outputs |= {path: self.cache.path(job, number) for number, path in enumerate(job.files)}
        outputs |= {
            copy.path: outputs[copy.source] for copy in self.of_type(manifest.Copy) if copy.source in outputs
        }
        self.put(outputs)
        return made

    def put(self, outputs):
        """Copies what differs from the last run, and takes away what no longer belongs there."""
        record = self.cache.folder / "outputs.json"
        last = json.loads(record.read_text()) if record.exists() else {}
        present = {path: source for path, source in outputs.items() if source.exists()}
        for path, source in present.items():
            if last.get(path) != source.name or not (self.app / path).exists():
                write(self.app / path, source.read_bytes())
        if self.cache.errors:
            return
        for path in last.keys() - outputs.keys():
            (self.app / path).unlink(missing_ok=True)
        write(record, json.dumps({path: source.name for path, source in present.items()}).encode())
        self.cache.forget_unused()

    def placeholders(self):
        return [item for item in self.of_type(manifest.Item) if not registry.maker_of(item)]

    def pictures(self, wanted):
        """The pictures whose name or path the test accepts, with their files."""
        items = [item for item in self.of_type(manifest.Item) if item.is_picture and wanted(item)]
        jobs = [self.item_job(item) for item in items]
        self.cache.run(jobs, niceness=0)  # somebody waits to look at them
        return [(item, self.cache.path(job)) for item, job in zip(items, jobs) if self.cache.has(job)]
