"""How units look in a fight, and the strikes of carriers."""

from units import UNITS

# By kind, each for the own side and the enemy's: the distance to the muzzle, and the offset of the wheel marks.
MUZZLES = {1: [100, 60], 2: [80, 60], 3: [50, 40], 4: [80, 60]}
WHEELS = {1: [[12, 0], [10, 0]], 4: [[14, 0], [10, 0]]}

# The last digits of the id, name, type, aim, cooldown, chance, attack factor at the best quality, first buff.
STRIKES = [(12, "水平轰炸机", 1, 1, 12, 1667, 2500, 0), (13, "俯冲轰炸机", 1, 3, 12, 1667, 5000, 0),
           (14, "火箭攻击机", 1, 2, 24, 3333, 4000, 2), (15, "重巡洋舰", 4, 1, 24, 3333, 2000, 3),
           (16, "战列舰", 4, 4, 24, 3333, 8000, 1)]
STRENGTHS = [.65, .8, 1]  # by quality


def look_row(unit):
    kind = unit.arm.kind
    wheel = {"wheel": WHEELS[kind]} if kind in WHEELS else {}
    return dict(id=unit.id, name=unit.name, difang=str(unit.id), wofang=str(unit.id),
                params=dict(atkRadius=MUZZLES[kind], hp=[[0, 0], [0, 10]], **wheel))


def strike_rows():
    for step, strength in enumerate(STRENGTHS):
        for number, (digits, name, kind, aim, cooldown, chance, attack, buff) in enumerate(STRIKES, 1):
            yield dict(id=24400000 + 1000 * step + digits, name=name, pinzhi=step + 1, skillType=kind, mubiao=aim,
                       cd=cooldown, gailv=chance, gongji_xishu=round(attack * strength), mingzhong_xishu=8000,
                       baoji_xishu=0, xiaoguo_gailv=10000, buff_id=buff and buff + 3 * step,
                       youxianji=5 * step + number, chufa=[1, 100])


def tables():
    yield "WuQiAvatarCfg", [look_row(unit) for unit in UNITS]
    yield "hangmujinengCfg", list(strike_rows())
    yield "DiXingCfg", [dict(id=terrain, shuxing=[], shuzhi=[]) for terrain in (1, 2, 3)]
