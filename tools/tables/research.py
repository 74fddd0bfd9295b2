"""The research institute: technologies, the laboratory with its agents and scientists; the manufacturing plant."""

from buildings import TOP_LEVEL, rounded

GOLD, SKILL_BOOK = 20000001, 24000001

# In the order of the list: skill, the institute level that unlocks it, and its shares of the resources.
RESOURCES = ["gem", "iron", "petroleum", "copper", "silicon"]
TECHNOLOGIES = [(7, 1, (1, 4, 2, 0, 0)), (6, 9, (1, 4, 0, 3, 0)), (9, 3, (1, 2, 0, 4, 0)), (8, 11, (1, 0, 3, 4, 0)),
                (13, 5, (1, 2, 4, 0, 0)), (12, 13, (1, 0, 4, 2, 1)), (11, 7, (1, 3, 3, 0, 0)), (10, 15, (1, 3, 0, 3, 1)),
                (16, 17, (1, 3, 3, 3, 0)), (2, 4, (1, 0, 4, 4, 0)), (3, 6, (1, 4, 0, 4, 0)), (4, 8, (1, 2, 5, 0, 0)),
                (5, 10, (2, 2, 2, 2, 0)), (1, 12, (1, 4, 4, 0, 0)), (14, 14, (1, 5, 0, 2, 0)), (15, 16, (2, 0, 0, 4, 2))]


def curve(first, eighth, level, later_power):
    """Steep up to level 8, gentler from there."""
    if level <= 8:
        return rounded(first + (eighth - first) * ((level - 1) / 7) ** 2.6)
    return rounded(eighth * (level / 8) ** later_power)


def technology_costs():
    for number, unlock, shares in sorted(TECHNOLOGIES):
        skill = 63000000 + number
        for level in range(1, TOP_LEVEL + 1):
            unit = curve(400, 79000, level, 1.9)
            row = dict(key=skill * 1000 + level, skill=skill, lv=level, time=curve(80, 5000, level, 2.2))
            row |= {key: share * unit for key, share in zip(RESOURCES, shares) if share}
            if level > 20 and level % 10 == 1:
                row["item_cost"] = [[SKILL_BOOK, level // 10]]
            yield row | dict(lv_yjs=level, lv_shiyanshi=level, cancel_return=8000, kjhelp=10 + 40 * (level - 1) // 7,
                             kjhelptimes=min(level + 2, 10))


def laboratory_levels():
    first = [0, 20, 45, 75, 100, 150, 400, 550, 750, 865, 940, 1020]
    for level in range(TOP_LEVEL + 1):
        yield dict(id=level, kejidian=first[level] if level < len(first) else 100 * (level - 1))


def offer_weights(grade):
    """The rare trades come only to the better agents, and the more often the higher the laboratory is."""
    common = [[id, 455] for id in [*range(1008, 1014), *range(2001, 2027)]]
    return {f"fanwei_{10 * band}": common + [[id, 100 * (grade + band)] for id in range(1001, 1008) if grade > 1]
            for band in range(1, 9)}


def agents():
    grades = [("C", 0, 1000, 3600, 20, 300), ("B", 5, 0, 3600, 100, 1500), ("A", 20, 0, 1800, 400, 4000),
              ("S", 80, 0, 600, 1200, 10000)]
    for id, (grade, gold, gems, seconds, points, chance) in enumerate(grades, 1):
        yield dict(id=id, name=f"{grade}级特工", cost_jinbi=gold, cost_jingkuang=gems, time=seconds, kejidian=points,
                   gailv=chance, miaoshu=f"#949494领取{'必定' if chance == 10000 else '有概率'}触发特殊事件", **offer_weights(id))


def offers():
    trade = "#c5f7f4指挥官，海盗基地想用%s#c5f7f4跟您交换%s#c5f7f4，不知道您是否愿意进行交换？"
    gift = "#c5f7f4指挥官，特工在撤离途中缴获了%s#c5f7f4，已经送入您的背包。"
    trades = [(24000020, 1, 50), (24000021, 1, 120), (24000022, 1, 300), (24000019, 1, 20), (24000002, 5, 60),
              (SKILL_BOOK, 10, 45), (24000003, 5, 25), (24000023, 200, 5), (24000009, 10, 20), (SKILL_BOOK, 3, 12),
              (24000002, 1, 12), (24000006, 1, 30), (23000020, 1, 15)]
    gifts = [*range(22000001, 22000011), 22000027, 22000028, 23000001, 23000005, 23000010, 23000015,
             *range(23000023, 23000040, 4), SKILL_BOOK, 24000002, 24000003, 24000007, 24000009]
    for id, (item, count, price) in enumerate(trades, 1001):
        yield dict(id=id, dec=trade, jiangli_daoju=[item, count], cost_daoju=[GOLD, price], type=1,
                   gonggao=id - 985 if id <= 1005 else 0)
    for id, item in enumerate(gifts, 2001):
        yield dict(id=id, dec=gift, jiangli_daoju=[item, 1], cost_daoju=[], type=1, gonggao=0)


def scientists():
    people = [("艾伦·沃德", "先把图纸画对，再谈别的。"), ("林若华", "每一次失败，都排除了一条错路。"),
              ("伊万·别洛夫", "最好的机器，是冻不坏的机器。"), ("玛格丽特·肖", "没有解不开的密码，只有不够长的夜。"),
              ("奥托·莱纳", "误差不会原谅任何人。"), ("陈望舒", "看得比敌人远一海里，就够了。"),
              ("索菲·杜兰", "答案藏在小数点后第六位。"), ("塞缪尔·格林", "愿我的公式，让战争早一天结束。")]
    for id, (name, saying) in enumerate(people, 1):
        yield dict(id=id, name=name, dec=saying, jinengshu=15 * 2 ** (id - 1), xiaoguo=[10 * id, 3000 * id],
                   kejiyaoqiu=[4 if id == 1 else 6, 10 * id])


def tables():
    yield "YJSjinengCfg", (dict(skill_id=63000000 + number, id=place, lv_kaiqi=unlock)
                           for place, (number, unlock, _) in enumerate(TECHNOLOGIES, 1))
    yield "YJSjinengxiaohaoCfg", technology_costs()
    yield "SYSshengjiCfg", laboratory_levels()
    yield "TeGongCfg", agents()
    yield "TeShuJiangLiCfg", offers()
    yield "KeXueJiaCfg", scientists()
    yield "ZhiZGCgongnengCfg", (dict(Id=item, time=28800, gem=10000, item_cost=[[SKILL_BOOK, 1]])
                                for item in [23000015, *range(23000023, 23000040, 4)])
