"""The alarm over the sea, and the great rocket's strike."""

import numpy as np

from battle import DUST, SOOT, fireball, smoke, sparks
from effects import FOAM, Effect, Movie
from frame import ORANGE, RED, TURN, bump, clouds, ease_out, ramp, scatter, swell


def alarm_waves(f):
    """Circles that run out over the water, seen from the camera's height."""
    out = np.hypot(f.x, 2 * f.y)
    for step in range(3):
        age = (f.t + step) / 3
        f.shine((1.6 * bump(out - 94 * age, 2.6) + .5 * bump(out - 94 * age + 5, 8)) * swell(.12 + .88 * age), RED)
    f.shine((.5 + .3 * np.cos(f.t * TURN)) * bump(out, 20), RED)


def hot_ground(f):
    """A round glow; the client flattens it."""
    f.shine((.9 + .35 * np.cos(f.t * TURN)) * bump(f.radius, 46) + 1.3 * bump(f.radius - 92 * f.t, 6) * swell(.1 + .9 * f.t), RED)


def jet(f):
    """A flame that stands on the foot of the frame and never ends."""
    up = (f.y + f.height / 2 - 4) / (f.height - 12)
    flicker = 1 + .1 * np.sin(f.t * TURN) + .06 * np.sin(f.t * 2 * TURN + 6 * up)
    lumps = clouds(f.x, f.y - f.height * f.t, 6, 4) * (1 - f.t) + clouds(f.x, f.y - f.height * (f.t - 1), 6, 4) * f.t
    width = (3.2 + 5 * np.sin(np.pi * np.clip(up, 0, 1) ** .6)) * flicker
    f.shine(ramp(up, -.03, .03) * ramp(up, 1, .25) * (6 * bump(f.x + 1.2 * lumps, width * .7) + .8 * bump(f.x, width * 1.8)),
            (1, .47, .13))


def great_blast(f):
    """A fireball that climbs on its stem out of a wall of spray. The sea lies 120 below the middle."""
    sea = -120
    lumps = clouds(f.x, f.y * 1.5, 12, 3)
    out = np.hypot(f.x, (f.y - sea) * 2.3) - 170 * ease_out(f.t * 1.1 + .05) + 6 * lumps
    f.paint(.8 * bump(out + 8, 9 + 16 * f.t) * (1 - f.t) ** 1.2, FOAM)
    rise = ease_out(f.t * .9)
    rolling = clouds(f.x, f.y - 60 * f.t, 14, 6)
    for up, aside, big in scatter(16, 3, 4):
        high = up * 170 * rise
        smoke(f, (aside - .5) * 34 * (1.3 - up), sea + 8 + high, (18 + 13 * big) * (.5 + .7 * rise), rolling,
              SOOT * 1.2 + DUST * .35 * (1 - up), ramp(f.t, 0, .16) * ramp(f.t, 1, .6))
    f.shine(1.8 * bump(f.x, 15) * ramp(f.y, sea - 4, sea + 20) * ramp(f.y, sea + 10 + 190 * rise, sea + 90 * rise) * ramp(f.t, .5, .1) * ramp(f.t, 0, .05),
            ORANGE)
    fireball(f, 0, sea + 14, 84, 16, 7, cooling=1.5)
    for x, up, size, seed in ((-52, 52, 62, 12), (54, 50, 60, 3), (-22, 66, 74, 5), (26, 68, 76, 9)):
        fireball(f, x * (.3 + .9 * rise), sea + up, size, 118, seed, cooling=1.06)
    sparks(f, 0, sea + 40, 34, 190, 8, spread=.7)
    f.shine(6 * bump(f.distance(0, sea + 40), 62) * ramp(f.t, .1, 0), (1, .86, .62))


ANIMATIONS = {
    "guide_alert": Effect(alarm_waves, 216, 112, 8),
    "guide_alert2": Effect(hot_ground, 216, 216, 8),
    "effect/atk_tube_tail": Effect(jet, 36, 96, 5, margin=3),
}

MOVIES = {
    "94100002": Movie(Effect(great_blast, 390, 390, 20, margin=14), frame_rate=12, scale=2),
}
