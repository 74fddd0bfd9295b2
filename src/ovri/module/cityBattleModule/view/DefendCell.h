#pragma once

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/CityWar.h"

namespace ovri {

/// A troop that defends a city: its owner and his legion.
class DefendCell : public ListRow {
public:
    static constexpr double WIDTH = 540;

    DefendCell() : ListRow({.width = WIDTH}) {}

    void show(const CityScoutTroop& troop) {
        _head->show({.head = troop.headId});
        setTitle(verbatim(troop.roleName));
        setDetail(verbatim(troop.corpsName));
    }

private:
    Ref<AvatarView> _head = putIcon<AvatarView>();
};

}  // namespace ovri
