"""What scouting costs, by the level of the target."""

from math import log

from buildings import rounded

GEMS = [(1, 20), (2, 40), (3, 80), (10, 608), (20, 2420), (40, 12000), (80, 62700)]


def gems(level):
    """A power law from each known level to the next."""
    (low, least), (high, most) = next(pair for pair in zip(GEMS, GEMS[1:]) if level <= pair[1][0])
    return rounded(least * (most / least) ** (log(level / low) / log(high / low)))


def tables():
    yield "ZhenchaXiaohaoCfg", (dict(id=level, baoshi=gems(level)) for level in range(1, 81))
