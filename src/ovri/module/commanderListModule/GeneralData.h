#pragma once

#include "engine/fields.h"

// What the windows of generals are opened with, and what they tell the army page.

namespace ovri {

/// For "CommanderListMod". With the index PICK it chooses a general for one slot of an army.
struct CommanderListData {
    static constexpr int PICK = 2;

    int index = 1;
    std::vector<Int64> list;  // the generals who stand in the army already
    int page = 0;             // the army page that hears the choice
    int loc = 0;              // the slot to fill
    bool isFromDefense = false;
    FIELDS(index, list, page, loc, isFromDefense)

    bool picks() const { return index == PICK; }
};

/// The data of ARMY_SELECT_COMMANDER.
struct GeneralPick {
    Int64 id = 0;
    int loc = 0;
    FIELDS(id, loc)
};

/// For a window about one general.
struct GeneralRef {
    Int64 id = 0;
    FIELDS(id)
};

/// For "CommanderDetailMod".
struct CommanderDetailData {
    Int64 id = 0;
    CommanderListData InData;
    FIELDS(id, InData)
};

}  // namespace ovri
