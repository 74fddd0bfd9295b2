"""The banned words: insults, obscenity, hate, trade in accounts and cheats, and passing oneself off as staff.

A word is caught inside any text, so none may be part of a harmless one. None may be longer than 32 bytes.
"""

from itertools import product

WORDS = """
    混蛋 王八蛋 白痴 弱智 脑残 智障 蠢货 蠢猪 贱人 贱货 杂种 畜生 狗娘养 狗日的 婊子 人渣 去死吧 死全家 他妈的 草泥马
    屌 肏 屄 色情 淫秽 淫荡 卖淫 嫖娼 强奸 轮奸 裸聊 约炮 一夜情 成人网站 黄色网站
    纳粹 希特勒 法西斯万岁 种族灭绝 黑鬼 支那 恐怖袭击 邪教
    赌博 博彩 六合彩 毒品 冰毒 海洛因 摇头丸 贩毒 洗钱 高利贷 办假证 代开发票
    外挂 私服 代练 代充 盗号 卖号 刷金币 刷钻 破解版 内部号 免费送金币
    管理员 官方客服 游戏客服 系统公告 系统消息 游戏官方
""".split()
LATIN = """fuck f*ck shit sh*t bitch asshole bastard slut whore nigger faggot porn hitler nazi nmsl wqnmlgb
    gamemaster www. http:""".split()

# Abuse comes in families: each beginning goes with each ending.
FAMILIES = [
    ("傻 煞 沙 2", "逼 屄"),
    ("傻 煞 贱 骚", "B b 比 货"),
    ("操 草 艹 日 干", "你妈 你娘 你妹 你祖宗 你全家 你大爷 尼玛 他妈"),
    ("低价 出售 收购 便宜卖", "金币 账号 帐号 礼包码"),
    ("加 + 联系", "微信 薇信 威信 VX vx QQ qq 扣扣"),
]


def tables():
    words = set(WORDS)
    words |= {form for word in LATIN for form in (word, word.capitalize(), word.upper())}
    words |= {start + end for starts, ends in FAMILIES for start, end in product(starts.split(), ends.split())}
    assert all(2 <= len(word.encode()) <= 32 for word in words)
    yield "common/lexiconconfig", (dict(word=word) for word in sorted(words))
