"""The fire, smoke and foam of a battle. The client lays each frame's middle on a fixed point, so the places of muzzles
and flames inside the frames are chosen to fit."""

from functools import partial

import numpy as np

from effects import FOAM, Effect
from frame import GOLD, ORANGE, TURN, bump, clouds, ease_out, ramp, scatter, swell

HEATS = [0, .16, .34, .56, .8, 1.05]
GLOWS = np.array([(.17, .155, .15), (.3, .13, .08), (.8, .2, .04), (1, .52, .08), (1, .84, .34), (1, 1, .9)])
DUST, SOOT, STEAM = np.array([(.66, .57, .44), (.2, .19, .19), (.93, .92, .89)])


def billow(f, x, y, radius, lumps):
    """A ball of smoke: how deep inside it each point lies, and how much light from the upper left it gets."""
    depth = 1 - f.distance(x, y) / radius + .2 * lumps
    return depth, np.clip(.5 + .36 * (f.y - y - .7 * (f.x - x)) / radius + .16 * lumps, 0, 1)


def smoke(f, x, y, radius, lumps, colour, density):
    depth, lit = billow(f, x, y, radius, lumps)
    f.paint(density * ramp(depth, 0, .55), colour * (.66 + .5 * lit)[..., None])


def fireball(f, x, y, size, rise, seed, cooling=1.5):
    """Billows that burst from a point, climb, cool to smoke from the outside in, and thin out."""
    growth = .3 + .7 * ease_out(f.t * 1.25 + .06)
    lift = rise * f.t
    lumps = clouds((f.x - x) / growth, (f.y - y - lift) / growth - size * .3 * f.t, size / 5.5, seed)
    thinning = ramp(lumps * .12 + .98 - f.t, 0, .55)
    for inwards, big, late in scatter(24, 3, seed):
        angle, far = inwards * 57 + seed, size * .66 * (1 - inwards) ** .55 * growth
        up = far * np.cos(angle)
        centre = x + far * np.sin(angle), y + up * (1.05 if up > 0 else .4) + lift * (.4 + .8 * late)
        depth, lit = billow(f, *centre, size * (.24 + .16 * big) * growth, lumps)
        heat = 1.02 - cooling * f.t - .42 * far / size + .46 * depth + .13 * lumps
        colour = np.dstack([np.interp(heat, HEATS, channel) for channel in GLOWS.T])
        f.paint(ramp(depth, 0, .2 + .35 * f.t) * thinning, colour + (lit ** 2 * .34 * ramp(heat, .34, 0))[..., None])
    out = f.distance(x, y) / size
    f.shine(.6 * bump(out, .8) * ramp(f.t, .45, 0) + 4 * bump(out + .08 * lumps, .48) * ramp(f.t, .1, 0), (1, .5, .14))


def sparks(f, x, y, count, reach, seed, towards=0, spread=1):
    """Glowing splinters on falling paths. `towards` and `spread` are in turns."""
    for angle, far, life in scatter(count, 3, seed):
        angle = (towards + (angle - .5) * spread) * TURN
        path = [(x + way * np.sin(angle), y + way * np.cos(angle) - .45 * reach * t * t)
                for t in (f.t + .02, f.t + .1) for way in [reach * (.45 + .55 * far) * (1 - np.exp(-4 * t))]]
        f.shine(4 * bump(f.stroke(path), .8) * ramp(f.t, .4 + .45 * life, .15), GOLD)


def clods(f, x, y, count, reach, seed):
    """Earth and scrap that are thrown up and fall back."""
    for across, high, big in scatter(count, 3, seed):
        t = f.t + .06
        at = x + (across - .5) * 2 * reach * t ** .7, y + reach * (.5 + .7 * high) * 3.4 * t * (.9 - t)
        f.paint(ramp(f.distance(*at), 1.6 + 2 * big, .6 + 2 * big) * ramp(f.t, .9, .65), (.13, .11, .09))


def dust_ring(f, x, y, reach, seed):
    """The blast runs out along the ground."""
    lumps = clouds(f.x, f.y * 1.6, 9, seed)
    ring = np.hypot(f.x - x, (f.y - y) * 2) - reach * ease_out(f.t + .14) + 4 * lumps
    f.paint(.62 * bump(ring + 6, 7 + 12 * f.t) * (1 - f.t) ** 1.3, DUST * (1 + .1 * lumps)[..., None])


def destruction(f):
    dust_ring(f, 0, -20, 104, 2)
    clods(f, 0, -10, 16, 100, 4)
    fireball(f, 0, -6, 80, 38, 5, cooling=1.3)
    sparks(f, 0, 0, 26, 128, 6, spread=.66)


def missile_impact(f):
    dust_ring(f, -4, -18, 72, 3)
    clods(f, -4, -12, 12, 72, 8)
    fireball(f, -4, -8, 56, 24, 9)
    sparks(f, -4, -4, 14, 86, 2, spread=.55)


def shell_impact(y, towards, f):
    """The splinters fly on in the direction of the shell."""
    fireball(f, 0, y, 46, 14, 11 + y, cooling=1.7)
    f.glint(0, y, 62 * ramp(f.t, .2, 0))
    sparks(f, 0, y, 18, 76, 3, towards, .5)


def grenade_impact(f):
    dust_ring(f, -6, -12, 36, 5)
    fireball(f, -6, -4, 32, 10, 14, cooling=1.8)
    sparks(f, -6, -4, 9, 46, 7, spread=.6)


def ricochets(f):
    for number, (phase, across, up) in enumerate(scatter(7, 3, 4)):
        x, y, age = (across - .5) * 60, (up - .5) * 40, (f.t - phase * .55 + .12) / .45
        if 0 < age < 1:
            f.glint(x, y, 26 * (1 - age))
            f.shine(2.2 * bump(f.distance(x, y), 9) * (1 - age), ORANGE)
    sparks(f, 0, 0, 16, 58, 9)


def burning(f):
    """Shown at twice its size. The wreck lies 20 below the middle."""
    drift = [clouds(f.x, f.y - 24 * (f.t - back), 5, 3) for back in (0, 1)]
    lumps = drift[0] * (1 - f.t) + drift[1] * f.t  # so the last frame leads into the first
    for step in reversed(range(8)):
        age = (f.t + step) / 8
        smoke(f, 13 * age ** 2 + 1.5 * np.sin(age * 9), -16 + 58 * age, 5.5 + 11 * age, lumps, SOOT * (1 + .9 * age),
              .8 * ramp(age, 0, .1) * (1 - age) ** 1.2)
    for x, height, phase in ((-5, 10, 0), (4.5, 8, .6), (0, 15, .3)):
        up = (f.y + 21) / (height * (1 + .2 * np.sin((2 * f.t + phase) * TURN)))
        across = f.x - x - 1.3 * up * np.sin((up * .7 - 2 * f.t + phase) * TURN)
        f.shine(2.6 * bump(across, 2.9 * np.clip(1.05 - up, .05, 1)) * ramp(up, -.15, .12) * ramp(up, 1.05, .3), ORANGE)
    f.shine(.3 * bump(np.hypot(f.x, (f.y + 19) * 1.5), 11), ORANGE)


def muzzle_blast(f):
    """Points up; the muzzle is 42 below the middle."""
    out = f.y + 42
    lumps = clouds(f.x, f.y - 20 * f.t, 7, 6)
    for along, aside, big in scatter(9, 3, 2):
        way = ease_out(f.t + .2)
        smoke(f, (aside - .5) * 34 * way * (.4 + along), -38 + 62 * along * way, (8 + 9 * big + 6 * along) * (.5 + .7 * way),
              lumps, STEAM * .92, .6 * ramp(f.t, -.12, .15) * (1 - f.t) ** 1.5)
    flash = ramp(f.t, .3, 0)
    width = 1.5 + 13 * np.sin(np.pi * np.clip(out / 76, 0, 1) ** .65)
    f.shine(flash * 7 * bump(f.x + 2 * lumps, width * .62) * ramp(out, -3, 3) * ramp(out, 78, 14), (1, .5, .12))
    for side in (-1, 1):
        f.shine(flash * 4 * bump(f.stroke([(0, -40), (side * 22, -28)]), 3) * ramp(np.abs(f.x), 25, 4), (1, .5, .12))
    f.shine(flash * .7 * bump(f.distance(0, -20), 28), ORANGE)


def back_blast(nozzle, ground, f):
    """The jet of a launcher, and the cloud where it strikes the ground."""
    lumps = clouds(f.x, f.y - 14 * f.t, 8, 8)
    for along, aside, big in scatter(12, 3, 5):
        way = ease_out(f.t + .12)
        smoke(f, ground[0] + (along - .5) * 84 * way, ground[1] + (aside - .35) * 30 * way + 12 * f.t,
              (12 + 11 * big) * (.45 + .7 * way), lumps, STEAM * .6 + DUST * .4, .75 * (1 - f.t) ** 1.1)
    flicker = ramp(f.t, .8, .45) * (1 + .3 * np.cos(f.t * 28))
    jet = f.stroke([nozzle, ground]) + 2 * lumps
    reach = f.distance(*nozzle) / np.hypot(*np.subtract(nozzle, ground))
    f.shine(flicker * (5 * bump(jet, 3 + 6 * reach) * ramp(reach, 1.25, .1) + .6 * bump(f.distance(*ground), 22)), (1, .48, .12))


def tracers(calibre, f):
    """A stream of bullets from the foot of the frame to its top."""
    behind = (f.t - f.y / 88) % 1
    streak = np.exp(-5 * behind) * ramp(behind, 0, .04)
    f.shine(streak * (9 * bump(f.x, 1.3 * calibre) + 1.6 * bump(f.x, 4 * calibre)), GOLD)
    f.shine((3.5 + 2.5 * np.cos(2 * TURN * f.t)) * bump(np.hypot(f.x * 2.2 / calibre, f.y + 156), 13), (1, .55, .16))


def pod_flash(f):
    """A rocket leaves its pod: fire at both ends."""
    lumps = clouds(f.x, f.y - 10 * f.t, 6, 3)
    smoke(f, 0, 4 * f.t, 8 + 8 * f.t, lumps, STEAM, .5 * swell(f.t))
    f.shine((1 - f.t) ** 1.5 * 6 * bump(np.hypot(f.x * 2.4, f.y) + 2 * lumps, 15), (1, .5, .12))


def gun_flicker(f):
    """A small gun that never stops; it points up from the foot of the frame."""
    f.shine(ramp(f.t, .5, 0) * 6 * bump(np.hypot(f.x * 2, f.y + 10), 7), (1, .5, .12))
    f.shine(5 * bump(np.hypot(f.x * 4, f.y + 4 - 42 * f.t), 5), GOLD)


def beam(f):
    """The adjutant's gun: a streak of light from the foot of the frame to its top, which is stretched to the target."""
    left, lumps = (1 - f.t) ** 1.4, clouds(f.x, f.y * .4 - 60 * f.t, 5, 4)
    f.shine(left * (11 * bump(f.x + 1.2 * lumps * f.t, 1.6 + 1.5 * f.t) + 1.5 * bump(f.x, 6)), (1, .62, .2))


def beam_impact(f):
    fireball(f, 0, 0, 27, 8, 6, cooling=1.9)
    f.glint(0, 0, 52 * ramp(f.t, .35, 0))
    f.shine(2.5 * bump(f.radius - 8 - 34 * ease_out(f.t), 2.2) * (1 - f.t) ** 1.5, GOLD)
    sparks(f, 0, 0, 14, 66, 5)


def ship_blast(f):
    """The water is torn up round the burning hull."""
    lumps = clouds(f.x, f.y * 1.5, 8, 7)
    ring = np.hypot(f.x, (f.y + 16) * 2.2) - 84 * ease_out(f.t + .1) + 4 * lumps
    f.paint(.85 * bump(ring, 4 + 6 * f.t) * (1 - f.t), FOAM)
    for along, high, wide in scatter(7, 3, 9):
        x, top = (along - .5) * 96, (30 + 44 * high) * np.sin(np.pi * np.clip(f.t * 1.1 + .12, 0, 1))
        column = bump(f.x - x - 3 * lumps, 4 + 4 * wide) * ramp(f.y, top - 16, top - 30) * ramp(f.y + .004 * f.x ** 2, -30, -4)
        f.paint(.75 * column * ramp(f.t, 1, .6), FOAM)
    fireball(f, 0, -4, 54, 26, 12, cooling=1.4)
    sparks(f, 0, 0, 16, 90, 4, spread=.7)


def jet_smoke(f):
    """Streams down from a missile's nozzle, and loops."""
    lumps = sum(clouds(f.x, f.y + 20 * (f.t - back), 5, 6) * share for back, share in ((0, 1 - f.t), (1, f.t)))
    down = (30 - f.y) / 60
    f.paint(.6 * bump(f.x + 1.5 * lumps, 2 + 6 * down) * ramp(down, 0, .1) * ramp(down, 1, .4), STEAM)
    f.shine(6 * bump(np.hypot(f.x * 2.6, f.y - 24) + lumps, 9), (1, .5, .13))


def whale(f):
    """A back rises out of the water, blows, and dives."""
    up, blow = swell(f.t * 1.05), swell((f.t - .12) * 1.5)
    water = -18 + .004 * f.x ** 2
    above = ramp(f.y, water - 1, water + 1.5)
    lit = ramp(f.y - .25 * f.x, -16, 12)
    back = np.hypot((f.x - 2) / 31, (f.y + 18) / (1 + 20 * up))
    fin = np.abs(f.x + 17 + .5 * (f.y + 4)) / 6 + np.abs(f.y + 22 - 24 * up) / 9
    for shape in (fin, back):
        f.paint(ramp(shape, 1.05, .95) * above * ramp(up, 0, .15), np.array((.13, .2, .27)) * (1 + 1.3 * lit)[..., None])
    spout = f.y + 18 - 20 * up
    f.paint(.85 * blow * bump(f.x - 15, 1.5 + .13 * spout.clip(0)) * ramp(spout, -2, 3) * ramp(spout, 34, 14), FOAM)
    for side, high in ((-1, 24), (1, 27), (-.3, 32), (.5, 33)):
        f.paint(.7 * blow * bump(f.distance(15 + side * 11, high - 18 + 16 * up - 10 * f.t), 4.5), FOAM)
    ring = np.hypot((f.x - 2) / (30 + 8 * f.t), (f.y + 18) / (7 + 3 * f.t)) - 1
    f.paint(.75 * bump(ring, .13) * ramp(f.y, -12, -17) * swell(.1 + f.t * .88), FOAM)


def practice_sea(f):
    """Passes by for ever: its left edge joins the right one."""
    turn = f.x / f.width * TURN
    depth = sum(np.sin(k * turn + 2 * np.sin(f.y / size + k)) * np.cos(f.y / size - k) / k
                for k, size in ((1, 170), (2, 110), (3, 74), (4, 50)))
    deep, shallow = np.array((.045, .21, .31)), np.array((.065, .3, .4))
    f.paint(np.ones_like(f.x), deep + (shallow - deep) * (.5 + .3 * depth)[..., None])
    for along, up, big in scatter(420, 3, 3):
        y = f.y - (up - .5) * f.height
        rows = np.flatnonzero(np.abs(y[:, 0]) < 9)
        x = (f.x[rows] - along * f.width) % f.width - f.width / 2
        crest = bump(y[rows] + 2.5 * np.cos(x / (12 + 10 * big)) - 1, 1.1) * bump(x, 12 + 26 * big)
        cover = np.zeros_like(f.x)
        cover[rows] = (.1 + .22 * big) * crest
        f.paint(cover, FOAM)


def crossed_swords(f):
    """The sign of a running battle: two blades clash before a red disc."""
    f.paint(ramp(f.radius, 14.5, 13.5), (.95, .76, .34))
    f.paint(ramp(f.radius, 12.8, 11.8), np.array((.72, .13, .08)) * (.9 + f.y / 50)[..., None])
    lean = (.125 + .03 * np.cos(f.t * TURN)) * TURN
    for side in (-1, 1):
        along = side * f.x * np.sin(lean) + f.y * np.cos(lean)
        across = side * f.x * np.cos(lean) - f.y * np.sin(lean)
        blade = np.maximum(np.abs(across) - np.minimum(2.2, (18 - along) * .45), -7 - along)
        guard = np.maximum(np.abs(across) - 5, np.abs(along + 8) - 1.2)
        hilt = np.minimum(guard, np.maximum(np.abs(across) - 1.3, np.abs(along + 12) - 3.6))
        f.paint(ramp(np.minimum(blade, hilt), 1.6, .6), (.12, .08, .06))
        f.paint(ramp(blade, .5, -.5), np.array((.9, .94, 1)) * (.88 + .12 * np.sign(across))[..., None])
        f.paint(ramp(hilt, .5, -.5), (1, .78, .3))
    f.glint(0, 2, 12 * swell(f.t * 2.2))


def shells(noses, calibre, f):
    """Tracers from one barrel, each on the heels of the other."""
    for nose in noses:
        behind = nose - f.y
        tail = ramp(behind, -6, 0) * np.exp(-np.abs(behind) * len(noses) / 20)
        f.shine(tail * (12 * bump(f.x, 2 * calibre) + 1.6 * bump(f.x, 5.5 * calibre)), (1, .52, .14))


def casing(f, nose, tail, radius, colour):
    """A round body with a pointed nose, and fins."""
    f.paint(ramp(np.abs(f.x) - radius - .55 * (tail + 3 * radius - f.y), .5, -.5) * ramp(f.y, tail - .5, tail + .5), colour * .5)
    width = radius * np.clip((nose - f.y) / (3 * radius), 0, 1) ** .55
    body = ramp(np.abs(f.x) - width, .5, -.5) * ramp(f.y, tail - .5, tail + .5) * ramp(f.y, nose + .5, nose - .5)
    f.paint(body, colour * (.55 + .8 * bump(f.x + radius * .35, radius * .6))[..., None])


def rocket(length, radius, f):
    casing(f, length, 0, radius, np.array((.6, .63, .58)))
    f.shine(ramp(f.y, 2, -1) * np.exp(-np.abs(f.y) / length * 2.4) * (9 * bump(f.x, radius * .7) + 1.5 * bump(f.x, radius * 2)), (1, .5, .13))


def bomb(f):
    casing(f, 16, -15, 5, np.array((.33, .37, .3)))
    f.paint(bump(f.y - 4, 1.2) * ramp(np.abs(f.x), 5, 4), (.9, .72, .2))


def trail(density, f):
    """Long, so that the puffs of a fast shot join."""
    lumps = clouds(f.x, f.y, 5, 2)
    cover = bump(np.hypot(f.x / f.width, f.y / f.height), .27) * (1 + .25 * lumps)
    f.paint(density * cover, STEAM * (.95 + .06 * lumps)[..., None])


def churn(f, along, across):
    """Noise that streams astern, and loops."""
    return sum(clouds(along + 12 * (f.t - back), across * 1.6, 3, 4) * share for back, share in ((0, 1 - f.t), (1, f.t)))


def wake(f):
    """Of a ship that sails to the right; shown at four times its size."""
    astern, lumps = 44 - f.x, churn(f, f.x, f.y)
    spread = np.abs(f.y + 2 - .09 * f.x) - 1 - 1.7 * np.abs(astern) ** .52
    waves = bump(spread + .8 * lumps, 1.5 + astern.clip(0) / 36) * ramp(astern, -2, 2) * ramp(astern, 118, 30)
    screws = bump(f.y + 2 - .09 * f.x, 6) * ramp(astern, 56, 76) * ramp(astern, 122, 84)
    f.paint((waves + screws) * (.85 + .4 * lumps), (1, 1, 1))


def ripples(f):
    """Round a hull at rest that points to the upper right."""
    x, y = f.x - 4, f.y - 2
    along, across = .84 * x + .54 * y, .84 * y - .54 * x
    out, lumps = np.hypot(along / 3.3, across), churn(f, along, across)
    for step in range(2):
        age = (f.t + step) / 2
        f.paint(bump(out - 8 - 6 * age + .5 * lumps, .9) * swell(age) * (.62 + .3 * lumps), FOAM)


ANIMATIONS = {
    "effect/atk_comm_dead": Effect(destruction, 240, 250, 14, margin=10),
    "effect/atk_comm_dead_yan": Effect(burning, 60, 116, 10),
    "effect/atk_tube_yan_1": Effect(muzzle_blast, 84, 116, 6),
    "effect/tank_atk_hurt_1": Effect(partial(shell_impact, 20, -1 / 3), 140, 150, 8),
    "effect/tank_atk_hurt_2": Effect(partial(shell_impact, 0, 1 / 6), 140, 130, 8),
    "effect/soldier_atk_hurt": Effect(grenade_impact, 100, 90, 7),
    "effect/fly_atk_hurt": Effect(ricochets, 116, 104, 7),
    "effect/car_atk_hurt": Effect(missile_impact, 170, 170, 11, margin=8),
    "effect/car_penhuo_1": Effect(partial(back_blast, (14, 46), (-14, 12)), 156, 120, 10, margin=8),
    "effect/car_penhuo_2": Effect(partial(back_blast, (-14, 10), (18, -2)), 160, 110, 10, margin=8),
    "effect/fly_bullet": Effect(partial(tracers, 1), 24, 350, 4),
    "effect/soldier_bullet": Effect(partial(tracers, 2.4), 44, 350, 4),
    "effect/fly_penhuo": Effect(pod_flash, 36, 60, 5),
    "effect/flyHurt_effect": Effect(beam, 30, 100, 5, margin=0),
    "effect/adjutant_atk_hurt": Effect(beam_impact, 110, 110, 7),
    "effect/Monster_die": Effect(ship_blast, 200, 170, 12, margin=8),
    "effect/fly_tail_smoke": Effect(jet_smoke, 26, 60, 6, margin=2),
    "effect/whale_effect": Effect(whale, 104, 84, 14),
    "seaWar/fire": Effect(gun_flicker, 24, 72, 6, margin=2),
    "seaWar/missile_smoke": Effect(partial(back_blast, (0, 6), (0, -8)), 110, 70, 8, margin=8),
    "wild_war_effect": Effect(crossed_swords, 40, 40, 8, margin=2),
    "tuowei": Effect(wake, 156, 64, 6),
    "tingxia_shuihua": Effect(ripples, 100, 72, 8),
}

PICTURES = {
    "image/commanderList/adjutant_tile": Effect(beam, 30, 100, margin=0),
    "image/commanderList/fly_bullet": Effect(partial(rocket, 30, 4.4), 28, 66, margin=2),
    "image/commanderList/tank_bullet_double": Effect(partial(shells, [24, -6], 1.5), 34, 84),
    "image/commanderList/smallGame/sea": Effect(practice_sea, 640, 1136, margin=0),
    "fight/bullet/tank_bullet": Effect(partial(shells, [16], 1), 24, 80),
    "fight/bullet/tank_bullet_double": Effect(partial(shells, [32, -4], 1.3), 34, 100),
    "fight/bullet/soldier_bullet": Effect(partial(rocket, 12, 2), 16, 36, margin=2),
    "fight/bullet/car_bullet": Effect(partial(rocket, 26, 3.2), 24, 64, margin=2),
    "fight/bullet/bomber_bullet": Effect(bomb, 30, 36, margin=0),
    "fight/bullet/fly_bullet": Effect(partial(rocket, 22, 4.4), 28, 60, margin=2),
    "fight/seaWar/sea_tank_bullet": Effect(partial(rocket, 10, 1.8), 14, 30, margin=2),
    "seaWar/sea_long_bullet": Effect(partial(shells, [22], .7), 16, 56),
    "seaWar/sea_small_bullet": Effect(partial(shells, [10], .5), 12, 28, margin=2),
    "seaWar/smoke_tail": Effect(partial(trail, .75), 22, 22, margin=2),
    "seaWar/smoke_tail_2": Effect(partial(trail, .7), 14, 14, margin=1),
    "effect/soldier_smoke": Effect(partial(trail, .6), 6, 40, margin=1),
    "effect/car_atk_yan": Effect(partial(trail, .62), 18, 44, margin=2),
}
