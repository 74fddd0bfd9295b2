#pragma once

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "widgets/Bar.h"

namespace ovri {

/// A member's call for help, and how much of it he has had.
class TeamHelpCell : public ListRow {
public:
    TeamHelpCell();

    void show(const TeamHelpInfo& call);

private:
    Int64 _playerId = 0;
    UInt32 _buildId = 0;
    Ref<AvatarView> _avatar = putIcon<AvatarView>({.side = 72});
    Ref<Bar> _progress = putUnder<Bar>({.labelSize = 16});
};

}  // namespace ovri
