#include "ovri/module/common/CDManager.h"

namespace ovri {

CDObjManager& CDManager::getInstance(Int64 objId) {
    return _state.instances.try_emplace(objId, _state.rules).first->second;
}

MANAGER(CDManager)

}  // namespace ovri
