#pragma once

#include "ovri/data/LinkTables.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

struct LinkOrder {
    Int64 id = 0;
    String data;
    FIELDS(id, data)
};

/// Where a link asks the way to: an object or a position.
struct WayGoal {
    Int64 worldId = 0;
    Int64 toObjId = 0;
    Int64 worldPt = 0;
    Int64 selectData = 0;
    FIELDS(worldId, toObjId, worldPt, selectData)
};

/// Follows the configured links.
class LinkManager : public BaseManager {
public:
    static constexpr Event<LinkOrder> GOTO_LINK{"guide_goto_link_event"};
    static constexpr Event<WayGoal> FIND_WAY{"MAP_FIND_WAY_TO_OBJ"};

    const LinkCfg* getLinkCfg(Int64 id) const { return row<LinkCfg>(id); }
    /// `params` stand in for those of the row: "id#name" of a legion, else JSON.
    void gotoLink(Int64 id, const String& params = {});

private:
    void registerAll() override;
};

}  // namespace ovri
