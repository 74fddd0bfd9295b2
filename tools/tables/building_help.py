"""The introduction and the table of levels of each building, from its upgrade table."""

import buildings


def gold(text):
    return f"#ffd249{text}#ffffff"


def rate(column):
    return lambda row: f"{row[column] / 100:g}%"


def plain(column):
    return lambda row: row[column]


def opened(row):
    slots = sorted((slot for slot in buildings.SLOTS if slot["lv_1"] == row["id"] > 1), key=lambda slot: slot["id"])
    return next(("资源空地" if slot["change"] else slot["name"] for slot in slots), "")


def helps(row):
    level = row["id"]
    return max(5, level - 11) if level <= 20 else 5 + level // 5


def factory(table, name, unit):
    return (table, f"{gold(name)}负责生产{unit}。等级越高，生产越快，可以生产的型号也越强。",
            {"生产速度": rate("speed_percent")})


def mine(table, name, resource):
    return (table, f"{gold(name)}日夜不停地产出{resource}。升级可以提高产量和容量；存满之后将停止产出。",
            {"升级时间": plain("time"), "每小时产量": plain("produce")})


# By type: its upgrade table, its introduction, and the columns that follow the level.
TYPES = {
    1: ("ZHZX", f"{gold('指挥中心')}是基地的核心，决定其他建筑的等级上限。升级可以开放新的建筑和资源空地。",
        {"开放新功能": opened, "军团帮助次数": helps}),
    2: factory("BGC", "坦克工厂", "坦克"),
    3: ("GZGC", f"{gold('改装工厂')}把现有的部队改装成更强的型号。等级越高，改装越快。", {"改装速度": rate("speed_percent")}),
    4: ("YJS", f"{gold('研究所')}研究各项科技，增强部队与基地。等级越高，研究越快，可研究的科技也越多。",
        {"研究速度": rate("speed_percent")}),
    6: ("CangK", f"{gold('仓库')}提高每种资源的容量。基地遭到攻击时，保护量以内的资源不会被掠夺。",
        {"资源容量": plain("capacity"), "保护量": plain("safety_capacity")}),
    7: mine("TKC", "铁矿场", "铁矿"),
    8: mine("TongKC", "发电场", "电能"),
    9: mine("YouJ", "石油场", "石油"),
    10: mine("BaoSKC", "晶矿加工厂", "晶矿"),
    11: mine("GuiKC", "硅矿提炼厂", "硅矿"),
    12: ("JX", f"{gold('军官学院')}招募和培养军官。等级越高，训练营可以存放的道具越多。", {"道具存放上限": plain("cunchushangxian")}),
    21: ("ZFY", f"{gold('战俘营')}关押战斗中俘获的敌军，可以劝降或释放他们。等级越高，生还率越高。", {"生还率": rate("shenghuanlv")}),
    24: factory("TZB", "特种兵营", "特种兵"),
    25: factory("ZSJ", "直升机场", "直升机"),
    26: factory("DDGC", "导弹工厂", "导弹车"),
}


def line(kind, level, texts):
    return dict(id=10000 * kind + level, jianzhu=kind, hangshu=level) | {
        f"lie_{place}": str(text) for place, text in enumerate(texts, 1)}


def lines():
    upgrades = dict(buildings.tables())
    for kind, (table, _, columns) in TYPES.items():
        yield line(kind, 0, ["建筑等级", *columns])
        for row in list(upgrades[f"{table}shengjiCfg"])[1:]:
            yield line(kind, row["id"], [row["id"], *(column(row) for column in columns.values())])


def tables():
    yield "bz_jianjieCfg", (dict(id=kind, jianjie=text) for kind, (_, text, _) in TYPES.items())
    yield "bz_liebiaoCfg", lines()
