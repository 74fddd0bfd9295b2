#pragma once

#include "engine/picture.h"
#include "ovri/manager/TroopManager.h"

namespace ovri {

/// The framed head of the general who leads a slot, or the mark of an empty seat. Its anchor is the centre.
class GeneralSeat : public Node {
public:
    struct Options {
        bool invites = true;  // an empty seat shows a plus
        PLACE                 // the width is its side
    };

    explicit GeneralSeat(const Options& options);

    /// 0, like an id without a row, empties it.
    void show(Int64 generalId, int quality);
    void setInvites(bool invites);

private:
    bool _invites, _isEmpty = true;
    Ref<Picture> _frame, _head;
};

/// The quality to which the player has raised one of his generals; 0 for none.
int ownGeneralQuality(Int64 generalId);
/// Opens the list from which a general is chosen for that slot.
void pickGeneral(ArmyPage page, int location);

}  // namespace ovri
