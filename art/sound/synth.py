"""The raw material of all sounds: tones, noise, filters, envelopes, mixing and mastering.

A signal is a numpy array of samples. Times are seconds, frequencies hertz.
"""
import numpy as np
from scipy import ndimage, signal

RATE = 44100
PEAK = 10 ** (-2.5 / 20)  # leaves room for what an encoder adds
SILENCE = 10 ** (-66 / 20)
SEMITONES = {"C": -9, "D": -7, "E": -5, "F": -4, "G": -2, "A": 0, "B": 2}


def samples(seconds):
    return int(round(seconds * RATE))


def clock(seconds):
    return np.arange(samples(seconds)) / RATE


def pitch(note):
    """The frequency of a note such as "A4", "F#3" or "Bb2"."""
    step = SEMITONES[note[0]] + {"#": 1, "b": -1}.get(note[1], 0)
    return 440 * 2 ** (step / 12 + int(note[-1]) - 4)


def chance(least, most):
    return np.random.uniform(least, most)


def curve(seconds, *values):
    """A smooth line through values that are spread evenly over the time."""
    line = np.interp(clock(seconds), np.linspace(0, seconds, len(values)), values)
    return ndimage.uniform_filter1d(line, max(1, len(line) // (3 * len(values))), mode="nearest")


def wander(seconds, changes_per_second):
    """A slow random line between -1 and 1."""
    return curve(seconds, *np.random.uniform(-1, 1, int(seconds * changes_per_second) + 2))


def cycles(seconds, frequency):
    """How many cycles have passed at each sample; the frequency may be a curve."""
    return np.cumsum(np.broadcast_to(frequency, samples(seconds))) / RATE


def tone(seconds, frequency, harmonics=(1,)):
    """A tone from the strengths of its harmonics, each a number or a curve."""
    angle = 2 * np.pi * cycles(seconds, frequency)
    audible = int(RATE * .4 / np.max(frequency))
    return sum(strength * np.sin(k * angle) for k, strength in enumerate(harmonics[:audible], 1))


def pulses(seconds, rate, sharpness):
    """An envelope that jumps up `rate` times a second and falls in between."""
    phase = cycles(seconds, rate) % 1
    return np.minimum(phase * 25, 1) * np.exp(-sharpness * phase)


def filtered(sound, kind, frequency):
    return signal.sosfilt(signal.butter(2, frequency, kind, fs=RATE, output="sos"), sound)


def muffle(sound, frequency):
    return filtered(sound, "lowpass", frequency)


def noise(seconds, lowest, highest):
    """Noise in a band, as strong as a tone whatever the band's width."""
    band = filtered(np.random.randn(samples(seconds)), "bandpass", (lowest, highest))
    return band * .5 / band.std()


def sweep(seconds, *frequencies):
    """Noise whose band glides through the frequencies."""
    middle = curve(seconds, *np.log2(frequencies))
    bands = np.arange(middle.min() - .5, middle.max() + .6, .5)
    return sum(noise(seconds, 2 ** (band - .4), 2 ** (band + .4)) * np.exp(-3 * (middle - band) ** 2)
               for band in bands)


def fade(sound, rise, fall):
    time = np.arange(len(sound)) / RATE
    ramps = np.clip(time / rise, 0, 1), np.clip(time[::-1] / fall, 0, 1)
    return sound * np.prod(np.sin(np.pi / 2 * np.array(ramps)) ** 2, axis=0)


def strike(sound, attack=.002):
    """Lets a sound die away over its length, as anything that was hit does."""
    return fade(sound * np.exp(np.linspace(0, -6, len(sound))), attack, len(sound) / RATE / 5)


def shape(sound, *levels):
    return fade(sound * curve(len(sound) / RATE, *levels), .01, .03)


def roughen(sound, drive):
    return np.tanh(sound * drive / np.abs(sound).max())


def mix(*parts):
    """Adds sounds up. A part is a sound, or (start time, sound)."""
    placed = [(samples(part[0]), part[1]) if isinstance(part, tuple) else (0, part) for part in parts]
    whole = np.zeros(max(start + len(sound) for start, sound in placed))
    for start, sound in placed:
        whole[start:start + len(sound)] += sound
    return whole


def repeat(count, gap, make, slack=0):
    """What make() returns, `count` times, each up to `slack` late."""
    return mix(*((i * gap + chance(0, slack), make()) for i in range(count)))


def room(sound, seconds, wet=.25):
    """Adds the echo of a space that rings for so long, its high notes dying first."""
    bright = strike(noise(seconds / 2, 1500, 7000), .01)
    echo = mix((.015, strike(noise(seconds, 120, 1800), .02)), (.012, .5 * bright))
    return mix(sound, wet * signal.fftconvolve(sound, echo / np.linalg.norm(echo)))


def loudness(channels, window):
    """The loudest stretch of `window` seconds in decibels, weighted as the ear hears."""
    weighted = filtered(channels, "highpass", 120) + .6 * filtered(channels, "highpass", 1500)
    power = ndimage.uniform_filter1d(np.mean(weighted ** 2, axis=0), samples(window), mode="constant")
    return 10 * np.log10(power.max())


def at_loudness(sound, decibels, window=3):
    return sound * 10 ** ((decibels - loudness(np.atleast_2d(sound), window)) / 20)


def master(channels, decibels, window):
    """Brings the channels to a loudness, rounds off their peaks, and lets them begin and end in silence."""
    channels = filtered(channels, "highpass", 40)
    channels = PEAK * np.tanh(channels * 10 ** ((decibels - loudness(channels, window)) / 20) / PEAK)
    end = np.flatnonzero(np.abs(channels).max(axis=0) > SILENCE)[-1] + samples(.02)
    return np.array([fade(channel[:end], .001, .02) for channel in channels])
