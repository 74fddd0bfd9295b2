#pragma once

#include "engine/types.h"

namespace ovri {

/// A new, empty folder that goes, with all that is in it, when this object does.
class TempFolder {
public:
    TempFolder();
    ~TempFolder();
    TempFolder(const TempFolder&) = delete;
    TempFolder& operator=(const TempFolder&) = delete;

    /// Ends in "/".
    const String& path() const { return _path; }

private:
    String _path;
};

}  // namespace ovri
