"""The fighting units, their auras and their pages of the encyclopedia."""

from dataclasses import dataclass


@dataclass
class Arm:
    """A kind of unit. Attack and hit points are shares of those of a tank of the same step."""
    kind: int
    name: str
    aura_family: int
    beats: str
    attack: float
    hp: float
    rate: str  # the one rate that it has
    way: str
    targets: list
    aura: str
    aura_attribute: int
    models: list  # name, year, history


ARMS = [
    Arm(1, "坦克", 11000, "导弹车", 1, 1, "kangbao", "攻击敌方一排", [1, 2, 3], "伤害", 132, [
        ("M3轻型坦克", 1941, "车体轻巧、机械可靠，在北非和太平洋岛屿上担任侦察与支援。"),
        ("三号坦克", 1939, "三人炮塔加上车载电台，使它成为战争初期装甲突击的骨干。"),
        ("克伦威尔坦克", 1944, "装有航空发动机改型的巡洋坦克，以速度见长。"),
        ("四号坦克", 1939, "从战争第一天生产到最后一年，火炮与装甲一再加强。"),
        ("M4中型坦克", 1942, "易于生产和维修，几乎出现在每一个战场。"),
        ("T-34坦克", 1940, "倾斜装甲与宽履带兼顾了防护和越野能力。"),
        ("豹式坦克", 1943, "长身管火炮与厚重的前装甲令它擅长远距离交战。"),
        ("虎式坦克", 1942, "88毫米主炮能在对手的射程之外将其击毁。"),
        ("M26重型坦克", 1945, "为对抗重装甲目标而生，赶上了欧洲最后的战斗。"),
        ("IS-2重型坦克", 1944, "122毫米主炮既能反坦克，也能摧毁坚固工事。"),
        ("虎王坦克", 1944, "近七十吨的钢铁堡垒，正面几乎无法击穿。")]),
    Arm(2, "特种兵", 12000, "坦克", 1.6, .75, "shanbi", "攻击敌方单个目标", [2], "闪避", 63, [
        ("步枪兵", 1939, "每支军队的基石，一支步枪加一把工兵铲便能守住阵地。"),
        ("冲锋枪手", 1940, "在街巷与堑壕里，射速比射程更重要。"),
        ("机枪手", 1940, "一挺架设得当的机枪足以压制整条战线。"),
        ("掷弹兵", 1941, "专门清除碉堡和火力点的突击步兵。"),
        ("山地猎兵", 1941, "在车辆到不了的雪线之上作战。"),
        ("反坦克兵", 1942, "火箭筒让一名步兵也能挡住一辆坦克。"),
        ("空降兵", 1942, "从天而降，在敌后夺取桥梁与机场。"),
        ("海军陆战队", 1942, "总是第一批踏上滩头的人。"),
        ("游骑兵", 1943, "攀上悬崖，拔除别人够不着的炮位。"),
        ("皇家突击队", 1943, "夜间登陆，破袭之后在天亮前消失。"),
        ("近卫突击队", 1944, "从百战老兵中挑选，只用于决定胜负的方向。")]),
    Arm(3, "直升机", 13000, "特种兵", 1.3, .85, "baoji", "攻击敌方一列", [2, 5], "暴击", 65, [
        ("Fw 61直升机", 1936, "横列双旋翼，第一次证明直升机可以完全受控地飞行。"),
        ("VS-300直升机", 1939, "单旋翼加尾桨的布局从它开始成为主流。"),
        ("蜂鸟直升机", 1942, "交叉双旋翼的舰载侦察机，能在炮塔顶上起降。"),
        ("R-4直升机", 1942, "最早批量生产的直升机，曾在丛林中救出被困的机组。"),
        ("R-6直升机", 1943, "流线型机身带来了更高的速度和更好的视野。"),
        ("龙式直升机", 1941, "能把山炮吊上山顶的大型运输直升机。"),
        ("R-5直升机", 1945, "载重更大，装有救生绞车。"),
        ("H-13直升机", 1946, "气泡座舱与桁架尾梁是它的标志。"),
        ("H-19直升机", 1950, "发动机移到机头，腾出的机舱可载一个班。"),
        ("米-4直升机", 1952, "机腹装有机枪吊舱，可运送火炮和车辆。"),
        ("H-34直升机", 1954, "加装火箭与机炮，成为武装直升机的先声。")]),
    Arm(4, "导弹车", 14000, "直升机", .8, .6, "mingzhong", "攻击敌方全体", [1, 2, 3, 4, 5, 6], "命中", 61, [
        ("BM-8火箭车", 1941, "轻型多轨火箭炮，打完即走。"),
        ("步行斯图卡", 1940, "在半履带车两侧挂上六枚重型火箭弹。"),
        ("喀秋莎火箭车", 1941, "十秒之内倾泻十六枚火箭弹，呼啸声令人胆寒。"),
        ("42型火箭车", 1943, "装甲半履带底盘上的十管发射器。"),
        ("管风琴火箭车", 1944, "炮塔顶上的六十根发射管形似风琴。"),
        ("BM-31火箭车", 1944, "300毫米火箭弹专门用来摧毁坚固据点。"),
        ("突击虎", 1944, "380毫米火箭臼炮，一发便能轰塌一栋楼房。"),
        ("莱茵信使", 1944, "四级固体火箭，射程远超任何野战火炮。"),
        ("瀑布导弹车", 1944, "由无线电指令制导的早期防空导弹。"),
        ("V-1导弹车", 1944, "脉冲喷气发动机推动的飞航式导弹。"),
        ("V-2导弹车", 1944, "以超音速落下的弹道导弹，无法拦截。")]),
]

# A tank's values, step by step: two steps make a tier, and the last tier has three.
ATTACK = [20, 30, 44, 62, 86, 118, 160, 216, 290, 388, 500]
HP = [240, 360, 480, 680, 940, 1290, 1750, 2360, 3170, 4240, 5460]
LOAD = [100, 260, 500, 820, 1220, 1700, 2260, 2900, 3620, 4420, 5300]
POWER = [860, 1320, 1844, 2610, 3620, 4970, 6740, 9100, 12210, 16340, 21050]

VOLLEY_SECONDS = {1: 1.7, 2: 1.8, 3: 1.4, 4: 2.7}  # by kind: until its last shot has landed


@dataclass
class Unit:
    arm: Arm
    step: int  # from 0

    def __post_init__(self):
        self.tier = min(self.step // 2 + 1, 5)
        self.quality = self.tier + 1
        self.id = 10000000 + self.arm.kind * 1000000 + self.tier * 10000 + self.step - 2 * (self.tier - 1) + 1
        self.name, self.year, self.history = self.arm.models[self.step]
        self.figures = 3 if self.arm.kind == 2 and self.step < 6 else 1  # the later soldiers are drawn large
        self.aura = self.arm.aura_family * 10 + self.step + 1
        self.attack, self.hp = round(ATTACK[self.step] * self.arm.attack), round(HP[self.step] * self.arm.hp)


UNITS = [Unit(arm, step) for arm in ARMS for step in range(len(ATTACK))]


def unit_row(unit):
    arm, step = unit.arm, unit.step
    rates = {rate: 300 * (step + 1) * (rate == arm.rate) for rate in ["mingzhong", "shanbi", "baoji", "kangbao"]}
    bars = [round((10 + 12 * step) * arm.attack), round((50 + 14 * step) * arm.hp), 20 + 15 * step, 20 + 15 * step]
    return dict(id=unit.id, name=unit.name, leixing=arm.kind, pinzhi=unit.quality, icon=unit.id, moxing=unit.id,
                gongji=unit.attack, hp=unit.hp, zaizhong=LOAD[step], zhanli=POWER[step], **rates,
                chuanci=0, fanghu=0, baolie=0, jianren=0, skillmiaoshu=arm.way, gongji_show=arm.targets,
                shuxingzhu=bars, kezhimiaoshu=f"对{arm.beats}伤害提高25%", guanghuan_id=unit.aura,
                zhandou_count=unit.figures, zhandou_move_speed=250,
                zhandou_next_round_cd=VOLLEY_SECONDS[arm.kind])


def aura_row(unit):
    level = unit.step + 1
    return dict(key=unit.aura, id=unit.arm.aura_family, lvl=level, type=unit.arm.kind, bingzhong=unit.id,
                shuliang=10 if level == 1 else 20, tubiao=unit.id, name=f"{unit.name}光环",
                guanghuanmiaoshu=f"我方全体部队{unit.arm.aura}提高{3 * level}%", pinzhi=unit.quality,
                shuxing=unit.arm.aura_attribute, shuzhi=300 * level)


def encyclopedia_row(unit):
    def stars(share):
        return max(1, min(5, round(unit.tier * share)))

    text = (f"{unit.history}\n\n问世：{unit.year}年\n类别：{unit.arm.name}\n攻击：{unit.attack}\n生命：{unit.hp}\n"
            f"载重：{LOAD[unit.step]}\n战力：{POWER[unit.step]}\n战法：{unit.arm.way}\n克制：{unit.arm.beats}\n"
            f"光环：{aura_row(unit)['guanghuanmiaoshu']}")
    return dict(id=unit.id, name=unit.name, weili=stars(unit.arm.attack), fanghu=stars(unit.arm.hp), xuhang=unit.tier,
                ziliao=text)


def tables():
    yield "WuQiCfg", map(unit_row, UNITS)
    yield "GuangHuanCfg", map(aura_row, UNITS)
    yield "WuQZLCfg", map(encyclopedia_row, UNITS)
