"""The background music.

The client stops a piece at the time its row gives and starts it again a fifth of a second later. So
each piece is that much shorter than its bars, and ends on a breath: the gap falls where nothing plays.
"""
import numpy as np

from instruments import bell, flute, horn, piano, play, strings, wave
from synth import fade, filtered, mix, room, samples

LOUDNESS = -27
RESTART_GAP = .2


def in_hall(seconds, *voices):
    """Left and right channel. A voice is (sound, place from 0 on the left to 1 on the right)."""
    left = mix(*(sound * np.cos(place * np.pi / 2) for sound, place in voices))
    right = mix(*(sound * np.sin(place * np.pi / 2) for sound, place in voices))
    return [fade(room(filtered(side, "highpass", 110), 3.2, .45)[:samples(seconds)], .02, 1.2) for side in (left, right)]


def broken(chord):
    """One bar of five notes rolled upwards, then left to ring."""
    *rising, top = chord.split()
    return " ".join(note + ":.5" for note in rising) + f" {top}:2"


def home_base():
    """Morning on the island: twelve slow bars in F, a horn that asks and a flute that answers."""
    seconds = 43
    beat = (seconds + RESTART_GAP) / 48
    chords = ["F2 C3 A3 C4 G4", "E2 C3 G3 C4 E4", "D2 A2 F3 C4 E4", "Bb2 F3 Bb3 D4 F4",
              "A2 F3 A3 C4 F4", "G2 D3 Bb3 D4 F4", "Bb2 F3 A3 D4 F4", "C3 G3 C4 D4 G4",
              "D3 A3 D4 F4 A4", "Bb2 F3 C4 D4 F4", "C3 G3 Bb3 D4 E4", "F2 C3 A3 C4 F4"]
    pad = ("F3+A3:4 E3+G3:4 F3+A3:4 F3+Bb3:4 F3+C4:4 G3+Bb3:4 F3+D4:4 G3+C4:4 "
           "A3+D4:4 F3+D4:4 G3+C4:4 F3+A3:2")
    question = "-:4 | -:2 C4 G4 | A4:3 F4 | D4:3 - | - C4 F4 A4 | G4:3"
    answer = "-:24 | - D5 C5 A4 | G4:3 - | - A4 D5 F5 | D5:2 C5:2 | G4:2 A4 G4 | F4:2"
    return in_hall(seconds,
                   (.6 * play(piano, beat, " ".join(map(broken, chords))), .42),
                   (.2 * play(strings, beat, pad), .6),
                   (.3 * play(horn, beat, question), .35),
                   (.17 * play(flute, beat, answer), .62))


def world_map():
    """The open sea. It comes round four times a minute, so it has no tune to tire of: two chords, two waves."""
    seconds = 15
    beat = (seconds + RESTART_GAP) / 16
    return in_hall(seconds,
                   (.3 * play(strings, beat, "D3+A3+F4:8 Bb2+F3+D4:6.5"), .55),
                   (.4 * play(piano, beat, "D2+D3:3 A3:1.5 E4:3.5 Bb2:3 F4:1.5 C4:3"), .42),
                   (.035 * play(bell, beat, "-:6 A5:8"), .7),
                   (.07 * wave(8), .25),
                   (.07 * mix((7, wave(8))), .75))


PIECES = {"bgm1": home_base, "bgm3": world_map}
