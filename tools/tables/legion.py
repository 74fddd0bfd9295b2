"""The legion: the levels of its buildings, donations, technologies, its store and its honours."""

from skills import CRIT, DODGE, HIT, MARCH, RESISTANCE

TOP_LEVEL = 30
GOLD = 20000001
RESOURCES = [20000003, 20000005, 20000004, 20000006, 20000002]  # in the order of their kinds of donation
RESOURCE_COSTS = [10000, 100000, 800000, 6400000, 16000000, 40000000]


def levels():
    first_legion = [100, 120, 180, 250, 400, 800, 1800, 2400, 3500]
    first_halls = [50, 50, 100, 200]
    for level in range(1, TOP_LEVEL + 1):
        legion = first_legion[level - 1] if level <= len(first_legion) else 800 * (level - 4)
        hall = first_halls[level - 1] if level <= len(first_halls) else 400 * (level - 4)
        yield dict(lv=level, juntuandengji=legion, kejidating=hall, fuliyuan=hall, renshuxianzhi=15 + max(level - 2, 0) // 3)


def donations(gain):
    gold = [(GOLD, 5 * worth, worth) for worth in range(1, 7) for _ in range(5)]
    resources = [[(item, cost, worth) for worth, cost in enumerate(RESOURCE_COSTS, 1)] for item in RESOURCES]
    for kind, steps in enumerate([gold] + resources, 1):
        for number, (item, cost, worth) in enumerate(steps, 1):
            yield dict(id=kind * 1000 + number, leixing=kind, cishu=number, xiaohao=[item, cost], gongxian=worth, **{gain: worth})


def technologies():
    combat = [(HIT, 62000001), (DODGE, 62000002), (CRIT, 62000003), (RESISTANCE, 62000004)]
    economy = [(("建造速度", 35), 63000002), (("研究速度", 36), 63000015), (("生产速度", 37), 63000016), (("资源产量", 54), 63000003),
               (MARCH, 63000004), (("载重", 59), 63000001)]
    for id, ((name, attribute), icon) in enumerate(combat + economy, 1):
        for level in range(1, TOP_LEVEL + 1):
            yield dict(key=id * 1000 + level, id=id, lvl=level, biaoqian=1 if id <= len(combat) else 2, exp=100 * level, name=name,
                       miaoshu=f"{name}增加{level}%", icon=f"icon/skills/{icon}.png", shuxing_id=attribute, shuzhi=100 * level)


def goods():
    contribution, gold = 1, 2
    # item, amount, price, currency, purchases of one member, legion level, and for rare goods those of the whole legion
    ordinary = [(24000001, 1, 30, contribution, 5, 1), (24000002, 1, 120, contribution, 2, 1), (24000007, 1, 600, contribution, 1, 1),
                (24000009, 5, 50, contribution, 5, 2), (23000015, 1, 80, contribution, 3, 3), (24000010, 1, 10, gold, 10, 3),
                (24000058, 1, 200, contribution, 2, 5), (24000053, 1, 400, contribution, 1, 8), (23000020, 1, 500, contribution, 1, 12),
                (24000023, 2, 300, contribution, 3, 16), (24000020, 1, 900, contribution, 1, 20)]
    rare = [(24000002, 5, 450, contribution, 1, 1, 5), (24000019, 3, 260, contribution, 2, 1, 10), (24000041, 2, 60, gold, 2, 3, 8),
            (24000052, 5, 320, contribution, 2, 5, 6), (24000085, 1, 180, gold, 1, 8, 3), (24000021, 1, 1800, contribution, 1, 15, 2)]
    for id, (item, amount, price, currency, mine, level, *shared) in enumerate(ordinary + rare, 1001):
        yield dict(id=id, biaoqian=2 if shared else 1, item_id=item, num=amount, gongxian=price, huobileixing=currency,
                   cishuxianzhi=mine, juntuan_xianzhi=sum(shared), juntuanlvl_xianzhi=level, guangbo=len(shared), jihuo_item=0,
                   suijiku=len(shared))


def honours():
    for rank, percent in enumerate([20, 10, 5], 1):
        yield dict(rank=rank, caiji=100 * percent, desc=f"军团成员采集速度加成：{percent}%")


def welfare():
    morale = [50, 60, 70, 80, 90, 100, 120, 140, 160, 180, 200]  # each for two levels
    medals = [amount for amount in morale for _ in range(2)] + [220, 240, 240, 260, 260, 280, 280, 300]
    for level, amount in enumerate(medals, 1):
        yield dict(lv=level, kejidian=0, item1=[24000001, level], item2=[20000009, amount], item3=[], item4=[])


def activity():
    none, shared = "#ffffff当前活跃度等级未开启【活跃福利】！", "#ffffff军团成员任意玩家成功采集资源后，其他玩家将获得其采集资源的#66a53b%s%%#ffffff相同资源。"
    first = "军团成员每日第一次捐献科技，可获得%d倍的科技经验。"
    steps = [(0, 0, 1, 50), (1000, 20, 1, 200), (3000, 40, 3, 300), (6000, 60, 4, 400), (12000, 100, 5, 600)]
    for level, (points, share, times, lost) in enumerate(steps, 1):
        yield dict(lv=level, huoyuedu=points, caijishouyi=share, kejijiacheng=times, kouchu=lost,
                   miaoshu1=shared % f"{share / 100:g}" if share else none, miaoshu2=first % times if times > 1 else "")


def ways_to_be_active():
    ways = [("进行1次捐献", 1, 500, 100), ("攻打1次副本", 2, 100, 30), ("协防1次", 5, 30, 20), ("军团商店购买1次物品", 5, 30, 20)]
    for id, (name, points, shared, own) in enumerate(ways, 1):
        yield dict(id=id, name=name, huoyue=points, juntuanshangxian=shared, shangxian=own)


def news():
    texts = ["%s加入了军团", "%s退出了军团", "%s击破了军团副本%s", "军团等级提升到%d级", "福利处等级提升到%d级", "科技大厅等级提升到%d级",
             "%s被%s请出了军团", "%s获得了军团分配的%s*%d", "军团在军团战中获得第%d名，奖励#ffd75e%s"]
    return (dict(id=id, neirong=text) for id, text in enumerate(texts, 1))


def tables():
    yield "JianzhuShengjiCfg", levels()
    yield "JuanXianCfg", donations("jianshedu")
    yield "KeJiJuanXianCfg", donations("keji_exp")
    yield "KeJiCfg", technologies()
    yield "JunTuanShangdianCfg", goods()
    yield "TeamHonorJiangliCfg", honours()
    yield "QingBaoCfg", news()
    yield "LunKongRenShuCfg", (dict(id=id, renshu=0) for id in range(1, 4))
    yield "LunKongZhiShuCfg", (dict(id=id, gailv=7500 - 500 * id) for id in range(1, 11))
    yield "FuLiYuanCfg", welfare()
    yield "HuoYueDuCfg", activity()
    yield "HuoYueDuHuoDeCfg", ways_to_be_active()
