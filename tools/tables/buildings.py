"""The upgrade tables of the buildings. Row N holds what it takes to reach level N, and what that level gives."""

import json
from pathlib import Path

from role import green, percent

TOP_LEVEL = 80
SLOTS = json.loads((Path(__file__).resolve().parents[2] / "res/config/JianZhuCfg.json").read_text(encoding="utf-8"))


def rounded(number):
    """To three digits."""
    return round(round(number), min(0, 3 - len(str(round(number)))))


def cost_unit(level):
    """What the shares of a building's resources are multiplied by."""
    first = [10, 30, 67, 160, 340, 660, 1160]
    return first[level - 1] if level <= len(first) else rounded(1160 * (level / 7) ** 4.2)


def seconds(level):
    first = [2, 150, 170, 200, 240, 295, 370]
    return first[level - 1] if level <= len(first) else rounded(370 * (level / 7) ** 3.1)


def growth(level):
    """Of output and storage; 1 at level 1."""
    return level * (level + 3) // 4


def levels(shares, prosperity, effect):
    """`shares` are those of iron, copper and petroleum; `effect` gives a level's own columns and its description."""
    yield dict(id=0)
    for level in range(1, TOP_LEVEL + 1):
        costs = {key: share * cost_unit(level) for key, share in zip(["iron", "copper", "petroleum"], shares) if share}
        columns, description = effect(level)
        row = dict(id=level, time=seconds(level), lv_zhihui=level, **costs) | columns
        # A colour that no text follows would be shown as it is written.
        row["des"] = f"{description}\n繁荣度+{green(prosperity * level)}".removesuffix("#ffffff")
        yield {column: value for column, value in row.items() if value}


def control_centre(level):
    unlocked = [slot["id"] for slot in SLOTS if slot["lv_1"] == level > 1 and not slot["change"]]
    time = {2: 182, 3: 185}.get(level, rounded(seconds(level) * 1.2))
    columns = dict(time=time, lv_zhihui=0, capacity=21000 * level, jiesuo_type=unlocked[0] if unlocked else 0)
    return columns, f"决定其他建筑的等级上限。\n每种资源容量+{green(21000 * level)}"


def works(purpose, speed):
    return lambda level: (dict(speed_percent=500 * level), f"{purpose}\n{speed}速度+{percent(500 * level)}")


def mine(resource, output, storage):
    def effect(level):
        produce, capacity = output * growth(level), storage * growth(level)
        return (dict(produce=produce, capacity=capacity),
                f"{resource}每小时+{green(produce)}\n{resource}容量+{green(capacity)}")

    return effect


def storehouse(level):
    # The later works outgrow the rest of the stores.
    capacity = max(5600 * growth(level), 7 * cost_unit(level))
    safe = capacity * 3 // 8
    return (dict(capacity=capacity, safety_capacity=safe),
            f"每种资源容量+{green(capacity)}\n每种资源有{green(safe)}不会被掠夺")


def academy(level):
    stored = 125 + 42 * level
    return dict(cunchushangxian=stored), f"招募和培养军官。\n训练营可存放{green(stored)}件道具"


def prison(level):
    survival = 5950 + 50 * level
    return dict(shenghuanlv=survival, quanhualv=survival), f"关押和劝降战俘。\n释放战俘的生还率{green(f'{survival / 100:g}%')}"


def built_once(each=0, **columns):
    return [dict(id=0), dict(id=1, iron=each, copper=each, petroleum=each, **columns)]


def tables():
    yield "ZHZXshengjiCfg", levels((4, 4, 4), 10, control_centre)
    for name, unit in [("BGC", "坦克"), ("TZB", "特种兵"), ("ZSJ", "直升机"), ("DDGC", "导弹车")]:
        yield f"{name}shengjiCfg", levels((6, 3, 5), 8, works(f"生产{unit}，升级可解锁更强的型号。", "生产"))
    yield "GZGCshengjiCfg", levels((5, 4, 4), 5, works("把部队改装成更强的型号。", "改装"))
    yield "YJSshengjiCfg", levels((4, 6, 4), 8, works("研究科技，增强部队与基地。", "研究"))
    yield "CangKshengjiCfg", levels((3, 2, 2), 3, storehouse)
    yield "TKCshengjiCfg", levels((0, 1, 2), 3, mine("铁矿", 240, 8400))
    yield "TongKCshengjiCfg", levels((2, 0, 1), 3, mine("电能", 120, 4200))
    yield "YouJshengjiCfg", levels((2, 1, 0), 3, mine("石油", 180, 6300))
    yield "BaoSKCshengjiCfg", levels((3, 2, 2), 6, mine("晶矿", 60, 8400))
    yield "GuiKCshengjiCfg", levels((2, 3, 2), 6, mine("硅矿", 60, 8400))
    yield "JXshengjiCfg", levels((3, 3, 3), 4, academy)
    yield "ZFYshengjiCfg", levels((4, 2, 3), 3, prison)
    yield "JunTshengjiCfg", built_once(10)
    yield "KDshengjiCfg", built_once(10, time=2, lv_zhihui=1)
    yield "ZhiZGCshengjiCfg", built_once(10, time=2, lv_zhihui=1)
    yield "JingJCshengjiCfg", built_once()
    yield "PeiJGCshengjiCfg", built_once()
    for name in ["JunGongZXCfg", "XLCCfg"]:
        yield name, built_once(time=2, lv_zhihui=1)
