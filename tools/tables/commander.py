"""Levels of command, purchases of energy, and buffs with their groups."""

CHANCES = {1: 10000, 11: 5000, 15: 4000, 20: 3000, 25: 2500, 30: 2000, 35: 1500, 40: 1000, 45: 500, 50: 100, 60: 60,
           70: 30}  # from that level on

# The active skills: first buff, first group, text, its number for each level
SKILLS = [(1101, 100, "下一次部队行军增加{}%速度", 10), (1201, 110, "下一次战斗提高先手值{}", 5),
          (1301, 120, "下一场战斗{}%死兵转化为伤兵", 5)]

# Groups from 201 on: text, the item whose icon it has, its buffs. The first nine are always listed.
TIMED = [("增加己方部队伤害10%", 23000005, [1501]), ("降低敌方部队伤害10%", 23000010, [1601]),
         ("部队在世界地图行军速度提升100%", 23000015, [1701]), ("保护期间不会被攻击和侦查", 23000020, [1801]),
         ("增加晶矿50%的基础产量", 23000023, [1901]), ("增加铁矿50%的基础产量", 23000027, [2001]),
         ("增加石油50%的基础产量", 23000031, [2101]), ("增加电能50%的基础产量", 23000035, [2201]),
         ("增加硅矿50%的基础产量", 23000039, [2301]), ("资源产量加成20%", 23000031, [2306]), ("VIP体验", 23000031, [2307]),
         ("镇级城市免战", 23000020, [2308]), ("县级城市免战", 23000020, [2309]), ("市级城市免战", 23000020, [2310]),
         ("省级城市免战", 23000020, [2311]), ("首都城市免战", 23000020, [2312]), ("基地涂装", 24000105, range(2401, 2406))]


def command_levels():
    troops = 0
    for level in range(1, 81):
        troops += (level - 1) // 10 + 2
        yield dict(id=level, daibing=troops, rate=CHANCES[max(at for at in CHANCES if at <= level)], xiaohaodaoju=1)


def buffs():
    """Pairs of a group and its buffs."""
    for skill, (buff, group, text, step) in enumerate(SKILLS, 61000001):
        for above in range(6):
            shown = dict(id=group + above, dec=text.format(step * (above + 1)), icon=f"icon/skills/{skill}.png")
            yield dict(shown, show=0, anniu=0, xiaozhushou=0), [buff + above]
    for place, (text, item, ids) in enumerate(TIMED):
        listed = int(place < 9)
        shown = dict(id=201 + place, dec=text, icon=f"icon/items/{item}.png")
        yield dict(shown, show=listed, anniu=listed, xiaozhushou=listed * (2012 + place)), ids


def tables():
    yield "TongShuaiCfg", command_levels()
    yield "NengLiangCfg", [dict(id=purchase, add_energy=5, cost=5 * purchase) for purchase in range(1, 14)]
    yield "NengLiangHuifuCfg", [dict(id=5, shangxian=100)]
    yield "ZengYixianshiCfg", [group for group, _ in buffs()]
    yield "BuffCfg", [dict(id=id, fugai_type=group["id"], show=group["show"]) for group, ids in buffs() for id in ids]
