"""What makes an army stronger as it rises in level: weapon parts, carriers and their equipment."""

import items


def parts():
    of_slot = ["hp", "gongji", "fangYu", "ciChuan", "gongji", "hp", "fangYu", "ciChuan"]
    rates, points = [50, 63, 75, 90, 117], [30, 38, 45, 54, 70]
    for item in items.parts():
        if item["type"] != items.PART_TAB:
            continue
        category, slot, serial = item["id"] // 100000 % 10, item["id"] // 10000 % 10, item["id"] % 10000
        attribute = of_slot[slot - 1]
        value = (rates if attribute in ("hp", "gongji") else points)[serial - 1]
        yield dict(id=item["id"], gongji=0, hp=0, fangYu=0, ciChuan=0, postfix=category, type_1=slot) | {attribute: value}


def part_levels(top, step):
    return [dict(id=level) | {f"value_{quality}": step * level for quality in range(2, 7)} for level in range(top + 1)]


def carrier_levels():
    """Each level raises the next of the three attributes, of the carrier and of its fleet."""
    steps = [("gongji", 30000), ("hp", 30000), ("sudu", 5000), ("jdgongji", 34000), ("jdmingzhong", 30000), ("jdbaoji", 5000)]
    for level in range(81):
        yield dict(id=level) | {f"{key}_{quality}": 10000 + step * ((level + 2 - place % 3) // 3)
                                for place, (key, step) in enumerate(steps) for quality in range(2, 6)}


def carrier_equipment():
    army = [("攻击", 136), ("生命", 135), ("命中", 61), ("闪避", 63), ("暴击", 65), ("抗暴", 67), ("穿刺", 71), ("防护", 72)]
    fleet = [("舰队攻击", 150, 170), ("舰队命中", 151), ("舰队暴击", 152)]
    effects = [(f"随行部队的{words}", attribute) for words, attribute in army] + fleet + fleet + fleet[:2]
    for item in items.carrier_equipment():
        kind, grade = item["id"] % 100, item["id"] // 1000 % 10 + 1
        words, *attributes = effects[kind - 1]
        in_points = attributes[0] in (71, 72)
        value = (250 if in_points else 500) * grade
        amount = value if in_points else f"{value // 100}%"
        yield dict(id=item["id"], name=item["postfix"] + item["name"], desc=f"{words}提高{items.green(amount)}。",
                   icon=item["icon"], pinzhi=item["color"], leixing2=kind, shuxing=[[each, value] for each in attributes])


def carrier_weights():
    weights = dict(enumerate([10, 100, 100] + [40000] * 6 + [800, 800], 1))
    weights |= {first + 1000 * grade: 5000 + 2500 * grade for grade in range(3) for first in range(24400012, 24400017)}
    return [dict(id=id, value=value) for id, value in weights.items()]


def tables():
    yield "PeiJianCfg", parts()
    yield "PJqianghuaCfg", part_levels(80, 5000)
    yield "PJgaizaoCfg", part_levels(8, 100000)
    yield "PJpingfenCfg", [dict(id=id, value=value) for id, value in enumerate([300, 300, 5, 5], 1)]
    yield "HMgaijinCfg", carrier_levels()
    yield "HangMuSkillCfg", sorted(carrier_equipment(), key=lambda row: row["id"])
    yield "HMpingfenCfg", carrier_weights()
