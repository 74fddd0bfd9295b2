"""The server's rules of the world map. They are shipped with the client, which reads none of them."""

BIRTHPLACES = [100200, 100350, 100500, 200600, 350600, 500600, 600500, 600200, 500100, 200100]


def square(margin):
    near, far = margin, 699 - margin
    return [[near, near], [far, near], [far, far], [near, far]]


def generated_objects():
    """Rings of mines, richer towards the middle."""
    for ring in range(5):
        yield dict(id=ring + 1, leixing=2, lvlxiaxian=1, lvlshangxian=10 * (ring + 1), shuliang=22000 - 4800 * ring,
                   waibiankuang=square(70 * ring), neibiankuang=square(min(70 * (ring + 1), 349)))


def tables():
    yield "ChuShengDianCfg", (dict(id=i, zuobiao=position) for i, position in enumerate(BIRTHPLACES, 1))
    yield "GongJiFanrongduCfg", (dict(id=level, zengjia=40, jianshao=100 + 50 * level) for level in range(13))
    yield "GongchengJiangliCfg", (dict(id=level, exp=100 * level) for level in range(1, 81))
    yield "GongchengShuaijianCfg", (dict(id=count, shuaijian=rate) for count, rate in [(5, 5000), (10, 2000), (20, 0)])
    yield "WuZiShiJianCfg", (dict(id=kind, gailv=2000, time=1800, toufang=20, jiangli=[[20000001 + kind, 50000]])
                             for kind in range(1, 6))
    yield "ZhanDouShiJianCfg", (dict(id=band + 1, wuqi=[100 * band ** 2, 100 * (band + 1) ** 2 - 1],
                                     jiange=3600 - 240 * band, renshu=1 + band // 3) for band in range(12))
    yield "ZuoBiaoShengChengCfg", generated_objects()
    yield "ZuoBiaoShengCheng2Cfg", (dict(id=kind, quanzhong=2000) for kind in range(1, 6))
    yield "XSCzhuangshiCfg", (dict(pos=position, id=900001, isFake=1) for position in [2004, 2011, 5012, 8004, 8010])
