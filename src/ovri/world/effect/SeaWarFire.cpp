/*
 * Plays one shot from a FireObj: either gunfire alone, or a flash and a shell that start together.
 * The shell flies a curve, leaves puffs behind and ends in land(), which shows the burst. Except
 * for gunfire, the sprites are borrowed from the pool and return to it when removed. The node goes
 * after the flash if there is no shell, otherwise after the burst or a wait for the smoke.
 */
#include "ovri/world/effect/SeaWarFire.h"

#include "engine/animation.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/util/Angles.h"
#include "ovri/world/effect/BulletPool.h"

namespace ovri {
namespace {

constexpr double TRAIL_TIME = 0.5;  // the smoke outlasts the shell

Point controlPoint(const FireObj::Shell& shell) {
    if (const auto* given = std::get_if<Point>(&shell.bezierSide)) return *given;
    const double side = std::get<double>(shell.bezierSide);
    const Point way = shell.targetPt - shell.startPt;
    // The middle plus a step across the way, with side as its x part. For a way of (100, 50) and
    // side 10: (50, 25) + (10, -20) = (60, 5). A level way would divide by 0, so there the step is
    // vertical.
    return way / 2 + (way.y == 0 ? Point{0, side} : Point{side, -side * way.x / way.y});
}

Ref<Picture> borrow(Node& parent, std::string_view name, double scale) {
    const auto sprite = the<BulletPool>().getBullet(name);
    sprite->setScale(scale);
    parent.add(sprite);
    return sprite;
}

}  // namespace

void SeaWarFire::fire() {
    if (_fireObj->fireAudio != 0) playAudio(_fireObj->fireAudio);
    if (_fireObj->gunfire) return showGunfire(*_fireObj->gunfire);
    if (_fireObj->flash) showFlash(*_fireObj->flash);
    if (_fireObj->shell) launch(*_fireObj->shell);
}

void SeaWarFire::showGunfire(const FireObj::Gunfire& gunfire) {
    const auto sprite = put<Picture>(*this, {.anchor = gunfire.anchor});
    sprite->setRotation(gunfire.rotation);
    sprite->setScale(gunfire.scale.x, gunfire.scale.y);
    playFrames(sprite, gunfire.frames, {.interval = gunfire.rate, .loop = gunfire.loop, .removeAtEnd = true});
}

void SeaWarFire::showFlash(const FireObj::Flash& flash) {
    const auto sprite = borrow(*this, BulletPool::EMPTY, flash.scale);
    sprite->setRotation(flash.rotation);
    sprite->setAnchor(flash.anchor);
    playFrames(sprite, flash.frames, {.interval = flash.rate, .removeAtEnd = true, .done = [this] {
                                          // With a shell the node must stay, since the flight and
                                          // land() still need it.
                                          if (!_fireObj->shell) remove();
                                      }});
}

Ref<Picture> SeaWarFire::show(const ShotPicture& look) {
    return borrow(*this, look.animated ? BulletPool::EMPTY : look.name, look.scale);
}

void SeaWarFire::launch(const FireObj::Shell& shell) {
    Picture& sprite = *show(shell.picture);
    if (shell.picture.animated) playFrames(sprite, shell.picture.name, {.interval = shell.picture.rate, .loop = true});
    sprite.setOpacity(0);  // until it has a direction to point in

    const Point control = controlPoint(shell);
    sprite.run(sequence({curveBy(shell.time, control, control, shell.targetPt), call([this, &sprite] {
                             sprite.remove();
                             land();
                         })}));
    // shell is captured as a copy, so changes to the shared FireObj don't reach the smoke of a
    // shell in flight.
    sprite.onUpdate([this, &sprite, shell, before = std::optional<Point>()](double) mutable {
        leavePuff(shell, sprite.position());
        // A direction takes two different positions, so the first update only notes one.
        if (before && *before != sprite.position()) {
            // Pictures point up and turn clockwise: a flight to the right, angle 0, gives 90, and
            // one straight up gives 0.
            sprite.setRotation(90 - getAngleOrRadian(*before, sprite.position()));
            sprite.setOpacity(OPAQUE);
        }
        before = sprite.position();
    });
}

void SeaWarFire::leavePuff(const FireObj::Shell& shell, Point at) {
    if (shell.tail.name.empty()) return;
    const auto puff = show(shell.tail);
    puff->setZ(-1);
    puff->setPosition(at);
    if (shell.tail.animated) {
        playFrames(puff, shell.tail.name, {.interval = shell.tail.rate, .removeAtEnd = true});
    } else {
        puff->run(sequence({fadeOut(shell.remainTime), leave()}));
    }
}

void SeaWarFire::land() {
    const auto& burst = _fireObj->burst;
    // A container that is gone counts as none, and the burst then plays on the shot.
    const Ref<Node> elsewhere = burst ? burst->container.lock() : nullptr;
    // Removing the node at once would take the puffs along.
    if (!burst || elsewhere) run(sequence({wait(TRAIL_TIME), leave()}));
    if (!burst) return;

    if (burst->audio != 0) playAudio(burst->audio);
    const auto sprite = borrow(elsewhere ? *elsewhere : *this, BulletPool::EMPTY, burst->scale);
    sprite->setPosition(burst->at);
    sprite->setAnchor(burst->anchor);
    // A burst elsewhere gets no callback, as this node leaves after 0.5 seconds and may be gone
    // before the frames end.
    playFrames(sprite, burst->frames,
               {.interval = burst->rate, .removeAtEnd = true, .done = elsewhere ? Callback() : [this] { remove(); }});
}

}  // namespace ovri
