"""The campaign: its chapters, their stages and the enemies that hold them."""

import json
import math
from dataclasses import dataclass, field
from itertools import pairwise
from pathlib import Path

from units import ARMS, POWER, UNITS

GOLD, GEM, IRON, OIL, ELECTRICITY, SILICON = range(20000001, 20000007)
SKILL_BOOK, COMMAND_BOOK, TITANIUM, ART_OF_WAR = 24000001, 24000002, 24000009, 24000023
FILES = [*range(24000024, 24000038), 24000039]  # one for each general
EXPLORE_BOX, BLUEPRINT, MANUAL, FRAGMENT, PART_STUFF = 24000073, 24000019, 24000040, 21500001, 21600001
CHIPS = [first + piece for piece in range(4) for first in [*range(24300001, 24300030, 4), 24300049, 24300053, 24300057]]
ALWAYS = 10000
MAIN, GENERALS, PARTS, CARRIERS, LEGION, NEWBIE = 1, 2, 3, 4, 50, 100
COAST, DESERT, TUNDRA, ISLANDS, CAPITAL, JUNGLE, CITADEL = *range(1000, 1006), 2000  # the stage maps
BATTLEFIELDS = {DESERT: 3002, TUNDRA: 3003}  # all others are green

# The role level that opens it, its name, its stage map, and its places from the first to the boss.
# From the fifth chapter on, the last two places are side stages.
MAIN_LINE = [
    (1, "抢滩登陆", COAST, "外海礁盘 浅水雷区 红色滩头 铁丝网 沙丘哨所 椰林小道 渔村码头 海岸炮台 旧灯塔 淡水站 弹药库 守备队部"),
    (3, "丛林深处", JUNGLE, "林缘营地 藤桥 沼泽渡口 伐木场 伏击谷 瀑布哨卡 橡胶园 废弃教堂 密林电台 补给小径 野战医院 山腰暗堡 林间机场 油料库 丛林指挥所"),
    (6, "沙海追击", DESERT, "边境铁网 驼队驿站 干河床 流沙地 绿洲水井 盐湖 风蚀岩 魔鬼雷场 燃料车队 古城废墟 隘口炮阵 沿海公路 修理厂 沙漠机场 装甲军团部"),
    (10, "海峡风云", COAST, "白崖 雷达站 防波堤 鱼雷艇港 潮汐滩 反坦克壕 崖顶炮位 树篱田 运河闸口 吊桥 滑翔机场 十字路口 潜艇洞库 造船厂 海峡要塞"),
    (14, "冰原防线", TUNDRA, "冻土哨站 白桦林 冰湖运输线 雪橇营 猎人木屋 铁路枢纽 风雪垭口 镍矿 龙牙阵 冰封港 气象站 地下兵营 极地堡垒 重水工厂 峡湾锚地"),
    (18, "钢铁洪流", CAPITAL, "麦田 集体农庄 反坦克炮阵 二五二高地 铁路路堤 河湾浮桥 向日葵地 坦克坟场 前进机场 砖窑 燃烧的车站 预备队营地 突出部 试车场 重炮列车"),
    (22, "孤城血战", TUNDRA, "城郊工事 拖拉机厂 粮仓 中央车站 百货大楼 喷泉广场 下水道 渡口 化工厂 四层公寓 无名高地 包围圈 地下司令部 狙击手钟楼 最后的机场"),
    (27, "环礁争夺", ISLANDS, "珊瑚暗礁 潟湖入口 长栈桥 水上机场 椰木地堡 鸟岛 沉船湾 通信塔 防空阵地 跑道尽头 储油罐 环礁炮台 舰队锚地 走私者小岛 秘密船坞"),
    (32, "山地壁垒", JUNGLE, "橄榄园 急流河 石桥镇 骡马道 采石场 蛇头岭 悬崖炮位 隧道口 山顶修道院 云中哨所 水坝 盘山公路 鹰巢 缆车站 山腹仓库"),
    (38, "空降奇袭", CAPITAL, "集结机场 空降场 风车磨坊 运河大桥 堤坝公路 林中旅馆 铁路桥 高炮阵地 渡船码头 圩田 教堂尖塔 北岸桥头 最远的桥 补给空投区 火箭发射场"),
    (44, "雪林反击", TUNDRA, "雾中前哨 松林小路 锯木厂 山脊防线 岔路小镇 油料堆场 断桥 冰冻河谷 被围之城 散兵坑 古堡 放晴的天空 装甲矛头 伪装车队 林中列车"),
    (50, "驼峰之路", JUNGLE, "野人山 河谷营地 筑路工地 二十四道拐 怒江渡口 松山主峰 雨季泥沼 输油管线 佛塔 古城墙 边境机场 铁索桥 会师之地 坠机山谷 敌后电台"),
    (56, "烈焰火山", DESERT, "黑沙滩 硫磺矿 一号机场 熔岩洞 绞肉机高地 蒸汽裂谷 坑道网 二号机场 臼炮阵地 北岬 血色峡谷 火山口 山顶的旗 海蚀洞 地下发电站"),
    (62, "强渡天堑", COAST, "西墙 黑森林 泄洪闸 河岸葡萄园 冲锋舟 烟幕渡口 铁桥 东岸峭壁 高速公路 煤矿 炼钢厂 兵工厂 工业区 喷气机基地 盐矿宝库"),
    (68, "帝都落日", CAPITAL, "河防高地 探照灯阵 环城公路 运河防线 首都机场 地铁站 防空塔 动物园 凯旋门 内政大楼 国王广场 议会大厦 元帅地堡 广播大楼 档案馆"),
    (74, "远岛决战", ISLANDS, "台风眼 雷达哨舰 外围群岛 自杀艇基地 登陆场 钢锯岭 糖块山 龟甲墓 旧王城 南部断崖 巨舰残骸 最后防线 远岛之巅 无名礁 深海基地"),
]
TOP_LEVEL = 80

EXPLORATIONS = [
    (GENERALS, 8, "军官探险", "军事名著与军官档案", JUNGLE, "新兵靶场 障碍场 沙盘室 夜行军 侦察考核 炮兵观测所 战俘营 密码室 参谋部 敌后联络点 军官俱乐部 演习场 将军官邸 战争学院 元帅的考验"),
    (PARTS, 12, "配件探险", "配件与改造材料", DESERT, "废车场 修理棚 零件仓库 铸造车间 履带工坊 光学工厂 发动机厂 火炮试验场 装甲轧钢厂 电池厂 雷达实验室 军械总库 地下流水线 设计局 原型车库"),
    (CARRIERS, 18, "航母探险", "航母合同", ISLANDS, "漂流货轮 沉船海域 浮船坞 护航航线 水雷封锁区 补给锚地 舰载机工厂 风洞 弹射试验场 海军档案馆 装甲板仓库 干船坞 舰政本部 幽灵舰队 零号船台"),
]

LEGION_CHAPTERS = [
    (12, "封锁海湾", 3001, "警戒哨 水雷阵 岸防炮 军港 海湾司令部"),
    (22, "荒漠铁壁", 3002, "前沿雷场 沙垒 装甲营 补给中枢 铁壁核心"),
    (34, "雪岭要塞", 3003, "山脚兵站 冰墙 索道炮台 雪崩谷 要塞主堡"),
    (48, "钢铁之城", 3002, "外城壕沟 货运站 高炉区 军火库 城防总部"),
    (62, "无敌舰队", 3001, "驱逐舰队 巡洋舰队 潜艇狼群 航母编队 旗舰"),
]

NEWBIE_CHAPTERS = [(1100, 11021, "初到远岛", "滩头哨所 装甲营地 近海据点 敌军前哨 补给小岛 敌军主岛"),
                   (1101, 11031, "站稳脚跟", "巡逻队 运输船 反扑的敌军")]

# Stages stand where the pictures of their maps have room for them.
ROUTES = {route["map"]: route for route in json.loads((Path(__file__).parents[2] / "art/scene/tables/routes.json").read_text())}
SIDE_FROM = [3, 7]  # the main stages, from 0, at which the side stages branch off
LINE_LENGTH, LINE_WIDTH = 200, 16
MODEL = 290
MAIN_BANNERS, EXPLORE_BANNERS, LEGION_BANNERS = 21, 37, 40  # the first of each; every chapter has its own


@dataclass
class Stage:
    id: int
    name: str
    level: float  # of the player whom it suits
    pos: list
    boss: bool = False
    hosts: float = 1  # how many times the usual number of enemies holds it
    drops: list = field(default_factory=list)
    prize: tuple = (0, "")
    contribution: int = 0
    before: "Stage" = None
    after: "Stage" = None
    side: "Stage" = None
    is_side: bool = False


@dataclass
class Chapter:
    id: int
    kind: int
    name: str
    level: int
    banner: int
    map: int
    stages: list
    desc: str = ""
    before: int = 0
    after: int = 0
    boxes: tuple = ([], [], [])
    battlefield: int = 0  # that of its map unless given


def rounded(number):
    """To two leading digits."""
    return int(float(f"{number:.2g}"))


def chain(first_id, names, low, high, map):
    """Stages in a row, from one level up to another, with a boss at the end."""
    last = len(names) - 1
    places = ROUTES[map]["road"]
    stages = [Stage(first_id + n, name, low + (high - low) * n / (last + 1), places[n], boss=n == last)
              for n, name in enumerate(names)]
    for one, other in pairwise(stages):
        one.after, other.before = other, one
    return stages


def supplies(stage):
    return [[[IRON, OIL, ELECTRICITY][stage.id % 3], rounded(150 + 12 * stage.level ** 2), ALWAYS],
            [GEM, rounded(60 + 5 * stage.level ** 2), ALWAYS]]


def main_chapters():
    chips = iter(CHIPS * 2)
    limits = [level for level, *_ in MAIN_LINE[1:]] + [TOP_LEVEL]
    for id, ((level, name, map, places), limit) in enumerate(zip(MAIN_LINE, limits), 1):
        names, first, grade = places.split(), 1201 + 100 * id, (id - 1) // 6
        mains = len(names) - (len(SIDE_FROM) if id >= 5 else 0)
        stages = chain(first, names[:mains], level, limit, map)
        for side_name, at, place in zip(names[mains:], SIDE_FROM, ROUTES[map]["asides"]):
            fork = stages[at]
            fork.side = Stage(first + len(stages), side_name, fork.level + 14, place,
                              before=fork, is_side=True, prize=(COMMAND_BOOK, "统帅书"))
            stages.append(fork.side)
        for number, stage in enumerate(stages, 1):
            stage.drops = supplies(stage) + [[SKILL_BOOK, 1, 1500]]
            if stage.is_side:
                stage.drops.append([COMMAND_BOOK, 1, 2000])
            elif stage.boss:
                stage.prize = (EXPLORE_BOX + grade, "探险宝箱")
                stage.drops.append([EXPLORE_BOX + grade, 1, 3000])
            elif number % 3 == 0:
                stage.prize = (next(chips), "技能芯片")
                stage.drops.append([stage.prize[0], 1, 1000])
        boxes = ([[GOLD, 10 + 2 * id], [IRON, rounded(2000 * id ** 2)]],
                 [[GOLD, 20 + 4 * id], [SKILL_BOOK, 1 + id // 2], [GEM, rounded(1500 * id ** 2)]],
                 [[GOLD, 40 + 8 * id], [COMMAND_BOOK, 1 + id // 3], [EXPLORE_BOX + grade, 1], [SILICON, rounded(1000 * id ** 2)]])
        yield Chapter(id, MAIN, name, level, MAIN_BANNERS + id - 1, map, stages, f"第{id}章", id - 1,
                      id + 1 if id < len(MAIN_LINE) else 0, boxes)


def finds(kind, n):
    """What the stage n, from 0, of an exploration yields; the last is its notable find."""
    return {GENERALS: [[ART_OF_WAR, 5 + 2 * n, ALWAYS], [MANUAL + n % 4, 2, 3000], [FILES[n], 1, 2500]],
            PARTS: [[PART_STUFF, 100 + 40 * n, ALWAYS], [PART_STUFF + 1 + n % 3, 2, 4000], [FRAGMENT + n * 9 % 32, 1, 3000]],
            CARRIERS: [[TITANIUM, 2 + n, ALWAYS], [BLUEPRINT + n // 4, 1, 5000]]}[kind]


def explorations():
    for id, (kind, level, name, desc, map, places) in enumerate(EXPLORATIONS, 1000):
        stages = chain(10001 + 100 * (id - 1000), places.split(), level - 4, TOP_LEVEL, map)
        for n, stage in enumerate(stages):
            stage.drops = finds(kind, n)
            if n % 3 == 2:
                stage.prize = (stage.drops[-1][0], {GENERALS: "军官档案", PARTS: "配件碎片", CARRIERS: "航母合同"}[kind])
        staple, amount, _ = finds(kind, 0)[0]
        boxes = [[[GOLD, 50 * tier], [staple, 10 * amount * tier], [EXPLORE_BOX + tier - 1, 1]] for tier in (1, 2, 3)]
        yield Chapter(id, kind, name, level, EXPLORE_BANNERS + id - 1000, map, stages, desc, boxes=boxes)


def newbie_chapters():
    for id, first, name, places in NEWBIE_CHAPTERS:
        stages = chain(first, places.split(), 0, 1, COAST)
        if id == 1100:
            stages[0].hosts = 2  # the main fleet, which besieges the player's base
        for stage in stages:
            stage.drops = supplies(stage)
        yield Chapter(id, NEWBIE, name, 1, MAIN_BANNERS, COAST, stages)


def legion_chapters():
    for index, (level, name, battlefield, places) in enumerate(LEGION_CHAPTERS):
        id = 2000 + index
        stages = chain(20001 + 100 * index, places.split(), level, level + 10, CITADEL)
        for n, stage in enumerate(stages):
            stage.hosts = 4
            stage.contribution = 10 * (index + 1) * (n // 2)
            stage.drops = supplies(stage) + [[TITANIUM, 5 * (index + 1) + n, ALWAYS]] + [[COMMAND_BOOK, 1, ALWAYS]] * stage.boss
        yield Chapter(id, LEGION + index, name, 1, LEGION_BANNERS + index, CITADEL, stages,
                      before=id - 1 if index else 0, battlefield=battlefield)


def enemies(stage):
    """Six pairs of a unit and its number. Their power rises smoothly; the level picks the models that make it up."""
    exact = min(stage.level / 7.5, len(POWER) - 1)
    step = int(exact)
    each = POWER[step] + (POWER[min(step + 1, len(POWER) - 1)] - POWER[step]) * (exact - step)
    led = 3.5 + 1.3 * stage.level + .027 * stage.level ** 2
    slots = [1, 0, 2, 4, 3, 5][:min(6, 3 + int(stage.level))]
    total = 2.4 * led * each * stage.hosts * (1.2 if stage.boss else 1)
    number = max(len(slots), round(total / POWER[step]))
    arms = ARMS[:min(len(ARMS), 1 + int(stage.level / 2))]
    lineup = [(0, 0)] * 6
    for n, slot in enumerate(slots):
        # Tanks and soldiers stand in front, what flies or fires from afar behind them.
        fitting = arms[:2] if slot < 3 else arms[2:] or arms
        arm = fitting[(stage.id + n) % len(fitting)]
        unit = next(unit for unit in UNITS if unit.arm is arm and unit.step == step)
        lineup[slot] = (unit.id, (number + len(slots) - 1 - n) // len(slots))
    return lineup, number * POWER[step]


def line(stage, to):
    if not to:
        return []
    across, up = to.pos[0] - stage.pos[0], to.pos[1] - stage.pos[1]
    angle = math.atan2(up, across)
    # The picture turns around its lower left corner, which must lie half its width beside the way.
    return [round(LINE_WIDTH / 2 * math.sin(angle)), round(-LINE_WIDTH / 2 * math.cos(angle)), round(-math.degrees(angle)),
            round(math.hypot(across, up) / LINE_LENGTH, 2)]


def chapter_row(chapter):
    count = len(chapter.stages)
    return dict(id=chapter.id, name=chapter.name, desc=chapter.desc, leixing=chapter.kind, qianzhi_id=chapter.before,
                houzhi_id=chapter.after, kaiqi_lvl=chapter.level, tupian=chapter.banner, ditu=chapter.map,
                **{f"xing{tier}": count * tier for tier in (1, 2, 3)},
                **{f"xing{tier}jiangli": box for tier, box in enumerate(chapter.boxes, 1)},
                zhanyi=[stage.id for stage in chapter.stages], zhanyi_pos=[stage.pos for stage in chapter.stages],
                map_id=2001, guangbo=int(chapter.kind == MAIN and chapter.id >= 5))


def stage_row(chapter, stage, monster):
    def id_of(other):
        return other.id if other else 0

    first_pass = [[stage.prize[0], 1, ALWAYS]] if stage.prize[0] else []
    return dict(id=stage.id, zhangjie_id=chapter.id, name=stage.name, is_zhixian=int(stage.is_side),
                qianzhi_id=id_of(stage.before), zhixian_id=id_of(stage.side), houzhi_id=id_of(stage.after),
                monster_id=monster, moxing_id=MODEL, Boss=int(stage.boss), icon_id=stage.prize[0], icon_desc=stage.prize[1],
                line_info=line(stage, stage.after), zhixian_line_info=line(stage, stage.side),
                map_id=chapter.battlefield or BATTLEFIELDS.get(chapter.map, 3001),
                zhanli=rounded(enemies(stage)[1] / stage.hosts), zhanli_yindao=int(chapter.id == 1),
                xiuli=int(chapter.id != 2), gongxian_xiaohao=stage.contribution, jiangli2=stage.drops, jiangli=stage.drops,
                shoutongjiangli=first_pass, exp=rounded(20 + 1.2 * stage.level ** 2.4), xing2sunbing=2000, xing3sunbing=1000,
                gailvleixing=0, zhuxian_id=id_of(stage.before) if stage.is_side else 0, jineng=[])


def monster_row(stage, id):
    slots = {}
    for slot, (unit, number) in enumerate(enemies(stage)[0], 1):
        slots |= {f"weizhi{slot}_ID": unit, f"weizhi{slot}_num": number}
    stats = dict.fromkeys(["baoji", "gongji", "hp", "kangbao", "mingzhong", "shanbi", "xianshou", "zhandouli"], 0)
    return dict(id=id, **slots, lvl=max(1, min(TOP_LEVEL, round(stage.level))), name="", touxiang=1001 + stage.id % 4, **stats)


def attempts_row(kind, purchases, prices):
    return dict(id=kind, cishu=5, vipCiShu=purchases, xiaohao=[[5, price] for price in prices])


def tables():
    chapters = [*main_chapters(), *explorations(), *newbie_chapters(), *legion_chapters()]
    stages = list(enumerate(((chapter, stage) for chapter in chapters for stage in chapter.stages), 62010001))
    few = [1, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3]
    yield "ZhangJieCfg", map(chapter_row, chapters)
    yield "ZhanYiCfg", [stage_row(chapter, stage, monster) for monster, (chapter, stage) in stages]
    yield "GuaiWuCfg", [monster_row(stage, monster) for monster, (_, stage) in stages]
    yield "ZhanYiCishuCfg", [attempts_row(GENERALS, few, [10, 98, 248]),
                             attempts_row(PARTS, [1, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6], [18, 98, 148, 198, 248, 298]),
                             attempts_row(CARRIERS, few, [28, 148, 298])]
    yield "JunTuanZhangjieCfg", [dict(id=id, name=name, qianzhi_id=id - 1) for id, (_, name, *_) in enumerate(LEGION_CHAPTERS, 1)]
