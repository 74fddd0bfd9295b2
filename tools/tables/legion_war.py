"""The legion war: its technologies, and the rewards by rank."""

from skills import ATTACK, DODGE, HIT, HIT_POINTS

PARTS, ENGINES = 24000054, 24000055


def technologies():
    # name, what it raises, its attribute, per cent at each level, icon, gold
    kinds = [("攻击专精", "攻击力", ATTACK, 10, 65000001, 8), ("生命专精", "生命值", HIT_POINTS, 10, 65000002, 8),
             ("命中专精", "命中率", HIT, 2, 65000003, 5), ("闪避专精", "闪避率", DODGE, 2, 65000004, 5)]
    for id, (name, words, (_, attribute), percent, icon, gold) in enumerate(kinds, 1):
        for level in range(1, 11):
            yield dict(key=id * 1000 + level, id=id, lvl=level, name=name, miaoshu=f"提升部队的{words}，每级提升{percent}%",
                       icon=f"icon/skills/{icon}.png", cost=gold, chenggong=10500 - 500 * level, shuzhi=100 * percent * level,
                       shuxing_id=[attribute])


def bands(*rows):
    """Of the first and the last rank, and how much of each item."""
    for id, (first, last, *amounts) in enumerate(rows, 1):
        yield dict(id=id, mingci=[first, last], reward=[pair for pair in zip((PARTS, ENGINES), amounts) if pair[1]])


def tables():
    yield "ZhanZhengKeJiCfg", technologies()
    yield "JunTuanPaiMingJiangLiCfg", bands((1, 1, 30, 20), (2, 2, 25, 15), (3, 3, 20, 10), (4, 4, 15, 8), (5, 5, 12, 6),
                                            (6, 10, 10, 4), (11, 20, 3, 2))
    yield "ShaLuJiangLiCfg", bands((1, 1, 5, 3), (2, 2, 3, 2), (3, 3, 2, 1), (4, 5, 1, 1), (6, 10, 1, 0))
