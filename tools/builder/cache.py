"""Runs jobs on all cores and keeps what they made."""

import ctypes
import fcntl
import hashlib
import multiprocessing
import os
import signal
import time
from concurrent.futures import ProcessPoolExecutor, as_completed
from concurrent.futures.process import BrokenProcessPool
from dataclasses import dataclass
from typing import Callable

from .errors import ContentError, place_of


SILENCE = 5  # seconds at most while things are made
POLITE = 10  # how far a build steps back behind what people wait for


@dataclass(frozen=True)
class Job:
    """A call that gives the contents of files. Jobs of one key give the same ones."""

    key: str
    files: list  # below the application folder
    function: Callable
    arguments: tuple
    weight: float = 0  # the heavy ones start first


def digest(*parts):
    return hashlib.sha256(repr(parts).encode()).hexdigest()[:32]


def write(path, data):
    """Never leaves half a file behind."""
    path.parent.mkdir(parents=True, exist_ok=True)
    part = path.with_name(path.name + ".part")
    part.write_bytes(data)
    part.replace(path)


class Cache:
    def __init__(self, folder):
        self.folder = folder
        folder.mkdir(parents=True, exist_ok=True)
        self.lock = open(folder / "lock", "w")
        fcntl.flock(self.lock, fcntl.LOCK_EX)  # only one builder at a time uses a cache
        self.used = {"lock", "outputs.json"}
        self.errors = {}  # message: the first file that it kept from being made
        self.seconds = {}  # of what was made, by file

    def path(self, job, number=0):
        return self.folder / f"{job.key}.{number}"

    def has(self, job):
        return self.path(job, len(job.files) - 1).exists()

    def run(self, jobs, niceness=POLITE):
        """Does what is missing. The files of jobs that fail stay missing. Gives the number of those done."""
        self.used |= {self.path(job, number).name for job in jobs for number in range(len(job.files))}
        missing = {job.key: job for job in jobs if not self.has(job)}
        _jobs[:] = sorted(missing.values(), key=lambda job: -job.weight)
        if not _jobs:
            return 0
        cores = len(os.sched_getaffinity(0))
        with ProcessPoolExecutor(cores, multiprocessing.get_context("fork"), begin, (niceness, os.getpid())) as pool:
            told = time.monotonic()
            try:
                for count, done in enumerate(as_completed(pool.submit(run_job, n) for n in range(len(_jobs))), 1):
                    self.keep(*done.result())
                    if time.monotonic() - told > SILENCE:
                        print(f"Content: {count} of {len(_jobs)}", flush=True)
                        told = time.monotonic()
            except BrokenProcessPool:
                raise ContentError("tools/builder", "a worker was killed: is the memory full? Build again") from None
        return len(_jobs)

    def keep(self, number, seconds, contents, error):
        self.seconds[_jobs[number].files[0]] = seconds
        for file, data in enumerate(contents):
            write(self.path(_jobs[number], file), data)
        if error:
            self.errors.setdefault(error, _jobs[number].files[0])

    def forget_unused(self):
        for path in self.folder.iterdir():
            if path.name not in self.used:
                path.unlink()


_jobs = []  # the workers inherit them, so that only numbers are sent there


def begin(niceness, builder):
    """A worker ends with its builder, however that was stopped."""
    os.nice(niceness)
    ctypes.CDLL(None).prctl(1, signal.SIGKILL)  # PR_SET_PDEATHSIG
    if os.getppid() != builder:  # it was stopped before we asked
        os._exit(1)


def run_job(number):
    job, start, contents, message = _jobs[number], time.process_time(), [], None
    try:
        contents = job.function(*job.arguments)
    except ContentError as error:
        message = str(error)
    except Exception as error:  # a mistake in a script: tell its line and go on with the others
        message = f"{place_of(error)}: {type(error).__name__}: {error}"
    return number, time.process_time() - start, contents, message
