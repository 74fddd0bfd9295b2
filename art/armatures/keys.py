"""Turns motions into the keys that the client plays.

A key is [time, x, y, scale x, scale y, degrees clockwise, opacity to 255], y upwards, for the middle of a
part's picture. The client only goes straight from key to key and knows no joints, so curves and joints are
worked out here.
"""

import math
from dataclasses import dataclass, replace

KEYS_PER_SECOND = 30


def linear(t):
    return t


def slowing(t):
    return 1 - (1 - t) ** 3


def quickening(t):
    return t * t


def gentle(t):
    return (1 - math.cos(math.pi * t)) / 2


def overshooting(t):
    return 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2


@dataclass(frozen=True)
class Pose:
    x: float = 0
    y: float = 0
    wide: float = 1
    tall: float = 1
    turn: float = 0
    opacity: float = 1

    def changed(self, scale=None, **changes):
        return replace(self, **changes) if scale is None else replace(self, wide=scale, tall=scale, **changes)

    def towards(self, other, part):
        return Pose(*(a + (b - a) * part for a, b in zip(vars(self).values(), vars(other).values())))

    def turned_round(self, x, y, degrees):
        """The pose after the joint at x, y has turned."""
        cos, sin = math.cos(math.radians(degrees)), math.sin(math.radians(degrees))
        dx, dy = self.x - x, self.y - y
        return self.changed(x=x + dx * cos + dy * sin, y=y - dx * sin + dy * cos, turn=self.turn + degrees)

    def mirrored(self):
        return self.changed(x=-self.x, wide=-self.wide, turn=-self.turn)


class Part:
    """A picture and its motion, told step by step:  Part("ring.png", scale=0).until(.3, slowing, scale=1)"""

    def __init__(self, picture, **pose):
        self.picture = picture
        self._poses = [(0, Pose().changed(**pose))]

    def until(self, time, easing=linear, **changes):
        """Moves from the last pose to the changed one; without changes, waits."""
        start, before = self._poses[-1]
        after = before.changed(**changes)
        return self.follow(time, lambda now: before.towards(after, easing((now - start) / (time - start))),
                           rate=0 if easing is linear else KEYS_PER_SECOND)

    def follow(self, time, pose_at, rate):
        """Takes `rate` poses a second from a function of the time."""
        start = self._poses[-1][0]
        steps = max(1, round((time - start) * rate))
        times = (start + (time - start) * step / steps for step in range(1, steps + 1))
        self._poses += [(now, pose_at(now)) for now in times]
        return self

    def mirrored(self):
        other = Part(self.picture)
        other._poses = [(time, pose.mirrored()) for time, pose in self._poses]
        return other

    def keys(self):
        return [[round(time, 3), round(pose.x, 2), round(pose.y, 2), round(pose.wide, 3), round(pose.tall, 3),
                 round(pose.turn, 2), round(255 * min(max(pose.opacity, 0), 1))] for time, pose in self._poses]


def armature(animation, length, parts):
    """The content of a file with one animation. `parts` are by name, in drawing order."""
    return {"parts": {name: part.picture for name, part in parts.items()},
            "animations": {animation: {"length": length, **{name: part.keys() for name, part in parts.items()}}}}
