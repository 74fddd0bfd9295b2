"""The guides that the assistant starts, and the two hints: each says why, then leads the player's hand there."""

import json
from pathlib import Path

CONFIG = Path(__file__).resolve().parents[2] / "res" / "config"

# Screens, by their numbers in ModuleIdCfg
MAIN, ARMORY, COMMANDER, STORAGE, FRIENDS, ARMY, REPACK, RESEARCH, TASKS, EQUIP = 2, 6, 8, 14, 16, 24, 26, 28, 29, 32
GRADE, RANKING, STORE, ARENA, GENERALS, PRISON, RING, BUILDING, CHAT = 35, 37, 47, 52, 66, 67, 68, 80, 119
MAP, FIGHT = 23, 4

UPGRADE, PRODUCE, RESEARCH_KEY, OFFICERS, STOCKS, PRISONERS, REFIT = 6, 8, 10, 13, 15, 16, 17  # in a building's ring

PAN, CLICK, TALK = 1, 2, 3
ON_EVENT, ON_BUTTON, ON_TALK = 1, 2, 3
OPTIONAL = dict(renwu=1)
DARKNESS = .45


def loaded(screen):
    return dict(complete_type=ON_EVENT, complete_param=f"Modulable_Loaded|{screen}")


def say(text):
    """The assistant speaks from the left; a tap anywhere goes on."""
    return dict(type=TALK, complete_type=ON_TALK, basePoint=2, show_area=[0, 320], tip_param=f"{text}|1|0|1", **OPTIONAL)


def point(screen, control, end, tip="", above=True):
    return dict(type=CLICK, param_1=f"{DARKNESS}|{screen}|{control}", direction=1 if above else -1, tip_param=tip, **end, **OPTIONAL)


def press(screen, control, tip, above=True):
    return point(screen, control, dict(complete_type=ON_BUTTON, complete_param=f"{screen}|{control}"), tip, above)


def rows_of(table, key="id"):
    return {row[key]: row for row in json.loads((CONFIG / f"{table}.json").read_text(encoding="utf-8"))}


def building(slot, screen=RING, name=None):
    """Puts a building into the middle of the screen, clear of all icons, and has it tapped."""
    place = rows_of("JianZhuCfg")[slot]
    model = rows_of("MoXingCfg")[rows_of("JianZhuLeiXingCfg", "type")[place["type"]]["model_id"]]
    x, y = (at - off for at, off in zip(place["coordinate"], model["centerPos"]))
    yield dict(type=PAN, param_1=f"1001|{x}|{y}|1", complete_type=ON_EVENT, complete_param="SCENE_MOVE_COMPLETE", **OPTIONAL)
    yield dict(type=CLICK, param_1=str(DARKNESS), show_area=[0, 0, 200, 150], suofang=True, zuobiao=[x, y], direction=1,
               tip_param=name or place["name"], **loaded(screen), **OPTIONAL)


def upgrade(slot, tip):
    yield from building(slot)
    yield point(RING, UPGRADE, loaded(BUILDING), "升级", above=False)
    yield press(BUILDING, "normal", tip)


def ring(slot, operation, screen):
    yield from building(slot)
    yield point(RING, operation, loaded(screen), above=False)


def icon(name, screen):
    """One of the bottom bar."""
    return point(MAIN, name, loaded(screen))


GUIDES = {
    # Economy
    8012: [say("指挥中心的等级，决定其他建筑能升到多高。先升级它！"), *upgrade(101, "资源齐备就能升级")],
    8016: [say("工厂等级越高，能造的坦克越先进，造得也越快。"), *upgrade(102, "升级后解锁新坦克")],
    8020: [say("每座资源建筑都在为您产出。\n升级它们，产量更高。"), *building(208, name="资源建筑"), point(RING, "btn1", dict(
        complete_type=ON_EVENT, complete_param=f"Modulable_Unloaded|{RING}"), "建造或升级", above=False)],
    8024: [say("研究所升级后，才能研究更深一层的科技。"), *upgrade(105, "升级后解锁新科技")],
    8028: [say("每天完成日常任务，活跃度的奖励十分丰厚。"), icon("TaskIcon", TASKS), press(TASKS, "tab2", "今天的任务在这里", above=False)],
    # Troops
    8030: [say("没有部队就没有胜利，现在就开动生产线！"), *ring(102, PRODUCE, ARMORY), say("选一种坦克，定好数量，就能开工。")],
    8034: [say("统帅等级越高，您每次能带上阵的部队就越多。"), point(MAIN, "portrait", loaded(COMMANDER), "指挥官", above=False),
           press(COMMANDER, "upgradeCommand", "提升统帅，增加带兵")],
    8036: [say("兵种技能能让同样的部队打出更高的伤害。"), point(MAIN, "portrait", loaded(COMMANDER), "指挥官", above=False),
           press(COMMANDER, "tab2", "兵种技能在这里", above=False)],
    8038: [say("军功足够就能晋升，军衔会带来实实在在的加成。"), *building(114, GRADE)],
    8041: [say("一位高级军官，抵得上半支军队。\n去军官学院看看吧。"), *ring(108, OFFICERS, GENERALS),
           press(GENERALS, "tab2", "高级军官在这里", above=False)],
    # Merits
    8046: [say("给部队换上更好的配件，战斗力立刻就上去了。"), *building(110, EQUIP)],
    8049: [say("别急着淘汰旧装备，改装一下就是新锐。"), *ring(104, REFIT, REPACK), press(REPACK, "produce", "选好兵种，开始改装")],
    8053: [say("仓库护得住多少资源，敌人就抢不走多少。"), *ring(106, STOCKS, STORAGE)],
    8057: [say("高级科技需要时间，让研究所一刻也别闲着。"), *ring(105, RESEARCH_KEY, RESEARCH), press(RESEARCH, "upgrade", "开始研究")],
    # Nothing to do
    8061: [say("想找点刺激？海上到处是海盗，战利品等着您！"), icon("WorldIcon", MAP), say("点击海盗据点就能进攻，等级越高，收获越多。")],
    8063: [say("和全服的指挥官们聊聊，说不定能遇到战友。"), point(MAIN, "chatLine", loaded(CHAT)), point(CHAT, "input", dict(complete_type=ON_EVENT, complete_param=f"Modulable_Unloaded|{CHAT}"), "点这里写几句")],
    8065: [say("朋友多了路好走，每天还能互相祝福。"), icon("SocialIcon", FRIENDS), press(FRIENDS, "search", "按名字查找")],
    8066: [say("看看谁是这片海域最强的指挥官。"), icon("RankingIcon", RANKING)],
    8068: [say("竞技场里没有损兵，放手一战吧。"), *building(111, ARENA), point(ARENA, "challenge|6", loaded(FIGHT), "先从紧挨着您的对手打起")],
    # War
    8071: [say("战役一关接一关，首次通关的奖励最多。"), press(MAIN, "CopyIcon", ""), say("从还没攻下的第一个关卡打起，一关一关来。")],
    8073: [say("打过的关卡不用再亲自跑一趟。"), press(MAIN, "CopyIcon", ""), say("点开已通关的关卡，\n布阵后选择扫荡，战利品照拿。")],
    8075: [say("世界地图上的矿点，采多少得多少。"), icon("WorldIcon", MAP), say("点击没人占领的矿点，派部队去采集。记得派载重大的部队。")],
    8076: [say("战俘也能为我所用，就看您怎么对待他们。"), *ring(115, PRISONERS, PRISON), press(PRISON, "deal", "处置这批战俘")],
    8081: [say("独木不成林，军团的战友会帮您加速建造。"), press(MAIN, "TeamIcon", "我的军团")],
    8083: [say("用上增产道具，所有资源的产量都会提高。"), icon("ShoppingMallIcon", STORE), press(STORE, "tab2", "增产道具在这里", above=False)],
    # A beginner has not touched anything for a while; a mine that he searched for lies in the middle of the screen.
    9004: [dict(type=CLICK, param_1="0|2|taskBar", direction=1, tip_param="接下来做这件事", **loaded(TASKS), **OPTIONAL)],
    9006: [dict(type=CLICK, param_1=str(DARKNESS), basePoint=5, show_area=[0, 0, 220, 150], direction=1, tip_param="派部队采集", **loaded(RING), **OPTIONAL),
           point(RING, "23", loaded(ARMY), above=False)],
}


def operation_id(guide, step):
    """The idle hint is found by the number of its guide."""
    return guide if guide == 9004 else guide * 100 + step


def tables():
    yield "YinDaozongCfg/assistant", (
        dict(id=guide, operate_ids=[[operation_id(guide, step)] for step in range(1, len(steps) + 1)])
        for guide, steps in GUIDES.items())
    yield "YinDaoxiCfg/assistant", (
        dict(id=operation_id(guide, number), **{name: value for name, value in step.items() if value not in ("", 0)})
        for guide, steps in GUIDES.items() for number, step in enumerate(steps, 1))
