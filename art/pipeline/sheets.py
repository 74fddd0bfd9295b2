"""Packs frames into sheets: NAME.png, and NAME.plist with a line `frame x y w h` for each."""

from dataclasses import dataclass
from fnmatch import fnmatchcase
from pathlib import Path

from PIL import Image

from .files import Fault, cached, digest, table_rows

SIDE = 2048  # in design units; the double-size sheet still fits every graphics card
MARGIN = 1  # round each frame, filled with its own edge, so that scaling never shows a neighbour
PAGES_PER_FAMILY = 6  # the client looks for _0 to _5
OWN_SHEET = ".sheet/"  # the frames in a folder NAME.sheet/ become the one sheet NAME


@dataclass
class Frame:
    name: str
    file: str
    width: int
    height: int
    look: str  # a digest of its picture
    x: int = 0
    y: int = 0


@dataclass
class Shelf:
    top: int
    height: int
    filled: int = 0


class Page:
    """One sheet, filled shelf by shelf. Every scale has the same layout."""

    def __init__(self, name):
        self.name = name
        self._frames = []
        self._by_look = {}
        self._shelves = []

    def add(self, frame):
        """Gives the frame its place, or False where there is no room. Frames that look alike share one."""
        if twin := self._by_look.get(frame.look):
            frame.x, frame.y = twin.x, twin.y
            self._frames.append(frame)
            return True
        width, height = frame.width + 2 * MARGIN, frame.height + 2 * MARGIN
        fitting = [shelf for shelf in self._shelves if shelf.height >= height and shelf.filled + width <= SIDE]
        if not fitting:
            if self._height() + height > SIDE or width > SIDE:
                return False
            self._shelves.append(Shelf(self._height(), height))
            fitting = self._shelves[-1:]
        shelf = min(fitting, key=lambda shelf: shelf.height)
        frame.x, frame.y = shelf.filled + MARGIN, shelf.top + MARGIN
        shelf.filled += width
        self._frames.append(frame)
        self._by_look[frame.look] = frame
        return True

    def frame_list(self, cache):
        text = "".join(sorted(f"{f.name} {f.x} {f.y} {f.width} {f.height}\n" for f in self._frames))
        return cached(cache / f"{digest(text)}.plist", lambda draft: draft.write_text(text, encoding="utf-8"))

    def texture(self, files, scale, cache):
        for frame in self._frames:
            if frame.file not in files:
                raise Fault(f"{frame.file} was not made at scale {scale}")
        key = digest(Path(__file__).read_bytes(), scale, self._frames,
                     *(files[frame.file].read_bytes() for frame in self._frames))
        return cached(cache / f"{key}.png", lambda draft: self._paint(files, scale).save(draft, compress_level=3))

    def _height(self):
        return sum(shelf.height for shelf in self._shelves)

    def _paint(self, files, scale):
        sheet = Image.new("RGBA", (max(shelf.filled for shelf in self._shelves) * scale, self._height() * scale))
        for frame in self._by_look.values():
            picture = Image.open(files[frame.file]).convert("RGBA").resize((frame.width * scale, frame.height * scale))
            _paste_with_margin(sheet, picture, frame.x * scale, frame.y * scale, MARGIN * scale)
        return sheet


def _paste_with_margin(sheet, picture, x, y, margin):
    # Shifted copies leave the edge pixels in the margin: corners first, then sides, then the frame itself.
    shifts = [(dx, dy) for dx in range(-margin, margin + 1) for dy in range(-margin, margin + 1)]
    for dx, dy in sorted(shifts, key=lambda shift: -abs(shift[0]) - abs(shift[1])):
        sheet.paste(picture, (x + dx, y + dy))


def plan(table, files):
    """Sorts the files into the pages of sheets and the rest, which stay loose."""
    rules = [(words[0], words[1:]) for _, words in table_rows(table)]
    families, own_sheets, loose = {}, {}, {}
    for name, path in files.items():
        rule = next((index for index, (_, patterns) in enumerate(rules) if _matches(name, patterns)), None)
        if OWN_SHEET in name:
            sheet, frame_name = name.split(OWN_SHEET, 1)
            own_sheets.setdefault(sheet, []).append(_frame(frame_name, name, path))
        elif rule is not None:
            families.setdefault(rules[rule][0], {}).setdefault(rule, []).append(_frame(name, name, path))
        else:
            loose[name] = path

    pages = []
    for family, groups in families.items():
        frames = [frame for rule in sorted(groups) for frame in _tallest_first(groups[rule])]
        pages += _fill([f"{family}_{number}" for number in range(PAGES_PER_FAMILY)], frames)
    for sheet, frames in own_sheets.items():
        pages += _fill([sheet], _tallest_first(frames))
    return pages, loose


def _matches(name, patterns):
    """As in a shell, a star stands for anything but a slash."""
    return any(name.count("/") == pattern.count("/") and fnmatchcase(name, pattern) for pattern in patterns)


def _frame(name, file, path):
    try:
        with Image.open(path) as picture:
            return Frame(name, file, *picture.size, digest(path.read_bytes()))
    except OSError as error:
        raise Fault(f"{path} is no picture") from error


def _tallest_first(frames):
    return sorted(frames, key=lambda frame: (-frame.height, frame.name))


def _fill(names, frames):
    pages = [Page(name) for name in names]
    used = 0
    for frame in frames:
        index = next((index for index, page in enumerate(pages) if page.add(frame)), None)
        if index is None:
            raise Fault(f"no room for {frame.name} ({frame.width} x {frame.height}) up to the sheet {names[-1]}")
        used = max(used, index + 1)
    return pages[:used]
