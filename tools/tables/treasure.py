"""The prizes of the treasure hunt."""

BOOK, COMMAND_BOOK, GREAT_BOX = 24000001, 24000002, 22000030
ARMS = (11, 12, 13, 14)  # tanks, soldiers, helicopters, missile cars

RESOURCE_PACKS = list(range(22000001, 22000011))
BOXES = [22000027, 22000028, 22000029]
BOOSTS = [23000001, 23000005, 23000011, 23000016, 23000027, 23000031, 23000035]
SUNDRIES = [24000005, 24000009, 24000011, 20000009]

# Equipment for carriers.
CARRIER = list(range(24400001, 24400017))
FINE_CARRIER = list(range(24401001, 24401017))
BEST_CARRIER = list(range(24402012, 24402017))


def weapons(level):
    return [arm * 1000000 + level * 10000 + 1 for arm in ARMS]


def pool(prizes, common, carrier):
    """Item, count and weight of each prize. The common ones share what the others leave of ten thousand."""
    rest, more = divmod(10000 - sum(weight for _, _, weight in prizes), len(common))
    filler = [[item, 50 if item == 20000009 else 1, rest + (place < more)] for place, item in enumerate(common)]
    return prizes + filler + [[item, 1, (22, 12, 6, 2)[place % 4]] for place, item in enumerate(carrier)]


def tier(id, coins, show, rare, prizes, common, carrier=()):
    chances = pool(prizes, common, carrier)
    return dict(id=id, xingyungbi=coins, show=show, award_chuanwen=rare, show_item=chances, award_item=chances)


def ordinary():
    best, next_best = weapons(4), weapons(3)
    rare = [GREAT_BOX, *best, COMMAND_BOOK]
    prizes = [[item, 3, weight] for item, weight in zip(next_best, (680, 680, 679, 679))]
    prizes += [[item, 1, 339] for item in best] + [[GREAT_BOX, 1, 3], [COMMAND_BOOK, 1, 120]]
    common = RESOURCE_PACKS + BOXES + BOOSTS + [BOOK] + SUNDRIES
    yield tier(0, 1, [*rare, 14030001, 11030001], rare, prizes, common)
    for id in (8, 90):
        show = [GREAT_BOX, 11040001, 13040001, 14040001, COMMAND_BOOK, 24400001, 24400005, 24400009]
        yield tier(id, 1, show, rare + CARRIER, prizes, common, CARRIER)


def advanced():
    best, next_best = weapons(5), weapons(4)
    rare = [GREAT_BOX, *best, COMMAND_BOOK]
    prizes = [[item, 3, 584] for item in next_best] + [[item, 1, 390] for item in best]
    prizes += [[BOOK, 10, 584], [GREAT_BOX, 1, 20], [COMMAND_BOOK, 1, 300]]
    common = RESOURCE_PACKS + BOXES + BOOSTS + SUNDRIES
    yield tier(0, 3, [*rare, 14040001, 11040001], rare, prizes, common)
    for id, shown, carrier in [(8, [24401001, 24401005, 24401009], CARRIER + FINE_CARRIER),
                               (90, [24402012, 24402014, 24402016], FINE_CARRIER + BEST_CARRIER)]:
        show = [GREAT_BOX, 11050001, 13050001, 14050001, COMMAND_BOOK, *shown]
        yield tier(id, 3, show, rare + carrier, prizes, common, carrier)


def tables():
    yield "TanBaoputongCfg", ordinary()
    yield "TanBaogaojiCfg", advanced()
