"""The commander's chips: their pieces, what they open, the skill tree, and the price of each level."""

from skills import active, chips

BOOK = 24000001
NAMES = {skill["id"]: skill["name"] for group in (active, chips) for skill in group()}

# By category: the arm, its first chip, the arm that it counters, the picture of that, and what the pieces of its chips add.
ARMS = [("坦克", 62000005, "导弹车", 24500001, [[172, 6], [172, 9], [171, 10], [171, 20]], [[172, 7], [172, 10], [171, 30], [171, 40]]),
        ("特种兵", 62000007, "坦克", 24500003, [[173, 17], [173, 18], [173, 20], [173, 25]], [[174, 5], [174, 10], [174, 15], [174, 20]]),
        ("直升机", 62000011, "特种兵", 24500004, [[177, 8], [177, 16], [177, 24], [177, 28]], [[178, 6], [178, 7], [178, 9], [178, 10]]),
        ("导弹车", 62000009, "直升机", 24500002, [[175, 10], [175, 15], [175, 20], [175, 25]], [[176, 3], [176, 4], [176, 6], [176, 7]])]

# Each skill of the tree, the skills that it needs, and their level.
TREE = [(62000001, [], 0), (62000005, [62000001], 1), (62000007, [62000001], 1), (62000002, [62000001], 1),
        (62000009, [62000001], 1), (62000011, [62000001], 1), (62000006, [62000005], 5), (62000008, [62000007], 5),
        (62000003, [62000002], 5), (62000010, [62000009], 5), (62000012, [62000011], 5), (62000004, [62000003], 10),
        (61000001, [62000006, 62000008], 20), (61000003, [62000010, 62000012], 20), (61000002, [62000001, 62000003], 20)]


def chip(id, category, first_piece=None, opens=0, bonuses=(), title="", icon="", description=""):
    pieces = [[first_piece + piece, 1] for piece in range(4)] if first_piece else []
    return dict(id=id, type=category, kaiqileixing=opens, newcost=pieces, newshuxing=list(bonuses), name=NAMES[id],
                jihuoname=title, iconUrl=icon, activeDesc=description)


def all_chips():
    for index in range(3):
        yield chip(61000001 + index, 5, 24300049 + 4 * index, title="激活技能", icon="icon/items/20000009.png",
                   description="集齐四枚芯片并升级后，即可使用该主动技能。")
    for id in range(62000001, 62000005):
        yield chip(id, 0)
    for index, (arm, id, prey, picture, for_aura, for_counter) in enumerate(ARMS):
        yield chip(id, index + 1, 24300001 + 8 * index, 1, for_aura, f"{arm}光环", f"icon/guanghuan/{11 + index}000.png",
                   f"开启#75fb5e{arm}光环#f0d3a1：收集足够的{arm}即可激活，为部队提供加成。")
        yield chip(id + 1, index + 1, 24300005 + 8 * index, 2, for_counter, f"克制{prey}", f"icon/items/{picture}.png",
                   f"{arm}攻击#75fb5e{prey}#f0d3a1时造成额外伤害。")


def levels():
    for id, needs, _ in sorted(TREE):
        is_active = id < 62000000
        for level in range(1, 7 if is_active else 81):
            rank = 20 + 10 * level if is_active else level
            yield dict(key=id * 1000 + level, skill_id=id, lv=level, lv_zhihuiguan=rank,
                       skill_cost=[[need, 10 + 10 * level] for need in needs if is_active], item_cost=[[BOOK, rank]])


def tables():
    yield "XinPianSkillCfg", sorted(all_chips(), key=lambda row: row["id"])
    yield "XinPianKaiQiCfg", [dict(id=id, zhangjie=chapter) for id, chapter in enumerate([0, 0, 1, 2, 4, 5])]
    yield "ZhuJueJiNengCfg", [dict(id=position, skill_id=id, skill_cost=[[need, level] for need in needs])
                              for position, (id, needs, level) in enumerate(TREE, 1)]
    yield "ZhuJueJiNengshengjiCfg", levels()
