"""What the helper window offers for each thing that the player may lack."""

LEGION_SHOP, PIRATES, PARTS = ("军团商店购买", "49"), ("攻打海盗基地", "999999"), ("配件战役", "34|2")


def entries():
    """Id, title, and either items or ways."""
    for index, name in enumerate(["晶矿", "铁矿", "石油", "电能", "硅矿"]):
        packs, boost = [22000006 + index, 22000017 + index], 23000023 + 4 * index
        yield 2002 + index, f"{name}不足", [*packs, 22000028], []
        yield 2016 + index, f"{name}开采增益", [boost + 2, boost, 23000002], []
        yield 2033 + index, f"获取{name}", [boost, *packs], []
    yield 2007, "经验不足", [], [("攻打战役关卡", "36"), ("完成任务", "29")]
    yield 2011, "技能书不足", [], [("商城购买", "47|3")]
    yield 2012, "伤害强化增益", [23000007, 23000043], []
    yield 2013, "伤害降低增益", [23000013, 23000044], []
    yield 2014, "急行军增益", [23000018, 23000016], []
    yield 2015, "免战增益", [23000022, 23000021, 23000020], []
    yield 2021, "统帅书不足", [], [("商城内可购买统帅书", "47|3")]
    yield 2022, "幸运币不足", [], [("商城内可购买幸运币", "47|3")]
    yield 2023, "零件不足", [], [("挑战竞技场", "52"), LEGION_SHOP]
    yield 2024, "设计蓝图不足", [], [PARTS, LEGION_SHOP]
    yield 2025, "金属矿物不足", [], [PARTS, LEGION_SHOP]
    yield 2026, "改造工具不足", [], [PARTS, LEGION_SHOP, ("竞技场购买", "55|3")]
    yield 2027, "钛合金块不足", [], [("日常任务奖励", "29|2"), PIRATES]
    for id in range(2028, 2032):
        yield id, "航母合同不足", [], [LEGION_SHOP, PIRATES]
    yield 2032, "军事名著不足", [], [("军官训练营", "81"), ("军官战役", "34|2"), PIRATES]


def tables():
    yield "XiaoZhuShouCfg", (dict(id=id, title=title, tips="通过以下方式，可以快速获取", item_id=items,
                                  tujing=[text for text, _ in ways], open_module=[target for _, target in ways])
                             for id, title, items, ways in sorted(entries()))
