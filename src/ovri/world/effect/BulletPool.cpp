/*
 * Keeps returned sprites in lists by name and hands them out again. getBullet() takes the last
 * idle one or makes a new one, and gives it a function that runs when the sprite is cleaned up.
 * Through it takeBack() resets the sprite and files it under the name it was lent by.
 */
#include "ovri/world/effect/BulletPool.h"

#include "engine/format.h"
#include "engine/log.h"

namespace ovri {
namespace {

class LentSprite : public Picture {
public:
    using Picture::Picture;

    std::function<void(Picture&)> giveBack;  // while it is out

private:
    void onCleanup() override {
        // Emptied before the call, so a second cleanup can't give the sprite back twice.
        if (giveBack) std::exchange(giveBack, {})(*this);
    }
};

}  // namespace

Ref<Picture> BulletPool::getBullet(std::string_view name) {
    auto& idle = _state.idle[String(name)];
    Ref<LentSprite> sprite;
    if (idle.empty()) {
        sprite = placed<LentSprite>({.file = String(name == EMPTY ? "" : name)});
    } else {
        sprite = std::static_pointer_cast<LentSprite>(idle.back());
        idle.pop_back();
    }
    sprite->giveBack = bind([this, name = String(name)](Picture& used) { takeBack(name, used); });
    ++_state.lent;
    return sprite;
}

void BulletPool::takeBack(const String& name, Picture& sprite) {
    --_state.lent;
    // Listed before it is detached: this Ref keeps it alive once its parent lets go.
    _state.idle[name].push_back(refTo(sprite));
    sprite.detach();
    sprite.setPosition({});
    sprite.setAnchor(CENTER);
    sprite.setRotation(0);
    sprite.setScale(1);
    sprite.setZ(0);
    sprite.setOpacity(OPAQUE);
    sprite.setVisible(true);
    if (name == EMPTY) sprite.clearPicture();
}

void BulletPool::printTotalCount() const {
    std::size_t total = 0;
    for (const auto& [name, sprites] : _state.idle) total += sprites.size();
    logLine(join("idle sprites: ", total));
}

void BulletPool::printTestCount() const {
    logLine(join("lent sprites: ", _state.lent));
}

MANAGER(BulletPool)

}  // namespace ovri
