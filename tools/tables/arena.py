"""The arena's daily rewards by rank, and its instructors."""

PARTS, SCORE, MEDAL = 21600001, 20000013, 24000012


def bands():
    """The first and the last rank, and the parts, score and medals of each."""
    yield from [(1, 1, 2000, 300, 6), (2, 2, 1800, 200, 4), (3, 3, 1700, 100, 3)]
    yield from ((rank, rank, 2000 - 100 * rank, 50, 2) for rank in range(4, 11))
    yield from ((rank, rank, 1500 - 50 * rank, 40, 1) for rank in range(11, 21))
    yield from [(21, 50, 300, 20, 1), (51, 500, 200, 10, 0)]


def tables():
    yield "JJCJiangLiCfg", (
        dict(id=number, rank=[first, last], award=[pair for pair in zip((PARTS, SCORE, MEDAL), amounts) if pair[1]])
        for number, (first, last, *amounts) in enumerate(bands(), 1))
    yield "JJCaidiannaoCfg", (dict(id=i + 1, monster_id=63010001 + i // 10, name="竞技场教官") for i in range(51))
