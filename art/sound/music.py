"""The music.

The client stops a piece at the time its row gives and starts it again a fifth of a second later. So each piece is that
much shorter than its bars, and ends on a breath: the gap falls where nothing plays.

One tune runs through the game: a call of a rising fourth and third, and its way back down. The title has it slow, the
home base as a question and its answer, the battle in minor.
"""
import numpy as np

from instruments import bell, brass, drum, flute, horn, piano, play, rhythm, snare, spiccato, strings, wave
from synth import at_loudness, fade, filtered, mix, room, samples

LOUDNESS = -22
RESTART_GAP = .2

CHORDS = {
    "F": "F2 C3 A3 C4 F4", "F/A": "A2 F3 A3 C4 F4", "Dm": "D2 A2 F3 A3 D4", "Bb": "Bb2 F3 Bb3 D4 F4",
    "C": "C3 G3 C4 E4 G4", "C/E": "E2 C3 G3 C4 E4", "C7": "C3 G3 Bb3 C4 E4", "Csus": "C3 G3 C4 D4 G4",
    "Gm": "G2 D3 Bb3 D4 F4", "A": "A2 E3 A3 C#4 E4",
}


def figure(chords, *patterns):
    """Half bars of four quavers. Each pattern, in turn, tells which notes of the chord they play, from the lowest."""
    return " ".join(CHORDS[chord].split()[int(sign) - 1] + ":.5" if sign != "-" else "-:.5"
                    for i, chord in enumerate(chords.replace("|", " ").split()) for sign in patterns[i % len(patterns)])


def held(chords, *notes):
    """Half bars in which these notes of each chord are held."""
    return " ".join("+".join(CHORDS[chord].split()[note - 1] for note in notes) + ":2"
                    for chord in chords.replace("|", " ").split())


def in_hall(seconds, *voices, fall=1.3):
    """Left and right channel. A voice is (loudness, place from 0 on the left to 1 on the right, sound)."""
    placed = [(at_loudness(sound, decibels), place * np.pi / 2) for decibels, place, sound in voices]
    left = mix(*(sound * np.cos(angle) for sound, angle in placed))
    right = mix(*(sound * np.sin(angle) for sound, angle in placed))
    return [fade(room(filtered(side, "highpass", 110), 3.2, .35)[:samples(seconds)], .02, fall) for side in (left, right)]


def home_base():
    """Morning on the island: sixteen bars in F. A horn asks, a flute answers, and they close together."""
    seconds = 43
    beat = (seconds + RESTART_GAP) / 64
    question = "F F Dm Dm Bb Bb Csus C"
    answer = "F/A F/A Bb Bb Gm C7 F F"
    middle = "Dm Dm C/E C/E Bb Bb Gm C"
    close = "F F Dm Dm Gm C7 F Csus"
    horns = ("C4 F4 A4:2 | G4 F4 D4:2 | D4 F4 Bb4:2 | A4 G4:3 | -:16 |"
             "A4:1.5 G4:.5 F4:2 | G4:1.5 F4:.5 E4:2 | F4:1.5 E4:.5 D4:2 | G4:4 |"
             "C4 F4 A4:2 | Bb4 A4 F4:2 | D5 C5 Bb4 G4 | A4:2.5")
    flutes = ("-:16 | C5 F5 A5:2 | G5 F5 D5:2 | Bb4 D5 G5:1.5 E5:.5 | F5:3 - |"
              "-:2 A5 D5 | -:2 G5 C5 | -:2 F5 D5 | -:2 G5 Bb5 |"
              "A5:3 F5 | G5 F5 D5:2 | Bb5 A5 G5 E5 | F5:2.5")
    keys = " ".join([figure(question, "1345", "-432"), figure(answer, "1354", "3545"), figure(middle, "1-45", "3-45"),
                     figure(close, "1345", "4543")])
    chords = f"{question} {answer} {middle} {close}"
    return in_hall(seconds,
                   (-20, .36, play(horn, beat, horns)),
                   (-20, .62, play(flute, beat, flutes)),
                   (-27, .45, play(piano, beat, keys)),
                   (-31, .6, play(strings, beat, held(chords, 2, 3))))


def world_map():
    """The open sea. It comes round four times a minute, so it has no tune to tire of: two chords and a far bell."""
    seconds = 15
    beat = (seconds + RESTART_GAP) / 16
    return in_hall(seconds,
                   (-22, .55, play(strings, beat, "D3+A3+F4:8 Bb2+F3+D4:6.5")),
                   (-23, .42, play(piano, beat, "D2+D3:3 A3:1.5 E4:3.5 Bb2:3 F4:1.5 C4:3")),
                   (-33, .7, play(bell, beat, "-:6 A5:8")),
                   fall=2.5)


def title():
    """The sea before dawn, and the tune for the first time. It begins almost unheard, as what it follows may still ring."""
    seconds = 60
    beat = (seconds + RESTART_GAP) / 64
    chords = "Dm Dm Bb Bb F F C C Dm Dm Bb Bb Gm Gm Csus C F F Dm Dm Bb Bb Csus C F/A F/A Bb Bb Gm C7 F F"
    horns = ("-:4 | -:3 C4 | F4 A4:3 | G4 F4 E4:2 | D4 F4 A4:2 | Bb4:1.5 A4:.5 F4:2 | G4:2 D4 F4 | G4:3 - |"
             "-:16 | A4:1.5 G4:.5 F4:2 | D4 F4 Bb4:2 | Bb4 A4 G4 E4 | F4:3")
    flutes = "-:28 | -:3 C5 | F5 A5:3 | G5 F5 D5:2 | Bb4 D5 F5:2 | E5:3 - | -:4 | -:2 D5:2 | D5 C5 Bb4:2 | A4:3"
    return in_hall(seconds,
                   (-20, .4, play(horn, beat, horns)),
                   (-21, .62, play(flute, beat, flutes)),
                   (-27, .45, play(piano, beat, "-:4 " + figure(chords, "1-3-", "5-4-").split(" ", 8)[-1])),
                   (-28, .58, play(strings, beat, held(chords, 1, 2, 3))),
                   (-29, .3, mix(wave(7), (28, wave(8)))),
                   fall=2.5)


def battle():
    """Thirty-two bars of march in D minor. A fight may end after twenty seconds, so the tune comes in the third bar."""
    seconds = 64
    beat = (seconds + RESTART_GAP) / 128
    chords = ("Dm Dm Dm Dm | Dm Dm Dm Dm Bb Bb C C Dm Dm Gm Gm A A A A | F F C C Dm Dm Bb Bb Gm Gm Dm Dm A A A A |"
              "Bb Bb Bb Bb F F F F Gm Gm Gm Gm A A A A | Dm Dm Bb Bb Gm Gm A A Dm Dm A A")
    horns = ("-:8 | A3 D4 F4:2 | E4 D4 A3:2 | Bb3 D4 F4:2 | G4:1.5 F4:.5 E4:2 | A4:3 G4 | Bb4:2 A4 G4 | A4:1.5 G4:.5 F4 E4 |"
             "E4:3 - | -:32 | D4:4 | F4:4 | A4:3 G4 | F4:4 | G4:3 A4 | Bb4:4 | A4:2 G4 F4 | E4:4 |"
             "A3 D4 F4:2 | F4 Bb4 D5:2 | D5:1.5 C5:.5 Bb4 G4 | A4:2 C#5:2 | D5:3.5")
    trumpets = ("-:40 | C5:1.5 A4:.5 F4:2 | E4 G4 C5:2 | D5:1.5 C5:.5 A4:2 | F4 Bb4 D5:2 | D5:1.5 C5:.5 Bb4:2 | A4 D5 F5:2 |"
                "E5:1.5 D5:.5 C#5:2 | A4:3")
    march = "9..3 5.33 9..3 5353 " * 15
    return in_hall(seconds,
                   (-20, .4, play(horn, beat, horns)),
                   (-20, .6, play(brass, beat, trumpets)),
                   (-25, .5, play(spiccato, beat, figure(chords, "1314", "1315"))),
                   (-30, .6, play(strings, beat, held(chords, 2, 4))),
                   (-27, .55, rhythm(beat / 4, march + "2222 3333 4455 6789", snare)),
                   (-26, .45, rhythm(beat, "9.5." * 31 + "9999", drum)),
                   fall=.4)


PIECES = {"bgm1": home_base, "bgm3": world_map, "battle": battle, "title": title}
