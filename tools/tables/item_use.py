"""What using an item gives and takes. The server reads these; the client only the packages with a choice."""

from items import CRATES, GROWTH_BOX, PACKS, SPOILS, boxes, chips, gains

STOCKS = range(20000002, 20000007)
ROLE_PROPERTIES = "jinBi baoShi tie you tong gui jingYan fanRong shengWang nengLiang junXian junGong jjcJifen"
SKILL_BOOK, COMMAND_BOOK, TREASURE_COIN, TITANIUM, WEAPON_PART = 24000001, 24000002, 24000003, 24000009, 24000054
LOCKED_CHEST, KEY = 24000059, 24000060
VIP_CARD = 24000081

CHOICES = {
    22000031: [[pack, 1, 0] for pack in range(22000006, 22000011)],
    22000032: [[VIP_CARD, 1, 0], [SKILL_BOOK, 5, 0], [TREASURE_COIN, 3, 0], [23000002, 1, 0], [23000018, 1, 0], [23000020, 1, 0],
               [COMMAND_BOOK, 2, 2], [24000006, 1, 4], [TITANIUM, 5, 6], [24000052, 1, 9]],
}
SPECIAL_BOXES = {
    24000008: [[22000028, 1], [SKILL_BOOK, 10], [23000016, 1]],
    24000065: [[24000073, 1], [23000023, 1], [21600002, 1], [21600006, 1]],
    24000066: [[24000074, 1], [24000006, 1], [22000017, 1], [21600006, 1]],
    24000067: [[24000074, 1], [24000052, 1], [21500065, 1], [23000002, 1]],
    24000058: [[WEAPON_PART, 10], [24000055, 2]],
    LOCKED_CHEST: [[COMMAND_BOOK, 3], [TITANIUM, 5], [24000052, 1]],
    24000082: [[21600004, 500], [21600005, 20], [21600006, 20], [21500065, 10]],
    24000083: [[22000028, 1], [WEAPON_PART, 5]],
    24000084: [[24000055, 5], [24000056, 2], [24000057, 1]],
    24000090: [[22000027, 2], [24000004, 3]],
    24000096: [[TREASURE_COIN, 5], [TITANIUM, 10], [24000023, 50], *([contract, 1] for contract in range(24000019, 24000023)),
               [KEY, 1]],
    24000116: [[COMMAND_BOOK, 5], [24000085, 1], [24000118, 3], [24000011, 1]],
}
BUFFS = {"伤害强化": [1501], "伤害降低": [1601], "急行军": [1701], "免战令": [1801], "晶矿增产": [1901],
         "铁矿增产": [2001], "石油增产": [2101], "电能增产": [2201], "硅矿增产": [2301],
         "全面增产": [1901, 2001, 2101, 2201, 2301], "VIP体验卡": [2307], "丛林涂装": [2401], "沙漠涂装": [2402],
         "雪原涂装": [2403], "钢铁涂装": [2404], "黄金涂装": [2405]}


def packages():
    for first, _, _, amount, _ in PACKS:
        for id, stock in enumerate(STOCKS, first):
            yield id, [[stock, 10_000 * amount]]
    for id, _, amount, _ in CRATES:
        yield id, [[stock, 10_000 * amount] for stock in STOCKS]
    yield from CHOICES.items()
    for id, _, _, _, goods, count, _ in SPOILS:
        yield id, [[goods, count]]
    for box in boxes():
        grade = box["color"]
        by_grade = [[stock, 5000 * grade * grade] for stock in STOCKS[1:4]] + [[SKILL_BOOK, grade]]
        if box["id"] in range(GROWTH_BOX, GROWTH_BOX + 5):
            by_grade.append([TITANIUM, grade])
        yield box["id"], SPECIAL_BOXES.get(box["id"], by_grade + [[COMMAND_BOOK, grade - 3]] * (grade > 3))


def weapon_boxes():
    for level in range(0, 90, 10):
        tier = 1 + level // 30
        units = [[arm * 1000000 + tier * 10000 + 1, 2500] for arm in range(11, 15)]
        yield dict(id=level, wuqi=units, item_id=[[WEAPON_PART, 5]])


def tables():
    yield "DaoJlibaoCfg", [dict(id=id, item_list=goods) for id, goods in sorted(packages())]
    yield "DaoJbuffCfg", [dict(id=gain["id"], item_list=BUFFS[gain["name"].removeprefix("初级")],
                               hours=int(gain["postfix"].removesuffix("小时"))) for gain in gains()]
    yield "DaoJuShiYongXiaoHaoCfg", [dict(id=LOCKED_CHEST, daojucost=[[KEY, 1]])]
    yield "DaoJuWeiYiCfg", [dict(id=chip["id"], num=1) for chip in chips()]
    yield "DaoJxiangziCfg", weapon_boxes()
    properties = [*enumerate(ROLE_PROPERTIES.split(), 20000001), (20000016, "vipExp")]
    yield "DaoJziyuanCfg", [dict(id=id, item_list=name) for id, name in properties]
