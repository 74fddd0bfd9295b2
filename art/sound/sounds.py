"""Every sound effect: its file name without ".mp3", and the rule that makes it.

To add one, write a line here and a row in res/config/gameAudioCfg. Only the balance inside a sound
matters: the whole is brought to the loudness of its group.
"""
from instruments import (bell, blast, brass, bubble, burst, clank, click, coin, cymbal, debris, drum, engine, flute,
                         gull, horn, marimba, morse, play, propeller, rain, ratchet, ring, rocket, rotor, servo,
                         ship_whistle, snare, sparkle, steam, steps, thud, thunder, tracks, wave, whoosh)
from synth import (chance, curve, fade, mix, muffle, noise, repeat, room, samples, shape, strike, tone,
                   wander)


def battlefield():
    """A battle behind the horizon, for as long as it lasts: its rumble hides where it starts over."""
    guns = repeat(20, 1.15, lambda: blast(1.6) * chance(.25, 1), .9)
    salvoes = repeat(5, 4.6, lambda: repeat(3, .16, lambda: blast(.8, 100)), 2)
    rumble = noise(24, 50, 330) * (1 + .4 * wander(24, 3))
    return fade(muffle(room(mix(guns, .5 * salvoes), 2, .6), 1100)[:samples(24)] + .5 * rumble, .1, .6)


def world_sea():
    """Waves that come before the last has run out, in a light wind."""
    waves = mix(*((start, chance(.6, 1) * wave(7)) for start in range(0, 18, 3)))
    wind = noise(24, 250, 900) * (1 + .5 * wander(24, .5))
    return fade(mix(waves, .2 * wind), .5, 1)


def bombing_run():
    planes = mix(propeller(3.2, 88), (.15, propeller(3.2, 97)))
    whistle = fade(tone(.8, curve(.8, 2300, 1900, 1200)), .4, .05)
    return room(mix(planes, (.5, .12 * whistle), (1.3, repeat(3, .25, lambda: blast(1.3)))), 1.2)


def victory():
    tune = play(brass, .13, "G4 G4 G4 C5:3 G4 C5 E5 G5:8")
    band = play(brass, .13, "-:3 C3+G3+E4:6 C3+G3+E4+C5:8")
    return room(mix(tune, .4 * band, .25 * repeat(6, .065, snare), (.39, drum(98)), (1.17, drum(65)),
                    (1.17, .2 * cymbal())), 1.6, .35)


def defeat():
    tune = play(horn, .42, "A4 G4 F4 E4:.5 F4:.5 D4:3")
    band = play(horn, .42, "D3+F3:2 Bb2+D3 A2+C#3 D3+A2:3")
    return room(mix(tune, .5 * band, .6 * drum(73), (1.68, .6 * drum(73))), 1.8, .4)


def reels():
    """As long as the slowest spin: it gathers speed, races for six seconds, brakes, and creeps from tooth to tooth."""
    gaps = [.3, .16, .11, .09] + 85 * [.075] + [.09, .12, .18, .3, .6] + 5 * [.95]
    teeth = mix(*((sum(gaps[:i]), click(chance(620, 820))) for i in range(len(gaps))))
    return mix(teeth, .12 * shape(servo(13, 90, 150, 150, 150, 150, 80, 70, 70, 70, 70), .6, 1, 1, 1, 1, .5, .3, .3, .3, .2))


def siren():
    """Two howls: whoever is warned wants to read on."""
    def howl():
        note = curve(2.6, 330, 620, 700, 690, 560, 400)
        return fade(tone(2.6, note, (1, .4, .3, .12, .08)) + .6 * tone(2.6, note * 1.2, (1, .3, .2)), .25, .6)
    return room(repeat(2, 2.3, howl), 1.5, .4)


def advance():
    """An officer's whistle and the drums behind it: men, ships and monsters come to it."""
    whistle = tone(.5, 2350 * (1 + .025 * tone(.5, 38)), (1, .25)) + .15 * noise(.5, 2000, 5000)
    return room(mix(.5 * fade(whistle, .03, .12), (.35, repeat(5, .07, snare)), (.72, 1.5 * drum(98))), .9)


def ship_bell():
    def stroke():
        return ring(880, 1.5, [(.5, .3), (1, 1), (1.19, .6), (1.5, .3), (2, .7), (2.66, .3), (4.1, .15)])
    return room(repeat(2, .62, lambda: repeat(2, .2, stroke)), 1)


# Heard hundreds of times a session, so short, dry and soft.
TOUCHES = {
    "button": lambda: mix(click(950), .5 * thud(260), (.04, .3 * click(1400))),
    "dianjiyinxiao3": lambda: mix(click(800), (.05, .8 * click(1200)), .12 * whoosh(.13, 900, 2400)),
    "dianjiyinxiao4": lambda: mix(.7 * click(1000), (.055, click(620)), .12 * whoosh(.13, 2000, 700)),
    "alert": lambda: room(play(marimba, .08, "E5 A5"), .4, .15),
    "coin": lambda: mix(coin(), (.05, .6 * coin())),
    "crate": lambda: mix(thud(210), .6 * click(520)),
    "deploy": lambda: mix(thud(150), .7 * clank(520, .16), (.06, .4 * click(1300))),
    "beam": lambda: mix(strike(tone(.2, curve(.2, 1700, 700, 420, 300), (1, .3, .2))), .4 * click(1500)),
    "energy": lambda: mix(bubble(), (.04, .6 * bell(1568, 0))),
    "reel_stop": lambda: mix(thud(160), .6 * clank(480, .14), (.05, .3 * click(1100))),
    "wheel_tick": lambda: mix(click(1150), .3 * thud(320)),
    "breech": lambda: room(mix(.3 * whoosh(.16, 1200, 2600), (.14, clank(380)), (.14, thud(130)),
                               (.27, .6 * clank(760, .15))), .4),
    "generator": lambda: mix(clank(600, .12), .35 * shape(servo(.9, 70, 150, 150, 150), .6, 1, .7, 0),
                             (.2, .3 * debris(.5))),
    "oil_pump": lambda: mix(repeat(2, .4, lambda: mix(.2 * servo(.25, 130, 190), (.22, thud(140)))),
                            (.2, .6 * repeat(6, .1, bubble, .05))),
    "pickaxe": lambda: room(repeat(2, .3, lambda: mix(clank(1500, .25), (.03, .4 * debris(.25)))), .5),
    "power_up": lambda: room(mix(.4 * whoosh(.35, 500, 3000), (.1, play(bell, .06, "C5 G5 C6 E6 G6"))), .9),
    "refinery": lambda: mix(.25 * servo(.7, 110, 165, 160), (.15, .35 * play(bell, .09, "E6 B6")),
                            (.4, .5 * steam(.5))),
    "telegraph": lambda: mix(click(700), (.05, .4 * morse("-.- ..")), .02 * fade(noise(.9, 600, 3000), .1, .3)),
}

# Something was done or won.
SIGNALS = {
    "attack_order": lambda: room(mix(repeat(3, .06, snare), (.18, 1.4 * drum(110)), (.18, clank(420))), .6),
    "bugle": lambda: room(play(brass, .11, "G4:1.5 G4:.5 C5:2 G4 C5 E5:6"), 1.2, .3),
    "build_done": lambda: room(mix(play(brass, .1, "C4+G4 E4+C5 G4+E5:5"), (.2, .4 * bell(1047, 1))), 1, .3),
    "build_start": lambda: room(mix(repeat(3, .19, lambda: mix(clank(900, .2), thud(190))),
                                    (.6, .4 * ratchet(7))), .5),
    "cheer": lambda: room(play(flute, .1, "G5 C6 E6 C6 G6:2"), .6),
    "chip": lambda: room(mix(click(1300), (.05, .2 * servo(.2, 400, 900)), (.2, .7 * play(bell, .06, "A5 E6"))), .6),
    "coins": lambda: shape(repeat(13, .04, coin, .03), 1, 1, .4),
    "equip": lambda: room(mix(clank(640, .15), (.09, thud(170)), (.09, .5 * play(bell, .07, "G5 D6"))), .6),
    "gift": lambda: room(play(marimba, .06, "G5 C6 E6"), .6),
    "jackpot": lambda: room(mix(play(brass, .1, "G4 C5 E5 G5:6"), (.1, .7 * play(bell, .06, "C6 E6 G6 C7:8")),
                                (.35, .4 * repeat(12, .05, coin, .03))), 1.1, .3),
    "plate_drop": lambda: room(mix(.4 * whoosh(.22, 2000, 500), (.2, thud(100)), (.2, clank(260, .6))), .9),
    "produce": lambda: room(mix(clank(420), shape(.5 * engine(.8, 16, 36, 40), .5, 1, 0), (.4, .3 * steam(.5))), .4),
    "produce_done": lambda: room(mix(.3 * steam(.3), (.08, play(bell, .14, "G5 C6:6"))), .7),
    "relocate": lambda: room(mix(whoosh(.8, 300, 2500, 600), (.7, 1.5 * thud(110)), (.7, .2 * sparkle(.4))), 1),
    "repair": lambda: room(mix(repeat(2, .27, lambda: ratchet(5)), (.55, .6 * bell(1319, 0))), .4),
    "research": lambda: room(mix(.3 * morse(".. .", 1175, .035), (.3, play(bell, .08, "D5 A5 D6+F#6"))), .9),
    "reward": lambda: room(mix(play(bell, .075, "C5 E5 G5 C6:10"), (.22, .3 * repeat(5, .06, coin, .03))), .9),
    "skill_up": lambda: room(mix(.3 * whoosh(.3, 800, 4000), (.12, play(bell, .07, "D5 F#5 A5 D6+A6"))), 1),
    "sonar": lambda: room(repeat(2, 1.4, lambda: strike(tone(1.1, 1175), .008)), 2, .6),
    "star": lambda: room(mix(.6 * thud(200), play(bell, .04, "G5 G6"), .12 * sparkle(.25)), .7),
    "supplies": lambda: mix(.4 * whoosh(.4, 500, 1800), repeat(6, .06, lambda: click(chance(400, 800)), .03)),
    "unlock": lambda: room(mix(.4 * whoosh(.3, 500, 3500), (.25, .8 * drum(98)), (.25, .15 * sparkle(.8)),
                               (.25, .6 * play(brass, .11, "F4+A4+C5 G4+B4+D5 G4+C5+E5:6"))), 1.4, .35),
}

# Engines, boots and horns.
MACHINES = {
    "advance": advance,
    "air_call": lambda: mix(.3 * fade(noise(.14, 700, 3200), .005, .02), (.15, morse(".- .-", 1050, .04)),
                            (.8, .3 * strike(noise(.25, 700, 3200)))),
    "helicopter_enter": lambda: shape(rotor(2.4, 14, 14, 13), 0, .7, 1, .6, 0),
    "helicopter_flight": lambda: fade(rotor(8, 13, 13.5, 13), .4, 2),
    "helicopter_land": lambda: shape(rotor(3.5, 13, 12, 8, 4), 1, 1, .5, 0),
    "helicopter_start": lambda: shape(rotor(3.5, 4, 9, 13, 14), .2, .8, 1, .6, 0),
    "launcher_raise": lambda: mix(.3 * servo(.6, 180, 290, 300), (.56, clank(340)), (.6, .3 * steam(.35))),
    "plane_pass": lambda: propeller(2.6, 98),
    "reels": reels,
    "rifle_ready": lambda: room(mix(steps(1, 0), (.16, clank(1100, .08)), (.2, .2 * whoosh(.1, 2000, 3500)),
                                    (.31, clank(800, .12))), .3),
    "rotor_rev": lambda: shape(rotor(1.1, 11, 16, 15), .4, 1, .7, 0),
    "shibingruchang": lambda: shape(steps(7, .25), .5, 1, 1, .4),
    "ship_arrive": lambda: mix(wave(3), .35 * shape(engine(3, 15, 13, 9), 0, 1, .7, 0),
                               (.4, room(ship_whistle(.9), 1.6, .4))),
    "ship_bell": ship_bell,
    "ship_horn": lambda: mix(room(mix(ship_whistle(.35), (.55, ship_whistle(1.1))), 1.8, .4), .3 * wave(3)),
    "squadron": lambda: mix(*((.2 * i, propeller(3, note)) for i, note in enumerate((84, 93, 101)))),
    "tangkeruchang": lambda: shape(mix(engine(2.2, 26, 38, 40, 27), .7 * tracks(2.1)), .1, .8, 1, .7, 0),
    "tank_rev": lambda: shape(mix(engine(1.1, 22, 46, 38, 24), .4 * tracks(1)), .5, 1, .7, 0),
    "truck_enter": lambda: mix(shape(engine(2, 44, 62, 56, 34), .1, .8, 1, .5, 0), (1.5, .4 * steam(.6))),
}

# Shots, hits, and what frames a battle.
COMBAT = {
    "air_burst": lambda: room(mix(blast(.7, 130), .3 * clank(900)), .9),
    "barrage": lambda: room(repeat(8, .2, lambda: blast(1.1) * chance(.5, 1), .12), 1.3),
    "battle_drums": lambda: room(mix(drum(), (.3, drum()), (.6, .35 * repeat(6, .05, snare)), (.9, drum(73))), 1.2),
    "bombing_run": bombing_run,
    "bullet_hits": lambda: room(repeat(3, .09, lambda: clank(chance(1100, 1700), .16), .03), .4),
    "clash": lambda: room(mix(.5 * whoosh(.25, 400, 3000), (.22, clank(310, 1.2)), (.22, blast(.8)),
                              (.22, .5 * play(brass, .6, "D3+A3+D4"))), 1.3, .3),
    "defeat": defeat,
    "explosion": lambda: room(mix(muffle(blast(2.2, 55), 900), (.2, .25 * blast(1.2)), (.3, .2 * debris(1.4))), 1.4, .3),
    "fall": lambda: mix(.5 * whoosh(.2, 900, 400), (.14, thud(120)), (.15, .3 * strike(noise(.25, 500, 2500), .02)),
                        (.3, .4 * thud(170))),
    "helicopter_fire": lambda: room(mix(.7 * burst(4, .055, 1.2), .6 * rocket(.6)), .7),
    "hit": lambda: room(mix(.6 * blast(.6, 110), clank(780, .35), (.06, .5 * debris(.5))), .6),
    "missile_launch": lambda: room(mix(blast(1.2, 50), (.1, 1.3 * rocket(3.4)), thunder(3.6)), 1.5),
    "naval_gun": lambda: room(mix(muffle(blast(1.4, 62), 480), .1 * strike(noise(.1, 500, 3000), .0007)), 2, .25),
    "rocket": lambda: room(rocket(1.1), .7),
    "rocket_salvo": lambda: room(repeat(4, .16, lambda: rocket(.9), .03), .9),
    "shell_splash": lambda: room(mix(muffle(blast(1), 900), (.08, .5 * strike(noise(1.5, 900, 6000), .12))), 1),
    "shibinggongji": lambda: room(repeat(3, .3, lambda: burst(3, .07)), .7),
    "tankegongji": lambda: room(mix(.35 * blast(.4, 150), 1.2 * strike(noise(.16, 1500, 7500), .0005), (.42, .1 * clank(900, .15))),
                                .7, .2),
    "victory": victory,
}

# Far away, under everything else.
SURROUNDINGS = {
    "battlefield": battlefield,
    "far_horn": lambda: mix(.4 * wave(6), (.8, room(muffle(ship_whistle(1.8), 600), 3, .9))),
    "gulls": lambda: mix(wave(5), (.8, room(.3 * repeat(4, .42, gull, .1), 1)), (3.1, .15 * repeat(2, .4, gull))),
    "siren": siren,
    "shower": lambda: mix(fade(rain(8), 2.5, 3.5), (1.5, .9 * thunder(5))),
    "world_sea": world_sea,
    "zhuchengchangjing": lambda: mix(wave(4.5), (.7, room(.2 * repeat(3, .4, gull, .1), 1)),
                                     (1.5, .12 * shape(engine(3, 30, 36, 30), 0, 1, 0))),
}

# Each group with its loudness in decibels.
GROUPS = [(TOUCHES, -25), (SIGNALS, -20), (MACHINES, -20), (COMBAT, -18), (SURROUNDINGS, -26)]
