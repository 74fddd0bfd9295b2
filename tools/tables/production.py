"""What units cost: to produce, to refit, to repair and to win over as prisoners."""

from collections import namedtuple

from units import UNITS

RESOURCES = ["iron", "petroleum", "copper", "silicon"]
FACTORY_SLOTS = [102, 103, 117, 118]

# By factory and step: its level, the seconds and the resources. The last step of each kind cannot be produced.
PRODUCTION = {
    "BGC": [
        (1, 5, 180, 90, 90, 7),
        (5, 27, 573, 287, 287, 94),
        (12, 172, 2800, 1400, 1400, 590),
        (19, 607, 14080, 7240, 7240, 5154),
        (25, 1260, 31000, 16000, 16000, 12000),
        (31, 1988, 90600, 45200, 45200, 36800),
        (37, 3081, 180000, 89000, 89000, 74000),
        (43, 4342, 668000, 341400, 341400, 284400),
        (49, 6234, 1400000, 720000, 720000, 600000),
        (55, 9001, 3040000, 1512000, 1512000, 1280000),
    ],
    "TZB": [
        (1, 22, 180, 360, 180, 29),
        (6, 69, 573, 1146, 573, 235),
        (15, 340, 2800, 5600, 2800, 1400),
        (21, 865, 12080, 23760, 12080, 9240),
        (27, 1653, 26000, 51000, 26000, 21000),
        (33, 2448, 67600, 130600, 67600, 56600),
        (39, 3641, 130000, 250000, 130000, 110000),
        (45, 5042, 518000, 1030000, 518000, 426000),
        (51, 7144, 1100000, 2200000, 1100000, 900000),
        (57, 10599, 1940000, 3920000, 1940000, 1620000),
    ],
    "ZSJ": [
        (1, 43, 360, 360, 710, 88),
        (7, 127, 1086, 1086, 2104, 525),
        (16, 603, 5200, 5200, 10000, 3000),
        (22, 1198, 19120, 19120, 38000, 15000),
        (29, 2089, 40000, 40000, 80000, 33000),
        (35, 2951, 96000, 96000, 192000, 79800),
        (41, 4245, 180000, 180000, 360000, 150000),
        (47, 5784, 668000, 668000, 1376000, 570000),
        (53, 8093, 1400000, 1400000, 2900000, 1200000),
        (59, 12573, 2164000, 2164000, 4420000, 1832000),
    ],
    "DDGC": [
        (1, 85, 950, 950, 950, 240),
        (8, 209, 2608, 2608, 2608, 1134),
        (17, 911, 12000, 12000, 12000, 6200),
        (24, 1572, 39600, 39600, 39600, 24120),
        (31, 2563, 81000, 81000, 81000, 51000),
        (37, 3493, 176600, 176600, 176600, 110600),
        (43, 4887, 320000, 320000, 320000, 200000),
        (49, 6568, 1152000, 1152000, 1152000, 720000),
        (55, 9090, 2400000, 2400000, 2400000, 1500000),
        (61, 14867, 3840000, 3840000, 3840000, 2420000),
    ],
}

# Gold by step, and gems by kind and step.
REPAIR_GOLD = [.02, .02, .1, .1, .2, .2, .4, .4, .5, .5, .6]
REPAIR_GEMS = [gems + [16000, 19200, 24000] for gems in [
    [10, 40, 100, 400, 880, 2528, 5000, 9400],
    [15, 60, 160, 696, 1500, 3740, 7100, 10660],
    [30, 100, 290, 1094, 2300, 5340, 9900, 12340],
    [50, 200, 520, 1672, 3400, 7640, 14000, 14800]]]

# The silicon that wins over a tank, by step. Other kinds cost more or less, as their production does.
CAPITULATION = [330, 1117, 4643, 24100, 52500, 154700, 308600, 1144640, 2457000, 5140800]

MADE = [unit for unit in UNITS if unit.step < 10]


Recipe = namedtuple("Recipe", "level time cost")


def recipe(kind, step):
    level, time, *cost = list(PRODUCTION.values())[kind - 1][step]
    return Recipe(level, time, cost)


def production_row(unit):
    level, time, cost = recipe(unit.arm.kind, unit.step)
    return dict(id=unit.id, index=unit.step + 1, type=unit.arm.kind, lv_1=1, lv_2=level, time=time,
                **dict(zip(RESOURCES, cost)))


def refit_row(source, unit):
    """A refit pays the difference between the two units, with iron and oil changing places."""
    before, after = production_row(source), production_row(unit)
    cost = {key: after[key] - before[key] for key in RESOURCES}
    cost["iron"], cost["petroleum"] = cost["petroleum"], cost["iron"]
    return after | cost | dict(index=source.step * 4 + unit.arm.kind, weapon_cost=[[source.id, 1]])


def capitulation_row(index, unit):
    kind, step = unit.arm.kind, unit.step
    _, time, cost = recipe(kind, step)
    return dict(id=unit.id, index=index, gc_leixing=FACTORY_SLOTS[kind - 1], lv_1=1,
                lv_2=recipe(kind, max(step - 1, 0)).level, time=round(time / 5),
                silicon=round(CAPITULATION[step] * sum(cost) / sum(recipe(1, step).cost)))


def loss(level):
    """It grows by a constant share up to level 64."""
    return round(25806 * (530000000 / 25806) ** ((min(level, 64) - 1) / 63))


def tables():
    for kind, factory in enumerate(PRODUCTION, 1):
        yield f"{factory}shengchanCfg", (production_row(unit) for unit in MADE if unit.arm.kind == kind)
    yield "GZGCshengchanCfg", (refit_row(source, unit) for source, unit in zip(MADE, MADE[1:]) if unit.step > 0)
    yield "BGCteshuCfg", (dict(lvl=level, max=most) for level, most in [(1, 10), (9, 20), (16, 30), (25, 100)])
    for factory in ["TZB", "ZSJ", "DDGC", "GZGC"]:
        yield f"{factory}teshuCfg", [dict(fanhuan=8000, max=100, min=1)]
    yield "XiuLiCfg", (dict(id=unit.id, jinbi=REPAIR_GOLD[unit.step], baoshi=REPAIR_GEMS[unit.arm.kind - 1][unit.step])
                       for unit in UNITS)
    yield "SaoDangCfg", (dict(id=level, wuqipinzhi=quality)
                         for level, quality in [(1, 2), (22, 3), (34, 4), (46, 4), (58, 5)])
    yield "ZHYquanhuaCfg", (capitulation_row(index, unit) for index, unit in enumerate(MADE, 1))
    yield "ZFYkaiqiCfg", (dict(id=action, lvl=level) for action, level in enumerate([1, 20, 40], 1))
    yield "SunBingLvCfg", (dict(id=fight, sunbinglv=rate)
                           for fight, rate in enumerate([0, 2000, 2000, 2000, 0, 0, 100, 100], 1))
    yield "zhansunCfg", (dict(id=level, zhansun=loss(level)) for level in range(1, 81))
