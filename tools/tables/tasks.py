"""Tasks: the main line, the day's activeness and the military tasks.

The main line is one order of tasks, step by step with the level of the control centre; the task bar shows the earliest.
Each task belongs to a thread and hands out the next of that thread, so the player always holds a few.
"""

import json
from dataclasses import dataclass
from enum import IntEnum
from pathlib import Path

from buildings import SLOTS, cost_unit, rounded
from campaign import main_chapters
from production import MADE, production_row
from research import TECHNOLOGIES
from role import role_level
from skills import tables as skill_tables
from world import TOP_MINE_LEVEL

TYPES = json.loads((Path(__file__).resolve().parents[2] / "res/config/JianZhuLeiXingCfg.json").read_text("utf-8"))
# Only what stands more than once goes by the name of its type.
BUILDING_NAMES = {row["type"]: names[0] if len(names) == 1 else row["name"]
                  for row in TYPES for names in [[slot["name"] for slot in SLOTS if slot["type"] == row["type"]]]}
SKILL_NAMES = {row["id"]: row["name"] for row in dict(skill_tables())["SkillCfg"]}

LAST_STEP = 60
GOLD, GEM, IRON, OIL, COPPER, SILICON, EXPERIENCE = range(20000001, 20000008)
MERIT, SKILL_BOOK = 20000012, 24000001
CENTRE, INSTITUTE, STOREHOUSE, FACTORIES = 1, 4, 6, [2, 24, 25, 26]
MINES = {7: 1, 9: 1, 8: 2, 11: 4, 10: 5}  # the step at which each is first built
# Every stage of the first chapter, and from then on every second.
STAGES = [(chapter, stage) for chapter in main_chapters() for number, stage in enumerate(chapter.stages)
          if not stage.is_side and (chapter.id == 1 or number % 2 == 0)]

# As RenWuCfg::Type and TaskGoal of the client.
BUILDING, ROLE, RESOURCE, ACTIVENESS, SEARCH, MILITARY = range(1, 7)
Goal = IntEnum("Goal", {**{name: number for number, name in enumerate(
    "BuildingLevel RoleLevel TechnologyLevel Upgrade Produce Refit Research Manufacture Buy Use SpendGold Battle Capture "
    "MilitaryTask".split(), 1)}, "YesOrNo": 201})

# A thread's section, and the role level at which its first task comes.
THREADS = dict(centre=(BUILDING, 1), works=(BUILDING, 1), mines=(RESOURCE, 1), troops=(ROLE, 1), stages=(ROLE, 1),
               rank=(ROLE, 1), research=(ROLE, 5), search=(SEARCH, 5))

# The tasks that the client, the tutorial or the console know by their ids.
KNOWN_IDS = {"到指挥部报到": 44000129, "指挥中心升到4级": 44000051, "指挥中心升到10级": 44000079, "前往世界地图": 44000100}


def screen(*pieces):
    return dict(go_type=1, model="|".join(map(str, pieces)))


def at_building(screen_id, tab, building_type, *page):
    return screen(screen_id, tab, building_type, *page) | dict(go_type=3)


QUICK_BUILD, CAMPAIGN, LABORATORY, TANKS = screen(30, 1), screen(34), at_building(28, 1, INSTITUTE), at_building(6, 1, 2)


def sign(name):
    return f"icon/renwu/{name}.png"


@dataclass
class Task:
    name: str
    icon: str
    goal: Goal
    value: int
    way: dict
    target: int = 0

    def row(self, id, section, **more):
        row = dict(id=id, name=self.name, icon=self.icon, task_type=section, target_type=self.goal, target=self.target,
                   target_value=self.value) | self.way | more
        return {column: value for column, value in row.items() if value}


def slot_of(building_type):
    return next(slot for slot in SLOTS if slot["type"] == building_type)


def building(kind, level):
    name = BUILDING_NAMES[kind]
    # The way by type leads only to what stands already.
    way = at_building(80, 0, kind) if level > 1 else QUICK_BUILD if kind in MINES else screen(80, slot_of(kind)["id"])
    return Task(f"{name}升到{level}级" if level > 1 else f"建造{name}", sign(f"building_{kind}"),
                Goal.BuildingLevel, level, way, kind)


def wanted_level(kind, step):
    """The level that the main line has asked of a building by that step; 0 before it is built."""
    first = MINES.get(kind) or slot_of(kind)["lv_1"]
    if step < first:
        return 0
    # A latecomer catches up, two levels in a step. After the first days each building has its turn every third step.
    turn = step if step <= 8 else max(8, first, step - (step + kind) % 3)
    return min(turn, 1 + 2 * (turn - first))


def upgrades(kinds, step):
    for kind in kinds:
        stands_from_the_start = kind == FACTORIES[0] and step == 1
        if wanted_level(kind, step) > wanted_level(kind, step - 1) and not stands_from_the_start:
            yield building(kind, wanted_level(kind, step))


def has_come(kind, level, step):
    return wanted_level(kind, step - 1) < level <= wanted_level(kind, step)


def stages_by(step):
    """How many stages the main line has asked for by then: it comes to the last with its last step."""
    return len(STAGES) * (step - 1) // (LAST_STEP - 1)


def step_tasks(step):
    """Thread and task, in the order in which they are best done."""
    if step == 1:
        yield "rank", Task("到指挥部报到", sign("rank"), Goal.RoleLevel, 1, dict(go_type=5, model="4900"))
    else:
        yield "centre", building(CENTRE, step)
    yield from (("mines", task) for task in upgrades(MINES, step))
    yield from (("works", task) for task in upgrades([*FACTORIES, STOREHOUSE, INSTITUTE], step))
    yield from (("works", building(kind, 1)) for kind in [12, 17, 21, 3] if slot_of(kind)["lv_1"] == step)
    for unit in MADE:
        factory, count = FACTORIES[unit.arm.kind - 1], 5 if step < 5 else 10 if step < 20 else 20
        if has_come(factory, production_row(unit)["lv_2"], step):
            yield "troops", Task(f"生产{unit.name}", f"icon/wuqi/{unit.id}.png", Goal.Produce, count,
                                 at_building(6, unit.arm.kind, factory, unit.step + 1), unit.id)
    for place, (number, unlock, _) in enumerate(TECHNOLOGIES, 1):
        if has_come(INSTITUTE, unlock, step):
            skill = 63000000 + number
            yield "research", Task(f"研究{SKILL_NAMES[skill]}", f"icon/skills/{skill}.png", Goal.TechnologyLevel, 1,
                                   at_building(28, 1, INSTITUTE, place), skill)
    if step >= 20 and step % 2 == 0:
        yield "research", Task("累计完成科技研究", sign("research"), Goal.Research, 3 * step - 40, LABORATORY)
    for chapter, stage in STAGES[stages_by(step - 1):stages_by(step)]:
        yield "stages", Task(f"拿下{stage.name}", sign("battle"), Goal.YesOrNo, 1, screen(36, chapter.id), stage.id)
    if step == 8:
        yield "search", Task("前往世界地图", sign("map"), Goal.YesOrNo, 1, dict(go_type=4, model="1002|拖动地图，看看基地的周围"))
    if step % 2 == 0 and 2 <= step - 8 <= TOP_MINE_LEVEL:
        yield "search", Task(f"占领{step - 8}级以上的矿点", sign("search"), Goal.Capture, 1, screen(116, step - 8), step - 8)
    if step % 5 == 0:
        yield "rank", Task(f"指挥官升到{step}级", sign("rank"), Goal.RoleLevel, step, QUICK_BUILD)


def award(thread, step, tasks_in_step):
    """A step's tasks bring most of a level, and a good share of what the next step costs."""
    unit = cost_unit(step + 1)
    goods = dict(centre=[[IRON, 4 * unit], [OIL, 4 * unit], [COPPER, 4 * unit]],
                 works=[[IRON, 3 * unit], [OIL, 3 * unit], [COPPER, 3 * unit]],
                 mines=[[IRON, unit], [OIL, unit], [COPPER, unit]], troops=[[COPPER, 3 * unit], [SILICON, 5 * unit]],
                 stages=[[OIL, 2 * unit], [SILICON, unit]], research=[[GEM, 2 * unit], [SKILL_BOOK, 1]],
                 rank=[[GOLD, 20], [22000027, 1]], search=[[GEM, 2 * unit], [GOLD, 5]])[thread]
    experience = [EXPERIENCE, .8 * role_level(step)["jingYanMax"] / tasks_in_step]
    return [[id, rounded(amount)] for id, amount in [experience, *goods]]


def main_line():
    """The rows, and the first of each thread."""
    rows, first, last = [], {}, {}
    for step in range(1, LAST_STEP + 1):
        tasks = list(step_tasks(step))
        for thread, task in tasks:
            place, milestone = len(rows) + 1, thread == "centre" and step in (4, 7, 10, 15)
            id = KNOWN_IDS.get(task.name, 44001000 + place)
            rows.append(task.row(id, THREADS[thread][0], paixu=place, zhujue_lv=step, guangxiao=10 * (step <= 10),
                                 award=award(thread, step, len(tasks)), open=int(place > 1), zidong_1=int(milestone),
                                 zidong_2=["BuildMod", "QuickBuildMod"] * milestone))
            first.setdefault(thread, id)
            last.get(thread, {})["subtask_id"] = [id]
            last[thread] = rows[-1]
    return rows, first


def activeness():
    for number, (level, points, text, task) in enumerate([
        (1, 15, "完成3次建筑升级", Task("大兴土木", sign("build"), Goal.Upgrade, 3, QUICK_BUILD)),
        (1, 15, "生产20个任意部队", Task("扩军备战", sign("troops"), Goal.Produce, 20, TANKS)),
        (1, 15, "在战役中获胜5次", Task("连战连捷", sign("battle"), Goal.Battle, 5, CAMPAIGN)),
        (1, 10, "使用1个背包中的道具", Task("物尽其用", sign("use"), Goal.Use, 1, screen(9))),
        (1, 10, "在商城购买1件道具", Task("军需采购", sign("buy"), Goal.Buy, 1, screen(47))),
        (1, 15, "花费50金币", Task("一掷千金", sign("gold"), Goal.SpendGold, 50, screen(47, 2))),
        (6, 15, "完成1次科技研究", Task("科技强军", sign("research"), Goal.Research, 1, LABORATORY)),
        (8, 15, "完成2个军事任务", Task("恪尽职守", sign("orders"), Goal.MilitaryTask, 2,
                                  dict(go_type=4, model="1002|点击右上角的图标领取军事任务"))),
        (10, 15, "在世界地图上占领2个矿点", Task("开疆拓土", sign("search"), Goal.Capture, 2, screen(116, 2))),
        (13, 10, "在制造工厂制造1件道具", Task("能工巧匠", sign("make"), Goal.Manufacture, 1, at_building(27, 1, 17))),
        (22, 10, "改装5个任意部队", Task("精益求精", sign("refit"), Goal.Refit, 5, at_building(26, 1, 3))),
    ], 1):
        yield task.row(40040000 + number, ACTIVENESS, dec=text, zhujue_lv=level, award_huoyue=points)


def military(band):
    """The five tasks for ten role levels. They pay by the base, which has come four fifths as far as its commander."""
    role = 10 * band - 5
    unit = cost_unit(role * 4 // 5)
    for number, (text, goods, task) in enumerate([
        ("前线吃紧，司令部命你立即补充兵力。", IRON, Task("生产部队", sign("troops"), Goal.Produce, 10 * band, TANKS)),
        ("敌机活动频繁，务必加固基地设施。", COPPER, Task("升级建筑", sign("build"), Goal.Upgrade, 2, QUICK_BUILD)),
        ("敌军换装了新式武器，我们不能落后。", GEM, Task("研究科技", sign("research"), Goal.Research, 1, LABORATORY)),
        ("友军正在苦战，请从侧翼发起进攻。", OIL, Task("战役获胜", sign("battle"), Goal.Battle, 2 + band, CAMPAIGN)),
        ("补给线已被切断，就地夺取资源。", SILICON, Task("占领矿点", sign("search"), Goal.Capture, 2, screen(116, 2))),
    ], 1):
        yield task.row(40030000 + 100 * band + number, MILITARY, dec=text, award=[
            [MERIT, 200 * number], [EXPERIENCE, rounded(role_level(role)["jingYanMax"] / 20)], [goods, 2 * unit]])


def tables():
    line, first = main_line()
    bands = {band: list(military(band)) for band in range(1, 9)}
    yield "RenWuCfg", [*line, *activeness(), *(row for rows in bands.values() for row in rows)]
    yield "RWkaiqi1Cfg", (dict(id=level, task_id=[id for thread, id in first.items() if THREADS[thread][1] == level])
                          for level in range(1, 81))
    yield "RWhuoyueCfg", (dict(id=points, award=[[item, 1]]) for item, points in enumerate([20, 40, 60, 80, 110], 24000013))
    yield "junwuCfg", (dict(lvl=10 * band - 9, lvl2=10 * band, renwu_id=[row["id"] for row in rows])
                       for band, rows in bands.items())
    yield "junwutuisongCfg", (dict(id=id, leixing=kinds) for id, kinds in enumerate([[1, 2], [1, 2], [3], [4, 5], [4, 5]], 1))
