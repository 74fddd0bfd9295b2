#pragma once

#include <map>

#include "engine/picture.h"
#include "ovri/core/Service.h"

namespace ovri {

struct BulletPoolState {
    std::map<String, std::vector<Ref<Picture>>, std::less<>> idle;
    int lent = 0;
};

/// Lends the short-lived sprites of gunfire: every shell in flight leaves a puff of smoke in every frame.
/// A borrowed sprite comes back by itself when it is removed, alone or with a node above it.
class BulletPool : public WithState<BulletPoolState> {
public:
    /// The name of a sprite without a picture, on which frames are to be played.
    static constexpr std::string_view EMPTY = "empty";

    /// A sprite of that picture, as good as new and without a parent. Keep no Ref beyond its return.
    Ref<Picture> getBullet(std::string_view name);
    void returnBullet(Borrowed<Picture> sprite) { sprite->remove(); }

    const auto& getAll() const { return _state.idle; }
    int lentCount() const { return _state.lent; }
    /// For developers: these log how many sprites are idle, and how many are out.
    void printTotalCount() const;
    void printTestCount() const;

private:
    void takeBack(const String& name, Picture& sprite);
};

}  // namespace ovri
