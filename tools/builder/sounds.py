"""Sounds: samples from recipes, encoded as MP3."""

import io
import subprocess
import wave

import numpy

RATE = 44100


def silence(seconds):
    return numpy.zeros(int(RATE * seconds))


def encode(samples, bitrate):
    """Samples from -1 to 1, one column for each channel."""
    samples = numpy.atleast_2d(numpy.asarray(samples, float).T).T
    data = io.BytesIO()
    with wave.open(data, "wb") as file:
        file.setnchannels(samples.shape[1])
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes((samples.clip(-1, 1) * 32767).round().astype("<i2").tobytes())
    command = ["lame", "--quiet", "-b", str(bitrate), "-", "-"]
    return subprocess.run(command, input=data.getvalue(), stdout=subprocess.PIPE, check=True).stdout
