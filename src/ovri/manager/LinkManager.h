#pragma once

#include "ovri/data/LinkTables.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

/// Knows the configured links.
class LinkManager : public BaseManager {
public:
    const LinkCfg* getLinkCfg(Int64 id) const { return row<LinkCfg>(id); }
};

}  // namespace ovri
