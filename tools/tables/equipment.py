"""What makes an army stronger as it rises in level: weapon parts, carriers and their equipment."""

import math

import items

SCRAP, PLATE, TOOLBOX, BLUEPRINT, MEMORY, PAPER = range(21600001, 21600007)
UNIVERSAL = 21500065


def parts():
    of_slot = ["hp", "gongji", "fangYu", "ciChuan", "gongji", "hp", "fangYu", "ciChuan"]
    rates, points = [50, 63, 75, 90, 117], [30, 38, 45, 54, 70]
    for item in items.parts():
        if item["type"] != items.PART_TAB:
            continue
        category, slot, serial = item["id"] // 100000 % 10, item["id"] // 10000 % 10, item["id"] % 10000
        attribute = of_slot[slot - 1]
        value = (rates if attribute in ("hp", "gongji") else points)[serial - 1]
        award = [[SCRAP, [100, 500, 1000, 2000, 5000][serial - 1]]] + [[BLUEPRINT, 6 * serial - 15]] * (serial >= 3)
        yield dict(id=item["id"], gongji=0, hp=0, fangYu=0, ciChuan=0, postfix=category, type_1=slot, xiuzheng=10000,
                   award=award) | {attribute: value}


def part_levels(top, step):
    return [dict(id=level) | {f"value_{quality}": step * level for quality in range(2, 7)} for level in range(top + 1)]


def strengthening():
    """The price rises every second level, and each quality pays a multiple of the one below."""
    for row in part_levels(80, 5000):
        level = row["id"]
        gems = [7500, 8250, 9100][(level - 1) // 2] if level <= 6 else round(182 * 1.1 ** ((level - 5) // 2)) * 50
        prices = [gems, (gems * 167 + 50) // 100]
        prices.append((prices[-1] * 167 + 50) // 100)
        for _ in range(2):
            prices.append((prices[-1] * 3 + 1) // 2)
        for quality, price, chance in zip(range(2, 7), prices, [10000, 9500, 9000, 9000, 9000]):
            row[f"gem_{quality}"] = price if level else 0
            row[f"probability_{quality}"] = chance - 100 * max(level - 6, 0) if level else 0
        yield row | dict(zhihui_lv=(level + 1) // 2)


def modification():
    for row in part_levels(8, 100000):
        level = row["id"]
        for quality, factor in zip(range(2, 7), [1, 2, 3, 5, 8]):
            row[f"cost_item_{quality}"] = [[item, count * level * factor] for item, count in
                                           [(PLATE, 5), (TOOLBOX, 10), (BLUEPRINT, 50), (SCRAP, 2500)] if level]
        yield row | dict(cost=5 if level else 0, jiangdi_lv=3 if level else 0)


def advancement():
    """Purple parts become orange, and orange ones red."""
    for part in parts():
        step = part["id"] % 10000 - 2
        if step in (1, 2):
            yield dict(id=part["id"], jinjie_type=1, jinjiehou_id=part["id"] + 1, lv=2 * step,
                       item_cost=[[BLUEPRINT, 200 * step], [SCRAP, 20000 * step]])
        else:
            yield dict(id=part["id"], jinjie_type=2 if step == 3 else 0, jinjiehou_id=0, lv=0, item_cost=[])


def fragments():
    for index in range(64):
        step, category, slot = index // 32, index // 8 % 4 + 1, index % 8 + 1
        needed, scrap = [[(3, 160), (5, 100)], [(10, 200), (15, 130)]][step][slot > 4]
        yield dict(id=21500001 + index, num=needed, peijian_id=21000002 + category * 100000 + slot * 10000 + step,
                   award=[[SCRAP, scrap]])
    yield dict(id=UNIVERSAL, num=0, peijian_id=0, award=[[SCRAP, 200]])


def carrier_costs(level):
    """Alloy, silicon, iron, electric ore and oil. The alloy rises every fifth level, the resources with each."""
    first = {2: (10, 300, 150, 225), 3: (18, 540, 270, 405), 4: (32, 972, 486, 729), 5: (58, 1749, 874.5, 1312)}
    for quality, (alloy, metal, ore, oil) in first.items():
        cost = [[24000009, alloy * ((level + 4) // 5)], [20000006, metal * level], [20000003, metal * level],
                [20000005, math.ceil(ore * level)], [20000004, oil * level]]
        yield f"cost_{quality}", cost if level > 0 else []


def carrier_levels():
    """Each level raises the next of the three attributes, of the carrier and of its fleet."""
    steps = [("gongji", 30000), ("hp", 30000), ("sudu", 5000), ("jdgongji", 34000), ("jdmingzhong", 30000), ("jdbaoji", 5000)]
    for level in range(81):
        rates = {f"{key}_{quality}": 10000 + step * ((level + 2 - place % 3) // 3)
                 for place, (key, step) in enumerate(steps) for quality in range(2, 6)}
        yield dict(id=level, **rates, **dict(carrier_costs(level)), fanhuan=8000)


def carrier_equipment():
    for item in items.carrier_equipment():
        words, attributes, value = items.carrier_gain(item["id"])
        kind = item["id"] % 100
        kind = kind if kind < 9 else 9 + kind % 3  # what raises the same is of one kind
        yield dict(id=item["id"], name=item["postfix"] + item["name"], desc=words, icon=item["icon"], pinzhi=item["color"],
                   leixing2=kind, shuxing=[[attribute, value] for attribute in attributes])


def carrier_weights():
    weights = dict(enumerate([10, 100, 100] + [40000] * 6 + [800, 800], 1))
    weights |= {first + 1000 * grade: 5000 + 2500 * grade for grade in range(3) for first in range(24400012, 24400017)}
    return [dict(id=id, value=value) for id, value in weights.items()]


def tables():
    yield "PeiJianCfg", parts()
    yield "PJqianghuaCfg", strengthening()
    yield "PJgaizaoCfg", modification()
    yield "PJjinjieCfg", advancement()
    yield "PJsuipianCfg", fragments()
    yield "PJtongyongCfg", [dict(id=1, item_1=MEMORY, item_2=PAPER, item_3=UNIVERSAL, jinjiefanhuan=10000,
                                 qianghuafanhuan=4000, probability=500, max=200, addgezi_cost=[50, 20])]
    yield "PJpingfenCfg", [dict(id=id, value=value) for id, value in enumerate([300, 300, 5, 5], 1)]
    yield "HMgaijinCfg", carrier_levels()
    yield "HangMuSkillCfg", sorted(carrier_equipment(), key=lambda row: row["id"])
    yield "HMpingfenCfg", carrier_weights()
