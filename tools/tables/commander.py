"""Levels of command, purchases of energy, and buffs with their groups."""

CHANCES = {1: 10000, 11: 5000, 15: 4000, 20: 3000, 25: 2500, 30: 2000, 35: 1500, 40: 1000, 45: 500, 50: 100, 60: 60,
           70: 30}  # from that level on

# The active skills: first buff, first group, text, its number for each level, the attribute that it raises and by how much
SKILLS = [(1101, 100, "下一次部队行军增加{}%速度", 10, 38, 10000), (1201, 110, "下一次战斗提高先手值{}", 5, 137, 5),
          (1301, 120, "下一场战斗{}%死兵转化为伤兵", 5, 105, 1500)]

# Groups from 201 on: text, the item whose icon it has, its buffs, what they raise. The first nine are always listed.
TIMED = [("增加己方部队伤害10%", 23000005, [1501], 132, 1000), ("降低敌方部队伤害10%", 23000010, [1601], 133, 1000),
         ("部队在世界地图行军速度提升100%", 23000015, [1701], 38, 10000), ("保护期间不会被攻击和侦查", 23000020, [1801]),
         ("增加晶矿50%的基础产量", 23000023, [1901], 52, 5000), ("增加铁矿50%的基础产量", 23000027, [2001], 49, 5000),
         ("增加石油50%的基础产量", 23000031, [2101], 51, 5000), ("增加电能50%的基础产量", 23000035, [2201], 50, 5000),
         ("增加硅矿50%的基础产量", 23000039, [2301], 53, 5000), ("资源产量加成20%", 23000031, [2306], 54, 2000),
         ("VIP体验", 23000031, [2307]),
         ("镇级城市免战", 23000020, [2308]), ("县级城市免战", 23000020, [2309]), ("市级城市免战", 23000020, [2310]),
         ("省级城市免战", 23000020, [2311]), ("首都城市免战", 23000020, [2312]), ("基地涂装", 24000105, range(2401, 2406))]


def command_levels():
    troops = 0
    for level in range(1, 81):
        troops += (level - 1) // 10 + 2
        yield dict(id=level, daibing=troops, rate=CHANCES[max(at for at in CHANCES if at <= level)], xiaohaodaoju=1)


def buffs():
    """Each group with its buffs."""
    for skill, (buff, group, text, step, attribute, value) in enumerate(SKILLS, 61000001):
        for level in range(1, 7):
            words = text.format(step * level)
            shown = dict(id=group + level - 1, dec=words, icon=f"icon/skills/{skill}.png", show=0, anniu=0, xiaozhushou=0)
            yield shown, [dict(id=buff + level - 1, fugai_type=group + level - 1, show=0, dec=words, icon=skill, count=1,
                               time=0, type=2, nature=[[attribute, value * level]])]
    for place, (text, item, ids, *effect) in enumerate(TIMED):
        group, listed = 201 + place, int(place < 9)
        shown = dict(id=group, dec=text, icon=f"icon/items/{item}.png", show=listed, anniu=listed,
                     xiaozhushou=listed * (2012 + place))
        yield shown, [dict(id=id, fugai_type=group, show=listed, dec=text, icon=item, count=0, time=0, type=1,
                           nature=[effect] if effect else []) for id in ids]


def tables():
    yield "TongShuaiCfg", command_levels()
    yield "NengLiangCfg", [dict(id=purchase, add_energy=5, cost=5 * purchase) for purchase in range(1, 14)]
    yield "NengLiangHuifuCfg", [dict(id=5, shangxian=100)]
    yield "ZengYixianshiCfg", [group for group, _ in buffs()]
    yield "BuffCfg", [buff for _, members in buffs() for buff in members]
