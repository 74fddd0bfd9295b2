#!/usr/bin/env python3
"""Where everything lies on the world map, from a fixed seed. The build runs it to write ZuoBiaoCfg, which is too big
to be kept; the picture of the overview map is drawn from the same rule."""

import json
import math
import os
import random
import sys
from pathlib import Path

sys.dont_write_bytecode = True
sys.path.insert(0, str(Path(__file__).resolve().parents[1] / "tables"))
from world import CITIES, MINE_NAMES, TOP_MINE_LEVEL, TOP_PIRATE_LEVEL, city_ids, mine_id, pirate_id  # noqa: E402

SIDE = 700
BOSS, BOSS_TILE = 111111, (176, 176)
ISLET, LONG_ISLET, SMALL_LAND, LAND, BIG_LAND = 900001, 900002, 900011, 900012, 900013
SIZES = {ISLET: (1, 1), LONG_ISLET: (2, 1), SMALL_LAND: (3, 2), LAND: (3, 3), BIG_LAND: (4, 4)}
STRONGHOLDS = [(0, 0), (-1, 1), (-1, -1), (1, -1), (1, 1)]  # on the screen: the centre, north, west, south, east

# The stand-in's accounts live here, among the neighbours of standin/Neighbour.cpp, with a little of everything in reach.
HOME = (210, 240)
NEIGHBOURS = [(197 + n % 7 * 4 + n % 2, 229 + n // 7 * 4 + n % 3) for n in range(40)]
HOME_OBJECTS = {
    (209, 240): mine_id(1, 2), (211, 240): mine_id(2, 3), (210, 241): mine_id(3, 5), (212, 241): mine_id(4, 4),
    (208, 239): mine_id(5, 6), (211, 238): mine_id(1, 8), (209, 237): mine_id(2, 11), (213, 240): mine_id(3, 14),
    (211, 243): mine_id(5, 17), (209, 243): mine_id(4, 21), (214, 239): mine_id(1, 26), (212, 236): mine_id(2, 30),
    (212, 239): pirate_id(1), (209, 242): pirate_id(7), (213, 243): pirate_id(13), (207, 236): pirate_id(22),
}
HOME_DECORATIONS = {(208, 241): ISLET, (212, 242): ISLET, (213, 238): SMALL_LAND}


class Terrain:
    """How high the sea floor lies, from 0 to 1: where it is high, islands crowd."""

    def __init__(self):
        dice = random.Random(1941)
        self._octaves = [(cell, weight, [[dice.random() for _ in range(SIDE // cell + 2)] for _ in range(SIDE // cell + 2)])
                         for cell, weight in [(70, 0.5), (31, 0.3), (13, 0.2)]]

    def height(self, x, y):
        total = 0
        for cell, weight, corners in self._octaves:
            (i, u), (j, v) = divmod(x / cell, 1), divmod(y / cell, 1)
            i, j, u, v = int(i), int(j), u * u * (3 - 2 * u), v * v * (3 - 2 * v)
            near, far = corners[i], corners[i + 1]
            total += weight * ((near[j] * (1 - v) + near[j + 1] * v) * (1 - u) + (far[j] * (1 - v) + far[j + 1] * v) * u)
        shore = min(1, min(x, y, SIDE - x, SIDE - y) / 45)
        city = min((x - city[3]) ** 2 + (y - city[4]) ** 2 for city in CITIES)
        return total * (0.55 + 0.45 * shore) + 0.2 * math.exp(-city / 900)


class World:
    """Both layers, by tile."""

    def __init__(self):
        self.terrain = Terrain()
        self.decorations, self.objects = {}, {}
        self.land = set()
        self._dice = random.Random(1943)
        self._taken = set()  # by an object, a base or an island
        self._keep_clear = set()  # of decorations
        self._place_the_named()
        self._scatter_decorations()
        self._scatter_objects()

    def _decorate(self, tile, kind):
        (x, y), (wide, high) = tile, SIZES[kind]
        self.decorations[tile] = kind
        (self._taken if kind in (ISLET, LONG_ISLET) else self.land).update(block(x, y, wide, high))
        self._keep_clear.update(block(x - 1, y - 1, wide + 2, high + 2))

    def _place(self, tile, what):
        self.objects[tile] = what
        self._taken.add(tile)

    def _place_the_named(self):
        for tile in block(BOSS_TILE[0] - 1, BOSS_TILE[1] - 1, 3, 3):
            self._place(tile, BOSS)
        self._taken.update(block(BOSS_TILE[0] - 3, BOSS_TILE[1] - 3, 7, 7))
        for centre, (*_, x, y) in zip(city_ids(), CITIES):
            self._decorate((x - 1, y - 1), LAND)
            self._taken.update(block(x - 1, y - 1, 3, 3))
            for i, (dx, dy) in enumerate(STRONGHOLDS):
                self._place((x + dx, y + dy), centre + i)
        self._place((100, 136), pirate_id(5))
        self._decorate((100, 74), SMALL_LAND)
        for tile, what in HOME_OBJECTS.items():
            self._place(tile, what)
        for tile, kind in HOME_DECORATIONS.items():
            self._decorate(tile, kind)
        self._taken.update(NEIGHBOURS, block(HOME[0] - 2, HOME[1] - 2, 5, 5))
        self._keep_clear.update(self._taken)

    def _scatter_decorations(self):
        dice = self._dice
        for x in range(2, SIDE - 6, 3):
            for y in range(2, SIDE - 6, 3):
                tile = (x + dice.randrange(3), y + dice.randrange(3))
                is_land = dice.random() < max(0.04, (self.terrain.height(x, y) - 0.6) * 6)
                if not is_land and dice.random() > 0.4:
                    continue
                kinds = [BIG_LAND, LAND, SMALL_LAND][dice.randrange(3):] if is_land else [dice.choice([ISLET, ISLET, LONG_ISLET])]
                fitting = (kind for kind in kinds if self._keep_clear.isdisjoint(block(*tile, *SIZES[kind])))
                if kind := next(fitting, None):
                    self._decorate(tile, kind)

    def _scatter_objects(self):
        """One in most blocks of two by three tiles. Poor mines lie everywhere, the richest only in the middle."""
        dice = self._dice
        for left in range(1, SIDE - 2, 2):
            for top in range(1, SIDE - 3, 3):
                tile = x, y = left + dice.randrange(2), top + dice.randrange(3)
                if tile in self._taken or dice.random() < 0.1:
                    continue
                reach = min(1, 0.2 + min(x, y, SIDE - x, SIDE - y) / (SIDE * 0.55))
                if tile not in self.land and dice.random() < 0.08:
                    self._place(tile, pirate_id(dice.randint(1, round(reach * TOP_PIRATE_LEVEL))))
                else:
                    level = dice.randint(1, round(reach * TOP_MINE_LEVEL))
                    self._place(tile, mine_id(dice.randint(1, len(MINE_NAMES)), level))

    def lines(self):
        lines = [dict(x=x, decorations=[], objects=[]) for x in range(SIDE)]
        for name, layer in ("decorations", self.decorations), ("objects", self.objects):
            for (x, y), what in sorted(layer.items()):
                lines[x][name].append([y, what])
        return lines


def block(x, y, wide, high):
    return [(x + dx, y + dy) for dx in range(wide) for dy in range(high)]


if __name__ == "__main__":
    text = ",\n".join(json.dumps(line, separators=(",", ":")) for line in World().lines())
    draft = Path(f"{sys.argv[1]}.{os.getpid()}")  # two builds may be at it
    draft.write_text(f"[\n{text}\n]\n")
    draft.replace(sys.argv[1])
