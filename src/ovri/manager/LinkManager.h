#pragma once

#include "ovri/data/Table.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

/// Something that a text can offer the player to do.
struct LinkCfg {
    Int64 id = 0;
    String func;  // the kind of link
    String name;  // chat markup: a sentence, then the words to tap as "<l>words#38</l>"
    String desc;
    TABLE("common/linkconfig", id, func, name, desc)
};

/// Knows the configured links.
class LinkManager : public BaseManager {
public:
    const LinkCfg* getLinkCfg(Int64 id) const { return row<LinkCfg>(id); }
};

}  // namespace ovri
