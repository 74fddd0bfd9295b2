#pragma once

#include "ovri/module/LoadData.h"

namespace ovri {

/// What "WriteEMailMod" is opened with.
struct WriteMailData {
    String name;  // of the receiver
    String title;
    FIELDS(name, title)
};

}  // namespace ovri
