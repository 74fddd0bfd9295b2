#pragma once

#include <vector>

#include "engine/types.h"

namespace ovri {

struct ZipEntry {
    String name;
    String bytes;  // of a link: where it leads
    bool isLink = false;
};

/// The bytes of an uncompressed zip file, always the same for the same entries. Names are written as given, also
/// those that no client should accept.
String zipArchive(const std::vector<ZipEntry>& entries);

}  // namespace ovri
