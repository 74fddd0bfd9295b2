"""The draws of the activity window: what wheels, reels and the exploration of parts yield."""

from itertools import product

SYMBOLS = 24000061, 24000062, 24000063, 24000064  # tank, soldier, helicopter, missile truck
COUNTS = {3: 5, 2: 3, 1: 2}  # of the units won, by how many symbols are alike
BEST_QUALITY = {1: 4, 2: 5, 3: 4}  # by price tier
FRAGMENTS, SLOTS, ARMS = 21500001, 8, 4


def unit(symbol, alike, tier):
    quality = BEST_QUALITY[tier] - 3 + alike
    return [(11 + symbol) * 10 ** 6 + quality * 10 ** 4 + 1, COUNTS[alike]]


def combinations():
    for tier, style, symbol in product((1, 2, 3), (1, 2, 3), range(4)):
        alike = 4 - style
        yield dict(dangci=tier, style=style, zuhe=[SYMBOLS[symbol]] * alike, reward=unit(symbol, alike, tier))


def results():
    """Each symbol wins by how often the reels show it."""
    for reels in product(range(4), repeat=3):
        shown = sorted(set(reels), key=reels.index)
        weight = {1: 100, 2: 160, 3: 240}[len(shown)]
        yield (dict(id=int("".join(str(symbol + 1) for symbol in reels)))
               | {f"gailv_{tier}": weight + 4 * (tier == 2) for tier in (1, 2, 3)}
               | {f"reward_{tier}": [unit(symbol, reels.count(symbol), tier) for symbol in shown] for tier in (1, 2, 3)})


def explored():
    """Four slots of a weapon's parts in each group; the later groups are richer and rarer."""
    for group, (first, count, points, weight) in enumerate([(0, 1, [6, 10], 900), (0, 2, [12, 20], 400),
                                                            (32, 1, [20, 30], 150)]):
        for slot in range(4):
            fragments = [FRAGMENTS + first + SLOTS * arm + slot for arm in range(ARMS)]
            row = {}
            for tier, chance in ((1, weight), (2, weight * 6 // 5), (3, 1000)):
                row |= {f"iconid_{tier}": fragments[group],
                        f"iconshow_{tier}": [[fragment, count, chance] for fragment in fragments],
                        f"wuzi_{tier}": points}
            yield row


def numbered(rows):
    return (dict(id=number) | row for number, row in enumerate(rows, 1))


def tables():
    yield "Act_12012_QianCfg", numbered(combinations())
    yield "Act_12012Cfg", results()
    yield "Act_12018Cfg", numbered(explored())
