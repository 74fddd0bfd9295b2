"""Every effect that is light, fire or water. To add one, write a function and give it a line at the end."""

from dataclasses import dataclass
from functools import partial
from typing import Callable

import numpy as np

from frame import (BLUE, GOLD, GREEN, ICE, ORANGE, RED, TURN, VIOLET, bump, clouds, ease_out, ramp, scatter, swell)

WHITE = (1, 1, 1)
FOAM = (.86, .97, 1)


def comets(f, distance, colour):
    """Two lights that chase each other along an edge. They change places in one run, so the loop is seamless."""
    behind = (f.t - 2 * f.angle) % 1
    tail = np.exp(-4 * behind) * ramp(behind, 0, .03)
    f.shine(bump(distance, 1.7) * (.25 + 9 * tail) + bump(distance, 5) * (.12 + 1.3 * tail), colour)


def twinkles(f, count, reach, size, seed=1):
    """Stars that come and go in turn on a ring."""
    for number, (phase, far, big) in enumerate(scatter(count, 3, seed)):
        angle, radius = number * 2.4 + seed, reach * (.7 + .3 * far)
        f.glint(radius * np.sin(angle), radius * np.cos(angle), size * (.6 + .4 * big) * swell((f.t + phase) % 1 * 1.5))


def flying_sparks(f, count, reach, size):
    for angle, far, big in scatter(count, 3):
        radius = reach * (.5 + .5 * far) * ease_out(f.t + .08)
        f.glint(radius * np.sin(angle * TURN), radius * np.cos(angle * TURN), size * (.4 + .6 * big) * swell(f.t ** .7))


def item_edge(colour, f):
    comets(f, f.outline(77, 77, 8), colour)


def reward_star(f):
    """Stars on the rim of an icon, clear of the caption at its foot."""
    for number, (phase, big) in enumerate(scatter(7, 2)):
        angle = (number * 3 % 7 - 3) * .52
        f.glint(30 * np.sin(angle), 3 + 30 * np.cos(angle), 14 * (.6 + .4 * big) * swell((f.t + phase) % 1 * 1.5))


def reward_light(f):
    """A sheen that crosses a round icon above its caption."""
    across = f.x - .6 * f.y - (f.t - .45) * 52
    f.shine((1.3 * bump(across, 3) + .7 * bump(across + 7, 1.2)) * ramp(f.radius, 19, 12) * ramp(f.y, -9, -5), (1, .9, .62))


def active_round(f):
    comets(f, f.radius - 39, GOLD)


def active_light(f):
    f.shine(bump(f.radius - 12 - 12 * ease_out(f.t), 2) * 1.5 * swell(.15 + .85 * f.t), GOLD)


def emblem_glow(f):
    """Leaves the middle clear: the emblem lies under it."""
    halo = .5 * bump(f.radius - 43, 9) * (1 + .25 * np.sin(f.t * TURN)) + 3 * f.rays(68, f.t / 6)
    f.shine(halo * ramp(f.radius, 28, 48), GOLD)
    twinkles(f, 5, 42, 15, seed=2)


def rising_arrows(f):
    for step in range(3):
        age = (f.t + step) / 3
        distance = f.stroke([(x, y - 22 + 44 * age) for x, y in ((-14, -6), (0, 6), (14, -6))])
        f.shine((3 * ramp(distance, 3.5, 2) + .6 * bump(distance, 7)) * swell(age), GOLD)


def burst(f):
    left = (1 - f.t) ** 1.5
    ring = f.radius - 12 - 44 * ease_out(f.t)
    f.shine(6 * bump(f.radius, 10 + 30 * f.t) * left ** 4 + 3 * f.rays(30 + 36 * ease_out(f.t), f.t / 20) * left, GOLD)
    f.shine((2 * bump(ring, 1.6) + .6 * bump(ring + 3, 5)) * left, GOLD)
    flying_sparks(f, 14, 55, 9)


def skill_up(f):
    """Arrows that rise out of a flash."""
    f.shine(3 * bump(np.hypot(f.x, f.y + 25), 14 + 30 * f.t) * (1 - f.t) ** 3, GOLD)
    for step in range(3):
        distance = f.stroke([(x, y - 52 + 16 * step + 56 * ease_out(f.t)) for x, y in ((-20, -8), (0, 8), (20, -8))])
        f.shine((3 * ramp(distance, 3.5, 2) + .6 * bump(distance, 7)) * swell(f.t), GOLD)


def ready_rim(f):
    comets(f, f.outline(102, 100, 8), GOLD)


def level_line(direction, f):
    """A streak with a star at its head, which runs to the right (1) or to the left (-1)."""
    head = (ease_out(f.t + .1) - .56) * f.width
    behind, left = head - direction * f.x, ramp(f.t, 1.1, .5)
    f.shine(ramp(behind, -8, 4) * np.exp(-np.abs(behind) / 150) * (5 * bump(f.y, 1.4) + .8 * bump(f.y, 5)) * left, GOLD)
    f.glint(direction * head, 0, 15 * left)


def level_stars(f):
    for phase, along, height in scatter(7, 3):
        f.glint(along * 120 - 10, (height - .5) * 64, 16 * swell((f.t + phase) % 1 * 1.4))


def level_burst(f):
    left = (1 - f.t) ** 1.5
    f.shine(5 * bump(f.radius, 20 + 50 * f.t) * left ** 4 + 3 * f.rays(60 + 50 * ease_out(f.t), f.t / 20) * left, GOLD)
    flying_sparks(f, 18, 98, 12)


def function_opened(f):
    come_and_go = ramp(f.t, -.1, .15) * ramp(f.t, 1, .55)
    f.shine((2.6 * f.rays(82, f.t / 8) + 1.6 * bump(f.radius, 28)) * come_and_go, GOLD)
    f.shine(1.6 * bump(f.radius - 16 - 58 * ease_out(f.t * 1.6), 1.8) * ramp(f.t, .6, 0), GOLD)
    flying_sparks(f, 16, 70, 8)


def button_glow(f):
    edge = f.outline(270, 56, 10)
    spot = swell((f.t - (f.x + f.y) / 420) % 1) ** 3
    f.shine(bump(edge, 2.6) * (.7 + 4 * spot) + bump(edge, 8) * (.3 + .6 * spot), GOLD)


def bar_sheen(f):
    across = f.x - .5 * f.y - (f.t - .45) * f.width
    f.shine((.6 * bump(across, 16) + .45 * bump(across + 28, 4)) * swell(.1 + .85 * f.t) ** .3, (1, .88, .6))


def bar_flash(f):
    head = (ease_out(f.t * 1.3 + .1) - .55) * f.width
    left = ramp(f.t, 1.05, .4)
    trail = ramp(f.x, head + 10, head - 6) * np.exp(-np.abs(f.x - head) / 110) * (bump(f.y, 12) + 2 * bump(f.y, 2))
    f.shine(1.4 * trail * left, GOLD)
    for along, height, big in scatter(12, 3):
        f.glint((along - .5) * 260, (height - .5) * 16, (6 + 6 * big) * swell((f.t - along * .4) / .6))


def puff(f, x, y, radius, lumps):
    """A ball of smoke: its cover, and how much light from the upper left each point gets."""
    inside = 1 - f.distance(x, y) / radius + .22 * lumps
    return ramp(inside, 0, .22), np.clip(.5 + .45 * (f.y - y - f.x + x) / radius + .2 * lumps, 0, 1)


def explosion(f):
    """Balls of fire that cool to smoke from the outside in."""
    heats, colours = [0, .25, .45, .7, 1], np.array([(.2, .18, .17), (.36, .17, .1), (.9, .3, .06), (1, .72, .2), (1, 1, .85)])
    growth = ease_out(f.t + .2)
    lumps = clouds(f.x / (.6 + .4 * growth), f.y / (.6 + .4 * growth) - 12 * f.t, 9)
    thinning = ramp(lumps * .3 + 1.15 - f.t * 1.15, 0, .55)
    for inwards, size in scatter(18, 2):
        angle, far = inwards * 43, 36 * (1 - inwards) ** .6 * growth
        x, y, radius = far * np.sin(angle), far * np.cos(angle) * .85 + 7 * f.t, (14 + 9 * size) * growth
        cover, lit = puff(f, x, y, radius, lumps)
        heat = 1.2 - 1.45 * f.t - f.radius / (85 * growth) + .3 * (1 - f.distance(x, y) / radius) + .16 * lumps
        colour = np.dstack([np.interp(heat, heats, channel) for channel in colours.T])
        f.paint(cover * thinning, colour + (lit * .22 * ramp(heat, .4, 0))[..., None])
    f.shine(1.2 * bump(f.radius, 36) * ramp(f.t, .45, 0), ORANGE)
    for angle, far in scatter(13, 2, seed=3):
        reach = (22 + 40 * far) * ease_out(f.t * 1.4 + .3)
        trail = [(r * np.sin(angle * TURN), r * np.cos(angle * TURN) - 10 * f.t ** 2) for r in (reach - 4, reach)]
        f.shine(3 * bump(f.stroke(trail), .7) * ramp(f.t, .65, .2), GOLD)


def chimney_smoke(f):
    """The chimney's mouth lies 40 below the middle of the frame."""
    lumps = clouds(f.x, f.y, 7)
    for step in reversed(range(7)):
        age = (f.t + step) / 7
        cover, lit = puff(f, 16 * age ** 2, -40 + 72 * age, 4 + 13 * age, lumps)
        f.paint(.6 * cover * ramp(age, 0, .08) * (1 - age), (.68 + .3 * lit)[..., None] * (1, .98, .95))


def wavelets(f, count, seed):
    """Little crests that rise, drift and sink. They wrap round the frame's edges, so that frames join as tiles."""
    crests = 0
    for number, (along, phase, size) in enumerate(scatter(count, 3, seed)):
        age = (f.t + phase) % 1
        x = (f.x - along * f.width - 3 * age) % f.width - f.width / 2
        y = (f.y - number * .618 * f.height + 2.5 * age) % f.height - f.height / 2
        length = f.width * (.04 + .05 * size)
        crests = crests + bump(y + .5 * np.sin(x * .6 + phase * TURN), .65) * bump(x, length) * swell(age)
    return crests


def open_sea(f):
    """Whole numbers of waves across the frame and over the loop: no seam in space or time."""
    trains = [(1, 3, 1, 0), (-2, 5, 1, .3), (3, 4, 1, .7), (-1, 7, 2, .2), (4, -7, -1, .5)]
    height = sum(np.sin(TURN * (across * f.x / f.width + up * f.y / f.height + speed * f.t + phase))
                 for across, up, speed, phase in trains) / len(trains)
    f.paint(.07 * ramp(height, 0, -.8), (0, .16, .34))
    f.paint(.06 * ramp(height, .1, .8) + .24 * wavelets(f, 13, seed=4), FOAM)


def sea_glitter(f):
    f.paint(.6 * wavelets(f, 34, seed=5), FOAM)
    for along, height, phase in scatter(12, 3):
        f.glint((along - .5) * f.width * .8, (height - .5) * f.height * .7, 4 * swell((f.t + phase) % 1 * 3), WHITE)


def splash(f):
    ring = np.hypot(f.x, (f.y + 3) * 2) - 3 - 10 * f.t
    f.paint(.7 * (bump(ring, 1.1) + .5 * bump(ring + 5, 1) * f.t) * (1 - f.t), FOAM)
    for side in (-1, -.3, .4, 1):
        leap = (11 - 4 * abs(side)) * np.sin(np.pi * (.15 + f.t))
        f.paint(.8 * bump(f.distance(side * (2 + 9 * f.t), leap - 3), .9) * ramp(f.t, .9, .4), FOAM)


def rain_drop(f):
    f.paint(.95 * bump(f.x, 1.8) * ramp(f.y, 34, -22) * ramp(f.y, -32, -26), FOAM)


def screen_drop(f):
    """A drop on the glass: a thin rim, light gathered at its foot, and a wet trail above."""
    edge = np.hypot(f.x * (1 + .3 * ramp(f.y, -20, 8)), (f.y + 14) * .82) - 13
    inside = ramp(edge, .8, -.8)
    f.shine(inside * (.05 + .5 * ramp(edge, -6, 0) * ramp(f.y, -10, -30)) + .2 * bump(edge, 1), ICE)
    f.shine(1.3 * bump(f.distance(-4, -7), 2.2), WHITE)
    f.shine(.1 * bump(f.x - np.sin(f.y / 6), 3) * ramp(f.y, 36, 4) * (1 - inside), ICE)


def lightning(seed, f):
    random = np.random.RandomState(seed)

    def bolt(start, end, strength):
        points = np.array([start, end], float)
        for _ in range(5):  # break each piece in two, and push the break aside
            lengths = np.linalg.norm(np.diff(points, axis=0), axis=1)
            breaks = (points[1:] + points[:-1]) / 2 + np.outer(random.uniform(-1, 1, len(lengths)) * lengths, (.24, .05))
            points = np.insert(points, range(1, len(points)), breaks, axis=0)
        distance = f.stroke(points)
        f.shine(strength * (4 * bump(distance, .5 + .6 * strength) + .55 * np.exp(-distance / 7)), (.55, .66, 1))
        return points

    trunk = bolt((0, 155), (0, -152), 1)
    for number, (x, y) in enumerate(trunk[8:28:4]):
        bolt((x, y), ((-1) ** (number + seed) * random.uniform(30, 58), max(y - random.uniform(50, 90), -150)), .35)


@dataclass
class Effect:
    paint: Callable
    width: int
    height: int
    frames: int = 1
    margin: int = 4  # over which it fades out at the edge


@dataclass
class Movie:
    """An effect with a sheet and a configuration of its own, loaded when it is played."""
    effect: Effect
    frame_rate: int
    scale: int


# Frames NAME_1.png onwards, in the shared sheets.
ANIMATIONS = {
    **{f"itemEffect_{number}": Effect(partial(item_edge, colour), 96, 96, 12)
       for number, colour in enumerate((GOLD, GREEN, BLUE, VIOLET, ORANGE, RED), 1)},
    "reward_star": Effect(reward_star, 96, 96, 20),
    "reward_light": Effect(reward_light, 44, 44, 10),
    "active_round": Effect(active_round, 100, 100, 15),
    "active_light": Effect(active_light, 56, 56, 10),
    "teamLogoEffect": Effect(emblem_glow, 132, 132, 12),
    "levelUpgradeArrow": Effect(rising_arrows, 48, 64, 6),
    "upgradeLevelEffect": Effect(burst, 132, 132, 12),
    "captainUpCompleteRightLine": Effect(partial(level_line, 1), 360, 32, 8, margin=3),
    "captainUpCompleteLeftLine": Effect(partial(level_line, -1), 360, 32, 8, margin=3),
    "captainUpCompleteStar": Effect(level_stars, 256, 96, 6),
    "captainUpCompleteBomb": Effect(level_burst, 220, 220, 8),
    "skillUpgradeComplete": Effect(skill_up, 112, 144, 8),
    "effect/fight_tips": Effect(ready_rim, 124, 124, 12),
    "Btn_unLock": Effect(button_glow, 300, 84, 10),
    "task_light": Effect(bar_sheen, 290, 30, 10, margin=2),
    "task_complete": Effect(bar_flash, 300, 40, 10),
    "guide_explode": Effect(explosion, 132, 132, 8),
    "water_effect": Effect(open_sea, 90, 90, 30, margin=0),
    "floor_rain": Effect(splash, 32, 24, 5, margin=1),
    "building/smoke": Effect(chimney_smoke, 72, 96, 6),
    "building/sea_glitter": Effect(sea_glitter, 192, 112, 20, margin=24),
}

PICTURES = {
    "map/rain": Effect(rain_drop, 8, 64, margin=1),
    "map/screen_rain": Effect(screen_drop, 40, 72),
    "map/lightning1": Effect(partial(lightning, 3), 160, 320, margin=14),
    "map/lightning2": Effect(partial(lightning, 8), 160, 320, margin=14),
}

MOVIES = {
    "94100001": Movie(Effect(function_opened, 164, 164, 24), frame_rate=15, scale=2),
}
