"""The world boss: its strength, the tactics against it, and the rewards."""

SILICON, GOLD = 20000006, 20000001
ALLOY, CHEST = 24000009, 24000110
LEVELS = 71
WEAKEST, STRONGEST = 237775997, 352740167079


def tactics():
    kinds = [("命中强化", "提升部队命中率，每级提升命中5%", 65000001, [SILICON, 500000], 61),
             ("暴击专注", "提升部队暴击概率，每级提升概率5%", 61000003, [GOLD, 10], 65),
             ("攻击提升", "提升部队攻击，每级提升攻击5%", 62000003, [GOLD, 10], 136)]
    for style, (name, text, icon, price, attribute) in enumerate(kinds, 1):
        for level in range(1, 11):
            yield dict(id=style * 10000 + level, style=style, level=level, name=name, skilldes=text, icon=f"icon/skills/{icon}.png",
                       rescost=price, chenggong=10500 - 500 * level, topshuxing=[attribute, 500 * level])


def ranks():
    bands = [((1, 1), CHEST, 400), ((2, 2), CHEST + 1, 250), ((3, 3), CHEST + 2, 150), ((4, 5), CHEST + 3, 90), ((6, 10), CHEST + 3, 60),
             ((11, 20), None, 30), ((21, 50), None, 20)]
    for id, (rank, chest, alloy) in enumerate(bands, 1):
        yield dict(id=id, rank=rank, reward=([[chest, 1]] if chest else []) + [[ALLOY, alloy]])


def damage():
    """By the share of the boss's hit points, in percent."""
    bounds = [0, 10, 20, 30, 40, 50, 100, 200, 300, 500, 700, 1000, 10000]
    alloy = [10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 65, 75]
    for id, (low, high, amount) in enumerate(zip(bounds, bounds[1:], alloy), 1):
        pack = [] if id == 1 else [[22000010 if high <= 50 else 22000021, 1]]
        yield dict(id=id, around=[low, high], reward=[[ALLOY, amount]] + pack)


def strengths():
    for level in range(LEVELS):
        hit_points = WEAKEST * (STRONGEST / WEAKEST) ** (level / (LEVELS - 1))
        yield dict(id=level + 1, Allblood=round(hit_points), monster=69000002 + level)


def tables():
    yield "BossZhanShuCfg", tactics()
    yield "BossRankRewardCfg", ranks()
    yield "BloodRewardCfg", damage()
    yield "BossShuXingCfg", strengths()
    yield "DestroyRewardCfg", [dict(id=1, reward=[[ALLOY, 50]]), dict(id=2, reward=[[ALLOY, 100]])]
