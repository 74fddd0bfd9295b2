"""Every armature and skeleton: which pictures it has, and how they move."""

import math

from keys import Part, Pose, armature, gentle, overshooting, quickening, slowing


def part(name, **pose):
    return Part(f"armature/{name}.png", **pose)


def spreading(name, start, seconds, scale, **pose):
    """Light that appears at once, grows and fades."""
    return (part(name, scale=scale / 5, opacity=0, **pose).until(start).until(start + .02, opacity=1)
            .until(start + seconds * .3, scale=scale * .65, opacity=.9).until(start + seconds, scale=scale, opacity=0))


def stamped(name, start, landing, **pose):
    """Falls onto the screen from the viewer's side."""
    return part(name, scale=2.6, opacity=0, **pose).until(start).until(landing, quickening, scale=1, opacity=1)


def level_up():
    def arrow(x, start, scale):
        return (part("arrow", x=x, y=-50, scale=scale, opacity=0).until(start)
                .until(start + .25, y=-5, opacity=1).until(start + .45, y=35).until(start + .7, y=85, opacity=0))

    return armature("shengji", 1.2, {
        "rays": part("rays", scale=.3, opacity=0).until(.25, slowing, scale=.9, turn=12, opacity=.55)
                                                 .until(1.2, scale=1, turn=50, opacity=0),
        "ring": spreading("ring", .02, .8, 1.8),
        "left": arrow(-62, .1, .8), "right": arrow(62, .25, .8),
        "farLeft": arrow(-34, .5, .55), "farRight": arrow(36, .42, .55)})


def fleet_departure():
    return armature("chuzheng", .9, {
        "banner": part("sortie_banner", wide=.1, opacity=0).until(.3, overshooting, wide=1, opacity=1),
        "flash": spreading("flash", .42, .45, 1.6),
        "words": stamped("sortie_words", .22, .42, y=3)})


def battle_start():
    """Is gone when the opponents slide to their corners."""
    def letter(name, x, y):
        return (part(name, x=x * 10, y=y * 6, scale=1.8, opacity=0).until(.22, quickening, x=x, y=y, scale=.8, opacity=1)
                .until(.3, slowing, scale=.92).until(.42, gentle, scale=.8).until(1.25).until(1.45, scale=1.3, opacity=0))

    return armature("zhandoukaishi", 1.45, {
        "flash": spreading("flash", .2, .7, 3.4),
        "ring": spreading("ring", .2, .6, 3.6),
        "v": letter("versus_v", -25, 8), "s": letter("versus_s", 25, -8)})


def victory():
    wing = (part("victory_wing", x=30, y=20, scale=.3, turn=30, opacity=0).until(.25)
            .until(.6, overshooting, x=108, y=50, scale=1, turn=0, opacity=1))
    return armature("zhandoujiesuan", 1.6, {
        "rays": part("rays", y=35, scale=.3, opacity=0).until(.25).until(1.6, slowing, scale=1.35, turn=60, opacity=.8),
        "rightWing": wing, "leftWing": wing.mirrored(),
        "shield": stamped("victory_shield", .02, .25, y=58),
        "ribbon": part("victory_ribbon", y=4, wide=.1, opacity=0).until(.3).until(.6, overshooting, wide=1, opacity=1),
        "flash": spreading("flash", .7, .6, 2.8, y=12),
        "words": stamped("victory_words", .5, .7, y=13)})


def defeat():
    wing = (part("defeat_wing", x=104, y=60, opacity=0).until(.35, slowing, y=48, opacity=1).until(.7)
            .until(1.2, gentle, x=110, y=30, turn=14))
    return armature("zhandoujiesuanshibai", 1.2, {
        "rightWing": wing, "leftWing": wing.mirrored(),
        "shield": part("defeat_shield", y=90, opacity=0).until(.35, quickening, y=58, opacity=1).until(.7)
                                                        .until(1, overshooting, x=-3, y=54, turn=-9),
        "ribbon": part("defeat_ribbon", y=4, wide=.6, opacity=0).until(.2).until(.5, slowing, wide=1, opacity=1),
        "words": stamped("defeat_words", .45, .7, y=13)})


def looped(picture, length, pose_at, rate=10):
    return Part(picture, **vars(pose_at(0))).follow(length, pose_at, rate)


def sleeping():
    """Three letters on one path, so that the first moment, where it rests while paused, shows sleep too."""
    length = 2.4

    def letter(head_start):
        def pose_at(time):
            age = round(time / length + head_start, 6) % 1
            return Pose(x=46 * age + 4 * math.sin(age * 7), y=64 * age, turn=14 * age - 4,
                        opacity=2 * math.sin(math.pi * age) ** 2).changed(scale=.5 + .7 * age)
        return looped("armature/z.png", length, pose_at, rate=15)

    return armature("zzz", length, {f"z{number}": letter((2 * number - 1) / 6) for number in (1, 2, 3)})


def tapping():
    lifted = {"x": 12, "y": -16, "scale": 1.05}
    return armature("dianji", 1.1, {
        "ring": spreading("ring", .3, .7, 1.1),
        "echo": spreading("ring", .45, .6, .7),
        "hand": part("hand", **lifted).until(.3, quickening, x=0, y=0, scale=.92).until(.45)
                                      .until(.9, gentle, **lifted)})


def secretary():
    """She breathes, tilts her head, waves now and then, and blinks. The origin is under her middle."""
    length, height = 6, 300
    neck, elbow = (0, height - 112), (-52, height - 206)

    def wave(time, times, delay=0):
        return math.sin(2 * math.pi * times * (time - delay) / length)

    def breath(time):
        return .9 + .9 * wave(time, 2)

    def on_joint(x, y, joint, degrees):
        """x and y are those of "cut_out" in secretary.art."""
        def pose_at(time):
            pose = Pose(-x, height - y).turned_round(*joint, degrees(time))
            return pose.changed(y=pose.y + breath(time) * joint[1] / neck[1])
        return pose_at

    def tilt(time):
        return 2.4 * wave(time, 1)

    def greeting(time):
        return 1.5 * wave(time, 2) + 5 * wave(time, 9) * max(wave(time, 1), 0) ** 4

    def body(time):  # stretched from the hem, which stays where it is
        return Pose(y=height - 198 + breath(time) * 104 / 190, tall=1 + breath(time) / 190)

    def lids(time):
        shut = any(abs(time - blink) < .06 for blink in (2.3, 5.1, 5.4))
        return on_joint(0, 80, neck, tilt)(time).changed(opacity=shut)

    poses = {"hair": on_joint(0, 76, neck, lambda time: tilt(time - .25)), "body": body,
             "head": on_joint(0, 60, neck, tilt), "lids": lids, "forearm": on_joint(62, 174, elbow, greeting)}
    return armature("stand", length, {name: looped(f"skeleton/mishu/{name}.png", length, pose_at, rate=20)
                                      for name, pose_at in poses.items()})


FILES = {
    "armature/shengjidonghua.ExportJson": level_up,
    "armature/hangmuchuzheng.ExportJson": fleet_departure,
    "armature/zhandoukaishi.ExportJson": battle_start,
    "armature/zhandoujiesuan04.ExportJson": victory,
    "armature/zhandoujiesuanshibai.ExportJson": defeat,
    "armature/zzz.ExportJson": sleeping,
    "armature/dianji.ExportJson": tapping,
    "skeleton/mishu.json": secretary,
}
