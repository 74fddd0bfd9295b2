#pragma once

#include "engine/owner.h"

namespace ovri {

class GuideFirstShow : public Owner {
public:
    void start(Callback callBack) { after("end", 1, std::move(callBack)); }
    void removeAtkers() {}
};

}  // namespace ovri
