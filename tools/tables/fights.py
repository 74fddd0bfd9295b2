"""How units look in a fight, and the strikes of carriers."""

from units import UNITS

# Pixels of the pictures in art/scene/shots/battle_units.cpp. Pairs are for the own side and the enemy's.
# The guns of the tanks: length and height.
GUNS = [(22, 29), (33, 28), (43, 30), (48, 32), (40, 40), (46, 34), (69, 41), (71, 41), (70, 38), (69, 39), (87, 48)]
LONG_BARRELS = [11050001, 11050002]  # the client moves their flash further out on the enemy's side
MUZZLES = {2: [80, 60], 3: [50, 40], 4: [80, 60]}
# At a unit's foot: above it a plate would lie on its neighbour.
PLATES = {2: [[-10, -52], [0, -44]], 3: [[0, -24], [0, -24]], 4: [[-2, -46], [8, -38]]}
LONE_SOLDIER_PLATES = [[0, -28], [0, -28]]
CAR_WHEELS = [[-8, -32], [10, -24]]

# The last digits of the id, name, type, aim, cooldown, chance, attack factor at the best quality, first buff.
STRIKES = [(12, "重型轰炸机", 1, 1, 12, 1667, 2500, 0), (13, "中型轰炸机", 1, 3, 12, 1667, 5000, 0),
           (14, "轻型轰炸机", 1, 2, 24, 3333, 4000, 2), (15, "重巡洋舰", 4, 1, 24, 3333, 2000, 3),
           (16, "战列舰", 4, 4, 24, 3333, 8000, 1)]
STRENGTHS = [.65, .8, 1]  # by quality


def tank_params(unit):
    """A tank hangs from its gun, which is so long and lies so high."""
    length, height = GUNS[unit.step]
    return dict(atkRadius=[length + 54, length - (21 if unit.id in LONG_BARRELS else 1)],
                hp=[[-16, -16 - height], [4, -14 - height]], wheel=[[9, -5 - height], [4, 2 - height]])


def look_row(unit):
    kind = unit.arm.kind
    params = tank_params(unit) if kind == 1 else dict(atkRadius=MUZZLES[kind], hp=PLATES[kind])
    if kind == 2 and unit.figures == 1:
        params["hp"] = LONE_SOLDIER_PLATES
    if kind == 4:
        params["wheel"] = CAR_WHEELS
    foe = f"{unit.id}_foe" if kind in (2, 3) else str(unit.id)  # they have other frames than at home
    return dict(id=unit.id, name=unit.name, difang=str(unit.id), wofang=foe, params=params)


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
