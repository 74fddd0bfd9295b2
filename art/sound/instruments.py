"""Things that sound: musical instruments, then metal, weapons, machines and nature."""
from functools import cache

import numpy as np

from synth import (chance, clock, curve, fade, mix, muffle, noise, pitch, pulses, repeat, roughen, shape,
                   strike, sweep, tone, wander)


def ring(frequency, seconds, partials):
    """A struck body. Each partial is (ratio, strength); the higher it is, the sooner it dies."""
    return mix(*(strength * strike(tone(seconds / ratio ** .6, frequency * ratio))
                 for ratio, strength in partials if frequency * ratio < 15000))


def bell(frequency, seconds):
    return ring(frequency, max(seconds, .7), [(1, 1), (2, .25), (2.76, .2), (5.4, .06)])


def marimba(frequency, seconds):
    return ring(frequency, max(seconds, .3), [(1, 1), (3.9, .22), (9.2, .04)])


@cache
def piano(frequency, seconds):
    """A soft piano: stiff strings, two to a note, a hair apart."""
    partials = [(k * (1 + .0002 * k * k), .7 ** k / k ** .5) for k in range(1, 8)]
    strings = (ring(frequency * detune, seconds + 3, partials) for detune in (.9993, 1.0007))
    return fade(mix(*strings), .007, 1)


def vibrato(frequency, seconds, depth):
    return frequency * (1 + depth * np.minimum(clock(seconds) * 1.5, 1) * tone(seconds, chance(4.6, 5.4)))


def brass(frequency, seconds, brightness=.74):
    """The harder it is blown, the more harmonics it has."""
    seconds += .08
    breath = fade(curve(seconds, 1, .85, .9, .8), .035, .1)
    scoop = 1 - .02 * np.exp(-clock(seconds) * 45)
    harmonics = [(brightness * breath) ** k for k in range(1, 13)]
    return .5 * sum(tone(seconds, vibrato(frequency * detune, seconds, .003) * scoop, harmonics) * strength
                    for detune, strength in ((1, 1), (1.004, .4)))


def horn(frequency, seconds):
    return fade(brass(frequency, seconds + .2, brightness=.5), .14, .35) * 2


def flute(frequency, seconds):
    seconds += .15
    air = .025 * noise(seconds, frequency, frequency * 4)
    return fade(tone(seconds, vibrato(frequency, seconds, .004), (1, .2, .08, .02)) + air, .09, .25)


def strings(frequency, seconds):
    seconds += 1
    harmonics = [np.exp(-k * frequency / 1300) / k for k in range(1, 9)]
    players = (tone(seconds, frequency * (detune + .001 * wander(seconds, 3)), harmonics) * strength
               for detune, strength in ((.997, .5), (1, 1), (1.0035, .5)))
    return fade(sum(players), 1.1, 1.3) / 2


@cache
def spiccato(frequency, seconds):
    """Low strings whose bows bounce."""
    harmonics = [np.exp(-k * frequency / 2200) / k for k in range(1, 12)]
    return strike(tone(.32, frequency * 1.001, harmonics) + .5 * tone(.32, frequency * .997, harmonics), .012)


def rhythm(step, accents, make):
    """A stroke for each digit, the harder the higher it is, and a rest for each point."""
    strokes = accents.replace(" ", "")
    return mix(*((i * step, int(sign) / 9 * make()) for i, sign in enumerate(strokes) if sign != "."))


def play(instrument, beat, score):
    """Plays a score such as "C4 E4:2 - C4+G4:.5": notes or chords, beats after the colon, "-" rests."""
    parts, time = [], 0
    for word in score.replace("|", " ").split():
        notes, _, beats = word.partition(":")
        seconds = float(beats or 1) * beat
        parts += [(time, instrument(pitch(note), seconds) * chance(.85, 1))
                  for note in notes.split("+") if note != "-"]
        time += seconds
    return mix(*parts)


def snare():
    return mix(strike(noise(.2, 900, 7000)), .6 * strike(tone(.1, 190))) * chance(.7, 1)


def drum(frequency=90):
    skin = ring(frequency, 1.1, [(1, 1), (1.5, .7), (1.99, .5), (2.44, .35), (2.9, .2)])
    return mix(.6 * skin, .5 * strike(noise(.07, 150, 1200)))


def cymbal(seconds=1.6):
    return strike(noise(seconds, 3500, 10000), .006)


def click(frequency):
    body = ring(frequency, .06, [(1, 1), (1.7, .5), (2.9, .25)])
    return mix(body, .5 * strike(noise(.014, frequency, 7000), .0007))


def thud(frequency):
    return mix(strike(tone(.17, curve(.17, frequency * 1.5, frequency, frequency * .8), (1, .4))),
               .6 * strike(noise(.08, frequency, 1500)))


def clank(frequency, seconds=.3):
    partials = [(ratio * chance(.97, 1.03), chance(.6, 1) / ratio ** .5) for ratio in (1, 1.6, 2.3, 3.1, 4.4, 5.9)]
    return mix(.45 * ring(frequency, seconds, partials), .7 * strike(noise(.025, 800, 7000), .0007))


def ratchet(count, gap=.035):
    return repeat(count, gap, lambda: click(chance(1700, 2000)))


def coin():
    return ring(chance(2100, 2900), .35, [(1, 1), (1.48, .55), (2.3, .3)])


def sparkle(seconds):
    return shape(repeat(int(seconds * 18), 1 / 18, lambda: bell(chance(2500, 5000), 0), .03), 1, .7, .1)


def whoosh(seconds, *frequencies):
    return fade(sweep(seconds, *frequencies), seconds * .55, seconds * .45)


def blast(seconds, depth=70):
    """A crack, a ball of fire that darkens as it dies, and a rumble."""
    fire = strike(sweep(seconds, 1100, 350, 220, 160, 130, 110) * (1 + .5 * wander(seconds, 35)))
    punch = strike(tone(.4, curve(.4, depth * 2.2, depth, depth * .7, depth * .6)))
    crack = strike(noise(.12, 700, 6000), .0007)
    return mix(roughen(mix(fire, .7 * punch, .6 * strike(noise(seconds, 45, 250), .02)), 2.2), .7 * crack)


def debris(seconds):
    pieces = repeat(int(seconds * 28), 1 / 28, lambda: strike(noise(.04, 900, 4500)) * chance(.1, 1), .05)
    return shape(pieces, .5, 1, .4, .15, 0)


def gunshot(weight=1):
    crack = strike(noise(.07 * weight, 600, 6000), .0005)
    return roughen(mix(crack, .7 * strike(noise(.17 * weight, 160, 1100)), .5 * thud(150 / weight)), 2)


def burst(count, gap, weight=1):
    return repeat(count, gap, lambda: gunshot(weight) * chance(.75, 1), .006)


def rocket(seconds):
    flame = sweep(seconds, 700, 2200, 1400, 900, 600) * (1 + .4 * wander(seconds, 70))
    return mix(.8 * thud(110), shape(flame + .6 * noise(seconds, 90, 450), .8, 1, .55, .25, .08, 0))


def engine(seconds, *rates):
    """A piston engine that fires so many times a second."""
    rate = curve(seconds, *rates) * (1 + .03 * wander(seconds, 14))
    exhaust = tone(seconds, rate, [chance(.4, 1) / k ** .6 for k in range(1, 20)])
    return .3 * exhaust + 1.6 * pulses(seconds, rate, 4) * noise(seconds, 130, 1100)


def tracks(seconds):
    links = repeat(int(seconds * 15), 1 / 15, lambda: clank(chance(500, 800), .1) * chance(.4, 1), .015)
    squeak = tone(seconds, 1900 + 200 * wander(seconds, 7)) * np.maximum(wander(seconds, 6), 0) ** 2
    return mix(links, .07 * squeak)


def rotor(seconds, *rates):
    """A helicopter whose blades pass so many times a second."""
    rate = curve(seconds, *rates)
    blades = pulses(seconds, rate, 6) * (2 * noise(seconds, 90, 650) + .5 * noise(seconds, 700, 2500))
    return blades + .1 * noise(seconds, 200, 2000) + .025 * tone(seconds, rate * 95, (1, .4))


def propeller(seconds, frequency):
    """An aircraft that flies past: its note drops as it goes by."""
    note = frequency * curve(seconds, 1.12, 1.12, 1.08, .9, .85, .84) * (1 + .008 * wander(seconds, 9))
    near = curve(seconds, .7, .8, .92, .88, .75, .65)
    drone = tone(seconds, note, [near ** k / k ** .4 for k in range(1, 22)])
    wind = noise(seconds, 300, 2200) * (.25 + pulses(seconds, note, 3))
    return shape(.5 * drone + .6 * wind, 0, .3, .9, 1, .45, .15, 0)


def servo(seconds, *frequencies):
    return fade(tone(seconds, curve(seconds, *frequencies), (1, .6, .5, .2, .3)) + .4 * noise(seconds, 800, 3000),
                .05, .08)


def steam(seconds):
    return strike(noise(seconds, 2200, 7000), .04)


def steps(count, gap):
    def boot():
        return mix(.7 * thud(chance(110, 150)), (.015, .45 * strike(noise(.1, 900, 4000), .008)))
    return repeat(count, gap, lambda: repeat(3, .008, boot, .02))


def ship_whistle(seconds):
    pipes = brass(110, seconds, .88) + .7 * brass(138.6, seconds, .86)
    return fade(muffle(pipes, 1300), .12, .3)


def morse(code, frequency=780, dot=.05):
    parts, time = [], 0
    for sign in code:
        seconds = dot * (3 if sign == "-" else 1)
        if sign != " ":
            parts.append((time, fade(tone(seconds, frequency, (1, 0, .06)), .005, .008)))
        time += seconds + dot
    return mix(*parts)


def bubble():
    frequency = chance(280, 700)
    return strike(tone(.11, curve(.11, frequency, frequency * 2)), .004)


def wave(seconds):
    """One wave that rises, breaks and runs out."""
    water = shape(sweep(seconds, 250, 450, 900, 700, 450), 0, .4, 1, .55, .2, 0)
    return water + .3 * shape(noise(seconds, 1800, 6500), 0, 0, .5, 1, .4, 0)


def gull():
    seconds, height = chance(.25, .4), chance(1250, 1450)
    note = height * curve(seconds, .75, 1.2, 1.1, .95, .75) * (1 + .012 * tone(seconds, 65))
    return fade(tone(seconds, note, (.7, 1, .35, .12)), .04, seconds * .6)


def rain(seconds):
    drops = repeat(int(seconds * 45), 1 / 45, lambda: click(chance(1500, 4200)) * chance(0, 1) ** 3, .03)
    return mix(.35 * noise(seconds, 900, 7500) * (1 + .2 * wander(seconds, 2)), .5 * drops)


def thunder(seconds):
    return shape(noise(seconds, 50, 330) * (1 + .7 * wander(seconds, 9)), 0, 1, .6, .5, .2, .1, 0)
