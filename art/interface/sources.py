"""Reads .art files and gives each picture in them as one SVG document.

An .art file is plain SVG but for the lines that begin with a mark:

  @ NAME WIDTH HEIGHT             a picture begins; a PNG unless NAME ends in .jpg
  = ID                            a piece begins, which pictures and other pieces put in with ">"
  : WORD WORD ...                 draw the picture once for each such line; $1, $2 ... stand for the words;
                                  "a,b" and "1..9" stand for a line each
  > ID WORD ...                   the piece ID, with these words for its $1, $2 ...
  - COLOUR PATH                   a solid part of a thing, lit by the thing's light
  . COLOUR PATH                   a flat detail
  ~ COLOUR WIDTH PATH             a flat line
  + ID COLOUR X Y [SCALE [TURN]]  the sign ID as a solid part; with "*" for "+", flat
  " COLOUR SIZE X Y TEXT          bold words with an outline, centred on X
  { [X Y SCALE [TURN]]            a thing begins: its parts get light, the whole an outline and a shadow
  ( X Y [SCALE [TURN]]            parts that are moved together begin
  } and )                         they end
  // TEXT                         a comment

A COLOUR is a name from look.svg, #rrggbb or the id of a gradient; "/.5" behind it makes it half clear.
A PATH may hold box(X Y W H [RADIUS]), disc(X Y RADIUS [UPRIGHT_RADIUS]) and rays(X Y OUTER INNER POINTS).
[...] is worked out as a sum, such as [$2-4].
"""

import itertools
import math
import re
from dataclasses import dataclass, field
from xml.etree import ElementTree

from pipeline.files import Fault

REFERENCE = re.compile(r'(?:href="|url\()#([^")]+)')
SUM_NAMES = {"__builtins__": {}, "sin": math.sin, "pi": math.pi, "min": min, "max": max}


@dataclass
class Picture:
    name: str
    svg: str


@dataclass
class Block:
    """A picture or a piece as it is written."""
    place: str
    head: str
    rows: list = field(default_factory=list)
    lines: list = field(default_factory=list)


class Look:
    """The colours, styles and shared shapes of look.svg."""

    def __init__(self, path):
        text = path.read_text(encoding="utf-8")
        self._colours = dict(re.findall(r'<!ENTITY (\w+) +"(#\w+)">', text))
        root = ElementTree.fromstring(text)
        self._style = ElementTree.tostring(root.find("style"), encoding="unicode")
        self._shared = {part.get("id"): ElementTree.tostring(part, encoding="unicode") for part in root.find("defs")}

    def paint(self, attribute, colour):
        name, _, opacity = colour.partition("/")
        plain = name.startswith("#") or name == "none"
        value = name if plain else self._colours.get(name, f"url(#{name})")
        return f'{attribute}="{value}"' + (f' {attribute}-opacity="{opacity}"' if opacity else "")

    def document(self, width, height, body):
        """Holds only the shapes that the body uses, so that a new shape leaves all other pictures in the cache."""
        body = self._style + re.sub(r"&(\w+);", lambda match: self._colours.get(match[1], match[0]), body)
        own = set(re.findall(r'\bid="([^"]+)"', body))
        used = {}
        wanted = REFERENCE.findall(body)
        for name in wanted:
            if name in own or name in used:
                continue
            if name not in self._shared:
                raise ValueError(f"no colour or shape {name}")
            used[name] = self._shared[name]
            wanted += REFERENCE.findall(used[name])
        return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}">'
                f'<defs>{"".join(used.values())}</defs>{body}</svg>')


class Drawing:
    """Turns marked lines into SVG."""

    def __init__(self, look, pieces):
        self._paint = look.paint
        self._pieces = pieces
        self._marks = {
            ">": self._piece, "-": self._solid, ".": self._flat, "~": self._line, '"': self._words,
            "+": self._sign, "*": lambda *words: self._sign(*words, style="flat"),
            "{": lambda *place: f'<g class="thing"><g class="kit flat" transform="{_placed(*place)}">',
            "(": lambda *place: f'<g class="kit flat" transform="{_placed(*place)}">',
            "}": lambda: "</g></g>", ")": lambda: "</g>",
        }

    def svg(self, lines, words):
        return "\n".join(self._translate(_filled(line, words)) for line in lines)

    def _translate(self, line):
        mark, *words = line.split()
        return self._marks[mark](*words) if mark in self._marks else line

    def _piece(self, name, *words):
        if name not in self._pieces:
            raise ValueError(f"no piece {name}")
        return self.svg(self._pieces[name].lines, words)

    def _solid(self, colour, *path):
        return f'<path {self._paint("fill", colour)} d="{_path(path)}"/>'

    def _flat(self, colour, *path):
        return f'<path class="flat" {self._paint("fill", colour)} d="{_path(path)}"/>'

    def _line(self, colour, width, *path):
        return f'<path class="flat line" {self._paint("stroke", colour)} stroke-width="{width}" d="{_path(path)}"/>'

    def _words(self, colour, size, x, y, *words):
        place, text = f'x="{x}" y="{y}" font-size="{size}"', " ".join(words)
        weight = float(size) / 30
        return (f'<g class="words flat"><text class="outline" {place} stroke-width="{weight + 3.5}">{text}</text>'
                f'<text {place} {self._paint("fill", colour)} {self._paint("stroke", colour)} '
                f'stroke-width="{weight}">{text}</text></g>')

    def _sign(self, name, colour, *place, style="solid"):
        return f'<g class="{style}"><use href="#{name}" {self._paint("fill", colour)} transform="{_placed(*place)}"/></g>'


def _box(x, y, width, height, radius=0):
    arc, across, down = f"a{radius} {radius} 0 0 1", width - 2 * radius, height - 2 * radius
    return (f"M{x + radius} {y}h{across}{arc} {radius} {radius}v{down}{arc} {-radius} {radius}"
            f"h{-across}{arc} {-radius} {-radius}v{-down}{arc} {radius} {-radius}z")


def _disc(x, y, radius, upright=None):
    arc = f"a{radius} {upright or radius} 0 0 1"
    return f"M{x - radius} {y}{arc} {2 * radius} 0{arc} {-2 * radius} 0z"


def _rays(x, y, outer, inner, points):
    corners = ((inner if step % 2 else outer, math.pi * step / points) for step in range(2 * int(points)))
    return "M" + " ".join(f"{x + r * math.sin(turn):.2f} {y - r * math.cos(turn):.2f}" for r, turn in corners) + "z"


def _path(words):
    shapes = {"box": _box, "disc": _disc, "rays": _rays}
    return re.sub(r"(box|disc|rays)\(([^)]*)\)", lambda match: shapes[match[1]](*map(float, match[2].split())),
                  " ".join(words))


def _placed(x=0, y=0, scale=1, turn=0):
    """A scale below 0 mirrors."""
    return f"translate({x} {y}) rotate({turn}) scale({scale} {abs(float(scale))})"


def _filled(line, words):
    line = re.sub(r"\$(\d)", lambda match: words[int(match[1]) - 1], line)
    return re.sub(r"\[([^]]+)]", lambda match: f"{eval(match[1], SUM_NAMES):.8g}", line)


def _choices(word):
    for choice in word.split(","):
        span = re.fullmatch(r"(\d+)\.\.(\d+)", choice)
        yield from map(str, range(int(span[1]), int(span[2]) + 1)) if span else [choice]


def _read_blocks(folder):
    pictures, pieces = [], {}
    for path in sorted(folder.glob("*.art")):
        block = Block(path.name, "")
        for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
            mark, _, rest = line.strip().partition(" ")
            if mark == "@":
                pictures.append(block := Block(f"{path.name}:{number}", rest))
            elif mark == "=":
                if rest in pieces:
                    raise Fault(f"{path.name}:{number}: the piece {rest} stands twice")
                pieces[rest] = block = Block(f"{path.name}:{number}", rest)
            elif mark == ":":
                block.rows += itertools.product(*map(_choices, rest.split()))
            elif mark not in ("", "//"):
                block.lines.append(line.strip())
    return pictures, pieces


def read_pictures(folder):
    look = Look(folder / "look.svg")
    blocks, pieces = _read_blocks(folder)
    drawing = Drawing(look, pieces)
    pictures = {}
    for block in blocks:
        for words in block.rows or [()]:
            try:
                name, width, height = _filled(block.head, words).split()
                name += "" if name.endswith(".jpg") else ".png"
                if name in pictures:
                    raise ValueError(f"{name} stands twice")
                pictures[name] = Picture(name, look.document(width, height, drawing.svg(block.lines, words)))
            except (ValueError, IndexError, TypeError, NameError, SyntaxError) as error:
                raise Fault(f"{block.place} {' '.join(words)}: {error}") from error
    return list(pictures.values())
