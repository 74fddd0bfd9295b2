"""Plain, labelled pictures for the lines of art/missing."""

import os
import sys
from pathlib import Path

from PIL import Image, ImageDraw, ImageFont

from .files import PICTURE_ENDINGS, Fault, cached, digest, table_rows

GROUND = (70, 90, 103)
EDGE = (125, 149, 163)
LETTERS = (247, 236, 208)
SMALLEST_TYPE, LARGEST_TYPE = 8, 18


def still_missing(table, made):
    """The sizes, by name, of the table's pictures that nobody has drawn. Stale lines are reported."""
    missing = {}
    for place, words in table_rows(table):
        if len(words) != 3 or not all(word.isdecimal() and int(word) > 0 for word in words[1:]):
            raise Fault(f"{place}: expected NAME WIDTH HEIGHT")
        name = words[0] if words[0].endswith(PICTURE_ENDINGS) else words[0] + ".png"
        # The client takes either ending for the other.
        if any(os.path.splitext(name)[0] + ending in made for ending in PICTURE_ENDINGS):
            print(f"art: {place}: {name} is finished, take the line out", file=sys.stderr)
        else:
            missing[name] = (int(words[1]), int(words[2]))
    return missing


def draw(missing, font, scale, cache):
    """The files of these stand-ins, by name."""
    code = Path(__file__).read_bytes()
    return {name: cached(cache / (digest(code, name, size, scale) + Path(name).suffix),
                         lambda draft: _picture(Path(name).stem, size, font, scale).save(draft))
            for name, size in missing.items()}


def _picture(label, size, font, scale):
    width, height = (side * scale for side in size)
    picture = Image.new("RGB", (width, height), GROUND)
    pen = ImageDraw.Draw(picture)
    pen.rectangle((0, 0, width - 1, height - 1), outline=EDGE, width=scale)
    type_size = max(SMALLEST_TYPE, min(LARGEST_TYPE, min(size) // 5))
    per_line = max(1, int(size[0] / (type_size * 0.6)))
    lines = "\n".join(label[start:start + per_line] for start in range(0, len(label), per_line))
    pen.multiline_text((width / 2, height / 2), lines, LETTERS, ImageFont.truetype(str(font), type_size * scale),
                       anchor="mm", spacing=0, align="center")
    return picture
