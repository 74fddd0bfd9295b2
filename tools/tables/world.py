"""The world map: its mines, where they lie, and the looks of a player's base."""

import random

SIDE = 700
MINES_IN_A_LINE = 14
TOP_MINE_LEVEL = 50
FIRST_TEAM_MINE_LEVEL = 30
MINE_NAMES = ["晶矿", "铁矿", "油田", "电矿", "硅矿"]


def mine_id(kind, level):
    return 500000 + 100 * kind + level


def mines():
    for kind, name in enumerate(MINE_NAMES, 1):
        for level in range(1, TOP_MINE_LEVEL + 1):
            yield dict(id=mine_id(kind, level), name=name, type=2, lvl=level, leixing=kind,
                       zudui=2 if level >= FIRST_TEAM_MINE_LEVEL else 1)


def lines():
    """Poor mines lie everywhere, the richest only in the middle of the world."""
    dice = random.Random(1943)
    for x in range(1, SIDE - 1):
        objects = []
        for y in sorted(dice.sample(range(1, SIDE - 1), MINES_IN_A_LINE)):
            if max(abs(x - 176), abs(y - 176)) <= 1:  # the ground of the world boss
                continue
            inland = min(x, y, SIDE - x, SIDE - y) / (SIDE / 2)
            level = dice.randint(1, round(10 + inland * (TOP_MINE_LEVEL - 10)))
            objects.append([y, mine_id(dice.randint(1, len(MINE_NAMES)), level)])
        yield dict(x=x, objects=objects)


def base_looks():
    for level in range(26):
        look = 201 + sum(level >= first for first in [1, 3, 5, 7, 9, 12, 15, 18, 21])
        base, ruin, flag = (402, 221, [26, 43]) if level < 3 else (401, 222, [17, 57]) if level < 12 else (401, 223, [53, 46])
        yield dict(id=level, waixing_id=look, feixu_id=ruin, base=base, flag_pos=flag)


def tables():
    yield "KuangDianCfg", mines()
    yield "ZuoBiaoCfg", lines()
    yield "WanJiaJiDiCfg", base_looks()
