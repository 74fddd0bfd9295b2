"""Folders that change only where they must, and a cache that several builds may use at once."""

import filecmp
import hashlib
import os
import shutil
import threading
from pathlib import Path

PICTURE_ENDINGS = (".png", ".jpg")


class Fault(Exception):
    """A mistake in the sources, told in one sentence."""


def digest(*parts):
    """A short name that stands for these texts and bytes."""
    result = hashlib.blake2b(digest_size=16)
    for part in parts:
        data = part if isinstance(part, bytes) else str(part).encode()
        result.update(b"%d:" % len(data) + data)
    return result.hexdigest()


def files_in(folder):
    """All files and links below the folder, by their names relative to it. Links are not followed."""
    found = {}
    if folder.is_dir():
        for entry in sorted(os.scandir(folder), key=lambda entry: entry.name):
            if not entry.is_dir(follow_symlinks=False):
                found[entry.name] = Path(entry.path)
            elif entry.name != "__pycache__":
                found.update((f"{entry.name}/{name}", path) for name, path in files_in(Path(entry.path)).items())
    return found


def state_of(paths):
    """Changes whenever one of the files does; reads none of them."""
    stats = ((path, path.lstat()) for path in paths)
    return digest(*(f"{path} {stat.st_size} {stat.st_mtime_ns}" for path, stat in stats))


def table_rows(path):
    """The (place, words) of each line of a table; "#" at the start of a line makes it a comment."""
    lines = path.read_text(encoding="utf-8").splitlines() if path.exists() else []
    return [(f"{path.name}:{number}", line.split()) for number, line in enumerate(lines, 1)
            if line.strip() and not line.startswith("#")]


def replace(path, write):
    """Lets `write(draft)` make the file and puts it in place at once, so that nobody sees half of it."""
    path.parent.mkdir(parents=True, exist_ok=True)
    draft = path.with_name(f".{os.getpid()}-{threading.get_ident()}-{path.name}")
    try:
        write(draft)
        draft.replace(path)
    finally:
        draft.unlink(missing_ok=True)


def cached(path, write):
    """The file, made by `write(draft)` unless it exists. Its name must be a digest of all that it depends on."""
    if not path.exists():
        replace(path, write)
    return path


def text_file(folder, text):
    """A file in that folder of the cache that holds the text."""
    return cached(folder / digest(text), lambda draft: draft.write_text(text, encoding="utf-8"))


def in_parallel(work, items):
    """The results of `work` for each item, on all cores."""
    from concurrent.futures import ThreadPoolExecutor

    with ThreadPoolExecutor(max(len(os.sched_getaffinity(0)), 4)) as pool:
        return list(pool.map(work, items))


def mirror(folder, copies, links=None):
    """Makes the folder hold exactly these copies and links (name: source), touching only what differs."""
    links = {name: os.path.relpath(source, (folder / name).parent) for name, source in (links or {}).items()}
    for name, path in files_in(folder).items():
        wanted = links.get(name) == os.readlink(path) if path.is_symlink() else name in copies
        if not wanted:
            path.unlink()
    _remove_empty_folders(folder)
    for name, source in copies.items():
        if not (folder / name).exists() or not filecmp.cmp(source, folder / name):
            replace(folder / name, lambda draft: shutil.copy2(source, draft))
    for name, target in links.items():
        if not (folder / name).is_symlink():
            replace(folder / name, lambda draft: draft.symlink_to(target))


def _remove_empty_folders(folder):
    for path, _, _ in os.walk(folder, topdown=False):
        if not os.listdir(path):
            os.rmdir(path)
