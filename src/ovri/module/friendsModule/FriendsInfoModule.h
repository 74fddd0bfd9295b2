#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// The card of a player, and the ways to get in touch with him. It is opened with his MapViewData.
class FriendsInfoModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;
    void putKeys(Column& column);
    void onClickBtnRemove();
    void talk();

    MapViewData _player;
};

}  // namespace ovri
