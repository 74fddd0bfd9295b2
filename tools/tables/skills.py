"""The skills of the commander, the chips, the research institute, the carriers and the generals."""

ARMS = [("坦克", 75), ("特种兵", 77), ("导弹车", 79), ("直升机", 81)]  # with the attribute of their hit points; attack follows
HIT, DODGE, CRIT, RESISTANCE = ("命中", 61), ("闪避", 63), ("暴击", 65), ("抗暴", 67)
ATTACK, HIT_POINTS, LOAD, MARCH = ("部队攻击", 136), ("部队生命", 135), ("部队载重", 60), ("行军速度", 38)
PIERCE, PROTECTION, INITIATIVE = ("穿刺", 71), ("防护", 72), ("先手值", 58)


def passive(id, name, effect, value, top):
    words, attribute = effect
    amount = value if effect in (PIERCE, PROTECTION, INITIATIVE) else f"{value / 100:g}%"
    return dict(id=id, name=name or words, dec=f"每级增加{words}{amount}", dec_1=f"#3aff3f(当前已增加{words}%s)", icon=id,
                type=2, lv_max=top, time=0, xiaoguo=[[attribute, value]], show_buff=[])


def active():
    skills = [("救援", 21600, [38, 10000], "每级增加下次行军速度100%", "行军增加速度"),
              ("先攻", 43200, [137, 5], "每级增加下次战斗先手值5", "战斗先手增加"),
              ("修复", 43200, [105, 1500], "每级下次战斗死兵复活15%", "战斗死兵复活")]
    for number, (name, seconds, effect, description, words) in enumerate(skills, 1):
        yield dict(id=61000000 + number, name=f"{name}（主动）", dec=description, dec_1=f"#3aff3f(使用后下一次{words}%s)",
                   icon=61000000 + number, type=1, lv_max=6, time=seconds, xiaoguo=[effect],
                   show_buff=[[level, 1000 + 100 * number + level] for level in range(1, 7)])


def chips():
    for id, effect in enumerate([HIT, DODGE, CRIT, RESISTANCE], 62000001):
        yield passive(id, "", effect, 100, 80)
    for index, (arm, hit_points) in enumerate(ARMS):
        yield passive(62000005 + 2 * index, "", (f"{arm}生命", hit_points), 200, 80)
        yield passive(62000006 + 2 * index, "", (f"{arm}攻击", hit_points + 1), 200, 80)


def technologies():
    civil = [(1, "运输技术", LOAD), (2, "建筑学", ("建造速度", 35)), (3, "工业化", ("资源产量", 54)), (4, "机动作战", MARCH),
             (5, "实战演练", ("关卡经验", 56)), (14, "仓储技术", ("仓库容量", 55)), (15, "科学管理", ("研究速度", 36)),
             (16, "总动员", ("生产速度", 37))]
    for number, name, effect in civil:
        yield passive(63000000 + number, name, effect, 500, 80)
    for index, (arm, hit_points) in enumerate(ARMS):
        yield passive(63000006 + 2 * index, "", (f"{arm}攻击", hit_points + 1), 500, 80)
        yield passive(63000007 + 2 * index, "", (f"{arm}生命", hit_points), 500, 80)


def carriers():
    skills = [("空中侦察", HIT, 100), ("先发制人", INITIATIVE, 2), ("远洋补给", LOAD, 500), ("满载返航", LOAD, 800)]
    for id, (name, effect, value) in enumerate(skills, 64000001):
        yield passive(id, name, effect, value, 8)


def generals():
    skills = [(1, "猛攻", ATTACK, 100), (2, "坚守", HIT_POINTS, 100), (3, "精准", HIT, 50), (4, "迂回", DODGE, 50),
              (5, "奇袭", CRIT, 50), (7, "装甲洪流", ("坦克攻击", 76), 200), (8, "钢铁壁垒", ("特种兵生命", 77), 200),
              (13, "隐蔽接敌", DODGE, 100), (19, "敌后渗透", ("特种兵攻击", 78), 200),
              (26, "低空编队", ("直升机生命", 81), 200), (31, "火力覆盖", CRIT, 100), (43, "运筹帷幄", RESISTANCE, 100),
              (49, "闪电战", ATTACK, 150), (50, "以战养战", LOAD, 300), (51, "兵贵神速", MARCH, 300),
              (53, "纵深防御", HIT_POINTS, 150), (54, "料敌先机", HIT, 100), (55, "工程专家", ("建造速度", 35), 200),
              (56, "学术权威", ("研究速度", 36), 200), (57, "后勤保障", ("资源产量", 54), 200),
              (63, "军工巨匠", ("生产速度", 37), 200)]
    for number, name, effect, value in skills:
        yield passive(65000000 + number, name, effect, value, 12)


def tables():
    groups = [active, chips, technologies, carriers, generals]
    unlimited = dict(num_xianzhi=0, weizhi_xianzhi=0, wuqi_xianzhi=0, zhuzha_xianzhi=[])
    yield "SkillCfg", sorted((dict(row, **unlimited) for group in groups for row in group()), key=lambda row: row["id"])
