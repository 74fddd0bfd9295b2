"""Role levels, prosperity levels and VIP levels."""

FIRST_EXPERIENCE = [50, 100, 150, 480, 1960, 3000, 5300, 7750]


def role_level(level):
    later = round(7750 * (level / 8) ** 3.1)
    experience = FIRST_EXPERIENCE[level - 1] if level <= 8 else round(later, 3 - len(str(later)))
    troops = 4 + level + max(0, level - 4) + max(0, level - 20) + max(0, level - 40)
    caps = dict.fromkeys(["tieMax", "tongMax", "youMax", "baoShiMax", "guiMax"], 5600)
    return dict(id=level, jingYanMax=experience, daiBing=troops, jianZaoDL=2, shengChanDL=1, zhizaoDL=1, xingJunDL=3,
                keJiDL=1, nengLiangMax=20, **caps, xianShouJi=100, shengjiwenzi="")


ERAS = ["基地重建", "厉兵秣马", "固若金汤", "扬帆远航", "钢铁洪流", "威震四海", "雄霸一方", "王者之师", "天下归心"]


def numeral(number):
    tens, units = divmod(number, 10)
    return ["", "十", "二十"][tens] + " 一二三四五六七八九"[units].strip()


def traffic(level):
    """The moving groups of a prosperity level: patrols grow, and vehicles and planes come in more kinds."""
    def patrol(every, *groups):
        return [groups[min(level // every, len(groups) - 1)]]

    return dict(cheliangpinlv=max(10, 35 - 5 * (level // 2)), qiche=[13, 14, 15][:(level + 2) // 3],
                feiji=[18, 19, 20, 21, 22, 23][:2 + 2 * (level // 6)],
                xunluo_zhzx=patrol(5, 1, 2, 3) if level else [], xunluo_hq=patrol(4, 4, 5),
                xunluo_bgc=patrol(4, 6, 7, 8), xunluo_pjgc=patrol(3, 9, 10, 11, 12), xunluo_ysc=patrol(4, 16, 17))


def needed_buildings(level, prosperity):
    """Pairs of type and level; type 999 stands for the prosperity."""
    if level == 0:
        return []
    types = {1: [7, 8, 9, 2], 2: [12, 2, 24, 7, 8, 9]}.get(level, [12, 2, 24, 4, 7, 8, 9])
    others = max(2, 2 * level - 1)
    return [[999, prosperity], [1, 2 * level + 1]] + [[each, others - 3 * (each == 4)] for each in types]


# For each type of building, the slot that stands for it on the picture of the base, and where.
SITES = {1: (101, [142, 444]), 2: (102, [303, 268]), 4: (105, [352, 402]), 12: (108, [104, 300]), 24: (103, [480, 280]),
         7: (208, [421, 149]), 8: (209, [391, 98]), 9: (210, [383, 60])}
ISLAND_MODELS = {1: 202, 3: 203, 5: 204, 7: 205, 9: 206, 12: 207, 15: 208, 18: 209, 21: 210}


def pictured(row):
    sites = [(*SITES[kind], level) for kind, level in row["jianzhu"] if kind in SITES]
    return dict(tupian_jianzhu=[[slot, level] for slot, _, level in sites], zuobiao=[place for _, place, _ in sites])


def gains(before, row):
    """What a level has that the one before it lacks, each with the model that shows it."""
    news = [(12010001, f"带兵数+{row['daibing'] - before['daibing']}", "daibing"), (121, "升级基地旗帜外形", "waixing2"),
            (row["waixing1"], "指挥中心外形升级", "waixing1")]
    found = [(model, text) for model, text, column in news if row[column] != before[column]]
    if row["id"] in ISLAND_MODELS:
        found.append((ISLAND_MODELS[row["id"]], "基地模型升级"))
    return [dict(model=model, text=text) for model, text in found]


def prosperity_levels():
    rows = [prosperity_level(level) for level in range(26)]
    for before, row in zip([None] + rows, rows):
        yield row | pictured(row) | dict(zhuangshi_id=gains(before, row) if before else [])


def prosperity_level(level):
    era, part = divmod(level - 1, 3)
    title = f"第{numeral(level)}章：{ERAS[era]}{['', 'II', 'III'][part]}" if level else "一片废墟"
    prosperity = 50 * level if level < 2 else 50 + 25 * level * (level - 1)
    return dict(id=level, fanrongdu=prosperity, daibing=2 * level,
                chenghao=title, waixing1=101 if level < 7 else 102, waixing2=min(5, (level + 9) // 5),
                jianzhu=needed_buildings(level, prosperity), **traffic(level))


def green(text):
    return f"#3aff3f{text}#ffffff"


def percent(rate):
    return green(f"{rate // 100}%")


# Each privilege: its column (none for what only the server applies), its values from level 0, and its line.
PRIVILEGES = [
    (1, [0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 5, 5], lambda n: f"生产、改装、科研等待队列提升至{green(n + 1)}个"),
    (3, [0, 0, 1, 2, 2, 3, 3, 4, 4, 5, 5, 5, 5], lambda n: f"可购买第{green(n + 2)}个建造队列"),
    (9, [0, 0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 5], lambda n: f"开启第{green(n + 3)}个航母泊位"),
    (4, [0, 2000, 2000, 4000, 4000, 6000, 6000, 8000, 8000, 10000, 10000, 12000, 15000],
     lambda n: f"建筑升级速度提高{percent(n)}"),
    (17, range(180, 901, 60), lambda n: f"建筑免费加速时间{green(n // 60)}分钟"),
    (2, range(1, 14), lambda n: f"每天可购买能量{green(n)}次"),
    (6, [0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6], lambda n: f"可重置配件探险{green(n)}次"),
    (7, [0, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3], lambda n: f"可重置军官、航母探险{green(n)}次"),
    (5, [0, 2, 3, 5, 6, 8, 10, 12, 14, 16, 18, 20, 25], lambda n: f"每天可额外购买竞技场挑战{green(n)}次"),
    (10, [0, 0, 2000, 2000, 3000, 3000, 4000, 4000, 5000, 5000, 6000, 8000, 10000],
     lambda n: f"行军速度提高{percent(n)}"),
    (11, [0] * 3 + [1] * 10, lambda n: f"开启关卡{green('扫荡')}"),
    (12, [0, 0, 0, 1000, 1000, 1500, 1500, 2000, 2000, 2500, 3000, 4000, 5000],
     lambda n: f"配件强化基础成功率提高{percent(n)}"),
    (13, [0] * 4 + [1000, 1000, 2000, 2000, 3000, 3000, 4000, 5000, 6000], lambda n: f"部队生产速度提高{percent(n)}"),
    (14, [0] * 5 + [1000, 1000, 2000, 2000, 3000, 4000, 5000, 6000], lambda n: f"部队改装速度提高{percent(n)}"),
    (15, [0] * 6 + [1000, 1000, 2000, 3000, 4000, 5000, 6000], lambda n: f"科技研究速度提高{percent(n)}"),
    (16, [0] * 13, None),
    (None, range(0, 24001, 2000), lambda n: f"战斗胜利多掠夺敌方{percent(n)}繁荣度"),
]
VIP_EXPERIENCE = [0, 50, 500, 1000, 2000, 5000, 10000, 20000, 50000, 100000, 200000, 350000, 500000]


def vip_description(level):
    lines = [f"累计充值{green(VIP_EXPERIENCE[level])}金币可达到"]
    lines += [line(values[level]) for _, values, line in PRIVILEGES if values[level] != values[level - 1]]
    if level > 1:
        lines.append(f"同时享受{green('VIP1' if level == 2 else f'VIP1至VIP{level - 1}')}所有特权")
    return "\n".join([f"VIP{level}专享特权"] + [f"{number}、{line}" for number, line in enumerate(lines, 1)])


def vip_level(level):
    columns = sorted((column, values[level]) for column, values, _ in PRIVILEGES if column)
    return dict(id=level, value=VIP_EXPERIENCE[level], **{f"Gongneng_{column}": value for column, value in columns},
                dec=vip_description(level) if level else "")


def tables():
    yield "ShengJiCfg", map(role_level, range(1, 81))
    yield "FanRongDuLvLCfg", prosperity_levels()
    yield "FanRongDuHuifuCfg", (dict(id=bound, huifusudu=speed, jinbixiaohao=gold, jingkuang=ore)
                                for bound, speed, gold, ore in [(2000, 3000, 0.09, 20000), (3000, 10000, 0.01, 4000),
                                                                (10000, 10000, 0.01, 4000)])
    yield "FanRongDuBuffCfg", (dict(id=share, **dict(zip(["daibingxiajiang", "zaizhongjiangdi", "ziyuanjianchan"],
                                                         [8000, 5000, 1000] if share < 2000 else [10000] * 3)))
                               for share in range(0, 10000, 1000))
    bonuses = [0] + [500] * 6 + [1000] * 3 + [2000] * 3 + [3000] * 3 + [4000] * 3 + [5000] * 6
    yield "FanRongDuJiaChengCfg", (dict(id=level, jiacheng=bonus) for level, bonus in enumerate(bonuses, 1))
    yield "VIPdengjiCfg", map(vip_level, range(13))
