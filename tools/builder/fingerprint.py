"""Tells whether a function would still do the same.

A fingerprint covers the function's text and every definition that it reaches, through imports too, as far as
they stand in this project. So a change to one drawing, or to a helper that few use, makes only those anew.

Of a table that is marked with by_row and asked for single rows (TABLE[key], TABLE.get(key), key in TABLE), only those
count whose keys stand in something that the function reaches, or in what is told about the thing to make. So one
hero's coat draws nobody else anew.
"""

import ast
import hashlib
import re
from functools import cache
from pathlib import Path


class Module:
    """The top-level definitions of a script, by name."""

    def __init__(self, path, roots):
        self.roots = roots
        self.package = path.parent
        self.definitions = {}  # name: statement
        self.tables = {}  # name: {key: row}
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
            if rows := rows_of(statement.value):
                self.tables |= dict.fromkeys(names, rows)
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


def calls(expression, name):
    return isinstance(expression, ast.Call) and getattr(expression.func, "id", "") == name


def rows_of(value):
    """Of a table that is marked with by_row."""
    if not calls(value, "by_row"):
        return {}
    table = value.args[0]
    return {key.value: row for key, row in zip(table.keys, table.values)}


def asked_for_rows(statement):
    """The expressions in it that are asked for single rows."""
    for node in ast.walk(statement):
        if isinstance(node, ast.Subscript):
            yield id(node.value)
        elif isinstance(node, ast.Call) and isinstance(node.func, ast.Attribute) and node.func.attr == "get":
            yield id(node.func.value)
        elif isinstance(node, ast.Compare) and isinstance(node.ops[0], (ast.In, ast.NotIn)):
            yield id(node.comparators[0])


def words_of(text):
    return "_" + re.sub(r"\W", "_", text) + "_"


class Reach:
    """What a function reaches, for one thing that it makes."""

    def __init__(self, told):
        self.told = told  # keys of rows that belong to the thing; none: all rows count
        self.seen = {}  # (file, name): text
        self.texts = set()  # that stand in it
        self.tables = {}  # (file, name): {key: row}, those that are asked for single rows


class Fingerprints:
    def __init__(self, *roots):
        self.roots = [Path(root) for root in roots]
        self.module = cache(lambda path: Module(path, self.roots))
        # Hundreds of pictures have the same maker, hundreds of makers the same helpers.
        self.of_rows = cache(self.of_rows)
        self.keys = cache(self.keys)
        self.read = cache(self.read)

    def of(self, function, about=None):
        """Of a top-level function of a script, for the thing that these words are about."""
        if about is None:
            return self.of_rows(function, None)
        words = words_of(about)
        return self.of_rows(function, frozenset(key for key in self.keys(function) if words_of(key) in words))

    def of_rows(self, function, told):
        seen = self.reach(function, told).seen
        return hashlib.sha256("\0".join(seen[key] for key in sorted(seen)).encode()).hexdigest()

    def keys(self, function):
        """Of all rows that the function may ask for."""
        seen = self.reach(function, None).seen
        return {key for path, name in seen for key in self.module(path).tables.get(name, ())}

    def reach(self, function, told):
        reach = Reach(told)
        self.follow(Path(function.__code__.co_filename), function.__name__, False, reach)
        while rows := [
            (path, f"{name}[{key}]", row)
            for (path, name), table in reach.tables.items()
            for key, row in table.items()
            if (key in told or key in reach.texts) and (path, f"{name}[{key}]") not in reach.seen
        ]:
            for path, name, row in rows:
                self.add(path, name, row, reach)
        return reach

    def follow(self, path, name, by_row, reach):
        module = self.module(path)
        if (path, "") not in reach.seen:
            reach.seen[path, ""] = ""
            for number, statement in enumerate(module.loose):
                self.add(path, f"{number:04}", statement, reach)
        by_row = by_row and reach.told is not None and (name in module.tables or name not in module.definitions)
        place = path, f"{name}[]" if by_row else name
        if place in reach.seen:
            return
        if by_row and name in module.tables:
            reach.seen[place] = ""
            reach.tables[path, name] = module.tables[name]
        elif statement := module.definitions.get(name):
            self.add(path, name, statement, reach)
        elif name in module.imports:
            source, definition = module.imports[name]
            reach.seen[place] = f"{source and source.name} {definition}"  # a lost import counts as a change
            if source:
                for each in [definition] if definition else self.module(source).definitions:
                    self.follow(source, each, by_row, reach)
        else:
            for source in filter(None, module.stars):
                self.follow(source, name, by_row, reach)

    def add(self, path, name, statement, reach):
        reach.seen[path, name], texts, references = self.read(path, statement)
        reach.texts |= texts
        for source, definition, by_row in references:
            self.follow(source, definition, by_row, reach)

    def read(self, path, statement):
        """What the statement says, whatever its layout, the texts in it, and the definitions that it names: their
        files, their names, and whether only a row is asked for."""
        if isinstance(statement, ast.FunctionDef):  # @makes names what it makes, not how
            statement.decorator_list = [one for one in statement.decorator_list if not calls(one, "makes")]
        imports = self.module(path).imports
        by_row = set(asked_for_rows(statement))
        texts, references, through_module = set(), [], set()
        for node in ast.walk(statement):
            if isinstance(node, ast.Constant) and isinstance(node.value, str):
                texts.add(node.value)
            elif isinstance(node, ast.Attribute) and isinstance(node.value, ast.Name):
                source, definition = imports.get(node.value.id, (None, ""))
                if source and definition is None:
                    references.append((source, node.attr, id(node) in by_row))
                    through_module.add(id(node.value))
        for node in ast.walk(statement):
            if isinstance(node, ast.Name) and id(node) not in through_module:
                references.append((path, node.id, id(node) in by_row))
        return ast.unparse(statement), texts, references
