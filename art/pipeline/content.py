"""The whole way from art/ and res/ to the content folder."""

import fcntl
import os
import sys
from contextlib import contextmanager
from pathlib import Path

from .files import PICTURE_ENDINGS, Fault, files_in, in_parallel, mirror, state_of

FONTS = {"fonts/arial.ttf": Path("/usr/share/fonts/truetype/wqy/wqy-microhei.ttc")}


def scaled(name, scale):
    """The name of a file or folder in the set of that scale: a.png, a@2x.png."""
    stem, ending = os.path.splitext(name)
    return name if scale == 1 else f"{stem}@{scale}x{ending}"


class Stamp:
    """Remembers the state of the sources for which a step last succeeded."""

    def __init__(self, path, state):
        self._path = path
        self._state = state

    def is_current(self):
        return self._path.exists() and self._path.read_text() == self._state

    def clear(self):
        self._path.unlink(missing_ok=True)

    def renew(self):
        self._path.write_text(self._state)


class Content:
    """Runs the producers, adds stand-ins, packs the sheets and fills build/content/res."""

    def __init__(self, root, scales):
        self._art = root / "art"
        self._res = root / "res"
        self._work = root / "build/art"
        self._cache = root / "build/art-cache"
        self._target = root / "build/content/res"
        self._scales = scales
        self._producers = sorted(path.parent for path in self._art.glob("*/make") if os.access(path, os.X_OK))

    def prepare(self, producer):
        """Runs this producer alone. It needs no more packages than it uses itself."""
        with self._locked():
            for scale in self._scales:
                self._run(self._art / producer, scale)

    def make(self):
        with self._locked():
            sources = state_of(files_in(self._art).values())
            stamp = Stamp(self._work / "content.stamp", f"{self._scales} {sources} {list(files_in(self._res))}")
            if stamp.is_current() and self._target.is_dir():
                return
            stamp.clear()
            if not self._target.is_dir():
                print("Making pictures and sounds: the first time takes some minutes.", file=sys.stderr)
            # One broken producer must not take the pictures of the others away.
            failed = [producer.name for scale in self._scales for producer in self._run_producers(scale)]
            self._assemble()
            if failed:
                raise Fault(f"{', '.join(failed)} failed")
            stamp.renew()

    @contextmanager
    def _locked(self):
        """Waits until no other program works here."""
        self._work.mkdir(parents=True, exist_ok=True)
        self._cache.mkdir(exist_ok=True)
        with open(self._work / "lock", "w") as lock:
            fcntl.flock(lock, fcntl.LOCK_EX)
            yield

    def _run_producers(self, scale):
        """Gives those that failed."""
        results = in_parallel(lambda producer: self._run(producer, scale), self._producers)
        return [producer for producer, succeeded in zip(self._producers, results) if not succeeded]

    def _run(self, producer, scale):
        import subprocess

        out = self._work / scaled(producer.name, scale)
        # A producer may import the modules of another, and links to whatever else it borrows, such as look.svg.
        sources = [path.resolve() for path in files_in(producer).values()] + sorted(self._art.glob("*/*.py"))
        stamp = Stamp(self._work / f"{out.name}.stamp", state_of(sources))
        if stamp.is_current() and out.is_dir():
            return True
        stamp.clear()
        out.mkdir(exist_ok=True)
        if subprocess.run([producer / "make", out, self._cache, str(scale)]).returncode != 0:
            return False
        stamp.renew()
        return True

    def _assemble(self):
        # Loaded late: the picture library alone takes longer than a run in which nothing changed.
        from . import sheets, standins

        made = {scale: self._made(scale) for scale in self._scales}
        missing = standins.still_missing(self._art / "missing", made[1])
        for scale, files in made.items():
            files.update(standins.draw(missing, FONTS["fonts/arial.ttf"], scale, self._cache / "standins"))

        pages, loose = sheets.plan(self._art / "sheets", made[1])
        copies = FONTS | loose
        for scale, files in made.items():
            copies.update((scaled(name, scale), files[name]) for name in loose
                          if name in files and name.endswith(PICTURE_ENDINGS))
            textures = in_parallel(lambda page: page.texture(files, scale, self._cache / "sheets"), pages)
            copies.update((scaled(f"{page.name}.png", scale), path) for page, path in zip(pages, textures))
        copies.update((f"{page.name}.plist", page.frame_list(self._cache / "sheets")) for page in pages)
        mirror(self._target, copies, self._links(self._res, copies))

    def _made(self, scale):
        """What the producers have left, by name."""
        made = {}
        for producer in self._producers:
            for name, path in files_in(self._work / scaled(producer.name, scale)).items():
                if name in made:
                    print(f"art: {name} is made twice; {producer.name} has it too", file=sys.stderr)
                elif not path.name.startswith("."):
                    made[name] = path
        return made

    def _links(self, folder, copies):
        """Links to what is written by hand: whole folders, unless made files stand in them too."""
        links = {}
        for path in sorted(folder.glob("*")):
            name = path.relative_to(self._res).as_posix()
            if name in copies:
                raise Fault(f"{name} stands in res/ and is also made from art/")
            if any(copy.startswith(name + "/") for copy in copies):
                links.update(self._links(path, copies))
            else:
                links[name] = path
        return links
