"""One frame of an effect, painted with fields: arrays that hold a number for each pixel."""

import numpy as np
from PIL import Image
from scipy import ndimage

TURN = 2 * np.pi

# Light of strength 1 has this colour; stronger light burns out to white.
GOLD = (1, .62, .16)
ORANGE = (1, .36, .08)
RED = (1, .16, .1)
GREEN = (.3, 1, .2)
BLUE = (.16, .55, 1)
VIOLET = (.62, .24, 1)
ICE = (.62, .8, 1)


def bump(distance, width):
    return np.exp(-(distance / width) ** 2)


def ramp(value, start, end):
    """Goes smoothly from 0 at `start` to 1 at `end`."""
    part = np.clip((value - start) / (end - start), 0, 1)
    return part * part * (3 - 2 * part)


def swell(age):
    """Comes and goes while the age runs from 0 to 1."""
    return np.sin(np.pi * np.clip(age, 0, 1)) ** 2


def ease_out(age):
    return 1 - (1 - np.clip(age, 0, 1)) ** 2.5


def scatter(count, columns, seed=1):
    """Rows of random numbers from 0 to 1, the same in every frame. The first column is spread evenly."""
    rows = np.random.RandomState(seed).rand(count, columns)
    rows[:, 0] = (np.arange(count) + rows[:, 0]) / count
    return rows


def clouds(x, y, size, seed=1):
    """Lumpy noise of about -1 to 1 with lumps of that size."""
    grid = np.random.RandomState(seed).uniform(-1, 1, (32, 32))
    octaves = (ndimage.map_coordinates(grid, [y * k / size + 5 * k, x * k / size], mode="grid-wrap") / k
               for k in (1, 2, 4))
    return sum(octaves)


class Frame:
    """Coordinates are design units from the middle, y upwards. `t` runs from 0 towards 1 over the frames."""

    def __init__(self, width, height, scale, t):
        self.width, self.height, self.t = width, height, t
        self.x, self.y = np.meshgrid((np.arange(width * scale) + .5) / scale - width / 2,
                                     height / 2 - (np.arange(height * scale) + .5) / scale)
        self.radius = np.hypot(self.x, self.y)
        self.angle = np.arctan2(self.x, self.y) / TURN  # in turns, clockwise from the top
        self._matter = np.zeros((*self.x.shape, 4))  # colour times cover, and cover
        self._light = np.zeros((*self.x.shape, 3))

    def paint(self, cover, colour):
        """Lays matter over what is there; the colour may be a field of colours."""
        cover = np.clip(cover, 0, 1)[..., None]
        self._matter *= 1 - cover
        self._matter[..., :3] += cover * colour
        self._matter[..., 3:] += cover

    def shine(self, strength, colour):
        self._light += np.maximum(strength, 0)[..., None] * colour

    def distance(self, x, y):
        return np.hypot(self.x - x, self.y - y)

    def outline(self, width, height, corner):
        """The distance from the edge of a rounded box, negative inside."""
        x, y = np.abs(self.x) - width / 2 + corner, np.abs(self.y) - height / 2 + corner
        return np.hypot(np.maximum(x, 0), np.maximum(y, 0)) + np.minimum(np.maximum(x, y), 0) - corner

    def stroke(self, points):
        """The distance from a line through the points."""
        nearest = np.inf
        for (x, y), (dx, dy) in zip(points, np.diff(points, axis=0)):
            along = np.clip(((self.x - x) * dx + (self.y - y) * dy) / (dx * dx + dy * dy), 0, 1)
            nearest = np.minimum(nearest, self.distance(x + along * dx, y + along * dy))
        return nearest

    def glint(self, x, y, size, colour=GOLD):
        """A star of four rays, each `size` long."""
        if size < .5:
            return
        across, up = np.abs(self.x - x) / size, np.abs(self.y - y) / size
        thickness = max(.09, .6 / size)
        rays = bump(across, thickness) * np.maximum(1 - up, 0) ** 2 + bump(up, thickness) * np.maximum(1 - across, 0) ** 2
        self.shine(min(size / 4, 1) * (4 * rays + 1.2 * bump(np.hypot(across, up), .38)), colour)

    def rays(self, reach, turn=0):
        """Spokes of uneven length round the middle."""
        angle = (self.angle - turn) * TURN
        spokes = (.5 + .5 * np.cos(12 * angle)) ** 2 * (.7 + .3 * np.cos(6 * angle)) + .25 * np.cos(9 * angle + 1) ** 8
        return spokes * ramp(self.radius, reach, 0)

    def image(self, margin):
        """Fades out over the margin, so that no glow ends in an edge. Right for normal and for added blending."""
        light = 1 - np.exp(-1.4 * self._light)
        layers = np.dstack([light, light.max(axis=2)])
        layers += self._matter * (1 - layers)
        cover = layers[..., 3:]
        colour = ndimage.grey_dilation(layers, (3, 3, 1))  # clear pixels take their neighbours' colour: no dark seam
        colour = np.where(cover > .002, layers, colour)
        colour = colour[..., :3] / np.maximum(colour[..., 3:], .002)
        if margin:
            cover = cover * ramp(self.outline(self.width, self.height, margin), 0, -margin)[..., None]
        return Image.fromarray(np.uint8(np.dstack([colour, cover]).clip(0, 1) * 255 + .5))
