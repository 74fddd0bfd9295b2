"""What the cities yield, and what the war for them brings."""

from world import CITIES, city_ids

RESOURCES = ["jingkuang", "tiekuang", "shiyou", "dianneng", "guikuang"]
GEM, CLASSICS = 20000002, 24000023
# By grade: the hourly unit, how many units of each resource from the richest on, the classics, the box that comes with
# a dividend, and the parts for the legion that takes the city.
GRADES = {
    1: (2179800, [18, 10, 10, 14, 13], 18950, 24000104, (30, 15)),
    2: (1634400, [15, 9, 9, 11, 11], 17875, 24000103, (20, 10)),
    3: (565920, [18, 9, 8, 10, 10], 7000, 24000102, (5, 5)),
    4: (395000, [18, 9, 8, 10, 10], 4500, 24000101, (4, 3)),
    5: (240000, [18, 9, 8, 10, 10], 2500, 24000101, (3, 2)),
}


def yields():
    for centre, (_, grade, *_) in zip(city_ids(), CITIES):
        unit, shares, classics, box, (parts, engines) = GRADES[grade]
        rich = 2 * (centre // 100 % 10 - 1) % 5
        row = dict(id=centre)
        for i, resource in enumerate(RESOURCES):
            row[resource] = [GEM + i, unit * shares[(i - rich) % 5]]
        yield dict(row, mingzhu=[CLASSICS, classics], fuzu=[GEM + rich], baoxiang=box, level=grade,
                   reward=[[24000054, parts], [24000055, engines]])


def merit_rewards():
    bands = [(1, 1, 10, 20, 20), (2, 2, 8, 15, 15), (3, 3, 5, 10, 10), (4, 10, 3, 8, 5), (11, 30, 2, 6, 4),
             (31, 100, 1, 4, 3), (101, 200, 1, 2, 2)]
    for number, (first, last, parts, drawings, plans) in enumerate(bands, 1):
        yield dict(id=number, mingci=[first, last],
                   jiangling=[[24000054, parts], [24000056, drawings], [24000057, plans]])


def tables():
    yield "ZhuChengShuXingCfg", yields()
    yield "PaiHangJiangLiCfg", merit_rewards()
