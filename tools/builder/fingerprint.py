"""Tells whether a function would still do the same.

A fingerprint covers the function's text and every definition that it reaches, through imports too, as far as
they stand in this project. So a change to one drawing, or to a helper that few use, makes only those anew.
"""

import ast
import hashlib
from functools import cache
from pathlib import Path


class Module:
    """The top-level definitions of a script, by name."""

    def __init__(self, path, roots):
        self.roots = roots
        self.package = path.parent
        self.definitions = {}  # name: statement
        self.imports = {}  # name: (module, its definition or None for the module itself)
        self.stars = []
        self.loose = []  # statements that run on import and define nothing by name
        for statement in ast.parse(path.read_text()).body:
            self.read(statement)

    def read(self, statement):
        if isinstance(statement, (ast.FunctionDef, ast.ClassDef)):
            self.definitions[statement.name] = statement
        elif isinstance(statement, ast.Assign) and (names := assigned_names(statement)):
            self.definitions |= dict.fromkeys(names, statement)
        elif isinstance(statement, ast.Import):
            for alias in statement.names:
                self.imports[alias.asname or alias.name] = (self.find(alias.name, 0), None)
        elif isinstance(statement, ast.ImportFrom):
            self.read_import_from(statement)
        else:
            self.loose.append(statement)

    def read_import_from(self, statement):
        source = self.find(statement.module or "", statement.level)
        for alias in statement.names:
            below = self.find(f"{statement.module or ''}.{alias.name}".strip("."), statement.level)
            if alias.name == "*":
                self.stars.append(source)
            elif below:
                self.imports[alias.asname or alias.name] = (below, None)
            else:
                self.imports[alias.asname or alias.name] = (source, alias.name)

    def find(self, name, level):
        """The file of an imported module, or none when it is not ours."""
        folders = [self.package] if level else self.roots
        for folder in folders:
            path = folder.joinpath(*name.split("."))
            for candidate in (path.with_suffix(".py"), path / "__init__.py"):
                if candidate.is_file():
                    return candidate
        return None


def assigned_names(statement):
    names = [node.id for target in statement.targets for node in ast.walk(target) if isinstance(node, ast.Name)]
    plain = all(isinstance(target, (ast.Name, ast.Tuple)) for target in statement.targets)
    return names if plain else []


class Fingerprints:
    def __init__(self, *roots):
        self.roots = [Path(root) for root in roots]
        self.module = cache(lambda path: Module(path, self.roots))
        self.of = cache(self.of)  # hundreds of pictures have the same maker, hundreds of makers the same helpers
        self.read = cache(self.read)

    def of(self, function):
        """Of a top-level function of a script."""
        seen = {}
        self.follow(Path(function.__code__.co_filename), function.__name__, seen)
        return hashlib.sha256("\0".join(seen[key] for key in sorted(seen)).encode()).hexdigest()

    def follow(self, path, name, seen):
        module = self.module(path)
        if (path, "") not in seen:
            seen[path, ""] = ""
            for number, statement in enumerate(module.loose):
                self.add(module, path, f"{number:04}", statement, seen)
        if (path, name) in seen:
            return
        if statement := module.definitions.get(name):
            self.add(module, path, name, statement, seen)
        elif name in module.imports:
            source, definition = module.imports[name]
            seen[path, name] = f"{source and source.name} {definition}"  # a lost import counts as a change
            if source:
                self.follow_all(source, [definition] if definition else None, seen)
        else:
            for source in filter(None, module.stars):
                self.follow(source, name, seen)

    def follow_all(self, path, names, seen):
        for name in names or self.module(path).definitions:
            self.follow(path, name, seen)

    def add(self, module, path, name, statement, seen):
        seen[path, name], references = self.read(module, path, statement)
        for source, definition in references:
            self.follow(source, definition, seen)

    def read(self, module, path, statement):
        """What the statement says, whatever its layout, and the definitions that it names, with their files."""
        references = []
        through_module = set()
        for node in ast.walk(statement):
            if isinstance(node, ast.Attribute) and isinstance(node.value, ast.Name):
                source, definition = module.imports.get(node.value.id, (None, ""))
                if source and definition is None:
                    references.append((source, node.attr))
                    through_module.add(id(node.value))
        for node in ast.walk(statement):
            if isinstance(node, ast.Name) and id(node) not in through_module:
                references.append((path, node.id))
        return ast.unparse(statement), references
