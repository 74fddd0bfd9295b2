"""The training camp: the monsters of its 80 stages, the skills that fight them, and what each level and talent costs."""

from itertools import accumulate, chain

STAGES, TOP_LEVEL = 80, 200
DROP = 24000023

# Up to stage 18 by hand; from there on a monster has 5.5% more than the one before.
HIT_POINTS = [20, 40, 100, 200, 500, 1000, 1500, 3000, 4500, 6500, 9000, 14000, 18000, 22000, 26000, 31000, 38000, 44000]
GROWTH = 1.055

# Name, attack that a level adds, factor of its cost, picture, and the level of the skill before that opens it.
SKILLS = [("无人机机炮", .5, .5, 61000001, 0), ("舰首机枪", 1, 1, 61000002, 5), ("甲板高炮", 2, 5, 61000003, 40),
          ("速射舰炮", 5, 20, 62000001, 60), ("深水炸弹", 10, 60, 62000002, 100), ("双联主炮", 25, 180, 62000003, 100),
          ("火箭发射架", 75, 700, 62000004, 100), ("穿甲鱼雷", 200, 2500, 64000001, 100),
          ("舰载导弹", 500, 9000, 64000002, 100), ("舰首机枪II", 1000, 25000, 61000002, 100),
          ("甲板高炮II", 2000, 80000, 61000003, 100), ("速射舰炮II", 4000, 300000, 62000001, 100),
          ("深水炸弹II", 7500, 700000, 62000002, 100)]

# How much the cost of a level rises above that of the level before: by so much more for each level up to the given one.
COST_RISES = [(21, 1), (51, 2), (101, 3), (151, 5), (TOP_LEVEL, 8)]

TALENT_LEVELS = [10, 50, 100, 150, 200]
TALENT_ATTACKS = [19, 31, 63, 94, 125]  # times what a level of the skill adds
DRONE_TALENTS = [("机体核心", 61000002), ("机翼改装", 61000001), ("引擎改装", 61000003), ("瞄准系统", 62000001),
                 ("火药改良", 62000003)]
OFFICER_TALENTS = [("引擎改装", 64000001), ("核心改装", 64000002), ("组件改装", 63000014), ("轴承改装", 63000004),
                   ("芯片改装", 63000015)]
FIRST_TALENT_COSTS = [150, 3000, 20000, 50000, 180000]  # of the first two skills
TALENT_COSTS = [312, 7252, 38552, 109652, 245452]       # of the others, times the cost factor


def monster(stage):
    beyond = stage - len(HIT_POINTS)
    hp = round(HIT_POINTS[-1] * GROWTH ** beyond, -3) if beyond > 0 else HIT_POINTS[stage - 1]
    return dict(id=stage, hp=int(hp), gongji=100, nengliang=45 * stage ** 2 - 81 * stage + 216, moxing_id=1,
                daoju=[[DROP, 1, round(625 + 1250 * stage / 3)]])


def skills():
    for id, (name, attack, cost, icon, opened_at) in enumerate(SKILLS, 1):
        who = "无人机" if id == 1 else "军官"
        yield dict(id=id, name=name, miaoshu=f"每级为{who}增加{attack}点攻击", icon_id=icon, gongji_xishu=attack,
                   xiaohao_xishu=cost, tianfu=[[level, 5 * (id - 1) + n] for n, level in enumerate(TALENT_LEVELS, 1)],
                   qianzhiskill=[[id - 1, opened_at]] if id > 1 else [])


def level_costs():
    rises = chain([6, 4], (next(rise for last, rise in COST_RISES if level <= last) for level in range(3, TOP_LEVEL + 1)))
    first = next(rises)
    return accumulate(accumulate(rises), initial=first)


def talents():
    for skill, (_, attack, cost, _, _) in enumerate(SKILLS, 1):
        for n, (name, icon) in enumerate(DRONE_TALENTS if skill == 1 else OFFICER_TALENTS):
            yield dict(id=5 * (skill - 1) + n + 1, name=name, icon_id=icon,
                       gongji=TALENT_ATTACKS[n] * (attack if skill > 1 else 1),
                       xiaohao=TALENT_COSTS[n] * cost if skill > 2 else FIRST_TALENT_COSTS[n])


def tables():
    stages = range(1, STAGES + 1)
    yield "XunLianYingCfg", [dict(id=stage, monster_id=[stage]) for stage in stages]
    yield "XunLianYing_MonsterCfg", map(monster, stages)
    yield "XunLianYing_JiNengCfg", skills()
    yield "XunLianYing_JiNengShengJiCfg", [dict(id=level, gongji=level, xiaohao=cost)
                                           for level, cost in enumerate(level_costs(), 1)]
    yield "TianFuCfg", talents()
