#include "ovri/manager/GuideManager.h"

#include "ovri/core/request.h"
#include "ovri/net/Proto/Guide.h"

namespace ovri {

void GuideManager::setGuideId(int id, int index, int isOut) {
    _state.curId = id == 0 ? FIRST_GUIDE : id;
    _state.curIndex = id == 0 ? 1 : index;
    _state.isOut = isOut == 1;
}

void GuideManager::reqOut() {
    request(GuideOutVillageReq{.type = 1});
    _state.isOut = true;
}

MANAGER(GuideManager)

}  // namespace ovri
