"""The kinds of things on the world map. tools/world/layout.py says where they lie."""

from buildings import rounded

TOP_MINE_LEVEL = 50
FIRST_TEAM_MINE_LEVEL = 30
MINE_NAMES = ["晶矿", "铁矿", "油田", "电站", "硅矿"]

TOP_PIRATE_LEVEL = 30
PIRATE_NAMES = ["海盗快艇", "海盗炮艇", "海盗驱逐舰", "海盗巡洋舰", "海盗战列舰", "海盗旗舰"]

# Name, grade, the office of its head, and its tile.
CITIES = [
    ("首都", 1, 11000101, 350, 350),
    ("德林特省", 2, 21000101, 290, 410), ("索拉卡省", 2, 22000101, 410, 290),
    ("底比斯市", 3, 23000101, 270, 280), ("那利佛市", 3, 24000101, 425, 425), ("海港市", 3, 31000101, 345, 490),
    ("落霞市", 3, 31000103, 490, 350), ("威森市", 3, 31000105, 350, 205),
    ("罗沙县", 4, 32000101, 195, 370), ("捷克县", 4, 33000101, 215, 505), ("艾佳县", 4, 34000101, 510, 520),
    ("哥特县", 4, 34000103, 505, 200), ("德莱县", 4, 34000105, 255, 140),
    ("里隆镇", 5, 35000101, 206, 240), ("墨本镇", 5, 36000101, 85, 95), ("北海镇", 5, 37000101, 80, 270),
    ("威特镇", 5, 38000101, 85, 440), ("卡达镇", 5, 39000101, 95, 605), ("布鲁镇", 5, 41000101, 275, 620),
    ("克雷镇", 5, 42000101, 440, 615), ("罗特镇", 5, 43000101, 610, 610), ("巴纳镇", 5, 44000101, 615, 435),
    ("萨尔镇", 5, 45000101, 620, 270), ("帕奇镇", 5, 46000101, 605, 90), ("雷瑟镇", 5, 47000101, 410, 80),
]
CITY_PARTS = ["", "北线", "西线", "南线", "军区"]
STRONGHOLD_MODELS = [313, 313, 313, 314]


def mine_id(kind, level):
    return 500000 + 100 * kind + level


def pirate_id(level):
    return 400100 + level


def city_ids():
    """The id of each centre, in the order of CITIES: 3, the grade, its number within the grade, 01."""
    grades = [grade for _, grade, *_ in CITIES]
    return [300001 + 10000 * grade + 100 * grades[:i + 1].count(grade) for i, grade in enumerate(grades)]


def mines():
    for kind, name in enumerate(MINE_NAMES, 1):
        for level in range(1, TOP_MINE_LEVEL + 1):
            yield dict(id=mine_id(kind, level), name=name, type=2, lvl=level, leixing=kind,
                       chanchusudu=rounded(300 + 180 * level ** 1.3),
                       zudui=2 if level >= FIRST_TEAM_MINE_LEVEL else 1, waixing_id=133 + kind)


def pirates():
    for level in range(1, TOP_PIRATE_LEVEL + 1):
        band = (level - 1) * len(PIRATE_NAMES) // TOP_PIRATE_LEVEL
        drops = "各类资源" + ["", "、技能书", "、技能书、配件材料"][band // 2]
        yield dict(id=pirate_id(level), name=PIRATE_NAMES[band], type=10, lvl=level, waixing_id=301 + band,
                   diaoluomiaoshu=drops)


def pirate_rank_rewards():
    """For the server: what the three best attackers may draw, as item, amount and weight."""
    cargo, treasure = 24000090, 24000096
    for level in range(1, TOP_PIRATE_LEVEL + 1):
        for rank in (1, 2, 3):
            yield dict(key=pirate_id(level) * 1000 + rank, id=pirate_id(level), paiming=rank,
                       quanzhong=[[cargo, 4 - rank, 100 - level], [treasure, 1, level]])


def team_pirate_spawns():
    """For the server: rings round the middle of the map, with stronger and fewer pirates further in."""
    def corners(inset):
        return [[x, y] for x in (inset, 699 - inset) for y in (inset, 699 - inset)]

    for ring in range(3):
        yield dict(leixing=ring + 1, lvlxiaxian=10 * ring + 1, lvlshangxian=10 * ring + 10, shijian=3600,
                   shuliang=300 - 100 * ring, waibiankuang=corners(10 + 110 * ring), neibiankuang=corners(120 + 110 * ring))


def cities():
    for centre, (name, grade, office, x, y) in zip(city_ids(), CITIES):
        for i, part in enumerate(CITY_PARTS):
            yield dict(id=centre + i, name=name + part, type=3, lvl=70 - 10 * grade - (5 if i else 0), jibie=grade,
                       leix=i + 1, waixing_id=[306 + grade, *STRONGHOLD_MODELS][i], zuobiao=[] if i else [x, y],
                       guanzhi=[] if i else [office, office + 1])


def base_looks():
    for level in range(26):
        look = 201 + sum(level >= first for first in [1, 3, 5, 7, 9, 12, 15, 18, 21])
        base, ruin, flag = (402, 221, [26, 43]) if level < 3 else (401, 222, [17, 57]) if level < 12 else (401, 223, [53, 46])
        yield dict(id=level, waixing_id=look, feixu_id=ruin, base=base, flag_pos=flag)


def tables():
    yield "KuangDianCfg", mines()
    yield "HaiDaoCfg", pirates()
    yield "HaiDaoPaiMingCfg", pirate_rank_rewards()
    yield "ZuDuiHaiDaoCfg", team_pirate_spawns()
    yield "ChengShiCfg", cities()
    yield "WanJiaJiDiCfg", base_looks()
