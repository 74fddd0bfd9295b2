"""The levels, qualities and skill levels of generals, their posts, and the draw."""

import skills

MEDAL, COMMAND_BOOK, ART_OF_WAR, MANUAL, TOOLS, PROMOTION = 24000001, 24000002, 24000023, 24000040, 24000042, 24000085
LAST_COMMON_SKILL = 65000005
RESETS = [(0, 30), (1, 90), (3, 180), (6, 360), (8, 540), (9, 720), (10, 720), (11, 720), (12, 720)]


def numbered(rows, key="id"):
    return [{key: number, **row} for number, row in enumerate(rows, 1)]


def rates(main, other):
    return dict(gongji=main, hp=main, mingzhong=other, shanbi=other, baoji=other, kangbao=other)


def cost(*pairs):
    return [[item, count] for item, count in pairs if count]


def levels():
    given, books = [2, 4, 8, 16, 32, 64, 83, 108, 141, 183, 238, 309, 402, 522], 0
    for level in range(1, 81):
        books = given[level - 1] if level <= len(given) else round(books * (1.3 if level <= 20 else 1.06))
        yield dict(rates(10000 * level, 10000 * level), xiaohao=[[ART_OF_WAR, books]])


def qualities():
    steps = [(0, 0, 0, 0, 0), (15000, 20000, 20, 1, 10), (25000, 35000, 50, 2, 20), (35000, 50000, 100, 4, 30),
             (45000, 70000, 200, 8, 40), (55000, 100000, 300, 16, 80)]
    for step, (troops, prosperity, files, books, medals) in enumerate(steps):
        yield dict(rates(120000 * step, 60000 * step), daibing=troops, fanrongdu=prosperity, skill=2 * step + 2,
                   item_num=files, item=cost((PROMOTION, step), (COMMAND_BOOK, books), (MEDAL, medals)))


def skill_levels():
    steps = [(5, 0, 2, 0), (10, 1, 4, 0), (20, 2, 6, 0), (40, 3, 8, 20), (60, 4, 10, 50), (90, 5, 12, 90),
             (120, 6, 14, 140), (150, 7, 16, 200), (200, 9, 20, 350), (250, 11, 24, 450), (300, 15, 32, 650),
             (350, 20, 40, 850)]
    for skill in skills.generals():
        for level, (manuals, books, medals, tools) in enumerate(steps, 1):
            # The last levels of the special skills take a few of the better manuals and tools.
            better = skill["id"] > LAST_COMMON_SKILL and level > 8
            study = [(MANUAL + better, manuals // 5 if better else manuals), (COMMAND_BOOK, books), (MEDAL, medals),
                     (TOOLS + better, tools // 5 if better else tools)]
            yield dict(key=skill["id"] * 100 + level, id=skill["id"], lvl=level, pinzhi=(level + 1) // 2, item=cost(*study))


def posts():
    for type, name, slot in [(1, "指挥中心", 101), (2, "坦克工厂", 102), (4, "研究所", 105), (6, "仓库", 106),
                             (7, "铁矿场", 0), (8, "发电场", 0), (9, "石油场", 0), (10, "晶矿加工厂", 201),
                             (11, "硅矿提炼厂", 202), (24, "特种兵营", 103), (25, "直升机场", 117), (26, "导弹工厂", 118)]:
        yield dict(id=type, name=name, weizhi_id=slot)


def prizes():
    files = zip([*range(24000024, 24000038), 24000039], [1] * 5 + [7] * 3 + [30] * 3 + [60] * 4)
    goods = [(ART_OF_WAR, 100)] + [(MANUAL + offset, count) for count in (2, 6) for offset in range(4)]
    for item, count, kind, day in [(item, 1, 1, day) for item, day in files] + [(*good, 2, 1) for good in goods]:
        yield dict(item_id=item, num=count, leixing=kind, kaifu_time=day, cj_quanzhong=10, jc_quanzhong=50,
                   xiyou=int(item == 24000039))


def draw_prices():
    for ordinal, gems in enumerate([50000, 500000, 5000000, 20000000, 60000000], 1):
        yield dict(id=100 + ordinal, cishu=ordinal, leixing=1, xiaohao_lx=1, xiaohao_sz=gems)
    for type, gold in [(2, 88), (3, 425)]:
        yield dict(id=100 * type, cishu=0, leixing=type, xiaohao_lx=2, xiaohao_sz=gold)


def tables():
    resets = numbered(dict(vip=vip, xiaohao=gold) for vip, gold in RESETS)
    yield "JunGuanShengJiCfg", numbered(levels())
    yield "ShengPinCfg", numbered(qualities())
    yield "JinengShengjiCfg", skill_levels()
    yield "JGPingFenCfg", numbered(dict(xishu=weight) for weight in [100] * 6 + [200] * 3 + [300, 100])
    yield "RenMingCfg", numbered(posts(), "key")
    yield "JunguanCJCfg", numbered(prizes())
    yield "JunguanCJ_xhCfg", draw_prices()
    yield "JunguanCJ_czCfg", resets
    yield "JiangChiCZCfg", resets
    yield "JiNengShuCfg", numbered([dict(num=4)])
    yield "JinenggailvCfg", numbered(dict(gailv=rate) for rate in [10000, 5000, 3000, 800, 400, 200, 100, 100, 0])
