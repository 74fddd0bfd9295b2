/*
 * Begins a hold with FightManager on construction and keeps the callback that ends it for the
 * destructor, from which no exception may escape.
 */
#include "ovri/module/common/GainHold.h"

#include "engine/log.h"
#include "ovri/manager/FightManager.h"

namespace ovri {

GainHold::GainHold() : _end(the<FightManager>().beginHold()) {}

GainHold::~GainHold() {
    guarded(_end);
}

}  // namespace ovri
