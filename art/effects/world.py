"""What burns and shimmers on the objects of the world map. The client enlarges all of it."""

import numpy as np

from battle import GLOWS, HEATS, SOOT, smoke
from effects import FOAM, Effect
from frame import BLUE, ICE, ORANGE, TURN, bump, clouds, ramp, scatter, swell


def shield(f):
    """A dome over a base. The ground lies 10 below the middle of the frame, and a band of light climbs from it."""
    up = f.y + 10
    out = np.hypot(f.x / 66, up / np.where(up > 0, 52, 33))
    inside = ramp(out, 1.02, .98)
    f.shine(inside * (.05 + .55 * out ** 7) * ramp(up, -60, 10) + .2 * bump(out - 1, .05), BLUE)
    f.shine(.3 * bump(out - .99, .02) + .3 * bump(np.hypot((f.x + 26) / 15, (up - 33 - .45 * (f.x + 26)) / 5), 1), ICE)
    height = f.t * .98
    radius = 66 * np.sqrt(1 - height ** 2)
    band = (np.hypot(f.x, 2 * (up - 44 * height)) - radius) * inside + 99 * (1 - inside)
    f.shine(.45 * bump(band, 2.2) * swell(f.t) * ramp(up - 44 * height, 12, -6), ICE)


def burning(f):
    """Flames 56 below the middle of the frame, under their smoke."""
    lumps = clouds(f.x, f.y, 9)
    for step in reversed(range(9)):
        age = (f.t + step) / 9
        smoke(f, 22 * age ** 2 + 3 * np.sin(age * 9), -42 + 96 * age, 12 + 17 * age, lumps, SOOT * (1 + age),
              .9 * ramp(age, 0, .1) * ramp(age, 1, .35))
    for x, foot, size, phase in ((-17, -58, .62, .3), (18, -60, .7, .65), (0, -62, 1, 0)):
        up = (f.y - foot) / (52 * size * (1 + .14 * np.sin((f.t + phase) * 2 * TURN)))
        sway = 5 * size * up * np.sin(up * 6 - (f.t + phase) * TURN)
        width = 15 * size * np.sqrt(np.clip(up + .14, 0, 1)) * np.clip(1 - up, 0, 1) * 2 + 1e-3
        depth = 1 - np.abs(f.x - x - sway) / width
        heat = .36 + .62 * depth * (1 - np.clip(up, 0, 1)) + .06 * lumps
        f.paint(ramp(depth, 0, .3), np.dstack([np.interp(heat, HEATS, channel) for channel in GLOWS.T]))
    f.shine(.35 * bump(f.distance(0, -50), 24), ORANGE)
    for phase, side in scatter(6, 2):
        age = (f.t + phase) % 1
        f.shine(2.5 * bump(f.distance((side - .4) * 50 * age, -40 + 60 * age), 1) * (1 - age), ORANGE)


def world_edge(f):
    """A curtain of light on a line that falls to the right. It repeats after the side of a tile, and thins out at both
    ends by as much as its neighbours add."""
    side = 200 / 2.4
    up = f.y + f.x / 2 + 8.5
    along = f.x / side * TURN
    folds = .75 + .25 * np.sin(5 * along + f.t * TURN) * np.sin(2 * along - f.t * TURN)
    share = ramp(np.abs(f.x), side / 2 + 2, side / 2 - 2)
    f.shine(share * (1.1 * bump(up, 1) + .8 * folds * np.exp(-np.abs(up) / 8) * ramp(up, -2, 0) * ramp(up, 26, 10)),
            (1, .42, .2))
    f.paint(share * .3 * bump(up + 1.5, 1.5) * folds, FOAM)


ANIMATIONS = {
    "protect_ef": Effect(shield, 144, 96, 12, margin=1),
    "guide_fire3": Effect(burning, 96, 160, 8),
    "edge_effect": Effect(world_edge, 88, 80, 8, margin=0),
}
