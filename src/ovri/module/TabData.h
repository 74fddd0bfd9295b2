#pragma once

#include "engine/fields.h"

namespace ovri {

/// Opens a window on one of its tabs, counted from 1.
struct TabData {
    int index = 1;
    FIELDS(index)
};

/// The data of TAB_MODULE_SET_UNREAD: the count on one tab of an open window. 0 or less hides it.
struct TabUnread {
    String modName;
    int index = 0;
    Int64 value = 0;
    FIELDS(modName, index, value)
};

}  // namespace ovri
