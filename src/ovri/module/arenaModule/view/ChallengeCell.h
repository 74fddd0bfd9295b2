#pragma once

#include "ovri/module/common/layout/TableRow.h"
#include "ovri/net/Proto/Arena.h"
#include "widgets/UIPushButton.h"

namespace ovri {

/// An opponent in the arena's list, or the player among them.
class ChallengeCell : public TableRow {
public:
    static TableColumns columns();

    ChallengeCell();
    void show(const ArenaRank& opponent);

private:
    bool isOwn() const;
    void lookAtPlayer() const;

    ArenaRank _opponent;
    Ref<UIPushButton> _challenge;
};

}  // namespace ovri
