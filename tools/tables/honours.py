"""The daily honours and the levels of prestige."""

GEMS, GOLD = 1, 2
HONOURS = [("一星授勋", GEMS, 1000, 10), ("三星授勋", GOLD, 10, 100), ("五星授勋", GOLD, 40, 400), ("元首授勋", GOLD, 100, 1200)]


def tables():
    yield "ShouXunCfg", (dict(id=number, name=name, xiaohaoleixing=payment, num=price, shengwang=prestige)
                         for number, (name, payment, price, prestige) in enumerate(HONOURS, 1))
    yield "ShengWangLvLCfg", (dict(id=level, shengwang=max(50, 100 * (level - 1))) for level in range(1, 81))
