#pragma once  // No screen uses this; the gallery shows it.

#include "engine/picture.h"

namespace ovri {

/// Lets any picture show a soldier who now and then shifts his feet.
class ActionWeapon : public Owner {
public:
    enum class Avatar { Stays, Goes };

    void setAvatar(Ref<Picture> picture, Int64 weaponId);
    void start();
    void stop(Avatar avatar = Avatar::Stays);
    void setFilter(double brightness);
    void clearFilter() { setFilter(1); }

private:
    Ref<Picture> _picture;
    Int64 _weaponId = 0;
    bool _running = false;
};

}  // namespace ovri
