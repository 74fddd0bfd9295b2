"""The item table. Every item has the icon of its own id."""

import json
from pathlib import Path

from role import green
from units import ARMS, ATTACK, UNITS

GENERALS = json.loads((Path(__file__).resolve().parents[2] / "res/config/JunguanCfg.json").read_text("utf-8"))
RESOURCES = ["晶矿", "铁矿", "石油", "电能", "硅矿"]
RESOURCE_TAB, GAIN_TAB, OTHER_TAB = 1, 2, 3
PART_TAB, FRAGMENT_TAB, MATERIAL_TAB = 1, 2, 3
USABLE = dict(use=1, batch_use=1)
EFFECT_OF_QUALITY = {5: 5, 6: 6}
GROWTH_BOX = 24000013  # the first of five


def item(id, name, color, description, way="", **columns):
    plain = dict(id=id, name=name, postfix="", descStr=description, way_des=way, icon=id, color=color,
                 effect=EFFECT_OF_QUALITY.get(color, 0), bag_type=1, type=OTHER_TAB, itemType=0, specialType=0, use=0,
                 model="", lv=1, lv_2=0, confirm=0, batch_use=0)
    return plain | columns


def listed(text, **columns):
    """Each line: id, name, quality, description, and where to get it if that is worth saying."""
    for line in text.strip().splitlines():
        id, name, color, *texts = line.split()
        yield item(int(id), name, int(color), *texts, **columns)


def currencies():
    return listed("""
        20000001 金币 5 通用的货币，可以加速队列、购买道具。 充值、任务、活动
        20000002 晶矿 3 用于招募军官、强化配件和修理部队。 晶矿加工厂、世界采集
        20000003 铁矿 2 建造建筑和生产部队的基础资源。 铁矿场、世界采集
        20000004 石油 2 建造建筑和生产部队的基础资源。 石油场、世界采集
        20000005 电能 2 建造建筑和生产部队的基础资源。 发电场、世界采集
        20000006 硅矿 3 生产高级部队所需的稀有资源。 硅矿提炼厂、世界采集
        20000007 经验 2 提升指挥官等级。 关卡、任务
        20000008 繁荣度 2 基地越繁荣，带兵越多。 建造和升级建筑
        20000009 声望 3 提升声望等级，解锁更高级的科技。 研究所、军团福利、签到
        20000010 能量 3 挑战关卡时消耗。 随时间恢复
        20000011 军衔 4 军衔越高，部队越强。 积累军功
        20000012 军功 4 晋升军衔的依据。 在世界地图上作战
        20000013 竞技积分 3 可在竞技场兑换道具。 竞技场
        20000014 荣誉 4 指挥官战绩的证明。 活动
        20000015 军团贡献 3 可在军团商店兑换道具。 军团捐献、军团副本
        20000016 VIP经验 5 提升VIP等级。 充值""", type=RESOURCE_TAB, effect=0)


# The first id or the id, the size, a pack's quality, and the amount in ten thousands. At their prices in the shop, more
# at a time comes cheaper, and all five resources together cheapest.
# The shop has all but the smallest.
PACKS = [(22000001, "小", 2, 1, "探宝、在线奖励"), (22000006, "中", 3, 5, "商城、探宝"), (22000017, "大", 4, 25, "商城")]
CRATES = [(22000027, "小", 1, "签到、探宝"), (22000028, "中", 20, "商城、活动"), (22000029, "大", 60, "商城、活动"),
          (22000030, "特大", 200, "商城、活动")]
SIGN_IN_GAINS = ["全面增产", "伤害强化", "伤害降低", "急行军", "铁矿增产", "石油增产", "电能增产"]


def packs():
    for first, size, color, amount, way in PACKS:
        for id, resource in enumerate(RESOURCES, first):
            yield item(id, f"{resource}包", color, f"使用后获得{green(f'{amount}万')}{resource}。", way, postfix=size,
                       type=RESOURCE_TAB, **USABLE)
    for id, size, amount, way in CRATES:
        yield item(id, "资源补给箱", id - 22000025, f"使用后获得五种资源各{green(f'{amount}万')}。", way, postfix=size,
                   type=RESOURCE_TAB, **USABLE)
    yield item(22000031, "资源自选箱", 3, "从五种资源包中任选一种。", "活动", type=RESOURCE_TAB, use=-1, itemType=2)
    yield item(22000032, "军需自选箱", 5, "从多种道具中任选一种，VIP可选的更多。", "活动", use=-1, itemType=2)


def gains():
    def gain(id, name, color, effect, hours, way=None):
        if way is None:
            way = "商城、签到" if name in SIGN_IN_GAINS else "商城"
        return item(id, name, color, f"{effect}，持续{green(hours)}小时。", way, postfix=f"{hours}小时", type=GAIN_TAB,
                    use=1, confirm=1)

    runs = [(23000001, "全面增产", f"所有资源基础产量提高{green('50%')}", [8, 24, 48, 72]),
            (23000005, "伤害强化", f"部队造成的伤害提高{green('10%')}", [1, 3, 6, 12, 24]),
            (23000010, "伤害降低", f"部队受到的伤害降低{green('10%')}", [1, 3, 6, 12, 24]),
            (23000015, "急行军", f"行军速度提高{green('100%')}", [1, 2, 4, 8, 24]),
            (23000020, "免战令", "基地不会被侦察和攻击，主动出击后失效", [8, 24, 72])]
    runs += [(23000023 + 4 * index, f"{resource}增产", f"{resource}基础产量提高{green('50%')}", [8, 24, 48, 72])
             for index, resource in enumerate(RESOURCES)]
    for first, name, effect, durations in runs:
        for step, hours in enumerate(durations):
            yield gain(first + step, name, 2 + (hours >= 8) + (hours >= 24), effect, hours)
    yield gain(23000043, "初级伤害强化", 2, f"部队造成的伤害提高{green('10%')}", 2)
    yield gain(23000044, "初级伤害降低", 2, f"部队受到的伤害降低{green('10%')}", 2)
    yield gain(24000081, "VIP体验卡", 5, "体验VIP6的特权", 24, "军需自选箱")
    for id, look in enumerate(["丛林", "沙漠", "雪原", "钢铁", "黄金"], 24000105):
        yield gain(id, f"{look}涂装", 4, f"基地在世界地图上换上{look}涂装", 72, "")


def tools():
    yield from listed("""
        24000001 技能书 3 用于升级指挥官技能、激活科学家。 商城、关卡
        24000002 统帅书 4 用于提升统帅等级，增加带兵数。 商城、每日任务
        24000003 幸运币 3 每枚可以探宝一次。 商城、每日任务
        24000005 海盗旗 3 出击海盗的凭证。 军衔俸禄、签到
        24000007 侦察令 3 查明一名指挥官的基地坐标。 商城
        24000009 钛合金块 4 用于改进航母。 航母探险、世界BOSS、军团
        24000020 高级航母合同 4 用于购买重型航母。 航母探险
        24000021 精英航母合同 5 用于购买远征号航母。 航母探险
        24000022 传奇航母合同 6 用于购买海神号航母。 航母探险
        24000023 军事名著 3 用于招募和升级军官。 训练营、军官探险
        24000040 初级战术手册 2 用于提升军官的技能。 军官探险、军官抽奖
        24000041 高级战术手册 4 用于提升军官的高级技能。 军官探险、军官抽奖
        24000042 精密工具 3 用于提升军官的技能。 军官探险、军官抽奖
        24000043 稀有试剂 4 用于提升军官的高级技能。 军官探险、军官抽奖
        24000060 宝箱钥匙 4 用于打开上锁的宝箱。 活动
        24000061 坦克徽记 3 军备抽奖中的坦克图案。
        24000062 特种兵徽记 3 军备抽奖中的特种兵图案。
        24000063 直升机徽记 3 军备抽奖中的直升机图案。
        24000064 导弹车徽记 3 军备抽奖中的导弹车图案。
        24000085 晋升令 4 用于提升军官的品质。 军团商店、活动""")
    yield item(24000006, "迁城令", 4, "把基地迁到世界地图上选定的空地。", "商城")
    yield from listed("""
        24000010 小喇叭 3 向全服发送一条公告。 商城
        24000011 大喇叭 4 向全服发送一条醒目的公告。 商城、在线奖励""", use=2, model="58|1")
    yield item(24000053, "军团迁城令", 4, "把基地迁到军团长附近。", "加入军团", use=-1)
    yield item(24000098, "改名卡", 4, "修改一次指挥官的名字。", "活动、礼包码", use=2, model="124|1")
    yield item(24000099, "新手改名卡", 3, "10级及以前可以修改一次指挥官的名字。", use=-1, lv_2=10)
    for id, name, color in [(24000118, "红包", 5), (24000119, "大红包", 6)]:
        yield item(id, name, color, "送给其他指挥官，对方可以领到代币。", "充值活动", use=-1, itemType=3)
    for general in GENERALS:
        yield item(general["shengpin_item"], "军官档案", 4, f"用于提升{green(general['name'])}的品质。", "军官探险、军官抽奖",
                   postfix=general["name"])


# What war and festivities leave behind: id, name, quality, way, what one of it turns into and how many, and the words.
SPOILS = [
    (24000004, "航海币", 3, "击败海盗", 20000001, 2, "远航归来的水手带回的银币，可换得{}金币。"),
    (24000012, "竞技勋章", 3, "竞技场", 21600001, 20, "竞技场上赢得的荣誉，可换得{}个零件。"),
    (24000019, "航母合同", 3, "航母探险", 24000009, 5, "船厂的旧合同，可换得{}块改进航母的钛合金块。"),
    (24000044, "高能试剂", 5, "活动", 24000043, 10, "可调配出{}份稀有试剂。"),
    (24000052, "能量核心", 5, "军团商店、活动", 14050003, 1, "可组装出{}辆V-2导弹车。"),
    (24000054, "武器零件", 3, "军团战、城市战", 11020002, 1, "可组装出{}辆四号坦克。"),
    (24000055, "动力组件", 4, "军团战、城市战", 13030001, 1, "可组装出{}架R-6直升机。"),
    (24000056, "机械图纸", 4, "城市战", 14040001, 1, "可组装出{}辆突击虎。"),
    (24000057, "工程图纸", 5, "城市战", 11050003, 1, "可组装出{}辆虎王坦克。"),
    (24000070, "军团金质勋章", 5, "军团活动", 24000001, 10, "授予军团中功勋最高的成员，可换得{}本技能书。"),
    (24000071, "军团银质勋章", 4, "军团活动", 24000001, 6, "授予军团中功勋卓著的成员，可换得{}本技能书。"),
    (24000072, "军团铜质勋章", 3, "军团活动", 24000001, 3, "授予军团中表现出色的成员，可换得{}本技能书。"),
    (24000117, "科研笔记", 4, "活动", 24000001, 2, "科学家留下的研究心得，可整理出{}本技能书。"),
]


def spoils():
    for id, name, color, way, _, count, words in SPOILS:
        yield item(id, name, color, words.format(green(count)), way, **USABLE)


def boxes():
    yield from listed("""
        24000008 军资礼包 4 打开可获得资源补给箱、10本技能书和急行军。 商城
        24000058 军团补给箱 4 打开可获得制造武器的材料。 军团战
        24000059 上锁的宝箱 4 消耗一把宝箱钥匙，可获得稀有道具。 活动
        24000082 配件进化箱 6 打开可获得大量改造和进阶配件的材料。 活动
        24000083 城市补给箱 4 打开可获得资源和材料。 城市战
        24000084 城市珍藏箱 5 打开可获得稀有材料。 城市战
        24000090 海盗货箱 3 打开可获得海盗劫掠的物资。 击败海盗
        24000096 海盗宝藏 5 打开可获得海盗珍藏的道具。 击败海盗
        24000110 一等要塞宝箱 6 打开可获得资源、技能书和统帅书。 世界BOSS
        24000111 二等要塞宝箱 5 打开可获得资源、技能书和统帅书。 世界BOSS
        24000112 三等要塞宝箱 4 打开可获得资源、技能书和统帅书。 世界BOSS
        24000113 要塞宝箱 3 打开可获得资源和技能书。 世界BOSS
        24000116 庆典礼包 5 打开可获得多种稀有道具。 活动""", **USABLE)
    series = [(GROWTH_BOX, "成长礼包", 2, 5, "每日活跃度"), (24000045, "充值礼包", 5, 1, "充值"),
              (24000068, "活跃礼包", 3, 2, "活动"), (24000073, "探险宝箱", 2, 3, "关卡、探险"),
              (24000101, "守军宝箱", 2, 4, "城市战")]
    for first, name, color, count, way in series:
        for step in range(count):
            goods = ["资源", *["钛合金块"] * (first == GROWTH_BOX), "技能书", *["统帅书"] * (color + step > 3)]
            yield item(first + step, name, color + step, f"打开可获得{'、'.join(goods[:-1])}和{goods[-1]}。", way, **USABLE)
    for step in range(3):
        yield item(24000065 + step, "VIP宝箱", 2 + step, "打开可获得探险宝箱和三种道具。", "活动", **USABLE)
    for step, size in enumerate(["巨型", "特大", "大", "中", "小", "迷你"]):
        yield item(24000046 + step, "分享宝箱", 6 - step, f"打开可获得{'资源、技能书和统帅书' if step < 3 else '资源和技能书'}。",
                   "好友充值", postfix=size, **USABLE)


def chips():
    """Four pieces activate a skill; using one leads to the commander's chips."""
    skills = [(24300001, 2, "坦克生命"), (24300005, 2, "坦克攻击"), (24300009, 3, "特种兵生命"),
              (24300013, 3, "特种兵攻击"), (24300017, 4, "直升机生命"), (24300021, 4, "直升机攻击"),
              (24300025, 5, "导弹车生命"), (24300029, 5, "导弹车攻击"),
              (24300049, 6, "救援"), (24300053, 6, "先攻"), (24300057, 6, "修复")]
    for first, menu, name in skills:
        for piece, numeral in enumerate(["I", "II", "III", "IV"]):
            yield item(first + piece, f"{name}芯片", 2 + piece, f"集齐四枚可激活{green(name)}技能。", "关卡",
                       postfix=numeral, itemType=1, specialType=1, use=2, model=f"8|2|{menu}")


def keepsakes():
    """Pieces of the chips that open without any."""
    for first, name in [(24300033, "命中"), (24300037, "闪避"), (24300041, "暴击"), (24300045, "抗暴")]:
        for piece, numeral in enumerate(["I", "II", "III", "IV"]):
            yield item(first + piece, f"{name}芯片", 2 + piece, f"早期的{green(name)}芯片，可以留作纪念。", postfix=numeral, use=-1)


def carrier_gain(id):
    """What a piece of equipment does for a carrier: in words, the attributes that it raises, and by how much."""
    army = [("攻击", 136), ("生命", 135), ("命中", 61), ("闪避", 63), ("暴击", 65), ("抗暴", 67), ("穿刺", 71), ("防护", 72)]
    fleet = [("舰队攻击", 150, 170), ("舰队命中", 151), ("舰队暴击", 152)]
    effects = [(f"随行部队的{words}", attribute) for words, attribute in army] + fleet + fleet + fleet[:2]
    words, *attributes = effects[id % 100 - 1]
    in_points = attributes[0] in (71, 72)
    value = (250 if in_points else 500) * (id // 1000 % 10 + 1)
    return f"{words}提高{green(value if in_points else f'{value // 100}%')}。", attributes, value


def carrier_equipment():
    names = ("鱼雷机 俯冲轰炸机 水平轰炸机 火箭攻击机 舰载战斗机 夜间战斗机 侦察机 预警机 "
             "装甲甲板 防空炮 损管队 重型轰炸机 中型轰炸机 轻型轰炸机 重巡洋舰 战列舰")
    for id, name in enumerate(names.split(), 24400001):
        grades = ["", "高级", "顶级"] if id >= 24400012 else ["", "高级"]  # those that strike in a fight
        for step, grade in enumerate(grades):
            yield item(id + 1000 * step, name, 2 + step, f"装在航母上，{carrier_gain(id + 1000 * step)[0]}", "探宝", postfix=grade)


def parts():
    slots = ["装甲", "武器", "动力", "瞄具", "弹药", "骨架", "电源", "雷达"]
    grades = ["制式", "改良", "精工", "特制", "王牌"]
    for arm in ARMS:
        for slot, name in enumerate(slots, 1):
            first = 21000001 + arm.kind * 100000 + slot * 10000
            fragment = 21500000 + 8 * (arm.kind - 1) + slot
            for step, grade in enumerate(grades):
                yield item(first + step, grade + name, 2 + step, f"装配后增强所有{green(arm.name)}。", "配件探险、碎片合成",
                           postfix=arm.name, bag_type=2, type=PART_TAB, use=-1)
            for step in (1, 2):
                yield item(fragment + 32 * (step - 1), f"{grades[step]}{name}碎片", 2 + step,
                           f"集齐后可合成{green(grades[step] + name)}。", "配件探险", postfix=arm.name,
                           bag_type=2, type=FRAGMENT_TAB, use=-1)
    yield item(21500065, "万能碎片", 5, "合成配件时可代替任何碎片。", "配件探险、活动", bag_type=2, type=FRAGMENT_TAB, use=-1)
    yield from listed("""
        21600001 零件 2 改造配件的基础材料。 分解配件、竞技场
        21600002 设计蓝图 3 改造配件的材料。 配件探险
        21600003 金属矿物 3 改造配件的材料。 配件探险
        21600004 改造工具 4 改造和进阶配件的材料。 配件探险、竞技场
        21600005 记忆金属 4 强化配件时提高成功率。 活动
        21600006 改造图纸 5 改造配件时保住强化等级。 活动""", bag_type=2, type=MATERIAL_TAB)


def units():
    for unit in UNITS:
        way = "战利品组装、活动" if unit.step == len(ATTACK) - 1 else "生产、改装"  # no factory builds the strongest
        yield item(unit.id, unit.name, unit.quality, unit.history, way, bag_type=3, type=1, effect=0)


def tables():
    groups = [currencies, packs, gains, tools, spoils, boxes, chips, keepsakes, carrier_equipment, parts, units]
    yield "DaoJbiaoCfg", sorted((row for group in groups for row in group()), key=lambda row: row["id"])
