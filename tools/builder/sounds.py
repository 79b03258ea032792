"""Sounds: samples from recipes, encoded as MP3."""

import subprocess
import tempfile
import wave
from pathlib import Path

import numpy

RATE = 44100
FRAME = 1152  # samples that are encoded together


def silence(seconds):
    return numpy.zeros(int(RATE * seconds))


def encode(samples, bitrate, loops=False):
    """Samples from -1 to 1, one column for each channel. A loop goes on without a gap or a click."""
    samples = numpy.atleast_2d(numpy.asarray(samples, float).T).T
    if (
        loops
    ):  # the encoder blurs what it hears at both ends: let that be the loop itself, which the tag then cuts off
        samples = numpy.concatenate([samples[-FRAME:], samples, samples[:FRAME]])
    with tempfile.TemporaryDirectory() as folder:
        source, result = Path(folder, "sound.wav"), Path(folder, "sound.mp3")
        with wave.open(str(source), "wb") as file:
            file.setnchannels(samples.shape[1])
            file.setsampwidth(2)
            file.setframerate(RATE)
            file.writeframes((samples.clip(-1, 1) * 32767).round().astype("<i2").tobytes())
        # Only in a file, not in a pipe, can the encoder note the true length in its tag.
        command = ["lame", "--quiet", "-b", str(bitrate), "--resample", str(RATE / 1000), source, result]
        subprocess.run(command, check=True)
        data = bytearray(result.read_bytes())
    if loops:
        cut_off(data, FRAME)
    return bytes(data)


def cut_off(data, count):
    """Tells players to leave out more samples at both ends."""
    tag = data.index(b"LAME")
    lengths = int.from_bytes(data[tag + 21 : tag + 24], "big") + (count << 12) + count  # twelve bits for each end
    data[tag + 21 : tag + 24] = lengths.to_bytes(3, "big")
    data[tag + 34 : tag + 36] = checksum(data[: tag + 34]).to_bytes(2, "big")


def checksum(data):
    """CRC-16, as the tag has it."""
    rest = 0
    for byte in data:
        rest ^= byte
        for _ in range(8):
            rest = rest >> 1 ^ (0xA001 if rest & 1 else 0)
    return rest
