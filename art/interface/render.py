"""Makes picture files of the .art files in a folder. Other producers draw with this too."""

import io
import os
import subprocess
from pathlib import Path

from PIL import Image

from interface.sources import read_pictures
from pipeline.files import Fault, cached, digest, in_parallel

JPEG_QUALITY = 92
# Pictures are drawn side by side already; threads inside each one cost several times the work.
ONE_THREAD = os.environ | {"RAYON_NUM_THREADS": "1"}


def render(picture, scale, file):
    result = subprocess.run(["rsvg-convert", "--zoom", scale], input=picture.svg.encode(), capture_output=True,
                            env=ONE_THREAD)
    if result.returncode != 0:
        raise Fault(f"{picture.name}: {result.stderr.decode().strip()}")
    if file.suffix == ".jpg":
        Image.open(io.BytesIO(result.stdout)).convert("RGB").save(file, quality=JPEG_QUALITY, subsampling=0)
    else:
        file.write_bytes(result.stdout)


def drawn_pictures(folder, cache, scale):
    """The file of each picture in the cache, by the picture's name."""

    def draw(picture):
        file = Path(cache, "interface", digest(picture.svg, scale, JPEG_QUALITY) + Path(picture.name).suffix)
        return picture.name, cached(file, lambda draft: render(picture, scale, draft))

    return dict(in_parallel(draw, read_pictures(folder)))
