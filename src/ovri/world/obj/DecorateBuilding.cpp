#include "ovri/world/obj/DecorateBuilding.h"

#include "ovri/data/SceneryTables.h"

namespace ovri {

void DecorateBuilding::setData(const MainZhuangShiWuCfg& decoration) {
    setAvatar(decoration.model_id, Tappable::No);
    if (_avatar) _avatar->setScale(_avatarCfg->scale * decoration.scaleX, _avatarCfg->scale * decoration.scaleY);
}

}  // namespace ovri
