#pragma once

#include "engine/tables.h"

namespace ovri {

/// What the kinds of link need; each reads its own.
struct LinkParams {
    String module;
    String data;  // the screen's, as JSON
    Int64 sceneId = 0;
    Int64 npcId = 0;
    Int64 tarPos = 0;
    Int64 selectData = 0;
    FIELDS(module, data, sceneId, npcId, tarPos, selectData)
};

/// Something that a text can offer the player to do.
struct LinkCfg {
    Int64 id = 0;
    String func;  // the kind of link
    std::optional<LinkParams> params;
    String name;  // chat markup: a sentence, then the words to tap as "<l>words#38</l>"
    String desc;
    TABLE("common/linkconfig", id, func, params, name, desc)
};

}  // namespace ovri
