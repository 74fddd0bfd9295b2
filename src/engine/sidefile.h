#pragma once

#include <string_view>

#include "engine/descriptor.h"
#include "engine/types.h"

namespace ovri {

/// False if the system takes only a part.
bool writeAll(const Descriptor& file, std::string_view bytes);

/// A file that grows beside its place and takes that place only when it is complete. Only this user may read it.
/// Dropped without commit(), it leaves nothing behind.
class SideFile {
public:
    /// Takes a full path, and makes the folders on the way.
    explicit SideFile(String path);
    ~SideFile();

    bool append(std::string_view bytes);
    /// False if anything has gone wrong since the start; the old file is then untouched.
    bool commit();

private:
    bool isIntact() const;

    String _path;
    String _sidePath;
    Descriptor _file;
};

}  // namespace ovri
